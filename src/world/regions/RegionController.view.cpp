#include "world/regions/RegionController.h"

#include "art/sites/SiteModels.h"
#include "config/ConfigStatic.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "core/settings/QualityBasedDisabler.h"
#include "engine/batching/StaticBatcher.h"
#include "platform/animation/AnimationClip.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/Collider.h"
#include "platform/scene/GameObject.h"
#include "traffic/depots/TrafficDepot.h"
#include "world/map/SiteApproaches.h"
#include "world/map/SiteGround.h"
#include "world/map/WorldLayout.h"
#include "world/map/WorldScenery.h"
#include "world/map/WorldTerrain.h"
#include "world/regions/BuildingControllerWorld.h"
#include "world/regions/ContractsPositionsManager.h"
#include "world/regions/DynamicPropsMovementController.h"
#include "world/story/StoryContractController.h"
#include "world/story/StoryContractsManager.h"
#include "world/story/WorldContractsBatcher.h"

namespace tramvik {

namespace {

constexpr Vec3 SiteBox{22, 8, 18};
constexpr float SiteNameTagHeight = 8;
constexpr float CityNameTagHeight = 18;

void AddTapBox(GameObject& object, Vec3 size, Vec3 base = {}) {
    object.SetLayer(Layer::Building);
    object.Add<BoxCollider>(base + Vec3(0, size.y / 2, 0), size);
}

Transform& AddNameTagAnchor(GameObject& parent, float height) {
    Transform& anchor = parent.CreateChild("NameTag").GetTransform();
    anchor.SetLocalPosition({0, height, 0});
    return anchor;
}

MeshRenderer& AddPlotModel(GameObject& plot, const MeshPtr& mesh, float scale = WorldLayout::SiteScale) {
    GameObject& model = plot.CreateChild("Model");
    model.GetTransform().SetLocalScale(Vec3(scale));
    return model.Add<MeshRenderer>(mesh);
}

CBuildingControllerWorld& AddWorldBuilding(GameObject& plot, const SWorldSite& site) {
    GameObject& object = plot.CreateChild(std::string(EnumName(site.building)));
    if (&site != &WorldLayout::Home(site.Continent())) {
        // Inside the contract's box, which takes the taps for as long as the story lasts.
        AddTapBox(object, SiteBox * 0.95f);
        return object.Add<CBuildingControllerWorld>(site.building, site.region,
                                                    AddNameTagAnchor(object, SiteNameTagHeight));
    }
    constexpr Vec3 BlockBox{28, 12, 21};
    AddTapBox(object, BlockBox);
    GameObject& downtown = object.CreateChild("Downtown");
    AddTapBox(downtown, BlockBox, {-WorldLayout::ColumnWidth, 0, 0});
    downtown.Add<CBuildingControllerWorldCollider>();
    return object.Add<CBuildingControllerWorldPlayer>(site.building, site.region,
                                                      AddNameTagAnchor(object, CityNameTagHeight));
}

CContractPosition& AddContractSite(GameObject& plot, const SWorldSite& site) {
    GameObject& object = plot.CreateChild(std::string(EnumName(site.position)));
    AddTapBox(object, SiteBox);
    return object.Add<CContractPosition>(site.position, AddNameTagAnchor(object, SiteNameTagHeight));
}

CTrafficDepotInject& AddDepots(GameObject& plot, const SWorldSite& site) {
    GameObject& object = plot.CreateChild("Depots");
    object.GetTransform().SetPosition(site.DepotPosition());
    return CTrafficDepotInject::Build(object, site.position, site.Transport());
}

/// In the order in which they open, each taking the site over from the one before.
bool AddStorySites(GameObject& plot, const SWorldSite& site, CRegionStoryContractsManager& stories) {
    CStoryContractController* earlier = nullptr;
    for (const auto* story : CConfigStatic::StoryContracts().GetContractsFromRegion(site.region)) {
        if (story->Position == site.position) {
            auto& controller =
                CStoryContractController::Build(plot.CreateChild(Format("{0}Story", story->StoryContract)), *story);
            stories.storyContracts.emplace_back(controller);
            if (earlier) {
                earlier->blockingContract = controller;
            }
            earlier = &controller;
        }
    }
    return earlier != nullptr;
}

/// For a plot that no story builds on.
void AddStandingModel(GameObject& plot, const SWorldSite& site) {
    const auto* contracts = CConfigStatic::ContractsPositions().GetContractPosition(site.position);
    if (&site == &WorldLayout::Home(site.Continent())) {
        AddPlotModel(plot, WorldScenery::PlayerCity(site.region), 1);
    } else if (site.building != EWorldBuildingId::None) {
        AddPlotModel(plot, BuildingModels::Of(site.building).mesh)
            .GetTransform()
            .SetLocalRotation(Euler(0, TurnToPlayer(site), 0));
    } else if (contracts->ContractType == EContractType::Story) {
        AddPlotModel(plot, WorldScenery::WildPlot(site.region, 0), 1);
    } else {
        MeshRenderer& model = AddPlotModel(plot, OnGroundOf(site.region, SiteModels::Of(site.position).mesh));
        model.GetTransform().SetLocalRotation(Euler(0, TurnToPlayer(site), 0));
        if (contracts->ContractType == EContractType::League) {
            model.Object().SetTag(std::string(CStaticBatcherBase::TAG));
            model.Object().Add<CPremiumLeagueContractBuilding>(model);
        }
    }
}

/// Goes round a circle for ever, nose first.
ClipPlayer& AddCirclingProp(GameObject& root, const MeshPtr& mesh, Vec3 centre, float radius, float lapSeconds) {
    GameObject& prop = root.CreateChild("Prop");
    prop.GetTransform().SetLocalPosition(centre);
    GameObject& model = prop.CreateChild("Arm").CreateChild("Model");
    model.GetTransform().SetLocalPosition({-radius, 0, 0});
    model.Add<MeshRenderer>(mesh).shadowCasting = ShadowCasting::Off;
    return prop.Add<ClipPlayer>()
        .Add(AnimationClip("Circle").Rotation("Arm", Axes::Y, {{0, 0}, {lapSeconds, 360, Ease::Linear}}).Loop())
        .SetPlaysAutomatically();
}

} // namespace

CRegionDynamicPropsMovementManager& CRegionDynamicPropsMovementManager::Build(GameObject& root, ERegion region) {
    const SWorldRegion& land = WorldLayout::Region(region);
    const WorldTerrain& terrain = WorldTerrain::Of(land.continent);
    auto& props = root.Add<CRegionDynamicPropsMovementManager>();

    constexpr float BoatRadius = 7;
    constexpr float BoatZ = -49;
    for (int column = 1; column < land.columns; column += 3) {
        if (terrain.At(land.ColumnX(column), BoatZ).shore < -BoatRadius - 3) {
            const Vec3 centre =
                WorldLayout::Bend(land.continent, {land.ColumnX(column), WorldLayout::WaterLevel, BoatZ});
            props.Animations.emplace_back(AddCirclingProp(root, WorldScenery::SailingBoat(), centre, BoatRadius,
                                                          static_cast<float>(30 + column)));
        }
    }
    const Vec3 sky{land.ColumnX(land.columns / 2), WorldLayout::FlightHeight + 8, WorldLayout::NorthCorridorZ};
    props.Animations.emplace_back(AddCirclingProp(root, WorldScenery::Balloon(), sky, 70, 240));

    // Each is a draw call for the pleasure of it.
    auto& disabler = root.Add<CQualityBasedDisabler>();
    disabler.minimumQualityLevel = EQualitySettings::Medium;
    std::ranges::copy(root.Children(), std::back_inserter(disabler.objects));
    return props;
}

CRegionController& CRegionController::Build(GameObject& root, ERegion region) {
    auto& controller = root.Add<CRegionController>(region);
    auto& positions = root.Add<CRegionContractsPositionsManager>();
    auto& worldBuildings = root.Add<CRegionBuildingsManager>();
    auto& stories = root.Add<CRegionStoryContractsManager>();
    auto& batcher = root.Add<CStaticBatcher>();
    root.Add<CStaticBatcherScene>().staticBatchers = {batcher};
    GameObject& data = root.CreateChild("RegionData");
    controller.regionContractsPositionsManager = positions;
    controller.regionBuildingsManager = worldBuildings;
    controller.regionStoryContracts = stories;
    controller.regionData = data;
    controller.regionDynamicPropsMovementManager =
        CRegionDynamicPropsMovementManager::Build(data.CreateChild("Props"), region);

    GameObject& approaches = data.CreateChild("Approaches");
    approaches.Add<CInitialRoadsToBake>(approaches.Add<MeshRenderer>(SiteApproaches(region)));

    for (const SWorldSite& site : WorldLayout::Sites(region)) {
        GameObject& plot = data.CreateChild("Plot");
        plot.GetTransform().SetLocalPosition(site.Position());
        plot.GetTransform().SetEulerAngles({0, site.Yaw(), 0});
        if (site.position != EContractPosition::None) {
            positions.RegionContractsPositions.emplace_back(AddContractSite(plot, site));
            controller.depots.emplace_back(AddDepots(plot, site));
        }
        if (site.building != EWorldBuildingId::None) {
            worldBuildings.BuildingControllers.emplace_back(AddWorldBuilding(plot, site));
        }
        if (!AddStorySites(plot, site, stories)) {
            AddStandingModel(plot, site);
            batcher.AddObjects(std::array{plot.FindChild("Model")});
        }
    }
    data.SetActive(false);
    return controller;
}

} // namespace tramvik
