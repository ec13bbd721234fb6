#include "menus/liveevent/minigame/MiniGameBursts.h"

#include "art/kit/Machinery.h"
#include "platform/scene/Time.h"

namespace tramvik {

CMiniGameBursts& CMiniGameBursts::Build(GameObject& root, const std::vector<ParticleSettings>& emitters, float seconds,
                                        int preloaded) {
    auto& bursts = root.Add<CMiniGameBursts>();
    bursts.pool = std::make_unique<CSimplePool<CMiniGameUiParticle>>(
        Template<CMiniGameUiParticle>("Burst", &CMiniGameUiParticle::Build, emitters, seconds), preloaded, root);
    return bursts;
}

ParticleSettings CMiniGameBursts::Dust(Color color) {
    ParticleSettings dust = machinery::Smoke(color);
    dust.duration = 0.1f;
    dust.rateOverTime = 0;
    dust.bursts = {{0, 5}};
    dust.life = {0.4f, 0.6f};
    dust.size = {70.f, 115.f};
    return dust;
}

ParticleSettings CMiniGameBursts::SoftSparks(Color color) {
    ParticleSettings sparks = machinery::Sparks(color);
    sparks.speed = {260.f, 620.f};
    sparks.size = {16.f, 30.f};
    sparks.sprite = nullptr;
    return sparks;
}

CMiniGameUiParticle& CMiniGameBursts::Play(Vec3 position) {
    CMiniGameUiParticle& burst = pool->Get().item;
    burst.SetPosition(position);
    if (!cleanup) {
        cleanup = StartRoutine(ReturnEnded());
    }
    return burst;
}

Routine CMiniGameBursts::ReturnEnded() {
    while (!pool->AllInstancesInactive()) {
        co_await WaitSeconds(0.25f);
        for (CMiniGameUiParticle* burst : pool->UsedItems()) {
            if (burst->EndTime < Time::Now()) {
                pool->Return(*burst);
            }
        }
    }
}

void CMiniGameBursts::Stop() {
    pool->ReturnAllRunningInstances();
    StopRoutine(cleanup);
}

} // namespace tramvik
