#pragma once

#include "menus/leaderboard/LeaderboardRewardsMenu.h"

namespace tramvik {

class CPlayerDataStandaloneMiniGamesManager;

/// What the mini-game's leaderboard wins.
class CStandaloneMiniGameLeaderboardRewardsMenu final : public CLeaderboardRewardsMenu {
public:
    static CStandaloneMiniGameLeaderboardRewardsMenu& Build(GameObject& root);

    void Construct(CPlayerDataStandaloneMiniGamesManager& games);
};

class CStandaloneMiniGameLeaderboardRewardsItem final : public CLeaderboardRewardsItem {
public:
    static CLeaderboardRewardsItem& Build(GameObject& root);

    void Construct(CPlayerDataStandaloneMiniGamesManager& games);
};

} // namespace tramvik
