#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

namespace kit {
class ButtonFace;
}
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CPlayerDataVehiclesManager;
class CVehicleUpgradeArrow;

/// The button of a vehicle's card, which says what the vehicle needs next: a repair, an upgrade, a star or nothing.
class CVehiclesMenuButtonStateController final : public UiComponent {
public:
    static CVehiclesMenuButtonStateController& Build(GameObject& root);

    /// With a menu manager, a tap opens the shown vehicle's detail.
    void Init(CPlayerDataManagerFacade& facade, CMenuManagerGlobal* globalMenus);
    void SetActive(bool state);
    /// Ignored while it is not active.
    void ShowCorrectButton(EVehicleId vehicle, bool isFullyUpgraded);
    /// The arrow's pulse.
    void EnableArrow(bool state);
    void ShowVehicleDetail();
    RectTransform& UpgradeButtonRectTransform() const { return GetRectTransform(); }

private:
    Ref<kit::ButtonFace> face;
    Ref<CVehicleUpgradeArrow> vehicleUpgradeArrow;
    Ref<CPlayerDataVehiclesManager> playerDataVehiclesManager;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    EVehicleId currentVehicle = EVehicleId::None;
};

} // namespace tramvik
