#pragma once

#include "art/theme/Theme.h"
#include "platform/base/Callback.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/InAppPrice.h"
#include "protocol/ids/ProductId.h"

namespace tramvik {

class CInAppPricer;
class CPlayerDataStoreManager;

/// A button with the store's price of a product that is sold for real money.
class CShopMoneyButton final : public UiComponent {
public:
    static CShopMoneyButton& Build(GameObject& root, Action<> onClick, float height = theme::ButtonHeight);

    void Construct(CInAppPricer& pricer, CPlayerDataStoreManager& store);
    void SetProduct(EProductId product);
    /// For a product whose price is not that of the shop's table.
    void SetProduct(EProductId product, EInAppPrice price);
    /// `onPaid` runs just before the player gets the goods. Their currencies start at `goodsPlace`.
    void Buy(Action<> onPaid, RectTransform* goodsPlace = nullptr);

private:
    /// False when the store cannot sell it.
    bool RefreshPrice();

    Ref<CInAppPricer> inAppPricer;
    Ref<CPlayerDataStoreManager> storeManager;
    EProductId productId = EProductId::None;
    EInAppPrice priceId = EInAppPrice::None;
};

} // namespace tramvik
