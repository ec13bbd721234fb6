#include "menus/warehouse/MenuDestroyMaterialAnimation.h"

#include "art/kit/Kit.h"
#include "art/kit/Machinery.h"
#include "art/kit/Motion.h"
#include "art/models/Palette.h"
#include "engine/timers/Timer.h"
#include "platform/animation/Animator.h"
#include "platform/base/Format.h"
#include "platform/canvas/Image.h"

namespace tramvik {

CMenuDestroyMaterialParticle& CMenuDestroyMaterialParticle::Build(GameObject& root, const char* emoji) {
    auto& particle = root.Add<CMenuDestroyMaterialParticle>();
    particle.icon = kit::Node(root).At(anchor::Center).Icon("Icon", theme::IconMedium, emoji);
    return particle;
}

CMenuDestroyMaterialAnimation& CMenuDestroyMaterialAnimation::Build(GameObject& root) {
    using namespace machinery;
    using namespace palette;
    using kit::Motion;
    using Particle = CMenuDestroyMaterialParticle;
    constexpr int PreparedParticles = 10;

    auto& animation = root.Add<CMenuDestroyMaterialAnimation>();
    auto& animator = root.Add<Animator>();
    animation.anim = animator;
    animation.timer = root.Add<CTimer>();
    kit::Node(root).Fill().Paint(theme::Sky, theme::CardCorner).Clip(theme::CardCorner);

    const Prop yard(root);
    yard.Icon({370, 160}, 110, "☁️");
    yard.Icon({400, -128}, 140, "🌳");
    yard.Block({0, -215}, {1100, 60}, Asphalt, 0);
    yard.Icon({-330, -152}, 96, IconRecipe{.emoji = "🔩", .copies = 3});
    Barrel(yard, {-220, -188}, Blue);
    GameObject& particles = yard.Joint().Object();
    const auto piece = [](const char* emoji) { return Template<Particle>("Particle", &Particle::Build, emoji); };
    animation.materialParticles.emplace(piece("📦"), PreparedParticles, particles);
    animation.scrapParticles.emplace(std::vector{piece("🔩"), piece("⚙️"), piece("🪨")}, PreparedParticles, particles);
    animation.startPointTubeLeft = {80, 260};
    animation.startPointTubeRight = {200, 260};
    animation.startPointExitBottom = {-70, -120};
    animation.startPointExitTop = {-70, -80};

    const Prop machine = yard.Joint({140, -188});
    const Prop outlet = machine.Joint({-170, 88});
    outlet.Polygon({{0, -38}, {-66, -52}, {-66, 52}, {0, 38}}, Slate);
    outlet.Block({-68, 0}, {16, 116}, Charcoal, 6);
    const Prop funnel = machine.Joint({0, 214});
    funnel.Polygon({{-84, 0}, {-136, 84}, {136, 84}, {84, 0}}, Slate);
    WarningStripes(funnel, {0, 88}, {288, 20});
    const Prop light = Beacon(machine, {144, 216}, Orange);
    const Prop body = Casing(machine, {0, 108}, {350, 216}, Green);
    const Prop window = body.Flat({-44, 16}, {214, 132}, Charcoal, 16);
    const Prop leftGear = Gear(window, {-46, 0}, 104, Concrete);
    const Prop rightGear = Gear(window, {46, 0}, 104, Grey);
    body.Icon({116, 44}, 72, IconRecipe{.emoji = "♻️", .tint = theme::White});
    const Prop needle = Gauge(body, {116, -40}, 56);
    const auto lamps = LampRow(body, {-44, -78}, 6, Yellow, 30);

    animator.AddState(
        AnimationClip(Motion("Idle", 6).Spin(leftGear, 1).Spin(rightGear, -1).Chase(lamps, 3).Clip()).Loop());
    const Motion steps[] = {
        Motion("Swallow", 0.9f).Throb(funnel, {1.08f, 0.92f}, 3),
        Motion("Grind", 1.2f)
            .Spin(leftGear, 3)
            .Spin(rightGear, -3)
            .Sway(machine, {5, 3}, 10)
            .Rock(needle, 70, 4)
            .Blink(light, 3),
        Motion("Eject", 0.5f)
            .Throb(outlet, {1.25f, 1.12f}, 2)
            .Event(0.05f, &CMenuDestroyMaterialAnimation::anim_EjectScrap),
    };
    int layer = 0;
    for (const Motion& step : steps) {
        animator.AddState(AnimationClip("Rest"), ++layer);
        animator.AddState(step.Clip(), layer);
        animator.AddTransition(Animator::AnyState, step.Clip().Name(), layer)
            .OnTrigger(Format("ExecuteAnimLayer{0}", layer));
        animator.AddTransition(step.Clip().Name(), "Rest", layer);
    }
    return animation;
}

} // namespace tramvik
