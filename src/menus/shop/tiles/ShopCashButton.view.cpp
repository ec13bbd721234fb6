/*
 * Builds the cash button's price face and its confirmation bubble on one root. The click goes to
 * the caller's action and does not buy by itself.
 */
#include "menus/shop/tiles/ShopCashButton.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "platform/base/Callback.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/widgets/prices/PriceButton.h"

namespace tramvik {

CShopCashButton& CShopCashButton::Build(GameObject& root, Action<> onClick, float height) {
    auto& button = root.Add<CShopCashButton>();
    CPriceButton::Build(root, kit::Role::Spend, {}, height).AddListener(onClick);
    // Looked up on the root, after CPriceButton::Build has filled it.
    button.priceDisplay = kit::Node(root);
    button.confirmOverlay = kit::Node(root).Part<CUiConfirmOverlay>("Confirmation");
    button.confirmOverlay->UseClickAnywhere();
    return button;
}

} // namespace tramvik
