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
    RefreshWaitingScreen(next->LockScreen);
    return next;
}

void CRequestQueue::Clear() {
    requests.clear();
    RefreshWaitingScreen(false);
}

bool CRequestQueue::AreHitsInQueue(std::span<const EHit> types) const {
    return std::ranges::any_of(requests, [&](const auto& request) { return Contains(types, request->Data->Hit); });
}

std::optional<bool> CRequestQueue::TakeWaitingScreenChange() {
    return std::exchange(waitingScreenChange, std::nullopt);
}

void CRequestQueue::RefreshWaitingScreen(bool currentIsWaiting) {
    const auto locksScreen = [](const auto& request) { return request->LockScreen; };
    if (Count() > MaxHitInQueueWithoutWaitingScreen) {
        waitingScreenChange = showWaitingScreen = true;
    } else if (showWaitingScreen && !currentIsWaiting && std::ranges::none_of(requests, locksScreen)) {
        waitingScreenChange = showWaitingScreen = false;
    }
}

} // namespace tramvik
