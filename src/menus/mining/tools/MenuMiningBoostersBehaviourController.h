#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/Currency.h"

#include <span>

namespace tramvik {

class CMiniGameMiningCellFacade;
class CMiningCellCard;
class CMiningGridViewer;

/// What each tool does to the board, and how that looks.
class CMenuMiningBoostersBehaviourController final : public UiComponent {
public:
    void Init(CMiningGridViewer& viewer) { board = viewer; }
    /// A dig by the player. The board hears of its end.
    void Process(CMiningCellCard& card, ECurrency tool);
    /// Costs nothing, and may set off more gas.
    void ExplodeGas(CMiningCellCard& card);
    /// Shows what is under way at once.
    void FinishAll();
    bool IsBusy() const { return !underWay.empty(); }

private:
    using Cell = CMiniGameMiningCellFacade;
    using Cards = std::vector<CMiningCellCard*>;

    enum class EBlast { Dig, Gas };

    struct SBrokenCell {
        Ref<CMiningCellCard> card;
        std::shared_ptr<Cell> cell;
    };

    void UsePickaxe(CMiningCellCard& card);
    void UseDrill(const CMiningCellCard& card);
    /// The cells that a blast covers, without those that are open. The target comes first.
    Cards GetExplosionCards(CMiningCellCard& card) const;
    Cards GetViewCardsInColumns(int column) const;
    std::vector<SBrokenCell> Break(const Cards& cards, ECurrency tool, EBlast kind);
    Routine Reveal(std::vector<SBrokenCell> broken, std::shared_ptr<Cell> dug, float delay, float interval,
                   EBlast kind);
    /// Its gold flies off, once.
    void Show(const SBrokenCell& broken, bool canMoveParticle);

    Ref<CMiningGridViewer> board;
    std::vector<std::shared_ptr<Cell>> underWay;
    bool isDigging = false;
};

} // namespace tramvik
