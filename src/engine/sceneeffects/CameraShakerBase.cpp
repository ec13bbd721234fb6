/*
 * Moves an object by noise for as long as shakes are running, then eases it back. `Shake` queues
 * an impulse, and `LateUpdate` adds up the offsets of those still alive and places the object
 * around the position stored in `Awake`. Expired impulses leave the list while it is being summed.
 */
#include "engine/sceneeffects/CameraShakerBase.h"

#include "engine/math/Math.h"
#include "platform/base/Guid.h"
#include "platform/base/Random.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

namespace tramvik {
namespace {

constexpr float ShakeNoiseRange = 1000;
constexpr float ShakeSettleSpeed = 10;

} // namespace

std::optional<Vec2> SShakeImpulse::GetOffset(float currentTime) const {
    const float elapsed = currentTime - startTime;
    // This also catches a duration of 0, which must not reach the division below.
    if (elapsed >= duration) {
        return std::nullopt;
    }
    const float progress = elapsed / duration;
    // At a progress of 0.25 the clamp gives 0, so the strength is 1; at 0.75 it gives 0.5, and so
    // does the strength.
    const float strength = 1 - CMath::Clamp01(2 * progress - 1);
    // The speed is the stretch of noise crossed in the whole shake, so doubling the duration alone
    // makes the movement half as fast.
    const float along = randomStart + progress * shakeSpeed;
    return (Vec2(CMath::PerlinNoise(along, 0), CMath::PerlinNoise(0, along)) * 2.f - 1.f) * strength * magnitude;
}

std::string CCameraShakerBase::Shake(float duration, float shakeSpeed, float magnitude) {
    impulses.push_back({NewGuid(), duration, Time::Unscaled(), shakeSpeed, magnitude,
                        SharedRandom::Range(-ShakeNoiseRange, ShakeNoiseRange)});
    return impulses.back().Guid;
}

void CCameraShakerBase::StopShaker(const std::string& shaker) {
    std::erase_if(impulses, [&](const SShakeImpulse& impulse) { return impulse.Guid == shaker; });
}

Vec2 CCameraShakerBase::GetCurrentShakeForce() {
    return SumImpulses() * Vec2(shakeAxsesModificator);
}

void CCameraShakerBase::Awake() {
    originalPosition = GetTransform().LocalPosition();
}

void CCameraShakerBase::LateUpdate() {
    Transform& trans = GetTransform();
    // The share of the remaining way covered in this frame: 0.2 for a frame of 0.02 seconds, and
    // all of it from 0.1 seconds up.
    const float settling = CMath::Clamp01(Time::UnscaledDelta() * ShakeSettleSpeed);
    const Vec3 position = impulses.empty()
                              ? glm::mix(trans.LocalPosition(), originalPosition, settling)
                              : originalPosition + glm::min(glm::max(Vec3(SumImpulses(), 0), -clamp), clamp);
    trans.SetLocalPosition(position * shakeAxsesModificator);

    if (shakeRotation) {
        Vec3 angles = trans.LocalEulerAngles();
        // Reads the position set just above: 0.02 to the side, times 100, aims at a roll of 2
        // degrees.
        angles.z = CMath::LerpAngle(angles.z, trans.LocalPosition().x * rotationModificator, settling);
        trans.SetLocalEulerAngles(angles);
    }
}

Vec2 CCameraShakerBase::SumImpulses() {
    Vec2 sum(0);
    // The predicate adds and filters in one pass; it runs once for each impulse, so none is
    // counted twice.
    std::erase_if(impulses, [&sum](const SShakeImpulse& impulse) {
        const std::optional<Vec2> offset = impulse.GetOffset(Time::Unscaled());
        sum += offset.value_or(Vec2(0));
        return !offset;
    });
    return sum;
}

} // namespace tramvik
