#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The reward tables of waste containers.
TRAMVIK_ENUM(EWasteContainerReward, int,
    None = 0,
    Reward1 = 1,
    Reward2 = 2,
    Reward3 = 3,
    Reward4 = 4,
    Reward5 = 5,
    Reward6 = 6,
    Reward7 = 7,
    Reward8 = 8,
    Reward9 = 9,
    Reward10 = 10,
    Reward11 = 11,
    Reward12 = 12,
    Reward13 = 13,
    Reward14 = 14,
    Reward15 = 15,
    Reward16 = 16,
    Reward17 = 17,
    Reward18 = 18,
    RewardSpecial1 = 1000,
    RewardSpecial2 = 1001,
    RewardSpecial3 = 1002,
    RewardSpecial4 = 1003,
    RewardSpecial5 = 1004,
    RewardSpecial6 = 1005,
    RewardSpecial7 = 1006,
    RewardSpecial8 = 1007,
    RewardSpecial9 = 1008,
    RewardSpecial10 = 1009)

} // namespace tramvik
