#include "platform/canvas/controls/Selectable.h"

#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Graphic.h"

namespace tramvik {

Color ColorBlock::For(ControlState state) const {
    switch (state) {
    case ControlState::Normal:
        return normal;
    case ControlState::Highlighted:
        return highlighted;
    case ControlState::Pressed:
        return pressed;
    case ControlState::Selected:
        return selected;
    case ControlState::Disabled:
        return disabled;
    }
    return Color::White;
}

void Selectable::SetInteractable(bool value) {
    interactable = looksInteractable = value;
    OnSetInteractable(value);
    RefreshState();
}

void Selectable::Lock() {
    interactable = false;
    RefreshState();
}

bool Selectable::AcceptsInput() const {
    return interactable && IsActiveAndEnabled() && CanvasGroup::AllowsInteraction(Object());
}

void Selectable::SetTargetGraphic(Graphic* graphic) {
    if (targetGraphic) {
        targetGraphic->CrossFadeTint(Color::White, 0);
    }
    targetGraphic = graphic;
    ShowState(shownState, true);
}

void Selectable::RefreshState() {
    if (const ControlState state = CurrentState(); state != shownState) {
        EnterState(state, false);
    }
}

void Selectable::OnPointerDown(PointerEvent&) {
    held = true;
    RefreshState();
}

void Selectable::OnPointerUp(PointerEvent&) {
    held = false;
    RefreshState();
}

void Selectable::OnPointerEnter(PointerEvent&) {
    hovered = true;
    RefreshState();
}

void Selectable::OnPointerExit(PointerEvent&) {
    hovered = false;
    RefreshState();
}

void Selectable::OnSelect() {
    selected = true;
    RefreshState();
}

void Selectable::OnDeselect() {
    selected = false;
    RefreshState();
}

void Selectable::ShowState(ControlState state, bool instant) {
    if (targetGraphic) {
        targetGraphic->CrossFadeTint(colors.For(state), instant ? 0 : colors.fadeDuration);
    }
}

void Selectable::OnEnable() {
    EnterState(CurrentState(), true);
}

void Selectable::OnDisable() {
    held = hovered = selected = false;
    EnterState(ControlState::Normal, true);
}

void Selectable::OnParentChanged() {
    RefreshState();
}

ControlState Selectable::CurrentState() const {
    if (!IsActiveAndEnabled()) {
        return ControlState::Normal;
    }
    if (!looksInteractable || !CanvasGroup::AllowsInteraction(Object())) {
        return ControlState::Disabled;
    }
    if (held && interactable) {
        return ControlState::Pressed;
    }
    if (selected) {
        return ControlState::Selected;
    }
    return hovered ? ControlState::Highlighted : ControlState::Normal;
}

void Selectable::EnterState(ControlState state, bool instant) {
    const bool changed = std::exchange(shownState, state) != state;
    ShowState(state, instant);
    if (changed) {
        OnStateChanged.Invoke(state);
    }
}

} // namespace tramvik
