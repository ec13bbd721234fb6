#include "menus/dispatch/DispatchMenuVehicleItem.h"

#include "art/sounds/AudioSound.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/audio/AudioController.h"
#include "engine/input/InputController.h"
#include "engine/localisation/Tr.h"
#include "menus/contracts/ContractsMenuItem.h"
#include "menus/dispatch/DispatchMenuBase.h"
#include "menus/dispatch/DispatchMenuPoolHandler.h"
#include "menus/dispatch/DispatchVehicleHeader.h"
#include "menus/dispatch/UiVehicleDurabilityDecreaseManager.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/events/EventSystem.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dispatchers/DispatcherErrorState.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/StoryContract.h"
#include "protocol/ids/TutorialState.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/Funnels.h"
#include "services/analytics/TutorialContractAnalytics.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/goto/GoToPlaces.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/statusbar/StatusBar.h"
#include "ui/hud/statusbar/WarehouseHUD.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"
#include "ui/widgets/tooltips/UiTooltipWithGoto.h"

namespace tramvik {

void CDispatchMenuVehicleItem::OnCardTapped() {
    if (IsAskingToConfirm()) {
        button_RequestSendVehicle();
    } else {
        button_ShowConfirmDispatchButton();
    }
}

void CDispatchMenuVehicleItem::button_ShowConfirmDispatchButton() {
    if (amountOfMaterialForTransport == 0) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.NotEnoughMaterial");
        CAudioController::Instance().PlayClipOnFailedButtonClick();
        CTweenExtensions::DoSmallPunchScaleXY(capacityText->GetTransform());
        vehicleItemData->DispatchMenuPoolHandler->PulseAdButton();
        return;
    }
    SendTutorialAnalytics(tutorialSendAnalytics, EFirstTimeGameProgress2::ClickSendAnyVehicle,
                          EFirstTimeGameProgress2::ClickSendVehicleRoadContract);
    CAudioController::Instance().PlayClipOnButtonClick();
    AskToConfirm();
}

void CDispatchMenuVehicleItem::AskToConfirm() {
    ShowConfirmation(true);
    if (!IsGoingForMaterial() && amountOfMaterialForTransport < std::min(Capacity(), MissingForContract())) {
        vehicleNotFull->Show(Capacity());
    }
}

void CDispatchMenuVehicleItem::button_RequestSendVehicle() {
    if (IsSliding() || !TryBeginAction()) {
        return;
    }
    // Sending refreshes the menu, which sets this card again or takes it away.
    const auto item = vehicleItemData;
    const int amount = amountOfMaterialForTransport;
    CAudioController::Instance().PlayClipOnDispatchVehicle(item->VehicleSeverData.Type);
    ShowDurabilityDecrease();
    SendTutorialAnalytics(tutorialConfirmAnalytics, EFirstTimeGameProgress2::ClickSendAnyVehicleConfirm,
                          EFirstTimeGameProgress2::ClickSendVehicleRoadContractConfirm);

    const EDispatcherErrorState answer =
        IsGoingForMaterial() ? facade->Vehicles->SendVehicleForMaterial(item->VehicleId(), item->Material)
                             : facade->Vehicles->SendVehicleWithMaterial(item->VehicleId(), item->Material,
                                                                         std::string(item->ContractId));
    EventSystem::SpendTap();
    if (answer != EDispatcherErrorState::EverythingOk) {
        OnRefused(answer);
    } else if (CContractsMenuItem* contractCard = item->DispatchMenuPoolHandler->GetContractItem()) {
        startedEmittingParticles = true;
        mainMenu->StatusBar->WarehouseHUD->EmitParticlesFromWarehouse(
            {item->Material, amount, contractCard->MaterialImageRT()},
            Bind(contractCard, &CContractsMenuItem::OnParticleEmitted), {}, 2);
    }
}

void CDispatchMenuVehicleItem::button_SpeedUp() {
    if (IsSliding()) {
        return;
    }
    const auto dispatcher = vehicleItemData->VehicleDecorator->AssignedDispatcher;
    const bool fits = !dispatcher || !dispatcher->IsGoingForMaterial() ||
                      facade->Materials->HaveSpaceForMaterial(dispatcher->TransportedMaterialAmount());
    // First, since cash makes no room.
    if (!fits) {
        OnRefused(EDispatcherErrorState::WarehouseFull);
    } else if (menuManagerGlobal->EnsureCanPay({ECurrency::HardCurrency, SpeedUpPrice()})) {
        confirmSpeedupGraphics->Set(Bind(this, &CDispatchMenuVehicleItem::button_RequestSpeedUp),
                                    Bind(this, &CDispatchMenuVehicleItem::SpeedUpPrice));
    }
}

void CDispatchMenuVehicleItem::button_RequestSpeedUp() {
    if (VehicleState() != EVehicleState::InProgress || IsSliding() || !TryBeginAction()) {
        return;
    }
    CAudioController::Instance().PlayClipOnSpeedUp();
    const auto dispatcher = vehicleItemData->VehicleDecorator->AssignedDispatcher;
    const EDispatcherErrorState answer = facade->Dispatchers->SpeedUp(
        *dispatcher, &RectOf(*header), &confirmSpeedupGraphics->PriceGraphicsRectTransform(),
        EDispatcherSpeedupSource::DispatchMenu);
    if (answer != EDispatcherErrorState::EverythingOk) {
        OnRefused(answer);
    }
}

void CDispatchMenuVehicleItem::button_DoCollectAnimation() {
    if (!TryBeginAction()) {
        return;
    }
    const auto dispatcher = vehicleItemData->VehicleDecorator->AssignedDispatcher;
    const EDispatcherErrorState answer = facade->Dispatchers->CollectMaterial(*dispatcher, &RectOf(*materialImage));
    if (answer == EDispatcherErrorState::EverythingOk) {
        PlaySound(EAudioSound::MaterialPopUp);
    } else {
        CAudioController::Instance().PlayClipOnFailedButtonClick();
        OnRefused(answer);
    }
}

bool CDispatchMenuVehicleItem::IsSliding() const {
    return vehicleItemData && vehicleItemData->IsMoving();
}

bool CDispatchMenuVehicleItem::TryBeginAction() {
    if (!vehicleItemData || std::exchange(isProcessingButtonAction, true)) {
        return false;
    }
    QueueAnimation(false, Bind(this, [this] { isProcessingButtonAction = false; }));
    return true;
}

void CDispatchMenuVehicleItem::OnRefused(EDispatcherErrorState reason) {
    if (reason == EDispatcherErrorState::WarehouseFull) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.WarehouseFull");
        pulseController->Pulse(EPulseTarget::Warehouse);
    } else if (reason == EDispatcherErrorState::NotEnoughPlayerMaterial) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.NotEnoughMaterial");
    }
    TryStopVehicleAnimation();
    Set(vehicleItemData);
}

void CDispatchMenuVehicleItem::OnIdleCardTapped() {
    if (!vehicleItemData->VehicleDecorator) {
        CUiSimpleTooltip::Shared().ShowLocalized("DispatchForContractMenu.VehicleNotOwned");
    } else if (VehicleState() == EVehicleState::CargoTerminal) {
        OnCargoTerminalClicked();
    } else if (!vehicleItemData->IsRelevant) {
        CUiSimpleTooltip::Shared().ShowLocalized("DispatchForContractMenu.OnTheRoad");
    }
}

void CDispatchMenuVehicleItem::OnCargoTerminalClicked() {
    mainMenu->TooltipWithGoTo->Show(
        std::make_shared<CGotoCargoTerminalSelectVehiclesMenu>(vehicleItemData->VehicleId()),
        Tr("DispatchMenu.Vehicle.CargoTerminalAssigned"));
}

void CDispatchMenuVehicleItem::OutOfMenuItemClicked(EInputKeyState state) {
    if (!Object().IsActiveInHierarchy() || GetRectTransform().ContainsScreenPoint(inputController->PointerPosition())) {
        return;
    }
    if (state == EInputKeyState::Up) {
        vehicleNotFull->Hide();
    } else if (IsAskingToConfirm()) {
        ShowConfirmation(false);
    }
}

void CDispatchMenuVehicleItem::SendTutorialAnalytics(CTutorialContractEventsAnalyticsBase& table,
                                                     EFirstTimeGameProgress2 forMaterial,
                                                     EFirstTimeGameProgress2 forRoadContract) const {
    const auto contract = facade->Contracts->GetContract(vehicleItemData->ContractId, true);
    table.ProcessContract(contract.get());
    const ETutorialState state = facade->Progress->TutorialState();
    if (state == ETutorialState::FirstContractClaimed && IsGoingForMaterial()) {
        CAnalytics::FirstTimeGameProgress(forMaterial);
    } else if (state == ETutorialState::None && contract &&
               contract->Story.Id() == EStoryContract::Region1_RoadClosed) {
        CAnalytics::FirstTimeGameProgress(forRoadContract);
    }
}

void CDispatchMenuVehicleItem::ShowDurabilityDecrease() const {
    if (facade->Progress->LastSeenLevel() >= CConfigStaticRegions::Region2OpenLevel) {
        const CPlayerDataVehicleDecorator& vehicle = *vehicleItemData->VehicleDecorator;
        const double wear =
            vehicle.GetDurabilityDecreaseAmount(vehicle.VehicleRegion(), IsGoingForMaterial(), ContractType());
        vehicleItemData->ParentMenu->DurabilityDecreaseManager->DoShowDurabilityDecrease(wear, header->GetTransform());
    }
}

} // namespace tramvik
