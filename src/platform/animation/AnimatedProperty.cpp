/*
 * Wraps the getters and setters of components in tables of plain function pointers, so that
 * animation code can treat each value as a `Vec4`. A caller first uses `find` on an object, then
 * passes the component it got to `read` and `write`. These cast without a check, so a component
 * found by one property must not be given to an unrelated one. `Active` and `Alpha` are written
 * out by hand, because neither fits a single pair of accessors.
 */
#include "platform/animation/AnimatedProperty.h"

#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"

namespace tramvik {
namespace {

// The active flag belongs to the object, not to a component. The transform stands in for it, as
// `Object()` leads back from there.
Component* TransformOfObject(GameObject& object) {
    return &object.GetTransform();
}

bool IsCanvasGroup(const Component& component) {
    return dynamic_cast<const CanvasGroup*>(&component) != nullptr;
}

template <class T> T Narrow(Vec4 value) {
    if constexpr (std::is_same_v<T, float>) {
        return value.x;
    } else if constexpr (std::is_same_v<T, Color>) {
        return ToColor(value);
    } else {
        return T(value);
    }
}

// The accessors are template arguments, so the lambdas capture nothing and can convert to the
// plain pointers of `AnimatedProperty`.
template <class C, class T, T (C::*Get)() const, void (C::*Set)(T)>
constexpr AnimatedProperty PropertyOf(bool isAngles = false) {
    return {[](GameObject& object) -> Component* { return object.Find<C>(); },
            [](const Component& component) { return Widen((static_cast<const C&>(component).*Get)()); },
            [](Component& component, Vec4 value) { (static_cast<C&>(component).*Set)(Narrow<T>(value)); }, isAngles};
}

template <Vec3 (Transform::*Get)() const, void (Transform::*Set)(Vec3)>
constexpr AnimatedProperty TransformProperty(bool isAngles = false) {
    return PropertyOf<Transform, Vec3, Get, Set>(isAngles);
}

} // namespace

namespace properties {

const AnimatedProperty Position = TransformProperty<&Transform::Position, &Transform::SetPosition>();
const AnimatedProperty LocalPosition = TransformProperty<&Transform::LocalPosition, &Transform::SetLocalPosition>();
const AnimatedProperty Scale = TransformProperty<&Transform::LocalScale, &Transform::SetLocalScale>();
const AnimatedProperty Rotation = TransformProperty<&Transform::EulerAngles, &Transform::SetEulerAngles>(true);
const AnimatedProperty LocalRotation =
    TransformProperty<&Transform::LocalEulerAngles, &Transform::SetLocalEulerAngles>(true);
const AnimatedProperty Active{&TransformOfObject,
                              [](const Component& part) { return Widen(part.Object().IsActiveSelf() ? 1.0f : 0.0f); },
                              [](Component& part, Vec4 value) { part.Object().SetActive(value.x > 0.5f); }};

const AnimatedProperty AnchoredPosition =
    PropertyOf<RectTransform, Vec2, &RectTransform::AnchoredPosition, &RectTransform::SetAnchoredPosition>();
const AnimatedProperty SizeDelta =
    PropertyOf<RectTransform, Vec2, &RectTransform::SizeDelta, &RectTransform::SetSizeDelta>();
const AnimatedProperty GraphicColor = PropertyOf<Graphic, Color, &Graphic::GetColor, &Graphic::SetColor>();
// Not declared in the header, so it is visible only here, where `Alpha` builds on it.
const AnimatedProperty GroupAlpha = PropertyOf<CanvasGroup, float, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha>();
const AnimatedProperty FillAmount = PropertyOf<Image, float, &Image::FillAmount, &Image::SetFillAmount>();
// The group wins over the graphic. Afterwards the type of the component found tells `read` and
// `write` which case they have.
const AnimatedProperty Alpha{[](GameObject& object) {
                                 Component* group = GroupAlpha.find(object);
                                 return group ? group : GraphicColor.find(object);
                             },
                             [](const Component& part) {
                                 // Alpha is the fourth number of a colour but the first of this
                                 // property, so `w` is moved to `x` to match the canvas group.
                                 return IsCanvasGroup(part) ? GroupAlpha.read(part) : Widen(GraphicColor.read(part).w);
                             },
                             [](Component& part, Vec4 value) {
                                 if (IsCanvasGroup(part)) {
                                     GroupAlpha.write(part, value);
                                 } else {
                                     // `GraphicColor.write` would take all four numbers as a
                                     // colour, while only `x` has a meaning here.
                                     static_cast<Graphic&>(part).SetAlpha(value.x);
                                 }
                             }};

} // namespace properties

Vec4 Widen(float value) {
    return Vec4(value);
}

Vec4 Widen(Vec2 value) {
    return {value, 0, 0};
}

Vec4 Widen(Vec3 value) {
    return {value, 0};
}

Vec4 Widen(Color value) {
    return {value.r, value.g, value.b, value.a};
}

Color ToColor(Vec4 value) {
    return {value.x, value.y, value.z, value.w};
}

// Each bit of `axes` picks one number. With `Axes::Y`, others (1, 2, 3, 4) and value (9, 9, 9, 9)
// give (1, 9, 3, 4); `None` gives `others` unchanged.
Vec4 MergeAxes(Vec4 others, Vec4 value, Axes axes) {
    const auto bits = static_cast<unsigned>(axes);
    return {bits & 1 ? value.x : others.x, bits & 2 ? value.y : others.y, bits & 4 ? value.z : others.z,
            bits & 8 ? value.w : others.w};
}

} // namespace tramvik
