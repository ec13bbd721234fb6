#pragma once

namespace tramvik {

/// The points of a frame at which a system can run, in order. The scene's own work falls between them.
enum class FramePhase {
    Input,
    MainThread,
    /// Scene loads and `Start` have run.
    Pointer,
    /// `FixedUpdate` has run.
    Tick,
    /// `Update` and the routines have run.
    Tweens,
    Animation,
    LateTick,
    /// `LateUpdate` has run.
    Particles,
    /// What was destroyed during the frame is gone.
    Layout,
    Render,
    /// The routines that waited for the end of the frame have run.
    FrameEnd,
};

/// Runs a function in one phase of every frame for as long as the hook exists, lower `order` first:
/// `const FrameHook stepTweens(FramePhase::Tweens, &StepTweens);`
class FrameHook {
public:
    FrameHook(FramePhase phase, void (*function)(), int order = 0);
    ~FrameHook();
    FrameHook(const FrameHook&) = delete;
    FrameHook& operator=(const FrameHook&) = delete;

private:
    friend class FrameLoop;

    FramePhase phase;
    void (*function)();
    int order;
    mutable const FrameHook* next = nullptr;
};

/// The frame. The window's loop and the tests both drive it by `Step`.
class FrameLoop {
public:
    /// Runs one whole frame that took `realSeconds`. Must not be called from inside a frame.
    static void Step(float realSeconds);

private:
    static void RunPhase(FramePhase phase);
};

} // namespace tramvik
