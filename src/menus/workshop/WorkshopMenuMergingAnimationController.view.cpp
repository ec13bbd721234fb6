/*
 * Assembles the machine in code: the controller and animator go on the root, parts are placed
 * around its middle, and the movements of those parts are gathered in one motion that becomes the
 * looping working clip. The emitters and animator stored on the controller here are what
 * SetWorking later switches.
 */
#include "menus/workshop/WorkshopMenuMergingAnimationController.h"

#include "art/kit/Kit.h"
#include "art/kit/Machinery.h"
#include "art/kit/Motion.h"
#include "art/kit/Rays.h"
#include "art/models/Palette.h"
#include "platform/animation/Animator.h"
#include "platform/particles/CanvasParticles.h"

namespace tramvik {

namespace {

ParticleSettings MergeGlitter() {
    // Seven a second, each living 0.8 to 1.3 seconds, keeps roughly seven glitters alive at once.
    return {.rateOverTime = 7,
            .shape = {.kind = EmitterShape::Kind::Circle, .radius = 80},
            .life = {0.8f, 1.3f},
            .speed = {30.f, 70.f},
            .size = {22.f, 40.f},
            .colorOverLife = Gradient::Fade(0.2f, 0.6f),
            .sprite = IconSprite("✨")};
}

} // namespace

CWorkshopMenuMergingAnimationController& CWorkshopMenuMergingAnimationController::Build(GameObject& root) {
    using namespace machinery;
    using namespace palette;

    auto& controller = root.Add<CWorkshopMenuMergingAnimationController>();
    kit::Node(root).Size(0, 0).At(anchor::Center);
    controller.animator = root.Add<Animator>();
    const Prop machine(root);
    kit::Motion working(WorkingState, 4);

    const Prop rays = machine.Joint(Chamber).Unseen();
    kit::Rays(rays.Object(), 640, theme::Sand);
    working.Show(rays).Spin(rays, 0.25f);

    machine.Block({0, -216}, {1400, 70}, Wood, 0);
    controller.steam = machine.Emitter({228, 128}, Smoke(White));
    Pipe(machine, {{100, 20}, {228, 20}, {228, 50}}, 22, Grey);
    Chimney(machine, {228, 44}, 80, Slate);
    // The signs set the smaller gears against the largest one, and they turn faster: 84 at -1.5
    // and 92 at -1.25 beside 124 at 1.
    working.Spin(Gear(machine, {-142, 128}, 124, Orange), 1)
        .Spin(Gear(machine, {-222, 66}, 84, Grey), -1.5f)
        .Spin(Gear(machine, {136, 142}, 92, Yellow), -1.25f);
    for (const float side : {-1.f, 1.f}) {
        // With side at -1 the pipe climbs from (-150, -60) to (-150, -12), then turns inward to
        // (-100, -12).
        Pipe(machine, {{side * InletPitch, -60}, {side * InletPitch, -12}, {side * 100, -12}}, 26, Chrome);
    }
    Pipe(machine, {{0, -60}, {0, 0}}, 26, Chrome);

    const Prop casing = Casing(machine, Chamber, {248, 212}, Blue);
    const Prop glow = casing.Block({0, 0}, {180, 184}, Navy, 26).Joint().Unseen();
    glow.Glow({0, 0}, {190, 190}, Lamp);
    working.Blink(glow, 2);

    const Prop console = Casing(machine, Console, {560, 152}, Chrome);
    working.Rock(Gauge(console, {-244, 0}), 50, 5);
    std::vector<Prop> lamps;
    for (const float y : {-30.f, 0.f, 30.f}) {
        lamps.push_back(SignalLamp(console, {244, y}, Lime));
    }
    working.Chase(lamps, 4);

    controller.mainItemParticle = machine.Emitter(Chamber, MergeGlitter());
    controller.sparks = machine.Emitter(Chamber + Vec2(0, 40), Sparks(Yellow));
    controller.animator->AddState(AnimationClip(IdleState, 1));
    // The clip is taken last, once the rays, gears, glow, gauge and lamps have added their
    // movements to it.
    controller.animator->AddState(AnimationClip(working.Clip()).Loop());
    return controller;
}

} // namespace tramvik
