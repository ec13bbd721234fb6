/*
 * Decides whether a reward can be previewed and opens the preview as a game mode. CanPreviewReward
 * is the common gate: the eye button uses it to show or hide itself, and PreviewReward checks it
 * again before loading. Construct has to run before a click, since OnClick uses both references.
 */
#include "ui/widgets/buttons/RewardEyeButton.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "core/modes/GameModeManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "services/analytics/Analytics.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

bool CanPreviewReward(ERewardId reward) {
    if (reward == ERewardId::None) {
        return false;
    }
    const auto* bundle = CConfigStatic::Rewards()[reward].As<CRewardConstant>();
    // A reward that is not a constant bundle passes and is later shown as a crate. A bundle passes
    // only with a vehicle or a building in it.
    return !bundle || bundle->HasVehicleReward() || bundle->HasBuildingReward();
}

void PreviewReward(CGameModeManager& modes, ERegion region, ERewardId reward, EPreviewSource source,
                   EPreviewRegions regions) {
    const bool showsAllRegions = regions == EPreviewRegions::All;
    if (!CanPreviewReward(reward)) {
        return;
    }
    const auto* bundle = CConfigStatic::Rewards()[reward].As<CRewardConstant>();
    if (!bundle) {
        // For a crate, "all regions" is expressed as ERegion::None; otherwise it gets the given
        // region.
        const auto crate = std::make_shared<CGameModeDataCrateOpening>(reward, showsAllRegions ? ERegion::None : region,
                                                                       SCurrency(), Action<ERegion>(), true);
        modes.LoadGameMode(EGameMode::CrateOpening, crate->SetShowcaseOnly(true));
        CAnalytics::OpenPreview(source, {}, reward, {});
    } else if (bundle->HasVehicleReward()) {
        // Vehicles come before buildings, and only the first is shown: a bundle with two vehicles
        // and a building previews the first vehicle.
        const EVehicleId vehicle = bundle->vehicles.front().vehicleId;
        const auto showcase = std::make_shared<CGameModeDataCrateOpening>(vehicle, region, Action<ERegion>(), true);
        // A vehicle keeps its region in both cases, and the choice of regions travels in this
        // flag. For a crate the flag is always true.
        modes.LoadGameMode(EGameMode::CrateOpening, showcase->SetShowcaseOnly(showsAllRegions));
        CAnalytics::OpenPreview(source, {}, {}, vehicle);
    } else {
        // The check at the top leaves only bundles with a building for this branch.
        const ECityBuildingId building = bundle->buildings.front().buildingId;
        modes.LoadGameMode(EGameMode::BuildingLive, std::make_shared<CGameModeDataBuildingLive>(building));
        CAnalytics::OpenPreview(source, building, {}, {});
    }
}

CRewardEyeButton& CRewardEyeButton::Build(GameObject& root) {
    auto& eye = root.Add<CRewardEyeButton>();
    const auto button = kit::Node(root).Size(72, 72).Paint(theme::HudPill, theme::Round).Tappable();
    button.Icon("Icon", 44, "👁️").At(anchor::Center);
    OnTap(button, Bind(&eye, &CRewardEyeButton::OnClick));
    return eye;
}

void CRewardEyeButton::Construct(CGameModeManager& modes, CPlayerDataManagerFacade& facade) {
    gameModeManager = modes;
    playerDataFacade = facade;
}

void CRewardEyeButton::Set(ERewardId reward, EPreviewSource source) {
    previewSource = source;
    const bool isValid = CanPreviewReward(reward);
    // Clearing the id makes OnClick do nothing for a reward without a preview.
    rewardId = isValid ? reward : ERewardId{};
    Object().SetActive(isValid);
}

void CRewardEyeButton::OnClick() {
    if (rewardId != ERewardId{}) {
        // The region is read at the click, so progress made since Set counts.
        PreviewReward(*gameModeManager, playerDataFacade->Progress->HighestUnlockedRegion(), rewardId, previewSource);
    }
}

} // namespace tramvik
