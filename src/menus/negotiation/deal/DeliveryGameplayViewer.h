#pragma once

#include "engine/pools/SimplePool.h"
#include "menus/negotiation/deal/DeliveryMaterialScrollPanel.h"

namespace tramvik {

class CPlayerDataStandaloneDeliveryNegotiationMiniGame;
class CStandaloneDeliveryMiniGameContent;
class CanvasGroup;
class ScrollRect;

/// The attempts at the present delivery, from the first down to the one that is being filled.
class CDeliveryGameplayViewer final : public UiComponent {
public:
    static CDeliveryGameplayViewer& Build(GameObject& root);

    void Init(CStandaloneDeliveryMiniGameContent& screen, CPlayerDataStandaloneDeliveryNegotiationMiniGame& game);

    CStandaloneDeliveryMiniGameContent& Screen() const { return *contentManager; }
    /// The row that is being filled; null while the first delivery has yet to arrive.
    CDeliveryMaterialScrollPanel* TargetPanel() const { return targetPanel.Get(); }
    EMaterialId WantedIn(int slotIndex) const;
    /// A full row has found it.
    bool IsSlotSuccessfullyAssignedBefore(int slotIndex) const;

    void ShowNextPanelItems(bool useAnimation);
    void SwitchToNextTier(bool useAnimation);
    /// Comes back to the row that is being filled, if the player has scrolled away from it.
    void RefreshViewFocus();
    /// Finishes a switch that is under way.
    void FinishAnimations();

private:
    void ShowRecordedRows();
    void ShowFirstRow();
    void AddRow(const std::vector<EMaterialId>& held);
    std::vector<EMaterialId> EmptyRow() const;
    void ScrollToTarget(bool useAnimation);

    Ref<ScrollRect> scrollRect;
    Ref<CanvasGroup> canvasGroup;
    std::unique_ptr<CSimplePool<CDeliveryMaterialScrollPanel>> panelsPool;

    Ref<CStandaloneDeliveryMiniGameContent> contentManager;
    Ref<CPlayerDataStandaloneDeliveryNegotiationMiniGame> miniGameData;
    Ref<CDeliveryMaterialScrollPanel> targetPanel;
    /// The one that the rows belong to, which may be finished.
    int shownTier = 0;
    Tween scrollTween;
    Tween switchTween;
};

} // namespace tramvik
