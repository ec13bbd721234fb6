#pragma once

#include "config/story/CameraEffectData.h"
#include "platform/base/Callback.h"
#include "platform/base/Vector.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CCameraController;
class CUiCameraEffectNarrowScreen;
class CUiIntroScreen;

/// Short cinematic shots: the camera glides from a given pose behind a letterbox, between two fades from black.
class CCameraEffectController final : public Component {
public:
    static constexpr float BlackScreenDuration = 0.4f;

    void Construct(CCameraController& camera, CUiIntroScreen& intro, CUiCameraEffectNarrowScreen& letterbox);

    /// An empty key shows no title. The letterbox stays for a following shot unless this is the last.
    void PlayEffect(Transform& origin, ECameraEffect effect, float effectDuration, float effectSpeed,
                    std::string_view titleKey, bool isLastConsecutiveEffect);
    void Release(bool hideNarrowScreen);
    void UpdateBlackScreen(bool enabled, Action<> onComplete = {}, bool force = false);

    /// A shot runs, or the screen is black.
    bool IsActive() const;
    /// The screen is fading.
    bool IsProcessing() const;

private:
    void Update() override;
    void FinishEffect() { Release(isPlayingLastConsecutiveEffect); }
    Vec3 Heading() const;

    Ref<CCameraController> cameraController;
    Ref<CUiIntroScreen> introScreen;
    Ref<CUiCameraEffectNarrowScreen> narrowScreen;
    Ref<GameObject> cameraParent;
    Ref<Transform> activeTransform;
    ECameraEffect currentEffect = ECameraEffect::None;
    float duration = 0;
    float time = 0;
    float speed = 0;
    bool isActive = false;
    bool isPlayingLastConsecutiveEffect = false;
};

} // namespace tramvik
