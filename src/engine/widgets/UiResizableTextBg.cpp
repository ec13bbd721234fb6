/*
 * Uses the component's enabled flag as a resize request: `Resize` sets it, and the next `Update`
 * clears it and does the work. Until `Init` has run, the request stays pending.
 */
#include "engine/widgets/UiResizableTextBg.h"

#include "platform/text/Label.h"

namespace tramvik {

void CUiResizableTextBg::Init() {
    if (!std::exchange(isInited, true)) {
        Resize();
    }
}

void CUiResizableTextBg::ResizeImmediate() {
    const Vec2 preferred = targetText->PreferredSize();
    // The minimum is applied last and wins over the maximum. A preferred size of (300, 20) with
    // maximum (200, 50) and minimum (100, 30) gives (200, 30); padding of (10, 10) makes it (210,
    // 40).
    const Vec2 size = glm::max(glm::min(preferred, maxSize.value_or(preferred)), minSize.value_or(Vec2(0)));
    GetRectTransform().SetSizeDelta(size + padding);
}

void CUiResizableTextBg::OnMenuOpenStart() {
    // Removing before adding avoids a second listener when the menu opens twice without closing.
    OnMenuCloseEnd();
    targetText->OnTextChanged.AddListener(Bind(this, &CUiResizableTextBg::Resize));
    Resize();
}

void CUiResizableTextBg::OnMenuCloseEnd() {
    targetText->OnTextChanged.RemoveListener(Bind(this, &CUiResizableTextBg::Resize));
}

void CUiResizableTextBg::Update() {
    if (isInited) {
        // Cleared before the work, so a resize requested during it survives to the next update.
        SetEnabled(false);
        ResizeImmediate();
    }
}

} // namespace tramvik
