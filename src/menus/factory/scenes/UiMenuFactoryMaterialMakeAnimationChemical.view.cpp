/*
 * Builds the chemical hall once on a root object and wires its machines to animator triggers.
 * Parts that clips move are kept as local handles until their motions are registered, while the
 * tube filling, the glow and its bubbles are stored in the scene for its own methods to change.
 * The incoming belt's beat calls back to fill the tube, and the outgoing belt's beat calls back
 * about packing. The pour, the boiling and the fire each answer to triggers of their own.
 */
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationChemical.h"

#include "art/theme/Theme.h"
#include "menus/factory/scenes/FactoryHall.h"
#include "platform/canvas/Image.h"
#include "platform/particles/CanvasParticles.h"

namespace tramvik {

void CUiMenuFactoryMaterialMakeAnimationChemical::Build(GameObject& root) {
    using namespace machinery;
    using namespace palette;
    using kit::Motion;
    using Scene = CUiMenuFactoryMaterialMakeAnimationChemical;

    auto& scene = root.Add<Scene>();
    CFactoryHall hall(scene, {Color::Lerp(Teal, White, 0.68f), CFactoryHall::EWall::Tiles, Teal, Slate, "🧑‍🔬"});
    hall.Shelf({-450, 370}, {"🧪", "⚗️", "🧫"});
    hall.Shelf({-450, 290}, {"🔬", "🧴", "🧪"});
    hall.Window({470, 410}, {130, 60});

    // Draws a tank and hands back its gauge needle, so that the boiling motion can swing it later.
    // The centre at level / 2 - 66 keeps the bottom of the liquid at -66 for any level: 110 spans
    // -66 to 44, and 84 spans -66 to 18.
    const auto tank = [&](float x, Color color, float level) {
        const Prop body = hall.Back.Block({x, 282}, {84, 250}, Chrome, 36);
        const Prop glass = body.Flat({0, 24}, {44, 140}, DarkGlass, 20);
        glass.Block({0, level / 2 - 66}, {36, level}, color, 16);
        return Gauge(body, {0, 106}, 36);
    };
    Pipe(hall.Back, {{-260, 400}, {-260, 436}, {-130, 436}, {-70, 380}}, 16, Purple);
    Pipe(hall.Back, {{330, 400}, {330, 436}, {200, 436}}, 16, Orange);
    const Prop leftNeedle = tank(-260, Pink, 110);
    const Prop rightNeedle = tank(330, Yellow, 84);

    const float tubeX = CFactoryHall::OutgoingStops[0];
    Pipe(hall.Front, {{-25, 440}, {tubeX, 440}, {tubeX, 410}}, 18, Chrome);
    // Hidden until a pour fades it in. Its top at 282 lies above the funnel's lower edge at 274,
    // so no gap shows between them.
    const Prop stream = hall.Front.Joint({tubeX, 282}).Unseen();
    stream.Rod({0, 0}, {0, -56}, 10, Lime);
    hall.Front.Polygon({{tubeX - 8, 274}, {tubeX - 24, 300}, {tubeX + 24, 300}, {tubeX + 8, 274}}, Slate);
    const Prop tube = hall.Front.Block({tubeX, 356}, {56, 120}, White, 16).Flat({0, 0}, {44, 108}, DarkGlass, 12);
    scene.boilerTube = tube.Block({0, 0}, {44, 108}, Lime, 12);
    // Filling from the bottom makes a growing amount look like rising liquid; the tube starts
    // empty.
    scene.boilerTube->SetFillMethod(FillMethod::FromBottom);
    scene.boilerTube->SetFillAmount(0);
    for (const float y : {-30.f, -10.f, 10.f, 30.f}) {
        tube.Flat({12, y}, {16, 3}, White);
    }
    // The stream is fully visible from 0.2 to 3.7 seconds and gone at 4. Outgoing goods are
    // enabled at time 0, as the pour begins.
    hall.OnTrigger("TriggerLiquid", Motion("Pour", 4)
                                        .Fade(stream, {{0, 0}, {0.2f, 1}, {3.7f, 1}, {4, 0}})
                                        .Throb(stream, {0.6f, 1}, 10)
                                        .Event(0, &Scene::anim_EnableOutgoingMaterials));

    const Prop flask = hall.Front.Joint({-25, 330});
    flask.Block({0, 92}, {50, 50}, White, 4);
    flask.Disc({0, 0}, 182, White);
    const Prop inside = flask.Pane({0, 0}, {168, 168}, theme::Lighter(Sky, 0.45f), 84);
    // The liquid is 240 wide in a 168 pane, so rocking it does not bring its side edges into view.
    // The glow is a child with the same shape and therefore tilts with it.
    const Prop brew = inside.Joint();
    brew.Block({0, -52}, {240, 150}, Green, 0);
    scene.boilerGlow = brew.Block({0, -52}, {240, 150}, theme::Lighter(Lime, 0.1f), 0);
    scene.boilerGlow->SetAlpha(0);
    scene.boilerGlowParticles = inside.Emitter({0, -60}, Bubbles(White, 110));
    flask.Rod({-58, 26}, {-38, 54}, 10, White.WithAlpha(0.8f));
    flask.Block({0, 112}, {66, 20}, Purple, 6);

    const Prop stove = Casing(hall.Front, {-25, 188}, {256, 128}, Purple);
    stove.Block({0, 66}, {150, 16}, Charcoal, 6);
    const Prop burner = stove.Pane({26, 2}, {150, 80}, Charcoal, 14);
    const Prop fire = burner.Joint({0, -30}).Unseen();
    Motion flicker("Fire", 0.8f);
    for (const float x : {-51.f, -17.f, 17.f, 51.f}) {
        // Dividing x by 90 gives the flames different offsets, from about -0.57 to 0.57, so they
        // do not flicker in step.
        flicker.Throb(Flame(fire, {x, 0}, 62, Blue, theme::Lighter(Sky, 0.5f)), {1.1f, 0.75f}, 2, x / 90);
    }
    burner.Flat({0, -34}, {140, 12}, Grey, 4);
    const Prop hole = SignalLamp(stove, {-88, 2}, Lime, 42);
    hall.Between("TriggerHoleGlow", "TriggerHoleGlowStop",
                 Motion("Boil", 2.4f).Blink(hole, 2).Rock(brew, 7, 2).Rock(leftNeedle, 40).Rock(rightNeedle, 55, 3));

    // Fire has its own layer, so it can burn whatever the other machines do. Ignite grows the
    // flames from zero height and passes to the loop without a trigger, while TriggerLoopFire
    // enters the loop directly.
    const int fireLayer = hall.AddLayer();
    hall.Anim.AddState(
        Motion("Ignite", 0.5f).Show(fire).Scale(fire, {{0, {1, 0}}, {0.5f, {1, 1}, Ease::OutBack}}).Clip(), fireLayer);
    hall.AddLoop(flicker.Show(fire), fireLayer);
    hall.GoTo(CFactoryHall::RestState, "TriggerStopFire", fireLayer);
    hall.GoTo("Ignite", "TriggerIgniteFire", fireLayer);
    hall.GoTo("Fire", "TriggerLoopFire", fireLayer);
    hall.Anim.AddTransition("Ignite", "Fire", fireLayer);

    const auto stations = SFactoryBelt::Level(-600, -100);
    auto reagents = hall.IncomingBelt(stations);
    hall.Conveyor(reagents, stations.front(), stations.back());
    hall.WhileRunning(reagents.EachBeat(0.1f, &Scene::anim_FillLiquid).Motion);
    hall.WhileRunning(hall.OutgoingBelt().EachBeat(0.1f, &Scene::anim_TriggerPackingRoom).Motion);
    // Packing is a single run per trigger here, not a motion that loops with the belts.
    hall.OnTrigger("TriggerPackingRoom", hall.Packing());
}

} // namespace tramvik
