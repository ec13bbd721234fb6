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

/// That of the last story there, which is the one that stays.
SiteWay WayAt(const SWorldSite& site) {
    SiteWay way;
    for (const auto* story : CConfigStatic::StoryContracts().GetContractsFromRegion(site.region)) {
        if (story->Position == site.position && site.position != EContractPosition::None) {
            way = SiteModels::WayOf(SiteModels::LookOf(story->StoryContract));
        }
    }
    return way;
}

void AddLine(MeshBuilder& mesh, std::span<const Vec3> line, bool isRailway) {
    isRailway ? props::Railway(mesh, line, WayWidth) : props::Road(mesh, line, WayWidth);
}

/// `way` is the z of the road or the track that passes the site.
void AddLoop(MeshBuilder& mesh, float way, bool isRailway) {
    constexpr float Bend = LegX - WayEnd;
    for (const float side : {-1.f, 1.f}) {
        const Vec3 end(WayEnd * side, 0, 0);
        const Vec3 corner(LegX * side, 0, 0);
        const Vec3 junction(LegX * side, 0, way);
        if (isRailway) {
            // Trains turn off along their line.
            AddLine(mesh, props::Bent({junction + Vec3(5 * side, 0, 0), junction, corner, end}, Bend), true);
        } else {
            AddLine(mesh, props::Bent({junction, corner, end}, Bend), false);
        }
    }
}

void AddSpur(MeshBuilder& mesh, float way, bool isRailway) {
    constexpr float RailX = 2.6f * WorldLayout::SiteScale;
    const float mouth = std::copysign(SiteEdge - 5.f, way);
    if (isRailway) {
        AddLine(mesh, props::Bent({{RailX - 9, 0, way}, {RailX, 0, way}, {RailX, 0, mouth}}, 6), true);
    } else {
        AddLine(mesh, std::array{Vec3(0, 0, way), Vec3(0, 0, mouth)}, false);
    }
}

void AddJetty(MeshBuilder& mesh, const SWorldSite& site, float lane) {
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
    const float z = site.Plan().z;
    const SiteWay way = WayAt(site);
    if (const auto corridor = site.CorridorZ()) {
        const float outwards =
            *corridor == WorldLayout::SouthCorridorZ ? -WorldLayout::WayOffset : WorldLayout::WayOffset;
        const float passing = *corridor + (way.isRailway ? -outwards : outwards) - z;
        if (way.shape == SiteWay::Shape::Loop) {
            AddLoop(mesh, passing, way.isRailway);
        } else if (way.shape == SiteWay::Shape::Spur) {
            AddSpur(mesh, passing, way.isRailway);
        } else if (site.ground != EGround::Creek) {
            const float reach = std::abs(*corridor - z) - WorldLayout::CorridorHalfWidth + 1;
            mesh.Patch({0, 0.03f, std::copysign((SiteEdge + reach) / 2, *corridor - z)}, {3, reach - SiteEdge}, Stone);
        }
        if (LeadsToMine(site)) {
            AddLine(mesh, std::array{Vec3(WayEnd, 0, 0), Vec3(WorldLayout::ColumnWidth - 9, 0, 0)}, false);
        }
    }
    if (const auto lane = site.WaterwayZ(); lane && HasAnyFlag(site.Transport(), ETransportType::Sea) &&
                                            site.ground != EGround::Sea && site.ground != EGround::Shore) {
        AddJetty(mesh, site, *lane - z);
    }
}

} // namespace

const MeshPtr& SiteApproaches(ERegion region) {
    static std::map<ERegion, MeshPtr> kept;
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
