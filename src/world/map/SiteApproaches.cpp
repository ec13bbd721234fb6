/*
 * Builds one mesh per region with the pieces that join its sites to the corridors and the
 * waterway: loops, spurs, footpaths, roads to mines, and jetties. `SiteApproaches` walks the
 * region's sites, and `AddApproaches` picks the pieces for each from its `SiteWay`, its ground and
 * its transport. The plan is straight, while the world is bent and sites are turned, so helpers
 * first translate plan points into the site's own axes, in which the pieces are drawn.
 */
#include "world/map/SiteApproaches.h"

#include "art/models/Palette.h"
#include "art/models/Ways.h"
#include "art/sites/SiteModels.h"
#include "art/sites/SiteParts.h"
#include "config/ConfigStatic.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "world/map/WorldLayout.h"

#include <map>

namespace tramvik {

namespace {

using namespace palette;

constexpr float WayWidth = buildings::WayWidth * WorldLayout::SiteScale;
/// Where a site's own piece of way ends.
constexpr float WayEnd = buildings::WayEnd * WorldLayout::SiteScale;
constexpr float SiteEdge = 7;
/// From the site's middle to a loop's two legs.
constexpr float LegX = 8.3f;

/// A point of the plan in a site's own axes.
Vec3 FromSite(const SWorldSite& site, float x, float z) {
    const Vec3 point = WorldLayout::Bend(site.Continent(), {site.Plan().x + x, 0, z});
    return glm::inverse(Euler(0, site.Yaw(), 0)) * (point - site.Position());
}

/// Where the way at the plan's z lies straight ahead of `x` in the site's own axes.
Vec3 OnWayAhead(const SWorldSite& site, float x, float way) {
    // What one plan unit to the east adds to the site's own x: about -1 for a site turned round.
    // There x = 8.3 makes `along` start near -8.3, and each of the three steps then adds the error
    // that is left by the bend.
    const float eastwards = FromSite(site, 1, site.Plan().z).x;
    float along = x * eastwards;
    for (int step = 0; step < 3; ++step) {
        along += (x - FromSite(site, along, way).x) * eastwards;
    }
    return FromSite(site, along, way);
}

void AddLine(MeshBuilder& mesh, std::span<const Vec3> line, bool isRailway) {
    isRailway ? props::Railway(mesh, line, WayWidth) : props::Road(mesh, line, WayWidth);
}

/// `way` is the plan z of the road or the track that passes the site.
void AddLoop(MeshBuilder& mesh, const SWorldSite& site, float way, bool isRailway) {
    constexpr float Bend = LegX - WayEnd;
    for (const float side : {-1.f, 1.f}) {
        const Vec3 junction = OnWayAhead(site, LegX * side, way);
        const Vec3 corner(LegX * side, 0, 0);
        const Vec3 end(WayEnd * side, 0, 0);
        // The extra point lies 1.6 * 8.3 = 13.28 to the side, about 5 beyond the junction, which
        // gives the bend a straight piece to start from.
        if (isRailway) {
            // Trains turn off along their line.
            const Vec3 before = OnWayAhead(site, 1.6f * LegX * side, way);
            AddLine(mesh, props::Bent({before, junction, corner, end}, Bend), true);
        } else {
            AddLine(mesh, props::Bent({junction, corner, end}, Bend), false);
        }
    }
}

void AddSpur(MeshBuilder& mesh, const SWorldSite& site, float way, bool isRailway) {
    const Vec3 mouth(isRailway ? buildings::TrackMouthX * WorldLayout::SiteScale : 0, 0, -4.5f);
    const Vec3 junction = OnWayAhead(site, mouth.x, way);
    if (isRailway) {
        // The track comes in from 10 units to the side of smaller x, while a road leaves the
        // junction straight for the mouth.
        AddLine(mesh, props::Bent({OnWayAhead(site, mouth.x - 10, way), junction, mouth}, 6), true);
    } else {
        AddLine(mesh, std::array{junction, mouth}, false);
    }
}

void AddPath(MeshBuilder& mesh, Vec3 corridor) {
    // The path ends one unit inside the corridor's edge, not at its middle, and starts at the
    // site's edge on the same side.
    const Vec3 to = corridor - glm::normalize(corridor) * (WorldLayout::CorridorHalfWidth - 1);
    const Vec3 from(0, 0, std::copysign(SiteEdge, to.z));
    const Vec3 half(1.5f, 0, 0);
    const Vec3 lift(0, 0.03f, 0);
    // Swaps left and right with the direction, so the face's corners go round the same way whether
    // the path runs to positive or negative z. Otherwise one of the two would face down.
    const float side = std::copysign(1.0f, to.z);
    mesh.Face({from - half * side + lift, to - half * side + lift, to + half * side + lift, from + half * side + lift},
              Stone);
}

void AddJetty(MeshBuilder& mesh, const SWorldSite& site, float lane) {
    // The deck runs from 7 to `end`, half a unit short of the waterway's edge. With `end` at 20
    // its box is 13 long and centred at 13.5.
    const float end = std::abs(lane) - WorldLayout::WaterwayHalfWidth - 0.5f;
    const auto seawards = mesh.At({}, lane > 0 ? 0 : 180);
    // Where the site is a creek, its jetty stands on the bank.
    const auto aside = mesh.At({site.ground == EGround::Creek ? 7.5f : 0, 0, 0});
    mesh.Box({0, -0.2f, (SiteEdge + end) / 2}, {2.4f, 0.35f, end - SiteEdge}, Wood);
    mesh.Box({0, -0.2f, end - 0.9f}, {9, 0.4f, 1.8f}, Wood);
    mesh.Row(4, {-4.2f, -1.5f, end - 0.2f}, {4.2f, -1.5f, end - 0.2f},
             [&] { mesh.Cylinder({}, 0.25f, 2.3f, Brown, 5); });
}

/// The site that a mine with no contract of its own is reached through: the next one to the west.
bool LeadsToMine(const SWorldSite& site) {
    return std::ranges::any_of(WorldLayout::Sites(site.region), [&](const SWorldSite& other) {
        return other.position == EContractPosition::None && other.row == site.row && other.column == site.column + 1;
    });
}

void AddApproaches(MeshBuilder& mesh, const SWorldSite& site) {
    const auto plot = mesh.At(site.Position(), site.Yaw());
    const SiteWay way = SiteWayOf(site);
    if (const auto corridor = site.CorridorZ()) {
        // Road and railway pass on opposite sides of the corridor's middle: in the south corridor
        // the road lies at -`WayOffset` and the track at +`WayOffset`, elsewhere the reverse.
        const float outwards =
            *corridor == WorldLayout::SouthCorridorZ ? -WorldLayout::WayOffset : WorldLayout::WayOffset;
        const float passing = *corridor + (way.isRailway ? -outwards : outwards);
        if (way.shape == SiteWay::Shape::Loop) {
            AddLoop(mesh, site, passing, way.isRailway);
        } else if (way.shape == SiteWay::Shape::Spur) {
            AddSpur(mesh, site, passing, way.isRailway);
        } else if (site.ground != EGround::Creek) {
            AddPath(mesh, OnWayAhead(site, 0, *corridor));
        }
        if (LeadsToMine(site)) {
            // The mine lies one column to the east in the plan; the road to it stops nine units
            // short of its middle.
            const Vec3 mine = FromSite(site, WorldLayout::ColumnWidth, site.Plan().z);
            AddLine(mesh, std::array{Vec3(WayEnd, 0, 0), mine - glm::normalize(mine) * 9.0f}, false);
        }
    }
    if (const auto lane = site.WaterwayZ(); lane && HasAnyFlag(site.Transport(), ETransportType::Sea) &&
                                            site.ground != EGround::Sea && site.ground != EGround::Shore) {
        AddJetty(mesh, site, *lane - site.Plan().z);
    }
}

} // namespace

SiteWay SiteWayOf(const SWorldSite& site) {
    SiteWay way;
    for (const auto* story : CConfigStatic::StoryContracts().GetContractsFromRegion(site.region)) {
        // Sites without a contract share the position `None`, so it must not match a story. With
        // no match the way keeps its default values.
        if (story->Position == site.position && site.position != EContractPosition::None) {
            way = SiteModels::WayOf(SiteModels::LookOf(story->StoryContract));
        }
    }
    return way;
}

const MeshPtr& SiteApproaches(ERegion region) {
    static std::map<ERegion, MeshPtr> kept;
    // A null entry marks a region that is not built yet. `std::map` keeps its elements in place,
    // so references handed out earlier stay valid when another region is added.
    MeshPtr& approaches = kept[region];
    if (!approaches) {
        MeshBuilder mesh(MeshBuilder::Undersides::Drop);
        for (const SWorldSite& site : WorldLayout::Sites(region)) {
            AddApproaches(mesh, site);
        }
        approaches = mesh.Build();
    }
    return approaches;
}

} // namespace tramvik
