#pragma once

#include "protocol/ids/RewardId.h"

namespace tramvik {

class CPlayerDataManagerMiniGameMediator;

/// How far the player is with one tier of the running mini-game's rewards. Tiers count from 1.
struct SMiniGameRewardsPlayerDataProvider {
    SMiniGameRewardsPlayerDataProvider(const CPlayerDataManagerMiniGameMediator& miniGame, int tier);

    bool IsCompleted = false;
    bool IsClaimed = false;
    bool CanBeClaimed = false;
};

/// The rewards that follow the end of the mining track: the first that can be claimed, else the one being filled.
struct SMiniGameInfinityRewardPlayerDataProvider {
    explicit SMiniGameInfinityRewardPlayerDataProvider(const CPlayerDataManagerMiniGameMediator& miniGame);

    bool IsExists = false;
    bool CanBeClaimed = false;
    int CurrentRewardTier = 0;
    int RemainingCountRewards = 0;
    int CountAvailableRewards = 0;
};

} // namespace tramvik
