/*
 * Serves requests for menus that need no particular place in the city. Most of the work is in the
 * dispatchers' handler, which needs a routine: its menu has to open and scroll before arrows can
 * be put on the rows in view. The other handlers open their menu, add hints if asked, and report
 * completion within `Process`.
 */
#include "navigation/handlers/GoToHandlersOfMenus.h"

#include "core/assets/ids/MenuDescriptionId.h"
#include "core/camera/Movement.h"
#include "menus/dispatchers/DispatchersMenu.h"
#include "menus/dispatchers/DispatchersMenuItem.h"
#include "navigation/GoToController.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "ui/dialogs/DialogWithRequirementsBase.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "world/GameModeControllerWorld.h"

namespace tramvik {

namespace {

// A `material` of `None` accepts whatever load the vehicle has. A dispatcher without a vehicle has
// brought nothing.
bool HasBrought(const CPlayerDataDispatcherDecorator& dispatcher, EMaterialId material) {
    const auto vehicle = dispatcher.AssignedVehicle();
    return vehicle && vehicle->State == EVehicleState::Collect &&
           (material == EMaterialId::None || material == dispatcher.MaterialId());
}

} // namespace

void CGoToHandlerDispatchers::Process(const RequestPtr& request) {
    CloseAllMenus();
    if (IsGameModeActive(EGameMode::World)) {
        TryGetWorldModeController()->CameraMovement->ReturnToCachedZoom();
    }
    GlobalMenus().OpenDispatchersMenu();
    ExecuteRoutine(PointAtCollectButtons(request->MaterialToClaim));
}

Routine CGoToHandlerDispatchers::PointAtCollectButtons(EMaterialId material) {
    co_await WaitForOpening(EGlobalMenuId::Dispatchers);
    const Ref<CDispatchersMenu> menu = GlobalMenus().GetMenu<CDispatchersMenu>(EGlobalMenuId::Dispatchers);
    // Shared between the routine and the scroll's callback, so the flag stays valid even if the
    // callback outlives the routine.
    const auto hasScrolled = std::make_shared<bool>(false);
    if (menu->IsActive()) {
        menu->ScrollToFirstMaterial(material, Unowned([hasScrolled] { *hasScrolled = true; }));
    }
    // A closed menu ends the wait as well. Otherwise the routine could wait for a scroll that
    // never started or never finishes.
    co_await WaitUntil([menu, hasScrolled] { return *hasScrolled || !menu->IsActive(); });

    for (const CDispatchersMenuItem* row : menu->GetAllActiveDispatcherRows()) {
        RectTransform& button = row->CollectButtonRectTransform();
        // Visibility counts as it is after the scroll. Each row in view with a matching load gets
        // an arrow, so there can be several, or none.
        if (HasBrought(*row->Dispatcher(), material) && menu->IsRectWithinVisibleContent(button)) {
            goToController->HintArrowController->ShowAt(button, EArrowDirection::UpLeft, 0);
        }
    }
    InvokeOnCompleteAction();
}

void CGoToHandlerMissingMaterial::Process(const RequestPtr& request) {
    GlobalMenus().OpenNeedMoreResources(request->Material, request->Amount, request->Source, {}, request->TotalAmount);
    InvokeOnCompleteAction();
}

void CGoToHandlerWarehouse::Process(const RequestPtr& request) {
    // `PulseDestroyButtons` matters only for the warehouse menu, and `PointAtAdButtons` only for
    // its upgrade.
    if (!request->ShowUpgradeWarehouseMenu) {
        GlobalMenus().OpenWarehouseMenu(request->PulseDestroyButtons);
    } else {
        GlobalMenus().OpenWarehouseUpgradeMenu(!request->PointAtAdButtons);
        auto* dialog = GlobalMenus().GetMenu<CDialogWithRequirementsBase>(EGlobalMenuId::WarehouseUpgrade);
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
