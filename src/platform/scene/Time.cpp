/*
 * Keeps the scaled, unscaled and fixed clocks of the process. Advance moves the first two once per
 * frame, and TakeFixedStep then lets the fixed clock catch up with scaled time. Totals are
 * doubles, so small steps still count after a long run.
 */
#include "platform/scene/Time.h"

#include "platform/base/ProcessState.h"

#include <algorithm>

namespace tramvik {

namespace {

struct FrameClocks {
    double scaled = 0;
    double unscaled = 0;
    double fixed = 0;
    double loadedAt = 0;
    float delta = 0;
    float unscaledDelta = 0;
    float smoothDelta = 0;
    float scale = 1;
    int frame = 0;
    bool inFixedStep = false;
};

constexpr float NewestDeltaWeight = 0.2f;

FrameClocks clocks;
const ResetHook resetClocks([] { clocks = {}; });

} // namespace

float Time::Delta() {
    return clocks.inFixedStep ? FixedDelta : clocks.delta;
}

float Time::UnscaledDelta() {
    return clocks.unscaledDelta;
}

float Time::SmoothDelta() {
    return clocks.smoothDelta;
}

float Time::Now() {
    return static_cast<float>(clocks.scaled);
}

float Time::Unscaled() {
    return static_cast<float>(clocks.unscaled);
}

float Time::SinceLoad() {
    return static_cast<float>(clocks.scaled - clocks.loadedAt);
}

double Time::NowPrecise() {
    return clocks.scaled;
}

double Time::UnscaledPrecise() {
    return clocks.unscaled;
}

int Time::FrameCount() {
    return clocks.frame;
}

float Time::Scale() {
    return clocks.scale;
}

void Time::SetScale(float scale) {
    clocks.scale = std::max(0.0f, scale);
}

void Time::Advance(float realSeconds) {
    clocks.unscaledDelta = std::max(0.0f, realSeconds);
    // The cap applies before the scale and only to scaled time; at scale 0.5, an uncapped 0.02 s
    // gives 0.01 s.
    clocks.delta = std::min(clocks.unscaledDelta, MaxDelta) * clocks.scale;
    // The first frame sets the average outright. Later, an average of 0.02 and a new delta of 0.03
    // give 0.022.
    const float weight = clocks.frame == 0 ? 1.0f : NewestDeltaWeight;
    clocks.smoothDelta += (clocks.delta - clocks.smoothDelta) * weight;
    clocks.unscaled += clocks.unscaledDelta;
    clocks.scaled += clocks.delta;
    ++clocks.frame;
}

bool Time::TakeFixedStep() {
    // Meant to be called until it returns false: 2.5 steps behind gives true twice, and the false
    // call switches Delta back to the frame's delta.
    clocks.inFixedStep = clocks.fixed + FixedDelta <= clocks.scaled;
    if (clocks.inFixedStep) {
        clocks.fixed += FixedDelta;
    }
    return clocks.inFixedStep;
}

void Time::MarkLoad() {
    clocks.loadedAt = clocks.scaled;
}

} // namespace tramvik
