#include "platform/canvas/UiMaterials.h"

#include "platform/render/Material.h"

namespace tramvik::uiMaterials {

namespace {

MaterialPtr CreateWithEffect(std::string_view effect) {
    MaterialPtr material = Material::Create("Ui");
    material->name = effect;
    material->SetFloat(effect, 1);
    return material;
}

} // namespace

const MaterialPtr& Default() {
    static const MaterialPtr material = Material::Create("Ui");
    return material;
}

const MaterialPtr& Grey() {
    static const MaterialPtr material = CreateWithEffect("_Grey");
    return material;
}

const MaterialPtr& Additive() {
    static const MaterialPtr material = CreateWithEffect("_Additive");
    return material;
}

MaterialPtr CreateShine() {
    MaterialPtr material = Material::Create("Ui");
    material->name = "_UI_SHINE";
    material->SetKeyword("_UI_SHINE", true);
    return material;
}

} // namespace tramvik::uiMaterials
