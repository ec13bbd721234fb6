/*
 * Models every item from simple solids. BuildItem makes a fresh ItemBuilder, runs the one method
 * that matches the item, and builds the mesh which that method filled. The given colour marks the
 * item's main parts, while the rest keep fixed palette colours. Models stand on the ground at
 * height 0 with y up, and the viewer looks from negative z, so details meant to be seen sit at
 * small or negative depths. Parts often overlap a little, which hides the joints.
 */
#include "art/models/ItemModels.h"

#include "art/models/Loads.h"
#include "art/models/Props.h"

namespace tramvik {
namespace {

using namespace palette;

/// A method for each item.
class ItemBuilder {
public:
    explicit ItemBuilder(Color color) : color(color) {}

    // The two small rocks lie nearer the viewer than the large one, in lighter shades so that they
    // stand out from it.
    void Ore() {
        props::Rock(mesh, {0, 0, 0.15f}, 0.5f, color);
        props::Rock(mesh, {-0.35f, 0, -0.25f}, 0.28f, color.Shaded(1.2f));
        props::Rock(mesh, {0.25f, 0, -0.35f}, 0.22f, color.Shaded(1.1f));
    }

    void Crystals() {
        // Lathe takes pairs of radius and height and spins them around the upright axis, here with
        // five sides. The last radius of 0 closes the crystal in a point.
        mesh.Lathe({}, {{0.17f, 0}, {0.2f, 0.75f}, {0, 1}}, color, 5);
        mesh.Around(4, [&] {
            // Opened inside the callback, so that each crystal leans within its own quarter turn
            // and the lean ends before the next one.
            const auto leaning = mesh.Turned({0.08f, 0, 0.1f}, {1, 0, 0}, 35);
            mesh.Lathe({}, {{0.1f, 0}, {0.14f, 0.5f}, {0, 0.68f}}, color.Shaded(0.93f), 5);
        });
    }

    void Powder() {
        mesh.Lathe({}, {{0.35f, 0}, {0.55f, 0.2f}}, Slate, 14);
        // The heap starts at the height of the dish's rim and, at 0.48, stays inside the rim's
        // 0.55.
        mesh.Lathe({0, 0.2f, 0}, {{0.48f, 0}, {0.1f, 0.48f}, {0, 0.52f}}, color, 9);
    }

    void Ingots() {
        // Two bars lie side by side with a gap of 0.02, and the third rests across them at 0.24,
        // the height of a bar.
        for (const Vec3& at : {Vec3(-0.21f, 0, 0), Vec3(0.21f, 0, 0), Vec3(0, 0.24f, 0)}) {
            mesh.Taper(at, {0.4f, 0.24f, 1}, {0.28f, 0.86f}, color);
        }
    }

    void Girder() {
        mesh.Row(2, {}, {0, 0.42f, 0}, [&] { mesh.Box({}, {0.5f, 0.09f, 1.2f}, color); });
        // Slightly shorter than the 1.2 of the flanges, so that the end faces do not lie in one
        // plane. Its top at 0.45 ends inside the upper flange, which starts at 0.42.
        mesh.Box({}, {0.1f, 0.45f, 1.19f}, color.Shaded(0.8f));
    }

    void Planks() {
        // Three layers of two boards. The layers are 0.13 apart for boards 0.1 thick, and each is
        // shifted a little, so the pile shows gaps and looks loose.
        mesh.Row(3, {}, {0.06f, 0.26f, 0.1f},
                 [&] { mesh.Mirrored([&] { mesh.Box({0.17f, 0, 0}, {0.3f, 0.1f, 1.2f}, color); }); });
    }

    void Sack() {
        mesh.Lathe({}, {{0.3f, 0}, {0.42f, 0.15f}, {0.4f, 0.55f}, {0.12f, 0.8f}, {0.24f, 0.98f}}, Sand, 9);
        // The band has the same nine sides as the sack and a radius just above the sack's widest
        // 0.42, so it shows all the way round.
        mesh.Cylinder({0, 0.22f, 0}, 0.43f, 0.26f, color, 9);
        mesh.Cylinder({0, 0.77f, 0}, 0.15f, 0.06f, Brown, 9);
    }

    void Drum() { props::Barrel(mesh, {}, 1, color); }

    void Roll() {
        // Each thinner rod is 0.01 longer at both ends than the one around it, so its end shows as
        // a ring instead of being buried.
        mesh.Rod({0, 0.3f, -0.5f}, {0, 0.3f, 0.5f}, 0.3f, color, 14);
        mesh.Rod({0, 0.3f, -0.51f}, {0, 0.3f, 0.51f}, 0.2f, color.Shaded(0.8f), 14);
        mesh.Rod({0, 0.3f, -0.52f}, {0, 0.3f, 0.52f}, 0.09f, Brown, 10);
        mesh.Box({0.35f, 0, 0}, {0.7f, 0.03f, 1}, color);
    }

    void Panes() {
        mesh.Row(3, {0.08f, 0, -0.2f}, {-0.08f, 0, 0.2f}, [&] {
            mesh.Box({}, {0.8f, 0.9f, 0.06f}, color);
            // The streak lies 0.01 in front of the glass, whose front face is at -0.03.
            mesh.Panel({-0.2f, 0.15f, -0.04f}, {0.1f, 0.6f}, color.Shaded(1.35f));
        });
    }

    void Bucket() {
        // The pairs are depth and height, drawn out to the width of 0.9. Negative depths face the
        // viewer, so the cutting edge is at -0.45.
        mesh.Profile({{-0.45f, 0}, {0.3f, 0}, {0.5f, 0.35f}, {0.3f, 0.7f}, {0.05f, 0.7f}}, 0.9f, color);
        mesh.Profile({{-0.39f, 0.07f}, {0, 0.3f}, {0, 0.65f}}, 0.76f, Charcoal);
        // The teeth are 0.26 deep around -0.52, so they reach back to -0.39 and are rooted in the
        // edge.
        mesh.Row(4, {-0.36f, 0, -0.52f}, {0.36f, 0, -0.52f},
                 [&] { mesh.Taper({}, {0.12f, 0.1f, 0.26f}, {0.1f, 0.05f}, Chrome, {0, 0.1f}); });
    }

    void Bearing() {
        const auto facing = Facing();
        // In this frame height runs towards the viewer, so each narrower ring is made a little
        // taller to show in front of the wider one. The radius of 0.5 just reaches the ground.
        mesh.Cylinder({}, 0.5f, 0.2f, color, 16);
        mesh.Cylinder({}, 0.42f, 0.21f, Charcoal, 16);
        mesh.Cylinder({}, 0.22f, 0.24f, color, 12);
        mesh.Cylinder({}, 0.14f, 0.25f, Slate, 12);
        // The balls run from 0.23 to 0.41 out from the middle, which keeps them between the two
        // rings.
        mesh.Around(9, [&] { mesh.Ball({0, 0.2f, 0.32f}, 0.09f, White); });
    }

    void Filter() {
        mesh.Around(16, [&] { mesh.Pyramid({0, 0, 0.27f}, {0.1f, 0.9f, 0.1f}, White); });
        mesh.Cylinder({}, 0.28f, 0.9f, Cream, 12);
        mesh.Row(2, {}, {0, 0.8f, 0}, [&] { mesh.Cylinder({}, 0.36f, 0.13f, color, 14); });
        mesh.Cylinder({0, 0.9f, 0}, 0.13f, 0.05f, Charcoal);
    }

    void Mixer() {
        // A quarter turn, so that the long side of the load lies across the view.
        const auto sideways = mesh.At({}, 90);
        AddLoad(mesh, Load::Mixer, {0, 0.2f, 0}, {0.7f, 0.75f, 1}, color);
        mesh.Box({0, 0.14f, 0}, {0.5f, 0.1f, 0.9f}, color);
        mesh.Rod({-0.33f, 0.15f, 0.25f}, {0.33f, 0.15f, 0.25f}, 0.16f, Charcoal, 10);
    }

    void Motor() {
        mesh.Box({}, {0.7f, 0.12f, 0.7f}, Slate);
        // The ribs are 0.1 long and 0.15 apart, so the darker core shows through gaps of 0.05.
        mesh.Row(5, {0, 0.42f, -0.35f}, {0, 0.42f, 0.25f}, [&] { mesh.Rod({}, {0, 0, 0.1f}, 0.37f, color, 12); });
        mesh.Rod({0, 0.42f, -0.42f}, {0, 0.42f, 0.4f}, 0.3f, color.Shaded(0.75f), 12);
        mesh.Rod({0, 0.42f, -0.7f}, {0, 0.42f, 0}, 0.07f, Chrome, 8);
    }

    void SawBlade() {
        const auto facing = Facing();
        mesh.Cylinder({}, 0.41f, 0.04f, Chrome, 16);
        mesh.Cylinder({}, 0.17f, 0.09f, color, 12);
        // The teeth start at 0.38, inside the blade's 0.41, so no gap opens at the rim. Their peak
        // stands over one end, which slants them all the same way round.
        mesh.Around(14, [&] { mesh.Slab({{-0.09f, 0.38f}, {-0.09f, 0.52f}, {0.09f, 0.38f}}, 0, 0.04f, Grey); });
    }

    void Vise() {
        mesh.Box({}, {0.8f, 0.16f, 0.5f}, color);
        mesh.Mirrored([&] {
            // The jaw's top is shifted towards the middle. Mirroring turns that shift round for
            // the other jaw, so both lean inwards, with 0.15 left between the chrome plates.
            mesh.Taper({0.26f, 0.15f, 0}, {0.28f, 0.5f, 0.4f}, {0.18f, 0.5f}, color, {-0.05f, 0});
            mesh.Box({0.1f, 0.5f, 0}, {0.05f, 0.16f, 0.5f}, Chrome);
        });
        mesh.Rod({-0.4f, 0.3f, 0}, {0.62f, 0.3f, 0}, 0.05f, Chrome, 8);
        mesh.Rod({0.6f, 0.05f, 0}, {0.6f, 0.6f, 0}, 0.035f, Grey, 6);
    }

    void Table() {
        Legs(0.55f, color.Shaded(0.8f));
        mesh.Box({0, 0.55f, 0}, {1.05f, 0.09f, 0.65f}, color);
    }

    void Rack() {
        Legs(1.1f, color);
        // The shelves sit at 0.1, 0.55 and 1 and are 0.06 thick. The crates below stand at 0.16
        // and 0.61, on top of the lower two, so they must move along with the shelves.
        mesh.Row(3, {0, 0.1f, 0}, {0, 1, 0}, [&] { mesh.Box({}, {0.95f, 0.06f, 0.55f}, Orange); });
        props::Crate(mesh, {-0.15f, 0.16f, -0.05f}, 0.3f);
        props::Crate(mesh, {0.2f, 0.61f, -0.05f}, 0.28f);
    }

    void Tripod() {
        mesh.Around(3, [&] { mesh.Rod({0, 0, 0.38f}, {0, 0.62f, 0.05f}, 0.04f, Orange); });
        mesh.Box({0, 0.6f, 0}, {0.34f, 0.4f, 0.24f}, color);
        mesh.Rod({0, 0.84f, -0.24f}, {0, 0.84f, 0.2f}, 0.1f, Charcoal, 10);
    }

    void Hydrant() {
        mesh.Lathe({},
                   {{0.3f, 0},
                    {0.3f, 0.08f},
                    {0.2f, 0.1f},
                    {0.2f, 0.68f},
                    {0.28f, 0.7f},
                    {0.28f, 0.76f},
                    {0.15f, 0.93f},
                    {0.05f, 0.96f},
                    {0.05f, 1.05f}},
                   color, 12);
        mesh.Rod({-0.33f, 0.5f, 0}, {0.33f, 0.5f, 0}, 0.1f, Chrome, 8);
        mesh.Rod({0, 0.45f, -0.3f}, {0, 0.45f, 0}, 0.13f, Chrome, 8);
    }

    void Boiler() {
        props::Tank(mesh, {0, 0.1f, 0}, 0.33f, 0.8f, color);
        mesh.Rod({0, 0.35f, -0.36f}, {0, 0.35f, 0}, 0.12f, Slate, 10);
        mesh.Mirrored([&] { mesh.Cylinder({0.2f, 0, 0}, 0.05f, 1.15f, Terracotta, 6); });
    }

    void Cooler() {
        mesh.Box({0, 0.1f, 0.25f}, {1.1f, 0.8f, 0.45f}, White);
        // Opened only after the housing, which has to stand upright. The fan's middle is at 0.5,
        // halfway up a housing that runs from 0.1 to 0.9.
        const auto facing = Facing();
        mesh.Cylinder({}, 0.33f, 0.01f, Slate, 14);
        mesh.Around(5, [&] { mesh.Slab({{0, 0}, {-0.1f, 0.28f}, {0.08f, 0.3f}}, 0.01f, 0.02f, color); });
    }

    void Disc() {
        mesh.Lathe({}, {{0.46f, 0}, {0.5f, 0.06f}, {0.5f, 0.18f}, {0.45f, 0.22f}}, color, 16);
        mesh.Cylinder({0, 0.2f, 0}, 0.34f, 0.03f, Chrome, 16);
        mesh.Cylinder({0, 0.2f, -0.1f}, 0.12f, 0.09f, Blue);
    }

    void Screw() {
        const auto leaning = mesh.Turned({-0.25f, 0.1f, 0}, {0, 0, 1}, -35);
        // Each thread is 0.12 high and the next starts 0.12 further up, so the five join without
        // gaps up to 0.6, where the shank already covers the end.
        mesh.Row(5, {}, {0, 0.48f, 0},
                 [&] { mesh.Lathe({}, {{0.12f, 0}, {0.19f, 0.06f}, {0.12f, 0.12f}}, color.Shaded(0.9f)); });
        mesh.Cylinder({0, 0.58f, 0}, 0.15f, 0.16f, color);
        mesh.Lathe({0, 0.72f, 0}, {{0.36f, 0}, {0.36f, 0.18f}, {0.3f, 0.23f}}, color, 6);
    }

    void JetEngine() {
        const auto facing = Facing();
        // Heights run along the engine here: -0.8 is the tail, away from the viewer, and 0.25 the
        // open mouth, which the dark disc closes. The blades start at 0.26, just on top of that
        // disc.
        mesh.Lathe({}, {{0.12f, -0.8f}, {0.42f, -0.35f}, {0.46f, 0.05f}, {0.42f, 0.25f}}, color, 14);
        mesh.Cylinder({0, 0.25f, 0}, 0.35f, 0.01f, Charcoal, 14);
        mesh.Around(10, [&] { mesh.Slab({{0, 0}, {-0.07f, 0.33f}, {0.05f, 0.34f}}, 0.26f, 0.01f, Chrome); });
        mesh.Cone({0, 0.26f, 0}, 0.1f, 0.16f, White);
    }

    void Propeller() {
        const auto facing = Facing();
        mesh.Lathe({}, {{0.13f, -0.25f}, {0.15f, 0.12f}, {0, 0.28f}}, Chrome);
        mesh.Around(3, [&] {
            // A blade points away from the hub along z, so this turns it about its own length and
            // gives it a pitch. Inside the callback it applies to each blade separately.
            const auto pitched = mesh.Turned({}, {0, 0, 1}, 20);
            mesh.Slab({{-0.06f, 0.08f}, {-0.22f, 0.36f}, {-0.1f, 0.55f}, {0.12f, 0.53f}, {0.2f, 0.33f}, {0.06f, 0.08f}},
                      0, 0.05f, color);
        });
    }

    void Wheel() {
        const auto facing = Facing();
        mesh.Lathe({}, {{0.42f, -0.16f}, {0.5f, -0.1f}, {0.5f, 0.1f}, {0.42f, 0.16f}}, Charcoal, 16);
        mesh.Lathe({}, {{0.32f, 0.17f}, {0.12f, 0.22f}}, color, 14);
        mesh.Around(6, [&] { mesh.Cylinder({0, 0.17f, 0.2f}, 0.035f, 0.06f, White, 6); });
    }

    void Axle() {
        mesh.Rod({-0.62f, 0.36f, 0}, {0.62f, 0.36f, 0}, 0.08f, Slate, 8);
        mesh.Mirrored([&] {
            mesh.Rod({0.33f, 0.36f, 0}, {0.38f, 0.36f, 0}, 0.38f, Chrome, 16);
            mesh.Rod({0.31f, 0.36f, 0}, {0.5f, 0.36f, 0}, 0.31f, color, 16);
        });
    }

    void Token() {
        const auto facing = Facing();
        mesh.Cylinder({}, 0.5f, 0.14f, color, 18);
        mesh.Cylinder({}, 0.4f, 0.15f, color.Shaded(0.8f), 18);
        // Five kites make the star. Their last point lies 0.02 past the middle, so they overlap
        // there and leave no hole.
        mesh.Around(5, [&] { mesh.Slab({{-0.1f, 0.1f}, {0, 0.33f}, {0.1f, 0.1f}, {0, -0.02f}}, 0.15f, 0.04f, White); });
    }

    void Drill() {
        mesh.Cylinder({0, 0.45f, 0}, 0.26f, 0.42f, color);
        // The radius steps in and out on its way up from the point on the ground, which gives the
        // bit its ridges.
        mesh.Lathe({}, {{0, 0}, {0.13f, 0.14f}, {0.08f, 0.16f}, {0.21f, 0.3f}, {0.15f, 0.32f}, {0.28f, 0.46f}}, Chrome);
        mesh.Rod({-0.48f, 0.85f, 0}, {0.48f, 0.85f, 0}, 0.07f, Charcoal, 8);
    }

    void Wrench() {
        const auto leaning = mesh.Turned({-0.3f, 0.14f, 0}, {0, 0, 1}, -35);
        mesh.Box({}, {0.17f, 0.75f, 0.1f}, Chrome);
        mesh.Box({0, 0.1f, 0}, {0.22f, 0.42f, 0.15f}, color);
        mesh.Rod({0, 0, -0.06f}, {0, 0, 0.06f}, 0.14f, Chrome, 10);
        mesh.Taper({0, 0.66f, 0}, {0.17f, 0.18f, 0.13f}, {0.5f, 0.13f}, Chrome);
        mesh.Mirrored(
            [&] { mesh.Taper({0.17f, 0.84f, 0}, {0.16f, 0.24f, 0.13f}, {0.08f, 0.13f}, Chrome, {-0.03f, 0}); });
    }

    void Plans() {
        mesh.Rod({-0.55f, 0.1f, -0.05f}, {0.55f, 0.1f, -0.05f}, 0.1f, Cream, 10);
        const auto leaning = mesh.Turned({0, 0.1f, 0}, {1, 0, 0}, 15);
        mesh.Box({}, {1, 0.85f, 0.04f}, color);
        // The half turn repeats the drawing on the back of the sheet. The sheet is 0.04 thick, so
        // lines at -0.02 lie right on its face.
        mesh.Around(2, [&] {
            const auto line = [&](Vec2 from, Vec2 to) {
                mesh.Rod(Vec3(from, -0.02f), Vec3(to, -0.02f), 0.022f, White);
            };
            line({-0.32f, 0.2f}, {0.32f, 0.2f});
            line({-0.26f, 0.5f}, {0.26f, 0.5f});
            // Only the right half of the wall, roof and door is given. The two level lines above
            // already run across the middle and stay outside.
            mesh.Mirrored([&] {
                line({0.26f, 0.2f}, {0.26f, 0.5f});
                line({0.34f, 0.46f}, {0, 0.74f});
                line({0.07f, 0.2f}, {0.07f, 0.38f});
            });
        });
    }

    void Barricade() {
        mesh.Mirrored([&] {
            mesh.Box({0.38f, 0, 0}, {0.14f, 0.07f, 0.5f}, Slate);
            mesh.Box({0.38f, 0, 0}, {0.08f, 0.8f, 0.06f}, Grey);
            mesh.Ball({0.38f, 0.87f, 0}, 0.1f, Red);
        });
        for (const float height : {0.2f, 0.5f}) {
            // Lives outside the callback, so that the colour alternates from stripe to stripe, and
            // starts anew for each board. Both boards thus begin and end with the item's colour,
            // with dark stripes in the second, fourth and sixth place.
            bool isDark = false;
            mesh.Row(7, {-0.48f, height, 0}, {0.48f, height, 0}, [&] {
                // The stripes are as wide as their distance of 0.16, and all their tops shift by
                // the same 0.07, so they slant and still meet without gaps.
                mesh.Taper({}, {0.16f, 0.22f, 0.1f}, {0.16f, 0.1f}, std::exchange(isDark, !isDark) ? Charcoal : color,
                           {0.07f, 0});
            });
        }
    }

    void Camcorder() {
        mesh.Cylinder({0.1f, 0, 0}, 0.24f, 0.06f, Charcoal);
        mesh.Cylinder({0.1f, 0, 0}, 0.07f, 0.2f, Grey, 6);
        mesh.Box({0.12f, 0.2f, 0}, {0.66f, 0.44f, 0.38f}, color);
        // Deeper than the body by 0.015 on each side, so the one box shows as a panel on both
        // faces.
        mesh.Box({0.16f, 0.29f, 0}, {0.4f, 0.26f, 0.41f}, Sky);
        mesh.Rod({-0.42f, 0.42f, 0}, {-0.2f, 0.42f, 0}, 0.16f, Grey, 10);
        mesh.Rod({-0.52f, 0.42f, 0}, {-0.42f, 0.42f, 0}, 0.21f, Charcoal, 10);
        mesh.Rod({-0.53f, 0.42f, 0}, {-0.5f, 0.42f, 0}, 0.15f, Glass, 10);
        mesh.Row(2, {0, 0.64f, 0}, {0.32f, 0.64f, 0}, [&] { mesh.Box({}, {0.06f, 0.14f, 0.08f}, Charcoal); });
        mesh.Rod({-0.2f, 0.8f, 0}, {0.38f, 0.8f, 0}, 0.055f, Charcoal, 6);
        mesh.Ball({-0.22f, 0.8f, 0}, 0.07f, Red, 6);
    }

    void Padlock() {
        mesh.Box({}, {0.76f, 0.58f, 0.3f}, color);
        mesh.Box({0, 0.05f, 0}, {0.78f, 0.05f, 0.32f}, color.Shaded(0.8f));
        mesh.Rod({0, 0.37f, -0.16f}, {0, 0.37f, 0.16f}, 0.08f, Charcoal, 8);
        mesh.Box({0, 0.17f, 0}, {0.07f, 0.2f, 0.32f}, Charcoal);
        mesh.Mirrored([&] {
            mesh.Rod({0.24f, 0.55f, 0}, {0.24f, 0.83f, 0}, 0.065f, Chrome, 8);
            mesh.Rod({0.245f, 0.8f, 0}, {0.15f, 0.97f, 0}, 0.065f, Chrome, 8);
            // Crosses the middle by 0.01, so the two mirrored halves of the bow overlap at the
            // top.
            mesh.Rod({0.18f, 0.95f, 0}, {-0.01f, 1.02f, 0}, 0.065f, Chrome, 8);
        });
    }

    void Chest() {
        mesh.Box({}, {1.2f, 0.55f, 0.8f}, color);
        mesh.Taper({0, 0.58f, 0}, {1.22f, 0.26f, 0.82f}, {1.22f, 0.5f}, color.Shaded(1.12f));
        // Runs from 0.5 to 0.59 and so hides the slit between the body, which ends at 0.55, and
        // the lid, which starts at 0.58.
        mesh.Box({0, 0.5f, 0}, {1.25f, 0.09f, 0.85f}, Slate);
        mesh.Mirrored([&] {
            // The straps are deeper than both the body and the lid, so they stand out at the front
            // and the back.
            mesh.Box({0.42f, 0, 0}, {0.14f, 0.6f, 0.88f}, Chrome);
            mesh.Taper({0.42f, 0.6f, 0}, {0.14f, 0.27f, 0.88f}, {0.14f, 0.54f}, Chrome);
        });
        mesh.Box({0, 0.38f, -0.42f}, {0.22f, 0.28f, 0.1f}, Gold);
    }

    // Open to BuildItem, which builds it once a method has added its parts. The methods add to the
    // same mesh, so a builder serves for one item.
    MeshBuilder mesh;

private:
    /// A frame in which what would point up points at the viewer.
    MeshBuilder::Frame Facing() { return mesh.Turned({0, 0.5f, 0}, {1, 0, 0}, -90); }

    void Legs(float height, Color paint) {
        // One leg becomes four: mirroring adds the one at the other side, and the half turn
        // carries both from depth 0.24 to -0.24.
        mesh.Around(2, [&] { mesh.Mirrored([&] { mesh.Box({0.44f, 0, 0.24f}, {0.08f, height, 0.08f}, paint); }); });
    }

    Color color;
};

} // namespace

MeshPtr BuildItem(Item item, Color color) {
    ItemBuilder builder(color);
    // clang-format off
    switch (item) {
    // Adds no parts, so the mesh is built from nothing. With no default case, the same would
    // happen to a new item until it gets a line here.
    case Item::None:      break;
    case Item::Ore:       builder.Ore(); break;
    case Item::Crystals:  builder.Crystals(); break;
    case Item::Powder:    builder.Powder(); break;
    case Item::Ingots:    builder.Ingots(); break;
    case Item::Girder:    builder.Girder(); break;
    case Item::Planks:    builder.Planks(); break;
    case Item::Sack:      builder.Sack(); break;
    case Item::Drum:      builder.Drum(); break;
    case Item::Roll:      builder.Roll(); break;
    case Item::Panes:     builder.Panes(); break;
    case Item::Bucket:    builder.Bucket(); break;
    case Item::Bearing:   builder.Bearing(); break;
    case Item::Filter:    builder.Filter(); break;
    case Item::Mixer:     builder.Mixer(); break;
    case Item::Motor:     builder.Motor(); break;
    case Item::SawBlade:  builder.SawBlade(); break;
    case Item::Vise:      builder.Vise(); break;
    case Item::Table:     builder.Table(); break;
    case Item::Rack:      builder.Rack(); break;
    case Item::Tripod:    builder.Tripod(); break;
    case Item::Hydrant:   builder.Hydrant(); break;
    case Item::Boiler:    builder.Boiler(); break;
    case Item::Cooler:    builder.Cooler(); break;
    case Item::Disc:      builder.Disc(); break;
    case Item::Screw:     builder.Screw(); break;
    case Item::JetEngine: builder.JetEngine(); break;
    case Item::Propeller: builder.Propeller(); break;
    case Item::Wheel:     builder.Wheel(); break;
    case Item::Axle:      builder.Axle(); break;
    case Item::Token:     builder.Token(); break;
    case Item::Drill:     builder.Drill(); break;
    case Item::Wrench:    builder.Wrench(); break;
    case Item::Plans:     builder.Plans(); break;
    case Item::Barricade: builder.Barricade(); break;
    case Item::Camcorder: builder.Camcorder(); break;
    case Item::Padlock:   builder.Padlock(); break;
    case Item::Chest:     builder.Chest(); break;
    }
    // clang-format on
    return builder.mesh.Build();
}

} // namespace tramvik
