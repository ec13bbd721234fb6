#include "menus/vehicledetail/VehicleDialogs.h"

#include "art/kit/Kit.h"
#include "art/sounds/AudioSound.h"
#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "config/vehicles/ConfigStaticVehicleReliability.h"
#include "core/audio/AudioController.h"
#include "core/root/BaseGameShortcut.h"
#include "menus/vehicledetail/VehicleDialogPortrait.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

namespace {

constexpr float VehicleDialogWidth = 1100;

const CMenuRegistration evolutionRegistration(EGlobalMenuId::VehicleEvolution,
                                              Template<CVehicleEvolutionMenu>("VehicleEvolution",
                                                                              &CVehicleEvolutionMenu::Build));
const CMenuRegistration repairRegistration(EGlobalMenuId::VehicleRepair,
                                           Template<CVehicleRepairMenu>("VehicleRepair", &CVehicleRepairMenu::Build));

} // namespace

CVehicleEvolutionMenu& CVehicleEvolutionMenu::Build(GameObject& root) {
    auto& menu = root.Add<CVehicleEvolutionMenu>();
    const auto dialog = kit::Dialog(root, "VehicleEvolution.Title", VehicleDialogWidth);
    menu.portrait = dialog.body.Part<CVehicleDialogPortrait>("Portrait", "VehicleEvolution.Text");
    menu.UseRequirements(dialog, 2, "VehicleDetail.Evolution.Evolve");
    return menu;
}

void CVehicleEvolutionMenu::Set(EVehicleId vehicle) {
    const CConfigStaticVehicleEvolution& evolution = CConfigStatic::VehicleEvolution();
    const auto owned = playerDataFacade->Vehicles->GetVehicle(vehicle);
    const int star = owned->StarsCount() + 1;
    vehicleToEvolve = vehicle;
    evolveMaterial = evolution.GetRequiredMaterial(owned->Data->TransportType, star);
    portrait->Set(*owned);
    portrait->ShowNextStar(*owned);

    std::vector<CDialogRequirementRowData> requirements;
    if (const int price = evolution.GetRequiredSoftCurrency(star); price > 0) {
        requirements.emplace_back(SCurrency{ECurrency::SoftCurrency, price});
    }
    if (evolveMaterial != EMaterialId::None) {
        requirements.emplace_back(
            SMaterial{evolveMaterial, CConfigStaticVehicleEvolution::RequiredEvolveMaterialCount});
    }
    SetRequirements(requirements);
}

void CVehicleEvolutionMenu::Confirm() {
    QueuCloseThisMenu();
    CPlayerDataVehiclesManager& vehicles = *playerDataFacade->Vehicles;
    vehicles.RequestEvolveVehicle(*vehicles.GetVehicle(vehicleToEvolve), evolveMaterial);
    PlaySound(EAudioSound::Evolve);
}

CVehicleRepairMenu& CVehicleRepairMenu::Build(GameObject& root) {
    auto& menu = root.Add<CVehicleRepairMenu>();
    const auto dialog = kit::Dialog(root, "VehicleRepair.Title", VehicleDialogWidth);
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

int CVehicleRepairMenu::AbTestPriceHcValue() const {
    return CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::BuySpecialMaterialItemAb)->IntValue;
}

void CVehicleRepairMenu::Confirm() {
    QueuCloseThisMenu();
    CPlayerDataVehiclesManager& vehicles = *playerDataFacade->Vehicles;
    vehicles.RequestVehicleRepair(*vehicles.GetVehicle(vehicleToRepair));
}

} // namespace tramvik
