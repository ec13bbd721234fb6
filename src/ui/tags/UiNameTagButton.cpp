/*
 * Turns a press and release on a tag into one call of its OnButtonClick. A release counts if it
 * comes long enough after the last one, is not over another canvas, is no pinch and has hardly
 * moved.
 */
#include "ui/tags/UiNameTagButton.h"

#include "engine/rendering/Screen.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/Time.h"
#include "ui/tags/UiNameTagBase.h"

namespace tramvik {

void CUiNameTagButton::OnPointerDown(PointerEvent& event) {
    // Stored as a share of the screen, so the move threshold does not depend on the resolution.
    pointerPosition = event.position / Vec2(CScreen::Size());
    FadeHighlights(true);
}

void CUiNameTagButton::OnPointerUp(PointerEvent& event) {
    const Vec2 moved = event.position / Vec2(CScreen::Size()) - pointerPosition;
    const bool isRested = !refreshFrame || Time::FrameCount() - *refreshFrame > RefreshFrameThreshold;
    // Set on every release, counted or not, so quick tapping keeps restarting the wait.
    refreshFrame = Time::FrameCount();
    FadeHighlights(false);
    // The waiting screen or a dialog may have come over the tag since the finger went down.
    const bool isCovered = event.hit && RectOf(*event.hit).RootCanvas() != RectOf(Object()).RootCanvas();
    if (isRested && !isCovered && !event.pinching && glm::dot(moved, moved) < PointerSqrMoveThreshold) {
        OnButtonClick();
    }
}

void CUiNameTagButton::OnButtonClick() {
    if (nameTag->IsButtonEnabled()) {
        nameTag->OnButtonClick();
    }
}

void CUiNameTagButton::FadeHighlights(bool pressed, float seconds) {
    const float light = pressed ? 0.85f : 1;
    for (const Ref<Image>& highlight : highlights) {
        highlight->CrossFadeTint({light, light, light, 1}, seconds);
    }
}

} // namespace tramvik
