/*
 * Injects a copied component first and then, if its object carries an injector, the components
 * which that one lists and, when asked, its whole tree.
 */
#include "engine/injection/ContainerInjector.h"

namespace tramvik {

void CContainerInjector::InjectCopy(Container& container, Component& copy) {
    container.Inject(copy);
    if (auto* injector = copy.Object().Find<CContainerInjector>()) {
        injector->InjectChilds(container);
    }
}

void CContainerInjector::InjectChilds(Container& container) {
    for (const Ref<Component>& listed : objectsToInject) {
        container.Inject(*listed);
    }
    if (injectsWholeTree) {
        container.InjectTree(Object());
    }
}

} // namespace tramvik
