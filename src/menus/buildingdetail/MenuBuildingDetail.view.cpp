/*
 * Builds the object tree of the building menu and registers it as a template under its menu id.
 * Taps are bound to the menu's own methods here, while everything that depends on the building,
 * such as which headers and arrows are visible, is left to the repaints that Set starts.
 */
#include "menus/buildingdetail/MenuBuildingDetail.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "menus/buildingdetail/MenuBuildingDetailTab.h"
#include "menus/buildingdetail/MenuBuildingDetailTabUpgrade.h"
#include "menus/cityhall/CityHallMenu.h"
#include "menus/headquarters/HeadquartersMenu.h"
#include "menus/workshop/WorkshopMenu.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

const CMenuRegistration buildingDetailMenu(ECityMenuId::BuildingDetail,
                                           Template<CMenuBuildingDetail>("BuildingDetail", &CMenuBuildingDetail::Build),
                                           CConfigStaticCityBuildings::BuildingsMenuUnlockLevel);

CMenuBuildingDetail& CMenuBuildingDetail::Build(GameObject& root) {
    using enum EBuildingDetailTabId;
    auto& menu = root.Add<CMenuBuildingDetail>();
    const auto window = kit::Window(root, {});
    menu.UseWindow(window);
    menu.buildingName = window.title;

    const auto level = kit::Chip(window.extras, "Level", theme::HudPill);
    level.Label("Caption", theme::OnColor(theme::Strong), "BuildingDetail.Level");
    menu.levelText = CUiText(level.Label("Value", theme::OnColor(theme::Heading)));
    // next is captured by value, because the parameter is gone by the time a tap comes.
    const auto addArrow = [&](const char* name, Symbol symbol, bool next) {
        return OnTap(kit::IconButton(window.extras, name, kit::Role::Navigate, symbol),
                     Bind(&menu, [&menu, next] { menu.SelectNeighbour(next); }));
    };
    menu.movePreviousBuildingButton = addArrow("Previous", Symbol::Left, false);
    menu.moveNextBuildingButton = addArrow("Next", Symbol::Right, true);

    const auto bar = kit::TabBar(window.body);
    menu.tabBar = bar;
    // The headers are added in this order. Each id also forms the object name and the text key, so
    // a new tab needs a matching text.
    for (const EBuildingDetailTabId id : {CityHall, Headquarters, Workshop, Upgrade}) {
        const auto tab = kit::Tab(bar, Format("{0}Tab", id), Format("BuildingDetail.Tab.{0}", id));
        tab.Get<Button>().OnClick.AddListener(Bind(&menu, [&menu, id] { menu.SelectTab(id); }));
        const auto lockLabel = kit::Badge(tab, "OpensAt", theme::SoftInk);
        // These handles let RepaintTabButtons change the header, its badge and the badge's text
        // later.
        menu.tabButtons[id] = {tab, lockLabel, lockLabel["Text"]};
    }

    // The pages all fill the same box, and ActivateTab leaves active only the one that matches
    // activeTab.
    const auto pages = window.body.Box("Pages").Grow();
    menu.tabs.push_back(pages.Part<CMenuBuildingDetailTabUpgrade>("UpgradePage").Fill());
    menu.tabs.push_back(pages.Part<CCityHallMenu>("CityHallPage").Fill());
    menu.tabs.push_back(pages.Part<CHeadquartersMenu>("HeadquartersPage").Fill());
    menu.tabs.push_back(pages.Part<CWorkshopMenu>("WorkshopPage").Fill());
    return menu;
}

} // namespace tramvik
