/*
 * Builds the forge: a steam hammer in the middle, a scanner over each belt, and gears that turn
 * while production runs. Hammer parts hang from one joint, so a strike can shake the whole
 * machine. Strikes, scans and packing are single runs started by triggers, whereas the lights loop
 * between an on and an off trigger. Events on the two belts report back to the scene, which
 * decides about the scans.
 */
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationForge.h"

#include "art/theme/Theme.h"
#include "menus/factory/scenes/FactoryHall.h"
#include "platform/particles/CanvasParticles.h"

namespace tramvik {

void CUiMenuFactoryMaterialMakeAnimationForge::Build(GameObject& root) {
    using namespace machinery;
    using namespace palette;
    using kit::Motion;
    using Scene = CUiMenuFactoryMaterialMakeAnimationForge;

    auto& scene = root.Add<Scene>();
    CFactoryHall hall(scene, {Color::Lerp(Slate, Concrete, 0.45f), CFactoryHall::EWall::Bricks, Navy, Charcoal, "👷"});
    hall.Window({-320, 385}, {150, 90});
    hall.Window({400, 405}, {130, 64});
    hall.Shelf({-480, 370}, {"🔧", "🔨"});
    hall.HangingLamp(270);

    // Builds one scanner and binds it to its own trigger. The ray widens from 16 to 92 on its way
    // down, is fully visible from 0.1 to 0.45 seconds, and swings as it shines.
    const auto scanner = [&](float x, Color light, const char* trigger) {
        hall.Back.Block({x, 250}, {14, 150}, Navy, 2);
        const Prop ray = hall.Front.Joint({x, 300}).Unseen();
        ray.Polygon({{-8, 0}, {8, 0}, {46, -120}, {-46, -120}}, light.WithAlpha(0.45f));
        ray.Rod({0, 0}, {0, -118}, 4, White);
        const Prop eye = SignalLamp(Casing(hall.Front, {x, 316}, {76, 44}, Yellow), {0, -4}, light);
        hall.OnTrigger(
            trigger,
            Motion("Scan", 0.6f).Fade(ray, {{0, 0}, {0.1f, 1}, {0.45f, 1}, {0.6f, 0}}).Rock(ray, 13).Show(eye));
    };
    scanner(-475, Teal, "Ray1");
    scanner(CFactoryHall::OutgoingStops[1], Lime, "Ray2");

    const Prop bigGear = Gear(hall.Back, {-170, 322}, 124, Gold);
    const Prop smallGear = Gear(hall.Back, {-228, 254}, 70, Terracotta);
    const Prop flywheel = Wheel(hall.Back, {112, 330}, 132, Red);
    // The small gear turns the other way and 1.75 times as fast, close to the size ratio 124 / 70
    // = 1.77, so the two seem to mesh.
    hall.WhileRunning(Motion("Drive", 4.8f).Spin(bigGear, 1).Spin(smallGear, -1.75f).Spin(flywheel, 3));
    scene.smokeOnFactoryActive = hall.Back.Emitter({140, 428}, Smoke(Concrete));
    Pipe(hall.Back, {{60, 415}, {140, 415}, {140, 432}}, 20, Grey);

    const Prop hammer = hall.Front.Joint({-25, 124});
    hammer.Flat({0, 205}, {170, 170}, Charcoal);
    const Prop heat = hammer.Glow({0, 178}, {150, 100}, Orange).Unseen();
    const Prop ram = hammer.Joint({0, 246});
    ram.Block({0, 60}, {28, 90}, Chrome, 2);
    ram.Block({0, 0}, {92, 48}, Grey, 7).Flat({0, -18}, {92, 12}, Chrome, 4);
    hammer.Polygon({{-36, 124}, {-20, 150}, {20, 150}, {36, 124}}, Grey);
    hammer.Polygon({{-38, 144}, {-72, 164}, {50, 164}, {50, 144}}, Concrete);
    // The joint lies at the billet's bottom edge, so flattening keeps it on the anvil and lowers
    // only its top.
    const Prop billet = hammer.Joint({0, 164}).Unseen();
    billet.Block({0, 10}, {50, 20}, theme::Lighter(Orange, 0.25f), 7);
    for (const float x : {-92.f, 92.f}) {
        hammer.Block({x, 205}, {30, 180}, Blue.Shaded(0.85f), 2);
    }
    const Prop head = Casing(hammer, {0, 304}, {230, 62}, Blue);
    const auto lights = LampRow(head, {0, 0}, 6, Yellow, 28);
    const Prop base = Casing(hammer, {0, 62}, {256, 126}, Blue);
    WarningStripes(base, {0, 40}, {206, 16});
    const Prop needle = Gauge(base, {-72, -14}, 52);
    Vent(base, {30, -14}, 110, 4);
    const Prop redLight = Beacon(hammer, {134, 124}, Red);
    scene.sparksDuringMaterialTransformation = hammer.Emitter({0, 178}, Sparks(Yellow));

    // Billet and heat are hidden at rest and appear only while the lights are on.
    hall.Between(
        "LightsOn", "LightsOff",
        Motion("Lights", 1.2f).Chase(lights).Rock(needle, 50).Show(billet).Fade(heat, {{0, 0.9f}, {1.2f, 0.35f}}));
    // Kept apart from the other lights because a stalled production shows the red one alone.
    hall.Between("RedLightOn", "RedLightOff", Motion("RedLight", 0.9f).Blink(redLight));
    // The ram's lower edge drops from 222 to 174. The billet is 20 high from 164, and at half
    // height its top is also 174, so the two just touch. The squash spans the impact at 0.07, and
    // the machine jolts by 4 right after it. Changing the stroke means changing the squash too.
    hall.OnTrigger("Dispenser",
                   Motion("Strike", 1)
                       .Move(ram, {{0, {0, 0}}, {0.07f, {0, -48}, Ease::InQuad}, {0.3f, {0, -48}}, {1, {0, 0}}})
                       .Scale(billet, {{0.04f, {1, 1}}, {0.08f, {1.6f, 0.5f}}, {0.7f, {1.6f, 0.5f}}, {1, {1, 1}}})
                       .Move(hammer, {{0.07f, {0, 0}}, {0.11f, {0, -4}}, {0.25f, {0, 0}}}));
    hall.OnTrigger("PackingRoom", hall.Packing());

    const auto stations = SFactoryBelt::Level(-600, -100);
    auto steel = hall.IncomingBelt(stations);
    hall.Conveyor(steel, stations.front(), stations.back());
    // The first scan is requested 0.1 seconds before the beat ends.
    hall.WhileRunning(steel.EachBeat(SFactoryBelt::Beat - 0.1f, &Scene::anim_TriggerRay1).Motion);
    // Asks again on every pass of the belt, so the second scanner joins in soon after goods are
    // allowed out.
    hall.WhileRunning(hall.OutgoingBelt().Motion.Event(SFactoryBelt::Rest, &Scene::anim_EnableRay2Animation));
}

} // namespace tramvik
