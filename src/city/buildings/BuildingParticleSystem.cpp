#include "city/buildings/BuildingParticleSystem.h"

#include "art/models/Palette.h"
#include "platform/particles/Gradient.h"
#include "platform/particles/ParticleSettings.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

namespace {

ParticleSettings BurstOf(EBuildingParticleType effect) {
    ParticleSettings burst{.loop = false,
                           .playOnEnable = false,
                           .rateOverTime = 0,
                           .shape = {.kind = EmitterShape::Kind::Box},
                           .life = {0.6f, 1.2f},
                           .speed = {0.4f, 1.6f},
                           .size = {0.7f, 1.4f},
                           .color = {palette::Sand.WithAlpha(0.6f), palette::White.WithAlpha(0.6f)},
                           .drag = 2,
                           .colorOverLife = Gradient::Fade(0.1f, 0.3f)};
    if (effect == EBuildingParticleType::Upgrade || effect == EBuildingParticleType::Fireworks) {
        burst.life = {1.0f, 1.8f};
        burst.speed = {3.0f, 10.0f};
        burst.size = {0.2f, 0.45f};
        burst.color = {palette::Gold, palette::Lamp};
    }
    if (effect == EBuildingParticleType::Fireworks) {
        burst.bursts = {{0, 90}, {0.4f, 90}, {0.8f, 90}};
        burst.shape = {.kind = EmitterShape::Kind::Sphere, .radius = 0.2f};
        burst.color = {palette::Red, palette::Yellow};
        burst.acceleration = {0, -3, 0};
    }
    return burst;
}

} // namespace

CBuildingParticleSystem& CBuildingParticleSystem::Build(GameObject& root, EBuildingParticleType effect) {
    auto& system = root.Add<CBuildingParticleSystem>(effect);
    system.particleSystems = {root.Add<ParticleSystem>(BurstOf(effect))};
    return system;
}

void CBuildingParticleSystem::SetParticleData(Vec3 worldPosition, SInt2 buildingSize) {
    constexpr int particlesPerCell = 20;
    GetTransform().SetPosition(worldPosition);
    if (type == EBuildingParticleType::Fireworks) {
        return;
    }
    for (const auto& emitter : particleSystems) {
        emitter->bursts = {{0, particlesPerCell * (buildingSize.x + buildingSize.y)}};
        emitter->shape.scale = {buildingSize.x, 0.2f, buildingSize.y};
    }
}

void CBuildingParticleSystem::Replay() {
    Stop();
    Play();
}

} // namespace tramvik
