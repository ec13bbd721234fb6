/*
 * Keeps the caption and colour of a real-money button in step with what the store can sell, and
 * starts the purchase. Construct has to run before SetProduct, which already reads the pricer, and
 * SetProduct before Buy, since both ids start as None.
 */
#include "menus/shop/tiles/ShopMoneyButton.h"

#include "art/kit/Faces.h"
#include "art/theme/Theme.h"
#include "config/store/InAppPricer.h"
#include "core/audio/AudioController.h"
#include "menus/shop/tiles/ShopMenuItemBase.h"
#include "menus/shop/tiles/ShopProducts.h"
#include "platform/base/Callback.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "protocol/ids/InAppPrice.h"
#include "protocol/ids/ProductId.h"

namespace tramvik {

void CShopMoneyButton::Construct(CInAppPricer& pricer, CPlayerDataStoreManager& store) {
    inAppPricer = pricer;
    storeManager = store;
}

void CShopMoneyButton::SetProduct(EProductId product) {
    SetProduct(product, shop::StoreProduct(product).priceId);
}

void CShopMoneyButton::SetProduct(EProductId product, EInAppPrice price) {
    productId = product;
    priceId = price;
    RefreshPrice();
}

bool CShopMoneyButton::RefreshPrice() {
    std::string price;
    const bool isOnSale = CShopMenuItemBase::TryGetStoreProductPriceString(priceId, *inAppPricer, price);
    auto& face = Object().Get<kit::ButtonFace>();
    // The caption is set on failure too, as the text then says that there is no price.
    face.SetCaption(price);
    face.SetRole(isOnSale ? kit::Role::Confirm : kit::Role::Unavailable);
    return isOnSale;
}

void CShopMoneyButton::Buy(Action<> onPaid, RectTransform* goodsPlace) {
    // The price is looked up again at the tap, so a product that the store has dropped since
    // SetProduct greys the button and ends in the tooltip.
    if (!RefreshPrice()) {
        CShopMenuItemBase::ShowFailedTooltip();
        return;
    }
    const auto paid = [onPaid] {
        CAudioController::Instance().PlayClipOnCurrencySpend(ECurrency::HardCurrency);
        onPaid();
    };
    CAudioController::Instance().PlayClipOnButtonClick();
    storeManager->BuyProductForMoney(productId, priceId, goodsPlace, Bind(this, paid));
}

} // namespace tramvik
