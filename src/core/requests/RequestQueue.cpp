/*
 * Holds requests in arrival order and derives from their number and LockScreen flags when the
 * waiting screen should change; the change is only noted here until the owner takes it.
 */
#include "core/requests/RequestQueue.h"

#include "platform/base/Lists.h"

#include <algorithm>

namespace tramvik {

void CRequestQueue::Add(std::shared_ptr<CQueuedRequest> request) {
    requests.push_back(std::move(request));
    RefreshWaitingScreen(false);
}

std::shared_ptr<CQueuedRequest> CRequestQueue::GetNext() {
    if (requests.empty()) {
        return nullptr;
    }
    std::shared_ptr<CQueuedRequest> next = std::move(requests.front());
    requests.pop_front();
    // The request has already left the deque, so its own flag is passed on; LocksScreen alone
    // would no longer see it.
    RefreshWaitingScreen(next->LockScreen);
    return next;
}

void CRequestQueue::DropUnawaited() {
    std::erase_if(requests, [](const auto& request) { return !request->LockScreen; });
    RefreshWaitingScreen(false);
}

bool CRequestQueue::AreHitsInQueue(std::span<const EHit> types) const {
    return std::ranges::any_of(requests, [&](const auto& request) { return Contains(types, request->Data->Hit); });
}

bool CRequestQueue::LocksScreen() const {
    return std::ranges::any_of(requests, [](const auto& request) { return request->LockScreen; });
}

std::optional<bool> CRequestQueue::TakeWaitingScreenChange() {
    return std::exchange(waitingScreenChange, std::nullopt);
}

// The fifth waiting request asks for the screen; at four or fewer it is hidden again, unless a
// queued or just taken request locks it.
void CRequestQueue::RefreshWaitingScreen(bool currentIsWaiting) {
    if (Count() > MaxHitInQueueWithoutWaitingScreen) {
        waitingScreenChange = showWaitingScreen = true;
    } else if (showWaitingScreen && !currentIsWaiting && !LocksScreen()) {
        waitingScreenChange = showWaitingScreen = false;
    }
}

} // namespace tramvik
