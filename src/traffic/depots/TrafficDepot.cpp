#include "traffic/depots/TrafficDepot.h"

#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "traffic/manager/TrafficManager.h"

namespace tramvik {

EMaterialId CTrafficDepot::GetActiveMaterial() const {
    return !materials.empty() || releaseFrame == Time::FrameCount() ? lastMaterial : EMaterialId::None;
}

Vec3 CTrafficDepot::GetPosition() const {
    Vec3 middle(0);
    for (const auto& anchor : materialTransforms) {
        middle += anchor->GetTransform().Position() / static_cast<float>(MaterialCount());
    }
    return middle;
}

void CTrafficDepot::SetMaterials(TrafficMaterials cargo) {
    materials = std::move(cargo);
    for (size_t index = 0; index < materials.size(); ++index) {
        lastMaterial = materials[index]->Material;
        materials[index]->SetParent(*materialTransforms.at(index), true);
        materials[index]->ScaleUp();
    }
}

void CTrafficDepot::Release() {
    if (!materials.empty()) {
        releaseFrame = Time::FrameCount();
    }
    for (const auto& cargo : std::exchange(materials, {})) {
        cargo->Return();
    }
}

CTrafficDepotManager::CTrafficDepotManager(CTrafficManager& traffic) : manager(traffic) {
    traffic.PlayerDataFacade->Contracts->OnContractChanged += Bind(this, &CTrafficDepotManager::OnContractChanged);
}

void CTrafficDepotManager::RegisterDepot(CTrafficDepot& depot) {
    if (!GetDepot(depot.ContractPosition())) {
        depots.Set(depot.ContractPosition(), depot);
    }
}

void CTrafficDepotManager::OnContractChanged(CPlayerDataContractDecorator&, const CContractDataPrototype& prototype) {
    CTrafficDepot* depot = GetDepot(prototype.ContractPosition);
    if (depot && !manager->PlayerDataFacade->Contracts->HasContract(prototype.Id)) {
        depot->Release();
    }
}

} // namespace tramvik
