/*
 * Builds places to eat, play, bathe and look around, each function filling one lot with ground,
 * buildings, plants and people. The eateries share AddEatery and put their own sign on the ridge
 * point it returns, while the horses and most zoo animals come from AddFigureWithCoat. Arena, Zoo
 * and SaucerPark vary with the lot's style, and Racetrack with its accent colour. Lists of Vec4
 * hold a place and, in w, a size. Steam and smoke are not mesh but points added to the lot, and
 * they ignore the frames that place the mesh.
 */
#include "art/models/Ways.h"
#include "art/sites/ShowParts.h"
#include "art/sites/SiteFamilies.h"
#include "art/sites/SiteParts.h"

namespace tramvik::buildings {

using namespace palette;

namespace {

/// A low house with a terrace in front; gives the middle of its ridge, where the sign stands.
Vec3 AddEatery(BuildingLot& lot) {
    lot.Plaza();
    lot.mesh.Box({0, 0.05f, 1.2f}, {4.6f, 1.05f, 2.1f}, lot.wall);
    // The windows stand 0.02 in front of the wall, whose face is at z 0.15, so that they don't
    // share its plane.
    lot.mesh.Row(5, {-1.8f, 0.25f, 0.13f}, {1.8f, 0.25f, 0.13f},
                 [&] { lot.mesh.Panel({}, {0.55f, 0.55f}, DarkGlass); });
    lot.mesh.Gable({0, 1.1f, 1.2f}, {5, 0.9f, 2.7f}, lot.accent);
    lot.Awning({0, 0, 0.15f}, 1.4f);
    // Row moves the origin to each spot, so parasol, table and guest are placed relative to it and
    // stay together.
    lot.mesh.Row(4, {-2.4f, 0.05f, -1.3f}, {2.4f, 0.05f, -1.3f}, [&] {
        AddParasol(lot.mesh, {}, lot.accent);
        lot.mesh.Cylinder({0, 0.25f, 0}, 0.24f, 0.05f, White, 8);
        AddPerson(lot.mesh, {0.3f, 0, -0.15f}, Blue);
    });
    // Written out by hand: 1.1 + 0.9 is the top of the gable and 1.2 its middle. Change the gable
    // and this must change too, or the signs float or sink.
    return {0, 2, 1.2f};
}

// One four-legged body serves horses, pandas, deer and more. The neck length lifts the head and
// ears together, and the head points to local z. The turn is 97 degrees times x, which looks
// random but is the same each time; a figure at x 0 isn't turned at all, and Racetrack relies on
// that.
void AddFigureWithCoat(MeshBuilder& mesh, Vec3 at, float size, Color coat, Color limbs, float neck) {
    const auto frame = mesh.At(at, at.x * 97, size);
    mesh.Box({0, 0.35f, 0}, {0.42f, 0.4f, 0.8f}, coat);
    // One leg, mirrored and then turned half round, makes four. They are 0.36 high and the body
    // starts at 0.35, so they join.
    mesh.Around(2, [&] { mesh.Mirrored([&] { mesh.Box({0.13f, 0, 0.3f}, {0.13f, 0.36f, 0.13f}, limbs); }); });
    mesh.Rod({0, 0.6f, 0.3f}, {0, 0.7f + neck, 0.5f}, 0.11f, coat);
    mesh.Box({0, 0.62f + neck, 0.58f}, {0.28f, 0.26f, 0.32f}, coat);
    mesh.Mirrored([&] { mesh.Ball({0.13f, 0.92f + neck, 0.5f}, 0.07f, limbs, 5); });
}

void AddEnclosure(BuildingLot& lot) {
    // Two sides are drawn, and the half turn adds their opposites, closing a rectangle of 6.2 by
    // 5.2 around the middle of the lot.
    lot.mesh.Around(2, [&] {
        props::Fence(lot.mesh, {-3.1f, 0, 2.6f}, {3.1f, 0, 2.6f}, 0.4f, Wood);
        props::Fence(lot.mesh, {3.1f, 0, -2.6f}, {3.1f, 0, 2.6f}, 0.4f, Wood);
    });
    // The gate.
    lot.mesh.Mirrored([&] { lot.mesh.Box({0.7f, 0, -2.6f}, {0.2f, 1.2f, 0.2f}, Wood); });
    lot.mesh.Box({0, 1.15f, -2.6f}, {1.9f, 0.35f, 0.16f}, lot.accent);
}

} // namespace

void Cafe(BuildingLot& lot) {
    const Vec3 ridge = AddEatery(lot);
    lot.mesh.Lathe(ridge, {{0.35f, 0}, {0.5f, 0.55f}, {0.42f, 0.55f}}, White, 12);
    lot.mesh.Cylinder(ridge, 0.42f, 0.5f, Brown, 12);
    lot.mesh.Rod(ridge + Vec3(0.45f, 0.42f, 0), ridge + Vec3(0.75f, 0.25f, 0), 0.06f, White, 5);
    // The steam rises from 0.15 above the rim of the cup.
    lot.smoke.push_back(ridge + Vec3(0, 0.7f, 0));
}

void Bakery(BuildingLot& lot) {
    const Vec3 ridge = AddEatery(lot);
    lot.mesh.Box({1.6f, 1.1f, 1.5f}, {0.45f, 1.1f, 0.45f}, Brick);
    // The quarter turn lays the loaf, which is drawn along z, along the ridge. The cuts in its
    // crust use the same frame.
    const auto loaf = lot.mesh.At(ridge + Vec3(0, 0.22f, 0), 90);
    lot.mesh.Tube({{-0.85f, 0, 0.15f, 0.12f},
                   {-0.5f, 0.05f, 0.33f, 0.28f},
                   {0.5f, 0.05f, 0.33f, 0.28f},
                   {0.85f, 0, 0.15f, 0.12f}},
                  Terracotta);
    lot.mesh.Row(3, {0, 0.3f, -0.45f}, {0, 0.3f, 0.45f}, [&] { lot.mesh.Box({}, {0.4f, 0.07f, 0.1f}, Cream); });
    // Given in the lot's own numbers although the loaf's frame is still alive, as only the mesh
    // follows that frame. The height is the top of the chimney, 1.1 + 1.1.
    lot.smoke.push_back({1.6f, 2.2f, 1.5f});
}

void SushiBar(BuildingLot& lot) {
    const Vec3 ridge = AddEatery(lot);
    // The rice starts 0.1 below the ridge so that the sloping roof leaves no gap under it. It ends
    // 0.35 above, where the fish begins.
    lot.mesh.Box(ridge - Vec3(0, 0.1f, 0), {1.5f, 0.45f, 0.8f}, White);
    lot.mesh.Taper(ridge + Vec3(0, 0.35f, 0), {1.7f, 0.3f, 0.85f}, {1.3f, 0.7f}, Orange);
    lot.mesh.Row(3, ridge + Vec3(-0.45f, 0.36f, 0), ridge + Vec3(0.45f, 0.36f, 0),
                 [&] { lot.mesh.Box({}, {0.08f, 0.31f, 0.84f}, Cream); });
    lot.mesh.Box(ridge - Vec3(0, 0.1f, 0), {0.35f, 0.77f, 0.9f}, Charcoal);
    lot.mesh.Mirrored([&] { lot.mesh.Ball({1, 0.8f, 0}, 0.16f, Paint::Glow(Red), 7); });
}

void BikersPub(BuildingLot& lot) {
    lot.Pave(Asphalt);
    lot.mesh.Box({0, 0.05f, 1.3f}, {5, 1.3f, 2}, lot.wall);
    // Battens over the planks, as high as the wall itself and centred 0.02 in front of its face.
    lot.mesh.Row(9, {-2.4f, 0.05f, 0.28f}, {2.4f, 0.05f, 0.28f},
                 [&] { lot.mesh.Box({}, {0.05f, 1.3f, 0.04f}, Brown); });
    // The front is taller than the house, as in any good western.
    lot.mesh.Box({0, 1.35f, 0.35f}, {3.6f, 0.75f, 0.14f}, lot.accent);
    lot.mesh.Box({0, 1.5f, 0.26f}, {2.6f, 0.42f, 0.05f}, Paint::Glow(Yellow));
    lot.mesh.Gable({0, 1.35f, 1.4f}, {5.2f, 0.6f, 2}, Charcoal);
    lot.mesh.Box({0, 0.95f, -0.1f}, {4.8f, 0.08f, 0.9f}, Brown);
    lot.mesh.Row(4, {-2.2f, 0, -0.45f}, {2.2f, 0, -0.45f}, [&] { lot.mesh.Cylinder({}, 0.06f, 0.95f, Wood, 5); });
    lot.Door({0, 0.05f, 0.28f}, 0.5f);
    lot.mesh.Row(5, {-2.4f, 0.06f, -1.7f}, {2.4f, 0.06f, -1.7f}, [&] {
        // Turns each bike about its own spot, so the row stays straight while the bikes park at a
        // slant.
        const auto bike = lot.mesh.At({}, 25);
        // Wheels are short, thick rods lying across the bike. Their radius equals the height of
        // their axle, 0.16, so they touch the ground.
        lot.mesh.Row(2, {0, 0.16f, -0.3f}, {0, 0.16f, 0.3f},
                     [&] { lot.mesh.Rod({-0.04f, 0, 0}, {0.04f, 0, 0}, 0.16f, Charcoal, 8); });
        lot.mesh.Box({0, 0.2f, 0}, {0.12f, 0.15f, 0.5f}, lot.accent);
        lot.mesh.Rod({-0.18f, 0.48f, -0.2f}, {0.18f, 0.48f, -0.2f}, 0.025f, Chrome);
        // The fork joins the front axle to the middle of the handlebar; its ends repeat the
        // numbers of both.
        lot.mesh.Rod({0, 0.16f, -0.3f}, {0, 0.48f, -0.2f}, 0.03f, Chrome);
    });
}

void Gym(BuildingLot& lot) {
    lot.Plaza();
    const Vec3 roof = lot.Block({0, 0.05f, 0.7f}, {5, 3}, 3, Facade::Bands);
    lot.FlatRoof(roof, {5, 3});
    {
        // The block around this frame matters: it ends before the people are drawn, who would
        // otherwise stand up in the air. At 0.75 over the roof the big discs, of radius 0.66,
        // clear it by 0.09.
        const auto weight = lot.mesh.At(roof + Vec3(0, 0.75f, 0));
        lot.mesh.Rod({-1.5f, 0, 0}, {1.5f, 0, 0}, 0.1f, Chrome, 7);
        lot.mesh.Mirrored([&] {
            lot.mesh.Rod({0.9f, 0, 0}, {1.15f, 0, 0}, 0.66f, lot.accent, 14);
            lot.mesh.Rod({1.2f, 0, 0}, {1.38f, 0, 0}, 0.46f, Charcoal, 12);
        });
    }
    lot.mesh.Row(5, {-2, 0.06f, -1.6f}, {2, 0.06f, -1.6f}, [&] { AddPerson(lot.mesh, {}, lot.accent); });
}

void Arena(BuildingLot& lot) {
    // The style is the game: football, baseball, cricket, ice or sumo.
    Stadium(lot);
    // Markings are laid at this height, or rise slightly above it, on top of what Stadium has
    // drawn; hence Stadium goes first.
    const float y = 0.1f;
    switch (lot.style) {
    case 2:
        lot.mesh.Cylinder({0, 0, 0}, lot.width * 0.2f, y, Soil, 10);
        // Four sides make the cylinder a square. It rises 0.015 above the round patch, so it isn't
        // lost in it.
        lot.mesh.Cylinder({0, 0, 0.1f}, lot.width * 0.13f, y + 0.015f, lot.accent, 4);
        lot.mesh.Around(4, [&] { lot.mesh.Box({0, 0, lot.width * 0.15f}, {0.1f, y + 0.05f, 0.1f}, White); });
        break;
    case 3:
        lot.mesh.Patch({0, y, 0}, {0.3f, 1.1f}, Sand);
        lot.mesh.Row(2, {0, y, -0.5f}, {0, y, 0.5f}, [&] { lot.mesh.Box({}, {0.16f, 0.16f, 0.04f}, White); });
        break;
    case 4:
        lot.mesh.Patch({0, y, 0}, {0.06f, 1.6f}, Red);
        // The circle is 0.01 higher than the red line and covers its middle.
        lot.mesh.Cylinder({0, 0, 0}, 0.34f, y + 0.01f, Sky, 12);
        break;
    case 5:
        lot.mesh.Box({0, 0, 0}, {1.3f, 0.3f, 1.3f}, Soil);
        lot.mesh.Cylinder({0, 0.3f, 0}, 0.52f, 0.02f, Cream, 14);
        // Posts at the corners of the platform, which is 1.3 wide. They rise from 0.3 to 1.4,
        // where the roof begins.
        lot.mesh.Around(4, [&] { lot.mesh.Cylinder({0.6f, 0.3f, 0.6f}, 0.04f, 1.1f, lot.wall, 4); });
        lot.mesh.Pyramid({0, 1.4f, 0}, {1.8f, 0.6f, 1.8f}, lot.wall);
        break;
    // Any style without a case of its own gets the football pitch. Its lines and goals grow with
    // the lot, whereas the cricket, ice and sumo markings have fixed sizes.
    default:
        lot.mesh.Row(7, {-lot.width * 0.22f, y, 0}, {lot.width * 0.22f, y, 0},
                     [&] { lot.mesh.Patch({}, {0.04f, lot.depth * 0.4f}, White); });
        lot.mesh.Mirrored([&] { lot.mesh.Box({lot.width * 0.24f, 0, 0}, {0.05f, 0.35f, 0.4f}, White); });
    }
    lot.mesh.Mirrored([&] {
        // Two masts in a row along the depth, mirrored, put a floodlight near each of the four
        // corners.
        lot.mesh.Row(2, {lot.width * 0.47f, 0, -lot.depth * 0.4f}, {lot.width * 0.47f, 0, lot.depth * 0.4f}, [&] {
            lot.mesh.Cylinder({}, 0.04f, 2.1f, Slate, 4);
            lot.mesh.Box({0, 2, 0}, {0.12f, 0.3f, 0.5f}, Paint::Glow(White));
        });
    });
}

void Circuit(BuildingLot& lot) {
    AddGround(lot, Grass);
    // The last point repeats the first, which closes the loop. Both lie in the middle of a
    // straight, so the joint falls where the road doesn't bend.
    const auto line = props::Bent({{0, 0.02f, -2.2f},
                                   {3, 0.02f, -2.2f},
                                   {3, 0.02f, -0.6f},
                                   {0.9f, 0.02f, -0.3f},
                                   {1.5f, 0.02f, 1},
                                   {3, 0.02f, 1},
                                   {3, 0.02f, 2.4f},
                                   {-1, 0.02f, 2.4f},
                                   {-1.2f, 0.02f, 0.4f},
                                   {-3, 0.02f, 0.4f},
                                   {-3, 0.02f, -2.2f},
                                   {0, 0.02f, -2.2f}},
                                  0.55f);
    props::Road(lot.mesh, line, 0.62f);
    // Eight dashes across the road make the start line. They span 0.52 of its 0.62 width and lie
    // 0.025 higher than its line.
    lot.mesh.Row(8, {-0.6f, 0.045f, -2.47f}, {-0.6f, 0.045f, -1.95f},
                 [&] { lot.mesh.Patch({}, {0.16f, 0.035f}, White); });
    for (const Vec2& bend : {Vec2(2.95f, -2.1f), Vec2(2.9f, 2.3f), Vec2(-2.9f, -2.1f), Vec2(1, -0.2f)}) {
        lot.mesh.Row(5, {bend.x - 0.3f, 0.05f, bend.y}, {bend.x + 0.3f, 0.05f, bend.y},
                     [&] { lot.mesh.Box({}, {0.07f, 0.03f, 0.1f}, Red); });
    }
    // The top is shallower and moved back by 0.28, which keeps the rear almost upright and slopes
    // the front, with the seats, down towards the straight.
    lot.mesh.Taper({-0.4f, 0, -1.25f}, {3, 0.75f, 0.7f}, {3, 0.15f}, lot.wall, {0, 0.28f});
    // An accent of asphalt would match the road, so the roof turns red instead.
    lot.mesh.Box({-0.4f, 0.95f, -1}, {3.2f, 0.07f, 0.8f}, lot.accent == Asphalt ? Red : lot.accent);
    constexpr std::array colors{Red, Yellow, Blue, Orange, Lime};
    for (std::size_t i = 0; i < colors.size(); ++i) {
        // The cars are 0.75 apart and alternate between z -2.1 and -2.32, a staggered grid on the
        // straight at -2.2.
        const auto place = lot.mesh.At({-1.9f + 0.75f * static_cast<float>(i), 0.05f, i % 2 == 0 ? -2.1f : -2.32f}, 90);
        props::Car(lot.mesh, {}, 0.5f, colors[i]);
    }
    lot.mesh.Mirrored([&] { props::Flag(lot.mesh, {1.9f, 0, -1}, 1.6f, Yellow); });
    props::Tree(lot.mesh, {-2.3f, 0, 1.7f}, 1.3f);
    props::Tree(lot.mesh, {0.4f, 0, 1.2f}, 1);
}

void Racetrack(BuildingLot& lot) {
    // Horses run on soil, and cyclists on anything else.
    AddGround(lot, Grass);
    // The base runs from z 1.85 to 2.75 and the top from 2.55 to 2.75: the back is upright and the
    // rows slope down to the track.
    lot.mesh.Taper({0, 0, 2.3f}, {4.4f, 0.9f, 0.9f}, {4.4f, 0.2f}, lot.wall, {0, 0.35f});
    lot.mesh.Box({0, 1.35f, 2.4f}, {4.6f, 0.08f, 1}, Red);
    lot.mesh.Mirrored([&] { props::Flag(lot.mesh, {2.3f, 0, 2.7f}, 2, Yellow); });
    const bool isForHorses = lot.accent == Soil;
    {
        // Stretching x by 1.45 turns circles into ovals. The block ends the frame before the
        // riders are drawn, so they keep their proportions and use plain lot numbers.
        const auto oval = lot.mesh.Stretched({0, 0, -0.5f}, {1.45f, 1, 1});
        if (!isForHorses) {
            // A bowl of planks.
            lot.mesh.Around(24, [&] {
                // At radius 2.3 a 24th of the circle is about 0.60 long, so planks 0.62 wide
                // overlap slightly and close the bowl. The bank falls from 0.6 outside to 0.1 at
                // radius 1.5.
                lot.mesh.Profile({{-2.3f, 0}, {-2.3f, 0.6f}, {-1.5f, 0.1f}, {-1.5f, 0}}, 0.62f, lot.accent);
                lot.mesh.Box({0, 0.5f, -2.3f}, {0.62f, 0.12f, 0.06f}, Blue);
            });
        }
        lot.mesh.Cylinder({}, isForHorses ? 2.25f : 1.5f, 0.1f, lot.accent, 24);
        lot.mesh.Cylinder({}, 1.45f, 0.12f, White, 24);
        lot.mesh.Cylinder({}, 1.38f, 0.14f, Lime, 24);
    }
    constexpr std::array colors{Red, Yellow, Blue, Purple, Orange};
    for (std::size_t i = 0; i < colors.size(); ++i) {
        const float along = -1.7f + 0.85f * static_cast<float>(i);
        // The square of the distance bends the field along the oval: the middle rider is at z
        // -2.36 and the outer two, at -1.7 and 1.7, at about -2.10.
        const Vec3 at(along, isForHorses ? 0.1f : 0.26f, -2.36f + 0.09f * along * along);
        if (isForHorses) {
            // This frame turns the horse to face along x. The figure is then drawn at zero, where
            // its own turn is zero too, so all horses run the same way.
            const auto turned = lot.mesh.At(at, 90);
            AddFigureWithCoat(lot.mesh, {}, 0.55f, i % 2 == 0 ? Brown : Wood, Charcoal, 0.2f);
        } else {
            lot.mesh.Rod(at + Vec3(-0.15f, 0.08f, 0), at + Vec3(0.15f, 0.08f, 0), 0.05f, Charcoal, 5);
        }
        // Drawn after the horse's frame has ended, so the rider isn't turned with it. The seat is
        // 0.4 up on a horse and 0.12 on a bicycle.
        AddPerson(lot.mesh, at + Vec3(0, isForHorses ? 0.4f : 0.12f, 0), colors[i]);
    }
}

void Golf(BuildingLot& lot) {
    AddGround(lot, Grass);
    const auto green = [&](Vec3 at, float radius, Color flag) {
        const auto frame = lot.mesh.At(at);
        lot.mesh.Cylinder({}, radius, 0.05f, Lime, 11);
        // The inner, lighter disc is shifted by 0.15 and rises 0.015 above the outer one. The flag
        // stands at its centre, so the two shifts belong together.
        lot.mesh.Cylinder({0.15f, 0, 0}, radius * 0.6f, 0.065f, Lime.Shaded(1.12f), 10);
        props::Flag(lot.mesh, {0.15f, 0, 0}, 0.95f, flag);
    };
    green({-2, 0, -1.4f}, 0.85f, Red);
    green({1.9f, 0, -1.6f}, 0.8f, Yellow);
    green({-2, 0, 1.2f}, 0.75f, Blue);
    AddPool(lot, {0.1f, 0, -0.9f}, 0.95f);
    // The fourth number is the radius of the sand.
    for (const Vec4& bunker : {Vec4(-0.9f, 0, 0.5f, 0.4f), Vec4(2.7f, 0, -0.5f, 0.35f), Vec4(-2.9f, 0, 0, 0.33f)}) {
        lot.mesh.Cylinder(Vec3(bunker), bunker.w, 0.055f, Cream, 8);
    }
    const Vec3 eaves = lot.Block({1.6f, 0, 1.6f}, {2.4f, 1.2f}, 2, Facade::Windows);
    lot.mesh.Taper(eaves, {2.9f, 0.6f, 1.7f}, {1.6f, 0.1f}, Terracotta);
    props::Tree(lot.mesh, {-0.5f, 0, 2.2f}, 1.5f);
    props::Tree(lot.mesh, {0, 0, 1.4f}, 1.1f);
    props::Car(lot.mesh, {0.9f, 0.05f, 0.3f}, 0.42f, White);
}

void Sculptures(BuildingLot& lot) {
    lot.Garden();
    lot.mesh.Patch({0, 0.08f, 0}, {6, 0.5f}, Cream);
    // Lies 0.001 higher than the path it crosses, so the two don't flicker where they overlap.
    lot.mesh.Patch({0, 0.081f, 0}, {0.5f, 5}, Cream);
    const auto plinth = [&](Vec3 at) { lot.mesh.Box(at, {0.8f, 0.4f, 0.8f}, Stone); };
    plinth({-1.9f, 0, -1.3f});
    lot.mesh.Ball({-1.9f, 0.95f, -1.3f}, 0.5f, lot.accent, 12);
    lot.mesh.Ball({-1.6f, 1.5f, -1.3f}, 0.26f, Yellow, 8);
    plinth({1.8f, 0, -1.4f});
    for (int step = 0; step < 5; ++step) {
        // A new frame for each block turns it 18 degrees further than the one below, 72 in all.
        // Blocks are 0.3 high and 0.34 apart, so a slit stays between them.
        const auto turned =
            lot.mesh.At({1.8f, 0.4f + 0.34f * static_cast<float>(step), -1.4f}, 18.0f * static_cast<float>(step));
        lot.mesh.Box({}, {0.55f, 0.3f, 0.55f}, step % 2 == 0 ? Red : White);
    }
    plinth({-1.8f, 0, 1.5f});
    {
        // Around turns about the origin, so the frame has to stand on the plinth; otherwise the
        // three stems would be scattered across the garden.
        const auto plant = lot.mesh.At({-1.8f, 0.4f, 1.5f});
        lot.mesh.Around(3, [&] {
            lot.mesh.Rod({}, {0.6f, 1.4f, 0.2f}, 0.09f, Teal, 6);
            lot.mesh.Ball({0.6f, 1.45f, 0.2f}, 0.16f, Orange, 6);
        });
    }
    plinth({1.8f, 0, 1.4f});
    {
        // The ring has radius 0.8 and its rods 0.15, so with its centre at 1.35 it just touches
        // the plinth at 0.4.
        const auto ring = lot.mesh.At({1.8f, 1.35f, 1.4f}, 30);
        for (int part = 0; part < 12; ++part) {
            // Twelve rods of 30 degrees each. Every rod ends at the angle where the next begins,
            // and the last one at 360, so the ring closes.
            const float from = glm::radians(30.0f * static_cast<float>(part));
            const float to = glm::radians(30.0f * static_cast<float>(part + 1));
            lot.mesh.Rod({0.8f * std::cos(from), 0.8f * std::sin(from), 0},
                         {0.8f * std::cos(to), 0.8f * std::sin(to), 0}, 0.15f, Gold, 6);
        }
    }
    lot.mesh.Row(4, {-0.5f, 0.08f, -0.6f}, {0.6f, 0.08f, 0.7f}, [&] { AddPerson(lot.mesh, {}, Blue); });
}

void Spa(BuildingLot& lot) {
    AddGround(lot, Stone);
    // A bath comes with its steam and two guests, who are lowered by 0.16 so that they sit in the
    // water. Their offsets are fixed and reach about 0.32 from the middle, so a pool must be wider
    // than that.
    const auto pool = [&](Vec3 at, float radius) {
        AddPool(lot, at, radius);
        lot.smoke.push_back(at + Vec3(0, 0.2f, 0));
        AddPerson(lot.mesh, at + Vec3(0.2f, -0.16f, 0.1f), Cream);
        AddPerson(lot.mesh, at + Vec3(-0.3f, -0.16f, -0.1f), Red);
    };
    pool({-1.5f, 0, -1.2f}, 1.5f);
    pool({1.6f, 0, -1.4f}, 1.1f);
    for (const Vec4& rock :
         {Vec4(-2.9f, 0, -0.5f, 0.4f), Vec4(0, 0, -2, 0.35f), Vec4(0.1f, 0, -0.4f, 0.3f), Vec4(2.8f, 0, -0.6f, 0.4f)}) {
        props::Rock(lot.mesh, rock, rock.w, Slate);
    }
    const Vec3 eaves = lot.Block({0.2f, 0, 1.5f}, {4.4f, 1.6f}, 2, Facade::Windows);
    lot.mesh.Gable(eaves, {5, 1, 2.3f}, lot.accent);
    lot.mesh.Box({0.2f, 0.06f, 0.4f}, {4.6f, 0.1f, 0.6f}, Wood);
    props::Pine(lot.mesh, {-2.9f, 0, 2}, 1.7f);
    props::Tree(lot.mesh, {3, 0, 1.2f}, 1.3f, Pink);
}

void Oasis(BuildingLot& lot) {
    AddGround(lot, Color::Lerp(Sand, Lime, 0.5f));
    AddPool(lot, {0.2f, 0, -0.3f}, 2.4f);
    // The fourth number is the size of the palm. All six stand more than 2.7 from the middle of
    // the pool, whose radius is 2.4, and so keep out of the water.
    for (const Vec4& palm : {Vec4(-2.5f, 0, 1.2f, 2.2f), Vec4(-1.6f, 0, 1.9f, 1.8f), Vec4(2.7f, 0, 0.9f, 2.3f),
                             Vec4(1.9f, 0, 1.9f, 1.9f), Vec4(-2.8f, 0, -1.2f, 1.7f), Vec4(2.9f, 0, -1.6f, 1.8f)}) {
        props::Palm(lot.mesh, palm, palm.w);
    }
    lot.mesh.Row(2, {-0.5f, 0, 2}, {0.9f, 0, 2.1f}, [&] {
        lot.mesh.Pyramid({}, {1.1f, 0.9f, 1}, lot.accent);
        lot.mesh.Panel({0, 0, -0.4f}, {0.3f, 0.4f}, Charcoal);
    });
    AddAnimal(lot.mesh, {-1.9f, 0, -1.7f}, 0.9f, Wood, 0.35f);
    AddAnimal(lot.mesh, {-1.1f, 0, -2}, 0.8f, Sand.Shaded(0.85f), 0.35f);
}

void Penguins(BuildingLot& lot) {
    AddGround(lot, Snow);
    AddPool(lot, {0.3f, 0, -0.6f}, 2.2f);
    lot.mesh.Lathe({1.7f, 0, 1.5f}, {{1.3f, 0}, {0.9f, 0.8f}, {0.4f, 1.3f}}, Snow, 7);
    lot.mesh.Lathe({0.2f, 0, 1.9f}, {{0.9f, 0}, {0.5f, 0.6f}}, Sky, 6);
    lot.mesh.Cylinder({0.6f, 0, -0.5f}, 0.5f, 0.14f, White, 6);
    // One bird stands on the floe, so its height of 0.14 must match the thickness of the ice drawn
    // above.
    for (const Vec3& at :
         {Vec3(-2.2f, 0, 0.3f), Vec3(-1.8f, 0, 0.7f), Vec3(-2.5f, 0, 0.9f), Vec3(-1.4f, 0, 1.2f),
          Vec3(0.6f, 0.14f, -0.5f), Vec3(1.5f, 0.8f, 1.2f), Vec3(-2.3f, 0, -1.7f), Vec3(2.7f, 0, -1.5f)}) {
        // Multiplying x by 160 scatters the directions without a random number: the bird at 0.6
        // turns by 96 degrees.
        const auto bird = lot.mesh.At(at, at.x * 160, 1.15f);
        lot.mesh.Lathe({}, {{0.13f, 0}, {0.19f, 0.22f}, {0.1f, 0.46f}, {0, 0.6f}}, Charcoal, 7);
        // The white belly is slimmer than the body but moved forward by 0.05. It reaches 0.205 in
        // front, just past the body's 0.19, and stays hidden at the sides and back.
        lot.mesh.Lathe({0, 0.02f, -0.05f}, {{0.1f, 0}, {0.155f, 0.2f}, {0.07f, 0.4f}}, White, 6);
        lot.mesh.Cone({0, 0.46f, -0.15f}, 0.05f, 0.08f, Orange, 4);
        lot.mesh.Box({0, 0, -0.1f}, {0.2f, 0.03f, 0.14f}, Orange);
    }
    lot.HipRoof(lot.Block({-1.6f, 0, 2.1f}, {1.5f, 0.9f}, 1, Facade::Windows, Red), {1.5f, 0.9f}, 0.45f);
}

void Zoo(BuildingLot& lot) {
    // The style is who lives there: a mixed company, pandas or deer.
    AddGround(lot, Grass);
    AddEnclosure(lot);
    AddPool(lot, {1.5f, 0, -1.2f}, 1);
    if (lot.style == 2) {
        for (const Vec3& at : {Vec3(-1.7f, 0, -1.2f), Vec3(-0.4f, 0, 0.4f), Vec3(1.3f, 0, 0.9f)}) {
            AddFigureWithCoat(lot.mesh, at, 1.25f, White, Charcoal, 0.02f);
        }
        for (const Vec3& at : {Vec3(-2.5f, 0, 1.4f), Vec3(-1.7f, 0, 1.9f), Vec3(2.3f, 0, 1.7f), Vec3(0.4f, 0, 1.9f),
                               Vec3(-2.6f, 0, 0.2f)}) {
            // Four stalks on a short slant share a single crown of leaves, centred at 1.5 where
            // the stalks end.
            lot.mesh.Row(4, at - Vec3(0.2f, 0, 0.1f), at + Vec3(0.3f, 0, 0.15f),
                         [&] { lot.mesh.Cylinder({}, 0.05f, 1.5f, Lime, 5); });
            lot.mesh.Ball(at + Vec3(0, 1.5f, 0), 0.36f, Leaf, 6);
        }
    } else if (lot.style == 3) {
        for (const Vec3& at : {Vec3(-1.9f, 0, -1.1f), Vec3(-0.6f, 0, -0.6f), Vec3(-1.5f, 0, 1), Vec3(0.8f, 0, 0.8f),
                               Vec3(2.3f, 0, 0.6f)}) {
            AddFigureWithCoat(lot.mesh, at, 0.95f, Terracotta, Brown, 0.25f);
            lot.mesh.Rod(at + Vec3(0.1f, 1, 0.2f), at + Vec3(0.25f, 1.35f, 0.2f), 0.03f, Cream, 3);
        }
        lot.mesh.Row(4, {-2.6f, 0, 2}, {2.6f, 0, 2.1f}, [&] { props::Tree(lot.mesh, {}, 1.7f, Red); });
    } else {
        // A giraffe, an elephant and two lions.
        AddFigureWithCoat(lot.mesh, {-1.7f, 0, 1}, 1.35f, Gold, Brown, 0.95f);
        // Too bulky for the shared body, so it is built here from balls and rods. Its frame ends
        // with this branch, and the trees below aren't moved by it.
        const auto elephant = lot.mesh.At({0.4f, 0, 0.6f}, 140, 1.2f);
        lot.mesh.Ball({0, 0.72f, 0}, 0.5f, Grey, 9);
        lot.mesh.Around(2, [&] {
            lot.mesh.Mirrored([&] { lot.mesh.Cylinder({0.24f, 0, 0.24f}, 0.13f, 0.5f, Grey.Shaded(0.9f), 6); });
        });
        lot.mesh.Ball({0, 0.9f, 0.55f}, 0.3f, Grey, 8);
        lot.mesh.Rod({0, 0.85f, 0.8f}, {0, 0.2f, 0.95f}, 0.08f, Grey, 6);
        lot.mesh.Mirrored(
            [&] { lot.mesh.Rod({0.26f, 0.92f, 0.45f}, {0.34f, 0.92f, 0.43f}, 0.26f, Grey.Shaded(0.92f), 8); });
    }
    // The deer have brought four red trees of their own.
    if (lot.style != 3) {
        props::Tree(lot.mesh, {2.5f, 0, 2}, 1.8f);
        props::Tree(lot.mesh, {-2.7f, 0, 2.2f}, 1.5f);
    }
    // These animals and the vehicle come with style 0 alone. Any other style apart from 2 and 3
    // shows just the first two animals and the trees.
    if (lot.style == 0) {
        AddFigureWithCoat(lot.mesh, {-1.5f, 0, -1.4f}, 0.8f, Wood, Brown, 0.05f);
        AddFigureWithCoat(lot.mesh, {2.4f, 0, 0.6f}, 0.75f, Wood, Brown, 0.05f);
        AddVehicle(lot, {.family = VehicleFamily::Bonnet, .color = lot.accent, .load = Load::None},
                   {-0.2f, 0.03f, -1.9f}, 80, 0.16f);
    }
}

void SkiSlope(BuildingLot& lot) {
    // Three peaks, and the piste that runs down between them.
    const auto ground = lot.mesh.At({0, 0, HillFootZ * 0.5f});
    // The fourth number is the height of the peak, and the widths are fractions of it, so a taller
    // mountain is also broader.
    for (const Vec4& peak : {Vec4(-2.3f, 0, 2.5f, 3.3f), Vec4(2.5f, 0, 2.7f, 2.9f), Vec4(0.5f, 0, 3.6f, 4.7f)}) {
        const auto mountain = lot.mesh.At(peak, peak.x * 50);
        lot.mesh.Lathe(
            {}, {{peak.w * 0.58f, -0.1f}, {peak.w * 0.36f, peak.w * 0.42f}, {peak.w * 0.17f, peak.w * 0.74f}}, Rock, 7);
        // The snow begins at 0.7 of the height, below the end of the rock at 0.74, and is slightly
        // wider there, so it fits over it like a cap. On the highest peak that is 3.29 against
        // 3.48.
        lot.mesh.Lathe({}, {{peak.w * 0.2f, peak.w * 0.7f}, {0, peak.w}}, Snow, 7);
    }
    lot.mesh.Taper({0, -0.2f, 1.7f}, {4.6f, 3.7f, 3}, {2.6f, 0.9f}, lot.wall, {0, 1});
    // This point and the next trace the front of the piste by hand. If the slope above is
    // reshaped, move them too, or gates and skiers leave the snow.
    const Vec3 foot(0, 0.1f, 0.1f);
    const Vec3 peak(0, 3.45f, 2.3f);
    // Here t runs from 0 at the foot to 1 at the top, and x shrinks by up to 30% because the piste
    // narrows. The last gate has x 0.7 and t 0.8, which puts it at x 0.53 and height 2.81.
    const auto onSlope = [&](float x, float t) { return glm::mix(foot, peak, t) + Vec3(x * (1 - 0.3f * t), 0.03f, 0); };
    // Even gates stand on the left in red and odd ones on the right in blue. The skiers start
    // lower, at 0.07, but climb by 0.15 a step instead of 0.14, so they drift past the gates.
    for (int gate = 0; gate < 6; ++gate) {
        const Vec3 at = onSlope(gate % 2 == 0 ? -0.2f : 0.7f, 0.1f + 0.14f * static_cast<float>(gate));
        lot.mesh.Cylinder(at, 0.03f, 0.45f, gate % 2 == 0 ? Red : Blue, 4);
        lot.mesh.Box(at + Vec3(0.14f, 0.25f, 0), {0.26f, 0.16f, 0.03f}, gate % 2 == 0 ? Red : Blue);
        AddPerson(lot.mesh, onSlope(gate % 2 == 0 ? 0.3f : 1.3f, 0.07f + 0.15f * static_cast<float>(gate)),
                  gate % 2 == 0 ? Orange : Purple);
    }
    const Vec3 valley(-2.1f, 1.1f, -0.7f);
    const Vec3 summit(-1.3f, 4.5f, 2.3f);
    lot.mesh.Rod(valley, summit, 0.025f, Charcoal);
    for (const float t : {0.3f, 0.62f}) {
        const Vec3 at = glm::mix(valley, summit, t);
        // The pylon is measured down from the cable, so the two still meet if either end of the
        // cable moves.
        lot.mesh.Rod({at.x, at.y - 1, at.z + 0.1f}, at, 0.06f, Grey);
        lot.mesh.Box(glm::mix(valley, summit, t - 0.14f) - Vec3(0, 0.42f, 0), Vec3(0.34f), lot.accent);
        lot.mesh.Box(glm::mix(valley, summit, t + 0.16f) - Vec3(0, 0.42f, 0), Vec3(0.34f), lot.accent);
    }
    lot.mesh.Gable(lot.Block({-2.2f, 0, -1.1f}, {1.5f, 1.2f}, 2, Facade::Windows, Wood), {1.9f, 0.7f, 1.7f},
                   lot.accent);
    lot.mesh.Gable(lot.Block({2, 0, -1.3f}, {1.7f, 1.2f}, 2, Facade::Windows, Wood), {2.1f, 0.8f, 1.7f}, White);
    lot.mesh.Row(5, {0.9f, 0, -0.3f}, {2.9f, 0, -0.3f}, [&] { lot.mesh.Box({}, {0.05f, 0.6f, 0.02f}, lot.accent); });
    props::Pine(lot.mesh, {3, 0, 0.3f}, 1.7f);
    props::Pine(lot.mesh, {-3.2f, 0, 0.4f}, 1.5f);
}

void Beach(BuildingLot& lot) {
    AddGround(lot, Sand);
    // Two rows of five, each spot with its own parasol and lounger.
    lot.mesh.Row(2, {0, 0, -1.9f}, {0, 0, -0.7f}, [&] {
        lot.mesh.Row(5, {-2.5f, 0, 0}, {2.5f, 0, 0}, [&] {
            AddParasol(lot.mesh, {}, lot.accent);
            lot.mesh.Box({0.25f, 0, -0.2f}, {0.2f, 0.07f, 0.5f}, White);
        });
    });
    // A volleyball court.
    lot.mesh.Mirrored([&] { lot.mesh.Cylinder({0.9f, 0, 0.6f}, 0.04f, 0.9f, Wood, 4); });
    // The net is exactly as long as the distance between the posts, 1.8, and ends at 0.85, just
    // below their tops.
    lot.mesh.Box({0, 0.5f, 0.6f}, {1.8f, 0.35f, 0.02f}, White);
    lot.mesh.Row(2, {-0.5f, 0, 0.3f}, {0.4f, 0, 0.9f}, [&] { AddPerson(lot.mesh, {}, Blue); });
    lot.mesh.Gable(lot.Block({-1.9f, 0, 1.8f}, {1.7f, 1}, 2, Facade::Windows, Wood), {2.3f, 0.7f, 1.6f}, Gold);
    for (const Vec4& palm : {Vec4(-3, 0, 0.6f, 2), Vec4(1.6f, 0, 2.1f, 2.3f), Vec4(2.7f, 0, 1.5f, 1.9f)}) {
        props::Palm(lot.mesh, palm, palm.w);
    }
    lot.mesh.Mirrored([&] { lot.mesh.Cylinder({2.8f, 0, -0.2f}, 0.05f, 1, White, 4); });
    lot.mesh.Box({2.8f, 0.9f, -0.2f}, {0.6f, 0.5f, 0.6f}, Red);
}

void SaucerPark(BuildingLot& lot) {
    AddGround(lot, Gold);
    // The strips are 0.3 wide and 0.6 apart, so ridges and furrows are equal. They end at 0.14,
    // lower than the discs of the crop circle, which therefore cover them.
    lot.mesh.Row(11, {-3, 0.02f, 0}, {3, 0.02f, 0}, [&] { lot.mesh.Box({}, {0.3f, 0.12f, 4.7f}, Gold.Shaded(1.08f)); });
    lot.mesh.Cylinder({}, 1.9f, 0.17f, Soil.Shaded(1.15f), 20);
    // Each disc is smaller and 0.02 higher than the one before, which leaves them visible as
    // rings.
    lot.mesh.Cylinder({}, 1.5f, 0.19f, Gold, 18);
    lot.mesh.Cylinder({}, 1, 0.21f, Soil.Shaded(1.15f), 16);
    // It has come back to see who built a platform for it.
    lot.mesh.Lathe({0, 0.2f, 0}, {{0.9f, 0}, {0.35f, 1.9f}}, Paint::Glow(Color::Hex(0xE9F7B0)), 14);
    // The still style leaves out the saucer but keeps the beam of light. The saucer is placed at
    // 2.1, where the beam ends.
    if (lot.style != BuildingLook::Still) {
        const auto hovering = lot.mesh.At({0, 2.1f, 0});
        shows::Saucer(lot.mesh);
    }
    // Everything after this belongs to the watchtower and is drawn from its foot. It stays last,
    // as the frame lasts to the end of the function.
    const auto tower = lot.mesh.At({2.4f, 0, 1.7f});
    props::Lattice(lot.mesh, {}, 0.9f, 0.7f, 1.7f, Wood);
    lot.mesh.Box({0, 1.7f, 0}, {1.2f, 0.12f, 1.2f}, Wood);
    lot.mesh.Pyramid({0, 2.4f, 0}, {1.4f, 0.5f, 1.4f}, lot.wall == White ? Red : lot.wall);
    lot.mesh.Around(4, [&] { lot.mesh.Cylinder({0.5f, 1.7f, 0.5f}, 0.04f, 0.75f, Wood, 4); });
    // Stands on the floor: 1.7 plus its thickness of 0.12.
    AddPerson(lot.mesh, {-0.2f, 1.82f, -0.2f}, Blue);
}

} // namespace tramvik::buildings
