#include "traffic/network/AirNetwork.h"

#include "engine/math/Math.h"
#include "platform/scene/Geometry.h"
#include "traffic/effects/TrafficParticle.h"
#include "traffic/network/NetworkScenery.h"
#include "traffic/semaphores/TrafficSemaphorePriority.h"

namespace tramvik {

namespace {

constexpr float PlaneAltitude = 34;
constexpr float HelicopterAltitude = 27;
constexpr float HelipadRadius = 3.4f;
/// Aircraft dwindle to this as they come down at a place, where there is little room.
constexpr float LandedPlaneSize = 0.7f;
constexpr float LandedHelicopterSize = 0.75f;

} // namespace

CAirNetwork::CAirNetwork(CNetworkBuilder& parts, CNetworkScenery& drawing, ETrafficVehicleType vehicleType)
    : builder(parts), scenery(drawing), type(vehicleType), isPlane(vehicleType == ETrafficVehicleType::Plane) {
    const STrafficPlan& plan = builder.plan;
    const Vec2 direction = glm::normalize(plan.runwayEnd - plan.runwayStart);
    const Vec2 padHalf = direction * (HelipadRadius * builder.scale);
    start = Raised(isPlane ? plan.runwayStart : plan.helipad - padHalf, scenery.DrivingHeight());
    end = Raised(isPlane ? plan.runwayEnd : plan.helipad + padHalf, scenery.DrivingHeight());
    ahead = Raised(direction, 0);
    altitude = (isPlane ? PlaneAltitude : HelicopterAltitude) * builder.scale;
    reach = (isPlane ? 60.f : 22.f) * builder.scale;
}

void CAirNetwork::Build() {
    AddCircuit();
    if (isPlane) {
        scenery.AddRunway(Flattened(start), Flattened(end));
    } else {
        scenery.AddHelipad(builder.plan.helipad, HelipadRadius * builder.scale);
    }
    if (builder.IsCity()) {
        AddCityEntries();
        AddApron();
        return;
    }
    AddHome();
    const auto stopAt = [&](const STrafficPlace& place) { return AddLanding(place); };
    builder.AddWorkStations(type, stopAt);
    builder.AddPremiumStations(type, stopAt);
}

void CAirNetwork::AddCircuit() {
    const Vec3 left = -Raised(RightOf(Flattened(ahead)), 0) * reach;
    const Vec3 handle = ahead * (reach * 0.6f);
    const Vec3 liftOff = glm::mix(start, end, 0.6f);
    const Vec3 touchDown = glm::mix(start, end, 0.1f);
    const Vec3 upwind = end + ahead * reach + axis::Up * altitude;
    const Vec3 finalGate = start - ahead * reach + axis::Up * (altitude * 0.7f);

    takeOff = &builder.AddLine(start, liftOff);
    climb = &builder.AddBend(liftOff, isPlane ? handle : handle * 0.2f, upwind, handle);
    crosswind = &builder.AddBend(upwind, handle, upwind + left, -handle);
    downwind = &builder.AddLine(upwind + left, finalGate + left);
    base = &builder.AddBend(finalGate + left, -handle, finalGate, handle);
    approach = &builder.AddBend(finalGate, handle, touchDown, isPlane ? handle : handle * 0.2f);
    overflight = &builder.AddBend(finalGate, handle, upwind, handle);
    rollOut = &builder.AddLine(touchDown, glm::mix(start, end, isPlane ? 0.9f : 0.6f));

    takeOff->AddNextSegment(*climb);
    climb->AddNextSegment(*crosswind);
    overflight->AddNextSegment(*crosswind);
    crosswind->AddNextSegment(*downwind);
    downwind->AddNextSegment(*base);
    base->AddNextSegment(*approach);
    base->AddNextSegment(*overflight);
    approach->AddNextSegment(*rollOut);
    takeOff->Object().Add<CTrafficCurveModifier>(ETrafficSpeedModifier::Road);
    rollOut->Object().Add<CTrafficCurveModifier>(ETrafficSpeedModifier::Airport);
    rollOut->Object().Add<CTrafficParticleModifier>(*rollOut);

    if (isPlane) {
        auto& tower = builder.AddSemaphore<CTrafficSemaphoreAirport>("Tower", Flattened(start));
        tower.TrafficTypes = {type};
        tower.priorityCurves = {approach};
        tower.blockedCurves = {takeOff};
        // Only the glide path counts. Whatever passes over the field shares the legs before it, and would hold every
        // take-off for as long as any plane is near.
        tower.approachLength = 0;
    }
}

auto CAirNetwork::StartOf(const CCurveSegmentBase& segment) -> SGate {
    return {segment.EvaluatePosition(0), glm::normalize(segment.EvaluateDerivative(0))};
}

auto CAirNetwork::EndOf(const CCurveSegmentBase& segment) -> SGate {
    return {segment.EvaluatePosition(1), glm::normalize(segment.EvaluateDerivative(1))};
}

float CAirNetwork::CostOf(const SGate& from, const SGate& to) const {
    const float distance = glm::distance(Flattened(from.position), Flattened(to.position));
    const Vec3 direction = CVector3::Normalized(to.position - from.position);
    const float turning = 2 - glm::dot(from.heading, direction) - glm::dot(direction, to.heading);
    // The less room there is for a turn, the worse it looks.
    return distance + 2 * reach * turning * (1 + reach / std::max(distance, 1.f));
}

CCurveSegmentBase& CAirNetwork::AddFlight(const SGate& from, const SGate& to) {
    const float handle = std::min(1.5f * reach, glm::distance(from.position, to.position) / 2);
    return builder.AddBend(from.position, from.heading * handle, to.position, to.heading * handle);
}

CCurveSegmentBase& CAirNetwork::AddOutbound(const SGate& target) {
    CCurveSegmentBase& exit = *std::ranges::min({climb, crosswind, downwind}, {},
                                                [&](const auto* leg) { return CostOf(EndOf(*leg), target); });
    CCurveSegmentBase& outbound = AddFlight(EndOf(exit), target);
    exit.AddNextSegment(outbound);
    // Runs from one place to another pass over the field.
    if (&exit == climb) {
        overflight->AddNextSegment(outbound);
    }
    return outbound;
}

CCurveSegmentBase& CAirNetwork::AddInbound(const SGate& origin) {
    CCurveSegmentBase& entry = *std::ranges::min({crosswind, downwind, base, approach}, {}, [&](const auto* leg) {
        return CostOf(origin, StartOf(*leg)) + glm::distance(leg->EvaluatePosition(0), start);
    });
    CCurveSegmentBase& inbound = AddFlight(origin, StartOf(entry));
    inbound.AddNextSegment(entry);
    if (&entry == approach) {
        inbound.AddNextSegment(*overflight);
    }
    return inbound;
}

SStop CAirNetwork::AddLanding(const STrafficPlace& place) {
    const Vec3 pad = Raised(place.airstrip, scenery.DrivingHeight());
    const float glide = !isPlane ? 16.f : place.isAirstripCramped ? 28.f : 55.f;
    const auto gateAlong = [&](Vec3 line) {
        return SGate{pad - line * glide + axis::Up * (altitude * (place.isAirstripCramped ? 0.55f : 0.7f)), line};
    };
    Vec3 line = Raised(place.airstripLine, 0);
    if (CostOf(EndOf(*climb), gateAlong(-line)) < CostOf(EndOf(*climb), gateAlong(line))) {
        line = -line;
    }
    const SGate gate = gateAlong(line);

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
    AddOutbound(gate).AddNextSegment(descent);
    ascent.AddNextSegment(AddInbound({gate.position, -line}));

    scenery.AddAirstrip(place.airstrip, place.airstripLine);
    return {{&descent, 1}, {&ascent, 0}};
}

void CAirNetwork::AddHome() {
    if (!isPlane) {
        builder.AddStation<CTrafficStationVehicle>(type, {{rollOut, 1}, {takeOff, 0}});
        return;
    }
    // Planes set out from the hangar, and wait short of the runway while another one lands.
    const Vec3 left = -Raised(RightOf(Flattened(ahead)), 0) * CNetworkScenery::TaxiwayOffset;
    const Vec3 holdingPoint = start + left + ahead * 3.f;
    CCurveSegmentBase& taxi = builder.AddLine(holdingPoint + ahead * 12.f, holdingPoint);
    CCurveSegmentBase& lineUp = builder.AddBend(holdingPoint, -ahead * 8.f, start, ahead * 5.f);
    taxi.AddNextSegment(lineUp);
    lineUp.AddNextSegment(*takeOff);
    taxi.Object().Add<CTrafficCurveModifier>(ETrafficSpeedModifier::Airport);
    builder.AddStation<CTrafficStationVehicle>(type, {{rollOut, 1}, {&taxi, 0}});
    scenery.AddAirport(Flattened(start), Flattened(ahead));
}

void CAirNetwork::AddCityEntries() {
    for (const STrafficPlan::SCityEntry& entry : builder.plan.entries) {
        if (entry.type == type) {
            const Vec3 point = Raised(entry.point, altitude);
            const Vec3 outwards = glm::normalize(Raised(entry.point - Flattened(start), 0));
            const SStop stop{{&AddOutbound({point, outwards}), 1}, {&AddInbound({point, -outwards}), 0}};
            builder.AddStation<CTrafficStationVehicle>(type, stop);
            builder.AddStation<CTrafficStationCity>(type, stop, entry.position);
        }
    }
}

void CAirNetwork::AddApron() {
    // Planes stand beside the runway, facing away from it, and helicopters in a line beyond their pad.
    const Vec3 right = Raised(RightOf(Flattened(ahead)), 0) * (10 * builder.scale);
    const Vec3 pitch = ahead * ((isPlane ? 12.f : 9.f) * builder.scale);
    const Vec3 taxi = ahead * (6 * builder.scale);
    const Vec3 facing = isPlane ? right : taxi;
    const Vec3 middle = (start + end) / 2.f;
    const Vec3 halfRow = pitch * (CNetworkBuilder::GarageCount / 2.f);
    const Vec3 firstStand = isPlane ? middle + right - halfRow + pitch / 2.f : middle + pitch;
    for (int bay = 0; bay < CNetworkBuilder::GarageCount; ++bay) {
        const Vec3 stand = firstStand + pitch * static_cast<float>(bay);
        const Vec3 nose = stand + facing * 0.4f;
        CCurveSegmentBase& wayIn = builder.AddBend(rollOut->EvaluatePosition(1), taxi, nose, facing);
        CCurveSegmentBase& wayOut = builder.AddBend(nose, -facing, start, taxi);
        wayOut.Object().Add<CTrafficCurveModifier>(ETrafficSpeedModifier::Airport);
        rollOut->AddNextSegment(wayIn);
        wayOut.AddNextSegment(*takeOff);
        builder.AddGarage(type, bay, wayIn, wayOut);
        if (isPlane) {
            scenery.AddBay(type, Flattened(stand - right / 2.f), Flattened(stand + right / 2.f), 0);
        } else {
            scenery.AddHelipad(Flattened(stand), HelipadRadius * builder.scale);
        }
    }
    if (isPlane) {
        scenery.AddPavement(Flattened(middle + right - halfRow), Flattened(middle + right + halfRow),
                            glm::length(right) * 1.15f);
    } else {
        scenery.AddPavement(Flattened(middle - pitch / 2.f), Flattened(middle + pitch / 2.f + 2.f * halfRow),
                            glm::length(pitch));
    }
}

} // namespace tramvik
