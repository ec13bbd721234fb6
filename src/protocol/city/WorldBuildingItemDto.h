#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/WorldBuildingId.h"

namespace tramvik {

/// A world-map building that a change has unlocked.
struct CWorldBuildingItemDto {
    EWorldBuildingId Id{};

    TRAMVIK_MEMBERS(Id)
};

} // namespace tramvik
