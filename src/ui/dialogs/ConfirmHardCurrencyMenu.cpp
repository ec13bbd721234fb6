#include "ui/dialogs/ConfirmHardCurrencyMenu.h"

#include "engine/localisation/Tr.h"
#include "platform/base/Log.h"
#include "platform/text/Label.h"
#include "ui/widgets/prices/UiPriceDisplay.h"

namespace tramvik {

void CConfirmHardCurrencyMenu::SetLocalized(Action<> confirmed, Callback<int()> priceNow, Callback<bool()> isAvailable,
                                            std::string_view textKey) {
    SetPlainText(std::move(confirmed), std::move(priceNow), std::move(isAvailable), textKey.empty() ? "" : Tr(textKey));
}

void CConfirmHardCurrencyMenu::SetPlainText(Action<> confirmed, Callback<int()> priceNow, Callback<bool()> isAvailable,
                                            const std::string& text) {
    onConfirm = std::move(confirmed);
    getPrice = std::move(priceNow);
    isSpeedupAvailable = std::move(isAvailable);
    textContent->SetText(text.empty() ? Tr("ConfirmHardCurrency.DefaultContent") : text);
    UpdatePrice();
}

void CConfirmHardCurrencyMenu::Confirm() {
    // It may have lapsed since the last frame.
    if (!isSpeedupAvailable || isSpeedupAvailable()) {
        RunGuarded(std::exchange(onConfirm, {}));
    }
    QueuCloseThisMenu();
}

void CConfirmHardCurrencyMenu::Update() {
    UpdatePrice();
    if (MenuState() == EMenuState::Opened && isSpeedupAvailable && !isSpeedupAvailable()) {
        isSpeedupAvailable = {};
        onConfirm = {};
        QueuCloseThisMenu();
    }
}

void CConfirmHardCurrencyMenu::MenuCloseEnd() {
    onConfirm = {};
    getPrice = {};
    isSpeedupAvailable = {};
    CMenuTramvikBase::MenuCloseEnd();
}

void CConfirmHardCurrencyMenu::UpdatePrice() {
    if (getPrice) {
        price->SetPrice(ECurrency::HardCurrency, getPrice());
    } else {
        price->SetText("");
    }
}

} // namespace tramvik
