#pragma once

#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CUiPriceDisplay;
class Label;

/// Asks before hard currency is spent. It follows a live price, and closes when the offer lapses.
class CConfirmHardCurrencyMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CConfirmHardCurrencyMenu& Build(GameObject& root);

    void SetLocalized(Action<> confirmed, Callback<int()> priceNow, Callback<bool()> isAvailable,
                      std::string_view textKey);
    void SetPlainText(Action<> confirmed, Callback<int()> priceNow, Callback<bool()> isAvailable,
                      const std::string& text);
    void Confirm();

private:
    void Update() override;
    void MenuCloseEnd() override;
    void UpdatePrice();

    Ref<Label> textContent;
    Ref<CUiPriceDisplay> price;
    Action<> onConfirm;
    Callback<int()> getPrice;
    Callback<bool()> isSpeedupAvailable;
};

} // namespace tramvik
