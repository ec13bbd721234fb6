/*
 * Registers the vehicles menu and builds its object tree: a window with the screw counters beside
 * its title, a tab and a page of cards for each region, and last the tab of the broken vehicles.
 * Build takes no player data; it creates the parts and stores references to them in the menu. The
 * loop adds a region's button and pool together, so one index stands for the same region in both
 * lists.
 */
#include "menus/vehicles/VehiclesMenu.h"

#include "art/kit/Kit.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "menus/vehicles/BrokenVehiclesTabContent.h"
#include "menus/vehicles/VehiclesMenuCrateFromPreviousRegion.h"
#include "menus/vehicles/VehiclesMenuTabButton.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/layout/GridLayout.h"
#include "platform/text/Label.h"
#include "ui/hud/statusbar/CurrencyDisplay.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

namespace {

// The id is the one by which the cards look this menu up in their OnCollect.
const CMenuRegistration vehiclesMenuRegistration(EGlobalMenuId::Vehicles,
                                                 Template<CVehiclesMenu>("VehiclesMenu", &CVehiclesMenu::Build),
                                                 CMenuRegistration::AlwaysPreloadMenu);

CVehiclesMenuPoolHandler& AddRegionCards(kit::Node page, ERegion region) {
    const auto list = kit::ScrollArea(page, "Cards", AxisX);
    list.content.Grid(CVehiclesMenuItem::CardSize, theme::Gap).Align(anchor::TopLeft).Pad(0, theme::GapSmall);
    // The row count is fixed, so the list grows sideways along the scroll axis: with Rows at 2,
    // ten cards take five columns.
    list.content.Get<GridLayout>().SetConstraint(GridConstraint::FixedRowCount, CVehiclesMenuPoolHandler::Rows);
    auto& pool = list.view.Fill().Add<CVehiclesMenuPoolHandler>(region);
    // The order matters, because TemplateTypeIndex picks from this list. Refresh of the pool
    // handler gives the crate offer 1, and vehicle items leave the index at its default.
    pool.pooledObjectTemplates = {
        Template<CVehiclesMenuItem>("Vehicle", &CVehiclesMenuItem::Build),
        Template<CVehiclesMenuCrateFromPreviousRegion>("CrateOffer", &CVehiclesMenuCrateFromPreviousRegion::Build)};
    return pool;
}

} // namespace

CVehiclesMenu& CVehiclesMenu::Build(GameObject& root) {
    auto& menu = root.Add<CVehiclesMenu>();
    const auto window = kit::Window(root, "VehicleMenu.Title");
    menu.UseWindow(window);

    // Sits on the parent of the counters, so that they fade as one.
    menu.vehicleMenuScrewsCanvasGroup = window.extras.Add<CanvasGroup>();
    // Close together, or hundreds of thousands would cover the title on a narrow screen.
    window.extras.Row(theme::GapSmall);
    for (const ECurrency screw : CConfigStaticVehicle::Screws) {
        const auto counter =
            window.extras.Part<CCurrencyDisplay>(EnumName(screw), screw, CCurrencyDisplay::EShopButton::None);
        counter["Pill"].Pad({.left = 4, .right = 14});
        menu.vehicleMenuScrews[screw] = counter;
    }

    menu.bodyCanvasGroup = window.body.Add<CanvasGroup>();
    const auto bar = kit::TabBar(window.body).Row(12);
    const auto pages = window.body.Box("Pages").Grow();
    // Region values start at 1 and list indices at 0, so the region with value 3 has its button
    // and its pool at index 2.
    for (int number = 1; number <= ToUnderlying(CConfigStaticRegions::LastRegion); ++number) {
        const auto region = static_cast<ERegion>(number);
        const auto tab = kit::Tab(bar, EnumName(region)).Pad(theme::GapLarge, 0).MinWidth(80);
        const auto page = pages.Box(EnumName(region) + "Page").Fill();
        menu.tabButtons.emplace_back(tab.Add<CVehiclesMenuTabButton>(region, tab["Caption"]));
        menu.tabsPools.emplace_back(AddRegionCards(page, region));
        menu.AddTab(tab, page);
    }

    bar.Spacer();
    const auto brokenTab = kit::Tab(bar, "BrokenTab", "VehicleMenu.Broken").Pad(theme::GapLarge, 0);
    const auto brokenPage = pages.Part<CBrokenVehiclesTabContent>("BrokenPage");
    // Has no pool to go with it, so tabButtons ends up one longer than tabsPools. It must stay
    // behind the regions, or the indices of the two lists would no longer match.
    menu.tabButtons.emplace_back(brokenTab.Add<CBrokenVehiclesMenuTabButton>());
    menu.brokenVehiclesContent = brokenPage;
    menu.AddTab(brokenTab, brokenPage);

    // Runs once both kinds of tab exist, so that the broken vehicles' tab gets a holder for its
    // marker too.
    for (const Ref<CVehiclesMenuTabButtonBase>& button : menu.tabButtons) {
        // Raised, so that a marker leaves the number of a narrow tab readable.
        button->marker.Holder = kit::Node(button->Object()).Box("Corner").Fill({.right = -6, .top = -14});
    }
    menu.debugRepairsText = window.body.Label("Repairs", theme::Caption).At(anchor::Bottom, {0, 4});
    return menu;
}

} // namespace tramvik
