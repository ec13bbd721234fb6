#pragma once

#include "platform/input/Input.h"
#include "support/platform/Driver.h"

namespace tramvik {

/// Makes a double tap of the driver's last tap. Any other tap at the same spot first takes its time.
inline void TapAgain(Driver& game, float afterSeconds = 0.2f) {
    constexpr float PressSeconds = 0.05f;
    game.Wait(afterSeconds - PressSeconds);
    Input::PushMouseButton(MouseButton::Left, true);
    game.Wait(PressSeconds);
    Input::PushMouseButton(MouseButton::Left, false);
    game.Wait(PressSeconds);
}

} // namespace tramvik
