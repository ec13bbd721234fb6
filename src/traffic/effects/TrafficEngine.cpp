/*
 * Spins its object at 0.6 of the set rate when the speed ratio is 0 and at 1.6 when it is 1,
 * wrapping the angles at 360.
 */
#include "traffic/effects/TrafficEngine.h"

#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"

namespace tramvik {

void CTrafficEngine::UpdateEngine(float speedRatio) {
    constexpr float IdleRate = 0.6f;
    eulerRotation = glm::mod(eulerRotation + rotationVector * ((speedRatio + IdleRate) * Time::Delta()), 360.f);
    GetTransform().SetLocalEulerAngles(eulerRotation);
}

} // namespace tramvik
