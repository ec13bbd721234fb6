#pragma once

#include "protocol/ids/Rarity.h"
#include "protocol/ids/TransportType.h"
#include "protocol/vehicles/VehiclesDto.h"

namespace tramvik::sandbox {

class CTurn;

/// Null when the player does not own it.
CVehicleItemDto* FindVehicle(const CTurn& turn, EVehicleId id);
CVehicleItemDto& RequireVehicle(const CTurn& turn, EVehicleId id);

/// Adds a vehicle that the player lacks. Only a premium one serves in `region`; the others have their own.
CVehicleItemDto& AddVehicle(CTurn& turn, EVehicleId id, ERegion region);
/// The last shard adds the vehicle.
void AddVehicleShard(CTurn& turn, EVehicleId id, ERegion region);

ERegion RegionOf(const CVehicleItemDto& vehicle);
/// With the bonus of its stars.
int CapacityOf(const CVehicleItemDto& vehicle);
bool IsBroken(const CVehicleItemDto& vehicle);
bool IsFullyUpgraded(const CVehicleItemDto& vehicle);
/// Whether a vehicle can still evolve, now or once it is fully upgraded.
bool HasStarsToEarn(const CTurn& turn);
/// Whether it may go to a place. A rarity of `None` admits every vehicle.
bool CanServe(const CVehicleItemDto& vehicle, ERegion region, ETransportType accepted, ERarity rarity);
/// Refuses a vehicle that is broken, on a trip or parked in the cargo terminal.
void RequireAvailable(const CTurn& turn, const CVehicleItemDto& vehicle);

} // namespace tramvik::sandbox
