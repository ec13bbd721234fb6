#pragma once

#include "platform/canvas/controls/Selectable.h"

namespace tramvik {

/// A share from 0 to 1, set by tapping or dragging along a track. Without interaction it is a progress bar.
class Slider : public Selectable, public IDragHandler {
public:
    float Value() const { return value; }
    /// Clamped; raises the event only when the value changes.
    void SetValue(float wanted) { Change(wanted, true); }
    void SetValueWithoutNotify(float wanted) { Change(wanted, false); }

    /// Values rise to the right, or upwards.
    void SetDirection(Axis axis);

    /// Both move inside their parents, by their anchors; a filled image changes its fill amount instead.
    void SetFill(RectTransform* rect);
    void SetHandle(RectTransform* rect);
    RectTransform* Fill() const { return fill.Get(); }
    RectTransform* Handle() const { return handle.Get(); }

    void OnPointerDown(PointerEvent& event) override;
    void OnPotentialDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;

    Signal<float> OnValueChanged;
    /// For the look: raised by silent changes too.
    Signal<float> OnShown;

private:
    void Change(float wanted, bool notify);
    void ShowValue();
    RectTransform& Track() const;

    Ref<RectTransform> fill;
    Ref<RectTransform> handle;
    float value = 0;
    /// From the handle's pivot to where it was grabbed, so that it does not jump.
    float grabOffset = 0;
    Axis direction = AxisX;
};

} // namespace tramvik
