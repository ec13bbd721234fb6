#include "menus/passes/buy/BuyTransportPassMenuGoToBuyButtons.h"

#include "menus/passes/buy/BuyTransportPassMenu.h"
#include "platform/canvas/RectTransform.h"
#include "ui/widgets/hints/HintArrowController.h"

namespace tramvik {

CBuyTransportPassMenuGoToBuyButtons::CBuyTransportPassMenuGoToBuyButtons(CHintArrowController& hintArrows,
                                                                         CBuyTransportPassMenu& buyMenu,
                                                                         RectTransform& standardPoint,
                                                                         RectTransform& premiumPoint)
    : arrowController(hintArrows), menu(buyMenu), standardButtonPoint(standardPoint), premiumButtonPoint(premiumPoint) {
}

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
        menu->WhenOpen(Bind(this, &CBuyTransportPassMenuGoToBuyButtons::Point));
    }
}

void CBuyTransportPassMenuGoToBuyButtons::Point() {
    if (target != ETarget::Extra) {
        PointAt(*standardButtonPoint);
    }
    if (target != ETarget::Standard) {
        PointAt(*premiumButtonPoint);
    }
}

void CBuyTransportPassMenuGoToBuyButtons::PointAt(RectTransform& point) {
    // What the pass gives stands above, and straight below there is no room before the screen's edge.
    arrowController->ShowAt(point, EArrowDirection::UpRight, 0);
}

} // namespace tramvik
