#pragma once

#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"
#include "ui/dialogs/DialogWithRequirementsBase.h"

namespace tramvik {

class CVehicleDialogPortrait;

/// Asks for the price of a vehicle's next star.
class CVehicleEvolutionMenu final : public CDialogWithRequirementsBase {
public:
    static CVehicleEvolutionMenu& Build(GameObject& root);

    void Set(EVehicleId vehicle);
    bool IsDirectPurchase() const override { return true; }

private:
    void Confirm() override;

    Ref<CVehicleDialogPortrait> portrait;
    EVehicleId vehicleToEvolve = EVehicleId::None;
    EMaterialId evolveMaterial = EMaterialId::None;
};

} // namespace tramvik
