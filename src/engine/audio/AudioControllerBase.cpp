/*
 * Plays clips through pooled sources and routes them to a music or an effects group under one
 * master group. Play filters the request, borrows a source, lets the config start it and then
 * registers it for the stop events. When the clip ends, the cleanup action undoes that
 * registration. Refused requests get a shared dummy handler, so callers always receive something
 * to work with. Init must run before the first sound that passes the filter.
 */
#include "engine/audio/AudioControllerBase.h"

#include "engine/audio/AudioSourceWrapper.h"
#include "engine/audio/ConfigAudioClipBase.h"
#include "platform/audio/AudioListener.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"

#include <algorithm>
#include <cmath>

namespace tramvik {

// Each group bears the name of its volume parameter, which is how SetVolume and GetVolume find it
// again. The master must exist first, as the other two hang below it.
CAudioControllerCore::CAudioControllerCore() {
    const AudioGroupPtr master = mixer.AddGroup(std::string(ExposedMasterGroupVolumeParameter));
    musicGroup = mixer.AddGroup(std::string(ExposedMusicGroupVolumeParameter), master);
    sfxGroup = mixer.AddGroup(std::string(ExposedSfxGroupVolumeParameter), master);
}

void CAudioControllerCore::Init() {
    audioSourcePool.emplace(poolHolder ? *poolHolder : Object(), poolSize);
    cleanupAction = Bind(this, &CAudioControllerCore::CleanupOnStopPlaying);
}

void CAudioControllerCore::StopAll(bool forcePersistent) {
    StopAllMusic(forcePersistent);
    StopAllSfx(forcePersistent);
}

void CAudioControllerCore::PauseAudioListener(bool paused) {
    AudioListener::SetPaused(paused);
}

CAudioSourceWrapper& CAudioControllerCore::GetAudioSource() {
    if (!audioSourcePool) {
        throw Exception("The audio controller is used before its Init");
    }
    return audioSourcePool->GetAudioSource();
}

float CAudioControllerCore::DecibelsToLinear(float decibels) {
    return std::pow(10.0f, decibels / 20);
}

// Zero is handled apart because its logarithm is minus infinity. A linear 0.5 gives about -6
// decibels, and DecibelsToLinear turns that back.
float CAudioControllerCore::LinearToDecibels(float linear) {
    return linear == 0 ? AudioGroup::SilentDecibels : 20 * std::log10(linear);
}

float CAudioControllerCore::ClampVolume(float value) {
    return std::clamp(value, 0.0f, 1.0f);
}

IAudioSourceHandler& CAudioControllerCore::Play(int soundId, const CConfigAudioClipFoundationBase* config,
                                                const SPlayOptions& options) {
    // CanBePlayed stays last because it records the start time, so a muted sound does not use up
    // its time window. Loops pass the mute check and can be heard once the volume returns.
    if (!config || (!options.loop && IsSoundTypeMuted(config->AudioClipType)) || !CanBePlayed(soundId, *config)) {
        return dummyHandler;
    }
    CAudioSourceWrapper& wrapper = GetAudioSource();
    const bool isSfx = config->AudioClipType == EAudioType::Sfx;
    config->Play(wrapper.Source(), isSfx ? sfxGroup : musicGroup, options.loop, options.duration);
    // The config may have started nothing, in which case the source is switched off before it is
    // tracked.
    if (!wrapper.IsUsed()) {
        wrapper.EnableAudioSource(false);
        return dummyHandler;
    }
    if (options.parent) {
        wrapper.Set3DMode(*options.parent, soundId);
    }
    // Must be set before Track, which reads it to choose between the effects and the music event.
    wrapper.CurrentlyPlaying = config->AudioClipType;
    wrapper.IsPersistent = options.state == EAudioState::Persistent;
    wrapper.SetMaxRecommendedVolume();
    Track(wrapper, soundId, options.loop);
    wrapper.CleanupAfterClipEnds(options.duration, cleanupAction);
    return wrapper;
}

bool CAudioControllerCore::IsMusicIdPlaying(int soundId) const {
    for (const auto& [handler, playingId] : MusicPlayingAudioSourcesDb) {
        if (playingId == soundId) {
            return true;
        }
    }
    return false;
}

void CAudioControllerCore::OnDestroy() {
    onAllSfxStopped.RemoveAllListeners();
    onAllMusicStopped.RemoveAllListeners();
}

void CAudioControllerCore::Update() {
    // Silent handlers never play, so this tells their listeners on the next update that the sound
    // has stopped.
    dummyHandler.RaiseStoppedPlaying();
}

void CAudioControllerCore::SetVolume(std::string_view parameter, float value) {
    mixer.SetDecibels(parameter, LinearToDecibels(ClampVolume(value)));
}

float CAudioControllerCore::GetVolume(std::string_view parameter) const {
    return DecibelsToLinear(mixer.Decibels(parameter));
}

// Volumes come back through a power of ten, so they are compared with small thresholds instead of
// zero.
bool CAudioControllerCore::IsSoundTypeMuted(EAudioType type) const {
    constexpr float MutedSystemVolume = 1e-6f;
    constexpr float MutedGroupVolume = 0.01f;
    return std::abs(GetSystemVolume()) <= MutedSystemVolume ||
           (type == EAudioType::Sfx && GetSfxVolume() <= MutedGroupVolume) ||
           (type == EAudioType::Music && GetMusicVolume() <= MutedGroupVolume);
}

// With a window of 0.5, a sound started at 10.0 is refused up to and including 10.5. A refusal
// leaves the stored time alone and so does not prolong the wait.
bool CAudioControllerCore::CanBePlayed(int soundId, const CConfigAudioClipFoundationBase& config) {
    if (!config.ExclusiveTimeWindow) {
        return true;
    }
    if (const float* last = exclusiveTimeWindowDb.Find(soundId);
        last && Time::Now() <= *last + *config.ExclusiveTimeWindow) {
        return false;
    }
    exclusiveTimeWindowDb.Set(soundId, Time::Now());
    return true;
}

void CAudioControllerCore::Track(CAudioSourceWrapper& wrapper, int soundId, bool loop) {
    if (wrapper.CurrentlyPlaying == EAudioType::Sfx) {
        onAllSfxStopped += wrapper.StopSfxAction;
    } else {
        MusicPlayingAudioSourcesDb.Set(wrapper, soundId);
        onAllMusicStopped += wrapper.StopMusicAction;
    }
    if (loop) {
        LoopSoundsDb.Add(wrapper);
    }
}

// Clears both kinds of registration whatever was playing, so it does not depend on
// CurrentlyPlaying still being set.
void CAudioControllerCore::CleanupOnStopPlaying(CAudioSourceWrapper& wrapper) {
    MusicPlayingAudioSourcesDb.Remove(wrapper);
    LoopSoundsDb.Remove(wrapper);
    onAllSfxStopped -= wrapper.StopSfxAction;
    onAllMusicStopped -= wrapper.StopMusicAction;
}

} // namespace tramvik
