#pragma once

#include "engine/audio/AudioSourceHandler.h"
#include "engine/audio/AudioSourcePool.h"
#include "platform/audio/AudioClip.h"
#include "platform/audio/AudioMixer.h"
#include "platform/base/OrderedMap.h"
#include "platform/base/OrderedSet.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CAudioSourceWrapper;
class CConfigAudioClipFoundationBase;

/// The part of the audio controller that does not depend on the game's sound ids: the mixer and the pooled sources.
class CAudioControllerCore : public Component {
public:
    static constexpr std::string_view ExposedMasterGroupVolumeParameter = "MasterVolume";
    static constexpr std::string_view ExposedMusicGroupVolumeParameter = "MusicVolume";
    static constexpr std::string_view ExposedSfxGroupVolumeParameter = "SfxVolume";

    CAudioControllerCore();

    /// Makes the pool of sources.
    virtual void Init();

    // Volumes run from 0 to 1.
    void SetGlobalVolume(float value) { SetVolume(ExposedMasterGroupVolumeParameter, value); }
    void SetMusicVolume(float value) { SetVolume(ExposedMusicGroupVolumeParameter, value); }
    void SetSfxVolume(float value) { SetVolume(ExposedSfxGroupVolumeParameter, value); }
    float GetGlobalVolume() const { return GetVolume(ExposedMasterGroupVolumeParameter); }
    float GetMusicVolume() const { return GetVolume(ExposedMusicGroupVolumeParameter); }
    float GetSfxVolume() const { return GetVolume(ExposedSfxGroupVolumeParameter); }
    virtual float GetSystemVolume() const { return 1; }

    // Unmuting sets full volume, not the volume from before.
    void MuteAll(bool mute) { SetGlobalVolume(mute ? 0 : 1); }
    void MuteAllMusic(bool mute) { SetMusicVolume(mute ? 0 : 1); }
    void MuteAllSfx(bool mute) { SetSfxVolume(mute ? 0 : 1); }

    void StopAll(bool forcePersistent);
    void StopAllMusic(bool forcePersistent) { onAllMusicStopped.Invoke(forcePersistent); }
    void StopAllSfx(bool forcePersistent) { onAllSfxStopped.Invoke(forcePersistent); }
    void PauseAudioListener(bool paused);

    /// A free source for the caller's own use.
    CAudioSourceWrapper& GetAudioSource();

    static float DecibelsToLinear(float decibels);
    static float LinearToDecibels(float linear);
    static float ClampVolume(float value);

    /// Both are read by `Init`. Without a holder, the sources rest under the controller's own object.
    int poolSize = 16;
    Ref<GameObject> poolHolder;

protected:
    struct SPlayOptions {
        EAudioState state = EAudioState::NonPersistent;
        /// Null for a flat sound.
        Transform* parent = nullptr;
        bool loop = false;
        float duration = -1;
    };

    IAudioSourceHandler& Play(int soundId, const CConfigAudioClipFoundationBase* config, const SPlayOptions& options);
    bool IsMusicIdPlaying(int soundId) const;

    void OnDestroy() override;

    /// The sound id of each source that plays music.
    OrderedMap<Ref<IAudioSourceHandler>, int> MusicPlayingAudioSourcesDb;
    OrderedSet<Ref<IAudioSourceHandler>> LoopSoundsDb;

private:
    void Update() override;

    void SetVolume(std::string_view parameter, float value);
    float GetVolume(std::string_view parameter) const;
    bool IsSoundTypeMuted(EAudioType type) const;
    bool CanBePlayed(int soundId, const CConfigAudioClipFoundationBase& config);
    void Track(CAudioSourceWrapper& wrapper, int soundId, bool loop);
    void CleanupOnStopPlaying(CAudioSourceWrapper& wrapper);

    AudioMixer mixer;
    AudioGroupPtr musicGroup;
    AudioGroupPtr sfxGroup;
    std::optional<CAudioSourcePool> audioSourcePool;
    CEmptyAudioSourceHandler dummyHandler;
    /// When each sound last started.
    OrderedMap<int, float> exclusiveTimeWindowDb;
    Action<CAudioSourceWrapper&> cleanupAction;
    CEvent<bool> onAllSfxStopped;
    CEvent<bool> onAllMusicStopped;
};

/// Plays the sounds of `TEnum` as their `TConfig`s say. A sound that is unknown, muted (loops excepted) or started
/// again too soon gives a silent handler. A positive `duration` stretches the clip to that many seconds.
template <class TEnum, class TConfig> class CAudioControllerBase : public CAudioControllerCore {
public:
    /// Null for an unknown id.
    virtual TConfig* GetAudioClip(TEnum soundId) = 0;

    IAudioSourceHandler& PlayClip(TEnum soundId, bool loop = false, float duration = -1) {
        return PlayClip(GetAudioClip(soundId), loop, duration);
    }
    IAudioSourceHandler& PlayClip(const TConfig* config, bool loop = false, float duration = -1) {
        return PlayConfig(config, {.loop = loop, .duration = duration});
    }
    IAudioSourceHandler& PlayClip(TEnum soundId, EAudioState state, bool loop = false, float duration = -1) {
        return PlayConfig(GetAudioClip(soundId), {.state = state, .loop = loop, .duration = duration});
    }

    IAudioSourceHandler& PlayClip3D(TEnum soundId, Transform& parent, bool loop = false, float duration = -1) {
        return PlayClip3D(GetAudioClip(soundId), parent, loop, duration);
    }
    IAudioSourceHandler& PlayClip3D(const TConfig* config, Transform& parent, bool loop = false, float duration = -1) {
        return PlayConfig(config, {.parent = &parent, .loop = loop, .duration = duration});
    }
    IAudioSourceHandler& PlayClip3D(TEnum soundId, EAudioState state, Transform& parent, bool loop = false,
                                    float duration = -1) {
        return PlayConfig(GetAudioClip(soundId), {state, &parent, loop, duration});
    }

    bool IsMusicPlaying(TEnum sound) const { return IsMusicIdPlaying(static_cast<int>(sound)); }

    void SetOverrideAudioClips(TEnum clipName, std::vector<AudioClipPtr> clips) {
        if (TConfig* config = GetAudioClip(clipName)) {
            config->SetOverrideAudioClips(std::move(clips));
        }
    }

private:
    IAudioSourceHandler& PlayConfig(const TConfig* config, const SPlayOptions& options) {
        return Play(config ? static_cast<int>(config->Id) : 0, config, options);
    }
};

} // namespace tramvik
