#include "playerdata/cargoterminal/PlayerDataCargoTerminalMaterialDecorators.h"

#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "playerdata/cargoterminal/CargoTerminalMaterialDecorator.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminal.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"

namespace tramvik {

CPlayerDataCargoTerminalMaterialDecorators::CPlayerDataCargoTerminalMaterialDecorators(
    std::shared_ptr<CPlayerDataCargoTerminal> terminal, CPlayerDataManagerFacade& managers)
    : data(std::move(terminal)), facade(managers) {
    for (const auto& material : data->Materials) {
        CreateDecorator(material);
    }
}

CCargoTerminalMaterialDecorator&
CPlayerDataCargoTerminalMaterialDecorators::CreateDecorator(const std::shared_ptr<CCargoTerminalMaterial>& material) {
    const auto decorator = std::make_shared<CCargoTerminalMaterialDecorator>(material, *facade);
    if (AddUnique(decorators, material->Id, decorator)) {
        material->TryResizeSlots(decorator->ServerCfg().MaxSlots() - 1);
        material->SortSlots();
        decorator->CreateSlotDecorators();
    }
    return GetDecorator(material->Id);
}

CCargoTerminalMaterialDecorator& CPlayerDataCargoTerminalMaterialDecorators::GetOrCreateDecorator(EMaterialId id) {
    return HasDecorator(id) ? GetDecorator(id) : CreateDecorator(data->GetOrCreateMaterial(id));
}

EMaterialId CPlayerDataCargoTerminalMaterialDecorators::GetMaterialByAssignedVehicle(EVehicleId vehicle) const {
    const auto material =
        FindItem(GetDecorators(), [&](const auto& decorator) { return decorator.IsVehicleAssigned(vehicle); });
    return material ? material->MaterialId() : EMaterialId::None;
}

} // namespace tramvik
