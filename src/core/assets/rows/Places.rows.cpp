#include "art/buildings/BuildingModels.h"
#include "art/kit/Icons.h"
#include "art/models/Palette.h"
#include "art/pictures/Pictures.h"
#include "art/theme/Theme.h"
#include "city/factories/FactoryBuildingController.h"
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "core/assets/Looks.h"
#include "core/assets/rows/ConfigAuthor.h"
#include "core/graphics/PostProcessStacks.h"
#include "core/scenes/ConfigScene.h"
#include "platform/canvas/Shape.h"
#include "platform/render/Sprite.h"

namespace tramvik {

namespace {

using Slot = CConfigFactory::EFactorySlot;

constexpr int ShowroomFieldOfView = 35;
constexpr int WorldShadowDistance = 380;
constexpr int ShowroomShadowDistance = 120;

// clang-format off
constexpr Color RegionColors[] = {
    palette::Green, palette::Orange, palette::Sky, palette::Teal, palette::Purple, palette::Terracotta,
    palette::Red, palette::Blue, palette::Gold,
};

constexpr std::pair<EFactoryBuildingId, Slot> FactorySlots[] = {
    {EFactoryBuildingId::SmeltFactory,        Slot::UpperMiddleLeft},
    {EFactoryBuildingId::ForgeFactory,        Slot::UpperMiddleRight},
    {EFactoryBuildingId::ChemicalFactory,     Slot::LowerMiddleLeft},
    {EFactoryBuildingId::ConstructionFactory, Slot::LowerMiddleRight},
    {EFactoryBuildingId::WoodFactory,         Slot::SouthLeft},
    {EFactoryBuildingId::TextileFactory,      Slot::SouthRight},
    {EFactoryBuildingId::HighTechFactory,     Slot::BelowUpperMiddle},
    {EFactoryBuildingId::FoodFactory,         Slot::BelowNorth},
    {EFactoryBuildingId::MailFactory,         Slot::NorthLeft},
    {EFactoryBuildingId::MailFactory2,        Slot::NorthRight},
};

/// Without an emoji, it is an arrow.
constexpr std::tuple<ENameTagBuildingState, std::string_view, Color> BuildingStateLooks[] = {
    {ENameTagBuildingState::Package,           "✉️", theme::Spend},
    {ENameTagBuildingState::UpgradeProcess,    "🔨", theme::Sky},
    {ENameTagBuildingState::RoadError,         "🚧", theme::Danger},
    {ENameTagBuildingState::UpgradeAvailable,  "",   theme::Confirm},
    {ENameTagBuildingState::ResourcesRequired, "",   theme::Disabled},
};
// clang-format on

EBundleId BundleAfter(EBundleId first, int steps) {
    return static_cast<EBundleId>(ToUnderlying(first) + steps);
}

/// `None` for a building that can only be upgraded.
EBuildingDetailTabId OwnTabOf(ECityBuildingId id) {
    switch (id) {
    case ECityBuildingId::CityHall:
        return EBuildingDetailTabId::CityHall;
    case ECityBuildingId::Headquarters:
        return EBuildingDetailTabId::Headquarters;
    case ECityBuildingId::Workshop:
        return EBuildingDetailTabId::Workshop;
    default:
        return EBuildingDetailTabId::None;
    }
}

} // namespace

void CConfigAuthor::WriteSceneCameras() {
    const auto withFlare = CPostProcessStacks::WithFlare(ShowroomFieldOfView);
    for (const CConfigScene& scene : CConfigScene::All()) {
        auto& camera = Add<CConfigSceneCamera>(scene.id);
        if (scene.gameMode == EGameMode::World) {
            camera.overrideShadowDistance = WorldShadowDistance;
        }
        if (HasAnyFlag(scene.gameMode, EGameMode::CrateOpening | EGameMode::VehicleLive | EGameMode::BuildingLive)) {
            camera.overrideCameraFov = ShowroomFieldOfView;
            camera.overrideShadowDistance = ShowroomShadowDistance;
            camera.overriderPostProcessStack =
                scene.gameMode == EGameMode::CrateOpening ? CPostProcessStacks::WithBloom() : withFlare;
        }
    }
}

void CConfigAuthor::WriteRegions() {
    std::map<EContinent, CConfigContinent*> continents;
    for (const EContinent id : IdsOf<EContinent>()) {
        continents[id] = &Add<CConfigContinent>(id);
        continents[id]->baseScene = &CConfigScene::Get(CConfigScene::OfContinent(id));
    }
    for (const ERegion id : IdsOf<ERegion>()) {
        const int index = ToUnderlying(id) - ToUnderlying(ERegion::Region1);
        const Color color = RegionColors[index];
        const auto paint = [id] { return Pictures::Of(id); };
        auto& region = Add<CConfigRegion>(id);
        region.regionImageLink = Image(EnumName(id), EImageSize::S_or_M, paint);
        region.storyProgressionImage = Image(EnumName(id), EImageSize::L_or_Xl, paint);
        region.continentsMenuImage = region.storyProgressionImage;
        region.nameTagBackgroundLink = Link(EnumName(id) + "_NameTag", [color] {
            return MakeSprite({.corners = theme::InsetCorner, .top = theme::Lighter(color, 0.2f), .bottom = color});
        });
        region.coreBundle = BundleAfter(EBundleId::WorldRegion1Core, index);
        region.environmentBundle = BundleAfter(EBundleId::WorldRegion1Enviroment, index);
        region.requiredBundles = {region.environmentBundle};
        region.sceneId = CConfigScene::OfRegion(id);
        region.packColor1 = theme::Lighter(color, 0.4f);
        region.packColor2 = color;
        region.regionNumber = ToString(ToUnderlying(id));
        continents.at(CConfigScene::Get(region.sceneId).continent)->regions.push_back(&region);
    }
}

void CConfigAuthor::WriteCityBuildings() {
    for (const CConfigStaticCityBuildingItem& row : CConfigStatic::CityBuildings().GetAllBuildings()) {
        const ECityBuildingId id = row.Id;
        const std::string name = "Building_" + EnumName(id);
        auto& building = Add<CConfigCityBuilding>(id);
        building.buildingImages = Images(name, [id] { return Pictures::Of(id); });
        building.upgradeRequirementIconLink = building.buildingImages.at(1).spriteInBundle;
        building.upgradeBuildingImageLink = building.buildingImages.at(2).spriteInBundle;
        building.popUpOfferImageLink = building.upgradeBuildingImageLink;
        building.finalBuildingUpgradeLink =
            Model(name + "_Final", [&row](GameObject& root) { AddModel(root, row.Id, row.MaxLevel()); });
        if (const EBuildingDetailTabId tab = OwnTabOf(id); tab != EBuildingDetailTabId::None) {
            building.buildingMenuTabs = {tab, EBuildingDetailTabId::Upgrade};
            building.defaultDetailTab = tab;
        }
    }
    for (const ERoadType id : IdsOf<ERoadType>()) {
        Add<CConfigRoad>(id);
    }
}

void CConfigAuthor::WriteWorldBuildings() {
    for (const EWorldBuildingId id : IdsOf<EWorldBuildingId>()) {
        const std::string name = "WorldBuilding_" + EnumName(id);
        const auto paint = [id] { return Pictures::Of(id); };
        auto& building = Add<CConfigWorldBuilding>(id);
        // Over the building itself, what it yields says more than its likeness.
        building.nameTagIconLink = Image(name + "_Tag", EImageSize::S_or_M, [id] {
            const CConfigStaticWorldBuildingItem* site = CConfigStatic::WorldBuildings().GetBuilding(id);
            const bool yields = site && site->GeneratedMaterial != EMaterialId::None;
            return yields ? Pictures::Of(site->GeneratedMaterial) : Pictures::Of(id);
        });
        building.environmentImage = Image(name, EImageSize::L_or_Xl, paint);
        building.finalRewardImage = building.environmentImage;
    }
}

void CConfigAuthor::WriteFactories() {
    for (const auto& [id, slot] : FactorySlots) {
        const std::string name = "Factory_" + EnumName(id);
        auto& factory = Add<CConfigFactory>(id);
        factory.factorySlot = slot;
        factory.factoryIconLink = Image(name, EImageSize::L_or_Xl, [id] { return Pictures::Of(id); });
        factory.inGameBuilding = Model(name, [id](GameObject& root) { CFactoryBuildingController::Build(root, id); });
    }
}

void CConfigAuthor::WriteBuildingStates() {
    for (const auto& [id, emoji, outline] : BuildingStateLooks) {
        auto& state = Add<CConfigNameTagBuildingState>(id);
        state.iconLink = emoji.empty() ? Link("Icon_" + EnumName(id), [] { return IconSprite(Symbol::Up); })
                                       : Icon(emoji, EImageSize::Xs);
        state.outline = outline;
    }
}

} // namespace tramvik
