#pragma once

#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class Label;
class RectTransform;

/// Beside the upgrade button: how many upgrades the player can still pay.
class CTutorialControllerUpgradeVehicleBubble final : public CMenuTramvikBase {
public:
    static CTutorialControllerUpgradeVehicleBubble& Build(GameObject& root);

    bool CanBeClosedByEscape() const override { return false; }
    void SetUpgradeButtonPosition(RectTransform& button);
    void SetRemainingUpgradesCount(int count);

private:
    Ref<Label> countText;
    Ref<RectTransform> upgradeBubbleWrapper;
};

} // namespace tramvik
