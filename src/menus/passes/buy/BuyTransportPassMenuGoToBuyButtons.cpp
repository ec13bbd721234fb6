/*
 * Shows hint arrows over the buy buttons, at once if the menu is active and otherwise when it
 * opens. The public calls choose a target first and then ask for the pointing, which reads the
 * target when it runs.
 */
#include "menus/passes/buy/BuyTransportPassMenuGoToBuyButtons.h"

#include "menus/passes/buy/BuyTransportPassMenu.h"
#include "platform/canvas/RectTransform.h"
#include "ui/widgets/hints/HintArrowController.h"

namespace tramvik {

CBuyTransportPassMenuGoToBuyButtons::CBuyTransportPassMenuGoToBuyButtons(CHintArrowController& hintArrows,
                                                                         CBuyTransportPassMenu& buyMenu,
                                                                         RectTransform& standardButton,
                                                                         RectTransform& premiumButton)
    : arrowController(hintArrows), menu(buyMenu), standardButtonRectTransform(standardButton),
      premiumButtonRectTransform(premiumButton) {}

void CBuyTransportPassMenuGoToBuyButtons::PointAtBuyButtons() {
    SetTarget(ETarget::Both);
    TryPointOnMenuOpened();
}

void CBuyTransportPassMenuGoToBuyButtons::PointAtExtraButton() {
    SetTarget(ETarget::Extra);
    TryPointOnMenuOpened();
}

void CBuyTransportPassMenuGoToBuyButtons::TryPointOnMenuOpened() {
    if (menu->IsActive()) {
        Point();
    } else {
        // The target is not captured here, so a change made before the menu opens decides which
        // arrows appear.
        menu->WhenOpen(Bind(this, &CBuyTransportPassMenuGoToBuyButtons::Point));
    }
}

void CBuyTransportPassMenuGoToBuyButtons::Point() {
    // Each test rules out the other button alone, so Both passes the two of them and gets two
    // arrows.
    if (target != ETarget::Extra) {
        PointAt(*standardButtonRectTransform);
    }
    if (target != ETarget::Standard) {
        PointAt(*premiumButtonRectTransform);
    }
}

void CBuyTransportPassMenuGoToBuyButtons::PointAt(RectTransform& button) {
    // The offset follows the button's size: one 80 high gives 40.
    arrowController->ShowAt(button, EArrowDirection::Down, button.Height() / 2);
}

} // namespace tramvik
