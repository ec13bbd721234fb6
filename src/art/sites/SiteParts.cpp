#include "art/sites/SiteParts.h"

#include "art/models/Ways.h"

namespace tramvik::buildings {

bool IsRailway(const BuildingLot& lot) {
    return lot.accent == palette::Brown;
}

void AddWay(BuildingLot& lot, Vec3 from, Vec3 to) {
    const std::array line{from, to};
    IsRailway(lot) ? props::Railway(lot.mesh, line, WayWidth) : props::Road(lot.mesh, line, WayWidth);
}

void AddWay(BuildingLot& lot) {
    AddWay(lot, {-WayEnd, 0, 0}, {WayEnd, 0, 0});
}

void AddVehicle(BuildingLot& lot, const VehicleLook& look, Vec3 at, float yaw, float scale) {
    const auto place = lot.mesh.At(at, yaw, scale);
    lot.mesh.Append(*VehicleModels::Generate(look, 1).whole);
}

void AddAnimal(MeshBuilder& mesh, Vec3 at, float size, Color coat, float neck) {
    const auto frame = mesh.At(at, at.x * 97, size);
    mesh.Box({0, 0.35f, 0}, {0.4f, 0.38f, 0.8f}, coat);
    mesh.Around(2,
                [&] { mesh.Mirrored([&] { mesh.Box({0.13f, 0, 0.3f}, {0.12f, 0.36f, 0.12f}, coat.Shaded(0.7f)); }); });
    mesh.Rod({0, 0.6f, 0.3f}, {0, 0.7f + neck, 0.5f}, 0.11f, coat);
    mesh.Box({0, 0.6f + neck, 0.58f}, {0.24f, 0.22f, 0.34f}, coat);
}

void AddPerson(MeshBuilder& mesh, Vec3 at, Color clothes) {
    mesh.Taper(at, {0.16f, 0.3f, 0.13f}, {0.13f, 0.1f}, clothes);
    mesh.Ball(at + Vec3(0, 0.36f, 0), 0.07f, palette::Cream, 5);
}

void AddParasol(MeshBuilder& mesh, Vec3 at, Color color) {
    mesh.Cylinder(at, 0.03f, 0.7f, palette::White, 4);
    mesh.Cone(at + Vec3(0, 0.62f, 0), 0.5f, 0.25f, color);
}

void AddPool(BuildingLot& lot, Vec3 at, float radius) {
    const auto frame = lot.mesh.At(at, 0, radius);
    const auto shore = [&](float size, float height, Color color) {
        const auto sized = lot.mesh.Stretched({}, {size, 1, size});
        lot.mesh.Slab({{-1, -0.15f},
                       {-0.72f, -0.6f},
                       {-0.1f, -0.78f},
                       {0.55f, -0.66f},
                       {0.98f, -0.2f},
                       {0.9f, 0.3f},
                       {0.4f, 0.72f},
                       {-0.35f, 0.66f},
                       {-0.85f, 0.35f}},
                      0, height / radius, color);
    };
    shore(1, 0.045f, palette::Sand);
    shore(0.9f, 0.06f, Color::Hex(0x8FD8EE));
    shore(0.74f, 0.072f, palette::Water);
}

void AddWhale(MeshBuilder& mesh, Color back) {
    mesh.Tube(
        {{-1.5f, -0.2f, 0.08f, 0.08f}, {-0.3f, 0, 0.42f, 0.45f}, {0.7f, 0, 0.42f, 0.42f}, {1.3f, -0.1f, 0.12f, 0.12f}},
        back);
    mesh.Tube({{-0.4f, -0.2f, 0.3f, 0.28f}, {1.1f, -0.2f, 0.28f, 0.2f}}, palette::White);
    mesh.Mirrored([&] { mesh.Ball({0.33f, 0.16f, 0.75f}, 0.12f, palette::White, 6); });
    mesh.Profile({{0.3f, 0.4f}, {-0.3f, 1.05f}, {-0.3f, 0.4f}}, 0.1f, back);
    mesh.Slab({{0, -1.3f}, {0.6f, -1.85f}, {-0.6f, -1.85f}}, -0.22f, 0.07f, back);
    mesh.Mirrored([&] { mesh.Slab({{0.35f, 0.5f}, {0.9f, -0.1f}, {0.4f, 0}}, -0.3f, 0.06f, back); });
}

void AddSpurOfHill(BuildingLot& lot, float width, Color rock) {
    lot.mesh.Taper({0, -0.2f, 2.2f}, {width, 3, 3.9f}, {width * 0.55f, 0.9f}, rock, {0, 1.2f});
    lot.mesh.Taper({0, -0.2f, 1.1f}, {width * 0.72f, 2.3f, 1.8f}, {width * 0.6f, 1.5f}, rock.Shaded(0.94f));
}

void AddQuay(BuildingLot& lot, Color cover) {
    constexpr float Edge = -1.75f;
    const float depth = lot.depth / 2 - Edge;
    lot.mesh.Box({0, -1, Edge + depth / 2}, {lot.width, 1.04f, depth}, palette::Stone);
    lot.mesh.Patch({0, 0.05f, Edge + depth / 2}, {lot.width - 0.3f, depth - 0.3f}, cover);
    lot.mesh.Row(7, {-3.1f, 0.04f, Edge + 0.1f}, {3.1f, 0.04f, Edge + 0.1f},
                 [&] { lot.mesh.Cylinder({}, 0.07f, 0.14f, palette::Charcoal, 5); });
}

void AddGround(BuildingLot& lot, Color color, float size) {
    const auto stretched = lot.mesh.Stretched({}, {lot.width / 2 * size, 1, lot.depth / 2 * size});
    // A patch with cut corners sits more softly on grass than a square.
    lot.mesh.Slab({{-1, -0.7f}, {-0.78f, -1}, {0.7f, -1}, {1, -0.72f}, {1, 0.66f}, {0.74f, 1}, {-0.7f, 1}, {-1, 0.74f}},
                  0, 0.03f, color);
}

} // namespace tramvik::buildings
