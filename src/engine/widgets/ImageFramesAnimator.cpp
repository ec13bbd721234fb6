/*
 * Cycles sprites on an image in a routine that waits after each frame, for the frame's own time or
 * the default.
 */
#include "engine/widgets/ImageFramesAnimator.h"

#include "platform/base/Lists.h"
#include "platform/canvas/Image.h"

#include <algorithm>

namespace tramvik {

void CImageFramesAnimator::StartAnimate() {
    if (!IsRunning()) {
        routine = StartRoutine(Animate());
    }
}

void CImageFramesAnimator::Start() {
    if (animateOnStart) {
        StartAnimate();
    }
}

void CImageFramesAnimator::OnEnable() {
    // False on the first enable, which leaves that run to `Start` and `animateOnStart`. Later
    // enables restart the animation regardless of that flag.
    if (std::exchange(afterFirstStart, true)) {
        StartAnimate();
    }
}

Routine CImageFramesAnimator::Animate() {
    for (int frame = 0; !frames.empty(); ++frame) {
        frame %= CountOf(frames);
        image->SetSprite(frames[static_cast<std::size_t>(frame)]);
        co_await WaitSeconds(TimeOf(frame));
    }
}

float CImageFramesAnimator::TimeOf(int frame) const {
    // The first entry wins if a frame is listed twice.
    const auto own = std::ranges::find(frameInfo, frame, &SFrameTime::frameId);
    return own == frameInfo.end() ? frameDefaultTime : own->frameTime;
}

} // namespace tramvik
