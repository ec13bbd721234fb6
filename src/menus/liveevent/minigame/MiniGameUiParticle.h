#pragma once

#include "engine/pools/SimplePoolable.h"
#include "platform/canvas/UiComponent.h"
#include "platform/particles/ParticleSettings.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CanvasParticles;

/// A burst of particles over a mini-game's board. It comes from a pool, whose owner returns it after `EndTime`.
class CMiniGameUiParticle final : public UiComponent, public ISimplePoolable, public ISimplePoolInitable {
public:
    static constexpr float DefaultDuration = 2;

    /// Each of the emitters plays once, for `totalDuration` seconds in all.
    static CMiniGameUiParticle& Build(GameObject& root, std::vector<ParticleSettings> emitters,
                                      float totalDuration = DefaultDuration);

    void PoolInit() override;
    void Enable() override;
    void Disable(Action<> onComplete) override;

    /// In the world.
    void SetPosition(Vec3 position);
    /// Drifts up while it plays.
    void MoveUp();
    void StopMoveTween();

    /// On the clock of `Time::Now`.
    float EndTime = 0;

private:
    Ref<CanvasParticles> particle;
    float totalDuration = DefaultDuration;
    Tween moverParticleTween;
};

} // namespace tramvik
