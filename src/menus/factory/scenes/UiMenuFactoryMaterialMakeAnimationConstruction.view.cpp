/*
 * Builds the construction hall: trolleys on an overhead rail, a mixer with a display, a silo and
 * two pistons over the outgoing belt. Emitters that the scene fires itself are stored in it, and
 * other parts are reached only through the motions registered here. Beats of the trolley motion
 * call back for sparks and the green glow, and beats of the outgoing belt ask for gravel. The
 * trigger and parameter names must match those the scene's start and stop methods use.
 */
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationConstruction.h"

#include "art/theme/Theme.h"
#include "menus/factory/scenes/FactoryHall.h"
#include "platform/particles/CanvasParticles.h"

namespace tramvik {

void CUiMenuFactoryMaterialMakeAnimationConstruction::Build(GameObject& root) {
    using namespace machinery;
    using namespace palette;
    using kit::Motion;
    using Scene = CUiMenuFactoryMaterialMakeAnimationConstruction;

    auto& scene = root.Add<Scene>();
    CFactoryHall hall(scene,
                      {Color::Lerp(Sky, White, 0.5f), CFactoryHall::EWall::Panels, Orange, Grey, "👷‍♀️"});
    for (const float x : {-520.f, -400.f, -280.f}) {
        hall.Back.Flat({x, 215}, {7, 190}, Grey);
    }
    hall.Back.Rod({-520, 130}, {-400, 250}, 5, Grey);
    hall.Back.Rod({-280, 130}, {-400, 250}, 5, Grey);
    hall.Back.Block({-400, 252}, {280, 10}, Wood, 2);
    for (const Vec2& at : {Vec2(-400, 152), Vec2(-346, 152), Vec2(-373, 200)}) {
        hall.Back.Icon(at, 58, "🧱");
    }
    hall.Back.Icon({-262, 156}, 68, "🚧");
    hall.Window({470, 410}, {130, 60}, "🏗️");

    WarningStripes(hall.Back, {-330, 432}, {560, 14});
    // Four stops lie 155 apart at one height; the last is lower, at 220, where the load drops
    // towards the mixer's funnel.
    auto trolleys = hall.IncomingBelt({{{-620, 352}, {-465, 352}, {-310, 352}, {-155, 352}, {-100, 220}}});
    for (const Prop carriage : trolleys.Carriages) {
        // These heights are on the same scale as the rail, not relative to the load: the wheels at
        // 440 sit on the stripes at 432.
        carriage.Rod({0, 424}, {0, 398}, 4, Charcoal);
        // The side factor mirrors the claw, its arms reaching x = -32 and x = 32.
        for (const float side : {-1.f, 1.f}) {
            carriage.Rod({0, 400}, {side * 32, 384}, 6, Slate);
            carriage.Rod({side * 32, 384}, {side * 34, 356}, 6, Slate);
            carriage.Disc({side * 15, 440}, 18, Charcoal).Disc({0, 0}, 7, Chrome);
        }
        carriage.Block({0, 424}, {52, 20}, Red, 5);
        // Emitters are added in carriage order, so an index into trolleySparks means the same slot
        // as an index into the belt. The scene relies on this when it skips the inactive slot.
        scene.trolleySparks.push_back(carriage.Emitter({0, 436}, Sparks(Yellow)).Turned(110));
    }
    trolleys.EachBeat(0.8f, &Scene::anim_TriggerRandomTrolleySparks)
        .EachBeat(1.15f, &Scene::anim_TriggerGreenGlowInHole);
    // A trigger starts this motion and a speed parameter pauses it, so the trolleys can halt in
    // mid-journey and go on from there.
    hall.Driven("triggerTrolleyStart", "trolleyAnimSpeed", trolleys.Motion);
    Casing(hall.Front, {-84, 408}, {96, 130}, Slate).Icon({0, -6}, 48, "⚠️");

    scene.smoke = hall.Back.Emitter({50, 392}, Smoke(White));
    Chimney(hall.Back, {50, 290}, 100, Red);
    scene.greenGlowFromHole = hall.Front.Emitter({-120, 300}, Splash(Lime));
    hall.Front.Polygon({{-160, 260}, {-206, 310}, {-34, 310}, {-60, 260}}, Slate);
    hall.Front.Block({-120, 310}, {184, 14}, Charcoal, 5);
    const Prop mixer = Casing(hall.Front, {-46, 200}, {296, 152}, Yellow);
    mixer.Disc({-70, 0}, 132, Charcoal);
    const Prop drum = mixer.Joint({-70, 0});
    drum.Disc({0, 0}, 118, White);
    // Each bar runs through the centre, so three bars at 60 degree steps look like six blades.
    for (const float degrees : {0.f, 60.f, 120.f}) {
        drum.Flat({0, 0}, {112, 20}, Terracotta, 6).Turned(degrees);
    }
    drum.Disc({0, 0}, 52, Slate).Disc({0, 0}, 30, Charcoal);
    const Prop gear = Gear(mixer, {28, -38}, 58, Slate);
    const Prop pinion = Gear(mixer, {74, -44}, 42, Red);
    // Whole turns per 2.4 seconds bring the wheels back to their starting angle, so the loop has
    // no jump. The gear's opposite sign makes it turn against its neighbours.
    hall.Between("triggerWheelsStart", "triggerWheelsStop",
                 Motion("Wheels", 2.4f).Spin(drum, 1).Spin(gear, -2).Spin(pinion, 3));
    const int display = hall.Display(mixer, {66, 30}, {104, 48}, {"DisplayStart", "DisplayLoop", "DisplayStop"});
    hall.GoTo("DisplayStop", "triggerDisplayStop", display);
    hall.GoTo("DisplayStart", "triggerDisplayStart", display);
    // Entering the loop directly lets a resumed production skip the switching-on part.
    hall.GoTo("DisplayLoop", "triggerDisplayLoop", display);

    const float siloX = CFactoryHall::OutgoingStops[0];
    // The gravel waits unseen at the silo's spout, whose lower edge is at 370 - 84 = 286, and
    // falls from 300 to 216 when triggered.
    const Prop gravel = hall.Front.Joint({siloX, 300}).Unseen();
    for (const Vec2& at : {Vec2(-7, 0), Vec2(8, 9), Vec2(-2, 20), Vec2(6, -10)}) {
        // The angle comes from the offset, so the stones lie differently: x = -7 gives -35 degrees
        // and x = 8 gives 40.
        gravel.Block(at, {13, 13}, Rock, 4).Turned(at.x * 5);
    }
    const Prop silo = hall.Front.Joint({siloX, 370});
    silo.Polygon({{-14, -84}, {-48, -30}, {48, -30}, {14, -84}}, Concrete);
    silo.Block({0, 26}, {96, 116}, White, 10).Flat({0, -20}, {96, 20}, Orange);
    hall.OnTrigger("triggerContainerStart", Motion("Gravel", 0.45f)
                                                .Show(gravel)
                                                .Move(gravel, {{0, {0, 0}}, {0.45f, {0, -84}, Ease::InQuad}})
                                                .Rock(silo, 1.5f, 3));

    Motion tamping("Pistons", SFactoryBelt::Beat);
    for (const float x : {CFactoryHall::OutgoingStops[1], CFactoryHall::OutgoingStops[2]}) {
        const Prop piston = hall.Front.Joint({x, 290});
        piston.Block({0, 40}, {18, 76}, Chrome, 2);
        piston.Block({0, 0}, {62, 18}, Charcoal, 5);
        hall.Front.Block({x, 340}, {44, 50}, Slate, 5);
        // The second piston follows 0.14 seconds behind: the first is down at 0.15 and up at 0.5,
        // the second at 0.29 and 0.64.
        const float late = x > CFactoryHall::OutgoingStops[1] ? 0.14f : 0;
        tamping.Move(piston, {{late, {0, 0}}, {late + 0.15f, {0, -44}, Ease::InCubic}, {late + 0.5f, {0, 0}}});
    }
    hall.Back.Block({325, 260}, {14, 200}, Slate, 2);
    WarningStripes(Casing(hall.Front, {325, 372}, {184, 44}, Orange), {0, 0}, {132, 14});
    const int pistons = hall.AddLayer();
    hall.AddLoop(tamping, pistons);
    // RunOut moves nothing. It exists for its event at 0.4 seconds, which is why the stop trigger
    // leads here and not straight to rest.
    hall.Anim.AddState(Motion("RunOut", 0.4f).Event(0.4f, &Scene::anim_OnLastAnimComplete).Clip(), pistons);
    hall.GoTo("RunOut", "triggerPistonsStop", pistons);
    hall.GoTo("Pistons", "triggerPistonsStart", pistons);

    // The callback comes just after the start of a beat, and the scene decides whether gravel
    // really falls.
    hall.Between("triggerBeltToPackingRoomStart", "triggerBeltToPackingRoomStop",
                 hall.OutgoingBelt().EachBeat(0.02f, &Scene::anim_TriggerMaterialFromContainer).Motion);
    hall.WhileRunning(hall.Packing());
}

} // namespace tramvik
