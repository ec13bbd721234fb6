#pragma once

#include "platform/animation/Ease.h"
#include "platform/base/Callback.h"

#include <cstdint>
#include <string_view>

namespace tramvik {

class Curve;

enum class LoopType : uint8_t {
    Restart,
    /// Every second loop runs backwards; there and back counts as two.
    Yoyo,
    /// Each loop starts where the last one ended.
    Incremental,
};

/// A handle to a running tween or sequence, made by the functions of `Tweens.h`. Copy it freely and store it by value.
/// An empty handle, or one whose tween has ended, ignores every call, so there is never a need to check first.
class Tween {
public:
    static constexpr int Forever = -1;

    Tween() = default;

    // Settings: give them before the tween's first frame, and before adding it to a sequence.

    /// The default is `OutQuad`, and `Linear` for a sequence.
    Tween SetEase(Ease ease, float overshoot = DefaultOvershoot) const;
    /// The curve maps time 0 to 1 onto the share of the change.
    Tween SetEase(const Curve& curve) const;
    /// Waited once, not in each loop.
    Tween SetDelay(float seconds) const;
    Tween SetLoops(int count, LoopType type = LoopType::Restart) const;
    /// Makes the end value an offset from the start. Relative tweens of one property add up.
    Tween SetRelative(bool relative = true) const;
    /// Runs on real time, whatever the game's time scale.
    Tween SetUnscaled(bool unscaled = true) const;
    Tween SetId(std::string_view id) const;
    /// The tween's own speed; it may be changed at any time.
    Tween SetTimeScale(float scale) const;

    // Each callback replaces the one given before. An exception from one is logged.

    Tween OnUpdate(Action<> callback) const;
    Tween OnComplete(Action<> callback) const;
    /// However the tween ends: after completing, by a kill, or with its target.
    Tween OnKill(Action<> callback) const;

    // For sequences only. An added tween belongs to the sequence, and is no longer controlled on its own.

    Tween Append(Tween tween) const;
    /// Starts together with the tween or interval that was appended last.
    Tween Join(Tween tween) const;
    Tween Insert(float time, Tween tween) const;
    Tween AppendInterval(float seconds) const;
    Tween PrependInterval(float seconds) const;
    Tween AppendCallback(Action<> callback) const;
    Tween InsertCallback(float time, Action<> callback) const;

    /// Stops where it is. Only `OnKill` is called.
    void Kill() const;
    /// Jumps to the end and calls every callback on the way. An endless tween has no end and just goes on.
    void Complete() const;
    /// Completes it if it has an end, and kills it if not.
    void CompleteAndKill() const;
    void Pause() const;
    void Resume() const;
    /// Puts the start value back and pauses.
    void Rewind() const;
    void Restart() const;

    /// True until it completes or is killed, paused or not.
    bool IsActive() const;
    bool IsPlaying() const;
    bool IsDone() const { return !IsActive(); }
    explicit operator bool() const { return IsActive(); }

    /// Seconds, of all loops together and without the delay; 0 for an ended tween.
    float Duration() const;
    float Elapsed() const;

    bool operator==(const Tween&) const = default;

private:
    friend class TweenRunner;

    uint32_t slot = 0;
    uint32_t serial = 0;
};

} // namespace tramvik
