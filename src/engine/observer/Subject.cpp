/*
 * Keeps a list of observers and calls Refresh on the live ones in order of attachment. While
 * isRefreshing is set, Attach and Detach only fill waiting lists, which RefreshAll applies once
 * its loop is over.
 */
#include "engine/observer/Subject.h"

#include "engine/logging/Logger.h"
#include "platform/base/Lists.h"

namespace tramvik {

void CSubject::Attach(IObserver& observer) {
    (isRefreshing ? attachWaitingList : observers).emplace_back(observer);
}

void CSubject::Detach(IObserver& observer) {
    if (isRefreshing) {
        detachWaitingList.emplace_back(observer);
    } else {
        RemoveFirst(observers, &observer);
    }
}

void CSubject::RefreshAll() {
    std::erase(observers, nullptr);
    isRefreshing = true;
    // The loop runs over a copy, because a Refresh that calls RefreshAll again edits observers
    // directly.
    for (const Ref<IObserver>& observer : std::vector(observers)) {
        if (observer) {
            observer->Refresh();
        }
    }
    isRefreshing = false;

    if (!attachWaitingList.empty() || !detachWaitingList.empty()) {
        CEngineDebug::LogError(
            "An observer joined or left while its subject was refreshing, and takes effect after it. "
            "One observer may be a child of another.");
    }
    // Leavers go first, so a listed observer that detaches and re-attaches during one refresh
    // stays attached, at the end of the list.
    for (const Ref<IObserver>& leaving : std::exchange(detachWaitingList, {})) {
        RemoveFirst(observers, leaving);
    }
    for (const Ref<IObserver>& joining : std::exchange(attachWaitingList, {})) {
        observers.push_back(joining);
    }
}

} // namespace tramvik
