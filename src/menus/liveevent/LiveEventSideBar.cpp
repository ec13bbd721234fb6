/*
 * Builds the side bar of the event's pass: a backdrop with a caption, the top prize and its eye
 * button, and the buy button in the same column. Build lays out the widgets once, and SetReward
 * fills the tile and the eye from the reward that the base holds. Construct has to store the
 * progress manager before SetReward runs.
 */
#include "menus/liveevent/LiveEventSideBar.h"

#include "art/kit/Kit.h"
#include "config/rewards/RewardData.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/widgets/buttons/RewardEyeButton.h"
#include "ui/widgets/items/RewardTile.h"
#include "ui/widgets/liveevents/LiveEventGraphicsSwapper.h"

namespace tramvik {

CLiveEventSideBar& CLiveEventSideBar::Build(GameObject& root) {
    auto& bar = root.Add<CLiveEventSideBar>();
    const auto column = kit::Node(root).Column(theme::Gap);
    const auto stage = column.Box("TopPrize").Grow().Clip(theme::CardCorner);
    const auto backdrop = stage.Icon("Backdrop", 0).Fill();
    // The backdrop gives up its own proportions so that it can fill the whole stage.
    backdrop.Get<Image>().SetPreserveAspect(false);
    backdrop.Add<CLiveEventSprite>(ELiveEventGraphicsPlacement::SideBarBg).obeyUnlockTime = false;
    stage.Label("Caption", theme::OnScene(theme::SmallStrong.Wrapped()), "LiveEvent.Challenges.MainReward")
        .Dock(anchor::Top, 80, Padding::All(theme::Gap));
    const CRewardTile::SStyle style{.iconSize = 230, .amountText = theme::OnScene(theme::Heading)};
    bar.topPrize = stage.Part<CRewardTile>("Reward", style).At(anchor::Center);
    bar.eye = stage.Part<CRewardEyeButton>("Eye").At(anchor::BottomRight, {-theme::Gap, theme::Gap});
    bar.BuildBuyButton(column);
    return bar;
}

void CLiveEventSideBar::Construct(CPlayerDataProgressManager& progress) {
    progressManager = progress;
}

void CLiveEventSideBar::SetReward() {
    // Without a reward the tile and the eye keep what they last showed.
    if (const CRewardDataBase* reward = GetReward()) {
        topPrize->Show({reward->rewardId, progressManager->HighestUnlockedRegion()});
        eye->Set(reward->rewardId, EPreviewSource::LiveEventPassReward);
    }
}

} // namespace tramvik
