#pragma once

#include "platform/base/Vector.h"
#include "platform/scene/Component.h"

#include <optional>
#include <string>
#include <vector>

namespace tramvik {

/// One shake: noise at full strength for half its duration, then dying away. Times are unscaled.
struct SShakeImpulse {
    /// Nothing once it has expired.
    std::optional<Vec2> GetOffset(float currentTime) const;

    std::string Guid;
    float duration = 0;
    float startTime = 0;
    float shakeSpeed = 0;
    float magnitude = 0;
    float randomStart = 0;
};

/// Shakes its object about the local position that it woke with. Overlapping shakes add up.
class CCameraShakerBase : public Component {
public:
    /// Returns the handle for `StopShaker`.
    std::string Shake(float duration = 1, float shakeSpeed = 20, float magnitude = 0.3f);
    void StopShaker(const std::string& shaker);
    void StopAllShakes() { impulses.clear(); }
    Vec2 GetCurrentShakeForce();

    bool shakeRotation = false;
    /// Degrees of roll for each unit of sideways position.
    float rotationModificator = 100;
    Vec3 shakeAxsesModificator{1.f};
    Vec3 clamp{1.f};

protected:
    void Awake() override;

private:
    void LateUpdate() override;
    /// Drops the impulses that have expired.
    Vec2 SumImpulses();

    Vec3 originalPosition{0.f};
    std::vector<SShakeImpulse> impulses;
};

} // namespace tramvik
