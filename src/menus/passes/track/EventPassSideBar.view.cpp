/*
 * Builds the plain bar as one column at the bottom, with a helper that other views can call for
 * their own column.
 */
#include "menus/passes/track/EventPassSideBar.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"

namespace tramvik {

CEventPassSideBar& CEventPassSideBar::Build(GameObject& root) {
    auto& bar = root.Add<CEventPassSideBar>();
    bar.BuildBuyButton(kit::Node(root).Column(theme::Gap).Align(anchor::Bottom));
    return bar;
}

// Must run before Init, which uses the button and the note. The note is added first and so stands
// above the button.
void CEventPassSideBar::BuildBuyButton(const kit::Node& column) {
    const auto note = kit::Badge(column, "PremiumNotification", theme::Danger, "TransportPassMenu.Rewards.BuyToClaim");
    note.Add<CTweener>(tweenAssets::Pulse());
    premiumNotification = note;
    buyButton = kit::Button(column, "BuyPremium", kit::Role::Special, "TransportPassMenu.BuyPremium");
}

} // namespace tramvik
