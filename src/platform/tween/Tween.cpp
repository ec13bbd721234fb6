/*
 * Carries out what is asked of a tween handle, by looking up its state in the runner and changing
 * it there. A handle whose tween is gone finds no state, and the call does nothing. Settings go
 * through ChangeTween, commands through CommandTween, which leaves the parts of a sequence alone,
 * and additions through ChangeSequence. Sequences are laid out while they are built: each added
 * tween gets a fixed start time, and the sequence grows to hold it.
 */
#include "platform/tween/Tween.h"

#include "platform/base/Exception.h"
#include "platform/tween/TweenRunner.h"

#include <algorithm>

namespace tramvik {
namespace {

/// A sequence needs a length, so an endless tween inside one repeats this often instead.
constexpr int NestedEndlessLoops = 100'000;

// Returns the handle even if nothing was found, so that chained calls go on working.
template <class Change> Tween ChangeTween(Tween handle, Change change) {
    if (TweenState* state = TweenRunner::Instance().Find(handle)) {
        change(*state);
    }
    return handle;
}

// A nested tween is skipped, because its sequence sets its position. SetDelay and SetLoops come
// this way too: the start time and the sequence's length were worked out from the old values.
template <class Command> void CommandTween(Tween handle, Command command) {
    if (TweenState* state = TweenRunner::Instance().Find(handle); state && !state->isNested) {
        command(*state);
    }
}

// Nested sequences are refused because their parent has already reserved time for their present
// length. An ended handle is ignored and does not throw.
template <class Change> Tween ChangeSequence(Tween handle, Change change) {
    return ChangeTween(handle, [&](TweenState& state) {
        if (!state.isSequence || state.isNested) {
            throw Exception("Only a sequence that is not yet part of another can be added to");
        }
        change(state);
    });
}

int LoopsWhenNested(const TweenState& state) {
    return state.IsEndless() ? NestedEndlessLoops : state.loops;
}

enum class AmongEqualStarts { First, Last };

// Expects the sequence to have its extras. An empty or ended handle adds nothing.
void AdoptTween(TweenState& sequence, Tween handle, double time, AmongEqualStarts order = AmongEqualStarts::Last) {
    TweenState* child = TweenRunner::Instance().Find(handle);
    if (!child) {
        return;
    }
    if (child->isNested || child == &sequence) {
        throw Exception("A tween can be part of one sequence only");
    }
    // The runner drops nested tweens from its own list at the next sweep, and from then on only
    // the sequence moves them.
    child->isNested = true;
    // Without this an endless child would make the sequence infinitely long.
    child->loops = LoopsWhenNested(*child);
    // The delay becomes part of the start time. A one second tween with a delay of 0.5, appended
    // at 2, starts at 2.5 and ends the sequence at 3.5.
    child->startTime = time + child->delay;
    child->delay = 0;
    child->position = 0;

    auto& children = sequence.extras->children;
    // The children must stay sorted by start time, since the runner stops at the first one that is
    // still to come. Among equal starts a new child goes last by default, so the order of the
    // calls is kept.
    const auto place = std::partition_point(children.begin(), children.end(), [&](const TweenState* other) {
        return order == AmongEqualStarts::First ? other->startTime < child->startTime
                                                : other->startTime <= child->startTime;
    });
    children.insert(place, child);
    sequence.duration = std::max(sequence.duration, child->startTime + child->TotalDuration());
}

// Everything moves by the same amount, which keeps the children sorted and lets a later Join still
// meet the tween appended last.
void PostponeChildren(TweenState& sequence, double seconds) {
    for (TweenState* child : sequence.extras->children) {
        child->startTime += seconds;
    }
    sequence.duration += seconds;
    sequence.extras->lastAppendTime += seconds;
}

// A tween of no length whose completion is the callback. It borrows the sequence's target, and is
// an empty handle if the sequence has ended.
Tween CallbackAsTween(Tween sequence, Action<> callback) {
    const TweenState* state = TweenRunner::Instance().Find(sequence);
    return state ? tweens::Start(*state->target, 0, nullptr).OnComplete(std::move(callback)) : Tween();
}

} // namespace

Tween tweens::Start(Trackable& target, float duration, std::unique_ptr<TweenDriver> driver) {
    TweenState& state = TweenRunner::Instance().Create(target, duration);
    state.driver = std::move(driver);
    return TweenRunner::HandleOf(state);
}

Tween Tween::SetEase(Ease ease, float overshoot) const {
    // Replaces the whole easing, so a curve set earlier is dropped.
    return ChangeTween(*this, [&](TweenState& state) { state.easing = {ease, overshoot, nullptr}; });
}

Tween Tween::SetEase(const Curve& curve) const {
    // The curve is copied, and goes before the named ease for as long as it is set.
    return ChangeTween(*this, [&](TweenState& state) { state.easing.curve = std::make_unique<Curve>(curve); });
}

Tween Tween::SetDelay(float seconds) const {
    CommandTween(*this, [&](TweenState& state) {
        state.delay = std::max(seconds, 0.0f);
        // The wait is a negative position that counts up to 0: a delay of 2 starts at -2. Once the
        // tween has begun, a new delay matters only after a rewind.
        state.position = state.isEntered ? state.position : -state.delay;
    });
    return *this;
}

Tween Tween::SetLoops(int count, LoopType type) const {
    CommandTween(*this, [&](TweenState& state) {
        // The total length is multiplied by this, so 0 would leave no time at all.
        state.loops = count == 0 ? 1 : count;
        state.loopType = type;
    });
    return *this;
}

Tween Tween::SetRelative(bool relative) const {
    return ChangeTween(*this, [&](TweenState& state) { state.isRelative = relative; });
}

Tween Tween::SetUnscaled(bool unscaled) const {
    return ChangeTween(*this, [&](TweenState& state) { state.isUnscaled = unscaled; });
}

Tween Tween::SetId(std::string_view id) const {
    return ChangeTween(*this, [&](TweenState& state) { state.MakeExtras().id = id; });
}

Tween Tween::SetTimeScale(float scale) const {
    // Time cannot run backwards this way. At 0 the tween stands still but does not count as
    // paused.
    return ChangeTween(*this, [&](TweenState& state) { state.timeScale = std::max(scale, 0.0f); });
}

Tween Tween::OnUpdate(Action<> callback) const {
    return ChangeTween(*this, [&](TweenState& state) { state.MakeExtras().onUpdate = std::move(callback); });
}

Tween Tween::OnComplete(Action<> callback) const {
    return ChangeTween(*this, [&](TweenState& state) { state.MakeExtras().onComplete = std::move(callback); });
}

Tween Tween::OnKill(Action<> callback) const {
    return ChangeTween(*this, [&](TweenState& state) { state.MakeExtras().onKill = std::move(callback); });
}

Tween Tween::Append(Tween tween) const {
    return ChangeSequence(*this, [&](TweenState& sequence) {
        // Noted before adopting, which moves the end. After appending one second to a sequence of
        // two, the length is 3, and a Join starts at 2.
        sequence.extras->lastAppendTime = sequence.duration;
        AdoptTween(sequence, tween, sequence.duration);
    });
}

Tween Tween::Join(Tween tween) const {
    return ChangeSequence(*this,
                          [&](TweenState& sequence) { AdoptTween(sequence, tween, sequence.extras->lastAppendTime); });
}

Tween Tween::Insert(float time, Tween tween) const {
    // Does not touch lastAppendTime, so a later Join still goes by the last append.
    return ChangeSequence(*this, [&](TweenState& sequence) { AdoptTween(sequence, tween, std::max(time, 0.0f)); });
}

Tween Tween::AppendInterval(float seconds) const {
    return ChangeSequence(*this, [&](TweenState& sequence) {
        sequence.extras->lastAppendTime = sequence.duration;
        // No child is needed for a pause; the next append simply starts later.
        sequence.duration += std::max(seconds, 0.0f);
    });
}

Tween Tween::PrependInterval(float seconds) const {
    return ChangeSequence(*this, [&](TweenState& sequence) { PostponeChildren(sequence, std::max(seconds, 0.0f)); });
}

Tween Tween::AppendCallback(Action<> callback) const {
    return Append(CallbackAsTween(*this, std::move(callback)));
}

Tween Tween::InsertCallback(float time, Action<> callback) const {
    return Insert(time, CallbackAsTween(*this, std::move(callback)));
}

void Tween::Kill() const {
    CommandTween(*this, [](TweenState& state) { TweenRunner::Instance().Kill(state); });
}

void Tween::Complete() const {
    CommandTween(*this, [](TweenState& state) { TweenRunner::Instance().Complete(state); });
}

void Tween::CompleteAndKill() const {
    // A copy, because a completion callback often clears or reuses the very handle that this was called on.
    const Tween self = *this;
    self.Complete();
    // Finds nothing after a completion, so this ends only what Complete left running, such as an
    // endless tween.
    self.Kill();
}

void Tween::Pause() const {
    CommandTween(*this, [](TweenState& state) { state.isPaused = true; });
}

void Tween::Resume() const {
    CommandTween(*this, [](TweenState& state) { state.isPaused = false; });
}

void Tween::Rewind() const {
    CommandTween(*this, [](TweenState& state) {
        state.isPaused = true;
        TweenRunner::Instance().Rewind(state);
    });
}

// The delay is waited again, since rewinding goes back to before it.
void Tween::Restart() const {
    CommandTween(*this, [](TweenState& state) {
        state.isPaused = false;
        TweenRunner::Instance().Rewind(state);
    });
}

// Already false inside the tween's own OnComplete, because the phase has changed by then.
bool Tween::IsActive() const {
    return TweenRunner::Instance().Find(*this) != nullptr;
}

bool Tween::IsPlaying() const {
    const TweenState* state = TweenRunner::Instance().Find(*this);
    // The finished flag matters for nested tweens, which stay in the running phase after their end
    // so that the next loop can replay them.
    return state && !state->isPaused && !state->isFinished;
}

float Tween::Duration() const {
    const TweenState* state = TweenRunner::Instance().Find(*this);
    // Infinite for an endless tween.
    return state ? static_cast<float>(state->TotalDuration()) : 0;
}

float Tween::Elapsed() const {
    const TweenState* state = TweenRunner::Instance().Find(*this);
    // The position is negative during the delay, which counts as 0.
    return state ? static_cast<float>(std::max(state->position, 0.0)) : 0;
}

} // namespace tramvik
