/*
 * Runs the life of an emitter's particles, from a random start to their removal. LateUpdate passes
 * the frame's seconds to Step, which moves the particles, drops the expired ones and then lets
 * RunEmission spawn new ones from bursts and rates. Prewarming and Simulate go through the same
 * Step in small slices. `emitting` and `cycleTime` carry the state between steps: PlayAlone sets
 * both, and RunEmission ends a cycle that does not loop.
 */
#include "platform/particles/ParticleSystem.h"

#include "platform/base/Random.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "platform/tween/EndlessTweens.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace tramvik {
namespace {

constexpr float RunAheadStep = 1.f / 15;
// Keeps the cycle above zero, since RunEmission subtracts it in a loop that would otherwise not
// end.
constexpr float ShortestCycle = 0.01f;

float Pick(const ParticleRange<float>& range) {
    return range.min == range.max ? range.min : SharedRandom::Range(range.min, range.max);
}

Vec2 PointOnUnitCircle() {
    const float angle = SharedRandom::Range(0.f, 2 * std::numbers::pi_v<float>);
    return {std::cos(angle), std::sin(angle)};
}

Ray PickStart(const EmitterShape& shape) {
    const Vec2 around = PointOnUnitCircle();
    const float outwards = SharedRandom::Value();
    switch (shape.kind) {
    case EmitterShape::Kind::Cone: {
        // The square root spreads starts evenly over the disc, as the area grows with the square
        // of the radius. One draw sets both place and lean: with 0.25 and an angle of 15, a
        // particle starts at half the radius and leans by 7.5 degrees.
        const Vec3 offset = Vec3(around.x, 0, around.y) * std::sqrt(outwards);
        const float lean = glm::radians(shape.angle) * std::sqrt(outwards);
        return {offset * shape.radius * shape.scale,
                Vec3(around.x * std::sin(lean), std::cos(lean), around.y * std::sin(lean))};
    }
    case EmitterShape::Kind::Sphere: {
        const float height = SharedRandom::Range(-1.f, 1.f);
        // An even height between -1 and 1 spreads the directions evenly over the ball; the cube
        // root below does the same for its volume.
        const Vec3 direction(around * std::sqrt(1 - height * height), height);
        return {direction * std::cbrt(outwards) * shape.radius * shape.scale, direction};
    }
    case EmitterShape::Kind::Box:
        return {(Vec3{outwards, SharedRandom::Value(), SharedRandom::Value()} - 0.5f) * shape.scale, axis::Up};
    case EmitterShape::Kind::Circle:
        return {Vec3(around, 0) * std::sqrt(outwards) * shape.radius * shape.scale, Vec3(around, 0)};
    }
    return {};
}

} // namespace

ParticleSystem::ParticleSystem(ParticleSettings settings) : ParticleSettings(std::move(settings)) {
    shadowCasting = ShadowCasting::Off;
}

void ParticleSystem::Play(ParticleScope scope) {
    ForScope(scope, [](ParticleSystem& system) { system.PlayAlone(); });
}

void ParticleSystem::Stop(ParticleScope scope) {
    ForScope(scope, [](ParticleSystem& system) { system.emitting = false; });
}

void ParticleSystem::Clear(ParticleScope scope) {
    ForScope(scope, [](ParticleSystem& system) {
        system.particles.clear();
        system.lastPosition.reset();
    });
}

void ParticleSystem::StopAndClear(ParticleScope scope) {
    Stop(scope);
    Clear(scope);
}

void ParticleSystem::Simulate(float seconds, ParticleScope scope) {
    ForScope(scope, [seconds](ParticleSystem& system) {
        system.PlayAlone();
        system.RunAhead(seconds);
    });
}

void ParticleSystem::Emit(int count) {
    for (int index = 0; index < std::min(count, maxParticles); ++index) {
        Spawn(Vec3(0), 0);
    }
}

bool ParticleSystem::IsAlive(ParticleScope scope) const {
    if (scope == ParticleScope::Alone) {
        return emitting || !particles.empty();
    }
    return std::ranges::any_of(Object().FindAllInChildren<ParticleSystem>(),
                               [](const ParticleSystem* system) { return system->IsAlive(ParticleScope::Alone); });
}

float ParticleSystem::SizeOf(const Particle& particle) const {
    return particle.startSize * (sizeOverLife.IsEmpty() ? 1 : sizeOverLife.Evaluate(particle.age / particle.lifetime));
}

Color ParticleSystem::ColorOf(const Particle& particle) const {
    return particle.startColor * colorOverLife.Evaluate(particle.age / particle.lifetime);
}

void ParticleSystem::OnEnable() {
    Renderer::OnEnable();
    if (playOnEnable) {
        PlayAlone();
    }
}

void ParticleSystem::OnDisable() {
    Renderer::OnDisable();
    StopAndClear(ParticleScope::Alone);
}

void ParticleSystem::LateUpdate() {
    if (!isPaused && IsAlive(ParticleScope::Alone)) {
        Step(FrameSeconds());
    }
}

float ParticleSystem::FrameSeconds() const {
    if (unscaledTime) {
        return std::min(Time::UnscaledDelta(), Time::MaxDelta);
    }
    return loop && hiddenFromCameras ? tweens::LastingDelta() : Time::Delta();
}

void ParticleSystem::ForScope(ParticleScope scope, FunctionRef<void(ParticleSystem&)> order) {
    if (scope == ParticleScope::Alone) {
        return order(*this);
    }
    for (ParticleSystem* system : Object().FindAllInChildren<ParticleSystem>()) {
        order(*system);
    }
}

void ParticleSystem::PlayAlone() {
    if (std::exchange(emitting, true)) {
        return;
    }
    cycleTime = -startDelay;
    owedParticles = 0;
    lastPosition.reset();
    if (prewarm && loop && particles.empty()) {
        // After the delay this covers the longest life, so deaths have caught up with births.
        // `emitting` is already set, without which Step would spawn nothing.
        RunAhead(startDelay + life.max);
    }
}

void ParticleSystem::RunAhead(float seconds) {
    // A tenth of a second makes two steps of 0.05. Zero seconds make no steps, so the division is
    // not reached.
    const int steps = static_cast<int>(std::ceil(seconds / RunAheadStep));
    for (int step = 0; step < steps; ++step) {
        Step(seconds / static_cast<float>(steps));
    }
}

void ParticleSystem::Step(float seconds) {
    for (Particle& particle : particles) {
        Move(particle, seconds);
    }
    // Expired particles go before new ones come, which makes room under `maxParticles`. Spawn ages
    // the new ones itself, so the loop above must not move them as well.
    std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });

    const Vec3 position = GetTransform().Position();
    const Vec3 travel = position - std::exchange(lastPosition, position).value_or(position);
    if (emitting) {
        RunEmission(seconds, travel);
    }
}

void ParticleSystem::Move(Particle& particle, float seconds) const {
    particle.age += seconds;
    // Dividing lets drag slow a particle without turning it round, however long the step: a drag
    // of 2 over half a second halves the speed.
    particle.velocity = (particle.velocity + acceleration * seconds) / (1 + drag * seconds);
    particle.position += particle.velocity * seconds;
    particle.rotation += particle.spin * seconds;
}

void ParticleSystem::RunEmission(float seconds, Vec3 travel) {
    const float cycle = std::max(duration, ShortestCycle);
    const float from = std::max(cycleTime, 0.f);
    cycleTime += seconds;
    if (cycleTime <= 0) {
        return;
    }

    // In a looping cycle of 1 second, a step of 0.3 from 0.9 covers 0.9 to 1.2; the loop below
    // then adds the bursts from 0 to 0.2 and leaves `cycleTime` at 0.2.
    const float to = loop ? cycleTime : std::min(cycleTime, cycle);
    int burstCount = BurstsBetween(from, to);
    for (; loop && cycleTime >= cycle; cycleTime -= cycle) {
        burstCount += BurstsBetween(0, cycleTime - cycle);
    }
    // Set before the return below, so that a cycle without looping also ends while emission is
    // off.
    emitting = cycleTime < cycle;
    if (!emissionEnabled) {
        return;
    }

    Emit(burstCount);
    owedParticles += std::max(0.f, rateOverTime * (to - from) + rateOverDistance * glm::length(travel));
    const float due = std::min(std::floor(owedParticles), static_cast<float>(maxParticles));
    // Only the fraction is carried over, even when the limit has cut `due`. At 10 a second, a step
    // of 0.25 earns 2.5: two spawn, and the next such step has 3.
    owedParticles -= std::floor(owedParticles);
    // Spread over the step and along the way travelled, so that a slow frame leaves no clump.
    for (float left = due - 1; left >= 0; --left) {
        // With two due in 0.25 seconds, the first starts halfway back with an age of 0.125 and the
        // second at the present place with age 0.
        Spawn(-travel * (left / due), (to - from) * left / due);
    }
}

int ParticleSystem::BurstsBetween(float from, float to) const {
    int count = 0;
    for (const ParticleBurst& burst : bursts) {
        // The end is left out, so a burst on the border of two steps fires once.
        count += burst.time >= from && burst.time < to ? burst.count : 0;
    }
    return count;
}

void ParticleSystem::Spawn(Vec3 worldOffset, float age) {
    if (std::ssize(particles) >= maxParticles) {
        return;
    }
    const Ray start = PickStart(shape);
    Particle particle{.position = start.origin,
                      .velocity = start.direction * Pick(speed),
                      .startColor = color.Evaluate(SharedRandom::Value()),
                      .startSize = Pick(size),
                      .rotation = Pick(rotation),
                      .spin = Pick(spin),
                      .lifetime = Pick(life),
                      .id = nextId++};
    if (worldSpace) {
        const Mat4& pose = GetTransform().LocalToWorld();
        particle.position = Vec3(pose * Vec4(particle.position, 1)) + worldOffset;
        particle.velocity = Vec3(pose * Vec4(particle.velocity, 0));
        // The size takes the emitter's scale along x here, as the emitter's transform is not
        // applied when world-space particles are drawn.
        particle.startSize *= glm::length(Vec3(pose[0]));
    }
    Move(particle, age);
    if (particle.age < particle.lifetime) {
        particles.push_back(particle);
    }
}

} // namespace tramvik
