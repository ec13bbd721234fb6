#pragma once

#include "platform/base/OrderedMap.h"
#include "platform/base/Ref.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"
#include <memory>
#include <vector>

namespace tramvik {

class CCargoTerminalMaterial;
class CCargoTerminalMaterialDecorator;
class CPlayerDataCargoTerminal;
class CPlayerDataManagerFacade;

/// The run-time views of the cargo terminal's materials.
class CPlayerDataCargoTerminalMaterialDecorators {
public:
    CPlayerDataCargoTerminalMaterialDecorators(std::shared_ptr<CPlayerDataCargoTerminal> terminal,
                                               CPlayerDataManagerFacade& managers);

    bool HasDecorator(EMaterialId id) const { return decorators.Contains(id); }
    /// With all of its slots.
    CCargoTerminalMaterialDecorator& CreateDecorator(const std::shared_ptr<CCargoTerminalMaterial>& material);
    CCargoTerminalMaterialDecorator& GetOrCreateDecorator(EMaterialId id);
    CCargoTerminalMaterialDecorator& GetDecorator(EMaterialId id) const { return *decorators.At(id); }
    std::vector<std::shared_ptr<CCargoTerminalMaterialDecorator>> GetDecorators() const { return decorators.Values(); }
    /// `None` for a vehicle that is not parked.
    EMaterialId GetMaterialByAssignedVehicle(EVehicleId vehicle) const;

private:
    std::shared_ptr<CPlayerDataCargoTerminal> data;
    Ref<CPlayerDataManagerFacade> facade;
    OrderedMap<EMaterialId, std::shared_ptr<CCargoTerminalMaterialDecorator>> decorators;
};

} // namespace tramvik
