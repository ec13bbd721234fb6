#pragma once

#include "platform/scene/GameObject.h"

#include <functional>

namespace tramvik {

/// What can be read from a template without building it.
struct TemplateFacts {
    int id = 0;
    /// Built on first use instead of up front.
    bool lazy = false;
    /// How many copies a pool makes up front, and whether re-initialising the pool may restore that number.
    int poolSize = 1;
    bool canReinit = false;
};

/// A builder of an object tree, whatever its class. A cheap value; copies are equal. A default one is empty.
class AnyTemplate {
public:
    using Builder = std::function<void(GameObject& root)>;

    AnyTemplate() = default;
    AnyTemplate(std::string name, Builder builder, TemplateFacts facts = {});

    explicit operator bool() const { return recipe != nullptr; }
    bool operator==(const AnyTemplate&) const = default;
    const std::string& Name() const;
    const TemplateFacts& Facts() const;

    /// Builds the whole tree under `parent` (null: at the root of the active scene), and only then wakes it.
    GameObject& InstantiateObject(GameObject* parent = nullptr) const;
    /// Builds the tree and leaves it inactive.
    GameObject& PlaceObject(GameObject* parent) const;

    /// The template that built `object`; empty if none did.
    static AnyTemplate Of(const GameObject& object);
    /// Builds `source`'s template again. The copy takes its name, local pose and active flag, and nothing else.
    static GameObject& Copy(const GameObject& source, GameObject* parent);

protected:
    AnyTemplate WithOtherFacts(TemplateFacts facts) const;

private:
    const TemplateRecipe& Recipe() const;
    GameObject& Build(GameObject* parent, FunctionRef<void(GameObject&)> beforeWaking) const;

    std::shared_ptr<const TemplateRecipe> recipe;
};

/// A template whose root carries a T: `Template<CRow>("Row", &CRow::Build, arguments...)`.
template <class T> class Template : public AnyTemplate {
public:
    Template() = default;

    /// `build(root, arguments...)` fills in the root object. The arguments are copied.
    template <class Function, class... Arguments>
    Template(std::string name, Function build, Arguments... arguments)
        : AnyTemplate(std::move(name), [=](GameObject& root) { build(root, arguments...); }) {}

    template <class Derived>
        requires(!std::is_same_v<Derived, T> && std::is_convertible_v<Derived*, T*>)
    Template(const Template<Derived>& other) : AnyTemplate(other) {}

    /// The class is checked when it is instantiated.
    explicit Template(AnyTemplate untyped) : AnyTemplate(std::move(untyped)) {}

    /// The same builder with other facts: `.WithFacts({.id = 3, .poolSize = 8})`.
    Template WithFacts(TemplateFacts facts) const { return Template(WithOtherFacts(facts)); }

    T& Instantiate(GameObject* parent = nullptr) const { return InstantiateObject(parent).template Get<T>(); }
    T& Instantiate(GameObject& parent) const { return Instantiate(&parent); }
    /// Stands in the tree as an inactive object, to be copied with `Instantiate(source, parent)` or switched on.
    T& Place(GameObject& parent) const { return PlaceObject(&parent).template Get<T>(); }
};

/// Copies an object that a template built; see `AnyTemplate::Copy`.
inline GameObject& Instantiate(const GameObject& source, GameObject* parent = nullptr) {
    return AnyTemplate::Copy(source, parent);
}

template <class T>
    requires std::is_base_of_v<Component, T>
T& Instantiate(const T& source, GameObject* parent = nullptr) {
    return AnyTemplate::Copy(source.Object(), parent).template Get<T>();
}

} // namespace tramvik
