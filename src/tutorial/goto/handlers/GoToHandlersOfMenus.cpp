/*
 * Carries out requests that lead to a menu: the dispatchers, missing material, the warehouse and
 * the description of its upgrade. Each handler opens its menu through the global menu manager and
 * then runs the completion action. For the dispatchers, a routine puts that off until the menu has
 * opened.
 */
#include "tutorial/goto/handlers/GoToHandlersOfMenus.h"

#include "game/assets/ids/MenuDescriptionId.h"
#include "game/camera/Movement.h"
#include "game/modes/GameModeControllerWorld.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "tutorial/goto/GoToController.h"
#include "ui/dialogs/DialogWithRequirementsBase.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

void CGoToHandlerDispatchers::Process(const RequestPtr& request) {
    CloseAllMenus();
    if (IsGameModeActive(EGameMode::World)) {
        TryGetWorldModeController()->CameraMovement->ReturnToCachedZoom();
    }
    GlobalMenus().OpenDispatchersMenu();
    // Process returns at once, and the routine completes the request later. Completing it here
    // would come before the menu is open.
    ExecuteRoutine(PointAtCollectButtons(request->MaterialToClaim));
}

Routine CGoToHandlerDispatchers::PointAtCollectButtons(EMaterialId /*material*/) {
    co_await WaitForOpening(EGlobalMenuId::Dispatchers);
    // TODO(CDispatchersMenu): ScrollToFirstMaterial, then an arrow at every collect button in sight that has it.
    InvokeOnCompleteAction();
}

void CGoToHandlerMissingMaterial::Process(const RequestPtr& request) {
    GlobalMenus().OpenNeedMoreResources(request->Material, request->Amount, request->Source, {}, request->TotalAmount);
    InvokeOnCompleteAction();
}

void CGoToHandlerWarehouse::Process(const RequestPtr& request) {
    if (!request->ShowUpgradeWarehouseMenu) {
        GlobalMenus().OpenWarehouseMenu(request->PulseDestroyButtons);
    } else {
        // The argument is the reverse of PointAtAdButtons, so a request for the arrows opens the
        // menu with false.
        GlobalMenus().OpenWarehouseUpgradeMenu(!request->PointAtAdButtons);
        auto* dialog = GlobalMenus().GetMenu<CDialogWithRequirementsBase>(EGlobalMenuId::WarehouseUpgrade);
        // Without a dialog there is nothing to point at, and the request still completes below.
        if (dialog && request->PointAtAdButtons) {
            dialog->PointAtAdButtonsOfRowsWithMissingMaterial(*goToController->HintArrowController);
        }
    }
    InvokeOnCompleteAction();
}

void CGoToHandlerWarehouseUpgradeDescription::Process(const RequestPtr&) {
    GlobalMenus().OpenDescriptionMenu(EMenuDescriptionId::WarehouseIncrease);
    InvokeOnCompleteAction();
}

} // namespace tramvik
