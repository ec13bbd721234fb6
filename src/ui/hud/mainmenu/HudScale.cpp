#include "ui/hud/mainmenu/HudScale.h"

#include "platform/canvas/Canvas.h"

#include <cmath>

namespace tramvik {

void CHudScale::Update() {
    // The canvas's scale in a window of 1280 x 720.
    constexpr float LargeEnough = 2.0f / 3;
    const float excess = std::max(GetRectTransform().RootCanvas()->ScaleFactor() / LargeEnough, 1.0f);
    const float scale = 1 / std::sqrt(excess);
    if (scale == GetRectTransform().LocalScale().x) {
        return;
    }
    const Vec2 reach(0.5f / scale);
    GetRectTransform().SetAnchors(anchor::Center - reach, anchor::Center + reach);
    GetRectTransform().SetLocalScale(scale);
}

} // namespace tramvik
