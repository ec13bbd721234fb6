#pragma once

namespace tramvik {

/// The frame clocks, in seconds. They move only when the frame loop steps.
class Time {
public:
    /// The longest step that the scaled clock takes, however long the frame was.
    static constexpr float MaxDelta = 1.0f / 3.0f;
    static constexpr float FixedDelta = 0.02f;

    /// This frame's step, capped and scaled; `FixedDelta` inside `FixedUpdate`.
    static float Delta();
    static float UnscaledDelta();
    /// `Delta` averaged over the last few frames.
    static float SmoothDelta();

    /// Scaled time since start-up.
    static float Now();
    /// Real time since start-up, as of the start of this frame.
    static float Unscaled();
    /// Scaled time since the last single-mode scene load.
    static float SinceLoad();
    /// `Now` and `Unscaled` without the rounding that a float suffers after hours of play.
    static double NowPrecise();
    static double UnscaledPrecise();
    static int FrameCount();

    static float Scale();
    /// Takes effect from the next frame. 0 pauses everything that runs on scaled time.
    static void SetScale(float scale);

private:
    friend class FrameLoop;
    friend class Scenes;

    static void Advance(float realSeconds);
    /// True once for each fixed step that is due; `Delta` is fixed until it has returned false.
    static bool TakeFixedStep();
    static void MarkLoad();
};

} // namespace tramvik
