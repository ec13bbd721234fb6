/*
 * Builds the object trees of the tooltips, the plain hint bubble and the two round help buttons.
 * Each `Build` adds its component to the given root, hangs the canvas nodes under it, wires the
 * clicks where there is a button and returns the component. Both tooltips go through `BuildHolder`
 * and both round buttons through one helper, so a change there reaches both.
 */
#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "ui/menubase/ScreenLayer.h"
#include "ui/widgets/abtesting/AbTestingAdjustable.h"
#include "ui/widgets/buttons/UiButtonSound.h"
#include "ui/widgets/tooltips/HintBubble.h"
#include "ui/widgets/tooltips/HintButton.h"
#include "ui/widgets/tooltips/SimpleInfoButton.h"
#include "ui/widgets/tooltips/UiTooltipWithGoto.h"

namespace tramvik {

namespace {

constexpr float RoundHelpButtonSize = 56;

kit::Node MakeRoundHelpButton(kit::Node root, Symbol sign) {
    root.Size(Vec2(RoundHelpButtonSize)).Paint(theme::Navigate, theme::Round).Tappable();
    // The negative padding lets the tappable area reach `GapSmall` beyond the drawn disc on each
    // side.
    root.Get<Image>().raycastPadding = Padding::All(-theme::GapSmall);
    root.Add<CUiButtonSound>();
    root.Icon("Sign", 32, sign);
    return root;
}

} // namespace

GameObject& CUiSimpleTooltip::BuildHolder(GameObject& root, int sortingOrder) {
    canvas = MakeScreenLayer(root, sortingOrder);
    // The canvas stays off until `Show`; `Kill` and the end of the animation turn it off again.
    canvas->SetEnabled(false);
    // Over the lowest row of buttons, where neither a window's title nor the thing that was tapped lies.
    const auto area =
        kit::Node(root).Box("Holder").Dock(anchor::Bottom, 120, {.left = 240, .right = 240, .bottom = 180});
    // Two nested boxes keep placing and moving apart: the outer one holds the dock's margins,
    // while the tween moves only the inner one, whose resting position is zero. The canvas group
    // on the outer box fades everything inside.
    holder = area.Box("Rise").Fill();
    holderCanvasGroup = area.Add<CanvasGroup>();
    const auto row = kit::Node(holder->Object()).Box("Plate", kit::Stretch::None).Row(theme::GapLarge);
    row.Pad(theme::GapHuge, theme::GapLarge).Paint(theme::HudPill.WithAlpha(0.94f), theme::WindowCorner);
    tooltipText = row.Label("TooltipText", theme::OnColor(theme::Heading).Wrapped());
    // The row already holds the label, so what a caller adds, such as the go-to button, comes
    // after it.
    return row;
}

CUiSimpleTooltip& CUiSimpleTooltip::Build(GameObject& root) {
    auto& tooltip = root.Add<CUiSimpleTooltip>();
    tooltip.BuildHolder(root, canvasOrder::Tooltip);
    return tooltip;
}

CUiTooltipWithGoto& CUiTooltipWithGoto::Build(GameObject& root) {
    auto& tooltip = root.Add<CUiTooltipWithGoto>();
    const auto button =
        kit::SmallButton(tooltip.BuildHolder(root, canvasOrder::GoToTooltip), "GoTo", kit::Role::Navigate, "GoTo.Find");
    button.Width(180).Get<Button>().OnClick.AddListener(Bind(&tooltip, &CUiTooltipWithGoto::OnGoToClicked));
    button.Add<CUiButtonSound>();
    tooltip.abTestingAdjustableButton = CAbTestingAdjustableButton::AddToGoToButton(button);
    return tooltip;
}

GameObject& CHintBubbleBase::BuildBubble(GameObject& root) {
    MakeScreenLayer(root, canvasOrder::HintBubble);
    canvasGroup = root.Add<CanvasGroup>();
    canvasGroup->SetShown(false);
    const auto bubble = kit::Bubble(root, "Bubble");
    // The one node serves twice: `Content()` hands it out as a transform, and the caller gets its
    // object to fill.
    childContentHolder = bubble;
    return bubble;
}

CPlainTextHintBubble& CPlainTextHintBubble::Build(GameObject& root) {
    auto& hint = root.Add<CPlainTextHintBubble>();
    hint.content = kit::Node(hint.BuildBubble(root)).Label("HintText", theme::Paragraph);
    return hint;
}

CSimpleInfoButton& CSimpleInfoButton::Build(GameObject& root, std::string textKey) {
    auto& info = root.Add<CSimpleInfoButton>();
    // This is a key, not a literal: `useLocalization` starts out true, so the click translates it
    // unless `SetLiteralContent` is called later.
    info.infoContent = std::move(textKey);
    MakeRoundHelpButton(root, Symbol::Info).Get<Button>().OnClick.AddListener(Bind(&info, &CSimpleInfoButton::OnClick));
    return info;
}

CHintButton& CHintButton::Build(GameObject& root, ECustomPlayerData seenFlag) {
    auto& hint = root.Add<CHintButton>();
    hint.id = seenFlag;
    hint.pulseTween = root.Add<CTweener>(tweenAssets::Pulse(), false);
    MakeRoundHelpButton(root, Symbol::Question).Get<Button>().OnClick.AddListener(Bind(&hint, &CHintButton::OnClick));
    return hint;
}

} // namespace tramvik
