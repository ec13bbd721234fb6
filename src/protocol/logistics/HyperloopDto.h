#pragma once

#include "platform/json/Members.h"
#include "platform/json/Nullable.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"

#include <cstdint>
#include <string>
#include <vector>

namespace tramvik {

/// What a hyperloop task pays.
struct CHyperloopRewardDto {
    std::vector<SMaterial> Materials;
    std::vector<SCurrency> Currencies;

    TRAMVIK_MEMBERS(Materials, Currencies)
};

/// What the server made a hyperloop task from, for development builds.
struct CHyperloopDebugData {
    std::vector<SMaterial> RootMaterials;
    int EngagementBoostValue = 0;

    std::string ToString() const;

    TRAMVIK_MEMBERS(RootMaterials, EngagementBoostValue)
};

/// One hyperloop task.
struct CHyperloopRequirementDto {
    std::int64_t TaskOrder = 0;
    std::vector<SMaterial> Materials;
    Nullable<CHyperloopRewardDto> Reward;
    Nullable<CHyperloopDebugData> DebugData;

    TRAMVIK_MEMBERS(TaskOrder, Materials, Reward, DebugData)
};

/// The hyperloop's tasks and times.
struct CHyperloopDto {
    int CompletedTaskCount = 0;
    std::int64_t ExpirationTime = 0;    ///< Of the running task.
    std::int64_t NextAvailableTime = 0; ///< From then on the next task starts without paying.
    Nullable<CHyperloopRequirementDto> CurrentRequirement;
    Nullable<CHyperloopRequirementDto> NextRequirement;

    TRAMVIK_MEMBERS(CompletedTaskCount, ExpirationTime, NextAvailableTime, CurrentRequirement, NextRequirement)
};

} // namespace tramvik
