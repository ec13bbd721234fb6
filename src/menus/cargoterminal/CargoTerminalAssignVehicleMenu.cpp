/*
 * Lets the player pick one vehicle for a slot of the terminal and sends the assignment. Init makes
 * the card pool, SetupVehicles fills it for a slot just before opening, and the open and close
 * hooks add and remove the vehicle listener. Cards report taps through SetSelected, which keeps at
 * most one selected card, and OnAssignClick acts on that card. Closing returns the cards to the
 * pool, so SetupVehicles is needed again before the next opening.
 */
#include "menus/cargoterminal/CargoTerminalAssignVehicleMenu.h"

#include "art/kit/Kit.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "engine/localisation/Tr.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/text/Label.h"
#include "playerdata/cargoterminal/CargoTerminalSlotDecorator.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/lists/ViewContentBounds.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

#include <utility>

namespace tramvik {

void CCargoTerminalAssignVehicleMenu::Construct(CPlayerDataManagerFacade& managers, CHintArrowController& arrows,
                                                CMenuManagerGlobal& globalMenus) {
    PlayerDataManagerFacade = managers;
    hintArrowController = arrows;
    MenuManagerGlobal = globalMenus;
}

CMenuBase& CCargoTerminalAssignVehicleMenu::Init(CMenuManagerBase& menuManager) {
    constexpr int PreloadedCards = 4;
    // The cards are created inside the scroll content, so Build must have set contentScrollRect by
    // now.
    vehiclesPool.emplace(Template<CCargoTerminalAssignVehicleCard>("Vehicle", &CCargoTerminalAssignVehicleCard::Build),
                         PreloadedCards, contentScrollRect->Content()->Object());
    return CMenuTramvikBase::Init(menuManager);
}

void CCargoTerminalAssignVehicleMenu::SetupVehicles(const SCargoMaterialSlot& slot,
                                                    const CCargoTerminalSlotDecorator& slotDecorator,
                                                    Action<> onAssigned) {
    materialSlot = slot;
    onSuccessAssignAction = std::move(onAssigned);
    int index = 0;
    for (const auto& vehicle : slotDecorator.AvailableVehicles()) {
        // The index follows the order of AvailableVehicles, and each card uses it as its place in
        // the list.
        vehiclesPool->Get().item.Repaint(vehicle, *this, index++);
    }
}

void CCargoTerminalAssignVehicleMenu::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    PlayerDataManagerFacade->Vehicles->OnVehicleChanged +=
        Bind(this, &CCargoTerminalAssignVehicleMenu::OnVehicleProgressChanged);
    // No card is selected at this point, so the button starts out as unavailable.
    RefreshAssignButton();
    RefreshHintText();
}

void CCargoTerminalAssignVehicleMenu::MenuCloseEnd() {
    PlayerDataManagerFacade->Vehicles->OnVehicleChanged -=
        Bind(this, &CCargoTerminalAssignVehicleMenu::OnVehicleProgressChanged);
    // The selection is dropped before the cards go back, since a pooled card may stand for another
    // vehicle next time.
    selectedVehicleCard = nullptr;
    contentScrollRect->StopMovement();
    // Puts the list back to its start, so the next opening does not inherit this scroll position.
    contentScrollRect->Content()->SetAnchoredPosition({0, 0});
    vehiclesPool->ReturnAllRunningInstances();
    CMenuTramvikBase::MenuCloseEnd();
}

void CCargoTerminalAssignVehicleMenu::SetSelected(CCargoTerminalAssignVehicleCard& card) {
    // The selection is emptied first and refilled only for a different card. With A selected, a
    // tap on B moves the selection to B, and a second tap on B leaves nothing selected.
    const Ref<CCargoTerminalAssignVehicleCard> previous = std::exchange(selectedVehicleCard, nullptr);
    if (previous) {
        previous->Unselect();
    }
    if (previous.Get() != &card) {
        selectedVehicleCard = card;
        card.Select();
    }
    RefreshAssignButton();
}

void CCargoTerminalAssignVehicleMenu::RefreshAssignButton() {
    assignButton->SetRole(selectedVehicleCard ? kit::Role::Confirm : kit::Role::Unavailable);
}

void CCargoTerminalAssignVehicleMenu::RefreshHintText() {
    const CPlayerDataCargoTerminalManager& terminal = *PlayerDataManagerFacade->CargoTerminal;
    // The restart hint is chosen when the material already has vehicles and its load is not ready
    // to claim. With no vehicles, or with a load that is ready, the plain hint is shown.
    const bool restartsLoad = terminal.GetAssignedVehiclesCountForMaterial(materialSlot.MaterialId) > 0 &&
                              !terminal.IsMaterialClaimReady(materialSlot.MaterialId);
    hintText->SetText(Tr(restartsLoad ? "AssignVehicleMenu.HintRestart" : "AssignVehicleMenu.Hint",
                         CConfigStaticCargoTerminal::VehicleCapacityRatio));
}

void CCargoTerminalAssignVehicleMenu::OnAssignClick() {
    // Without a selection the tap becomes a hint that points out the cards.
    if (!selectedVehicleCard) {
        ShowAvailableVehiclesForAssign();
        return;
    }
    // A full warehouse stops the assignment here, with the menu and the selection left as they
    // are.
    if (!PlayerDataManagerFacade->CargoTerminal->HasRoomForWaitingLoad(materialSlot.MaterialId)) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.WarehouseFull");
        return;
    }
    // The request reads the selected card, so it has to come before the close, which clears the
    // selection. The callback runs in between, when the request has already been made.
    PlayerDataManagerFacade->CargoTerminal->RequestAssignVehicle(
        {materialSlot.MaterialId, selectedVehicleCard->VehicleId(), materialSlot.SlotIndex});
    onSuccessAssignAction();
    QueuCloseThisMenu();
}

void CCargoTerminalAssignVehicleMenu::ShowAvailableVehiclesForAssign() {
    constexpr float PulseDelay = 0.6f;
    const Rect view = GetViewContentBounds(*contentScrollRect);
    for (CCargoTerminalAssignVehicleCard* card : vehiclesPool->UsedItems()) {
        // Only cards whose middle lies within the view get an arrow. In a view from 0 to 600, a
        // card at 160 gets one, while a card at 800 merely pulses.
        if (card->PositionX() >= view.Min().x && card->PositionX() <= view.Max().x) {
            hintArrowController->ShowAt(card->HintArrowRoot(), EArrowDirection::Down, 0);
        }
        card->DoPulseAnim(PulseDelay);
    }
}

// Repaints just the capacity and stars of the matching card. The busy state is not touched here,
// since the cards listen for dispatcher changes themselves.
void CCargoTerminalAssignVehicleMenu::OnVehicleProgressChanged(CPlayerDataVehicleDecorator& vehicle) {
    for (CCargoTerminalAssignVehicleCard* card : vehiclesPool->UsedItems()) {
        if (card->VehicleId() == vehicle.Data->Id) {
            card->RefreshCapacity();
            card->RefreshEvolutionStars();
        }
    }
}

} // namespace tramvik
