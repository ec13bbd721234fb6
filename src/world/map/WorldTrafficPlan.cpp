/*
 * Assembles the traffic plan of one continent from the layout and the row tables: first the ways,
 * then airfields, borders and places region by region, and last the homes and branches. Positions
 * are worked out in straight plan coordinates and then bent to the continent's shape, through
 * `OnWay` for what lies along a way and through `BentPoint` elsewhere. A home or branch on a road
 * or railway has to take its z from `WayZ` and its point from `OnWay`, or it would leave the line
 * that `Lengthwise` draws.
 */
#include "world/map/WorldTrafficPlan.h"

#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "world/map/WorldLayout.h"
#include "world/map/WorldTrafficRows.h"

namespace tramvik {

namespace {

constexpr float WayOffset = WorldLayout::WayOffset;
constexpr float RunwayHalfLength = 23;

Vec2 BentPoint(EContinent continent, float x, float z) {
    return Flattened(WorldLayout::Bend(continent, {x, 0, z}));
}

/// Where a way along the continent at `z` is at `x`. It is straight from the edge of one column to the next, so that
/// no corner comes near a link.
Vec2 OnWay(EContinent continent, float x, float z) {
    // Rounding down keeps this right west of the origin too: -1.3 columns gives the edge at -2 and
    // a share of 0.7. On an edge the share is 0, and the result is the bent point itself.
    const float west = std::floor(x / WorldLayout::ColumnWidth) * WorldLayout::ColumnWidth;
    return glm::mix(BentPoint(continent, west, z), BentPoint(continent, west + WorldLayout::ColumnWidth, z),
                    (x - west) / WorldLayout::ColumnWidth);
}

std::vector<Vec2> Lengthwise(EContinent continent, float west, float east, float z) {
    constexpr float Step = WorldLayout::ColumnWidth;
    std::vector<Vec2> points{OnWay(continent, west, z)};
    // Edges less than half a column from either end are left out, so that no tiny segment arises
    // there. From 2.3 columns the first corner is at 3, but from 2.7 it is at 4. A short stretch
    // is just its two ends.
    for (float x = std::round(west / Step + 1) * Step; x < east - Step / 2; x += Step) {
        points.push_back(OnWay(continent, x, z));
    }
    points.push_back(OnWay(continent, east, z));
    return points;
}

EStoryContract StoryOfLink(EContinent continent, float x, ETransportType kind) {
    for (const SStoryLink& link : SStoryLink::All()) {
        const SWorldRegion& region = WorldLayout::Region(link.region);
        // The comparison is exact, so callers have to pass the link's own x, not the one moved
        // aside by the way's offset.
        if (region.continent == continent && region.ColumnX(link.column) == x) {
            return kind == ETransportType::Road ? link.road : link.rail;
        }
    }
    return EStoryContract::None;
}

/// The road runs outside the railway.
float OutwardsOf(ETransportType kind) {
    return kind == ETransportType::Road ? WayOffset : -WayOffset;
}

/// The plan z of the road or of the railway along a corridor.
float WayZ(ETransportType kind, float corridorZ) {
    // At the southern corridor the road is at `corridorZ - WayOffset` and the railway at
    // `corridorZ + WayOffset`; at the northern one it is the reverse.
    return corridorZ + OutwardsOf(kind) * (corridorZ == WorldLayout::SouthCorridorZ ? -1.f : 1.f);
}

/// A ring along both corridors, with a rung at each link.
void AddLadder(STrafficPlan& plan, EContinent continent, ETransportType kind) {
    const std::vector<float> links = WorldLayout::Links(continent);
    const float outwards = OutwardsOf(kind);
    const float south = WayZ(kind, WorldLayout::SouthCorridorZ);
    const float north = WayZ(kind, WorldLayout::NorthCorridorZ);
    // The road's positive offset widens its ring beyond the end links, and the railway's negative
    // one draws its ring in, so that one lies within the other. There has to be at least one link.
    const float west = links.front() - outwards;
    const float east = links.back() + outwards;
    plan.ways.push_back({kind, Lengthwise(continent, west, east, south)});
    plan.ways.push_back({kind, Lengthwise(continent, west, east, north)});
    for (const float link : links) {
        // The last rung is moved the opposite way from the others, so that the first and last both
        // meet the ends of the lengthwise ways; for the first link this is `west` again.
        const float x = link == links.back() ? east : link - outwards;
        const EStoryContract story = StoryOfLink(continent, link, kind);
        plan.ways.push_back({.kind = kind,
                             .points = {OnWay(continent, x, south), OnWay(continent, x, north)},
                             .requiredContract = story,
                             .injectType = BridgeSuppliedBy(story)});
    }
}

/// On the first continent errands take seconds, and a long way from home would hide them. There the river and the sea
/// don't meet for ships, and the sea lane is in stretches, each with a home near its first sources.
struct SSeaStretch {
    /// In columns from the west.
    float west;
    float east;
    float home;
};

// Each home lies between the ends of its stretch, and 0.3 columns stay open between neighbours, as
// from 8.45 to 8.75, so that the lanes don't join.
constexpr SSeaStretch SeaStretches[] = {
    {-1.3f, 8.45f, 7.3f}, // to the coal mine
    {8.75f, 16.3f, 12},   // to the docks
    {16.6f, 46, 19.5f},   // to the oil field, and on to the third region
};

constexpr bool HasSeparateWaters(EContinent continent) {
    return continent == EContinent::Continent1_America;
}

void AddShippingLanes(STrafficPlan& plan, EContinent continent) {
    const float east = WorldLayout::Length(continent) + WorldLayout::ColumnWidth;
    std::vector<Vec2> river = Lengthwise(continent, WorldLayout::WestSeaX, east, WorldLayout::RiverZ);
    if (HasSeparateWaters(continent)) {
        for (const SSeaStretch& stretch : SeaStretches) {
            plan.ways.push_back(
                {ETransportType::Sea, Lengthwise(continent, stretch.west * WorldLayout::ColumnWidth,
                                                 stretch.east * WorldLayout::ColumnWidth, WorldLayout::SeaLaneZ)});
        }
    } else {
        const std::vector<Vec2> sea = Lengthwise(continent, WorldLayout::WestSeaX, east, WorldLayout::SeaLaneZ);
        // Reversed, the sea lane runs from the east to `WestSeaX`, where the river lane begins, so
        // the two become one way round the western end.
        river.insert(river.begin(), sea.rbegin(), sea.rend());
    }
    plan.ways.push_back({ETransportType::Sea, std::move(river)});
}

/// The plan x at which a site's trucks and trains stop. The halls take up the home column, so there it is the next.
float StopX(const SWorldSite& site) {
    const float x = site.Plan().x;
    return x == WorldLayout::Home(site.Continent()).Plan().x ? x - WorldLayout::ColumnWidth : x;
}

Vec2 RoadsideOf(const SWorldSite& site) {
    // This is the corridor's middle line, not the road itself. A site without a corridor is served
    // from the southern one.
    return OnWay(site.Continent(), StopX(site), site.CorridorZ().value_or(WorldLayout::SouthCorridorZ));
}

/// The line of an airstrip along the continent.
Vec2 AirstripLineAt(EContinent continent, float x) {
    return glm::normalize(OnWay(continent, x + 1, 0) - OnWay(continent, x - 1, 0));
}

/// On the grass between the lay-bys and the track.
STrafficAirstrip AirstripOn(EContinent continent, float x, float corridorZ) {
    const float z = corridorZ + (corridorZ == WorldLayout::SouthCorridorZ ? 1.1f : -1.1f);
    return {.position = OnWay(continent, x, z), .line = AirstripLineAt(continent, x)};
}

STrafficPlace PlaceOf(const SWorldSite& site) {
    const EContinent continent = site.Continent();
    STrafficPlace place{.center = Flattened(site.Position()), .roadside = RoadsideOf(site), .region = site.region};
    const float x = StopX(site);
    if (const auto corridor = site.CorridorZ()) {
        place.airstrip = AirstripOn(continent, x, *corridor);
    } else {
        // Without a corridor the strip goes half a unit inside the plot's edge of lowest z.
        place.airstrip = {.position = BentPoint(continent, x, site.Plan().z - WorldLayout::PlotSize.y / 2 + 0.5f),
                          .line = AirstripLineAt(continent, x),
                          .isCramped = site.row == EWorldRow::Highland};
    }
    return place;
}

// A building that generates no material gives one place, with transport, contract and material
// left unset. Otherwise a site can give two places at the same spot, one for its contract and one
// for its material, or none if it has neither.
void AddPlaces(STrafficPlan& plan, const SWorldSite& site) {
    const auto* building = CConfigStatic::WorldBuildings().GetBuilding(site.building);
    if (building && building->GeneratedMaterial == EMaterialId::None) {
        plan.places.push_back(PlaceOf(site));
        return;
    }
    if (site.position != EContractPosition::None) {
        STrafficPlace& place = plan.places.emplace_back(PlaceOf(site));
        place.accepts = site.Transport();
        place.contract = site.position;
    }
    if (building) {
        STrafficPlace& place = plan.places.emplace_back(PlaceOf(site));
        place.accepts = building->AcceptedTransport;
        place.material = building->GeneratedMaterial;
    }
}

STrafficEnviroPlace EnviroPlaceOf(const SEnviroSite& row, const SWorldSite& site) {
    STrafficEnviroPlace place{row.position, RoadsideOf(site), site.region, ERegion::None, EStoryContract::None};
    if (row.use == SEnviroSite::EUse::UntilNextRegion) {
        // Relies on the regions being numbered in order, so that an exit in Region1 is disabled by
        // Region2.
        place.disableRegion = static_cast<ERegion>(ToUnderlying(site.region) + 1);
    }
    for (const auto* story : CConfigStatic::StoryContracts().GetContractsFromRegion(site.region)) {
        // If several stories share the position, the last one counts; with none, the requirement
        // stays `None`.
        if (row.use == SEnviroSite::EUse::OnceBuilt && story->Position == row.site) {
            place.requiredContract = story->StoryContract;
        }
    }
    return place;
}

STrafficPlan::SAirfield AirfieldOf(const SWorldRegion& region) {
    const Vec3 middle = region.Airfield();
    // The apron is on the left of the runway, which has to be the landward side.
    const float half = WorldLayout::IsMirrored(region.continent) ? -RunwayHalfLength : RunwayHalfLength;
    // A negative half swaps the ends and takes the helipad along. With the middle at x 100 the
    // runway goes from 77 to 123 with the helipad at 123; mirrored, it goes from 123 to 77 with
    // the helipad at 77.
    return {.runwayStart = BentPoint(region.continent, middle.x - half, middle.z - 3),
            .runwayEnd = BentPoint(region.continent, middle.x + half, middle.z - 3),
            .helipad = BentPoint(region.continent, middle.x + half, middle.z + 6)};
}

void AddBranch(STrafficPlan& plan, const SBranchSite& row) {
    const SWorldRegion& region = WorldLayout::Region(row.region);
    // Filled in just far enough to ask what lies beside the row. The row must have the corridor or
    // waterway that its kind needs, because the value is taken without a test.
    const SWorldSite beside{.region = row.region, .row = row.row};
    const float x = region.West() + (row.column + 0.5f) * WorldLayout::ColumnWidth;
    if (row.kind == ETransportType::Air) {
        STrafficAirstrip& strip = plan.airstrips.emplace_back(AirstripOn(region.continent, x, *beside.CorridorZ()));
        // A steep start is a short one.
        strip.isCramped = true;
        return;
    }
    const float z = row.kind == ETransportType::Sea ? *beside.WaterwayZ() : WayZ(row.kind, *beside.CorridorZ());
    plan.branches.push_back({row.kind, OnWay(region.continent, x, z)});
}

} // namespace

ETrafficInjectType BridgeSuppliedBy(EStoryContract story) {
    switch (story) {
    case EStoryContract::Region3_LiftingBridge:
        return ETrafficInjectType::Region_03_BasculeBridge;
    case EStoryContract::Region4_LiftingRailwayBridge:
        return ETrafficInjectType::Region_04_LiftingRailwayBridge;
    case EStoryContract::Region6_Bridge:
        return ETrafficInjectType::Region_06_LiftingBridge;
    default:
        return ETrafficInjectType::None;
    }
}

STrafficPlan WorldTrafficPlan(EContinent continent) {
    STrafficPlan plan{.waterHeight = WorldLayout::WaterLevel};
    AddLadder(plan, continent, ETransportType::Road);
    AddLadder(plan, continent, ETransportType::Rail);
    AddShippingLanes(plan, continent);
    for (const SWorldRegion& region : WorldLayout::Regions(continent)) {
        if (region.hasAirfield) {
            plan.airfields.push_back(AirfieldOf(region));
        }
        const float west = region.West();
        const Vec2 border = BentPoint(continent, west, WorldLayout::RiverZ);
        // A border is a point on the river at the region's western edge, with the bent step one
        // unit further along as its direction.
        plan.borders.push_back({border, BentPoint(continent, west + 1, WorldLayout::RiverZ) - border, region.region});
        for (const SWorldSite& site : WorldLayout::Sites(region.region)) {
            AddPlaces(plan, site);
        }
    }
    for (const SEnviroSite& row : SEnviroSite::All()) {
        if (const SWorldSite& site = WorldLayout::Site(row.site); site.Continent() == continent) {
            plan.enviroPlaces.push_back(EnviroPlaceOf(row, site));
        }
    }

    const float home = WorldLayout::Home(continent).Plan().x;
    plan.truckHome = OnWay(continent, home, WayZ(ETransportType::Road, WorldLayout::SouthCorridorZ));
    plan.trainHome = OnWay(continent, home, WayZ(ETransportType::Rail, WorldLayout::SouthCorridorZ));
    plan.shipHome = OnWay(continent, home, WorldLayout::RiverZ);
    // `shipHome` is on the river, which the stretches don't join, so each of them gets a home of
    // its own as a branch.
    if (HasSeparateWaters(continent)) {
        for (const SSeaStretch& stretch : SeaStretches) {
            plan.branches.push_back({ETransportType::Sea,
                                     OnWay(continent, stretch.home * WorldLayout::ColumnWidth, WorldLayout::SeaLaneZ)});
        }
    }
    for (const SBranchSite& row : SBranchSite::All()) {
        if (WorldLayout::Region(row.region).continent == continent) {
            AddBranch(plan, row);
        }
    }
    return plan;
}

} // namespace tramvik
