/*
 * Offers a purchase for hard currency where the test's value is "1". Init supplies the two
 * outcomes, SetBuyData sets the price and decides whether the object shows, and a click ends in
 * DoPayWithHc, which opens the confirmation or reports the price as too high.
 */
#include "ui/widgets/abtesting/AbTestingAdjustablePayHcButton.h"

#include "art/kit/Kit.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/widgets/buttons/UiButtonSound.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/prices/UiPriceDisplay.h"

namespace tramvik {

CAbTestingAdjustablePayHcButton& CAbTestingAdjustablePayHcButton::Build(GameObject& root) {
    auto& pay = root.Add<CAbTestingAdjustablePayHcButton>(ERemoteConfigKey::ShowHcBuyButtonSpecialItemAB,
                                                          std::vector<CAbTestState>{{"1"}});
    const auto button =
        kit::Node(root).Part<CPriceButton>("Pay", kit::Role::Spend, kit::Literal("+1"), theme::SmallButtonHeight);
    button.MinWidth(150).Add<CUiButtonSound>();
    pay.payWithHcButton = button;
    pay.payWithHcButton->AddListener(Bind(&pay, &CAbTestingAdjustablePayHcButton::DoPayWithHc));
    pay.confirmOverlay = kit::Node(root).Part<CUiHardCurrencyConfirmOverlay>("Confirmation");
    return pay;
}

void CAbTestingAdjustablePayHcButton::Init(Action<> onSuccess, Action<int> onFailed) {
    onBuySuccess = std::move(onSuccess);
    onBuyFailed = std::move(onFailed);
}

void CAbTestingAdjustablePayHcButton::SetBuyData(int price) {
    payWithHcButton->SetPrice(ECurrency::HardCurrency, price);
    // The price is set first, so the button does not appear with an old one. Without a matching
    // variant the whole object is hidden.
    if (!TrySetVariant()) {
        DisableButton();
    }
}

void CAbTestingAdjustablePayHcButton::DisableButton() {
    Object().SetActive(false);
}

// A match also shows the object again after DisableButton.
bool CAbTestingAdjustablePayHcButton::TrySetVariant() {
    if (GetState()) {
        Object().SetActive(true);
    }
    return GetState() != nullptr;
}

RectTransform& CAbTestingAdjustablePayHcButton::RectTransformBuyButton() const {
    return payWithHcButton->GetRectTransform();
}

void CAbTestingAdjustablePayHcButton::OnMenuOpenStart() {
    // The button refreshes only between the opening and the closing of its menu.
    payWithHcButton->EnableRefresh(true);
}

void CAbTestingAdjustablePayHcButton::OnMenuCloseStart() {
    payWithHcButton->EnableRefresh(false);
}

void CAbTestingAdjustablePayHcButton::DoPayWithHc() {
    CUiPriceDisplay& price = payWithHcButton->PriceDisplay();
    if (price.HasEnough()) {
        // This tap hands the success callback to the overlay and does not run it. The price goes
        // along as a bound getter, not as a number.
        confirmOverlay->Set(onBuySuccess, Bind(&price, &CUiPriceDisplay::Value));
    } else {
        onBuyFailed(price.Value());
    }
}

} // namespace tramvik
