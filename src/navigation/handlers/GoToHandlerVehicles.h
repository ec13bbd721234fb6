#pragma once

#include "menus/vehicles/VehiclesMenu.h"
#include "navigation/handlers/GoToHandlerBase.h"
#include "ui/goto/GoToRequests.h"

namespace tramvik {

/// Opens a vehicle's detail, or points at the vehicles that can be upgraded, evolved or repaired.
class CGoToHandlerVehicles final : public CGoToHandler<CGoToVehicle> {
public:
    using CGoToHandler::CGoToHandler;

private:
    void Process(const RequestPtr& request) override;
    void ProcessEvolve();
    void ProcessUpgrade(EVehicleId requested);
    Routine ProcessRepair();
    void ProcessOpenSpecificVehicle(EVehicleId id, ERegion tabRegion, CVehiclesMenu::EVehiclesToPointAt kind);
    void CloseNonGlobalMenus();
    CVehiclesMenu& Menu() const;
};

} // namespace tramvik
