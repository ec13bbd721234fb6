#pragma once

#include "core/scenes/CanvasOrder.h"
#include "platform/di/Container.h"
#include "platform/di/Installer.h"
#include "platform/scene/GameObject.h"

#include <map>

namespace tramvik {

/// Says in the crash reporter's log that everything bound before it is initialised.
class CInitializationLogger final : public Trackable, public Initializable {
public:
    explicit CInitializationLogger(std::string module) : moduleName(std::move(module)) {}

    void Initialize() override;

private:
    std::string moduleName;
};

/// Builds the objects of one scene under the scene's root and binds them, a line each. The order of the lines is the
/// order in which they are constructed, initialised and ticked. Nothing wakes until all of them stand.
class CComponentInstaller : public Installer {
public:
    void InstallBindings(Container& container) final;

protected:
    virtual void BindAll() = 0;

    /// A plain object, which the container owns.
    template <class T, class... Arguments> T& Create(Arguments&&... arguments) {
        return Bindings().Create<T>(std::forward<Arguments>(arguments)...);
    }

    /// A component on a new object: built by `T::Build(object, arguments...)` if there is one, else just added.
    template <class T, class... Arguments> T& Build(GameObject& parent, std::string name, Arguments&&... arguments) {
        GameObject& object = NewObject(parent, std::move(name));
        if constexpr (requires { &T::Build; }) {
            T::Build(object, std::forward<Arguments>(arguments)...);
            return object.Get<T>();
        } else {
            return object.Add<T>(std::forward<Arguments>(arguments)...);
        }
    }

    /// The same under the scene's root, and bound.
    template <class T, class... Arguments> T& Place(std::string name, Arguments&&... arguments) {
        return Bindings().BindInstance(Build<T>(Object(), std::move(name), std::forward<Arguments>(arguments)...));
    }

    /// The same on one of the scene's canvases, covering it.
    template <class T, class... Arguments> T& Place(int canvas, std::string name, Arguments&&... arguments) {
        return Bindings().BindInstance(
            Build<T>(CanvasAt(canvas), std::move(name), std::forward<Arguments>(arguments)...));
    }

    /// A component that was built elsewhere.
    template <class T> T& BindInstance(const Ref<T>& component) { return Bindings().BindInstance(*component); }

    /// Binds a component that an earlier line has built as a part of something else.
    template <class T> T& BindPart() {
        return Bindings().BindInstance(*Ref<T>(Object().FindInChildren<T>(Inactive::Include)));
    }

    /// Made on first use. It is hidden until the first load is done, and takes no input during loads.
    GameObject& CanvasAt(int order);
    Container& Bindings() const { return *bindings; }

private:
    static GameObject& NewObject(GameObject& parent, std::string name);

    Ref<Container> bindings;
    std::map<int, Ref<GameObject>> canvases;
};

} // namespace tramvik
