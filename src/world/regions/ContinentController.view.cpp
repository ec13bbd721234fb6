/*
 * Builds a continent's scene in code: the landscape, the event dressing and, for each region, its
 * cloud, outskirts, rockfalls and light probes. Build first joins the controller to its graphics
 * manager and continent data, and the helpers then append each region's graphics to that manager's
 * list. A region's cloud is made as a grid of scattered puffs along with the clip that shrinks
 * them away. MarkStart stands apart and only sets the camera's default position.
 */
#include "world/regions/ContinentController.h"

#include "art/sites/SiteFamilies.h"
#include "art/sites/SiteModels.h"
#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "core/camera/MovementContinentData.h"
#include "core/graphics/EventDressing.h"
#include "core/graphics/LightProbeManager.h"
#include "platform/animation/AnimationClip.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/render/Material.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "world/map/RegionLooks.h"
#include "world/map/WorldLandscape.h"
#include "world/map/WorldLayout.h"
#include "world/map/WorldScenery.h"
#include "world/map/WorldTerrain.h"
#include "world/regions/ContinentGraphicsManager.h"
#include "world/regions/RegionGraphics.h"

namespace tramvik {

namespace {

// Base height of the puffs, which the dice then shift; the region's name tag hangs 8 below it.
constexpr float CloudHeight = 20;

GameObject& AddOnPlot(GameObject& parent, std::string name, const SWorldSite& site, const MeshPtr& mesh) {
    GameObject& object = parent.CreateChild(std::move(name));
    object.GetTransform().SetLocalPosition(site.Position());
    object.GetTransform().SetEulerAngles({0, site.Yaw(), 0});
    object.Add<MeshRenderer>(mesh);
    return object;
}

void AddLockedLook(GameObject& root, CContinentGraphicsManager& graphics, ERegion region) {
    graphics.continentGraphicsData.emplace_back(
        CRegionGraphicsCloud::Build(root.CreateChild(Format("{0}Cloud", region)), region));

    GameObject& outskirts = root.CreateChild("Outskirts");
    graphics.continentGraphicsData.emplace_back(outskirts.Add<CRegionGraphicsOutskirt>(region));
    // The rest lies too deep under the cloud to be seen.
    constexpr int VisibleColumns = 2;
    for (const SWorldSite& site : WorldLayout::Sites(region)) {
        // Columns 0 and 1 pass, and of those only the sites on level ground get a wild plot.
        if (site.column < VisibleColumns && site.ground == EGround::Level) {
            AddOnPlot(outskirts, "Plot", site, WorldScenery::WildPlot(region, 0));
        }
    }
}

void AddRockfalls(GameObject& root, CContinentGraphicsManager& graphics, ERegion region) {
    for (const auto* story : CConfigStatic::StoryContracts().GetContractsFromRegion(region)) {
        // A story counts as a tunnel only if its look is built by this very function, so a tunnel
        // with another builder would get no rocks.
        if (SiteModels::LookOf(story->StoryContract).look.build == &buildings::Tunnel) {
            GameObject& rocks =
                AddOnPlot(root, "Rockfall", WorldLayout::Site(story->Position), WorldScenery::Rockfall());
            graphics.continentGraphicsData.emplace_back(
                rocks.Add<CRegionGraphicsDependent>(region, story->StoryContract));
        }
    }
}

void AddLightProbes(GameObject& root, const SWorldRegion& land) {
    // Every second column gets a probe: a region of 5 columns has them at 0, 2 and 4.
    for (int column = 0; column < land.columns; column += 2) {
        GameObject& probe = root.CreateChild("LightProbe");
        probe.GetTransform().SetLocalPosition({land.ColumnX(column), 0, WorldLayout::RiverZ});
        probe.Add<CLightProbe>(SRegionLook::Of(land.region).sun);
    }
}

} // namespace

CRegionGraphicsCloud& CRegionGraphicsCloud::Build(GameObject& root, ERegion region) {
    constexpr float Spacing = 27;
    constexpr float South = -85;
    constexpr int Rows = 12;
    const SWorldRegion& land = WorldLayout::Region(region);
    auto& cloud = root.Add<CRegionGraphicsCloud>(region);
    cloud.nameTagTransform = root.CreateChild("NameTag").GetTransform();
    cloud.nameTagTransform->SetLocalPosition(
        WorldLayout::Bend(land.continent, {land.West() + 22, CloudHeight - 8, WorldLayout::RiverZ}));

    const MaterialPtr vapour = Material::Create("Unlit");
    AnimationClip dissolve("Dissolve");
    // Rounded down to whole columns: a region 200 wide gets 7 and so 84 puffs, one narrower than
    // 27 gets none.
    const int columns = static_cast<int>((land.East() - land.West()) / Spacing);
    for (int i = 0; i < columns * Rows; ++i) {
        // Regions are 9 seeds apart and use 0 to 5 of them, so no two share a seed: region value 2
        // draws from 18 to 23.
        const auto dice = [=](int which) { return WorldTerrain::Scatter(i, ToUnderlying(region) * 9 + which); };
        // The whole-number division gives the column and the remainder below the row. Puff 25 is
        // in column 2, row 1, which before the dice puts it 2.75 * 27 = 74.25 from the west edge
        // and at -85 + 27 = -58 in z.
        const float along = (static_cast<float>(i / Rows) + 0.75f + 0.7f * dice(0)) * Spacing;
        const Vec3 plan{land.West() + along, CloudHeight + 8 * dice(1),
                        South + (static_cast<float>(i % Rows) + 0.7f * dice(2)) * Spacing};
        const Vec3 size = Vec3(1, 0.75f, 1) * (24 + 11 * dice(3));
        // The clip's tracks address the puff by this name, so it has to be unique within the
        // cloud.
        const std::string name = Format("Puff{0}", i);

        GameObject& puff = root.CreateChild(name);
        puff.GetTransform().SetLocalPosition(WorldLayout::Bend(land.continent, plan));
        puff.GetTransform().SetEulerAngles({0, 360 * dice(4), 0});
        puff.GetTransform().SetLocalScale(size);
        puff.Add<MeshRenderer>(WorldScenery::Cloud(), vapour).shadowCasting = ShadowCasting::Off;

        // The start grows with the distance from the west edge, so the cloud opens from west to
        // east: before the dice, a puff 200 further in starts 0.5 later.
        const float start = 1 + along / 400 + 0.7f * dice(5);
        // The first key repeats the puff's own size, so it begins to shrink without a jump. It is
        // switched off at the moment its scale reaches zero.
        dissolve.Scale(name, {{start, size}, {start + 1.2f, Vec3(0), Ease::InBack}})
            .Active(name, {{0, true}, {start + 1.2f, false}});
    }
    cloud.animationComponent = root.Add<ClipPlayer>().Add(std::move(dissolve));
    return cloud;
}

CContinentController& CContinentController::Build(GameObject& root, EContinent continent) {
    auto& controller = root.Add<CContinentController>(continent);
    auto& graphics = root.Add<CContinentGraphicsManager>();
    // This reference and the next are not among those that Construct hands over, yet Initialize
    // goes through both.
    controller.continentGraphicsManager = graphics;
    // Belongs on the root, because LightProbes searches below its own object and the probes are
    // created as children of the root.
    controller.continentData = root.Add<CContinentData>();
    root.CreateChild("Landscape").Add<CWorldLandscape>(continent);
    // Between the player's city and the next plot.
    const Vec3 square = WorldLayout::Home(continent).Plan() + Vec3(WorldLayout::ColumnWidth / 2, 0, 0);
    CEventDressing::PlaceIn(root, WorldLayout::Bend(continent, square), 1);

    for (const SWorldRegion& land : WorldLayout::Regions(continent)) {
        AddLockedLook(root, graphics, land.region);
        AddRockfalls(root, graphics, land.region);
        AddLightProbes(root, land);
    }
    return controller;
}

void CContinentController::MarkStart(CMovementContinentData& limits, EContinent continent) {
    Transform& start = limits.Object().CreateChild("Start").GetTransform();
    // An offset of 16 to the east and 17 to the south of the home plot, local to the object that
    // carries the limits.
    start.SetLocalPosition(WorldLayout::Home(continent).Position() + Vec3(16, 0, -17));
    limits.positions[EMovementPosition::Default] = start;
}

} // namespace tramvik
