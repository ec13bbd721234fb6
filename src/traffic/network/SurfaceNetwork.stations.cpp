/*
 * Gives runs their ends: homes, yards, lay-bys, platforms, berths and city entries, each as a stop
 * with a point to arrive at and mostly one to depart from. PlanStops makes the cuts before the
 * lanes are laid, and the rest hangs segments on the finished lanes. AddHome counts steps through
 * the network, and the continent's stops use those counts to choose the side that vehicles from
 * home reach sooner, so homes come first. Spots are found again through the same Nearest query and
 * KeyOf, which ties a place to the lay-by planned for it.
 */
#include "traffic/network/SurfaceNetwork.h"

#include "traffic/effects/TrafficParticle.h"
#include "traffic/network/NetworkScenery.h"
#include "traffic/semaphores/TrafficSemaphorePriority.h"
#include "traffic/semaphores/TrafficSemaphoreSimple.h"

namespace tramvik {

namespace {

/// From the middle of a lay-by to where trucks leave the road.
constexpr float LayByReach = 10.5f;
constexpr float HalfTrain = 11;
constexpr float HomeHallLength = 13;
/// A ship is never animated in or out, so it dwindles along this much of its lane.
constexpr float ShipFadeLength = 9;
/// Longer than any ship, which begins a run with all of its length on the path.
constexpr float ShipRunUp = 14;

} // namespace

// Trains need no cuts here, since a platform's stop may lie anywhere within a piece.
void CSurfaceNetwork::PlanStops() {
    const auto planLayBy = [&](Vec2 roadside) {
        // The key comes from the spot as Nearest gives it, not from the one Cut returns, because
        // LayByStop repeats the same query. It drops fractions, so places at 52.3 and 52.9 on one
        // edge share a lay-by.
        if (const SSpot spot = graph.Nearest(roadside); !layBys.contains(KeyOf(spot))) {
            layBys[KeyOf(spot)] = {Cut({spot.edge, spot.along - LayByReach}),
                                   Cut({spot.edge, spot.along + LayByReach})};
            // Splits the lane beside the bays, so that AddLayBy can treat its first and last
            // stretch apart. For a spot at 50 the three cuts are 39.5, 50 and 60.5.
            Cut(spot);
        }
    };
    for (const STrafficPlace& place : builder.plan.places) {
        if (!HasAnyFlag(place.accepts, TransportOf(type))) {
            continue;
        }
        if (type == ETrafficVehicleType::Ship) {
            Cut(graph.Nearest(place.center));
        } else if (type == ETrafficVehicleType::Truck) {
            planLayBy(place.roadside);
        }
    }
    if (type == ETrafficVehicleType::Truck) {
        for (const STrafficEnviroPlace& place : builder.plan.enviroPlaces) {
            planLayBy(place.roadside);
        }
    }
}

// Both lanes lead into one arrival stub and out of one departure stub between them, so a single
// stop serves runs in either direction. The cut must come from Cut, and the lanes must be laid.
SStop CSurfaceNetwork::AddStubs(SSpot cut) {
    constexpr float StubLength = 0.1f;
    const bool isShip = type == ETrafficVehicleType::Ship;
    const Vec3 middle = Raised(graph.edges[cut.edge].At(cut.along), height);
    const Vec3 stubEnd = middle + Heading(cut.edge, true) * (StubLength * scale);
    CCurveSegmentBase& arrival = builder.AddLine(middle, stubEnd, Vec2(isShip ? 0 : 1));
    CCurveSegmentBase& departure = builder.AddLine(middle, stubEnd, Vec2(isShip ? 0 : 1));
    for (const bool forward : {true, false}) {
        CCurveSegmentBase* wayIn = &LaneInto(cut, forward);
        CCurveSegmentBase* wayOut = &LaneOutOf(cut, forward);
        if (isShip) {
            // For a forward lane with its cut at 100 and a scale of 1, a ship fades out from 100
            // to 109. A new one starts on the run-up from 77 to 91, still at no size, and grows
            // from 91 to 100, where it joins the lane. The backward lane mirrors this.
            const Vec3 here = LanePosition(cut.edge, cut.along, forward);
            const Vec3 step = Heading(cut.edge, forward) * scale;
            const Vec3 fadeStart = here - step * ShipFadeLength;
            CCurveSegmentBase& fadeOut = builder.AddLine(here, here + step * ShipFadeLength, {1, 0});
            CCurveSegmentBase& fadeIn = builder.AddLine(fadeStart, here, {0, 1});
            CCurveSegmentBase& runUp = builder.AddLine(fadeStart - step * ShipRunUp, fadeStart, {0, 0});
            // The exchange links the lane to the fade and makes the fade the new end, so the
            // shared lines after the block attach the stub to it. The way out is swapped likewise.
            std::exchange(wayIn, &fadeOut)->AddNextSegment(fadeOut);
            runUp.AddNextSegment(fadeIn);
            fadeIn.AddNextSegment(*std::exchange(wayOut, &runUp));
        }
        wayIn->AddNextSegment(arrival);
        departure.AddNextSegment(*wayOut);
    }
    return {{&arrival, 1}, {&departure, 0}};
}

// The steps start from the departure stub, from which runs set out in both directions.
void CSurfaceNetwork::AddHome(SSpot cut) {
    const auto& home = builder.AddStation<CTrafficStationVehicle>(type, AddStubs(cut));
    CountStepsFrom(home.DepartureSegment());
    if (!builder.IsCity() && type != ETrafficVehicleType::Ship) {
        // The hall gets the lanes themselves and not the stubs, since vehicles that merely pass
        // through are under its roof as well.
        const std::array stops{SStop{{&LaneInto(cut, true), 1}, {&LaneOutOf(cut, true), 0}},
                               SStop{{&LaneInto(cut, false), 1}, {&LaneOutOf(cut, false), 0}}};
        AddHall(cut, stops, HomeHallLength, 0);
    }
}

// Relies on `home` being a cut of this network, as LaneInto needs one. The forward lane that ends
// there is what gets blocked.
void CSurfaceNetwork::AddFirstTrip(SSpot home) {
    if (builder.World() != ETrafficWorld::Continent1 || type != ETrafficVehicleType::Truck) {
        return;
    }
    auto& semaphore =
        builder.AddSemaphore<CTrafficSemaphoreTutorial>("FirstTrip", graph.edges[home.edge].At(home.along));
    semaphore.TrafficTypes = {type};
    semaphore.tutorial = ETutorialState::FirstDispatcherOnTheWay;
    semaphore.blockedCurves = {&LaneInto(home, true)};
}

void CSurfaceNetwork::AddHall(SSpot spot, std::span<const SStop> stops, float length, float inset) {
    const CWayGraph::SEdge& way = graph.edges[spot.edge];
    scenery.AddTerminal(type, way.At(spot.along + inset * scale), way.direction, length);
    // No smoke rises through its roof.
    const auto shareIndoors = [&](const CCurveSegmentBase& lane) {
        // The range covers half the hall, its shift and one unit to spare. A home hall of 13 gives
        // 7.5 units, a quarter of a piece 30 long: smoke stops at a share of 0.75 on the way in
        // and returns at 0.25 on the way out. On a shorter piece the whole of it is covered.
        return (length / 2 + std::abs(inset) + 1) * scale / lane.CurveLength();
    };
    for (const auto& [wayIn, wayOut] : stops) {
        wayIn.segment->Object().Add<CTrafficParticleModifier>(*wayIn.segment).disabledRange = {
            wayIn.share - shareIndoors(*wayIn.segment), 1};
        wayOut.segment->Object().Add<CTrafficParticleModifier>(*wayOut.segment).disabledRange = {
            0, wayOut.share + shareIndoors(*wayOut.segment)};
    }
}

// Searches breadth first, so each segment gets the smallest number of segments from home, whatever
// their lengths. It does not go through ways that need a contract. The loop goes by index because
// push_back may move the queue's elements.
void CSurfaceNetwork::CountStepsFrom(CCurveSegmentBase& home) {
    Curves queue{&home};
    stepsFromHome[&home] = 0;
    for (size_t next = 0; next < queue.size(); ++next) {
        for (CCurveSegmentBase* successor : queue[next]->NextSegmentData) {
            const auto* modifier = successor->Object().Find<CTrafficCurveModifier>();
            const bool isOpen = !modifier || modifier->RequiredContract == EStoryContract::None;
            // try_emplace leaves an existing count alone. This ends the search on loops, and keeps
            // a later call for a branch from replacing counts made from home.
            if (isOpen && stepsFromHome.try_emplace(successor, stepsFromHome[queue[next]] + 1).second) {
                queue.push_back(successor);
            }
        }
    }
}

// A lane that cannot be reached counts as farthest. On a tie, also when neither is reachable,
// forward wins.
bool CSurfaceNetwork::ArrivesForward(SSpot spot) const {
    const auto steps = [&](bool forward) {
        const auto found = stepsFromHome.find(LaneAt(spot, forward).segment);
        return found == stepsFromHome.end() ? std::numeric_limits<int>::max() : found->second;
    };
    return steps(true) <= steps(false);
}

// The bays lie side by side to the right of the forward lane, which fans out to them. For trucks
// at a scale of 1 the mouths are 7.7 units past the cut, the first bay is 2.94 to the right of the
// lane and the next 5.04.
void CSurfaceNetwork::AddYard(SSpot cut) {
    const CWayGraph::SEdge& way = graph.edges[cut.edge];
    const Vec3 ahead = Heading(cut.edge, true);
    const Vec3 right = Raised(RightOf(way.direction), 0);
    const float bayLength = measures.bayLength * scale;
    const float fanLength = bayLength * 0.7f;
    for (int bay = 0; bay < CNetworkBuilder::GarageCount; ++bay) {
        const float offset = measures.bayPitch * scale * (static_cast<float>(bay) + 1.4f);
        const Vec3 mouth = LanePosition(cut.edge, cut.along, true) + ahead * fanLength + right * offset;
        const Vec3 end = mouth + ahead * bayLength;
        CCurveSegmentBase& wayIn = builder.AddLine(mouth, end);
        // The way out is a segment of its own, which starts part of the way down the bay and runs
        // back to the mouth, against the way in.
        CCurveSegmentBase& wayOut =
            builder.AddLine(mouth + ahead * bayLength * CTrafficStationGarage::StopShare, mouth);
        scenery.AddLane(type, AddTurn(LaneInto(cut, true), wayIn));
        scenery.AddLane(type, wayIn);
        scenery.AddBay(type, Flattened(mouth), Flattened(end), measures.bayPitch);
        // Leaves by the backward lane of the same cut, so vehicles go back the way they came.
        AddTurn(wayOut, LaneOutOf(cut, false));
        builder.AddGarage(type, bay, wayIn, wayOut);
    }
    if (type == ETrafficVehicleType::Ship) {
        // Across the ends of the bays, with a little water between.
        const Vec2 onLane = way.At(cut.along + fanLength + bayLength + (1 + CNetworkScenery::MoleWidth / 2) * scale);
        // Reaches one pitch beyond the last bay. Along the way, at a scale of 1, the bays end 37.4
        // units past the cut and the middle of the mole is at 40.4; with half its width of 2, that
        // leaves 1 unit of water.
        const float reach = (measures.laneOffset + measures.bayPitch * (CNetworkBuilder::GarageCount + 1.4f)) * scale;
        scenery.AddMole(onLane - Flattened(right) * builder.plan.quayDistance, onLane + Flattened(right) * reach);
    }
}

void CSurfaceNetwork::AddCityStations(SSpot yard) {
    for (const STrafficPlan::SCityEntry& entry : builder.plan.entries) {
        if (entry.type == type) {
            // Vehicles arrive heading away from the yard, and set off back towards it.
            const SSpot spot = graph.Nearest(entry.point);
            const Vec2 outwards = entry.point - graph.edges[yard.edge].At(yard.along);
            const bool forward = glm::dot(outwards, graph.edges[spot.edge].direction) > 0;
            // Both points are at the same spot on opposite lanes, so a vehicle vanishes on one and
            // its return starts on the other.
            const SStop stop{LaneAt(spot, forward), LaneAt(spot, !forward)};
            builder.AddStation<CTrafficStationCity>(type, stop, entry.position);
            if (entry.hasHall) {
                // They grow in front of their stop, and have to be done by the door.
                constexpr float Length = 17;
                // This is 5.9, which puts the stop 2.6 units from the far end of the hall and 14.4
                // from the door on the yard's side. AddHall measures the shift along the way,
                // hence the change of sign with the direction.
                constexpr float Inset = Length / 2 - 2.6f;
                AddHall(spot, std::array{stop}, Length, forward ? -Inset : Inset);
            }
        }
    }
}

// At a scale of 1, cuts at 39.5 and 60.5 put the bay from 45 to 55, which leaves 5.5 units at
// either end for the turns in and out.
void CSurfaceNetwork::AddLayBy(SLayBy& layBy) {
    const int edge = layBy.from.edge;
    const CWayGraph::SEdge& way = graph.edges[edge];
    const float middle = (layBy.from.along + layBy.to.along) / 2;
    Curves exits;
    for (const bool forward : {true, false}) {
        const Vec3 ahead = Heading(edge, forward);
        const Vec3 centre =
            LanePosition(edge, middle, forward) + Raised(RightOf(Flattened(ahead)), 0) * CNetworkScenery::LayByWidth;
        const Vec3 half = ahead * (CNetworkScenery::LayByLength / 2);
        CCurveSegmentBase& bay = builder.AddLine(centre - half, centre + half);
        AddTurn(LaneInto(layBy.Start(forward), forward), bay);
        // Trucks rejoin the road where those of the other direction turn off. The exit for forward
        // traffic is stored first, and the loop further down relies on that.
        exits.push_back(&AddTurn(bay, LaneOutOf(layBy.Start(!forward), forward)));
        (forward ? layBy.forward : layBy.backward) = &bay;
    }
    scenery.AddLayBy(way.At(middle), way.direction);

    // Trucks leave a bay in turn with those on the road: onto their lane, or round into the other bay to head back.
    auto& semaphore = builder.AddSemaphore<CTrafficSemaphoreSimple>("LayBy", way.At(middle));
    semaphore.TrafficTypes = {type};
    semaphore.heedsPriority = false;
    // These join the end of each bay to the start of the other, so a truck can head back without
    // entering the road.
    const std::array turns{&AddTurn(layBy.Bay(true), layBy.Bay(false)), &AddTurn(layBy.Bay(false), layBy.Bay(true))};
    for (const bool forward : {true, false}) {
        CCurveSegmentBase& exit = *exits[forward ? 0 : 1];
        const CCurveSegmentBase& firstHalf = LaneOutOf(layBy.Start(forward), forward);
        // Whoever is beside the bay can no longer stop for them. One who only comes near may be held up by the queue
        // for the bay, and must not shut it.
        auto& passing = builder.AddSemaphore<CTrafficSemaphorePriority>("Passing", way.At(middle));
        passing.TrafficTypes = {type};
        passing.blockedShare = 0.001f;
        // This is the last piece of the lane before the bay's exit joins it. The first piece
        // beside the bay is handled by the gates and claims below.
        passing.priorityCurves = {&LaneInto(layBy.Start(!forward), forward)};
        passing.blockedCurves = {&exit, turns[0], turns[1]};
        for (const CCurveSegmentBase* wayOut : passing.blockedCurves) {
            semaphore.AddGate(*wayOut, firstHalf);
            semaphore.AddClaim(firstHalf, *wayOut);
        }
    }
}

// The lanes are laid by now, so berths have to use cuts that exist; AddStubs and LaneInto would
// not work at a spot between them.
void CSurfaceNetwork::AddContinentStations() {
    if (type == ETrafficVehicleType::Ship) {
        builder.AddWorkStations(type, [&](const STrafficPlace& place) { return BerthStop(place.center); });
        // Those on show sail from one to any other.
        const STrafficWay* river = graph.edges[graph.Nearest(builder.plan.shipHome).edge].way;
        builder.AddPremiumStations(type,
                                   [&](const STrafficPlace& place) { return AddStubs(BerthAt(place.center, river)); });
        return;
    }
    const auto stopAt = [&](const STrafficPlace& place) {
        return type == ETrafficVehicleType::Truck ? LayByStop(place.roadside) : PlatformStop(place.roadside);
    };
    builder.AddWorkStations(type, stopAt);
    builder.AddPremiumStations(type, stopAt);
    if (type == ETrafficVehicleType::Truck) {
        for (const STrafficEnviroPlace& place : builder.plan.enviroPlaces) {
            auto& station = builder.AddStation<CTrafficStationEnviro>(type, LayByStop(place.roadside), place.position);
            station.ActiveRegion = place.activeRegion;
            station.DisableRegion = place.disableRegion;
            station.RequiredContract = place.requiredContract;
        }
    }
}

// Trucks and trains shrink away, and come back on the other side, facing home.

SStop CSurfaceNetwork::LayByStop(Vec2 roadside) const {
    // Throws if no lay-by was planned for this spot, so every roadside used here must have gone
    // through PlanStops. The run ends at the end of one bay, and the next begins at the start of
    // the bay opposite.
    const SSpot spot = graph.Nearest(roadside);
    const SLayBy& layBy = layBys.at(KeyOf(spot));
    const bool forward = ArrivesForward(spot);
    return {{&layBy.Bay(forward), 1}, {&layBy.Bay(!forward), 0}};
}

SStop CSurfaceNetwork::PlatformStop(Vec2 roadside) {
    const SSpot spot = graph.Nearest(roadside);
    const CWayGraph::SEdge& way = graph.edges[spot.edge];
    // Several places may share a spot, but the platform is drawn for the first. It stands on the
    // side of the track away from `roadside`, which must not lie on the track itself, or there is
    // no direction to normalize.
    if (furnishedStops.insert(KeyOf(spot)).second) {
        const Vec2 middle = way.At(spot.along);
        scenery.AddPlatform(middle, glm::normalize(middle - roadside));
    }
    const bool forward = ArrivesForward(spot);
    // For a platform at 50 the stop is at 61 if trains arrive forward and at 39 if not, so that
    // the train stands along the platform and not with its front at the middle.
    const SSpot farEnd{spot.edge, spot.along + (forward ? HalfTrain : -HalfTrain)};
    return {LaneAt(farEnd, forward), LaneAt(farEnd, !forward)};
}

auto CSurfaceNetwork::BerthAt(Vec2 point, const STrafficWay* way) const -> SSpot {
    const SSpot spot = graph.Nearest(point, way);
    const std::vector<float>& cuts = lanes[spot.edge].cuts;
    // Leaves out the outer cuts, since LaneInto and LaneOutOf need a piece of the edge on either
    // side. The edge must have at least one inner cut, or there is nothing to choose from.
    return {spot.edge, *std::ranges::min_element(cuts.begin() + 1, cuts.end() - 1, {},
                                                 [&](float cut) { return std::abs(cut - spot.along); })};
}

SStop CSurfaceNetwork::BerthStop(Vec2 point) {
    // A ship stays in view, so it turns round.
    const SSpot spot = BerthAt(point);
    const bool forward = ArrivesForward(spot);
    CCurveSegmentBase& berth = LaneInto(spot, forward);
    // The turn is added once per berth, however many places use it; another call would link a
    // second turn to the same lane.
    if (furnishedStops.insert(KeyOf(spot)).second) {
        CCurveSegmentBase& turn = AddTurn(berth, LaneOutOf(spot, !forward));
        turn.Object().Add<CTrafficParticleModifier>(turn);
    }
    // Gives no point of departure, as the ship sets off again from where it lies.
    return {{&berth, 1}};
}

} // namespace tramvik
