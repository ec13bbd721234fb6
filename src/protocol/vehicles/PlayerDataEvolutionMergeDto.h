#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/MaterialId.h"

#include <cstdint>
#include <vector>

namespace tramvik {

/// One merge of evolution items that a workshop is running.
struct CPlayerDataEvolutionItemMergeDto {
    std::int64_t CompletionTime = 0;
    int WorkshopGuid = 0;
    EMaterialId MaterialId{}; ///< The item that it produces.

    TRAMVIK_MEMBERS(CompletionTime, WorkshopGuid, MaterialId)
};

/// The merges of evolution items under way.
struct CPlayerDataEvolutionMergeDto {
    std::vector<CPlayerDataEvolutionItemMergeDto> RunningMerges;

    TRAMVIK_MEMBERS(RunningMerges)
};

} // namespace tramvik
