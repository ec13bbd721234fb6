/*
 * Plays the sound of the active mode after each loading and fades it out when the next one starts.
 * Start subscribes to the loading screen, so Construct must have supplied the mode manager before
 * a loading ends.
 */
#include "core/audio/IntroAmbientSound.h"

#include "core/audio/AudioController.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"

namespace tramvik {

void CIntroAmbientSound::Construct(CGameModeManager& modes) {
    gameModeManager = modes;
}

void CIntroAmbientSound::Start() {
    CUiLoadingScreen& loadingScreen = *CBaseGame::Instance().LoadingScreen;
    loadingScreen.OnLoadingStart += Bind(this, &CIntroAmbientSound::OnLoadingStart);
    loadingScreen.OnLoadingDone += Bind(this, &CIntroAmbientSound::OnLoadingDone);
}

void CIntroAmbientSound::OnLoadingStart() {
    constexpr float FadeOutSeconds = 0.3f;
    if (introGameModeSound) {
        // The handler is held until the fade is over, and only then does StopSound end the sound.
        introGameModeSound->FadeOut(FadeOutSeconds, 0, Bind(this, &CIntroAmbientSound::StopSound));
    }
}

void CIntroAmbientSound::OnLoadingDone() {
    // A loading shorter than the 0.3 second fade would otherwise leave the old sound playing under
    // the new one.
    StopSound();
    introGameModeSound = CAudioController::Instance().PlayClipOnGameModeChangedTo(gameModeManager->ActiveGameMode());
    if (introGameModeSound) {
        // A sound that ends by itself is forgotten, so StopSound has nothing to do later.
        introGameModeSound->OnStoppedPlaying += Bind(this, [this] { introGameModeSound.Reset(); });
    }
}

void CIntroAmbientSound::StopSound() {
    if (introGameModeSound) {
        std::exchange(introGameModeSound, {})->StopPlaying();
    }
}

} // namespace tramvik
