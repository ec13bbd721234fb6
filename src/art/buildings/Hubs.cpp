#include "art/buildings/BuildingFamilies.h"
#include "art/buildings/BuildingLot.h"
#include "art/models/Props.h"

namespace tramvik::buildings {

using namespace palette;

namespace {

constexpr std::array LiveryColors{Red, Blue, Green, Yellow, Teal, Orange};
constexpr float YardHeight = BuildingLot::Ground + 0.02f;

/// `count` bays between two points of their middle line, of which the first `taken` hold something.
void AddBays(MeshBuilder& mesh, Vec3 first, Vec3 last, int count, int taken, float depth,
             FunctionRef<void(Color)> park) {
    const float width = glm::distance(first, last) / static_cast<float>(count - 1);
    int bay = 0;
    mesh.Row(count, first, last, [&] {
        mesh.Mirrored([&] { mesh.Patch({width / 2, 0.01f, 0}, {0.05f, depth}, White); });
        // Five shares no factor with any count in use, so the taken bays are scattered.
        if (bay * 5 % count < taken) {
            park(LiveryColors[bay % LiveryColors.size()]);
        }
        ++bay;
    });
}

/// A beam along x on two pairs of legs.
void AddGantry(MeshBuilder& mesh, Vec3 at, Vec3 size, Color color) {
    const auto frame = mesh.At(at);
    mesh.Mirrored([&] {
        mesh.Row(2, {size.x / 2, 0, -size.z / 2}, {size.x / 2, 0, size.z / 2},
                 [&] { mesh.Box({}, {0.16f, size.y, 0.16f}, color); });
        mesh.Box({size.x / 2, 0.08f, 0}, {0.24f, 0.2f, size.z + 0.4f}, Charcoal);
        mesh.Box({size.x / 2, size.y - 0.18f, 0}, {0.18f, 0.18f, size.z}, color);
    });
    mesh.Row(2, {0, size.y, -size.z * 0.3f}, {0, size.y, size.z * 0.3f},
             [&] { mesh.Box({}, {size.x + 0.5f, 0.2f, 0.16f}, color); });
    mesh.Box({-size.x * 0.15f, size.y + 0.05f, 0}, {0.6f, 0.4f, size.z * 0.7f}, White);
}

void AddStall(MeshBuilder& mesh, Color cloth) {
    mesh.Box({}, {0.85f, 0.3f, 0.5f}, Wood);
    mesh.Row(3, {-0.27f, 0.3f, -0.08f}, {0.27f, 0.3f, -0.08f}, [&] { mesh.Dome({}, 0.11f, 0.1f, cloth, 5); });
    mesh.Mirrored([&] { mesh.Cylinder({0.42f, 0, 0.2f}, 0.025f, 0.7f, White, 4); });
    int stripe = 0;
    mesh.Row(5, {-0.4f, 0.68f, 0.05f}, {0.4f, 0.68f, 0.05f},
             [&] { mesh.Gable({}, {0.2f, 0.2f, 0.75f}, stripe++ % 2 == 0 ? cloth : White); });
}

} // namespace

void TruckDepot(BuildingLot& lot) {
    MeshBuilder& mesh = lot.mesh;
    lot.Pave(Asphalt);
    const int docks = lot.Count(4, 6);
    const Vec2 hall(static_cast<float>(docks) * 1.1f + 0.3f, 2.8f);
    const Vec3 base(4.7f - hall.x / 2, 0, 1.75f);
    lot.Hall(base, hall, lot.Count(1, 2), lot.wall);
    lot.GarageDoors(base - Vec3(0, 0, hall.y / 2), hall.x - 0.3f, docks);
    mesh.Box(base + Vec3(0, 0.8f, -hall.y / 2 - 0.25f), {hall.x, 0.07f, 0.5f}, lot.accent);
    const Vec3 end((hall.x - 1.4f) / 2, 0, 0);
    const Vec3 apron(base.x, YardHeight, -0.7f);
    AddBays(mesh, apron - end, apron + end, docks, docks / 2 + 1, 1.9f,
            [&](Color cab) { props::Lorry(mesh, {}, 1.6f, cab); });

    const Vec2 office(2.2f, 2.2f);
    const Vec3 officeBase(base.x - (hall.x + office.x) / 2, 0, 2);
    lot.Emblem(lot.FlatRoof(lot.Block(officeBase, office, lot.Count(4, 8), Facade::Curtain, Glass), office), 1.2f);
    lot.Awning(officeBase - Vec3(0, 0, office.y / 2), 1.2f);

    const auto pumps = mesh.At({-3.5f, 0, -1.9f});
    mesh.Box({0, 0.85f, 0}, {2.1f, 0.16f, 1.5f}, lot.accent);
    mesh.Row(4, {-0.75f, 1.01f, 0}, {0.75f, 1.01f, 0},
             [&] { mesh.Taper({}, {0.44f, 0.16f, 1.4f}, {0.14f, 1.4f}, White); });
    mesh.Mirrored([&] {
        mesh.Cylinder({0.7f, 0, 0}, 0.05f, 0.85f, White, 4);
        mesh.Box({0.7f, 0, -0.25f}, {0.2f, 0.45f, 0.26f}, Red);
    });
}

void Airport(BuildingLot& lot) {
    MeshBuilder& mesh = lot.mesh;
    lot.Pave(Concrete);
    const Vec2 terminal(lot.Grown(4.6f, 7), 2.3f);
    const Vec3 base(4.6f - terminal.x / 2, 0, 0.7f);
    const Vec3 eaves = lot.Block(base, terminal, lot.Count(2, 3), Facade::Curtain, Glass);
    const int vaults = lot.Count(3, 5);
    const float span = (terminal.x + 0.3f) / static_cast<float>(vaults);
    const Vec3 end((terminal.x + 0.3f - span) / 2, 0, 0);
    mesh.Row(vaults, eaves - end, eaves + end,
             [&] { mesh.Taper({}, {span, 0.38f, 2.8f}, {span * 0.4f, 2.8f}, White); });
    lot.Awning(base - Vec3(0, 0, terminal.y / 2), 2.2f);
    mesh.Row(lot.Count(2, 4), base - end + Vec3(0, 0, 1.8f), base + end + Vec3(0, 0, 1.8f), [&] {
        mesh.Box({0, 0.35f, 0}, {0.35f, 0.35f, 1.4f}, lot.accent);
        mesh.Cylinder({0, 0, 0.55f}, 0.26f, 0.78f, White, 8);
    });

    const float tower = lot.Grown(2.4f, 3.8f);
    const Vec3 foot(-3.8f, 0, 1.8f);
    lot.FlatRoof(lot.Block(foot, {1.5f, 1.5f}, 1, Facade::Bands), {1.5f, 1.5f});
    mesh.Lathe(foot, {{0.45f, 0}, {0.28f, tower}, {0.6f, tower + 0.2f}}, White, 8);
    mesh.Lathe(foot + Vec3(0, tower + 0.2f, 0), {{0.56f, 0}, {0.7f, 0.45f}}, DarkGlass, 8);
    mesh.Cone(foot + Vec3(0, tower + 0.65f, 0), 0.78f, 0.3f, lot.accent);

    mesh.Patch({0, YardHeight, -2.2f}, {lot.width - 0.5f, 2.2f}, Asphalt);
    mesh.Mirrored([&] {
        AddBays(mesh, {1.2f, YardHeight, -2.7f}, {4.3f, YardHeight, -2.7f}, 6, lot.Count(2, 5), 1,
                [&](Color paint) { props::Car(mesh, {}, 0.8f, paint); });
    });
    props::Tree(mesh, {-4.3f, 0, -0.5f}, 1.1f);
    props::Tree(mesh, {-3.3f, 0, -0.5f}, 0.9f);
}

void Harbour(BuildingLot& lot) {
    MeshBuilder& mesh = lot.mesh;
    lot.Pave(Concrete);
    lot.Hall({-2.4f, 0, 1.9f}, {4.2f, 2.4f}, lot.Count(1, 2), lot.wall);
    lot.GarageDoors({-2.4f, 0, 0.7f}, 3.8f, 4);
    mesh.Row(lot.Count(2, 3), {0, 0, 0.4f}, {0, 0, 2.7f},
             [&] { lot.ContainerStack({1, 0.05f, 0}, {4.2f, 0.05f, 0}, 8); });
    mesh.Row(lot.Count(1, 3), {-3.2f, 0, -2}, {2.2f, 0, -2}, [&] {
        mesh.Around(2, [&] { mesh.Mirrored([&] { mesh.Box({0.6f, 0, 0.7f}, {0.16f, 2.2f, 0.16f}, Red); }); });
        mesh.Box({0, 2.1f, 0}, {1.4f, 0.16f, 1.6f}, Red);
        mesh.Box({0, 2.26f, -0.2f}, {0.4f, 0.25f, 2.5f}, White);
        mesh.Pyramid({0, 2.4f, 0.2f}, {0.3f, lot.Grown(0.6f, 1.1f), 0.9f}, Red);
    });
    mesh.Lathe({4.2f, 0, -2.7f}, {{0.42f, 0}, {0.26f, 2.2f}}, White);
    mesh.Cylinder({4.2f, 2.2f, -2.7f}, 0.22f, 0.3f, Paint::Glow(Lamp));
    mesh.Cone({4.2f, 2.5f, -2.7f}, 0.36f, 0.35f, Red);
}

void ContainerTerminal(BuildingLot& lot) {
    MeshBuilder& mesh = lot.mesh;
    lot.Pave(Concrete);
    int stack = 0;
    mesh.Row(3, {0, BuildingLot::Ground, -2}, {0, BuildingLot::Ground, 2.2f}, [&] {
        mesh.Row(7, {-0.6f, 0, 0}, {3.5f, 0, 0}, [&] {
            for (int tier = 0; tier <= stack * 7 % 3; ++tier) {
                props::Container(mesh, {0, 0.52f * static_cast<float>(tier), 0}, {0.56f, 0.52f, 1.5f},
                                 LiveryColors[(stack * 5 + tier) % LiveryColors.size()]);
            }
            stack += stack % 4 == 0 ? 2 : 1;
        });
    });
    AddGantry(mesh, {1.45f, 0, -1}, {5.7f, 2.7f, 1.1f}, lot.accent);
    AddGantry(mesh, {1.45f, 0, 2.2f}, {5.7f, 2.7f, 1.1f}, lot.accent);

    const Vec2 office(2.2f, 2);
    lot.FlatRoof(lot.Block({-3.4f, 0, 2}, office, 4, Facade::Bands), office);
    lot.Awning({-3.4f, 0, 1}, 1.2f);
    mesh.Patch({-3.4f, YardHeight, -1.5f}, {2.6f, 3.4f}, Asphalt);
    AddBays(mesh, {-4.2f, YardHeight, -1.4f}, {-2.6f, YardHeight, -1.4f}, 3, 2, 2,
            [&](Color box) { props::Lorry(mesh, {}, 1.6f, White, box); });
}

void MarketHall(BuildingLot& lot) {
    MeshBuilder& mesh = lot.mesh;
    lot.Pave(Stone);
    const Vec2 hall(6, 2.6f);
    const Vec3 eaves = lot.Block({0, 0, 1.3f}, hall, 3, Facade::Windows);
    lot.HipRoof(eaves, hall, 0.6f);
    const Vec3 drum = lot.Block({0, 0, 1.1f}, {2.2f, 3.1f}, 4, Facade::Windows, White);
    mesh.Box(drum, {2.4f, 0.12f, 3.3f}, Gold);
    mesh.Dome(drum, 1.1f, 1.15f, Glass, 10);
    lot.Emblem(drum + Vec3(0, 1.1f, 0));
    mesh.Gable(lot.Colonnade({0, 0, -0.7f}, 2, 1.1f, 4), {2.2f, 0.3f, 0.7f}, lot.accent);
    lot.Door({0, 0.1f, -0.45f}, 0.5f);

    int stall = 0;
    mesh.Mirrored([&] {
        mesh.Row(2, {1.7f, BuildingLot::Ground, -0.9f}, {2.75f, BuildingLot::Ground, -0.9f},
                 [&] { AddStall(mesh, LiveryColors[stall++]); });
        props::Crate(mesh, {1.7f, BuildingLot::Ground, -2.2f}, 0.4f);
        props::Barrel(mesh, {2.15f, BuildingLot::Ground, -2.3f}, 0.4f, Brown);
        props::Tree(mesh, {3, 0, -2.5f}, 1);
    });
    props::Fountain(mesh, {0, BuildingLot::Ground, -2}, 0.6f);
}

void FestivalHall(BuildingLot& lot) {
    MeshBuilder& mesh = lot.mesh;
    constexpr int gores = 12;
    constexpr float radius = 2.15f;
    lot.Pave(Sand);
    const float reach = radius * std::tan(Pi / gores);
    int gore = 0;
    const auto inTent = mesh.At({0, 0, 0.15f});
    mesh.Around(gores, [&] {
        const Color cloth = gore++ % 2 == 0 ? lot.accent : lot.wall;
        mesh.Panel({0, 0, 0.15f - radius}, {reach * 1.88f, 1.1f}, cloth);
        mesh.Panel({0, 0.92f, -radius}, {reach * 2, 0.2f}, Gold);
        const Vec3 left(-reach, 1.12f, -radius);
        const Vec3 right(reach, 1.12f, -radius);
        const Vec3 rise(0.4f, 1.65f, 0.4f);
        mesh.Face({left, left * rise, right * rise, right}, cloth);
        mesh.Face({left * rise, {0, 2.8f, 0}, right * rise}, cloth);
    });
    props::Flag(mesh, {0, 2.7f, 0}, 0.9f, lot.accent);
    mesh.Box({0, 0, -2.05f}, {1.1f, 0.85f, 0.5f}, Maroon);
    mesh.Taper({0, 0.85f, -2.05f}, {1.4f, 0.4f, 0.7f}, {0, 0.7f}, Gold);
    mesh.Mirrored([&] { props::Flag(mesh, {2.2f, 0, -2.2f}, 1.6f, Gold); });
    lot.Emblem({-2.35f, 0, 1.6f}, 1.1f);
}

} // namespace tramvik::buildings
