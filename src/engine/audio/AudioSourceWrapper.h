#pragma once

#include "engine/audio/AudioSourceHandler.h"
#include "engine/timers/Timer.h"
#include "platform/audio/AudioSource.h"

namespace tramvik {

/// A pooled audio source, and the handler of the sound that it plays. `Ref::As` tells it from the silent handler.
class CAudioSourceWrapper final : public Component, public IAudioSourceHandler {
public:
    static constexpr float DefaultMinDistance = 1;
    static constexpr float DefaultMaxDistance = 500;

    /// `holder` is where it rests, and `sharedTimer` times its clean-ups.
    void Init(GameObject& holder, CTimer& sharedTimer);

    void StopPlaying() override { DoCleanUp(); }
    void FadeIn(float duration, std::optional<float> targetVolume = {}, Action<> onComplete = {}) override;
    void FadeOut(float duration, float targetVolume = 0, Action<> onComplete = {}) override;
    void StopWhilePlayingMusic(bool forcePersistent);
    void StopWhilePlayingSfx(bool forcePersistent);

    /// Makes it spatial, at `parent`'s place. It is destroyed along with that object.
    void Set3DMode(Transform& parent, int audioSoundId);
    // These four act only while the source is spatial.
    CAudioSourceWrapper& SetMinDistance(float distance = DefaultMinDistance);
    CAudioSourceWrapper& SetMaxDistance(float distance = DefaultMaxDistance);
    CAudioSourceWrapper& SetRolloff(Rolloff mode = Rolloff::Logarithmic);
    /// Keeps its place in the world. Null is back under the pool's holder.
    void SetParentTransform(Transform* parent = nullptr);

    void SetMaxRecommendedVolume() { CurrentMaxRecommendedVolume = source->volume; }
    void EnableAudioSource(bool state) { source->SetEnabled(state); }
    /// Frees the source after `duration` real seconds, or after the clip's length for a negative one. A loop is freed
    /// only by stopping it. `onComplete` is called either way.
    void CleanupAfterClipEnds(float duration, Action<CAudioSourceWrapper&> onComplete = {});

    AudioSource& Source() const { return *source; }
    bool HasSource() const { return static_cast<bool>(source); }
    bool IsUsed() const { return source && source->clip; }

    EAudioType CurrentlyPlaying = EAudioType::None;
    /// The volume that the current sound started with.
    float CurrentMaxRecommendedVolume = 0;
    bool IsPersistent = false;
    /// Tells one sound from the next, for a holder that does not listen for its end.
    int FinishedSounds = 0;

    // Bound once, so that playing a sound allocates nothing.
    Action<> StopAction;
    Action<bool> StopSfxAction;
    Action<bool> StopMusicAction;

private:
    struct SFade {
        float target;
        float step;
        Action<> onComplete;
    };

    void Update() override;
    void OnDestroy() override;

    void DoCleanUp();
    void ScheduleCleanUp(float delay);
    void CleanUpOnceHeard();
    void CancelScheduledCleanUp();
    void Leave3DMode();
    void StartFade(float target, float step, Action<> onComplete);
    void StopFade();

    Ref<AudioSource> source;
    Ref<GameObject> poolHolder;
    Ref<CTimer> timer;
    std::string defaultSceneObjectName;
    TimerId scheduledCleanUp = TimerId::None;
    /// In real seconds, of the sound that is to be cleaned up.
    float soundLength = 0;
    /// The component is enabled only while there is one.
    std::optional<SFade> fade;
    Action<CAudioSourceWrapper&> onCleanupComplete;
    Action<> cleanUpOnceHeard;
    bool isCleaningUp = false;
};

} // namespace tramvik
