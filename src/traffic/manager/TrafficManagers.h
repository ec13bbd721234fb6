#pragma once

#include "traffic/components/TrafficComponentManager.h"
#include "traffic/depots/TrafficDepot.h"
#include "traffic/depots/TrafficMaterial.h"
#include "traffic/effects/TrafficParticle.h"
#include "traffic/stations/TrafficStationManager.h"
#include "traffic/vehicles/TrafficVehicleManager.h"

namespace tramvik {

/// The managers of one vehicle type. Whatever they make lies under `holder`.
struct STrafficManagers {
    STrafficManagers(CTrafficManager& traffic, ETrafficVehicleType type, GameObject& holder)
        : vehicles(traffic, type, holder), stations(traffic, type), components(type, holder),
          materials(traffic, type, holder), particles(traffic, holder), depots(traffic) {}

    CTrafficVehicleManager vehicles;
    CTrafficStationManager stations;
    CTrafficComponentManager components;
    CTrafficMaterialManager materials;
    CTrafficParticleManager particles;
    CTrafficDepotManager depots;
};

} // namespace tramvik
