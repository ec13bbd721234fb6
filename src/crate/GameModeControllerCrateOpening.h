#pragma once

#include "core/modes/GameModeControllerBase.h"

namespace tramvik {

class CCrateOpeningManager;
class CMainMenu;
class CMenuManagerCrateOpening;
class IAudioSourceHandler;

/// Runs the crate scene while it is the active mode.
class CGameModeControllerCrateOpening final : public CGameModeControllerBase {
public:
    void Construct(CMenuManagerCrateOpening& menus, CMainMenu& hud, CCrateOpeningManager& crates);
    void Initialize() override;

    EGameMode GameMode() const override { return EGameMode::CrateOpening; }
    void OnGameModeEnabled(const GameModeDataPtr& data) override;
    void OnGameModeDisabled() override;
    void OnSignalReceived(const IGameModeSignal& signal) override;

private:
    Ref<CMenuManagerCrateOpening> menuManager;
    Ref<CMainMenu> mainMenu;
    Ref<CCrateOpeningManager> crateOpeningManager;
    Ref<IAudioSourceHandler> audioAmbient;
};

} // namespace tramvik
