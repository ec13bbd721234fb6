/*
 * Builds the dialog for taking a vehicle out of the terminal and registers its template under the
 * city menu id. It holds a picture, a question and a pay button. The picture, question text and
 * price stay unset here, since they depend on the slot given to Setup.
 */
#include "menus/cargoterminal/CargoTerminalUnassignVehicleMenu.h"

#include "art/kit/Kit.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/prices/PriceButton.h"

namespace tramvik {

namespace {

const CMenuRegistration cargoUnassignMenu(
    ECityMenuId::CargoTerminalUnassignVehicle,
    Template<CCargoTerminalUnassignVehicleMenu>("CargoUnassign", &CCargoTerminalUnassignVehicleMenu::Build));

} // namespace

CCargoTerminalUnassignVehicleMenu& CCargoTerminalUnassignVehicleMenu::Build(GameObject& root) {
    auto& menu = root.Add<CCargoTerminalUnassignVehicleMenu>();
    const auto dialog = kit::Dialog(root, "UnassignVehicleMenu.Title");
    menu.UseDialog(dialog);
    menu.closeMenuOnBackgroundClick = true;

    menu.vehicleImage = dialog.body.Icon("Picture", 0).Size(360, 200);
    menu.questionText = dialog.body.Label("Text", theme::Paragraph);
    menu.paymentButton =
        dialog.buttons.Part<CPriceButton>("Pay", kit::Role::Spend, "UnassignVehicleMenu.Button").MinWidth(400);
    menu.paymentButton->AddListener(Bind(&menu, &CCargoTerminalUnassignVehicleMenu::TryUnassignVehicle));
    // Added to this button because a tap on it leads straight to the payment, with no second
    // confirmation as there is when buying a slot.
    menu.paymentButton->Object().Add<DeliberateTaps>();
    return menu;
}

} // namespace tramvik
