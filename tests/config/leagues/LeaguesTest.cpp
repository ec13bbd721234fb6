/*
 * Pins how the league table answers at its edges: the neighbours of the first and last league, the
 * tier for a player level, and the ranks that earn coins.
 */
#include "config/ConfigStatic.h"
#include "config/leagues/ConfigStaticLeagues.h"

#include <gmock/gmock.h>

namespace tramvik {
namespace {

TEST(Leagues, NeighboursStopAtBothEnds) {
    using enum ELeague;
    const auto& leagues = CConfigStatic::Leagues();
    EXPECT_EQ(leagues.GetNextLeague(Bronze3).League, Silver1);
    EXPECT_EQ(leagues.GetNextLeague(Gold3).League, Gold3);
    // None is treated like a league at the end of the search, so it yields the last league going
    // up and the first going down.
    EXPECT_EQ(leagues.GetNextLeague(None).League, Gold3);
    EXPECT_EQ(leagues.GetPreviousLeague(Silver1).League, Bronze3);
    EXPECT_EQ(leagues.GetPreviousLeague(Wood1).League, Wood1);
    EXPECT_EQ(leagues.GetPreviousLeague(None).League, Wood1);
    // Both indexes count from zero: the league group first, then the step within it.
    EXPECT_EQ(leagues.GetIndexes(Silver2), std::pair(2, 1));
    EXPECT_EQ(leagues.GetIndexes(Gold3), std::pair(3, 2));
    EXPECT_EQ(leagues.GetPlayerLevelsTier(99).UnlockLevel, 0);
    EXPECT_EQ(leagues.GetPlayerLevelsTier(100).UnlockLevel, 100);
    EXPECT_EQ(leagues.GetPlayerLevelsTier(400).UnlockLevel, 250);
}

TEST(Leagues, CoinsByRankRoundUpToTwentyFive) {
    const auto& leagues = CConfigStatic::Leagues();
    EXPECT_EQ(leagues.GetLeagueCoinReward(0, ELeague::Wood1), 600);
    EXPECT_EQ(leagues.GetLeagueCoinReward(1, ELeague::Wood1), 550);
    EXPECT_EQ(leagues.GetLeagueCoinReward(19, ELeague::Gold3), 200);
    // Ranks run from 0 to 19; the next one throws instead of paying nothing.
    EXPECT_ANY_THROW(leagues.GetLeagueCoinReward(20, ELeague::Gold3));
    EXPECT_THAT(leagues.GetAllLeagueRewardDispatchers(), testing::ElementsAre(EDispatcher::Nela));
}

} // namespace
} // namespace tramvik
