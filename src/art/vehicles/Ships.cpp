/*
 * Builds the ships, with y 0 at the waterline and the bow towards +z. BuildShip picks a builder by
 * family; most begin with AddHull, which stacks the hull's bands and records the wake, and then
 * stand houses, funnels, masts and cargo on the deck height they passed to it. AddDeckhouse
 * returns the height of its roof, from which the parts above are placed. The submarine has a hull
 * of its own and so records its own wake.
 */
#include "art/models/Props.h"
#include "art/vehicles/VehicleShop.h"

namespace tramvik {
namespace {

using namespace palette;

/// A slice of a hull between two heights; the sides flare and the bow rakes forward as they rise.
void AddHullBand(MeshBuilder& mesh, Vec2 size, float low, float high, Paint paint) {
    std::vector<Vec3> points;
    for (const float y : {low, high}) {
        // Width and rake depend on y alone and grow evenly with it, so two bands that share a
        // height share an outline there and the sides run on without a step. At y 2 the factor is
        // 0.98, which makes a beam of 4.6 about 4.51 wide.
        const float x = size.x / 2 * (0.84f + 0.07f * y);
        const float z = size.y / 2;
        const float rake = 0.6f * y;
        // Nine points go from the stern along one side, round the bow and back along the other.
        // Both heights must list them in the same order, as Loft is given only the count for one
        // ring.
        points.insert(points.end(), {{-x * 0.7f, y, -z},
                                     {-x, y, -z * 0.8f},
                                     {-x, y, z * 0.45f},
                                     {-x * 0.62f, y, z * 0.75f + rake / 2},
                                     {0, y, z * 0.92f + rake},
                                     {x * 0.62f, y, z * 0.75f + rake / 2},
                                     {x, y, z * 0.45f},
                                     {x, y, -z * 0.8f},
                                     {x * 0.7f, y, -z}});
    }
    mesh.Loft(points, static_cast<int>(points.size() / 2), paint);
}

/// `size` is the beam and the length. The deck comes to lie at `height`.
void AddHull(VehicleShop& shop, Vec2 size, float height, Color deck) {
    AddHullBand(shop.mesh, size, -0.3f, 0.4f, shop.look.color == Red ? Charcoal : Maroon);
    // Needs a height above 0.7, or this band would have no thickness; the lowest hull, the paddle
    // steamer's, is 1.4.
    AddHullBand(shop.mesh, size, 0.4f, height - 0.3f, shop.body);
    AddHullBand(shop.mesh, size, height - 0.3f, height - 0.03f, shop.trim);
    // The deck is a smaller outline inside the hull, and its top lies 0.03 above the trim around
    // it.
    AddHullBand(shop.mesh, size - Vec2(0.5f, 0.7f), height - 0.1f, height, deck);
    shop.model.trails = {{0, 0, -size.y / 2}};
}

/// White decks with a band of windows, each `step` shorter than the one below. Gives the height of the roof.
float AddDeckhouse(VehicleShop& shop, Vec3 at, Vec2 size, int decks, float step) {
    // The parameters are copies and serve as the running position. Each deck is a wall of 1 and a
    // slab of 0.1, hence the step of 1.1: two decks from 1.4 give a roof at 3.6.
    for (int deck = 0; deck < decks; ++deck, at.y += 1.1f, size -= Vec2(0.25f, step)) {
        shop.mesh.Box(at, {size.x, 1, size.y}, White);
        // Two glass boxes cross inside the house. This one is wider than the walls but shorter, so
        // it shows on the sides; the next is longer but narrower, so it shows at the ends.
        shop.mesh.Box(at + Vec3(0, 0.45f, 0), {size.x + 0.05f, 0.35f, size.y * 0.9f}, DarkGlass);
        shop.mesh.Box(at + Vec3(0, 0.45f, 0), {size.x * 0.85f, 0.35f, size.y + 0.05f}, Glass);
        shop.mesh.Box(at + Vec3(0, 1, 0), {size.x + 0.3f, 0.1f, size.y + 0.3f}, White);
    }
    return at.y;
}

void AddFunnel(VehicleShop& shop, Vec3 at, float radius, float height) {
    shop.mesh.Cylinder(at, radius, height * 0.8f, shop.finery >= 4 ? Gold : shop.look.color == Red ? Navy : Red);
    shop.mesh.Cylinder(at + Vec3(0, height * 0.8f, 0), radius * 1.03f, height * 0.2f, Charcoal);
    // Adds to the outlets instead of replacing them, so that a ship with several funnels smokes
    // from each.
    shop.model.smoke.push_back(at + Vec3(0, height, 0));
}

void AddMast(MeshBuilder& mesh, Vec3 at, float height) {
    mesh.Cylinder(at, 0.12f, height, White, 5);
    mesh.Box(at + Vec3(0, height * 0.7f, 0), {height * 0.5f, 0.12f, 0.15f}, White);
}

void BuildSailingShip(VehicleShop& shop) {
    MeshBuilder& mesh = shop.mesh;
    const Color canvas = shop.look.color == Charcoal ? Grey : shop.look.color == Maroon ? Red : White;
    AddHull(shop, {4.6f, 15}, 2, Wood);
    mesh.Taper({0, 1.9f, -5.7f}, {3.6f, 1.4f, 3.2f}, {3.9f, 3.6f}, shop.body);
    shop.Windows(3, 2.5f, -6.7f, -4.7f, 3.8f, {0.5f, 0.45f});
    mesh.Rod({0, 2, 7}, {0, 3.4f, 10.6f}, 0.14f, Brown);
    mesh.Profile({{10, 3.5f}, {4.6f, 8.6f}, {5.8f, 3.2f}}, 0.06f, canvas);
    // Each pair is a mast's z and its height. What stands in the frame is drawn for a mast of 10
    // and scaled: a height of 8 gives 0.8.
    for (const Vec2& mast : {Vec2(4, 8), Vec2(0, 10), Vec2(-3.8f, 7.5f)}) {
        const auto frame = mesh.At({0, 2, mast.x}, 14, mast.y / 10);
        props::Flag(mesh, {0, 9, 0}, 2.2f, shop.trim);
        mesh.Cylinder({}, 0.18f, 10, Brown, 5);
        // Each triple is a sail's foot, its height and its width. The tops come to 5.1, 7.8 and
        // 9.6, which leaves small gaps between the sails and stays below the mast's 10.
        for (const Vec3& sail : {Vec3(1.9f, 3.2f, 5.6f), Vec3(5.4f, 2.4f, 4.4f), Vec3(8, 1.6f, 3)}) {
            const float top = sail.x + sail.y;
            mesh.Profile({{0.25f, sail.x}, {0.9f, sail.x + sail.y * 0.4f}, {0.2f, top}}, sail.z, canvas);
            mesh.Rod({-sail.z * 0.55f, top, 0.2f}, {sail.z * 0.55f, top, 0.2f}, 0.1f, Brown);
        }
    }
}

void BuildPaddleSteamer(VehicleShop& shop) {
    AddHull(shop, {5, 17}, 1.4f, Wood);
    const float roof = AddDeckhouse(shop, {0, 1.4f, -1}, {3.8f, 11}, 2, 2);
    AddFunnel(shop, {-0.9f, roof, 2}, 0.38f, 3);
    AddFunnel(shop, {0.9f, roof, 2}, 0.38f, 3);
    shop.mesh.Mirrored([&] {
        // The wheel box starts inside the hull and dips to y -0.7, under the water. It belongs to
        // the body and does not turn, as it is not in model.wheels.
        shop.mesh.Rod({2, 1.3f, -1.5f}, {3.1f, 1.3f, -1.5f}, 2, shop.body, 12);
        shop.mesh.Rod({2, 1.3f, -1.5f}, {3.16f, 1.3f, -1.5f}, 1.1f, shop.trim, 12);
    });
}

void BuildLiner(VehicleShop& shop) {
    const float length = shop.Vary(1, 20, 23) + static_cast<float>(shop.finery);
    AddHull(shop, {5.4f, length}, 2.6f, Wood);
    shop.Windows(12, 1.6f, -length * 0.36f, length * 0.2f, 5.2f, {0.3f, 0.3f});
    const float roof = AddDeckhouse(shop, {0, 2.6f, -1.2f}, {4.3f, length * 0.66f}, 2 + shop.finery / 2, 1.7f);
    // A Charcoal liner has three funnels whatever its finery; others have two from finery 3 and
    // one below that.
    const int funnels = shop.look.color == Charcoal ? 3 : shop.finery >= 3 ? 2 : 1;
    for (int i = 0; i < funnels; ++i) {
        AddFunnel(shop, {0, roof, -4.2f + 2.9f * static_cast<float>(i)}, 0.8f, 2.2f);
    }
    shop.mesh.Mirrored([&] {
        shop.mesh.Row(5, {2.35f, 3.7f, -5.5f}, {2.35f, 3.7f, 3},
                      [&] { shop.mesh.Taper({}, {0.3f, 0.4f, 0.9f}, {0.55f, 1.3f}, Orange); });
    });
    AddMast(shop.mesh, {0, 2.6f, length * 0.35f}, 4);
    AddLoad(shop.mesh, shop.look.load, {0, roof, 2.2f}, {2.2f, 2, 3}, shop.look.color);
}

void BuildFreighter(VehicleShop& shop, bool isTanker) {
    const float length = shop.Vary(1, 19, 22) + static_cast<float>(shop.finery);
    const float bridge = -length * 0.35f;
    AddHull(shop, {5.6f, length}, 2.2f, isTanker ? Green.Shaded(0.85f) : Grey);
    const float roof = AddDeckhouse(shop, {0, 2.2f, bridge}, {4.2f, 3.6f}, 3, 0.4f);
    AddFunnel(shop, {0, roof, bridge - 0.5f}, 0.6f, 1.6f);
    AddMast(shop.mesh, {0, 2.2f, length * 0.42f}, 3);
    if (isTanker) {
        // The first dome's centre lies 4.2 ahead of the bridge. With its radius of 1.8 and the
        // house reaching 1.8 forward, a gap of 0.6 is left. A tanker records no cargo room.
        shop.mesh.Row(4, {0, 2.2f, bridge + 4.2f}, {0, 2.2f, length * 0.27f}, [&] {
            shop.mesh.Dome({}, 1.8f, shop.finery >= 2 ? 2.1f : 0.7f, shop.finery % 2 == 0 ? White : Orange);
        });
        shop.mesh.Mirrored(
            [&] { shop.mesh.Rod({2.1f, 2.45f, bridge + 2}, {2.1f, 2.45f, length * 0.24f}, 0.16f, Yellow); });
    } else {
        // The hold starts at a quarter of the length behind the middle. For a length of 20 that is
        // z -5, just ahead of the house, which ends at -5.2.
        shop.Deck({0, 2.2f, length * 0.03f}, {4.1f, 3, length * 0.56f});
    }
}

void BuildTug(VehicleShop& shop) {
    const float length = shop.Vary(1, 12.5f, 15);
    AddHull(shop, {5.2f, length}, 2, shop.finery % 2 == 0 ? Wood : Grey);
    const float roof = AddDeckhouse(shop, {0, 2, 1.6f}, {3.6f, 4.6f}, 2 + shop.finery / 3, 0.9f);
    // It stands on the deck at 2, so its top comes to roof + 0.8. With two decks the roof is at
    // 4.2, the funnel 3 tall and its top at 5.
    AddFunnel(shop, {0, 2, -1.4f}, 0.6f, roof - 1.2f);
    AddMast(shop.mesh, {0, roof, 1.8f}, 2.6f);
    shop.mesh.Mirrored([&] {
        shop.mesh.Row(3, {2.4f, 1.15f, -3.5f}, {2.4f, 1.15f, 2},
                      [&] { shop.mesh.Rod({}, {0.3f, 0, 0}, 0.45f, Charcoal, 8); });
    });
    shop.Deck({0, 2, -length * 0.31f}, {2.8f, 2.2f, length * 0.28f});
}

void BuildYacht(VehicleShop& shop) {
    const float length = shop.Vary(1, 15, 18);
    AddHull(shop, {4.8f, length}, 1.9f, Sand);
    Vec3 size(3.7f, 0.75f, length * 0.6f);
    Vec3 at(0, 1.9f, -0.8f);
    // The loop leaves `at` one step above the last deck, where the load then goes: y 3.9 for two
    // decks.
    for (int deck = 0; deck < 2 + shop.finery / 3; ++deck, at += Vec3(0, 1, -0.5f), size *= Vec3(0.85f, 1, 0.68f)) {
        shop.mesh.Taper(at, size, {size.x - 0.3f, size.z - 1.6f}, DarkGlass, {0, -0.6f});
        shop.mesh.Taper(at + Vec3(0, 0.75f, -0.9f), {size.x, 0.25f, size.z - 0.6f}, {size.x - 0.2f, size.z - 1.2f},
                        White, {0, -0.2f});
    }
    AddLoad(shop.mesh, shop.look.load == Load::None ? Load::Radar : shop.look.load, at - Vec3(0, 0, 0.5f), Vec3(1.7f),
            shop.look.color);
}

void BuildSubmarine(VehicleShop& shop) {
    MeshBuilder& mesh = shop.mesh;
    mesh.Tube({{-10, 0.7f, 0.2f, 0.2f},
               {-6, 0.7f, 1.6f, 1.4f},
               {6, 0.7f, 1.7f, 1.5f},
               {8.4f, 0.7f, 1.15f, 1},
               {9.4f, 0.7f, 0.3f, 0.3f}},
              shop.body, 12);
    mesh.Taper({0, 2, 2.2f}, {1.3f, 2.2f, 4}, {1, 2.8f}, shop.body, {0, 0.3f});
    mesh.Box({0, 3.2f, 2.6f}, {3.8f, 0.18f, 1}, shop.trim);
    mesh.Profile({{-9.4f, 0.7f}, {-9.4f, 3}, {-8.6f, 3}, {-7, 0.7f}}, 0.2f, shop.trim);
    // The hull is widest at 3.4, and Windows adds 0.06 to the 3.36, so the panes just break
    // through its skin.
    shop.Windows(5, 0.8f, -4, 5, 3.36f, {0.5f, 0.4f});
    AddMast(mesh, {0, 4.2f, 2.6f}, 1.6f);
    shop.model.trails = {{0, 0, -9}};
}

} // namespace

void BuildShip(VehicleShop& shop) {
    switch (shop.look.family) {
    case VehicleFamily::Sailing:
        return BuildSailingShip(shop);
    case VehicleFamily::Paddle:
        return BuildPaddleSteamer(shop);
    case VehicleFamily::Liner:
        return BuildLiner(shop);
    case VehicleFamily::Tug:
        return BuildTug(shop);
    case VehicleFamily::Yacht:
        return BuildYacht(shop);
    case VehicleFamily::Submarine:
        return BuildSubmarine(shop);
    default:
        return BuildFreighter(shop, shop.look.family == VehicleFamily::Tanker);
    }
}

} // namespace tramvik
