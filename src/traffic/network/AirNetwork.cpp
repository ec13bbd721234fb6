#include "traffic/network/AirNetwork.h"

#include "platform/scene/Geometry.h"
#include "traffic/network/NetworkScenery.h"

namespace tramvik {

namespace {

/// Aircraft dwindle to this as they come down at a place, where there is little room.
constexpr float LandedPlaneSize = 0.7f;
constexpr float LandedHelicopterSize = 0.75f;

} // namespace

CAirNetwork::CAirNetwork(CNetworkBuilder& parts, CNetworkScenery& drawing, ETrafficVehicleType vehicleType)
    : builder(parts), scenery(drawing), type(vehicleType), isPlane(vehicleType == ETrafficVehicleType::Plane),
      altitude(CAirfield::AltitudeOf(vehicleType) * parts.scale) {}

void CAirNetwork::Build() {
    for (const STrafficPlan::SAirfield& site : builder.plan.airfields) {
        fields.emplace_back(builder, scenery, type, site);
    }
    if (builder.IsCity()) {
        AddCityEntries();
        fields.front().AddApron();
        return;
    }
    for (CAirfield& field : fields) {
        field.AddHome();
    }
    const auto stopAt = [&](const STrafficPlace& place) { return AddLanding(place); };
    builder.AddWorkStations(type, stopAt);
    builder.AddPremiumStations(type, stopAt);
}

SStop CAirNetwork::AddLanding(const STrafficPlace& place) {
    const Vec3 pad = Raised(place.airstrip, scenery.DrivingHeight());
    const float glide = !isPlane ? 16.f : place.isAirstripCramped ? 28.f : 55.f;
    const auto gateAlong = [&](Vec3 line) {
        return CAirfield::SGate{pad - line * glide + axis::Up * (altitude * (place.isAirstripCramped ? 0.55f : 0.7f)),
                                line};
    };
    const auto leastCost = [&](Vec3 line) {
        float least = std::numeric_limits<float>::max();
        for (const CAirfield& field : fields) {
            least = std::min(least, field.CostTo(gateAlong(line)));
        }
        return least;
    };
    Vec3 line = Raised(place.airstripLine, 0);
    if (leastCost(-line) < leastCost(line)) {
        line = -line;
    }
    const CAirfield::SGate gate = gateAlong(line);

    // A plane flattens out and rolls past the pad; a helicopter sinks onto it.
    const Vec3 stop = pad + line * (isPlane ? 5.f : 0.5f);
    const Vec3 lastHandle = isPlane ? stop - line * (glide * 0.6f) : stop - line * 2.f + axis::Up * (altitude * 0.3f);
    std::array<CCurveNode, 4> nodes{{{gate.position},
                                     {gate.position + line * (glide * 0.35f)},
                                     {lastHandle},
                                     {stop, isPlane ? LandedPlaneSize : LandedHelicopterSize}}};
    CCurveSegmentBase& descent = builder.AddCurve(nodes);
    std::ranges::reverse(nodes);
    CCurveSegmentBase& ascent = builder.AddCurve(nodes);
    for (CAirfield& field : fields) {
        field.AddOutbound(gate).AddNextSegment(descent);
        ascent.AddNextSegment(field.AddInbound({gate.position, -line}));
    }

    scenery.AddAirstrip(place.airstrip, place.airstripLine);
    return {{&descent, 1}, {&ascent, 0}};
}

void CAirNetwork::AddCityEntries() {
    CAirfield& field = fields.front();
    for (const STrafficPlan::SCityEntry& entry : builder.plan.entries) {
        if (entry.type == type) {
            const Vec3 point = Raised(entry.point, altitude);
            const Vec3 outwards = glm::normalize(Raised(entry.point - Flattened(field.Start()), 0));
            const SStop stop{{&field.AddOutbound({point, outwards}), 1}, {&field.AddInbound({point, -outwards}), 0}};
            builder.AddStation<CTrafficStationVehicle>(type, stop);
            builder.AddStation<CTrafficStationCity>(type, stop, entry.position);
        }
    }
}

} // namespace tramvik
