#pragma once

#include "engine/menus/MenuPart.h"
#include "menus/liveevent/minigame/MiniGameBursts.h"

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
    bool IsAnyBoosterParticlePlaying() const { return lightnings->IsPlaying() || drills->IsPlaying(); }
    void OnMenuCloseStart() override;

private:
    Ref<CMiniGameBursts> boxBreaks;
    Ref<CMiniGameBursts> lightnings;
    Ref<CMiniGameBursts> drills;
    Ref<CanvasParticles> safeGlow;
    std::vector<RoutineHandle> timers;
};

} // namespace tramvik
