#include "city/atmosphere/PollutionParticle.h"

#include "art/models/Palette.h"
#include "core/assets/PoolHolder.h"
#include "platform/particles/Gradient.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

ParticleSettings CPollutionParticleComponent::PuffSettings() {
    return {.playOnEnable = false,
            .worldSpace = true,
            .shape = {.kind = EmitterShape::Kind::Box},
            .life = {8.0f, 11.0f},
            .speed = 0.08f,
            .colorOverLife = Gradient::Fade(0.3f, 0.4f)};
}

CPollutionParticleComponent& CPollutionParticleComponent::Build(GameObject& root, const SLayer& settings) {
    auto& component = root.Add<CPollutionParticleComponent>(settings);
    component.smog = root.Add<ParticleSystem>(PuffSettings());
    component.smog->size = settings.size;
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
    smog->Play();
}

void CPollutionParticleComponent::Simulate() {
    // Nothing of what it emitted before the longest life would be left to see.
    smog->Simulate(smog->life.max);
}

void CPollutionParticleComponent::FadeOut(Action<> onComplete) {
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

void CPollutionParticleComponent::AppendPuffs(std::vector<Particle>& puffs) const {
    puffs.insert(puffs.end(), smog->Particles().begin(), smog->Particles().end());
}

CPollutionParticle& CPollutionParticle::Build(GameObject& root) {
    using namespace palette;
    // clang-format off
    const CPollutionParticleComponent::SLayer layers[] = {
        // altitude  size          colour                              emission      opacity         from
        {3.0f,       {4.0f, 6.0f}, Color::Lerp(Grey, Sand, 0.35f),     {0.0f, 1.0f}, {0.12f, 0.5f}, 0},
        {4.5f,       {2.5f, 4.0f}, Color::Lerp(Charcoal, Brown, 0.5f), {0.0f, 0.6f}, {0.0f, 0.42f},   15},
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

void CPollutionParticle::AppendPuffs(std::vector<Particle>& puffs) const {
    for (const auto& component : components) {
        component->AppendPuffs(puffs);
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
