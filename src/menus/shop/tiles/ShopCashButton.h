#pragma once

#include "art/theme/Theme.h"
#include "platform/base/Callback.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/ProductId.h"

namespace tramvik {

class CMenuManagerGlobal;
class CPlayerDataStoreManager;
class CUiConfirmOverlay;
class CUiPriceDisplay;

/// A button with the price of a product that is sold for cash, and the bubble that confirms it.
class CShopCashButton final : public UiComponent {
public:
    static CShopCashButton& Build(GameObject& root, Action<> onClick, float height = theme::ButtonHeight);

    void Construct(CPlayerDataStoreManager& store, CMenuManagerGlobal& menus);
    void SetProduct(EProductId product);
    /// Whether the price follows the balance.
    void SetActive(bool state);
    /// Greys it. It still answers, to say why.
    void SetLocked(bool locked);
    /// Asks for a second tap, buys the product and runs `onBought`. Its currencies start at `goodsPlace`. A player who
    /// is short is offered more cash.
    void Buy(Action<> onBought, RectTransform* goodsPlace = nullptr);

private:
    void Pay(const Action<>& onBought, RectTransform* goodsPlace);

    Ref<CPlayerDataStoreManager> storeManager;
    Ref<CMenuManagerGlobal> menuManager;
    Ref<CUiPriceDisplay> priceDisplay;
    Ref<CUiConfirmOverlay> confirmOverlay;
    EProductId productId = EProductId::None;
};

} // namespace tramvik
