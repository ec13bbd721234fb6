/*
 * Builds the three lists behind the login calendar. A shared block of 24 ordinary days is
 * repeated, each time followed by its own last day, which makes up the fixed part, and two further
 * lists supply the days beyond it. Days are numbered only after the fixed list is whole, since the
 * first endless day comes from its length.
 */
#include "config/daily/ConfigStaticDailyLoginRewards.h"

#include "platform/base/Lists.h"

namespace tramvik {

CConfigStaticDailyLoginRewards::CConfigStaticDailyLoginRewards() {
    using enum ECurrency;
    // clang-format off
    static constexpr CDailyLoginReward ordinaryDaysOfBlock[DaysPerBlock - 1] = {
        {.Currency = {CommonScrew, 30}},
        {.Currency = {SoftCurrency, 300}},
        {.Currency = {UncommonScrew, 20}},
        {.Currency = {SoftKey, 10}},
        {.Currency = {HardCurrency, 10}},
        {.Currency = {UncommonScrew, 20}},
        {.Currency = {SoftCurrency, 300}},
        {.Currency = {RareScrew, 5}},
        {.Currency = {SoftKey, 10}},
        {.RewardId = ERewardId::VehicleBox},
        {.Currency = {SoftCurrency, 300}},
        {.Currency = {HardKey, 5}},
        {.Currency = {UncommonScrew, 20}},
        {.Currency = {CommonScrew, 30}},
        {.Currency = {HardCurrency, 10}},
        {.Currency = {SkipItToken, 2}},
        {.Currency = {SoftCurrency, 300}},
        {.Currency = {EpicScrew, 5}},
        {.Currency = {HardKey, 5}},
        {.RewardId = ERewardId::VehicleBox},
        {.Currency = {SoftKey, 10}},
        {.Currency = {SkipItToken, 2}},
        {.Currency = {HardKey, 5}},
        {.Currency = {SoftCurrency, 300}},
    };
    // One entry per block, so twelve entries of 25 days make 300 days. Another entry would
    // lengthen the fixed calendar by a block and push the start of the endless part back by 25
    // days.
    static constexpr CDailyLoginReward lastDaysOfBlocks[] = {
        {.RewardId = ERewardId::DailyLoginVigor, .IsHighlight = true},
        {.RewardId = ERewardId::DailyLoginHorizon, .IsHighlight = true},
        {.RewardId = ERewardId::PremiumVehicleBox},
        {.RewardId = ERewardId::DailyLoginEdgeValley, .IsHighlight = true},
        {.RewardId = ERewardId::PremiumVehicleBox},
        {.RewardId = ERewardId::DailyLoginAppreciationFreighter150, .IsHighlight = true},
        {.RewardId = ERewardId::PremiumVehicleBox},
        {.RewardId = ERewardId::DailyLoginWhiteHouse, .IsHighlight = true},
        {.RewardId = ERewardId::PremiumVehicleBox},
        {.RewardId = ERewardId::PremiumVehicleBox},
        {.RewardId = ERewardId::PremiumVehicleBox},
        {.RewardId = ERewardId::DailyLoginLoyaltyExpress365, .IsHighlight = true},
    };
    // Matches the ordinary block in its first 21 entries; the last three differ. GetReward wraps
    // by the length of this list, so it must not be empty.
    endlessRewards = {
        {.Currency = {CommonScrew, 30}},
        {.Currency = {SoftCurrency, 300}},
        {.Currency = {UncommonScrew, 20}},
        {.Currency = {SoftKey, 10}},
        {.Currency = {HardCurrency, 10}},
        {.Currency = {UncommonScrew, 20}},
        {.Currency = {SoftCurrency, 300}},
        {.Currency = {RareScrew, 5}},
        {.Currency = {SoftKey, 10}},
        {.RewardId = ERewardId::VehicleBox},
        {.Currency = {SoftCurrency, 300}},
        {.Currency = {HardKey, 5}},
        {.Currency = {UncommonScrew, 20}},
        {.Currency = {CommonScrew, 30}},
        {.Currency = {HardCurrency, 10}},
        {.Currency = {SkipItToken, 2}},
        {.Currency = {SoftCurrency, 300}},
        {.Currency = {EpicScrew, 5}},
        {.Currency = {HardKey, 5}},
        {.RewardId = ERewardId::VehicleBox},
        {.Currency = {SoftKey, 10}},
        {.Currency = {SoftKey, 10}},
        {.Currency = {SkipItToken, 2}},
        {.Currency = {HardKey, 5}},
    };
    // Day stays 0 here, because one entry serves many days and GetReward sets it on a copy. At
    // least one highlight is needed, or GetHighlightRewards could run on without finding its sixth
    // locked one.
    endlessSpecialRewards = {
        {.RewardId = ERewardId::PremiumVehicleBox,   .IsEndless = true},
        {.RewardId = ERewardId::LegendaryVehicleBox, .IsEndless = true, .IsHighlight = true},
        {.RewardId = ERewardId::PremiumVehicleBox,   .IsEndless = true},
        {.RewardId = ERewardId::EpicVehicleBox,      .IsEndless = true, .IsHighlight = true},
    };
    // clang-format on

    for (const CDailyLoginReward& lastDay : lastDaysOfBlocks) {
        orderedRewards.insert(orderedRewards.end(), std::begin(ordinaryDaysOfBlock), std::end(ordinaryDaysOfBlock));
        orderedRewards.push_back(lastDay);
    }
    int day = 0;
    for (CDailyLoginReward& reward : orderedRewards) {
        // The day is one more than the index, which is why GetReward reads the entry at day - 1.
        reward.Day = ++day;
    }
    for (CDailyLoginReward& reward : endlessRewards) {
        // With 300 fixed days this is 301 for each entry.
        reward.Day = CountOf(orderedRewards) + 1;
        reward.IsEndless = true;
    }
}

} // namespace tramvik
