/*
 * Reports a swipe when a lone finger lifts farther from its starting point than the threshold.
 */
#include "engine/input/SwipeController.h"

#include "platform/input/Input.h"

namespace tramvik {

void CSwipeController::ProcessInput() {
    if (Input::TouchCount() != 1) {
        return;
    }
    const Touch touch = Input::GetTouch(0);
    if (touch.phase == TouchPhase::Began) {
        startPos = touch.position;
    } else if (touch.phase == TouchPhase::Ended) {
        // Read and cleared in one step, so a start serves one end only.
        const auto start = std::exchange(startPos, std::nullopt);
        if (start && glm::distance(*start, touch.position) > swipeDistanceThreshold) {
            OnSwipe.Invoke(*start, touch.position);
        }
    }
}

} // namespace tramvik
