/*
 * Draws the pieces that site builders share, from ways and vehicles to animals, ground and signs,
 * out of simple solids added to the caller's mesh. Where a function keeps the result of `At` or
 * `Stretched` in a local, what it draws next is placed in that frame, so the local must live until
 * the drawing is done. Flat layers are told apart by small steps in height, and a new layer needs
 * a height of its own to show.
 */
#include "art/sites/SiteParts.h"

#include "art/models/Ways.h"

namespace tramvik::buildings {

using namespace palette;

bool IsRailway(const BuildingLot& lot) {
    return lot.accent == Brown;
}

// The accent colour alone chooses between rails and road; both get the same width and line.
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

// The heading comes from the position, so a herd looks varied yet is the same each time; animals
// with equal x face the same way. `neck` lifts the head as well: 0.5 puts its underside at 1.1,
// before scaling by `size`.
void AddAnimal(MeshBuilder& mesh, Vec3 at, float size, Color coat, float neck) {
    const auto frame = mesh.At(at, at.x * 97, size);
    mesh.Box({0, 0.35f, 0}, {0.4f, 0.38f, 0.8f}, coat);
    // One leg, mirrored and then turned by half, makes all four. At 0.36 they reach just into the
    // body, which begins at 0.35.
    mesh.Around(2,
                [&] { mesh.Mirrored([&] { mesh.Box({0.13f, 0, 0.3f}, {0.12f, 0.36f, 0.12f}, coat.Shaded(0.7f)); }); });
    mesh.Rod({0, 0.6f, 0.3f}, {0, 0.7f + neck, 0.5f}, 0.11f, coat);
    mesh.Box({0, 0.6f + neck, 0.58f}, {0.24f, 0.22f, 0.34f}, coat);
}

void AddPerson(MeshBuilder& mesh, Vec3 at, Color clothes) {
    mesh.Taper(at, {0.16f, 0.3f, 0.13f}, {0.13f, 0.1f}, clothes);
    mesh.Ball(at + Vec3(0, 0.36f, 0), 0.07f, Cream, 5);
}

void AddParasol(MeshBuilder& mesh, Vec3 at, Color color) {
    mesh.Cylinder(at, 0.03f, 0.7f, White, 4);
    // The cone starts below the top of the pole, which hides the pole's end.
    mesh.Cone(at + Vec3(0, 0.62f, 0), 0.5f, 0.25f, color);
}

// Three slabs of one outline, each smaller and higher than the last, leave rings of sand and
// shallows around the water.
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
    shore(1, 0.045f, Sand);
    shore(0.9f, 0.06f, Color::Hex(0x8FD8EE));
    shore(0.74f, 0.072f, Water);
}

// Sets no position, so the caller places the whale with a frame of its own. The head points to
// positive z, and the body reaches below 0.
void AddWhale(MeshBuilder& mesh, Color back) {
    mesh.Tube(
        {{-1.5f, -0.2f, 0.08f, 0.08f}, {-0.3f, 0, 0.42f, 0.45f}, {0.7f, 0, 0.42f, 0.42f}, {1.3f, -0.1f, 0.12f, 0.12f}},
        back);
    mesh.Tube({{-0.4f, -0.2f, 0.3f, 0.28f}, {1.1f, -0.2f, 0.28f, 0.2f}}, White);
    mesh.Mirrored([&] { mesh.Ball({0.33f, 0.16f, 0.75f}, 0.12f, White, 6); });
    mesh.Profile({{0.3f, 0.4f}, {-0.3f, 1.05f}, {-0.3f, 0.4f}}, 0.1f, back);
    mesh.Slab({{0, -1.3f}, {0.6f, -1.85f}, {-0.6f, -1.85f}}, -0.22f, 0.07f, back);
    mesh.Mirrored([&] { mesh.Slab({{0.35f, 0.5f}, {0.9f, -0.1f}, {0.4f, 0}}, -0.3f, 0.06f, back); });
}

// Both blocks start below the ground so that no gap shows under them. The front one is lower and a
// little darker, which makes a step in the slope.
void AddSpurOfHill(BuildingLot& lot, float width, Color rock) {
    lot.mesh.Taper({0, -0.2f, 2.2f}, {width, 3, 3.9f}, {width * 0.55f, 0.9f}, rock, {0, 1.2f});
    lot.mesh.Taper({0, -0.2f, 1.1f}, {width * 0.72f, 2.3f, 1.8f}, {width * 0.6f, 1.5f}, rock.Shaded(0.94f));
}

void AddQuay(BuildingLot& lot, Color cover) {
    constexpr float Edge = -1.75f;
    // The edge stays put while the quay runs to the back of the lot: a lot 7 deep gives 5.25. The
    // bollards are fixed too and need a lot wider than 6.2.
    const float depth = lot.depth / 2 - Edge;
    lot.mesh.Box({0, -1, Edge + depth / 2}, {lot.width, 1.04f, depth}, Stone);
    lot.mesh.Patch({0, 0.05f, Edge + depth / 2}, {lot.width - 0.3f, depth - 0.3f}, cover);
    lot.mesh.Row(7, {-3.1f, 0.04f, Edge + 0.1f}, {3.1f, 0.04f, Edge + 0.1f},
                 [&] { lot.mesh.Cylinder({}, 0.07f, 0.14f, Charcoal, 5); });
}

void AddGround(BuildingLot& lot, Color color, float size) {
    // Stretches an outline of -1 to 1, so a size of 1 touches the lot's edges.
    const auto stretched = lot.mesh.Stretched({}, {lot.width / 2 * size, 1, lot.depth / 2 * size});
    // A patch with cut corners sits more softly on grass than a square.
    lot.mesh.Slab({{-1, -0.7f}, {-0.78f, -1}, {0.7f, -1}, {1, -0.72f}, {1, 0.66f}, {0.74f, 1}, {-0.7f, 1}, {-1, 0.74f}},
                  0, 0.03f, color);
}

void AddSign(BuildingLot& lot, Vec3 at) {
    const auto frame = lot.mesh.At(at, 20);
    lot.mesh.Mirrored([&] { lot.mesh.Cylinder({0.5f, 0, 0}, 0.05f, 1.3f, Wood, 4); });
    lot.mesh.Box({0, 0.55f, -0.03f}, {1.5f, 0.75f, 0.06f}, White);
    // The board's front lies at -0.06, so the picture at -0.07 and the patch on it at -0.08 each
    // show before what is behind.
    lot.mesh.Panel({0, 0.62f, -0.07f}, {1.36f, 0.4f}, lot.accent);
    lot.mesh.Panel({-0.3f, 1.08f, -0.07f}, {0.7f, 0.1f}, Charcoal);
    lot.mesh.Panel({-0.25f, 0.68f, -0.08f}, {0.6f, 0.26f}, lot.wall);
}

void AddDigger(MeshBuilder& mesh, Vec3 at, float yaw, Color color) {
    const auto frame = mesh.At(at, yaw, 1.1f);
    mesh.Mirrored([&] { mesh.Box({0.24f, 0, 0}, {0.16f, 0.2f, 0.8f}, Charcoal); });
    mesh.Box({0, 0.22f, 0.1f}, {0.5f, 0.3f, 0.6f}, color);
    mesh.Box({-0.1f, 0.5f, -0.02f}, {0.28f, 0.28f, 0.32f}, Glass);
    // The two rods share the point at the elbow; moving it means changing both.
    mesh.Rod({0.14f, 0.4f, -0.2f}, {0.14f, 0.95f, -0.75f}, 0.06f, color);
    mesh.Rod({0.14f, 0.95f, -0.75f}, {0.14f, 0.3f, -1.15f}, 0.05f, color);
    mesh.Taper({0.14f, 0.1f, -1.1f}, {0.24f, 0.22f, 0.14f}, {0.3f, 0.26f}, Slate);
}

void AddBarrier(MeshBuilder& mesh, Vec3 at, float yaw) {
    const auto frame = mesh.At(at, yaw);
    mesh.Mirrored([&] { mesh.Cylinder({0.42f, 0, 0}, 0.04f, 0.42f, Slate, 4); });
    mesh.Box({0, 0.24f, 0}, {1, 0.17f, 0.05f}, White);
    // The red is slightly taller and deeper than the white board, so it stands out on all sides
    // instead of flickering in the same plane.
    mesh.Row(3, {-0.34f, 0.24f, 0}, {0.34f, 0.24f, 0}, [&] { mesh.Box({}, {0.17f, 0.175f, 0.06f}, Red); });
    mesh.Ball({0.42f, 0.47f, 0}, 0.06f, Paint::Glow(Orange), 5);
}

// `height` scales the whole tree, thickness included, and the top twig ends at 1.05, so a height
// of 2 gives 2.1.
void AddDeadTree(MeshBuilder& mesh, Vec3 at, float height) {
    const auto frame = mesh.At(at, at.x * 211, height);
    mesh.Rod({}, {0.04f, 0.7f, 0}, 0.05f, Brown);
    mesh.Rod({0.02f, 0.4f, 0}, {0.3f, 0.85f, 0.1f}, 0.03f, Brown);
    mesh.Rod({0.03f, 0.55f, 0}, {-0.25f, 0.95f, -0.05f}, 0.03f, Brown);
    mesh.Rod({0.04f, 0.65f, 0}, {0.08f, 1.05f, 0.1f}, 0.03f, Brown);
}

void AddSoil(BuildingLot& lot, Color soil) {
    AddGround(lot, soil);
    // The furrows lie at 0.035, just above the ground's top at 0.03.
    lot.mesh.Row(2, {-0.3f, 0.035f, -2.1f}, {0.1f, 0.035f, -2.1f},
                 [&] { lot.mesh.Patch({}, {0.12f, 1.6f}, soil.Shaded(0.85f)); });
}

void AddBankQuays(BuildingLot& lot) {
    // The height is reckoned from the riverbed, so the top stays at 0.02 if `Riverbed` changes.
    lot.mesh.Mirrored([&] { lot.mesh.Box({WayEnd, Riverbed, 0}, {0.9f, 0.02f - Riverbed, 1.4f}, Stone); });
}

} // namespace tramvik::buildings
