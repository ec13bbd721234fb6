#pragma once

#include "art/kit/Icons.h"
#include "platform/base/Color.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"

#include <string>
#include <type_traits>
#include <vector>

namespace tramvik {
struct ParticleSettings;
struct Shape;
} // namespace tramvik

namespace tramvik::kit {

/// A piece of a flat, drawn scene such as a machine. Unlike a `Node` it has no layout and takes no taps: each child is
/// put at a point, measured from its parent's middle with y up, and later ones lie in front.
class Prop {
public:
    explicit Prop(GameObject& built) : object(&built) {}

    GameObject& Object() const { return *object; }
    template <class T> operator Ref<T>() const {
        if constexpr (std::is_same_v<T, GameObject>) {
            return Ref<T>(object);
        } else {
            return Ref<T>(object->Get<T>());
        }
    }
    /// How the clips of the nearest animator above name it.
    std::string Path() const;

    // Each of these adds a child and returns it.
    /// An empty prop for a `Motion` to move, turn or scale, which rests at the given point.
    Prop Joint(Vec2 at = {0, 0}) const;
    /// A box that is lit from above.
    Prop Block(Vec2 middle, Vec2 size, Color color, float corner = 8) const;
    Prop Flat(Vec2 middle, Vec2 size, Color color, float corner = 0) const;
    /// A flat box that cuts off what is put on it.
    Prop Pane(Vec2 middle, Vec2 size, Color color, float corner = 8) const;
    Prop Disc(Vec2 middle, float diameter, Color color) const;
    Prop Ring(Vec2 middle, float diameter, float width, Color color) const;
    /// With round ends.
    Prop Rod(Vec2 from, Vec2 to, float thickness, Color color) const;
    /// Convex, and lit from above.
    Prop Polygon(std::vector<Vec2> corners, Color color) const;
    Prop Glow(Vec2 middle, Vec2 size, Color color) const;
    Prop Icon(Vec2 middle, float size, const Picture& picture) const;
    /// Has a `CanvasParticles`, which waits to be played.
    Prop Emitter(Vec2 at, const ParticleSettings& settings) const;

    // These change this prop and return it.
    /// Anticlockwise.
    Prop Turned(float degrees) const;
    /// Out of sight until a `Motion` fades it in.
    Prop Unseen() const;

private:
    Prop Child(std::string_view kind, Vec2 middle, Vec2 size) const;
    Prop Shaped(std::string_view kind, Vec2 middle, Vec2 size, const Shape& shape) const;

    GameObject* object;
};

} // namespace tramvik::kit
