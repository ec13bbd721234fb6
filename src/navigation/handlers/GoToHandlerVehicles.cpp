#include "navigation/handlers/GoToHandlerVehicles.h"

#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "core/camera/Movement.h"
#include "menus/vehicledetail/VehicleRepairMenu.h"
#include "navigation/GoToController.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataEvolutionManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "world/GameModeControllerWorld.h"

namespace tramvik {

void CGoToHandlerVehicles::Process(const RequestPtr& request) {
    switch (request->SpecialFlag) {
    case CGoToVehicle::ESpecialFlag::EvolveAnyVehicle:
        return ProcessEvolve();
    case CGoToVehicle::ESpecialFlag::UpgradeAnyVehicle:
        return ProcessUpgrade(request->Vehicle);
    case CGoToVehicle::ESpecialFlag::RepairAnyVehicle:
        return ExecuteRoutine(ProcessRepair());
    case CGoToVehicle::ESpecialFlag::RepairVehicle:
        Menu().ShowVehicleDetail(request->Vehicle, true);
        return InvokeOnCompleteAction();
    default:
        return ProcessOpenSpecificVehicle(request->Vehicle, ERegion::None, CVehiclesMenu::EVehiclesToPointAt::Any);
    }
}

void CGoToHandlerVehicles::ProcessEvolve() {
    using enum CVehiclesMenu::EVehiclesToPointAt;
    if (Player().Evolution->IsEvolutionLocked()) {
        Refuse("Generic.NeedLevel", CConfigStaticVehicleEvolution::MinEvolutionLevel);
        return;
    }
    auto candidates = Player().Vehicles->GetAllVehicles();
    std::erase_if(candidates, [](const auto& vehicle) { return !vehicle->CanBeEvolved; });
    const auto ready = std::ranges::find_if(
        candidates, [](const auto& vehicle) { return !vehicle->IsBroken() && vehicle->HaveAllRequirementsToEvolve(); });
    if (ready != candidates.end()) {
        ProcessOpenSpecificVehicle(EVehicleId::None, (*ready)->VehicleRegion(), CanBeEvolved);
    } else if (!candidates.empty()) {
        ProcessOpenSpecificVehicle(EVehicleId::None, candidates.front()->VehicleRegion(),
                                   CanBeEvolvedButHasMissingRequirements);
    } else {
        Refuse("GoTo.Vehicles.NothingToEvolve");
    }
}

void CGoToHandlerVehicles::ProcessUpgrade(EVehicleId requested) {
    for (const auto& vehicle : Player().Vehicles->GetAllVehicles()) {
        if (Player().Vehicles->CanShowMarkerForVehicleThatCanBeUpgraded(*vehicle)) {
            ProcessOpenSpecificVehicle(requested, vehicle->VehicleRegion(),
                                       CVehiclesMenu::EVehiclesToPointAt::CanBeUpgraded);
            return;
        }
    }
    Refuse("GoTo.Vehicles.NoUpgradableVehicles");
}

Routine CGoToHandlerVehicles::ProcessRepair() {
    if (const auto vehicle = Player().Vehicles->GetVehicleWithMissingRepairRequirements(true)) {
        Menu().ShowVehicleDetail(vehicle->Data->Id, false);
        GlobalMenus().OpenVehicleRepairMenu(vehicle->Data->Id);
        co_await WaitForOpening(EGlobalMenuId::VehicleRepair);
        GlobalMenus()
            .GetMenu<CVehicleRepairMenu>(EGlobalMenuId::VehicleRepair)
            ->PointAtAdButtonsOfRowsWithMissingMaterial(*goToController->HintArrowController);
    }
    InvokeOnCompleteAction();
}

void CGoToHandlerVehicles::ProcessOpenSpecificVehicle(EVehicleId id, ERegion tabRegion,
                                                      CVehiclesMenu::EVehiclesToPointAt kind) {
    constexpr int LastLevelWithoutFleet = 3;
    const CPlayerDataProgressManager& progress = *Player().Progress;
    if (id != EVehicleId::None) {
        CloseNonGlobalMenus();
        Menu().ShowVehicleDetail(id, false);
    } else if (progress.TutorialStateStateVehicleUpgrade() == ETutorialStateVehicleUpgrade::Done &&
               progress.LastSeenLevel() > LastLevelWithoutFleet) {
        CloseNonGlobalMenus();
        GlobalMenus().OpenVehiclesMenu(tabRegion);
        Menu().PointAtVehicles(kind);
    } else {
        Refuse("GoTo.Vehicles.Locked");
        return;
    }
    InvokeOnCompleteAction();
}

void CGoToHandlerVehicles::CloseNonGlobalMenus() {
    if (IsGameModeActive(EGameMode::World)) {
        TryGetWorldModeController()->CameraMovement->ReturnToCachedZoom();
        GlobalMenus().OpenMaterialMenu();
    } else if (TryGetCityModeController()) {
        CityMenus().CloseAllMenus();
    }
}

CVehiclesMenu& CGoToHandlerVehicles::Menu() const {
    return *Ref(GlobalMenus().GetMenu<CVehiclesMenu>(EGlobalMenuId::Vehicles));
}

} // namespace tramvik
