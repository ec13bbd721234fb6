#include "menus/buildings/BuildingsMenu.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "menus/buildings/BuildingsMenuItem.h"
#include "menus/buildings/BuildingsMenuItemsLayout.h"
#include "menus/buildings/BuildingsMenuMarkersController.h"
#include "menus/buildings/BuildingsMenuSpecialItemsLayout.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/layout/GridLayout.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

const CMenuRegistration buildingsMenu(ECityMenuId::Buildings,
                                      Template<CBuildingsMenu>("Buildings", &CBuildingsMenu::Build),
                                      CConfigStaticCityBuildings::BuildingsMenuUnlockLevel);
const CMainMenuButtonRegistration buildingsButton(EMainMenuButton::Buildings, &CBuildingsMenuButton::Build);

CBuildingsMenu& CBuildingsMenu::Build(GameObject& root) {
    using enum ECityBuildingType;
    auto& menu = root.Add<CBuildingsMenu>();
    const auto window = kit::Window(root, "BuildingsMenu.Title", {1740, 920});
    menu.UseWindow(window);
    menu.layout = root.Add<CBuildingsMenuItemsLayout>();
    menu.specialLayout = root.Add<CBuildingsMenuSpecialItemsLayout>();
    menu.markersController = root.Add<CBuildingsMenuMarkersController>();

    const auto top = window.body.Row("Top", theme::Gap);
    const auto bar = kit::TabBar(top).Grow();
    const auto roads = kit::SmallButton(top, "Roads", kit::Role::Navigate, "BuildingsMenu.Roads");
    roads.Get<kit::ButtonFace>().SetIcon("🛣️");
    menu.buildRoadsButton = OnTap(roads, Bind(&menu, &CBuildingsMenu::OpenBuildRoadsMenu));

    const auto pages = window.body.Box("Pages").Grow();
    for (const ECityBuildingType type : {Basic, Economy, Support, Inventory}) {
        const auto tab =
            kit::Tab(bar, Format("{0}Tab", type), Format("BuildingsMenu.Tab.{0}", type)).Pad(theme::GapLarge, 0);
        const auto count = kit::Badge(tab, "Count", theme::SoftInk);
        const auto corner = tab.Box("Corner").Fill({.right = -6, .top = -10});
        menu.markersController->markerValues.push_back({type, count["Text"], count, CUiMarkerWrapper(corner)});

        const auto list = kit::ScrollArea(pages, Format("{0}", type), AxisX);
        list.content.Grid(CBuildingsMenuItem::CardSize, CBuildingsMenuItem::Stride - CBuildingsMenuItem::CardSize.x)
            .Align(anchor::TopLeft);
        list.content.Get<GridLayout>().SetConstraint(GridConstraint::FixedRowCount, 1);
        auto& pool = list.view.Add<CBuildingsMenuPooledRect>();
        if (type == Inventory) {
            pool.pooledObjectTemplates = {Template<CBuildingsMenuItemStash>("Card", &CBuildingsMenuItemStash::Build)};
        } else {
            pool.pooledObjectTemplates = {Template<CBuildingsMenuItem>("Card", &CBuildingsMenuItem::Build)};
        }
        menu.layout->pools.push_back(pool);
        menu.AddTab(tab, list.view);

        if (type == Economy || type == Support) {
            const auto offers = list.content.Box("Offers").Fill();
            const auto divider = offers.Box("Divider").Size(5, CBuildingsMenuItem::CardSize.y).At(anchor::TopLeft);
            menu.specialLayout->rows.push_back({type, offers, divider.Paint(theme::Track, theme::Round).Hidden()});
        }
    }

    menu.layout->noBuildings = kit::EmptyState(pages.Box("Empty"), "📦", "BuildingsMenu.NoBuildings").Hidden();
    return menu;
}

CBuildingsMenuButton& CBuildingsMenuButton::Build(GameObject& root) {
    auto& button = root.Add<CBuildingsMenuButton>();
    root.Get<Button>().OnClick.AddListener(Bind(&button, &CBuildingsMenuButton::OnClick));
    button.marker = button.specialMarker = CUiMarkerWrapper(root);
    button.markerHolder = kit::Node(root).Box("SecondMarker").Fill({0, 52, 0, 0});
    return button;
}

} // namespace tramvik
