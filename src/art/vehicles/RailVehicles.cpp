/*
 * Builds the meshes of rail engines and wagons into a VehicleShop, with the smoke points of those
 * that burn fuel. BuildRailVehicle picks a builder by family. The two steam types share their
 * wheels, cab and tender and differ in what covers the boiler; the diesels, electrics, express and
 * wagons stand on a common underframe instead. The front is at +z, and bodies are placed by fixed
 * heights that meet one another, so raising one part means raising what rests on it.
 */
#include "art/vehicles/VehicleShop.h"

namespace tramvik {
namespace {

using namespace palette;

// The full width of cabs, box bodies and wagon trays; trims and roofs are set a little over or
// under it.
constexpr float CarriageWidth = 2.7f;
// The height of the underframe's top, on which hoods, cabs and trays stand.
constexpr float Footplate = 1.3f;

// A floor on two bogies, centred on z = 0. The bogies lie 1.6 in from the ends: at a length of
// 10.6 they are at -3.7 and 3.7, with axles 0.65 to either side.
void AddUnderframe(VehicleShop& shop, float length) {
    MeshBuilder& mesh = shop.mesh;
    mesh.Box({0, Footplate - 0.3f, 0}, {CarriageWidth - 0.05f, 0.3f, length}, Charcoal);
    // The centre beam sticks out 0.3 beyond the floor at both ends.
    mesh.Box({0, 0.75f, 0}, {0.5f, 0.25f, length + 0.6f}, Slate);
    for (const float end : {-1.0f, 1.0f}) {
        const float bogie = end * (length / 2 - 1.6f);
        mesh.Box({0, 0.35f, bogie}, {1.9f, 0.6f, 2.3f}, Charcoal);
        shop.RailAxle(bogie - 0.65f, 0.48f);
        shop.RailAxle(bogie + 0.65f, 0.48f);
    }
}

// The guard below the front. A plough load is drawn here, as a larger yellow wedge, which is why
// the builders don't count it as cargo.
void AddPilot(VehicleShop& shop, float front, Color color) {
    const bool isPlough = shop.look.load == Load::Plough;
    shop.mesh.Taper({0, 0.2f, front + 0.2f}, {isPlough ? 3.3f : 2.5f, isPlough ? 2.2f : 1, isPlough ? 2.4f : 1.3f},
                    {2.2f, 0.2f}, isPlough ? Yellow : color, {0, -0.3f});
}

// The arm folds back to an elbow and then forward again, so the contact bar ends up 0.3 ahead of
// z.
void AddPantograph(MeshBuilder& mesh, float y, float z) {
    mesh.Box({0, y, z}, {1.2f, 0.15f, 1.2f}, Slate);
    mesh.Rod({0, y, z + 0.4f}, {0, y + 0.6f, z - 0.5f}, 0.08f, Red);
    mesh.Rod({0, y + 0.6f, z - 0.5f}, {0, y + 1.15f, z + 0.3f}, 0.07f, Red);
    mesh.Box({0, y + 1.1f, z + 0.3f}, {1.7f, 0.09f, 0.2f}, Charcoal);
}

/// What steam engines share: the driving wheels, the cab and the tender.
void AddSteamRunningGear(VehicleShop& shop) {
    MeshBuilder& mesh = shop.mesh;
    // Finer engines have four small driving wheels, the others three large ones. Spacing them by
    // 2.15 radii keeps neighbours from touching, and both sets end behind the leading axle at 4.6.
    const int drivers = shop.finery >= 3 ? 4 : 3;
    const float radius = shop.finery >= 3 ? 0.66f : 0.82f;
    for (int i = 0; i < drivers; ++i) {
        shop.RailAxle(-1.3f + static_cast<float>(i) * radius * 2.15f, radius, Red);
    }
    // One axle under the front, two under the tender.
    for (const float z : {4.6f, -3.7f, -5.1f}) {
        shop.RailAxle(z, 0.45f);
    }
    mesh.Box({0, 0.5f, -0.3f}, {1.7f, 1.1f, 11}, Charcoal);
    mesh.Box({0, 1.6f, 1.2f}, {CarriageWidth, 0.14f, 7.9f}, shop.trim);
    mesh.Mirrored([&] {
        mesh.Rod({1.3f, 0.65f, -1.3f}, {1.3f, 0.8f, 3.6f}, 0.09f, Chrome);
        mesh.Rod({1.1f, 1.15f, 3.4f}, {1.1f, 1.15f, 4.6f}, 0.42f, Slate, 8);
    });

    mesh.Box({0, 1.6f, -1.8f}, {CarriageWidth - 0.1f, 2.2f, 1.9f}, shop.body);
    shop.Windows(2, 2.8f, -2.2f, -1.4f, CarriageWidth - 0.1f, {0.6f, 0.7f});
    mesh.Taper({0, 3.8f, -1.85f}, {2.9f, 0.3f, 2.3f}, {1.6f, 2.3f}, Charcoal);
    mesh.Box({0, 1.1f, -4.4f}, {2.5f, 1.7f, 2.8f}, shop.body);
    mesh.Box({0, 2.3f, -4.4f}, {2.55f, 0.18f, 2.85f}, shop.trim);
    // A plough or no load leaves the tender with its usual dark heap; other loads take the heap's
    // place.
    const bool hasOwnLoad = shop.look.load != Load::None && shop.look.load != Load::Plough;
    AddLoad(mesh, hasOwnLoad ? shop.look.load : Load::Heap, {0, 2.8f, -4.4f}, {2.1f, 1.3f, 2.5f}, Charcoal);
}

// A round boiler on the shared running gear. Its radius varies but its underside stays at 1.7,
// just within the running board, so a radius of 1 puts the axis at 2.7.
void BuildSteamEngine(VehicleShop& shop) {
    MeshBuilder& mesh = shop.mesh;
    const float radius = shop.Vary(1, 0.85f, 1.05f);
    const float axis = 1.7f + radius;
    // A little below the crown of the boiler, so the chimney and domes sink in and leave no gap.
    const float top = axis + radius - 0.1f;
    AddSteamRunningGear(shop);
    mesh.Tube({{-0.9f, axis, radius, radius}, {3.7f, axis, radius, radius}}, shop.body, 12);
    mesh.Tube({{3.7f, axis, radius, radius}, {4.9f, axis, radius, radius}, {5.15f, axis, radius / 2, radius / 2}},
              Charcoal, 12);
    // The rings stand 0.04 proud of the boiler; their number grows by one for every two steps of
    // finery.
    mesh.Row(2 + shop.finery / 2, {0, 0, 0}, {0, 0, 3.6f}, [&] {
        mesh.Tube({{0, axis, radius + 0.04f, radius + 0.04f}, {0.14f, axis, radius + 0.04f, radius + 0.04f}}, shop.trim,
                  12);
    });
    mesh.Lathe({0, top, 4.2f}, {{0.3f, 0}, {0.3f, 0.5f}, {shop.Vary(2, 0.38f, 0.65f), 1}, {0.36f, 1.2f}}, Charcoal, 8);
    mesh.Dome({0, top, 2.3f}, 0.45f, 0.7f, Gold, 8);
    mesh.Dome({0, top, 0.8f}, 0.42f, 0.55f, shop.body, 8);
    mesh.Rod({0, axis, 5}, {0, axis, 5.3f}, 0.27f, Paint::Glow(Lamp), 8);
    AddPilot(shop, 5.2f, Red);
    // Level with the chimney's lip, which is 1.2 above top, and at the same z.
    shop.model.smoke = {{0, top + 1.2f, 4.2f}};
}

void BuildStreamliner(VehicleShop& shop) {
    AddSteamRunningGear(shop);
    shop.mesh.Tube(
        {{-0.9f, 2.7f, 1.15f, 1.05f}, {3.6f, 2.7f, 1.15f, 1.05f}, {5, 2.15f, 1.1f, 0.95f}, {5.9f, 1.2f, 0.9f, 0.4f}},
        shop.body);
    // Drawn right through the casing and 0.03 wider on each side, so one shape makes the stripe on
    // both flanks.
    shop.mesh.Profile({{-0.9f, 2.5f}, {-0.9f, 2.75f}, {3.6f, 2.75f}, {4.8f, 2.1f}}, 2.36f, shop.trim);
    shop.mesh.Profile({{2.6f, 3.7f}, {3, 4.2f}, {3.8f, 4.2f}, {4, 3.4f}}, 0.55f, Charcoal);
    shop.Headlamps(0.45f, 1.15f, 5.9f);
    // Over the middle of the flat top of the chimney cowl above, which runs from z = 3 to 3.8.
    shop.model.smoke = {{0, 4.2f, 3.4f}};
}

// A cab between a long hood behind and a low one ahead. The cab's place varies, and the hoods,
// rails, fans and smoke are measured from it.
void BuildHoodDiesel(VehicleShop& shop) {
    MeshBuilder& mesh = shop.mesh;
    const float cab = shop.Vary(1, 1.6f, 3);
    const bool carries = shop.look.load != Load::None && shop.look.load != Load::Plough;
    // With cargo, the rear hood is cut short to free the floor behind it. A cab at 2 ends the hood
    // at -0.4 and leaves a deck 4.6 long.
    const float hoodBack = carries ? cab - 2.4f : -4.9f;
    AddUnderframe(shop, 10.6f);
    mesh.Box({0, Footplate, (hoodBack + cab) / 2}, {1.9f, 2, cab - hoodBack}, shop.body);
    mesh.Taper({0, Footplate, (cab + 5) / 2}, {1.9f, 1.4f, 5 - cab}, {1.7f, 4.7f - cab}, shop.body, {0, -0.15f});
    mesh.Box({0, Footplate, cab}, {CarriageWidth, 2.35f, 2}, shop.body);
    mesh.Taper({0, Footplate + 2.35f, cab}, {2.8f, 0.25f, 2.2f}, {1.8f, 2.2f}, shop.trim);
    shop.Windows(2, 2.8f, cab - 0.45f, cab + 0.45f, CarriageWidth, {0.7f, 0.65f});
    // Longer than the cab by 0.04 at both ends, so one box gives the front and rear windows.
    mesh.Box({0, 2.85f, cab}, {2.2f, 0.6f, 2.08f}, Glass);
    mesh.Box({0, 1.8f, (hoodBack + 5) / 2}, {1.96f, 0.3f, 5.02f - hoodBack}, shop.trim);
    // A single fan has the same start and end, so it doesn't depend on how a row of one is spread.
    mesh.Row(carries ? 1 : 3, {0, 3.3f, hoodBack + 0.8f}, {0, 3.3f, carries ? hoodBack + 0.8f : cab - 2.4f},
             [&] { mesh.Cylinder({}, 0.55f, 0.18f, Slate); });
    mesh.Mirrored([&] {
        mesh.Rod({1.28f, 2.1f, -5}, {1.28f, 2.1f, cab - 1}, 0.05f, Yellow);
        mesh.Row(5, {1.28f, Footplate, -5}, {1.28f, Footplate, cab - 1.2f},
                 [&] { mesh.Cylinder({}, 0.05f, 0.8f, Yellow, 4); });
    });
    mesh.Box({0, 0.4f, 0}, {2.3f, 0.6f, 3.6f}, Slate);
    if (carries) {
        shop.Deck({0, Footplate, (hoodBack - 5.1f) / 2}, {2.3f, 2.2f, hoodBack + 5});
    }
    shop.Headlamps(0.45f, 2.2f, 4.82f);
    AddPilot(shop, 5.1f, shop.trim);
    // Stays above the rear hood even when that is cut short, as the hood reaches back to cab -
    // 2.4.
    shop.model.smoke = {{0, 3.5f, cab - 1.6f}};
}

/// A body of full width with a nose `nose` long: cab units and electrics.
void BuildBoxEngine(VehicleShop& shop, bool isElectric) {
    MeshBuilder& mesh = shop.mesh;
    const float nose = isElectric ? shop.Vary(1, 0.3f, 0.9f) : 1.9f;
    // Where the foot of the windscreen lies. The upper body, roof and windows are measured from
    // it, so a longer nose shortens them: a cab unit's is at 3.4.
    const float screen = 5.3f - nose;
    AddUnderframe(shop, 10.4f);
    mesh.Profile({{-5.2f, 1.1f}, {-5.2f, 2.7f}, {4.9f, 2.7f}, {5.35f, 2.2f}, {5.35f, 1.1f}}, CarriageWidth, shop.body);
    mesh.Profile({{-5.2f, 2.7f}, {-5.1f, 3.55f}, {screen - 0.55f, 3.55f}, {screen, 2.7f}}, CarriageWidth - 0.05f,
                 shop.body);
    mesh.Profile({{screen - 0.6f, 2.8f}, {screen - 0.6f, 3.42f}, {screen - 0.42f, 3.42f}, {screen, 2.8f}}, 2.2f, Glass);
    // Covers the upper body's flat top exactly, from -5.1 to screen - 0.55.
    mesh.Taper({0, 3.55f, (screen - 5.65f) / 2}, {2.65f, 0.3f, screen + 4.55f}, {1.7f, screen + 4}, Concrete);
    // The stripe grows taller with finery, from 0.25 at none to 0.53 at 4.
    mesh.Box({0, 1.75f, 0.08f}, {CarriageWidth + 0.05f, 0.25f + 0.07f * static_cast<float>(shop.finery), 10.6f},
             shop.trim);
    shop.Windows(1, 2.8f, screen - 1.3f, screen - 1.3f, CarriageWidth - 0.05f, {0.9f, 0.6f});
    shop.Windows(isElectric ? 5 : 3, 2.85f, -4.2f, screen - 3, CarriageWidth - 0.05f,
                 {isElectric ? 0.8f : 0.45f, 0.45f});
    shop.Headlamps(0.8f, 1.35f, 5.35f);
    AddPilot(shop, 5, Slate);
    // Electrics get current collectors and no smoke. Cab units get fans and smoke, and carry their
    // load on the roof, whose top is at 3.85.
    if (isElectric) {
        AddPantograph(mesh, 3.8f, 2.2f);
        AddPantograph(mesh, 3.8f, -3);
    } else {
        mesh.Row(3, {0, 3.8f, -3.8f}, {0, 3.8f, 0.4f}, [&] { mesh.Cylinder({}, 0.5f, 0.2f, Slate); });
        AddLoad(mesh, shop.look.load, {0, 3.85f, -1.7f}, {1.5f, 1.2f, 5}, shop.look.color);
        shop.model.smoke = {{0, 4, 0.4f}};
    }
}

void BuildExpress(VehicleShop& shop) {
    MeshBuilder& mesh = shop.mesh;
    // Where the roof starts to slope down to the nose. The hull, windscreen, stripe and side
    // windows all use it, so they bend at the same place.
    const float shoulder = shop.Vary(1, 0.8f, 2.4f);
    AddUnderframe(shop, 9);
    mesh.Tube({{-5.4f, 2.2f, 1.38f, 1.35f},
               {shoulder, 2.2f, 1.38f, 1.35f},
               {4.4f, 1.7f, 1.3f, 0.95f},
               {6, 1.15f, 0.8f, 0.45f},
               {6.5f, 1, 0.25f, 0.15f}},
              shop.body, 12);
    mesh.Profile({{shoulder + 0.3f, 2.9f}, {shoulder + 0.3f, 3.52f}, {4.1f, 2.82f}, {4.1f, 2.4f}}, 1.25f, DarkGlass);
    // Slightly wider than the hull (2.8 against 2.76) so that it shows on both sides, with a point
    // that follows the nose down.
    mesh.Profile({{-5.42f, 1.75f}, {-5.42f, 2.1f}, {shoulder, 2.1f}, {4.3f, 1.6f}, {shoulder, 1.75f}}, 2.8f, shop.trim);
    shop.Windows(5, 2.25f, -4.6f, shoulder - 0.7f, 2.74f, {0.85f, 0.45f});
    shop.Headlamps(0.5f, 1.25f, 5.95f);
    AddPantograph(mesh, 3.5f, -3.6f);
}

} // namespace

// Families without a case, cab units among them, get the box body; the electric one differs by the
// flag.
void BuildRailVehicle(VehicleShop& shop) {
    switch (shop.look.family) {
    case VehicleFamily::Steam:
        return BuildSteamEngine(shop);
    case VehicleFamily::Streamliner:
        return BuildStreamliner(shop);
    case VehicleFamily::Diesel:
        return BuildHoodDiesel(shop);
    case VehicleFamily::Express:
        return BuildExpress(shop);
    default:
        return BuildBoxEngine(shop, shop.look.family == VehicleFamily::Electric);
    }
}

// An underframe with an open tray on it. Both take the length 7.4 and must keep it in common, or
// the floor and the tray no longer line up.
void BuildWagon(VehicleShop& shop, bool hasSides) {
    AddUnderframe(shop, 7.4f);
    AddTray(shop, {0, Footplate, 0}, {CarriageWidth, 7.4f}, hasSides);
}

} // namespace tramvik
