#include "ui/input/EscapeController.h"

#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/screens/WaitingScreen.h"
#include "engine/input/InputController.h"
#include "platform/input/Input.h"
#include "services/ads/AdsManagerZT.h"
#include "services/outside/Outside.h"
#include "ui/guidance/TutorialTextTooltip.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuManagerBasic.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"

namespace tramvik {

void CEscapeController::Construct(CInputController& input, CMainMenu& menu, CGameModeManager& modes,
                                  CTutorialTextTooltipsPool& tooltips) {
    inputController = input;
    mainMenu = menu;
    gameModeManager = modes;
    tooltipsPool = tooltips;
    input.AddKeyListener(EInputKey::Escape, Bind(this, &CEscapeController::OnKey));
}

void CEscapeController::SetActiveEscapeHandler(IEscapeHandler& handler) {
    RemoveHandler(handler);
    listeners.emplace_back(handler);
}

void CEscapeController::RemoveHandler(IEscapeHandler& handler) {
    // A bubble dies with its menu, without a word.
    std::erase_if(listeners, [&handler](const Ref<IEscapeHandler>& held) { return !held || held == &handler; });
}

void CEscapeController::OnKey(EInputKeyState state) {
    if (state == EInputKeyState::Down) {
        endsTextEntry = Input::IsTextEntryActive();
    }
}

void CEscapeController::Update() {
    if (!inputController->IsInputKeyUp(EInputKey::Escape) || endsTextEntry || IsKeyIgnored()) {
        return;
    }
    if (mainMenu->IsExitDialogActive()) {
        // It lies over whatever may have opened since.
        mainMenu->ShowExitDialog();
        return;
    }
    if (CMenuManagerBasic& dialogs = *CBaseGame::Instance().BasicMenuManager; dialogs.IsActive()) {
        dialogs.TryEscapeCurrentMenu();
        return;
    }
    for (const Ref<IEscapeHandler>& handler : std::vector(listeners.rbegin(), listeners.rend())) {
        if (handler && handler->ProcessEscape()) {
            return;
        }
    }
    const bool isInMainMode = HasAnyFlag(gameModeManager->ActiveGameMode(), EGameMode::City | EGameMode::World);
    const auto isMoving = [](const auto& menus) { return menus && menus->CurrentProcessingMenu(); };
    const bool isMenuMoving = isMoving(mainMenu->MenuManagerCity) || isMoving(mainMenu->MenuManagerWorld);
    if (isInMainMode && !isMenuMoving && !mainMenu->MenuManagerGlobal->IsActive()) {
        mainMenu->ShowExitDialog();
    }
}

bool CEscapeController::IsKeyIgnored() const {
    const CBaseGame& game = CBaseGame::Instance();
    // Closing the menu under a video would lose what the player is watching it for.
    return game.AdsManager->IsAdProcessingOverlayActive() || mainMenu->InputBlocker->InputIsLocked() ||
           tooltipsPool->IsPointing() || game.WaitingScreen->Active() || Outside().isScreenInFront;
}

} // namespace tramvik
