/*
 * Translates the fixed landmarks of the city into a traffic plan: the ways, the homes of the
 * vehicles and the points far outside where they come in. Positions are flattened to the ground,
 * so a plan's y is the layout's z.
 */
#include "traffic/network/CityTrafficPlan.h"

#include "city/landscape/CityLayout.h"

namespace tramvik {

namespace {

/// Beyond the camera's reach, but near enough for a vehicle to arrive while the player watches.
constexpr float EntryDistance = 100;
/// Along the quay.
constexpr float ShipLaneX = cityLayout::Shore + 3.5f;

Vec2 PlanPoint(Vec3 point) {
    return {point.x, point.z};
}

} // namespace

STrafficPlan CityTrafficPlan() {
    using namespace cityLayout;
    STrafficPlan plan{.waterHeight = SeaLevel};
    for (const SFixedRoad& road : Roads) {
        // The last value marks a highway, judged by width alone: a road as wide as the highway
        // counts as one.
        plan.ways.push_back(
            {ETransportType::Road, {PlanPoint(road.from), PlanPoint(road.to)}, road.width >= Highway.width});
    }
    auto& railway = plan.ways.emplace_back(STrafficWay{ETransportType::Rail});
    // Filled before the next way is added, since a growing list may move the element behind the
    // reference.
    std::ranges::transform(Railway, std::back_inserter(railway.points), PlanPoint);
    // The lane runs 8 past the berth, so ships do not stop at its very end.
    plan.ways.push_back({ETransportType::Sea, {{ShipLaneX, -Edge}, {ShipLaneX, Berth.z + 8}}});

    plan.truckHome = {TransferStation.x, FactoryRoad.from.z};
    plan.trainHome = PlanPoint(Platform) + Vec2(2.5f, 0); // so that the yard begins past the level crossing
    plan.shipHome = {ShipLaneX, Berth.z};
    plan.runwayStart = PlanPoint(RunwayEast);
    plan.runwayEnd = PlanPoint(RunwayWest);
    plan.helipad = PlanPoint(RunwayEast) + Vec2(-3, -2.8f);

    plan.truckEntry = {-EntryDistance, Highway.from.z};
    plan.trainEntry = {-EntryDistance, Platform.z};
    plan.shipEntry = {ShipLaneX, -EntryDistance};
    plan.airEntry = {EntryDistance, -EntryDistance / 2};
    // Reuses the truck entry, which must be set by now.
    plan.roadEnds = {{ETrafficCityPosition::Highway_West_Fast, plan.truckEntry},
                     {ETrafficCityPosition::Highway_West_Slow, PlanPoint(LowerFactoryRoad.from) + Vec2(6, 0)},
                     {ETrafficCityPosition::Highway_East_Fast, PlanPoint(Highway.to)},
                     {ETrafficCityPosition::Highway_East_Slow, PlanPoint(AirportRoad.to)},
                     {ETrafficCityPosition::Tunnel, {SouthRoad.to.x, -EntryDistance}}};
    return plan;
}

} // namespace tramvik
