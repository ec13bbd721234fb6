/*
 * Queues actions under a lock and runs them, in the order they were added, on the thread that
 * calls Run.
 */
#include "services/ads/MainThreadActions.h"

#include "platform/base/Log.h"

namespace tramvik {

void CMainThreadActions::AddAction(std::function<void()> action) {
    const std::scoped_lock lock(lockObject);
    actionsToExecute.push_back(std::move(action));
}

void CMainThreadActions::Run() {
    std::vector<std::function<void()>> actions;
    {
        const std::scoped_lock lock(lockObject);
        // Taken out in one swap so that they run unlocked. An action that calls AddAction would
        // otherwise lock the mutex its own thread holds.
        actions.swap(actionsToExecute);
    }
    for (const auto& action : actions) {
        RunGuarded(action);
    }
}

} // namespace tramvik
