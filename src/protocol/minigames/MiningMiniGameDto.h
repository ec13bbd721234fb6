#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/RewardId.h"
#include "protocol/values/Int2.h"

#include <vector>

namespace tramvik {

/// A cell that was dug or damaged.
struct CMiningMiniGameCellDto {
    SInt2 Position;
    int Durability = 0; ///< Hits that it still takes.
    bool IsVideoRewardClaimed = false;
    ERewardId GeneratedVideoRewardId{};

    TRAMVIK_MEMBERS(Position, Durability, IsVideoRewardClaimed, GeneratedVideoRewardId)
};

/// One biome: its seed, and the cells that differ from what the seed generates.
struct CMiningMiniGameBiomeDto {
    std::vector<CMiningMiniGameCellDto> UsedCells;
    int Index = 0;
    int GenerationSeed = 0;
    bool IsClaimedGoldReward = false;

    TRAMVIK_MEMBERS(UsedCells, Index, GenerationSeed, IsClaimedGoldReward)
};

/// One reward tier of the mining game.
struct CMiningMiniGameRewardTierDto {
    int Tier = 0;
    bool IsCompleted = false;
    bool IsClaimed = false;

    TRAMVIK_MEMBERS(Tier, IsCompleted, IsClaimed)
};

/// The state of a live event's mining game.
struct CMiningMiniGameDto {
    std::vector<CMiningMiniGameBiomeDto> Biomes;
    std::vector<CMiningMiniGameRewardTierDto> RewardTiers;
    int CountGold = 0; ///< Within the current tier.
    int CurrentTier = 0;

    TRAMVIK_MEMBERS(Biomes, RewardTiers, CountGold, CurrentTier)
};

} // namespace tramvik
