/*
 * Builds the card's view and fills in the references that the card's logic paints later. From top
 * to bottom it stacks the art with its badges, the names, and a footer that takes the remaining
 * height. The footer's three forms are made together in the same box, and UpdateFooterContent
 * turns one of them on. Texts that depend on the material are left without content here, until
 * Repaint.
 */
#include "menus/cargoterminal/CargoTerminalMaterialCard.h"

#include "art/kit/Kit.h"
#include "menus/cargoterminal/CargoTerminalMaterialButtonsController.h"
#include "menus/cargoterminal/CargoTerminalMaterialsPoolManager.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/items/UiRegionIcon.h"

namespace tramvik {

CCargoTerminalMaterialCard& CCargoTerminalMaterialCard::Build(GameObject& root) {
    auto& item = root.Add<CCargoTerminalMaterialCard>();
    // The width is the same constant the menu uses to work out scroll positions, so card and
    // scrolling stay in step.
    const auto card = kit::Card(kit::Node(root).Dock(anchor::Left, CCargoTerminalMaterialData::Width)).Fill();
    // The reveal moves this inner card and not the root, so the root's own place in the list is
    // left alone.
    item.holder = card;
    item.cardCanvasGroup = card.Add<CanvasGroup>();

    const auto art = kit::CardArt(card, theme::Sky, 250);
    item.backdrop = art;
    item.materialIcon = art.Icon("Icon", 180).At(anchor::Center);
    // From above the card, an arrow would cover the window's title.
    item.hintArrowRectTransform = art.Box("ArrowPoint").Size(2, 2).At(anchor::Center, {0, -40});
    item.regionTier = art.Part<CUiRegionIcon>("Region", 52.0f).At(anchor::TopLeft, {theme::Gap, -theme::Gap});
    const auto yield = kit::Chip(art, "Yield", theme::HudPill).At(anchor::BottomRight, {-theme::Gap, theme::Gap});
    yield.Icon("Icon", theme::IconSmall, "📦");
    item.countMaterialItems = yield.Label("Text", theme::ButtonText);
    // Covers the whole chip, so its icon and number are hidden together for a locked material.
    item.countValuePanel = yield.Add<CanvasGroup>();

    const auto names = card.Column("Names", 0);
    item.materialName = names.Label("Name", theme::Heading);
    item.countWarehouseItems = names.Label("Stock", theme::Caption);

    const auto footer = card.Box("Footer").Grow();
    const auto working = footer.Column("Working", theme::Gap).Fill();
    // Holds the vehicle row as well as the buttons, so turning this panel off removes both for a
    // locked material or a missing building.
    item.headerPanel = working;
    const auto fleet = kit::Inset(working, "Fleet");
    item.usedVehiclesText = fleet.Label("Used", theme::Strong);
    item.selectVehiclesButton =
        OnTap(kit::SmallButton(fleet, "SelectVehicles", kit::Role::Navigate, "CargoTerminalMenu.SelectVehicles"),
              Bind(&item, &CCargoTerminalMaterialCard::SelectVehicle));
    // The buttons and the prompt both fill this box, which is why the card shows the prompt just
    // when no button is on.
    const auto action = working.Box("Action").Grow();
    item.buttonsController = action.Part<CCargoTerminalMaterialButtonsController>("Buttons").Fill();
    item.selectVehicleFirstText =
        action.Label("Prompt", theme::Paragraph.Colored(theme::SoftInk), "CargoTerminalMenu.SelectVehicleFirst").Fill();

    const auto locked = kit::LockOverlay(footer, {}, theme::InsetCorner);
    item.unlockPanel = locked;
    // Takes the label that the lock overlay makes for itself; the card writes the unlock level
    // into it.
    item.unlockText = locked["Text"];
    const auto required = kit::Inset(footer, "Required").Fill().Align(anchor::Center);
    item.factoryRequiredPanel = required;
    item.factoryRequiredImage = required.Icon("Picture", theme::IconHuge);
    item.factoryRequiredText = required.Label("Text", theme::Strong.Wrapped());
    return item;
}

} // namespace tramvik
