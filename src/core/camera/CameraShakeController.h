#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

class CCameraController;

/// Shakes the game camera, less and less.
class CCameraShakeController final : public Component {
public:
    /// Degrees at full strength.
    static constexpr float Amplitude = 4;
    static constexpr float Frequency = 8;

    void Init(CCameraController& cameraController);
    /// Strengths add up to at most 1.
    void Shake(float intensity);

private:
    void Update() override;

    Ref<Transform> targetTransform;
    float targetNoise = 0;
};

} // namespace tramvik
