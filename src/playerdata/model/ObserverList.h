/*
 * Delivers a call to those observers that implement the interface the called method belongs to.
 * Dead entries stay in the list as null references until the next Add sweeps them out; a
 * notification passes over them.
 */
#pragma once

#include "platform/base/Lists.h"
#include "platform/base/Ref.h"
#include <vector>

namespace tramvik {

/// Observers that each implement some of the interfaces below `Base`. One that dies leaves by itself.
template <class Base> class CObserverList {
public:
    void Add(Base& observer) {
        std::erase_if(observers, [](const Ref<Base>& held) { return !held; });
        observers.emplace_back(observer);
    }

    void Remove(const Base& observer) { RemoveFirst(observers, &observer); }

    /// Calls those who are registered now, oldest first.
    template <class Interface, class... Parameters, class... Arguments>
    void Notify(void (Interface::*method)(Parameters...), Arguments&&... arguments) const {
        // Call takes its list by value, so an observer may add or remove observers while it is
        // being notified. One removed during the pass is still called if alive; one added waits
        // for the next pass.
        Call(observers, method, arguments...);
    }

    template <class Interface, class... Parameters, class... Arguments>
    void NotifyNewestFirst(void (Interface::*method)(Parameters...), Arguments&&... arguments) const {
        Call({observers.rbegin(), observers.rend()}, method, arguments...);
    }

private:
    template <class Interface, class... Parameters, class... Arguments>
    static void Call(std::vector<Ref<Base>> snapshot, void (Interface::*method)(Parameters...),
                     Arguments&... arguments) {
        for (const Ref<Base>& observer : snapshot) {
            // The cast yields null both for a dead observer and for one without this interface.
            if (auto* interested = dynamic_cast<Interface*>(observer.Get())) {
                (interested->*method)(arguments...);
            }
        }
    }

    std::vector<Ref<Base>> observers;
};

} // namespace tramvik
