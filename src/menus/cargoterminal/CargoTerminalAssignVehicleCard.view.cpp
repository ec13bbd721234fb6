/*
 * Lays out the vehicle card and hands its parts to the component, which fills them in later. The
 * art box takes the space that the text body leaves, and two further layers fill the whole card:
 * one for the selected state and one for the busy state. Neither layer is hidden here; Repaint
 * sets both before the card is used.
 */
#include "menus/cargoterminal/CargoTerminalAssignVehicleCard.h"

#include "art/kit/Kit.h"
#include "menus/vehiclecard/VehicleDetailEvolutionStars.h"
#include "menus/vehiclecard/VehiclesMenuButtonStateController.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

CCargoTerminalAssignVehicleCard& CCargoTerminalAssignVehicleCard::Build(GameObject& root) {
    auto& item = root.Add<CCargoTerminalAssignVehicleCard>();
    const auto card = kit::Card(kit::Node(root).Size(320, 420)).Fill().Column(0).Pad(0).Tappable();
    // The tap belongs to the whole card, and the handler itself sorts out busy vehicles.
    OnTap(card, Bind(&item, &CCargoTerminalAssignVehicleCard::OnSelectButtonClick));

    const auto art = card.Box("Art").Grow().Paint(theme::White);
    item.vehicleBackground = art;
    // The hint arrow is anchored to the picture area and not to the card as a whole.
    item.hintArrowRoot = art;
    item.vehicleImage = art.Icon("Picture", 0).Size(296, 166).At(anchor::Center, {0, -8});
    item.vehicleIcon = art.Icon("Type", 48).At(anchor::TopLeft, {theme::Gap, -12});
    item.vehicleDetailEvolutionStars =
        art.Part<CVehicleDetailEvolutionStars>("Stars", 28.0f).At(anchor::BottomLeft, {theme::Gap, 8});

    const auto body = card.Column("Body", theme::GapSmall).Pad(theme::Gap);
    item.vehicleNameText = body.Label("Name", theme::Strong);
    // Amount builds an icon with a text, and only the text is kept, since the icon stays the same.
    item.vehicleCapacityText = kit::Amount(body, "Capacity", "📦", theme::SmallStrong)["Text"];
    item.vehiclesMenuButtonState = CVehiclesMenuButtonStateController::Build(body.Box("Action"));

    const auto selected = card.Box("Selected").Fill();
    // The fill is clear on purpose: only the border is drawn, and the vehicle stays visible
    // through the layer.
    selected.Paint({.corners = theme::CardCorner,
                    .top = Color::Clear,
                    .bottom = Color::Clear,
                    .borderWidth = 8,
                    .borderColor = theme::Confirm});
    item.selectedContent = selected;
    // As a child of the selected layer, the chip needs no switching of its own.
    const auto gain = kit::Chip(selected, "Gain", theme::Confirm).At(anchor::TopRight, {-theme::Gap, -theme::Gap});
    item.capacityText = gain.Label("Text", theme::ButtonText);
    item.materialCapacityImage = gain.Icon("Icon", 48);

    const auto busy = card.Box("Busy").Fill().Paint(theme::Scrim, theme::CardCorner);
    busy.Label("Text", theme::ButtonText, "AssignVehicleMenu.Busy").At(anchor::Center);
    item.busyContent = busy;
    return item;
}

} // namespace tramvik
