#include "playerdata/cargoterminal/PlayerDataCargoTerminalSeenMaterials.h"

#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "engine/settings/PlayerPrefsX.h"
#include "playerdata/cargoterminal/CargoTerminalMaterialDecorator.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"

namespace tramvik {

namespace {

std::string SeenMaterialPreference(EMaterialId id) {
    return "cargo_material_seen_" + EnumName(id);
}

} // namespace

CPlayerDataCargoTerminalSeenMaterials::CPlayerDataCargoTerminalSeenMaterials(CPlayerDataManagerFacade& managers)
    : facade(managers) {
    UpdateSeenMaterials(facade->Progress->Level());
    facade->Progress->OnLevelChanged.AddListener(
        Bind(this, &CPlayerDataCargoTerminalSeenMaterials::UpdateSeenMaterials));
}

void CPlayerDataCargoTerminalSeenMaterials::UpdateSeenMaterials(int level) {
    for (const auto& material : facade->CargoTerminal->Decorators->GetDecorators()) {
        const EMaterialId id = material->MaterialId();
        if (HavePlayerSeen(id) || IsMaterialReadyToBeSeen(id)) {
            continue;
        }
        if (CPlayerPrefsX::GetBool(SeenMaterialPreference(id))) {
            seenMaterials.Add(id);
        } else if (level >= material->ServerCfg().UnlockLevel) {
            materialsToSee.Add(id);
        }
    }
}

void CPlayerDataCargoTerminalSeenMaterials::SetPlayerSeen(EMaterialId id) {
    if (materialsToSee.Remove(id)) {
        seenMaterials.Add(id);
        OnMaterialSeen.Invoke(id);
    }
}

void CPlayerDataCargoTerminalSeenMaterials::Dispose() {
    for (const EMaterialId id : seenMaterials) {
        CPlayerPrefsX::SetBool(SeenMaterialPreference(id), true);
    }
    facade->Progress->OnLevelChanged.RemoveListener(
        Bind(this, &CPlayerDataCargoTerminalSeenMaterials::UpdateSeenMaterials));
}

} // namespace tramvik
