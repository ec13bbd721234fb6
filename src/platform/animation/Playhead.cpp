/*
 * Moves a position through a clip in normalised time, collects the events that a step crosses, and
 * raises them on an object in a separate call.
 */
#include "platform/animation/Playhead.h"

#include "platform/base/Log.h"

#include <algorithm>
#include <cmath>

namespace tramvik {

void Playhead::Place(double normalizedTime) {
    time = wraps ? normalizedTime : std::clamp(normalizedTime, 0.0, 1.0);
    isFresh = true;
}

void Playhead::Advance(float seconds, std::vector<ClipEvent>& passed) {
    if (seconds == 0) {
        return;
    }
    // Frame times are floats, whose sum may fall just short of the clip's length.
    constexpr double Slack = 1e-6;
    const double from = time;
    // A step of 0.5 seconds in a clip of 2 seconds adds 0.25. A clip of no length has nothing to
    // divide by, so it moves a whole lap in the step's direction.
    time += clip->Length() > 0 ? static_cast<double>(seconds) / clip->Length() : std::copysign(1.0, seconds);
    if (!wraps) {
        time = time > 1 - Slack ? 1 : time < Slack ? 0 : time;
    }
    clip->CollectEvents(from, time, isFresh && from == 0, wraps, passed);
    isFresh = false;
}

float Playhead::ClipTime() const {
    return static_cast<float>(wraps ? time - std::floor(time) : time) * clip->Length();
}

void RaiseClipEvents(const Component& animated, const std::vector<ClipEvent>& events) {
    for (const ClipEvent& event : events) {
        if (!animated.IsDestroyed()) {
            RunGuarded([&] { event.raise(animated.Object()); });
        }
    }
}

} // namespace tramvik
