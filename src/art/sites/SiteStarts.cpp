/*
 * Builds the sites where work has only just begun. Each function stands alone: it lays its ground,
 * if it has any, and then adds simple shapes and shared parts to the lot's mesh. Positions count
 * from the frame in force, which At or Turned sets and which lasts as long as the variable that
 * holds it, so the place of a line within its braces matters as much as its numbers. The lot's
 * stage is not read here, so a beginning looks the same however far its story has come. Where the
 * lot's wall and accent colours are used, they hint at the building that is to follow.
 */
#include "art/sites/SiteStarts.h"

#include "art/models/Ways.h"
#include "art/sites/SiteFamilies.h"
#include "art/sites/SiteParts.h"

namespace tramvik::buildings {

using namespace palette;

void BridgeStumps(BuildingLot& lot) {
    AddBankQuays(lot);
    lot.mesh.Mirrored([&] {
        // A pier from the riverbed up. Its top is at -1 + 0.95 = -0.05, which is where the bare
        // rods below start, so a change of height has to be made in both.
        lot.mesh.Taper({1.3f, Riverbed, 0}, {0.5f, 0.95f, 1.4f}, {0.36f, 1.2f}, Concrete);
        lot.mesh.Row(4, {1.3f, -0.05f, -0.45f}, {1.3f, -0.05f, 0.45f},
                     [&] { lot.mesh.Rod({}, {0, 0.4f, 0}, 0.02f, Brown); });
        AddBarrier(lot.mesh, {2.3f, 0.02f, 0}, 90);
    });
    // A barge with the first girders.
    {
        // The hull's bottom lies 0.1 under the water and its deck 0.28 above that, so the load and
        // the crane are placed at 0.28. The braces end this frame before the sign, which counts
        // from the middle of the site again.
        const auto barge = lot.mesh.At({0, WaterLevel - 0.1f, -1.3f}, 80);
        lot.mesh.Box({}, {1, 0.28f, 2}, Slate);
        lot.mesh.Box({0, 0.28f, 0.3f}, {0.7f, 0.2f, 1.1f}, lot.wall);
        props::Crane(lot.mesh, {0, 0.28f, -0.7f}, 2.2f, 1.3f);
    }
    AddSign(lot, {2.8f, 0, -1.5f});
}

void OpenHill(BuildingLot& lot) {
    // Everything that follows counts from the mouth, as this frame lasts to the end of the
    // function. For a railway the whole group moves with it: the sign at x 2.5 then stands at -0.1
    // of the site. AddSpurOfHill builds from just behind the origin and therefore needs the frame
    // first.
    const auto mouth = lot.mesh.At({IsRailway(lot) ? TrackMouthX : 0, 0, HillFootZ});
    AddSpurOfHill(lot, 4.4f);
    lot.mesh.Rod({0, 0.6f, 0.15f}, {0, 0.8f, 0.9f}, 0.75f, Charcoal, 7);
    lot.mesh.Mirrored([&] { lot.mesh.Rod({0.65f, 0, 0.1f}, {0.6f, 1.5f, 0.1f}, 0.09f, Wood); });
    lot.mesh.Rod({-0.8f, 1.45f, 0.1f}, {0.8f, 1.45f, 0.1f}, 0.1f, Wood);
    props::Heap(lot.mesh, {-1.5f, 0, -0.7f}, {1.6f, 0.9f, 1.2f}, Rock);
    for (const Vec4& boulder : {Vec4(1.2f, 0, -0.4f, 0.5f), Vec4(-0.6f, 0, -1, 0.35f), Vec4(1.9f, 0, -0.9f, 0.4f)}) {
        props::Rock(lot.mesh, boulder, boulder.w, Stone);
    }
    AddDigger(lot.mesh, {0.3f, 0, -1}, 190);
    AddSign(lot, {2.5f, 0, -1.2f});
}

void LowWalls(BuildingLot& lot) {
    AddSoil(lot);
    lot.mesh.Box({0.2f, 0, 0.6f}, {4.4f, 0.08f, 2.8f}, Concrete);
    // White and cream walls are shown in Brick while they are going up; another colour is kept as
    // it is.
    const Color brick = lot.wall == White || lot.wall == Cream ? Brick : lot.wall;
    const auto wallOf = [&](Vec3 at, Vec2 size, float height) { lot.mesh.Box(at, {size.x, height, size.y}, brick); };
    wallOf({0.2f, 0.08f, 1.9f}, {4.2f, 0.18f}, 0.8f);
    wallOf({-1.8f, 0.08f, 0.6f}, {0.18f, 2.5f}, 0.6f);
    wallOf({2.2f, 0.08f, 1.1f}, {0.18f, 1.5f}, 0.45f);
    // A gap is left for the door.
    wallOf({-1.2f, 0.08f, -0.6f}, {1.4f, 0.18f}, 0.5f);
    // The wall before this one ends at x -0.5 and this one starts at 0.9, which makes the opening
    // 1.4 wide.
    wallOf({1.5f, 0.08f, -0.6f}, {1.2f, 0.18f}, 0.25f);
    lot.mesh.Row(3, {0.2f, 0.08f, 0.8f}, {1.4f, 0.08f, 0.8f}, [&] { lot.mesh.Box({}, {0.34f, 0.28f, 0.5f}, brick); });
    lot.mesh.Row(4, {-1.9f, 0, 2.15f}, {2.2f, 0, 2.15f}, [&] { lot.mesh.Cylinder({}, 0.035f, 1.4f, Orange, 4); });
    // The planks of the scaffold. Their top is at 0.9 + 0.05 = 0.95, the height at which the first
    // worker below stands.
    lot.mesh.Box({0.15f, 0.9f, 2.15f}, {4.3f, 0.05f, 0.3f}, Wood);
    AddPerson(lot.mesh, {0.9f, 0.95f, 2.15f}, Yellow);
    AddPerson(lot.mesh, {-0.6f, 0.08f, 0.1f}, Orange);
    AddVehicle(lot, {.family = VehicleFamily::CabOver, .color = lot.accent, .load = Load::Mixer}, {0.4f, 0.03f, -1.6f},
               80, 0.2f);
    AddSign(lot, {2.5f, 0, -1.9f});
}

void PiledGround(BuildingLot& lot) {
    AddSoil(lot);
    // Three rows of five piles. The inner row runs in the frame of the outer one, so its own z
    // stays 0.
    lot.mesh.Row(3, {0, 0, -0.6f}, {0, 0, 1.8f}, [&] {
        lot.mesh.Row(5, {-1.2f, 0, 0}, {2.6f, 0, 0}, [&] {
            lot.mesh.Cylinder({}, 0.15f, 0.4f, Concrete, 7);
            lot.mesh.Rod({0, 0.4f, 0}, {0, 0.62f, 0}, 0.03f, Brown, 3);
        });
    });
    // The first piece of the slab, over part of the two rear rows. Its top at 0.42 just hides the
    // pile heads at 0.4, while their rods, which reach 0.62, still stick out.
    lot.mesh.Box({0.1f, 0.3f, 1.2f}, {2.9f, 0.12f, 1.4f}, Concrete);
    // The rig that drives them in.
    {
        // Turns the machine as one piece. The braces matter, as the pipes and the container after
        // them count from the site's middle.
        const auto rig = lot.mesh.At({-2.3f, 0, 0.6f}, 20);
        lot.mesh.Mirrored([&] { lot.mesh.Box({0.34f, 0, 0}, {0.22f, 0.22f, 1.1f}, Charcoal); });
        lot.mesh.Box({0, 0.22f, 0.15f}, {0.7f, 0.45f, 0.8f}, Yellow);
        lot.mesh.Box({-0.15f, 0.67f, 0}, {0.35f, 0.3f, 0.4f}, Glass);
        props::Lattice(lot.mesh, {0.1f, 0.1f, -0.6f}, 0.3f, 0.24f, 3, Red);
        lot.mesh.Cylinder({0.1f, 0.1f, -0.85f}, 0.11f, 1.9f, Slate, 7);
        lot.mesh.Box({0.1f, 2, -0.85f}, {0.3f, 0.45f, 0.3f}, Yellow);
    }
    lot.mesh.Row(4, {0.6f, 0, -1.8f}, {1.8f, 0, -1.8f},
                 [&] { lot.mesh.Rod({0, 0.13f, -0.7f}, {0, 0.13f, 0.5f}, 0.13f, lot.accent, 7); });
    props::Container(lot.mesh, {2.8f, 0, -0.4f}, {0.6f, 0.5f, 1.2f}, lot.wall);
    AddSign(lot, {-1.1f, 0, -2.2f});
}

void SteelFrame(BuildingLot& lot) {
    AddSoil(lot);
    lot.mesh.Patch({0.2f, 0.045f, 0.4f}, {4.4f, 3}, Concrete);
    for (int floor = 0; floor < 2; ++floor) {
        const auto storey = lot.mesh.At({0.2f, 0.9f * static_cast<float>(floor), 0.4f});
        // Half the length of a storey's frame. Both storeys begin at x -2.1, so the far end is at
        // reach * 2 - 2.1: 2.1 for the ground floor with its four columns, -0.3 for the upper one
        // with two.
        const float reach = floor == 0 ? 2.1f : 0.9f;
        lot.mesh.Row(2, {0, 0, -1.3f}, {0, 0, 1.3f}, [&] {
            lot.mesh.Row(floor == 0 ? 4 : 2, {-2.1f, 0, 0}, {reach * 2 - 2.1f, 0, 0},
                         [&] { lot.mesh.Box({}, {0.12f, 0.9f, 0.12f}, Red); });
            // Centred between the first and the last column. The extra 0.12 is one column's
            // thickness, which brings the beam flush with the outer faces of both.
            lot.mesh.Box({reach - 2.1f, 0.84f, 0}, {reach * 2 + 0.12f, 0.1f, 0.12f}, Red);
        });
        lot.mesh.Row(floor == 0 ? 4 : 2, {-2.1f, 0.84f, 0}, {reach * 2 - 2.1f, 0.84f, 0},
                     [&] { lot.mesh.Box({}, {0.12f, 0.1f, 2.6f}, Red); });
    }
    // Drawn after the storeys' frames have ended, hence in the site's own units. It lies on the
    // beams, whose top is at 0.84 + 0.1 = 0.94, and covers x 0.3 to 2.1, beside the upper storey
    // that ends near -0.1.
    lot.mesh.Box({1.2f, 0.94f, 0.4f}, {1.8f, 0.08f, 2.4f}, lot.wall);
    props::Crane(lot.mesh, {-2.7f, 0, 1.9f}, 3.9f, 2.6f);
    lot.mesh.Row(3, {1.3f, 0, -1.9f}, {2.7f, 0, -1.9f}, [&] { lot.mesh.Box({}, {0.4f, 0.3f, 0.6f}, lot.accent); });
    AddSign(lot, {-1.2f, 0, -2.2f});
}

void Survey(BuildingLot& lot) {
    AddGround(lot, Scrub);
    lot.mesh.Around(4, [&] { props::Flag(lot.mesh, {2.6f, 0, 2.2f}, 0.8f, Red); });
    lot.mesh.Pyramid({-1.3f, 0, 1.1f}, {1.6f, 1.2f, 1.4f}, lot.accent);
    lot.mesh.Panel({-1.3f, 0, 0.5f}, {0.35f, 0.55f}, Charcoal);
    lot.mesh.Around(3, [&] { lot.mesh.Rod({0.6f, 0, -0.5f}, {0.5f, 0.7f, -0.6f}, 0.03f, Wood, 3); });
    lot.mesh.Box({1.2f, 0, 1.1f}, {1.3f, 0.35f, 0.8f}, Wood);
    // Lies 0.01 above the table's top, since two faces at one height would flicker through each
    // other.
    lot.mesh.Patch({1.2f, 0.36f, 1.1f}, {1.1f, 0.6f}, Sky);
    AddPerson(lot.mesh, {0.4f, 0, 0.9f}, Orange);
    AddPerson(lot.mesh, {-0.3f, 0, -0.9f}, Yellow);
    props::Heap(lot.mesh, {1.8f, 0, -1.3f}, {1.4f, 0.7f, 1.1f}, Stone);
    AddDigger(lot.mesh, {0.3f, 0, -1.8f}, 250);
    AddSign(lot, {-2, 0, -1.9f});
}

void Camouflage(BuildingLot& lot) {
    AddGround(lot, Scrub);
    // Whatever it is, it lies under a net.
    lot.mesh.Taper({0.2f, 0, 0.5f}, {4.4f, 1.1f, 3}, {2.6f, 1.4f}, Olive);
    for (const Vec4& patch :
         {Vec4(-0.9f, 0, -0.3f, 0.6f), Vec4(1.4f, 0, 0, 0.5f), Vec4(0.2f, 0, 1.1f, 0.7f), Vec4(-1.3f, 0, 1.3f, 0.5f)}) {
        // A patch starts at 0.5, inside the net, and ends at 1.17, a little above the net's top at
        // 1.1, so that it shows on the slope and on top. The two larger ones, 0.6 and 0.7, take
        // the colour of soil, the two of 0.5 that of leaves.
        lot.mesh.Lathe(Vec3(patch), {{patch.w, 0.5f}, {patch.w * 0.6f, 1.17f}},
                       patch.w > 0.55f ? Soil : Leaf.Shaded(0.75f), 6);
    }
    lot.mesh.Around(4, [&] { lot.mesh.Rod({2.4f, 0.5f, 1.8f}, {2.9f, 0, 2.2f}, 0.03f, Wood, 3); });
    // Two half turns, which put one fence behind the net and one in front of it.
    lot.mesh.Around(2, [&] { props::Fence(lot.mesh, {-3.2f, 0, 2.7f}, {3.2f, 0, 2.7f}, 0.45f, Slate); });
    AddVehicle(lot, {.family = VehicleFamily::Bonnet, .color = Olive, .load = Load::Canvas}, {-2.2f, 0.03f, -1.8f}, 70,
               0.2f);
    AddBarrier(lot.mesh, {0.6f, 0, -2.3f});
}

void QuayWall(BuildingLot& lot) {
    AddSoil(lot);
    // Reaches from the riverbed at -1 up to 0.06. The paving above it is at 0.07, and so is what
    // stands on that.
    lot.mesh.Box({-1.2f, -1, 0.7f}, {4.4f, 1.06f, 4.6f}, Stone);
    lot.mesh.Patch({-1.2f, 0.07f, 0.7f}, {4.2f, 4.4f}, Concrete);
    // These piles carry on the line of the wall's front edge, where the wall itself has not been
    // built yet.
    lot.mesh.Row(5, {1.4f, -0.9f, -1.5f}, {3.2f, -0.9f, -1.5f}, [&] { lot.mesh.Cylinder({}, 0.16f, 1.5f, Brown, 6); });
    lot.mesh.Row(3, {-2.8f, 0.07f, 2.2f}, {-1.2f, 0.07f, 2.2f},
                 [&] { lot.mesh.Box({}, {0.6f, 0.35f, 0.9f}, lot.accent); });
    lot.mesh.Row(4, {-2.8f, 0.07f, 0.4f}, {-0.2f, 0.07f, 0.4f}, [&] { lot.mesh.Box({}, {0.12f, 0.6f, 0.12f}, Brown); });
    props::Heap(lot.mesh, {2.2f, 0, 1.7f}, {1.6f, 0.8f, 1.3f}, Sand);
    AddDigger(lot.mesh, {1.9f, 0, 0.2f}, 200);
    AddDigger(lot.mesh, {-1, 0.07f, 1.3f}, 110, Orange);
    {
        // Raises the sign onto the wall's top at 0.06. The frame must end before the barge, which
        // would otherwise be shifted by it.
        const auto edge = lot.mesh.At({-2, 0.06f, -1});
        AddSign(lot, {});
    }
    const auto barge = lot.mesh.At({1.6f, WaterLevel - 0.1f, -2.8f}, 90);
    lot.mesh.Box({}, {1, 0.28f, 2.2f}, Slate);
    props::Crane(lot.mesh, {0, 0.28f, -0.7f}, 2.6f, -1.5f);
    lot.mesh.Box({0, 0.28f, 0.5f}, {0.6f, 0.2f, 0.9f}, lot.wall);
}

void BareCliff(BuildingLot& lot) {
    const auto foot = lot.mesh.At({0, 0, HillFootZ});
    lot.mesh.Taper({0, -0.2f, 2}, {7.4f, 3.8f, 3.6f}, {5.2f, 1.6f}, lot.wall, {0, 0.8f});
    // Planks at 0.8, 1.7 and 2.6, each further back than the one below, to follow the cliff as it
    // leans away. They are 0.07 thick, so the two workers stand at 0.87 and 1.77.
    lot.mesh.Row(3, {0, 0.8f, 0.05f}, {0, 2.6f, 0.5f}, [&] { lot.mesh.Box({}, {5.6f, 0.07f, 0.5f}, Wood); });
    lot.mesh.Row(7, {-2.7f, 0, -0.1f}, {2.7f, 0, -0.1f}, [&] { lot.mesh.Rod({}, {0, 3.2f, 0.5f}, 0.04f, Orange); });
    AddPerson(lot.mesh, {-1, 0.87f, -0.05f}, Orange);
    AddPerson(lot.mesh, {1.2f, 1.77f, 0.2f}, Yellow);
    props::Heap(lot.mesh, {1.5f, 0, -0.9f}, {1.8f, 0.9f, 1.2f}, lot.wall);
    AddDigger(lot.mesh, {-0.6f, 0, -1.1f}, 200);
    AddSign(lot, {-2.4f, 0, -1.2f});
}

void BareSlope(BuildingLot& lot) {
    const auto foot = lot.mesh.At({0, 0, HillFootZ});
    lot.mesh.Taper({0, -0.2f, 1.7f}, {5.6f, 3.8f, 3}, {3.2f, 0.9f}, Scrub, {0, 1});
    // The higher a tree stands, the further back it is, so that its foot stays near the leaning
    // face: at a height of 1.7 that face is at z 1.22 or so, and the tree there at 1.2. Whoever
    // changes the slope has to move the trees.
    for (const Vec3& at :
         {Vec3(-1.5f, 0.6f, 0.5f), Vec3(0.9f, 0.9f, 0.7f), Vec3(-0.3f, 1.7f, 1.2f), Vec3(1.2f, 2.2f, 1.6f)}) {
        props::Pine(lot.mesh, at, 1.2f);
    }
    lot.mesh.Row(3, {-1.9f, 0, -0.5f}, {1.5f, 0, -0.5f},
                 [&] { lot.mesh.Lathe({}, {{0.24f, 0}, {0.17f, 0.25f}}, Brown, 7); });
    props::Logs(lot.mesh, {1.7f, 0, -1.1f}, {1, 0.6f, 1.5f});
    lot.mesh.Row(3, {-2.4f, 0, -1.1f}, {-1, 0, -1.1f}, [&] { lot.mesh.Box({}, {0.34f, 0.34f, 0.34f}, lot.accent); });
    AddSign(lot, {0.3f, 0, -1.3f});
}

void Footings(BuildingLot& lot) {
    AddSoil(lot);
    constexpr Vec2 Plan{4.4f, 3};
    // Lasts to the end of the function, so the materials, the digger and the sign are shifted with
    // the pit.
    const auto pit = lot.mesh.At({0.2f, 0, 0.4f});
    lot.mesh.Patch({0, 0.04f, 0}, Plan, Soil.Shaded(0.72f));
    // One long and one short side, repeated after half a turn, close the rectangle. Four turns
    // would lay long walls where short ones belong.
    lot.mesh.Around(2, [&] {
        lot.mesh.Box({0, 0, Plan.y / 2}, {Plan.x, 0.2f, 0.22f}, Concrete);
        lot.mesh.Box({Plan.x / 2, 0, 0}, {0.22f, 0.2f, Plan.y}, Concrete);
    });
    lot.mesh.Box({-0.6f, 0, 0}, {0.2f, 0.18f, Plan.y}, Concrete);
    lot.mesh.Row(2, {0, 0.2f, -Plan.y / 2}, {0, 0.2f, Plan.y / 2}, [&] {
        lot.mesh.Row(5, {-Plan.x / 2, 0, 0}, {Plan.x / 2, 0, 0}, [&] {
            // Mirrored within the frame of its place in the row, which gives pairs of rods 0.1
            // apart and not a second row across the pit. They start at 0.2, the top of the
            // footings.
            lot.mesh.Mirrored([&] { lot.mesh.Rod({0.05f, 0, 0}, {0.05f, 0.5f, 0}, 0.018f, Brown, 3); });
        });
    });
    // The first materials, in the colours of what is to come.
    props::Container(lot.mesh, {1.5f, 0.04f, 0.9f}, {0.6f, 0.5f, 1.1f}, lot.accent);
    lot.mesh.Row(3, {0.3f, 0.04f, -0.7f}, {1.5f, 0.04f, -0.7f},
                 [&] { lot.mesh.Box({}, {0.4f, 0.3f, 0.6f}, lot.wall); });
    AddDigger(lot.mesh, {-2.6f, 0, -1.4f}, 215);
    props::Heap(lot.mesh, {2.5f, 0, -2}, {1.2f, 0.6f, 1}, Sand);
    AddSign(lot, {-0.8f, 0, -2.3f});
}

void PeggedStreets(BuildingLot& lot) {
    AddSoil(lot);
    // Both streets lie at 0.05 and cross. That does not show, because they have the same colour.
    lot.mesh.Patch({0, 0.05f, 0.1f}, {6, 0.6f}, Sand);
    lot.mesh.Patch({-0.2f, 0.05f, 0}, {0.6f, 4.8f}, Sand);
    // The objects after this loop are placed by these middles, one to a plot: the tent, the first
    // walls, the logs and the sign. A plot that moves has to take its object along.
    for (const Vec3& plot : {Vec3(-1.9f, 0, 1.5f), Vec3(1.6f, 0, 1.5f), Vec3(-1.9f, 0, -1.3f), Vec3(1.6f, 0, -1.3f)}) {
        const auto frame = lot.mesh.At(plot);
        lot.mesh.Around(4, [&] { lot.mesh.Cylinder({0.8f, 0, 0.7f}, 0.035f, 0.35f, Red, 4); });
        lot.mesh.Row(2, {0, 0.3f, -0.7f}, {0, 0.3f, 0.7f},
                     [&] { lot.mesh.Rod({-0.8f, 0, 0}, {0.8f, 0, 0}, 0.012f, White, 3); });
    }
    // One family has already come, with a tent.
    lot.mesh.Gable({1.6f, 0, 1.5f}, {1, 0.8f, 0.9f}, lot.accent);
    lot.mesh.Box({-1.9f, 0, 1.5f}, {1.2f, 0.4f, 0.9f}, lot.wall);
    lot.mesh.Row(4, {-2.4f, 0.4f, 1.1f}, {-1.4f, 0.4f, 1.1f}, [&] { lot.mesh.Cylinder({}, 0.04f, 0.5f, Wood, 4); });
    props::Logs(lot.mesh, {-1.8f, 0, -1.3f}, {1.2f, 0.45f, 0.8f}, Wood);
    AddSign(lot, {1.5f, 0, -1.4f});
}

void Fallow(BuildingLot& lot) {
    AddGround(lot, Scrub);
    // The ridges are 0.55 apart and 0.35 wide, so a strip of the ground shows between them.
    lot.mesh.Row(5, {0, 0, -1.9f}, {0, 0, 0.3f}, [&] { lot.mesh.Gable({}, {5.8f, 0.12f, 0.35f}, Soil); });
    for (const Vec4& stone : {Vec4(-1.9f, 0, 1.6f, 0.35f), Vec4(0.9f, 0, 1.3f, 0.25f)}) {
        props::Rock(lot.mesh, stone, stone.w, Stone);
    }
    AddVehicle(lot,
               {.family = VehicleFamily::Vintage, .color = lot.wall == White ? Green : lot.wall, .load = Load::Plough},
               {1.4f, 0.1f, -0.8f}, -90, 0.22f);
    lot.mesh.Row(3, {-0.7f, 0, 2}, {0.8f, 0, 2}, [&] { lot.mesh.Box({}, {0.5f, 0.35f, 0.5f}, lot.accent); });
    props::Tree(lot.mesh, {-2.7f, 0, 2.2f}, 1.5f);
    AddSign(lot, {2.5f, 0, 1.9f});
}

void Clearing(BuildingLot& lot) {
    AddGround(lot, Scrub);
    for (const Vec3& stump :
         {Vec3(-1.5f, 0, 1), Vec3(0.4f, 0, 1.6f), Vec3(1.8f, 0, 0.2f), Vec3(-0.4f, 0, -0.4f), Vec3(-2.3f, 0, -0.9f)}) {
        lot.mesh.Lathe(stump, {{0.24f, 0}, {0.17f, 0.25f}}, Brown, 7);
        // The pale cut. It ends at 0.26, just above the stump's own top at 0.25, and is narrower,
        // so a rim of bark stays in view.
        lot.mesh.Cylinder(stump + Vec3(0, 0.24f, 0), 0.15f, 0.02f, Sand, 7);
    }
    props::Logs(lot.mesh, {1.2f, 0, -1.4f}, {1, 0.6f, 1.7f});
    props::Tree(lot.mesh, {-2.8f, 0, 2.2f}, 1.7f);
    props::Pine(lot.mesh, {2.8f, 0, 2.1f}, 1.9f);
    props::Pine(lot.mesh, {1.9f, 0, 2.3f}, 1.5f);
    lot.mesh.Gable({-1, 0, -1.7f}, {1.1f, 0.8f, 0.9f}, lot.accent);
    AddSign(lot, {2.5f, 0, -1.8f});
}

void BarePlinth(BuildingLot& lot) {
    lot.Pave(Grass);
    lot.mesh.Lathe({}, {{1.8f, 0}, {1.7f, 0.3f}}, Stone, 8);
    lot.mesh.Row(3, {-0.7f, 0.3f, 0}, {0.8f, 0.3f, 0.3f}, [&] { lot.mesh.Box({}, {0.55f, 0.5f, 0.7f}, lot.wall); });
    lot.mesh.Around(4, [&] { props::Bush(lot.mesh, {2.4f, 0, 1.9f}, 0.25f); });
    props::Crane(lot.mesh, {-2.6f, 0, 1.4f}, 3.2f, 2.4f);
    lot.mesh.Box({2.2f, 0, -1.6f}, {1, 0.5f, 0.8f}, lot.accent);
    AddSign(lot, {-1.6f, 0, -2.2f});
}

void DryBasin(BuildingLot& lot) {
    AddGround(lot, Scrub);
    // This disc and the two after it stand on the same ground. Each is narrower and higher than
    // the last, 0.05, 0.065 and 0.08, which is what leaves all three visible as rings.
    lot.mesh.Cylinder({0.3f, 0, 0.1f}, 2.2f, 0.05f, Soil.Shaded(0.85f), 12);
    lot.mesh.Cylinder({0.3f, 0, 0.1f}, 1.6f, 0.065f, Sludge, 11);
    lot.mesh.Cylinder({0.6f, 0, 0.2f}, 0.7f, 0.08f, Sludge.Shaded(1.25f), 9);
    {
        const auto wreck = lot.mesh.Turned({-0.4f, 0.15f, -0.4f}, {0, 0, 1}, 25);
        lot.mesh.Slab({{-0.25f, -0.6f}, {0.25f, -0.6f}, {0.28f, 0.2f}, {0, 0.8f}, {-0.28f, 0.2f}}, 0, 0.25f, Brown);
    }
    lot.mesh.Row(3, {0.9f, 0, 0.9f}, {1.7f, 0, -0.6f}, [&] { props::Barrel(lot.mesh, {}, 0.42f, Terracotta); });
    AddDeadTree(lot.mesh, {-2.7f, 0, 1.6f}, 1.8f);
    AddDeadTree(lot.mesh, {2.9f, 0, 1.9f}, 1.5f);
    AddDeadTree(lot.mesh, {-2.4f, 0, -1.7f}, 1.2f);
    AddSign(lot, {2.5f, 0, -2});
}

void Slipway(BuildingLot& lot) {
    AddQuay(lot);
    // The outline of the ramp from the side. At its sea end the top is at -0.5, below WaterLevel,
    // so that it runs on under the water.
    lot.mesh.Profile({{-2.9f, -0.7f}, {2.4f, 0.06f}, {2.4f, 0.28f}, {-2.9f, -0.5f}}, 1.8f, Concrete.Shaded(0.85f));
    // A keel with its first ribs.
    const auto sloped = lot.mesh.Turned({0, 0.35f, 0.6f}, {1, 0, 0}, -7);
    lot.mesh.Box({}, {0.2f, 0.2f, 3.8f}, Maroon);
    lot.mesh.Row(6, {0, 0.1f, -1.6f}, {0, 0.1f, 1.6f}, [&] {
        lot.mesh.Mirrored([&] {
            lot.mesh.Rod({}, {0.55f, 0.3f, 0}, 0.05f, lot.accent);
            lot.mesh.Rod({0.55f, 0.3f, 0}, {0.7f, 0.95f, 0}, 0.05f, lot.accent);
        });
    });
    props::Crane(lot.mesh, {-2.4f, 0, 1.2f}, 3.6f, 2.4f);
    lot.mesh.Row(3, {1.9f, 0.1f, 0.6f}, {1.9f, 0.1f, 2.2f}, [&] { lot.mesh.Box({}, {1.3f, 0.14f, 0.5f}, Slate); });
    AddSign(lot, {2.4f, 0, -0.6f});
}

void Pontoon(BuildingLot& lot) {
    // Holds for the whole function, so a height of 0 means the water's surface here. That is why
    // the tug is at 0. The deck of the pontoon is at -0.1 + 0.35 = 0.25, and its crane and load
    // stand on that.
    const auto afloat = lot.mesh.At({0, WaterLevel, 0});
    lot.mesh.Around(4, [&] {
        lot.mesh.Cylinder({1.6f, -0.5f, 1.6f}, 0.3f, 1, lot.accent);
        lot.mesh.Cylinder({2.9f, -0.1f, 0}, 0.18f, 0.3f, Red, 7);
        lot.mesh.Cone({2.9f, 0.2f, 0}, 0.12f, 0.3f, Paint::Glow(Yellow), 5);
    });
    lot.mesh.Box({0, -0.1f, 0}, {2.3f, 0.35f, 1.7f}, Slate);
    props::Crane(lot.mesh, {-0.6f, 0.25f, 0}, 3.1f, 2);
    lot.mesh.Row(2, {0.3f, 0.25f, -0.4f}, {0.3f, 0.25f, 0.4f},
                 [&] { lot.mesh.Box({}, {0.9f, 0.25f, 0.4f}, lot.wall); });
    AddVehicle(lot, {.family = VehicleFamily::Tug, .color = lot.accent}, {-2.2f, 0, -2.1f}, 60, 0.13f);
}

} // namespace tramvik::buildings
