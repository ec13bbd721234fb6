#pragma once

#include "platform/scene/Routine.h"
#include "platform/tween/Tween.h"
#include "ui/dialogs/DialogWithRequirementsBase.h"
#include "ui/lists/MenuPopupList.h"

namespace tramvik {

class CHintArrowController;
class CModifiedDataHandler;
class CPlayerDataManagerFacade;
class Label;
class RectTransform;

/// The bubble that says where the warehouse's bonus capacity comes from.
class CWarehouseUpgradeBonusList final : public CMenuPopupListBase {
public:
    static CWarehouseUpgradeBonusList& Build(GameObject& root);

    void ShowPopup(RectTransform& target, CPlayerDataManagerFacade& facade);

private:
    Ref<Label> sources;
};

/// Raises the warehouse to its next level.
class CWarehouseUpgradeDialog final : public CDialogWithRequirementsBase {
public:
    static CWarehouseUpgradeDialog& Build(GameObject& root);

    void Construct(CModifiedDataHandler& handler, CHintArrowController& arrows);
    bool IsDirectPurchase() const override { return true; }
    int AbTestPriceHcValue() const override;
    /// Waits until the dialog has opened.
    void HighlightUpgradeButton();

private:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseEnd() override;
    void Confirm() override;

    void Set();
    void ShowCapacities(int current, int next);
    void SendHit();
    Routine DoAnimateUpgrade();

    Ref<CModifiedDataHandler> modifiedDataHandler;
    Ref<CHintArrowController> hintArrowController;
    Ref<Label> currentCapacity;
    Ref<Label> nextCapacity;
    Ref<GameObject> capacities;
    Ref<RectTransform> maxReached;
    Ref<RectTransform> warehouseIcon;
    Ref<GameObject> capacityBonus;
    Ref<CWarehouseUpgradeBonusList> popupList;
    RoutineHandle upgradeAnimRoutine;
    Tween upgradeAnimTween;
    bool itemsArrived = false;
    bool highlightUpgrade = false;
};

} // namespace tramvik
