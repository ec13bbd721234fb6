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
constexpr float HelipadRadius = 4;
/// Over a site, where aircraft make their drop.
constexpr float DropHeight = 13;
constexpr float PlaneDropSize = 0.7f;

Vec2 Flattened(Vec3 point) {
    return {point.x, point.z};
}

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
        builder.AddStation<CTrafficStationVehicle>(type, AddLegs(builder.plan.airEntry, altitude, 1));
        AddApron();
        return;
    }
    builder.AddStation<CTrafficStationVehicle>(type, {{rollOut, 1}, {takeOff, 0}});
    const auto stopAt = [&](const STrafficPlace& place) {
        return AddLegs(place.center, DropHeight, isPlane ? PlaneDropSize : 1);
    };
    builder.AddWorkStations(type, stopAt);
    builder.AddShowStations(type, stopAt);
}

void CAirNetwork::AddCircuit() {
    const Vec3 left = -Raised(RightOf(Flattened(ahead)), 0) * reach;
    const Vec3 handle = ahead * (reach * 0.6f);
    const Vec3 liftOff = glm::mix(start, end, 0.6f);
    const Vec3 touchDown = glm::mix(start, end, 0.1f);
    const Vec3 upwind = end + ahead * reach + axis::Up * altitude;
    const Vec3 downwind = start - ahead * reach + axis::Up * (altitude * 0.7f);

    takeOff = &builder.AddLine(start, liftOff);
    climb = &builder.AddBend(liftOff, isPlane ? handle : handle * 0.2f, upwind, handle);
    crosswind = &builder.AddBend(upwind, handle, upwind + left, -handle);
    base = &builder.AddBend(downwind + left, -handle, downwind, handle);
    approach = &builder.AddBend(downwind, handle, touchDown, isPlane ? handle : handle * 0.2f);
    overflight = &builder.AddBend(downwind, handle, upwind, handle);
    rollOut = &builder.AddLine(touchDown, glm::mix(start, end, isPlane ? 0.9f : 0.6f));

    takeOff->AddNextSegment(*climb);
    climb->AddNextSegment(*crosswind);
    overflight->AddNextSegment(*crosswind);
    base->AddNextSegment(*approach);
    base->AddNextSegment(*overflight);
    approach->AddNextSegment(*rollOut);
    takeOff->Object().Add<CTrafficCurveModifier>(ETrafficSpeedModifier::Road);
    rollOut->Object().Add<CTrafficCurveModifier>(ETrafficSpeedModifier::Airport);
    rollOut->Object().Add<CTrafficParticleModifier>(*rollOut);

    auto& tower = builder.AddSemaphore<CTrafficSemaphoreAirport>("Tower", Flattened(start));
    tower.TrafficTypes = {type};
    tower.priorityCurves = {approach};
    tower.blockedCurves = {takeOff};
    tower.approachLength = 0;
}

SStop CAirNetwork::AddLegs(Vec2 target, float height, float size) {
    const Vec3 spot = Raised(target, builder.plan.groundHeight + height);
    // From the circuit to the spot; flown backwards, from the spot to the circuit.
    const auto nodesFrom = [&](Vec3 gate, Vec3 heading) {
        const float length = glm::distance(gate, spot);
        const Vec3 exit = gate + glm::normalize(heading) * std::min(reach, length / 2);
        const Vec3 descent = CVector3::Normalized(ProjectOnPlane(spot - exit, axis::Up)) * (length / 4);
        return std::array<CCurveNode, 4>{{{gate}, {exit}, {Raised(Flattened(spot - descent), altitude)}, {spot, size}}};
    };
    const bool liesAhead = glm::dot(spot - end, ahead) > 0;

    CCurveSegmentBase& exit = liesAhead ? *climb : *crosswind;
    CCurveSegmentBase& outbound = builder.AddCurve(nodesFrom(exit.EvaluatePosition(1), exit.EvaluateDerivative(1)));
    exit.AddNextSegment(outbound);

    const bool isFarBehind = glm::dot(spot - start, ahead) < -2 * reach;
    CCurveSegmentBase& entry = isFarBehind ? *approach : *base;
    auto nodes = nodesFrom(entry.EvaluatePosition(0), -entry.EvaluateDerivative(0));
    std::ranges::reverse(nodes);
    CCurveSegmentBase& inbound = builder.AddCurve(nodes);
    inbound.AddNextSegment(entry);

    // For runs from one place to another, which pass over the field.
    if (liesAhead) {
        overflight->AddNextSegment(outbound);
    }
    if (isFarBehind) {
        inbound.AddNextSegment(*overflight);
    }
    return {{&outbound, 1}, {&inbound, 0}};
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
        if (!isPlane) {
            scenery.AddHelipad(Flattened(stand), HelipadRadius * builder.scale * 0.8f);
        }
    }
    if (isPlane) {
        scenery.AddPavement(Flattened(middle + right - halfRow), Flattened(middle + right + halfRow),
                            glm::length(right));
    }
}

} // namespace tramvik
