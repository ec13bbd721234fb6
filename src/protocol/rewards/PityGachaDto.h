#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/RewardId.h"

#include <vector>

namespace tramvik {

/// How many draws of a crate are left before a legendary result is sure.
struct CPityGachaRecordDto {
    ERewardId Reward{};
    int RemainingSpinsToGuaranteedLegendary = 0;

    TRAMVIK_MEMBERS(Reward, RemainingSpinsToGuaranteedLegendary)
};

/// The pity counters of all crates.
struct CPityGachaDto {
    std::vector<CPityGachaRecordDto> Records;

    TRAMVIK_MEMBERS(Records)
};

} // namespace tramvik
