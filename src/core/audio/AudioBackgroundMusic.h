#pragma once

#include "art/sounds/AudioSound.h"
#include "platform/base/Ref.h"
#include "platform/di/Lifecycles.h"

namespace tramvik {

class CPlayerDataLiveEventsManager;

/// Chooses the music for this connection, and starts it when a game mode asks.
class CAudioBackgroundMusic final : public Trackable, public Initializable {
public:
    void Construct(CPlayerDataLiveEventsManager& liveEvents);
    void Initialize() override { SetMusicToPlay(); }
    void SetMusicToPlay();
    void TryPlayBackgroundMusic();

private:
    Ref<CPlayerDataLiveEventsManager> liveEventsManager;
    EAudioSound musicToPlay = EAudioSound::MainMusic;
};

} // namespace tramvik
