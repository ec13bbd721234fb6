#pragma once

#include "engine/pools/SimplePool.h"
#include "menus/liveevent/minigame/MiniGameUiParticle.h"
#include "platform/base/FunctionRef.h"
#include "protocol/ids/MiningCellType.h"

#include <map>

namespace tramvik {

class CMiniGameBombAnimation;
class CMiningCellCard;

/// The chunks that fly off the cells, and the tools at work.
class CMenuMiningParticles final : public UiComponent {
public:
    static CMenuMiningParticles& Build(GameObject& root);

    /// With `canMoveParticle`, it follows the board up.
    void PlayCellBreakParticle(const CMiningCellCard& card, bool canMoveParticle);
    /// A few chips of a cell that holds.
    void PlayHit(const CMiningCellCard& card);
    void PlayExplosion(const CMiningCellCard& card);
    /// Runs down the column from that cell.
    void PlayDrill(const CMiningCellCard& highest);
    void Stop();

private:
    using Pool = CSimplePool<CMiniGameUiParticle>;

    CMiniGameUiParticle& Play(Pool& pool, const CMiningCellCard& card);
    Routine Cleanup();
    void ForEachPool(FunctionRef<void(Pool&)> action);

    std::map<EMiningCellType, std::unique_ptr<Pool>> breaks;
    std::unique_ptr<Pool> hits;
    std::unique_ptr<Pool> drills;
    /// In turn, since gas sets off gas.
    std::vector<Ref<CMiniGameBombAnimation>> explosions;
    std::size_t nextExplosion = 0;
    RoutineHandle cleanup;
};

} // namespace tramvik
