/*
 * Lays the curves that aircraft follow around one runway or helipad, and ties flights to and from
 * other places into them. The constructor settles the stretch on the ground and builds the whole
 * circuit at once, so the later methods can count on its legs being there. Flights leave or enter
 * at the leg that costs least in distance and turning. Stations stop aircraft at the end of the
 * roll-out and send them back to the take-off, which closes the loop on the ground.
 */
#include "traffic/network/Airfield.h"

#include "engine/math/Math.h"
#include "platform/scene/Geometry.h"
#include "traffic/effects/TrafficParticle.h"
#include "traffic/network/NetworkScenery.h"
#include "traffic/semaphores/TrafficSemaphorePriority.h"

namespace tramvik {

namespace {

constexpr float HelipadRadius = 3.4f;

} // namespace

CAirfield::CAirfield(CNetworkBuilder& parts, CNetworkScenery& drawing, ETrafficVehicleType vehicleType,
                     const STrafficPlan::SAirfield& site)
    : builder(parts), scenery(drawing), type(vehicleType), isPlane(vehicleType == ETrafficVehicleType::Plane) {
    // A helipad takes its direction from the runway too, so the two runway ends must differ for
    // either kind; equal ends leave nothing to normalize.
    const Vec2 direction = glm::normalize(site.runwayEnd - site.runwayStart);
    const Vec2 padHalf = direction * (HelipadRadius * builder.scale);
    // A helipad is a point, so helicopters get a short stretch across it: at a scale of 1 it runs
    // from 3.4 before the centre to 3.4 past it.
    start = Raised(isPlane ? site.runwayStart : site.helipad - padHalf, scenery.DrivingHeight());
    end = Raised(isPlane ? site.runwayEnd : site.helipad + padHalf, scenery.DrivingHeight());
    ahead = Raised(direction, 0);
    reach = (isPlane ? 60.f : 22.f) * builder.scale;
    // The circuit is computed from start, end, ahead and reach, so these must be set before it.
    AddCircuit();
    if (isPlane) {
        scenery.AddRunway(Flattened(start), Flattened(end));
    } else {
        scenery.AddHelipad(site.helipad, HelipadRadius * builder.scale);
    }
}

float CAirfield::AltitudeOf(ETrafficVehicleType type) {
    return type == ETrafficVehicleType::Plane ? 34.f : 27.f;
}

void CAirfield::AddCircuit() {
    const Vec3 left = -Raised(RightOf(Flattened(ahead)), 0) * reach;
    const Vec3 handle = ahead * (reach * 0.6f);
    const float altitude = AltitudeOf(type) * builder.scale;
    // Landing and take-off share the ground: aircraft touch down a tenth of the way along and lift
    // off at six tenths.
    const Vec3 liftOff = glm::mix(start, end, 0.6f);
    const Vec3 touchDown = glm::mix(start, end, 0.1f);
    const Vec3 upwind = end + ahead * reach + axis::Up * altitude;
    // The gate lies lower than the upwind point, so the downwind leg already descends: for planes
    // at a scale of 1 from 34 to 23.8 above the field.
    const Vec3 finalGate = start - ahead * reach + axis::Up * (altitude * 0.7f);

    takeOff = &builder.AddLine(start, liftOff);
    // A short handle at the ground makes the curve turn upwards almost at once, so helicopters
    // climb steeply where planes rise gradually. The approach does the same in reverse.
    climb = &builder.AddBend(liftOff, isPlane ? handle : handle * 0.2f, upwind, handle);
    // The arriving handle is the opposite of the leaving one, which makes this a U-turn to the
    // left. The base leg turns back the same way.
    crosswind = &builder.AddBend(upwind, handle, upwind + left, -handle);
    downwind = &builder.AddLine(upwind + left, finalGate + left);
    base = &builder.AddBend(finalGate + left, -handle, finalGate, handle);
    approach = &builder.AddBend(finalGate, handle, touchDown, isPlane ? handle : handle * 0.2f);
    // Joins the final gate to the upwind point without touching the ground, for aircraft that stay
    // in the air.
    overflight = &builder.AddBend(finalGate, handle, upwind, handle);
    rollOut = &builder.AddLine(touchDown, glm::mix(start, end, isPlane ? 0.9f : 0.6f));

    // Crosswind, downwind, base and overflight form a closed ring, and the base leg forks between
    // landing and another round. The roll-out gets no successor here: stations and stands lead on
    // from it.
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
        // The approach has priority over the take-off because both use the first part of the
        // runway. Helipads get no such semaphore.
        auto& tower = builder.AddSemaphore<CTrafficSemaphoreAirport>("Tower", Flattened(start));
        tower.TrafficTypes = {type};
        tower.priorityCurves = {approach};
        tower.blockedCurves = {takeOff};
        // Only the glide path counts. Whatever passes over the field shares the legs before it, and would hold every
        // take-off for as long as any plane is near.
        tower.approachLength = 0;
    }
}

auto CAirfield::StartOf(const CCurveSegmentBase& segment) -> SGate {
    return {segment.EvaluatePosition(0), glm::normalize(segment.EvaluateDerivative(0))};
}

auto CAirfield::EndOf(const CCurveSegmentBase& segment) -> SGate {
    return {segment.EvaluatePosition(1), glm::normalize(segment.EvaluateDerivative(1))};
}

// Turning is 0 for a straight flight and 4 when both ends point the wrong way. With a reach of 60
// and a distance of 120, a right angle at one end costs 120 + 120 * 1 * 1.5 = 300 instead of 120.
// The lower limit of 1 keeps the division finite for gates above one another.
float CAirfield::CostOf(const SGate& from, const SGate& to) const {
    const float distance = glm::distance(Flattened(from.position), Flattened(to.position));
    const Vec3 direction = CVector3::Normalized(to.position - from.position);
    const float turning = 2 - glm::dot(from.heading, direction) - glm::dot(direction, to.heading);
    // The less room there is for a turn, the worse it looks.
    return distance + 2 * reach * turning * (1 + reach / std::max(distance, 1.f));
}

CCurveSegmentBase& CAirfield::AddFlight(const SGate& from, const SGate& to) {
    // At most half the distance, so that on a straight flight the two handles cannot pass each
    // other. With a reach of 60, a flight of 100 gets handles of 50 and one of 300 gets 90.
    const float handle = std::min(1.5f * reach, glm::distance(from.position, to.position) / 2);
    return builder.AddBend(from.position, from.heading * handle, to.position, to.heading * handle);
}

CCurveSegmentBase& CAirfield::AddOutbound(const SGate& target) {
    // Only legs that end at full altitude are candidates; on equal costs the earlier one wins.
    CCurveSegmentBase& exit = *std::ranges::min({climb, crosswind, downwind}, {},
                                                [&](const auto* leg) { return CostOf(EndOf(*leg), target); });
    CCurveSegmentBase& outbound = AddFlight(EndOf(exit), target);
    exit.AddNextSegment(outbound);
    // Runs from one place to another pass over the field.
    if (&exit == climb) {
        // The overflight ends at the same point and in the same direction as the climb, so the
        // flight continues it without a kink.
        overflight->AddNextSegment(outbound);
    }
    return outbound;
}

CCurveSegmentBase& CAirfield::AddInbound(const SGate& origin) {
    CCurveSegmentBase& entry = *std::ranges::min({crosswind, downwind, base, approach}, {}, [&](const auto* leg) {
        // The distance from the leg to the field is added so that a leg far from the landing does
        // not win merely by being easy to reach.
        return CostOf(origin, StartOf(*leg)) + glm::distance(leg->EvaluatePosition(0), start);
    });
    CCurveSegmentBase& inbound = AddFlight(origin, StartOf(entry));
    inbound.AddNextSegment(entry);
    // Approach and overflight start at the same gate. Entering there skips the fork after the base
    // leg, so the choice has to be offered here.
    if (&entry == approach) {
        inbound.AddNextSegment(*overflight);
    }
    return inbound;
}

void CAirfield::AddHome() {
    if (!isPlane) {
        // Helicopters need no taxiway: they stop at the end of the roll-out and set off from the
        // start of the take-off.
        builder.AddStation<CTrafficStationVehicle>(type, {{rollOut, 1}, {takeOff, 0}});
        return;
    }
    // Planes set out from the hangar, and wait short of the runway while another one lands.
    const Vec3 left = -Raised(RightOf(Flattened(ahead)), 0) * CNetworkScenery::TaxiwayOffset;
    const Vec3 holdingPoint = start + left + ahead * 3.f;
    CCurveSegmentBase& taxi = builder.AddLine(holdingPoint + ahead * 12.f, holdingPoint);
    // The taxiway runs against the take-off direction, so this bend leaves backwards and arrives
    // forwards, turning the plane onto the runway.
    CCurveSegmentBase& lineUp = builder.AddBend(holdingPoint, -ahead * 8.f, start, ahead * 5.f);
    taxi.AddNextSegment(lineUp);
    lineUp.AddNextSegment(*takeOff);
    taxi.Object().Add<CTrafficCurveModifier>(ETrafficSpeedModifier::Airport);
    // No curve leads from the roll-out to the taxiway; the station bridges the gap by naming the
    // taxiway as its departure.
    builder.AddStation<CTrafficStationVehicle>(type, {{rollOut, 1}, {&taxi, 0}});
    scenery.AddAirport(Flattened(start), Flattened(ahead));
}

void CAirfield::AddApron() {
    // Planes stand beside the runway, facing away from it, and helicopters in a line beyond their pad.
    const Vec3 right = Raised(RightOf(Flattened(ahead)), 0) * (10 * builder.scale);
    const Vec3 pitch = ahead * ((isPlane ? 12.f : 9.f) * builder.scale);
    const Vec3 taxi = ahead * (6 * builder.scale);
    const Vec3 facing = isPlane ? right : taxi;
    const Vec3 middle = (start + end) / 2.f;
    const Vec3 halfRow = pitch * (CNetworkBuilder::GarageCount / 2.f);
    // The row of planes is centred on the runway's middle: with a pitch of 12 its seven stands lie
    // from -36 to 36. Helicopters start one pitch past their pad.
    const Vec3 firstStand = isPlane ? middle + right - halfRow + pitch / 2.f : middle + pitch;
    for (int bay = 0; bay < CNetworkBuilder::GarageCount; ++bay) {
        const Vec3 stand = firstStand + pitch * static_cast<float>(bay);
        const Vec3 nose = stand + facing * 0.4f;
        CCurveSegmentBase& wayIn = builder.AddBend(rollOut->EvaluatePosition(1), taxi, nose, facing);
        // Leaves against the facing direction, so the aircraft backs out of its stand before it
        // swings round to the start.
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
        // Covers the pad as well as the row beyond it, eight pitches in all.
        scenery.AddPavement(Flattened(middle - pitch / 2.f), Flattened(middle + pitch / 2.f + 2.f * halfRow),
                            glm::length(pitch));
    }
}

} // namespace tramvik
