/*
 * Builds the lorries, the monster truck, the buses and the trailers. BuildRoadVehicle picks a
 * builder by the look's family, and that builder adds painted solids to shop.mesh, wheels through
 * shop.Axle, and smoke outlets and cargo room to shop.model. The lorry builders first settle where
 * the cab's back and the vehicle's front lie, then hand the same numbers to the shared cab,
 * radiator and chassis helpers, so that the parts meet. The x axis runs across, y up from the
 * ground and z forward.
 */
#include "art/vehicles/VehicleShop.h"

namespace tramvik {
namespace {

using namespace palette;

constexpr float LorryWidth = 2.5f;

/// A cab from `back` to `front`, glazed all round above the waist.
void AddCab(VehicleShop& shop, float back, float front, float waist, float roof, float rake) {
    MeshBuilder& mesh = shop.mesh;
    const float length = front - back;
    const float middle = (front + back) / 2;
    const float width = LorryWidth - 0.15f;
    // A box stands on the point it is given, centred in x and z, so this one fills the height from
    // 0.9 up to the waist.
    mesh.Box({0, 0.9f, middle}, {width, waist - 0.9f, length}, shop.body);
    // The band is 0.1 thick at finery 0 and 0.3 at finery 4, when its top lies at waist - 0.12,
    // still below the glass.
    mesh.Box({0, waist - 0.42f, middle},
             {width + 0.05f, 0.1f + 0.05f * static_cast<float>(shop.finery), length + 0.04f}, shop.trim);
    // The top is shorter by the rake and moved back by half of it, which keeps the rear edge
    // upright and puts the whole slope into the windscreen.
    mesh.Taper({0, waist, middle}, {width - 0.06f, roof - waist, length - 0.06f}, {width - 0.2f, length - rake - 0.06f},
               Glass, {0, -rake / 2});
    mesh.Box({0, waist, back + length * 0.17f}, {width, roof - waist, length * 0.35f}, shop.body);
    mesh.Taper({0, roof, middle - rake / 2}, {width, 0.22f, length - rake + 0.1f}, {width - 0.3f, length - rake - 0.3f},
               shop.body);
    mesh.Mirrored([&] { mesh.Box({width / 2 + 0.18f, waist, front - 0.3f}, {0.2f, 0.45f, 0.1f}, Charcoal); });

    const Vec3 roofFront(0, roof + 0.2f, front - rake - 0.4f);
    if (shop.look.load == Load::Siren || shop.look.load == Load::Ladder) {
        mesh.Box(roofFront - Vec3(0.4f, 0, 0), {0.7f, 0.25f, 0.3f}, Paint::Glow(Blue));
        mesh.Box(roofFront + Vec3(0.4f, 0, 0), {0.7f, 0.25f, 0.3f}, Paint::Glow(Red));
    } else if (shop.finery >= 2) {
        mesh.Row(shop.finery + 1, roofFront - Vec3(0.7f, 0, 0), roofFront + Vec3(0.7f, 0, 0),
                 [&] { mesh.Box({}, Vec3(0.17f), Paint::Glow(Orange)); });
    }
}

void AddRadiator(VehicleShop& shop, float front, float width, float height) {
    MeshBuilder& mesh = shop.mesh;
    mesh.Box({0, 0.95f, front}, {width, height, 0.14f}, shop.finery >= 4 ? Gold : Chrome);
    mesh.Row(3, {0, 1.1f, front}, {0, 0.7f + height, front},
             [&] { mesh.Box({}, {width - 0.25f, 0.1f, 0.2f}, Charcoal); });
    mesh.Box({0, 0.5f, front}, {LorryWidth, 0.4f, 0.35f}, shop.finery == 0 ? Slate : Chrome);
    shop.Headlamps(0.95f, 0.98f, front);
    if (shop.look.load == Load::Plough) {
        mesh.Slab({{-1.7f, front + 0.2f}, {0, front + 1.3f}, {1.7f, front + 0.2f}}, 0.1f, 1.1f, Yellow);
    }
}

// The pipes start at y 1, so a length of height - 1 brings their tops to the smoke outlets. Those
// replace any outlets set before.
void AddExhausts(VehicleShop& shop, float z, float height) {
    shop.mesh.Mirrored([&] { shop.mesh.Cylinder({1.12f, 1, z}, 0.14f, height - 1, Chrome, 6); });
    shop.model.smoke = {{-1.12f, height, z}, {1.12f, height, z}};
}

/// The frame, the rear wheels and whatever is carried behind a cab that ends at `cabBack`.
void AddChassis(VehicleShop& shop, float cabBack, float front) {
    MeshBuilder& mesh = shop.mesh;
    const Load load = shop.look.load;
    const float tail = load == Load::None ? -3.1f : -4.1f;
    mesh.Box({0, 0.6f, (front + tail) / 2}, {1.5f, 0.45f, front - tail}, Charcoal);
    mesh.Mirrored([&] {
        mesh.Rod({0.92f, 0.75f, cabBack - 0.5f}, {0.92f, 0.75f, cabBack + 0.9f}, 0.36f, Chrome, 8);
        // Reaches from the tail to tail + 2.6, evenly over the two rear axles, and starts at 1.15,
        // just above their tyres, which end at 1.12.
        mesh.Taper({0.95f, 1.15f, tail + 1.3f}, {0.6f, 0.15f, 2.6f}, {0.6f, 2.2f}, shop.body);
    });
    shop.Axle(front - 1, 0.58f, LorryWidth + 0.1f);
    shop.Axle(tail + 0.7f, 0.56f, LorryWidth + 0.1f);
    shop.Axle(tail + 1.9f, 0.56f, LorryWidth + 0.1f);

    // The bed runs from the tail to 0.3 behind the cab. With cabBack 0.1 and tail -4.1 it is 3.9
    // long, with its middle at z -2.15.
    const Vec3 bed(0, 1.3f, (cabBack - 0.3f + tail) / 2);
    const Vec3 room(LorryWidth, 2.1f, cabBack - 0.3f - tail);
    // A bare tractor gets a plate whose top, at 1.25, is the height at which BuildTrailer sets its
    // tray. Leaving before Deck keeps model.deck at zero.
    if (load == Load::None) {
        mesh.Cylinder({0, 1.05f, tail + 1.3f}, 0.6f, 0.2f, Slate);
        shop.model.trailerOverlap = 1.8f;
        return;
    }
    mesh.Box(bed - Vec3(0, 0.14f, 0), {room.x + 0.04f, 0.16f, room.z}, Slate);
    // These two looks already show on the cab or the radiator, so the bed carries a plain box or
    // tipper. AddLoad is called directly, which records no room for cargo.
    if (load == Load::Siren || load == Load::Plough) {
        AddLoad(mesh, load == Load::Siren ? Load::Box : Load::Tipper, bed, room,
                load == Load::Siren ? Red : shop.look.color);
    } else {
        shop.Deck(bed, room);
    }
}

void BuildBonnetLorry(VehicleShop& shop, bool isVintage) {
    MeshBuilder& mesh = shop.mesh;
    const float cabFront = shop.Vary(1, 1.5f, 2.1f);
    const float nose = isVintage ? 1.3f : 1.7f;
    constexpr float front = 3.7f;
    AddCab(shop, 0.1f, cabFront, 2.1f, 2.9f, isVintage ? 0.05f : 0.3f);
    mesh.Box({0, 0.9f, (cabFront + front) / 2}, {nose, 0.85f, front - cabFront}, shop.body);
    mesh.Taper({0, 1.75f, (cabFront + front) / 2}, {nose, 0.35f, front - cabFront},
               {nose * 0.6f, front - cabFront - 0.2f}, shop.body, {0, -0.1f});
    mesh.Mirrored([&] {
        mesh.Profile({{1.8f, 0.8f}, {2.3f, 1.4f}, {3.3f, 1.4f}, {3.65f, 0.9f}}, 0.55f,
                     isVintage ? Paint(Charcoal) : shop.body, 0.98f);
    });
    AddRadiator(shop, front, nose - 0.25f, 1);
    if (isVintage) {
        shop.model.smoke = {{0.8f, 0.6f, -3}};
    } else {
        AddExhausts(shop, 0, shop.Vary(2, 3.4f, 4));
        // Only a bare tractor has room for this: it reaches back to z -1.2, while a loaded bed
        // begins at -0.2.
        if (shop.finery >= 2 && shop.look.load == Load::None) {
            mesh.Taper({0, 1.05f, -0.6f}, {2.2f, 2.5f, 1.2f}, {2, 1.1f}, shop.body);
            mesh.Box({0, 1.68f, -0.6f}, {2.25f, 0.25f, 1.24f}, shop.trim);
        }
    }
    AddChassis(shop, 0.1f, front);
}

void BuildCabOverLorry(VehicleShop& shop, bool isWedge) {
    constexpr float front = 3.2f;
    const float back = isWedge ? 0 : shop.Vary(1, 0.6f, 1.1f);
    const float roof = shop.Vary(2, 3, 3.3f);
    const float rake = isWedge ? 1.5f : 0.2f;
    AddCab(shop, back, front, isWedge ? 1.8f : 2.25f, roof, rake);
    if (shop.finery >= 1) {
        // Ends 0.7 behind the top of the windscreen, which leaves the roof lamps, 0.4 behind it,
        // standing free in front.
        shop.mesh.Profile({{back, roof + 0.2f}, {back, roof + 0.75f}, {front - rake - 0.7f, roof + 0.2f}}, 2,
                          shop.finery >= 3 ? Paint(shop.trim) : shop.body);
    }
    if (isWedge) {
        shop.mesh.Profile({{front, 0.45f}, {front, 1.8f}, {front + 0.7f, 1.1f}, {front + 0.7f, 0.45f}}, 2.3f,
                          shop.body);
        shop.mesh.Box({0, 0.9f, front + 0.68f}, {2.1f, 0.14f, 0.1f}, Paint::Glow(Sky));
    } else {
        AddRadiator(shop, front, 1.4f, 0.8f);
        AddExhausts(shop, back - 0.15f, roof + 0.5f);
    }
    AddChassis(shop, back, front);
}

void BuildMonsterTruck(VehicleShop& shop) {
    MeshBuilder& mesh = shop.mesh;
    shop.Axle(2, 1.2f, 4.2f, shop.trim);
    shop.Axle(-2, 1.2f, 4.2f, shop.trim);
    mesh.Box({0, 1.1f, 0}, {1.4f, 1, 5.4f}, Charcoal);
    shop.Deck({0, 2.9f, -1.9f}, {2.8f, 2, 3});
    shop.model.smoke = {{0, 3.4f, 2.3f}};
    // Lifts what is added to the mesh from now until the end of the function, so it must stay a
    // named variable. The axles, the deck and the smoke come before it because model positions
    // take no part in the lift: the Chrome box ends at 1.75 + 0.4 + 1.2 = 3.35, just under the
    // smoke at 3.4.
    const auto lifted = mesh.At({0, 1.2f, 0});
    mesh.Box({0, 0.9f, 0}, {2.3f, 0.85f, 6.4f}, shop.body);
    mesh.Box({0, 1.75f, 2.3f}, {0.9f, 0.4f, 1}, Chrome);
    AddCab(shop, -0.4f, 1.6f, 1.9f, 2.7f, 0.6f);
    AddRadiator(shop, 3.2f, 1.4f, 0.7f);
}

void BuildBus(VehicleShop& shop, int decks) {
    MeshBuilder& mesh = shop.mesh;
    // Gives 2.55 for one deck and 4 for two, which is also where the top row of windows ends. The
    // walls go on for another 0.3 up to the roof.
    const float height = 1.1f + 1.45f * static_cast<float>(decks);
    mesh.Box({0, 0.5f, 0}, {LorryWidth, height - 0.2f, 8}, shop.body);
    mesh.Taper({0, height + 0.3f, 0}, {LorryWidth, 0.25f, 8}, {2, 7.5f}, White);
    mesh.Box({0, 1.25f, 0}, {LorryWidth + 0.04f, 0.2f, 8.04f}, shop.trim);
    for (int deck = 0; deck < decks; ++deck) {
        const float y = 1.7f + 1.45f * static_cast<float>(deck);
        shop.Windows(6, y, -3.2f, 3.2f, LorryWidth, {1.05f, 0.85f});
        // Runs the whole length and sticks out 0.04 at either end as the front and rear windows.
        // It is narrower than the body, so it stays hidden along the sides.
        mesh.Box({0, y - 0.1f, 0}, {2.15f, 1, 8.08f}, Glass);
    }
    shop.Headlamps(0.85f, 0.8f, 4);
    shop.Axle(2.6f, 0.58f, LorryWidth + 0.15f);
    shop.Axle(-2.4f, 0.58f, LorryWidth + 0.15f);
    shop.model.smoke = {{0.8f, 0.6f, -4}};
}

} // namespace

void BuildRoadVehicle(VehicleShop& shop) {
    switch (const VehicleFamily family = shop.look.family) {
    case VehicleFamily::Vintage:
    case VehicleFamily::Bonnet:
        return BuildBonnetLorry(shop, family == VehicleFamily::Vintage);
    case VehicleFamily::CabOver:
    case VehicleFamily::Wedge:
        return BuildCabOverLorry(shop, family == VehicleFamily::Wedge);
    case VehicleFamily::Monster:
        return BuildMonsterTruck(shop);
    default:
        return BuildBus(shop, family == VehicleFamily::DoubleDecker ? 2 : 1);
    }
}

void BuildTrailer(VehicleShop& shop, bool hasSides) {
    AddTray(shop, {0, 1.25f, 0}, {LorryWidth, 7}, hasSides);
    // Ends at z 0.7, well behind the tray's front at 3.5, so a lorry's tail can slide 1.8 under
    // it. For the same reason both axles sit at the rear.
    shop.mesh.Box({0, 0.7f, -1.3f}, {1.4f, 0.55f, 4}, Charcoal);
    shop.Axle(-2.6f, 0.56f, LorryWidth + 0.1f);
    shop.Axle(-1.4f, 0.56f, LorryWidth + 0.1f);
}

} // namespace tramvik
