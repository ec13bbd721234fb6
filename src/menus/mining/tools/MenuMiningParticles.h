#pragma once

#include "menus/liveevent/minigame/MiniGameBursts.h"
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
    std::map<EMiningCellType, Ref<CMiniGameBursts>> breaks;
    Ref<CMiniGameBursts> hits;
    Ref<CMiniGameBursts> drills;
    /// In turn, since gas sets off gas.
    std::vector<Ref<CMiniGameBombAnimation>> explosions;
    std::size_t nextExplosion = 0;
};

} // namespace tramvik
