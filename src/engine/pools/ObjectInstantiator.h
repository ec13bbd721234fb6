#pragma once

#include "platform/base/Ref.h"

namespace tramvik {

class Component;
class Container;

/// Finishes each object that a pool has just copied from its template.
class IObjectInstatiator {
public:
    virtual ~IObjectInstatiator() = default;

    virtual void OnInstantiated(Component& copy) = 0;
};

/// Gives a pool's objects their services, as `CContainerInjector` does.
class CInjectingInstantiator final : public IObjectInstatiator {
public:
    explicit CInjectingInstantiator(Container& container);

    void OnInstantiated(Component& copy) override;

private:
    Ref<Container> container;
};

} // namespace tramvik
