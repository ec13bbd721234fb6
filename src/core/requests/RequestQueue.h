#pragma once

#include "core/requests/QueuedRequest.h"

#include <deque>
#include <optional>
#include <span>

namespace tramvik {

/// The requests that wait for the wire, oldest first. Its owner guards it against other threads.
class CRequestQueue {
public:
    static constexpr int MaxHitInQueueWithoutWaitingScreen = 4;

    void Add(std::shared_ptr<CQueuedRequest> request);
    /// Null when empty.
    std::shared_ptr<CQueuedRequest> GetNext();
    /// Those stay for which the player waits behind the screen.
    void DropUnawaited();

    int Count() const { return static_cast<int>(requests.size()); }
    bool AreHitsInQueue(std::span<const EHit> types) const;
    bool LocksScreen() const;

    /// Whether the queue's length has asked to show or to hide the waiting screen since the last call.
    std::optional<bool> TakeWaitingScreenChange();

private:
    void RefreshWaitingScreen(bool currentIsWaiting);

    std::deque<std::shared_ptr<CQueuedRequest>> requests;
    std::optional<bool> waitingScreenChange;
    bool showWaitingScreen = false;
};

} // namespace tramvik
