/*
 * Keeps the countdown and the buttons in step with the state of the run, and turns taps into a
 * dispatch, a discard or a paid speed-up. While the menu is active and nothing is being claimed,
 * LateUpdate first refreshes secondsLeft and then the buttons, because the speed-up price is
 * worked out from that time. Repaint handles what hangs on the state alone: the title, the badge
 * for a shorter wait and the colour of the time. Init has to run before anything that asks for the
 * state.
 */
#include "menus/hyperloop/HyperloopMenuStateInformation.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/logistics/ConfigStaticHyperloop.h"
#include "core/assets/Resources.h"
#include "core/assets/configs/ConfigColors.h"
#include "core/audio/AudioController.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/localisation/Tr.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "engine/tweens/Tweener.h"
#include "menus/contracts/SkipMenu.h"
#include "menus/contracts/WeekendEventVisuals.h"
#include "menus/hyperloop/HyperloopMenu.h"
#include "platform/base/Lists.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/WeekendEventBonus.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/prices/UiPriceDisplay.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

#include <utility>

namespace tramvik {

void CHyperloopMenuStateInformation::Init(CHyperloopMenu& menu) {
    parentMenu = menu;
}

EHyperloopState CHyperloopMenuStateInformation::CurrentState() const {
    return parentMenu->HyperloopManager().CurrentState();
}

bool CHyperloopMenuStateInformation::IsHyperloopInCity() const {
    return parentMenu->HyperloopManager().IsHyperloopInCity();
}

int CHyperloopMenuStateInformation::SpeedupPrice() const {
    // Uses the time from the last SetDurationText, so the price is worked out anew on each call
    // and must not be kept.
    return CConfigStatic::Hyperloop().GetSpeedupPrice(secondsLeft);
}

bool CHyperloopMenuStateInformation::HaveEnoughCurrencyForSpeedup() const {
    return parentMenu->PlayerDataManagerFacade->Currency->HaveCurrency({ECurrency::HardCurrency, SpeedupPrice()});
}

void CHyperloopMenuStateInformation::Repaint() {
    titleText->SetText(Tr(IsHyperloopInCity() ? "HyperloopMenu.LeavesIn" : "HyperloopMenu.ArrivesIn"));
    TryShowFasterDiscard(CurrentState() == EHyperloopState::CanBeLoaded);
    // The event colour is for a cooldown only. During a stay in the city the time keeps its
    // default colour, even if the event is active.
    SetDurationTextColor(CurrentState() == EHyperloopState::Waiting &&
                         parentMenu->PlayerDataManagerFacade->WeekendMiniEvents->IsEventWithBoostActive(
                             EWeekendEventBonus::ReducedHyperloop));
}

void CHyperloopMenuStateInformation::TryShowFasterDiscard(bool isSkipButtonActive) {
    // An empty value covers two cases: there is no discard to speed up, or the manager knows no
    // shorter wait. Either one turns the badge's canvas group off and leaves its text alone.
    const auto wait = isSkipButtonActive ? parentMenu->HyperloopManager().GetShortenedWait() : std::nullopt;
    fasterDiscard->SetActive();
    fasterDiscard->SetEnableDiscardButtonCanvasGroup(wait.has_value());
    if (wait) {
        fasterDiscard->SetText(CKalvexTimeSpanTramvik::GetDurationNoTrailingZeros(*wait));
    }
}

void CHyperloopMenuStateInformation::SetDurationTextColor(bool isHyperloopReductionTimeActive) {
    durationText.SetColor(isHyperloopReductionTimeActive
                              ? CResources::Instance().ConfigColors.WeekendMiniEventValue.color
                              : durationText.DefaultColor());
}

void CHyperloopMenuStateInformation::LateUpdate() {
    // The claim is checked before the countdown. During a claim SetDurationText doesn't run, so it
    // can't activate the train from here either.
    if (!parentMenu || !parentMenu->IsActive()) {
        buttonTweener->Stop();
    } else if (parentMenu->RewardClaimed() != CHyperloopMenu::EClaimState::None) {
        DeactivateButtons();
    } else {
        SetDurationText();
        SetButtons();
    }
}

void CHyperloopMenuStateInformation::SetDurationText() {
    const CPlayerDataHyperloopManager& hyperloop = parentMenu->HyperloopManager();
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    // A cooldown that has run out calls the train, and this includes the very second it ends. The
    // call may change the state, so the next line asks for it again. If now is 1000 and the train
    // has just arrived with an expiration of 4600, secondsLeft becomes 3600 instead of counting
    // the old cooldown.
    if (!IsHyperloopInCity() && hyperloop.NextAvailableTime() <= now) {
        parentMenu->ActivateHyperloop(false, nullptr);
    }
    secondsLeft = (IsHyperloopInCity() ? hyperloop.ExpirationTime() : hyperloop.NextAvailableTime()) - now;
    durationText.SetValue(SKalvexTimeSpan(secondsLeft, SKalvexTimeSpan::DefaultFormatTwoParts()));
}

void CHyperloopMenuStateInformation::SetButtons() {
    const EHyperloopState state = CurrentState();
    const bool isLoaded = parentMenu->AllRequirementsAreMet();
    if (state == EHyperloopState::Waiting) {
        button->SetPrice(ECurrency::HardCurrency, SpeedupPrice());
        buttonFace->SetRole(HaveEnoughCurrencyForSpeedup() ? kit::Role::Spend : kit::Role::Unavailable);
    } else {
        buttonFace->SetRole(isLoaded ? kit::Role::Confirm : kit::Role::Unavailable);
    }
    // DeactivateButtons makes this role Unavailable during a claim, so it has to be set back here.
    skipButtonFace->SetRole(kit::Role::Quiet);
    CTweenerExtensions::TweenOrStopCarefully(*buttonTweener, isLoaded && IsHyperloopInCity());
    // The exchange stores the new state and returns the old one, so the graphics are switched only
    // on a change. The field starts as None, which makes the first real state count as a change
    // too.
    if (std::exchange(activeButtonState, state) != state) {
        ShowButtonState(state);
    }
}

void CHyperloopMenuStateInformation::ShowButtonState(EHyperloopState state) {
    // A graphic may stand in only one entry. With two, the later entry would overwrite the answer
    // of the earlier one.
    for (const CButtonState& look : buttonStates) {
        for (const Ref<GameObject>& graphic : look.stateGraphics) {
            graphic->SetActive(Contains(look.State, state));
        }
    }
}

// Leaves activeButtonState and the graphics as they are. Once the claim is over, the next
// SetButtons restores the roles without switching any graphics.
void CHyperloopMenuStateInformation::DeactivateButtons() {
    buttonTweener->Stop();
    buttonFace->SetRole(kit::Role::Unavailable);
    skipButtonFace->SetRole(kit::Role::Unavailable);
}

// One button has several meanings, chosen by the state at the moment of the tap and not by the one
// last drawn. If the train is neither waiting nor in the city, the tap does nothing.
void CHyperloopMenuStateInformation::OnClick() {
    if (CurrentState() == EHyperloopState::Waiting) {
        OfferSpeedup();
    } else if (IsHyperloopInCity() && parentMenu->AllRequirementsAreMet()) {
        parentMenu->OnDispatch(true);
    } else if (IsHyperloopInCity()) {
        CAudioController::Instance().PlayClipOnFailedButtonClick();
        CUiSimpleTooltip::Shared().ShowLocalized("HyperloopMenu.NotFullyLoaded");
    }
}

void CHyperloopMenuStateInformation::OfferSpeedup() {
    constexpr int TooLateSeconds = 2;
    if (!parentMenu->MenuManagerGlobal->EnsureCanPay({ECurrency::HardCurrency, SpeedupPrice()})) {
        return;
    }
    // The price goes in as a function because it follows secondsLeft. The condition after it holds
    // only while the train is away with more than two seconds to go: true at 3, false at 2.
    hardCurrencyConfirm->Set(Bind(this, &CHyperloopMenuStateInformation::SpeedUp),
                             Bind(this, &CHyperloopMenuStateInformation::SpeedupPrice),
                             Bind(this, [this] { return !IsHyperloopInCity() && secondsLeft > TooLateSeconds; }),
                             Bind(this, [this] { parentMenu->ShowOrderOfCall(false); }));
    // The order of call appears only if the overlay is really open after Set. SpeedUp and the last
    // callback above take it away again.
    if (hardCurrencyConfirm->IsActive()) {
        parentMenu->ShowOrderOfCall(true);
    }
    CAudioController::Instance().PlayClipOnButtonClick();
}

void CHyperloopMenuStateInformation::SpeedUp() {
    parentMenu->ShowOrderOfCall(false);
    parentMenu->ActivateHyperloop(true, &button->GetRectTransform());
    CAudioController::Instance().PlayClipOnCurrencySpend(ECurrency::HardCurrency);
}

void CHyperloopMenuStateInformation::OnSkipButtonClicked() {
    // A discard isn't sent at once: OnDispatch(false) waits for the result of the skip menu, while
    // a loaded train leaves through OnDispatch(true) directly.
    parentMenu->MenuManagerGlobal->OpenHyperloopSkipMenu(
        Bind(this, [this](const SSkipMenuResult&) { parentMenu->OnDispatch(false); }));
}

void CHyperloopMenuStateInformation::HighlightDispatchButton() {
    // The time stands above it.
    parentMenu->ArrowController->ShowAt(button->GetRectTransform(), EArrowDirection::Right, 0);
}

} // namespace tramvik
