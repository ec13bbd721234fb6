/*
 * Builds the widgets of a material slot and of the vehicle card within it, and binds the slot's
 * three tap handlers. The slot is a column: what it needs at the top, the bay in the middle, the
 * buttons below. Nothing is filled in with data here; the references stored on the way are what
 * the other methods work with.
 */
#include "menus/cargoterminal/CargoTerminalVehicleSlot.h"

#include "art/kit/Kit.h"
#include "engine/injection/ContainerInjector.h"
#include "menus/vehiclecard/VehicleDetailEvolutionStars.h"
#include "menus/vehiclecard/VehiclesMenuButtonStateController.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"
#include "ui/widgets/items/UiRegionIcon.h"
#include "ui/widgets/items/VehicleTransportIconsContent.h"
#include "ui/widgets/prices/PriceButton.h"

namespace tramvik {

CCargoTerminalSelectVehicleItemCard& CCargoTerminalSelectVehicleItemCard::Build(GameObject& root) {
    auto& item = root.Add<CCargoTerminalSelectVehicleItemCard>();
    const auto art = kit::Node(root).Fill().Paint(theme::White);
    item.vehicleBackground = art;
    item.vehicleImage = art.Icon("Picture", 0).Size(260, 146).At(anchor::Center);
    item.vehicleDetailEvolutionStars =
        art.Part<CVehicleDetailEvolutionStars>("Stars", 26.0f).At(anchor::TopLeft, {8, -8});
    // The stars are offset by -8 from the top and this badge by 8 from the bottom. As y grows
    // upwards, both move inwards.
    const auto capacity = kit::Badge(art, "Capacity", theme::HudPill).At(anchor::BottomLeft, {8, 8});
    // The label is found by its name within the badge, so the two have to agree.
    item.capacityText = capacity["Text"];
    return item;
}

CCargoTerminalVehicleSlot& CCargoTerminalVehicleSlot::Build(GameObject& root) {
    using Self = CCargoTerminalVehicleSlot;
    auto& slot = root.Add<Self>();
    root.Add<CContainerInjector>().injectsWholeTree = true;
    const auto card = kit::Card(root).Fill().Column(12).Pad(theme::Gap);

    const auto needs = card.Row("Needs", theme::GapSmall).Height(44);
    slot.tierNumber = needs.Part<CUiRegionIcon>("Region", 44.0f);
    slot.slotRarityImage = needs.Part<CUiRarityIconWithBg>("Rarity", 44.0f);
    needs.Spacer();
    slot.suitableVehicleIcons = needs.Part<CVehicleTransportIconsContent>("Types", 44.0f);

    // Takes the height that the rows above and below leave. The vacancy and the vehicle card are
    // both its children, so swapping one for the other moves neither row.
    const auto bay = card.Box("Bay").Grow();
    slot.targetHintArrow = bay;
    const auto vacancy = kit::Inset(bay, "Vacancy").Fill().Column(0).Pad(theme::GapSmall).Align(anchor::Center);
    slot.vacancy = vacancy;
    slot.vacancyImage = vacancy.Icon("Icon", theme::IconMedium);
    slot.rarityText = vacancy.Label("Rarity", theme::Strong);
    slot.countSuitableVehiclesText = vacancy.Label("Suitable", theme::Caption);
    slot.vehicleItemCard = bay.Part<CCargoTerminalSelectVehicleItemCard>("Vehicle");

    const auto buttons = card.Row("Buttons", 12);
    // Needs vehicleItemCard, so the bay has to be built first.
    slot.vehicleItemCard->vehiclesMenuButtonState = buttons.Part<CVehiclesMenuButtonStateController>("Action").Grow();
    // The one button that does not grow: it keeps the size of its icon while the others share the
    // rest of the row. The handlers are private, and can be bound here because Build is a member.
    slot.unassignButton =
        OnTap(kit::IconButton(buttons, "Unassign", kit::Role::Danger, Symbol::Minus, theme::SmallButtonHeight),
              Bind(&slot, &Self::UnassignVehicle));
    slot.assignVehicleButton =
        OnTap(kit::SmallButton(buttons, "Assign", kit::Role::Confirm, "CargoTerminalMenu.Assign").Grow(),
              Bind(&slot, &Self::TryAssignVehicle));
    const auto buy =
        buttons.Part<CPriceButton>("Buy", kit::Role::Spend, "CargoTerminalMenu.Unlock", theme::SmallButtonHeight)
            .Grow();
    slot.buySlotButton = OnTap(buy, Bind(&slot, &Self::TryBuySlot));
    // A child of the buy button, so it disappears whenever that button is hidden.
    slot.confirmPurchaseOverlay = buy.Part<CUiConfirmOverlay>("Confirm");
    return slot;
}

} // namespace tramvik
