#pragma once

#include "art/theme/Theme.h"
#include "platform/base/Callback.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/ProductId.h"

namespace tramvik {

class CMenuManagerGlobal;
class CPlayerDataCurrencyManager;
class CUiConfirmOverlay;
class CUiPriceDisplay;

/// A button with the price of a product that is sold for cash, and the bubble that confirms it.
class CShopCashButton final : public UiComponent {
public:
    static CShopCashButton& Build(GameObject& root, Action<> onClick, float height = theme::ButtonHeight);

    void Construct(CPlayerDataCurrencyManager& currencies, CMenuManagerGlobal& menus);
    void SetProduct(EProductId product);
    /// Whether the price follows the balance.
    void SetActive(bool state);
    /// Greys it. It still answers, to say why.
    void SetLocked(bool locked);
    /// Asks for a second tap, spends the price and runs `onPaid`. A player who is short is offered more cash.
    void Buy(Action<> onPaid);

private:
    void Pay(const Action<>& onPaid);

    Ref<CPlayerDataCurrencyManager> currencyManager;
    Ref<CMenuManagerGlobal> menuManager;
    Ref<CUiPriceDisplay> priceDisplay;
    Ref<CUiConfirmOverlay> confirmOverlay;
};

} // namespace tramvik
