#include "menus/shop/tiles/ShopMoneyButton.h"

#include "art/kit/Faces.h"
#include "art/theme/Theme.h"
#include "config/store/InAppPricer.h"
#include "core/audio/AudioController.h"
#include "menus/shop/tiles/ShopMenuItemBase.h"
#include "menus/shop/tiles/ShopProducts.h"
#include "platform/base/Callback.h"
#include "protocol/ids/InAppPrice.h"
#include "protocol/ids/ProductId.h"
#include "services/store/InAppPurchases.h"

namespace tramvik {

void CShopMoneyButton::Construct(CInAppPricer& pricer) {
    inAppPricer = pricer;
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
    face.SetCaption(price);
    face.SetRole(isOnSale ? kit::Role::Confirm : kit::Role::Unavailable);
    return isOnSale;
}

void CShopMoneyButton::Buy(Action<CValidatePurchaseResponse&> onGranted) {
    if (!RefreshPrice()) {
        CShopMenuItemBase::ShowFailedTooltip();
        return;
    }
    if (std::exchange(isPaying, true)) {
        return;
    }
    const auto granted = [this, onGranted](CValidatePurchaseResponse& answer) {
        isPaying = false;
        CAudioController::Instance().PlayClipOnCurrencySpend(ECurrency::HardCurrency);
        onGranted(answer);
    };
    CAudioController::Instance().PlayClipOnButtonClick();
    CInAppPurchases::Buy(SRealMoneyOrder::OfProduct(productId, priceId), *inAppPricer, Bind(this, granted),
                         Bind(this, [this] { isPaying = false; }));
}

} // namespace tramvik
