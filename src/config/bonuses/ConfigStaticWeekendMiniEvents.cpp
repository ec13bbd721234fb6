/*
 * Fills the leaderboard payouts for ranks 0 to 999. Both ends of a row are inclusive and each row
 * starts right after the one before, so every rank in that span matches exactly one row.
 */
#include "config/bonuses/ConfigStaticWeekendMiniEvents.h"

namespace tramvik {

CConfigStaticWeekendMiniEvents::CConfigStaticWeekendMiniEvents() {
    constexpr auto bigBox = ERewardId::AdvancedScrewBox;
    constexpr auto smallBox = ERewardId::ScrewBox;
    constexpr auto hardBig = ERewardId::WeekendEventLeaderboardHardCurrencyBig;
    constexpr auto hardNormal = ERewardId::WeekendEventLeaderboardHardCurrencyNormal;
    // A row may repeat an id: the first rank lists the big box five times.
    constexpr auto coins = ERewardId::WeekendEventLeaderboardSoftCurrencyNormal;
    // clang-format off
    LeaderboardRewards = {
        // first rank, last rank, rewards
        {0,  0,   {bigBox, bigBox, bigBox, bigBox, bigBox, hardBig, coins}},
        {1,  4,   {bigBox, bigBox, hardNormal, coins}},
        {5,  9,   {bigBox, hardNormal, coins}},
        {10, 24,  {bigBox, coins}},
        {25, 50,  {smallBox, coins}},
        {51, 999, {coins}},
    };
    // clang-format on
}

} // namespace tramvik
