#include "menus/vehicles/VehiclesMainMenuButton.h"

#include "config/vehicles/ConfigStaticVehicleReliability.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "ui/hud/mainmenu/MainMenu.h"

namespace tramvik {

namespace {

const CMainMenuButtonRegistration vehiclesButton(EMainMenuButton::Vehicles, &CVehiclesMainMenuButton::Build);

} // namespace

CVehiclesMainMenuButton& CVehiclesMainMenuButton::Build(GameObject& root) {
    return root.Add<CVehiclesMainMenuButton>();
}

void CVehiclesMainMenuButton::Construct(CPlayerDataManagerFacade& facade, CMainMenu& menu) {
    playerDataFacade = facade;
    mainMenu = menu;
}

void CVehiclesMainMenuButton::Init() {
    playerDataFacade->Vehicles->OnVehicleChanged += Bind(this, &CVehiclesMainMenuButton::MarkStale);
    playerDataFacade->Currency->OnChange += Bind(this, &CVehiclesMainMenuButton::MarkStale);
    playerDataFacade->Progress->OnLevelChanged += Bind(this, &CVehiclesMainMenuButton::MarkStale);
    MarkStale();
}

void CVehiclesMainMenuButton::LateUpdate() {
    if (std::exchange(isStale, false)) {
        marker.Set(*mainMenu->MarkerManager, Bind(this, &CVehiclesMainMenuButton::MarkerNumber), EUiMarkerType::Info,
                   EUiMarkerTextType::Number, &Object());
    }
}

int CVehiclesMainMenuButton::MarkerNumber() const {
    const CPlayerDataVehiclesManager& vehicles = *playerDataFacade->Vehicles;
    const bool countsBroken =
        playerDataFacade->Progress->HasReached(CConfigStaticVehicleReliability::VehicleReliabilityUnlockLevel);
    return static_cast<int>(std::ranges::count_if(vehicles.GetAllVehicles(), [&](const auto& vehicle) {
        return vehicle->IsBroken() ? countsBroken : vehicles.CanShowMarkerForVehicleThatCanBeUpgraded(*vehicle);
    }));
}

} // namespace tramvik
