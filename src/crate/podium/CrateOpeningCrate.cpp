#include "crate/podium/CrateOpeningCrate.h"

#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "art/pictures/IconLooks.h"
#include "crate/scene/CrateStage.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"

namespace tramvik {
namespace {

constexpr Vec3 CrateBodySize{1.2f, 0.57f, 0.8f};
constexpr Vec3 CrateHinge{0, CrateBodySize.y, CrateBodySize.z / 2};
constexpr float CrateStrapX = 0.42f;

MeshPtr BuildCrateBody() {
    MeshBuilder mesh;
    mesh.Box({}, CrateBodySize - 0.03f, Paint::Body(palette::Grey));
    mesh.Row(3, {}, {0, 0.34f, 0},
             [&] { mesh.Box({}, {CrateBodySize.x, 0.155f, CrateBodySize.z}, Paint::Body(palette::White)); });
    mesh.Box({0, 0.5f, 0}, {1.25f, 0.07f, 0.85f}, palette::Slate);
    mesh.Patch({0, 0.575f, 0}, {1.14f, 0.74f}, Paint::Glow(palette::Lamp));
    mesh.Mirrored([&] {
        mesh.Box({CrateStrapX, 0, 0}, {0.14f, CrateBodySize.y, 0.88f}, palette::Chrome);
        mesh.Row(3, {CrateStrapX, 0.1f, 0}, {CrateStrapX, 0.44f, 0},
                 [&] { mesh.Rod({0, 0, -0.46f}, {0, 0, 0.46f}, 0.028f, palette::Gold, 6); });
        mesh.Rod({0.64f, 0.34f, -0.16f}, {0.64f, 0.34f, 0.16f}, 0.035f, palette::Gold, 6);
    });
    mesh.Box({0, 0.32f, -0.42f}, {0.24f, 0.25f, 0.1f}, palette::Gold);
    mesh.Box({0, 0.38f, -0.43f}, {0.05f, 0.12f, 0.1f}, palette::Charcoal);
    return mesh.Build();
}

/// About its hinge.
MeshPtr BuildCrateLid() {
    MeshBuilder mesh;
    const auto middle = mesh.At({0, 0, -CrateHinge.z});
    mesh.Box({}, {1.25f, 0.04f, 0.85f}, palette::Slate);
    mesh.Taper({0, 0.04f, 0}, {1.22f, 0.25f, 0.82f}, {1.22f, 0.5f}, Paint::Body(Color::White));
    mesh.Mirrored([&] { mesh.Taper({CrateStrapX, 0.01f, 0}, {0.14f, 0.3f, 0.9f}, {0.14f, 0.54f}, palette::Chrome); });
    mesh.Box({0, 0.01f, -0.42f}, {0.16f, 0.1f, 0.1f}, palette::Gold);
    return mesh.Build();
}

ParticleSettings FlyingBoards() {
    MeshBuilder board;
    board.Box({}, {1, 0.08f, 0.3f}, Color::White);
    ParticleSettings settings{.loop = false, .playOnEnable = false, .rateOverTime = 0, .bursts = {{0, 22}}};
    settings.shape = {.radius = 0.4f, .angle = 75};
    settings.life = {0.7f, 1.1f};
    settings.speed = {2.0f, 4.0f};
    settings.size = {0.25f, 0.5f};
    settings.rotation = {0.0f, 360.0f};
    settings.spin = {-500.0f, 500.0f};
    settings.acceleration = {0, -6, 0};
    settings.sizeOverLife = Curve{{0, 1}, {0.7f, 1}, {1, 0}};
    settings.mesh = board.Build();
    return settings;
}

} // namespace

CCrateOpeningCrate& CCrateOpeningCrate::Build(GameObject& root) {
    auto& crate = root.Add<CCrateOpeningCrate>();
    crate.body = crateStage::AddMesh(root, "Box", BuildCrateBody());
    crate.body->properties.SetFloat("_EmissiveIntensity", 1);
    GameObject& box = crate.body->Object();
    box.GetTransform().SetLocalRotation(Euler({0, 18, 0}));
    crate.lid = crateStage::AddMesh(box, "Lid", BuildCrateLid());
    crate.lid->GetTransform().SetLocalPosition(CrateHinge);
    crate.light = crateStage::AddGlow(box, "Light", crateStage::BuildBeam(0.4f, 1.3f, 1.7f, 0.55f),
                                      {0, CrateBodySize.y, 0}, palette::Yellow);
    crate.boards = root.CreateChild("Boards").Add<ParticleSystem>(FlyingBoards());
    crate.boards->GetTransform().SetLocalPosition({0, CrateBodySize.y / 2, 0});
    crate.SetShown(false);
    return crate;
}

void CCrateOpeningCrate::SetReward(ERewardId reward) {
    const Color color = CrateColor(reward);
    body->properties.SetColor("_TrafficColor", color);
    lid->properties.SetColor("_TrafficColor", color.Shaded(1.12f));
    boards->color = {color, color.Shaded(0.7f)};
}

void CCrateOpeningCrate::SetShown(bool shown) {
    for (const Ref<MeshRenderer>& part : {body, lid, light}) {
        part->SetEnabled(shown);
    }
}

void CCrateOpeningCrate::Shatter() {
    if (body->IsEnabled()) {
        boards->Play();
    }
}

} // namespace tramvik
