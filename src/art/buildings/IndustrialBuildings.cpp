#include "art/buildings/BuildingFamilies.h"
#include "art/buildings/BuildingLot.h"
#include "platform/base/Numeric.h"

namespace tramvik::buildings {

using namespace palette;

namespace {

void AddConveyor(MeshBuilder& mesh, Vec3 from, Vec3 to) {
    mesh.Rod(from, to, 0.13f, Slate);
    mesh.Cylinder({to.x, 0, to.z}, 0.05f, to.y, Grey, 4);
}

void AddSawteeth(MeshBuilder& mesh, Vec3 eaves, Vec2 size, int count) {
    const float tooth = size.x / static_cast<float>(count);
    const Vec3 end((size.x - tooth) / 2, 0, 0);
    mesh.Row(count, eaves - end, eaves + end, [&] {
        mesh.Taper({}, {tooth, 0.5f, size.y + 0.1f}, {0, size.y + 0.1f}, Slate, {tooth / 2, 0});
        mesh.Box({tooth / 2, 0.1f, 0}, {0.04f, 0.3f, size.y - 0.2f}, Glass);
    });
}

void AddGables(BuildingLot& lot, Vec3 eaves, Vec2 size, int count) {
    const float width = size.x / static_cast<float>(count);
    for (int i = 0; i < count; ++i) {
        const float x = (static_cast<float>(i) + 0.5f) * width - size.x / 2;
        lot.GableRoof(eaves + Vec3(x, 0, 0), {width, size.y}, 0.45f, false);
    }
}

/// With tanks on the lower roof beside it.
void AddUpperHall(BuildingLot& lot, Vec3 eaves, Vec2 size) {
    const Vec3 roof = lot.FlatRoof(eaves, size);
    const Vec2 upper(size.x * 0.5f, size.y * 0.8f);
    const Vec3 place = roof - Vec3(size.x * 0.2f, 0, 0);
    lot.FlatRoof(lot.Block(place, upper, 2, Facade::Bands), upper);
    lot.mesh.Row(2, roof + Vec3(size.x * 0.25f, 0, -size.y * 0.22f), roof + Vec3(size.x * 0.25f, 0, size.y * 0.22f),
                 [&] { props::Tank(lot.mesh, {}, size.y * 0.16f, 0.6f, lot.accent); });
}

/// The families that follow are drawn for a plot of 4 x 3, and scaled to fit.
MeshBuilder::Frame FitToPlot(BuildingLot& lot) {
    return lot.mesh.At({}, 0, std::min(lot.width / 4, lot.depth / 3));
}

} // namespace

void Works(BuildingLot& lot) {
    lot.Pave(Concrete);
    const Vec2 size(lot.width * 0.66f, lot.depth * 0.55f);
    const Vec3 base(-lot.width * 0.1f, 0, lot.depth * 0.14f);
    const Vec3 eaves = lot.Block(lot.Block(base, size, 2, Facade::Blank), size, lot.Count(1, 2), Facade::Windows);
    const int gates = 2 + ToInt(size.x / 2);
    switch (lot.style % 3) {
    case 1:
        AddGables(lot, eaves, size, gates);
        break;
    case 2:
        AddUpperHall(lot, eaves, size);
        break;
    default:
        AddSawteeth(lot.mesh, eaves, size, gates);
    }
    lot.GarageDoors(base - Vec3(0, 0, size.y / 2), size.x, gates);
    for (int i = 0; i < lot.Count(1, 3); ++i) {
        const float back = lot.depth * (0.32f - 0.2f * static_cast<float>(i));
        lot.Chimney({lot.width * 0.36f, 0, back}, lot.width * 0.055f,
                    lot.Grown(2.2f, 3) + back * 0.4f + lot.width * 0.1f);
    }
    const float yard = 0.62f - lot.depth / 2;
    lot.ContainerStack({-lot.width * 0.38f, 0.05f, yard}, {-lot.width * 0.08f, 0.05f, yard}, lot.Count(2, 3));
    lot.Emblem({lot.width * 0.2f, 0.05f, yard + 0.1f}, lot.width / 4.5f);
}

void Depot(BuildingLot& lot) {
    lot.Pave(Concrete);
    const Vec2 size(lot.width - lot.Grown(1.4f, 0.6f), lot.depth * 0.52f);
    const float height = lot.Grown(0.9f, 1.6f);
    lot.Shed({0, 0, lot.depth * 0.16f}, size, height);
    lot.Emblem({0, height + size.y * 0.15f, lot.depth * 0.16f});
    const float yard = 0.6f - lot.depth / 2;
    lot.ContainerStack({0.5f - lot.width / 2, 0.05f, yard}, {-0.3f, 0.05f, yard}, lot.Count(1, 3));
    props::Car(lot.mesh, {lot.width * 0.3f, 0.05f, yard}, 0.8f, lot.accent);
}

void Hangar(BuildingLot& lot) {
    lot.Pave(Concrete);
    const float half = lot.width / 2 - lot.Grown(0.9f, 0.4f);
    const float height = lot.Grown(1.2f, 1.9f);
    const float front = 0.9f - lot.depth / 2;
    const auto upright = lot.mesh.At({0, 0, front});
    const auto across = lot.mesh.At({}, 90);
    const float length = lot.depth - 1.2f;
    lot.mesh.Profile({{-half, 0},
                      {-half * 0.9f, height * 0.55f},
                      {-half * 0.45f, height},
                      {half * 0.45f, height},
                      {half * 0.9f, height * 0.55f},
                      {half, 0}},
                     length, lot.wall, -length / 2);
    lot.mesh.Profile(
        {{-half * 0.7f, 0}, {-half * 0.7f, height * 0.65f}, {half * 0.7f, height * 0.65f}, {half * 0.7f, 0}}, 0.08f,
        lot.accent);
    lot.Emblem({-length / 2, height, 0});
}

void Refinery(BuildingLot& lot) {
    lot.Pave(Concrete);
    const auto fitted = FitToPlot(lot);
    const float height = lot.Grown(0.7f, 1.3f);
    props::Tank(lot.mesh, {-1.2f, 0, 0.65f}, 0.58f, height, lot.accent);
    props::Tank(lot.mesh, {0.1f, 0, 0.65f}, 0.58f, height * 1.25f, lot.accent);
    lot.mesh.Ball({-1.2f, 0.55f, -0.7f}, 0.52f, lot.wall, 10);
    lot.FlatRoof(lot.Block({0.4f, 0, -0.75f}, {1.5f, 0.8f}, 1, Facade::Bands), {1.5f, 0.8f});
    lot.mesh.Rod({-1.2f, height * 0.5f, 0}, {1.4f, height * 0.5f, 0}, 0.06f, Yellow, 6);
    lot.mesh.Row(2, {1.35f, 0, 0}, {1.35f, 0, 0.85f}, [&] {
        lot.mesh.Lathe({}, {{0.24f, 0}, {0.24f, height * 1.9f}, {0.06f, height * 2.1f}}, Chrome, 8);
        lot.mesh.Row(3, {0, height * 0.6f, 0}, {0, height * 1.7f, 0},
                     [&] { lot.mesh.Cylinder({}, 0.32f, 0.06f, lot.accent, 8); });
    });
    lot.Emblem({0.1f, 0.5f, -0.75f}, 0.7f);
}

void Silos(BuildingLot& lot) {
    lot.Pave(Concrete);
    const auto fitted = FitToPlot(lot);
    const float height = lot.Grown(1.3f, 2.6f);
    lot.mesh.Row(3, {-1.15f, 0, 0.7f}, {1.15f, 0, 0.7f}, [&] { props::Tank(lot.mesh, {}, 0.52f, height, lot.accent); });
    lot.mesh.Box({0, height + 0.1f, 0.7f}, {2.6f, 0.18f, 0.25f}, Slate);
    lot.Shed({-0.6f, 0, -0.55f}, {2, 1}, 0.75f);
    AddConveyor(lot.mesh, {1.4f, 0.1f, -1.1f}, {1.15f, height, 0.2f});
    lot.Emblem({-0.6f, 0.9f, -0.55f}, 0.7f);
}

void Yard(BuildingLot& lot) {
    lot.Pave(Sand);
    const auto fitted = FitToPlot(lot);
    lot.Shed({-0.95f, 0, 0.7f}, {1.6f, 1.1f}, lot.Grown(0.75f, 1.2f));
    props::Crane(lot.mesh, {0.6f, 0, 0.75f}, lot.Grown(2, 3.6f), 1.3f);
    props::Heap(lot.mesh, {1.1f, 0, -0.6f}, {1.2f, lot.Grown(0.4f, 0.8f), 1.2f}, Rock);
    lot.ContainerStack({-1.5f, 0.05f, -0.7f}, {-0.1f, 0.05f, -0.7f}, lot.Count(2, 4));
    lot.Emblem({-0.95f, lot.Grown(0.9f, 1.35f), 0.7f}, 0.7f);
}

void FuelStop(BuildingLot& lot) {
    lot.Pave(Asphalt);
    const auto fitted = FitToPlot(lot);
    lot.Emblem(lot.FlatRoof(lot.Block({0, 0, 0.85f}, {2.8f, 0.9f}, lot.Count(2, 4), Facade::Bands), {2.8f, 0.9f}));
    lot.mesh.Box({0, 0.8f, -0.55f}, {2.9f, 0.16f, 1.2f}, lot.accent);
    lot.mesh.Patch({0, 0.97f, -0.55f}, {2.7f, 1}, White);
    lot.mesh.Row(3, {-1.1f, 0, -0.7f}, {1.1f, 0, -0.7f}, [&] {
        lot.mesh.Cylinder({}, 0.05f, 0.8f, White, 4);
        lot.mesh.Box({0, 0, -0.2f}, {0.18f, 0.4f, 0.24f}, lot.accent);
    });
    props::Car(lot.mesh, {0.55f, 0.06f, -0.9f}, 0.8f, Yellow);
}

void WaterTower(BuildingLot& lot) {
    lot.Garden();
    const float height = lot.Grown(1.4f, 3);
    props::Lattice(lot.mesh, {}, 1.3f, 0.8f, height, Grey);
    lot.mesh.Lathe({0, height, 0}, {{0.5f, 0}, {0.9f, 0.3f}, {0.9f, 1}}, lot.wall, 12);
    lot.mesh.Cone({0, height + 1, 0}, 1, 0.5f, lot.accent, 12);
}

void WindFarm(BuildingLot& lot) {
    lot.Garden();
    const float height = lot.Grown(2.2f, 3.8f);
    lot.mesh.Row(lot.Count(1, 2), {-1.2f, 0, 0}, {1.2f, 0, 0.3f}, [&] {
        lot.mesh.Lathe({}, {{0.16f, 0}, {0.07f, height}}, White, 8);
        lot.mesh.Box({0, height - 0.1f, 0.05f}, {0.2f, 0.2f, 0.5f}, lot.accent);
        if (lot.style == BuildingLook::Still) {
            return;
        }
        const auto upright = lot.mesh.Turned({0, height, -0.22f}, {1, 0, 0}, -90);
        lot.Moving(MovingPart::Motion::Spins, [](MeshBuilder& rotor) {
            rotor.Around(
                3, [&] { rotor.Slab({{-0.04f, 0}, {-0.04f, 1.15f}, {0.15f, 0.3f}, {0.04f, 0}}, 0, 0.04f, White); });
        });
    });
}

void OilField(BuildingLot& lot) {
    lot.Pave(Sand);
    const auto fitted = FitToPlot(lot);
    props::Lattice(lot.mesh, {-1.2f, 0, 0.7f}, 0.9f, 0.2f, lot.Grown(1.8f, 3), Red);
    props::Tank(lot.mesh, {1.1f, 0, 0.75f}, 0.5f, 0.7f, lot.accent);
    lot.mesh.Row(2, {-0.95f, 0, -0.7f}, {0.9f, 0, -0.6f}, [&] {
        lot.mesh.Box({}, {1.4f, 0.12f, 0.45f}, Slate);
        lot.mesh.Pyramid({}, {0.45f, 0.85f, 0.35f}, lot.accent);
        lot.mesh.Rod({0.55f, 0.68f, 0}, {-0.55f, 0.98f, 0}, 0.07f, Charcoal);
        lot.mesh.Taper({-0.6f, 0.72f, 0}, {0.1f, 0.42f, 0.15f}, {0.28f, 0.15f}, Yellow);
        lot.mesh.Cylinder({-0.62f, 0, 0}, 0.025f, 0.75f, Chrome, 4);
        lot.mesh.Rod({0.5f, 0.4f, -0.12f}, {0.5f, 0.4f, 0.12f}, 0.26f, Red, 8);
    });
}

void Mine(BuildingLot& lot) {
    lot.Pave(Soil);
    const auto fitted = FitToPlot(lot);
    const float height = lot.Grown(1.6f, 2.5f);
    props::Rock(lot.mesh, {-1.1f, 0, 0.55f}, 0.8f);
    props::Lattice(lot.mesh, {0.2f, 0, 0.6f}, 0.8f, 0.45f, height, Red);
    lot.mesh.Rod({0.2f, height + 0.2f, 0.5f}, {0.2f, height + 0.2f, 0.7f}, 0.34f, Charcoal, 10);
    lot.mesh.Rod({0.3f, height, 0.6f}, {1.4f, 0.8f, 0.6f}, 0.06f, Red);
    lot.mesh.Gable(lot.Block({1.3f, 0, 0.6f}, {1, 1.1f}, 2, Facade::Windows), {1.1f, 0.3f, 1.25f}, Slate);
    AddConveyor(lot.mesh, {0.2f, 0.3f, 0.3f}, {-0.7f, 1, -0.5f});
    props::Heap(lot.mesh, {-0.9f, 0, -0.65f}, {1.5f, 0.8f, 1.2f}, lot.accent);
    lot.mesh.Row(2, {0.6f, 0.05f, -0.8f}, {1.3f, 0.05f, -0.8f},
                 [&] { AddLoad(lot.mesh, Load::Tipper, {}, {0.55f, 0.45f, 0.45f}, Yellow); });
}

void Quarry(BuildingLot& lot) {
    lot.Pave(Sand);
    const auto fitted = FitToPlot(lot);
    for (int step = 0; step < 4; ++step) {
        const auto rise = static_cast<float>(step);
        const Color stone = Color::Lerp(lot.accent, White, step % 2 == 0 ? 0.0f : 0.2f);
        const Vec3 size(3.6f - 0.55f * rise, 0.33f, 1.6f - 0.33f * rise);
        lot.mesh.Taper({-0.12f * rise, 0.33f * rise, 1.35f - size.z / 2}, size, {size.x - 0.15f, size.z - 0.1f}, stone);
    }
    props::Crane(lot.mesh, {-1.3f, 0, -0.7f}, 2, 1.4f);
    props::Heap(lot.mesh, {1.2f, 0, -0.8f}, {1.1f, 0.6f, 0.9f}, lot.accent);
    lot.mesh.Row(3, {-0.7f, 0, -0.9f}, {0.2f, 0, -0.7f}, [&] { lot.mesh.Box({}, Vec3(0.34f), lot.accent); });
}

void Farm(BuildingLot& lot) {
    lot.Pave(Grass);
    const auto fitted = FitToPlot(lot);
    lot.mesh.Gable(lot.Block({-1.1f, 0, 0.8f}, {1.3f, 0.9f}, 2, Facade::Blank), {1.45f, 0.5f, 1.1f}, Slate);
    lot.Door({-1.1f, 0, 0.35f}, 0.5f);
    props::Tank(lot.mesh, {0, 0, 0.9f}, 0.3f, 1.4f, lot.wall);
    props::Tree(lot.mesh, {1.3f, 0, 0.95f}, 1.1f);
    lot.mesh.Patch({0, 0.05f, -0.6f}, {3.5f, 1.45f}, Soil);
    lot.mesh.Row(5, {0, 0, -1.17f}, {0, 0, -0.03f},
                 [&] { lot.mesh.Taper({}, {3.3f, 0.2f, 0.22f}, {3.25f, 0.1f}, lot.accent); });
}

void Ranch(BuildingLot& lot) {
    lot.Pave(Grass);
    const auto fitted = FitToPlot(lot);
    lot.Shed({-0.4f, 0, 0.85f}, {2.4f, 0.9f}, 0.75f);
    props::Tank(lot.mesh, {1.35f, 0, 0.9f}, 0.3f, 1.3f, lot.wall);
    props::Fence(lot.mesh, {-1.8f, 0, -1.3f}, {1.8f, 0, -1.3f}, 0.25f);
    lot.mesh.Mirrored([&] { props::Fence(lot.mesh, {1.8f, 0, -1.3f}, {1.8f, 0, 0.3f}, 0.25f); });
    for (const Vec3& cow : {Vec3(-1.2f, 0, -0.5f), Vec3(-0.4f, 0, -0.9f), Vec3(0.3f, 0, -0.3f), Vec3(1.1f, 0, -0.8f)}) {
        const auto grazing = lot.mesh.At(cow, cow.x * 140);
        lot.mesh.Box({0, 0.14f, 0}, {0.2f, 0.19f, 0.42f}, White);
        lot.mesh.Box({0, 0.2f, 0.26f}, Vec3(0.15f), Brown);
        lot.mesh.Row(2, {0, 0, -0.14f}, {0, 0, 0.14f}, [&] { lot.mesh.Box({}, {0.18f, 0.15f, 0.06f}, Brown); });
    }
}

void Ponds(BuildingLot& lot) {
    lot.Pave(Sand);
    const auto fitted = FitToPlot(lot);
    lot.Shed({-1.1f, 0, 0.8f}, {1.3f, 0.9f}, lot.Grown(0.75f, 1.2f));
    for (const Vec3& pond : {Vec3(-1.2f, 0, -0.6f), Vec3(0, 0, -0.6f), Vec3(1.2f, 0, -0.6f), Vec3(1.1f, 0, 0.7f)}) {
        lot.mesh.Cylinder(pond, 0.56f, 0.14f, White, 12);
        lot.mesh.Cylinder(pond, 0.49f, 0.16f, Color::Lerp(lot.accent, Water, 0.25f + pond.x * 0.2f), 12);
    }
    lot.mesh.Box({0, 0.15f, 0.02f}, {3.4f, 0.05f, 0.2f}, Wood);
    lot.Emblem({0.05f, 0, 0.8f}, 0.7f);
}

void Sawmill(BuildingLot& lot) {
    lot.Pave(Soil);
    const auto fitted = FitToPlot(lot);
    lot.Shed({-0.6f, 0, 0.55f}, {2.2f, 1.2f}, lot.Grown(0.8f, 1.4f));
    lot.mesh.Row(3, {-1.3f, 0, -0.75f}, {0.5f, 0, -0.75f}, [&] { props::Logs(lot.mesh, {}, {0.7f, 0.42f, 1}); });
    lot.mesh.Rod({1.3f, 0.3f, -0.7f}, {1.34f, 0.3f, -0.7f}, 0.36f, Chrome, 12);
    lot.mesh.Box({1.32f, 0, -0.7f}, {0.4f, 0.28f, 1.1f}, Wood);
    lot.mesh.Row(3, {0.95f, 0, 1}, {1.6f, 0, 0.3f}, [&] { props::Pine(lot.mesh, {}, 1.5f); });
}

void RailwayStation(BuildingLot& lot) {
    lot.Pave();
    const Vec2 hall(lot.width * lot.Grown(0.5f, 0.8f), lot.depth * 0.3f);
    const Vec3 base(0, 0, lot.depth * 0.25f);
    lot.HipRoof(lot.Block(base, hall, lot.Count(2, 3), Facade::Windows), hall, 0.6f);
    const Vec3 tower = lot.Block(base, {1, hall.y + 0.2f}, lot.Count(4, 6), Facade::Windows);
    lot.Emblem(lot.FlatRoof(tower, {1, hall.y + 0.2f}), 1.2f);
    lot.mesh.Gable({0, 0.85f, -lot.depth * 0.05f}, {lot.width * 0.85f, 0.22f, lot.depth * 0.2f}, lot.accent);
    lot.mesh.Row(5, {-lot.width * 0.4f, 0, -lot.depth * 0.05f}, {lot.width * 0.4f, 0, -lot.depth * 0.05f},
                 [&] { lot.mesh.Cylinder({}, 0.06f, 0.85f, White, 4); });
    // The platform ends at the lot's front, along which the real line runs.
    const float edge = 0.25f - lot.depth / 2;
    lot.mesh.Box({0, 0, edge + 0.45f}, {lot.width - 0.1f, 0.16f, 1.3f}, Pavement);
    lot.mesh.Patch({0, 0.18f, edge}, {lot.width - 0.1f, 0.14f}, Yellow);
    lot.mesh.Row(3, {-lot.width * 0.3f, 0.16f, edge + 0.7f}, {lot.width * 0.3f, 0.16f, edge + 0.7f},
                 [&] { lot.mesh.Box({}, {0.7f, 0.2f, 0.22f}, Wood); });
}

} // namespace tramvik::buildings
