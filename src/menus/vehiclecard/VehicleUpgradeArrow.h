#pragma once

#include "engine/menus/MenuPart.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

class CPlayerDataVehiclesManager;
class CTweener;
class Image;

/// Shows that a vehicle can take more upgrades, and pulses in green when the next one can be paid.
class CVehicleUpgradeArrow final : public UiComponent, public IMenuPartCloseStart {
public:
    static CVehicleUpgradeArrow& Build(GameObject& root);

    void Init(CPlayerDataVehiclesManager& vehicles);
    /// An owned vehicle, or `None` to hide it.
    void Set(EVehicleId vehicleId, bool showWhenBroken);
    void TweenArrow(bool state);
    void OnMenuCloseStart() override { TweenArrow(false); }

private:
    Ref<CTweener> upgradeArrowTweener;
    Ref<Image> upgradeArrowImage;
    Ref<CPlayerDataVehiclesManager> playerDataVehiclesManager;
};

} // namespace tramvik
