#include "menus/shop/tiles/ShopCashButton.h"

#include "art/kit/Faces.h"
#include "art/theme/Theme.h"
#include "core/audio/AudioController.h"
#include "menus/shop/tiles/ShopProducts.h"
#include "platform/base/Callback.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "protocol/ids/ProductId.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/prices/UiPriceDisplay.h"

namespace tramvik {

void CShopCashButton::Construct(CPlayerDataCurrencyManager& currencies, CMenuManagerGlobal& menus) {
    currencyManager = currencies;
    menuManager = menus;
}

void CShopCashButton::SetProduct(EProductId product) {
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

void CShopCashButton::Buy(Action<> onPaid) {
    CAudioController::Instance().PlayClipOnButtonClick();
    const SCurrency price{priceDisplay->CurrencyType(), priceDisplay->Value()};
    if (menuManager->EnsureCanPay(price)) {
        confirmOverlay->Set(Bind(this, [this, onPaid] { Pay(onPaid); }), price);
    }
}

void CShopCashButton::Pay(const Action<>& onPaid) {
    const SCurrency price{priceDisplay->CurrencyType(), priceDisplay->Value()};
    CAudioController::Instance().PlayClipOnCurrencySpend(price.Id);
    currencyManager->SpendCurrency(price, &GetRectTransform());
    onPaid();
}

} // namespace tramvik
