/*
 * Plays one sound at a time on a pooled source and puts the source back to rest afterwards. Stop
 * requests and the timer both lead to DoCleanUp, which tells the owner and the listeners before it
 * clears the clip that marks the source as used. Fades advance in Update. Init has to run first,
 * as it adds the source and binds the callbacks.
 */
#include "engine/audio/AudioSourceWrapper.h"

#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"

#include <algorithm>
#include <cstdio>

namespace tramvik {

void CAudioSourceWrapper::Init(GameObject& holder, CTimer& sharedTimer) {
    poolHolder = holder;
    timer = sharedTimer;
    // Kept before a sound can rename the object; clean-up puts this name back.
    defaultSceneObjectName = Object().Name();
    source = Object().Add<AudioSource>();
    EnableAudioSource(false);
    StopFade();
    StopAction = Bind(this, &CAudioSourceWrapper::DoCleanUp);
    cleanUpOnceHeard = Bind(this, &CAudioSourceWrapper::CleanUpOnceHeard);
    StopSfxAction = Bind(this, &CAudioSourceWrapper::StopWhilePlayingSfx);
    StopMusicAction = Bind(this, &CAudioSourceWrapper::StopWhilePlayingMusic);
}

void CAudioSourceWrapper::FadeIn(float duration, std::optional<float> targetVolume, Action<> onComplete) {
    // Read before the volume is zeroed, or a fade without a target would end in silence.
    const float target = targetVolume ? std::clamp(*targetVolume, 0.0f, 1.0f) : source->volume;
    source->volume = 0;
    StartFade(target, duration > 0 ? target / duration : 0, std::move(onComplete));
}

// The step is the speed towards silence, so a higher target is reached sooner: from 0.8 with a
// duration of 2 the step is -0.4 a second, and a target of 0.4 takes 1 second.
void CAudioSourceWrapper::FadeOut(float duration, float targetVolume, Action<> onComplete) {
    StartFade(std::clamp(targetVolume, 0.0f, 1.0f), duration > 0 ? -source->volume / duration : 0,
              std::move(onComplete));
}

// Fades only if the step leads towards the target. With a step of 0, or a target that is already
// reached or lies the other way, the volume jumps there and onComplete runs before this returns.
void CAudioSourceWrapper::StartFade(float target, float step, Action<> onComplete) {
    // A fade that is replaced is dropped without a call to its onComplete.
    StopFade();
    // Nothing is updated under an inactive object, and nothing is heard there either.
    if (Object().IsActiveInHierarchy() && (target - source->volume) * step > 0) {
        fade = {target, step, std::move(onComplete)};
        SetEnabled(true);
    } else {
        source->volume = target;
        onComplete();
    }
}

void CAudioSourceWrapper::StopFade() {
    fade.reset();
    SetEnabled(false);
}

void CAudioSourceWrapper::Update() {
    source->volume += fade->step * Time::Delta();
    // The product stops being positive once the volume meets or passes the target, whether it
    // rises or falls; the overshoot is then cut off.
    if ((fade->target - source->volume) * fade->step <= 0) {
        source->volume = fade->target;
        // Copied because StopFade destroys the fade that holds it. It is called last, so that it
        // can start another fade.
        const Action<> onComplete = fade->onComplete;
        StopFade();
        onComplete();
    }
}

// An idle source has the type None, so it ignores this and the stop for effects.
void CAudioSourceWrapper::StopWhilePlayingMusic(bool forcePersistent) {
    if (CurrentlyPlaying == EAudioType::Music && (forcePersistent || !IsPersistent)) {
        DoCleanUp();
    }
}

void CAudioSourceWrapper::StopWhilePlayingSfx(bool forcePersistent) {
    if (CurrentlyPlaying == EAudioType::Sfx && (forcePersistent || !IsPersistent)) {
        DoCleanUp();
    }
}

void CAudioSourceWrapper::Set3DMode(Transform& parent, int audioSoundId) {
    // Leave3DMode does nothing without this flag, and clean-up would leave the source under the
    // parent.
    source->spatial = true;
    Object().SetParent(parent.Object(), KeepPose::Local);
    GetTransform().SetLocalPosition({});
    GetTransform().SetLocalRotation({});
    char name[64];
    // A longer name is cut to 63 characters and stays terminated.
    std::snprintf(name, sizeof name, "%s:%d", parent.Object().Name().c_str(), audioSoundId);
    Object().SetName(name);
}

CAudioSourceWrapper& CAudioSourceWrapper::SetMinDistance(float distance) {
    if (source->spatial) {
        source->minDistance = distance;
    }
    return *this;
}

CAudioSourceWrapper& CAudioSourceWrapper::SetMaxDistance(float distance) {
    if (source->spatial) {
        source->maxDistance = distance;
    }
    return *this;
}

CAudioSourceWrapper& CAudioSourceWrapper::SetRolloff(Rolloff mode) {
    if (source->spatial) {
        source->rolloff = mode;
    }
    return *this;
}

void CAudioSourceWrapper::SetParentTransform(Transform* parent) {
    if (source->spatial) {
        Object().SetParent(parent ? parent->Object() : *poolHolder, KeepPose::World);
        Object().SetName(parent ? parent->Object().Name() : defaultSceneObjectName);
    }
}

void CAudioSourceWrapper::CleanupAfterClipEnds(float duration, Action<CAudioSourceWrapper&> onComplete) {
    onCleanupComplete = std::move(onComplete);
    // An earlier timer would otherwise run on beside the new one, with its id overwritten and no
    // way to cancel it.
    CancelScheduledCleanUp();
    if (IsUsed() && !source->loop) {
        soundLength = duration < 0 ? source->clip->Length() : duration;
        ScheduleCleanUp(soundLength);
    }
}

void CAudioSourceWrapper::ScheduleCleanUp(float delay) {
    scheduledCleanUp = timer->AddTimer(cleanUpOnceHeard, delay, false);
}

/// The timer also counts what was left of a slow frame when the sound began, and the time that all sound is held.
void CAudioSourceWrapper::CleanUpOnceHeard() {
    constexpr float LeastDelay = 0.001f;
    // Dividing by the pitch turns clip time into real time: with a length of 3, a pitch of 2 and 4
    // seconds of the clip played, 3 - 4 / 2 leaves 1 second to wait.
    const float left = soundLength - source->PlayTime() / source->pitch;
    if (source->IsPlaying() && left > LeastDelay) {
        ScheduleCleanUp(left);
    } else {
        DoCleanUp();
    }
}

void CAudioSourceWrapper::OnDestroy() {
    // The object that it played on has gone: the controller must not go on counting it as playing.
    CancelScheduledCleanUp();
    // Emptied as it is called, so a sound that was cleaned up before is not reported twice.
    std::exchange(onCleanupComplete, {})(*this);
}

void CAudioSourceWrapper::DoCleanUp() {
    // A callback below may stop the sound again; the flag turns that into a no-op.
    if (!IsUsed() || isCleaningUp) {
        return;
    }
    isCleaningUp = true;
    CancelScheduledCleanUp();
    // Back under the holder before the callbacks run, so that one which destroys the old parent
    // does not take the source with it.
    Leave3DMode();
    // The clip is still set during the callbacks, so the pool cannot give this source to a sound
    // that they start.
    std::exchange(onCleanupComplete, {})(*this);
    RaiseStoppedPlaying();

    // After the listeners, so that nothing which they do to this handler reaches its next sound.
    OnStoppedPlaying.RemoveAllListeners();
    StopFade();
    ++FinishedSounds;
    source->Stop();
    source->clip = nullptr;
    EnableAudioSource(false);
    Object().SetName(defaultSceneObjectName);
    CurrentlyPlaying = EAudioType::None;
    IsPersistent = false;
    isCleaningUp = false;
}

void CAudioSourceWrapper::CancelScheduledCleanUp() {
    if (timer) {
        timer->StopTimer(std::exchange(scheduledCleanUp, TimerId::None));
    }
}

void CAudioSourceWrapper::Leave3DMode() {
    if (!source->spatial) {
        return;
    }
    // The defaults go in while the flag is still set, as these setters ignore a source that is not
    // spatial.
    SetMinDistance().SetMaxDistance().SetRolloff();
    source->spatial = false;
    if (poolHolder && !poolHolder->IsDestroyed() && !Object().IsDestroyed()) {
        Object().SetParent(*poolHolder, KeepPose::Local);
        GetTransform().SetPosition({});
    }
}

} // namespace tramvik
