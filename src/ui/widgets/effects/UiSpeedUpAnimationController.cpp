#include "ui/widgets/effects/UiSpeedUpAnimationController.h"

#include "engine/input/InputController.h"
#include "engine/logging/Debug.h"

namespace tramvik {

CUiSpeedUpAnimationController::CUiSpeedUpAnimationController(CInputController& input) {
    input.AddKeyListener(EInputKey::LeftMouseButton, Bind(this, &CUiSpeedUpAnimationController::OnPointer));
}

void CUiSpeedUpAnimationController::OnAnimationStart(Action<> onSpeedUp) {
    if (std::exchange(isActive, true)) {
        CDebug::LogError("Animace uz bezi, nekde se zapomnelo zavolat OnAnimationEnd? Fix it!");
        return;
    }
    onSpeedUpCallback = std::move(onSpeedUp);
    isSpeedUp = false;
}

void CUiSpeedUpAnimationController::OnPointer(EInputKeyState state) {
    if (isActive && state == EInputKeyState::Down) {
        isSpeedUp = true;
        onSpeedUpCallback();
    }
}

} // namespace tramvik
