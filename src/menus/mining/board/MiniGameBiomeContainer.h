#pragma once

#include "engine/pools/SimplePool.h"
#include "menus/mining/board/MiningCellCard.h"

namespace tramvik {

class CMiniGameMiningBiomeFacade;
class CMiningBiomeBackground;
class CMiningBiomeGoldReward;
class CMiningGridViewer;

/// One biome of the shaft, with its cells.
class CMiniGameBiomeContainer final : public UiComponent, public ISimplePoolable, public ISimplePoolInitable {
public:
    using Biome = CMiniGameMiningBiomeFacade;

    static CMiniGameBiomeContainer& Build(GameObject& root);

    void PoolInit() override;
    void Enable() override { Object().SetActive(true); }
    void Disable(Action<> onComplete) override;
    /// `floorsAbove` counts from the top of the shaft.
    void Repaint(const std::shared_ptr<Biome>& shown, int floorsAbove, CMiningGridViewer& viewer);

    int Index() const;
    int FirstFloor() const { return firstFloor; }
    int EndFloor() const;
    /// Null outside it. The floor is the biome's own.
    CMiningCellCard* GetCell(int x, int y) const;
    std::vector<CMiningCellCard*> UsedCells() const { return cellsPool->UsedItems(); }

    /// Starts or stops the pulse of a gold reward that waits.
    void SetActiveTweens(bool pulses);
    void TryAutoClaimGoldReward();

private:
    Ref<CMiningBiomeGoldReward> biomeGoldReward;
    Ref<CMiningBiomeBackground> background;
    std::unique_ptr<CSimplePool<CMiningCellCard>> cellsPool;

    Ref<CMiningGridViewer> board;
    std::shared_ptr<Biome> data;
    int firstFloor = 0;
};

} // namespace tramvik
