/*
 * Answers questions about a material by taking its own setting where there is one and otherwise
 * asking the first pass of its shader; one material, made on first use, is shared as the default.
 */
#include "platform/render/Material.h"

#include "platform/base/ProcessState.h"
#include "platform/render/Shader.h"

namespace tramvik {
namespace {

MaterialPtr defaultMaterial;
const ResetHook resetDefaultMaterial([] { defaultMaterial.reset(); });

} // namespace

MaterialPtr Material::Create(std::string_view shaderName) {
    return std::make_shared<Material>(Shader::Find(shaderName));
}

const MaterialPtr& Material::Default() {
    if (!defaultMaterial) {
        defaultMaterial = Create("Lit");
    }
    return defaultMaterial;
}

Material::Material(Shader& materialShader) : name(materialShader.Name()), shader(&materialShader) {}

MaterialPtr Material::Copy() const {
    return std::make_shared<Material>(*this);
}

bool Material::CullsBackFaces() const {
    return cull.value_or(shader->Pass(0).cull) == Cull::Back;
}

int Material::Queue() const {
    // A queue of the material's own wins over this. Without one, a blend of `Alpha` gives 3000
    // even when the pass is opaque.
    const bool opaque = blend.value_or(shader->Pass(0).blend) == Blend::Opaque;
    return queue.value_or(opaque ? renderQueue::Geometry : renderQueue::Transparent);
}

} // namespace tramvik
