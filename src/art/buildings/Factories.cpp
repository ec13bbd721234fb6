#include "art/buildings/BuildingFamilies.h"
#include "art/buildings/BuildingLot.h"
#include "art/models/Props.h"

namespace tramvik::buildings {

using namespace palette;

namespace {

/// A steel column with walkways round it.
void AddColumn(BuildingLot& lot, Vec3 at, float radius, float height) {
    lot.mesh.Lathe(at, {{radius, 0}, {radius, height}, {radius * 0.3f, height + radius}}, Chrome, 8);
    lot.mesh.Row(3, at + Vec3(0, height * 0.35f, 0), at + Vec3(0, height * 0.9f, 0),
                 [&] { lot.mesh.Cylinder({}, radius + 0.1f, 0.07f, lot.accent, 8); });
}

/// A small office at the front, where the lorries report.
void AddGatehouse(BuildingLot& lot, Vec3 at, Vec2 size) {
    lot.FlatRoof(lot.Block(at, size, 2, Facade::Windows, White), size);
    lot.Door(at - Vec3(0, 0, size.y / 2));
}

} // namespace

void ChemicalPlant(BuildingLot& lot) {
    MeshBuilder& mesh = lot.mesh;
    lot.Pave(Concrete);
    mesh.Row(2, {-2.4f, 0, 1.85f}, {-0.6f, 0, 1.85f}, [&] { props::Tank(mesh, {}, 0.78f, 1.5f, lot.accent); });
    mesh.Row(2, {-2.4f, 0, -0.5f}, {-0.8f, 0, -0.5f}, [&] {
        mesh.Cylinder({}, 0.4f, 0.4f, Slate, 6);
        mesh.Ball({0, 0.85f, 0}, 0.65f, lot.wall, 10);
        mesh.Cylinder({0, 0.79f, 0}, 0.67f, 0.12f, lot.accent, 10);
    });
    AddColumn(lot, {1, 0, 2}, 0.32f, 3.3f);
    AddColumn(lot, {1.85f, 0, 2.1f}, 0.26f, 2.5f);
    lot.Chimney({2.85f, 0, 2.2f}, 0.34f, 4.2f);
    for (const auto& [height, color] : {std::pair(0.55f, Yellow), std::pair(0.8f, Red)}) {
        mesh.Rod({-3.1f, height, 0.65f}, {3, height, 0.65f}, 0.07f, color, 5);
    }
    mesh.Row(5, {-2.9f, 0, 0.65f}, {2.8f, 0, 0.65f}, [&] { mesh.Box({}, {0.08f, 0.9f, 0.24f}, Slate); });
    lot.Hall({1.8f, 0, -0.6f}, {2.6f, 1.7f}, 1, lot.wall);
    lot.GarageDoors({1.8f, 0, -1.45f}, 2.2f, 2);
    mesh.Row(5, {-2.1f, BuildingLot::Ground, -2.2f}, {-0.6f, BuildingLot::Ground, -2.2f},
             [&] { props::Barrel(mesh, {}, 0.42f, lot.accent); });
    props::Lorry(mesh, {2.35f, BuildingLot::Ground, -2.2f}, 1.3f, lot.accent);
}

void CementWorks(BuildingLot& lot) {
    MeshBuilder& mesh = lot.mesh;
    lot.Pave(Concrete);
    mesh.Row(3, {-0.2f, 0, 1.9f}, {2.5f, 0, 1.9f}, [&] { props::Tank(mesh, {}, 0.62f, 2.8f, lot.accent); });
    mesh.Box({1.15f, 2.95f, 1.9f}, {3.2f, 0.25f, 0.4f}, Slate);
    const Vec2 tower(1.5f, 1.5f);
    const Vec3 top = lot.FlatRoof(lot.Block({-2.2f, 0, 1.7f}, tower, 6, Facade::Windows), tower);
    lot.Vent(top - Vec3(0.3f, 0, 0), 1);
    mesh.Rod({-1.5f, 2.4f, 1.9f}, {-0.3f, 3.05f, 1.9f}, 0.14f, Slate);

    // The kiln.
    mesh.Rod({-2, 0.95f, 0.2f}, {2.6f, 0.7f, 0.2f}, 0.36f, Brick, 8);
    mesh.Row(3, {-1.4f, 0, 0.2f}, {2, 0, 0.2f}, [&] { mesh.Box({}, {0.22f, 1.3f, 0.86f}, lot.accent); });
    lot.Shed({2.1f, 0, -1.5f}, {2.1f, 1.5f}, 1);
    props::Heap(mesh, {-2.1f, 0, -1.3f}, {1.7f, 0.9f, 1.5f}, Sand);
    props::Heap(mesh, {-0.6f, 0, -1.7f}, {1.2f, 0.7f, 1.5f}, Rock);
    props::Lorry(mesh, {0.55f, BuildingLot::Ground, -2}, 1.3f, lot.accent, Orange);
}

void TimberMill(BuildingLot& lot) {
    MeshBuilder& mesh = lot.mesh;
    lot.Pave(Color::Lerp(Soil, Sand, 0.5f));
    lot.Shed({-0.9f, 0, 1.4f}, {4.2f, 2.3f}, 1.5f);
    mesh.Box({-0.9f, 1.8f, 1.4f}, {2.8f, 0.35f, 0.6f}, Cream);
    mesh.Gable({-0.9f, 2.15f, 1.4f}, {3, 0.22f, 0.9f}, lot.accent);
    lot.Chimney({1.8f, 0, 2.3f}, 0.3f, 3.2f);
    props::Tank(mesh, {2.6f, 0, 1.3f}, 0.55f, 1.7f, lot.accent);
    mesh.Row(3, {-2.2f, 0, -1.3f}, {-0.2f, 0, -1.3f}, [&] { props::Logs(mesh, {}, {0.85f, 0.6f, 1.7f}); });
    mesh.Row(2, {1.4f, 0, -1.9f}, {2.5f, 0, -1.9f},
             [&] { mesh.Row(3, {0, 0.08f, 0}, {0, 0.42f, 0}, [&] { mesh.Box({}, {0.8f, 0.12f, 1.3f}, Sand); }); });
    props::Heap(mesh, {2.2f, 0, -0.2f}, {1.3f, 0.6f, 1}, Cream);
    mesh.Mirrored([&] { mesh.Box({3.05f, 0, -1.3f}, {0.14f, 1.7f, 0.5f}, Yellow); });
    mesh.Box({0, 1.6f, -1.3f}, {6.3f, 0.16f, 0.2f}, Yellow);
    mesh.Box({0.6f, 1.3f, -1.3f}, {0.4f, 0.3f, 0.34f}, Charcoal);
}

void CleanPlant(BuildingLot& lot) {
    MeshBuilder& mesh = lot.mesh;
    lot.Pave(Grass);
    mesh.Patch({0.9f, BuildingLot::Ground + 0.02f, -1.7f}, {4.4f, 2.2f}, Concrete);
    const Vec2 hall(4.2f, 3);
    const Vec3 roof = lot.FlatRoof(lot.Block({1, 0, 1.1f}, hall, 3, Facade::Bands), hall);
    mesh.Row(2, roof - Vec3(0.3f, 0, 0.9f), roof - Vec3(0.3f, 0, 0.1f), [&] {
        mesh.Row(3, {-1.1f, 0, 0}, {1.1f, 0, 0},
                 [&] { mesh.Taper({}, {0.95f, 0.22f, 0.6f}, {0.95f, 0}, Navy, {0, 0.3f}); });
    });
    lot.Vent(roof + Vec3(0.2f, 0, 1), 1.1f);
    lot.GarageDoors({1.6f, 0, -0.4f}, 2.4f, 3);
    const Vec2 tower(1.8f, 2.2f);
    lot.Emblem(lot.FlatRoof(lot.Block({-2.1f, 0, 1.1f}, tower, 6, Facade::Curtain, Glass), tower), 1.2f);
    props::Lorry(mesh, {2.4f, BuildingLot::Ground, -1.3f}, 1.3f, lot.accent);
    mesh.Row(3, {-0.7f, 0.07f, -2.1f}, {0.7f, 0.07f, -2.1f}, [&] { props::Car(mesh, {}, 0.8f, Red); });
    props::Tree(mesh, {-2.1f, 0, -1.3f}, 1.2f);
}

void FoodPlant(BuildingLot& lot) {
    MeshBuilder& mesh = lot.mesh;
    lot.Pave(Concrete);
    const Vec3 roof = lot.Hall({-0.9f, 0, 0.9f}, {4.4f, 3}, 1, lot.wall);
    lot.GarageDoors({-0.9f, 0, -0.6f}, 3.8f, 4);
    lot.Vent(roof + Vec3(1.7f, 0, 0.9f), 1.3f);
    mesh.Row(3, {2.45f, 0, -0.4f}, {2.45f, 0, 2.1f}, [&] { props::Tank(mesh, {}, 0.58f, 2.4f, lot.accent); });
    mesh.Box({2.45f, 2.55f, 0.85f}, {0.3f, 0.2f, 3}, Slate);
    mesh.Row(2, {-1.4f, BuildingLot::Ground, -1.4f}, {0.5f, BuildingLot::Ground, -1.4f},
             [&] { props::Lorry(mesh, {}, 1.3f, lot.accent); });
    mesh.Row(3, {1.5f, BuildingLot::Ground, -2.3f}, {2.7f, BuildingLot::Ground, -2.3f}, [&] {
        props::Crate(mesh, {}, 0.45f);
        mesh.Dome({0, 0.42f, 0}, 0.2f, 0.18f, Orange, 6);
    });
}

void MailCentre(BuildingLot& lot) {
    MeshBuilder& mesh = lot.mesh;
    lot.Pave(Concrete);
    const Vec3 roof = lot.Hall({0.8f, 0, 1.1f}, {4.6f, 3}, 1, lot.wall);
    lot.GarageDoors({0.8f, 0, -0.4f}, 4.2f, 4);
    lot.Vent(roof + Vec3(1.9f, 0, 1.1f), 0.9f);
    AddGatehouse(lot, {-2.35f, 0, 0.6f}, {1.6f, 2.6f});
    mesh.Row(3, {-0.8f, BuildingLot::Ground, -1.25f}, {1.35f, BuildingLot::Ground, -1.25f},
             [&] { props::Lorry(mesh, {}, 1.25f, lot.accent, lot.wall); });
    mesh.Row(2, {2.3f, BuildingLot::Ground, -2.2f}, {2.85f, BuildingLot::Ground, -2.1f},
             [&] { props::Crate(mesh, {}, 0.45f); });

    // An envelope over the gatehouse.
    const auto sign = mesh.At({-2.35f, 1, 0.4f}, 30);
    mesh.Mirrored([&] { mesh.Cylinder({0.4f, 0, 0}, 0.04f, 0.4f, Slate, 4); });
    mesh.Box({0, 0.35f, 0}, {1.4f, 0.9f, 0.12f}, White);
    mesh.Mirrored([&] { mesh.Rod({0.66f, 1.2f, -0.06f}, {0, 0.7f, -0.06f}, 0.045f, lot.accent); });
}

} // namespace tramvik::buildings
