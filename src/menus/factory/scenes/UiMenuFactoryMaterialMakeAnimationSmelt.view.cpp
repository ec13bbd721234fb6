/*
 * Builds the smelting hall and wires its chain of motions. Ore climbs the belt and drops into the
 * furnace; tapping the furnace then sets off the ladle's pour through an event, and the outgoing
 * belt sets off the press on each beat. Fire, belts and packing are loops that run with
 * production, while tapping, pouring and pressing are single motions started by triggers. Particle
 * emitters are stored in the scene, which plays them when loads are set or the press lands.
 */
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationSmelt.h"

#include "art/theme/Theme.h"
#include "menus/factory/scenes/FactoryHall.h"
#include "platform/particles/CanvasParticles.h"

namespace tramvik {

void CUiMenuFactoryMaterialMakeAnimationSmelt::Build(GameObject& root) {
    using namespace machinery;
    using namespace palette;
    using kit::Motion;
    using Scene = CUiMenuFactoryMaterialMakeAnimationSmelt;

    auto& scene = root.Add<Scene>();
    CFactoryHall hall(scene,
                      {Color::Lerp(Brick, Cream, 0.42f), CFactoryHall::EWall::Bricks, Slate, Asphalt, "🧑‍🏭"});
    hall.Window({-450, 385}, {150, 96});
    hall.Window({470, 410}, {130, 60});
    hall.HangingLamp(-300);
    Barrel(hall.Back, {-330, 124}, Blue);

    // Three steps climb 53 each per 130 across, then the ore falls from (-220, 374) to (-100,
    // 280). The furnace's rim is centred at 124 + 196 = 320, so the ore ends below it, inside the
    // body.
    auto ore = hall.IncomingBelt({{{-610, 215}, {-480, 268}, {-350, 321}, {-220, 374}, {-100, 280}}});
    hall.Conveyor(ore, {-610, 215}, {-205, 380});
    hall.WhileRunning(ore.Motion);

    const Color melt = theme::Lighter(Orange, 0.1f);
    const Prop heat = hall.Back.Glow({-100, 345}, {230, 130}, Yellow.WithAlpha(0.75f)).Unseen();
    const Prop furnace = hall.Front.Joint({-100, 124});
    scene.materialSplashIntoMoltenMaterial = furnace.Emitter({0, 205}, Splash(melt));
    // The melt reaches up to 219 and the rim added later only to 207, which leaves a glowing strip
    // above the rim.
    furnace.Block({0, 208}, {140, 22}, melt, 11);
    furnace.Polygon({{-122, 0}, {-122, 110}, {-76, 196}, {76, 196}, {122, 110}, {122, 0}}, Maroon);
    furnace.Block({0, 196}, {176, 22}, Charcoal, 6);
    const Prop band = furnace.Block({0, 112}, {256, 18}, Charcoal, 6);
    // Nine rivets from -108 to 108; the steps are whole numbers, so the last one is met exactly.
    for (float x = -108; x <= 108; x += 27) {
        band.Disc({x, 0}, 6, Grey);
    }
    const Prop needle = Gauge(furnace, {0, 154}, 48);
    furnace.Flat({0, 52}, {156, 88}, Charcoal, 26);
    const Prop firebox = furnace.Pane({0, 52}, {140, 72}, Maroon.Shaded(0.4f), 20);
    firebox.Glow({0, -36}, {150, 40}, Red);
    // One joint holds all flames, so showing it lights the whole fire.
    const Prop fire = firebox.Joint().Unseen();
    fire.Glow({0, -14}, {160, 90}, Orange);
    Motion burning("Burning", 1.2f);
    // The outer pair comes first and is lower, 84 - 24 = 60 against 74 for the inner pair. `x /
    // 70` gives each flame its own phase, so they don't throb in step.
    for (const float x : {-48.f, 48.f, -20.f, 20.f}) {
        burning.Throb(Flame(fire, {x, -40}, 84 - std::abs(x) / 2, Red, Yellow), {1.1f, 0.72f}, 3, x / 70);
    }
    for (const float x : {-35.f, 0.f, 35.f}) {
        furnace.Flat({x, 52}, {6, 76}, Charcoal);
    }
    // The glow begins and ends the loop at 0.6, so the restart doesn't flicker.
    hall.WhileRunning(burning.Show(fire).Fade(heat, {{0, 0.6f}, {0.6f, 1}, {1.2f, 0.6f}}).Rock(needle, 35, 2));
    scene.materialTrashParticles = hall.Back.Emitter({-252, 190}, Chips(Slate)).Turned(50);
    hall.Back.Rod({-220, 200}, {-252, 186}, 22, Charcoal);
    hall.Back.Polygon({{-300, 124}, {-308, 158}, {-236, 158}, {-244, 124}}, Grey);

    // The melt runs from the spout into the ladle, which goes down and tips it into the mould.
    hall.Front.Flat({108, 350}, {6, 220}, Charcoal);
    const Prop tapping = hall.Front.Joint({58, 322}).Unseen();
    tapping.Rod({0, 0}, {0, -30}, 11, melt);
    tapping.Rod({-70, 16}, {0, 3}, 10, melt);
    hall.Front.Rod({-20, 328}, {46, 316}, 14, Charcoal);
    // Stands beside the ladle rather than in it, so the stream stays vertical while the ladle
    // tips. It falls 50 from 290 to 240, just under the mould's top at 184 + 60 = 244.
    const Prop pour = hall.Front.Joint({34, 290}).Unseen();
    pour.Rod({0, 0}, {0, -50}, 12, melt);
    const Prop lift = hall.Front.Joint({62, 282});
    lift.Rod({0, 0}, {46, 0}, 8, Charcoal);
    // A joint of its own lets the ladle tip while the lift arm stays level.
    const Prop ladle = lift.Joint();
    const Prop ladleMelt = ladle.Block({0, 18}, {50, 14}, melt, 7).Unseen();
    ladle.Polygon({{-20, -20}, {-30, 18}, {30, 18}, {20, -20}}, Slate);
    ladle.Disc({0, 0}, 10, Chrome);
    const Prop mould = Casing(hall.Front, {62, 184}, {100, 120}, Slate);
    const Prop mouldGlow = SignalLamp(mould, {0, 18}, Orange, 34);
    Vent(mould, {0, -28}, 56, 3);
    // The event at 0.8 s asks for the pour while the stream from the furnace is still showing; it
    // fades out between 1 and 1.2 s.
    hall.OnTrigger("TriggerLavaFromBoiler", Motion("Tapping", 1.2f)
                                                .Fade(tapping, {{0, 0}, {0.15f, 1}, {1, 1}, {1.2f, 0}})
                                                .Event(0.8f, &Scene::anim_TriggerElevator));
    // The times interlock: the lift is up at 1 s, the ladle fully tipped at 1.4, and the stream
    // visible from 1.25 to 2.25. The ladle's melt is gone by 2.2, before it is upright again at
    // 2.7. Raised by 14 and turned by 62 degrees, its lip comes to about `x` 32, next to the
    // stream at 34.
    hall.OnTrigger("TriggerLavaOnElevator",
                   Motion("Pouring", 3.2f)
                       .Fade(ladleMelt, {{0, 1}, {1.8f, 1}, {2.2f, 0}})
                       .Move(lift, {{0.4f, {0, 0}}, {1, {0, 14}}, {2.6f, {0, 14}}, {3.2f, {0, 0}}})
                       .Turn(ladle, {{0.9f, 0}, {1.4f, 62}, {2.2f, 62}, {2.7f, 0}})
                       .Fade(pour, {{1.25f, 0}, {1.4f, 1}, {2.1f, 1}, {2.25f, 0}})
                       .Fade(mouldGlow, {{1.3f, 0}, {1.8f, 1}, {3.2f, 0}}));

    // The press stands over the second outgoing stop; ram, columns, casing and sparks all take
    // their place from this.
    const float pressX = CFactoryHall::OutgoingStops[1];
    const Prop ram = hall.Front.Joint({pressX, 306});
    ram.Block({0, 50}, {26, 90}, Chrome, 2);
    WarningStripes(ram.Block({0, 0}, {88, 30}, Charcoal, 5), {0, 2}, {80, 14});
    for (const float side : {-1.f, 1.f}) {
        hall.Back.Block({pressX + side * 58, 270}, {16, 190}, Slate, 2);
    }
    Vent(Casing(hall.Front, {pressX, 378}, {148, 76}, Orange), {0, 0}, 80, 3);
    Pipe(hall.Back, {{pressX, 410}, {pressX, 462}}, 18, Grey);
    scene.materialSparksFromPress = hall.Front.Emitter({pressX, 226}, Sparks(Yellow));
    // The ram drops 58 in 0.14 s and the sparks fly at that very moment. Its underside is then at
    // 306 - 58 - 15 = 233, just above the emitter at 226. Change stroke and event time together.
    hall.OnTrigger("TriggerHydraulicPress",
                   Motion("Press", 0.7f)
                       .Move(ram, {{0, {0, 0}}, {0.14f, {0, -58}, Ease::InCubic}, {0.28f, {0, -58}}, {0.7f, {0, 0}}})
                       .Event(0.14f, &Scene::anim_PlaySparksFromPress));

    auto goods = hall.OutgoingBelt();
    // The press event repeats on every beat, the push sound comes once per run of the motion. Both
    // must be added before the motion is passed on below.
    goods.EachBeat(0.02f, &Scene::anim_TriggerHydraulicPress)
        .Motion.Event(SFactoryBelt::Rest, &Scene::anim_PlayPushSound);
    hall.WhileRunning(goods.Motion);
    hall.WhileRunning(hall.Packing());
}

} // namespace tramvik
