/*
 * Runs the two buttons that share one place on a material card: one claims a finished load, the
 * other shows the countdown and sells a speed-up. The controller's Refresh picks the material and
 * lets each button decide from it whether to show. A claim, a paid speed-up or a finished
 * countdown then asks the controller to switch, and Swap shrinks one button and grows the other.
 * Init must come first, and Refresh must run before any switch, since the switches reuse its
 * material decorator.
 */
#include "menus/cargoterminal/CargoTerminalMaterialButtonsController.h"

#include "art/kit/Kit.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/tween/Tweens.h"
#include "playerdata/cargoterminal/CargoTerminalMaterialDecorator.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalMaterialDecorators.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "protocol/values/CurrencyAmount.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/prices/UiPriceDisplay.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CCargoTerminalMaterialCardClaimButton::Construct(CPlayerDataManagerFacade& managers, CPulseController& pulses) {
    facade = managers;
    pulseController = pulses;
}

void CCargoTerminalMaterialCardClaimButton::Refresh(CCargoTerminalMaterialDecorator& material,
                                                    CCargoTerminalMaterialButtonsController& controller,
                                                    bool canAutoPulse) {
    materialDecorator = material;
    rootController = controller;
    button->SetInteractable(true);
    // Undoes the scale that a finished or interrupted swap left behind, which can be as low as 0.
    GetTransform().SetLocalScale(1);
    SetActive(material.IsClaimReady());
    if (!IsActive()) {
        return;
    }
    // A full warehouse changes the look but leaves the button tappable, so that OnClick can
    // explain why the claim is refused.
    buttonFace->SetRole(HasEnoughCapacityInWarehouseForClaim() ? kit::Role::Confirm : kit::Role::Unavailable);
    buttonFace->SetPrice(SpriteOf(material.MaterialId()),
                         CValueFormatter::ToStringIntFormat(material.MaterialAmountForClaim()));
    // Pulsing is skipped when a swap is about to scale this same transform. The swap starts the
    // pulse itself once the button has grown.
    if (canAutoPulse) {
        TryPulseClaim();
    }
}

void CCargoTerminalMaterialCardClaimButton::SetActive(bool isActive) {
    // The pulse is stopped when the button is shown as well as when it is hidden, so it must be
    // started again after this call.
    pulseTweener->Stop();
    Object().SetActive(isActive);
}

bool CCargoTerminalMaterialCardClaimButton::HasEnoughCapacityInWarehouseForClaim() const {
    return facade->Materials->HaveSpaceForMaterial(materialDecorator->MaterialAmountForClaim());
}

void CCargoTerminalMaterialCardClaimButton::TryPulseClaim() {
    if (HasEnoughCapacityInWarehouseForClaim()) {
        pulseTweener->Tween();
    }
}

void CCargoTerminalMaterialCardClaimButton::OnClick() {
    // Readiness is checked again at the tap, because the material may have changed since the
    // button was painted.
    if (!materialDecorator->IsClaimReady()) {
        return;
    }
    if (!HasEnoughCapacityInWarehouseForClaim()) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.WarehouseFull");
        pulseController->Pulse(EPulseTarget::Warehouse);
        return;
    }
    // The request goes first, because the switch reads the material afresh and shows the speed-up
    // only if the load is no longer ready.
    facade->CargoTerminal->RequestClaimMaterial(materialDecorator->MaterialId(), materialRectTransform.Get());
    rootController->SwitchClaimToSpeedUpButton();
}

void CCargoTerminalMaterialCardSpeedUpButton::Construct(CPlayerDataManagerFacade& managers,
                                                        CMenuManagerGlobal& globalMenus) {
    facade = managers;
    menuManagerGlobal = globalMenus;
}

void CCargoTerminalMaterialCardSpeedUpButton::Init() {
    const auto countdownText = [](std::int64_t secondsLeft) {
        // A countdown that has run past its end would give a negative number, so -3 is shown as 0.
        return CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(std::max<std::int64_t>(0, secondsLeft));
    };
    countDownProgress->Init(Bind(this, countdownText),
                            Bind(this, &CCargoTerminalMaterialCardSpeedUpButton::OnCountdownTick),
                            Bind(this, &CCargoTerminalMaterialCardSpeedUpButton::OnProgressCompleted));
}

void CCargoTerminalMaterialCardSpeedUpButton::Refresh(CCargoTerminalMaterialDecorator& material,
                                                      CCargoTerminalMaterialButtonsController& controller) {
    materialDecorator = material;
    rootController = controller;
    // Closes a confirmation left open from before, which could otherwise stay up over a different
    // material.
    hardCurrencyConfirm->DisableImmediately();
    button->SetInteractable(true);
    GetTransform().SetLocalScale(1);
    // Shown while a load is under way. With no vehicles assigned and nothing to claim, neither
    // button is visible.
    SetActive(!material.IsClaimReady() && material.AssignedVehiclesCount() > 0);
    if (IsActive()) {
        countDownProgress->SetTargetTime(material.NextClaimTime());
        // The countdown does not tick when it starts from the second that it last showed.
        OnCountdownTick();
    }
}

void CCargoTerminalMaterialCardSpeedUpButton::SetActive(bool isActive) {
    // The countdown is switched along with the object, so it does not go on for a button that is
    // out of use.
    countDownProgress->SetEnabled(isActive);
    Object().SetActive(isActive);
}

bool CCargoTerminalMaterialCardSpeedUpButton::CanAfford() const {
    return facade->Currency->HaveCurrency(materialDecorator->SpeedupPrice());
}

void CCargoTerminalMaterialCardSpeedUpButton::OnCountdownTick() {
    const std::int64_t start = materialDecorator->LastClaimTime();
    // The elapsed share of the load: with a start of 1000, an end of 1600 and the time at 1150, it
    // is 150 / 600 = 0.25. The subtraction comes before the conversion, since a float can't hold
    // every second of a present-day epoch time.
    sliderProgress->SetValue(static_cast<float>(CBaseGameShortcut::EpochTime() - start) /
                             static_cast<float>(materialDecorator->NextClaimTime() - start));
    // The price is read again on each tick, so the button follows it as the load goes on.
    speedUpPriceButton->PriceDisplay().SetPrice(materialDecorator->SpeedupPrice());
}

void CCargoTerminalMaterialCardSpeedUpButton::OnClick() {
    if (!menuManagerGlobal->EnsureCanPay(materialDecorator->SpeedupPrice())) {
        return;
    }
    // The button stays locked while the confirmation is up, and the last callback below makes it
    // tappable again.
    button->Lock();
    // Price and affordability are passed as functions and not as values, because both can change
    // while the confirmation is open.
    hardCurrencyConfirm->Set(Bind(this, &CCargoTerminalMaterialCardSpeedUpButton::OnSpeedUp),
                             Bind(this, [this] { return materialDecorator->SpeedupPrice().Value; }),
                             Bind(this, &CCargoTerminalMaterialCardSpeedUpButton::CanAfford),
                             Bind(this, [this] { button->SetInteractable(true); }));
}

void CCargoTerminalMaterialCardSpeedUpButton::OnSpeedUp() {
    // The sound takes its currency from the price before the request can change the material.
    CAudioController::Instance().PlayClipOnCurrencySpend(materialDecorator->SpeedupPrice().Id);
    facade->CargoTerminal->RequestMaterialSpeedup(materialDecorator->MaterialId(), &GetRectTransform());
    OnProgressCompleted();
}

// Reached both when the time runs out and after a paid speed-up. The confirmation is closed first,
// as there is nothing left to pay for.
void CCargoTerminalMaterialCardSpeedUpButton::OnProgressCompleted() {
    hardCurrencyConfirm->DisableImmediately();
    rootController->SwitchSpeedUpToClaimButton();
}

void CCargoTerminalMaterialButtonsController::Construct(CPlayerDataManagerFacade& managers) {
    facade = managers;
}

void CCargoTerminalMaterialButtonsController::Init(Action<> onClaimed) {
    onClaimedAction = std::move(onClaimed);
    // The countdown gets its callbacks before ResetButtons first switches it off.
    speedUpButton->Init();
    ResetButtons();
}

void CCargoTerminalMaterialButtonsController::ResetButtons() {
    // The swap is ended before the buttons are hidden, so that its later steps can't act on them.
    // A swap cut short does not reach its final step, which is why the group is made interactable
    // again below.
    switchClaimButtonsSequence.Kill();
    speedUpButton->SetActive(false);
    claimButton->SetActive(false);
    canvasGroup->SetInteractable(true);
}

void CCargoTerminalMaterialButtonsController::Refresh(EMaterialId materialId) {
    switchClaimButtonsSequence.Kill();
    canvasGroup->SetInteractable(true);
    // Kept for the switch methods, which refresh the buttons without being told the material.
    materialDecorator = facade->CargoTerminal->Decorators->GetOrCreateDecorator(materialId);
    claimButton->Refresh(*materialDecorator, *this, true);
    speedUpButton->Refresh(*materialDecorator, *this);
}

void CCargoTerminalMaterialButtonsController::SwitchSpeedUpToClaimButton() {
    // A swap that is already running is left to finish, so a second call neither restarts it nor
    // stacks another on top.
    if (switchClaimButtonsSequence.IsActive()) {
        return;
    }
    // If the load turns out not to be ready, the claim button stays hidden and the speed-up stays
    // in place.
    claimButton->Refresh(*materialDecorator, *this, false);
    if (claimButton->IsActive()) {
        // Hiding the speed-up waits until it has shrunk, and the pulse waits until the claim
        // button is at full size.
        Swap(speedUpButton->GetTransform(), claimButton->GetTransform(),
             Bind(this, [this] { speedUpButton->SetActive(false); }),
             Bind(this, [this] { claimButton->TryPulseClaim(); }));
    }
}

void CCargoTerminalMaterialButtonsController::SwitchClaimToSpeedUpButton() {
    // The claim's own change to the warehouse may have made the owner put the buttons away.
    if (switchClaimButtonsSequence.IsActive() || !IsActive()) {
        return;
    }
    speedUpButton->Refresh(*materialDecorator, *this);
    // Runs when the claim button has shrunk and not at the tap, so the owner hears of the claim
    // about 0.2 seconds into the swap.
    const auto hideClaim = [this] {
        onClaimedAction();
        claimButton->SetActive(false);
    };
    if (speedUpButton->IsActive()) {
        Swap(claimButton->GetTransform(), speedUpButton->GetTransform(), Bind(this, hideClaim), {});
    }
}

// Shrinks one button to a fifth in 0.2 seconds, calls onShrunk, then grows the other from nothing
// in 0.15 seconds and calls onGrown. The outgoing button keeps its small scale until its next
// Refresh.
void CCargoTerminalMaterialButtonsController::Swap(Transform& outgoing, Transform& incoming, Action<> onShrunk,
                                                   Action<> onGrown) {
    // Taps are blocked for the whole swap, because both buttons are active during its first part.
    canvasGroup->SetInteractable(false);
    // The incoming button was already shown at full size by its Refresh, so it is scaled to
    // nothing before the sequence starts.
    incoming.SetLocalScale(0);
    switchClaimButtonsSequence = tweens::Sequence(*this)
                                     .Append(tweens::Scale(outgoing, 0.2f, 0.2f).SetEase(Ease::InOutSine))
                                     .AppendCallback(std::move(onShrunk))
                                     .Append(tweens::Scale(incoming, 1.0f, 0.15f).SetEase(Ease::InOutSine))
                                     .OnComplete(Bind(this, [this, onGrown] {
                                         onGrown();
                                         canvasGroup->SetInteractable(true);
                                     }));
}

} // namespace tramvik
