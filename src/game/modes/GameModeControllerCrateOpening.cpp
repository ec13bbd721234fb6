/*
 * Drives the crate opening scene by passing enabling, disabling and signals on to the crate
 * manager. Around that it hides main menu buttons and may play an ambient loop, whose handle is
 * held from enabling until the sound stops or the mode is disabled.
 */
#include "game/modes/GameModeControllerCrateOpening.h"

#include "crate/GameModeDataCrateOpening.h"
#include "crate/scene/CrateOpeningManager.h"
#include "engine/audio/AudioSourceHandler.h"
#include "game/audio/AudioController.h"
#include "game/root/BaseGameShortcut.h"
#include "game/settings/SettingsData.h"
#include "ui/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerCrateOpening.h"

namespace tramvik {

void CGameModeControllerCrateOpening::Construct(CMenuManagerCrateOpening& menus, CMainMenu& hud,
                                                CCrateOpeningManager& crates) {
    menuManager = menus;
    mainMenu = hud;
    crateOpeningManager = crates;
}

void CGameModeControllerCrateOpening::Initialize() {
    LogInitialization("Init Start");
    CGameModeControllerBase::Initialize();
    menuManager->Init();

    crateOpeningManager->Init();

    LogInitialization("Init End");
}

void CGameModeControllerCrateOpening::OnGameModeEnabled(const GameModeDataPtr& data) {
    constexpr float inaudibleMusicVolume = 0.02f;
    CGameModeControllerBase::OnGameModeEnabled(data);

    // The cast gives null for missing data or data of another mode, and the manager is then not
    // enabled.
    if (auto crates = std::dynamic_pointer_cast<CGameModeDataCrateOpening>(data)) {
        crateOpeningManager->OnGameModeEnabled(std::move(crates));
    }

    mainMenu->TryHideButtonsWhileFullscreenWorldMenuIsOpened();
    // The loop stands in for music that is practically silent: a volume of 0.02 starts it, 0.03
    // does not.
    if (CBaseGameShortcut::Settings().Audio.VolumeMusic() <= inaudibleMusicVolume) {
        audioAmbient = PlaySound(EAudioSound::OpeningAmbient, true);
        audioAmbient->OnStoppedPlaying += Bind(this, [this] { audioAmbient.Reset(); });
    }
}

void CGameModeControllerCrateOpening::OnGameModeDisabled() {
    CGameModeControllerBase::OnGameModeDisabled();

    crateOpeningManager->OnGameModeDisabled();

    mainMenu->HideButtonsAnim(false);
    // The member is emptied before the stop, so the OnStoppedPlaying handler has nothing left to
    // reset, while the local still refers to the handle.
    if (const auto ambient = std::exchange(audioAmbient, nullptr)) {
        ambient->StopPlaying();
    }
}

void CGameModeControllerCrateOpening::OnSignalReceived(const IGameModeSignal& signal) {
    crateOpeningManager->OnSignalReceived(signal);
}

} // namespace tramvik
