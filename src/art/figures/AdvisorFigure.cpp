#include "art/figures/AdvisorFigure.h"

#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "engine/math/Math.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"

namespace tramvik {
namespace {

using namespace palette;

struct AdvisorOutfit {
    Color skin;
    Color coat;
    Color tie;
    Color hair;
    Color hat;
    float hatHeight;
    float brim;
    enum { Short, Long, Bearded } cut;
};

// clang-format off
constexpr std::array<AdvisorOutfit, 5> AdvisorOutfits{{
    // skin                coat      tie     hair      hat       height brim   cut
    {Color::Hex(0xF2C29B), Orange,   White,  Brown,    Yellow,   0.26f, 0.44f, AdvisorOutfit::Long},
    {Color::Hex(0xE0AC83), Olive,    Red,    Concrete, Maroon,   0.34f, 0.36f, AdvisorOutfit::Bearded},
    {Color::Hex(0xA8704A), Navy,     Gold,   Charcoal, Charcoal, 0.42f, 0.52f, AdvisorOutfit::Short},
    {Color::Hex(0xF2C29B), Blue,     Red,    Brown,    Navy,     0.18f, 0.46f, AdvisorOutfit::Long},
    {Color::Hex(0xF2C29B), White,    Teal,   Brown,    Teal,     0.26f, 0.44f, AdvisorOutfit::Bearded},
}};
// clang-format on

GameObject& AddFigurePart(GameObject& parent, std::string name, Vec3 pivot, FunctionRef<void(MeshBuilder&)> draw) {
    MeshBuilder mesh;
    draw(mesh);
    GameObject& part = parent.CreateChild(std::move(name));
    part.GetTransform().SetLocalPosition(pivot);
    part.Add<MeshRenderer>().SetMesh(mesh.Build());
    return part;
}

void DrawAdvisorBody(MeshBuilder& mesh, const AdvisorOutfit& outfit) {
    mesh.Mirrored([&] {
        mesh.Cylinder({0.15f, 0, 0}, 0.13f, 0.55f, Slate, 8);
        mesh.Box({0.15f, 0, -0.06f}, {0.24f, 0.12f, 0.38f}, Charcoal);
    });
    const auto flattened = mesh.Stretched({0, 0.5f, 0}, {1, 1, 0.72f});
    // Long enough to reach below a bubble of speech.
    mesh.Lathe({}, {{0.37f, -0.26f}, {0.33f, 0}, {0.38f, 0.3f}, {0.36f, 0.6f}, {0.14f, 0.75f}}, outfit.coat, 12);
    mesh.Taper({0, 0.25f, -0.37f}, {0.13f, 0.4f, 0.06f}, {0.07f, 0.06f}, outfit.tie, {0, 0.02f});
}

void DrawAdvisorHead(MeshBuilder& mesh, const AdvisorOutfit& outfit) {
    mesh.Lathe({}, {{0.08f, -0.03f}, {0.22f, 0.02f}, {0.3f, 0.1f}, {0.325f, 0.18f}, {0.35f, 0.34f}, {0.32f, 0.6f}},
               outfit.skin, 18);
    mesh.Cylinder({0, 0.3f, 0.06f}, 0.34f, 0.28f, outfit.hair, 12);
    const bool isSmall = outfit.cut == AdvisorOutfit::Long;
    mesh.Ball({0, 0.27f, isSmall ? -0.335f : -0.345f}, isSmall ? 0.034f : 0.055f, outfit.skin.Shaded(0.94f), 8);
    mesh.Mirrored([&] {
        mesh.Ball({0.35f, 0.3f, 0}, 0.07f, outfit.skin);
        mesh.Box({0.13f, 0.46f, -0.31f}, {0.13f, 0.03f, 0.04f}, outfit.hair);
    });
    if (outfit.cut == AdvisorOutfit::Bearded) {
        mesh.Lathe({0, -0.1f, -0.12f}, {{0.05f, 0}, {0.22f, 0.22f}}, outfit.hair, 8);
    } else if (outfit.cut == AdvisorOutfit::Long) {
        mesh.Lathe({0, -0.12f, 0.16f}, {{0.22f, 0}, {0.36f, 0.2f}, {0.36f, 0.6f}}, outfit.hair, 12);
        mesh.Mirrored([&] {
            mesh.Lathe({0.36f, -0.16f, 0.02f}, {{0.05f, 0}, {0.12f, 0.16f}, {0.1f, 0.5f}, {0.04f, 0.72f}}, outfit.hair,
                       7);
            mesh.Ball({0.39f, 0.12f, -0.1f}, 0.04f, Gold);
            const auto blush = mesh.Stretched({0.2f, 0.21f, -0.262f}, {1, 0.7f, 0.35f});
            mesh.Ball({}, 0.062f, Color::Lerp(outfit.skin, Pink, 0.35f), 9);
        });
        mesh.Lathe({0, 0.49f, 0}, {{0.345f, 0}, {0.36f, 0.03f}, {0.34f, 0.1f}}, outfit.hair, 12);
    }
    mesh.Cylinder({0, 0.55f, -0.04f}, outfit.brim, 0.04f, outfit.hat, 14);
    mesh.Lathe({0, 0.57f, 0}, {{0.35f, 0}, {0.3f, outfit.hatHeight * 0.75f}, {0.16f, outfit.hatHeight}}, outfit.hat,
               12);
}

void DrawAdvisorEyes(MeshBuilder& mesh) {
    mesh.Mirrored([&] {
        const auto tall = mesh.Stretched({0.135f, 0, 0.012f}, {1, 1.2f, 0.6f});
        mesh.Ball({}, 0.078f, White, 10);
        mesh.Ball({-0.012f, -0.004f, -0.052f}, 0.052f, Charcoal, 10);
    });
    // The same light falls into both.
    for (const float x : {0.105f, -0.14f}) {
        mesh.Ball({x, 0.036f, -0.052f}, 0.017f, White, 7);
    }
}

/// Its corners go up, and back with the cheeks.
void DrawAdvisorSmile(MeshBuilder& mesh) {
    constexpr int Parts = 6;
    constexpr float Width = 0.22f;
    const auto point = [](int i) {
        const float x = Width * (static_cast<float>(i) / Parts - 0.5f);
        return Vec3(x, 4.2f * x * x - 0.03f, 1.2f * x * x);
    };
    for (int i = 0; i < Parts; ++i) {
        mesh.Rod(point(i), point(i + 1), 0.013f, Maroon, 6);
    }
}

} // namespace

AdvisorFigure& AdvisorFigure::Build(GameObject& root, EAnimaModelId id) {
    const AdvisorOutfit& outfit = AdvisorOutfits.at(ToUnderlying(id) - 1);
    const auto drawArm = [&](MeshBuilder& mesh) {
        mesh.Lathe({}, {{0.09f, -0.48f}, {0.11f, 0}, {0, 0.08f}}, outfit.coat, 8);
        mesh.Ball({0, -0.53f, 0}, 0.1f, outfit.skin);
    };
    auto& figure = root.Add<AdvisorFigure>();
    AddFigurePart(root, "Body", {}, [&](MeshBuilder& mesh) { DrawAdvisorBody(mesh, outfit); });
    figure.leftArm = AddFigurePart(root, "LeftArm", {0.42f, 1.08f, 0}, drawArm).GetTransform();
    figure.rightArm = AddFigurePart(root, "RightArm", {-0.42f, 1.08f, 0}, drawArm).GetTransform();

    GameObject& head =
        AddFigurePart(root, "Head", {0, 1.2f, 0}, [&](MeshBuilder& mesh) { DrawAdvisorHead(mesh, outfit); });
    figure.head = head.GetTransform();
    figure.eyes = AddFigurePart(head, "Eyes", {0, 0.37f, -0.31f}, DrawAdvisorEyes).GetTransform();
    figure.mouth = AddFigurePart(head, "Mouth", {0, 0.18f, -0.32f}, DrawAdvisorSmile).GetTransform();
    return figure;
}

void AdvisorFigure::Update() {
    constexpr float secondsBetweenBlinks = 3.2f;
    clock += Time::UnscaledDelta();
    liveliness = CMath::MoveTowards(liveliness, talking ? 1 : 0, 4 * Time::UnscaledDelta());

    const float breath = std::sin(clock * 2);
    head->SetLocalRotation(Euler({breath * 2 + liveliness * 4 * std::sin(clock * 7), 6 * std::sin(clock * 0.7f), 0}));
    eyes->SetLocalScale({1, CMath::Repeat(clock + 1, secondsBetweenBlinks) < 0.12f ? 0.15f : 1, 1});
    mouth->SetLocalScale({1, 1 + liveliness * 1.5f * std::abs(std::sin(clock * 11)), 1});
    leftArm->SetLocalRotation(Euler({liveliness * 20, 0, 8 + breath * 2}));
    rightArm->SetLocalRotation(
        Euler({liveliness * (65 + 15 * std::sin(clock * 4)), 0, -8 - breath * 2 - liveliness * 3}));
}

} // namespace tramvik
