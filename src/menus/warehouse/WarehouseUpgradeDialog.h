/*
 * Declares the dialog that shows what the next warehouse level needs and brings, and that plays
 * the upgrade once it is confirmed.
 */
#pragma once

#include "platform/scene/Routine.h"
#include "platform/tween/Tween.h"
#include "ui/dialogs/DialogWithRequirementsBase.h"

namespace tramvik {

class CHintArrowController;
class CWarehouseUpgradeBonus;
class CanvasParticles;
class Label;
class RectTransform;

/// Raises the warehouse to its next level.
class CWarehouseUpgradeDialog final : public CDialogWithRequirementsBase {
public:
    static CWarehouseUpgradeDialog& Build(GameObject& root);

    void Construct(CHintArrowController& arrows);
    bool IsDirectPurchase() const override { return true; }
    /// Waits until the dialog has opened.
    void HighlightUpgradeButton();

private:
    void MenuOpenStart() override;
    void MenuCloseEnd() override;
    void Confirm() override;
    // False at the highest level, where Confirm sends no request.
    bool HasGoal() const override;

    void Set();
    void ShowCapacities(int current, int next);
    Routine DoAnimateUpgrade();

    Ref<CHintArrowController> hintArrowController;
    Ref<Label> currentCapacity;
    Ref<Label> nextCapacity;
    // Holds both numbers and the arrow between them, and gives way to maxReached when no level is
    // left.
    Ref<GameObject> capacities;
    Ref<RectTransform> maxReached;
    Ref<RectTransform> warehouseIcon;
    Ref<CWarehouseUpgradeBonus> capacityBonus;
    Ref<GameObject> emptySpace;
    Ref<CanvasParticles> upgradeParticles;
    // While this runs, Confirm ignores taps.
    RoutineHandle upgradeAnimRoutine;
    Tween upgradeAnimTween;
    // Ends the routine's first wait; reset when an item sets off and set again on a landing.
    bool itemsArrived = false;
};

} // namespace tramvik
