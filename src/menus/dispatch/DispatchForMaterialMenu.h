#pragma once

#include "menus/dispatch/DispatchMenuBase.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/ids/WorldBuildingId.h"

namespace tramvik {

class CUiWorldBuildingWindow;
class GameObject;

/// Sends vehicles to a world building to fetch its material.
class CDispatchForMaterialMenu final : public CDispatchMenuBaseBase {
public:
    static CDispatchForMaterialMenu& Build(GameObject& root);

    void SetMenuData(EVehicleId changedVehicle, bool updateMaterialFromWarehouse) override;
    EWorldBuildingId TargetId() const;

    // Two early steps of the tutorial hold the player here until enough material is owned or on its way.
    void OpenMaterialMenu() override;
    bool CanBeClosedByEscape() const override;
    bool CanBeClosed() const override { return !IsHeldByTutorial(); }
    bool IsInTutorial() const;
    bool HaveMaterialsToContinueInTutorial() const;

private:
    void ShowMaterialFromWarehouse() override;

    bool IsHeldByTutorial() const { return IsInTutorial() && !HaveMaterialsToContinueInTutorial(); }

    Ref<CUiWorldBuildingWindow> infoWindow;
};

} // namespace tramvik
