/*
 * Paints one vehicle in the assign menu, shows whether it is busy or selected, and passes taps on
 * to the menu. The card is pooled: Repaint binds it to a vehicle and a menu and subscribes to
 * dispatcher changes, and Disable ends that subscription before the card is hidden. Selection is
 * decided by the menu, which calls Select and Unselect back on the card.
 */
#include "menus/cargoterminal/CargoTerminalAssignVehicleCard.h"

#include "art/theme/Theme.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Looks.h"
#include "core/assets/ids/ImageSize.h"
#include "menus/cargoterminal/CargoTerminalAssignVehicleMenu.h"
#include "menus/vehiclecard/VehicleBackdrop.h"
#include "menus/vehiclecard/VehicleDetailEvolutionStars.h"
#include "menus/vehiclecard/VehiclesMenuButtonStateController.h"
#include "platform/canvas/Image.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CCargoTerminalAssignVehicleCard::Enable() {
    Object().SetActive(true);
}

void CCargoTerminalAssignVehicleCard::Disable(Action<> onComplete) {
    // A card that was never repainted has no menu, and Facade() would dereference an empty
    // reference.
    if (rootMenu) {
        Facade().Dispatchers->OnChange -= Bind(this, &CCargoTerminalAssignVehicleCard::RefreshVehicleStatus);
    }
    // Finishes the pulse before the card is hidden, so that a reused card does not start in the
    // middle of one.
    pulseSequence.Complete();
    Object().SetActive(false);
    onComplete();
}

CPlayerDataManagerFacade& CCargoTerminalAssignVehicleCard::Facade() const {
    return *rootMenu->PlayerDataManagerFacade;
}

EVehicleId CCargoTerminalAssignVehicleCard::VehicleId() const {
    return vehicleData->Data->Id;
}

float CCargoTerminalAssignVehicleCard::PositionX() const {
    return GetRectTransform().AnchoredPosition().x;
}

void CCargoTerminalAssignVehicleCard::Repaint(std::shared_ptr<CPlayerDataVehicleDecorator> vehicle,
                                              CCargoTerminalAssignVehicleMenu& menu, int orderIndex) {
    // The vehicle and the menu are stored first, because VehicleId(), Facade() and the refreshes
    // below read them.
    vehicleData = std::move(vehicle);
    rootMenu = menu;
    // The place among the siblings is set explicitly, so the list's order does not depend on which
    // pooled card was handed out.
    Object().SetSiblingIndex(orderIndex);
    vehiclesMenuButtonState->Init(Facade(), menu.MenuManagerGlobal.Get());
    vehicleImage->SetSprite(SpriteOf(VehicleId()));
    vehicleNameText->SetText(NameOf(VehicleId()));
    vehicleIcon->SetSprite(SpriteOf(vehicleData->Data->TransportType));
    PaintVehicleBackdrop(*vehicleBackground, vehicleData->StaticVehicleCfg(), Corners::Top(theme::CardCorner));
    Unselect();
    RefreshCapacity();
    RefreshVehicleStatus();
    RefreshEvolutionStars();
    Facade().Dispatchers->OnChange += Bind(this, &CCargoTerminalAssignVehicleCard::RefreshVehicleStatus);
}

void CCargoTerminalAssignVehicleCard::RefreshCapacity() {
    const int capacity = vehicleData->GetCurrentCapacity();
    vehicleCapacityText->SetText(CValueFormatter::ToStringProgress(capacity, vehicleData->GetMaxCapacity()));
    // The ratio is a percentage: at a ratio of 150, a capacity of 40 would read "+60".
    capacityText->SetText(Format("+{0}", capacity * CConfigStaticCargoTerminal::VehicleCapacityRatio / 100));
    vehiclesMenuButtonState->ShowCorrectButton(vehicleData->Data->Id, capacity == vehicleData->GetMaxCapacity());
}

void CCargoTerminalAssignVehicleCard::RefreshEvolutionStars() {
    vehicleDetailEvolutionStars->SetStarsNotInVehicleDetailMenu(vehicleData.get());
}

void CCargoTerminalAssignVehicleCard::RefreshVehicleStatus() {
    // Any state but Free counts as busy. The result is kept for OnSelectButtonClick, which does
    // not ask again.
    isBusy = Facade().Vehicles->GetVehicleState(VehicleId()) != EVehicleState::Free;
    busyContent->SetActive(isBusy);
}

void CCargoTerminalAssignVehicleCard::Select() {
    selectedContent->SetActive(true);
    // The icon is taken from the menu's slot at the moment of selection, so the slot must be set
    // before a card can be picked.
    materialCapacityImage->SetSprite(SpriteOf(rootMenu->MaterialSlot().MaterialId, EImageSize::L_or_Xl));
}

void CCargoTerminalAssignVehicleCard::Unselect() {
    selectedContent->SetActive(false);
}

void CCargoTerminalAssignVehicleCard::OnSelectButtonClick() {
    if (isBusy) {
        CUiSimpleTooltip::Shared().ShowLocalized("AssignVehicleMenu.BusyVehicleTooltip");
    } else {
        rootMenu->SetSelected(*this);
    }
}

void CCargoTerminalAssignVehicleCard::DoPulseAnim(float startDelay) {
    constexpr int Pulses = 2;
    // An earlier pulse is finished first, so that two sequences never scale the card at once.
    pulseSequence.Complete();
    pulseSequence = tweens::Sequence(*this).AppendInterval(startDelay);
    for (int i = 0; i < Pulses; ++i) {
        // One pulse takes 0.4 seconds with its pause, so a start delay of 0.6 gives 1.4 seconds in
        // total.
        pulseSequence.Append(tweens::Scale(GetTransform(), 1.06f, 0.1f))
            .Append(tweens::Scale(GetTransform(), 1.0f, 0.1f))
            .AppendInterval(0.2f);
    }
}

} // namespace tramvik
