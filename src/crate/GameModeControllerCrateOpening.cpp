#include "crate/GameModeControllerCrateOpening.h"

#include "core/audio/AudioController.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/SettingsData.h"
#include "crate/menus/MenuManagerCrateOpening.h"
#include "crate/scene/CrateOpeningManager.h"
#include "engine/audio/AudioSourceHandler.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "ui/hud/mainmenu/MainMenu.h"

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

    if (auto crates = std::dynamic_pointer_cast<CGameModeDataCrateOpening>(data)) {
        crateOpeningManager->OnGameModeEnabled(std::move(crates));
    }

    mainMenu->HideButtonsAnim(true, *this);
    if (CBaseGameShortcut::Settings().Audio.VolumeMusic() <= inaudibleMusicVolume) {
        audioAmbient = PlaySound(EAudioSound::OpeningAmbient, true);
        audioAmbient->OnStoppedPlaying += Bind(this, [this] { audioAmbient.Reset(); });
    }
}

void CGameModeControllerCrateOpening::OnGameModeDisabled() {
    CGameModeControllerBase::OnGameModeDisabled();

    crateOpeningManager->OnGameModeDisabled();

    mainMenu->HideButtonsAnim(false, *this);
    if (const auto ambient = std::exchange(audioAmbient, nullptr)) {
        ambient->StopPlaying();
    }
}

void CGameModeControllerCrateOpening::OnSignalReceived(const IGameModeSignal& signal) {
    crateOpeningManager->OnSignalReceived(signal);
}

} // namespace tramvik
