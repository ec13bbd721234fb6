#include "world/story/StoryContractAnimation.h"

#include "core/audio/AudioController.h"
#include "core/camera/CameraController.h"
#include "core/camera/CameraShakeController.h"
#include "engine/audio/AudioSourceWrapper.h"
#include "engine/math/Math.h"
#include "platform/animation/Animator.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "world/story/StoryContractController.h"

namespace tramvik {

void CStoryContractAnimation::Init(CStoryContractController& site) {
    controller = site;
}

void CStoryContractAnimation::anim_Shake(float intensity) {
    constexpr float FeltWithin = 70;
    if (!controller) {
        return;
    }
    const CCameraController& camera = *controller->CameraController;
    if (CMath::SqrMagnitudeXZ(camera.rootTransform->Position() - GetTransform().Position()) < FeltWithin * FeltWithin) {
        camera.CameraShakeController->Shake(intensity);
    }
}

void CStoryContractAnimation::anim_Sound(EAudioSound sound) {
    constexpr float HeardWithin = 220;
    if (!controller || !Object().IsActiveInHierarchy()) {
        return;
    }
    const Ref<IAudioSourceHandler> playing = CAudioController::Instance().PlayClip3D(sound, controller->GetTransform());
    if (const auto source = playing.As<CAudioSourceWrapper>()) {
        source->SetMinDistance(0).SetMaxDistance(HeardWithin).SetRolloff(Rolloff::Linear);
    }
}

void CFinalContractAnimation::PlaySpecialAnim() {
    Object().Get<Animator>().SetTrigger(Trigger);
    RefreshNextPlayTime();
}

void CFinalContractAnimation::RefreshNextPlayTime() {
    nextPlayTime = Time::Now() + delayBetweenSpecialAnimIsPlayedAgain;
}

void CFinalContractAnimation::Update() {
    if (Time::Now() > nextPlayTime) {
        PlaySpecialAnim();
    }
}

} // namespace tramvik
