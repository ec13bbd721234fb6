#pragma once

#include "engine/audio/HeldSound.h"
#include "engine/menus/MenuPart.h"
#include "engine/pools/SimplePool.h"
#include "menus/safes/grid/MenuSafeGridBox.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CMenuSafeGridPositionLocator;
class CanvasGroup;

/// The boxes that still stand.
class CMenuSafeGridBoxes final : public UiComponent, public IMenuPartCloseStart {
public:
    static CMenuSafeGridBoxes& Build(GameObject& root);

    void Init(const CMenuSafeGridBox::RevealAction& onTap);
    void Repaint(const CMenuSafeGridPositionLocator& locator);
    /// Row by row from below, for a safe that nobody has touched.
    void AnimateShowBoxes();
    void AnimateHideBoxes();
    /// Gives the box's place in the world, or nothing when none stands there.
    std::optional<Vec3> DamageBox(SInt2 cell, SMiniGameSafeBox newState);
    /// Null when none stands there.
    RectTransform* GetBoxRectTransform(SInt2 cell) const;
    void SetBoxInteractable(SInt2 cell, bool interactable);
    void OnMenuCloseStart() override { CleanupTweens(); }

private:
    CMenuSafeGridBox* FindBox(SInt2 cell) const;
    void CleanupTweens();
    void OnShown();

    Ref<CanvasGroup> canvasGroup;
    std::unique_ptr<CSimplePool<CMenuSafeGridBox>> pool;
    CMenuSafeGridBox::RevealAction revealBoxAction;
    CHeldSound pops;
    Tween showSequence;
    Tween hideTween;
};

} // namespace tramvik
