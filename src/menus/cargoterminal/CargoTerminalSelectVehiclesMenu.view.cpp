/*
 * Builds the widgets of the vehicle slots menu and registers its template under the city menu id.
 * Under a heading with icon and text lies a sideways list, whose grid content becomes the parent
 * of the pooled slots. No slots are made here: the menu makes them in Init.
 */
#include "menus/cargoterminal/CargoTerminalSelectVehiclesMenu.h"

#include "art/kit/Kit.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/canvas/layout/GridLayout.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "protocol/ids/CustomPlayerData.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/tooltips/HintButton.h"

namespace tramvik {

namespace {

const CMenuRegistration
    cargoSlotsMenu(ECityMenuId::CargoTerminalSelectVehicles,
                   Template<CCargoTerminalSelectVehiclesMenu>("CargoSlots", &CCargoTerminalSelectVehiclesMenu::Build));

} // namespace

CCargoTerminalSelectVehiclesTitleContent& CCargoTerminalSelectVehiclesTitleContent::Build(GameObject& root) {
    auto& title = root.Add<CCargoTerminalSelectVehiclesTitleContent>();
    const auto row = kit::Node(root).Row().Align(anchor::Center);
    // The icon is added before the text, so it comes first in the row.
    title.image = row.Icon("Icon", theme::IconMedium);
    title.titleText = row.Label("Text", theme::Heading);
    return title;
}

CCargoTerminalSelectVehiclesMenu& CCargoTerminalSelectVehiclesMenu::Build(GameObject& root) {
    constexpr Vec2 SlotSize{364, 316};
    auto& menu = root.Add<CCargoTerminalSelectVehiclesMenu>();
    const auto window = kit::Window(root, "CargoTerminalMenu.VehiclesContent.Header");
    menu.UseWindow(window);
    menu.closeMenuOnBackgroundClick = true;
    // The group sits on the window's frame and not on the root, so the opening tweens fade and
    // scale the frame alone.
    menu.mainCanvasGroup = window.frame.Add<CanvasGroup>();
    menu.hintButton = window.extras.Part<CHintButton>("Help", ECustomPlayerData::CargoTerminalInfoSeen);
    menu.contentSelectVehiclesTitle = window.body.Part<CCargoTerminalSelectVehiclesTitleContent>("Yield");

    const auto list = kit::ScrollList(window.body, "Slots", AxisX);
    // Every cell has the same size, and the grid is held to two rows, so it grows sideways with
    // the scroll axis. Seven slots take four columns, and the six preloaded ones would fill three.
    list.content.Grid(SlotSize)
        .Align(anchor::TopLeft)
        .Get<GridLayout>()
        .SetConstraint(GridConstraint::FixedRowCount, 2);
    menu.scrollContent = list.view;
    return menu;
}

} // namespace tramvik
