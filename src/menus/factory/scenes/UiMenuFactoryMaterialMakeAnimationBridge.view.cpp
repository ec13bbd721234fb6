/*
 * Ties each factory to the function that builds its scene, and uses that one table twice. The
 * asset provider registers a template for each row, and Build gives the bridge a bundle link for
 * each row, from which the bridge later instantiates the scene. Both sides take the name from
 * SceneNameOf, so a link finds its template only while they agree on name and bundle.
 */
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationBridge.h"

#include "art/kit/Kit.h"
#include "config/ids/BundleId.h"
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationChemical.h"
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationConstruction.h"
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationFood.h"
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationForge.h"
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationHighTech.h"
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationMail.h"
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationSmelt.h"
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationTextile.h"
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationWood.h"
#include "platform/assets/AssetCatalog.h"
#include "platform/scene/Template.h"

namespace tramvik {

namespace {

// A new factory needs a row here; without one the bridge logs an error and has no scene to show.
// Two rows may share a class and differ only in the builder, as the two mail factories do.
struct SFactorySceneRow {
    EFactoryBuildingId Factory;
    void (*Build)(GameObject& root);
};

// clang-format off
constexpr SFactorySceneRow FactorySceneRows[] = {
    {EFactoryBuildingId::SmeltFactory,        &CUiMenuFactoryMaterialMakeAnimationSmelt::Build},
    {EFactoryBuildingId::ForgeFactory,        &CUiMenuFactoryMaterialMakeAnimationForge::Build},
    {EFactoryBuildingId::ChemicalFactory,     &CUiMenuFactoryMaterialMakeAnimationChemical::Build},
    {EFactoryBuildingId::ConstructionFactory, &CUiMenuFactoryMaterialMakeAnimationConstruction::Build},
    {EFactoryBuildingId::WoodFactory,         &CUiMenuFactoryMaterialMakeAnimationWood::Build},
    {EFactoryBuildingId::MailFactory,         &CUiMenuFactoryMaterialMakeAnimationMail::BuildPostOffice},
    {EFactoryBuildingId::MailFactory2,        &CUiMenuFactoryMaterialMakeAnimationMail::BuildParcelCenter},
    {EFactoryBuildingId::FoodFactory,         &CUiMenuFactoryMaterialMakeAnimationFood::Build},
    {EFactoryBuildingId::HighTechFactory,     &CUiMenuFactoryMaterialMakeAnimationHighTech::Build},
    {EFactoryBuildingId::TextileFactory,      &CUiMenuFactoryMaterialMakeAnimationTextile::Build},
};
// clang-format on

std::string SceneNameOf(EFactoryBuildingId factory) {
    // The name depends on the factory alone, so it is unique as long as no factory has two rows.
    return Format("{0}Scene", factory);
}

const AssetProvider factorySceneAssets([](AssetCatalog& catalog) {
    for (const SFactorySceneRow& row : FactorySceneRows) {
        catalog.Add("CityCore", Template<CUiMenuFactoryMaterialMakeAnimationBase>(SceneNameOf(row.Factory), row.Build));
    }
});

} // namespace

CUiMenuFactoryMaterialMakeAnimationBridge& CUiMenuFactoryMaterialMakeAnimationBridge::Build(GameObject& root) {
    auto& bridge = root.Add<CUiMenuFactoryMaterialMakeAnimationBridge>();
    kit::Node(root).Fill().Clip(theme::CardCorner);
    // Only links are stored here. The scenes themselves are made in InitFactoryAnimations, when a
    // factory is first asked for.
    for (const SFactorySceneRow& row : FactorySceneRows) {
        bridge.animations.push_back({row.Factory, {EBundleId::CityCore, SceneNameOf(row.Factory)}});
    }
    return bridge;
}

} // namespace tramvik
