#pragma once

#include "traffic/network/Airfield.h"

#include <vector>

namespace tramvik {

/// Lays the routes of the planes or the helicopters: their fields, and a leg from each to every place and back.
class CAirNetwork {
public:
    CAirNetwork(CNetworkBuilder& parts, CNetworkScenery& drawing, ETrafficVehicleType vehicleType);

    void Build();

private:
    /// From a gate in the air down to an airstrip, and back up through it.
    struct SApproach {
        CAirfield::SGate WayOut() const { return {gate.position, -gate.heading}; }
        SStop Stop() const { return {{descent, 1}, {ascent, 0}}; }

        CAirfield::SGate gate;
        CCurveSegmentBase* descent;
        CCurveSegmentBase* ascent;
    };

    float GlideOf(const STrafficAirstrip& strip) const;
    CAirfield::SGate GateOf(const STrafficAirstrip& strip, Vec3 line) const;
    /// Whether the branch is near enough to serve it.
    static bool IsHop(const SApproach& branch, const CAirfield::SGate& gate);
    /// What the shortest flight there costs.
    float LeastCostTo(const CAirfield::SGate& gate) const;
    SApproach AddApproach(const STrafficAirstrip& strip, Vec3 line);
    void AddBranch(const STrafficAirstrip& strip);
    void AddHop(const SApproach& from, const SApproach& to);
    SStop AddLanding(const STrafficPlace& place);
    void AddCityEntries();

    CNetworkBuilder& builder;
    CNetworkScenery& scenery;
    ETrafficVehicleType type;
    bool isPlane;
    float altitude;
    std::vector<CAirfield> fields;
    /// Two for each of the company's airstrips, one from either side.
    std::vector<SApproach> branches;
};

} // namespace tramvik
