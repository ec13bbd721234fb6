/*
 * Builds tweens for canvas components by handing Property or JumpProperty a target, a description
 * of the animated property, the axes to drive and the end value. End values of different types go
 * through Widen, so that numbers, vectors and colours share one path. The scroll position has its
 * own description here, made of a function that finds the component, one that reads the value and
 * one that writes it.
 */
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/tween/PropertyDrivers.h"
#include "platform/tween/Tweens.h"

namespace tramvik::tweens {
namespace {

/// One axis at a time, since setting an axis also stops the list's own drift along it.
template <Axis Along>
constexpr AnimatedProperty ScrollPosition{
    [](GameObject& object) -> Component* { return object.Find<ScrollRect>(); },
    [](const Component& list) {
        // Read from the list itself, so drags and drift show up here. The single number travels in
        // x, where the setter below picks it up.
        const Vec2 position = static_cast<const ScrollRect&>(list).NormalizedPosition();
        return Widen(position[Along]);
    },
    [](Component& list, Vec4 value) { static_cast<ScrollRect&>(list).SetNormalizedPosition(Along, value.x); }};

} // namespace

Tween AnchoredMove(RectTransform& target, Vec2 to, float duration) {
    return Property(target, properties::AnchoredPosition, Axes::All, Widen(to), duration);
}

Tween AnchoredMoveX(RectTransform& target, float to, float duration) {
    return Property(target, properties::AnchoredPosition, Axes::X, Widen(to), duration);
}

// Only y is driven, so x stays free for other code. The widened number therefore has to stand in
// y, not just in x.
Tween AnchoredMoveY(RectTransform& target, float to, float duration) {
    return Property(target, properties::AnchoredPosition, Axes::Y, Widen(to), duration);
}

Tween Size(RectTransform& target, Vec2 to, float duration) {
    return Property(target, properties::SizeDelta, Axes::All, Widen(to), duration);
}

Tween SizeX(RectTransform& target, float to, float duration) {
    return Property(target, properties::SizeDelta, Axes::X, Widen(to), duration);
}

Tween SizeY(RectTransform& target, float to, float duration) {
    return Property(target, properties::SizeDelta, Axes::Y, Widen(to), duration);
}

Tween AnchoredJump(RectTransform& target, Vec2 to, float power, int jumps, float duration) {
    return JumpProperty(target, properties::AnchoredPosition, Widen(to), power, jumps, duration);
}

// Drives alpha along with the colour, so it competes with a Fade of the same graphic.
Tween Tint(Graphic& target, Color to, float duration) {
    return Property(target, properties::GraphicColor, Axes::All, Widen(to), duration);
}

// Drives only the alpha in the colour's fourth component and leaves its red, green and blue alone.
Tween Fade(Graphic& target, float alpha, float duration) {
    return Property(target, properties::GraphicColor, Axes::W, Widen(alpha), duration);
}

Tween Fade(CanvasGroup& target, float alpha, float duration) {
    return Property(target, properties::Alpha, Axes::All, Widen(alpha), duration);
}

Tween Fill(Image& target, float amount, float duration) {
    return Property(target, properties::FillAmount, Axes::All, Widen(amount), duration);
}

// `to` is a normalized position of the list, not a distance in canvas units. All axes are named
// because the property itself is already limited to one.
Tween ScrollX(ScrollRect& target, float to, float duration) {
    return Property(target, ScrollPosition<AxisX>, Axes::All, Widen(to), duration);
}

Tween ScrollY(ScrollRect& target, float to, float duration) {
    return Property(target, ScrollPosition<AxisY>, Axes::All, Widen(to), duration);
}

} // namespace tramvik::tweens
