/*
 * Starts tweens that drive a callback or a plain float, and sends commands to running tweens found
 * by target or id. Each value tween wraps a small driver: `Begin` settles where it ends, then each
 * `Apply` turns a moment's progress into a value and hands it on. The commands first copy the
 * matching handles out of the shared runner and only then act on them, so callbacks that start or
 * end tweens on the way cannot upset the loop.
 */
#include "platform/tween/Tweens.h"

#include "platform/tween/TweenRunner.h"

#include <cmath>

namespace tramvik::tweens {
namespace {

/// Tweens a value that only a callback sees.
template <class T, class Blend> class ValueDriver final : public TweenDriver {
public:
    ValueDriver(T from, T to, Blend blend, Action<T> set) : from(from), to(to), blend(blend), set(std::move(set)) {}

    // A relative tween is given a distance, which becomes an end here: from 10 with 5 ends at 15.
    // It adds in place, so a second relative call would shift the end again.
    void Begin(bool relative) override { to = relative ? from + to : to; }

    void Apply(const TweenMoment& moment) override {
        // At the very end `to` itself is passed on, since blending at 1 can miss it by a rounding
        // error.
        const float progress = moment.Progress();
        set(progress == 1 ? to : blend(from, to, progress));
    }

private:
    T from;
    T to;
    Blend blend;
    Action<T> set;
};

class FieldDriver final : public TweenDriver {
public:
    FieldDriver(float& field, float to) : field(field), to(to) {}

    // With a relative tween, a field that holds 3 and a `to` of 2 ends at 5.
    void Begin(bool relative) override {
        from = field;
        to += relative ? from : 0;
    }

    void Apply(const TweenMoment& moment) override { field = std::lerp(from, to, moment.Progress()); }

private:
    // Not owned, so it must outlive the tween. That holds when the tween's target is the object
    // that contains the field.
    float& field;
    float from = 0;
    float to;
};

// Progress beyond 1 carries on past the end: from 2 to 6, a progress of 0.25 gives 3 and 1.5 gives
// 8.
constexpr auto BlendLinearly = [](auto from, auto to, float progress) { return from + (to - from) * progress; };

template <class T, class Blend>
Tween StartValue(Trackable& owner, T from, T to, float duration, Blend blend, Action<T> set) {
    return Start(owner, duration, std::make_unique<ValueDriver<T, Blend>>(from, to, blend, std::move(set)));
}

std::vector<Tween> Matching(const Trackable& target) {
    return TweenRunner::Instance().Select([&](const TweenState& state) { return state.target == &target; });
}

std::vector<Tween> Matching(std::string_view id) {
    // Many tweens have no extras, so that is tested first. An empty id matches nothing, or it
    // would find each tween that has extras but was never given an id.
    return TweenRunner::Instance().Select(
        [&](const TweenState& state) { return state.extras && !id.empty() && state.extras->id == id; });
}

std::vector<Tween> AllTweens() {
    return TweenRunner::Instance().Select([](const TweenState&) { return true; });
}

void ForEach(const std::vector<Tween>& chosen, void (Tween::*command)() const) {
    for (const Tween tween : chosen) {
        (tween.*command)();
    }
}

} // namespace

Tween Sequence(Trackable& owner) {
    TweenState& state = TweenRunner::Instance().Create(owner, 0);
    state.isSequence = true;
    // Linear, so that time inside the sequence runs evenly.
    state.easing.ease = Ease::Linear;
    // Made at once because the list of children lives there.
    state.MakeExtras();
    return TweenRunner::HandleOf(state);
}

Tween DelayedCall(Trackable& owner, float seconds, Action<> callback) {
    // Without a driver nothing is animated; the tween only lets the time pass until its completion
    // calls back.
    return Start(owner, seconds, nullptr).OnComplete(std::move(callback));
}

Tween Value(Trackable& owner, float from, float to, float duration, Action<float> set) {
    return StartValue(owner, from, to, duration, BlendLinearly, std::move(set));
}

Tween Value(Trackable& owner, Vec3 from, Vec3 to, float duration, Action<Vec3> set) {
    return StartValue(owner, from, to, duration, BlendLinearly, std::move(set));
}

Tween Value(Trackable& owner, Color from, Color to, float duration, Action<Color> set) {
    return StartValue(owner, from, to, duration, BlendLinearly, std::move(set));
}

Tween Counter(Trackable& owner, std::int64_t from, std::int64_t to, float duration, Action<std::int64_t> set) {
    // Halves round away from zero: midway from 0 to 5 gives 3, and from 0 to -5 gives -3.
    const auto blend = [](std::int64_t first, std::int64_t last, float progress) -> std::int64_t {
        return std::llround(std::lerp(static_cast<double>(first), static_cast<double>(last), progress));
    };
    return StartValue(owner, from, to, duration, blend, std::move(set));
}

Tween Field(Trackable& owner, float& field, float to, float duration) {
    return Start(owner, duration, std::make_unique<FieldDriver>(field, to));
}

void Kill(const Trackable& target) {
    ForEach(Matching(target), &Tween::Kill);
}

void Kill(std::string_view id) {
    ForEach(Matching(id), &Tween::Kill);
}

void Complete(const Trackable& target) {
    ForEach(Matching(target), &Tween::Complete);
}

void Complete(std::string_view id) {
    ForEach(Matching(id), &Tween::Complete);
}

void CompleteAndKill(const Trackable& target) {
    ForEach(Matching(target), &Tween::CompleteAndKill);
}

void CompleteAndKill(std::string_view id) {
    ForEach(Matching(id), &Tween::CompleteAndKill);
}

void Pause(const Trackable& target) {
    ForEach(Matching(target), &Tween::Pause);
}

void Pause(std::string_view id) {
    ForEach(Matching(id), &Tween::Pause);
}

void Rewind(const Trackable& target) {
    ForEach(Matching(target), &Tween::Rewind);
}

void Rewind(std::string_view id) {
    ForEach(Matching(id), &Tween::Rewind);
}

bool IsTweening(const Trackable& target) {
    return !Matching(target).empty();
}

bool IsTweening(std::string_view id) {
    return !Matching(id).empty();
}

void KillAll() {
    ForEach(AllTweens(), &Tween::Kill);
}

int ActiveCount() {
    // A sequence counts once, however many tweens it holds.
    return static_cast<int>(AllTweens().size());
}

} // namespace tramvik::tweens
