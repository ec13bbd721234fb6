#pragma once

#include "engine/events/Event.h"
#include "platform/base/DateTime.h"
#include "services/ads/AdProvider.h"

#include <functional>
#include <mutex>

namespace tramvik {

class CMainThreadActions;

/// One request to play an ad.
struct CPlayAdCommand {
    Action<const CustomAdDataPtr&> OnSuccessfullyFinished;
    Action<const SAdFinishInfo&, const CustomAdDataPtr&> OnFailed;
    CustomAdDataPtr CustomData;
    EAdUnit Unit = EAdUnit::None;
    DateTime StartTime;
};

/// Holds the one running play and decides whether it counts as watched. Its methods are safe on any thread.
class CPlayAdCommandWrapper {
public:
    using CommandPtr = std::shared_ptr<const CPlayAdCommand>;
    using PostProcess = std::function<void(const CPlayAdCommand&, const SAdFinishInfo&)>;

    explicit CPlayAdCommandWrapper(CMainThreadActions& actions) : runOnMainThread(actions) {}

    bool IsRunning() const { return GetCurrentCommand() != nullptr; }
    void SetCommand(CommandPtr command);
    CommandPtr GetCurrentCommand() const;
    /// The first report of a play decides it, and later ones are dropped. Its callbacks run on the main thread.
    void FinalizeCommand(const SAdFinishInfo& result, PostProcess onPostProcess);
    static bool PlayerSpendEnoughTimeByWatchingAd(DateTime startTime);

    CEvent<> OnClosedAdCommandMarkedAsSuccess;
    CEvent<> OnFailedAdCommandMarkedAsSuccess;

private:
    SAdFinishInfo Settle(const CPlayAdCommand& command, SAdFinishInfo result) const;

    CMainThreadActions& runOnMainThread;
    mutable std::mutex lockObject;
    CommandPtr activeCommand;
};

} // namespace tramvik
