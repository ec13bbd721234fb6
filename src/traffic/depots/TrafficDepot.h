#pragma once

#include "protocol/ids/ContractPosition.h"
#include "protocol/ids/TransportType.h"
#include "traffic/depots/TrafficMaterial.h"

namespace tramvik {

class CPlayerDataContractDecorator;
class CTrafficDepotManager;
struct CContractDataPrototype;

/// Where delivered cargo lies beside a contract's site.
class CTrafficDepot final : public Component {
public:
    CTrafficDepot(EContractPosition position, ETrafficVehicleType vehicleType)
        : contractPosition(position), type(vehicleType) {}

    EContractPosition ContractPosition() const { return contractPosition; }
    ETrafficVehicleType Type() const { return type; }
    int MaterialCount() const { return static_cast<int>(materialTransforms.size()); }
    /// One without anchors never is.
    bool IsEmpty() const { return MaterialCount() > 0 && materials.empty(); }
    /// What it shows, or showed until earlier in this frame.
    EMaterialId GetActiveMaterial() const;
    /// The middle of its anchors.
    Vec3 GetPosition() const;

    void Init(CTrafficDepotManager& owner) { manager = owner; }
    void SetMaterials(const TrafficMaterials& cargo);
    void Release();
    /// Leaves the traffic, before its scenery goes.
    void Destroy();

    std::vector<Ref<GameObject>> materialTransforms;

private:
    EContractPosition contractPosition;
    ETrafficVehicleType type;
    Ref<CTrafficDepotManager> manager;
    TrafficMaterials materials;
    EMaterialId lastMaterial = EMaterialId::None;
    int releaseFrame = -1;
};

/// Hands the depots beneath its object to the traffic.
class CTrafficDepotInject final : public Component {
public:
    /// A row of piles along z for each kind of transport that the site accepts.
    static CTrafficDepotInject& Build(GameObject& root, EContractPosition position, ETransportType accepted);

    void Init(CTrafficManager& traffic);
    void Dispose();
};

/// Finds the depots of one vehicle type, and clears those whose contract is gone.
class CTrafficDepotManager final : public Trackable {
public:
    explicit CTrafficDepotManager(CTrafficManager& traffic);

    /// A second depot for a position is ignored.
    void RegisterDepot(CTrafficDepot& depot);
    void RemoveDepot(const CTrafficDepot& depot) { depots.Remove(depot.ContractPosition()); }
    void ReleaseAll();
    CTrafficDepot* GetDepot(EContractPosition position) const { return depots.GetOr(position).Get(); }

private:
    void OnContractChanged(CPlayerDataContractDecorator& contract, const CContractDataPrototype& prototype);

    Ref<CTrafficManager> manager;
    OrderedMap<EContractPosition, Ref<CTrafficDepot>> depots;
};

} // namespace tramvik
