/*
 * Keeps the current play and turns its first report into one outcome. FinalizeCommand may be
 * called from any thread and only queues the work; Settle then runs with the main thread's
 * actions, picks the callback and passes the final result on.
 */
#include "services/ads/PlayAdCommand.h"

#include "platform/base/DeviceClock.h"
#include "platform/base/Log.h"
#include "services/ads/MainThreadActions.h"

#include <utility>

namespace tramvik {

void CPlayAdCommandWrapper::SetCommand(CommandPtr command) {
    const std::scoped_lock lock(lockObject);
    activeCommand = std::move(command);
}

CPlayAdCommandWrapper::CommandPtr CPlayAdCommandWrapper::GetCurrentCommand() const {
    const std::scoped_lock lock(lockObject);
    return activeCommand;
}

void CPlayAdCommandWrapper::FinalizeCommand(const SAdFinishInfo& result, PostProcess onPostProcess) {
    CommandPtr command;
    {
        const std::scoped_lock lock(lockObject);
        // Taking and clearing under one lock lets a single report win. Later ones find null and do
        // nothing.
        command = std::exchange(activeCommand, nullptr);
    }
    if (command) {
        runOnMainThread.AddAction(
            [this, command, result, onPostProcess] { onPostProcess(*command, Settle(*command, result)); });
    }
}

SAdFinishInfo CPlayAdCommandWrapper::Settle(const CPlayAdCommand& command, SAdFinishInfo result) const {
    const EAdPlayResult reported = result.Result;
    const bool wasCutShort = reported == EAdPlayResult::Closed || reported == EAdPlayResult::Failed;
    // A close or failure 30 seconds or more after the start counts as watched: at 31 it becomes
    // Success, at 29 it stays. NoCallbackFired never does, however long the play lasted. The time
    // is read when the queued action runs, not when the report came in.
    const bool countsAnyway = wasCutShort && PlayerSpendEnoughTimeByWatchingAd(command.StartTime);
    if (countsAnyway) {
        result.Result = EAdPlayResult::Success;
    }

    // A callback that throws must not leave the overlay up.
    RunGuarded([&] {
        if (result.Result == EAdPlayResult::Success) {
            command.OnSuccessfullyFinished(command.CustomData);
        } else {
            command.OnFailed(result, command.CustomData);
        }
    });
    // Chosen by the reported result, since the result itself already says Success.
    if (countsAnyway) {
        (reported == EAdPlayResult::Closed ? OnClosedAdCommandMarkedAsSuccess : OnFailedAdCommandMarkedAsSuccess)
            .Invoke();
    }
    return result;
}

bool CPlayAdCommandWrapper::PlayerSpendEnoughTimeByWatchingAd(DateTime startTime) {
    constexpr double EnoughSeconds = 30;
    return (DeviceClock::UtcNow() - startTime).TotalSeconds() >= EnoughSeconds;
}

} // namespace tramvik
