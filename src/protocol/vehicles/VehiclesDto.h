#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/VehicleId.h"

#include <vector>

namespace tramvik {

/// One of the player's vehicles.
struct CVehicleItemDto {
    EVehicleId Id{};
    int CurrentCapacity = 0;
    bool IsOwned = false;
    int UsesCount = 0;
    int StarsCount = 0;
    int ShardsCount = 0;
    double Reliability = 0;   ///< 1 is full.
    ERegion OverrideRegion{}; ///< `None` leaves the region of its configuration.

    bool operator==(const CVehicleItemDto&) const = default;

    TRAMVIK_MEMBERS(Id, CurrentCapacity, IsOwned, UsesCount, StarsCount, ShardsCount, Reliability, OverrideRegion)
};

/// The shards gathered towards one vehicle.
struct CVehicleShardDataDto {
    EVehicleId VehicleId{};
    int ShardsCount = 0;

    bool operator==(const CVehicleShardDataDto&) const = default;

    TRAMVIK_MEMBERS(VehicleId, ShardsCount)
};

/// The player's vehicles and shards.
struct CVehiclesDto {
    std::vector<CVehicleItemDto> Vehicles;
    std::vector<CVehicleShardDataDto> VehicleShards;

    TRAMVIK_MEMBERS(Vehicles, VehicleShards)
};

} // namespace tramvik
