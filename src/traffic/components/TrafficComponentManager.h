#pragma once

#include "core/assets/ids/TrafficComponentType.h"
#include "core/assets/ids/TrafficVehicleType.h"
#include "platform/base/OrderedMap.h"
#include "traffic/manager/TrafficDataQueue.h"
#include "traffic/manager/TrafficValues.h"

namespace tramvik {

class CTrafficVehicleComponent;
class GameObject;

/// Lends wagons to trains and trailers to trucks.
class CTrafficComponentManager {
public:
    using Components = std::vector<Ref<CTrafficVehicleComponent>>;

    CTrafficComponentManager(ETrafficVehicleType vehicleType, GameObject& parent);

    /// A flat bed for solid goods; for bulk, one of the trays, by the traffic id. `None` where nothing is pulled.
    ETrafficComponentType GetComponentType(int trafficId, ETrafficMaterialType materialType) const;
    /// Replaces the contents of `lent`.
    void GetComponents(ETrafficComponentType componentType, int count, Components& lent);
    void ReturnComponents(const Components& lent);

private:
    ETrafficVehicleType type;
    Ref<GameObject> holder;
    OrderedMap<ETrafficComponentType, CTrafficDataQueue<CTrafficVehicleComponent>> components;
};

} // namespace tramvik
