#include "city/atmosphere/PollutionParticle.h"

#include "art/city/CityModels.h"
#include "art/models/Palette.h"
#include "core/assets/PoolHolder.h"
#include "platform/base/Random.h"
#include "platform/particles/Gradient.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/render/Mesh.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

CPollutionParticleComponent& CPollutionParticleComponent::Build(GameObject& root, const SLayer& settings) {
    auto& component = root.Add<CPollutionParticleComponent>(settings);
    component.smog = root.Add<ParticleSystem>(ParticleSettings{.playOnEnable = false,
                                                               .worldSpace = true,
                                                               .shape = {.kind = EmitterShape::Kind::Box},
                                                               .life = {LongestLife - 2, LongestLife},
                                                               .speed = 0.08f,
                                                               .size = settings.size,
                                                               .rotation = {0, 360},
                                                               .colorOverLife = Gradient::Fade(0.3f, 0.4f)});
    component.smog->hiddenFromCameras = true;
    root.GetTransform().SetLocalPosition({0, settings.altitude, 0});
    return component;
}

void CPollutionParticleComponent::Refresh(float pollution, Vec3 areaSize) {
    constexpr float fullPollution = 40;
    constexpr float opacitySpread = 0.05f;
    const float strength = pollution < layer.minSpawnParameter ? 0 : std::min(pollution, fullPollution) / fullPollution;
    const float opacity = std::lerp(layer.colorAlfa.min, layer.colorAlfa.max, strength);
    smog->shape.scale = {areaSize.x, 2, areaSize.z};
    smog->rateOverTime = std::max(layer.emission.min, strength * areaSize.x * areaSize.z / 100 * layer.emission.max);
    smog->color = {layer.color.WithAlpha(opacity), layer.color.WithAlpha(opacity + opacitySpread)};
    smog->isPaused = false;
    // The first puff takes seconds. Each cloud begins somewhere on the way to it, or the sky would clear meanwhile.
    smog->Simulate(SharedRandom::Value() * std::min(1 / smog->rateOverTime, smog->life.max));
}

void CPollutionParticleComponent::Simulate() {
    // Nothing of what it emitted before the longest life would be left to see.
    smog->Simulate(smog->life.max);
}

void CPollutionParticleComponent::Rest() {
    smog->isPaused = true;
}

void CPollutionParticleComponent::FadeOut(Action<> onComplete) {
    smog->isPaused = false;
    smog->Stop();
    const auto thin = [this, left = std::make_shared<float>(1.0f)](float share) {
        const float now = 1 - std::pow(share, 4.0f);
        const float before = std::exchange(*left, now);
        for (Particle& puff : smog->Particles()) {
            puff.startColor.a *= before > 0 ? now / before : 0;
        }
    };
    fade = tweens::Value(*this, 0.0f, 1.0f, FadeSeconds, Bind(this, thin))
               .SetEase(Ease::Linear)
               .OnComplete(std::move(onComplete));
}

void CPollutionParticleComponent::Clear() {
    fade.Kill();
    smog->StopAndClear();
}

void CPollutionParticleComponent::AppendPuffs(std::vector<Vertex>& vertices,
                                              std::vector<std::uint32_t>& indices) const {
    static const MeshPtr model = cityModels::SmogPuff();
    for (const Particle& puff : smog->Particles()) {
        const std::size_t first = vertices.size();
        model->AppendTo(vertices, indices,
                        PoseMatrix(puff.position, AngleAxis(puff.rotation, axis::Up), Vec3(smog->SizeOf(puff))));
        const Color tint = smog->ColorOf(puff);
        for (Vertex& vertex : std::span(vertices).subspan(first)) {
            vertex.color = vertex.color.ToColor() * tint;
        }
    }
}

CPollutionParticle& CPollutionParticle::Build(GameObject& root) {
    using namespace palette;
    // clang-format off
    const CPollutionParticleComponent::SLayer layers[] = {
        // altitude  size          colour                         emission      opacity         from
        {4.2f,       {2.4f, 3.8f}, Color::Lerp(White, Sand, 0.3f), {0.0f, 0.55f}, {0.65f, 0.8f},  0},
        {5.2f,       {2.0f, 3.0f}, Color::Lerp(Grey, Sand, 0.45f), {0.0f, 0.35f}, {0.65f, 0.8f},  15},
    };
    // clang-format on
    root.Add<CPoolIdOthers>();
    auto& cloud = root.Add<CPollutionParticle>();
    for (const auto& layer : layers) {
        cloud.components.emplace_back(CPollutionParticleComponent::Build(root.CreateChild("Smog"), layer));
    }
    return cloud;
}

void CPollutionParticle::Init(float pollution, const Bounds& area, bool simulate) {
    GetTransform().SetPosition(area.center);
    for (const auto& component : components) {
        component->Refresh(pollution, area.Size());
    }
    if (simulate) {
        Simulate();
    }
}

void CPollutionParticle::Simulate() {
    for (const auto& component : components) {
        component->Simulate();
    }
}

void CPollutionParticle::FadeOut() {
    isFading = true;
    for (const auto& component : components) {
        component->FadeOut(Bind(this, &CPollutionParticle::Release));
    }
}

void CPollutionParticle::Rest() {
    for (const auto& component : components) {
        component->Rest();
    }
}

void CPollutionParticle::AppendPuffs(std::vector<Vertex>& vertices, std::vector<std::uint32_t>& indices) const {
    for (const auto& component : components) {
        component->AppendPuffs(vertices, indices);
    }
}

void CPollutionParticle::Release() {
    if (!std::exchange(isFading, false)) {
        return;
    }
    for (const auto& component : components) {
        component->Clear();
    }
    Object().Get<CPoolIdOthers>().ReturnToPool();
}

} // namespace tramvik
