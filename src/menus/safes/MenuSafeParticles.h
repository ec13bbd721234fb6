#pragma once

#include "engine/menus/MenuPart.h"
#include "engine/pools/SimplePool.h"
#include "menus/liveevent/minigame/MiniGameUiParticle.h"

namespace tramvik {

/// The bursts over the grid, and the gleam of a key in its lock.
class CMenuSafeParticles final : public UiComponent, public IMenuPartCloseStart {
public:
    static CMenuSafeParticles& Build(GameObject& root);

    /// Positions are in the world.
    void PlayBoxBreak(Vec3 position);
    void PlayLightning(Vec3 position, float initialDelay);
    /// Down the column of the box.
    void PlayDrill(const RectTransform& box);
    void PlayKeyOnCompleteGlow(RectTransform& keySlot);
    /// An open safe waits for these.
    bool IsAnyBoosterParticlePlaying() const { return lightnings.cleanup || drills.cleanup; }
    void OnMenuCloseStart() override;

private:
    using Pool = CSimplePool<CMiniGameUiParticle>;

    struct SEffect {
        std::unique_ptr<Pool> pool;
        RoutineHandle cleanup;
    };

    void Play(SEffect& effect, Vec3 position);
    Routine ClearParticleAfterSomeTime(Ref<Pool> pool);
    void End(SEffect& effect);

    SEffect boxBreaks;
    SEffect lightnings;
    SEffect drills;
    Ref<CanvasParticles> safeGlow;
    std::vector<RoutineHandle> timers;
};

} // namespace tramvik
