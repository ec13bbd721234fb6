#include "menus/dispatch/DispatchMenuVehicleItem.h"

#include "art/kit/Faces.h"
#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Looks.h"
#include "core/assets/Resources.h"
#include "core/assets/configs/ConfigColors.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/input/InputController.h"
#include "engine/localisation/Tr.h"
#include "engine/menus/MenuBase.h"
#include "engine/tweens/Tweener.h"
#include "menus/dispatch/DispatchMenuBase.h"
#include "menus/dispatch/DispatchMenuVehicleItemProgressCountdown.h"
#include "menus/dispatch/DispatchVehicleHeader.h"
#include "menus/vehiclecard/VehicleBrokenSticker.h"
#include "menus/vehiclecard/VehiclesMenuButtonStateController.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Routine.h"
#include "platform/scene/Time.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/TransportType.h"
#include "protocol/ids/TutorialStateVehicleUpgrade.h"
#include "protocol/ids/VehicleId.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/goto/GoToBuilding.h"
#include "ui/guidance/GoToButton.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/statusbar/StatusBar.h"
#include "ui/hud/statusbar/WarehouseHUD.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/prices/UiPriceDisplay.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

namespace {

ECityBuildingId TransportHubOf(ETransportType type) {
    switch (type) {
    case ETransportType::Sea:
        return ECityBuildingId::Seaport;
    case ETransportType::Air:
        return ECityBuildingId::AirPort;
    case ETransportType::Rail:
        return ECityBuildingId::TrainStation;
    default:
        return ECityBuildingId::TransferStation;
    }
}

} // namespace

void CDispatchMenuVehicleNotFull::Show(int vehicleCapacity) {
    capacity->SetText(Tr("DispatchMenu.NotFull", vehicleCapacity));
    if (!std::exchange(isVisible, true)) {
        tweens::Kill(*holder);
        holder->Object().SetActive(true);
        holder->SetLocalScale(0);
        tweens::Scale(*holder, 1, AnimDuration);
    }
}

void CDispatchMenuVehicleNotFull::Hide() {
    if (std::exchange(isVisible, false)) {
        tweens::Kill(*holder);
        tweens::Scale(*holder, 0, AnimDuration).OnComplete(Bind(this, [this] { holder->Object().SetActive(false); }));
    }
}

void CDispatchMenuVehicleItem::Construct(CPlayerDataManagerFacade& managers, CInputController& input, CMainMenu& menu,
                                         CMenuManagerGlobal& globalMenus, CPulseController& pulses) {
    facade = managers;
    inputController = input;
    mainMenu = menu;
    menuManagerGlobal = globalMenus;
    pulseController = pulses;
}

void CDispatchMenuVehicleItem::Init() {
    vehicleInfoButtonController->Init(*facade, menuManagerGlobal.Get());
}

void CDispatchMenuVehicleItem::OnCollect() {
    SetBlend(1);
    inputController->AddKeyListener(EInputKey::LeftMouseButton,
                                    Bind(this, &CDispatchMenuVehicleItem::OutOfMenuItemClicked));
}

void CDispatchMenuVehicleItem::OnRecycle() {
    if (vehicleItemData) {
        vehicleItemData->ParentMenu->OnVehicleReturnedToPool.Invoke(*vehicleItemData);
    }
    DoCleanup();
}

void CDispatchMenuVehicleItem::OnMenuOpenEnd() {
    if (vehicleItemData && !vehicleBlend.IsRunning()) {
        canvasGroup->SetBlocksRaycasts(true);
    }
}

void CDispatchMenuVehicleItem::OnMenuCloseStart() {
    fadeOut.Complete();
    DoCleanup();
    canvasGroup->SetBlocksRaycasts(false);
    if (std::exchange(startedEmittingParticles, false)) {
        mainMenu->StatusBar->WarehouseHUD->BlendOutEmittingParticlesFromWarehouse();
    }
}

void CDispatchMenuVehicleItem::DoCleanup() {
    inputController->RemoveKeyListener(EInputKey::LeftMouseButton,
                                       Bind(this, &CDispatchMenuVehicleItem::OutOfMenuItemClicked));
    TryStopVehicleAnimation();
    StopCollectButtonTween();
    vehicleNotFull->Hide();
    vehicleItemData = nullptr;
}

void CDispatchMenuVehicleItem::OnDestroyAnimated(Action<> onComplete) {
    TryStopVehicleAnimation();
    canvasGroup->SetBlocksRaycasts(false);
    fadeOut = tweens::Fade(*canvasGroup, 0, 0.5f).OnComplete(std::move(onComplete));
}

EVehicleState CDispatchMenuVehicleItem::VehicleState() const {
    return vehicleItemData ? vehicleItemData->VehicleState() : EVehicleState::None;
}

EContractType CDispatchMenuVehicleItem::ContractType() const {
    const auto contract = facade->Contracts->GetContract(vehicleItemData->ContractId, true);
    return contract ? contract->Type() : EContractType::None;
}

bool CDispatchMenuVehicleItem::IsAskingToConfirm() const {
    return confirmDispatchButton->Object().IsActiveInHierarchy();
}

void CDispatchMenuVehicleItem::OverrideCanvasGroupInteractable(bool state) {
    canvasGroup->SetBlocksRaycasts(state);
}

void CDispatchMenuVehicleItem::SetEnableBgOverlay(bool state) {
    bgOverlay->SetActive(state);
    header->SetVeiled(state);
}

void CDispatchMenuVehicleItem::ShowConfirmation(bool state) {
    bgOverlay->SetActive(state);
    confirmPrompt->SetActive(state);
    confirmDispatchButton->Object().SetActive(state);
    actions->SetActive(!state);
}

void CDispatchMenuVehicleItem::StopCollectButtonTween() {
    collectButtonTweener->Stop();
}

int CDispatchMenuVehicleItem::Capacity() const {
    const auto& vehicle = vehicleItemData->VehicleDecorator;
    return vehicle ? vehicle->GetCurrentCapacity()
                   : CConfigStatic::Vehicles().GetInitialCapacity(vehicleItemData->VehicleSeverData.Rarity);
}

int CDispatchMenuVehicleItem::MissingForContract() const {
    return facade->Contracts->GetMaterialMissingForContract(vehicleItemData->ContractId);
}

CPlayerDataDispatcherDecorator& CDispatchMenuVehicleItem::AssignedDispatcher() const {
    return *vehicleItemData->VehicleDecorator->AssignedDispatcher;
}

bool CDispatchMenuVehicleItem::IsAvailable() const {
    const CPlayerDataVehicleDecorator& vehicle = *vehicleItemData->VehicleDecorator;
    return vehicle.CanDispatchVehiclesOfThisType && !vehicle.IsBroken() && !AssignedDispatcher().IsBusy();
}

int CDispatchMenuVehicleItem::SpeedUpPrice() const {
    if (VehicleState() != EVehicleState::InProgress) {
        return 0;
    }
    return facade->Dispatchers->GetDispatcherSpeedUpPrice(
        std::max<std::int64_t>(AssignedDispatcher().CompletionTime() - CBaseGameShortcut::EpochTime(), 0));
}

void CDispatchMenuVehicleItem::Set(std::shared_ptr<CItemData> item) {
    const bool wasChosen = item == vehicleItemData && IsAskingToConfirm();
    vehicleItemData = std::move(item);
    header->Set(vehicleItemData->VehicleSeverData, vehicleItemData->VehicleDecorator.get());
    amountOfMaterialForTransport = IsGoingForMaterial()
                                       ? Capacity()
                                       : std::max(std::min({facade->Materials->GetAmount(vehicleItemData->Material),
                                                            MissingForContract(), Capacity()}),
                                                  0);
    HidePanels();
    switch (VehicleState()) {
    case EVehicleState::Free:
        SetVehicleAsAvailable();
        // Another vehicle that comes home must not take the choice back between two taps.
        if (wasChosen && amountOfMaterialForTransport > 0 && sendButton->IsActiveSelf()) {
            AskToConfirm();
        }
        break;
    case EVehicleState::InProgress:
        SetVehicleAsInProgress();
        break;
    case EVehicleState::Collect:
        SetVehicleAsReadyForCollect();
        break;
    default:
        SetTopPanel();
        SetEnableBgOverlay(true);
        if (VehicleState() == EVehicleState::CargoTerminal) {
            cargoTerminalContent->SetActive(true);
        } else if (vehicleInfoButtonController->IsActiveAndEnabled()) {
            notOwnedGraphics->SetActive(true);
        } else {
            ShowLockedFoot("DispatchMenu.NotOwned");
        }
    }

    const bool endsHidden = !animationQueue.empty() && !animationQueue.back().scaleUp;
    if (endsHidden || (vehicleItemData->DoStateSpecificAnimation && animationQueue.empty())) {
        QueueAnimation(true);
    }
    if (animationQueue.empty()) {
        SetDefaultSizeAndCanvasState();
    }
    vehicleItemData->ParentMenu->OnVehicleBecameVisible.Invoke(*vehicleItemData);
}

void CDispatchMenuVehicleItem::HidePanels() {
    for (const Ref<GameObject>& part :
         {vehicleInfo, sendButton, collectPanel, notOwnedGraphics, lockedFoot, onTheRoadText, cargoTerminalContent}) {
        part->SetActive(false);
    }
    ShowConfirmation(false);
    SetEnableBgOverlay(false);
    inProgressCountdown->Hide();
    inProgressCountdownOnTheRoad->Hide();
    speedUpButton->Object().SetActive(false);
    unavailableText->Object().SetActive(false);
    goToButton->Object().SetActive(false);
    brokenSticker->SetActive(false);
    vehicleInfoButtonController->SetActive(false);
    vehicleNotFull->Hide();
    mainButton->SetEnabled(false);
}

void CDispatchMenuVehicleItem::SetTopPanel() {
    const CItemData& item = *vehicleItemData;
    const CPlayerDataVehicleDecorator* vehicle = item.VehicleDecorator.get();
    vehicleInfo->SetActive(true);
    materialIcon->SetSprite(SpriteOf(item.Material));
    capacityText->SetText(Format("{0}{1}",
                                 amountOfMaterialForTransport == 0 ? ""
                                 : IsGoingForMaterial()            ? "+"
                                                                   : "-",
                                 amountOfMaterialForTransport));
    capacityText->SetColor(CapacityColor());
    travelTimeText->SetText(CKalvexTimeSpanTramvik::GetDurationNoTrailingZeros(item.TravelTime));

    const bool isTaught = facade->Progress->TutorialStateStateVehicleUpgrade() == ETutorialStateVehicleUpgrade::Done;
    if (isTaught && (!item.IsRelevant || (vehicle && !vehicle->IsBroken()))) {
        const int maxCapacity =
            vehicle ? vehicle->GetMaxCapacity() : CConfigStatic::Vehicles().GetMaxCapacity(item.VehicleSeverData);
        vehicleInfoButtonController->SetActive(true);
        vehicleInfoButtonController->ShowCorrectButton(item.VehicleId(), maxCapacity == Capacity());
    }
}

Color CDispatchMenuVehicleItem::CapacityColor() const {
    const CConfigColors& colors = CResources::Instance().ConfigColors;
    if (amountOfMaterialForTransport == 0) {
        return colors.InsufficientAmount;
    }
    if (IsGoingForMaterial()) {
        return colors.DispatchMenuVehicleCapacityText;
    }
    if (amountOfMaterialForTransport >= MissingForContract()) {
        return colors.DispatchMenuVehicleWillFinishText;
    }
    return amountOfMaterialForTransport < Capacity() ? colors.DispatchMenuVehicleNotFullCapacityText
                                                     : colors.DispatchMenuVehicleCapacityText;
}

void CDispatchMenuVehicleItem::SetVehicleAsAvailable() {
    SetTopPanel();
    if (!IsAvailable()) {
        ShowWhyUnavailable();
        return;
    }
    mainButton->SetEnabled(true);
    sendButton->SetActive(true);
    sendButton->Get<kit::ButtonFace>().SetRole(amountOfMaterialForTransport > 0 ? kit::Role::Confirm
                                                                                : kit::Role::Unavailable);
    confirmDispatchButton->SetCaption(
        Tr(IsGoingForMaterial() ? "DispatchForMaterialMenu.GetMaterial" : "DispatchForContractMenu.SendMaterial"));
}

void CDispatchMenuVehicleItem::ShowWhyUnavailable() {
    const EVehicleId id = vehicleItemData->VehicleId();
    SetEnableBgOverlay(true);
    goToButton->Object().SetActive(true);
    if (vehicleItemData->VehicleDecorator->IsBroken()) {
        brokenSticker->SetActive(true);
        goToButton->SetGoTo(id);
        goToButton->SetBgImage(facade->Vehicles->CanBeRepaired(id) ? 2 : 1);
        return;
    }
    const ECityBuildingId hub = TransportHubOf(vehicleItemData->VehicleSeverData.Type);
    unavailableText->Object().SetActive(true);
    const auto building = facade->City->GetBuilding(hub);
    if (building && building->IsMaxedOut()) {
        goToButton->Object().SetActive(false);
        vehicleInfoButtonController->SetActive(false);
        unavailableText->SetText(Tr("DispatchMenu.HubIsFull", NameOf(hub)));
        ShowLockedFoot("DispatchMenu.WaitForReturn");
        return;
    }
    unavailableText->SetText(Tr("DispatchMenu.LowBuildingLevel", NameOf(hub)));
    goToButton->SetGoToPlace(std::make_shared<CGoToBuilding>()->SetGoToBuilding(hub),
                             EGoToSource::DispatchMenuVehicleCapacityReached);
    goToButton->SetBgImage(0);
}

void CDispatchMenuVehicleItem::ShowLockedFoot(std::string_view reasonKey) {
    lockedFoot->SetActive(true);
    lockedText->SetText(Tr(reasonKey));
}

void CDispatchMenuVehicleItem::SetVehicleAsInProgress() {
    if (vehicleItemData->IsRelevant) {
        inProgressCountdown->Show(AssignedDispatcher());
        speedUpButton->Object().SetActive(true);
        speedUpButton->SetPrice(ECurrency::HardCurrency, SpeedUpPrice());
    } else {
        SetTopPanel();
        SetEnableBgOverlay(true);
        onTheRoadText->SetActive(true);
        inProgressCountdownOnTheRoad->Show(AssignedDispatcher());
    }
}

void CDispatchMenuVehicleItem::SetVehicleAsReadyForCollect() {
    const CPlayerDataDispatcherDecorator& dispatcher = AssignedDispatcher();
    collectPanel->SetActive(true);
    if (dispatcher.MaterialId() == EMaterialId::None) {
        return;
    }
    materialImage->SetSprite(SpriteOf(dispatcher.MaterialId()));
    materialCollectAmountText->SetText(CValueFormatter::ToStringIntFormat(dispatcher.TransportedMaterialAmount()));
    const bool fits = !dispatcher.IsGoingForMaterial() ||
                      facade->Materials->GetWarehouseSpaceLeft() >= dispatcher.TransportedMaterialAmount();
    collectButton->SetRole(fits ? kit::Role::Confirm : kit::Role::Unavailable);
    CTweenerExtensions::TweenOrStopCarefully(*collectButtonTweener, fits);
}

void CDispatchMenuVehicleItem::Update() {
    if (VehicleState() == EVehicleState::InProgress && vehicleItemData->IsRelevant) {
        speedUpButton->SetPrice(ECurrency::HardCurrency, SpeedUpPrice());
    }
}

void CDispatchMenuVehicleItem::QueueAnimation(bool scaleUp, Action<> onComplete) {
    if (menuManagerGlobal->IsMenuActive(EGlobalMenuId::Vehicles) || !Object().IsActiveInHierarchy()) {
        TryStopVehicleAnimation();
        return;
    }
    animationQueue.push_back({scaleUp, std::move(onComplete)});
    if (!vehicleBlend.IsRunning()) {
        vehicleBlend = StartRoutine(PlayQueuedAnimations());
    }
}

Routine CDispatchMenuVehicleItem::PlayQueuedAnimations() {
    constexpr float AnimationSpeedMultiplier = 3;
    constexpr float Smallest = 0.1f;
    Object().SetAsFirstSibling();
    canvasGroup->SetBlocksRaycasts(false);
    bool isShown = true;
    while (!animationQueue.empty()) {
        isShown = animationQueue.front().scaleUp;
        for (float done = 0; done < 1 - Smallest; done += AnimationSpeedMultiplier * Time::Delta()) {
            SetBlend(isShown ? Smallest + done : 1 - done);
            co_await WaitFrame();
        }
        SetBlend(isShown ? 1 : 0);
        const Action<> onComplete = animationQueue.front().onComplete;
        animationQueue.pop_front();
        onComplete();
    }
    if (isShown) {
        SetDefaultSizeAndCanvasState();
    }
}

void CDispatchMenuVehicleItem::TryStopVehicleAnimation() {
    StopRoutine(vehicleBlend);
    animationQueue.clear();
    isProcessingButtonAction = false;
}

void CDispatchMenuVehicleItem::SetBlend(float share) {
    GetTransform().SetLocalScale({share, share, 1});
    canvasGroup->SetAlpha(share);
}

void CDispatchMenuVehicleItem::SetDefaultSizeAndCanvasState() {
    SetBlend(1);
    canvasGroup->SetBlocksRaycasts(vehicleItemData->ParentMenu->MenuState() == EMenuState::Opened);
}

} // namespace tramvik
