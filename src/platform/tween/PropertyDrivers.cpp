/*
 * Moves any animated property of a component, by a straight change, by swings that fade out, or in
 * jumps. Each function builds a driver and hands it to Start, which passes ownership to the tween.
 * Begin reads the start value when the tween is first shown, and Apply works out the value from
 * that start and the share of time passed, not by adding up small steps.
 */
#include "platform/tween/PropertyDrivers.h"

#include "platform/base/Random.h"
#include "platform/scene/Component.h"
#include "platform/tween/Tweens.h"

#include <algorithm>
#include <cmath>

namespace tramvik::tweens {
namespace {

class PropertyDriver final : public TweenDriver {
public:
    PropertyDriver(Component& target, const AnimatedProperty& property, Axes axes, Vec4 to)
        : target(target), property(property), to(to), axes(axes) {}

    void Begin(bool relative) override {
        isRelative = relative;
        // Equal at first, so that ApplyOffset sees only movement that happens after this read.
        from = written = property.read(target);
    }

    void Apply(const TweenMoment& moment) override {
        const float progress = moment.Progress();
        if (isRelative) {
            ApplyOffset(to * progress);
            return;
        }
        // At a progress of exactly 1 the end value is taken as given, since the sum could miss it
        // by a rounding error. With fewer axes the property is read again in each step, so that
        // tweens of X and of Y can share it.
        const Vec4 value = progress == 1 ? to : from + (to - from) * progress;
        property.write(target, axes == Axes::All ? value : MergeAxes(property.read(target), value, axes));
    }

private:
    /// Whatever else has moved the property since the last step moves the start too, so that offsets add up.
    void ApplyOffset(Vec4 offset) {
        const Vec4 now = property.read(target);
        // If the last step wrote 5 and another tween has since made it 8, the start goes up by 3,
        // and an offset of 6 now leads to 9 instead of 6.
        from += now - written;
        property.write(target, MergeAxes(now, from + offset, axes));
        // Read back, because a property may not return exactly what was written, and the
        // difference would count as foreign movement in the next step.
        written = property.read(target);
    }

    Component& target;
    // Held by reference, so the property must outlive the tween.
    const AnimatedProperty& property;
    Vec4 from;
    Vec4 to;
    Vec4 written;
    Axes axes;
    bool isRelative = false;
};

/// Visits a list of offsets from the start value. Each leg is eased on its own and lasts longer than the one before.
class SwingDriver final : public TweenDriver {
public:
    SwingDriver(Component& target, const AnimatedProperty& property, std::vector<Vec3> offsets)
        : target(target), property(property), offsets(std::move(offsets)) {}

    void Begin(bool) override { from = property.read(target); }

    void Apply(const TweenMoment& moment) override {
        const size_t legs = offsets.size() - 1;
        // Leg n lasts n units. Four legs make 10 units, so time 0.5 is unit 5: legs 1 and 2 use up
        // three, and leg 3 is shown at 2/3.
        float remaining = moment.time * static_cast<float>(legs * (legs + 1) / 2);
        size_t leg = 1;
        // The last leg is never left, so a rounding error cannot lead past the end of the offsets.
        for (; leg < legs && remaining > static_cast<float>(leg); ++leg) {
            remaining -= static_cast<float>(leg);
        }
        // The easing is called directly, not through Progress, so incremental loops swing around
        // the same start value.
        const float share = moment.easing(remaining / static_cast<float>(leg));
        property.write(target, from + Widen(glm::mix(offsets[leg - 1], offsets[leg], share)));
    }

private:
    Component& target;
    const AnimatedProperty& property;
    std::vector<Vec3> offsets;
    Vec4 from;
};

class JumpDriver final : public TweenDriver {
public:
    JumpDriver(Component& target, const AnimatedProperty& property, Vec4 to, float power, int jumps)
        : target(target), property(property), to(to), power(power), jumps(static_cast<float>(std::max(jumps, 1))) {}

    void Begin(bool relative) override {
        from = property.read(target);
        // From here on the end is absolute, for relative tweens too.
        to += relative ? from : Vec4(0);
    }

    void Apply(const TweenMoment& moment) override {
        const float progress = moment.Progress();
        // The part of the current jump that is done, from 0 up to 1. With two jumps, progress 0.25
        // gives 0.5, where 4 * arc * (1 - arc) is 1 and the height is the full power. At progress
        // 1 it is 0 again, so the last jump lands on the end value.
        const float arc = progress * jumps - std::floor(progress * jumps);
        property.write(target, glm::mix(from, to, progress) + Vec4(0, power * 4 * arc * (1 - arc), 0, 0));
    }

private:
    Component& target;
    const AnimatedProperty& property;
    Vec4 from;
    Vec4 to;
    float power;
    float jumps;
};

/// `swingOf` gives each swing's offset at full strength.
template <class Swing>
Tween StartSwings(Component& target, const AnimatedProperty& property, float duration, int vibrato, Swing swingOf) {
    // The vibrato counts legs per second. Two is the least that can go out and come back.
    const int legs = std::max(2, static_cast<int>(static_cast<float>(vibrato) * duration));
    std::vector<Vec3> offsets(static_cast<size_t>(legs) + 1);
    // The first and last offsets stay zero, so the motion starts and ends at the start value. Five
    // legs give swings of strength 1, 0.8, 0.6 and 0.4, and the fifth leg leads home.
    for (int swing = 0; swing < legs - 1; ++swing) {
        const float strength = 1 - static_cast<float>(swing) / static_cast<float>(legs);
        offsets[static_cast<size_t>(swing) + 1] = swingOf(swing) * strength;
    }
    return Start(target, duration, std::make_unique<SwingDriver>(target, property, std::move(offsets)));
}

} // namespace

Tween Property(Component& target, const AnimatedProperty& property, Axes axes, Vec4 to, float duration) {
    return Start(target, duration, std::make_unique<PropertyDriver>(target, property, axes, to));
}

Tween PunchProperty(Component& target, const AnimatedProperty& property, Vec3 punch, float duration, int vibrato,
                    float elasticity) {
    // Odd swings go the opposite way, scaled by the elasticity: at 0 they only return to the start
    // value, at 1 they go as far as the punch would.
    return StartSwings(target, property, duration, vibrato,
                       [&](int swing) { return swing % 2 == 0 ? punch : -punch * std::clamp(elasticity, 0.0f, 1.0f); });
}

Tween ShakeProperty(Component& target, const AnimatedProperty& property, Vec3 strength, float duration, int vibrato) {
    // Remembers the last direction of each axis between calls. Capturing it by reference works
    // because StartSwings makes all its calls before it returns.
    Vec3 side(1);
    return StartSwings(target, property, duration, vibrato, [&](int) {
        // Mostly to the other side, since two jolts the same way look like a pause.
        constexpr float ChanceToCross = 0.8f;
        Vec3 jolt;
        for (int axis = 0; axis < 3; ++axis) {
            side[axis] *= SharedRandom::Value() < ChanceToCross ? -1 : 1;
            jolt[axis] = side[axis] * SharedRandom::Range(0.4f, 1.0f);
        }
        return jolt * strength;
    });
}

Tween JumpProperty(Component& target, const AnimatedProperty& property, Vec4 to, float power, int jumps,
                   float duration) {
    // Linear, so that all jumps take equally long.
    return Start(target, duration, std::make_unique<JumpDriver>(target, property, to, power, jumps))
        .SetEase(Ease::Linear);
}

} // namespace tramvik::tweens
