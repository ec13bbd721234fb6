#pragma once

#include "platform/base/Vector.h"
#include "platform/scene/Component.h"

namespace tramvik {

/// A propeller or a rotor, which idles while its vehicle stands.
class CTrafficEngine final : public Component {
public:
    explicit CTrafficEngine(Vec3 degreesPerSecond) : rotationVector(degreesPerSecond) {}

    void UpdateEngine(float speedRatio);

private:
    Vec3 rotationVector;
    Vec3 eulerRotation{0};
};

} // namespace tramvik
