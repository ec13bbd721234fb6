/*
 * Chooses rendering limits from how long frames take: NoteFrame tallies slow and fast frames in
 * `pressure`, moves `step` along a table once the tally is large enough, and CurrentLimits reads
 * the table at that step.
 */
#include "platform/render/FrameGovernor.h"

#include <algorithm>
#include <iterator>

namespace tramvik {
namespace {

constexpr FrameGovernor::Limits GovernorSteps[] = {{true, 0}, {false, 0}, {false, 720}, {false, 540}};
constexpr int LastGovernorStep = std::ssize(GovernorSteps) - 1;

constexpr float SlowFrame = 1.f / 29;
/// A step can double the cost, so going back needs frames under half the limit.
constexpr float FastFrame = 1.f / 65;
constexpr int FramesToStepDown = 20;
constexpr int FramesToStepUp = 180;

} // namespace

void FrameGovernor::NoteFrame(float busySeconds) {
    if (busySeconds > SlowFrame) {
        pressure = pressure < 0 ? 1 : pressure + 1;
    } else if (busySeconds < FastFrame || pressure > 0) {
        // A frame of 20 ms is neither slow nor fast: it takes one off a positive tally, but sets a
        // negative one back to 0.
        --pressure;
    } else {
        pressure = 0;
    }

    if (pressure >= FramesToStepDown || pressure <= -FramesToStepUp) {
        step = std::clamp(step + (pressure > 0 ? 1 : -1), 0, LastGovernorStep);
        pressure = 0;
    }
}

FrameGovernor::Limits FrameGovernor::CurrentLimits() const {
    return GovernorSteps[step];
}

} // namespace tramvik
