#pragma once

#include "platform/animation/AnimationClip.h"

#include <memory>

namespace tramvik {

/// A place in a clip.
struct Playhead {
    std::shared_ptr<const AnimationClip> clip;
    /// Normalised. It counts on through the laps of a loop, and otherwise stays within 0 to 1.
    double time = 0;
    bool wraps = false;
    /// Not moved since it was placed; an event at the very start is still due.
    bool isFresh = true;

    void Place(double normalizedTime);
    /// Adds the events on the way to `passed`.
    void Advance(float seconds, std::vector<ClipEvent>& passed);
    /// Seconds into the clip.
    float ClipTime() const;
};

/// Raises events on `animated`'s object for as long as it lives. An exception from one is logged.
void RaiseClipEvents(const Component& animated, const std::vector<ClipEvent>& events);

} // namespace tramvik
