/*
 * Holds the parts that the vehicle builders share. Fixed parts go straight into the shop's mesh,
 * while wheels and rotors are built round the origin in builders of their own and stored in the
 * model with their place and axis. Finish joins the two, so it comes last and only once.
 */
#include "art/vehicles/VehicleShop.h"

#include "platform/base/Noise.h"

#include <algorithm>

namespace tramvik {
namespace {

Color TrimFor(Color body, int finery) {
    const bool isPale = body.r + body.g + body.b > 2.1f;
    // A Gold or Yellow body would swallow gold trim, so those two fall through to the choices
    // below even at finery 4.
    if (finery >= 4 && body != palette::Gold && body != palette::Yellow) {
        return palette::Gold;
    }
    if (isPale) {
        return finery % 2 == 0 ? palette::Blue : palette::Red;
    }
    return finery == 0 ? palette::Concrete : finery == 2 ? palette::Cream : palette::White;
}

} // namespace

VehicleShop::VehicleShop(const VehicleLook& look, int finery)
    : look(look), finery(finery), body(Paint::Body(look.color)), trim(TrimFor(look.color, finery)) {}

float VehicleShop::Vary(int feature, float min, float max) const {
    // The same id and feature give the same sample, so a vehicle keeps its shape each time it is
    // built. Measures that use one feature number vary together.
    const float noise = PerlinNoise(static_cast<float>(ToUnderlying(look.id) % 1009) * 1.37f + 0.5f,
                                    static_cast<float>(feature) * 3 + 0.5f);
    // Stretches the middle half of the noise over the full range: 0.25 and less give min, 0.75 and
    // more give max, and 0.5 between 1.5 and 2.1 gives 1.8.
    return std::lerp(min, max, std::clamp(noise * 2 - 0.5f, 0.0f, 1.0f));
}

void VehicleShop::Axle(float z, float radius, float width, Color hub) {
    MeshBuilder wheels;
    wheels.Mirrored([&] {
        const float outer = width / 2;
        wheels.Rod({outer - radius * 0.8f, 0, 0}, {outer, 0, 0}, radius, palette::Charcoal, 12);
        // Runs from the middle to 0.04 beyond the tyre, so it forms the axle as well as the hub.
        wheels.Rod({0, 0, 0}, {outer + 0.04f, 0, 0}, radius * 0.55f, hub, 5);
    });
    AddWheels(wheels, z, radius);
}

void VehicleShop::RailAxle(float z, float radius, Color color) {
    MeshBuilder wheels;
    wheels.Mirrored([&] {
        wheels.Rod({0.95f, 0, 0}, {1.15f, 0, 0}, radius, palette::Grey, 12);
        wheels.Rod({1, 0, 0}, {1.19f, 0, 0}, radius * 0.82f, color, 12);
        wheels.Rod({1.19f, -radius * 0.7f, 0}, {1.19f, radius * 0.7f, 0}, radius * 0.12f, palette::Charcoal);
    });
    AddWheels(wheels, z, radius);
}

void VehicleShop::Rotor(Vec3 position, Vec3 axis, float radius, int blades) {
    MeshBuilder rotor;
    // The rotor is modelled round +y and tipped over by 90 degrees unless its axis points up. In
    // that case the angle is 0, and the -axis.y term keeps the turning vector from being zero.
    const auto facing = rotor.Turned({}, {-axis.z - axis.y, 0, axis.x}, axis.y > 0 ? 0 : -90);
    const float chord = 0.16f + radius * 0.05f;
    rotor.Lathe({0, -0.1f, 0}, {{chord, 0}, {chord, 0.2f}, {0, 0.45f}}, trim, 6);
    const auto offset = rotor.At({}, 25);
    rotor.Around(blades, [&] {
        rotor.Box({0, 0, radius * 0.43f}, {chord, 0.06f, radius * 0.86f}, palette::Charcoal);
        rotor.Box({0, 0, radius * 0.93f}, {chord, 0.06f, radius * 0.14f}, palette::Yellow);
    });
    model.rotors.push_back({rotor.Build(), position, axis, radius});
}

void VehicleShop::Headlamps(float x, float y, float z) {
    mesh.Mirrored([&] { mesh.Box({x, y, z}, {0.38f, 0.26f, 0.14f}, Paint::Glow(palette::Lamp)); });
}

void VehicleShop::Windows(int count, float y, float fromZ, float toZ, float width, Vec2 size) {
    // Each window is one box right through the body that sticks out 0.03 on either side. Its
    // size.x runs along z.
    mesh.Row(count, {0, y, fromZ}, {0, y, toZ},
             [&] { mesh.Box({}, {width + 0.06f, size.y, size.x}, palette::DarkGlass); });
}

void VehicleShop::Deck(Vec3 at, Vec3 size) {
    AddLoad(mesh, look.load, at, size, look.load == Load::Heap ? palette::Soil : look.color);
    // Recorded as given, while the load passes through the mesh's current frame. Call this with no
    // frame in force, or the two will disagree.
    model.deck = at;
    model.deckSize = size;
}

VehicleModel VehicleShop::Finish() {
    // Must come before the loop, since the body leaves out the parts that turn.
    model.body = mesh.Build();
    for (const auto* parts : {&model.wheels, &model.rotors}) {
        for (const SpinningPart& part : *parts) {
            const auto place = mesh.At(part.position);
            mesh.Append(*part.mesh);
        }
    }
    model.whole = mesh.Build();
    return std::move(model);
}

void VehicleShop::AddWheels(const MeshBuilder& wheels, float z, float radius) {
    // The centre lies one radius up, so the wheel rests on y 0.
    model.wheels.push_back({wheels.Build(), {0, radius, z}, {1, 0, 0}, radius});
}

void AddTray(VehicleShop& shop, Vec3 at, Vec2 size, bool hasSides) {
    constexpr float floor = 0.25f;
    const float sides = hasSides ? 1.1f : 0.15f;
    MeshBuilder& mesh = shop.mesh;
    // With sides the load is raised to 1.02, near their top at 1.35; without them it lies on the
    // floor at 0.25. This precedes the frame below because `at` is already added.
    shop.Deck(at + Vec3(0, floor + (hasSides ? sides * 0.7f : 0), 0), {size.x - 0.3f, 2.2f, size.y - 0.4f});
    const auto frame = mesh.At(at);
    mesh.Box({}, {size.x - 0.1f, floor, size.y - 0.1f}, hasSides ? palette::Grey : palette::Wood);
    mesh.Mirrored([&] {
        mesh.Box({size.x / 2 - 0.06f, 0, 0}, {0.12f, floor + sides, size.y}, shop.body);
        mesh.Row(5, {size.x / 2, 0, 0.2f - size.y / 2}, {size.x / 2, 0, size.y / 2 - 0.2f},
                 [&] { mesh.Box({}, {0.14f, floor + sides + 0.05f, 0.16f}, shop.look.color.Shaded(0.75f)); });
    });
    mesh.Around(2, [&] { mesh.Box({0, 0, size.y / 2 - 0.06f}, {size.x - 0.1f, floor + sides, 0.12f}, shop.body); });
}

} // namespace tramvik
