#pragma once

#include "core/input/InputLock.h"
#include "engine/pools/SimplePool.h"
#include "menus/mining/board/MiniGameBiomeContainer.h"
#include "playerdata/mining/PlayerDataLiveEventsManagerMining.h"

namespace tramvik {

class CMenuLiveEventMiniGameMining;
class CMenuMiningBoostersBehaviourController;
class CMenuMiningParticles;
class CMiningRewardProgressBar;
class ScrollRect;

/// The shaft, which follows the digging front down. It shows a few biomes at a time; those above are gone for good.
class CMiningGridViewer final : public UiComponent {
public:
    using Cell = CMiniGameMiningCellFacade;

    static CMiningGridViewer& Build(GameObject& root);

    void Init(CMenuLiveEventMiniGameMining& owner);
    void OnOpen();
    /// Ends whatever moves, at its end.
    void OnClose();

    // Digging.
    void TryClaimSlotItem(CMiningCellCard& card);
    /// What a gas cell does when it breaks.
    void RequestExplodeNeighbours(CMiningCellCard& card);
    /// Says why a cell or a heap of gold is out of reach.
    static void ShowRefusal(EMiningCellProcessClaimStatus status);
    /// Once a dig has been shown.
    void OnDigEnded();
    /// Scrolls on if the cell opened a new floor.
    void TryUpdateFloorProgress(const Cell& cell, bool useAnimation);
    void RefreshShadows();
    /// It scrolls, or a blast is under way.
    bool IsBusy() const;

    // What it shows.
    /// From the top down.
    std::vector<CMiniGameBiomeContainer*> UsedPoolBiomes() const { return biomeContainersPool->UsedItems(); }
    /// Null when the cell is not shown. The floor counts from the top of the shaft.
    CMiningCellCard* GetCard(int column, int totalFloor) const;
    /// Its lower edge is in view.
    bool IsInView(const CMiningCellCard& card) const;
    /// Only its own floor is left below the front of the view.
    bool IsInLowestRow(const CMiningCellCard& card) const;
    /// By rows from the top, without those of the deepest biome held, which no pickaxe reaches.
    std::vector<CMiningCellCard*> GetCardsInView() const;

    CMenuLiveEventMiniGameMining& Tab() const { return *tab; }
    CPlayerDataLiveEventsManagerMining& Manager() const;
    CMiningRewardProgressBar& RewardProgressBar() const;
    CMenuMiningParticles& Particles() const { return *particles; }
    bool IsAutoMiningProcess() const;

private:
    /// Scales the board so that the page shows its whole height.
    void FitView();
    void GenerateFirstTimeBiomesSequence();
    void TryGenerateNextBiomes();
    void PlaceBiome(int index);
    void MoveContent(bool useAnimation);
    void RefreshViewActiveBiomes();
    bool IsScrolledPast(const CMiniGameBiomeContainer& biome) const;

    Ref<ScrollRect> scrollRect;
    Ref<RectTransform> content;
    Ref<CMenuMiningParticles> particles;
    Ref<CMenuMiningBoostersBehaviourController> boosters;
    std::unique_ptr<CSimplePool<CMiniGameBiomeContainer>> biomeContainersPool;

    Ref<CMenuLiveEventMiniGameMining> tab;
    Tween moveTween;
    /// From the top of the shaft.
    int countCompletedFloors = 0;
    int countActiveFloors = 0;
    int nextBiomeIndex = 0;
    CInputLock inputLocker{"CMiningGridViewer"};
};

} // namespace tramvik
