/*
 * Builds the celebration menu and registers it under its city menu id. It creates the rays, stars
 * and title on a shared stage, and leaves their starting scale and all movement to MenuOpenStart.
 */
#include "menus/buildingdetail/MenuBuildingComplete.h"

#include "art/kit/Kit.h"
#include "art/kit/Rays.h"
#include "art/theme/Theme.h"
#include "engine/menus/transitions/MenuStrategyBlend.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

// A global object, so registration happens without an explicit call; Build is passed along as the
// function that makes the menu.
const CMenuRegistration buildingCompleteMenu(ECityMenuId::BuildingComplete,
                                             Template<CMenuBuildingComplete>("BuildingComplete",
                                                                             &CMenuBuildingComplete::Build));

CMenuBuildingComplete& CMenuBuildingComplete::Build(GameObject& root) {
    struct SPlace {
        Vec2 position;
        float size;
    };
    // Five places in an arc, mirrored left to right with the largest star in the middle. Their
    // order is also the order of flight.
    constexpr SPlace Places[] = {
        {{-290, 0}, 120}, {{-165, 70}, 160}, {{0, 110}, 210}, {{165, 70}, 160}, {{290, 0}, 120}};

    auto& menu = root.Add<CMenuBuildingComplete>();
    root.Add<CanvasGroup>();
    menu.AddStrategy(CMenuStrategyBlend(CMenuStrategyBlend::QuickSpeed));
    menu.closeMenuOnBackgroundClick = true;
    menu.shouldHideNameTags = true;
    const auto stage = kit::Node(root).Fill().Box("Stage").Size(900, 900).At(anchor::Center, {0, 80});
    menu.raysRoot = kit::Rays(stage, 900, theme::Sand);
    for (const SPlace& place : Places) {
        // The star is created at the centre, and its place is only stored as the end position.
        menu.stars.push_back({stage.Icon("Star", place.size, "⭐").At(anchor::Center), place.position});
    }
    menu.text = stage.Label("Text", theme::OnScene(theme::Display), "BuildingComplete.Title")
                    .Size(1200, 110)
                    .At(anchor::Center, {0, -130});
    return menu;
}

} // namespace tramvik
