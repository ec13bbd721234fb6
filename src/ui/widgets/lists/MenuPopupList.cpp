#include "ui/widgets/lists/MenuPopupList.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "core/scenes/CanvasOrder.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/Graphic.h"
#include "platform/canvas/layout/Layout.h"
#include "platform/tween/Tweens.h"

#include <algorithm>

namespace tramvik {

namespace {

constexpr float PopupListSeconds = 0.3f;

} // namespace

GameObject& CMenuPopupListBase::BuildPanel(GameObject& root) {
    const auto screen = kit::Node(root).Fill();
    clickBlocker = root.Add<Graphic>();
    clickBlocker->raycastTarget = false;
    const auto panel = kit::Bubble(screen, "Panel").Hidden();
    panel.Add<Canvas>().SetSortingOrder(canvasOrder::HintBubble);
    wrapper = panel;
    return panel;
}

GameObject& CMenuPopupListBase::Panel() const {
    return wrapper->Object();
}

void CMenuPopupListBase::Construct(CInputController& input, CEscapeController& escape) {
    escapeController = escape;
    input.AddKeyListener(EInputKey::LeftMouseButton, Bind(this, &CMenuPopupListBase::OnClick));
}

void CMenuPopupListBase::Show(RectTransform& target) {
    if (isVisible && targetPosition == &target) {
        return;
    }
    tweens::Kill(*wrapper);
    targetPosition = target;
    isVisible = clickBlocker->raycastTarget = true;
    escapeController->SetActiveEscapeHandler(*this);
    Panel().SetActive(true);
    Layout::RebuildNow(*wrapper);

    const Rect screen = GetRectTransform().LocalRect().Expanded(-theme::GapLarge);
    const Rect control = target.RectIn(GetTransform());
    const bool fitsAbove = control.YMax() + wrapper->Height() <= screen.YMax();
    const float reach = std::max(screen.XMax() - wrapper->Width() / 2, 0.f);
    const float x = std::clamp(control.Center().x, -reach, reach);
    kit::PointBubble(Panel(), fitsAbove ? anchor::Bottom : anchor::Top, control.Center().x - x);
    wrapper->SetAnchoredPosition({x, fitsAbove ? control.YMax() : control.y});
    wrapper->SetLocalScale(0);
    tweens::Scale(*wrapper, 1, PopupListSeconds);
}

void CMenuPopupListBase::OnClick(EInputKeyState state) {
    if (isVisible && state == EInputKeyState::Up && !tweens::IsTweening(*wrapper)) {
        Hide();
    }
}

bool CMenuPopupListBase::ProcessEscape() {
    const bool wasVisible = isVisible;
    if (wasVisible) {
        Hide();
    }
    return wasVisible;
}

void CMenuPopupListBase::Hide() {
    OnHideStart();
    isVisible = clickBlocker->raycastTarget = false;
    tweens::Kill(*wrapper);
    tweens::Scale(*wrapper, 0, PopupListSeconds).OnComplete(Bind(this, &CMenuPopupListBase::Cleanup));
}

void CMenuPopupListBase::OnMenuCloseStart() {
    tweens::Kill(*wrapper);
    Cleanup();
}

void CMenuPopupListBase::Cleanup() {
    OnHideEnd();
    isVisible = clickBlocker->raycastTarget = false;
    targetPosition.Reset();
    Panel().SetActive(false);
}

} // namespace tramvik
