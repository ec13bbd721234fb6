/*
 * Keeps listeners in numbered places: a removal empties its place and remembers the index, so the
 * others stay where they are and a later addition can refill it. Raising walks a pooled copy of
 * the places, so listeners may add, remove or even destroy the event meanwhile.
 */
#include "engine/events/Event.h"

#include "engine/events/GenericListsPool.h"

namespace tramvik {

CEventBase::CEventBase(int initialSizeToPreallocate) {
    if (initialSizeToPreallocate > 0) {
        actions.reserve(initialSizeToPreallocate);
    }
}

CEventBase::CEventBase(CEventBase&&) noexcept = default;
CEventBase& CEventBase::operator=(CEventBase&&) noexcept = default;
CEventBase::~CEventBase() = default;

void CEventBase::RemoveAllListeners() {
    // Both lists go together, as a leftover free index would point past the emptied places.
    freePlaces.clear();
    actions.clear();
}

void CEventBase::Add(const Listener& listener) {
    if (!listener) {
        return;
    }
    for (int place = 0; place < std::ssize(actions); ++place) {
        if (actions[place].IsExpired()) {
            Free(place);
        } else if (actions[place].Equals(listener)) {
            return;
        }
    }
    if (freePlaces.empty()) {
        actions.push_back(listener);
    } else {
        // The index freed last is used first: after places 1 and then 3 are freed, the next
        // listener lands in 3.
        actions[freePlaces.back()] = listener;
        freePlaces.pop_back();
    }
}

void CEventBase::Remove(const Listener& listener) {
    for (int place = 0; listener && place < std::ssize(actions); ++place) {
        if (actions[place].Equals(listener)) {
            Free(place);
            return;
        }
    }
}

void CEventBase::Raise(FunctionRef<void(const Listener&)> call) const {
    if (actions.empty()) {
        return;
    }
    std::vector<Listener> snapshot = CGenericListsPool<Listener>::GetList();
    snapshot.assign(actions.begin(), actions.end());
    // From here on the event itself may be gone.
    for (std::size_t place = snapshot.size(); place > 0; --place) {
        call(snapshot[place - 1]);
    }
    // When a listener throws, this is skipped: the copy is destroyed and the pool gets no list
    // back.
    CGenericListsPool<Listener>::ReturnAndClearList(std::move(snapshot));
}

void CEventBase::Free(int place) {
    freePlaces.push_back(place);
    actions[place].Reset();
}

} // namespace tramvik
