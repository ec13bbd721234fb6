/*
 * Draws statues, temples, palaces and other sights as meshes, one function to a look, with main
 * colours taken from the lot and details from the shared palette. Apart from the carved cliff,
 * each function lays its ground first and then builds upward on it, with fronts towards negative
 * z. A frame from At or Turned moves, turns and scales whatever is drawn while its variable lives,
 * so the statements after it use local numbers and can't be moved freely. Tiered buildings carry a
 * running top from storey to storey, several of them through AddEasternRoof, which returns the
 * point to build on.
 */
#include "art/sites/SiteFamilies.h"
#include "art/sites/SiteParts.h"

namespace tramvik::buildings {

using namespace palette;

namespace {

/// A roof with upturned eaves; gives the middle of its ridge.
Vec3 AddEasternRoof(MeshBuilder& mesh, Vec3 base, Vec2 size, float height, Color color) {
    // The eaves reach 0.3 past the given size on each side: 4.5 by 1.5 becomes 5.1 by 2.1.
    const Vec2 eaves = size + 0.6f;
    mesh.Taper(base, {eaves.x, height * 0.55f, eaves.y}, {size.x * 0.8f, size.y * 0.55f}, color);
    // The upper part starts at 55% of the height with exactly the footprint the lower part ends
    // on, so the two meet without a gap. Change the 0.8 and 0.55 factors in both calls together.
    mesh.Taper(base + Vec3(0, height * 0.55f, 0), {size.x * 0.8f, height * 0.45f, size.y * 0.55f},
               {size.x * 0.7f, 0.08f}, color.Shaded(1.07f));
    mesh.Around(2, [&] {
        mesh.Mirrored(
            [&] { mesh.Cone(base + Vec3(eaves.x / 2 - 0.08f, 0.03f, eaves.y / 2 - 0.08f), 0.1f, 0.3f, color, 4); });
    });
    // This is the exact top of the ridge. Callers that stack another storey on it lower that
    // storey a little, by 0.12 or 0.14, so that its walls sink into the narrow ridge instead of
    // balancing on it.
    return base + Vec3(0, height, 0);
}

// The head has radius 0.1 and its centre at 0.6, so it just rests on the body, which ends at 0.5.
// ClayArmy draws 45 of these, so each detail added here is paid for 45 times.
void AddSoldier(MeshBuilder& mesh, Vec3 at, Color clay) {
    mesh.Taper(at, {0.26f, 0.5f, 0.2f}, {0.2f, 0.16f}, clay);
    mesh.Ball(at + Vec3(0, 0.6f, 0), 0.1f, clay.Shaded(1.1f), 5);
}

} // namespace

void Colossus(BuildingLot& lot) {
    lot.Garden();
    lot.mesh.Lathe({}, {{1.9f, 0}, {1.8f, 0.3f}, {1.2f, 0.32f}, {1, 1}}, Stone, 8);
    // From here on the numbers are local to the figure. Its feet stand at 1, the top of the
    // pedestal, and all is scaled by 2.35: the crown at 2.8 + 0.28 = 3.08 ends up about 8.24 above
    // the ground.
    const auto figure = lot.mesh.At({0, 1, 0}, 0, 2.35f);
    lot.mesh.Mirrored([&] {
        lot.mesh.Taper({0.2f, 0, 0}, {0.34f, 1.3f, 0.42f}, {0.3f, 0.36f}, lot.wall.Shaded(0.92f));
        lot.mesh.Rod({0.42f, 2.3f, 0}, {0.5f, 1.35f, -0.08f}, 0.11f, lot.wall, 6);
    });
    // The body starts at 1.1 while the legs reach 1.3, and this overlap hides the joint. It is
    // widest at 2.25, just under the shoulders, where the arms begin.
    lot.mesh.Lathe({0, 1.1f, 0}, {{0.42f, 0}, {0.38f, 0.5f}, {0.5f, 1.15f}, {0.16f, 1.45f}}, lot.wall, 9);
    // A shawl over the shoulder.
    lot.mesh.Rod({0.38f, 2.45f, -0.14f}, {-0.3f, 1.2f, -0.36f}, 0.13f, lot.accent, 5);
    lot.mesh.Ball({0, 2.8f, 0}, 0.28f, lot.wall, 9);
    // The mouth lies at -0.29, just outside the head's radius of 0.28, or the head would swallow
    // it.
    lot.mesh.Panel({0, 2.7f, -0.29f}, {0.18f, 0.05f}, lot.wall.Shaded(0.7f));
}

void Buddha(BuildingLot& lot) {
    lot.Garden();
    lot.mesh.Lathe({}, {{2.2f, 0}, {2.1f, 0.3f}, {1.7f, 0.32f}, {1.6f, 0.7f}}, Stone, 12);
    lot.mesh.Around(12, [&] { lot.mesh.Cone({0, 0.6f, 1.55f}, 0.32f, 0.5f, lot.accent, 5); });
    // The figure starts at 0.8 although the pedestal ends at 0.7, because the legs have radius
    // 0.27 around a lowest point of 0.2. They reach 0.07 below the origin, about 0.09 after
    // scaling, and so end just above the stone.
    const auto seated = lot.mesh.At({0, 0.8f, 0}, 0, 1.35f);
    lot.mesh.Mirrored([&] {
        lot.mesh.Rod({0.15f, 0.2f, -0.75f}, {1, 0.25f, -0.1f}, 0.27f, lot.wall, 7);
        // Upper arm and forearm share the elbow at (0.85, 0.8, -0.25). Move it in both rods or the
        // arm comes apart.
        lot.mesh.Rod({0.62f, 1.6f, 0}, {0.85f, 0.8f, -0.25f}, 0.2f, lot.wall, 7);
        lot.mesh.Rod({0.85f, 0.8f, -0.25f}, {0.2f, 0.55f, -0.7f}, 0.16f, lot.wall, 7);
        lot.mesh.Ball({0.42f, 2.2f, 0}, 0.13f, lot.wall, 5);
    });
    lot.mesh.Lathe({}, {{0.85f, 0}, {0.7f, 0.7f}, {0.78f, 1.4f}, {0.2f, 1.85f}}, lot.wall, 10);
    lot.mesh.Ball({0, 2.2f, 0}, 0.45f, lot.wall, 10);
    lot.mesh.Ball({0, 2.62f, 0}, 0.2f, Navy, 7);
    lot.mesh.Panel({0, 2.08f, -0.46f}, {0.24f, 0.05f}, Brown);
}

void StoneViking(BuildingLot& lot) {
    AddGround(lot, Rock.Shaded(0.95f));
    lot.mesh.Lathe({}, {{2.1f, 0}, {1.5f, 0.8f}}, Rock, 7);
    // The origin is 0.05 below the top of the rock, so the feet stand firmly in it.
    const auto figure = lot.mesh.At({0, 0.75f, 0}, 0, 1.5f);
    lot.mesh.Mirrored([&] { lot.mesh.Taper({0.22f, 0, 0}, {0.34f, 0.9f, 0.4f}, {0.3f, 0.34f}, lot.wall); });
    lot.mesh.Lathe({0, 0.8f, 0}, {{0.48f, 0}, {0.55f, 0.9f}, {0.2f, 1.15f}}, lot.wall.Shaded(1.1f), 8);
    lot.mesh.Taper({0, 0.7f, 0.3f}, {1.2f, 1.2f, 0.12f}, {0.7f, 0.12f}, Maroon);
    lot.mesh.Ball({0, 2.15f, 0}, 0.28f, Cream, 8);
    lot.mesh.Taper({0, 1.75f, -0.2f}, {0.3f, 0.32f, 0.18f}, {0.42f, 0.2f}, lot.accent);
    lot.mesh.Dome({0, 2.2f, 0}, 0.3f, 0.3f, Slate, 8);
    lot.mesh.Mirrored([&] {
        lot.mesh.Rod({0.28f, 2.3f, 0}, {0.5f, 2.4f, 0}, 0.07f, White, 5);
        lot.mesh.Rod({0.5f, 2.4f, 0}, {0.55f, 2.72f, 0}, 0.05f, White, 5);
    });
    // Only this arm is bent forward, so it is drawn outside Mirrored. Its hand ends about 0.11
    // from the middle of the shaft, close enough for the two to touch.
    lot.mesh.Rod({-0.55f, 1.6f, 0}, {-0.85f, 1, -0.3f}, 0.13f, lot.wall, 6);
    lot.mesh.Cylinder({-0.95f, 0, -0.35f}, 0.05f, 2.4f, Wood, 5);
    // Profile takes pairs of z and height, and the last number is the x at which the shape stands,
    // here that of the shaft. The blade is 0.4 high at the shaft and 0.7 at its cutting edge.
    lot.mesh.Profile({{-0.75f, 2.3f}, {-0.35f, 2.15f}, {-0.35f, 1.75f}, {-0.8f, 1.6f}}, 0.1f, Chrome, -0.95f);
    // A cylinder stands upright by itself; the quarter turn about x lays its axis towards the
    // front, so that the disc faces the viewer. The boss is twice as long as the disc is thick and
    // sticks out by 0.1. The frame lasts to the end of the function, so anything upright belongs
    // above it.
    const auto shield = lot.mesh.Turned({0.75f, 1.2f, -0.35f}, {1, 0, 0}, -90);
    lot.mesh.Cylinder({}, 0.5f, 0.1f, lot.accent, 12);
    lot.mesh.Cylinder({}, 0.16f, 0.2f, Chrome, 8);
}

void Longship(BuildingLot& lot) {
    AddGround(lot, Rock.Shaded(0.95f));
    lot.mesh.Mirrored([&] { lot.mesh.Box({1.4f, 0, 0.3f}, {0.5f, 0.5f, 1.4f}, Stone); });
    // Hull, mast, sail and shields all share this frame, so the ship can be turned or resized here
    // alone. The stone supports are drawn before it and stay square to the lot.
    const auto hull = lot.mesh.At({0, 0.5f, 0.3f}, 62, 1.25f);
    // Each ring gives its place along z, its height, its half width and its half height. The ends
    // rise from 0.25 to 0.75 and shrink to 0.06, which bends the keel up at both stems. The half
    // width of 0.62 amidships is also the x of the shields below.
    lot.mesh.Tube({{-2.2f, 0.75f, 0.06f, 0.3f},
                   {-1.4f, 0.35f, 0.42f, 0.38f},
                   {0, 0.25f, 0.62f, 0.34f},
                   {1.4f, 0.35f, 0.42f, 0.38f},
                   {2.2f, 0.75f, 0.06f, 0.3f}},
                  lot.wall, 8);
    lot.mesh.Rod({0, 0.8f, 2.1f}, {0, 1.9f, 2.35f}, 0.09f, lot.wall, 6);
    lot.mesh.Box({0, 1.8f, 2.5f}, {0.16f, 0.24f, 0.5f}, Gold);
    lot.mesh.Rod({0, 0.8f, -2.1f}, {0, 1.7f, -2.3f}, 0.08f, lot.wall, 6);
    lot.mesh.Cylinder({0, 0.4f, 0}, 0.06f, 2.6f, Wood, 5);
    // The strips are as wide as their spacing, so they join into one sail from -0.9 to 0.9. Five
    // of them put red at both edges. At z 0.1 the cloth just clears the mast, whose radius is
    // 0.06.
    for (int strip = 0; strip < 5; ++strip) {
        lot.mesh.Box({-0.72f + 0.36f * static_cast<float>(strip), 1.5f, 0.1f}, {0.36f, 1.2f, 0.06f},
                     strip % 2 == 0 ? Red : White);
    }
    lot.mesh.Mirrored([&] {
        lot.mesh.Row(5, {0.62f, 0.5f, -1}, {0.62f, 0.5f, 1},
                     [&] { lot.mesh.Rod({-0.05f, 0, 0}, {0.06f, 0, 0}, 0.2f, Yellow, 8); });
    });
}

void CarvedCliff(BuildingLot& lot) {
    const auto foot = lot.mesh.At({0, 0, HillFootZ});
    // Four heads look out of the hillside.
    lot.mesh.Taper({0, -0.2f, 2}, {7.4f, 3.8f, 3.6f}, {5.2f, 1.6f}, lot.wall, {0, 0.8f});
    // The heads stand 1.5 or 1.55 apart, while the blocks of hair are 1.3 * 1.15 = 1.495 wide. Any
    // closer and neighbours would grow into each other.
    constexpr std::array<Vec3, 4> heads{Vec3(-2.35f, 2.3f, 0.45f), Vec3(-0.85f, 2, 0.25f), Vec3(0.7f, 2.2f, 0.5f),
                                        Vec3(2.25f, 1.9f, 0.3f)};
    for (const Vec3& at : heads) {
        // The turn follows from the place: the outer heads at -2.35 and 2.25 turn by -9.4 and 9
        // degrees, towards the middle, and the inner ones by about 3.
        const auto head = lot.mesh.At(at, at.x * 4, 1.15f);
        const Color face = lot.wall.Shaded(1.12f);
        lot.mesh.Lathe({0, -0.75f, 0}, {{0.4f, 0}, {0.62f, 0.45f}, {0.64f, 1.1f}, {0.5f, 1.55f}}, face, 10);
        lot.mesh.Profile({{-0.6f, 0.45f}, {-0.92f, 0.02f}, {-0.55f, -0.02f}}, 0.2f, face.Shaded(1.08f));
        lot.mesh.Mirrored([&] {
            lot.mesh.Panel({0.25f, 0.24f, -0.64f}, {0.24f, 0.13f}, Charcoal);
            // The brow reaches z -0.66, a little beyond the eyes at -0.64, so it overhangs them.
            lot.mesh.Box({0.25f, 0.4f, -0.58f}, {0.36f, 0.09f, 0.16f}, face);
        });
        lot.mesh.Panel({0, -0.28f, -0.62f}, {0.38f, 0.08f}, Slate);
        lot.mesh.Taper({0, 0.68f, 0.05f}, {1.3f, 0.42f, 1.2f}, {0.9f, 0.8f}, lot.wall.Shaded(0.85f));
        // Picks the two outermost heads by position, not by index, so moving a head across 2 or -2
        // also changes its shape.
        if (at.x > 2 || at.x < -2) {
            lot.mesh.Taper({0, -0.95f, -0.3f}, {0.5f, 0.7f, 0.6f}, {0.9f, 0.7f}, lot.wall.Shaded(0.85f));
        }
    }
    props::Heap(lot.mesh, {0, 0, -0.1f}, {6.4f, 1.1f, 1.4f}, lot.wall);
    lot.mesh.Box({0, 0, -1.1f}, {4.6f, 0.06f, 1}, Pavement);
    lot.mesh.Row(5, {-2, 0, -1.5f}, {2, 0, -1.5f}, [&] { props::Flag(lot.mesh, {}, 1.3f, Red); });
    lot.mesh.Mirrored([&] { props::Pine(lot.mesh, {3, 0, -1}, 1.6f); });
}

void GiantBird(BuildingLot& lot) {
    AddGround(lot, Rock.Shaded(0.95f));
    lot.mesh.Lathe({}, {{2.6f, 0}, {1.9f, 0.9f}}, Rock, 8);
    const auto bird = lot.mesh.At({0, 1.3f, 0}, 25, 1.25f);
    lot.mesh.Tube(
        {{-1.3f, 0.1f, 0.1f, 0.1f}, {-0.5f, 0.1f, 0.55f, 0.45f}, {0.5f, 0.2f, 0.5f, 0.45f}, {1, 0.5f, 0.25f, 0.3f}},
        lot.wall);
    lot.mesh.Ball({0, 0.75f, 1.15f}, 0.34f, White, 8);
    lot.mesh.Profile({{1.4f, 0.85f}, {1.85f, 0.6f}, {1.4f, 0.6f}}, 0.18f, Gold);
    lot.mesh.Mirrored([&] {
        lot.mesh.Slab({{0.3f, -0.6f}, {1.5f, -1}, {2.8f, -0.5f}, {1.8f, 0.4f}, {0.3f, 0.6f}}, 0.25f, 0.14f,
                      lot.wall.Shaded(0.9f));
        // The coloured feathers lie 0.05 lower than the wing and are thinner, so from above they
        // show only where they reach beyond its outline.
        lot.mesh.Slab({{1.4f, -1.2f}, {3, -0.9f}, {2.8f, -0.4f}, {1.5f, -0.3f}}, 0.2f, 0.1f, lot.accent);
        lot.mesh.Ball({0.2f, 0.85f, 1.38f}, 0.06f, Charcoal, 5);
    });
    lot.mesh.Slab({{0.5f, -2}, {-0.5f, -2}, {-0.25f, -0.9f}, {0.25f, -0.9f}}, 0.1f, 0.1f, lot.accent);
}

void ClayArmy(BuildingLot& lot) {
    AddGround(lot, Soil);
    lot.mesh.Patch({0, 0.04f, -0.7f}, {6, 3.4f}, Soil.Shaded(0.75f));
    // The inner row is laid out from each spot of the outer one, which gives five ranks of nine.
    // The soldier's own place is therefore zero.
    lot.mesh.Row(5, {0, 0, -2}, {0, 0, 0.6f},
                 [&] { lot.mesh.Row(9, {-2.5f, 0, 0}, {2.5f, 0, 0}, [&] { AddSoldier(lot.mesh, {}, lot.wall); }); });
    lot.mesh.Row(3, {0, 0.04f, -1.65f}, {0, 0.04f, 0.3f}, [&] { lot.mesh.Box({}, {6, 0.14f, 0.14f}, Sand); });
    // A hall protects the rest of the pit.
    lot.mesh.Row(6, {-2.8f, 0, 1.1f}, {2.8f, 0, 1.1f}, [&] { lot.mesh.Cylinder({}, 0.07f, 1, White, 5); });
    // The roof rests at 1, the height of both the columns and the back wall, and its depth of 2
    // covers them from z 1.1 to 2.6.
    lot.mesh.Taper({0, 1, 1.9f}, {6.3f, 0.9f, 2}, {6.3f, 0.5f}, lot.accent);
    lot.mesh.Box({0, 0, 2.6f}, {6, 1, 0.3f}, White);
}

void Shikhara(BuildingLot& lot) {
    lot.Garden();
    lot.mesh.Box({0, 0, 0.3f}, {5, 0.4f, 4}, Stone);
    lot.mesh.Box({0, 0, -1.9f}, {1.2f, 0.2f, 0.8f}, Stone);
    // One tower in its own units, standing on the given point. The frame ends when the lambda
    // returns, so the three towers don't nest in one another.
    const auto tower = [&](Vec3 at, float size) {
        const auto frame = lot.mesh.At(at, 0, size);
        lot.mesh.Box({}, {1.7f, 0.8f, 1.7f}, lot.wall);
        float width = 1.6f;
        for (int step = 0; step < 6; ++step, width *= 0.82f) {
            // Each step narrows to 0.84 of its width and the next begins at 0.82, which leaves a
            // fine ledge. Steps are 0.4 apart but 0.36 high, so a groove remains between them. The
            // sixth ends at 3.16, and the gold disc at 3.15 relies on that count.
            lot.mesh.Taper({0, 0.8f + 0.4f * static_cast<float>(step), 0}, {width, 0.36f, width}, Vec2(width * 0.84f),
                           step % 2 == 0 ? lot.accent : lot.accent.Shaded(1.12f));
        }
        lot.mesh.Cylinder({0, 3.15f, 0}, 0.4f, 0.16f, Gold, 10);
        lot.mesh.Cone({0, 3.3f, 0}, 0.14f, 0.45f, Gold, 6);
    };
    tower({0, 0.4f, 0.9f}, 1.15f);
    tower({-1.75f, 0.4f, 0}, 0.6f);
    tower({1.75f, 0.4f, 0}, 0.6f);
    lot.mesh.Row(4, {-0.75f, 0.4f, -1}, {0.75f, 0.4f, -1},
                 [&] { lot.mesh.Cylinder({}, 0.09f, 0.8f, lot.wall.Shaded(1.1f), 6); });
    // The porch roof starts at 1.2, where the columns end: 0.4 for the platform and 0.8 for their
    // own height.
    lot.mesh.Pyramid({0, 1.2f, -0.8f}, {2, 0.7f, 1}, lot.accent);
    lot.mesh.Mirrored([&] { props::Flag(lot.mesh, {2.6f, 0, -1.8f}, 1.8f, Orange); });
}

void LotusTemple(BuildingLot& lot) {
    lot.Garden();
    lot.mesh.Cylinder({}, 2.6f, 0.1f, White, 18);
    lot.mesh.Cylinder({}, 2.45f, 0.13f, Water, 18);
    const auto petals = [&](float radius, float height, float lean, Color color) {
        lot.mesh.Around(9, [&] {
            // The petal is moved out by the radius and then tipped about its foot. A positive lean
            // opens it outwards and a negative one closes it, so 42, 14 and -10 degrees give an
            // open outer ring around a closed bud.
            const auto leaning = lot.mesh.Turned({0, 0.1f, radius}, {1, 0, 0}, lean);
            // Three rings of three points: foot, middle and tip, in the same order each time so
            // that Loft joins like to like. The tip keeps a width of 0.06, so its points stay
            // apart.
            const std::array ring{Vec3(-0.42f, 0, 0),
                                  Vec3(0.42f, 0, 0),
                                  Vec3(0, 0, -0.2f),
                                  Vec3(-0.5f, height * 0.5f, 0.08f),
                                  Vec3(0.5f, height * 0.5f, 0.08f),
                                  Vec3(0, height * 0.5f, -0.2f),
                                  Vec3(-0.03f, height, 0),
                                  Vec3(0.03f, height, 0),
                                  Vec3(0, height, -0.06f)};
            lot.mesh.Loft(ring, 3, color);
        });
    };
    petals(1.8f, 1.1f, 42, lot.wall);
    petals(1.25f, 1.9f, 14, lot.wall.Shaded(0.96f));
    petals(0.75f, 2.5f, -10, lot.wall);
    // The inner dome ends at 1.7 and the innermost petals at about 2.56, so it stays hidden in the
    // bud except between them.
    lot.mesh.Dome({0, 0.1f, 0}, 0.9f, 1.6f, lot.accent, 9);
}

void RoundTemple(BuildingLot& lot) {
    lot.Garden();
    // The running height of the building. The three terraces take it to 0.84, and each storey
    // below then adds 0.75 + 0.38 = 1.13, so the cap starts at 4.23.
    Vec3 top{};
    for (const float radius : {2.6f, 2.15f, 1.7f}) {
        lot.mesh.Cylinder(top, radius, 0.28f, White, 18);
        top.y += 0.28f;
    }
    for (const float radius : {1.15f, 0.9f, 0.65f}) {
        lot.mesh.Cylinder(top, radius, 0.75f, lot.wall, 14);
        lot.mesh.Around(14, [&] { lot.mesh.Panel(top + Vec3(0, 0.2f, -radius - 0.01f), {0.16f, 0.36f}, Gold); });
        top.y += 0.75f;
        // The roof is 0.42 high but the top moves only 0.38, so the next wall starts inside it.
        // That wall must also be wider than the hole in the roof: after 1.15 the hole is 0.805 and
        // the next radius 0.9.
        lot.mesh.Lathe(top, {{radius + 0.55f, 0}, {radius * 0.7f, 0.42f}}, lot.accent, 16);
        top.y += 0.38f;
    }
    lot.mesh.Lathe(top, {{0.5f, 0}, {0.1f, 0.5f}}, lot.accent, 14);
    lot.mesh.Ball(top + Vec3(0, 0.6f, 0), 0.16f, Gold, 8);
}

void GatePalace(BuildingLot& lot) {
    lot.Pave(Stone);
    lot.mesh.Taper({0, 0, 1}, {6.2f, 1.5f, 2.2f}, {5.9f, 1.9f}, lot.wall);
    lot.mesh.Row(5, {-2, 0, -0.12f}, {2, 0, -0.12f}, [&] { lot.mesh.Box({}, {0.45f, 0.75f, 0.08f}, Charcoal); });
    lot.mesh.Box({0, 0.85f, -0.1f}, {0.5f, 0.6f, 0.06f}, Cream);
    lot.mesh.Row(8, {-2.1f, 1.5f, 0.35f}, {2.1f, 1.5f, 0.35f},
                 [&] { lot.mesh.Cylinder({}, 0.08f, 0.7f, lot.wall, 6); });
    lot.mesh.Box({0, 1.5f, 1.05f}, {4.2f, 0.7f, 1.2f}, Maroon);
    const Vec3 ridge = AddEasternRoof(lot.mesh, {0, 2.2f, 1}, {4.5f, 1.5f}, 0.6f, lot.accent);
    // Starts 0.12 inside the lower roof and is 0.45 high, so it ends 0.33 above the ridge, exactly
    // where the next roof is placed.
    lot.mesh.Box(ridge - Vec3(0, 0.12f, 0), {2.8f, 0.45f, 0.6f}, Maroon);
    AddEasternRoof(lot.mesh, ridge + Vec3(0, 0.33f, 0), {3, 0.8f}, 0.65f, lot.accent);
    lot.mesh.Mirrored([&] {
        lot.mesh.Cylinder({2.2f, 0, -1.6f}, 0.13f, 1.7f, White, 8);
        lot.mesh.Box({2.2f, 1.4f, -1.6f}, {0.6f, 0.14f, 0.16f}, White);
        props::Flag(lot.mesh, {1, 0, -2.2f}, 1.6f, Red);
    });
}

void HillPalace(BuildingLot& lot) {
    AddGround(lot, Stone);
    lot.mesh.Taper({0, 0, 0.6f}, {6.4f, 1.3f, 4}, {5, 2.4f}, Rock, {0, 0.4f});
    lot.mesh.Taper({0, 0.9f, 0.9f}, {5.2f, 1.5f, 2.4f}, {4.7f, 2}, lot.wall);
    // The sloping wall ends at 2.4. The blocks start at 2.3 so that they are sunk into it.
    lot.Block({-1.6f, 2.3f, 1}, {1.4f, 1.7f}, 2, Facade::Windows, lot.wall);
    lot.Block({1.6f, 2.3f, 1}, {1.5f, 1.7f}, 2, Facade::Windows, lot.wall);
    // The middle block is two floors taller than its neighbours. Block gives the top of its walls,
    // so the gold roof follows if the number of floors changes.
    const Vec3 top = lot.Block({0, 2.3f, 1}, {1.9f, 1.9f}, 4, Facade::Windows, lot.accent);
    lot.mesh.Pyramid(top, {2.1f, 0.4f, 2.1f}, Gold);
    lot.mesh.Row(9, {-2.1f, 1.4f, -0.24f}, {2.1f, 1.4f, -0.24f}, [&] { lot.mesh.Panel({}, {0.2f, 0.36f}, Slate); });
    // Seven steps climb from 0.06 to 0.85. Each rises about 0.13 and moves 0.53 sideways, less
    // than the block's 0.16 and 0.6, so no daylight shows between them.
    lot.mesh.Row(7, {-2.4f, 0.06f, -1.5f}, {0.8f, 0.85f, -1}, [&] { lot.mesh.Box({}, {0.6f, 0.16f, 0.5f}, White); });
}

void Tenshu(BuildingLot& lot) {
    lot.Garden();
    // A keep on a battered wall, over a moat.
    lot.mesh.Box({0, 0, 0.3f}, {6.2f, 0.07f, 4.9f}, Water);
    lot.mesh.Taper({0, 0, 0.5f}, {5, 1.1f, 3.9f}, {4, 2.9f}, Stone);
    Vec3 top(0, 1.1f, 0.5f);
    // Runs three times, for widths 3.4, 2.65 and 1.9; the next, 1.15, is below the limit. Each
    // round raises the top by 0.8 + 0.42 - 0.14 = 1.08.
    for (Vec2 size(3.4f, 2.3f); size.x > 1.2f; size -= Vec2(0.75f, 0.5f)) {
        constexpr float Storey = 0.8f;
        lot.mesh.Box(top, {size.x, Storey, size.y}, lot.wall);
        // A band round the foot of the storey, 0.02 proud of the wall. On white walls it turns
        // cream, since it wouldn't show otherwise.
        lot.mesh.Box(top, {size.x + 0.04f, 0.2f, size.y + 0.04f}, lot.wall == White ? Cream : White);
        lot.mesh.Row(5, top + Vec3(-size.x * 0.37f, 0.32f, -size.y / 2 - 0.03f),
                     top + Vec3(size.x * 0.37f, 0.32f, -size.y / 2 - 0.03f),
                     [&] { lot.mesh.Panel({}, {0.16f, 0.26f}, Charcoal); });
        top = AddEasternRoof(lot.mesh, top + Vec3(0, Storey, 0), size, 0.42f, lot.accent) - Vec3(0, 0.14f, 0);
    }
    // After the loop the top is still 0.14 below the last ridge, so these ornaments start 0.04
    // inside the roof.
    lot.mesh.Mirrored([&] { lot.mesh.Rod(top + Vec3(0.3f, 0.1f, 0), top + Vec3(0.45f, 0.5f, 0), 0.06f, Gold); });
    lot.mesh.Box({0, 0.07f, -2}, {0.7f, 0.1f, 1}, Red);
    lot.mesh.Mirrored([&] { props::Tree(lot.mesh, {2.9f, 0, 2.4f}, 1.6f, Pink); });
}

void GoldPavilion(BuildingLot& lot) {
    AddGround(lot, Lime);
    AddPool(lot, {0, 0, -0.4f}, 2.9f);
    lot.mesh.Cylinder({0, 0, 0.6f}, 1.7f, 0.16f, Stone, 9);
    Vec3 top(0, 0.16f, 0.6f);
    // Block returns the top of its walls and the roof goes straight onto it. Each size is written
    // twice, once for the walls and once for the roof, and the two must agree.
    top = AddEasternRoof(lot.mesh, lot.Block(top, {2.1f, 1.7f}, 2, Facade::Windows, Wood), {2.1f, 1.7f}, 0.35f,
                         lot.accent);
    top = AddEasternRoof(lot.mesh, lot.Block(top - Vec3(0, 0.12f, 0), {1.7f, 1.35f}, 2, Facade::Windows, lot.wall),
                         {1.7f, 1.35f}, 0.35f, lot.accent);
    top = AddEasternRoof(lot.mesh, lot.Block(top - Vec3(0, 0.12f, 0), {1.1f, 0.95f}, 1, Facade::Windows, lot.wall),
                         {1.1f, 0.95f}, 0.5f, lot.accent);
    lot.mesh.Cone(top, 0.1f, 0.5f, Gold, 5);
    lot.mesh.Mirrored([&] { props::Pine(lot.mesh, {2.9f, 0, 1.9f}, 1.7f); });
    props::Rock(lot.mesh, {-1.6f, 0, -1.6f}, 0.3f);
    props::Rock(lot.mesh, {1.9f, 0, -1.2f}, 0.35f);
    props::Tree(lot.mesh, {-2.9f, 0, -1.9f}, 1.1f, Red);
}

void Dojo(BuildingLot& lot) {
    lot.Garden();
    lot.mesh.Box({0, 0, 1.5f}, {4.2f, 0.25f, 2.1f}, Stone);
    lot.mesh.Box({0, 0.25f, 1.6f}, {3.6f, 0.85f, 1.6f}, lot.wall);
    lot.mesh.Row(6, {-1.4f, 0.35f, 0.78f}, {1.4f, 0.35f, 0.78f}, [&] { lot.mesh.Panel({}, {0.42f, 0.6f}, Cream); });
    // The roof is given 0.2 more than the walls in both directions, so with its own overhang it
    // sticks out 0.4 on each side.
    AddEasternRoof(lot.mesh, {0, 1.1f, 1.55f}, {3.8f, 1.8f}, 0.85f, lot.accent);
    lot.mesh.Patch({0, 0.09f, -1.1f}, {5.4f, 2.4f}, Sand);
    // Fifteen pupils in white, in three rows; the dark figure after them stands alone before the
    // last row.
    lot.mesh.Row(3, {0, 0.08f, -1.9f}, {0, 0.08f, -0.4f},
                 [&] { lot.mesh.Row(5, {-2, 0, 0}, {2, 0, 0}, [&] { AddPerson(lot.mesh, {}, White); }); });
    AddPerson(lot.mesh, {0, 0.08f, 0.1f}, Charcoal);
    lot.mesh.Mirrored([&] { props::Tree(lot.mesh, {2.9f, 0, 2}, 1.5f, Pink); });
}

void ZenGarden(BuildingLot& lot) {
    lot.Pave(Cream);
    // The first three numbers are the place of the stone and the fourth its radius, which also
    // sets the size of the rings and the bush.
    for (const Vec4& stone : {Vec4(-1.4f, 0, -0.6f, 0.5f), Vec4(0.9f, 0, 0.6f, 0.65f), Vec4(1.9f, 0, -1.3f, 0.35f)}) {
        // Raked rings round each stone.
        for (const float ring : {2.1f, 1.75f, 1.4f}) {
            // The smaller the ring, the higher its disc: 0.083, 0.0865 and 0.09. Each therefore
            // shows as a band round the next instead of flickering in one plane. Comparing with
            // 1.75 is exact, as the value comes from the same literal.
            lot.mesh.Cylinder(Vec3(stone), stone.w * ring, 0.08f + 0.01f * (2.4f - ring), ring == 1.75f ? Cream : Sand,
                              16);
        }
        props::Rock(lot.mesh, stone, stone.w, Slate);
        props::Bush(lot.mesh, Vec3(stone) + Vec3(stone.w, 0, 0.1f), 0.14f);
    }
    lot.mesh.Row(7, {0, 0.075f, -2.5f}, {0, 0.075f, 2.2f}, [&] { lot.mesh.Patch({-2.8f, 0, 0}, {0.9f, 0.07f}, Sand); });
    lot.mesh.Box({0, 0, 2.6f}, {6.6f, 0.6f, 0.2f}, White);
    lot.mesh.Taper({0, 0.6f, 2.6f}, {6.8f, 0.16f, 0.5f}, {6.8f, 0.05f}, lot.accent == Pink ? Slate : lot.accent);
    props::Tree(lot.mesh, {-2.6f, 0, 2}, 2, Pink);
    props::Tree(lot.mesh, {2.8f, 0, 1.9f}, 1.7f, Red);
    // A lantern.
    lot.mesh.Cylinder({-0.3f, 0, 1.5f}, 0.1f, 0.5f, Stone, 6);
    lot.mesh.Box({-0.3f, 0.5f, 1.5f}, Vec3(0.26f), Paint::Glow(Lamp));
    lot.mesh.Pyramid({-0.3f, 0.75f, 1.5f}, {0.5f, 0.22f, 0.5f}, Stone);
}

void GreatWall(BuildingLot& lot) {
    AddGround(lot, Color::Lerp(Grass, Leaf, 0.6f));
    // It climbs over three hills, with a tower on each.
    constexpr std::array<Vec3, 7> line{Vec3(-3.4f, 0.2f, -1.2f), Vec3(-2.3f, 0.9f, -0.5f), Vec3(-1.1f, 0.4f, 0.5f),
                                       Vec3(0.1f, 1.3f, 0.7f),   Vec3(1.2f, 0.7f, -0.1f),  Vec3(2.3f, 1.6f, 0.5f),
                                       Vec3(3.4f, 0.9f, 1.3f)};
    // The odd points of the line are its high ones. Each hill ends 0.2 below its point, so the
    // wall stands clear of the top.
    for (const int hill : {1, 3, 5}) {
        lot.mesh.Lathe({line[hill].x, 0, line[hill].z + 0.3f},
                       {{1.5f, 0}, {0.95f, line[hill].y * 0.6f}, {0.35f, line[hill].y - 0.2f}},
                       Scrub.Shaded(0.9f + 0.05f * static_cast<float>(hill)), 8);
    }
    for (std::size_t i = 0; i + 1 < line.size(); ++i) {
        const Vec3 step = line[i + 1] - line[i];
        // Stands halfway along the stretch and turns local z to run along it, so that Profile can
        // draw it from the side. The first step is (1.1, 0.7, 0.7), which gives a turn of about
        // 57.5 degrees.
        const auto frame = lot.mesh.At(line[i] + step * 0.5f, glm::degrees(std::atan2(step.x, step.z)));
        // Half the length on the map, plus 0.06 so that neighbouring stretches overlap at the
        // bend. The first one gives 0.65 + 0.06 = 0.71.
        const float half = std::hypot(step.x, step.z) / 2 + 0.06f;
        const float rise = step.y / 2;
        // The top slopes by half the climb to either side. For the first stretch, with its middle
        // at 0.55, it runs from 0.75 to 1.45, which is 0.55 above both end points, so the next
        // stretch continues at the same height.
        lot.mesh.Profile({{-half, -1}, {-half, 0.55f - rise}, {half, 0.55f + rise}, {half, -1}}, 0.5f, lot.wall);
        lot.mesh.Mirrored([&] {
            // Parapets along both edges of the wall, which is 0.5 thick. They begin 0.05 below its
            // top and end 0.17 above it.
            lot.mesh.Profile({{-half, 0.5f - rise}, {-half, 0.72f - rise}, {half, 0.72f + rise}, {half, 0.5f + rise}},
                             0.08f, lot.wall.Shaded(1.08f), 0.25f);
        });
    }
    for (const int hill : {1, 3, 5}) {
        // The tower starts 0.3 below the line and is 1.5 high, so it ends 1.2 above it and
        // overtops the wall by 0.65.
        const Vec3 foot = line[hill] - Vec3(0, 0.3f, 0);
        lot.mesh.Taper(foot, {0.95f, 1.5f, 0.95f}, Vec2(0.85f), lot.wall);
        lot.mesh.Box(foot + Vec3(0, 1.5f, 0), {1.05f, 0.16f, 1.05f}, lot.wall.Shaded(1.1f));
        lot.mesh.Pyramid(foot + Vec3(0, 1.66f, 0), {1.1f, 0.45f, 1.1f}, lot.accent);
        lot.mesh.Panel(foot + Vec3(0, 0.85f, -0.46f), {0.2f, 0.3f}, Charcoal);
    }
    props::Pine(lot.mesh, {-0.9f, 0, -1.7f}, 1.2f);
    props::Pine(lot.mesh, {0.8f, 0, -1.9f}, 1);
    props::Tree(lot.mesh, {2.7f, 0, -1.5f}, 1.1f);
}

void SkyBowl(BuildingLot& lot) {
    AddGround(lot, Stone);
    // The outline climbs the outer wall, crosses the rim and falls inwards to the middle, so a
    // single shape makes both the wall and the dish.
    lot.mesh.Lathe({}, {{2.9f, 0}, {2.9f, 0.55f}, {2.75f, 0.6f}, {1.9f, 0.3f}, {0, 0.1f}}, lot.wall, 20);
    lot.mesh.Around(10, [&] { lot.mesh.Rod({0, 0.2f, 0.3f}, {0, 0.62f, 2.75f}, 0.025f, Grey); });
    lot.mesh.Around(6, [&] {
        props::Lattice(lot.mesh, {0, 0, 3}, 0.4f, 0.15f, 2.6f, White);
        // The cables run from the mast tops to 0.1 from the axis at height 1.9, which is inside
        // the hanging receiver below. Move one and the other must follow.
        lot.mesh.Rod({0, 2.6f, 3}, {0, 1.9f, 0.1f}, 0.02f, Charcoal, 3);
    });
    lot.mesh.Lathe({0, 1.6f, 0}, {{0.15f, 0}, {0.35f, 0.25f}, {0.2f, 0.5f}}, lot.accent, 8);
}

void RoundMuseum(BuildingLot& lot) {
    lot.Plaza();
    lot.mesh.Taper({0, 0, 0.3f}, {5.4f, 0.8f, 4}, {5, 3.6f}, lot.wall);
    lot.mesh.Row(7, {-2.1f, 0.15f, -1.66f}, {2.1f, 0.15f, -1.66f},
                 [&] { lot.mesh.Panel({}, {0.35f, 0.5f}, DarkGlass); });
    lot.mesh.Cylinder({0, 0.8f, 0.3f}, 1.5f, 0.5f, lot.wall.Shaded(0.9f), 18);
    // The bowl begins where the drum ends, at 1.3 with the same radius of 1.5, and then flares out
    // to 2.1.
    lot.mesh.Lathe({0, 1.3f, 0.3f}, {{1.5f, 0}, {2.1f, 0.5f}, {2.1f, 0.8f}, {1.8f, 0.85f}}, lot.accent, 20);
    lot.mesh.Lathe({0, 1.95f, 0.3f}, {{1.3f, 0.1f}, {0, 0.5f}}, Glass, 14);
    // Handles, like those of an old bronze pot.
    lot.mesh.Around(2, [&] {
        lot.mesh.Mirrored([&] { lot.mesh.Rod({1.2f, 2, 1.1f}, {1.2f, 2.8f, 1.1f}, 0.12f, lot.accent); });
        lot.mesh.Box({0, 2.7f, 1.1f}, {2.5f, 0.16f, 0.24f}, lot.accent);
    });
}

} // namespace tramvik::buildings
