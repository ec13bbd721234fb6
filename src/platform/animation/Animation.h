#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

class FrameHook;

/// A component that is stepped in the frame's animation phase while it is enabled, so that what updates, routines and
/// tweens ask of it shows in the same frame.
class Animation : public Component {
public:
    /// Runs on real time, whatever the game's time scale.
    void SetUnscaled(bool unscaled = true) { isUnscaled = unscaled; }

    /// Steps by `seconds` and poses the objects now.
    virtual void Evaluate(float seconds) = 0;

protected:
    /// True while all that plays is a loop. On a canvas, those move in steps of `tweens::LastingDelta`.
    virtual bool IsEndless() const { return false; }
    void OnEnable() override;

private:
    static void StepAll();
    static const FrameHook stepAll;

    float FrameSeconds() const;

    bool isUnscaled = false;
    bool isListed = false;
};

} // namespace tramvik
