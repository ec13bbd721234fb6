#pragma once

#include "core/input/InputLock.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "protocol/ids/SkipTutorial.h"

namespace tramvik {

class CGameModeManager;
class CMainMenu;
class CMenuManagerGlobal;
class CMenuStartupQueue;
class CMovement;
class CPlayerDataManagerFacade;
class CTutorialHighlight;
class CTutorialTextTooltipsPool;
enum class EGameMode : int;

/// Decides when a tutorial runs: it follows the player's state, and starts the phase that guides them from there.
class CTutorialControllerBase : public Component, public InjectedBase<CTutorialControllerBase>, public Initializable {
public:
    void Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& globalMenus, CMainMenu& menu,
                   CTutorialHighlight& highlight, CTutorialTextTooltipsPool& tooltips, CGameModeManager& modes,
                   CMenuStartupQueue& startupQueue);
    void Initialize() override;
    /// Starts whatever the stored state asks for. Called again whenever the tutorial may go on.
    virtual void ProcessTutorialState(bool isInitialSet) = 0;

    /// Stands for this tutorial where it holds the camera still.
    const CInputLock& GetInputLock() const { return inputLock; }
    /// Runs the action once no menu, pop-up or loading screen is in the way, and only while this scene is shown.
    void BindToOnAllMenusClosed(Action<> action);
    bool IsScreenFree() const;
    static bool IsSkipped(ESkipTutorial flag);

    Ref<CPlayerDataManagerFacade> PlayerData;
    Ref<CMenuManagerGlobal> MenuManagerGlobal;
    Ref<CMainMenu> MainMenu;
    Ref<CTutorialHighlight> TutorialHighlight;
    Ref<CTutorialTextTooltipsPool> TooltipsPool;
    Ref<CGameModeManager> GameModeManager;
    /// Empty for a tutorial that leaves the camera alone.
    Ref<CMovement> Movement;

protected:
    explicit CTutorialControllerBase(std::string lockName) : inputLock(std::move(lockName)) {}

private:
    void OnGameModeLoadingStart();

    Ref<CMenuStartupQueue> menuStartupQueue;
    CInputLock inputLock;
};

} // namespace tramvik
