#pragma once

#include "platform/animation/AnimatedProperty.h"
#include "platform/tween/TweenDriver.h"

namespace tramvik::tweens {

// The motions behind the punch, shake and jump shortcuts, for any property.

Tween PunchProperty(Component& target, const AnimatedProperty& property, Vec3 punch, float duration, int vibrato,
                    float elasticity);
Tween ShakeProperty(Component& target, const AnimatedProperty& property, Vec3 strength, float duration, int vibrato);
Tween JumpProperty(Component& target, const AnimatedProperty& property, Vec4 to, float power, int jumps,
                   float duration);

} // namespace tramvik::tweens
