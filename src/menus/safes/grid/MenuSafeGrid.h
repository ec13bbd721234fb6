#pragma once

#include <span>

#include "engine/menus/MenuPart.h"
#include "platform/canvas/UiComponent.h"
#include "playerdata/safes/MenuSafeGridPositionLocator.h"

namespace tramvik {

class CMenuLiveEventMiniGameSafes;
class CMenuSafeGridBoxes;
class CMenuSafeGridItems;
class CanvasGroup;

/// The grid of the safe: its boxes, over whatever the broken ones have laid open.
class CMenuSafeGrid final : public UiComponent, public IMenuPartCloseStart {
public:
    /// How the text comes that ends the whole game.
    enum class EFinale { Shown, Animated };

    /// `gameCompleteText` takes the grid's place in the end.
    static CMenuSafeGrid& Build(GameObject& root, CanvasGroup& gameCompleteText);
    /// For what plays over the boxes.
    GameObject& Effects() const { return *effects; }

    void Init(CMenuLiveEventMiniGameSafes& tab);
    /// For another safe.
    void PrepareGrid();
    /// For a board without boxes: leaves as many whole columns as fit.
    void CutBoardTo(float width);
    void Repaint(EFinale finale);

    /// One hit, which may have left the box standing.
    void UpdateBoxStateOnReveal(SMiniGameSafeBox newBoxState, const CMiniGameSafeSectorHit& hit);
    /// These break every box that was hit: at once, one after the other, or row by row.
    void OnBoosterUsed(std::span<const SSafeDiscovery> hits);
    void OnBoosterLightningUsed(std::span<const SSafeDiscovery> hits, float delayEachBoxRevealDuration);
    void OnBoosterDrillUsed(std::span<const SSafeDiscovery> hits, float delayEachBoxRevealDuration);
    void FadeOutSpecialItem(SInt2 cell);

    void AnimateCompletion();
    void AnimateShowBoxes();

    CMenuSafeGridBoxes& Boxes() const { return *boxes; }
    /// Not where the grid is scrolled out of sight.
    bool ContainsScreenPoint(Vec2 screenPoint) const;

    void OnMenuCloseStart() override;

private:
    void UseBooster(SInt2 cell, RectTransform& box);
    void BreakBox(const SSafeDiscovery& found);
    void BreakBoxLater(const SSafeDiscovery& found, float delay);
    void TrySetInteractable();
    void SetBoardSize(SGrid2 size);
    void ShowFinale(EFinale finale);

    Ref<RectTransform> board;
    Ref<CanvasGroup> canvasGroup;
    Ref<CMenuSafeGridBoxes> boxes;
    Ref<CMenuSafeGridItems> items;
    Ref<GameObject> effects;
    Ref<CanvasGroup> completeText;
    std::vector<Ref<GameObject>> verticalLines;
    Ref<CMenuLiveEventMiniGameSafes> parent;
    std::vector<RoutineHandle> delayedCalls;
};

} // namespace tramvik
