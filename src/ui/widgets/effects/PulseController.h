#pragma once

#include "platform/base/Enum.h"
#include "platform/scene/Transform.h"
#include "platform/tween/Tween.h"

namespace tramvik {

TRAMVIK_ENUM(EPulseTarget, int, None = 0, Level = 1, Warehouse = 2)

/// Draws the eye to a part of the status bar.
class CPulseController final : public Component {
public:
    void AddTarget(EPulseTarget target, Transform& transform);
    /// Nothing happens for an unknown target, or while it pulses.
    void Pulse(EPulseTarget target);

private:
    struct CPulseTarget {
        Ref<tramvik::Transform> Transform;
        Tween Tweener{};
    };

    std::map<EPulseTarget, CPulseTarget> targets;
};

/// A number that punches when it changes. It stands on its label's object.
class CPulsatingNumber final : public Component {
public:
    void SetValue(float value);
    void UpdateValue(float value);
    float CurrentValue() const { return currentValue; }

private:
    float currentValue = 0;
};

} // namespace tramvik
