#pragma once

#include "engine/pools/SimplePool.h"
#include "menus/liveevent/minigame/MiniGameUiParticle.h"

namespace tramvik {

/// One kind of burst over a mini-game's board. Several can play at once.
class CMiniGameBursts final : public UiComponent {
public:
    /// Each burst lasts for `seconds`. `preloaded` is how many usually play together.
    static CMiniGameBursts& Build(GameObject& root, const std::vector<ParticleSettings>& emitters, float seconds,
                                  int preloaded);

    // What flies off, for `emitters`.
    static ParticleSettings Dust(Color color);
    static ParticleSettings SoftSparks(Color color);

    /// At a position in the world.
    CMiniGameUiParticle& Play(Vec3 position);
    bool IsPlaying() const { return static_cast<bool>(cleanup); }
    void Stop();

private:
    Routine ReturnEnded();

    std::unique_ptr<CSimplePool<CMiniGameUiParticle>> pool;
    RoutineHandle cleanup;
};

} // namespace tramvik
