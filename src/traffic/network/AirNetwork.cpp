#include "traffic/network/AirNetwork.h"

#include "platform/scene/Geometry.h"
#include "traffic/network/NetworkScenery.h"

namespace tramvik {

namespace {

/// Aircraft dwindle to this as they come down at a place, where there is little room.
constexpr float LandedPlaneSize = 0.7f;
constexpr float LandedHelicopterSize = 0.75f;
/// Between the gates of a branch and of a place that it serves.
constexpr float LongestHop = 200;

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
    if (isPlane) {
        std::ranges::for_each(builder.plan.airstrips, [&](const STrafficAirstrip& strip) { AddBranch(strip); });
    }
    const auto stopAt = [&](const STrafficPlace& place) { return AddLanding(place); };
    builder.AddWorkStations(type, stopAt);
    builder.AddPremiumStations(type, stopAt);
}

float CAirNetwork::GlideOf(const STrafficAirstrip& strip) const {
    return !isPlane ? 16.f : strip.isCramped ? 28.f : 55.f;
}

CAirfield::SGate CAirNetwork::GateOf(const STrafficAirstrip& strip, Vec3 line) const {
    const Vec3 pad = Raised(strip.position, scenery.DrivingHeight());
    return {pad - line * GlideOf(strip) + axis::Up * (altitude * (strip.isCramped ? 0.55f : 0.7f)), line};
}

bool CAirNetwork::IsHop(const SApproach& branch, const CAirfield::SGate& gate) {
    return glm::distance(branch.gate.position, gate.position) < LongestHop;
}

float CAirNetwork::LeastCostTo(const CAirfield::SGate& gate) const {
    float least = std::numeric_limits<float>::max();
    for (const CAirfield& field : fields) {
        least = std::min(least, field.CostTo(gate));
    }
    for (const SApproach& branch : branches) {
        if (IsHop(branch, gate)) {
            least = std::min(least, fields.front().CostOf(branch.WayOut(), gate));
        }
    }
    return least;
}

auto CAirNetwork::AddApproach(const STrafficAirstrip& strip, Vec3 line) -> SApproach {
    const CAirfield::SGate gate = GateOf(strip, line);
    const float glide = GlideOf(strip);

    // A plane flattens out and rolls past the pad; a helicopter sinks onto it.
    const Vec3 stop = Raised(strip.position, scenery.DrivingHeight()) + line * (isPlane ? 5.f : 0.5f);
    const Vec3 lastHandle = isPlane ? stop - line * (glide * 0.6f) : stop - line * 2.f + axis::Up * (altitude * 0.3f);
    std::array<CCurveNode, 4> nodes{{{gate.position},
                                     {gate.position + line * (glide * 0.35f)},
                                     {lastHandle},
                                     {stop, isPlane ? LandedPlaneSize : LandedHelicopterSize}}};
    CCurveSegmentBase& descent = builder.AddCurve(nodes);
    std::ranges::reverse(nodes);
    CCurveSegmentBase& ascent = builder.AddCurve(nodes);
    scenery.AddAirstrip(strip.position, strip.line);
    return {gate, &descent, &ascent};
}

void CAirNetwork::AddBranch(const STrafficAirstrip& strip) {
    for (const float side : {1.f, -1.f}) {
        branches.push_back(AddApproach(strip, Raised(strip.line, 0) * side));
        builder.AddStation<CTrafficStationVehicle>(type, branches.back().Stop());
    }
}

void CAirNetwork::AddHop(const SApproach& from, const SApproach& to) {
    CCurveSegmentBase& flight = fields.front().AddFlight(from.WayOut(), to.gate);
    from.ascent->AddNextSegment(flight);
    flight.AddNextSegment(*to.descent);
}

SStop CAirNetwork::AddLanding(const STrafficPlace& place) {
    const Vec3 line = Raised(place.airstrip.line, 0);
    const bool isReversed = LeastCostTo(GateOf(place.airstrip, -line)) < LeastCostTo(GateOf(place.airstrip, line));
    const SApproach landing = AddApproach(place.airstrip, isReversed ? -line : line);
    for (CAirfield& field : fields) {
        field.AddOutbound(landing.gate).AddNextSegment(*landing.descent);
        landing.ascent->AddNextSegment(field.AddInbound(landing.WayOut()));
    }
    for (const SApproach& branch : branches) {
        if (IsHop(branch, landing.gate)) {
            AddHop(branch, landing);
            AddHop(landing, branch);
        }
    }
    return landing.Stop();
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
