/*
 * Binds the general rewards menu and its row to the weekend's data.
 */
#pragma once

#include "menus/leaderboard/LeaderboardRewardsMenu.h"

namespace tramvik {

class CPlayerDataWeekendMiniEventManager;

/// What the weekend's leaderboard wins.
class CWeekendLeaderboardRewardsMenu final : public CLeaderboardRewardsMenu {
public:
    static CWeekendLeaderboardRewardsMenu& Build(GameObject& root);

    void Construct(CPlayerDataWeekendMiniEventManager& weekendEvents);
};

// A row gets the manager by its own `Construct`, not from the menu, so a change of provider must
// be made in both.
class CWeekendLeaderboardRewardsItem final : public CLeaderboardRewardsItem {
public:
    static CLeaderboardRewardsItem& Build(GameObject& root);

    void Construct(CPlayerDataWeekendMiniEventManager& weekendEvents);
};

} // namespace tramvik
