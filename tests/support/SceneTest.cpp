#include "support/SceneTest.h"

#include "platform/base/DeviceClock.h"
#include "platform/scene/FrameLoop.h"
#include "platform/scene/Scenes.h"

#include <cmath>

namespace tramvik {

void StepFrames(int count, float secondsEach) {
    for (int i = 0; i < count; ++i) {
        DeviceClock::Advance(secondsEach);
        FrameLoop::Step(secondsEach);
    }
}

void StepSeconds(float seconds) {
    const int frames = std::max(1, static_cast<int>(std::lround(seconds / TestFrameSeconds)));
    StepFrames(frames, seconds / static_cast<float>(frames));
}

bool StepUntil(FunctionRef<bool()> condition, float maxSeconds) {
    for (long left = std::lround(maxSeconds / TestFrameSeconds); !condition(); --left) {
        if (left <= 0) {
            return false;
        }
        StepFrames();
    }
    return true;
}

void SceneTest::TearDown() {
    Scenes::DestroyAll();
}

} // namespace tramvik
