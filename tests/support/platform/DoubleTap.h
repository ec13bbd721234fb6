#pragma once

#include "platform/canvas/events/EventSystem.h"
#include "platform/input/Input.h"
#include "support/platform/Driver.h"

namespace tramvik {

/// Makes a double tap of the driver's last tap, and returns whether its second half reached anything. Any other tap at
/// the same spot first takes its time.
inline bool TapAgain(Driver& game, float afterSeconds = 0.2f) {
    constexpr float PressSeconds = 0.05f;
    game.Wait(afterSeconds - PressSeconds);
    Input::PushMouseButton(MouseButton::Left, true);
    game.Wait(PressSeconds);
    const bool reaches = !EventSystem::IsPressStray();
    Input::PushMouseButton(MouseButton::Left, false);
    game.Wait(PressSeconds);
    game.NoteTap();
    return reaches;
}

} // namespace tramvik
