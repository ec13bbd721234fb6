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
    /// A point in the air, and the direction in which it is flown through.
    struct SGate {
        Vec3 position;
        Vec3 heading;
    };

    /// The distance, and more for each turn that it takes.
    float CostOf(const SGate& from, const SGate& to) const;
    static SGate StartOf(const CCurveSegmentBase& segment);
    static SGate EndOf(const CCurveSegmentBase& segment);

    void AddCircuit();
    CCurveSegmentBase& AddFlight(const SGate& from, const SGate& to);
    /// From the circuit to the gate, and from the gate to the circuit.
    CCurveSegmentBase& AddOutbound(const SGate& target);
    CCurveSegmentBase& AddInbound(const SGate& origin);
    SStop AddLanding(const STrafficPlace& place);
    void AddHome();
    void AddCityEntries();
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
    CCurveSegmentBase* downwind = nullptr;
    CCurveSegmentBase* base = nullptr;
    CCurveSegmentBase* approach = nullptr;
    CCurveSegmentBase* overflight = nullptr;
    CCurveSegmentBase* rollOut = nullptr;
};

} // namespace tramvik
