#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationWood.h"

#include "art/theme/Theme.h"
#include "menus/factory/scenes/FactoryHall.h"
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeSounds.h"
#include "platform/particles/CanvasParticles.h"

namespace tramvik {

void CUiMenuFactoryMaterialMakeAnimationWood::Build(GameObject& root) {
    using namespace machinery;
    using namespace palette;
    using kit::Motion;
    using Scene = CUiMenuFactoryMaterialMakeAnimationWood;

    auto& scene = root.Add<Scene>();
    using Sounds = CUiMenuFactoryMaterialMakeSoundsWood;
    constexpr float Beat = SFactoryBelt::Beat;
    root.Add<Sounds>();
    CFactoryHall hall(scene, {Color::Lerp(Wood, Cream, 0.5f), CFactoryHall::EWall::Planks, Green, Brown, "🧔"});
    hall.Window({-470, 392}, {140, 84}, "🌲");
    hall.Window({440, 405}, {170, 64}, "🌲");
    hall.HangingLamp(230);
    const auto machine = [&](int number, const Motion& loop) -> AnimatorState& {
        return hall.Between(MachineTrigger(number, "Start"), MachineTrigger(number, "End"), loop);
    };
    const auto stations = SFactoryBelt::Level(-600, -100);

    hall.Back.Block({stations[1].x, 240}, {14, 130}, Needle, 2);
    const Prop barker = Gear(hall.Front, {stations[1].x, 268}, 66, Grey);
    hall.Front.Block({stations[1].x, 298}, {86, 34}, Green, 14);
    machine(1, Motion("Barker", Beat).Spin(barker, -1.5f));

    hall.Back.Block({stations[2].x, 270}, {14, 190}, Needle, 2);
    const Prop clamp = hall.Front.Joint({stations[2].x, 290});
    clamp.Block({0, 36}, {16, 70}, Chrome, 2);
    clamp.Block({0, 0}, {64, 16}, Charcoal, 4);
    Casing(hall.Front, {stations[2].x, 348}, {56, 70}, Yellow);
    machine(2, Motion("Clamp", Beat)
                   .Move(clamp, {{0, {0, 0}}, {0.15f, {0, -46}, Ease::InCubic}, {0.35f, {0, -46}}, {0.7f, {0, 0}}})
                   .Event(0.12f, &Sounds::anim_PlayPiston1Sound));

    const Prop sawArm = hall.Front.Joint({-110, 380});
    const Vec2 axle{stations[3].x + 110, -50};
    const Prop blade = SawBlade(sawArm, axle, 148);
    sawArm.Rod({0, 0}, axle, 22, Red).Disc({glm::length(axle) / 2, 0}, 12, Chrome);
    ParticleSettings dust = Chips(Cream);
    dust.loop = true;
    dust.bursts = {{0, 6}};
    scene.sawDust = hall.Front.Emitter({stations[3].x - 14, 226}, dust).Turned(35);
    hall.OnTrigger("TriggerSaw", Motion("Cut", 0.9f)
                                     .Turn(sawArm, {{0, 0}, {0.22f, 22}, {0.45f, 26}, {0.9f, 0}})
                                     .Event(0.12f, &Scene::anim_PlaySawDust)
                                     .Event(0.55f, &Scene::anim_StopSawDust));

    scene.smoke = hall.Back.Emitter({50, 420}, Smoke(White));
    Chimney(hall.Back, {50, 330}, 86, Charcoal);
    Casing(hall.Front, {-104, 364}, {60, 84}, Needle);
    const Prop planer = Casing(hall.Front, {-20, 230}, {240, 212}, Green);
    planer.Rod({-48, 86}, {58, 62}, 5, Charcoal);
    planer.Rod({-48, -6}, {58, 14}, 5, Charcoal);
    const Prop bigPulley = Wheel(planer, {-52, 40}, 96, Yellow);
    const Prop smallPulley = Wheel(planer, {60, 38}, 52, Yellow);
    const Prop store = planer.Flat({-26, -58}, {150, 70}, Needle.Shaded(0.5f), 10);
    for (const Vec2& at :
         {Vec2(-51, -15), Vec2(-17, -15), Vec2(17, -15), Vec2(51, -15), Vec2(-34, 14), Vec2(0, 14), Vec2(34, 14)}) {
        store.Disc(at, 33, Brown).Disc({0, 0}, 26, Sand).Ring({0, 0}, 15, 2, Wood);
    }
    hall.Between("TriggerLightsGreen", "TriggerLightsIdle",
                 Motion("Lights", Beat)
                     .Blink(SignalLamp(planer, {84, -40}, Lime))
                     .Blink(SignalLamp(planer, {84, -72}, Lime), 1, 0.5f));
    const Prop warningLight = Beacon(hall.Front, {-20, 338}, Orange);
    scene.warningLightsWrapper = warningLight;
    hall.Always(Motion("Warning", 0.8f).Blink(warningLight));
    machine(3, Motion("Planer", Beat)
                   .Spin(bigPulley, 1)
                   .Spin(smallPulley, 2)
                   .Spin(blade, 2)
                   .Event(0, &Sounds::anim_PlaySawLoop))
        .OnExit(Bind(&scene, [&scene](Animator&) { scene.sounds->StopLoopedSound(EAudioSound::Wood_Saw); }));

    const float drillX = CFactoryHall::OutgoingStops[0];
    hall.Back.Block({drillX + 40, 260}, {14, 170}, Needle, 2);
    const Prop drill = hall.Front.Joint({drillX, 300});
    drill.Polygon({{0, -34}, {-8, -16}, {-8, 30}, {8, 30}, {8, -16}}, Chrome);
    scene.smokeFromSmallMachine = hall.Back.Emitter({drillX + 20, 360}, Smoke(Cream));
    Vent(Casing(hall.Front, {drillX + 12, 332}, {92, 58}, Orange), {0, 0}, 44, 2);
    scene.splintersFromSmallMachine = hall.Front.Emitter({drillX, 226}, Chips(Wood));
    machine(4, Motion("Drill", Beat)
                   .Move(drill, {{0, {0, -24}}, {0.25f, {0, -42}}, {0.55f, {0, 0}}, {1, {0, 0}}, {Beat, {0, -24}}})
                   .Throb(drill, {0.5f, 1}, 10)
                   .Event(0.3f, &Sounds::anim_PlayPiston2Sound, true)
                   .Event(1, &Sounds::anim_PlayPiston2Sound, false));

    const Prop sander = hall.Front.Joint({325, 256});
    sander.Rod({-52, 0}, {52, 0}, 40, Terracotta);
    const Prop leftDrum = Wheel(sander, {-52, 0}, 32, Chrome);
    const Prop rightDrum = Wheel(sander, {52, 0}, 32, Chrome);
    sander.Block({0, 22}, {60, 48}, Green);
    hall.Back.Rod({325, 290}, {440, 320}, 12, Needle);
    machine(5, Motion("Sander", Beat).Spin(leftDrum, -3).Spin(rightDrum, -3).Sway(sander, {0, 4}, 4));

    auto logs = hall.IncomingBelt(stations);
    hall.Conveyor(logs, stations.front(), stations.back());
    hall.Driven("TriggerIncomingMaterialLinesStart", "IncomingMaterialLinesAnimSpeed", logs.Motion);
    hall.Driven("TriggerOutgoingMaterialLinesStart", "OutgoingMaterialLinesAnimSpeed", hall.OutgoingBelt().Motion);
    hall.WhileRunning(hall.Packing());
}

} // namespace tramvik
