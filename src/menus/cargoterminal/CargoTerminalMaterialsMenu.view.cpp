/*
 * Builds the cargo terminal's window of material cards in code and registers a template for it
 * under its city menu id. The window holds a help button and a sideways scroll area. A pool
 * manager sits on the scroll view and makes its cards from the template given to it here.
 */
#include "menus/cargoterminal/CargoTerminalMaterialsMenu.h"

#include "art/kit/Kit.h"
#include "menus/cargoterminal/CargoTerminalMaterialCard.h"
#include "menus/cargoterminal/CargoTerminalMaterialsPoolManager.h"
#include "platform/scene/GameObject.h"
#include "protocol/ids/CustomPlayerData.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/tooltips/HintButton.h"

namespace tramvik {

namespace {

// Nothing reads this constant by name: its constructor does the registering, during static
// initialisation.
const CMenuRegistration cargoTerminalMenu(ECityMenuId::CargoTerminalMaterials,
                                          Template<CCargoTerminalMaterialsMenu>("CargoTerminal",
                                                                                &CCargoTerminalMaterialsMenu::Build));

} // namespace

CCargoTerminalMaterialsMenu& CCargoTerminalMaterialsMenu::Build(GameObject& root) {
    auto& menu = root.Add<CCargoTerminalMaterialsMenu>();
    const auto window = kit::Window(root, "CargoTerminalMenu.Title");
    menu.UseWindow(window);
    menu.closeMenuOnBackgroundClick = true;
    // The vehicle slots menu passes the same CargoTerminalInfoSeen value, so both help buttons
    // share it.
    menu.hintButton = window.extras.Part<CHintButton>("Help", ECustomPlayerData::CargoTerminalInfoSeen);

    menu.materialsPoolManager =
        kit::ScrollArea(window.body, "Materials", AxisX).view.Add<CCargoTerminalMaterialsPoolManager>();
    menu.materialsPoolManager->viewTemplate =
        Template<CCargoTerminalMaterialCard>("Material", &CCargoTerminalMaterialCard::Build);
    return menu;
}

} // namespace tramvik
