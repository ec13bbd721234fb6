#include "crate/scene/CrateStage.h"

#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "platform/particles/ParticleSettings.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/render/Material.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"

namespace tramvik {
namespace crateStage {
namespace {

constexpr float StageRadius = 60;

MeshPtr BuildSky() {
    constexpr int bands = 40;
    constexpr float bandHeight = 0.7f;
    MeshBuilder mesh;
    for (int band = 0; band <= bands; ++band) {
        const float t = static_cast<float>(band) / bands;
        const Vec2 size(StageRadius * 0.27f, band == bands ? StageRadius : bandHeight);
        mesh.Around(24, [&] {
            mesh.Panel({0, bandHeight * static_cast<float>(band) - 0.1f, StageRadius}, size,
                       Color::White.Shaded(1 - 0.7f * std::sqrt(t)));
        });
    }
    return mesh.Build();
}

} // namespace

MeshRenderer& AddFloorAndSky(GameObject& parent, Color sky) {
    MeshBuilder floor(MeshBuilder::Undersides::Drop);
    floor.Cylinder({0, -0.1f, 0}, StageRadius + 2, 0.1f, palette::Navy, 24);
    const MaterialPtr mirror = Material::Create("Lit");
    mirror->SetKeyword("_MIRROR", true);
    mirror->SetKeyword("_NO_FOG", true);
    mirror->SetFloat("_Reflectivity", 0.35f);
    AddMesh(parent, "Floor", floor.Build(), mirror).Object().SetLayer(Layer::Default);

    const MaterialPtr paint = Material::Create("Unlit");
    paint->SetKeyword("_NO_FOG", true);
    paint->SetColor("_TintColor", sky);
    MeshRenderer& dome = AddMesh(parent, "Sky", BuildSky(), paint);
    dome.shadowCasting = ShadowCasting::Off;
    return dome;
}

MeshRenderer& AddMesh(GameObject& parent, std::string name, MeshPtr mesh, MaterialPtr material) {
    GameObject& object = parent.CreateChild(std::move(name));
    object.SetLayer(Layer::PlanarReflection);
    auto& renderer = object.Add<MeshRenderer>();
    renderer.SetMesh(std::move(mesh));
    if (material) {
        renderer.shadowCasting = material->blend ? ShadowCasting::Off : ShadowCasting::On;
        renderer.SetSharedMaterial(std::move(material));
    }
    return renderer;
}

ParticleSystem& AddBurst(GameObject& parent, std::string name, Color color, int count, float speed) {
    ParticleSettings burst{.loop = false, .playOnEnable = false, .rateOverTime = 0, .bursts = {{0, count}}};
    burst.shape = {.kind = EmitterShape::Kind::Sphere, .radius = 0.4f};
    burst.life = {0.6f, 1.3f};
    burst.speed = {speed * 0.4f, speed};
    burst.size = {0.15f, 0.4f};
    burst.color = {color, palette::White};
    burst.acceleration = {0, -speed * 0.7f, 0};
    burst.sizeOverLife = Curve{{0, 1}, {1, 0}};
    return parent.CreateChild(std::move(name)).Add<ParticleSystem>(burst);
}

const MaterialPtr& GlowMaterial() {
    static const MaterialPtr glow = [] {
        const MaterialPtr material = Material::Create("Unlit");
        material->blend = Blend::Additive;
        return material;
    }();
    return glow;
}

} // namespace crateStage

} // namespace tramvik
