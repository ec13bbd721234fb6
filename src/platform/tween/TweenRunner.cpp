/*
 * Owns the state of every tween and moves it forward once a frame. Step gives each tween that
 * stands on its own the time passed, Advance deals with delay, pause and rest, and Move shows the
 * new position through the driver or, for a sequence, through its children. Callbacks may kill,
 * rewind or start tweens in the middle of this, so each move has a number and stops when that has
 * changed. Ended tweens are only marked, and the sweep at the end of Step frees their slots.
 */
#include "platform/tween/TweenRunner.h"

#include "platform/base/Log.h"
#include "platform/base/ProcessState.h"
#include "platform/canvas/RectTransform.h"
#include "platform/render/Display.h"
#include "platform/scene/FrameLoop.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "platform/tween/EndlessTweens.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace tramvik {
namespace {

using TweenPhase = TweenState::Phase;

/// Frame times are floats: without this, thirty steps of 1/60 s could fall short of half a second.
constexpr double TweenTimeSlack = 1e-6;

const FrameHook chooseLastingStep(FramePhase::Input, [] { TweenRunner::Instance().ChooseLastingStep(); });
const FrameHook stepTweens(FramePhase::Tweens,
                           [] { TweenRunner::Instance().Step(Time::Delta(), Time::UnscaledDelta()); });
const ResetHook resetTweens([] { TweenRunner::Instance().Clear(); });

// Kill only marks a tween, so the state stays in place when the callback ends its own tween.
void CallTweenCallback(const TweenState& state, Action<> TweenState::Extras::* which) {
    if (state.extras && (*state.extras).*which) {
        // A copy, since the callback may replace itself.
        const Action<> callback = (*state.extras).*which;
        RunGuarded(callback);
    }
}

/// In seconds. On a canvas, a tween of that length or without an end has to come cheap.
constexpr double LastingDuration = 20;

bool IsOnCanvas(const TweenState& state) {
    const auto* target = dynamic_cast<const Component*>(state.target.Get());
    return target && FindRect(target->Object());
}

// The exact end of a loop still belongs to that loop. With a duration of 2, position 4 is the end
// of lap 1, not the start of lap 2, and position 5 is in lap 2. The upper limit keeps an endless
// tween within the range of int.
int LapAt(const TweenState& state, double position) {
    const int lastLap = state.IsEndless() ? std::numeric_limits<int>::max() - 1 : state.loops - 1;
    if (state.duration <= 0) {
        return state.IsEndless() ? 0 : lastLap;
    }
    if (position <= state.duration) {
        return 0;
    }
    return static_cast<int>(std::min<double>(std::ceil(position / state.duration) - 1, lastLap));
}

} // namespace

void tweens::RestEndless(const GameObject* part) {
    TweenRunner::Instance().resting = part;
}

bool tweens::IsResting(const GameObject& object) {
    const Ref<const GameObject>& resting = TweenRunner::Instance().resting;
    return resting && object.IsWithin(*resting);
}

float tweens::LastingDelta() {
    // Zero in a frame that is skipped; the time is handed out later.
    return TweenRunner::Instance().lastingStep.scaled;
}

double TweenState::TotalDuration() const {
    // No position ever reaches infinity, so an endless tween needs no case of its own when the end
    // is tested.
    return IsEndless() ? std::numeric_limits<double>::infinity() : duration * loops;
}

TweenState::Extras& TweenState::MakeExtras() {
    if (!extras) {
        extras = std::make_unique<Extras>();
    }
    return *extras;
}

TweenRunner& TweenRunner::Instance() {
    static TweenRunner runner;
    return runner;
}

// Takes a free slot or adds one. Lists of running tweens and of children hold plain pointers into
// states, so that container must not move its elements when it grows.
TweenState& TweenRunner::Create(Trackable& target, float duration) {
    if (freeSlots.empty()) {
        freeSlots.push_back(static_cast<uint32_t>(states.size()));
        states.emplace_back();
    }
    TweenState& state = states[freeSlots.back()];
    state.slot = freeSlots.back();
    freeSlots.pop_back();
    // A new serial for each use of a slot keeps older handles from finding the tween that took it
    // over.
    state.serial = ++lastSerial;
    state.target = target;
    // A negative duration, or one that is not a number, becomes 0.
    state.duration = duration > 0 ? duration : 0;
    state.phase = TweenPhase::Running;
    running.push_back(&state);
    return state;
}

Tween TweenRunner::HandleOf(const TweenState& state) {
    Tween handle;
    handle.slot = state.slot;
    handle.serial = state.serial;
    return handle;
}

TweenState* TweenRunner::Find(Tween handle) {
    if (handle.slot >= states.size()) {
        return nullptr;
    }
    TweenState& state = states[handle.slot];
    // A completing tween is no longer found, and neither is one whose target is gone, even before
    // Step has noticed.
    return state.serial == handle.serial && state.phase == TweenPhase::Running && state.target ? &state : nullptr;
}

// Gives handles, not pointers, so the caller can act on each in turn even if a callback of one
// ends another.
std::vector<Tween> TweenRunner::Select(FunctionRef<bool(const TweenState&)> matches) const {
    std::vector<Tween> found;
    for (const TweenState* state : running) {
        if (state->phase == TweenPhase::Running && !state->isNested && state->target && matches(*state)) {
            found.push_back(HandleOf(*state));
        }
    }
    return found;
}

void TweenRunner::ChooseLastingStep() {
    // Without a GPU, a frame in which nothing moves costs a fraction of any other. So the lasting tweens of canvases
    // move in every second of 60 frames a second, all of them in the same, and in each of 45 or fewer.
    constexpr float ShortestStep = 0.019f;
    // At 60 frames a second the first frame saves about 0.017 s, which is too little, and the
    // second hands out 0.033 s at once. Real time decides, so the game's time scale does not
    // change the rhythm.
    savedSeconds.scaled += Time::Delta();
    savedSeconds.unscaled += Time::UnscaledDelta();
    const bool isDue =
        savedSeconds.unscaled >= ShortestStep || Display::Mode() == DisplayMode::Headless || Display::HasGpu();
    lastingStep = isDue ? std::exchange(savedSeconds, {}) : Seconds{};
}

void TweenRunner::Step(float delta, float unscaledDelta) {
    const Seconds passed{delta, unscaledDelta};
    // Tweens that callbacks start are appended, and take their first step in the next frame.
    const size_t count = running.size();
    bool needsSweep = false;
    // By index, because a callback that starts a tween can make the list reallocate.
    for (size_t index = 0; index < count; ++index) {
        TweenState& state = *running[index];
        if (state.phase == TweenPhase::Running && !state.isNested) {
            // The length is tested first, as it is cheaper than looking for a canvas.
            const bool isLasting = state.TotalDuration() >= LastingDuration && IsOnCanvas(state);
            const Seconds& seconds = isLasting ? lastingStep : passed;
            Advance(state, (state.isUnscaled ? seconds.unscaled : seconds.scaled) * state.timeScale);
        }
        needsSweep |= state.phase == TweenPhase::Ended || state.isNested;
    }
    if (!needsSweep) {
        return;
    }
    std::vector<TweenState*> ended;
    std::erase_if(running, [&](TweenState* state) {
        // Nested tweens leave the list but keep their slots, which are freed together with the
        // sequence.
        if (state->phase == TweenPhase::Ended && !state->isNested) {
            ended.push_back(state);
        }
        return state->phase == TweenPhase::Ended || state->isNested;
    });
    // Apart from the sweep, because dropping a callback runs the destructors of whatever it captured.
    for (TweenState* state : ended) {
        Recycle(*state);
    }
}

void TweenRunner::Advance(TweenState& state, double seconds) {
    if (!state.target) {
        // Ends the tween through Kill, so OnKill is called for a lost target too.
        Kill(state);
    } else if (state.isPaused || Rests(state)) {
        return;
    } else if (state.position + seconds < -TweenTimeSlack) {
        state.position += seconds;
    } else {
        Move(state, state.position + seconds, Callbacks::Call);
    }
}

bool TweenRunner::Rests(const TweenState& state) const {
    const auto* target = resting && state.IsEndless() ? dynamic_cast<const Component*>(state.target.Get()) : nullptr;
    return target && tweens::IsResting(target->Object());
}

void TweenRunner::Complete(TweenState& state) {
    // The flag stops a callback that calls Complete again from starting the same jump within the
    // jump.
    if (!state.IsEndless() && !std::exchange(state.isJumpingToEnd, true)) {
        Move(state, state.TotalDuration(), Callbacks::Call);
        state.isJumpingToEnd = false;
    }
}

void TweenRunner::Rewind(TweenState& state) {
    // Stops a Move of this tween that may be waiting further up the call stack.
    ++state.moveCount;
    state.lap = 0;
    if (state.isSequence) {
        RewindChildren(state);
    } else if (state.hasBegun && state.driver && state.target && state.phase != TweenPhase::Ended) {
        // Progress at time 0 puts the start value back. The tween counts as begun from then on, so
        // a replay uses the same start and does not read a new one.
        RunGuarded([&] { state.driver->Apply({0, 0, state.easing}); });
    }
    state.position = -state.delay;
    state.isEntered = false;
    state.isFinished = false;
}

void TweenRunner::RewindChildren(TweenState& sequence) {
    const auto& children = sequence.extras->children;
    // Backwards, so that where two children change the same property, the start value of the
    // earlier one is written last and stays.
    for (size_t index = children.size(); index-- > 0;) {
        if (children[index]->isEntered) {
            Rewind(*children[index]);
        }
    }
}

void TweenRunner::Kill(TweenState& state) {
    if (state.phase == TweenPhase::Ended) {
        return;
    }
    // Set before the children and the callback, so that a Kill from inside them returns at once.
    state.phase = TweenPhase::Ended;
    ++state.moveCount;
    if (state.extras) {
        for (TweenState* child : state.extras->children) {
            Kill(*child);
        }
    }
    CallTweenCallback(state, &TweenState::Extras::onKill);
}

void TweenRunner::Move(TweenState& state, double position, Callbacks callbacks) {
    try {
        MoveOwn(state, position, callbacks);
    } catch (...) {
        // Only a driver can throw here, and it would do so again in every frame.
        Log::CurrentException();
        Kill(state);
    }
}

void TweenRunner::MoveOwn(TweenState& state, double position, Callbacks callbacks) {
    const uint32_t move = ++state.moveCount;
    // To be asked after every call that can run foreign code. If that code killed, rewound or
    // moved this tween, or destroyed its target, the rest of this move would undo the newer state.
    const auto mayGoOn = [&] { return state.moveCount == move && state.target; };
    const auto notify = [&](Action<> TweenState::Extras::* which) {
        if (callbacks == Callbacks::Call) {
            CallTweenCallback(state, which);
        }
        return mayGoOn();
    };

    const double total = state.TotalDuration();
    // The slack counts a position just short of the end as the end, and the position then becomes
    // the exact total.
    const bool reachesEnd = position >= total - TweenTimeSlack;
    state.position = reachesEnd ? total : std::max(position, 0.0);
    state.isEntered = true;

    const int lap = LapAt(state, state.position);
    // Only callbacks and a sequence's children can tell that a loop was passed; anything else just jumps.
    while (state.extras && state.lap != lap) {
        const bool forwards = state.lap < lap;
        ShowLap(state, forwards ? state.duration : 0, callbacks);
        if (!mayGoOn()) {
            return;
        }
        state.lap += forwards ? 1 : -1;
        // A new loop starts with all children at their start values. A yoyo keeps them where they
        // are, as its next loop runs back from there.
        if (state.isSequence && state.loopType != LoopType::Yoyo) {
            RewindChildren(state);
        }
    }
    state.lap = lap;
    ShowLap(state, reachesEnd ? state.duration : state.position - lap * state.duration, callbacks);
    if (!mayGoOn() || !notify(&TweenState::Extras::onUpdate)) {
        return;
    }

    // Also cleared when a sequence moves this tween back from its end, so that it can finish
    // again.
    state.isFinished = reachesEnd;
    if (!reachesEnd) {
        return;
    }
    if (!state.isNested) {
        // Hides the tween from its handles, so a Kill or Complete from OnComplete does nothing.
        // Nested tweens stay running for the next loop.
        state.phase = TweenPhase::Completing;
    }
    notify(&TweenState::Extras::onComplete);
    if (!state.isNested) {
        Kill(state);
    }
}

void TweenRunner::ShowLap(TweenState& state, double time, Callbacks callbacks) {
    // Without a duration the share is 1, which shows the end at once.
    double share = state.duration > 0 ? time / state.duration : 1;
    if (state.loopType == LoopType::Yoyo && state.lap % 2 == 1) {
        // In an odd lap, a quarter of the time shows three quarters of the change.
        share = 1 - share;
    }
    if (state.isSequence) {
        const bool isLinear = state.easing.ease == Ease::Linear && !state.easing.curve;
        // The linear case skips the easing, which would round the share to a float; in a long
        // sequence that would shift the children's times.
        ShowChildren(state, (isLinear ? share : state.easing(static_cast<float>(share))) * state.duration, callbacks);
    } else if (state.driver) {
        // The start value is read only now, so a later child of a sequence starts from where the
        // earlier ones have left the property.
        if (!state.hasBegun) {
            state.driver->Begin(state.isRelative);
            state.hasBegun = true;
        }
        const float increments = state.loopType == LoopType::Incremental ? static_cast<float>(state.lap) : 0;
        state.driver->Apply({static_cast<float>(share), increments, state.easing});
    }
}

// Two passes: the first takes back children that are further on than the given time, the second
// moves the others forward. Both stop as soon as a callback has moved or ended the sequence
// itself.
void TweenRunner::ShowChildren(TweenState& sequence, double time, Callbacks callbacks) {
    const uint32_t move = sequence.moveCount;
    const auto& children = sequence.extras->children;
    const auto isLive = [](const TweenState& child) { return child.phase == TweenPhase::Running && child.target; };

    // When time runs backwards, the later children are undone first.
    for (size_t index = children.size(); index-- > 0 && sequence.moveCount == move;) {
        TweenState& child = *children[index];
        const double childTime = time - child.startTime;
        if (!child.isEntered || !isLive(child) || childTime >= child.position - TweenTimeSlack) {
            continue;
        }
        // For a child starting at 1, going from 1.8 back to 0.5 rewinds it, while going back to
        // 1.3 moves it to 0.3 without callbacks.
        if (childTime < 0) {
            Rewind(child);
        } else {
            Move(child, childTime, Callbacks::Skip);
        }
    }
    for (size_t index = 0; index < children.size() && sequence.moveCount == move && sequence.target; ++index) {
        TweenState& child = *children[index];
        const double childTime = time - child.startTime;
        // The children are sorted by start time, so none after this one can have started.
        if (childTime < -TweenTimeSlack) {
            break;
        }
        // Finished children are passed over, so that OnComplete is called once in a loop. One that
        // a long step jumps over still comes through here, and Move limits it to its end.
        if (isLive(child) && !child.isFinished) {
            Move(child, childTime, callbacks);
        }
    }
}

void TweenRunner::Recycle(TweenState& state) {
    // The slot is reset before the old state is destroyed at the end of the function, so
    // destructors of captured objects find it already empty.
    const TweenState old = std::exchange(state, {});
    freeSlots.push_back(old.slot);
    if (old.extras) {
        for (TweenState* child : old.extras->children) {
            Recycle(*child);
        }
    }
}

// Drops everything without calling OnKill. The serials go on counting, so handles from before
// cannot match tweens made afterwards.
void TweenRunner::Clear() {
    resting = nullptr;
    running.clear();
    freeSlots.clear();
    // Moved out first, so that destructors which call the runner meet an empty list and not one
    // being cleared.
    std::exchange(states, {}).clear();
}

} // namespace tramvik
