#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CanvasGroup;
class GameObject;

/// A bouncing arrow beside a button of a pop-up offer that the player has not tried yet. It starts hidden.
class CPopUpOfferVehicleHintArrow final : public UiComponent {
public:
    static CPopUpOfferVehicleHintArrow& Build(GameObject& root);

    void Enable(RectTransform& target);
    void Disable();

private:
    Ref<CanvasGroup> canvasGroup;
    Ref<RectTransform> arrow;
    Tween bounce;
};

} // namespace tramvik
