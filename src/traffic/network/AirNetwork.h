#pragma once

#include "traffic/network/NetworkBuilder.h"

namespace tramvik {

class CNetworkScenery;

/// Lays the routes of the planes or the helicopters: a circuit over their field, and a leg to each place and back.
class CAirNetwork {
public:
    CAirNetwork(CNetworkBuilder& parts, CNetworkScenery& drawing, ETrafficVehicleType vehicleType);

    void Build();

private:
    void AddCircuit();
    /// Aircraft come down to `height` there, and shrink to `size` on the way.
    SStop AddLegs(Vec2 target, float height, float size);
    void AddApron();

    CNetworkBuilder& builder;
    CNetworkScenery& scenery;
    ETrafficVehicleType type;
    bool isPlane;
    /// The stretch on the ground.
    Vec3 start;
    Vec3 end;
    Vec3 ahead;
    float altitude;
    /// How far the circuit reaches from the field.
    float reach;

    CCurveSegmentBase* takeOff = nullptr;
    CCurveSegmentBase* climb = nullptr;
    CCurveSegmentBase* crosswind = nullptr;
    CCurveSegmentBase* base = nullptr;
    CCurveSegmentBase* approach = nullptr;
    CCurveSegmentBase* overflight = nullptr;
    CCurveSegmentBase* rollOut = nullptr;
};

} // namespace tramvik
