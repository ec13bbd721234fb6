#include "city/landscape/CityLooks.h"

#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "platform/animation/Curve.h"
#include "platform/particles/ParticleSettings.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/render/Light.h"
#include "platform/render/Material.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/RenderSettings.h"
#include "platform/render/Renderer.h"
#include "platform/scene/Collider.h"
#include "platform/scene/Component.h"
#include "platform/scene/GameObject.h"

namespace tramvik::cityLooks {

namespace {

class CHaze final : public Component {
public:
    CHaze(float start, float end) : fog{.enabled = true, .start = start, .end = end} {}

private:
    void OnEnable() override { RenderSettings::Current().fog = fog; }

    Fog fog;
};

} // namespace

const MaterialPtr& BuildingMaterial() {
    static const MaterialPtr material = Material::Default()->Copy();
    return material;
}

const MaterialPtr& Signal() {
    static const MaterialPtr material = [] {
        MaterialPtr signal = Material::Default()->Copy();
        signal->SetVector("_SeasonColor", Vec4(0));
        return signal;
    }();
    return material;
}

const MaterialPtr& Overlay() {
    static const MaterialPtr material = [] {
        MaterialPtr overlay = Material::Create("Unlit");
        overlay->blend = Blend::Alpha;
        return overlay;
    }();
    return material;
}

MaterialPtr MakeConstruction() {
    MaterialPtr construction = Material::Default()->Copy();
    construction->SetKeyword("_SCROLL", true);
    construction->SetKeyword("_IN_FRONT", true);
    return construction;
}

MeshRenderer& AddFlat(GameObject& parent, std::string name, MeshPtr mesh, MaterialPtr material) {
    auto& renderer = parent.CreateChild(std::move(name)).Add<MeshRenderer>(std::move(mesh), std::move(material));
    renderer.shadowCasting = ShadowCasting::Off;
    return renderer;
}

BoxCollider& AddTapBox(GameObject& object, Vec2 footprint, float height) {
    object.SetLayer(Layer::Building);
    auto& box = object.GetOrAdd<BoxCollider>();
    box.center = {0, height / 2, 0};
    box.size = {footprint.x, height, footprint.y};
    return box;
}

Transform& AddDaylight(GameObject& parent, float fogStart, float fogEnd) {
    GameObject& sun = parent.CreateChild("Sun");
    sun.GetTransform().SetEulerAngles({50, 105, 0});
    sun.Add<Light>();
    sun.Add<CHaze>(fogStart, fogEnd);
    return sun.GetTransform();
}

const MeshPtr& SmokePuff() {
    static const MeshPtr puff = [] {
        MeshBuilder mesh;
        mesh.Ball({}, 0.5f, palette::White, 6);
        return mesh.Build();
    }();
    return puff;
}

ParticleSystem& AddSmoke(GameObject& parent, Vec3 position, float size) {
    GameObject& chimney = parent.CreateChild("Smoke");
    chimney.GetTransform().SetLocalPosition(position);
    auto& smoke = chimney.Add<ParticleSystem>(ParticleSettings{.playOnEnable = false,
                                                               .rateOverTime = 3,
                                                               .life = {2.f, 2.6f},
                                                               .speed = size,
                                                               .size = {size * 0.8f, size * 1.2f},
                                                               .acceleration = {size * 0.2f, 0, 0},
                                                               .sizeOverLife = Curve{{0, 0.4f}, {0.6f, 1}, {1, 0}},
                                                               .mesh = SmokePuff()});
    smoke.shadowCasting = ShadowCasting::Off;
    return smoke;
}

} // namespace tramvik::cityLooks
