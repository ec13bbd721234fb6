/*
 * Two buttons that sell a product, one for the game's currency and one for real money. SetProduct
 * has to come before Buy, because both buy at the price that was set last. The cash button checks
 * the balance, asks for confirmation and then spends. The money button sends an order to the store
 * and waits for one of two callbacks.
 */
#include "menus/shop/tiles/ShopBuyButtons.h"

#include "art/kit/Faces.h"
#include "config/store/InAppPricer.h"
#include "core/audio/AudioController.h"
#include "menus/shop/tiles/ShopMenuItemBase.h"
#include "menus/shop/tiles/ShopProducts.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "services/store/InAppPurchases.h"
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
    // Taken from the display, so that the check and the confirmation use the figure that the
    // player sees.
    const SCurrency price{priceDisplay->CurrencyType(), priceDisplay->Value()};
    if (menuManager->EnsureCanPay(price)) {
        confirmOverlay->Set(Bind(this, [this, onPaid] { Pay(onPaid); }), price);
    }
}

void CShopCashButton::Pay(const Action<>& onPaid) {
    const SCurrency price{priceDisplay->CurrencyType(), priceDisplay->Value()};
    CAudioController::Instance().PlayClipOnCurrencySpend(price.Id);
    currencyManager->SpendCurrency(price, &GetRectTransform());
    // Runs after the spending, so what the caller hands over here has been paid for.
    onPaid();
}

void CShopMoneyButton::Construct(CInAppPricer& pricer) {
    inAppPricer = pricer;
}

void CShopMoneyButton::SetProduct(EProductId product) {
    SetProduct(product, shop::StoreProduct(product).priceId);
}

// Lets a caller sell the product at another price than the one in its own row.
void CShopMoneyButton::SetProduct(EProductId product, EInAppPrice price) {
    productId = product;
    priceId = price;
    RefreshPrice();
}

bool CShopMoneyButton::RefreshPrice() {
    std::string price;
    // The caption is set even on failure, because the text then holds a message in place of a
    // price.
    const bool isOnSale = CShopMenuItemBase::TryGetStoreProductPriceString(priceId, *inAppPricer, price);
    auto& face = Object().Get<kit::ButtonFace>();
    face.SetCaption(price);
    face.SetRole(isOnSale ? kit::Role::Confirm : kit::Role::Unavailable);
    return isOnSale;
}

void CShopMoneyButton::Buy(Action<CValidatePurchaseResponse&> onGranted) {
    // Asks again at the tap, since the store may have become ready, or the price available, after
    // SetProduct.
    if (!RefreshPrice()) {
        CShopMenuItemBase::ShowFailedTooltip();
        return;
    }
    // Reads the old flag and sets it in one step. The first tap gets false and goes on; a second
    // gets true and stops here until a callback clears the flag.
    if (std::exchange(isPaying, true)) {
        return;
    }
    const auto granted = [this, onGranted](CValidatePurchaseResponse& answer) {
        // Cleared before the caller's callback, so that this one may start another purchase.
        isPaying = false;
        CAudioController::Instance().PlayClipOnCurrencySpend(ECurrency::HardCurrency);
        onGranted(answer);
    };
    CAudioController::Instance().PlayClipOnButtonClick();
    // The last callback clears the flag when nothing is granted. Without it the button would
    // ignore later taps.
    CInAppPurchases::Buy(SRealMoneyOrder::OfProduct(productId, priceId), *inAppPricer, Bind(this, granted),
                         Bind(this, [this] { isPaying = false; }));
}

} // namespace tramvik
