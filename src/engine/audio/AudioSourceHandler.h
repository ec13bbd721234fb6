#pragma once

#include "engine/events/Event.h"
#include "platform/base/Enum.h"

#include <optional>

namespace tramvik {

TRAMVIK_ENUM(EAudioType, int, None = 0, Sfx = 1, Music = 2)

/// A persistent sound survives a general stop that is not forced.
TRAMVIK_ENUM(EAudioState, int, NonPersistent = 0, Persistent = 1)

/// What a caller holds, as a `Ref`, for a sound that it started. Sources are pooled: let go of it at
/// `OnStoppedPlaying`, or it will steer somebody else's sound.
class IAudioSourceHandler {
public:
    virtual void StopPlaying() = 0;
    /// From silence to `targetVolume`; without one, to the volume that the source has now.
    virtual void FadeIn(float duration, std::optional<float> targetVolume = {}, Action<> onComplete = {}) = 0;
    /// `duration` is the time that it would take to reach silence. The sound is not stopped.
    virtual void FadeOut(float duration, float targetVolume = 0, Action<> onComplete = {}) = 0;

    /// Raised once, when the sound ends or is stopped; its listeners are then dropped.
    CEvent<IAudioSourceHandler&> OnStoppedPlaying;

protected:
    virtual ~IAudioSourceHandler() = default;

    /// A listener that is added meanwhile is kept for the next time.
    void RaiseStoppedPlaying();
};

/// Stands for a sound that was not played. Its listeners are called at the controller's next update.
class CEmptyAudioSourceHandler final : public IAudioSourceHandler, public Trackable {
public:
    using IAudioSourceHandler::RaiseStoppedPlaying;

    void StopPlaying() override {}
    void FadeIn(float, std::optional<float>, Action<> onComplete) override { onComplete(); }
    void FadeOut(float, float, Action<> onComplete) override { onComplete(); }
};

} // namespace tramvik
