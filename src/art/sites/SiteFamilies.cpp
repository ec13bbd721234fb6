/*
 * Builds the models of special building lots, one free function per kind, by adding shapes, props,
 * vehicles and smoke points to the BuildingLot passed in. A function first lays its ground or
 * quay, if it uses one, then stacks parts upwards, often feeding the roof point returned by Block
 * straight into the next call. Coordinates go through the current frame of lot.mesh, which At and
 * Turned change for as long as their result is held, and which Row, Around and Mirrored change for
 * each copy they draw. Parts from the shows namespace are added only when the look is not Still,
 * and take no position of their own, so the frame at the call places them. Negative z is the
 * front, where doors face and the sea lies beside a quay.
 */
#include "art/sites/SiteFamilies.h"
#include "art/sites/ShowParts.h"
#include "art/sites/SiteParts.h"
#include "platform/base/Numeric.h"

namespace tramvik::buildings {

using namespace palette;

void LaunchPad(BuildingLot& lot) {
    lot.Pave(Concrete);
    lot.mesh.Cylinder({-0.3f, 0, 0.3f}, 1.5f, 0.3f, Slate, 12);
    // The inner disc is 0.04 taller than the outer one. With equal heights the two top faces would
    // share a plane and fight for the same pixels. The same nesting of discs is used for the other
    // round pads in these models.
    lot.mesh.Cylinder({-0.3f, 0, 0.3f}, 0.6f, 0.34f, Charcoal, 12);
    props::Lattice(lot.mesh, {0.75f, 0.3f, 0.6f}, 0.65f, 0.5f, 5.2f, lot.accent);
    // The arms sit at heights 1.5, 2.85 and 4.2. Each is 0.7 wide around x = 0.3, so it spans
    // -0.05 to 0.65 and reaches from the tower at 0.75 towards the pad's centre at -0.3.
    lot.mesh.Row(3, {0.3f, 1.5f, 0.5f}, {0.3f, 4.2f, 0.5f}, [&] { lot.mesh.Box({}, {0.7f, 0.1f, 0.16f}, lot.accent); });
    lot.mesh.Row(2, {-2.7f, 0, 1.9f}, {-2.7f, 0, 0.6f}, [&] { props::Tank(lot.mesh, {}, 0.5f, 1, lot.accent); });
    lot.mesh.Rod({-2.3f, 0.2f, 1.2f}, {-1.2f, 0.2f, 0.5f}, 0.07f, White);
    lot.FlatRoof(lot.Block({2.4f, 0, -1.7f}, {1.5f, 1.2f}, 2, Facade::Bands), {1.5f, 1.2f});
    lot.mesh.Lathe({2.7f, 1, -1.5f}, {{0.05f, 0}, {0.4f, 0.25f}}, White, 8);
    if (lot.style != BuildingLook::Still) {
        shows::Rocket(lot.mesh);
    }
}

void Telescope(BuildingLot& lot) {
    lot.Garden();
    lot.FlatRoof(lot.Block({2, 0, -1.3f}, {1.6f, 1.1f}, 2, Facade::Bands), {1.6f, 1.1f});
    lot.mesh.Lathe({-0.5f, 0, 0.5f}, {{0.9f, 0}, {0.4f, 1.9f}}, lot.wall, 8);
    // The result must stay in a named variable: the tilt lasts until it goes out of scope. It is
    // taken last because everything drawn after it, here the dish and its struts, is tilted about
    // the top of the pedestal at height 1.9.
    const auto aimed = lot.mesh.Turned({-0.5f, 1.9f, 0.5f}, {1, 0, -0.4f}, -35);
    // Points are radius and height. The profile climbs outside to the rim at radius 2, then
    // returns inside to radius 0 at height 0.22, which makes the dish hollow instead of a solid
    // cap.
    lot.mesh.Lathe({}, {{0.3f, 0}, {1.3f, 0.3f}, {2, 0.8f}, {1.2f, 0.42f}, {0, 0.22f}}, White, 14);
    lot.mesh.Around(3, [&] { lot.mesh.Rod({0, 0.6f, 1.6f}, {0, 1.9f, 0}, 0.04f, lot.accent); });
}

void Statue(BuildingLot& lot) {
    lot.Garden();
    lot.mesh.Lathe({}, {{1.9f, 0}, {1.8f, 0.35f}, {1.15f, 0.36f}, {0.9f, 1.7f}, {1, 1.8f}}, Stone, 8);
    // From here to the end of the function, numbers are in the figure's own units, scaled by 1.3
    // and raised by 1.75. The flame's base at 3.12 therefore lands at 1.75 + 1.3 * 3.12, about
    // 5.81. Starting 0.05 below the plinth's top at 1.8 sinks the feet in, so no gap shows.
    const auto figure = lot.mesh.At({0, 1.75f, 0}, 0, 1.3f);
    lot.mesh.Lathe({}, {{0.62f, 0}, {0.42f, 1.3f}, {0.55f, 1.9f}, {0.15f, 2.15f}}, lot.wall, 8);
    lot.mesh.Mirrored([&] { lot.mesh.Rod({0.3f, 0.1f, -0.4f}, {0.2f, 1.5f, -0.36f}, 0.08f, lot.wall.Shaded(1.12f)); });
    lot.mesh.Ball({0, 2.4f, 0}, 0.33f, lot.wall);
    lot.mesh.Panel({0, 2.32f, -0.33f}, {0.2f, 0.06f}, lot.wall.Shaded(0.7f));
    // A crown of rays.
    lot.mesh.Row(5, {-0.34f, 2.6f, 0}, {0.34f, 2.6f, 0},
                 [&] { lot.mesh.Cone({}, 0.07f, 0.34f, lot.wall.Shaded(1.1f), 4); });
    lot.mesh.Rod({0.42f, 1.8f, 0}, {0.8f, 2.9f, -0.1f}, 0.14f, lot.wall, 6);
    lot.mesh.Rod({-0.45f, 1.8f, 0}, {-0.5f, 1.1f, -0.4f}, 0.14f, lot.wall, 6);
    lot.mesh.Box({-0.5f, 0.95f, -0.5f}, {0.4f, 0.6f, 0.12f}, lot.accent);
    lot.mesh.Lathe({0.82f, 2.9f, -0.1f}, {{0.1f, 0}, {0.24f, 0.25f}}, lot.accent, 7);
    lot.mesh.Cone({0.82f, 3.12f, -0.1f}, 0.18f, 0.45f, Paint::Glow(Yellow), 6);
}

void Atom(BuildingLot& lot) {
    lot.Garden();
    const Vec3 centre(0, 2.3f, 0);
    // Draws one outer ball and the rod that ties it to the centre. Inside Around the centre is
    // read in the turned frame, but it lies on the vertical axis, so turning leaves it in place
    // and the rods still meet there.
    const auto node = [&](Vec3 at) {
        lot.mesh.Rod(centre, at, 0.09f, lot.accent, 6);
        lot.mesh.Ball(at, 0.45f, lot.wall, 10);
    };
    lot.mesh.Ball(centre, 0.5f, lot.wall, 10);
    // This ball's centre height equals its radius of 0.45, so it just touches the ground. With the
    // top ball, three low ones and three high ones on the opposite sides, it makes eight, placed
    // like the corners of a cube balanced on one corner.
    node({0, 0.45f, 0});
    node({0, 4.2f, 0});
    lot.mesh.Around(3, [&] {
        node({0, 1.6f, 1.7f});
        node({0, 3, -1.7f});
    });
}

void Centrifuge(BuildingLot& lot) {
    lot.Pave(Concrete);
    lot.mesh.Cylinder({}, 2.75f, 0.14f, Slate, 24);
    // RoundTower gives back the point of its top, so the dome follows if the tower's height
    // changes. The dome's radius of 0.8 has to be kept equal to the tower's by hand.
    lot.mesh.Dome(lot.RoundTower({}, 0.8f, 0.8f, 3, 10), 0.8f, 0.5f, White);
    lot.mesh.Mirrored([&] { props::Lamp(lot.mesh, {3.1f, 0, -2.6f}, 1.2f); });
    if (lot.style != BuildingLook::Still) {
        shows::CentrifugeRing(lot.mesh);
    }
}

void PowerStation(BuildingLot& lot) {
    lot.Pave(Concrete);
    for (const float x : {-1.9f, 0.5f}) {
        // After the rim at height 2.9 the profile turns inwards and down to 2.3, giving the tower
        // an open mouth with a visible inner wall.
        lot.mesh.Lathe({x, 0, 1.3f},
                       {{1.15f, 0}, {0.75f, 1.6f}, {0.7f, 2.2f}, {0.82f, 2.9f}, {0.7f, 2.9f}, {0.6f, 2.3f}}, White, 14);
        // The smoke point repeats the tower's x and z and its rim height of 2.9. These are plain
        // numbers, not taken from the mesh, so they must be changed along with the profile above.
        lot.smoke.push_back({x, 2.9f, 1.3f});
    }
    lot.FlatRoof(lot.Block({-0.9f, 0, -1.5f}, {3.6f, 1.5f}, 2, Facade::Bands), {3.6f, 1.5f});
    lot.mesh.Cylinder({2.2f, 0, -1.2f}, 0.85f, 1, lot.accent, 12);
    lot.mesh.Dome({2.2f, 1, -1.2f}, 0.85f, 0.7f, White, 12);
    props::Lattice(lot.mesh, {2.7f, 0, 1.9f}, 0.7f, 0.15f, 2.4f, Grey);
}

void SolarField(BuildingLot& lot) {
    lot.Pave(Sand);
    lot.mesh.Row(4, {0, 0, -2.1f}, {0, 0, 1.1f}, [&] {
        // Four rows of five make 20 panels. Each is a wedge: the top edge is 0.05 deep and shifted
        // back by 0.35, so its back lies at 0.35 + 0.025 = 0.375, exactly half the base depth of
        // 0.75. The back is thus upright and only the front slopes.
        lot.mesh.Row(5, {-2.6f, 0.15f, 0}, {2.6f, 0.15f, 0},
                     [&] { lot.mesh.Taper({}, {1.15f, 0.4f, 0.75f}, {1.15f, 0.05f}, lot.accent, {0, 0.35f}); });
    });
    lot.Spire(lot.Block({0, 0, 2.3f}, Vec2(0.8f), 5, Facade::Bands), 0.7f);
}

// Lays no ground, since the deck stands over water on legs whose heights are counted from
// WaterLevel.
void OilRig(BuildingLot& lot) {
    lot.mesh.Around(4, [&] {
        lot.mesh.Cylinder({1.6f, WaterLevel - 0.6f, 1.6f}, 0.32f, 2.3f, lot.accent);
        lot.mesh.Cylinder({1.6f, WaterLevel - 0.02f, 1.6f}, 0.5f, 0.05f, White, 9);
        // Each brace starts at the foot of one leg and ends one unit up at the neighbouring
        // corner, so the four turned copies close a ring around the legs.
        lot.mesh.Rod({1.6f, 0, 1.6f}, {-1.6f, 1, 1.6f}, 0.07f, lot.accent);
    });
    lot.mesh.Box({0, 1.3f, 0}, {4.4f, 0.3f, 4.2f}, Slate);
    // One long side and one short side, repeated after a half turn, fence the whole deck. Quarter
    // turns would not fit, because the fence runs at 2 in z but 2.1 in x. The height of 1.6 is the
    // deck's top, 1.3 + 0.3.
    lot.mesh.Around(2, [&] {
        props::Fence(lot.mesh, {-2.1f, 1.6f, 2}, {2.1f, 1.6f, 2}, 0.25f, Yellow);
        props::Fence(lot.mesh, {2.1f, 1.6f, -2}, {2.1f, 1.6f, 2}, 0.25f, Yellow);
    });
    lot.FlatRoof(lot.Block({-1.1f, 1.6f, -1}, {1.7f, 1.5f}, 2, Facade::Windows), {1.7f, 1.5f});
    props::Lattice(lot.mesh, {0.3f, 1.6f, 0.9f}, 1.2f, 0.25f, 3, Red);
    props::Crane(lot.mesh, {1.5f, 1.6f, -1.3f}, 1.8f, 1.4f);
    lot.mesh.Cylinder({-2.4f, 1.5f, 1.6f}, 0.9f, 0.12f, lot.accent, 12);
    lot.mesh.Cylinder({-2.4f, 1.5f, 1.6f}, 0.75f, 0.14f, Asphalt, 12);
    // Smoke leaves the top of the red lattice: its base at 1.6 plus its height of 3 gives 4.6, at
    // the same x and z.
    lot.smoke.push_back({0.3f, 4.6f, 0.9f});
}

void LandingPlatform(BuildingLot& lot) {
    lot.mesh.Around(4, [&] { lot.mesh.Cylinder({1.7f, WaterLevel - 0.6f, 1.7f}, 0.3f, 2, lot.accent); });
    lot.mesh.Box({0, 0.9f, 0}, {5.2f, 0.3f, 4.8f}, Slate);
    lot.mesh.Cylinder({0.3f, 1.2f, 0}, 2.1f, 0.03f, lot.accent, 20);
    lot.mesh.Cylinder({0.3f, 1.2f, 0}, 1.85f, 0.04f, Asphalt, 20);
    // These strokes and the bar below form an H. The strokes cover 0.4 to 0.6 on either side and
    // the bar reaches 0.45, so they overlap without a gap. The height of 1.26 keeps them 0.02
    // above the inner disc, whose top is at 1.24.
    lot.mesh.Mirrored([&] { lot.mesh.Patch({0.5f, 1.26f, 0}, {0.2f, 1.7f}, White); });
    lot.mesh.Patch({0, 1.26f, 0}, {0.9f, 0.2f}, White);
    lot.mesh.Around(4, [&] { lot.mesh.Ball({2.4f, 1.28f, 2.2f}, 0.09f, Paint::Glow(Yellow), 5); });
    lot.FlatRoof(lot.Block({-2, 1.2f, 1.8f}, {1.1f, 1}, 3, Facade::Bands), {1.1f, 1});
    AddVehicle(lot, {.family = VehicleFamily::Helicopter, .color = lot.accent}, {0.3f, 1.24f, 0}, 40, 0.16f);
}

void Lighthouse(BuildingLot& lot) {
    lot.mesh.Lathe({}, {{3, -0.2f}, {2.5f, 0.45f}}, Rock, 9);
    lot.mesh.Lathe({}, {{2.55f, 0.4f}, {2.3f, 0.55f}}, Grass, 9);
    // Six stacked rings in alternating colours form one smooth taper, because each ring ends at
    // the radius where the next begins. Band 0 narrows from 0.75 to 0.69 and band 5 from 0.45 to
    // 0.39. Band 5 starts at 0.5 + 5 * 0.65 = 3.75 and ends at 4.4, where the gallery is placed,
    // so a change to the band count or height must move everything above it.
    for (int band = 0; band < 6; ++band) {
        const float radius = 0.75f - 0.06f * static_cast<float>(band);
        lot.mesh.Lathe({-0.6f, 0.5f + 0.65f * static_cast<float>(band), 0.3f}, {{radius, 0}, {radius - 0.06f, 0.65f}},
                       band % 2 == 0 ? lot.wall : lot.accent);
    }
    lot.mesh.Cylinder({-0.6f, 4.4f, 0.3f}, 0.55f, 0.08f, Charcoal);
    lot.mesh.Cylinder({-0.6f, 4.45f, 0.3f}, 0.32f, 0.45f, Paint::Glow(Lamp));
    lot.mesh.Cone({-0.6f, 4.9f, 0.3f}, 0.55f, 0.5f, lot.accent);
    lot.HipRoof(lot.Block({0.9f, 0.5f, -0.3f}, {1.3f, 1}, 2, Facade::Windows), {1.3f, 1}, 0.5f);
    props::Rock(lot.mesh, {2.4f, 0, -1.6f}, 0.5f);
}

void Shipyard(BuildingLot& lot) {
    AddQuay(lot);
    // The slipway runs down into the sea.
    lot.mesh.Profile({{-2.9f, -0.7f}, {2.4f, 0.06f}, {2.4f, 0.28f}, {-2.9f, -0.5f}}, 1.8f, Concrete.Shaded(0.85f));
    lot.mesh.Mirrored(
        [&] { lot.mesh.Profile({{-2.9f, -0.5f}, {2.4f, 0.28f}, {2.4f, 0.34f}, {-2.9f, -0.44f}}, 0.1f, Brown, 0.5f); });
    lot.mesh.Gable(lot.Block({-2.3f, 0, 1}, {1.7f, 2.8f}, 3, Facade::Bands), {1.9f, 0.5f, 3}, lot.accent);
    // A portal crane astride the slip.
    lot.mesh.Mirrored([&] {
        // The legs stand at 1.25 on both sides, clear of the slipway, which reaches 0.9. Their
        // height of 2.8 is where the beam begins.
        lot.mesh.Row(2, {1.25f, 0, 0.4f}, {1.25f, 0, 1.7f}, [&] { lot.mesh.Box({}, {0.18f, 2.8f, 0.18f}, Yellow); });
    });
    lot.mesh.Box({0, 2.8f, 1}, {2.9f, 0.3f, 1.6f}, Yellow);
    lot.mesh.Box({0.5f, 3.1f, 1}, {0.6f, 0.4f, 0.7f}, Red);
    props::Crane(lot.mesh, {2.5f, 0, 0.4f}, 3.6f, -1.6f, lot.accent);
    lot.mesh.Row(3, {2.4f, 0, 1.7f}, {2.4f, 0, 2.6f}, [&] { lot.mesh.Box({}, {1.2f, 0.2f, 0.4f}, Slate); });
    if (lot.style != BuildingLook::Still) {
        shows::Ship(lot.mesh);
    }
}

void Quayside(BuildingLot& lot) {
    AddQuay(lot);
    lot.mesh.Row(2, {-1.6f, 0, -1}, {1.4f, 0, -1}, [&] {
        // One corner leg, mirrored and then turned by half, yields all four. Four quarter turns
        // would not do, because the legs stand 0.6 out in x but 0.5 in z.
        lot.mesh.Around(
            2, [&] { lot.mesh.Mirrored([&] { lot.mesh.Box({0.6f, 0, 0.5f}, {0.15f, 2.3f, 0.15f}, lot.accent); }); });
        lot.mesh.Box({0, 2.2f, 0}, {1.4f, 0.16f, 1.2f}, lot.accent);
        lot.mesh.Box({0, 2.36f, -0.7f}, {0.36f, 0.22f, 3.2f}, White);
        lot.mesh.Pyramid({0, 2.5f, 0.1f}, {0.3f, 0.8f, 0.8f}, lot.accent);
        lot.mesh.Rod({0, 2.4f, -1.7f}, {0, 1.3f, -1.7f}, 0.03f, Charcoal);
        // The container's top is at 0.95 + 0.4 = 1.35, just above the cable's lower end at 1.3, so
        // the two join. With the crane at z = -1 the load hangs at -2.7, over the freighter at
        // -2.75.
        props::Container(lot.mesh, {0, 0.95f, -1.7f}, {1, 0.4f, 0.4f}, Yellow);
    });
    AddVehicle(lot, {.family = VehicleFamily::Freighter, .color = lot.accent, .load = Load::Containers},
               {0, WaterLevel, -2.75f}, 90, 0.25f);
    lot.mesh.Row(3, {0, 0, 0.5f}, {0, 0, 2.3f}, [&] { lot.ContainerStack({0.4f, 0.04f, 0}, {3, 0.04f, 0}, 5); });
    lot.Hall({-1.9f, 0, 1.5f}, {2.7f, 2}, 1, lot.wall);
    // Doors lie on the hall's front wall: its centre at 1.5 less half its depth of 2 gives 0.5.
    // Nothing links the two calls, so moving or resizing the hall means working this out again.
    lot.GarageDoors({-1.9f, 0, 0.5f}, 2.3f, 3);
}

void SeaPens(BuildingLot& lot) {
    AddQuay(lot);
    for (const Vec3& pen : {Vec3(-2, 0, -2.9f), Vec3(0.2f, 0, -3.1f), Vec3(2.3f, 0, -2.8f)}) {
        // Puts the origin at the pen's centre on the water. The frame ends with each pass of the
        // loop, so the pens' offsets do not add up.
        const auto afloat = lot.mesh.At(pen + Vec3(0, WaterLevel, 0));
        lot.mesh.Cylinder({}, 0.95f, 0.09f, lot.accent, 14);
        lot.mesh.Cylinder({}, 0.8f, 0.11f, Navy, 14);
        lot.mesh.Around(7, [&] { lot.mesh.Cylinder({0, 0, 0.88f}, 0.04f, 0.35f, White, 4); });
        lot.mesh.Around(3, [&] { lot.mesh.Slab({{0.3f, -0.2f}, {0.4f, 0}, {0.3f, 0.2f}}, 0.11f, 0.03f, Orange); });
    }
    lot.mesh.Box({0, -0.05f, -1.7f}, {0.5f, 0.1f, 1.4f}, Wood);
    lot.mesh.Gable(lot.Block({-1.3f, 0, 1}, {3, 1.9f}, 2, Facade::Windows), {3.3f, 0.7f, 2.2f}, lot.accent);
    lot.GarageDoors({-1.3f, 0, 0.05f}, 2.2f, 2);
    lot.mesh.Row(3, {1, 0, 1.4f}, {2.6f, 0, 1.4f}, [&] { props::Crate(lot.mesh, {}, 0.5f, Sky); });
    props::Tank(lot.mesh, {2.3f, 0, 0.3f}, 0.5f, 0.9f, lot.accent);
    AddVehicle(lot, {.family = VehicleFamily::Tug, .color = Red}, {3.2f, WaterLevel, -1.9f}, 150, 0.11f);
}

void Barrage(BuildingLot& lot) {
    AddQuay(lot);
    lot.mesh.Box({0, -1, -2.4f}, {7.2f, 1.5f, 1}, lot.wall);
    lot.mesh.Row(6, {-3, 0, -2.4f}, {3, 0, -2.4f}, [&] {
        lot.mesh.Box({0, 0.5f, 0}, {0.3f, 0.9f, 0.9f}, lot.wall);
        // The dam's front face is at -2.4 - 0.5 = -2.9. Seen from the lot this short, wide rod
        // runs from -2.88 to -2.98, so it is rooted in the wall and stands out by 0.08. Its x of
        // 0.6 is half the 1.2 spacing of the piers, which puts it midway between neighbours.
        lot.mesh.Rod({0.6f, WaterLevel + 0.1f, -0.48f}, {0.6f, WaterLevel + 0.1f, -0.58f}, 0.32f, lot.accent, 9);
        lot.mesh.Cylinder({0.6f, WaterLevel - 0.02f, -0.95f}, 0.36f, 0.05f, White, 8);
    });
    lot.mesh.Box({0, 1.35f, -2.4f}, {6.8f, 0.14f, 1}, White);
    lot.FlatRoof(lot.Block({-1.3f, 0, 0.9f}, {3, 1.7f}, 2, Facade::Bands), {3, 1.7f});
    lot.mesh.Row(2, {1.4f, 0, 0.8f}, {2.6f, 0, 0.8f}, [&] { props::Lattice(lot.mesh, {}, 0.6f, 0.15f, 2.2f, Grey); });
}

void Riverside(BuildingLot& lot) {
    // Boardwalks along both banks of the clear water.
    lot.mesh.Mirrored([&] {
        lot.mesh.Box({1.95f, -0.12f, 0}, {0.5f, 0.17f, 5.4f}, Wood);
        // The posts start at -0.9 and are 1.2 long, so they end at 0.3, above the boardwalk's top
        // at 0.05.
        lot.mesh.Row(6, {1.75f, -0.9f, -2.4f}, {1.75f, -0.9f, 2.4f},
                     [&] { lot.mesh.Cylinder({}, 0.06f, 1.2f, Brown, 5); });
        lot.mesh.Row(3, {2.5f, 0, -2}, {2.5f, 0, 2}, [&] { props::Bush(lot.mesh, {}, 0.24f, lot.accent); });
        props::Tree(lot.mesh, {3, 0, 1}, 1.6f);
        props::Tree(lot.mesh, {3, 0, -1.4f}, 1.4f);
    });
    {
        // Heights inside these braces count from just above the water. The block ends the frame
        // before the house is drawn, which would otherwise be lowered to the water too.
        const auto water = lot.mesh.At({0, WaterLevel + 0.02f, 0});
        for (const Vec3& lily : {Vec3(-0.9f, 0, 1.7f), Vec3(-1.2f, 0, 1.3f), Vec3(1, 0, -1.9f), Vec3(0.7f, 0, -2.2f),
                                 Vec3(-0.8f, 0, -0.9f)}) {
            lot.mesh.Cylinder(lily, 0.19f, 0.03f, Leaf, 7);
            lot.mesh.Cone(lily, 0.08f, 0.13f, Pink, 5);
        }
        for (const Vec3& swan : {Vec3(0.4f, 0, 0.9f), Vec3(-0.2f, 0, 1.4f), Vec3(0.5f, 0, 1.6f)}) {
            lot.mesh.Ball(swan + Vec3(0, 0.07f, 0), 0.13f, White, 6);
            lot.mesh.Rod(swan + Vec3(0, 0.1f, -0.1f), swan + Vec3(0, 0.34f, -0.16f), 0.03f, White);
        }
        AddVehicle(lot, {.family = VehicleFamily::Sailing, .color = lot.accent}, {0.2f, 0, -1.2f}, 25, 0.1f);
    }
    const auto house = lot.mesh.At({-3, 0, -0.2f}, 0, 0.9f);
    lot.HipRoof(lot.Block({}, {0.9f, 1.3f}, 2, Facade::Windows), {0.9f, 1.3f}, 0.5f);
}

void Lagoon(BuildingLot& lot) {
    AddQuay(lot, Sand);
    // A pen in the open sea, and a stand on the beach.
    {
        // The whale is drawn in this frame along with the floats and rocks, so moving the pen
        // moves all of them. Closing the block returns to lot coordinates for the stand on the
        // beach.
        const auto pen = lot.mesh.At({0, WaterLevel, -2.9f});
        lot.mesh.Row(10, {-3, 0.02f, -1.2f}, {3, 0.02f, -1.2f}, [&] { lot.mesh.Ball({}, 0.13f, Orange, 5); });
        lot.mesh.Mirrored([&] {
            props::Rock(lot.mesh, {3.2f, -0.3f, -0.4f}, 0.7f);
            props::Rock(lot.mesh, {3.3f, -0.3f, 0.5f}, 0.55f, Stone);
        });
        if (lot.style != BuildingLook::Still) {
            shows::Whale(lot.mesh);
        }
    }
    lot.mesh.Taper({0, 0, 1.8f}, {4.4f, 0.75f, 1.2f}, {4.4f, 0.3f}, lot.accent, {0, 0.4f});
    // Three rows of seven give 21 people. Each row is 0.225 higher and 0.325 further back than the
    // one before, following the slope of the stand.
    lot.mesh.Row(3, {0, 0.1f, 1.35f}, {0, 0.55f, 2},
                 [&] { lot.mesh.Row(7, {-1.9f, 0, 0}, {1.9f, 0, 0}, [&] { AddPerson(lot.mesh, {}, Blue); }); });
    lot.mesh.Mirrored([&] {
        props::Palm(lot.mesh, {2.9f, 0, 2.1f}, 2);
        props::Flag(lot.mesh, {2.5f, 0, 0.7f}, 1.8f, Blue);
    });
}

void Bunker(BuildingLot& lot) {
    lot.Pave(lot.accent);
    lot.mesh.Around(2, [&] {
        props::Fence(lot.mesh, {-3.2f, 0, 2.7f}, {3.2f, 0, 2.7f}, 0.5f, Slate);
        props::Fence(lot.mesh, {3.2f, 0, -2.7f}, {3.2f, 0, 2.7f}, 0.5f, Slate);
    });
    lot.mesh.Cylinder({0, 0, 0}, 1.95f, 0.13f, Concrete, 16);
    lot.mesh.Cylinder({0, 0, 0}, 1.65f, 0.15f, Charcoal, 16);
    lot.mesh.Taper({-2.4f, 0, 1.5f}, {1.6f, 0.9f, 1.6f}, {1, 1}, Olive);
    lot.mesh.Box({-2.4f, 0, 0.68f}, {0.7f, 0.6f, 0.1f}, Charcoal);
    lot.mesh.Lathe({2.4f, 0, 1.7f}, {{0.3f, 0}, {0.12f, 1.4f}}, lot.wall, 8);
    lot.mesh.Lathe({2.4f, 1.4f, 1.7f}, {{0.1f, 0}, {0.7f, 0.4f}, {0.5f, 0.3f}}, White, 10);
    lot.mesh.Mirrored([&] { props::Pine(lot.mesh, {2.8f, 0, -1.9f}, 1.3f); });
    AddVehicle(lot, {.family = VehicleFamily::Bonnet, .color = Olive, .load = Load::Canvas}, {-2.3f, 0.05f, -1.6f}, 60,
               0.2f);
    if (lot.style != BuildingLook::Still) {
        // The show part draws a single door, and the mirror supplies the other half of the pair.
        lot.mesh.Mirrored([&] { shows::HatchDoor(lot.mesh); });
    }
}

void Airstrip(BuildingLot& lot) {
    lot.Pave(Grass);
    lot.mesh.Box({0, 0, -0.6f}, {6.8f, 0.08f, 2}, Asphalt);
    // The markings lie at 0.09, just over the asphalt's top at 0.08, so that the two surfaces do
    // not coincide.
    lot.mesh.Row(6, {-2.8f, 0.09f, -0.6f}, {2.8f, 0.09f, -0.6f}, [&] { lot.mesh.Patch({}, {0.5f, 0.1f}, White); });
    lot.mesh.Box({-1.2f, 0, 1.7f}, {2.6f, 1, 1.8f}, lot.wall);
    lot.mesh.Box({-1.2f, 0, 0.82f}, {2.1f, 0.85f, 0.1f}, Charcoal);
    // The top keeps the full depth of 2 and narrows only in width, from 2.8 to 1, so the hangar's
    // front and back gables stay upright.
    lot.mesh.Taper({-1.2f, 1, 1.7f}, {2.8f, 0.6f, 2}, {1, 2}, lot.accent);
    lot.mesh.Lathe({1.5f, 0, 1.9f}, {{0.4f, 0}, {0.28f, 1.7f}, {0.55f, 1.9f}}, White, 8);
    lot.mesh.Lathe({1.5f, 1.9f, 1.9f}, {{0.5f, 0}, {0.6f, 0.4f}}, DarkGlass, 8);
    lot.mesh.Cone({1.5f, 2.3f, 1.9f}, 0.7f, 0.3f, Red);
    props::Flag(lot.mesh, {2.9f, 0, 1}, 1.4f, Orange);
    if (lot.style != BuildingLook::Still) {
        // GiftPlane takes only the mesh, so this frame decides where it appears and must still be
        // held when the call is made.
        const auto runway = lot.mesh.At({0, 0, -0.8f});
        shows::GiftPlane(lot.mesh);
    }
}

void Lake(BuildingLot& lot) {
    AddGround(lot, Grass);
    AddPool(lot, {0.5f, 0, -0.2f}, 2.4f);
    lot.mesh.Box({-1.3f, 0.12f, 0.1f}, {1.9f, 0.08f, 0.45f}, Wood);
    // The posts reach 0.3 while the planks end at 0.12 + 0.08 = 0.2, so the post heads show above
    // the jetty.
    lot.mesh.Row(4, {-2.1f, 0, 0.1f}, {-0.5f, 0, 0.1f}, [&] { lot.mesh.Cylinder({}, 0.06f, 0.3f, Brown, 5); });
    lot.HipRoof(lot.Block({-2.5f, 0, 0.6f}, {1.2f, 1.4f}, 2, Facade::Windows), {1.2f, 1.4f}, 0.55f);
    AddVehicle(lot, {.family = VehicleFamily::Sailing, .color = lot.accent}, {0.9f, 0.07f, -0.3f}, 130, 0.1f);
    for (const Vec3& reeds : {Vec3(2.2f, 0, 0.9f), Vec3(1.4f, 0, -1.7f), Vec3(-0.9f, 0, -1.6f), Vec3(0.4f, 0, 1.5f)}) {
        lot.mesh.Row(5, reeds - Vec3(0.2f, 0, 0), reeds + Vec3(0.25f, 0, 0.1f),
                     [&] { lot.mesh.Cone({}, 0.05f, 0.55f, Leaf, 3); });
    }
    props::Tree(lot.mesh, {2.8f, 0, 2}, 1.8f);
    props::Pine(lot.mesh, {-1.4f, 0, 2.2f}, 1.8f);
    props::Pine(lot.mesh, {1.7f, 0, 2.3f}, 1.5f);
    props::Rock(lot.mesh, {2.8f, 0, -1.3f}, 0.4f);
}

void Pyramid(BuildingLot& lot) {
    lot.Pave(Sand);
    lot.mesh.Pyramid({0, 0, 0.3f}, {4.6f, 3.4f, 4.6f}, lot.wall);
    lot.mesh.Box({0, 0, -1.8f}, {0.9f, 0.8f, 1}, lot.accent);
    lot.mesh.Mirrored([&] { props::Palm(lot.mesh, {2.8f, 0, -2.3f}, 1.5f); });
}

void Windmill(BuildingLot& lot) {
    lot.Garden();
    lot.mesh.Lathe({}, {{1.1f, 0}, {0.7f, 2.4f}}, lot.wall, 8);
    lot.mesh.Dome({0, 2.4f, 0}, 0.8f, 0.7f, lot.accent, 8);
    lot.Door({0, 0, -1});
    if (lot.style != BuildingLook::Still) {
        // Brings the sails' origin in front of the cap: the dome has a radius of 0.8, and the hub
        // sits at 1.
        const auto hub = lot.mesh.At({0, 2.5f, -1});
        shows::MillSails(lot.mesh);
    }
}

void Circus(BuildingLot& lot) {
    lot.Garden();
    bool isStriped = false;
    lot.mesh.Around(14, [&] {
        // The flag flips before it is used, so the first segment gets the accent colour and the
        // fourteenth the wall colour. The number of segments must stay even, or two neighbours of
        // the same colour would meet where the circle closes.
        isStriped = !isStriped;
        const Color color = isStriped ? lot.accent : lot.wall;
        lot.mesh.Box({0, 0, 1.9f}, {0.9f, 0.9f, 0.1f}, color);
        // The base spans z from 0 to 2.1, and the top shrinks to a point moved back by 1.05, onto
        // the axis. All 14 wedges thus meet at one peak, 0.9 + 1.5 = 2.4 high. The width of 0.96
        // is the side of a 14-sided ring at distance 2.1, 2 * 2.1 * tan(180/14 degrees), so the
        // wedges close without gaps.
        lot.mesh.Taper({0, 0.9f, 1.05f}, {0.96f, 1.5f, 2.1f}, {}, color, {0, -1.05f});
    });
    props::Flag(lot.mesh, {0, 2.3f, 0}, 1, Yellow);
}

void Market(BuildingLot& lot) {
    lot.Plaza();
    constexpr std::array colors{Red, Yellow, Green, Blue, Orange};
    std::size_t stall = 0;
    lot.mesh.Row(2, {0, 0, -1.4f}, {0, 0, 0.1f}, [&] {
        lot.mesh.Row(4, {-2.3f, 0, 0}, {2.3f, 0, 0}, [&] {
            lot.mesh.Box({}, {1, 0.3f, 0.6f}, Wood);
            lot.mesh.Box({0, 0, 0.25f}, {1, 0.7f, 0.06f}, White);
            // The counter runs on across both rows and wraps after five colours. The first row
            // gets red, yellow, green and blue, the second orange, red, yellow and green, so
            // stalls in the same column differ.
            lot.mesh.Gable({0, 0.7f, 0}, {1.2f, 0.28f, 0.95f}, colors[stall++ % colors.size()]);
        });
    });
    lot.HipRoof(lot.Block({0, 0, 1.9f}, {5.4f, 1.4f}, 3, Facade::Windows), {5.4f, 1.4f}, 0.6f);
}

void Huts(BuildingLot& lot) {
    lot.Garden();
    for (const Vec3& at : {Vec3(-1.9f, 0, -1.1f), Vec3(0.2f, 0, 1.4f), Vec3(1.8f, 0, -0.9f), Vec3(-1.8f, 0, 1.3f)}) {
        // The turn is derived from x, so huts on opposite sides turn opposite ways: x = 1.8 gives
        // 45 and x = -1.8 gives -45. Block, roof and door all use the hut's own frame, which ends
        // with the pass.
        const auto hut = lot.mesh.At(at, at.x * 25);
        lot.mesh.Gable(lot.Block({}, {1.3f, 1.1f}, 2, Facade::Windows), {1.55f, 0.95f, 1.5f}, lot.accent);
        lot.Door({0, 0, -0.55f});
    }
}

void Palace(BuildingLot& lot) {
    lot.Garden();
    lot.mesh.Patch({0, 0.09f, -1.8f}, {0.8f, 1.8f}, Water);
    // The widest point of the profile has radius 1, so size is the dome's largest radius, and its
    // height is 2.4 times that. The frame ends when the lambda returns, which lets it be used
    // inside Mirrored and Row without affecting later parts.
    const auto onion = [&](Vec3 at, float size) {
        const auto sized = lot.mesh.At(at, 0, size);
        lot.mesh.Lathe({}, {{0.7f, 0}, {0.7f, 0.3f}, {1, 0.75f}, {0.8f, 1.3f}, {0.15f, 1.8f}, {0, 2.4f}}, lot.accent,
                       10);
    };
    const Vec3 roof = lot.Block({0, 0, 0.8f}, {3.2f, 2.4f}, 3, Facade::Windows);
    onion(roof, 0.95f);
    lot.Door({0, 0, -0.4f}, 0.6f);
    lot.mesh.Mirrored([&] {
        // The roof point is reused inside the mirror, which works because the hall is centred on x
        // = 0. Off centre, the mirrored dome would miss the roof.
        onion(roof + Vec3(1.2f, 0, -0.8f), 0.36f);
        lot.mesh.Row(2, {2.3f, 0, -0.9f}, {2.3f, 0, 2}, [&] {
            lot.mesh.Lathe({}, {{0.26f, 0}, {0.18f, 2.3f}}, lot.wall, 8);
            onion({0, 2.3f, 0}, 0.3f);
        });
    });
}

void EasternHall(BuildingLot& lot) {
    lot.Garden();
    lot.mesh.Taper({0, 0, 0.4f}, {5.4f, 0.5f, 3.8f}, {5, 3.4f}, Stone);
    Vec3 top(0, 0.5f, 0.4f);
    // Runs three times, with sizes 4 by 2.4, 3.1 by 1.85 and 2.2 by 1.3; the next depth, 0.75,
    // ends it. Each roof tapers to the size of the following tier, and top is then raised by the
    // roof's 0.42 so that tier stands on it. Comparing size.x with 4 is exact, as the first pass
    // uses the untouched starting value, and gives only the lowest tier a 2.
    for (Vec2 size(4, 2.4f); size.y > 1; size -= Vec2(0.9f, 0.55f)) {
        top = lot.Block(top, size, size.x == 4 ? 2 : 1, Facade::Windows);
        lot.mesh.Taper(top, {size.x + 0.9f, 0.42f, size.y + 0.9f}, size - Vec2(0.9f, 0.55f), lot.accent);
        top.y += 0.42f;
    }
    lot.mesh.Gable(top, {1.5f, 0.4f, 0.8f}, lot.accent);
}

void Shrine(BuildingLot& lot) {
    lot.Garden();
    lot.HipRoof(lot.Block({0, 0, 1.9f}, {2.2f, 1.2f}, 2, Facade::Windows, White), {2.8f, 1.6f}, 0.7f);
    lot.mesh.Mirrored([&] { props::Tree(lot.mesh, {2.1f, 0, 0}, 2, Pink); });
    lot.mesh.Row(4, {0, 0, -2.2f}, {0, 0, 0.4f}, [&] {
        lot.mesh.Mirrored([&] { lot.mesh.Cylinder({0.55f, 0, 0}, 0.09f, 1.4f, lot.wall, 6); });
        lot.mesh.Box({0, 1.05f, 0}, {1.5f, 0.1f, 0.12f}, lot.wall);
        // The top beam widens upwards, from 1.6 to 1.95, and starts 0.02 below the post tops at
        // 1.4 so that they join.
        lot.mesh.Taper({0, 1.38f, 0}, {1.6f, 0.15f, 0.2f}, {1.95f, 0.2f}, lot.accent);
    });
}

void Terraces(BuildingLot& lot) {
    lot.Pave(Grass);
    Vec3 top{};
    // Five terraces, with radii 2.8, 2.32, 1.84, 1.36 and 0.88; 0.4 fails the test. Each layer's
    // green top ends at 0.26 + 0.04 = 0.3, the same as the rise per step, so the next one rests on
    // it. After the loop top is at height 1.5, on the last terrace, ready for the hut. The shade
    // factor falls with the radius, so higher terraces are darker.
    for (float radius = 2.8f; radius > 0.7f; radius -= 0.48f, top += Vec3(0.08f, 0.3f, 0.1f)) {
        lot.mesh.Lathe(top, {{radius, 0}, {radius - 0.08f, 0.28f}}, Soil, 12);
        lot.mesh.Cylinder(top + Vec3(0, 0.26f, 0), radius - 0.1f, 0.04f, lot.accent.Shaded(0.85f + radius * 0.07f), 12);
    }
    lot.mesh.Pyramid(lot.Block(top, Vec2(0.7f), 1, Facade::Windows), {1, 0.45f, 1}, Terracotta);
}

void Snowman(BuildingLot& lot) {
    lot.Pave(Snow);
    lot.mesh.Ball({0, 1, 0}, 1.3f, White, 12);
    lot.mesh.Ball({0, 2.6f, 0}, 0.9f, White, 12);
    // The scarf covers the seam: the body reaches up to 2.3 and the head down to 1.7, and the band
    // from 1.9 to 2.12 lies within that overlap.
    lot.mesh.Cylinder({0, 1.9f, 0}, 0.85f, 0.22f, lot.accent);
    lot.mesh.Lathe({0, 3.3f, 0}, {{0.8f, 0}, {0.8f, 0.08f}, {0.5f, 0.09f}, {0.5f, 0.8f}}, Charcoal);
    lot.mesh.Rod({0, 2.6f, -0.7f}, {0, 2.55f, -1.4f}, 0.1f, Orange, 6);
    lot.mesh.Mirrored([&] {
        lot.mesh.Ball({0.3f, 2.9f, -0.74f}, 0.1f, Charcoal);
        lot.mesh.Rod({1, 1.5f, 0}, {2, 2.3f, 0}, 0.07f, Brown);
        props::Pine(lot.mesh, {2.7f, 0, 2}, 1.8f);
    });
}

void Kraken(BuildingLot& lot) {
    lot.Pave(Snow);
    props::Pond(lot.mesh, {}, 2.6f);
    lot.mesh.Lathe({}, {{0.7f, 0}, {1, 1.3f}, {0.8f, 2.1f}, {0, 2.6f}}, lot.wall);
    lot.mesh.Mirrored([&] { lot.mesh.Ball({0.38f, 1.2f, -0.85f}, 0.2f, lot.accent); });
    lot.mesh.Around(7, [&] {
        lot.mesh.Rod({0, 0.2f, 1.4f}, {0, 1, 1.9f}, 0.2f, lot.wall, 6);
        // The upper half of each arm starts at 0.95, slightly below the lower half's end at 1, so
        // the bend has no gap, and it leans back towards the body.
        lot.mesh.Rod({0, 0.95f, 1.9f}, {0, 1.6f, 1.65f}, 0.12f, lot.wall, 6);
    });
}

} // namespace tramvik::buildings
