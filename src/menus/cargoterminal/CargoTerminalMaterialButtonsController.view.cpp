/*
 * Builds the views for the claim part, the speed-up part and their controller. Each Build adds its
 * component to the given root, lays out the children and stores references to those that the logic
 * needs later. The controller's Build makes both parts as children that fill the same area, so
 * they lie on top of each other and just one should be on at a time. Taps are bound here, before
 * Construct and Refresh have supplied any data.
 */
#include "menus/cargoterminal/CargoTerminalMaterialButtonsController.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/prices/PriceButton.h"

namespace tramvik {

CCargoTerminalMaterialCardClaimButton& CCargoTerminalMaterialCardClaimButton::Build(GameObject& root) {
    auto& claim = root.Add<CCargoTerminalMaterialCardClaimButton>();
    const auto column = kit::Node(root).Fill().Column(theme::Gap).Align(anchor::Bottom);
    const auto full = kit::ProgressBar(column, "Ready", theme::Mint);
    // Fills the bar for good: the claim part keeps no reference to this slider, so later code in
    // the class has no handle to move it.
    full.Get<Slider>().SetValue(1);
    kit::Words("CargoTerminalMenu.Ready").ShowIn(full["Text"].Get<Label>());
    const auto button = kit::PriceButton(column, "Claim", kit::Role::Confirm, {}, "Generic.Collect");
    claim.button = OnTap(button, Bind(&claim, &CCargoTerminalMaterialCardClaimButton::OnClick));
    claim.buttonFace = button;
    // Found by child name, so this line depends on the kit's price button keeping a node called
    // PriceIcon.
    claim.materialRectTransform = button["PriceIcon"];
    // Added to the button's own node, so the pulse leaves the bar above it still.
    claim.pulseTweener = button.Add<CTweener>(tweenAssets::Pulse(), false);
    return claim;
}

CCargoTerminalMaterialCardSpeedUpButton& CCargoTerminalMaterialCardSpeedUpButton::Build(GameObject& root) {
    auto& speedUp = root.Add<CCargoTerminalMaterialCardSpeedUpButton>();
    const auto column = kit::Node(root).Fill().Column(theme::Gap).Align(anchor::Bottom);
    const auto progress = kit::ProgressBar(column, "Progress", theme::Sky);
    speedUp.sliderProgress = progress;
    // The countdown lives on the bar's text node, so the time is written on the bar whose slider
    // is kept just above.
    speedUp.countDownProgress = progress["Text"].Add<CUiCountdown>();
    const auto button = column.Box("SpeedUp", kit::Stretch::Wide);
    speedUp.speedUpPriceButton = CPriceButton::Build(button, kit::Role::Spend, "Generic.SpeedUp");
    speedUp.button = OnTap(button, Bind(&speedUp, &CCargoTerminalMaterialCardSpeedUpButton::OnClick));
    speedUp.hardCurrencyConfirm = button.Part<CUiHardCurrencyConfirmOverlay>("Confirm");
    return speedUp;
}

CCargoTerminalMaterialButtonsController& CCargoTerminalMaterialButtonsController::Build(GameObject& root) {
    auto& controller = root.Add<CCargoTerminalMaterialButtonsController>();
    const auto pair = kit::Node(root).MinHeight(Height);
    // Added to the parent of both parts, so it acts on the two together.
    controller.canvasGroup = pair.Add<CanvasGroup>();
    controller.claimButton = pair.Part<CCargoTerminalMaterialCardClaimButton>("Loaded");
    controller.speedUpButton = pair.Part<CCargoTerminalMaterialCardSpeedUpButton>("Loading");
    return controller;
}

} // namespace tramvik
