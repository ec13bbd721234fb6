/*
 * Builds and places the one-shot particle effects that play over a city building: dust, an upgrade
 * glow or fireworks. Build picks the class for the requested effect, and each class fills the
 * inherited particleSystems list with child emitters made by AddBurst. SetParticleData then moves
 * the root to the building and, except for fireworks, fits the emitters to its footprint. It has
 * to run before the effect is first played, because dust, streaks and cubes get their bursts there
 * and not in Build.
 */
#include "city/buildings/BuildingParticleSystem.h"

#include "art/models/Palette.h"
#include "platform/particles/Gradient.h"
#include "platform/particles/ParticleSettings.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/render/Mesh.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

namespace {

// Overrides the loop, start and rate settings whatever the caller passed, so an emitter gives out
// particles only in bursts and only once it is played. Each emitter sits on a child object of its
// own and so moves with the root.
ParticleSystem& AddBurst(GameObject& root, const char* name, ParticleSettings settings) {
    settings.loop = false;
    settings.playOnEnable = false;
    settings.rateOverTime = 0;
    auto& emitter = root.CreateChild(name).Add<ParticleSystem>(std::move(settings));
    emitter.shadowCasting = ShadowCasting::Off;
    return emitter;
}

} // namespace

CBuildingParticleSystem& CBuildingParticleSystem::Build(GameObject& root, EBuildingParticleType effect) {
    if (effect == EBuildingParticleType::Upgrade) {
        return CBuildingParticleSystemActivation::Build(root);
    }
    if (effect == EBuildingParticleType::Fireworks) {
        return CBuildingParticleSystemFireworks::Build(root);
    }
    // Drop and Scaffolding end up here, and so does None: an effect without a class of its own is
    // plain dust.
    auto& system = root.Add<CBuildingParticleSystem>();
    system.particleSystems = {AddBurst(root, "Dust",
                                       {.life = {0.6f, 1.2f},
                                        .speed = {0.4f, 1.6f},
                                        .size = {0.7f, 1.4f},
                                        .color = {palette::Sand.WithAlpha(0.6f), palette::White.WithAlpha(0.6f)},
                                        .drag = 2,
                                        .colorOverLife = Gradient::Fade(0.1f, 0.3f)})};
    return system;
}

void CBuildingParticleSystem::Cover(ParticleSystem& emitter, SInt2 buildingSize) {
    constexpr int particlesPerCell = 20;
    // The count follows the sum of the sides, not the area: 2 by 3 cells give 20 * 5 = 100
    // particles, 4 by 4 give 160. Assigning the list replaces the last building's burst, so a
    // reused effect does not pile up.
    emitter.bursts = {{0, particlesPerCell * (buildingSize.x + buildingSize.y)}};
    // The grid's y runs along the world's z, hence its place as the third value.
    emitter.shape = {.kind = EmitterShape::Kind::Box, .scale = {buildingSize.x, 0.2f, buildingSize.y}};
}

void CBuildingParticleSystem::SetParticleData(Vec3 worldPosition, SInt2 buildingSize) {
    GetTransform().SetPosition(worldPosition);
    for (const auto& emitter : particleSystems) {
        Cover(*emitter, buildingSize);
    }
}

void CBuildingParticleSystem::Replay() {
    Stop();
    Play();
}

CBuildingParticleSystemActivation& CBuildingParticleSystemActivation::Build(GameObject& root) {
    auto& system = root.Add<CBuildingParticleSystemActivation>();
    system.activation = AddBurst(root, "Activation",
                                 {.life = {0.8f, 1.5f},
                                  .speed = {4.0f, 12.0f},
                                  .size = {0.12f, 0.24f},
                                  .color = {palette::Gold, palette::Lamp},
                                  .drag = 1.5f,
                                  .colorOverLife = Gradient::Fade(0.1f, 0.4f),
                                  .facing = ParticleFacing::Velocity,
                                  .stretch = 7});
    system.cubes = AddBurst(root, "Cubes",
                            {.life = {1.0f, 1.8f},
                             .speed = {2.0f, 9.0f},
                             .size = {0.08f, 0.2f},
                             .spin = {-240.0f, 240.0f},
                             .color = {palette::Yellow, palette::White},
                             .drag = 1.5f,
                             .sizeOverLife = Curve{{0, 1}, {0.7f, 1}, {1, 0}},
                             .mesh = Mesh::Cube()});
    // Unlike the other two emitters, the glow brings its own burst, and its speed of 0 keeps both
    // particles where they appear.
    system.glow = AddBurst(root, "Glow",
                           {.bursts = {{0, 2}},
                            .life = 1.3f,
                            .speed = 0.0f,
                            .color = palette::Lamp,
                            .sizeOverLife = Curve{{0, 0.6f}, {0.3f, 1}, {1, 1.1f}},
                            .colorOverLife = Gradient::Fade(0.1f, 0.6f),
                            .facing = ParticleFacing::Up});
    system.glow->GetTransform().SetLocalPosition({0, 0.12f, 0});
    // The members let SetParticleData treat the glow apart from the rest, while the list hands the
    // same three emitters to the base class.
    system.particleSystems = {system.activation, system.cubes, system.glow};
    return system;
}

void CBuildingParticleSystemActivation::SetParticleData(Vec3 worldPosition, SInt2 buildingSize) {
    GetTransform().SetPosition(worldPosition);
    Cover(*activation, buildingSize);
    Cover(*cubes, buildingSize);
    // The glow grows through its particle size, since Cover would replace its burst of two with
    // dozens. A 2 by 3 building gives 5 * 1.3 = 6.5.
    glow->size = static_cast<float>(buildingSize.x + buildingSize.y) * 1.3f;
}

CBuildingParticleSystemFireworks& CBuildingParticleSystemFireworks::Build(GameObject& root) {
    constexpr std::array<std::pair<Vec3, Color>, 4> shells{{{{0, 2, 0}, palette::Red},
                                                            {{-2, 3, 1}, palette::Yellow},
                                                            {{2, 2.5f, -1}, palette::Sky},
                                                            {{0.5f, 4, 0.5f}, palette::Pink}}};
    constexpr float secondsApart = 0.3f;
    auto& system = root.Add<CBuildingParticleSystemFireworks>();
    for (const auto& [place, color] : shells) {
        // The delay reads the list before this shell joins it, so the four start at 0, 0.3, 0.6
        // and 0.9 seconds.
        ParticleSystem& shell =
            AddBurst(root, "Shell",
                     {.startDelay = secondsApart * static_cast<float>(system.particleSystems.size()),
                      .bursts = {{0, 70}},
                      .shape = {.kind = EmitterShape::Kind::Sphere, .radius = 0.1f},
                      .life = {1.1f, 1.5f},
                      .speed = {5.0f, 6.5f},
                      .size = {0.25f, 0.4f},
                      .color = color,
                      .acceleration = {0, -2.5f, 0},
                      .drag = 2.2f,
                      .colorOverLife = Gradient::Fade(0.02f, 0.4f)});
        // Places are relative to the root, so SetParticleData carries the whole pattern along by
        // moving the root alone.
        shell.GetTransform().SetLocalPosition(place);
        system.particleSystems.emplace_back(shell);
    }
    return system;
}

void CBuildingParticleSystemFireworks::SetParticleData(Vec3 worldPosition, SInt2) {
    GetTransform().SetPosition(worldPosition);
}

} // namespace tramvik
