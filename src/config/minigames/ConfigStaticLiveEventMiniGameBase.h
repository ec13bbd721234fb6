#pragma once

#include "config/minigames/ConfigStaticMiniGameRewards.h"

namespace tramvik {

TRAMVIK_ENUM(EMiniGame, int,
    None = 0,
    Safes = 1,
    Mining = 2)

/// What the mini-games of live events have in common.
class CConfigStaticLiveEventMiniGameBase {
public:
    virtual ~CConfigStaticLiveEventMiniGameBase() = default;

    const EMiniGame Type;
    CConfigStaticMiniGameRewards Rewards;

protected:
    CConfigStaticLiveEventMiniGameBase(EMiniGame type, std::vector<ERewardId> rewards)
        : Type(type), Rewards(std::move(rewards)) {}
};

} // namespace tramvik
