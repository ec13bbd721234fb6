/*
 * Makes the scenery that several crate scenes share: floor and sky, particles, showpiece vehicles
 * and shapes of light. The light meshes carry their fading in the vertex colours, and one additive
 * material draws them, so a black vertex adds nothing to the picture. Layers decide what the
 * mirror floor shows: AddMesh puts its object on the reflected layer, and the floor and the glows
 * are moved off it again.
 */
#include "crate/scene/CrateStage.h"

#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "art/vehicles/VehicleModels.h"
#include "city/live/VehicleModelController.h"
#include "engine/math/Math.h"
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
    // The rings shade from 1 at the bottom to 0.3 at the top; a quarter of the way up the shade is
    // 1 - 0.7 * 0.5 = 0.65. The last ring starts at 27.9 and is as tall as the stage radius, so
    // the darkest shade fills the rest of the view upward.
    for (int band = 0; band <= bands; ++band) {
        const float t = static_cast<float>(band) / bands;
        const Vec2 size(StageRadius * 0.27f, band == bands ? StageRadius : bandHeight);
        // Twenty-four flat panels at distance 60 need a width of about 15.8 to meet at the edges;
        // 60 * 0.27 = 16.2 lets them overlap a little.
        mesh.Around(24, [&] {
            mesh.Panel({0, bandHeight * static_cast<float>(band) - 0.1f, StageRadius}, size,
                       Color::White.Shaded(1 - 0.7f * std::sqrt(t)));
        });
    }
    return mesh.Build();
}

/// Dims each vertex to the share that `brightnessAt` gives for its place.
MeshPtr Faded(const MeshBuilder& builder, FunctionRef<float(Vec3)> brightnessAt) {
    // The built mesh is left as it is: its vertices are copied, dimmed and joined with the same
    // indices. Alpha keeps its value. Colours blend between vertices, so a shape needs a vertex
    // wherever its brightness should bend.
    const MeshPtr even = builder.Build();
    std::vector<Vertex> vertices(even->Vertices().begin(), even->Vertices().end());
    for (Vertex& vertex : vertices) {
        const float share = CMath::Clamp01(brightnessAt(vertex.position));
        for (std::uint8_t* channel : {&vertex.color.r, &vertex.color.g, &vertex.color.b}) {
            *channel = static_cast<std::uint8_t>(*channel * share);
        }
    }
    return Mesh::Create(vertices, even->Indices());
}

/// A level band round the origin.
void AddBand(MeshBuilder& mesh, float inner, float outer, Color color) {
    constexpr int segments = 36;
    const Quat step = Euler({0, 360.0f / segments, 0});
    mesh.Around(segments, [&] {
        // Neighbouring segments meet because the far edge is the near one turned by a step of 10
        // degrees. With an `inner` of 0 two corners of the face would fall together, which is why
        // callers use 0.01 for a full disc.
        mesh.Face({{0, 0, inner}, {0, 0, outer}, step * Vec3(0, 0, outer), step * Vec3(0, 0, inner)}, color);
    });
}

} // namespace

MeshRenderer& AddFloorAndSky(GameObject& parent, Color sky) {
    MeshBuilder floor(MeshBuilder::Undersides::Drop);
    // The floor reaches 2 past the sky's radius, so no gap opens at the horizon.
    floor.Cylinder({0, -0.1f, 0}, StageRadius + 2, 0.1f, palette::Navy.Shaded(0.7f), 24);
    const MaterialPtr mirror = Material::Create("Lit");
    mirror->SetKeyword("_MIRROR", true);
    mirror->SetKeyword("_NO_FOG", true);
    mirror->SetFloat("_Reflectivity", 0.35f);
    // AddMesh has just put the floor on the reflected layer; it must leave that layer, or it would
    // be drawn into its own mirror image.
    AddMesh(parent, "Floor", floor.Build(), mirror).Object().SetLayer(Layer::Default);

    const MaterialPtr paint = Material::Create("Unlit");
    paint->SetKeyword("_NO_FOG", true);
    paint->SetColor("_TintColor", sky);
    MeshRenderer& dome = AddMesh(parent, "Sky", BuildSky(), paint);
    // AddMesh turned shadows on, as this paint does not blend, and a dome round the whole stage
    // would shade it.
    dome.shadowCasting = ShadowCasting::Off;
    return dome;
}

MeshRenderer& AddMesh(GameObject& parent, std::string name, MeshPtr mesh, MaterialPtr material) {
    GameObject& object = parent.CreateChild(std::move(name));
    object.SetLayer(Layer::PlanarReflection);
    auto& renderer = object.Add<MeshRenderer>();
    renderer.SetMesh(std::move(mesh));
    if (material) {
        // The blend mode has to be read before the next line moves the material away. Without a
        // material the renderer keeps its own defaults.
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
    // Gravity grows with the speed, so the shape of the burst is the same at any speed. The
    // slowest specks, if sent straight up, turn after 0.4 / 0.7 = 0.57 seconds; the fastest would
    // need 1.43, longer than they live.
    burst.acceleration = {0, -speed * 0.7f, 0};
    burst.sizeOverLife = Curve{{0, 1}, {1, 0}};
    return parent.CreateChild(std::move(name)).Add<ParticleSystem>(burst);
}

ParticleSystem& AddMotes(GameObject& parent, Vec3 size) {
    ParticleSettings motes{.prewarm = true, .rateOverTime = 14};
    motes.shape = {.kind = EmitterShape::Kind::Box, .scale = size};
    motes.life = {2.5f, 4.5f};
    motes.speed = {0.2f, 0.7f};
    motes.size = {0.08f, 0.22f};
    motes.color = {palette::Lamp, palette::Sky};
    motes.sizeOverLife = Curve{{0, 0}, {0.3f, 1}, {1, 0}};
    GameObject& emitter = parent.CreateChild("Motes");
    // Lifts the box by half its height so that it stands on the ground: a height of 7 puts the
    // centre at 3.5.
    emitter.GetTransform().SetLocalPosition({0, size.y / 2, 0});
    return emitter.Add<ParticleSystem>(motes);
}

float LengthToFit(EVehicleId vehicle, float room) {
    constexpr float tallestShare = 0.6f;
    const Vec3 size = VehicleModels::Of(vehicle).whole->LocalBounds().Size();
    const float longest = std::max({size.x, size.y, size.z});
    // Scaling the longest side to L makes the height size.y * L / longest, which this keeps within
    // 0.6 of `room`. With a room of 9.5, a model 10 long and 4 high gets the full 9.5, while one 4
    // long and 5 high gets 5.7.
    return room * std::min(1.0f, tallestShare * longest / size.y);
}

GameObject& AddShowpiece(GameObject& parent, EVehicleId vehicle, float room) {
    auto& model = CVehicleModelController::Build(parent.CreateChild("Vehicle"), vehicle, LengthToFit(vehicle, room));
    model.Init({.particleType = EParticleType::Smoke});
    for (const Ref<MeshRenderer>& renderer : model.Renderers()) {
        renderer->Object().SetLayer(Layer::PlanarReflection);
    }
    return model.Object();
}

MeshPtr BuildPoolOfLight(float inner, float peak, float outer, float brightness) {
    MeshBuilder mesh;
    AddBand(mesh, inner, peak, Color::White);
    AddBand(mesh, peak, outer, Color::White);
    // Just the shared edge of the two bands is lit, and the light falls to black at `inner` and
    // `outer`. The 0.01 allows for rounding, so both radii must differ from `peak` by more than
    // that.
    return Faded(mesh, [=](Vec3 point) { return std::abs(glm::length(point) - peak) < 0.01f ? brightness : 0; });
}

MeshPtr BuildBeam(float radius, float topRadius, float height, float brightness) {
    constexpr int sides = 16;
    const Quat step = Euler({0, 360.0f / sides, 0});
    const Vec3 foot(0, 0, radius);
    const Vec3 top(0, height, topRadius);
    MeshBuilder mesh;
    mesh.Around(sides, [&] { mesh.Face({foot, step * foot, step * top, top}, Color::White); });
    return Faded(mesh, [=](Vec3 point) { return brightness * (1 - point.y / height); });
}

MeshPtr BuildSunburst(float radius) {
    MeshBuilder mesh;
    // The turn lasts as long as `upright` lives, so the flat shapes added below come out standing.
    const auto upright = mesh.Turned({}, {1, 0, 0}, -90);
    AddBand(mesh, 0.01f, radius * 0.6f, Color::White.Shaded(0.55f));
    mesh.Around(14, [&] {
        mesh.Face({{0, 0, 0}, {-0.1f * radius, 0, radius}, {0.1f * radius, 0, radius}}, Color::White.Shaded(0.5f));
    });
    // The centre keeps its colour and the rim goes black. The test uses distance from the origin,
    // which the turn does not change; the radius must be well above 0.17, or the halo's rim would
    // count as centre.
    return Faded(mesh, [](Vec3 point) { return glm::length(point) < 0.1f ? 1.0f : 0.0f; });
}

MeshRenderer& AddGlow(GameObject& parent, std::string name, MeshPtr mesh, Vec3 position, Color color) {
    MeshRenderer& glow = AddMesh(parent, std::move(name), std::move(mesh), GlowMaterial());
    glow.Object().SetLayer(Layer::Default);
    glow.GetTransform().SetLocalPosition(position);
    // The tint goes on this renderer, since the material is shared and a change there would
    // recolour the other glows.
    glow.properties.SetColor("_TintColor", color);
    return glow;
}

const MaterialPtr& GlowMaterial() {
    // Made on the first call and kept for the rest of the run.
    static const MaterialPtr glow = [] {
        const MaterialPtr material = Material::Create("Unlit");
        material->blend = Blend::Additive;
        material->SetKeyword("_NO_FOG", true);
        return material;
    }();
    return glow;
}

} // namespace crateStage

} // namespace tramvik
