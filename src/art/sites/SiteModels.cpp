/*
 * Turns a contract's look and its progress into a model for the world map. An unfinished site
 * takes one of three routes: what the story finds there, drawn in stages by a start builder; found
 * and finished meshes joined at a cut along x; or the finished mesh pressed down to a rising
 * height among scaffold and crane. The last two are made from the finished model, so that one is
 * made first and kept. The getters that return a model each have their own map, fill an entry on
 * first use and hand out a reference into it.
 */
#include "art/sites/SiteModels.h"

#include "art/models/Props.h"
#include "art/sites/ShowParts.h"
#include "art/sites/SiteFamilies.h"
#include "art/sites/SiteStarts.h"
#include "platform/base/Numeric.h"

#include <algorithm>
#include <map>
#include <numeric>

namespace tramvik {
namespace {

using namespace buildings;
using Builder = void (*)(BuildingLot&);

// The stage `Generate` gets for finished families. Starts run from 0 to `LastStage` instead, to
// show how far the work on them has come.
constexpr int SiteStage = 3;
constexpr int LastStage = 5;

// Builders are plain functions, so this compares their addresses. Taking the array by reference
// lets callers pass a braced list, whose length is deduced.
template <std::size_t Count> bool IsAmong(Builder builder, const Builder (&builders)[Count]) {
    return std::ranges::count(builders, builder) > 0;
}

// `SiteAt` builds these from both ends, and `WayOf` gives them a through way, except for the
// aqueduct. A dam shares their start in `StartOf` but is not listed here, so it rises in height
// instead.
constexpr Builder Crossings[] = {SuspensionBridge, TrussBridge, ArchBridge, LiftBridge, Viaduct, Aqueduct};

// A start named by the look wins. Otherwise the first row that lists the family decides, and a
// family in no row, such as `Riverside`, gets `Footings`.
Builder StartOf(const SiteLook& site) {
    struct Row {
        Builder start;
        std::vector<Builder> families;
    };
    static const Row rows[] = {
        {BridgeStumps, {SuspensionBridge, TrussBridge, ArchBridge, LiftBridge, Viaduct, Aqueduct, Dam}},
        {OpenHill, {Tunnel, Vault}},
        {BareCliff, {CarvedCliff}},
        {BareSlope, {SkiSlope}},
        {WornWay, {RoadWorks, Street, Roundabout, Halt, RailYard, RailHub}},
        {Fallow, {Farm, Ranch, Terraces, SolarField, SmartFarm, Golf}},
        {Outcrop, {Mine, Quarry}},
        {Gusher, {OilField}},
        {DryBasin, {Lake, Ponds, Oasis, Spa}},
        {PeggedStreets, {Town, Huts}},
        {Clearing, {Zoo, Park, WindFarm, Lookout, Villa, ZenGarden, Observatory}},
        {Survey,
         {Circuit, Racetrack, Beach, Circus, Market, Penguins, SkyBowl, WeatherStation, Geothermal, Airport,
          FilmStudio}},
        {SteelFrame,
         {Office, Hotel, Arena, Stadium, BillboardTower, Dome, Shop, WaveHall, RoundMuseum, RobotLab, Gym, Civic,
          GlassHouses}},
        {BarePlinth,
         {Statue, Colossus, Buddha, StoneViking, Longship, WaterGiant, GiantBird, Monument, Sculptures, Atom, Kraken,
          Snowman, Pyramid}},
        {LowWalls, {Depot, FuelStop, Cafe, Bakery, SushiBar, BikersPub, FishDock, Station, Lighthouse}},
        {PiledGround, {Works, Refinery, Silos, PowerStation, Centrifuge, LaunchPad, WaterTower}},
        {Camouflage, {Bunker, SecretHangar}},
        {Slipway, {Shipyard}},
        {QuayWall, {Quayside, SeaPens, Barrage}},
        {Pontoon, {OilRig, LandingPlatform}},
        {Ruin,
         {Palace, Shikhara, LotusTemple, RoundTemple, EasternHall, GatePalace, HillPalace, Tenshu, GoldPavilion, Dojo,
          Shrine, GreatWall, ClayArmy, Fort, Pagoda}},
        {RuinedMill, {Windmill}},
    };
    if (site.start) {
        return site.start;
    }
    const auto row = std::ranges::find_if(
        rows, [&](const Row& candidate) { return std::ranges::count(candidate.families, site.look.build) > 0; });
    return row == std::end(rows) ? Footings : row->start;
}

// Asks about the start, not the family. No start in the table of `StartOf` is on this list, so a
// site is in trouble only when its look names such a start itself.
bool IsTroubleAt(const SiteLook& site) {
    return IsAmong(StartOf(site), {BlockedWay, FallenBridge, FouledWater, Derailment, Pileup, Rockslide, BurningRig,
                                   BurstReactor, Spill, Dump, StrandedWhale});
}

/// What lies flat is finished field by field, not storey by storey.
bool GrowsAcross(const SiteLook& site) {
    return IsAmong(site.look.build,
                   {Lake,       Ponds,     Oasis,    Spa,     Riverside, Farm,      Ranch,      Terraces,
                    SolarField, SmartFarm, Golf,     Zoo,     Penguins,  Park,      Racetrack,  Circuit,
                    Beach,      Town,      Huts,     Market,  Street,    RoadWorks, Roundabout, RailYard,
                    WindFarm,   OilField,  Quayside, SeaPens, GreatWall, ClayArmy,  Sculptures, AirFilters});
}

// Mesh, height and smoke points must shrink or grow together, or the smoke would leave the
// chimneys. The footprint is not multiplied: the model has to be generated for `Footprint /
// scale`, which comes out at site size.
BuildingModel Scaled(const BuildingModel& model, float scale) {
    MeshBuilder mesh;
    const auto scaled = mesh.At({}, 0, scale);
    mesh.Append(*model.mesh);
    std::vector<Vec3> smoke = model.smoke;
    for (Vec3& chimney : smoke) {
        chimney *= scale;
    }
    return {mesh.Build(), SiteModels::Footprint, model.height * scale, std::move(smoke)};
}

// A scale of 0.5 has the family drawn on a plot twice as wide and deep and then halved, so it
// still fills the site.
BuildingModel FinishedSite(const SiteLook& site) {
    return Scaled(BuildingModels::Generate(site.look, SiteModels::Footprint / site.scale, SiteStage), site.scale);
}

// Swaps only the builder, so the start keeps the look's colours. Progress from 0 to 1 picks the
// stage, with halves going to the even one: 0.5 gives 2.5 and so stage 2. `site.scale` is left
// out, as it belongs to the finished family.
BuildingModel FoundSite(const SiteLook& site, float progress) {
    BuildingLook found = site.look;
    found.build = StartOf(site);
    return BuildingModels::Generate(found, SiteModels::Footprint, RoundHalfEvenToInt(progress * LastStage));
}

/// The solids of a mesh: what is connected counts as one.
std::vector<std::size_t> SolidOfEachVertex(const Mesh& mesh) {
    // A union-find: each vertex starts as its own parent, and a root stands for a whole solid.
    std::vector<std::size_t> parents(mesh.Vertices().size());
    std::iota(parents.begin(), parents.end(), 0);
    const auto rootOf = [&](std::size_t vertex) {
        while (parents[vertex] != vertex) {
            // Halves the path while walking it, which keeps later searches short.
            vertex = parents[vertex] = parents[parents[vertex]];
        }
        return vertex;
    };
    std::map<std::array<int, 3>, std::size_t> places;
    for (std::size_t vertex = 0; vertex < parents.size(); ++vertex) {
        // Faces may have separate vertices at a shared corner, so triangles alone could leave a
        // box in loose sides. Whole-number keys in steps of 1/500 join such vertices; an x of 1.25
        // becomes 625.
        const Vec3 at = mesh.Vertices()[vertex].position * 500.0f;
        const std::array key{ToInt(at.x), ToInt(at.y), ToInt(at.z)};
        parents[rootOf(vertex)] = rootOf(places.emplace(key, vertex).first->second);
    }
    const auto indices = mesh.Indices();
    for (std::size_t i = 0; i + 2 < indices.size(); i += 3) {
        parents[rootOf(indices[i])] = rootOf(indices[i + 1]);
        parents[rootOf(indices[i + 1])] = rootOf(indices[i + 2]);
    }
    // Leaves the root itself in each entry, so callers can compare entries directly. Roots are
    // vertex numbers, not a running count.
    for (std::size_t vertex = 0; vertex < parents.size(); ++vertex) {
        parents[vertex] = rootOf(vertex);
    }
    return parents;
}

/// Adds what stands between `from` and `to` along x. Long things end there; others are whole or left out.
void AppendBetween(const Mesh& mesh, float from, float to, std::vector<Vertex>& vertices,
                   std::vector<std::uint32_t>& indices) {
    constexpr float Long = 2.4f;
    const std::vector<std::size_t> solids = SolidOfEachVertex(mesh);
    std::map<std::size_t, Vec2> extents;
    for (std::size_t vertex = 0; vertex < solids.size(); ++vertex) {
        const float x = mesh.Vertices()[vertex].position.x;
        // The first vertex of a solid opens its extent at zero width; later ones find that entry
        // and widen it.
        Vec2& extent = extents.emplace(solids[vertex], Vec2(x, x)).first->second;
        extent = {std::min(extent.x, x), std::max(extent.y, x)};
    }
    const auto source = mesh.Indices();
    for (std::size_t i = 0; i + 2 < source.size(); i += 3) {
        const Vec2 extent = extents[solids[source[i]]];
        const float middle = (extent.x + extent.y) / 2;
        const bool isLong = extent.y - extent.x > Long;
        // A long solid need only overlap the range, while a short one goes by its middle and is
        // never sliced. The lower bound is included and the upper is not, so a middle right on a
        // border belongs to one side.
        if (isLong ? extent.x < to && extent.y > from : middle >= from && middle < to) {
            for (std::size_t corner = i; corner < i + 3; ++corner) {
                // The index is the size before the vertex is added, so this line must come first.
                // Both vectors only grow, which lets several calls fill one mesh.
                indices.push_back(static_cast<std::uint32_t>(vertices.size()));
                Vertex& vertex = vertices.emplace_back(mesh.Vertices()[source[corner]]);
                if (isLong) {
                    // Clamping also carries the far end face to the cut, which closes it: a bar
                    // from -3 to 3 cut at 0 ends in its own cap at 0.
                    vertex.position.x = std::clamp(vertex.position.x, from, to);
                }
            }
        }
    }
}

/// The finished thing where the work has come to, and what was found there beyond.
BuildingModel HalfDone(const BuildingModel& found, const BuildingModel& finished, float progress, bool isFromBothEnds) {
    // One unit beyond the plot, so that parts overhanging its edge are kept.
    const float reach = SiteModels::Footprint.x / 2 + 1;
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;
    if (isFromBothEnds) {
        // Half progress leaves 1.25 open on each side of the middle. The gap does not close here;
        // the finished model does that.
        const float gap = std::lerp(2.2f, 0.3f, progress);
        AppendBetween(*finished.mesh, -reach, -gap, vertices, indices);
        AppendBetween(*finished.mesh, gap, reach, vertices, indices);
        AppendBetween(*found.mesh, -gap, gap, vertices, indices);
    } else {
        // The front moves towards positive x: progress 0.25 puts it at -1.3 and 0.5 at the middle.
        const float front = std::lerp(-2.6f, 2.6f, progress);
        AppendBetween(*finished.mesh, -reach, front, vertices, indices);
        AppendBetween(*found.mesh, front, reach, vertices, indices);
    }
    const MeshPtr built = Mesh::Create(vertices, indices);
    return {built, SiteModels::Footprint, built->LocalBounds().Max().y};
}

/// Presses all that is above `height` into a bare floor at that height.
MeshPtr BuiltUpTo(const Mesh& finished, float height) {
    std::vector<Vertex> vertices(finished.Vertices().begin(), finished.Vertices().end());
    for (Vertex& vertex : vertices) {
        // Must run before the clamp, after which nothing is above `height`. Upward faces become
        // the floor, while upright walls above the line collapse to nothing.
        if (vertex.position.y > height && Vec3(vertex.normal).y > 0.1f) {
            vertex.normal = Vec3(0, 1, 0);
            vertex.color = palette::Concrete;
        }
        vertex.position.y = std::min(vertex.position.y, height);
    }
    // Vertices are moved but not added or removed, so the old indices still fit.
    return Mesh::Create(vertices, finished.Indices());
}

void AddBuildersYard(MeshBuilder& mesh) {
    const Vec2 half = SiteModels::Footprint / 2.0f - 0.15f;
    // The half-turn copy closes the other two sides. The fence along x stops at 0.6 of the half
    // width, which leaves an entrance there and another opposite.
    mesh.Around(2, [&] {
        props::Fence(mesh, {-half.x, 0, half.y}, {half.x * 0.6f, 0, half.y}, 0.4f, palette::Orange);
        props::Fence(mesh, {half.x, 0, -half.y}, {half.x, 0, half.y}, 0.4f, palette::Orange);
    });
    // Container, heap and the crane of `RisingSite` each have a corner of their own.
    props::Container(mesh, {0.5f - half.x, 0, 0.9f - half.y}, {0.6f, 0.6f, 1.3f}, palette::Blue);
    props::Heap(mesh, {half.x - 0.7f, 0, 0.7f - half.y}, {1.1f, 0.6f, 1}, palette::Sand);
}

BuildingModel RisingSite(const BuildingModel& finished, float progress) {
    const Vec2 size = SiteModels::Footprint;
    // Stays below 80% of the finished height: a building of 4 reaches 1.725 at half progress. The
    // minimum of 0.5 lets very low ones grow too.
    const float height = std::lerp(0.25f, std::max(0.5f, finished.height * 0.8f), progress);
    MeshBuilder mesh(MeshBuilder::Undersides::Drop);
    AddBuildersYard(mesh);
    mesh.Append(*BuiltUpTo(*finished.mesh, height));
    props::Scaffold(mesh, {}, {size.x * 0.62f, height + 0.4f, size.y * 0.62f});
    props::Crane(mesh, {0.7f - size.x / 2, 0, size.y / 2 - 0.7f}, height + 2.6f, 3);
    const MeshPtr built = mesh.Build();
    return {built, size, built->LocalBounds().Max().y};
}

BuildingModel SiteAt(const SiteLook& site, const BuildingModel& finished, float progress) {
    constexpr float ClearedAt = 0.5f;
    // Clearing up trouble takes the first half of the tasks, so that half is stretched over all
    // stages of the start: 0.2 becomes 0.4 and stage 2.
    if (progress <= 0 || (IsTroubleAt(site) && progress < ClearedAt)) {
        return FoundSite(site, progress / ClearedAt);
    }
    const bool isCrossing = IsAmong(site.look.build, Crossings);
    return isCrossing || GrowsAcross(site) ? HalfDone(FoundSite(site, progress), finished, progress, isCrossing)
                                           : RisingSite(finished, progress);
}

} // namespace

const BuildingModel& SiteModels::Of(EStoryContract story, int tasksDone, int taskCount) {
    static std::map<std::pair<EStoryContract, float>, BuildingModel> cache;
    // The comparison comes first, so a count of 0 gives 1 and is not divided by. Equal shares meet
    // in one entry: 1 of 2 and 2 of 4 are both 0.5.
    const float progress = tasksDone >= taskCount ? 1 : static_cast<float>(tasksDone) / static_cast<float>(taskCount);
    const auto key = std::pair(story, progress);
    if (!cache.contains(key)) {
        const SiteLook& site = LookOf(story);
        // The inner call goes one level deep, as progress 1 leads to `FinishedSite`. It adds its
        // own entry, and a map keeps references valid when others are added.
        cache[key] = progress < 1 ? SiteAt(site, Of(story, 1, 1), progress) : FinishedSite(site);
    }
    return cache[key];
}

const BuildingModel& SiteModels::Untouched(EStoryContract story) {
    static std::map<EStoryContract, BuildingModel> cache;
    if (!cache.contains(story)) {
        const SiteLook& site = LookOf(story);
        const Builder start = StartOf(site);
        SiteLook earlier = site;
        // These mishaps have not happened yet, so the place is shown without them. Other starts
        // stay as they are and are drawn at stage 0.
        earlier.start = start == Derailment      ? OpenWay
                        : start == Pileup        ? OpenRoadToHill
                        : start == StrandedWhale ? EmptyBeach
                                                 : start;
        // These befall something that already stands, so the finished site comes before them.
        const bool isIntact = IsAmong(start, {Rockslide, BurningRig, BurstReactor, Spill});
        cache[story] = isIntact ? FinishedSite(site) : FoundSite(earlier, 0);
    }
    return cache[story];
}

const BuildingModel& SiteModels::Standing(EStoryContract story) {
    static std::map<EStoryContract, BuildingModel> cache;
    if (!cache.contains(story)) {
        // A copy, because the style changes for this model alone.
        SiteLook site = LookOf(story);
        site.look.style = BuildingLook::Still;
        cache[story] = FinishedSite(site);
    }
    return cache[story];
}

const BuildingModel& SiteModels::Of(EContractPosition position) {
    static std::map<EContractPosition, BuildingModel> cache;
    if (!cache.contains(position)) {
        cache[position] = FinishedSite(LookOf(position));
    }
    return cache[position];
}

SiteWay SiteModels::WayOf(const SiteLook& site) {
    // The accent colour tells rail from road, as in `IsRailway` for lots. Recolouring a site can
    // therefore change its way.
    const bool isRailway = site.look.accent == palette::Brown;
    if (site.look.build == Tunnel) {
        return {SiteWay::Shape::Spur, isRailway};
    }
    // The aqueduct is a crossing only in how it is built, so it is ruled out before the list is
    // asked.
    const bool isOnWay = site.look.build != Aqueduct &&
                         (IsAmong(site.look.build, Crossings) ||
                          IsAmong(site.look.build, {RoadWorks, Street, Roundabout, Halt, RailYard, RailHub}));
    return {isOnWay ? SiteWay::Shape::Loop : SiteWay::Shape::None, isRailway};
}

void (*SiteModels::BeginningOf(EStoryContract story))(BuildingLot& lot) {
    return StartOf(LookOf(story));
}

bool SiteModels::IsTrouble(EStoryContract story) {
    return IsTroubleAt(LookOf(story));
}

bool SiteModels::IsFind(EStoryContract story) {
    // Starts from the table count too: a `Mine` whose look names no start begins at `Outcrop` and
    // is a find.
    return IsAmong(StartOf(LookOf(story)), {CropCircles, Gusher, GiftBox, Camouflage, Outcrop, BrinePools, Slipway});
}

} // namespace tramvik
