/*
 * Keeps the world's ambient loop running between loadings: it is stopped when one starts and begun
 * again when one ends in the world mode. Init subscribes to the loading screen, which has to exist
 * by then.
 */
#include "core/audio/AudioWorldAmbient.h"

#include "core/audio/AudioController.h"
#include "core/camera/CameraController.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "engine/audio/AudioSourceWrapper.h"
#include "platform/scene/Transform.h"

namespace tramvik {

void CAudioWorldAmbient::Init(CCameraController& camera, CGameModeManager& modes) {
    cameraController = camera;
    gameModeManager = modes;
    CUiLoadingScreen& loadingScreen = *CBaseGame::Instance().LoadingScreen;
    loadingScreen.OnLoadingStart += Bind(this, &CAudioWorldAmbient::OnLoadingStart);
    loadingScreen.OnLoadingDone += Bind(this, &CAudioWorldAmbient::OnLoadingDone);
}

void CAudioWorldAmbient::OnLoadingStart() {
    if (worldAmbientHandler) {
        // The member is emptied before the stop, so the stop callback finds nothing left to reset.
        std::exchange(worldAmbientHandler, {})->StopPlaying();
    }
}

void CAudioWorldAmbient::OnLoadingDone() {
    constexpr float HeardUpTo = 300;
    // A loop that still plays is kept, or two would sound at once.
    if (gameModeManager->ActiveGameMode() != EGameMode::World || worldAmbientHandler) {
        return;
    }
    worldAmbientHandler =
        CAudioController::Instance().PlayClip3D(EAudioSound::WorldLoop, *cameraController->rootTransform, true);
    // If something else stops the loop, such as ResetAudio, the cleared member lets the next
    // loading start a new one.
    worldAmbientHandler->OnStoppedPlaying += Bind(this, [this] { worldAmbientHandler.Reset(); });
    if (const auto source = worldAmbientHandler.As<CAudioSourceWrapper>()) {
        // The volume falls evenly from full at distance 0 to silence at 300, so at 150 it is half.
        source->SetRolloff(Rolloff::Linear).SetMinDistance(0).SetMaxDistance(HeardUpTo);
    }
}

} // namespace tramvik
