#include "menus/vehicledetail/VehicleRepairMenu.h"

#include "art/kit/Kit.h"
#include "config/vehicles/ConfigStaticVehicleReliability.h"
#include "menus/vehicledetail/VehicleDialogPortrait.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/VehicleId.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

namespace {

const CMenuRegistration repairRegistration(EGlobalMenuId::VehicleRepair,
                                           Template<CVehicleRepairMenu>("VehicleRepair", &CVehicleRepairMenu::Build));

} // namespace

CVehicleRepairMenu& CVehicleRepairMenu::Build(GameObject& root) {
    auto& menu = root.Add<CVehicleRepairMenu>();
    const auto dialog = kit::Dialog(root, "VehicleRepair.Title", CVehicleDialogPortrait::DialogWidth);
    menu.portrait = dialog.body.Part<CVehicleDialogPortrait>("Portrait", "VehicleRepair.Text");
    menu.UseRequirements(dialog, 3, "VehicleMenu.Repair", EAdType::BuySpecialItemVehicleRepair);
    return menu;
}

void CVehicleRepairMenu::Set(EVehicleId vehicle) {
    const CPlayerDataVehiclesManager& vehicles = *playerDataFacade->Vehicles;
    const auto owned = vehicles.GetVehicle(vehicle);
    const SVehicleRepairPrice price = vehicles.GetRepairPrice(*owned);
    vehicleToRepair = vehicle;
    portrait->Set(*owned);

    std::vector<CDialogRequirementRowData> requirements;
    if (price.StaticCurrencyPrice.Id != ECurrency::None) {
        requirements.emplace_back(price.StaticCurrencyPrice);
    }
    for (const SMaterialToRepair& item : price.Materials) {
        requirements.emplace_back(SMaterial{item.Material, item.Count});
    }
    SetRequirements(requirements);
}

void CVehicleRepairMenu::Confirm() {
    QueuCloseThisMenu();
    CPlayerDataVehiclesManager& vehicles = *playerDataFacade->Vehicles;
    vehicles.RequestVehicleRepair(*vehicles.GetVehicle(vehicleToRepair));
}

} // namespace tramvik
