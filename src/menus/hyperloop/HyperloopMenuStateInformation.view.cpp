/*
 * Lays out the card with the countdown, the main button and the discard button, and ties their
 * taps to the handlers. The main button serves both to dispatch the train and to call it for a
 * price, so its parts are divided among the entries of buttonStates, and the state decides which
 * of them show.
 */
#include "menus/hyperloop/HyperloopMenuStateInformation.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/contracts/WeekendEventVisuals.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "protocol/ids/WeekendEventBonus.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/prices/PriceButton.h"

namespace tramvik {

CHyperloopMenuStateInformation& CHyperloopMenuStateInformation::Build(GameObject& root) {
    using enum EHyperloopState;
    using Self = CHyperloopMenuStateInformation;
    auto& panel = root.Add<Self>();
    const auto card = kit::Card(kit::Node(root).Width(340)).Fill().Align(anchor::Center);

    const auto clock = kit::Inset(card, "Clock").Grow().Align(anchor::Center);
    panel.titleText = clock.Label("Title", theme::Body.Colored(theme::SoftInk));
    panel.durationText = CUiText(clock.Label("Time", theme::Title));
    const auto hurry = card.Label("Hurry", theme::Strong.Wrapped(), "HyperloopMenu.CallNow");

    const auto button = card.Box("Send", kit::Stretch::Wide);
    panel.button = CPriceButton::Build(button, kit::Role::Confirm, "HyperloopMenu.Dispatch");
    panel.buttonFace = button;
    panel.buttonTweener = button.Add<CTweener>(tweenAssets::Pulse(), false);
    panel.hardCurrencyConfirm = button.Part<CUiHardCurrencyConfirmOverlay>("Confirm");
    panel.button->AddListener(Bind(&panel, &Self::OnClick));
    button.Add<DeliberateTaps>();

    const auto discard = kit::SmallButton(card, "Discard", kit::Role::Quiet, "HyperloopMenu.Discard");
    panel.skipButtonFace = OnTap(discard, Bind(&panel, &Self::OnSkipButtonClicked));
    const auto bonus = kit::Badge(discard, "WeekendBonus", theme::Special).At(anchor::BottomRight, {16, -18});
    panel.fasterDiscard = discard.Add<CWeekendEventVisuals>();
    panel.fasterDiscard->bonuses = {{EWeekendEventBonus::ReducedHyperloop, {bonus}}};
    // The canvas group sits on the badge and not on the discard button, so switching it leaves the
    // button itself alone.
    panel.fasterDiscard->discardButtonCg = bonus.Add<CanvasGroup>();
    panel.fasterDiscard->text = bonus["Text"];

    // The price parts and the caption are looked up by name, so they must exist by now. Going from
    // Waiting to CanBeLoaded hides the hurry line, the price and its icon, and shows the caption
    // and the discard button. ReadyToActivate shows the caption alone, and a state in no entry
    // shows none of these.
    panel.buttonStates = {{{Waiting}, {hurry, button["PriceIcon"], button["Price"]}},
                          {{ReadyToActivate, CanBeLoaded, CanBeDispatched}, {button["Caption"]}},
                          {{CanBeLoaded, CanBeDispatched}, {discard}}};
    return panel;
}

} // namespace tramvik
