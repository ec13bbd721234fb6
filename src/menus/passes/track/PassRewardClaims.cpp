/*
 * Decides what a tap on a reward does: preview it, claim it on the spot, or open the crate scene
 * and claim from there. All claims end in Claim, which marks the item to animate, plays the
 * feedback and books the row with the adapter. Claims that come back later, from a video or the
 * scene, carry a copy of the record and first check that its row still exists. Init must have set
 * the track and host before the first tap.
 */
#include "menus/passes/track/PassRewardClaims.h"

#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameModeManager.h"
#include "menus/passes/track/PassTrackHost.h"
#include "menus/passes/track/TransportPassRewardsContent.h"
#include "platform/base/Lists.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/passes/PassRewardsAdapterBase.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "services/ads/AdsManagerFacade.h"
#include "services/analytics/Analytics.h"
#include "ui/hud/sidebar/CurrenciesSidebar.h"
#include "ui/widgets/buttons/RewardEyeButton.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CPassRewardClaims::Construct(CPlayerDataManagerFacade& facade, CGameModeManager& modes, CAdsManagerFacade& ads,
                                  CCurrenciesSidebar& sidebar) {
    managerFacade = facade;
    gameModeManager = modes;
    adsManager = ads;
    currenciesSidebar = sidebar;
}

void CPassRewardClaims::Init(CTransportPassRewardsContent& rewardsTrack, IPassTrackHost& trackHost) {
    track = rewardsTrack;
    host = trackHost;
}

bool CPassRewardClaims::IsClaimable(const CTransportPassRewardData& reward) const {
    return reward.IsClaimable(track->RewardsAdapter().IsPremiumEnabled());
}

// Looks for the row by its Guid rather than its tier number, as a new season has the same numbers
// for other rewards.
bool CPassRewardClaims::IsOfThisSeason(const CTransportPassRewardData& reward) const {
    return track->RewardsAdapter().HasRow(reward.Guid);
}

void CPassRewardClaims::Press(const CTransportPassRewardData& reward, RectTransform& source) {
    const EPreviewSource previewSource = track->RewardsAdapter().GetPreviewSource();
    // Covers both locked and already claimed rewards, so a second tap after a claim cannot claim
    // again.
    if (!IsClaimable(reward)) {
        PreviewReward(*gameModeManager, managerFacade->Progress->HighestUnlockedRegion(), reward.Reward, previewSource);
        return;
    }
    const auto* bundle = CConfigStatic::Rewards()[reward.Reward].As<CRewardConstant>();
    // A reward that is not a CRewardConstant has to be opened in the crate scene, so the claim
    // travels along as a callback instead of being made here.
    if (!bundle) {
        // The preview event is sent only for the first free reward, tier 0 of the free row.
        if (reward.IsFree && reward.TierNumber == 0) {
            CAnalytics::OpenPreview(previewSource, {}, reward.Reward, {});
        }
        gameModeManager->LoadGameMode(EGameMode::CrateOpening,
                                      std::make_shared<CGameModeDataCrateOpening>(
                                          reward.Reward, ERegion::None, SCurrency(), ClaimInScene(reward), true));
    } else if (bundle->HasVehicleReward()) {
        // The scene is given only the first vehicle of the bundle, while the claim still covers
        // the whole row.
        const auto visit = std::make_shared<CGameModeDataCrateOpening>(bundle->vehicles.front().vehicleId,
                                                                       managerFacade->Progress->HighestUnlockedRegion(),
                                                                       ClaimInScene(reward), false);
        // Lets the scene ask whether the row is still there, with the same test that guards the
        // claim itself.
        visit->SetVehicleCondition(Bind(this, [this, reward] { return IsOfThisSeason(reward); }));
        gameModeManager->LoadGameMode(EGameMode::CrateOpening, visit->SetTransportPassVehicleVariableRegion());
    } else {
        Claim(reward, false, ERegion::None, &source);
    }
}

void CPassRewardClaims::PressDouble(const CTransportPassRewardData& reward, RectTransform& button,
                                    RectTransform& source) {
    CPassRewardsAdapterBase& pass = track->RewardsAdapter();
    // Comes before OnAdStarted, so a tap without ads left never tells the host of a start that has
    // no finish.
    if (!managerFacade->Ads->AnyAdRemains(pass.AdType(), true)) {
        CAudioController::Instance().PlayClipOnFailedButtonClick();
        CUiSimpleTooltip::Shared().ShowLocalized("Ads.Depleted");
        return;
    }
    host->OnAdStarted();
    // Runs after the video, so it holds the record by value and the source in a Ref.
    const auto onWatched = [this, reward, from = Ref(source)] {
        if (IsOfThisSeason(reward)) {
            Claim(reward, true, ERegion::None, from.Get());
        }
        // The host hears of the end even if the season changed and nothing was claimed. The other
        // callback does the same, so both ways out close what OnAdStarted opened.
        host->OnAdFinished();
    };
    adsManager->TryPlayAd(EAdUnit::Rewarded, Bind(this, onWatched), Bind(this, [this] { host->OnAdFinished(); }),
                          pass.AdSource(), &button);
}

Action<ERegion> CPassRewardClaims::ClaimInScene(const CTransportPassRewardData& reward) {
    // The scene passes in the region that the claim needs. If the row is gone by then, nothing is
    // claimed and the player is taken back to the previous mode.
    const auto claim = [this, reward](ERegion region) {
        if (IsOfThisSeason(reward)) {
            // There is no source to start from here, as the claim is made in the scene and not on
            // the tile.
            Claim(reward, false, region, nullptr);
        } else {
            gameModeManager->LoadPreviousGameMode();
        }
    };
    return Bind(this, claim);
}

void CPassRewardClaims::Claim(const CTransportPassRewardData& reward, bool isDouble, ERegion region,
                              RectTransform* source) {
    // Named before the row is claimed, so that it is already in place for whatever responds to the
    // claim.
    track->SetClaimedItemToAnimate(reward.TierNumber, reward.IsFree);
    // Other kinds of reward get no feedback here. A doubled claim plays the same feedback as a
    // single one, since only ClaimRow is told of the doubling.
    if (const auto* bundle = CConfigStatic::Rewards()[reward.Reward].As<CRewardConstant>()) {
        ShowGain(*bundle, source);
    }
    track->RewardsAdapter().ClaimRow(reward.TierNumber, reward.IsFree, isDouble, region, source);
}

void CPassRewardClaims::ShowGain(const CRewardConstant& bundle, RectTransform* source) {
    // Only the first currency is heard: a bundle with two plays the gain of one. The check comes
    // first because front() needs a list that is not empty, and the same holds for the frames
    // below.
    if (bundle.HasCurrencyReward()) {
        CAudioController::Instance().PlayClipOnCurrencySpend(ECurrency::SoftCurrency);
        CAudioController::Instance().PlayCurrencyGain(bundle.reward.front().currency);
    }
    if (bundle.HaveFrameReward()) {
        currenciesSidebar->RunFrame(bundle.frames.front().frameId, source);
    }
}

} // namespace tramvik
