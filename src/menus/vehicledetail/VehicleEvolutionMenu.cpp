#include "menus/vehicledetail/VehicleEvolutionMenu.h"

#include "art/kit/Kit.h"
#include "art/sounds/AudioSound.h"
#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "core/audio/AudioController.h"
#include "menus/vehicledetail/VehicleDialogPortrait.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

namespace {

const CMenuRegistration evolutionRegistration(EGlobalMenuId::VehicleEvolution,
                                              Template<CVehicleEvolutionMenu>("VehicleEvolution",
                                                                              &CVehicleEvolutionMenu::Build));

} // namespace

CVehicleEvolutionMenu& CVehicleEvolutionMenu::Build(GameObject& root) {
    auto& menu = root.Add<CVehicleEvolutionMenu>();
    const auto dialog = kit::Dialog(root, "VehicleEvolution.Title", CVehicleDialogPortrait::DialogWidth);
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

} // namespace tramvik
