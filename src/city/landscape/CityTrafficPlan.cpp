#include "city/landscape/CityTrafficPlan.h"

#include "city/landscape/CityLayout.h"

namespace tramvik {

namespace {

/// Beyond the camera's reach, but near enough for a vehicle to arrive while the player watches.
constexpr float EntryDistance = 100;
/// Along the quay.
constexpr float ShipLaneX = cityLayout::Shore + 3.5f;

} // namespace

STrafficPlan CityTrafficPlan() {
    using namespace cityLayout;
    STrafficPlan plan{.waterHeight = SeaLevel};
    for (const SFixedRoad& road : Roads) {
        plan.ways.push_back(
            {ETransportType::Road, {Flattened(road.from), Flattened(road.to)}, road.width >= Highway.width});
    }
    auto& railway = plan.ways.emplace_back(STrafficWay{ETransportType::Rail});
    std::ranges::transform(Railway, std::back_inserter(railway.points), Flattened);
    plan.ways.push_back({ETransportType::Sea, {{ShipLaneX, -Edge}, {ShipLaneX, Berth.z + 8}}});

    plan.truckHome = {TransferStation.x, FactoryRoad.from.z};
    plan.trainHome = Flattened(Platform) + Vec2(2.5f, 0); // so that the yard begins past the level crossing
    plan.shipHome = {ShipLaneX, Berth.z};
    plan.quayDistance = ShipLaneX - Shore;
    plan.airfields = {
        {Flattened(RunwayEast), Flattened(RunwayWest), Flattened(RunwayEast) + Vec2(-3, -2.8f)},
    };

    using enum ETrafficVehicleType;
    using At = ETrafficCityPosition;
    plan.entries = {
        {Truck, At::Highway_West_Fast, {-EntryDistance, Highway.from.z}},
        {Truck, At::Highway_West_Slow, Flattened(LowerFactoryRoad.from) + Vec2(4.5f, 0), true},
        {Truck, At::Highway_East_Fast, Flattened(Highway.to), true},
        {Truck, At::Highway_East_Slow, Flattened(AirportRoad.to), true},
        {Truck, At::Tunnel, {SouthRoad.to.x, -EntryDistance}},
        {Train, At::Railway, {-EntryDistance, Platform.z}},
        {Ship, At::Sea, {ShipLaneX, -EntryDistance}},
        {Ship, At::River, {ShipLaneX, -EntryDistance - 15}},
        {Plane, At::Air_Desert, {EntryDistance, -EntryDistance / 2}},
        {Plane, At::Air_Mountains, {EntryDistance / 2, EntryDistance}},
        {Plane, At::Air_River, {EntryDistance / 2, -EntryDistance}},
        {Helicopter, At::Air_Helicopter, {EntryDistance, -EntryDistance / 3}},
    };
    return plan;
}

} // namespace tramvik
