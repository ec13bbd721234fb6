#pragma once

#include "art/kit/Prop.h"
#include "platform/animation/AnimationClip.h"

#include <span>
#include <string>
#include <utility>

namespace tramvik::kit {

/// An animation clip over props: `Motion("Grind", 2).Spin(gear, 1).Sway(piston, {0, -30}, 4)`. Move, turn and scale
/// only a `Prop::Joint`, whose pose at rest is zero.
class Motion {
public:
    Motion(std::string name, float seconds) : clip(std::move(name), seconds) {}

    const AnimationClip& Clip() const { return clip; }

    // These last the whole clip, and end as they began so that it can loop. A `phase` is a share of one time.
    /// Clockwise.
    Motion& Spin(Prop joint, float turns);
    /// Out by `offset` and back.
    Motion& Sway(Prop joint, Vec2 offset, int times = 1, float phase = 0);
    /// To both sides.
    Motion& Rock(Prop joint, float degrees, int times = 1, float phase = 0);
    Motion& Throb(Prop joint, Vec2 scale, int times = 1, float phase = 0);
    Motion& Blink(Prop prop, int times = 1, float phase = 0);
    /// Lights one after the other.
    Motion& Chase(std::span<const Prop> props, int times = 1);
    Motion& Show(Prop prop) { return Fade(prop, {{0, 1}}); }

    Motion& Move(Prop joint, Keyframes<Vec2> keys);
    /// Anticlockwise.
    Motion& Turn(Prop joint, Keyframes<float> keys);
    Motion& Scale(Prop joint, Keyframes<Vec2> keys);
    Motion& Fade(Prop prop, Keyframes<float> keys);
    Motion& Add(ClipTrack track);

    template <class Method, class... Arguments> Motion& Event(float time, Method method, Arguments... arguments) {
        clip.Event(time, method, arguments...);
        return *this;
    }

private:
    Motion& Wave(ClipTrack track, Vec4 from, Vec4 to, int times, float phase);

    AnimationClip clip;
};

} // namespace tramvik::kit
