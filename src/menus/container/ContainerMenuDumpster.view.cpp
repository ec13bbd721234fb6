#include "menus/container/ContainerMenuDumpster.h"

#include "art/kit/Kit.h"
#include "art/kit/Machinery.h"
#include "art/models/Palette.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/particles/CanvasParticles.h"

namespace tramvik {

namespace {

constexpr float DumpsterRim = 170;

ParticleSettings DumpsterSmell() {
    ParticleSettings smell = machinery::Smoke(palette::Lime);
    smell.rateOverTime = 5;
    smell.speed = {70.f, 100.f};
    smell.size = {90.f, 130.f};
    smell.shape = {.kind = EmitterShape::Kind::Box, .scale = {300, 10, 0}};
    smell.color = palette::Lime.WithAlpha(0.7f);
    return smell;
}

ParticleSettings DumpsterCloud() {
    return {.duration = 0.8f,
            .loop = false,
            .rateOverTime = 22,
            .bursts = {{0, 10}},
            .shape = {.radius = 120, .angle = 45},
            .life = {0.8f, 1.2f},
            .speed = {180.f, 420.f},
            .size = {150.f, 260.f},
            .color = {palette::Concrete, palette::White},
            .drag = 2,
            .sizeOverLife = Curve{{0, 0.4f}, {1, 1}},
            .colorOverLife = Gradient::Fade(0.05f, 0.4f)};
}

ParticleSettings FlyingRubbish(std::string_view emoji) {
    return {.duration = 0.7f,
            .loop = false,
            .rateOverTime = 0,
            .bursts = {{0, 2}, {0.3f, 1}, {0.6f, 1}},
            .shape = {.radius = 90, .angle = 40},
            .life = {1.0f, 1.3f},
            .speed = {620.f, 900.f},
            .size = {50.f, 72.f},
            .spin = {-360.f, 360.f},
            .acceleration = {0, -1500, 0},
            .colorOverLife = Gradient::Fade(0.05f, 0.8f),
            .sprite = IconSprite(emoji)};
}

/// Standing on the origin of `body`.
void DrawDumpster(kit::Prop body) {
    using namespace palette;
    body.Polygon({{-196, DumpsterRim}, {-176, DumpsterRim + 64}, {176, DumpsterRim + 64}, {196, DumpsterRim}},
                 Purple.Shaded(0.5f));
    for (const float x : {-120.f, 10.f, 130.f}) {
        body.Block({x, DumpsterRim + 2}, {130, 84}, Asphalt, 42);
    }
    body.Icon({-128, DumpsterRim + 34}, 84, "🗞️").Turned(15);
    body.Icon({-40, DumpsterRim + 28}, 70, "🥫").Turned(-20);
    body.Icon({50, DumpsterRim + 32}, 84, "👢").Turned(20);
    body.Icon({134, DumpsterRim + 32}, 76, "🍌");

    for (const float x : {-130.f, 130.f}) {
        body.Disc({x, 20}, 44, Slate).Disc({0, 0}, 18, Chrome);
    }
    body.Polygon({{-176, 26}, {-200, DumpsterRim}, {200, DumpsterRim}, {176, 26}}, Purple);
    for (const float x : {-140.f, -90.f, 90.f, 140.f}) {
        body.Flat({x, 92}, {14, 96}, Purple.Shaded(0.75f), 7);
    }
    body.Block({0, DumpsterRim - 4}, {428, 28}, Gold, 10);
    body.Disc({0, 90}, 92, Cream).Icon({0, 0}, 68, "♻️");
}

} // namespace

CContainerMenuDumpster& CContainerMenuDumpster::Build(GameObject& root) {
    auto& dumpster = root.Add<CContainerMenuDumpster>();
    const auto place = kit::Node(root).Size(430, 240);
    const kit::Prop ground = kit::Prop(root).Joint({0, -120});
    ground.Glow({0, 0}, {480, 50}, theme::Shadow);
    dumpster.smell = ground.Emitter({0, DumpsterRim}, DumpsterSmell());
    dumpster.smokeWithTrash.push_back(ground.Emitter({0, DumpsterRim}, DumpsterCloud()));
    for (const std::string_view emoji : {"🥫", "🍌", "🗞️"}) {
        dumpster.smokeWithTrash.push_back(ground.Emitter({0, DumpsterRim}, FlyingRubbish(emoji)));
    }
    const kit::Prop body = ground.Joint();
    DrawDumpster(body);
    dumpster.body = body;

    for (const Vec2& point : {Vec2(-250, 90), Vec2(245, 120), Vec2(265, 20)}) {
        const auto fly = place.Box("Fly").Size(40, 40).At(anchor::Center, point);
        fly.Icon("Picture", 40, "🪰").At(anchor::Center).Add<CTweener>(tweenAssets::Bob());
    }
    return dumpster;
}

} // namespace tramvik
