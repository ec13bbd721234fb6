/*
 * Builds and plays the blast that a bomb shows on the grid. Build puts the glowing layers, the
 * clip that swells and fades them, and the embers on one object, which then waits inactive.
 * Animate moves it to a place, wakes it and starts it from the beginning. The event at the end of
 * the clip starts a timer of one second, and Hide then puts the object back to sleep.
 */
#include "menus/safes/grid/MiniGameBombAnimation.h"

#include "art/kit/Machinery.h"
#include "art/models/Palette.h"
#include "art/theme/Theme.h"
#include "engine/timers/Routines.h"
#include "platform/animation/AnimationClip.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/canvas/Image.h"
#include "platform/particles/CanvasParticles.h"

namespace tramvik {

namespace {

struct SExplosionLayer {
    const char* name;
    float diameter;
    Color color;
    float start;
    float end;
};

// clang-format off
constexpr SExplosionLayer ExplosionLayers[] = {
    // name, diameter, colour, when it appears, when it has gone
    {"Smoke", 440, palette::Slate.WithAlpha(0.7f), 0.08f, 0.75f},
    {"Fire",  360, palette::Terracotta,            0.03f, 0.5f},
    {"Flame", 270, palette::Yellow,                0,     0.38f},
    {"Flash", 190, palette::White,                 0,     0.25f},
};
// clang-format on

ParticleSettings Embers() {
    ParticleSettings embers = machinery::Sparks(palette::Orange);
    embers.bursts = {{0, 34}};
    embers.shape.angle = 180;
    embers.speed = {260.f, 620.f};
    embers.size = {7.f, 13.f};
    embers.loop = false;
    return embers;
}

} // namespace

CMiniGameBombAnimation& CMiniGameBombAnimation::Build(GameObject& root) {
    auto& bomb = root.Add<CMiniGameBombAnimation>();
    AnimationClip clip("Explode");
    // The name is given to the object and to its tracks, which is how the clip finds the layer it
    // moves. A layer fades in within 0.04 seconds, holds its alpha until halfway and then fades.
    // Smoke has its keys at 0.08, 0.12, 0.415 and 0.75, so a layer must last longer than 0.08
    // seconds to keep them in order.
    for (const auto& [name, diameter, color, start, end] : ExplosionLayers) {
        const kit::Prop layer = kit::Prop(root).Glow({0, 0}, Vec2(diameter), color);
        layer.Object().SetName(name);
        clip.Scale(name, {{start, Vec3(0.15f)}, {end, Vec3(1), Ease::OutCubic}});
        clip.Alpha(name, {{start, 0}, {start + 0.04f, color.a}, {(start + end) / 2, color.a}, {end, 0}});
    }
    // Added after the layers, since the length depends on their keys.
    clip.Event(clip.Length(), &CMiniGameBombAnimation::anim_OnAnimationDone);
    bomb.explosionAnimation = root.Add<ClipPlayer>().Add(clip);
    bomb.explosionParticle = kit::Prop(root).Emitter({0, 0}, Embers());
    root.SetActive(false);
    return bomb;
}

void CMiniGameBombAnimation::Animate(Vec3 position) {
    GetTransform().SetPosition(position);
    // A timer left from an earlier blast would otherwise hide this one halfway.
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
