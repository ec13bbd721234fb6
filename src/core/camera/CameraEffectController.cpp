/*
 * Plays one shot at a time by borrowing the game camera: PlayEffect hangs it under the origin,
 * Update glides it, and the closing fade calls FinishEffect, which puts it back through Release.
 * `activeTransform` is set just as long as the camera is borrowed, so Release may also be called
 * when no shot runs.
 */
#include "core/camera/CameraEffectController.h"

#include "core/camera/CameraController.h"
#include "core/screens/UiCameraEffectNarrowScreen.h"
#include "core/screens/UiIntroScreen.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"

namespace tramvik {

void CCameraEffectController::Construct(CCameraController& camera, CUiIntroScreen& intro,
                                        CUiCameraEffectNarrowScreen& letterbox) {
    cameraController = camera;
    introScreen = intro;
    narrowScreen = letterbox;
}

void CCameraEffectController::PlayEffect(Transform& origin, ECameraEffect effect, float effectDuration,
                                         float effectSpeed, std::string_view titleKey, bool isLastConsecutiveEffect) {
    // A running shot must give the camera back first, or the parent stored below would be the old
    // shot's origin. The letterbox stays up between the two.
    Release(false);
    activeTransform = cameraController->CameraTransform;
    cameraParent = activeTransform->Object().Parent();
    // Keeping the local pose moves the camera to the origin's pose instead of leaving it where it
    // stood in the world.
    activeTransform->Object().SetParent(origin.Object(), KeepPose::Local);

    currentEffect = effect;
    speed = effectSpeed;
    // The opening fade is added on top: a shot of 3 seconds starts its closing fade after 3.4, and
    // the camera glides on during that fade.
    duration = effectDuration + BlackScreenDuration;
    time = 0;
    isActive = true;
    isPlayingLastConsecutiveEffect = isLastConsecutiveEffect;

    introScreen->UpdateTitle(titleKey);
    UpdateBlackScreen(false);
    narrowScreen->Show();
}

void CCameraEffectController::Release(bool hideNarrowScreen) {
    isActive = false;
    currentEffect = ECameraEffect::None;
    introScreen->UpdateTitle({});
    if (activeTransform) {
        // Drops the distance glided, so that the camera sits on its old parent again without an
        // offset.
        activeTransform->SetLocalPosition(Vec3(0));
        activeTransform->SetLocalRotation({1, 0, 0, 0});
        activeTransform->Object().SetParent(*cameraParent, KeepPose::Local);
        activeTransform.Reset();
    }
    if (hideNarrowScreen) {
        narrowScreen->Hide();
    }
}

void CCameraEffectController::UpdateBlackScreen(bool enabled, Action<> onComplete, bool force) {
    constexpr float ForcedSeconds = 0.01f;
    introScreen->UpdateBlackScreen(enabled, force ? ForcedSeconds : BlackScreenDuration, std::move(onComplete));
}

bool CCameraEffectController::IsActive() const {
    return isActive || introScreen->IsActive();
}

bool CCameraEffectController::IsProcessing() const {
    return introScreen->IsProcessing();
}

void CCameraEffectController::Update() {
    if (!isActive) {
        return;
    }
    time += Time::Delta();
    activeTransform->SetPosition(activeTransform->Position() + Heading() * speed * Time::Delta());
    // `time` stays past `duration` while the closing fade runs; without the second test each
    // further frame would start that fade again.
    if (time > duration && !IsProcessing()) {
        UpdateBlackScreen(true, Bind(this, &CCameraEffectController::FinishEffect));
    }
}

Vec3 CCameraEffectController::Heading() const {
    switch (currentEffect) {
    case ECameraEffect::ZoomIn:
        return activeTransform->Forward();
    case ECameraEffect::ZoomOut:
        return -activeTransform->Forward();
    case ECameraEffect::RightLinear:
        return activeTransform->Right();
    case ECameraEffect::LeftLinear:
        return -activeTransform->Right();
    default:
        // An effect without a direction holds the camera still for the whole shot.
        return Vec3(0);
    }
}

} // namespace tramvik
