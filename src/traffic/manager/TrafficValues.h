#pragma once

#include "core/assets/ids/TrafficVehicleType.h"
#include "platform/base/Enum.h"
#include "protocol/ids/TransportType.h"

namespace tramvik {

TRAMVIK_ENUM(ETrafficWorld, int, None = 0, City = 1, Continent1 = 2, Continent2 = 3, Continent3 = 4)

TRAMVIK_ENUM(ETrafficDistanceType, int, None = 0, Offset = 1, Interpolation = 2, Forced = 3)

/// The bridges whose scenery may arrive after their traffic world.
TRAMVIK_ENUM(ETrafficInjectType, int, None = 0, Region_03_BasculeBridge = 1, Region_04_LiftingRailwayBridge = 2, Region_06_LiftingBridge = 3)

TRAMVIK_ENUM(ETrafficMaterialType, int, None = 0, Bulk = 1, Solid = 2)

constexpr ETransportType TransportOf(ETrafficVehicleType type) {
    using enum ETrafficVehicleType;
    return type == Truck   ? ETransportType::Road
           : type == Train ? ETransportType::Rail
           : type == Ship  ? ETransportType::Sea
                           : ETransportType::Air;
}

/// A length, a speed or an acceleration that follows the scale of the map being shown.
struct STrafficFloat {
    /// Set by the traffic manager at each change of the game mode.
    static inline float TrafficScale = 1;

    float Value() const { return value * multiplier * TrafficScale; }
    operator float() const { return Value(); }

    float value = 0;
    float multiplier = 1;
};

/// How far along its path a run starts.
struct CTrafficDispatchData {
    float Distance = 0;
    ETrafficDistanceType Type = ETrafficDistanceType::Offset;
};

} // namespace tramvik
