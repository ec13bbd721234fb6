/*
 * Tilts the game camera by smooth noise whose strength Shake raises and Update lets run out; Init
 * has to supply the transform before the first shake.
 */
#include "core/camera/CameraShakeController.h"

#include "core/camera/CameraController.h"
#include "platform/base/Noise.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

namespace tramvik {

void CCameraShakeController::Init(CCameraController& cameraController) {
    targetTransform = cameraController.CameraTransform;
}

void CCameraShakeController::Shake(float intensity) {
    targetNoise = std::min(targetNoise + intensity, 1.0f);
}

void CCameraShakeController::Update() {
    constexpr float DecayPerSecond = 0.7f;
    if (targetNoise <= 0) {
        return;
    }
    const float t = Time::Now() * Frequency;
    // Maps noise from 0..1 to -1..1, sampled along three different lines so that the axes do not
    // move alike.
    const Vec3 noise = Vec3(PerlinNoise(t, 0), PerlinNoise(0, t), PerlinNoise(t, t)) * 2.0f - 1.0f;
    // The strength is squared: at 0.5 the tilt reaches at most 4 * 0.25 = 1 degree.
    targetTransform->SetLocalEulerAngles(noise * Amplitude * targetNoise * targetNoise);
    targetNoise -= DecayPerSecond * Time::Delta();
}

} // namespace tramvik
