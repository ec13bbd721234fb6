#pragma once

#include "platform/base/Enum.h"
#include "platform/base/Ref.h"
#include "platform/base/Trackable.h"

namespace tramvik {

class CBuyTransportPassMenu;
class CHintArrowController;
class RectTransform;

/// Points at the buttons of a buy menu for whoever led the player there.
class CBuyTransportPassMenuGoToBuyButtons final : public Trackable {
public:
    enum class ETarget { Standard = 1, Extra = 2, Both = 3 };

    CBuyTransportPassMenuGoToBuyButtons(CHintArrowController& hintArrows, CBuyTransportPassMenu& buyMenu,
                                        RectTransform& standardButton, RectTransform& premiumButton);

    /// These two point at once, or else when the menu has opened.
    void PointAtBuyButtons();
    void PointAtExtraButton();
    void SetTarget(ETarget value) { target = value; }

private:
    void TryPointOnMenuOpened();
    void Point();
    void PointAt(RectTransform& button);

    Ref<CHintArrowController> arrowController;
    Ref<CBuyTransportPassMenu> menu;
    Ref<RectTransform> standardButtonRectTransform;
    Ref<RectTransform> premiumButtonRectTransform;
    ETarget target = ETarget::Both;
};

} // namespace tramvik
