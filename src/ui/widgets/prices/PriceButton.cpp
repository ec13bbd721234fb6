/*
 * Turns an object into a kit button with a price, and passes price refreshes on to the price
 * display and taps on to the button. Build ties them together, so the other methods rely on it.
 */
#include "ui/widgets/prices/PriceButton.h"

#include "art/kit/Faces.h"
#include "art/kit/Kit.h"
#include "art/kit/Words.h"
#include "ui/widgets/prices/UiPriceDisplay.h"

namespace tramvik {

CPriceButton& CPriceButton::Build(GameObject& root, kit::Role role, const kit::Words& caption, float height) {
    auto& priceButton = root.Add<CPriceButton>();
    const auto button = kit::MakeButton(root, role, caption, height);
    // An empty caption is switched off, which leaves the price and its icon.
    button["Caption"].Object().SetActive(!caption.IsEmpty());
    button["PriceIcon"].Object().SetActive(true);
    button["Price"].Object().SetActive(true);
    priceButton.button = button;
    // The display stands on the root because its Refresh looks for the kit::ButtonFace on its own
    // object.
    priceButton.priceDisplay = root.Add<CUiPriceDisplay>(button["Price"], button["PriceIcon"]);
    return priceButton;
}

void CPriceButton::EnableRefresh(bool state) {
    if (state) {
        priceDisplay->RegisterRefresh();
    } else {
        priceDisplay->UnregisterRefresh();
    }
}

void CPriceButton::AddListener(const Action<>& listener) {
    button->OnClick.AddListener(listener);
}

void CPriceButton::RemoveListener(const Action<>& listener) {
    button->OnClick.RemoveListener(listener);
}

} // namespace tramvik
