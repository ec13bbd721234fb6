#pragma once

#include "platform/base/FunctionRef.h"
#include "platform/particles/ParticleSettings.h"
#include "platform/render/Mesh.h"
#include "platform/render/Renderer.h"

#include <array>
#include <optional>

namespace tramvik {

struct Particle {
    /// In the world for a `worldSpace` emitter, otherwise in the emitter's own space.
    Vec3 position{0.f};
    Vec3 velocity{0.f};
    Color startColor;
    float startSize = 1;
    float rotation = 0;
    float spin = 0;
    float age = 0;
    float lifetime = 1;
    /// Counts the emitter's particles, so that one can be found again in a later frame.
    std::uint32_t id = 0;
};

/// Whether an order also goes to the emitters on the object's descendants.
enum class ParticleScope { WithChildren, Alone };

/// Emits, moves and draws particles: `object.Add<ParticleSystem>(ParticleSettings{.rateOverTime = 5})`.
class ParticleSystem final : public Renderer, public ParticleSettings {
public:
    /// Has the shader of sprite particles compiled before the first of them shows.
    static void WarmUp();

    explicit ParticleSystem(ParticleSettings settings = {});

    /// Starts a new cycle, unless one is running.
    void Play(ParticleScope scope = ParticleScope::WithChildren);
    /// Stops emitting; live particles see out their lives.
    void Stop(ParticleScope scope = ParticleScope::WithChildren);
    void Clear(ParticleScope scope = ParticleScope::WithChildren);
    void StopAndClear(ParticleScope scope = ParticleScope::WithChildren);
    /// Runs ahead by `seconds` at once, starting to play if need be.
    void Simulate(float seconds, ParticleScope scope = ParticleScope::WithChildren);
    void Emit(int count);

    bool IsEmitting() const { return emitting; }
    /// Emitting, or with particles left.
    bool IsAlive(ParticleScope scope = ParticleScope::WithChildren) const;
    /// By how much the particles move in this frame. On a canvas, those of a loop move as its endless tweens do.
    float FrameSeconds() const;

    /// Oldest first. They may be changed, added and removed.
    std::vector<Particle>& Particles() { return particles; }
    const std::vector<Particle>& Particles() const { return particles; }
    float SizeOf(const Particle& particle) const;
    Color ColorOf(const Particle& particle) const;
    /// `sprite`, or the soft dot.
    const Sprite& ShownSprite() const;
    /// The same, for drawing in a canvas.
    const Sprite& CanvasSprite() const;
    /// The corners of a particle's quad, bottom left first and clockwise, in the plane of `right` and `up`.
    std::array<Vec3, 4> CornersOf(const Particle& particle, Vec3 right, Vec3 up) const;

    bool Describe(const Camera& camera, Drawable& drawable) override;

    /// Set while something else draws the particles, such as a canvas.
    bool hiddenFromCameras = false;
    /// Set to keep the particles as they are.
    bool isPaused = false;

private:
    void OnEnable() override;
    void OnDisable() override;
    void LateUpdate() override;
    const MaterialPtr& DefaultMaterial() const override;

    void ForScope(ParticleScope scope, FunctionRef<void(ParticleSystem&)> order);
    void PlayAlone();
    void RunAhead(float seconds);
    void Step(float seconds);
    void Move(Particle& particle, float seconds) const;
    void RunEmission(float seconds, Vec3 travel);
    int BurstsBetween(float from, float to) const;
    void Spawn(Vec3 worldOffset, float age);
    void AppendSprite(const Particle& particle, Vec3 right, Vec3 up);
    void AppendMesh(const Particle& particle);

    std::vector<Particle> particles;
    bool emitting = false;
    /// Seconds into the cycle; negative during the start delay.
    float cycleTime = 0;
    /// The fraction of a particle that the rates have earned but not yet emitted.
    float owedParticles = 0;
    std::optional<Vec3> lastPosition;
    std::uint32_t nextId = 0;

    Mesh drawnMesh;
    std::vector<Vertex> drawnVertices;
    std::vector<std::uint32_t> drawnIndices;
};

} // namespace tramvik
