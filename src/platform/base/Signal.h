#pragma once

#include "platform/base/Callback.h"

#include <vector>

namespace tramvik {

/// A platform event. Listeners are called in the order in which they were added, and leave when their owner dies.
template <class... Args> class Signal {
public:
    void AddListener(Action<Args...> listener) {
        std::erase_if(listeners, [](const Action<Args...>& known) { return !known; });
        listeners.push_back(std::move(listener));
    }
    void RemoveListener(const Action<Args...>& listener) { std::erase(listeners, listener); }
    void RemoveAllListeners() { listeners.clear(); }

    /// A listener may change the list or destroy the signal; those present at the start are called.
    void Invoke(Args... args) const {
        if (listeners.size() == 1) {
            listeners.front()(args...);
            return;
        }
        for (const Action<Args...>& listener : std::vector(listeners)) {
            listener(args...);
        }
    }

private:
    std::vector<Action<Args...>> listeners;
};

} // namespace tramvik
