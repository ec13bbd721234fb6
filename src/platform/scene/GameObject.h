#pragma once

#include "platform/base/FunctionRef.h"
#include "platform/scene/Component.h"
#include "platform/scene/Layer.h"
#include "platform/scene/Transform.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace tramvik {

class Scene;
struct TemplateRecipe;

/// Whether a search looks at inactive objects. The object that is asked always counts.
enum class Inactive { Skip, Include };

/// A node of a scene: a name, a transform, components and ordered children. Its scene owns it; others hold a `Ref`.
class GameObject final : public Trackable {
public:
    /// A new active object: the last child of `parent`, on its layer, or else a root of the active scene.
    static GameObject& Create(std::string name, GameObject* parent = nullptr);
    GameObject& CreateChild(std::string childName) { return Create(std::move(childName), this); }
    ~GameObject() override;

    /// Destroys the object with its children at the end of the frame.
    void Destroy();
    /// The same at once. The memory lasts until the end of the frame, so a component may do this to itself.
    void DestroyNow();
    /// True from the start of its `OnDestroy` hooks.
    bool IsDestroyed() const { return destroyed; }
    /// Makes this a root object that survives scene loads.
    void KeepAcrossLoads();

    const std::string& Name() const { return name; }
    void SetName(std::string_view value) { name = value; }
    /// The names from the root down, joined by '/'.
    std::string Path() const;
    const std::string& Tag() const { return tag; }
    void SetTag(std::string value) { tag = std::move(value); }
    Layer GetLayer() const { return layer; }
    void SetLayer(Layer value) { layer = value; }
    Scene& GetScene() const { return *scene; }

    bool IsActiveSelf() const { return activeSelf; }
    bool IsActiveInHierarchy() const { return activeInHierarchy; }
    void SetActive(bool active);

    Transform& GetTransform() const { return *transform; }
    /// The transform as a T, replacing it first if it is of another class. References to the old one become empty.
    template <class T> T& UseTransform();

    GameObject* Parent() const { return parent; }
    GameObject& Root();
    /// Makes this the last child of `newParent`, or a root of its scene.
    void SetParent(GameObject* newParent, KeepPose keep = KeepPose::World);
    void SetParent(GameObject& newParent, KeepPose keep = KeepPose::World) { SetParent(&newParent, keep); }
    /// True for the object itself too.
    bool IsWithin(const GameObject& ancestor) const;
    int ChildCount() const { return static_cast<int>(children.size()); }
    GameObject& Child(int index) const { return *children.at(static_cast<size_t>(index)); }
    /// A copy, so the hierarchy may change while it is walked.
    std::vector<GameObject*> Children() const { return children; }
    /// A child by name, or a descendant by a path such as "Header/Title", active or not.
    GameObject* FindChild(std::string_view path) const;
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void SetAsFirstSibling() { SetSiblingIndex(0); }
    void SetAsLastSibling();

    /// Adds a component. On an active object it wakes at once; inside a builder, when the whole tree is built.
    template <class T, class... Arguments> T& Add(Arguments&&... arguments);
    template <class T> T& GetOrAdd();
    /// Destroys one component at the end of the frame, or at once.
    void Remove(Component& component);
    void RemoveNow(Component& component);
    /// The transform is component 0.
    int ComponentCount() const { return static_cast<int>(components.size()); }
    Component& ComponentAt(int index) const { return *components.at(static_cast<size_t>(index)); }

    // Searches take a class or an interface. Those in children and parents include this object, and go depth first.
    /// Throws if there is none.
    template <class T> T& Get() const { return *static_cast<T*>(Require(&As<T>, KeyOf<T>())); }
    template <class T> T* Find() const { return First<T>(this, Reach::Self, Inactive::Include); }
    template <class T> T* FindInChildren(Inactive inactive = Inactive::Skip) const {
        return First<T>(this, Reach::Children, inactive);
    }
    template <class T> T* FindInParents(Inactive inactive = Inactive::Skip) const {
        return First<T>(this, Reach::Parents, inactive);
    }
    template <class T> std::vector<T*> FindAll() const { return All<T>(this, Reach::Self, Inactive::Include); }
    template <class T> std::vector<T*> FindAllInChildren(Inactive inactive = Inactive::Skip) const {
        return All<T>(this, Reach::Children, inactive);
    }
    template <class T> std::vector<T*> FindAllInParents(Inactive inactive = Inactive::Skip) const {
        return All<T>(this, Reach::Parents, inactive);
    }

    // These walk every loaded scene: not for each frame.
    template <class T> static T* FindAnywhere(Inactive inactive = Inactive::Skip) {
        return First<T>(nullptr, Reach::Everywhere, inactive);
    }
    template <class T> static std::vector<T*> FindAllAnywhere(Inactive inactive = Inactive::Skip) {
        return All<T>(nullptr, Reach::Everywhere, inactive);
    }
    static GameObject* FindByName(std::string_view name);
    static GameObject* FindByTag(std::string_view tag);

private:
    friend class AnyTemplate;
    friend class Lifecycle;
    friend class Scene;
    friend class Transform;

    enum class Reach { Self, Children, Parents, Everywhere };
    using Cast = void* (*)(Component&);

    GameObject() = default;
    static GameObject& CreateIn(Scene& scene, GameObject* parent, std::string name, bool dormant);

    template <class T> static void* As(Component& component) {
        return dynamic_cast<std::remove_const_t<T>*>(&component);
    }
    template <class T> static T* First(const GameObject* from, Reach reach, Inactive inactive) {
        return static_cast<T*>(FirstMatch(from, reach, inactive, &As<T>));
    }
    template <class T> static std::vector<T*> All(const GameObject* from, Reach reach, Inactive inactive) {
        std::vector<T*> found;
        Visit(from, reach, inactive, [&found](Component& component) {
            if (void* match = As<T>(component)) {
                found.push_back(static_cast<T*>(match));
            }
            return false;
        });
        return found;
    }
    /// Stops, and returns true, when the visitor does.
    static bool Visit(const GameObject* from, Reach reach, Inactive inactive, FunctionRef<bool(Component&)> visitor);
    static void* FirstMatch(const GameObject* from, Reach reach, Inactive inactive, Cast cast);
    void* Require(Cast cast, const TypeKey& wanted) const;

    /// Both take ownership; a plain pointer keeps `Add` cheap to instantiate.
    void Attach(Component* component, ComponentClass& componentClass);
    void ReplaceTransform(Transform* replacement, ComponentClass& componentClass);

    std::vector<GameObject*>& Siblings() const;
    void Move(Scene& newScene, GameObject* newParent, KeepPose keep);
    void AssignScene(Scene& newScene);
    void NotifyParentChanged();
    void NotifyChildrenChanged();

    std::string name;
    std::string tag;
    Scene* scene = nullptr;
    GameObject* parent = nullptr;
    Transform* transform = nullptr;
    std::vector<GameObject*> children;
    std::vector<std::unique_ptr<Component>> components;
    std::shared_ptr<const TemplateRecipe> recipe;
    size_t storageSlot = 0;
    Layer layer = Layer::Default;
    bool activeSelf = true;
    bool activeInHierarchy = false;
    /// Held inactive whatever its own flag says: still being built, or being torn down.
    bool dormant = false;
    bool destroyed = false;
    bool buried = false;
};

template <class T, class... Arguments> T& GameObject::Add(Arguments&&... arguments) {
    static_assert(!std::is_base_of_v<Transform, T>, "An object has one transform: see UseTransform");
    T* component = new T(static_cast<Arguments&&>(arguments)...);
    Attach(component, detail::componentClass<T>);
    return *component;
}

template <class T> T& GameObject::GetOrAdd() {
    T* existing = Find<T>();
    return existing ? *existing : Add<T>();
}

template <class T> T& GameObject::UseTransform() {
    if (T* existing = dynamic_cast<T*>(transform)) {
        return *existing;
    }
    T* replacement = new T();
    ReplaceTransform(replacement, detail::componentClass<T>);
    return *replacement;
}

} // namespace tramvik
