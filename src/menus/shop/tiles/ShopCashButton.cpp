/*
 * A cash button that leaves the purchase to the store manager. SetProduct stores the id and shows
 * the price, Buy checks the balance and asks for confirmation, and Pay buys by id. The display
 * therefore serves the check and the bubble, while the manager is told only which product it is.
 */
#include "menus/shop/tiles/ShopCashButton.h"

#include "art/kit/Faces.h"
#include "art/theme/Theme.h"
#include "core/audio/AudioController.h"
#include "menus/shop/tiles/ShopProducts.h"
#include "platform/base/Callback.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "protocol/ids/ProductId.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/prices/UiPriceDisplay.h"

namespace tramvik {

void CShopCashButton::Construct(CPlayerDataStoreManager& store, CMenuManagerGlobal& menus) {
    storeManager = store;
    menuManager = menus;
}

void CShopCashButton::SetProduct(EProductId product) {
    productId = product;
    priceDisplay->SetPrice(shop::InternalProduct(product).price);
}

void CShopCashButton::SetActive(bool state) {
    if (state) {
        priceDisplay->RegisterRefresh();
    } else {
        priceDisplay->UnregisterRefresh();
    }
}

void CShopCashButton::SetLocked(bool locked) {
    Object().Get<kit::ButtonFace>().SetRole(locked ? kit::Role::Unavailable : kit::Role::Spend);
}

void CShopCashButton::Buy(Action<> onBought, RectTransform* goodsPlace) {
    CAudioController::Instance().PlayClipOnButtonClick();
    const SCurrency price{priceDisplay->CurrencyType(), priceDisplay->Value()};
    if (menuManager->EnsureCanPay(price)) {
        // The confirming tap comes later, so the place is held as a Ref and becomes a pointer
        // again only when Pay runs. It may be null, as it is by default.
        const auto pay = [this, onBought, place = Ref(goodsPlace)] { Pay(onBought, place.Get()); };
        confirmOverlay->Set(Bind(this, pay), price);
    }
}

void CShopCashButton::Pay(const Action<>& onBought, RectTransform* goodsPlace) {
    CAudioController::Instance().PlayClipOnCurrencySpend(priceDisplay->CurrencyType());
    storeManager->BuyProduct(productId, &GetRectTransform(), goodsPlace);
    // Not reached if the player can't pay or doesn't confirm.
    onBought();
}

} // namespace tramvik
