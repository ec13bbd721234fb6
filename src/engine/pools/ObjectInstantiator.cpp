/*
 * Passes each newly copied pool object to the injector, together with the container given at
 * construction.
 */
#include "engine/pools/ObjectInstantiator.h"

#include "engine/injection/ContainerInjector.h"

namespace tramvik {

CInjectingInstantiator::CInjectingInstantiator(Container& container) : container(container) {}

void CInjectingInstantiator::OnInstantiated(Component& copy) {
    CContainerInjector::InjectCopy(*container, copy);
}

} // namespace tramvik
