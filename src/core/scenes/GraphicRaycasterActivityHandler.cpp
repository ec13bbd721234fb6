/*
 * Turns the object's GraphicRaycaster off while a load runs, so that its canvas takes no pointer
 * input, and decides afterwards by game mode whether it comes back on. Construct must supply the
 * mode manager before the first load ends.
 */
#include "core/scenes/GraphicRaycasterActivityHandler.h"

#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "platform/canvas/Canvas.h"

namespace tramvik {

void CGraphicRaycasterActivityHandler::Construct(CGameModeManager& manager) {
    gameModeManager = manager;
}

void CGraphicRaycasterActivityHandler::Start() {
    // Without a game root there is no loading screen to listen to, and the raycaster keeps its
    // state.
    if (!CBaseGame::IsNull()) {
        CUiLoadingScreen& screen = *CBaseGame::Instance().LoadingScreen;
        screen.OnLoadingStart += Bind(this, &CGraphicRaycasterActivityHandler::OnLoadingStart);
        screen.OnLoadingDone += Bind(this, &CGraphicRaycasterActivityHandler::OnLoadingDone);
    }
}

void CGraphicRaycasterActivityHandler::OnLoadingStart() {
    Object().Get<GraphicRaycaster>().SetEnabled(false);
}

void CGraphicRaycasterActivityHandler::OnLoadingDone() {
    // The mode is read only now, as the load may have changed it. In a mode among the listed flags
    // the raycaster stays off.
    Object().Get<GraphicRaycaster>().SetEnabled(
        !HasAnyFlag(gameModesWithDisabledRaycaster, gameModeManager->ActiveGameMode()));
}

} // namespace tramvik
