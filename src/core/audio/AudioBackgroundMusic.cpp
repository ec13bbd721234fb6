#include "core/audio/AudioBackgroundMusic.h"

#include "core/audio/AudioController.h"
#include "core/root/BaseGameShortcut.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"

namespace tramvik {

void CAudioBackgroundMusic::Construct(CPlayerDataLiveEventsManager& liveEvents) {
    liveEventsManager = liveEvents;
}

void CAudioBackgroundMusic::SetMusicToPlay() {
    const bool isChristmas = CBaseGameShortcut::EpochTime() >= liveEventsManager->EventUnlockTime() &&
                             liveEventsManager->ActiveLiveEvent() == ELiveEvent::Christmas;
    musicToPlay = isChristmas ? EAudioSound::MainMusicChristmas : EAudioSound::MainMusic;
}

void CAudioBackgroundMusic::TryPlayBackgroundMusic() {
    constexpr float FadeInSeconds = 10;
    CAudioController& audio = CAudioController::Instance();
    if (!audio.IsMusicPlaying(musicToPlay)) {
        audio.PlayClip(musicToPlay, EAudioState::Persistent, true).FadeIn(FadeInSeconds);
    }
}

} // namespace tramvik
