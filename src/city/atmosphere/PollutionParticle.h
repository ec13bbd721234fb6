#pragma once

#include "platform/particles/ParticleSettings.h"
#include "platform/scene/Component.h"
#include "platform/scene/Geometry.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class ParticleSystem;
struct Vertex;

/// One layer of a cloud of smog. It only moves its puffs: they are drawn together with those of all other clouds.
class CPollutionParticleComponent final : public Component {
public:
    static constexpr float FadeSeconds = 7;
    /// Outlasts the fading, after which the smog rests.
    static constexpr float LongestLife = 8;

    struct SLayer {
        float altitude;
        ParticleRange<float> size;
        Color color;
        /// The least, and the most over a hundred cells; both a second.
        ParticleRange<float> emission;
        ParticleRange<float> colorAlfa;
        /// Below this pollution the layer stays at its least.
        float minSpawnParameter;
    };

    explicit CPollutionParticleComponent(const SLayer& settings) : layer(settings) {}
    static CPollutionParticleComponent& Build(GameObject& root, const SLayer& settings);

    void Refresh(float pollution, Vec3 areaSize);
    void Simulate();
    /// Keeps the puffs as they are until it is refreshed or fades out.
    void Rest();
    void FadeOut(Action<> onComplete);
    void Clear();
    /// Adds their triangles to a mesh in the world.
    void AppendPuffs(std::vector<Vertex>& vertices, std::vector<std::uint32_t>& indices) const;

private:
    SLayer layer;
    Ref<ParticleSystem> smog;
    Tween fade;
};

/// A pooled cloud of smog over a rectangle of buildings.
class CPollutionParticle final : public Component {
public:
    static CPollutionParticle& Build(GameObject& root);

    void Init(float pollution, const Bounds& area, bool simulate);
    /// Makes it look settled.
    void Simulate();
    /// And then goes back to its pool.
    void FadeOut();
    void Rest();
    void AppendPuffs(std::vector<Vertex>& vertices, std::vector<std::uint32_t>& indices) const;

private:
    void Release();

    std::vector<Ref<CPollutionParticleComponent>> components;
    bool isFading = false;
};

} // namespace tramvik
