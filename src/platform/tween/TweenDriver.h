#pragma once

#include "platform/animation/Curve.h"
#include "platform/base/Ref.h"
#include "platform/tween/Tween.h"

#include <memory>

namespace tramvik {

/// A tween's ease, named or drawn as a curve.
struct Easing {
    Ease ease = Ease::OutQuad;
    float overshoot = DefaultOvershoot;
    std::unique_ptr<Curve> curve;

    float operator()(float time) const { return curve ? curve->Evaluate(time) : Eased(ease, time, overshoot); }
};

/// Where a tween stands.
struct TweenMoment {
    /// 0 to 1 within the loop, not eased.
    float time;
    /// The number of finished loops when they are incremental, else 0.
    float increments;
    const Easing& easing;

    /// The share of the change to show.
    float Progress() const { return easing(time) + increments; }
};

/// What one kind of tween does to its target. It is called only while the target lives.
class TweenDriver {
public:
    virtual ~TweenDriver() = default;

    /// Reads the start value. Called once, just before the first `Apply`.
    virtual void Begin(bool /*relative*/) {}
    virtual void Apply(const TweenMoment& moment) = 0;
};

namespace tweens {

/// Starts a tween of a new kind. A null driver makes one that only takes time.
Tween Start(Trackable& target, float duration, std::unique_ptr<TweenDriver> driver);

} // namespace tweens
} // namespace tramvik
