/*
 * Builds the sites where something has gone wrong, their untroubled counterparts, and the places
 * of riddles and finds. Some builders keep what the tasks clear away in a list, and lot.Count says
 * how much of it is left, so the order of such a list is the order of importance: the last entry
 * goes first. Others test the stage or that count directly. Shapes go into the lot's mesh, in
 * whichever frame At or Turned has set, until the variable that holds the frame goes out of scope.
 * Points of smoke are kept beside the mesh in lot.smoke and do not follow those frames, so they
 * are written in the site's own units.
 */
#include "art/sites/SiteStarts.h"

#include "art/models/Ways.h"
#include "art/sites/SiteFamilies.h"
#include "art/sites/SiteParts.h"

namespace tramvik::buildings {

using namespace palette;

namespace {

constexpr Color Soot = Color::Hex(0x40403F);

/// Draws the first places of a list, fewer at each later stage.
template <std::size_t Count>
void ForRemaining(const BuildingLot& lot, const Vec4 (&places)[Count], FunctionRef<void(Vec3, float)> draw) {
    // Needs lot.Count to answer with no more than the length of the list. The w of an entry is
    // handed to the drawer as its size, and what that measures is up to the caller.
    const int left = lot.Count(static_cast<int>(Count), 1);
    for (int i = 0; i < left; ++i) {
        draw(Vec3(places[i]), places[i].w);
    }
}

void AddFlames(MeshBuilder& mesh, Vec3 at, float size) {
    // The turn comes from the place, so fires side by side do not look alike and yet one fire
    // looks the same whenever it is built. At x 0.7 it is about 54 degrees. The size scales the
    // three cones together.
    const auto frame = mesh.At(at, at.x * 77, size);
    mesh.Cone({}, 0.34f, 0.95f, Paint::Glow(Orange), 5);
    mesh.Cone({0.24f, 0, 0.1f}, 0.22f, 0.6f, Paint::Glow(Yellow), 5);
    mesh.Cone({-0.2f, 0, -0.12f}, 0.2f, 0.7f, Paint::Glow(Red), 5);
}

} // namespace

void BlockedWay(BuildingLot& lot) {
    AddWay(lot);
    props::Heap(lot.mesh, {0, 0, 1.9f}, {4.4f, 2.4f, 1.8f}, Stone);
    props::Heap(lot.mesh, {0.1f, 0, 0.8f}, {3, 1.2f, 2.2f}, Rock);
    constexpr Vec4 boulders[] = {{0.4f, 0, -0.1f, 0.8f},  {-0.7f, 0, 0, 0.65f},  {1.5f, 0, 0.1f, 0.5f},
                                 {-1.5f, 0, 0.2f, 0.45f}, {0, 0.6f, 0.7f, 0.6f}, {-0.1f, 0, -0.8f, 0.36f},
                                 {0.9f, 0, -0.9f, 0.3f}};
    // Only the boulders become fewer; the heaps, the logs and the barriers stay at every stage.
    // The colour goes by size, and the comparison is strict: 0.8 and 0.65 are Rock, while the
    // boulder of exactly 0.6 is Stone.
    ForRemaining(lot, boulders,
                 [&](Vec3 at, float radius) { props::Rock(lot.mesh, at, radius, radius > 0.6f ? Rock : Stone); });
    props::Logs(lot.mesh, {-1.3f, 0.4f, 0.9f}, {1.2f, 0.4f, 0.4f});
    lot.mesh.Mirrored([&] {
        AddBarrier(lot.mesh, {2.3f, 0, 0}, 90);
        props::Pine(lot.mesh, {2.8f, 0, 1.9f}, 1.7f);
    });
    AddDigger(lot.mesh, {-2.4f, 0, -1.3f}, 200);
}

void WornWay(BuildingLot& lot) {
    AddWay(lot);
    constexpr Vec4 holes[] = {{0.2f, 0.05f, 0.1f, 0.36f},
                              {-1.2f, 0.05f, -0.2f, 0.3f},
                              {1.5f, 0.05f, 0.2f, 0.26f},
                              {-0.5f, 0.05f, 0.3f, 0.2f}};
    ForRemaining(lot, holes, [&](Vec3 at, float radius) {
        // Takes away the 0.05 that the list gives as height, so both discs start at 0. The inner
        // one is narrower and 0.015 higher, which makes it show in the middle of the outer one.
        lot.mesh.Cylinder(at - Vec3(0, 0.05f, 0), radius, 0.06f, Soil, 7);
        lot.mesh.Cylinder(at - Vec3(0, 0.05f, 0), radius * 0.65f, 0.075f, Sludge, 6);
    });
    lot.mesh.Mirrored([&] { AddBarrier(lot.mesh, {2.1f, 0, 0}, 90); });
    AddSoil(lot);
    props::Heap(lot.mesh, {1.9f, 0, 1.7f}, {1.5f, 0.8f, 1.1f}, Stone);
    props::Heap(lot.mesh, {-0.2f, 0, 1.9f}, {1.2f, 0.6f, 1}, Asphalt);
    AddDigger(lot.mesh, {-2, 0, 1.7f}, 150);
    AddSign(lot, {-2.2f, 0, -1.6f});
}

void OpenWay(BuildingLot& lot) {
    AddWay(lot);
    props::Tree(lot.mesh, {-2.4f, 0, 1.6f}, 1.5f);
    props::Tree(lot.mesh, {0.6f, 0, 2.1f}, 1.7f);
    props::Pine(lot.mesh, {2, 0, 1.4f}, 1.6f);
    props::Rock(lot.mesh, {-0.7f, 0, 1.7f}, 0.4f);
    props::Bush(lot.mesh, {1, 0, -1.3f}, 0.3f);
}

void OpenRoadToHill(BuildingLot& lot) {
    // Pileup draws this same stretch of road and the same two rocks. Keep them equal, so that the
    // place can be recognised once cars lie on it.
    AddWay(lot, {0, 0, -2.6f}, {0, 0, HillFootZ});
    props::Rock(lot.mesh, {-1.4f, 0, -0.9f}, 0.7f);
    props::Rock(lot.mesh, {1.6f, 0, -0.7f}, 0.9f, Stone);
}

void EmptyBeach(BuildingLot& lot) {
    // StrandedWhale starts from the same sand and the same two palms, so a change here belongs
    // there too.
    AddQuay(lot, Sand);
    lot.mesh.Mirrored([&] { props::Palm(lot.mesh, {2.7f, 0, 2}, 1.9f); });
}

void FallenBridge(BuildingLot& lot) {
    AddBankQuays(lot);
    const auto stump = [&](float side) {
        // The left stump is turned by half a circle, so that on both banks local +x points away
        // from the river and the broken end is at -0.5. On the right the bare rods thus run from x
        // 1.25 to 0.95, out over the water.
        const auto frame = lot.mesh.At({1.75f * side, -0.16f, 0}, side > 0 ? 0 : 180);
        lot.mesh.Box({0.2f, 0, 0}, {1.3f, 0.17f, WayWidth + 0.3f}, Concrete);
        lot.mesh.Patch({0.25f, 0.2f, 0}, {1.1f, WayWidth * 0.9f}, IsRailway(lot) ? Soil : Asphalt);
        lot.mesh.Row(3, {-0.5f, 0.05f, -0.35f}, {-0.5f, 0.05f, 0.35f},
                     [&] { lot.mesh.Rod({}, {-0.3f, 0.06f, 0}, 0.02f, Brown); });
    };
    stump(1);
    stump(-1);
    // The span lies in the river for the first two stages and is gone from stage 2 on. The braces
    // also end its tilted frame before the pylons are drawn upright.
    if (lot.stage < 2) {
        const auto span = lot.mesh.Turned({-0.25f, -0.5f, 0}, {0, 0.2f, 1}, 24);
        lot.mesh.Box({0, 0, 0}, {2, 0.16f, WayWidth + 0.2f}, Concrete);
        lot.mesh.Patch({0, 0.18f, 0}, {1.9f, WayWidth * 0.9f}, IsRailway(lot) ? Soil : Asphalt);
        lot.mesh.Row(2, {0, 0.1f, -0.62f}, {0, 0.1f, 0.62f}, [&] {
            lot.mesh.Rod({-0.9f, 0.45f, 0}, {0.7f, 0.5f, 0}, 0.05f, lot.wall);
            lot.mesh.Row(3, {-0.8f, 0, 0}, {0.7f, 0, 0}, [&] { lot.mesh.Rod({}, {0.1f, 0.5f, 0}, 0.04f, lot.wall); });
        });
    }
    // One pylon at each edge of the way. The cable starts at the pylon's tip, {0.15, 1.5}, and
    // comes down at x 1.2 + 1.6 = 2.8, so both rods must share that point.
    lot.mesh.Row(2, {1.2f, 0, -0.62f}, {1.2f, 0, 0.62f}, [&] {
        lot.mesh.Rod({0, 0, 0}, {0.15f, 1.5f, 0}, 0.09f, lot.wall);
        lot.mesh.Rod({0.15f, 1.5f, 0}, {1.6f, 0.05f, 0}, 0.04f, lot.wall);
    });
    lot.mesh.Mirrored([&] { AddBarrier(lot.mesh, {2.4f, 0.02f, 0}, 90); });
    AddSign(lot, {2.8f, 0, -1.7f});
    props::Logs(lot.mesh, {-2.8f, 0, 1.5f}, {0.9f, 0.4f, 1.3f}, lot.wall);
}

void FouledWater(BuildingLot& lot) {
    const float film = WaterLevel + 0.03f;
    const int left = lot.Count(5, 1);
    constexpr Vec4 slicks[] = {
        {0, 0, 0.2f, 1.5f}, {0.2f, 0, -1.9f, 1.4f}, {-0.1f, 0, 2, 1.3f}, {0.7f, 0, -0.9f, 1}, {-0.7f, 0, 1.1f, 1}};
    // Written out instead of using ForRemaining because the index is needed too. The slicks
    // overlap, and each is 0.004 higher than the one before, from 0.03 to 0.046 above the water,
    // so no two tops share a plane. The index also alternates the shade. The y of an entry is not
    // used.
    for (int i = 0; i < left; ++i) {
        lot.mesh.Cylinder({slicks[i].x, film - 0.03f, slicks[i].z}, slicks[i].w, 0.03f + 0.004f * static_cast<float>(i),
                          i % 2 ? Sludge.Shaded(1.12f) : Sludge, 9);
    }
    lot.mesh.Mirrored([&] {
        AddDeadTree(lot.mesh, {2.8f, 0, 1.7f}, 1.6f);
        lot.mesh.Box({2.9f, 0, 0}, {1.2f, 0.9f, 1.1f}, lot.accent == Green ? Grey : Slate);
        lot.mesh.Rod({2.5f, 0.25f, 0}, {1.5f, 0.05f, 0}, 0.24f, Grey, 8);
        // Picks up at the pipe's mouth, {1.5, 0.05}, and falls to the water.
        lot.mesh.Rod({1.5f, 0.05f, 0}, {1.25f, WaterLevel, 0}, 0.17f, Sludge, 6);
    });
    constexpr Vec4 litter[] = {{-0.5f, 0, -0.6f, 0.5f},
                               {0.6f, 0, 0.5f, 0.4f},
                               {0.3f, 0, -2, 0.5f},
                               {-0.3f, 0, 1.6f, 0.4f},
                               {0.8f, 0, 1.8f, 0.45f}};
    ForRemaining(lot, litter, [&](Vec3 at, float size) {
        // The list gives 0 as height, so the barrels are lifted to 0.1 above the film here. The
        // frame tips them, as the barrel itself is drawn upright at the origin.
        const auto floating = lot.mesh.Turned(at + Vec3(0, film + 0.1f, 0), {1, 0, 0.4f}, 75);
        props::Barrel(lot.mesh, {}, size, size > 0.42f ? Red : Yellow);
    });
    AddSign(lot, {2.7f, 0, -2});
}

void Derailment(BuildingLot& lot) {
    // Two pieces of track with a gap from x -0.7 to 0.9. The torn rails begin just inside the left
    // piece and bend away from each other.
    AddWay(lot, {-WayEnd, 0, 0}, {-0.7f, 0, 0});
    AddWay(lot, {0.9f, 0, 0}, {WayEnd, 0, 0});
    props::Heap(lot.mesh, {0, 0, 0}, {1.7f, 0.25f, 1.1f}, Soil);
    lot.mesh.Rod({-0.8f, 0.04f, 0.1f}, {0.4f, 0.5f, 0.5f}, 0.03f, Charcoal);
    lot.mesh.Rod({-0.8f, 0.04f, -0.1f}, {0.5f, 0.1f, -0.7f}, 0.03f, Charcoal);
    const int left = lot.Count(4, 1);
    const auto wagon = [&](Vec3 at, float yaw, float roll, Color color) {
        // The order of these three frames matters: first the place and the heading, then the roll
        // about the wagon's own axis, then the scale. The colour only chooses between two wagon
        // models and is not painted on.
        const auto place = lot.mesh.At(at, yaw);
        const auto rolled = lot.mesh.Turned({}, {0, 0, 1}, roll);
        const auto scaled = lot.mesh.At({}, 0, 0.2f);
        lot.mesh.Append(*VehicleModels::Wagon(color == Blue ? 3 : 2).whole);
    };
    {
        // AddVehicle takes a heading but no tilt, so the tilt comes from a frame round it, and the
        // engine goes to that frame's origin.
        const auto rolled = lot.mesh.Turned({0.9f, 0.15f, -1}, {1, 0, 0.5f}, 18);
        AddVehicle(lot, {.family = VehicleFamily::Diesel, .color = lot.wall}, {}, 125, 0.22f);
    }
    // With 4 left there are three wagons, with 3 the last one is gone together with its heap, with
    // 2 only the blue one remains, and with 1 just the engine.
    if (left > 1) {
        wagon({-0.9f, 0.3f, -0.9f}, 60, 80, Blue);
    }
    if (left > 2) {
        wagon({-2, 0.1f, 0.5f}, 110, 12, Red);
    }
    if (left > 3) {
        props::Heap(lot.mesh, {-1, 0, -1.8f}, {1.4f, 0.5f, 1}, Charcoal);
        wagon({-0.6f, 0.35f, 1.4f}, 20, 95, Red);
    }
    lot.smoke.push_back({1, 0.9f, -1});
    props::Crane(lot.mesh, {2.6f, 0, 1.6f}, 3.2f, -2.4f);
    lot.mesh.Mirrored([&] { AddBarrier(lot.mesh, {2.4f, 0, -0.7f}, 60); });
}

void Pileup(BuildingLot& lot) {
    // On the road that winds round the hill.
    AddWay(lot, {0, 0, -2.6f}, {0, 0, HillFootZ});
    const int left = lot.Count(4, 1);
    {
        // Tips the lorry almost onto its side. As with the other wreckage, it is the frame that
        // turns it.
        const auto rolled = lot.mesh.Turned({0.3f, 0.3f, -1}, {0.3f, 0, 1}, 82);
        AddVehicle(lot, {.family = VehicleFamily::CabOver, .color = Blue, .load = Load::Box}, {}, 70, 0.24f);
    }
    // The lorry stays longest. With 4 left there are crates and both cars, with 3 the crates have
    // gone, with 2 the yellow car too, and with 1 the red one as well.
    if (left > 1) {
        props::Car(lot.mesh, {-0.7f, 0.03f, -1.9f}, 0.8f, Red);
    }
    if (left > 2) {
        const auto skidded = lot.mesh.At({0.5f, 0.03f, -2.1f}, 125);
        props::Car(lot.mesh, {}, 0.8f, Yellow);
    }
    if (left > 3) {
        for (const float x : {-1.5f, -1.1f, 1.3f}) {
            // Sets the crates along a slanting line: x -1.5 gives z -0.45 and x 1.3 gives z -1.29.
            props::Crate(lot.mesh, {x, 0, -0.9f - 0.3f * x}, 0.34f);
        }
    }
    props::Rock(lot.mesh, {-1.4f, 0, -0.9f}, 0.7f);
    props::Rock(lot.mesh, {1.6f, 0, -0.7f}, 0.9f, Stone);
    lot.smoke.push_back({0.9f, 0.6f, -1.1f});
    AddBarrier(lot.mesh, {0, 0, -2.8f});
    AddVehicle(lot, {.family = VehicleFamily::Bonnet, .color = Red, .load = Load::Siren}, {2, 0, -1.8f}, -60, 0.2f);
}

void BurningRig(BuildingLot& lot) {
    constexpr float DeckY = 1.15f;
    // The legs end at -0.985 + 2.2 = 1.215, inside the deck, whose underside is at 1.15. They, the
    // slick and the tug have to be drawn before the tilted frame begins, as they stand or float
    // level.
    lot.mesh.Around(4, [&] { lot.mesh.Cylinder({1.6f, WaterLevel - 0.6f, 1.6f}, 0.3f, 2.2f, Soot); });
    lot.mesh.Cylinder({0.8f, WaterLevel, -1.8f}, 1.3f, 0.03f, Soot, 9);
    AddVehicle(lot, {.family = VehicleFamily::Tug, .color = Red}, {-3, WaterLevel, -2.2f}, 40, 0.13f);

    // From here to the end everything leans with the deck and counts its height from the deck's
    // underside. The quarters, for instance, stand on its top at 0.3, and the second fire burns on
    // their roof at 1.
    const auto tilted = lot.mesh.Turned({0, DeckY, 0}, {1, 0, 0.6f}, 7);
    lot.mesh.Box({}, {4.2f, 0.3f, 4}, Slate);
    lot.mesh.Box({-1.1f, 0.3f, -1}, {1.6f, 0.7f, 1.4f}, Soot);
    lot.mesh.Taper({-1.4f, 1, -1}, {0.9f, 0.5f, 1.3f}, {0.3f, 1}, Soot.Shaded(1.2f), {-0.2f, 0});
    constexpr Vec4 fires[] = {
        {0.7f, 0.3f, 0.3f, 1.5f}, {-0.9f, 1, -1, 1.1f}, {1.4f, 0.3f, -1.1f, 0.9f}, {-1.3f, 0.3f, 1.2f, 0.8f}};
    ForRemaining(lot, fires, [&](Vec3 at, float size) {
        AddFlames(lot.mesh, at, size);
        // Smoke does not follow the mesh's frame, so the deck's height is added by hand. For the
        // first fire that gives 0.3 + 1.15 + 0.5 + 0.9 = 2.85, near the tip of its flames. The
        // slight tilt is left out.
        lot.smoke.push_back(at + Vec3(0, DeckY + 0.5f + 0.6f * size, 0));
    });
    const auto fallen = lot.mesh.Turned({0.6f, 0.3f, 0.8f}, {1, 0, 0}, 50);
    props::Lattice(lot.mesh, {}, 1.1f, 0.3f, 2.6f, Maroon);
}

void BurstReactor(BuildingLot& lot) {
    lot.Pave(Concrete);
    const auto tower = [&](Vec3 at) {
        // The outline goes up the outside, over the rim at 2.9 and down inside to 2.3, which
        // leaves the top open. The red band after it is about 0.01 wider than the wall at the same
        // height, enough to cover it.
        lot.mesh.Lathe(at, {{1.15f, 0}, {0.75f, 1.6f}, {0.7f, 2.2f}, {0.82f, 2.9f}, {0.7f, 2.9f}, {0.6f, 2.3f}}, White,
                       14);
        lot.mesh.Lathe(at, {{0.765f, 2.5f}, {0.81f, 2.78f}}, Red, 14);
    };
    tower({-1.9f, 0, 1.3f});
    lot.smoke.push_back({-1.9f, 2.9f, 1.3f});
    // The reactor has lost its dome.
    lot.mesh.Lathe({1.2f, 0, 0.7f}, {{1.3f, 0}, {1.3f, 1}, {1.1f, 1.35f}, {0.85f, 1.1f}, {0.6f, 0.7f}}, Concrete, 9);
    lot.mesh.Cylinder({1.2f, 0, 0.7f}, 0.85f, 0.9f, Paint::Glow(Lime), 9);
    lot.mesh.Lathe({1.2f, 0, 0.7f}, {{1.32f, 0.45f}, {1.32f, 0.65f}}, Yellow, 9);
    {
        const auto shard = lot.mesh.Turned({2.5f, 0.1f, -0.8f}, {1, 0, 0.6f}, 40);
        lot.mesh.Dome({}, 0.8f, 0.5f, White, 7);
    }
    lot.smoke.push_back({1.2f, 1.3f, 0.7f});
    constexpr Vec4 pools[] = {{0.3f, 0, -1.2f, 0.75f},
                              {1.9f, 0, -1.6f, 0.55f},
                              {-1.1f, 0, -1.9f, 0.5f},
                              {-0.4f, 0, -0.4f, 0.4f},
                              {2.7f, 0, -2.1f, 0.4f}};
    ForRemaining(lot, pools, [&](Vec3 at, float radius) {
        // Measured from 0, so BuildingLot::Ground is added to bring the pool's surface 0.04 above
        // that level. The barrel's distance grows with the radius, which keeps it within the pool.
        lot.mesh.Cylinder(at, radius, BuildingLot::Ground + 0.04f, Paint::Glow(Lime), 9);
        props::Barrel(lot.mesh, at + Vec3(radius * 0.5f, 0.05f, 0.1f), 0.5f, Yellow);
    });
    lot.mesh.Mirrored([&] { AddBarrier(lot.mesh, {1.6f, 0.05f, -2.7f}); });
    AddBarrier(lot.mesh, {0, 0.05f, -2.7f});
}

void Rockslide(BuildingLot& lot) {
    Tunnel(lot);
    // Set only after the tunnel has been drawn from the site's own origin. Boulders, rubble,
    // barrier and digger count from the foot of the hill.
    const auto foot = lot.mesh.At({0, 0, HillFootZ});
    constexpr Vec4 boulders[] = {{0.1f, 0, -0.7f, 0.8f},     {-0.9f, 0, -1, 0.6f},   {0.8f, 0, -1.3f, 0.6f},
                                 {-0.2f, 0.5f, -0.4f, 0.6f}, {0.2f, 0, -1.4f, 0.4f}, {-1.5f, 0, -1.1f, 0.4f},
                                 {1.6f, 0, -0.9f, 0.45f}};
    // The fourth boulder has a height of 0.5 and rests on the others, so it must not outlast them.
    // Its place in the list sees to that for the first three.
    ForRemaining(lot, boulders,
                 [&](Vec3 at, float radius) { props::Rock(lot.mesh, at, radius, radius > 0.5f ? Rock : Stone); });
    props::Heap(lot.mesh, {0, 0, -0.3f}, {2.6f, 1.4f, 1.3f}, Stone);
    AddBarrier(lot.mesh, {0, 0, -1.75f});
    AddDigger(lot.mesh, {2, 0, -1.2f}, 40);
}

void Spill(BuildingLot& lot) {
    lot.Pave(Concrete);
    props::Tank(lot.mesh, {-2.2f, 0, 1.4f}, 0.8f, 1.6f, lot.accent);
    {
        // The pivot is at 0.8, the tank's own radius, so that the tank touches the ground with its
        // side once it has been tipped.
        const auto tipped = lot.mesh.Turned({0, 0.8f, 1.5f}, {0, 0, 1}, 78);
        props::Tank(lot.mesh, {}, 0.8f, 1.6f, lot.accent);
    }
    props::Lattice(lot.mesh, {2.5f, 0, 1.6f}, 0.8f, 0.5f, 2.2f, Grey);
    lot.mesh.Rod({-2.2f, 1.2f, 1}, {2.5f, 1.6f, 1.4f}, 0.08f, Red);
    constexpr Vec4 pools[] = {{-0.8f, 0, 0.1f, 1.3f},
                              {0.6f, 0, -0.9f, 1},
                              {-1.6f, 0, -1.5f, 0.7f},
                              {1.9f, 0, 0.2f, 0.6f},
                              {1.6f, 0, -2.1f, 0.5f}};
    ForRemaining(lot, pools, [&](Vec3 at, float radius) {
        const Color fluid = radius > 0.9f ? Lime : Purple;
        // A wider pool stands slightly higher, 0.103 for a radius of 1.3 against 0.1 for 1. As the
        // radii in the list all differ, pools that overlap do not share a surface.
        lot.mesh.Cylinder(at, radius, 0.09f + 0.01f * radius, fluid, 10);
        props::Barrel(lot.mesh, at + Vec3(0.2f, 0.05f, 0.2f), 0.45f, Yellow);
    });
    lot.smoke.push_back({-0.8f, 0.4f, 0.1f});
    lot.mesh.Mirrored([&] { AddBarrier(lot.mesh, {1.5f, 0.05f, -2.7f}); });
    AddVehicle(lot, {.family = VehicleFamily::Bonnet, .color = Red, .load = Load::Siren}, {2.7f, 0.05f, -1}, 200, 0.2f);
}

void Dump(BuildingLot& lot) {
    AddGround(lot, Soil.Shaded(0.8f));
    constexpr Vec4 heaps[] = {{0, 0, 0.3f, 1.7f},
                              {-1.7f, 0, 1.2f, 1.2f},
                              {1.8f, 0, 1.1f, 1.3f},
                              {1.6f, 0, -1.3f, 1},
                              {-1.6f, 0, -1.2f, 1.1f}};
    ForRemaining(lot, heaps, [&](Vec3 at, float size) {
        // Heap, litter and car are placed in proportion to the size, so one number scales the
        // whole group. The heap is 0.9 of it high, and the car sits at 0.62, sunk into the slope.
        // Both colour limits are strict: the heap of 1.2 is Grey, though its car is Terracotta.
        props::Heap(lot.mesh, at, {1.7f * size, 0.9f * size, 1.4f * size}, size > 1.2f ? Olive : Grey);
        props::Crate(lot.mesh, at + Vec3(0.5f * size, 0.3f * size, -0.3f), 0.4f, Red);
        props::Barrel(lot.mesh, at + Vec3(-0.6f * size, 0.2f, -0.5f * size), 0.5f, Blue);
        const auto tipped = lot.mesh.Turned(at + Vec3(0.1f, 0.62f * size, 0.1f), {1, 0, 0.5f}, 25);
        props::Car(lot.mesh, {}, 0.7f * size, size > 1.15f ? Terracotta : Teal);
    });
    lot.mesh.Mirrored([&] { AddDeadTree(lot.mesh, {2.9f, 0, 2.2f}, 1.5f); });
    AddSign(lot, {-2.6f, 0, -2});
    // At the top of the first heap, which is 0.9 * 1.7 = 1.53 high and the last of the list to go.
    lot.smoke.push_back({0, 1.5f, 0.3f});
}

void StrandedWhale(BuildingLot& lot) {
    AddQuay(lot, Sand);
    {
        const auto lying = lot.mesh.Turned({0.2f, 0.42f, -0.6f}, {0, 1, 0}, 62);
        const auto sized = lot.mesh.At({}, 0, 1.25f);
        AddWhale(lot.mesh, lot.wall);
    }
    lot.mesh.Mirrored([&] {
        props::Palm(lot.mesh, {2.7f, 0, 2}, 1.9f);
        props::Barrel(lot.mesh, {1.9f, 0, -1.9f}, 0.45f, Blue);
    });
    // Here a later stage adds something. The channel starts at -0.3 and is 0.365 high, so its
    // surface meets that of the round pool at 0.065.
    if (lot.stage > 0) {
        // A trench lets the sea in to it.
        lot.mesh.Cylinder({0.2f, 0, -0.6f}, 1.35f, 0.065f, Water, 12);
        lot.mesh.Box({0.2f, -0.3f, -1.4f}, {0.9f, 0.365f, 0.9f}, Water);
    }
    // People keep it wet until help comes.
    for (const Vec3& at : {Vec3(-1.5f, 0, -1.5f), Vec3(1.4f, 0, 0.5f), Vec3(-0.7f, 0, 0.8f)}) {
        // The colour is chosen by x, which tells the three people apart: -1.5 gives Red, -0.7
        // Yellow and 1.4 Green.
        lot.mesh.Cylinder(at, 0.1f, 0.32f, at.x < -1 ? Red : at.x < 0 ? Yellow : Green, 5);
        lot.mesh.Ball(at + Vec3(0, 0.4f, 0), 0.09f, Cream, 5);
    }
    AddVehicle(lot, {.family = VehicleFamily::CabOver, .color = Blue, .load = Load::Crane}, {2.1f, 0.03f, 1}, -70,
               0.2f);
}

void Ruin(BuildingLot& lot) {
    AddGround(lot, Scrub);
    const Color old = Color::Lerp(lot.wall, Rock, 0.45f);
    const auto wallOf = [&](Vec3 at, float yaw, float length, float height) {
        const auto frame = lot.mesh.At(at, yaw);
        // One half of the wall stands at full height. The taper makes the other half: its narrow
        // top is moved back by a quarter of the length to the middle of the wall, from where the
        // broken edge slopes down to the end.
        lot.mesh.Box({-length / 4, 0, 0}, {length / 2, height, 0.24f}, old);
        lot.mesh.Taper({length / 4, 0, 0}, {length / 2, height, 0.24f}, {0.05f, 0.24f}, old.Shaded(0.93f),
                       {-length / 4, 0});
        // The opening is a dark box 0.02 thicker than the wall, so it shows on both faces. It ends
        // at 0.35 of the height plus 0.4, which stays below the top only for walls higher than
        // about 0.62. The lowest here is 0.7.
        lot.mesh.Box({-length / 3, height * 0.35f, 0}, {0.3f, 0.4f, 0.26f}, Charcoal);
    };
    wallOf({0, 0, 1.5f}, 180, 3.6f, 1.7f);
    wallOf({-1.8f, 0, 0.3f}, 90, 2.4f, 1.3f);
    wallOf({1.8f, 0, 0.4f}, -90, 2, 0.9f);
    wallOf({-0.9f, 0, -1}, 0, 1.8f, 0.7f);
    for (const Vec4& stone : {Vec4(0.6f, 0, -0.7f, 0.4f), Vec4(1.3f, 0, -1.6f, 0.3f), Vec4(-0.3f, 0, 0.4f, 0.45f),
                              Vec4(2.5f, 0, -1.1f, 0.35f)}) {
        props::Rock(lot.mesh, stone, stone.w, old);
    }
    lot.mesh.Cylinder({0.5f, 0, 0.5f}, 0.18f, 1.1f, old, 7);
    props::Bush(lot.mesh, {-1.2f, 0, 0.8f}, 0.4f);
    props::Bush(lot.mesh, {1.3f, 0, 1.1f}, 0.3f);
    props::Tree(lot.mesh, {-2.8f, 0, 1.8f}, 1.7f);
    props::Tree(lot.mesh, {2.8f, 0, 2}, 1.4f);
    AddSign(lot, {-2.4f, 0, -2});
}

void RuinedMill(BuildingLot& lot) {
    AddGround(lot, Scrub);
    lot.mesh.Lathe({}, {{1.1f, 0}, {0.8f, 1.9f}}, Color::Lerp(lot.wall, Rock, 0.4f), 8);
    lot.mesh.Taper({0.1f, 1.9f, 0}, {1.3f, 0.4f, 1.2f}, {0.3f, 0.2f}, Brown, {0.3f, 0});
    const auto sail = [&](Vec3 at, float yaw, float pitch) {
        // Heading first, then the lean about the sail's own cross axis. The spar runs from -0.1 to
        // 1.9 along local z, so the point that is passed in lies near its hub.
        const auto place = lot.mesh.At(at, yaw);
        const auto leaning = lot.mesh.Turned({}, {1, 0, 0}, pitch);
        lot.mesh.Box({0, 0, 0.9f}, {0.09f, 0.08f, 2}, Brown);
        lot.mesh.Row(4, {0.25f, 0, 0.4f}, {0.25f, 0, 1.7f}, [&] { lot.mesh.Box({}, {0.4f, 0.04f, 0.06f}, Wood); });
    };
    sail({-1.6f, 0.05f, -1.9f}, 70, 0);
    sail({0.9f, 0.05f, -1.9f}, 150, -10);
    // The one sail still up, fixed at 1.9, where the tower's wall ends. The other two lie at
    // ground level.
    sail({0.2f, 1.9f, -1.1f}, 180, 70);
    props::Bush(lot.mesh, {1.5f, 0, 0.4f}, 0.4f);
    props::Bush(lot.mesh, {-1.4f, 0, 0.9f}, 0.5f);
    AddDeadTree(lot.mesh, {2.6f, 0, 1.7f}, 1.7f);
    AddSign(lot, {2.5f, 0, -1.9f});
}

void CropCircles(BuildingLot& lot) {
    AddGround(lot, Gold);
    lot.mesh.Row(11, {-3, 0.02f, 0}, {3, 0.02f, 0}, [&] { lot.mesh.Box({}, {0.3f, 0.12f, 4.7f}, Gold.Shaded(1.08f)); });
    const auto ring = [&](Vec3 at, float radius) {
        // The crop's rows end at 0.14, so even the lowest disc hides them. The next two are
        // narrower and higher, 0.19 and 0.21, and leave one band of each colour in view.
        lot.mesh.Cylinder(at, radius, 0.17f, Soil.Shaded(1.15f), 18);
        lot.mesh.Cylinder(at, radius * 0.72f, 0.19f, Gold, 16);
        lot.mesh.Cylinder(at, radius * 0.4f, 0.21f, Soil.Shaded(1.15f), 12);
    };
    ring({0, 0, 0}, 1.5f);
    ring({2.2f, 0, 1.2f}, 0.6f);
    ring({-2.2f, 0, -1.2f}, 0.6f);
    ring({2, 0, -1.4f}, 0.42f);
    ring({-2, 0, 1.4f}, 0.42f);
    // The two paths from the large circle to the middle-sized ones. They lie at 0.17, level with
    // the outer discs, and share their colour, so no seam shows.
    lot.mesh.Row(2, {-1.7f, 0.17f, -0.9f}, {1.7f, 0.17f, 0.9f},
                 [&] { lot.mesh.Patch({}, {0.7f, 0.16f}, Soil.Shaded(1.15f)); });
}

void Gusher(BuildingLot& lot) {
    AddGround(lot, Soil);
    props::Lattice(lot.mesh, {}, 1.5f, 0.35f, 2.9f, Wood);
    lot.mesh.Rod({}, {0, 3.9f, 0}, 0.16f, Charcoal, 7);
    // One jet in two pieces that meet at {0, 4, 0.6}, with a falling drop beyond its end, is
    // repeated seven times round the pipe.
    lot.mesh.Around(7, [&] {
        lot.mesh.Rod({0, 3.7f, 0}, {0, 4, 0.6f}, 0.12f, Charcoal, 5);
        lot.mesh.Rod({0, 4, 0.6f}, {0, 3.2f, 1.15f}, 0.08f, Charcoal, 5);
        lot.mesh.Ball({0, 2.7f, 1.35f}, 0.11f, Charcoal, 5);
    });
    for (const Vec4& pool :
         {Vec4(0, 0, 0, 1.6f), Vec4(1.5f, 0, -1, 0.7f), Vec4(-1.4f, 0, -1.2f, 0.6f), Vec4(-1.2f, 0, 1.5f, 0.5f)}) {
        // The pools overlap at one height, which goes unseen because they have one colour.
        lot.mesh.Cylinder(Vec3(pool), pool.w, 0.05f, Charcoal, 11);
    }
    lot.mesh.Row(4, {1.6f, 0, 1.7f}, {2.9f, 0, 1.4f}, [&] { props::Barrel(lot.mesh, {}, 0.55f, lot.accent); });
    AddSign(lot, {-2.4f, 0, -1.9f});
}

void Outcrop(BuildingLot& lot) {
    AddGround(lot, Soil);
    for (const Vec4& rock : {Vec4(0.3f, 0, 0.9f, 1.2f), Vec4(-1.3f, 0, 0.6f, 0.8f), Vec4(1.7f, 0, 0.2f, 0.7f),
                             Vec4(-0.2f, 0, -0.6f, 0.5f)}) {
        props::Rock(lot.mesh, rock, rock.w, Color::Lerp(Rock, lot.accent, 0.25f));
        // Takes on the rock's size, so the nuggets are placed as if on a rock of size 1 and fit
        // the others too. The heading depends on x, 42 degrees at 0.3, so that the rocks show
        // different sides.
        const auto frame = lot.mesh.At(rock, rock.x * 140, rock.w);
        // What is worth digging for shows in the rock.
        lot.mesh.Row(3, {-0.4f, 0.5f, -0.55f}, {0.45f, 0.75f, -0.4f}, [&] { lot.mesh.Ball({}, 0.19f, lot.accent, 5); });
        lot.mesh.Ball({0.2f, 1, 0}, 0.2f, lot.accent, 5);
    }
    AddDigger(lot.mesh, {-2.2f, 0, -1.1f}, 240);
    props::Heap(lot.mesh, {1.7f, 0, -1.6f}, {1.5f, 0.7f, 1.2f}, lot.accent);
    AddSign(lot, {2.7f, 0, 1.9f});
}

void BrinePools(BuildingLot& lot) {
    AddGround(lot, Cream);
    constexpr Vec4 pools[] = {{-1.6f, 0, 1.1f, 1.1f},
                              {0.9f, 0, 1.3f, 1.2f},
                              {-0.6f, 0, -1, 1.3f},
                              {2, 0, -0.7f, 0.9f},
                              {-2.4f, 0, -0.9f, 0.6f}};
    for (const Vec4& pool : pools) {
        // Salt has dried round the edges.
        lot.mesh.Cylinder(Vec3(pool), pool.w, 0.05f, White, 9);
        // Each disc is narrower and a little higher than the one below, so the outer 15 percent of
        // the radius stays white. Pools wider than 1 show the accent with Teal in the middle, the
        // two smaller ones Teal with Sky.
        lot.mesh.Cylinder(Vec3(pool), pool.w * 0.85f, 0.065f, pool.w > 1 ? lot.accent : Teal, 9);
        lot.mesh.Cylinder(Vec3(pool), pool.w * 0.5f, 0.075f, pool.w > 1 ? Teal : Sky, 8);
    }
    lot.mesh.Row(3, {2.4f, 0, 1.9f}, {2.9f, 0, 0.9f}, [&] { lot.mesh.Pyramid({}, {0.7f, 0.4f, 0.6f}, White); });
    AddPerson(lot.mesh, {-0.2f, 0, 0.2f}, Orange);
    AddSign(lot, {2.3f, 0, -2});
}

void GiftBox(BuildingLot& lot) {
    lot.Pave(Grass);
    lot.mesh.Box({0, 0, 0.3f}, {2.8f, 2, 2.8f}, lot.accent);
    lot.mesh.Box({0, 2, 0.3f}, {3.1f, 0.45f, 3.1f}, lot.accent.Shaded(1.12f));
    // The ribbons have to clear the lid, which is 3.1 wide and ends at 2.45. At 3.13 and 2.47 they
    // stand out 0.015 at the sides and 0.02 on top, so a larger lid needs larger ribbons.
    lot.mesh.Box({0, 0, 0.3f}, {0.5f, 2.47f, 3.13f}, Yellow);
    lot.mesh.Box({0, 0, 0.3f}, {3.13f, 2.47f, 0.5f}, Yellow);
    lot.mesh.Mirrored([&] {
        lot.mesh.Rod({0, 2.5f, 0.3f}, {0.8f, 3.1f, 0.3f}, 0.2f, Yellow, 6);
        lot.mesh.Rod({0.8f, 3.1f, 0.3f}, {0.9f, 2.6f, 0.3f}, 0.16f, Yellow, 6);
        props::Flag(lot.mesh, {2.6f, 0, -1.8f}, 1.8f, Blue);
        props::Tree(lot.mesh, {2.7f, 0, 2}, 1.4f);
    });
}

} // namespace tramvik::buildings
