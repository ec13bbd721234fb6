#pragma once

#include "platform/di/Container.h"
#include "platform/scene/Template.h"

namespace tramvik {

/// Copies templates and gives the copies their services. On a template's root, it lists the components under it that
/// need them too. A copy's `Awake` and `OnEnable` run before it is injected.
class CContainerInjector final : public Component {
public:
    /// Injects the copy's T, then what a `CContainerInjector` on its root lists.
    template <class T>
    static T& InstantiateTemplate(Container& container, const Template<T>& source, GameObject& parent) {
        return Injected(container, source.Instantiate(parent));
    }
    template <std::derived_from<Component> T>
    static T& InstantiateTemplate(Container& container, const T& source, GameObject& parent) {
        return Injected(container, Instantiate(source, &parent));
    }

    /// At the scene's root, injecting only the copy's T.
    template <class T> static T& InstantiateTemplate(Container& container, const Template<T>& source) {
        T& copy = source.Instantiate();
        container.Inject(copy);
        return copy;
    }

    /// The injection alone, for a copy that was made some other way.
    static void InjectCopy(Container& container, Component& copy);

    void InjectChilds(Container& container);

    std::vector<Ref<Component>> objectsToInject;
    /// After the listed ones, also injects every other component of the tree.
    bool injectsWholeTree = false;

private:
    template <class T> static T& Injected(Container& container, T& copy) {
        InjectCopy(container, copy);
        return copy;
    }
};

} // namespace tramvik
