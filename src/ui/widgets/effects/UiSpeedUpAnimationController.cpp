#include "ui/widgets/effects/UiSpeedUpAnimationController.h"

#include "engine/input/InputController.h"
#include "engine/logging/Debug.h"

namespace tramvik {

CUiSpeedUpAnimationController::CUiSpeedUpAnimationController(CInputController& input) {
    input.AddKeyListener(EInputKey::LeftMouseButton, Bind(this, &CUiSpeedUpAnimationController::OnPointer));
}

void CUiSpeedUpAnimationController::OnAnimationStart(Action<> onSpeedUp) {
    if (std::exchange(isActive, true)) {
        CDebug::LogError("An animation began before OnAnimationEnd of the last one; taps speed up the last one only");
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
