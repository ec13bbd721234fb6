/*
 * Recomputes the drag threshold in frames where the screen's width has changed, the first one
 * included, since the stored width starts at 0.
 */
#include "core/scenes/EventSystem.h"

#include "platform/canvas/events/EventSystem.h"
#include "platform/render/Screen.h"

namespace tramvik {

void CEventSystem::Update() {
    constexpr int referenceThreshold = 40;
    constexpr int referenceWidth = 2100;
    if (std::exchange(screenWidth, Screen::Width()) != Screen::Width()) {
        // Multiplies first, as 40 / 2100 would be 0 in integers: a width of 1080 gives 43200 /
        // 2100, cut to 20 pixels.
        const int pixels = screenWidth * referenceThreshold / referenceWidth;
        EventSystem::SetDragThreshold(static_cast<float>(pixels));
    }
}

} // namespace tramvik
