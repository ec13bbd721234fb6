#pragma once

#include "protocol/ids/VehicleId.h"
#include "ui/dialogs/DialogWithRequirementsBase.h"

namespace tramvik {

class CVehicleDialogPortrait;

/// Asks for the price of a broken vehicle's repair.
class CVehicleRepairMenu final : public CDialogWithRequirementsBase {
public:
    static CVehicleRepairMenu& Build(GameObject& root);

    void Set(EVehicleId vehicle);
    bool IsDirectPurchase() const override { return true; }

private:
    void Confirm() override;

    Ref<CVehicleDialogPortrait> portrait;
    EVehicleId vehicleToRepair = EVehicleId::None;
};

} // namespace tramvik
