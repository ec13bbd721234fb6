/*
 * Draws crossings and stretches of way into a `BuildingLot`, in the colours of its wall and
 * accent. Land lies at y = 0, with `WaterLevel` and `Riverbed` below it, and ways run along x,
 * except at the tunnel, where they enter the hill along z. Bridges begin with `AddDeck`, or with
 * `AddAbutments` alone where no unbroken way crosses. `Mirrored` repeats a part on the other side
 * of x = 0 and `Row` repeats it between two points, so coordinates inside them are relative to
 * that place.
 */
#include "art/models/Ways.h"
#include "art/sites/SiteFamilies.h"
#include "art/sites/SiteParts.h"

namespace tramvik::buildings {

using namespace palette;

namespace {

/// The quays on both sides of a creek.
void AddAbutments(BuildingLot& lot) {
    // Starting at `Riverbed`, a height of 0.02 - `Riverbed` puts the top at 0.02 however deep the
    // creek is.
    lot.mesh.Mirrored([&] { lot.mesh.Box({WayEnd, Riverbed, 0}, {0.9f, 0.02f - Riverbed, 1.4f}, Stone); });
}

/// The way from bank to bank, level with the land.
void AddDeck(BuildingLot& lot) {
    AddAbutments(lot);
    // The top comes to -0.16 + 0.17 = 0.01, the height at which the way is laid.
    lot.mesh.Box({0, -0.16f, 0}, {2 * WayEnd, 0.17f, WayWidth + 0.3f}, Concrete);
    AddWay(lot, {-WayEnd, 0.01f, 0}, {WayEnd, 0.01f, 0});
}

void AddPier(BuildingLot& lot, float x) {
    // Ends at y = -0.15, which is 0.01 inside the deck, so no gap shows under it.
    lot.mesh.Taper({x, Riverbed, 0}, {0.5f, -Riverbed - 0.15f, 1.5f}, {0.34f, 1.3f}, Stone);
}

} // namespace

void SuspensionBridge(BuildingLot& lot) {
    AddDeck(lot);
    lot.mesh.Mirrored([&] {
        AddPier(lot, 1.3f);
        lot.mesh.Box({1.3f, 2.2f, 0}, {0.2f, 0.2f, 1.3f}, lot.wall);
        lot.mesh.Box({1.3f, 1.1f, 0}, {0.16f, 0.14f, 1.3f}, lot.wall);
        // One pass for each side of the deck; inside, z = 0 is the plane of that side's cable.
        lot.mesh.Row(2, {0, 0, -0.66f}, {0, 0, 0.66f}, [&] {
            lot.mesh.Box({1.3f, -0.3f, 0}, {0.22f, 3.1f, 0.16f}, lot.wall);
            // Each half of the main cable sags to the middle in two steps.
            lot.mesh.Rod({1.3f, 2.7f, 0}, {0.6f, 1.1f, 0}, 0.045f, lot.wall);
            lot.mesh.Rod({0.6f, 1.1f, 0}, {0, 0.8f, 0}, 0.045f, lot.wall);
            lot.mesh.Rod({1.3f, 2.7f, 0}, {3, 0.1f, 0}, 0.045f, lot.wall);
            // Each hanger ends on the cable: at x = 0.95, halfway between (0.6, 1.1) and (1.3,
            // 2.7), that is 1.9. If the cable moves, these heights must follow.
            for (const Vec2& hanger :
                 {Vec2(0.3f, 0.95f), Vec2(0.6f, 1.1f), Vec2(0.95f, 1.9f), Vec2(1.75f, 2), Vec2(2.2f, 1.28f)}) {
                lot.mesh.Rod({hanger.x, 0, 0}, {hanger.x, hanger.y, 0}, 0.018f, White);
            }
            lot.mesh.Rod({0, 0.22f, 0}, {WayEnd, 0.22f, 0}, 0.03f, lot.wall);
        });
        lot.mesh.Box({3, 0, 0}, {0.4f, 0.24f, 1.6f}, Concrete);
    });
}

void TrussBridge(BuildingLot& lot) {
    AddDeck(lot);
    AddPier(lot, 0);
    lot.mesh.Row(2, {0, 0, -0.66f}, {0, 0, 0.66f}, [&] {
        lot.mesh.Rod({-1.85f, 1.05f, 0}, {1.85f, 1.05f, 0}, 0.085f, lot.wall);
        lot.mesh.Rod({-2.3f, 0.05f, 0}, {2.3f, 0.05f, 0}, 0.07f, lot.wall);
        lot.mesh.Mirrored([&] { lot.mesh.Rod({1.85f, 1.05f, 0}, {2.4f, 0.05f, 0}, 0.08f, lot.wall); });
        // The places are 0.92 apart and each holds an upturned V that reaches 0.46 to either side,
        // so the feet of neighbours meet and form a zigzag.
        lot.mesh.Row(4, {-1.38f, 0, 0}, {1.38f, 0, 0}, [&] {
            lot.mesh.Mirrored([&] { lot.mesh.Rod({0.46f, 0.05f, 0}, {0, 1.05f, 0}, 0.06f, lot.wall); });
        });
    });
    lot.mesh.Row(5, {-1.8f, 1.03f, 0}, {1.8f, 1.03f, 0}, [&] { lot.mesh.Box({}, {0.1f, 0.08f, 1.36f}, lot.wall); });
}

void ArchBridge(BuildingLot& lot) {
    AddDeck(lot);
    constexpr int Bays = 8;
    // A parabola from foot to foot. Bay 0 gives t = -1, the foot at x = -2.35; bay 2 gives t =
    // -0.5, so x = -1.175 and y = 1.75 * 0.75 = 1.31; bay 4 is the crown at 1.75. The last rod
    // asks for bay 8, the other foot.
    const auto onArch = [](int bay) {
        const float t = static_cast<float>(bay) / Bays * 2 - 1;
        return Vec3(t * 2.35f, 1.75f * (1 - t * t), 0);
    };
    lot.mesh.Row(2, {0, 0, -0.66f}, {0, 0, 0.66f}, [&] {
        for (int bay = 0; bay < Bays; ++bay) {
            lot.mesh.Rod(onArch(bay), onArch(bay + 1), 0.1f, lot.wall);
            lot.mesh.Rod({onArch(bay).x, 0, 0}, onArch(bay), 0.025f, White);
        }
        lot.mesh.Rod({-WayEnd, 0.2f, 0}, {WayEnd, 0.2f, 0}, 0.035f, lot.wall);
    });
    // Only near the crown, where the arch is at least 1.64 high, so that the struts pass well
    // above the way.
    for (const int bay : {3, 4, 5}) {
        lot.mesh.Rod(onArch(bay) + Vec3(0, 0, -0.66f), onArch(bay) + Vec3(0, 0, 0.66f), 0.06f, lot.wall);
    }
}

void LiftBridge(BuildingLot& lot) {
    // The span is up, to let a boat through.
    constexpr float Lift = 1.05f;
    // No deck here: short ends of the way are laid at the banks and the raised span carries the
    // rest.
    AddAbutments(lot);
    lot.mesh.Mirrored([&] {
        AddWay(lot, {WayEnd - 0.5f, 0.01f, 0}, {WayEnd, 0.01f, 0});
        lot.mesh.Box({1.45f, Riverbed, 0}, {0.6f, 0.95f, 1.6f}, Stone);
        lot.mesh.Row(2, {1.45f, 0, -0.68f}, {1.45f, 0, 0.68f}, [&] {
            props::Lattice(lot.mesh, {0, -0.05f, 0}, 0.34f, 0.3f, 2.9f, lot.wall);
            // Measured from the tower at 1.45, so the cable ends at x = 1.2, just within the edge
            // of the span at 1.25.
            lot.mesh.Rod({0, 2.8f, 0}, {-0.25f, Lift + 0.1f, 0}, 0.02f, Charcoal, 3);
        });
        lot.mesh.Box({1.45f, 2.8f, 0}, {0.5f, 0.22f, 1.8f}, lot.wall.Shaded(0.9f));
        lot.mesh.Box({1.75f, 1.1f, 0}, {0.2f, 0.6f, 0.9f}, Concrete);
    });
    // The span, its way and its railings all take their height from `Lift`, so they rise together.
    lot.mesh.Box({0, Lift - 0.16f, 0}, {2.5f, 0.17f, WayWidth + 0.2f}, Concrete);
    AddWay(lot, {-1.25f, Lift + 0.01f, 0}, {1.25f, Lift + 0.01f, 0});
    lot.mesh.Row(2, {0, Lift, -0.58f}, {0, Lift, 0.58f}, [&] {
        lot.mesh.Rod({-1.2f, 0.4f, 0}, {1.2f, 0.4f, 0}, 0.045f, lot.wall);
        lot.mesh.Row(5, {-1.15f, 0, 0}, {1.15f, 0, 0}, [&] { lot.mesh.Rod({}, {0, 0.4f, 0}, 0.035f, lot.wall); });
    });
    AddVehicle(lot, {.family = VehicleFamily::Tug, .color = Red}, {0, WaterLevel, -0.9f}, 0, 0.11f);
}

void Viaduct(BuildingLot& lot) {
    AddDeck(lot);
    if (lot.style == WithWaterfall) {
        // At the head of its creek.
        lot.mesh.Taper({0, Riverbed, 2.7f}, {4.6f, 2.6f, 1.5f}, {3.4f, 1.1f}, Rock, {0, 0.15f});
        // Strands 0.42 wide at steps of 0.5 leave narrow gaps between the streams.
        lot.mesh.Row(3, {-0.5f, 0, 0}, {0.5f, 0, 0}, [&] {
            lot.mesh.Profile({{2.15f, 1.63f}, {1.82f, 1.4f}, {1.62f, WaterLevel}, {2.4f, WaterLevel}}, 0.42f, Sky);
        });
        lot.mesh.Row(4, {-0.8f, WaterLevel, 1.5f}, {0.8f, WaterLevel, 1.6f},
                     [&] { lot.mesh.Ball({}, 0.24f, White, 6); });
        lot.mesh.Mirrored([&] { props::Pine(lot.mesh, {1.4f, 1.55f, 2.9f}, 1.1f); });
    }
    lot.mesh.Row(3, {-1.35f, 0, 0}, {1.35f, 0, 0}, [&] {
        lot.mesh.Taper({0, Riverbed, 0}, {0.5f, 0.9f, 1.5f}, {0.4f, 1.35f}, lot.wall);
        lot.mesh.Mirrored([&] { lot.mesh.Box({0, 0, 0.66f}, {0.4f, 0.5f, 0.2f}, lot.wall.Shaded(1.06f)); });
    });
    lot.mesh.Row(2, {0, 0, -0.66f}, {0, 0, 0.66f}, [&] {
        lot.mesh.Box({}, {2 * WayEnd + 0.6f, 0.22f, 0.12f}, lot.wall);
        lot.mesh.Row(4, {-WayEnd - 0.2f, 0, 0}, {WayEnd + 0.2f, 0, 0}, [&] {
            lot.mesh.Box({}, {0.3f, 0.85f, 0.24f}, lot.wall);
            // Sits at 0.85, the height of the post; the two must change together.
            lot.mesh.Pyramid({0, 0.85f, 0}, {0.4f, 0.2f, 0.34f}, lot.wall.Shaded(0.85f));
        });
    });
}

void Aqueduct(BuildingLot& lot) {
    AddAbutments(lot);
    // Draws one storey of arches. There is one pillar more than there are arches, and from 62% of
    // the height each widens to 0.96 of the pitch, almost touching the next, so that the openings
    // close into arches. With 5 arches the pitch is 6.2 / 5 = 1.24.
    const auto tier = [&](float y, float height, int arches, float width) {
        const float reach = 3.1f;
        const float pitch = 2 * reach / static_cast<float>(arches);
        lot.mesh.Row(arches + 1, {-reach, y, 0}, {reach, y, 0}, [&] {
            lot.mesh.Box({}, {pitch * 0.3f, height, width}, lot.wall);
            lot.mesh.Taper({0, height * 0.62f, 0}, {pitch * 0.3f, height * 0.38f, width}, {pitch * 0.96f, width},
                           lot.wall);
        });
        lot.mesh.Box({0, y + height, 0}, {2 * reach + pitch * 0.4f, 0.12f, width + 0.12f}, lot.wall.Shaded(1.08f));
    };
    // This tier ends at `WaterLevel` + 1.72 and the next starts at a fixed 1.34, so they meet as
    // long as `WaterLevel` is not below -0.38. Twice as many arches above put a pillar over each
    // one below.
    tier(WaterLevel - 0.3f, 1.9f, 5, 0.8f);
    tier(1.34f, 0.85f, 10, 0.6f);
    lot.mesh.Box({0, 2.3f, 0}, {6.8f, 0.2f, 0.6f}, lot.wall);
    lot.mesh.Patch({0, 2.52f, 0}, {6.8f, 0.36f}, lot.accent);
}

void Dam(BuildingLot& lot) {
    // Upstream the creek is full to the crest.
    lot.mesh.Box({0, Riverbed, 1.9f}, {4.4f, 1.2f - Riverbed, 2.4f}, Water);
    lot.mesh.Mirrored([&] {
        lot.mesh.Taper({2.75f, Riverbed, 1.4f}, {1.5f, 2.5f - Riverbed, 3.4f}, {0.7f, 2.8f}, Rock, {0.2f, 0});
        props::Pine(lot.mesh, {2.9f, 0, -1.2f}, 1.5f);
    });
    // The top is shifted by 0.3 to z = 0.5, under the crest slab, and lies at 1.5 whatever the
    // depth of the riverbed.
    lot.mesh.Taper({0, Riverbed, 0.2f}, {4.6f, 1.5f - Riverbed, 1.7f}, {4.9f, 0.6f}, lot.wall, {0, 0.3f});
    lot.mesh.Box({0, 1.5f, 0.5f}, {5, 0.1f, 0.7f}, White);
    lot.mesh.Row(3, {-1.2f, 0, 0}, {1.2f, 0, 0}, [&] {
        lot.mesh.Box({0, 1.5f, 0.5f}, {0.4f, 0.5f, 0.6f}, lot.accent);
        // The jet falls toward -z, the downstream side, and ends in the foam placed next.
        lot.mesh.Rod({0, 1, 0.1f}, {0, WaterLevel, -0.9f}, 0.2f, Sky);
        lot.mesh.Cylinder({0, WaterLevel, -1}, 0.42f, 0.06f, White, 8);
    });
    // `Block` returns where its roof belongs, and the roof must be given the same footprint.
    lot.FlatRoof(lot.Block({2.9f, 0, -2}, {1, 1.2f}, 2, Facade::Windows), {1, 1.2f});
}

void Tunnel(BuildingLot& lot) {
    // Everything below is relative to the mouth, which is off the middle for a railway.
    const auto mouth = lot.mesh.At({IsRailway(lot) ? TrackMouthX : 0, 0, HillFootZ});
    AddWay(lot, {0, 0, -0.5f}, {0, 0, 0.6f});
    AddSpurOfHill(lot, 4.4f);
    lot.mesh.Box({0, 0, 0.25f}, {3, 2.1f, 0.5f}, lot.wall);
    lot.mesh.Box({0, 2.1f, 0.2f}, {3.3f, 0.18f, 0.7f}, lot.wall.Shaded(1.1f));
    // Box and lying cylinder together make the round-topped opening: the box is 1.3 wide, twice
    // the radius of 0.65, and the cylinder's axis is at its top edge. Both stand out slightly from
    // the wall's face at z = 0, which would otherwise hide them.
    lot.mesh.Box({0, 0, -0.02f}, {1.3f, 0.75f, 0.06f}, Charcoal);
    lot.mesh.Rod({0, 0.75f, -0.05f}, {0, 0.75f, 0.2f}, 0.65f, Charcoal, 14);
    lot.mesh.Mirrored([&] {
        // Wings that hold the slope back.
        lot.mesh.Taper({1.95f, 0, 0.2f}, {0.9f, 1.6f, 0.4f}, {0.02f, 0.4f}, lot.wall.Shaded(0.93f), {-0.44f, 0});
        props::Lamp(lot.mesh, {0.85f, 0, -0.5f}, 0.9f);
        props::Pine(lot.mesh, {2.5f, 0, -0.4f}, 1.3f);
        lot.mesh.Row(3, {0.95f, 0, -0.4f}, {0.95f, 0, -1.6f}, [&] { lot.mesh.Cylinder({}, 0.05f, 0.25f, Red, 4); });
    });
}

void Street(BuildingLot& lot) {
    AddWay(lot);
    lot.mesh.Mirrored([&] {
        lot.mesh.Row(2, {0.9f, 0, -0.8f}, {2.4f, 0, -0.8f}, [&] { props::Lamp(lot.mesh, {}, 1); });
        props::Tree(lot.mesh, {1.7f, 0, -1.1f}, 1);
    });
    for (int plot = 0; plot < 3; ++plot) {
        // Lives for one turn of the loop, so the plots stand at -2.2, 0 and 2.2 instead of adding
        // up.
        const auto home = lot.mesh.At({-2.2f + 2.2f * static_cast<float>(plot), 0, 1.7f});
        lot.mesh.Patch({0, 0.02f, 0}, {2, 1.9f}, Lime);
        lot.mesh.Patch({0, 0.03f, -0.75f}, {0.3f, 0.5f}, Pavement);
        const Color walls = plot == 0 ? White : plot == 1 ? Cream : Brick;
        const Vec3 roof = lot.Block({}, {1.2f, 0.9f}, 2, Facade::Windows, walls);
        // A top with no depth turns the taper into a ridged roof.
        lot.mesh.Taper(roof, {1.5f, 0.6f, 1.2f}, {0.4f, 0}, plot == 1 ? lot.accent : lot.wall);
        lot.Door({0, 0, -0.45f});
        props::Bush(lot.mesh, {0.75f, 0, -0.6f}, 0.18f);
    }
    // A shelter and its bus.
    lot.mesh.Box({-0.3f, 0, -1}, {1.3f, 0.05f, 0.6f}, Pavement);
    lot.mesh.Box({-0.3f, 0, -1.2f}, {1.1f, 0.5f, 0.06f}, Glass);
    lot.mesh.Box({-0.3f, 0.5f, -1}, {1.3f, 0.07f, 0.6f}, lot.accent);
    AddVehicle(lot, {.family = VehicleFamily::Bus, .color = lot.accent}, {1, 0.03f, -0.22f}, -90, 0.15f);
}

void RoadWorks(BuildingLot& lot) {
    AddWay(lot);
    props::Heap(lot.mesh, {-2.3f, 0, 1.7f}, {1.6f, 1, 1.3f}, Stone);
    props::Rock(lot.mesh, {-1, 0, 1.5f}, 0.4f);
    props::Tree(lot.mesh, {2.7f, 0, 1.3f}, 1.3f);
    props::Tree(lot.mesh, {2, 0, 2}, 1.5f);
    props::Tree(lot.mesh, {-2.6f, 0, -1.5f}, 1.2f);
    // The wall that will hold the slope back from now on.
    lot.mesh.Box({0.3f, 0, 0.9f}, {5.4f, 0.5f, 0.25f}, Stone);
    lot.mesh.Row(5, {-2.2f, 0, -0.75f}, {2.8f, 0, -0.75f}, [&] { lot.mesh.Cylinder({}, 0.06f, 0.28f, lot.wall, 5); });
    lot.mesh.Box({2.6f, 0.55f, -1}, {0.06f, 0.5f, 0.8f}, lot.accent);
    lot.mesh.Row(2, {2.6f, 0, -1.3f}, {2.6f, 0, -0.7f}, [&] { lot.mesh.Cylinder({}, 0.035f, 0.6f, Slate, 4); });
    AddVehicle(lot, {.family = VehicleFamily::CabOver, .color = lot.accent, .load = Load::Tipper}, {0.7f, 0.03f, -0.2f},
               90, 0.18f);
}

void Roundabout(BuildingLot& lot) {
    // The ways stop at 1 from the middle, under the roundabout and short of its island of radius
    // 0.85.
    AddWay(lot, {-WayEnd, 0, 0}, {-1, 0, 0});
    AddWay(lot, {1, 0, 0}, {WayEnd, 0, 0});
    // From here each disc is smaller and higher than the one before, so a rim of it stays visible
    // and no two tops lie in the same plane.
    lot.mesh.Cylinder({}, 1.75f, 0.016f, Pavement, 20);
    lot.mesh.Cylinder({}, 1.65f, 0.026f, Asphalt, 20);
    lot.mesh.Cylinder({}, 0.85f, 0.1f, White, 14);
    lot.mesh.Cylinder({}, 0.78f, 0.13f, Lime, 14);
    props::Fountain(lot.mesh, {0, 0.1f, 0}, 0.5f);
    lot.mesh.Around(4, [&] {
        // The lamps stand on the diagonals, about 2.12 from the middle, outside the paved circle
        // of 1.75 and clear of the ways.
        props::Lamp(lot.mesh, {1.5f, 0, 1.5f}, 1.1f);
        props::Bush(lot.mesh, {0.5f, 0.1f, 0.4f}, 0.13f, lot.accent);
    });
    props::Car(lot.mesh, {0, 0.04f, 1.25f}, 0.6f, lot.accent);
    AddVehicle(lot, {.family = VehicleFamily::Bus, .color = lot.accent}, {-2.4f, 0.03f, -0.22f}, 90, 0.15f);
}

void Halt(BuildingLot& lot) {
    AddWay(lot);
    lot.mesh.Box({0, 0, 0.75f}, {5, 0.16f, 0.85f}, Pavement);
    lot.mesh.Patch({0, 0.17f, 0.4f}, {5, 0.07f}, Yellow);
    const Vec3 eaves = lot.Block({0, 0, 1.9f}, {3.4f, 1.2f}, 2, Facade::Windows);
    lot.HipRoof(eaves, {3.4f, 1.2f}, 0.6f);
    lot.Clocks(lot.Block({0, 0.9f, 1.7f}, {0.8f, 0.8f}, 2, Facade::Blank), 0.8f);
    // Slate sets the roof off from brick walls, red from others.
    lot.mesh.Pyramid({0, 1.8f, 1.7f}, {1.1f, 0.7f, 1.1f}, lot.wall == Brick ? Slate : Red);
    lot.mesh.Box({0, 0.72f, 0.8f}, {4.4f, 0.07f, 0.9f}, Red);
    // From the platform's top at 0.16 the columns rise 0.56 and meet the canopy at 0.72.
    lot.mesh.Row(4, {-2, 0.16f, 0.7f}, {2, 0.16f, 0.7f}, [&] { lot.mesh.Cylinder({}, 0.04f, 0.56f, White, 5); });
    lot.mesh.Mirrored([&] { props::Tree(lot.mesh, {2.7f, 0, 2.1f}, 1.4f); });
    AddVehicle(lot, {.family = VehicleFamily::Diesel, .color = Red}, {-0.4f, 0.05f, 0}, 90, 0.17f);
}

} // namespace tramvik::buildings
