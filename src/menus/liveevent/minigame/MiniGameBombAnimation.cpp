#include "menus/liveevent/minigame/MiniGameBombAnimation.h"

#include "art/kit/Kit.h"
#include "art/kit/Prop.h"
#include "art/models/Palette.h"
#include "engine/timers/Routines.h"
#include "menus/liveevent/minigame/MiniGameBursts.h"
#include "platform/animation/AnimationClip.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/particles/CanvasParticles.h"

namespace tramvik {

namespace {

struct SExplosionLayer {
    const char* name;
    float radius;
    int spikes;
    Color color;
    float start;
    float end;
};

// clang-format off
constexpr SExplosionLayer ExplosionLayers[] = {
    // name, radius, spikes (without any, a cloud), colour, when it appears, when it has gone
    {"Smoke", 240, 0,  palette::Charcoal.WithAlpha(0.75f), 0.1f,  0.8f},
    {"Fire",  215, 14, palette::Red,                       0.04f, 0.5f},
    {"Flame", 165, 12, palette::Orange,                    0.02f, 0.44f},
    {"Flash", 105, 10, palette::Lamp,                      0,     0.36f},
};
// clang-format on

void DrawLayer(kit::Prop layer, const SExplosionLayer& look) {
    if (look.spikes == 0) {
        layer.Glow({0, 0}, Vec2(2 * look.radius), look.color);
        return;
    }
    const float step = 360.f / static_cast<float>(look.spikes);
    const auto around = [](float degrees, float radius) {
        return Vec2(std::cos(glm::radians(degrees)), std::sin(glm::radians(degrees))) * radius;
    };
    for (int i = 0; i < look.spikes; ++i) {
        const float degrees = step * static_cast<float>(i);
        const float valley = look.radius * 0.68f;
        layer.Polygon({{0, 0},
                       around(degrees + step / 2, valley),
                       around(degrees, look.radius * (i % 2 == 0 ? 1 : 0.86f)),
                       around(degrees - step / 2, valley)},
                      look.color);
    }
}

ParticleSettings Embers() {
    ParticleSettings embers = CMiniGameBursts::SoftSparks(palette::Orange);
    embers.bursts = {{0, 34}};
    embers.shape.angle = 180;
    embers.loop = false;
    return embers;
}

} // namespace

CMiniGameBombAnimation& CMiniGameBombAnimation::Build(GameObject& root) {
    auto& bomb = root.Add<CMiniGameBombAnimation>();
    AnimationClip clip("Explode");
    for (const SExplosionLayer& look : ExplosionLayers) {
        GameObject& layer = kit::Node(root).Box(look.name).Size(0, 0).At(anchor::Center);
        layer.Add<CanvasGroup>();
        DrawLayer(kit::Prop(layer), look);
        const float fading = (look.start + 2 * look.end) / 3;
        clip.Scale(look.name, {{look.start, Vec3(0.15f)}, {look.end, Vec3(1), Ease::OutCubic}});
        clip.Alpha(look.name, {{look.start, 0}, {look.start + 0.03f, 1}, {fading, 1}, {look.end, 0}});
    }
    clip.Event(clip.Length(), &CMiniGameBombAnimation::anim_OnAnimationDone);
    bomb.explosionAnimation = root.Add<ClipPlayer>().Add(clip);
    bomb.explosionParticle = kit::Prop(root).Emitter({0, 0}, Embers());
    root.SetActive(false);
    return bomb;
}

void CMiniGameBombAnimation::Animate(Vec3 position) {
    GetTransform().SetPosition(position);
    StopRoutine(waitTimer);
    Object().SetActive(true);
    explosionAnimation->Stop();
    explosionAnimation->Play();
    explosionParticle->Play();
}

void CMiniGameBombAnimation::anim_OnAnimationDone() {
    waitTimer = CTimerExtensionsForComponent::Timer(*this, Bind(this, &CMiniGameBombAnimation::Hide), 1);
}

void CMiniGameBombAnimation::Hide() {
    Object().SetActive(false);
}

} // namespace tramvik
