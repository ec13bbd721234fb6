/*
 * Builds the object tree of a vehicle card and stores its parts in the fields that Set and
 * UpdateItem fill. The art takes the height that the body with the name, capacity and action
 * button leaves over. Nothing here depends on a vehicle, so one tree can serve many in turn.
 */
#include "menus/vehicles/VehiclesMenuItem.h"

#include "art/kit/Kit.h"
#include "menus/vehiclecard/VehicleBrokenSticker.h"
#include "menus/vehiclecard/VehicleDetailEvolutionStars.h"
#include "menus/vehiclecard/VehiclesMenuButtonStateController.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/Shape.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"
#include "ui/widgets/buttons/UiButtonSound.h"

namespace tramvik {

CVehiclesMenuItem& CVehiclesMenuItem::Build(GameObject& root) {
    auto& item = root.Add<CVehiclesMenuItem>();
    // Without gap or padding the art reaches the edge of the card, so the backdrop and the lock
    // veil have to round their top corners themselves.
    const auto card = kit::Card(root).Fill().Column(0).Pad(0).Tappable();
    item.holder = card;
    item.canvasGroup = card.Add<CanvasGroup>();

    const auto art = card.Box("Art").Grow().Paint(theme::White);
    item.vehicleBackground = art;
    item.vehicleImage = art.Icon("Picture", 0).Size(280, 156).At(anchor::Center);
    item.vehicleIcon = art.Icon("Type", 48).At(anchor::TopLeft, {12, -10});
    item.evolutionStars = art.Part<CVehicleDetailEvolutionStars>("Stars", 28.f).At(anchor::BottomLeft, {12, 8});
    item.cargoTerminalAssignedIcon = art.Icon("CargoTerminal", 48, "🏗️").At(anchor::BottomRight, {-12, 8});
    item.brokenImage = art.Part<CVehicleBrokenSticker>("Broken", 72.f).At(anchor::TopRight, {-12, -12});
    const auto lock = art.Box("Lock").Fill().Paint({.corners = Corners::Top(theme::CardCorner)});
    lock.Tint(theme::Veil).Icon("Icon", theme::IconMedium, "🔒").At(anchor::TopRight, {-12, -12});
    item.lockOverlay = lock;

    const auto body = card.Column("Body", 4).Pad({.left = theme::Gap, .right = theme::Gap, .top = 6, .bottom = 12});
    item.vehicleName = body.Label("Name", theme::Strong.Left());
    const auto bottom = body.Row("Bottom", theme::GapSmall);
    // Keeps the label inside the amount, not the amount itself. VehicleCapacityTransform relies on
    // this when it takes the parent to get the icon as well.
    item.capacity = kit::Amount(bottom, "Capacity", "📦", theme::SmallStrong)["Text"];
    bottom.Spacer();
    const auto action = bottom.Part<CVehiclesMenuButtonStateController>("Action").Width(210);
    item.vehicleButtonStateController = action;

    // A tap on the action button opens the detail just as one on the card does. The listener is
    // bound to the item, which looks up its current vehicle when tapped, so it need not be bound
    // again when the card is reused.
    for (const kit::Node button : {card, action}) {
        button.Add<CUiButtonSound>();
        button.Get<Button>().OnClick.AddListener(Bind(&item, &CVehiclesMenuItem::ShowVehicleDetail));
    }
    return item;
}

} // namespace tramvik
