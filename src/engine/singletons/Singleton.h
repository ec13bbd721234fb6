#pragma once

#include "platform/scene/GameObject.h"

#include <string_view>

namespace tramvik {

class CBundleManagerBase;
class CSingletonBase;

/// How a singleton is made. Its class declares `static constexpr CSingletonAttribute Attribute{...}`.
struct CSingletonAttribute {
    /// The path of a `CResourceTemplate`; empty for a plain new object.
    std::string_view name;
    /// Survives scene loads.
    bool persistant = false;
    /// With a `bundledName`, the template comes from this bundle instead.
    int bundleId = 0;
    std::string_view bundledName;
};

/// The state of one singleton class, apart from its type.
class CSingletonSlot {
public:
    CSingletonSlot(const TypeKey& key, const CSingletonAttribute& attribute, bool (*isOfClass)(const CSingletonBase&),
                   CSingletonBase& (*getOrAdd)(GameObject&));

    void CreateInstance(CBundleManagerBase* bundleManager);
    CSingletonBase* TryInstance();
    CSingletonBase& Instance();

    const TypeKey& key;
    Ref<CSingletonBase> instance;
    bool initialized = false;
    /// The application is quitting.
    bool destroyed = false;

private:
    CSingletonBase* AdoptFromScenes();
    GameObject* MakeObject(CBundleManagerBase* bundleManager) const;

    CSingletonAttribute attribute;
    bool (*isOfClass)(const CSingletonBase&);
    CSingletonBase& (*getOrAdd)(GameObject&);
};

/// The hooks that every singleton shares. An override calls the base's.
class CSingletonBase : public Component {
protected:
    /// The class's own set-up, run once the instance can be reached.
    virtual void Init() {}
    virtual void OnInstanceCreated() {}

    void Awake() override;
    void OnDestroy() override;
    void OnAppQuit() override;

private:
    friend class CSingletonSlot;

    virtual CSingletonSlot& OwnSlot() const = 0;
};

/// A component with one instance, which is adopted from the scenes or made on first use.
template <class T> class CSingleton : public CSingletonBase {
public:
    /// Throws where `TryInstance` gives null: while quitting, or when it cannot be made.
    static T& Instance() { return static_cast<T&>(Slot().Instance()); }
    static T* TryInstance() { return static_cast<T*>(Slot().TryInstance()); }
    /// Never makes it.
    static bool IsNull() { return !Slot().instance; }
    static bool Instantiated() { return !IsNull(); }
    static bool IsInitialized() { return Slot().initialized; }
    static bool Destroyed() { return Slot().destroyed; }
    static void SetDestroyed(bool state) { Slot().destroyed = state; }

    /// A singleton whose template is in a bundle must be made this way before anybody asks for it.
    static void CreateInstance(CBundleManagerBase* bundleManager = nullptr) { Slot().CreateInstance(bundleManager); }

private:
    static CSingletonSlot& Slot() {
        static CSingletonSlot slot(
            KeyOf<T>(), T::Attribute,
            [](const CSingletonBase& other) { return dynamic_cast<const T*>(&other) != nullptr; },
            [](GameObject& object) -> CSingletonBase& { return object.GetOrAdd<T>(); });
        return slot;
    }

    CSingletonSlot& OwnSlot() const final { return Slot(); }
};

} // namespace tramvik
