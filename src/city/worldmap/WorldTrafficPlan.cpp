/*
 * Builds the traffic plan of one continent: flat polylines for road, rail and sea, the places
 * vehicles can serve, and the home points. Ways are worked out on a straight continent, with x
 * lengthwise and z across it, and bent as each point is made. Site and depot positions are taken
 * as they come, with no bending here.
 */
#include "city/worldmap/WorldTrafficPlan.h"

#include "city/worldmap/WorldLayout.h"
#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticWorldBuildings.h"

namespace tramvik {

namespace {

/// The road lies this far to one side of a corridor's or a link's middle, and the railway as far to the other.
constexpr float WayOffset = 6;
// Measured along x to either side of the airfield, so the runway is 46 long before bending.
constexpr float RunwayHalfLength = 23;

// Drops the height: in the returned Vec2, y holds the world's z.
Vec2 BentPoint(EContinent continent, float x, float z) {
    const Vec3 point = WorldLayout::Bend(continent, {x, 0, z});
    return {point.x, point.z};
}

/// Where a way along the continent at `z` is at `x`. It is straight from the edge of one column to the next, so that
/// no corner comes near a link.
Vec2 OnWay(EContinent continent, float x, float z) {
    // Rounding down, not towards zero, keeps this right west of the origin: a quarter column below
    // zero gives the edge at minus one column and a fraction of 0.75.
    const float west = std::floor(x / WorldLayout::ColumnWidth) * WorldLayout::ColumnWidth;
    return glm::mix(BentPoint(continent, west, z), BentPoint(continent, west + WorldLayout::ColumnWidth, z),
                    (x - west) / WorldLayout::ColumnWidth);
}

std::vector<Vec2> Lengthwise(EContinent continent, float west, float east, float z) {
    constexpr float Step = WorldLayout::ColumnWidth;
    std::vector<Vec2> points{OnWay(continent, west, z)};
    // Inner points sit on column edges, at least half a column from both ends, so no tiny segments
    // arise. Starting 0.3 columns in, the first is at edge 1; starting 0.6 in, it is at edge 2. A
    // short way has just its two ends.
    for (float x = std::round(west / Step + 1) * Step; x < east - Step / 2; x += Step) {
        points.push_back(OnWay(continent, x, z));
    }
    points.push_back(OnWay(continent, east, z));
    return points;
}

/// A ring along both corridors, with a rung at each link. The road runs outside the railway.
void AddLadder(STrafficPlan& plan, EContinent continent, ETransportType kind, float outwards) {
    // Needs at least one link, and the links in order from west to east, since the first and last
    // set the ends of the ring.
    const std::vector<float> links = WorldLayout::Links(continent);
    const float south = WorldLayout::SouthCorridorZ - outwards;
    const float north = WorldLayout::NorthCorridorZ + outwards;
    const float west = links.front() - outwards;
    const float east = links.back() + outwards;
    plan.ways.push_back({kind, Lengthwise(continent, west, east, south)});
    plan.ways.push_back({kind, Lengthwise(continent, west, east, north)});
    for (const float link : links) {
        // The last rung is mirrored to close the ring on the east. For a link at 100, the road (6)
        // gets x 94 and the railway (-6) gets 106; at the last link they swap to 106 and 94.
        const float x = link == links.back() ? east : link - outwards;
        plan.ways.push_back({kind, {OnWay(continent, x, south), OnWay(continent, x, north)}});
    }
}

void AddShippingLanes(STrafficPlan& plan, EContinent continent) {
    const float east = WorldLayout::Length(continent) + WorldLayout::ColumnWidth;
    std::vector<Vec2> lane = Lengthwise(continent, WorldLayout::WestSeaX, east, WorldLayout::SeaLaneZ);
    // The sea lane now runs from east to west, so the river leg can carry on from its western end
    // as one unbroken way.
    std::ranges::reverse(lane);
    for (const Vec2& point : Lengthwise(continent, WorldLayout::WestSeaX, east, WorldLayout::RiverZ)) {
        lane.push_back(point);
    }
    plan.ways.push_back({ETransportType::Sea, std::move(lane)});
}

void AddPlaces(STrafficPlan& plan, const SWorldSite& site) {
    const Vec2 center{site.Position().x, site.Position().z};
    const auto* building = CConfigStatic::WorldBuildings().GetBuilding(site.building);
    // A building that generates nothing gives one place open to all transport, even where the site
    // also has a contract position.
    if (building && building->GeneratedMaterial == EMaterialId::None) {
        plan.places.push_back({center, ETransportType::All, site.region});
        return;
    }
    if (site.position != EContractPosition::None) {
        const Vec3 depot = site.DepotPosition();
        plan.places.push_back(
            {center, site.Transport(), site.region, site.position, EMaterialId::None, {depot.x, depot.z}});
    }
    // A site with both a contract position and a generating building gets two places at the same
    // center, one for each role.
    if (building) {
        plan.places.push_back(
            {center, building->AcceptedTransport, site.region, EContractPosition::None, building->GeneratedMaterial});
    }
}

} // namespace

STrafficPlan WorldTrafficPlan(EContinent continent) {
    STrafficPlan plan{.waterHeight = WorldLayout::WaterLevel};
    AddLadder(plan, continent, ETransportType::Road, WayOffset);
    AddLadder(plan, continent, ETransportType::Rail, -WayOffset);
    AddShippingLanes(plan, continent);
    for (const SWorldRegion& region : WorldLayout::Regions(continent)) {
        for (const SWorldSite& site : WorldLayout::Sites(region.region)) {
            AddPlaces(plan, site);
        }
    }

    const float home = WorldLayout::Home(continent).Plan().x;
    // The offsets match those of AddLadder, which puts the southern road at minus WayOffset and
    // the southern railway at plus WayOffset.
    plan.truckHome = OnWay(continent, home, WorldLayout::SouthCorridorZ - WayOffset);
    plan.trainHome = OnWay(continent, home, WorldLayout::SouthCorridorZ + WayOffset);
    plan.shipHome = OnWay(continent, home, WorldLayout::RiverZ);

    // The airfield comes from the first region in the list, not from the home region, so the list
    // must not be empty.
    const Vec3 airfield = WorldLayout::Regions(continent).front().Airfield();
    plan.runwayStart = BentPoint(continent, airfield.x - RunwayHalfLength, airfield.z - 3);
    plan.runwayEnd = BentPoint(continent, airfield.x + RunwayHalfLength, airfield.z - 3);
    plan.helipad = BentPoint(continent, airfield.x + RunwayHalfLength, airfield.z + 7);
    return plan;
}

} // namespace tramvik
