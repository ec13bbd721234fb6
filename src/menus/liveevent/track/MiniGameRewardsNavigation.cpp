/*
 * Builds two pointer buttons and matches them to what the track has in view. RefreshMarkers asks
 * the track, shows or hides each button and remembers the vehicle's tier, and a tap scrolls to the
 * tier in question. Init has to come before both. Nothing here watches the scrolling, so
 * RefreshMarkers must be called whenever the view or the current tier changes.
 */
#include "menus/liveevent/track/MiniGameRewardsNavigation.h"

#include "art/kit/Kit.h"
#include "menus/liveevent/track/MiniGameRewardsWrapper.h"
#include "platform/base/Format.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

namespace {

// The side decides the sign of the inset, so that both buttons move inwards: x 0 gives +Gap, x 1
// gives -Gap.
kit::Node AddPointer(kit::Node parent, const char* name, Vec2 side, Symbol arrow) {
    const auto button = parent.Row(name, theme::GapSmall).Hug().Pad(theme::Gap, theme::GapSmall).Align(anchor::Center);
    // Under the low cards there is just room enough.
    button.At(side, {side.x < 0.5f ? theme::Gap : -theme::Gap, theme::GapSmall});
    button.Paint(theme::Navigate, theme::Round).Tappable();
    // The row follows the order of adding, so a left arrow goes in before the label; Build adds
    // the right one itself, after the icon and the tier.
    if (arrow == Symbol::Left) {
        button.Icon("Arrow", theme::IconSmall, arrow);
    }
    // Stays hidden until RefreshMarkers decides.
    return button.Hidden();
}

} // namespace

CMiniGameRewardsNavigation& CMiniGameRewardsNavigation::Build(GameObject& root) {
    auto& navigation = root.Add<CMiniGameRewardsNavigation>();
    const auto current = AddPointer(root, "BackToCurrent", anchor::BottomLeft, Symbol::Left);
    navigation.currentTierText = current.Label("Tier", theme::OnColor(theme::Heading));
    navigation.currentRewardButton = OnTap(current, Bind(&navigation, &CMiniGameRewardsNavigation::GoToCurrentTier));

    const auto next = AddPointer(root, "NextVehicle", anchor::BottomRight, Symbol::Right);
    navigation.nextSpecialIcon = next.Icon("Vehicle", theme::IconMedium);
    navigation.nextSpecialTierText = next.Label("Tier", theme::OnColor(theme::Heading));
    next.Icon("Arrow", theme::IconSmall, Symbol::Right);
    navigation.nextSpecialRewardButton =
        OnTap(next, Bind(&navigation, &CMiniGameRewardsNavigation::GoToNextSpecialReward));
    return navigation;
}

void CMiniGameRewardsNavigation::Init(CMiniGameRewardsWrapper& wrapper) {
    track = wrapper;
}

void CMiniGameRewardsNavigation::RefreshMarkers() {
    currentRewardButton->SetActive(track->IsOutsideCurrentTierReward());
    currentTierText->SetText(Format("{0}", track->CurrentTier()));

    const auto next = track->TryGetNextOutsideViewSpecialReward();
    nextSpecialRewardButton->SetActive(next.has_value());
    // Without such a vehicle the old tier, text and icon stay behind the hidden button.
    if (next) {
        nextSpecialTier = next->Tier;
        nextSpecialTierText->SetText(Format("{0}", next->Tier));
        nextSpecialIcon->SetSprite(next->Icon);
    }
}

void CMiniGameRewardsNavigation::GoToCurrentTier() {
    // Asks for the current tier at the moment of the tap, not the one on the label.
    track->TryScrollToRewardTier(track->CurrentTier());
}

void CMiniGameRewardsNavigation::GoToNextSpecialReward() {
    // Uses the remembered tier, so the tap leads to the vehicle pictured on the button.
    track->TryScrollToRewardTier(nextSpecialTier);
}

} // namespace tramvik
