/*
 * Lays delivered cargo in piles beside a contract's site and sends it back to its pool.
 * CTrafficDepotInject builds depots for the accepted kinds of transport and hands them to the
 * traffic. A CTrafficDepotManager keeps one depot for each contract position, and releases it once
 * the player no longer has the contract.
 */
#include "traffic/depots/TrafficDepot.h"

#include "art/pictures/IconLooks.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "traffic/manager/TrafficManager.h"

namespace tramvik {

namespace {

constexpr float DepotCargoScale = 0.7f;
constexpr float DepotPitch = 4.8f;

void AddDepot(GameObject& parent, EContractPosition position, ETrafficVehicleType type, float z) {
    GameObject& object = parent.CreateChild("Depot");
    object.GetTransform().SetLocalPosition({0, 0.1f, z});
    object.GetTransform().SetLocalScale(DepotCargoScale);

    auto& depot = object.Add<CTrafficDepot>(position, type);
    // Two loads of full width, centred 1.1 widths apart, leave a gap of a tenth of a width.
    for (const float side : {-0.55f, 0.55f}) {
        GameObject& anchor = object.CreateChild("Pile");
        anchor.GetTransform().SetLocalPosition({side * CTrafficMaterial::Size.x, 0, 0});
        depot.materialTransforms.emplace_back(anchor);
    }
}

} // namespace

EMaterialId CTrafficDepot::GetActiveMaterial() const {
    // Release empties the list, so for the rest of that frame the remembered material still
    // answers for it.
    return !materials.empty() || releaseFrame == Time::FrameCount() ? lastMaterial : EMaterialId::None;
}

Vec3 CTrafficDepot::GetPosition() const {
    Vec3 middle(0);
    for (const auto& anchor : materialTransforms) {
        // Dividing inside the loop means that a depot without anchors returns zero and never
        // divides by its count.
        middle += anchor->GetTransform().Position() / static_cast<float>(MaterialCount());
    }
    return middle;
}

void CTrafficDepot::SetMaterials(const TrafficMaterials& cargo) {
    materials = cargo;
    for (size_t index = 0; index < materials.size(); ++index) {
        lastMaterial = materials[index]->Material;
        // On the ground there is no wagon beneath a heap, which would look like a lid.
        const float height = LookOf(lastMaterial).IsBulk() ? 2.2f : 1;
        materialTransforms.at(index)->GetTransform().SetLocalScale({1, height, 1});
        // Forced into place without rising, since ScaleUp brings the cargo in by growing it
        // instead.
        materials[index]->SetParent(*materialTransforms.at(index), true);
        materials[index]->ScaleUp();
    }
}

void CTrafficDepot::Release() {
    // Releasing an empty depot must not stamp the frame, or GetActiveMaterial would name cargo
    // that went long ago.
    if (!materials.empty()) {
        releaseFrame = Time::FrameCount();
    }
    for (const auto& cargo : materials) {
        cargo->Return();
    }
    materials.clear();
}

void CTrafficDepot::Destroy() {
    if (manager) {
        // The manager is cleared first, so a second call does nothing. A depot that RegisterDepot
        // turned down has no manager either, and so cannot remove the one registered for its
        // position.
        std::exchange(manager, nullptr)->RemoveDepot(*this);
        Release();
    }
}

CTrafficDepotInject& CTrafficDepotInject::Build(GameObject& root, EContractPosition position, ETransportType accepted) {
    using enum ETrafficVehicleType;
    // Four kinds are centred on the site, at -7.2, -2.4, 2.4 and 7.2. With fewer, the row fills up
    // from the low end without holes.
    float z = -1.5f * DepotPitch;
    for (const ETrafficVehicleType type : {Truck, Train, Ship, Plane}) {
        if (HasAnyFlag(accepted, TransportOf(type))) {
            AddDepot(root, position, type, z);
            if (type == Plane) {
                // Helicopters share the place of the planes, so z does not advance between the
                // two.
                AddDepot(root, position, Helicopter, z);
            }
            z += DepotPitch;
        }
    }
    return root.Add<CTrafficDepotInject>();
}

void CTrafficDepotInject::Init(CTrafficManager& traffic) {
    for (CTrafficDepot* depot : Object().FindAllInChildren<CTrafficDepot>(Inactive::Include)) {
        traffic.InjectTrafficComponent(*depot);
    }
}

void CTrafficDepotInject::Dispose() {
    for (CTrafficDepot* depot : Object().FindAllInChildren<CTrafficDepot>(Inactive::Include)) {
        depot->Destroy();
    }
}

CTrafficDepotManager::CTrafficDepotManager(CTrafficManager& traffic) : manager(traffic) {
    traffic.PlayerDataFacade->Contracts->OnContractChanged += Bind(this, &CTrafficDepotManager::OnContractChanged);
}

void CTrafficDepotManager::RegisterDepot(CTrafficDepot& depot) {
    if (!GetDepot(depot.ContractPosition())) {
        // Only the depot that is accepted gets a manager; Destroy relies on this.
        depot.Init(*this);
        depots.Set(depot.ContractPosition(), depot);
    }
}

void CTrafficDepotManager::ReleaseAll() {
    for (const auto& [position, depot] : depots) {
        depot->Release();
    }
}

void CTrafficDepotManager::OnContractChanged(CPlayerDataContractDecorator&, const CContractDataPrototype& prototype) {
    CTrafficDepot* depot = GetDepot(prototype.ContractPosition);
    // The event also comes for contracts that the player still has, and their cargo has to stay.
    if (depot && !manager->PlayerDataFacade->Contracts->HasContract(prototype.Id)) {
        depot->Release();
    }
}

} // namespace tramvik
