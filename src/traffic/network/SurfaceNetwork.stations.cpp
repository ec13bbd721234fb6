#include "traffic/network/SurfaceNetwork.h"

#include "traffic/effects/TrafficParticle.h"
#include "traffic/network/NetworkScenery.h"

namespace tramvik {

void CSurfaceNetwork::AddHome(SSpot cut) {
    // Two stubs on the middle of the way, so that runs can begin and end in either direction.
    constexpr float StubLength = 0.1f;
    const CWayGraph::SEdge& way = graph.edges[cut.edge];
    const Vec3 middle = Raised(way.At(cut.along), height);
    const Vec3 stubEnd = middle + Heading(cut.edge, true) * (StubLength * scale);
    CCurveSegmentBase& arrival = builder.AddLine(middle, stubEnd);
    CCurveSegmentBase& departure = builder.AddLine(middle, stubEnd);
    for (const bool forward : {true, false}) {
        LaneInto(cut, forward).AddNextSegment(arrival);
        departure.AddNextSegment(LaneOutOf(cut, forward));
    }
    builder.AddStation<CTrafficStationVehicle>(type, {{&arrival, 1}, {&departure, 0}});
    if (!builder.IsCity()) {
        scenery.AddTerminal(type, way.At(cut.along), way.direction);
    }

    Curves queue{&departure};
    stepsFromHome[&departure] = 0;
    for (size_t next = 0; next < queue.size(); ++next) {
        for (CCurveSegmentBase* successor : queue[next]->NextSegmentData) {
            if (stepsFromHome.try_emplace(successor, stepsFromHome[queue[next]] + 1).second) {
                queue.push_back(successor);
            }
        }
    }
}

bool CSurfaceNetwork::ArrivesForward(SSpot spot) const {
    const auto steps = [&](bool forward) {
        const auto found = stepsFromHome.find(LaneAt(spot, forward).segment);
        return found == stepsFromHome.end() ? std::numeric_limits<int>::max() : found->second;
    };
    return steps(true) <= steps(false);
}

void CSurfaceNetwork::AddYard(SSpot cut) {
    const Vec3 ahead = Heading(cut.edge, true);
    const Vec3 right = Raised(RightOf(graph.edges[cut.edge].direction), 0);
    const float bayLength = measures.bayLength * scale;
    const float fanLength = bayLength * 0.7f;
    for (int bay = 0; bay < CNetworkBuilder::GarageCount; ++bay) {
        const float offset = measures.bayPitch * scale * (static_cast<float>(bay) + 1.4f);
        const Vec3 mouth = LanePosition(cut.edge, cut.along, true) + ahead * fanLength + right * offset;
        CCurveSegmentBase& wayIn = builder.AddLine(mouth, mouth + ahead * bayLength);
        CCurveSegmentBase& wayOut =
            builder.AddLine(mouth + ahead * bayLength * CTrafficStationGarage::StopShare, mouth);
        scenery.AddLane(type, AddTurn(LaneInto(cut, true), wayIn));
        scenery.AddLane(type, wayIn);
        AddTurn(wayOut, LaneOutOf(cut, false));
        builder.AddGarage(type, bay, wayIn, wayOut);
    }
    for (const auto& [position, point] : builder.plan.roadEnds) {
        if (type == ETrafficVehicleType::Truck) {
            const SSpot spot = graph.Nearest(point);
            const SLanePoint forward = LaneAt(spot, true);
            const SLanePoint backward = LaneAt(spot, false);
            // It arrives heading away from the yard, and sets off back towards it.
            const Vec2 outwards = point - graph.edges[cut.edge].At(cut.along);
            const bool arrivesForward = glm::dot(outwards, graph.edges[spot.edge].direction) > 0;
            builder.AddStation<CTrafficStationCity>(
                type, arrivesForward ? SStop{forward, backward} : SStop{backward, forward}, position);
        }
    }
}

void CSurfaceNetwork::AddContinentStations() {
    builder.AddWorkStations(type, [&](const STrafficPlace& place) { return WorkStopAt(place.center); });

    bool forward = false;
    builder.AddShowStations(type, [&](const STrafficPlace& place) {
        forward = !forward;
        return SStop{LaneAt(graph.Nearest(place.center), forward)};
    });
}

SStop CSurfaceNetwork::WorkStopAt(Vec2 point) {
    SSpot spot = graph.Nearest(point);
    const bool forward = ArrivesForward(spot);
    if (type != ETrafficVehicleType::Ship) {
        // It shrinks away, and comes back on the other lane, facing home.
        return {LaneAt(spot, forward), LaneAt(spot, !forward)};
    }
    // A ship stays in view, so it turns round.
    const std::vector<float>& cuts = lanes[spot.edge].cuts;
    spot.along = *std::min_element(cuts.begin() + 1, cuts.end() - 1, [&](float a, float b) {
        return std::abs(a - spot.along) < std::abs(b - spot.along);
    });
    CCurveSegmentBase& berth = LaneInto(spot, forward);
    if (!berth.Object().Find<CTrafficStationBase>()) {
        CCurveSegmentBase& turn = AddTurn(berth, LaneOutOf(spot, !forward));
        turn.Object().Add<CTrafficParticleModifier>(turn);
    }
    return {{&berth, 1}};
}

} // namespace tramvik
