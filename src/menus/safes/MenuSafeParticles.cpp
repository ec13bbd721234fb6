#include "menus/safes/MenuSafeParticles.h"

#include "art/kit/Machinery.h"
#include "art/kit/Node.h"
#include "art/models/Palette.h"
#include "art/theme/Theme.h"
#include "core/assets/Looks.h"
#include "engine/timers/Routines.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/particles/ParticleSystem.h"

namespace tramvik {

namespace {

using Emitters = std::vector<ParticleSettings>;

/// One picture that appears at once and fades.
ParticleSettings FlashOf(SpritePtr picture, float size, float life) {
    return {.duration = 0.1f,
            .rateOverTime = 0,
            .bursts = {{0, 1}},
            .life = life,
            .speed = 0.f,
            .size = size,
            .sizeOverLife = Curve{{0, 1.4f}, {0.3f, 1}, {1, 0.9f}},
            .colorOverLife = Gradient::Fade(0, 0.5f),
            .sprite = std::move(picture)};
}

Emitters Splinters() {
    ParticleSettings splinters = machinery::Chips(palette::Wood);
    splinters.bursts = {{0, 18}};
    splinters.speed = {200.f, 460.f};
    splinters.size = {12.f, 26.f};
    splinters.stretch = 0.45f;
    return {CMiniGameBursts::Dust(palette::Sand), splinters};
}

Emitters Bolt() {
    return {FlashOf({}, 260, 0.35f), FlashOf(SpriteOf(ECurrency::MiniGameSafesLightning), 150, 0.45f),
            CMiniGameBursts::SoftSparks(palette::Yellow)};
}

/// A drill that runs down the grid and throws sparks behind it.
Emitters Drilling() {
    constexpr float Seconds = 0.75f;
    constexpr float Way = 430;
    ParticleSettings drill = FlashOf(SpriteOf(ECurrency::MiniGameSafesDrill), 120, Seconds);
    drill.acceleration = {0, -2 * Way / (Seconds * Seconds), 0};
    drill.rotation = 0.f;
    drill.sizeOverLife = {};
    drill.colorOverLife = Gradient::Fade(0.05f, 0.85f);
    return {drill, CMiniGameBursts::SoftSparks(palette::Orange)};
}

ParticleSettings Gleam() {
    return {.duration = 0.5f,
            .loop = false,
            .playOnEnable = false,
            .rateOverTime = 30,
            .shape = {.kind = EmitterShape::Kind::Circle, .radius = 24},
            .life = {0.4f, 0.7f},
            .speed = {40.f, 130.f},
            .size = {14.f, 30.f},
            .rotation = {0.f, 360.f},
            .spin = {-120.f, 120.f},
            .color = palette::Lamp,
            .sizeOverLife = Curve{{0, 0}, {0.3f, 1}, {1, 0}},
            .sprite = IconSprite("✨")};
}

} // namespace

CMenuSafeParticles& CMenuSafeParticles::Build(GameObject& root) {
    auto& particles = root.Add<CMenuSafeParticles>();
    const kit::Node board(root);
    // The next safe waits until a lightning's or a drill's time is over.
    particles.boxBreaks = board.Part<CMiniGameBursts>("BoxBreaks", Splinters(), 0.8f, 3);
    particles.lightnings = board.Part<CMiniGameBursts>("Lightnings", Bolt(), 0.6f, 5);
    particles.drills = board.Part<CMiniGameBursts>("Drills", Drilling(), 0.8f, 2);
    GameObject& glow = RectTransform::Create("Gleam", root).Place(anchor::Center, {0, 0}, {0, 0}).Object();
    particles.safeGlow = glow.Add<CanvasParticles>();
    glow.Add<ParticleSystem>(Gleam());
    return particles;
}

void CMenuSafeParticles::PlayBoxBreak(Vec3 position) {
    boxBreaks->Play(position);
}

void CMenuSafeParticles::PlayLightning(Vec3 position, float initialDelay) {
    std::erase_if(timers, std::mem_fn(&RoutineHandle::IsDone));
    const auto strike = [this, position] { lightnings->Play(position); };
    timers.push_back(CTimerExtensionsForComponent::Timer(*this, Bind(this, strike), initialDelay));
}

void CMenuSafeParticles::PlayDrill(const RectTransform& box) {
    const Rect column = box.RectIn(GetTransform());
    const float top = GetRectTransform().LocalRect().Max().y;
    drills->Play(GetTransform().TransformPoint({column.Center().x, top, 0}));
}

void CMenuSafeParticles::PlayKeyOnCompleteGlow(RectTransform& keySlot) {
    safeGlow->Object().SetActive(true);
    safeGlow->Object().SetParent(keySlot.Object(), KeepPose::Local);
    safeGlow->GetTransform().SetLocalPosition({0, 0, 0});
    safeGlow->Play();
}

void CMenuSafeParticles::OnMenuCloseStart() {
    safeGlow->Object().SetActive(false);
    for (RoutineHandle& timer : timers) {
        StopRoutine(timer);
    }
    timers.clear();
    boxBreaks->Stop();
    lightnings->Stop();
    drills->Stop();
}

} // namespace tramvik
