#include "menus/leaderboard/LeaderboardRewardVisual.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "platform/canvas/CanvasGroup.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/hud/sidebar/CurrenciesSidebar.h"
#include "ui/widgets/items/RewardTile.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

namespace {

/// Some tools are drawn small in their pictures, and coins large.
float ScaleOf(ECurrency currency) {
    switch (currency) {
    case ECurrency::MiniGameSafesBomb:
        return 1.25f;
    case ECurrency::MiniGameSafesLightning:
    case ECurrency::MiniGameMiningPickaxe:
        return 1;
    case ECurrency::MiniGameSafesDrill:
    case ECurrency::MiniGameMiningDynamite:
    case ECurrency::MiniGameMiningDrill:
        return 0.9f;
    default:
        return 0.75f;
    }
}

} // namespace

CLeaderboardRewardVisual& CLeaderboardRewardVisual::Build(GameObject& root) {
    auto& visual = root.Add<CLeaderboardRewardVisual>();
    const auto slot = kit::Node(root).Size(160, 116);
    visual.canvasGroup = slot.Add<CanvasGroup>();
    visual.tile = slot.Part<CRewardTile>("Reward").Fill();
    visual.divider = slot.Box("Divider").Size(2, 88).At(anchor::Right, {theme::GapSmall, 0}).Paint(theme::Track);
    return visual;
}

void CLeaderboardRewardVisual::Construct(CPlayerDataProgressManager& progress, CCurrenciesSidebar& sidebar) {
    progressManager = progress;
    currenciesSidebar = sidebar;
}

void CLeaderboardRewardVisual::ShowDivider(bool state) {
    divider->SetActive(state);
}

void CLeaderboardRewardVisual::Set(ERewardId reward) {
    canvasGroup->SetShown(reward != NoReward);
    amount = reward == rewardId && reward != NoReward ? amount + 1 : 1;
    rewardId = reward;
    if (reward == NoReward) {
        return;
    }
    tile->Show({reward, progressManager->HighestUnlockedRegion()});
    const auto* bundle = CConfigStatic::Rewards()[reward].As<CRewardConstant>();
    if (!bundle) {
        tile->ShowText(CValueFormatter::ToStringTimes(amount));
    } else if (bundle->HasBuildingReward() || bundle->HasVehicleReward()) {
        throw Exception(Format("A leaderboard cannot show a {0} as its reward",
                               bundle->HasBuildingReward() ? "building" : "vehicle"));
    }
    const bool isCurrency = bundle && bundle->HasCurrencyReward();
    tile->Icon().GetTransform().SetLocalScale(isCurrency ? ScaleOf(bundle->reward.front().currency) : 1);
}

RectTransform& CLeaderboardRewardVisual::Place() const {
    return tile->Icon().GetRectTransform();
}

void CLeaderboardRewardVisual::ApplyReward() {
    const auto* bundle = IsEmpty() ? nullptr : CConfigStatic::Rewards()[rewardId].As<CRewardConstant>();
    RectTransform& source = Place();
    if (!bundle) {
        return;
    }
    if (bundle->HaveFrameReward()) {
        currenciesSidebar->RunFrame(bundle->frames.front().frameId, &source);
    } else if (!bundle->icons.empty()) {
        currenciesSidebar->RunAvatar(bundle->icons.front().iconId, &source);
    }
}

} // namespace tramvik
