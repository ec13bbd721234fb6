/*
 * Puts the two buy buttons together on a given root and leaves the click to the caller, who is
 * expected to call Buy from it.
 */
#include "menus/shop/tiles/ShopBuyButtons.h"

#include "art/kit/Kit.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/widgets/prices/UiPriceDisplay.h"

namespace tramvik {

CShopCashButton& CShopCashButton::Build(GameObject& root, Action<> onClick, float height) {
    auto& button = root.Add<CShopCashButton>();
    CPriceButton::Build(root, kit::Role::Spend, {}, height).AddListener(onClick);
    // Found on the root, so the price button has to be built first.
    button.priceDisplay = kit::Node(root);
    button.confirmOverlay = kit::Node(root).Part<CUiConfirmOverlay>("Confirmation");
    button.confirmOverlay->UseClickAnywhere();
    return button;
}

CShopMoneyButton& CShopMoneyButton::Build(GameObject& root, Action<> onClick, float height) {
    // The caption starts empty; RefreshPrice fills it and sets the role.
    kit::MakeButton(root, kit::Role::Confirm, {}, height).Get<Button>().OnClick.AddListener(onClick);
    return root.Add<CShopMoneyButton>();
}

} // namespace tramvik
