/*
 * Queues callbacks under a mutex and runs them from Update through RunGuarded.
 */
#include "engine/timers/RunOnMainThread.h"

#include "platform/base/Log.h"

namespace tramvik {

void CRunOnMainThread::AddAction(Action<> action) {
    const std::lock_guard lock(lockObject);
    if (!closed) {
        actionsToExecute.push_back(std::move(action));
    }
}

void CRunOnMainThread::Update() {
    {
        const std::lock_guard lock(lockObject);
        // Swapping frees the lock before the callbacks run, so one that calls AddAction does not
        // deadlock and its action waits for the next update.
        tempActions.swap(actionsToExecute);
    }
    for (const Action<>& action : tempActions) {
        RunGuarded(action);
    }
    tempActions.clear();
}

void CRunOnMainThread::OnDestroy() {
    const std::lock_guard lock(lockObject);
    closed = true;
    actionsToExecute.clear();
}

} // namespace tramvik
