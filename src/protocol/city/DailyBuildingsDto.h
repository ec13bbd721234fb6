#pragma once

#include "platform/json/Members.h"

#include <string>
#include <vector>

namespace tramvik {

enum class ECityBuildingId : int;

/// One of the day's building offers.
struct CDailyBuildingDto {
    std::string Guid;
    ECityBuildingId BuildingId{};
    int RemainingCount = 0;
    bool DealRevealed = false;

    TRAMVIK_MEMBERS(Guid, BuildingId, RemainingCount, DealRevealed)
};

/// The day's building offers.
struct CDailyBuildingsDto {
    std::vector<CDailyBuildingDto> DailyBuildings;

    TRAMVIK_MEMBERS(DailyBuildings)
};

} // namespace tramvik
