#include "menus/shop/ShopMenuItemBase.h"

#include "art/kit/Kit.h"
#include "platform/canvas/CanvasGroup.h"
#include "protocol/ids/CustomPlayerData.h"
#include "ui/countdowns/UiLockAnim.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/prices/UiPriceDisplay.h"

namespace tramvik {

kit::Node CShopMenuItemBase::BuildCard(Color backdrop, float width) {
    const auto card = kit::Card(kit::Node(Object()).Column(0).Size(width, 620)).Grow();
    const auto art = kit::CardArt(card, backdrop, 250);
    background = art;
    visual = art.Icon("Picture", 190).At(anchor::Center);
    title = card.Label("Title", theme::Heading.Sized(32).Wrapped());
    description = card.Label("Description", theme::Caption.Wrapped());
    card.Spacer();
    return card;
}

kit::Node CShopMenuItemBase::BuildBuyButton(kit::Node card, kit::Role role, const Action<>& onClick) {
    const auto button = kit::Button(card, "Buy", role);
    button.Get<Button>().OnClick.AddListener(onClick);
    buyButton = button;
    return button;
}

kit::Node CShopMenuItemBase::BuildPriceButton(kit::Node card, std::string name, const Action<>& onClick) {
    const auto button = card.Row(name + "Row", 0).Part<CPriceButton>(name, kit::Role::Spend).Grow();
    button.Get<CPriceButton>().AddListener(onClick);
    button.Part<CUiConfirmOverlay>("Confirmation");
    return button;
}

void CShopMenuItemBase::BuildLock(kit::Node card, int level, ECustomPlayerData seenFlag) {
    unlockLevel = level;
    unlockSeenFlag = seenFlag;
    const auto cover = kit::LockOverlay(card).Tappable().Hidden();
    cover["Icon"].Hidden();
    lockedText = cover["Text"];
    lockAnim = cover.Part<CUiLockAnim>("Padlock", theme::IconLarge).At(anchor::Center, {0, 90});
    lockedCG = cover.Add<CanvasGroup>();
    cover.Get<Button>().OnClick.AddListener(
        Bind(this, [this] { ShowLevelTooltip("ShopMenu.ItemLockedTooltip", unlockLevel); }));
}

} // namespace tramvik
