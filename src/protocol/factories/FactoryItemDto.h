#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/FactoryBuildingId.h"
#include "protocol/ids/MaterialId.h"

#include <cstdint>
#include <string>
#include <vector>

namespace tramvik {

/// One unit of production.
struct CFactoryMaterialDto {
    std::string MaterialGuid;             ///< Made by the client when it queues the unit.
    int MaterialProductionStartLevel = 0; ///< The player's level then, which fixes the production time.
    EMaterialId MaterialId{};

    TRAMVIK_MEMBERS(MaterialGuid, MaterialProductionStartLevel, MaterialId)
};

/// One factory and its production queue.
struct CFactoryItemDto {
    EFactoryBuildingId Factory{};
    int QueueSlots = 0;
    std::vector<CFactoryMaterialDto> MaterialsInQueue;
    std::vector<CFactoryMaterialDto> MaterialsInFinalState; ///< Finished and waiting to be collected.
    std::int64_t StartTime = 0;                             ///< Of the queue's first unit, or -1 when idle.
    std::int64_t CompletionTime = 0;                        ///< Likewise.

    TRAMVIK_MEMBERS(Factory, QueueSlots, MaterialsInQueue, MaterialsInFinalState, StartTime, CompletionTime)
};

} // namespace tramvik
