/*
 * Shows one feedback line at a time. `Show` ends the tooltip that was shown last, places the new
 * one and starts a single sequence that fades it in, lifts it and fades it out. `Kill` brings
 * either kind of tooltip back to its hidden resting state.
 */
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

#include "art/theme/Theme.h"
#include "core/root/BaseGame.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/events/EventSystem.h"
#include "platform/input/Input.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/abtesting/AbTestingAdjustable.h"
#include "ui/widgets/tooltips/UiTooltipWithGoto.h"

namespace tramvik {

namespace {

constexpr float TooltipFadeSeconds = 0.4f;
constexpr float TooltipStaySeconds = 2;
constexpr float TooltipRise = 50;

/// The plain one and the one with a button lie at the same place, so each takes the other's.
Ref<CUiSimpleTooltip> latest;

/// From the usual place, unless that covers the button that was tapped, as in a low dialog.
float StartBelowTappedButton(const RectTransform& holder) {
    const Graphic* tapped = EventSystem::Raycast(Input::MousePosition());
    const Button* button = tapped ? tapped->Object().FindInParents<Button>() : nullptr;
    if (!button) {
        return 0;
    }
    const Rect area = holder.LocalRect();
    const Rect taken = button->GetRectTransform().RectIn(holder);
    // The start offset that leaves the tooltip, once risen, `GapSmall` under the button. With an
    // area from -60 to 60, a button from 0 to 80 and a gap of 8, it is 0 - 8 - 50 - 60 = -118.
    const float below = taken.y - theme::GapSmall - TooltipRise - area.YMax();
    // The free height under the tooltip in local units: 360 on the screen, under a tooltip 240
    // high there and 120 high locally, makes 180. A shift of 118 fits; one of 180 or more falls
    // back to the usual place.
    const float room = holder.ScreenRect().y * area.height / holder.ScreenRect().height;
    const bool isCovered = below < 0 && taken.YMax() > area.y;
    return isCovered && -below < room ? below : 0;
}

} // namespace

CUiSimpleTooltip& CUiSimpleTooltip::Shared() {
    return *CBaseGame::Instance().SimpleTooltip;
}

void CUiSimpleTooltip::Init() {
    Kill();
}

void CUiSimpleTooltip::Show(std::string_view content) {
    // This matters even when `latest` is this same tooltip: the button is measured relative to the
    // holder, so a rise left over from before would shift the result.
    if (latest) {
        latest->Kill();
    }
    latest = *this;
    canvas->SetEnabled(true);
    tooltipText->SetText(content);
    // 2 + 2 * 0.4 = 2.8 seconds: the rise takes all of it, and the fade-out begins at 2.4.
    const float end = TooltipStaySeconds + 2 * TooltipFadeSeconds;
    const float start = StartBelowTappedButton(*holder);
    holder->SetAnchoredPosition({0, start});
    animation = tweens::Sequence(*this)
                    .Insert(0, tweens::Fade(*holderCanvasGroup, 1, TooltipFadeSeconds))
                    .Insert(0, tweens::AnchoredMoveY(*holder, start + TooltipRise, end))
                    .Insert(end - TooltipFadeSeconds, tweens::Fade(*holderCanvasGroup, 0, TooltipFadeSeconds))
                    .SetUnscaled()
                    .OnComplete(Bind(this, &CUiSimpleTooltip::OnTweenComplete));
}

void CUiSimpleTooltip::Kill() {
    animation.Kill();
    holder->SetAnchoredPosition({0, 0});
    holderCanvasGroup->SetAlpha(0);
    canvas->SetEnabled(false);
}

void CUiSimpleTooltip::OnAppFocus(bool focused) {
    if (focused) {
        animation.Complete();
    }
}

void CUiSimpleTooltip::OnTweenComplete() {
    // The holder stays where it rose to; the next `Show` resets it through `latest`.
    canvas->SetEnabled(false);
}

void CUiTooltipWithGoto::Init() {
    CUiSimpleTooltip::Init();
    abTestingAdjustableButton->TrySetVariant();
}

void CUiTooltipWithGoto::Show(GoToDataPtr data, std::string_view content) {
    goToData = std::move(data);
    CUiSimpleTooltip::Show(content);
}

void CUiTooltipWithGoto::OnGoToClicked() {
    // Closing leaves `goToData` and `goToSource` as they are, so they can still be sent.
    Kill();
    SendGoTo(*this, goToData, goToSource);
}

} // namespace tramvik
