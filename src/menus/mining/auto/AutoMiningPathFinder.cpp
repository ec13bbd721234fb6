#include "menus/mining/auto/AutoMiningPathFinder.h"

#include "menus/mining/board/MiningBoard.h"
#include "menus/mining/board/MiningGridViewer.h"
#include "platform/base/Lists.h"
#include "platform/base/Random.h"

namespace tramvik {

namespace {

using miningBoard::Columns;

/// The cells in view, row by row, with the cheapest way to each.
class CMiningWays {
public:
    explicit CMiningWays(const CMiningGridViewer& board)
        : cards(board.GetCardsInView()), costs(cards.size(), Unreached), previous(cards.size(), Nowhere) {
        for (int i = 0; i < CountOf(cards); ++i) {
            if (board.Manager().IsExistPath(CellAt(i))) {
                costs[i] = HitsToEnter(i);
            }
        }
        while (Spread()) {
        }
    }

    CMiningCellCard* FindNextCell() const {
        int next = ChooseTarget();
        if (next == Nowhere) {
            return nullptr;
        }
        for (int i = next; i != Nowhere; i = previous[i]) {
            next = CellAt(i).IsOpen() ? next : i;
        }
        return cards[next];
    }

private:
    static constexpr int Unreached = 10'000;
    static constexpr int Nowhere = -1;

    const CMiningCellCard::Cell& CellAt(int i) const { return cards[i]->Data(); }

    bool IsValuable(int i) const {
        const EMiningCellType type = CellAt(i).Type();
        return !CellAt(i).IsOpen() && (type == EMiningCellType::GoldenVein || type == EMiningCellType::RandomReward);
    }

    /// What is worth a visit anyway costs nothing on the way.
    int HitsToEnter(int i) const { return CellAt(i).IsOpen() || IsValuable(i) ? 0 : CellAt(i).Durability(); }

    bool Spread() {
        bool isImproved = false;
        for (int i = 0; i < CountOf(cards); ++i) {
            const int column = i % Columns;
            for (const int next :
                 {i + Columns, column < Columns - 1 ? i + 1 : Nowhere, i - Columns, column > 0 ? i - 1 : Nowhere}) {
                if (next >= 0 && next < CountOf(cards) && costs[i] + HitsToEnter(next) < costs[next]) {
                    costs[next] = costs[i] + HitsToEnter(next);
                    previous[next] = i;
                    isImproved = true;
                }
            }
        }
        return isImproved;
    }

    int ChooseTarget() const {
        std::vector<int> candidates = GetCandidates();
        std::erase_if(candidates, [this](int i) { return costs[i] >= Unreached; });
        if (candidates.empty()) {
            return Nowhere;
        }
        const auto cost = [this](int i) { return costs[i]; };
        const int least = cost(*std::ranges::min_element(candidates, {}, cost));
        std::erase_if(candidates, [&](int i) { return cost(i) > least; });
        return candidates[SharedRandom::Range(0, CountOf(candidates))];
    }

    /// The solid cells of one floor: the highest with something valuable, else the highest that is untouched, else the
    /// deepest.
    std::vector<int> GetCandidates() const {
        std::vector<int> untouched;
        std::vector<int> deepest;
        for (int row = 0; row < CountOf(cards); row += Columns) {
            std::vector<int> solid;
            std::vector<int> valuable;
            for (int i = row; i < row + Columns; ++i) {
                if (!CellAt(i).IsOpen()) {
                    solid.push_back(i);
                }
                if (IsValuable(i)) {
                    valuable.push_back(i);
                }
            }
            if (!valuable.empty()) {
                return valuable;
            }
            if (CountOf(solid) == Columns && untouched.empty()) {
                untouched = solid;
            }
            deepest = solid.empty() ? deepest : solid;
        }
        return untouched.empty() ? deepest : untouched;
    }

    std::vector<CMiningCellCard*> cards;
    std::vector<int> costs;
    std::vector<int> previous;
};

} // namespace

CMiningCellCard* CAutoMiningPathFinder::FindNextCell(const CMiningGridViewer& board) {
    return CMiningWays(board).FindNextCell();
}

} // namespace tramvik
