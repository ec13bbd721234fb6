/*
 * Keeps a map of pending callbacks with their due times and runs the due ones from Update. The
 * component is enabled only while the map has entries, so a method that changes the map also sets
 * the enabled state.
 */
#include "engine/timers/Timer.h"

#include "platform/scene/Time.h"

namespace tramvik {

namespace {

// Incremented before use, so the first id is 1 and 0 stays free for None.
std::uint64_t lastTimerId = 0;

double TimerClock(bool useTimescale) {
    return useTimescale ? Time::NowPrecise() : Time::UnscaledPrecise();
}

} // namespace

TimerId CTimer::AddTimer(Action<> action, float delay, bool useTimescale) {
    const TimerId id{++lastTimerId};
    actions.Add(id, {std::move(action), TimerClock(useTimescale) + delay, useTimescale});
    SetEnabled(true);
    return id;
}

void CTimer::StopTimer(TimerId id) {
    actions.Remove(id);
    SetEnabled(IsRunning());
}

float CTimer::GetRemainingTime(TimerId id) const {
    const SQueuedAction* queued = actions.Find(id);
    return queued ? static_cast<float>(std::max(0.0, queued->Remaining())) : 0;
}

void CTimer::Clear() {
    actions.Clear();
    SetEnabled(false);
}

double CTimer::SQueuedAction::Remaining() const {
    return executionTime - TimerClock(useTimescale);
}

void CTimer::Awake() {
    SetEnabled(IsRunning());
}

void CTimer::Update() {
    actionsToExecute.Clear();
    for (const auto& [id, queued] : actions) {
        if (queued.Remaining() <= 0) {
            actionsToExecute.Add(id);
        }
    }
    // Callbacks may add or stop timers, so the map is not walked while they run. Each id is looked
    // up again, and one stopped by an earlier callback is skipped.
    for (const TimerId id : actionsToExecute) {
        if (const SQueuedAction* queued = actions.Find(id); queued && !IsDestroyed()) {
            RunGuarded(queued->action);
            actions.Remove(id);
        }
    }
    SetEnabled(IsRunning());
}

} // namespace tramvik
