#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/MiniGameSafeItem.h"
#include "protocol/ids/MiniGameSafeItemPart.h"
#include "protocol/ids/MiniGameSafeItemRotation.h"
#include "protocol/ids/RewardId.h"
#include "protocol/values/MiniGameSafeBox.h"

#include <vector>

namespace tramvik {

/// One cell of a safe.
struct CSafesMiniGameCellDataDto {
    int Tier = 0;
    int PosX = 0;
    int PosY = 0;
    EMiniGameSafeItemRotation Rotation{};
    EMiniGameSafeItem Item{};
    EMiniGameSafeItemPart Part{};
    ERewardId RewardId{};
    SMiniGameSafeBox SafeBox;
    bool IsUsed = false; ///< Its bomb has gone off.

    TRAMVIK_MEMBERS(Tier, PosX, PosY, Rotation, Item, Part, RewardId, SafeBox, IsUsed)
};

/// One safe: its seed, and the cells whose state the server holds.
struct CSafesMiniGameTierDto {
    int Seed = 0;
    int TierId = 0;
    bool IsCompleted = false;
    bool IsClaimed = false;
    std::vector<CSafesMiniGameCellDataDto> Cells;

    TRAMVIK_MEMBERS(Seed, TierId, IsCompleted, IsClaimed, Cells)
};

/// The state of a live event's safes game.
struct CSafesMiniGameDto {
    std::vector<CSafesMiniGameTierDto> Tiers;

    TRAMVIK_MEMBERS(Tiers)
};

} // namespace tramvik
