#pragma once

#include "platform/base/FunctionRef.h"
#include "platform/tween/TweenDriver.h"

#include <deque>
#include <string>
#include <vector>

namespace tramvik {

class GameObject;

/// Everything about one tween or sequence. Private to this folder.
struct TweenState {
    enum class Phase : uint8_t { Ended, Running, Completing };

    /// What most tweens never use, kept apart so that stepping touches little memory.
    struct Extras {
        std::string id;
        Action<> onUpdate;
        Action<> onComplete;
        Action<> onKill;
        /// Of a sequence, by start time.
        std::vector<TweenState*> children;
        double lastAppendTime = 0;
    };

    Ref<Trackable> target;
    std::unique_ptr<TweenDriver> driver;
    std::unique_ptr<Extras> extras;
    Easing easing;
    /// Of one loop.
    double duration = 0;
    /// Seconds into all loops; negative while the delay runs.
    double position = 0;
    /// Within the sequence that holds it.
    double startTime = 0;
    float delay = 0;
    float timeScale = 1;
    int loops = 1;
    /// The loop that `position` lies in.
    int lap = 0;
    uint32_t slot = 0;
    uint32_t serial = 0;
    /// Changes whenever something moves or ends the tween, which tells a move in progress to give up.
    uint32_t moveCount = 0;
    Phase phase = Phase::Ended;
    LoopType loopType = LoopType::Restart;
    bool isSequence = false;
    bool isNested = false;
    bool isRelative = false;
    bool isUnscaled = false;
    bool isPaused = false;
    bool hasBegun = false;
    /// Set while `Complete` runs, since a callback on the way may ask for it again.
    bool isJumpingToEnd = false;
    /// Whether its sequence has reached, and passed, it in the current loop.
    bool isEntered = false;
    bool isFinished = false;

    bool IsEndless() const { return loops < 0; }
    double TotalDuration() const;
    Extras& MakeExtras();
};

/// Owns and advances all tweens. A state keeps its address, and is recycled only between two steps, so callbacks may
/// start, kill or complete anything at any time.
class TweenRunner {
public:
    static TweenRunner& Instance();

    TweenState& Create(Trackable& target, float duration);
    static Tween HandleOf(const TweenState& state);
    /// Null once the tween has ended.
    TweenState* Find(Tween handle);
    /// The tweens that run on their own, oldest first.
    std::vector<Tween> Select(FunctionRef<bool(const TweenState&)> matches) const;

    /// Before anything moves, so that all that lasts moves in the same frames.
    void ChooseLastingStep();
    void Step(float delta, float unscaledDelta);
    void Complete(TweenState& state);
    void Rewind(TweenState& state);
    void Kill(TweenState& state);
    /// Forgets every tween and calls nothing.
    void Clear();

    /// The part of the scene where endless tweens stand still.
    Ref<const GameObject> resting;

    struct Seconds {
        float scaled = 0;
        float unscaled = 0;
    };
    /// This frame's step of the lasting tweens of canvases.
    Seconds lastingStep;

private:
    enum class Callbacks { Call, Skip };

    bool Rests(const TweenState& state) const;
    void Advance(TweenState& state, double seconds);
    void Move(TweenState& state, double position, Callbacks callbacks);
    void MoveOwn(TweenState& state, double position, Callbacks callbacks);
    void ShowLap(TweenState& state, double time, Callbacks callbacks);
    void ShowChildren(TweenState& sequence, double time, Callbacks callbacks);
    void RewindChildren(TweenState& sequence);
    void Recycle(TweenState& state);

    std::deque<TweenState> states;
    std::vector<uint32_t> freeSlots;
    /// In order of creation, so that of two tweens on one property the newer wins.
    std::vector<TweenState*> running;
    uint32_t lastSerial = 0;
    /// What the lasting tweens of canvases have yet to make up for.
    Seconds savedSeconds;
};

} // namespace tramvik
