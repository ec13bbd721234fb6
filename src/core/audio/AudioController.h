#pragma once

#include "core/assets/configs/ConfigAudioClip.h"
#include "engine/audio/AudioControllerBase.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/TransportType.h"
#include "protocol/ids/WorldBuildingId.h"

namespace tramvik {

class AudioListener;
enum class EGameMode : int;

/// Plays every sound of the game. It lives on the game root.
class CAudioController final : public CAudioControllerBase<EAudioSound, const CConfigAudioClip> {
public:
    /// Throws when there is none.
    static CAudioController& Instance();
    static bool IsNull();

    /// After the resources. It makes its own standby listener.
    void Init() override;
    const CConfigAudioClip* GetAudioClip(EAudioSound soundId) override;
    float GetSystemVolume() const override;
    void RegisterAudioListener(AudioListener& listener);
    /// Stops everything but persistent sounds that end by themselves.
    void ResetAudio();

    void PlayClipOnButtonClick() { PlayClip(EAudioSound::ButtonDefault); }
    void PlayClipOnFailedButtonClick() { PlayClip(EAudioSound::ButtonDecline); }
    void PlayClipOnTabClick() { PlayClip(EAudioSound::TabChange); }
    void PlayClipOnSpeedUp() { PlayClip(EAudioSound::FastFoward); }
    void PlayClipOnClaimContract() { PlayClip(EAudioSound::Contract); }
    void PlayClipOnCurrencySpend(ECurrency currency);
    void PlayCurrencyGain(ECurrency currency);
    void PlayClipOnWorldBuildingClicked(EWorldBuildingId building);
    void PlayClipOnDispatchVehicle(ETransportType type);
    /// Both give null where there is no sound for it.
    IAudioSourceHandler* PlayClipOnGameModeChangedTo(EGameMode gameMode);
    IAudioSourceHandler* PlayClipOnVehicleLive(ETransportType type, Transform& source);
    /// Loops until the caller stops it.
    IAudioSourceHandler& PlayClipDuringFactoryProduction();
    /// The music gives way to it.
    IAudioSourceHandler& PlayClipFanfareShow();

private:
    void OnAttached() override;
    void AwaitFirstLoading();
    void OnFirstLoadingDone();
    void OnLoadingStart() { UseStandbyListener(true); }
    void OnLoadingDone();
    void UseStandbyListener(bool state);
    void LogFinalVolume();
    void RestoreMusic();

    Ref<AudioListener> helperAudioListener;
    Ref<AudioListener> audioListener;
    float lastLoggedFinalVolume = -1;
};

/// Plays a sound on the game's audio controller.
IAudioSourceHandler& PlaySound(EAudioSound sound, bool loop = false);

} // namespace tramvik
