/*
 * Declares the rewards menu of a live event's leaderboard and its row, two thin layers that tie
 * the shared leaderboard classes to one data source.
 */
#pragma once

#include "menus/leaderboard/LeaderboardRewardsMenu.h"

namespace tramvik {

class CPlayerDataLiveEventsManager;

/// What a live event's leaderboard wins.
class CLiveEventLeaderboardRewardsMenu final : public CLeaderboardRewardsMenu {
public:
    static CLiveEventLeaderboardRewardsMenu& Build(GameObject& root);

    void Construct(CPlayerDataLiveEventsManager& liveEvents);
};

class CLiveEventLeaderboardRewardsItem final : public CLeaderboardRewardsItem {
public:
    // Returns the base type, as the function is handed to BuildMenu to make rows.
    static CLeaderboardRewardsItem& Build(GameObject& root);

    void Construct(CPlayerDataLiveEventsManager& liveEvents);
};

} // namespace tramvik
