#pragma once

#include "platform/base/Color.h"
#include "platform/base/Vector.h"

#include <cstdint>

namespace tramvik {

class Component;
class GameObject;

/// Which of a property's up to four numbers are meant. For a colour, `W` is alpha.
enum class Axes : std::uint8_t { None = 0, X = 1, Y = 2, Z = 4, W = 8, XY = 3, XYZ = 7, All = 15 };

/// A value of a component that tweens and clips can change, as up to four numbers.
struct AnimatedProperty {
    /// The component of an object that has this property, or null.
    Component* (*find)(GameObject& object);
    Vec4 (*read)(const Component& component);
    void (*write)(Component& component, Vec4 value);
    /// Degrees, which blend the shorter way round and do not read back as written.
    bool isAngles = false;
};

namespace properties {
extern const AnimatedProperty Position;
extern const AnimatedProperty LocalPosition;
extern const AnimatedProperty Rotation;
extern const AnimatedProperty LocalRotation;
extern const AnimatedProperty Scale;
/// The object's active flag: on above one half.
extern const AnimatedProperty Active;

extern const AnimatedProperty AnchoredPosition;
extern const AnimatedProperty SizeDelta;
extern const AnimatedProperty GraphicColor;
/// Of a canvas group or, on an object that has none, of a graphic.
extern const AnimatedProperty Alpha;
extern const AnimatedProperty FillAmount;
} // namespace properties

Vec4 Widen(float value);
Vec4 Widen(Vec2 value);
Vec4 Widen(Vec3 value);
Vec4 Widen(Color value);
Color ToColor(Vec4 value);

/// `value` on the given axes and `others` on the rest.
Vec4 MergeAxes(Vec4 others, Vec4 value, Axes axes);

} // namespace tramvik
