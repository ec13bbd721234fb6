/*
 * Finds or makes the one instance of each singleton class, with one slot per class holding the
 * state. A request first adopts an instance already in the scenes; failing that it builds an
 * object from nothing, from a registered template or from a bundle. The hooks of CSingletonBase
 * keep the slot in step when an instance wakes, is destroyed or the application quits.
 */
#include "engine/singletons/Singleton.h"

#include "engine/bundles/BundleManagerBase.h"
#include "engine/logging/Debug.h"
#include "engine/singletons/ResourceTemplate.h"
#include "platform/base/Log.h"
#include "platform/base/ProcessState.h"

namespace tramvik {

namespace {

std::vector<CSingletonSlot*>& SingletonSlots() {
    static std::vector<CSingletonSlot*> slots;
    return slots;
}

// Clearing `destroyed` lets singletons be made again after a quit within the same process.
const ResetHook resetSingletons([] {
    for (CSingletonSlot* slot : SingletonSlots()) {
        slot->initialized = false;
        slot->destroyed = false;
    }
});

} // namespace

CSingletonSlot::CSingletonSlot(const TypeKey& key, const CSingletonAttribute& attribute,
                               bool (*isOfClass)(const CSingletonBase&), CSingletonBase& (*getOrAdd)(GameObject&))
    : key(key), attribute(attribute), isOfClass(isOfClass), getOrAdd(getOrAdd) {
    // The list holds a bare pointer that is not taken out again, so a slot has to live as long as
    // the process.
    SingletonSlots().push_back(this);
}

CSingletonBase* CSingletonSlot::TryInstance() {
    // Without a bundle manager, a singleton from a bundle is found only if it already exists.
    CreateInstance(nullptr);
    return instance.Get();
}

CSingletonBase& CSingletonSlot::Instance() {
    CSingletonBase* living = TryInstance();
    if (!living) {
        throw Exception(Format("There is no {0}", key.Name()));
    }
    return *living;
}

void CSingletonSlot::CreateInstance(CBundleManagerBase* bundleManager) {
    // After a quit nothing is made, so objects that ask during shutdown do not bring a singleton
    // back.
    if (instance || destroyed) {
        return;
    }
    CSingletonBase* found = AdoptFromScenes();
    if (!found) {
        GameObject* object = MakeObject(bundleManager);
        if (!object) {
            return;
        }
        found = &getOrAdd(*object);
        // Applies only to objects made here; an instance adopted from a scene keeps that scene's
        // lifetime.
        if (attribute.persistant) {
            object->KeepAcrossLoads();
        }
    }
    // One of the new object's own hooks may have asked for the instance, and so adopted it already.
    if (instance) {
        return;
    }
    // Set before the hooks below, so that code in them that asks for the instance gets this one
    // instead of starting a second creation.
    instance = found;
    found->OnInstanceCreated();
    found->Init();
    // Stays false if a hook throws, although the instance is already set.
    initialized = true;
}

CSingletonBase* CSingletonSlot::AdoptFromScenes() {
    auto found = GameObject::FindAllAnywhere<CSingletonBase>();
    // The search returns singletons of all classes, so the others are dropped here.
    std::erase_if(found, [this](const CSingletonBase* other) { return other->IsDestroyed() || !isOfClass(*other); });
    if (found.size() > 1) {
        Log::Warning(Format("There is more than one {0}. Keeping the first one. "
                            "Destroying the others.",
                            key.Name()));
    }
    for (const CSingletonBase* other : found) {
        // Compares objects, not components: a duplicate on the same object as the kept one must
        // not take it down.
        if (&other->Object() != &found.front()->Object()) {
            other->Object().Destroy();
        }
    }
    return found.empty() ? nullptr : found.front();
}

GameObject* CSingletonSlot::MakeObject(CBundleManagerBase* bundleManager) const {
    if (attribute.name.empty()) {
        // The bare object gets its component from getOrAdd in CreateInstance.
        return &GameObject::Create(std::string(key.Name()));
    }

    AnyTemplate source;
    if (attribute.bundledName.empty()) {
        source = CResourceTemplate::Load(attribute.name);
        if (!source) {
            CEngineDebug::LogError(Format("There is no template at {0}, so its singleton is not made", attribute.name));
            return nullptr;
        }
    } else if (bundleManager) {
        const SBundleLink link(attribute.bundleId, std::string(attribute.bundledName));
        source = bundleManager->LoadItem<GameObject>(link, EBundleCacheType::Persistent);
    } else {
        CEngineDebug::LogError(
            Format("{0} comes from a bundle and was used before its CreateInstance(bundleManager)", key.Name()));
        return nullptr;
    }

    if (!source) {
        CEngineDebug::LogError(
            Format("There is no template {0}, so the singleton {1} is not made", attribute.name, key.Name()));
        return nullptr;
    }
    return &source.InstantiateObject();
}

void CSingletonBase::Awake() {
    const CSingletonSlot& slot = OwnSlot();
    // While the slot is still empty nothing is destroyed; CreateInstance settles duplicates later.
    if (slot.instance && &slot.instance->Object() != &Object()) {
        CEngineDebug::LogError(Format("There is a second {0}; it is destroyed", slot.key.Name()));
        Object().Destroy();
    }
}

void CSingletonBase::OnDestroy() {
    // A destroyed duplicate must not clear the slot of the survivor. `destroyed` stays false here,
    // so the next request may make a new instance.
    if (OwnSlot().instance == this) {
        OwnSlot().instance.Reset();
    }
}

void CSingletonBase::OnAppQuit() {
    OwnSlot().destroyed = true;
    OwnSlot().instance.Reset();
}

} // namespace tramvik
