/*
 * Fills a building lot with hand-placed primitives, one public function for each kind of site.
 * Town is the table-driven one: the lot's style picks a row of colours, a roof kind and two
 * function pointers, and the same street plan is built from them. The other sites share only the
 * lot, adding shapes to its mesh and reading its wall and accent colours. Coordinates are
 * lot-local with y up, and -z is the side where doors and signs go. Placements from At and Turned
 * last as long as the object they return, so brace scopes and declaration order decide which space
 * later shapes land in.
 */
#include "art/sites/ShowParts.h"
#include "art/sites/SiteFamilies.h"
#include "art/sites/SiteParts.h"

namespace tramvik::buildings {

using namespace palette;

namespace {

/// One house of a town.
struct HomeShape {
    // Centre of the footprint at ground level. The homes in Town use y 0.05, the same base height
    // as the landmark and the gardens.
    Vec3 at;
    Vec2 size;
    int storeys;
};

enum class TownRoof { Flat, Gable, Hip, Dome, Upturned };

/// What sets one region's towns apart.
struct TownLook {
    // One roof kind for the whole town; AddHome scales it to each house.
    TownRoof roof;
    /// Three, dealt to the houses in turn.
    std::array<Color, 3> walls;
    Color ground;
    // Receives the lot as well as the point because landmarks need its blocks, clocks and accent
    // colour, while plants need only the mesh.
    void (*landmark)(BuildingLot& lot, Vec3 at);
    /// What grows in its gardens.
    void (*plant)(MeshBuilder& mesh, Vec3 at, float height);
};

// Tree is called in this file both with and without a colour. A function pointer cannot supply a
// missing argument, so this wrapper fixes the choice and leaves the three parameters that
// TownLook::plant expects.
void PlantTree(MeshBuilder& mesh, Vec3 at, float height) {
    props::Tree(mesh, at, height);
}
void PlantPine(MeshBuilder& mesh, Vec3 at, float height) {
    props::Pine(mesh, at, height);
}
void PlantBlossom(MeshBuilder& mesh, Vec3 at, float height) {
    props::Tree(mesh, at, height, Pink);
}

void AddBelfry(BuildingLot& lot, Vec3 at) {
    // Block returns the point on top of the walls where a roof can sit. The clocks hang 0.35 below
    // that point and the pyramid stands on it, so changing the storeys moves both along.
    const Vec3 top = lot.Block(at, Vec2(0.9f), 4, Facade::Windows, White);
    lot.Clocks(top - Vec3(0, 0.35f, 0), 0.9f);
    lot.mesh.Pyramid(top, {1.1f, 1.5f, 1.1f}, lot.accent);
    lot.mesh.Gable(lot.Block(at + Vec3(1.15f, 0, 0), {1.5f, 1}, 2, Facade::Windows, White), {1.7f, 0.7f, 1.2f},
                   lot.accent);
}

void AddTownHall(BuildingLot& lot, Vec3 at) {
    lot.HipRoof(lot.Block(at, {2.4f, 1.4f}, 3, Facade::Windows, Brick), {2.4f, 1.4f}, 0.5f);
    // This block starts at a fixed 1.5 above the base, not at the top of the hall, and the dome
    // below is fixed at 2.4 as well. Changing either storey count means adjusting these heights by
    // hand.
    lot.Clocks(lot.Block(at + Vec3(0, 1.5f, 0), Vec2(0.7f), 2, Facade::Blank, Cream) - Vec3(0, 0.4f, 0), 0.7f);
    lot.mesh.Dome(at + Vec3(0, 2.4f, 0), 0.45f, 0.5f, lot.accent, 10);
}

void AddAdobeTower(BuildingLot& lot, Vec3 at) {
    lot.mesh.Taper(at, {1.2f, 2.5f, 1.2f}, Vec2(0.9f), Terracotta);
    // The tower narrows from 1.2 to 0.9 over 2.5, so at height 1.9 it is about 0.97 wide and its
    // front face lies near z -0.49. The opening is 0.2 deep around z -0.5, so it straddles the
    // sloping wall and shows from outside.
    lot.mesh.Box(at + Vec3(0, 1.9f, -0.5f), {0.4f, 0.5f, 0.2f}, Charcoal);
    lot.mesh.Box(at + Vec3(0, 2.5f, 0), {1.1f, 0.14f, 1.1f}, Cream);
    lot.mesh.Cylinder(at + Vec3(1.2f, 0, 0), 0.35f, 1.1f, Wood, 8);
    lot.mesh.Cone(at + Vec3(1.2f, 1.1f, 0), 0.42f, 0.35f, Charcoal, 8);
}

void AddMinaret(BuildingLot& lot, Vec3 at) {
    // Lathe points are radius and height pairs, read upwards. The step out to 0.5 at height 2.4
    // and back to 0.3 makes the gallery, and the dome of radius 0.34 overhangs the 0.28 neck.
    lot.mesh.Lathe(at, {{0.4f, 0}, {0.3f, 2.3f}, {0.5f, 2.4f}, {0.3f, 2.5f}, {0.28f, 2.9f}}, White, 10);
    lot.mesh.Dome(at + Vec3(0, 2.9f, 0), 0.34f, 0.6f, lot.accent, 10);
    lot.mesh.Dome(lot.Block(at + Vec3(1.2f, 0, 0), Vec2(1.4f), 2, Facade::Windows, White), 0.65f, 0.8f, lot.accent, 12);
}

void AddHighrises(BuildingLot& lot, Vec3 at) {
    lot.Spire(lot.Block(at, Vec2(1), 9, Facade::Curtain, Glass), 0.7f);
    lot.FlatRoof(lot.Block(at + Vec3(1.3f, 0, 0.1f), Vec2(1), 7, Facade::Curtain, Teal), Vec2(1));
    lot.FlatRoof(lot.Block(at + Vec3(-1.3f, 0, 0.1f), Vec2(0.9f), 5, Facade::Bands, lot.wall), Vec2(0.9f));
}

void AddPagodaTower(BuildingLot& lot, Vec3 at) {
    Vec3 top = at;
    // Each storey rises 0.72, but its roof reaches 0.8, so the next storey starts 0.08 inside that
    // roof. The roof's top is also narrower than the next body: for width 1.2 it closes to 0.84
    // under a body 1.0 wide. This hides the joint; a larger step or a faster shrinking width would
    // expose it.
    for (const float width : {1.2f, 1.0f, 0.8f, 0.6f}) {
        lot.mesh.Box(top, {width, 0.55f, width}, White);
        lot.mesh.Taper(top + Vec3(0, 0.5f, 0), {width + 0.7f, 0.3f, width + 0.7f}, Vec2(width * 0.7f), lot.accent);
        top.y += 0.72f;
    }
    lot.mesh.Cone(top, 0.08f, 0.6f, Gold, 5);
}

void AddSeaLight(BuildingLot& lot, Vec3 at) {
    lot.mesh.Lathe(at, {{0.45f, 0}, {0.32f, 2.3f}}, White, 10);
    // The painted band has to follow the taper of the tower just outside its surface. The tower's
    // radius is about 0.405 at height 0.8 and 0.377 at 1.3, against 0.42 and 0.385 here. If the
    // tower's profile changes, these radii must change too or the band sinks into the wall.
    lot.mesh.Lathe(at, {{0.42f, 0.8f}, {0.385f, 1.3f}}, lot.accent, 10);
    lot.mesh.Cylinder(at + Vec3(0, 2.3f, 0), 0.25f, 0.35f, Paint::Glow(Lamp));
    lot.mesh.Cone(at + Vec3(0, 2.65f, 0), 0.42f, 0.4f, lot.accent);
    lot.mesh.Dome(lot.Block(at + Vec3(1.3f, 0, 0), Vec2(1.2f), 2, Facade::Windows, White), 0.55f, 0.5f, Blue, 12);
}

// The style number is the row index, so the order of rows is part of the contract and inserting
// one in the middle changes existing towns. Negative styles fall back to row 0; the nine rows
// cover styles 0 to 8. The table is static, so the returned reference stays valid after the call.
const TownLook& LookOfTown(int style) {
    static const TownLook looks[] = {
        {TownRoof::Gable, {White, Brick, Cream}, Lime, &AddTownHall, &PlantTree},
        {TownRoof::Flat, {Terracotta, Sand, Cream}, Sand, &AddAdobeTower, &props::Palm},
        {TownRoof::Gable, {Wood, Cream, Brown}, Lime, &AddBelfry, &PlantPine},
        {TownRoof::Gable, {Red, Yellow, Sky}, Snow, &AddBelfry, &PlantPine},
        {TownRoof::Gable, {White, Wood, Cream}, Lime, &AddBelfry, &PlantPine},
        {TownRoof::Hip, {White, Cream, Yellow}, Cream, &AddSeaLight, &props::Palm},
        {TownRoof::Dome, {White, Sand, Pink}, Sand, &AddMinaret, &props::Palm},
        {TownRoof::Flat, {White, Concrete, Sky}, Pavement, &AddHighrises, &PlantTree},
        {TownRoof::Upturned, {White, Cream, Wood}, Lime, &AddPagodaTower, &PlantBlossom},
    };
    return looks[std::max(style, 0)];
}

// Builds the walls first and hangs the roof on the point Block returns, so the roof follows any
// number of storeys. The switch has no default: a new TownRoof value needs its own case here, or
// its houses get no roof.
void AddHome(BuildingLot& lot, const HomeShape& home, TownRoof roof, Color wall) {
    const Vec3 eaves = lot.Block(home.at, home.size, home.storeys, Facade::Windows, wall);
    switch (roof) {
    case TownRoof::Flat:
        lot.mesh.Box(eaves, {home.size.x + 0.06f, 0.12f, home.size.y + 0.06f}, wall.Shaded(1.1f));
        // A small upper room, set off centre. It starts at 0.1 while the slab below is 0.12 thick,
        // so the two overlap and leave no gap.
        lot.mesh.Box(eaves + Vec3(0.2f, 0.1f, 0.1f), {home.size.x * 0.45f, 0.3f, home.size.y * 0.5f}, wall);
        break;
    case TownRoof::Gable:
        lot.mesh.Gable(eaves, {home.size.x + 0.2f, 0.6f, home.size.y + 0.25f}, lot.accent);
        break;
    case TownRoof::Hip:
        lot.HipRoof(eaves, home.size, 0.45f);
        break;
    case TownRoof::Dome:
        // The radius comes from the shorter side, so the dome stays within the walls on oblong
        // houses: a 1.1 by 1 house gets 0.46, a little under half its depth.
        lot.mesh.Dome(eaves, std::min(home.size.x, home.size.y) * 0.46f, 0.5f, lot.accent, 10);
        break;
    case TownRoof::Upturned:
        // The eaves reach 0.25 past the walls on each side, and the top closes to a strip 0.08
        // deep, which reads as a ridge running along x.
        lot.mesh.Taper(eaves, {home.size.x + 0.5f, 0.45f, home.size.y + 0.5f}, {home.size.x * 0.7f, 0.08f}, lot.accent);
        break;
    }
}

} // namespace

void Town(BuildingLot& lot) {
    const TownLook& look = LookOfTown(lot.style);
    lot.Pave(look.ground);
    lot.mesh.Patch({0, 0.075f, -0.35f}, {6.7f, 0.7f}, Asphalt);
    // The side lane overlaps the main road between about z -0.7 and -0.6. Lifting it by 0.001
    // keeps the two flat patches from sharing a plane, which would make them flicker; the white
    // dashes are lifted further for the same reason.
    lot.mesh.Patch({-0.2f, 0.076f, -1.7f}, {0.6f, 2.2f}, Asphalt);
    lot.mesh.Row(8, {-2.9f, 0.085f, -0.35f}, {2.9f, 0.085f, -0.35f},
                 [&] { lot.mesh.Patch({}, {0.35f, 0.05f}, White); });
    constexpr HomeShape homes[] = {{{-2.6f, 0.05f, 0.8f}, {1.1f, 1}, 3},   {{-2.5f, 0.05f, 2.2f}, {1.2f, 0.9f}, 2},
                                   {{2.6f, 0.05f, 0.8f}, {1.1f, 0.9f}, 2}, {{2.4f, 0.05f, 2.2f}, {1.3f, 0.9f}, 3},
                                   {{-2.6f, 0.05f, -1.7f}, {1.1f, 1}, 2},  {{-1.2f, 0.05f, -1.8f}, {1, 1}, 3},
                                   {{1, 0.05f, -1.7f}, {1.1f, 1}, 2},      {{2.5f, 0.05f, -1.7f}, {1.1f, 1.1f}, 3}};
    std::size_t dealt = 0;
    for (const HomeShape& home : homes) {
        // The remainder deals the three wall colours in list order, so the eight homes get 0, 1,
        // 2, 0, 1, 2, 0, 1. Reordering the homes recolours the town.
        AddHome(lot, home, look.roof, look.walls[dealt++ % look.walls.size()]);
    }
    // The landmark goes in the gap between the left and right homes on the far side of the road.
    // Landmarks build sideways from this point, some by more than 1.5, so a wider one can reach
    // the neighbouring homes.
    look.landmark(lot, {-0.3f, 0.05f, 1.5f});
    for (const Vec3& garden : {Vec3(-1.7f, 0.05f, 2.6f), Vec3(1.5f, 0.05f, 0.5f), Vec3(3.1f, 0.05f, -0.95f),
                               Vec3(-3.1f, 0.05f, -2.6f), Vec3(0.3f, 0.05f, -2.6f)}) {
        look.plant(lot.mesh, garden, 0.95f);
    }
    props::Car(lot.mesh, {-0.3f, 0.08f, -1.6f}, 0.45f, Red);
    // The turn of -90 lines the bus up with the road along x. At z -0.5 it keeps to one side of
    // the dashes at -0.35, and y 0.08 puts it just above the asphalt.
    AddVehicle(lot, {.family = VehicleFamily::Bus, .color = lot.accent}, {1.2f, 0.08f, -0.5f}, -90, 0.13f);
}

void WeatherStation(BuildingLot& lot) {
    AddGround(lot, Rock.Shaded(1.05f));
    lot.FlatRoof(lot.Block({-0.6f, 0, 1.1f}, {3, 1.5f}, 2, Facade::Windows), {3, 1.5f});
    lot.mesh.Ball({-1.3f, 1.5f, 1.1f}, 0.75f, White, 10);
    props::Lattice(lot.mesh, {2.1f, 0, 1.2f}, 0.7f, 0.2f, 3, lot.accent);
    {
        // The mast is 3 high, so this moves the origin to its tip and Around can spin the three
        // cups about it. The braces end the placement; without them the balloon below would be
        // placed from the mast too.
        const auto vane = lot.mesh.At({2.1f, 3, 1.2f});
        lot.mesh.Around(3, [&] {
            lot.mesh.Rod({}, {0, 0.1f, 0.45f}, 0.025f, Charcoal, 3);
            lot.mesh.Ball({0, 0.1f, 0.5f}, 0.1f, White, 6);
        });
    }
    // A balloon on its way up.
    lot.mesh.Ball({-2.4f, 3.2f, -0.9f}, 0.75f, lot.accent, 12);
    // The cord starts at 2.5, just inside the balloon whose underside is at 2.45, and ends at 1.1
    // inside the box, which spans 0.95 to 1.13. Both ends are buried so that no gap shows.
    lot.mesh.Rod({-2.4f, 2.5f, -0.9f}, {-2.5f, 1.1f, -0.9f}, 0.015f, White, 3);
    lot.mesh.Box({-2.5f, 0.95f, -0.9f}, Vec3(0.18f), White);
    lot.mesh.Row(3, {-0.9f, 0, -1.6f}, {1.7f, 0, -1.6f}, [&] {
        lot.mesh.Cylinder({}, 0.04f, 0.5f, White, 4);
        lot.mesh.Box({0, 0.5f, 0}, {0.35f, 0.4f, 0.35f}, White);
    });
}

void Geothermal(BuildingLot& lot) {
    AddGround(lot, Rock);
    // The fourth component is the vent's size, not a coordinate, and the cone and pool scale from
    // it. A size of 0.5 gives a base radius of 0.85, a rim of 0.4 and a pool of 0.3.
    for (const Vec4& vent : {Vec4(-2.3f, 0, -1.4f, 0.5f), Vec4(-0.6f, 0, -1.9f, 0.4f), Vec4(2.5f, 0, -1.7f, 0.45f)}) {
        // The last point drops back from 0.25 to 0.1, turning the surface inwards to form a
        // crater. The pool fills it to 0.2, below the rim, and the smoke point sits 0.05 above the
        // rim.
        lot.mesh.Lathe(Vec3(vent), {{vent.w * 1.7f, 0}, {vent.w * 0.8f, 0.25f}, {vent.w * 0.5f, 0.1f}}, Terracotta, 8);
        lot.mesh.Cylinder(Vec3(vent), vent.w * 0.6f, 0.2f, Sky, 7);
        lot.smoke.push_back(Vec3(vent) + Vec3(0, 0.3f, 0));
    }
    lot.mesh.Gable(lot.Block({0.4f, 0, 1.3f}, {3.6f, 1.7f}, 3, Facade::Bands), {3.9f, 0.5f, 1.9f}, lot.accent);
    lot.mesh.Row(3, {-0.5f, 0, -0.5f}, {1.5f, 0, -0.5f}, [&] { lot.mesh.Dome({}, 0.42f, 0.6f, Chrome, 10); });
    // These x values repeat those of the vents above and must move with them. Each pipe runs to a
    // bend at z 0.1, then joins the others at one point just inside the hall's front wall, which
    // lies at z 0.45.
    for (const float x : {-2.3f, -0.6f, 2.5f}) {
        lot.mesh.Rod({x, 0.35f, -1.4f}, {x, 0.35f, 0.1f}, 0.09f, Chrome, 6);
        lot.mesh.Rod({x, 0.35f, 0.1f}, {0.4f, 0.35f, 0.5f}, 0.09f, Chrome, 6);
    }
    lot.mesh.Row(2, {-2.5f, 0, 1}, {-2.5f, 0, 2.2f}, [&] { props::Tank(lot.mesh, {}, 0.45f, 1.4f, lot.accent); });
    lot.smoke.push_back({1.8f, 1.9f, 1.4f});
}

void Vault(BuildingLot& lot) {
    // A wedge of concrete that comes out of the mountain.
    AddSpurOfHill(lot, 4.6f);
    // Profile points are z and y pairs, extruded across x. The front edge at z -1.1 is the face
    // that the door and the sign are set against, so moving it means moving them.
    lot.mesh.Profile({{-1.1f, 0}, {-1.1f, 2.6f}, {2.2f, 2}, {2.2f, 0}}, 1.3f, lot.wall);
    lot.mesh.Box({0, 0, -1.13f}, {0.9f, 1, 0.06f}, Slate);
    lot.mesh.Box({0, 1.15f, -1.14f}, {1, 1.25f, 0.05f}, Paint::Glow(lot.accent));
    // The row climbs as it goes across, so the four white marks form a rising diagonal. They sit
    // at z -1.18, in front of the glowing panel at -1.14, or they would be hidden in it.
    lot.mesh.Row(4, {-0.3f, 1.3f, -1.18f}, {0.3f, 2.1f, -1.18f},
                 [&] { lot.mesh.Box({}, {0.2f, 0.16f, 0.03f}, White); });
    lot.mesh.Box({0, 0, -2.1f}, {2, 0.06f, 1.6f}, Concrete);
    lot.mesh.Mirrored([&] { props::Lamp(lot.mesh, {0.95f, 0, -2.3f}, 1); });
    lot.mesh.Row(3, {1.7f, 0, -1.2f}, {2.6f, 0, -0.7f}, [&] { props::Crate(lot.mesh, {}, 0.42f, Green); });
}

void Observatory(BuildingLot& lot) {
    lot.Garden();
    lot.mesh.Cylinder({0, 0, 0.4f}, 1.9f, 1.2f, lot.wall, 18);
    lot.mesh.Cylinder({0, 1.15f, 0.4f}, 2, 0.14f, White, 18);
    lot.mesh.Dome({0, 1.28f, 0.4f}, 1.85f, 1.75f, lot.accent, 18);
    // The slit, and the telescope that looks out of it.
    lot.mesh.Profile({{-1.6f, 1.3f}, {-1.42f, 2.2f}, {-0.6f, 3}, {0.4f, 3.1f}, {0.4f, 1.3f}}, 0.75f, Charcoal, 0);
    lot.mesh.Rod({0, 2, 0}, {0, 3.3f, -1.7f}, 0.3f, White, 10);
    lot.mesh.Rod({0, 3.2f, -1.6f}, {0, 3.36f, -1.78f}, 0.36f, Chrome, 10);
    lot.Door({0, 0, -1.5f}, 0.5f);
    lot.FlatRoof(lot.Block({2.4f, 0, -0.4f}, {1.2f, 1.6f}, 2, Facade::Bands, White), {1.2f, 1.6f});
}

void GlassHouses(BuildingLot& lot) {
    lot.Garden();
    constexpr Color Pane = Color::Hex(0xBFE6E0);
    const auto dome = [&](Vec3 at, float radius) {
        lot.mesh.Cylinder(at, radius, 0.3f, White, 14);
        lot.mesh.Dome(at + Vec3(0, 0.3f, 0), radius * 0.96f, radius * 0.95f, Pane, 12);
        const auto frame = lot.mesh.At(at);
        lot.mesh.Around(6, [&] {
            // Two straight rods stand in for each curved rib. Their joint at 0.72 and 0.7 of the
            // radius lies almost exactly on the full circle, while the glass stops at about 0.96,
            // so the joints stand clear of the pane.
            lot.mesh.Rod({0, 0.3f, radius}, {0, 0.3f + radius * 0.7f, radius * 0.72f}, 0.04f, White, 3);
            lot.mesh.Rod({0, 0.3f + radius * 0.7f, radius * 0.72f}, {0, 0.3f + radius, 0}, 0.04f, White, 3);
        });
    };
    dome({0.1f, 0, 0.8f}, 1.7f);
    dome({-2.2f, 0, -0.6f}, 0.95f);
    dome({2.3f, 0, -0.5f}, 0.95f);
    lot.mesh.Row(2, {0, 0, -2.2f}, {0, 0, -1.5f}, [&] {
        lot.mesh.Row(9, {-2.2f, 0.06f, 0}, {2.2f, 0.06f, 0},
                     [&] { props::Bush(lot.mesh, {}, 0.15f, lot.accent == Green ? Pink : lot.accent); });
    });
    props::Palm(lot.mesh, {3, 0, 1.7f}, 2);
}

void AirFilters(BuildingLot& lot) {
    lot.Pave(Concrete);
    lot.mesh.Row(2, {0, 0, -0.9f}, {0, 0, 1.2f}, [&] {
        lot.mesh.Row(4, {-2.2f, 0, 0}, {2.2f, 0, 0}, [&] {
            lot.mesh.Mirrored([&] { lot.mesh.Box({0.5f, 0, 0}, {0.12f, 0.5f, 0.9f}, Slate); });
            lot.mesh.Box({0, 0.5f, 0}, {1.3f, 1.35f, 1}, lot.wall);
            lot.mesh.Rod({0, 1.18f, -0.5f}, {0, 1.18f, -0.56f}, 0.54f, Charcoal, 14);
            // Around turns about the vertical axis and the blades are drawn lying flat, so the
            // space is tipped a quarter turn about x to make the fan face forwards. It sits 0.01
            // in front of the dark disc, and the blade tips reach about 0.49, inside the disc's
            // 0.54. The tilt ends with each call, before the next unit is drawn.
            const auto fan = lot.mesh.Turned({0, 1.18f, -0.57f}, {1, 0, 0}, -90);
            lot.mesh.Around(5, [&] {
                lot.mesh.Slab({{0, 0}, {0.16f, 0.2f}, {0.1f, 0.48f}, {-0.05f, 0.46f}}, 0, 0.03f, lot.accent);
            });
        });
    });
    props::Tank(lot.mesh, {2.9f, 0, -2.2f}, 0.4f, 0.9f, lot.accent);
    lot.mesh.Row(4, {-2.6f, 0.05f, -2.3f}, {1.6f, 0.05f, -2.3f}, [&] { props::Tree(lot.mesh, {}, 1); });
}

void SmartFarm(BuildingLot& lot) {
    AddGround(lot, Lime);
    constexpr Color Pane = Color::Hex(0xBFE6E0);
    lot.mesh.Row(3, {-1.9f, 0, 1.3f}, {0.7f, 0, 1.3f}, [&] {
        lot.mesh.Box({}, {1.1f, 0.5f, 2.2f}, Pane);
        // The top has no width but keeps its full length, which turns the taper into a pitched
        // roof with its ridge along z.
        lot.mesh.Taper({0, 0.5f, 0}, {1.1f, 0.5f, 2.2f}, {0, 2.2f}, Pane.Shaded(1.06f));
        lot.mesh.Row(4, {0, 0, -1.05f}, {0, 0, 1.05f},
                     [&] { lot.mesh.Box({0, 0.48f, 0}, {1.14f, 0.05f, 0.05f}, White); });
    });
    lot.mesh.Row(6, {0, 0, -2.2f}, {0, 0, -0.3f}, [&] { lot.mesh.Gable({}, {5.8f, 0.26f, 0.28f}, lot.accent); });
    // Drones water the rows.
    for (const Vec3& at : {Vec3(-1.6f, 1.4f, -1.2f), Vec3(1.4f, 1.7f, -1.6f), Vec3(0.2f, 1.2f, -0.5f)}) {
        // The heading is derived from x, so the drones face different ways without a random
        // source: x -1.6 gives -64 degrees and 1.4 gives 56. The result is the same on every
        // build.
        const auto drone = lot.mesh.At(at, at.x * 40);
        lot.mesh.Box({}, {0.3f, 0.12f, 0.3f}, White);
        lot.mesh.Around(4, [&] { lot.mesh.Cylinder({0.25f, 0.1f, 0.25f}, 0.17f, 0.02f, Charcoal, 8); });
        lot.mesh.Rod({}, {0, -0.7f, 0}, 0.04f, Sky, 4);
    }
    lot.Spire(lot.Block({2.5f, 0, 1.5f}, {1.1f, 1.4f}, 3, Facade::Bands), 0.5f);
}

void WaterGiant(BuildingLot& lot) {
    lot.Pave(Stone);
    AddPool(lot, {0, 0, -0.4f}, 3);
    lot.mesh.Lathe({0, 0, 0.9f}, {{1.7f, 0}, {1.3f, 0.8f}}, Rock, 8);
    // He sits on his rock and pours the lake out of a jar.
    const auto giant = lot.mesh.At({0, 0.7f, 0.9f}, 0, 1.4f);
    lot.mesh.Mirrored([&] {
        lot.mesh.Rod({0.25f, 0.35f, 0}, {0.4f, 0.45f, -0.8f}, 0.2f, lot.wall, 7);
        lot.mesh.Rod({0.4f, 0.45f, -0.8f}, {0.42f, -0.3f, -0.85f}, 0.16f, lot.wall, 7);
    });
    lot.mesh.Lathe({}, {{0.6f, 0}, {0.5f, 0.6f}, {0.68f, 1.3f}, {0.2f, 1.65f}}, lot.wall, 10);
    lot.mesh.Ball({0, 1.95f, 0}, 0.36f, lot.wall, 9);
    lot.mesh.Taper({0, 1.35f, -0.3f}, {0.3f, 0.5f, 0.16f}, {0.5f, 0.2f}, White);
    // The arms are drawn one by one, not mirrored, because the two hands reach different parts of
    // the tilted jar.
    lot.mesh.Rod({0.6f, 1.35f, 0}, {0.95f, 1.1f, -0.7f}, 0.16f, lot.wall, 6);
    lot.mesh.Rod({-0.6f, 1.35f, 0}, {-0.5f, 1, -0.6f}, 0.16f, lot.wall, 6);
    lot.mesh.Rod({0.5f, 1.4f, -0.8f}, {1.2f, 1.05f, -0.9f}, 0.27f, Terracotta, 8);
    lot.mesh.Rod({1.2f, 1, -0.9f}, {1.5f, -0.4f, -1}, 0.17f, Water, 6);
    // In lot space the foam lands at x 2.1, y 0.07 and z -0.5: each local value is scaled by 1.4,
    // then moved by the giant's position. The stream above ends inside it.
    lot.mesh.Cylinder({1.5f, -0.45f, -1}, 0.35f, 0.05f, White, 8);
}

void Lookout(BuildingLot& lot) {
    AddGround(lot, Grass);
    props::Lattice(lot.mesh, {0, 0, 0.4f}, 2, 1.1f, 4.2f, lot.wall);
    lot.mesh.Row(3, {0, 1.2f, 0.4f}, {0, 3.4f, 0.4f},
                 [&] { lot.mesh.Box({}, {1.5f, 0.09f, 1.5f}, lot.wall.Shaded(1.1f)); });
    lot.mesh.Box({0, 4.2f, 0.4f}, {2, 0.14f, 2}, lot.wall);
    {
        // The deck starts at 4.2 and is 0.14 thick, so this origin is its walking surface. Posts,
        // rails, roof and visitors are measured from there; the roof starts at 1, the height of
        // the posts.
        const auto platform = lot.mesh.At({0, 4.34f, 0.4f});
        lot.mesh.Around(4, [&] {
            lot.mesh.Cylinder({0.9f, 0, 0.9f}, 0.06f, 1, lot.wall, 4);
            lot.mesh.Box({0, 0.32f, 0.95f}, {1.9f, 0.07f, 0.06f}, White);
        });
        lot.mesh.Pyramid({0, 1, 0}, {2.5f, 0.9f, 2.5f}, lot.accent);
        AddPerson(lot.mesh, {-0.4f, 0, -0.6f}, Blue);
        AddPerson(lot.mesh, {0.4f, 0, -0.6f}, Yellow);
    }
    for (const Vec4& tree :
         {Vec4(-2.6f, 0, 1.7f, 2), Vec4(2.5f, 0, 2, 2.2f), Vec4(2.8f, 0, -0.7f, 1.6f), Vec4(-2.7f, 0, -0.4f, 1.7f)}) {
        // The fourth component is the height of the pine; the first three are its position.
        props::Pine(lot.mesh, tree, tree.w);
    }
    lot.mesh.Row(2, {-1.2f, 0, -1.9f}, {0.8f, 0, -1.9f}, [&] {
        lot.mesh.Box({0, 0.25f, 0}, {0.9f, 0.06f, 0.35f}, Wood);
        lot.mesh.Mirrored([&] { lot.mesh.Box({0.3f, 0, 0}, {0.06f, 0.25f, 0.3f}, Wood); });
    });
}

void RailHub(BuildingLot& lot) {
    AddWay(lot);
    lot.mesh.Mirrored([&] { lot.mesh.Box({0, 0, 0.75f}, {5.4f, 0.16f, 0.8f}, Pavement); });
    // A glazed hall over the tracks.
    lot.mesh.Row(6, {-2.1f, 0, 0.1f}, {2.1f, 0, 0.1f}, [&] {
        lot.mesh.Row(2, {0, 0, -0.75f}, {0, 0, 0.9f}, [&] { lot.mesh.Box({}, {0.09f, 1.2f, 0.09f}, White); });
        lot.mesh.Profile({{-0.85f, 1.2f}, {-0.4f, 1.75f}, {0.35f, 1.75f}, {0.85f, 1.2f}}, 0.12f, White);
    });
    // The ribs are drawn in rows shifted by 0.1 in z, but this pane is in lot space. Their flat
    // tops, from -0.4 to 0.35, therefore become -0.3 to 0.45 here. The pane starts 0.01 above
    // them.
    lot.mesh.Profile({{-0.3f, 1.76f}, {-0.3f, 1.8f}, {0.45f, 1.8f}, {0.45f, 1.76f}}, 4.5f, Glass);
    lot.HipRoof(lot.Block({0, 0, 2}, {5.4f, 1.4f}, 3, Facade::Windows), {5.4f, 1.4f}, 0.6f);
    const Vec3 clock = lot.Block({0, 1.3f, 1.9f}, Vec2(1), 4, Facade::Blank);
    lot.Clocks(clock - Vec3(0, 0.45f, 0), 1);
    lot.mesh.Pyramid(clock, {1.3f, 0.9f, 1.3f}, Slate);
    AddVehicle(lot, {.family = VehicleFamily::Express, .color = Green}, {-0.4f, 0.05f, 0}, 90, 0.17f);
    AddVehicle(lot, {.family = VehicleFamily::Bus, .color = Red}, {-1.8f, 0.03f, -1.9f}, 90, 0.15f);
    lot.mesh.Row(4, {0, 0, -2}, {2.4f, 0, -2}, [&] { props::Car(lot.mesh, {}, 0.5f, Yellow); });
}

void RailYard(BuildingLot& lot) {
    AddWay(lot);
    AddWay(lot, {-2.6f, 0, 1}, {2.6f, 0, 1});
    AddWay(lot, {-2.6f, 0, -1}, {2.6f, 0, -1});
    const auto wagons = [&](float z, int count, float first) {
        for (int i = 0; i < count; ++i) {
            // Wagons stand 1.4 apart from the first x, so the first call gives -1.9, -0.5 and 0.9.
            // The placement is renewed on each pass, so offsets do not add up.
            const auto place = lot.mesh.At({first + 1.4f * static_cast<float>(i), 0.05f, z}, 90, 0.16f);
            lot.mesh.Append(*VehicleModels::Wagon(1 + (i + static_cast<int>(first)) % 4).whole);
        }
    };
    wagons(1, 3, -1.9f);
    wagons(-1, 2, 0.4f);
    AddVehicle(lot, {.family = VehicleFamily::Diesel, .color = lot.wall}, {-1.3f, 0.05f, -1}, 90, 0.16f);
    lot.mesh.Gable(lot.Block({0.9f, 0, 2.2f}, {3.2f, 1.1f}, 2, Facade::Bands), {3.4f, 0.5f, 1.3f}, Slate);
    // The signal box.
    lot.HipRoof(lot.Block({-2.3f, 0, 2.2f}, {0.9f, 0.8f}, 3, Facade::Bands, Wood), {0.9f, 0.8f}, 0.4f);
    lot.mesh.Row(3, {-2.6f, 0, -1.7f}, {2.6f, 0, -1.7f}, [&] {
        lot.mesh.Cylinder({}, 0.04f, 1.2f, Charcoal, 4);
        lot.mesh.Ball({0, 1.1f, -0.05f}, 0.08f, Paint::Glow(Lime), 5);
    });
}

void RobotLab(BuildingLot& lot) {
    lot.Plaza();
    lot.FlatRoof(lot.Block({0.9f, 0.05f, 1.3f}, {4, 2}, 3, Facade::Bands), {4, 2});
    // Its largest work stands in front.
    {
        const auto robot = lot.mesh.At({-1.7f, 0.05f, -0.7f}, 15, 1.35f);
        lot.mesh.Mirrored([&] {
            lot.mesh.Box({0.24f, 0, 0}, {0.32f, 0.9f, 0.4f}, lot.wall);
            lot.mesh.Box({0.24f, 0, -0.08f}, {0.36f, 0.18f, 0.6f}, lot.accent);
            lot.mesh.Ball({0.62f, 1.75f, 0}, 0.23f, lot.accent, 7);
            lot.mesh.Rod({0.68f, 1.65f, 0}, {0.75f, 0.95f, -0.25f}, 0.13f, lot.wall, 6);
            lot.mesh.Rod({0.16f, 2.5f, 0}, {0.24f, 2.85f, 0}, 0.03f, Red);
            lot.mesh.Panel({0.12f, 2.22f, -0.26f}, {0.13f, 0.12f}, Paint::Glow(Yellow));
        });
        lot.mesh.Taper({0, 0.9f, 0}, {0.7f, 0.95f, 0.45f}, {1, 0.55f}, lot.wall);
        // The chest deepens upwards to 0.55, so its front reaches z -0.275 at the top. The panel
        // at -0.29 clears it over its whole height.
        lot.mesh.Panel({0, 1.25f, -0.29f}, {0.4f, 0.35f}, Red);
        lot.mesh.Box({0, 1.95f, 0}, {0.55f, 0.55f, 0.5f}, lot.wall.Shaded(0.95f));
    }
    lot.mesh.Row(3, {0.5f, 0.05f, -1.5f}, {2.6f, 0.05f, -1.5f}, [&] {
        lot.mesh.Box({}, {0.4f, 0.4f, 0.3f}, lot.accent);
        lot.mesh.Ball({0, 0.5f, 0}, 0.16f, White, 7);
    });
}

void SecretHangar(BuildingLot& lot) {
    lot.Pave(Concrete);
    lot.mesh.Box({0.6f, 0, 1.4f}, {4.2f, 1.1f, 2}, lot.wall);
    lot.mesh.Taper({0.6f, 1.1f, 1.4f}, {4.2f, 0.8f, 2}, {2, 2}, lot.wall.Shaded(1.05f));
    lot.mesh.Box({0.6f, 0, 0.38f}, {3.2f, 1.2f, 0.08f}, Charcoal);
    {
        // Nothing reads this variable; it exists to hold the placement while the saucer is drawn,
        // and the closing brace ends it.
        const auto parked = lot.mesh.At({-0.1f, 0.35f, -0.9f}, 0, 0.95f);
        shows::Saucer(lot.mesh);
    }
    lot.mesh.Around(3, [&] { lot.mesh.Cylinder({0.4f, 0, -0.9f}, 0.04f, 0.5f, Charcoal, 4); });
    // Half a turn carries the back fence to the front and the right one to the left, so two calls
    // enclose all four sides.
    lot.mesh.Around(2, [&] {
        props::Fence(lot.mesh, {-3.3f, 0, 2.8f}, {3.3f, 0, 2.8f}, 0.5f, Slate);
        props::Fence(lot.mesh, {3.3f, 0, -2.8f}, {3.3f, 0, 2.8f}, 0.5f, Slate);
    });
    props::Lattice(lot.mesh, {-2.7f, 0, 1.9f}, 0.8f, 0.6f, 2, lot.accent);
    lot.mesh.Box({-2.7f, 2, 1.9f}, {1, 0.5f, 1}, lot.accent);
    AddVehicle(lot, {.family = VehicleFamily::Bonnet, .color = Olive, .load = Load::Canvas}, {2.6f, 0.05f, -1.5f}, -40,
               0.2f);
}

void FilmStudio(BuildingLot& lot) {
    lot.Pave(Asphalt);
    lot.mesh.Taper(lot.Block({1.2f, 0.05f, 1.3f}, {3.6f, 2.2f}, 3, Facade::Blank), {3.6f, 0.4f, 2.2f}, {2, 2.2f},
                   lot.accent);
    lot.mesh.Box({1.2f, 0.05f, 0.16f}, {2, 1.1f, 0.06f}, Charcoal);
    // A street of painted fronts, with a camera on its crane.
    constexpr std::array fronts{Cream, Brick, Sky, Yellow};
    for (std::size_t i = 0; i < fronts.size(); ++i) {
        const auto front = lot.mesh.At({0.1f + 0.85f * static_cast<float>(i), 0.05f, -0.9f});
        lot.mesh.Box({}, {0.8f, 0.9f + 0.2f * static_cast<float>(i % 2), 0.08f}, fronts[i]);
        lot.mesh.Row(2, {-0.18f, 0.45f, -0.05f}, {0.18f, 0.45f, -0.05f},
                     [&] { lot.mesh.Panel({}, {0.2f, 0.26f}, DarkGlass); });
        // A prop leans from the back of each front to the ground, on the +z side, away from the
        // camera.
        lot.mesh.Rod({0, 0.7f, 0}, {0, 0, 0.5f}, 0.03f, Wood, 3);
    }
    lot.mesh.Cylinder({-0.9f, 0.05f, -2.1f}, 0.25f, 0.2f, Slate, 8);
    lot.mesh.Rod({-0.9f, 0.2f, -2.1f}, {0.6f, 1.1f, -2}, 0.05f, Yellow);
    lot.mesh.Box({0.65f, 1, -1.95f}, {0.3f, 0.25f, 0.4f}, Charcoal);
    for (const Vec3& at :
         {Vec3(1.3f, 0.05f, -1.9f), Vec3(1.6f, 0.05f, -1.6f), Vec3(2.6f, 0.05f, -2), Vec3(-1.6f, 0.05f, -1.8f)}) {
        AddPerson(lot.mesh, at, at.x > 1.5f ? Red : Blue);
    }
    lot.mesh.Mirrored([&] { props::Palm(lot.mesh, {3, 0, 0.2f}, 1.7f); });
    // A clapperboard as tall as a house.
    const auto board = lot.mesh.At({-1.9f, 0.05f, 0.9f}, 20);
    lot.mesh.Box({}, {1.9f, 1.3f, 0.14f}, Charcoal);
    lot.mesh.Panel({-0.1f, 0.3f, -0.08f}, {1.3f, 0.5f}, White);
    // This turn stacks on the board's placement and pivots at its top left corner, so the arm
    // opens like a hinge. Both remain in force to the end, which is why the rest of the set is
    // drawn before the board.
    const auto arm = lot.mesh.Turned({-0.95f, 1.34f, 0}, {0, 0, 1}, 18);
    for (int stripe = 0; stripe < 6; ++stripe) {
        // Offsetting by half a stripe puts the first edge on the hinge. Six stripes of 0.32 make
        // 1.92, about the board's width of 1.9, so a new count needs a new stripe width.
        lot.mesh.Box({0.16f + 0.32f * static_cast<float>(stripe), 0, 0}, {0.32f, 0.26f, 0.14f},
                     stripe % 2 == 0 ? White : Charcoal);
    }
}

void FishDock(BuildingLot& lot) {
    lot.Pave(Concrete);
    lot.mesh.Gable(lot.Block({0.3f, 0.05f, 1.2f}, {5, 2.2f}, 2, Facade::Windows), {5.3f, 0.9f, 2.5f}, lot.accent);
    lot.GarageDoors({0.3f, 0.05f, 0.1f}, 4, 4);
    {
        // The fish is modelled with its nose towards +z, and the quarter turn lays it along the
        // length of the roof.
        const auto fish = lot.mesh.At({0.3f, 2.2f, 1.2f}, 90);
        lot.mesh.Tube(
            {{-0.9f, 0, 0.08f, 0.1f}, {-0.2f, 0, 0.25f, 0.42f}, {0.5f, 0, 0.25f, 0.4f}, {0.95f, 0, 0.05f, 0.08f}},
            Orange);
        lot.mesh.Mirrored([&] { lot.mesh.Ball({0.2f, 0.12f, 0.6f}, 0.08f, White, 5); });
        // The tail starts at -0.85 while the body ends at -0.9, so they overlap and look like one
        // piece.
        lot.mesh.Profile({{-0.85f, 0.1f}, {-1.4f, 0.45f}, {-1.4f, -0.35f}}, 0.1f, Orange);
    }
    // Not in braces, so the crates and the lorry are both measured from this point in front of the
    // doors, and anything added after them will be too.
    const auto yard = lot.mesh.At({0, 0.05f, -1.5f});
    lot.mesh.Row(6, {-2.4f, 0, 0}, {1, 0, 0}, [&] {
        lot.mesh.Box({}, {0.46f, 0.25f, 0.4f}, Sky);
        lot.mesh.Box({0, 0.25f, 0}, {0.38f, 0.08f, 0.32f}, Chrome);
    });
    props::Lorry(lot.mesh, {2.3f, 0, 0}, 1.6f, Blue);
}

} // namespace tramvik::buildings
