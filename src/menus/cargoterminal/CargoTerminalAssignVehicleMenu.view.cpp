/*
 * Registers the assign menu under its city menu id and builds its window: a horizontal list of
 * vehicles above a footer with the hint and the assign button. The list starts empty, as the cards
 * come from the pool.
 */
#include "menus/cargoterminal/CargoTerminalAssignVehicleMenu.h"

#include "art/kit/Kit.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

namespace {

// Being at namespace scope, this object is constructed during static initialisation, with no call
// from elsewhere.
const CMenuRegistration
    cargoAssignMenu(ECityMenuId::CargoTerminalAssignVehicle,
                    Template<CCargoTerminalAssignVehicleMenu>("CargoAssign", &CCargoTerminalAssignVehicleMenu::Build));

} // namespace

CCargoTerminalAssignVehicleMenu& CCargoTerminalAssignVehicleMenu::Build(GameObject& root) {
    auto& menu = root.Add<CCargoTerminalAssignVehicleMenu>();
    const auto window = kit::Window(root, "AssignVehicleMenu.Title", {theme::WindowMedium.x, 720});
    menu.UseWindow(window);
    menu.closeMenuOnBackgroundClick = true;

    const auto list = kit::ScrollList(window.body, "Vehicles", AxisX);
    list.content.Pad(theme::GapSmall);
    // Init parents the pooled cards to this list's content.
    menu.contentScrollRect = list.view;

    const auto footer = window.body.Row("Footer", theme::GapLarge);
    menu.hintText = footer.Label("Hint", theme::Paragraph.Left().Colored(theme::SoftInk)).Grow();
    // Confirm is just the starting look, as RefreshAssignButton sets the role on opening. The
    // handler copes with a tap made without a selection.
    menu.assignButton =
        OnTap(kit::Button(footer, "AssignVehicle", kit::Role::Confirm, "CargoTerminalMenu.Assign").Width(340),
              Bind(&menu, &CCargoTerminalAssignVehicleMenu::OnAssignClick));
    return menu;
}

} // namespace tramvik
