#pragma once

#include "platform/base/Callback.h"
#include "platform/base/FunctionRef.h"

#include <vector>

namespace tramvik {

/// The listener set of an event, whatever its arguments are. Main thread only.
class CEventBase {
public:
    explicit CEventBase(int initialSizeToPreallocate = 0);
    CEventBase(const CEventBase&) = delete;
    CEventBase& operator=(const CEventBase&) = delete;
    CEventBase(CEventBase&&) noexcept;
    CEventBase& operator=(CEventBase&&) noexcept;
    ~CEventBase();

    void RemoveAllListeners();

protected:
    using Listener = detail::CallbackHandle;

    void Add(const Listener& listener);
    void Remove(const Listener& listener);
    void Raise(FunctionRef<void(const Listener&)> call) const;

private:
    void Free(int place);

    /// An empty listener marks a free place.
    std::vector<Listener> actions;
    std::vector<int> freePlaces;
};

/// A multicast event: `CEvent<>`, `CEvent<int>`, `CEvent<CMenuBase&, bool>`. A listener is a member once, and leaves
/// by itself when its owner dies.
template <class... Args> class CEvent : public CEventBase {
public:
    using CEventBase::CEventBase;

    /// Takes the place that the latest removal freed, else the last.
    void AddListener(const Action<Args...>& listener) { Add(listener); }
    void RemoveListener(const Action<Args...>& listener) { Remove(listener); }

    CEvent& operator+=(const Action<Args...>& listener) {
        Add(listener);
        return *this;
    }
    CEvent& operator-=(const Action<Args...>& listener) {
        Remove(listener);
        return *this;
    }

    /// Calls those who are listening now, last place first. They may change or destroy the event meanwhile.
    /// What one of them throws ends the raise and reaches the caller.
    void Invoke(Args... args) const {
        Raise([&](const Listener& listener) { Action<Args...>::CallErased(listener, args...); });
    }
};

} // namespace tramvik
