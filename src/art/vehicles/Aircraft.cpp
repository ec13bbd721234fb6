/*
 * Builds the meshes of flying vehicles into a VehicleShop, along with their rotors and trail
 * points. BuildAircraft looks the family up in a table of proportions: a match becomes an
 * aeroplane, while airships, saucers and helicopters have builders of their own. The aeroplane
 * builder scales its row first and then derives hull, wings, engines and wheels from it, so a
 * change to one row moves all the parts together. Throughout, z runs from tail to nose, y points
 * up, and the hull is centred on x = 0.
 */
#include "art/vehicles/VehicleShop.h"
#include "platform/base/Numeric.h"

#include <algorithm>

namespace tramvik {
namespace {

using namespace palette;

/// The proportions that tell one family of aeroplanes from another.
struct Airframe {
    // The key that BuildAircraft searches by. The first match wins, so a second row for a family
    // would never be used.
    VehicleFamily family;
    // Nominal: BuildAeroplane varies it by up to 8% either way. The chord and the fin follow it,
    // the span does not.
    float length;
    // Also sets how high the axis lies, as the belly stays 0.9 above the ground.
    float radius;
    float span;
    /// How far the wing tips trail, as a share of the span.
    float sweep;
    /// In radii above the fuselage's axis.
    float wingHeight;
    /// On each wing; with none, the nose has a propeller or the tail has jets.
    int engines;
    // Also picks the wing paint, the hull paint at low finery, and the size and height of engines
    // on the wings.
    bool hasPropellers;
};

// clang-format off
constexpr Airframe Airframes[] = {
    // family                    length radius span sweep wing  engines propellers
    {VehicleFamily::Biplane,      9,    0.8f,  11,  0.0f, -0.7f, 0, true},
    {VehicleFamily::LightPlane,   10,   0.85f, 12,  0.02f, 0.9f, 0, true},
    {VehicleFamily::TwinProp,     14,   1.1f,  17,  0.04f, 0.7f, 1, true},
    {VehicleFamily::QuadProp,     18,   1.35f, 21,  0.04f, 0.3f, 2, true},
    {VehicleFamily::BusinessJet,  14,   0.95f, 13,  0.2f, -0.6f, 0, false},
    {VehicleFamily::Airliner,     18,   1.2f,  17,  0.2f, -0.5f, 1, false},
    {VehicleFamily::Jumbo,        22,   1.55f, 21,  0.24f, -0.5f, 2, false},
    {VehicleFamily::Lifter,       20,   1.9f,  22,  0.17f, 0.8f, 2, false},
    {VehicleFamily::Delta,        19,   0.85f, 12,  0.45f, -0.5f, 0, false},
};
// clang-format on

/// A pair of wings whose roots are centred on `root`.
void AddWings(MeshBuilder& mesh, Vec3 root, float span, float chord, float sweep, Paint paint, Paint tips) {
    // While this frame lives, the shapes below are placed relative to the root.
    const auto frame = mesh.At(root);
    const float tip = span / 2;
    const float trail = -sweep * span;
    // Wings with more sweep taper more. The airliner's 0.2 gives a tip 0.3 of the chord wide, the
    // delta's 0.45 only 0.12.
    const float tipChord = chord * (sweep > 0.3f ? 0.12f : sweep > 0.1f ? 0.3f : 0.62f);
    mesh.Mirrored([&] {
        // Above a sweep of 0.3 the rear of the root moves back level with the tips, so the
        // trailing edge runs almost straight and the wing becomes a triangle.
        mesh.Slab({{0, chord / 2},
                   {tip, trail + tipChord / 2},
                   {tip, trail - tipChord / 2},
                   {0, sweep > 0.3f ? trail : -chord / 2}},
                  0, 0.22f, paint);
        mesh.Box({tip, -0.03f, trail}, {0.5f, 0.3f, tipChord * 1.05f}, tips);
    });
}

// Tail, hull, cockpit, stripe, windows and fin, all measured from the half length and the radius.
// The axis height y must be the one the wings use, or they come away from the hull.
void AddFuselage(VehicleShop& shop, const Airframe& frame, float y) {
    MeshBuilder& mesh = shop.mesh;
    const float half = frame.length / 2;
    const float r = frame.radius;
    const float nose = frame.family == VehicleFamily::Delta ? 5 : r * 2.4f;
    // A propeller on the nose needs a blunt end to sit on; other noses run to a near point.
    const float tip = frame.hasPropellers && frame.engines == 0 ? 0.6f : 0.12f;
    // Jets stay white until finery 3, and their stripe then takes the look's colour so that it
    // still shows on the white.
    const Paint skin = frame.hasPropellers || shop.finery >= 3 ? shop.body : Paint(White);
    const Color stripe = skin.isBody ? shop.trim : shop.look.color;
    mesh.Tube({{-half, y + r * 0.55f, r * 0.15f, r * 0.2f},
               {-half * 0.45f, y, r, r},
               {half - nose, y, r, r},
               {half - nose * 0.4f, y - r * 0.2f, r * 0.75f, r * 0.68f},
               {half, y - r * 0.3f, r * tip, r * tip}},
              skin, 12);
    mesh.Tube({{half - nose * 1.05f, y + r * 0.45f, r * 0.8f, r * 0.5f},
               {half - nose * 0.55f, y + r * 0.25f, r * 0.62f, r * 0.42f}},
              DarkGlass, 6);
    // Spans the straight part of the hull, from -0.45 of the half length to where the nose begins,
    // and stands out 0.02 on each side.
    mesh.Box({0, y - r * 0.27f, (half * 0.55f - nose) / 2}, {r * 2 + 0.04f, r * 0.24f, half * 1.45f - nose}, stripe);
    // The two types with a nose propeller stay below this even when lengthened (10 * 1.08 = 10.8),
    // and the shortest of the others stays above it (14 * 0.92 = 12.88).
    if (frame.length > 12) {
        shop.Windows(ToInt(frame.length * 0.5f), y + r * 0.05f, -half * 0.4f, half - nose - 0.6f, r * 2,
                     {0.36f, r * 0.24f});
    }
    // A second, shorter tube along the top: the upper deck of the jumbo, almost as wide as the
    // hull on the lifter.
    if (frame.family == VehicleFamily::Jumbo || frame.family == VehicleFamily::Lifter) {
        const float hump = frame.family == VehicleFamily::Lifter ? 0.92f : 0.7f;
        mesh.Tube({{-half * 0.3f, y + r * 0.5f, r * 0.3f, r * 0.3f},
                   {half * 0.15f, y + r * 0.7f, r * hump, r * hump},
                   {half - nose * 1.3f, y + r * 0.7f, r * hump, r * hump},
                   {half - nose * 0.85f, y + r * 0.55f, r * 0.3f, r * 0.3f}},
                  skin, 12);
    }
    const float fin = r + frame.length * 0.14f;
    mesh.Profile({{-half + fin * 1.15f, y + r * 0.6f},
                  {-half + fin * 0.25f, y + fin + r * 0.5f},
                  {-half - fin * 0.1f, y + fin + r * 0.5f},
                  {-half + 0.3f, y + r * 0.6f}},
                 0.25f, shop.body);
    // A round badge 0.3 thick through a fin 0.25 thick, so it shows on both sides.
    mesh.Rod({-0.15f, y + fin * 0.75f, -half + fin * 0.36f}, {0.15f, y + fin * 0.75f, -half + fin * 0.36f}, fin * 0.17f,
             shop.trim, 8);
}

// Adds a pair of engines, at x and at -x. The mesh shapes are placed from the engine's own centre,
// while the rotor and the trail are given with the centre added in.
void AddEngine(VehicleShop& shop, Vec3 at, float radius, bool hasPropeller) {
    for (const float side : {-1.0f, 1.0f}) {
        const Vec3 centre(at.x * side, at.y, at.z);
        const auto frame = shop.mesh.At(centre);
        shop.mesh.Tube({{-radius * 2.4f, 0, radius * 0.55f, radius * 0.55f},
                        {0, 0, radius, radius},
                        {radius * 1.8f, 0, radius * 0.92f, radius * 0.92f}},
                       hasPropeller ? Paint(Chrome) : shop.body);
        // Reaches 0.05 radii past the front of the casing, so the intake shows as a dark disc.
        shop.mesh.Rod({}, {0, 0, radius * 1.85f}, radius * 0.75f, Charcoal, 8);
        if (hasPropeller) {
            shop.Rotor(centre + Vec3(0, 0, radius * 2), {0, 0, 1}, radius * 2.7f, 3 + shop.finery / 3);
        }
        shop.model.trails.push_back(centre - Vec3(0, 0, radius * 2.4f));
    }
}

// Takes the row by value, because the length is varied before anything is measured from it.
void BuildAeroplane(VehicleShop& shop, Airframe frame) {
    MeshBuilder& mesh = shop.mesh;
    frame.length *= shop.Vary(1, 0.92f, 1.08f);
    const bool isDelta = frame.family == VehicleFamily::Delta;
    const float y = frame.radius + 0.9f;
    const float half = frame.length / 2;
    const float chord = frame.length * (isDelta ? 0.42f : 0.2f);
    // The wing sits by its height in radii: for the airliner, 2.1 - 0.5 * 1.2 = 1.5 above the
    // ground.
    const Vec3 wing(0, y + frame.radius * frame.wingHeight, isDelta ? -1 : frame.length * 0.1f);
    const Paint wingPaint = frame.hasPropellers ? Paint(shop.trim) : Paint(Chrome);
    AddFuselage(shop, frame, y);
    AddWings(mesh, wing, frame.span, chord, frame.sweep, wingPaint, shop.body);
    if (!isDelta) {
        AddWings(mesh, {0, y + frame.radius * 0.5f, -half * 0.85f}, frame.span * 0.36f, chord * 0.55f, frame.sweep,
                 wingPaint, shop.body);
    }
    if (frame.family == VehicleFamily::Biplane) {
        // The upper wing lies 2.1 above the lower and 0.3 ahead of it. The struts below lean by
        // the same offset, so the two must change together.
        AddWings(mesh, wing + Vec3(0, 2.1f, 0.3f), frame.span, chord, 0, shop.body, shop.trim);
        mesh.Mirrored([&] {
            mesh.Row(2, wing + Vec3(1.3f, 0, 0), wing + Vec3(4.3f, 0, 0),
                     [&] { mesh.Rod({}, {0, 2.1f, 0.3f}, 0.1f, Brown); });
        });
    }

    for (int i = 0; i < frame.engines; ++i) {
        const float x = frame.span * (0.19f + 0.15f * static_cast<float>(i));
        // A wing's middle line falls back by 2 * sweep for each unit of x, so outer engines are
        // moved back to stay under it. On the jumbo they sit at x = 3.99 and 7.14.
        AddEngine(shop, wing + Vec3(x, frame.hasPropellers ? 0 : -0.6f, chord * 0.33f - 2 * x * frame.sweep),
                  frame.hasPropellers ? 0.52f : 0.65f, frame.hasPropellers);
    }
    if (frame.engines == 0 && frame.hasPropellers) {
        shop.Rotor({0, y - frame.radius * 0.3f, half + 0.1f}, {0, 0, 1}, 1.4f, 2 + shop.finery / 2);
    } else if (frame.engines == 0) {
        // With no engines on the wings, a jet pair goes beside the tail, 0.03 clear of the hull:
        // above the axis on the business jet, below it on the delta.
        AddEngine(shop, {frame.radius + 0.55f, isDelta ? y - 0.8f : y + 0.4f, -half * 0.5f}, 0.52f, false);
    }
    // Here x is the place along the hull and y the distance between the wheels: a narrow pair
    // under the nose, a wide one behind.
    for (const Vec2& gear : {Vec2(half * 0.62f, 0.9f), Vec2(-half * 0.1f, frame.radius * 2.4f)}) {
        mesh.Taper({0, 0.35f, gear.x}, {gear.y * 0.6f, 0.8f, 0.2f}, {0.3f, 0.3f}, Slate);
        shop.Axle(gear.x, 0.38f, gear.y);
    }
}

void BuildHelicopter(VehicleShop& shop, bool isTandem) {
    MeshBuilder& mesh = shop.mesh;
    // Where the cabin ends. The single-rotor type varies it, and its tail boom starts from it, so
    // the two stay joined.
    const float back = isTandem ? -5 : shop.Vary(1, -2.2f, -1.2f);
    mesh.Tube({{back - 1, 2.3f, 0.5f, 0.5f},
               {back, 1.9f, 1.25f, 1.2f},
               {2.6f, 1.9f, 1.25f, 1.2f},
               {4, 1.4f, 0.9f, 0.65f},
               {4.6f, 1.25f, 0.3f, 0.25f}},
              shop.body);
    mesh.Tube({{2.2f, 2.2f, 1.2f, 0.85f}, {3, 2.1f, 1.15f, 0.85f}, {4.1f, 1.7f, 0.7f, 0.45f}}, Glass);
    mesh.Box({0, 1.45f, (back + 2.6f) / 2}, {2.55f, 0.3f, 2.6f - back}, shop.trim);
    shop.Windows(isTandem ? 5 : 2, 1.9f, back + 0.8f, 1.3f, 2.5f, {0.8f, 0.5f});
    mesh.Mirrored([&] {
        mesh.Rod({1.3f, 0.1f, back}, {1.3f, 0.1f, 3.2f}, 0.12f, Slate);
        mesh.Row(2, {0, 0, back + 0.7f}, {0, 0, 2.3f}, [&] { mesh.Rod({1.3f, 0.1f, 0}, {0.8f, 1, 0}, 0.1f, Slate); });
    });
    const float hub = isTandem ? 2 : 0.5f;
    mesh.Taper({0, 3, hub - 0.3f}, {1.5f, 0.7f, 2.8f}, {0.8f, 1.6f}, shop.trim);
    shop.Rotor({0, 3.85f, hub}, {0, 1, 0}, isTandem ? 4.6f : 5.6f, 3 + shop.finery / 2);
    if (isTandem) {
        mesh.Taper({0, 2.8f, -4.6f}, {1.5f, 1.7f, 2.6f}, {0.7f, 1.4f}, shop.body, {0, -0.3f});
        // The rear hub is 0.8 higher than the front one, on a taller pylon, which keeps the two
        // rotors in separate planes.
        shop.Rotor({0, 4.65f, -4.9f}, {0, 1, 0}, 4.6f, 3);
    } else {
        mesh.Tube({{-7, 2.7f, 0.18f, 0.2f}, {back - 0.8f, 2.3f, 0.5f, 0.5f}}, shop.body);
        mesh.Profile({{-6.2f, 2.6f}, {-7, 4.2f}, {-7.5f, 4.2f}, {-7.1f, 2.4f}}, 0.2f, shop.trim);
        shop.Rotor({0.3f, 3.4f, -7}, {1, 0, 0}, 1.1f, 3);
    }
}

void BuildAirship(VehicleShop& shop) {
    MeshBuilder& mesh = shop.mesh;
    constexpr float y = 4.4f;
    mesh.Tube({{-10, y, 0.2f, 0.2f},
               {-6.5f, y, 2.3f, 2.3f},
               {-2, y, 3.2f, 3.2f},
               {4, y, 3.2f, 3.2f},
               {7.8f, y, 2.1f, 2.1f},
               {9.4f, y, 0.3f, 0.3f}},
              shop.body, 12);
    // The bands are 0.06 wider than the hull, and must stay between z = -2 and 4, where its radius
    // is a constant 3.2.
    mesh.Row(2, {0, 0, -1.5f}, {0, 0, 2.8f},
             [&] { mesh.Tube({{0, y, 3.26f, 3.26f}, {0.7f, y, 3.26f, 3.26f}}, shop.trim, 12); });
    mesh.Profile({{-9.6f, y - 3.2f}, {-9.6f, y + 3.2f}, {-8, y + 3.2f}, {-5, y}, {-8, y - 3.2f}}, 0.2f, shop.trim);
    // The level tail fins span 6.4, the same as the height of the upright ones.
    AddWings(mesh, {0, y, -7.5f}, 6.4f, 3, 0.15f, shop.trim, shop.trim);
    mesh.Taper({0, 0, 2}, {1.4f, 1.5f, 4.4f}, {1.8f, 5.6f}, White);
    shop.Windows(4, 0.55f, 0.5f, 3.5f, 1.65f, {0.7f, 0.45f});
    AddEngine(shop, {2.4f, 1.4f, -1}, 0.4f, true);
}

void BuildSaucer(VehicleShop& shop) {
    MeshBuilder& mesh = shop.mesh;
    mesh.Lathe({0, 0.8f, 0}, {{2, 0}, {5.6f, 1}, {5.6f, 1.3f}, {2.6f, 2.2f}}, shop.body, 16);
    mesh.Dome({0, 3, 0}, 2.3f, 1.9f, Glass, 12);
    // The lamps lie on the slope of the upper shell, which is about 2.46 high at radius 4.4. A new
    // shell outline needs a new height here.
    mesh.Around(10, [&] { mesh.Ball({0, 2.45f, 4.4f}, 0.4f, Paint::Glow(Yellow), 6); });
    mesh.Around(3, [&] { mesh.Rod({0, 1.2f, 2}, {0, 0, 3}, 0.18f, Slate); });
    shop.model.trails = {{0, 1.8f, -5.6f}};
}

} // namespace

// A family that is neither in the table nor named here becomes a helicopter with a single main
// rotor, unless it is the tandem.
void BuildAircraft(VehicleShop& shop) {
    const VehicleFamily family = shop.look.family;
    if (const auto* frame = std::ranges::find(Airframes, family, &Airframe::family); frame != std::end(Airframes)) {
        BuildAeroplane(shop, *frame);
    } else if (family == VehicleFamily::Airship) {
        BuildAirship(shop);
    } else if (family == VehicleFamily::Saucer) {
        BuildSaucer(shop);
    } else {
        BuildHelicopter(shop, family == VehicleFamily::Tandem);
    }
}

} // namespace tramvik
