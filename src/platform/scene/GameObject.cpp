/*
 * Builds and rearranges the tree of scene objects and searches it. Each object is listed in its
 * parent's children or its scene's roots, while Lifecycle stores the objects and handles activity
 * and destruction. A change edits the links first, then refreshes activity where needed, and
 * notifies components last. Searches by type, name and tag share one walk, Visit.
 */
#include "platform/scene/GameObject.h"

#include "platform/base/Exception.h"
#include "platform/scene/Geometry.h"
#include "platform/scene/Lifecycle.h"
#include "platform/scene/Scenes.h"

#include <fmt/core.h>

#include <algorithm>

namespace tramvik {

GameObject& GameObject::Create(std::string name, GameObject* parent) {
    return CreateIn(parent ? *parent->scene : Scenes::Active(), parent, std::move(name), false);
}

GameObject& GameObject::CreateIn(Scene& scene, GameObject* parent, std::string name, bool dormant) {
    if (parent && parent->buried) {
        throw Exception(fmt::format("{} cannot be created under the destroyed object {}", name, parent->name));
    }
    GameObject& object = Lifecycle::Store(std::unique_ptr<GameObject>(new GameObject));
    object.name = std::move(name);
    object.scene = &scene;
    object.parent = parent;
    // Inherited once, at creation: a later SetLayer on the parent does not reach its children.
    object.layer = parent ? parent->layer : Layer::Default;
    object.dormant = dormant;
    object.activeInHierarchy = Lifecycle::ShouldBeActive(object);
    object.Siblings().push_back(&object);
    // The pointer is set before Attach, so OnAttached can already reach the transform. Being
    // attached first also makes it component 0.
    object.transform = new Transform;
    object.Attach(object.transform, detail::componentClass<Transform>);
    if (parent) {
        parent->transform->OnChildCreated(object);
        parent->NotifyChildrenChanged();
    }
    return object;
}

GameObject::~GameObject() = default;

void GameObject::Destroy() {
    Lifecycle::Mark(*this);
}

void GameObject::DestroyNow() {
    Lifecycle::Destroy({this});
}

// A nested object leaves its parent but keeps its place in the world, and its children change
// scene with it.
void GameObject::KeepAcrossLoads() {
    Move(Scenes::Persistent(), nullptr, KeepPose::World);
}

std::string GameObject::Path() const {
    return parent ? parent->Path() + '/' + name : name;
}

void GameObject::SetActive(bool active) {
    if (activeSelf == active) {
        return;
    }
    activeSelf = active;
    Lifecycle::RefreshActivity(*this);
    if (parent) {
        parent->NotifyChildrenChanged();
    }
}

GameObject& GameObject::Root() {
    return parent ? parent->Root() : *this;
}

void GameObject::SetParent(GameObject* newParent, KeepPose keep) {
    // IsWithin counts the object itself, so this refuses self-parenting too. A cycle would make
    // the walks up the tree, such as Root and Path, endless.
    if (newParent && newParent->IsWithin(*this)) {
        throw Exception(fmt::format("{} cannot become a child of {}", Path(), newParent->Path()));
    }
    if (newParent && newParent->buried) {
        throw Exception(fmt::format("{} cannot move under the destroyed object {}", Path(), newParent->name));
    }
    Move(newParent ? *newParent->scene : *scene, newParent, keep);
}

void GameObject::Move(Scene& newScene, GameObject* newParent, KeepPose keep) {
    if (destroyed || (newParent == parent && &newScene == scene)) {
        return;
    }
    // Read before the links change, because the world pose depends on the old ancestors.
    const Vec3 position = transform->Position();
    const Quat rotation = transform->Rotation();
    const Vec3 scale = transform->WorldScale();

    // Siblings picks its list from parent and scene. The erase must therefore come before either
    // changes, and the push_back after both have.
    std::erase(Siblings(), this);
    GameObject* oldParent = std::exchange(parent, newParent);
    AssignScene(newScene);
    Siblings().push_back(this);

    transform->Invalidate();
    if (keep == KeepPose::World) {
        transform->SetRotation(rotation);
        // With a local scale of 1, WorldScale yields what the new ancestors contribute. A world
        // scale of 6 under a parent of scale 2 gives 6 * 1/2 = 3 as the new local scale.
        transform->SetLocalScale(1);
        transform->SetLocalScale(scale * Reciprocal(transform->WorldScale()));
        transform->StoreLocalPosition(parent ? parent->transform->InverseTransformPoint(position) : position);
    }
    transform->OnReparented(keep);

    // Activity is settled before the hooks run, so they see the object in its final state. Both
    // the old and the new parent are told; either may be null for a root.
    Lifecycle::RefreshActivity(*this);
    NotifyParentChanged();
    for (GameObject* changed : {oldParent, newParent}) {
        if (changed) {
            changed->NotifyChildrenChanged();
        }
    }
}

void GameObject::AssignScene(Scene& newScene) {
    // A subtree shares one scene, so if its top already matches, nothing below needs a visit.
    if (scene == &newScene) {
        return;
    }
    scene = &newScene;
    for (GameObject* child : children) {
        child->AssignScene(newScene);
    }
}

bool GameObject::IsWithin(const GameObject& ancestor) const {
    return this == &ancestor || (parent && parent->IsWithin(ancestor));
}

// Matches the path one name at a time: "Header/Title" looks for a child "Header", then for "Title"
// beneath it. If the first "Header" has no "Title", the next sibling of that name is tried. A name
// that itself contains '/' cannot be found.
GameObject* GameObject::FindChild(std::string_view path) const {
    const size_t slash = path.find('/');
    for (GameObject* child : children) {
        if (child->name != path.substr(0, slash)) {
            continue;
        }
        if (GameObject* found = slash == path.npos ? child : child->FindChild(path.substr(slash + 1))) {
            return found;
        }
    }
    return nullptr;
}

std::vector<GameObject*>& GameObject::Siblings() const {
    return parent ? parent->children : scene->roots;
}

int GameObject::SiblingIndex() const {
    return static_cast<int>(std::ranges::find(Siblings(), this) - Siblings().begin());
}

void GameObject::SetSiblingIndex(int index) {
    if (destroyed) {
        return;
    }
    auto& siblings = Siblings();
    // The index is a position in the finished list. In A, B, C, moving A to 2 first leaves B, C,
    // and the insert at 2 then gives B, C, A. The clamp keeps the insert valid for the shortened
    // list.
    index = std::clamp(index, 0, static_cast<int>(siblings.size()) - 1);
    if (siblings[static_cast<size_t>(index)] == this) {
        return;
    }
    std::erase(siblings, this);
    siblings.insert(siblings.begin() + index, this);
    if (parent) {
        parent->NotifyChildrenChanged();
    }
}

void GameObject::SetAsLastSibling() {
    // One past the last index; SetSiblingIndex clamps it.
    SetSiblingIndex(static_cast<int>(Siblings().size()));
}

// Reaches the whole subtree, because a new parent changes the ancestors of every object in it.
void GameObject::NotifyParentChanged() {
    // By index, since a hook may add to either list.
    for (size_t i = 0; i < components.size(); ++i) {
        Lifecycle::Notify(*components[i], &Component::OnParentChanged);
    }
    for (size_t i = 0; i < children.size(); ++i) {
        children[i]->NotifyParentChanged();
    }
}

void GameObject::NotifyChildrenChanged() {
    for (size_t i = 0; i < components.size(); ++i) {
        Lifecycle::Notify(*components[i], &Component::OnChildrenChanged);
    }
}

// Takes ownership and sets the links before OnAttached, which may use Object and Class. Sync comes
// last, so a component on an active object wakes only after OnAttached.
void GameObject::Attach(Component* component, ComponentClass& componentClass) {
    components.emplace_back(component);
    component->owner = this;
    component->componentClass = &componentClass;
    component->OnAttached();
    Lifecycle::Sync(*component);
}

void GameObject::ReplaceTransform(Transform* replacement, ComponentClass& componentClass) {
    Transform& old = *transform;
    old.Invalidate();
    // Inserted at the front, so the transform stays component 0 while the old one waits at index 1
    // for its destruction. The pose must be copied before that.
    components.emplace(components.begin(), replacement);
    transform = replacement;
    replacement->owner = this;
    replacement->componentClass = &componentClass;
    replacement->CopyPoseFrom(old);
    Lifecycle::Destroy(old);
    Lifecycle::Sync(*replacement);
}

void GameObject::Remove(Component& component) {
    // Other code dereferences the transform without a check, so an object must not be left without
    // one.
    if (&component == transform) {
        throw Exception("The transform of " + Path() + " cannot be removed");
    }
    Lifecycle::Mark(component);
}

void GameObject::RemoveNow(Component& component) {
    if (&component == transform) {
        throw Exception("The transform of " + Path() + " cannot be removed");
    }
    Lifecycle::Destroy(component);
}

// Visits an object's own components before its children's, and stops as soon as the visitor
// returns true. The starting object is not tested for activity, and may be null only for
// Everywhere. The visitor must not change the components or the hierarchy, since the walk holds
// iterators into those lists.
bool GameObject::Visit(const GameObject* from, Reach reach, Inactive inactive, FunctionRef<bool(Component&)> visitor) {
    const auto visitTrees = [&](const std::vector<GameObject*>& trees) {
        return std::ranges::any_of(trees, [&](const GameObject* tree) {
            // Testing the object's own flag is enough on the way down: an inactive object is
            // skipped with its whole subtree.
            return (tree->activeSelf || inactive == Inactive::Include) &&
                   Visit(tree, Reach::Children, inactive, visitor);
        });
    };
    if (reach == Reach::Everywhere) {
        return std::ranges::any_of(Scenes::All(), [&](const Scene* scene) { return visitTrees(scene->roots); });
    }

    if (std::ranges::any_of(from->components, [&](const auto& component) { return visitor(*component); })) {
        return true;
    }
    if (reach == Reach::Parents) {
        for (const GameObject* above = from->parent; above; above = above->parent) {
            // On the way up an inactive ancestor is skipped, but the climb goes on to those above
            // it.
            if ((above->activeSelf || inactive == Inactive::Include) && Visit(above, Reach::Self, inactive, visitor)) {
                return true;
            }
        }
    }
    return reach == Reach::Children && visitTrees(from->children);
}

// The result is already adjusted to the type that the cast looks for, so the caller must convert
// it back to exactly that type. For an interface the address may differ from the component's own.
void* GameObject::FirstMatch(const GameObject* from, Reach reach, Inactive inactive, Cast cast) {
    void* match = nullptr;
    Visit(from, reach, inactive, [&](Component& component) {
        match = cast(component);
        return match != nullptr;
    });
    return match;
}

void* GameObject::Require(Cast cast, const TypeKey& wanted) const {
    void* match = FirstMatch(this, Reach::Self, Inactive::Include, cast);
    if (!match) {
        throw Exception(fmt::format("{} has no {}", Path(), wanted.Name()));
    }
    return match;
}

// Looks at objects through their components, which finds each one because it has at least a
// transform. Inactive objects are skipped, and of several with the same name the first in the walk
// wins.
GameObject* GameObject::FindByName(std::string_view name) {
    GameObject* found = nullptr;
    Visit(nullptr, Reach::Everywhere, Inactive::Skip, [&](Component& component) {
        found = component.owner->name == name ? component.owner : nullptr;
        return found != nullptr;
    });
    return found;
}

GameObject* GameObject::FindByTag(std::string_view tag) {
    GameObject* found = nullptr;
    Visit(nullptr, Reach::Everywhere, Inactive::Skip, [&](Component& component) {
        found = component.owner->tag == tag ? component.owner : nullptr;
        return found != nullptr;
    });
    return found;
}

} // namespace tramvik
