/*
 * Builds object trees from shared, immutable recipes. Instantiating, placing and copying all go
 * through Build, which creates a root, runs the recipe's builder, applies a last adjustment and
 * only then lets the tree wake. Each root keeps its recipe, which is what allows it to be copied
 * later.
 */
#include "platform/scene/Template.h"

#include "platform/base/Exception.h"
#include "platform/scene/Lifecycle.h"
#include "platform/scene/Scenes.h"

namespace tramvik {

struct TemplateRecipe {
    std::string name;
    AnyTemplate::Builder builder;
    TemplateFacts facts;
};

AnyTemplate::AnyTemplate(std::string name, Builder builder, TemplateFacts facts)
    : recipe(std::make_shared<TemplateRecipe>(TemplateRecipe{std::move(name), std::move(builder), facts})) {}

const std::string& AnyTemplate::Name() const {
    return Recipe().name;
}

const TemplateFacts& AnyTemplate::Facts() const {
    return Recipe().facts;
}

GameObject& AnyTemplate::InstantiateObject(GameObject* parent) const {
    return Build(parent, [](GameObject&) {});
}

GameObject& AnyTemplate::PlaceObject(GameObject* parent) const {
    return Build(parent, [](GameObject& root) { root.SetActive(false); });
}

AnyTemplate AnyTemplate::Of(const GameObject& object) {
    AnyTemplate source;
    source.recipe = object.recipe;
    return source;
}

GameObject& AnyTemplate::Copy(const GameObject& source, GameObject* parent) {
    if (!source.recipe) {
        throw Exception(source.Path() + " cannot be copied: it was not built from a template");
    }
    return Of(source).Build(parent, [&source](GameObject& copy) {
        copy.SetName(source.name);
        // Name, pose and active flag are set before waking, so the copy's components never wake
        // with the builder's values.
        copy.transform->CopyPoseFrom(*source.transform);
        copy.SetActive(source.activeSelf);
    });
}

AnyTemplate AnyTemplate::WithOtherFacts(TemplateFacts facts) const {
    // This makes a new recipe, so the result compares unequal to the original even with the same
    // facts.
    return {Recipe().name, Recipe().builder, facts};
}

const TemplateRecipe& AnyTemplate::Recipe() const {
    if (!recipe) {
        throw Exception("The template is empty");
    }
    return *recipe;
}

GameObject& AnyTemplate::Build(GameObject* parent, FunctionRef<void(GameObject&)> beforeWaking) const {
    GameObject& root = GameObject::CreateIn(parent ? parent->GetScene() : Scenes::Active(), parent, Name(), true);
    // The root shares ownership of the recipe, so the builder outlives this template if that goes
    // away during the build.
    root.recipe = recipe;
    try {
        root.recipe->builder(root);
        beforeWaking(root);
    } catch (...) {
        root.DestroyNow();
        throw;
    }
    // A root that was destroyed during its own build stays dormant.
    root.dormant = root.destroyed;
    Lifecycle::RefreshActivity(root);
    if (parent) {
        parent->NotifyChildrenChanged();
    }
    return root;
}

} // namespace tramvik
