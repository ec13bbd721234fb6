/*
 * Adds the moving pieces of finished sites to the caller's mesh, each as a separate function so
 * that it can be built without the site. Most are put together here from simple solids; the ship
 * and the plane are shrunken vehicle models and the whales come from the site parts. A placement
 * made with `At` or `Turned` lasts until its variable goes out of scope.
 */
#include "art/sites/ShowParts.h"

#include "art/models/Palette.h"
#include "art/sites/SiteParts.h"

namespace tramvik::shows {

using namespace palette;

namespace {

void AddVehicleAt(MeshBuilder& mesh, EVehicleId vehicle, Vec3 at, float yaw, float scale) {
    const auto place = mesh.At(at, yaw, scale);
    mesh.Append(*VehicleModels::Of(vehicle).whole);
}

} // namespace

void Rocket(MeshBuilder& mesh) {
    const auto frame = mesh.At({-0.3f, 0.35f, 0.3f});
    mesh.Lathe({}, {{0.36f, 0.25f}, {0.42f, 0.6f}, {0.42f, 3.2f}, {0.3f, 3.9f}, {0, 4.6f}}, White, 12);
    // The red bands have a radius of 0.43 around a body of 0.42, and the cap is 0.01 wider than
    // the nose, so that the white does not cover them.
    mesh.Lathe({}, {{0.43f, 1.1f}, {0.43f, 1.3f}}, Red, 12);
    mesh.Lathe({}, {{0.43f, 2.7f}, {0.43f, 3}}, Red, 12);
    mesh.Lathe({}, {{0.31f, 3.9f}, {0, 4.65f}}, Red, 12);
    mesh.Lathe({}, {{0.34f, 0}, {0.2f, 0.3f}}, Charcoal, 10);
    mesh.Around(4, [&] { mesh.Profile({{0.4f, 1}, {0.85f, 0.3f}, {0.85f, 0}, {0.4f, 0.25f}}, 0.08f, Red); });
    mesh.Rod({0, 2.35f, -0.35f}, {0, 2.35f, -0.46f}, 0.16f, Sky, 9);
}

void Whale(MeshBuilder& mesh) {
    // The slanted axis turns the whale round and tips it up in one step.
    const auto leaping = mesh.Turned({0.3f, 0.8f, 0}, {0.5f, 2, 0.6f}, 70);
    buildings::AddWhale(mesh, Charcoal);
}

void LevelWhale(MeshBuilder& mesh) {
    buildings::AddWhale(mesh, Charcoal);
}

void CentrifugeRing(MeshBuilder& mesh) {
    // A twentieth of a circle of radius 2.3 is about 0.72 long, so rods of 0.8 overlap into a
    // closed ring.
    mesh.Around(20, [&] { mesh.Rod({-0.4f, 0.4f, 2.3f}, {0.4f, 0.4f, 2.3f}, 0.32f, Chrome, 8); });
    mesh.Around(4, [&] {
        mesh.Rod({0, 0.9f, 0}, {0, 0.6f, 2.3f}, 0.14f, Orange);
        mesh.Box({0, 0.35f, 2.3f}, {0.9f, 0.5f, 0.8f}, Orange);
    });
}

void Ship(MeshBuilder& mesh) {
    AddVehicleAt(mesh, EVehicleId::LochFyne, {0, 0.35f, 0.2f}, 180, 0.24f);
}

void Saucer(MeshBuilder& mesh) {
    mesh.Lathe({}, {{0.5f, 0}, {1.5f, 0.4f}, {1.45f, 0.52f}, {0.6f, 0.8f}}, Chrome, 16);
    mesh.Dome({0, 0.75f, 0}, 0.6f, 0.5f, Glass, 12);
    mesh.Around(8, [&] { mesh.Ball({0, 0.42f, 1.47f}, 0.1f, Paint::Glow(Lime), 5); });
}

void HatchDoor(MeshBuilder& mesh) {
    mesh.Slab({{0, -1.6f}, {0.9f, -1.35f}, {1.6f, -0.6f}, {1.6f, 0.6f}, {0.9f, 1.35f}, {0, 1.6f}}, 0.16f, 0.1f, Slate);
    // Runs along the straight edge at x = 0, where the halves meet, just above the slab's top at
    // 0.26.
    mesh.Patch({0.12f, 0.28f, 0}, {0.2f, 3}, Yellow);
}

void GiftPlane(MeshBuilder& mesh) {
    AddVehicleAt(mesh, EVehicleId::DakotaDC3, {0, 0.12f, 0.2f}, 90, 0.21f);
}

void GiftLid(MeshBuilder& mesh) {
    mesh.Box({0, 0, 0}, {4.6f, 0.4f, 3.6f}, Blue);
    // The ribbons are a little higher and longer than the lid, or they would be buried in it.
    mesh.Box({0, 0, 0}, {0.6f, 0.43f, 3.65f}, Yellow);
    mesh.Box({0, 0, 0}, {4.65f, 0.43f, 0.6f}, Yellow);
    mesh.Mirrored([&] { mesh.Rod({0, 0.45f, 0}, {0.9f, 1, 0}, 0.22f, Yellow, 6); });
}

void MillSails(MeshBuilder& mesh) {
    const auto facing = mesh.Turned({}, {1, 0, 0}, -90);
    // Applied inside `facing`, this turn about the upright axis becomes one about z: the sails
    // rest at 35 degrees.
    const auto turned = mesh.At({}, 35);
    mesh.Around(4, [&] {
        mesh.Box({0, 0, 1}, {0.08f, 0.1f, 2}, Brown);
        mesh.Box({0.24f, 0, 1.2f}, {0.42f, 0.04f, 1.5f}, White);
    });
}

void WindRotor(MeshBuilder& mesh) {
    const auto facing = mesh.Turned({}, {1, 0, 0}, -90);
    mesh.Around(3, [&] { mesh.Slab({{-0.04f, 0}, {-0.04f, 1.15f}, {0.15f, 0.3f}, {0.04f, 0}}, 0, 0.04f, White); });
}

} // namespace tramvik::shows
