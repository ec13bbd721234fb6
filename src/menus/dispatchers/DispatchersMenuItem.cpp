#include "menus/dispatchers/DispatchersMenuItem.h"

#include "art/kit/Faces.h"
#include "core/assets/Looks.h"
#include "core/assets/ids/ImageSize.h"
#include "core/audio/AudioController.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dispatchers/DispatcherErrorState.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "protocol/ids/Currency.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/prices/UiPriceDisplay.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

constexpr float RowShrinkSeconds = 0.35f;
/// How far the green of an arrived trip stays from the row's right edge while it is under way.
constexpr float RowWaitingOffset = -350;

} // namespace

void CDispatchersMenuItem::Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& globalMenus,
                                     CPulseController& pulses) {
    facade = managers;
    menuManagerGlobal = globalMenus;
    pulseController = pulses;
}

void CDispatchersMenuItem::Init() {
    countdown->Init({}, Bind(this, &CDispatchersMenuItem::OnCountdownTick), Bind(this, [this] { SetState(true); }));
}

void CDispatchersMenuItem::OnRecycle() {
    claimTween.Complete();
    doneTween.Kill();
    GetTransform().SetLocalScale(1);
    countdown->SetEnabled(false);
    collectTweener->Stop();
    processingButtonAction = false;
}

void CDispatchersMenuItem::Set(std::shared_ptr<CPlayerDataDispatcherDecorator> shown) {
    const bool isSameTrip = dispatcher == shown && countdown->IsEnabled();
    dispatcher = std::move(shown);
    SetAppearance();
    SetState(isSameTrip);
}

RectTransform& CDispatchersMenuItem::CollectButtonRectTransform() const {
    return RectOf(*collectButton);
}

RectTransform& CDispatchersMenuItem::SpeedupButtonRectTransform() const {
    return RectOf(*speedupButton);
}

std::int64_t CDispatchersMenuItem::RemainingTime() const {
    return dispatcher->CompletionTime() - CBaseGameShortcut::EpochTime();
}

void CDispatchersMenuItem::SetAppearance() {
    vehicleIcon->SetSprite(SpriteOf(dispatcher->VehicleId()));
    vehicleTitle->SetText(NameOf(dispatcher->VehicleId()));
    materialIcon->SetSprite(SpriteOf(dispatcher->MaterialId(), EImageSize::L_or_Xl));
    materialAmount->SetText(CValueFormatter::ToStringIntFormat(dispatcher->TransportedMaterialAmount()));
    const auto contract = facade->Contracts->GetContract(dispatcher->ContractId().value_or(""), true);
    customerAvatar->Object().SetActive(contract != nullptr);
    if (contract) {
        customerAvatar->SetSprite(SpriteOf(contract->Customer()));
    }
}

void CDispatchersMenuItem::SetState(bool animate) {
    const bool fits = HasWarehouseSpace(false);
    collectButton->SetRole(fits ? kit::Role::Confirm : kit::Role::Unavailable);
    collectButton->SetCaption(Tr(dispatcher->IsGoingForContract() ? "Generic.Confirm" : "Generic.Collect"));
    if (RemainingTime() < 1) {
        SetDone(animate && isWaiting);
    } else {
        doneTween.Kill();
        collectBackground->SetOffsetMax({RowWaitingOffset, 0});
        collectBackground->Object().SetActive(false);
        countdown->SetTargetTime(dispatcher->CompletionTime());
        OnCountdownTick();
    }
    isWaiting = RemainingTime() >= 1;
    countdown->SetEnabled(isWaiting);
    activeGroup->SetActive(isWaiting);
    slider->Object().SetActive(isWaiting);
    collectButton->Object().SetActive(!isWaiting);
    CTweenerExtensions::TweenOrStopCarefully(*collectTweener, !isWaiting && fits);
}

void CDispatchersMenuItem::SetDone(bool animate) {
    confirmSpeedupOverlay->DisableImmediately();
    collectBackground->Object().SetActive(true);
    const auto reach = [this](float offset) { collectBackground->SetOffsetMax({offset, 0}); };
    if (animate && dispatcher->IsGoingForContract()) {
        doneTween = tweens::Scale(GetTransform(), 0, RowShrinkSeconds);
    } else if (animate) {
        doneTween = tweens::Value(*this, RowWaitingOffset, 0.f, 0.5f, Bind(this, reach));
    } else if (!doneTween.IsActive()) {
        reach(0);
    }
}

void CDispatchersMenuItem::OnCountdownTick() {
    const auto length =
        static_cast<float>(std::max<std::int64_t>(dispatcher->CompletionTime() - dispatcher->StartTime(), 1));
    slider->SetValue(1 - static_cast<float>(RemainingTime()) / length);
    speedupButton->SetPrice(ECurrency::HardCurrency, SpeedupPrice());
}

int CDispatchersMenuItem::SpeedupPrice() const {
    return facade->Dispatchers->GetDispatcherSpeedUpPrice(std::max<std::int64_t>(RemainingTime(), 0));
}

bool CDispatchersMenuItem::IsSpeedupAvailable() const {
    return RemainingTime() > 2;
}

bool CDispatchersMenuItem::CanSpeedup(bool showTooltip) {
    // In this order, since cash makes no room.
    return HasWarehouseSpace(showTooltip) && HasMoneyForSpeedup(showTooltip);
}

bool CDispatchersMenuItem::HasMoneyForSpeedup(bool showTooltip) {
    const bool canPay = facade->Currency->HaveCurrency({ECurrency::HardCurrency, SpeedupPrice()});
    if (!canPay && showTooltip) {
        menuManagerGlobal->OpenCurrencyExchangeMenu(ECurrency::HardCurrency, SpeedupPrice());
    }
    return canPay;
}

bool CDispatchersMenuItem::HasWarehouseSpace(bool showTooltip) {
    const bool fits = !dispatcher->IsGoingForMaterial() ||
                      dispatcher->TransportedMaterialAmount() <= facade->Materials->GetWarehouseSpaceLeft();
    if (!fits && showTooltip) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.WarehouseFull");
        pulseController->Pulse(EPulseTarget::Warehouse);
    }
    return fits;
}

void CDispatchersMenuItem::button_Collect() {
    if (!processingButtonAction) {
        Collect(true);
    }
}

void CDispatchersMenuItem::Collect(bool playSound) {
    if (HasWarehouseSpace(true)) {
        PlayClaim(false);
    } else if (playSound) {
        CAudioController::Instance().PlayClipOnFailedButtonClick();
    }
}

void CDispatchersMenuItem::button_SpeedUp() {
    if (processingButtonAction) {
        return;
    }
    if (!HasWarehouseSpace(true)) {
        CAudioController::Instance().PlayClipOnFailedButtonClick();
    } else if (HasMoneyForSpeedup(true)) {
        confirmSpeedupOverlay->Set(Bind(this, &CDispatchersMenuItem::SpeedUp),
                                   Bind(this, &CDispatchersMenuItem::SpeedupPrice),
                                   Bind(this, &CDispatchersMenuItem::IsSpeedupAvailable));
    }
}

void CDispatchersMenuItem::SpeedUp() {
    if (CanSpeedup(true)) {
        PlayClaim(true);
    }
}

void CDispatchersMenuItem::PlayClaim(bool speedUp) {
    processingButtonAction = true;
    claimTween =
        tweens::Scale(GetTransform(), 0, RowShrinkSeconds).OnComplete(Bind(this, [this, speedUp] { Claim(speedUp); }));
}

void CDispatchersMenuItem::Claim(bool speedUp) {
    GetTransform().SetLocalScale(1);
    processingButtonAction = false;
    // The change refreshes the menu, which may hand this view to another row.
    const auto claimed = dispatcher;
    // Under collect-all, the loads before this one may have filled the warehouse.
    if (!claimed->IsBusy() || !HasWarehouseSpace(true)) {
        return;
    }
    if (speedUp) {
        if (facade->Dispatchers->SpeedUp(*claimed, &RectOf(*materialIcon), &RectOf(*speedupButton),
                                         EDispatcherSpeedupSource::DispatchersMenu) ==
            EDispatcherErrorState::EverythingOk) {
            CAudioController::Instance().PlayClipOnSpeedUp();
        }
    } else if (claimed->IsGoingForMaterial()) {
        facade->Dispatchers->CollectMaterial(*claimed, &RectOf(*materialIcon));
    }
}

} // namespace tramvik
