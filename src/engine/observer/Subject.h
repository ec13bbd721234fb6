#pragma once

#include "platform/scene/Component.h"

#include <vector>

namespace tramvik {

class IObserver {
public:
    virtual ~IObserver() = default;

    virtual void Refresh() = 0;
};

class ISubject {
public:
    virtual ~ISubject() = default;

    virtual void Attach(IObserver& observer) = 0;
};

/// Asks its observers to refresh. Those that attach or detach meanwhile do so when the refresh has ended.
class CSubject : public Component, public ISubject {
public:
    void Attach(IObserver& observer) override;
    virtual void Detach(IObserver& observer);
    virtual void RefreshAll();

private:
    std::vector<Ref<IObserver>> observers;
    std::vector<Ref<IObserver>> attachWaitingList;
    std::vector<Ref<IObserver>> detachWaitingList;
    bool isRefreshing = false;
};

} // namespace tramvik
