#pragma once

#include "engine/input/InputController.h"

namespace tramvik {

/// Lets a tap hurry a long animation.
class CUiSpeedUpAnimationController final : public Trackable {
public:
    explicit CUiSpeedUpAnimationController(CInputController& input);

    void OnAnimationStart(Action<> onSpeedUp);
    void OnAnimationEnd() { isActive = isSpeedUp = false; }
    bool IsSpeedUp() const { return isSpeedUp; }

private:
    void OnPointer(EInputKeyState state);

    Action<> onSpeedUpCallback;
    bool isActive = false;
    bool isSpeedUp = false;
};

} // namespace tramvik
