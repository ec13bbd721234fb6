#include "art/city/CityScenery.h"

#include "art/buildings/BuildingFamilies.h"
#include "art/city/CityModels.h"
#include "art/models/Props.h"
#include "platform/base/Numeric.h"
#include "platform/base/Random.h"

namespace tramvik::cityScenery {

using namespace palette;

namespace {

constexpr std::array Paintwork{Red, Blue, Orange, Green, White, Yellow, Teal};

float Spread(Random& random, float reach) {
    return reach * (2 * static_cast<float>(random.NextDouble()) - 1);
}

Color AnyPaint(Random& random) {
    return Paintwork[random.Next(static_cast<int>(Paintwork.size()))];
}

void AddCottage(MeshBuilder& mesh, Vec3 at, float yaw, const BuildingLook& look, int stage) {
    const auto frame = mesh.At(at, yaw);
    mesh.Append(*BuildingModels::Generate(look, {3, 3}, stage).mesh);
}

} // namespace

void AddFlowers(MeshBuilder& mesh, Vec3 at, Random& random) {
    constexpr std::array petals{White, Yellow, Pink, Leaf, Leaf};
    const Color color = petals[random.Next(static_cast<int>(petals.size()))];
    const auto frame = mesh.At({at.x, -0.025f, at.z}, Spread(random, 180), 0.75f + Spread(random, 0.25f));
    mesh.Face({{-1, 0, -0.3f}, {-0.8f, 0, 0.5f}, {0, 0, 0.8f}, {0.9f, 0, 0.5f}, {1.1f, 0, -0.2f}, {0.3f, 0, -0.7f}},
              Color::Lerp(Grass, Leaf, 0.3f));
    for (int flower = 0; flower < 5; ++flower) {
        const Vec3 stem(Spread(random, 0.75f), 0.02f, Spread(random, 0.5f));
        mesh.Face({stem + Vec3(-0.12f, 0, -0.07f), stem + Vec3(0, 0, 0.14f), stem + Vec3(0.12f, 0, -0.07f)}, color);
    }
}

void AddHedge(MeshBuilder& mesh, Vec3 at, Vec2 size) {
    mesh.Taper(at, {size.x, 0.38f, size.y}, size - 0.12f, Color::Lerp(Leaf, Needle, 0.45f));
}

void AddField(MeshBuilder& mesh, Vec3 at, Vec2 size, Color crop) {
    constexpr float furrow = 0.9f;
    mesh.Patch(at, size, Color::Lerp(Soil, crop, 0.35f));
    const Vec3 end(size.x / 2 - 0.6f, 0, 0);
    mesh.Row(ToInt(size.x / furrow), at - end, at + end,
             [&] { mesh.Taper({}, {0.68f, 0.2f, size.y - 0.5f}, {0.3f, size.y - 0.6f}, crop); });
}

void AddFarmstead(MeshBuilder& mesh, Vec3 at, float yaw) {
    const auto frame = mesh.At(at, yaw);
    mesh.Append(*BuildingModels::Generate({buildings::Ranch, Red, Slate}, {6, 4.5f}, 3).mesh);
    AddCottage(mesh, {-4.6f, 0, 0}, 0, {.build = buildings::House, .wall = White, .accent = Terracotta, .style = 1}, 1);
}

BuildingModel WindTurbine() {
    constexpr float height = 5.5f;
    MeshBuilder mast;
    mast.Lathe({}, {{0.22f, 0}, {0.1f, height}}, White, 6);
    mast.Box({0, height - 0.15f, 0.1f}, {0.3f, 0.3f, 0.7f}, White);
    MeshBuilder rotor;
    const auto upright = rotor.Turned({}, {1, 0, 0}, -90);
    rotor.Around(3, [&] { rotor.Slab({{-0.06f, 0}, {-0.06f, 2.2f}, {0.24f, 0.5f}, {0.06f, 0}}, 0, 0.05f, White); });
    return {.mesh = mast.Build(),
            .height = height,
            .moving = {{MovingPart::Motion::Spins, {0, height, -0.3f}, rotor.Build()}}};
}

void AddHill(MeshBuilder& mesh, Vec3 at, float radius, Random& random) {
    const float height = radius * (0.42f + Spread(random, 0.1f));
    const auto turned = mesh.At(at - Vec3(0, 0.1f, 0), Spread(random, 180));
    const auto sized = mesh.Stretched({}, {radius, height, radius * 0.8f});
    mesh.Lathe({}, {{1, 0}, {0.72f, 0.42f}, {0.42f, 0.72f}}, Color::Lerp(Grass, Leaf, 0.45f), 7);
    mesh.Lathe({0.04f, 0.6f, 0}, {{0.44f, 0}, {0.24f, 0.5f}, {0, 0.72f}}, Rock, 5);
}

void AddCarPark(MeshBuilder& mesh, Vec3 at, int bays, Random& random) {
    constexpr float bay = 0.62f;
    const Vec3 end(bay * static_cast<float>(bays - 1) / 2, 0, 0);
    const auto frame = mesh.At(at);
    mesh.Box({}, {end.x * 2 + 1.2f, 0.03f, 3.5f}, Pavement);
    mesh.Patch({0, 0.04f, 0}, {end.x * 2 + 1, 3.3f}, Asphalt);
    mesh.Row(2, {0, 0.05f, -1.1f}, {0, 0.05f, 1.1f}, [&] {
        mesh.Row(bays, -end, end, [&] {
            mesh.Patch({bay / 2, 0, 0}, {0.04f, 0.95f}, White);
            if (random.Next(5) < 2) {
                props::Car(mesh, {}, 0.8f, AnyPaint(random));
            }
        });
    });
}

void AddContainerYard(MeshBuilder& mesh, Vec3 at, Int2 stacks, Random& random) {
    constexpr Vec3 box{0.56f, 0.52f, 1.5f};
    const Vec3 end = Vec3(stacks.x - 1, 0, stacks.y - 1) * (box + Vec3(0.1f, 0, 0.45f)) / 2.0f;
    const auto frame = mesh.At(at);
    mesh.Row(stacks.y, {0, 0, -end.z}, {0, 0, end.z}, [&] {
        mesh.Row(stacks.x, {-end.x, 0, 0}, {end.x, 0, 0}, [&] {
            for (int tier = random.Next(4) - 1; tier >= 0; --tier) {
                mesh.Box({0, box.y * static_cast<float>(tier), 0}, box - Vec3(0, 0.02f, 0), AnyPaint(random));
            }
        });
    });
}

void AddPondGarden(MeshBuilder& mesh, Vec3 at) {
    const auto frame = mesh.At(at);
    mesh.Cylinder({0, -0.03f, 0}, 2.5f, 0.04f, Sand, 14);
    mesh.Patch({}, {7, 0.6f}, Sand);
    mesh.Patch({}, {0.6f, 7}, Sand);
    props::Pond(mesh, {0, -0.1f, 0}, 1.7f);
    props::Fountain(mesh, {0, 0.1f, 0}, 0.7f);
    int corner = 0;
    mesh.Around(4, [&] {
        props::Tree(mesh, {2.6f, 0, 2.5f}, 1.7f, corner++ == 2 ? Pink : Leaf);
        props::Bush(mesh, {1.2f, 0, 2.9f}, 0.3f, Needle);
        props::Bush(mesh, {2.9f, 0, 1.2f}, 0.26f, Lime);
        const auto diagonal = mesh.At({}, 45);
        mesh.Box({0, 0, 2.15f}, {0.7f, 0.18f, 0.22f}, Wood);
    });
}

void AddParasol(MeshBuilder& mesh, Vec3 at, Color color) {
    mesh.Cylinder(at, 0.025f, 0.7f, White, 3);
    mesh.Cone(at + Vec3(0, 0.6f, 0), 0.45f, 0.2f, color, 6);
    mesh.Patch(at + Vec3(0.1f, 0.06f, -0.5f), {0.6f, 0.28f}, White);
}

void AddSailingBoat(MeshBuilder& mesh, Vec3 at, float yaw, Color sail) {
    const auto frame = mesh.At(at, yaw);
    mesh.Slab({{-0.25f, -0.7f}, {-0.32f, 0.2f}, {0, 0.95f}, {0.32f, 0.2f}, {0.25f, -0.7f}}, 0, 0.22f, White);
    mesh.Patch({0, 0.23f, -0.2f}, {0.38f, 0.8f}, Wood);
    mesh.Profile({{-0.65f, 0.4f}, {0.15f, 1.9f}, {0.15f, 0.4f}}, 0.03f, White);
    mesh.Profile({{0.22f, 0.35f}, {0.22f, 1.6f}, {0.85f, 0.35f}}, 0.03f, sail);
}

void AddLighthouseIsle(MeshBuilder& mesh, Vec3 at) {
    const auto frame = mesh.At(at);
    mesh.Cylinder({}, 3.3f, 0.03f, Color::Lerp(Water, Snow, 0.35f), 9);
    mesh.Lathe({}, {{2.6f, 0}, {2, 0.45f}}, Sand, 9);
    mesh.Lathe({0.2f, 0.4f, 0.2f}, {{1.6f, 0}, {1.3f, 0.25f}}, Grass, 7);
    props::Rock(mesh, {-2, 0, -0.9f}, 0.8f);
    mesh.Lathe({0, 0.6f, 0}, {{0.55f, 0}, {0.34f, 3}}, White);
    mesh.Lathe({0, 1.3f, 0}, {{0.52f, 0}, {0.48f, 0.55f}}, Red);
    mesh.Lathe({0, 2.5f, 0}, {{0.44f, 0}, {0.4f, 0.55f}}, Red);
    mesh.Cylinder({0, 3.6f, 0}, 0.28f, 0.4f, Paint::Glow(Lamp));
    mesh.Cone({0, 4, 0}, 0.48f, 0.45f, Red);
}

MeshPtr PreviewGround() {
    MeshBuilder mesh;
    Random random(4);
    mesh.Around(90, [&] { AddFlowers(mesh, {0, 0, 22 + Spread(random, 16)}, random); });
    mesh.Patch({0, -0.04f, 0}, {600, 600}, Grass);
    return mesh.Build();
}

MeshPtr PreviewPark() {
    constexpr Vec3 plot{0, 0, -3};
    MeshBuilder mesh(MeshBuilder::Undersides::Drop);
    Random random(5);
    for (int tries = 0; tries < 420; ++tries) {
        const Vec3 at(Spread(random, 50), 0, Spread(random, 50));
        const bool isByStreet = at.z > 0 && std::abs(at.x) < 2;
        // Nothing tall stands where the camera circles.
        if (!isByStreet && glm::distance(at, plot) > (at.z < 0 ? 8 : 15)) {
            cityModels::AddWildTree(mesh, at, random);
        }
    }
    mesh.Mirrored([&] {
        mesh.Row(8, {0.75f, 0, 1.5f}, {0.75f, 0, 29.5f}, [&] {
            props::Lamp(mesh, {}, 0.9f);
            AddHedge(mesh, {0.2f, 0, 2}, {0.35f, 2.6f});
        });
    });
    return mesh.Build();
}

} // namespace tramvik::cityScenery
