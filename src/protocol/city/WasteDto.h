#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/WasteContainerReward.h"

#include <cstdint>
#include <vector>

namespace tramvik {

/// A currency or a material; the id that does not apply is `None`.
struct CWasteDumpRewardDto {
    ECurrency CurrencyId{};
    EMaterialId Material{};
    int RewardValue = 0;

    TRAMVIK_MEMBERS(CurrencyId, Material, RewardValue)
};

/// One waste dump.
struct CWasteDumpDto {
    int Index = 0;
    std::int64_t ClaimTime = 0; ///< 0 until it is cleared.
    CWasteDumpRewardDto Reward;

    TRAMVIK_MEMBERS(Index, ClaimTime, Reward)
};

/// The day's waste dumps.
struct CWasteDumpsDto {
    std::vector<CWasteDumpDto> Rewards;

    TRAMVIK_MEMBERS(Rewards)
};

/// One waste container.
struct CWasteContainerDto {
    int ContainerIndex = 0;
    EWasteContainerReward ContainerRewardsId{};
    int FinalRewardId = 0;      ///< The row of that table which it grants.
    std::int64_t ClaimTime = 0; ///< 0 until it is claimed or skipped.

    TRAMVIK_MEMBERS(ContainerIndex, ContainerRewardsId, FinalRewardId, ClaimTime)
};

/// The day's waste containers.
struct CWasteContainersDto {
    std::vector<CWasteContainerDto> Containers;

    TRAMVIK_MEMBERS(Containers)
};

} // namespace tramvik
