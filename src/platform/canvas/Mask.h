#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

/// Cuts the picture and the hits of everything below it to its upright rectangle. What lies wholly outside costs
/// nothing to draw. Prefer it to `Mask`.
class RectMask final : public UiComponent {
public:
    explicit RectMask(float radius = 0) : cornerRadius(radius) {}

    Padding padding;
    /// Of nested rounded masks, only the innermost rounds the picture.
    float cornerRadius;

private:
    void OnAttached() override { TakeSlot(&UiSlots::rectMask); }
};

/// Cuts the picture of everything below it to the opaque pixels of its object's graphic, and the hits to its rectangle.
class Mask final : public UiComponent {
public:
    bool showGraphic = true;

private:
    void OnAttached() override { TakeSlot(&UiSlots::mask); }
};

} // namespace tramvik
