#pragma once

#include "core/assets/ids/TrafficEnviroType.h"
#include "core/assets/ids/TrafficVehicleType.h"
#include "protocol/ids/VehicleId.h"
#include "traffic/collisions/TrafficCollisionManager.h"
#include "traffic/culling/ViewFrustumCullingTraffic.h"
#include "traffic/manager/TrafficDataQueue.h"
#include <optional>

namespace tramvik {

class GameObject;
struct CConfigTrafficEnviro;

/// Makes and updates the vehicles of one type, and chains their runs.
class CTrafficVehicleManager final : public Trackable {
public:
    CTrafficVehicleManager(CTrafficManager& traffic, ETrafficVehicleType vehicleType, GameObject& parent);
    void Dispose() { frustumCulling.Dispose(); }

    void UpdateVehicles();
    /// Returns every vehicle that drives.
    void Release();

    /// Makes it on first use.
    CTrafficVehicleBase& GetVehicle(EVehicleId vehicleId);
    /// Only one that drives.
    CTrafficVehicleBase* GetVehicle(int trafficId) const { return vehicles.GetOr(trafficId).Get(); }
    /// An idle ambient vehicle, drawn by the kinds' weights.
    CTrafficVehicleBase* GetEnviro();
    /// In the order in which they started.
    const std::vector<Ref<CTrafficVehicleBase>>& GetActiveVehicles() const { return activeVehicles; }

    /// The distance to an obstacle that is near enough to matter.
    std::optional<float> RequestDistance(CTrafficVehicleBase& vehicle);
    void RequestDispatch(CTrafficVehicleBase& vehicle);
    void OnVehicleStart(CTrafficVehicleBase& vehicle);
    void OnVehicleRelease(CTrafficVehicleBase& vehicle);

    const ETrafficVehicleType Type;
    const Ref<CTrafficManager> TrafficManager;
    CTrafficCollisionManager CollisionManager;

private:
    struct CTrafficEnviroData {
        const CConfigTrafficEnviro* config;
        /// Its share of the ambient traffic.
        float Density;
        CTrafficDataQueue<CTrafficVehicleBase> pool;
    };

    void InitEnviro();
    void AddEnviro(CTrafficEnviroData& kind);

    Ref<GameObject> holder;
    OrderedMap<EVehicleId, Ref<CTrafficVehicleBase>> playerVehicles;
    OrderedMap<int, Ref<CTrafficVehicleBase>> vehicles;
    std::vector<Ref<CTrafficVehicleBase>> activeVehicles;
    /// Largest share first.
    std::vector<CTrafficEnviroData> enviroData;
    int enviroPoolSize = 0;
    int enviroCount = 0;
    CViewFrustumCullingTraffic frustumCulling;
};

} // namespace tramvik
