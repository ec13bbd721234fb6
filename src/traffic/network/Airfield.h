#pragma once

#include "traffic/network/NetworkBuilder.h"

namespace tramvik {

class CNetworkScenery;

/// A runway or a helipad, and the circuit that aircraft fly over it.
class CAirfield {
public:
    /// A point in the air, and the direction in which it is flown through.
    struct SGate {
        Vec3 position;
        Vec3 heading;
    };

    CAirfield(CNetworkBuilder& parts, CNetworkScenery& drawing, ETrafficVehicleType vehicleType,
              const STrafficPlan::SAirfield& site);

    /// At a traffic scale of 1.
    static float AltitudeOf(ETrafficVehicleType type);
    Vec3 Start() const { return start; }
    /// What a flight there costs from the end of the climb.
    float CostTo(const SGate& gate) const { return CostOf(EndOf(*climb), gate); }
    /// The distance, and more for each turn that it takes.
    float CostOf(const SGate& from, const SGate& to) const;
    CCurveSegmentBase& AddFlight(const SGate& from, const SGate& to);

    /// From the circuit to the gate, and from the gate to the circuit.
    CCurveSegmentBase& AddOutbound(const SGate& target);
    CCurveSegmentBase& AddInbound(const SGate& origin);
    void AddHome();
    void AddApron();

private:
    static SGate StartOf(const CCurveSegmentBase& segment);
    static SGate EndOf(const CCurveSegmentBase& segment);

    void AddCircuit();

    CNetworkBuilder& builder;
    CNetworkScenery& scenery;
    ETrafficVehicleType type;
    bool isPlane;
    /// The stretch on the ground.
    Vec3 start;
    Vec3 end;
    Vec3 ahead;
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
