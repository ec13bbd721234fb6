/*
 * Creates the parts that road, rail, sea and air networks are made of, and enters them in the
 * traffic world. Curves come from one function with four nodes, and lines and bends merely work
 * out those nodes. Stations are spread over the places of the plan: the caller's stop finder says
 * where on the curves a place is served, so the curves must exist before the stations are added.
 * Premium stations also consult a table of the end points for each region and kind of vehicle.
 */
#include "traffic/network/NetworkBuilder.h"

namespace tramvik {

namespace {

/// The end points of one region's premium runs by one kind of vehicle. They follow one another in their enumeration.
struct SPremiumPositions {
    ERegion Region;
    // Helicopters have no rows of their own and use those of planes. A pair without a row, such as
    // ships in Region6, gets no premium stations.
    ETrafficVehicleType Type;
    ETrafficPremiumPosition First;
    // Values are reached by counting up from First, so a count that is too high would run into the
    // next group of the enumeration.
    int Count;
};

// clang-format off
constexpr SPremiumPositions PremiumPositions[] = {
    {ERegion::Region1, ETrafficVehicleType::Truck, ETrafficPremiumPosition::Region1_Truck_PlayerCity,    5},
    {ERegion::Region1, ETrafficVehicleType::Train, ETrafficPremiumPosition::Region1_Train_PlayerCity,    5},
    {ERegion::Region1, ETrafficVehicleType::Ship,  ETrafficPremiumPosition::Region1_Ship_PlayerCity,     4},
    {ERegion::Region1, ETrafficVehicleType::Plane, ETrafficPremiumPosition::Region1_Plane_PlayerCity,    6},
    {ERegion::Region2, ETrafficVehicleType::Truck, ETrafficPremiumPosition::Region2_Truck_City,          4},
    {ERegion::Region2, ETrafficVehicleType::Train, ETrafficPremiumPosition::Region2_Train_Tunnel,        3},
    {ERegion::Region2, ETrafficVehicleType::Ship,  ETrafficPremiumPosition::Region2_Ship_SouthRiver,     3},
    {ERegion::Region2, ETrafficVehicleType::Plane, ETrafficPremiumPosition::Region2_Plane,               3},
    {ERegion::Region3, ETrafficVehicleType::Truck, ETrafficPremiumPosition::Region3_Truck_Tunnel,        3},
    {ERegion::Region3, ETrafficVehicleType::Train, ETrafficPremiumPosition::Region3_Train_RailwayDepot,  2},
    {ERegion::Region3, ETrafficVehicleType::Ship,  ETrafficPremiumPosition::Region3_Ship_SouthRiver,     1},
    {ERegion::Region3, ETrafficVehicleType::Plane, ETrafficPremiumPosition::Region3_Plane_West,          2},
    {ERegion::Region4, ETrafficVehicleType::Truck, ETrafficPremiumPosition::Region4_Truck_ParkingLot,    2},
    {ERegion::Region4, ETrafficVehicleType::Train, ETrafficPremiumPosition::Region4_Train_NorthTunnel,   2},
    {ERegion::Region4, ETrafficVehicleType::Ship,  ETrafficPremiumPosition::Region4_Ship_EastRiver,      2},
    {ERegion::Region4, ETrafficVehicleType::Plane, ETrafficPremiumPosition::Region4_Plane_North,         2},
    {ERegion::Region5, ETrafficVehicleType::Truck, ETrafficPremiumPosition::Region5_Truck_ExitEast,      5},
    {ERegion::Region5, ETrafficVehicleType::Train, ETrafficPremiumPosition::Region5_Train_ExitSouth,     1},
    {ERegion::Region5, ETrafficVehicleType::Ship,  ETrafficPremiumPosition::Region5_Ship_ExitSouthRiver, 2},
    {ERegion::Region5, ETrafficVehicleType::Plane, ETrafficPremiumPosition::Region5_Plane_South,         1},
    {ERegion::Region6, ETrafficVehicleType::Truck, ETrafficPremiumPosition::Region6_Truck_South,         4},
    {ERegion::Region6, ETrafficVehicleType::Train, ETrafficPremiumPosition::Region6_Train_Bakery,        3},
    {ERegion::Region6, ETrafficVehicleType::Plane, ETrafficPremiumPosition::Region6_Plane_South,         1},
    {ERegion::Region7, ETrafficVehicleType::Truck, ETrafficPremiumPosition::Region7_Truck_North,         3},
    {ERegion::Region7, ETrafficVehicleType::Train, ETrafficPremiumPosition::Region7_Train_North,         3},
    {ERegion::Region7, ETrafficVehicleType::Ship,  ETrafficPremiumPosition::Region7_Ship_South,          2},
    {ERegion::Region7, ETrafficVehicleType::Plane, ETrafficPremiumPosition::Region7_Plane_A,             2},
    {ERegion::Region8, ETrafficVehicleType::Truck, ETrafficPremiumPosition::Region8_Truck_North,         3},
    {ERegion::Region8, ETrafficVehicleType::Train, ETrafficPremiumPosition::Region8_Train_North,         3},
    {ERegion::Region8, ETrafficVehicleType::Ship,  ETrafficPremiumPosition::Region8_Ship_South,          2},
    {ERegion::Region8, ETrafficVehicleType::Plane, ETrafficPremiumPosition::Region8_Plane_A,             1},
    {ERegion::Region9, ETrafficVehicleType::Truck, ETrafficPremiumPosition::Region9_Truck_North,         3},
    {ERegion::Region9, ETrafficVehicleType::Train, ETrafficPremiumPosition::Region9_Train_North,         3},
    {ERegion::Region9, ETrafficVehicleType::Ship,  ETrafficPremiumPosition::Region9_Ship_South,          2},
    {ERegion::Region9, ETrafficVehicleType::Plane, ETrafficPremiumPosition::Region9_Plane_A,             1},
};
// clang-format on

} // namespace

// Plan and world are kept as references and must outlive the builder. The curves are gathered
// under one child object, which is made here.
CNetworkBuilder::CNetworkBuilder(CTrafficWorld& traffic, const STrafficPlan& layout, float trafficScale)
    : plan(layout), scale(trafficScale), world(traffic), curves(traffic.Object().CreateChild("Curves")) {}

// Each curve gets an object of its own, because stations and modifiers are later added to that
// object. The world's list holds only a pointer to it.
CCurveSegmentBase& CNetworkBuilder::AddCurve(const std::array<CCurveNode, 4>& nodes) {
    return *world.Curves.emplace_back(&curves.CreateChild("Curve").Add<CCurveSegmentBezier>(nodes));
}

CCurveSegmentBase& CNetworkBuilder::AddLine(Vec3 from, Vec3 to, Vec2 sizes) {
    // With its inner nodes at the thirds, a cubic curve runs at an even pace, so a share of the
    // line is also a share of its length. From 0 to 30 the nodes lie at 0, 10, 20 and 30, and a
    // share of 0.5 gives 15.
    const Vec3 third = (to - from) / 3.f;
    return AddCurve({{{from, sizes.x}, {from + third}, {to - third}, {to, sizes.y}}});
}

CCurveSegmentBase& CNetworkBuilder::AddBend(Vec3 from, Vec3 leaving, Vec3 to, Vec3 arriving) {
    // Both handles point in the direction of travel, which is why the second is subtracted:
    // arriving at 10 with a handle of 3 puts the inner node at 7. A zero handle would leave that
    // end without a direction.
    return AddCurve({{{from}, {from + leaving}, {to - arriving}, {to}}});
}

CTrafficStationGarage& CNetworkBuilder::AddGarage(ETrafficVehicleType type, int index, CCurveSegmentBase& wayIn,
                                                  CCurveSegmentBase& wayOut) {
    // Vehicles stop partway along the way in and leave from the start of the way out. Bays count
    // from 0 but garage positions from 1, so bay 6 becomes position 7.
    return AddStation<CTrafficStationGarage>(type, {{&wayIn, CTrafficStationGarage::StopShare}, {&wayOut, 0}},
                                             static_cast<ETrafficGaragePosition>(index + 1));
}

// A place gets at most one station for each type: a contract comes before a material, and a place
// with neither is passed over. The stop finder must return an arrival segment, as the station is
// added to that segment's object.
void CNetworkBuilder::AddWorkStations(ETrafficVehicleType type, StopFinder stopAt) {
    for (const STrafficPlace& place : plan.places) {
        if (!HasAnyFlag(place.accepts, TransportOf(type))) {
            continue;
        }
        if (place.contract == EContractPosition::Region3_VipChalletPosition && type == ETrafficVehicleType::Train) {
            // Only trains get this kind of station here; other vehicles fall through to the
            // ordinary contract. The second departure can be set only afterwards, because it is
            // asked of the station itself.
            auto& chalet = AddStation<CTrafficStationContractChalet>(type, stopAt(place), place.contract);
            chalet.secondaryDepartureSegment = chalet.CurveSegment();
        } else if (place.contract != EContractPosition::None) {
            AddStation<CTrafficStationContract>(type, stopAt(place), place.contract);
        } else if (place.material != EMaterialId::None) {
            AddStation<CTrafficStationMaterial>(type, stopAt(place), place.material);
        }
    }
}

void CNetworkBuilder::AddPremiumStations(ETrafficVehicleType type, StopFinder stopAt) {
    // Only the table lookup treats helicopters as planes. Places and stations still go by the real
    // type.
    const ETrafficVehicleType kind = type == ETrafficVehicleType::Helicopter ? ETrafficVehicleType::Plane : type;
    for (const SPremiumPositions& positions : PremiumPositions) {
        if (positions.Type != kind) {
            continue;
        }
        const std::vector<const STrafficPlace*> places = PlacesFromWestToEast(positions.Region, type);
        // Without places there is nothing to index, so the region's end points are left out for
        // this type.
        if (places.empty()) {
            continue;
        }
        for (int index = 0; index < positions.Count; ++index) {
            // Takes the middle of equal shares of the row. Ten places and five end points give
            // places 1, 3, 5, 7 and 9; two places give 0, 0, 1, 1 and 1, so places repeat when
            // they are few. The index stays below the number of places.
            const STrafficPlace& place = *places[(2 * index + 1) * places.size() / (2 * positions.Count)];
            const auto position = static_cast<ETrafficPremiumPosition>(ToUnderlying(positions.First) + index);
            AddStation<CTrafficStationPremium>(type, stopAt(place), position).ActiveRegion = positions.Region;
        }
    }
}

std::vector<const STrafficPlace*> CNetworkBuilder::PlacesFromWestToEast(ERegion region,
                                                                        ETrafficVehicleType type) const {
    // Points into the plan's own list, so the plan must not change while the result is in use.
    std::vector<const STrafficPlace*> places;
    for (const STrafficPlace& place : plan.places) {
        if (place.region == region && HasAnyFlag(place.accepts, TransportOf(type))) {
            places.push_back(&place);
        }
    }
    // Stable, so that places with the same x keep the order of the plan and end points land on the
    // same places each time.
    std::ranges::stable_sort(places, {}, [](const STrafficPlace* place) { return place->center.x; });
    return places;
}

} // namespace tramvik
