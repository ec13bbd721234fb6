#include "game/modes/GameModeControllerCrateOpening.h"

#include "engine/audio/AudioSourceHandler.h"
#include "game/audio/AudioController.h"
#include "game/root/BaseGameShortcut.h"
#include "game/settings/SettingsData.h"
#include "ui/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerCrateOpening.h"

namespace tramvik {

void CGameModeControllerCrateOpening::Construct(CMenuManagerCrateOpening& menus, CMainMenu& hud) {
    menuManager = menus;
    mainMenu = hud;
}

void CGameModeControllerCrateOpening::Initialize() {
    LogInitialization("Init Start");
    CGameModeControllerBase::Initialize();
    menuManager->Init();

    // TODO(CCrateOpeningManager): Init.

    LogInitialization("Init End");
}

void CGameModeControllerCrateOpening::OnGameModeEnabled(const GameModeDataPtr& data) {
    constexpr float inaudibleMusicVolume = 0.02f;
    CGameModeControllerBase::OnGameModeEnabled(data);

    // TODO(CCrateOpeningManager): OnGameModeEnabled, when the data is a CGameModeDataCrateOpening.

    mainMenu->TryHideButtonsWhileFullscreenWorldMenuIsOpened();
    if (CBaseGameShortcut::Settings().Audio.VolumeMusic() <= inaudibleMusicVolume) {
        audioAmbient = PlaySound(EAudioSound::OpeningAmbient, true);
        audioAmbient->OnStoppedPlaying += Bind(this, [this] { audioAmbient.Reset(); });
    }
}

void CGameModeControllerCrateOpening::OnGameModeDisabled() {
    CGameModeControllerBase::OnGameModeDisabled();

    // TODO(CCrateOpeningManager): OnGameModeDisabled.

    mainMenu->HideButtonsAnim(false);
    if (const auto ambient = std::exchange(audioAmbient, nullptr)) {
        ambient->StopPlaying();
    }
}

void CGameModeControllerCrateOpening::OnSignalReceived(const IGameModeSignal& /*signal*/) {
    // TODO(CCrateOpeningManager): OnSignalReceived.
}

} // namespace tramvik
