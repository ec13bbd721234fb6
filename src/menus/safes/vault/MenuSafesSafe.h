#pragma once

#include "engine/pools/SimplePool.h"
#include "menus/safes/vault/MenuSafeKey.h"
#include "menus/safes/vault/MenuSafeLockSlot.h"
#include "menus/safes/vault/SafeLayoutContents.h"

namespace tramvik {

class CMenuLiveEventMiniGameSafes;
class CanvasGroup;
class ClipPlayer;
class Label;

/// The safe beside the grid, with a lock for each of its keys.
class CMenuSafesSafe final : public UiComponent {
public:
    static CMenuSafesSafe& Build(GameObject& root);

    void Init(CMenuLiveEventMiniGameSafes& tab);
    void Repaint();
    void PrepareNextSafe();
    /// Whatever moves arrives at once.
    void OnMenuClose();

    /// From the grid, where the key lay on its side or stood, into the first free lock of its kind.
    void AnimateKeyToSafe(EMiniGameSafeItem key, const RectTransform& source, bool isKeyRotated);
    bool IsAnyKeyFlyingToSafe() const { return keysInFlight > 0; }
    /// Never calls back when the screen closes meanwhile.
    void AnimateSafeComplete(const Action<>& onComplete);
    /// Out of sight, or at once if nobody looks.
    void MoveOut(const Action<>& onComplete);
    void MoveIn();
    void anim_OnSafeMoveOutComplete();

private:
    void BuildSafe(GameObject& root);
    void ResetContent();
    void SetKeys();
    void OnKeyLanded(CMenuSafeLockSlot& slot);

    Ref<RectTransform> safeGraphicsRoot;
    Ref<CanvasGroup> canvasGroup;
    Ref<Label> tierNumber;
    Ref<ClipPlayer> safeMoveOutAnimation;
    std::vector<Ref<CSafeLayoutContent>> safeContents;
    Ref<CSafeLayoutContent> currentSafeContent;
    std::unique_ptr<CSimplePool<CMenuSafeKey>> keysPool;

    Ref<CMenuLiveEventMiniGameSafes> parent;
    int keysInFlight = 0;
    Tween safeCompleteSequence;
    Action<> safeMoveOutAnimationComplete;
};

} // namespace tramvik
