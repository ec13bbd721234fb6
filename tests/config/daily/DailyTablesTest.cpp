/*
 * Checks the daily features: the lucky wheel, the login rewards and the challenges. A wheel is
 * generated from a seed and settings, then asked spin by spin for its reward and the slot it lands
 * on. Because the seed fixes the outcome, whole wheels can be compared as text, while a sweep over
 * many seeds checks rules that must hold for all of them. The login and challenge tests look up
 * table entries around the days and levels where the answer changes.
 */
#include "config/ConfigStatic.h"
#include "config/daily/ConfigStaticChallenges.h"
#include "config/daily/ConfigStaticDailyLoginRewards.h"
#include "config/daily/ConfigStaticLuckyWheel.h"

#include <gmock/gmock.h>

namespace tramvik {
namespace {

using testing::ElementsAre;

// Gives one "name value" pair per reward, in wheel order. A boost is printed under the word Boost
// instead of its currency.
std::string DescribeWheelRewards(const CConfigLuckyWheelPreset::Rewards& rewards) {
    std::vector<std::string> names;
    for (const auto* reward : rewards) {
        const bool isBoost = reward->Type == ELuckyWheelRewardType::Boost;
        names.push_back(Format("{0} {1}", isBoost ? "Boost" : EnumName(reward->Currency), reward->Value));
    }
    return Join(", ", names);
}

// Plays one spin per swap item, counting from 0, and collects the slots. GetReward writes the slot
// through its second argument, here straight into the vector element.
std::vector<int> LandedSlots(const CConfigLuckyWheelPreset& wheel) {
    std::vector<int> slots(wheel.GetSwapItems().size());
    for (int spin = 0; int& slot : slots) {
        wheel.GetReward(spin++, slot);
    }
    return slots;
}

TEST(LuckyWheel, ASeedGivesTheServersWheel) {
    // These strings and slots depend on the exact sequence of random draws. Adding, removing or
    // reordering a draw in the generator changes them even if the odds stay the same.
    const auto plain = CConfigStatic::LuckyWheel().GenerateWheel({.Seed = 0, .MaxDailySpins = 8});
    EXPECT_EQ(DescribeWheelRewards(plain.GetItems()), "Boost 2, SoftCurrency 60, SoftKey 15, CommonScrew 25, EpicScrew "
                                                      "3, CommonScrew 15, SoftKey 10, UncommonScrew 20");
    EXPECT_EQ(DescribeWheelRewards(plain.GetSwapItems()), "SoftKey 10, CommonScrew 20, CommonScrew 20, HardCurrency 2, "
                                                          "UncommonScrew 10, HardCurrency 2, SoftKey 10, SoftKey 50");
    EXPECT_THAT(LandedSlots(plain), ElementsAre(4, 0, 0, 4, 2, 0, 7, 1));

    const auto lucky =
        CConfigStatic::LuckyWheel().GenerateWheel({.Seed = 12345, .MaxDailySpins = 8, .PerfectSpinCount = 5});
    EXPECT_EQ(
        DescribeWheelRewards(lucky.GetItems()),
        "HardCurrency 5, Boost 3, SoftCurrency 60, CommonScrew 15, Boost 2, SoftCurrency 60, EpicScrew 3, SoftKey 15");
    EXPECT_EQ(DescribeWheelRewards(lucky.GetSwapItems()),
              "CommonScrew 20, CommonScrew 15, RareScrew 5, HardCurrency 2, RareScrew 5, HardKey 5, LegendaryScrew 2, "
              "SoftCurrency 60");
    EXPECT_THAT(LandedSlots(lucky), ElementsAre(3, 4, 0, 0, 0, 3, 2, 7));
}

TEST(LuckyWheel, ABoostMultipliesEachOtherSlotUntilItIsWon) {
    const auto wheel = CConfigStatic::LuckyWheel().GenerateWheel({.Seed = 0, .MaxDailySpins = 8});
    EXPECT_THAT(CConfigStaticLuckyWheel::ComputeRewards(wheel, 2, 2, ERegion::Region2),
                ElementsAre(SCurrency{ECurrency::CommonScrew, 30}, SCurrency{ECurrency::SoftKey, 20}));
    // Spins count from 0, so 8 lies just past the last of the 8 daily spins and the result is
    // empty.
    EXPECT_THAT(CConfigStaticLuckyWheel::ComputeRewards(wheel, 8, 2, ERegion::Region1), testing::IsEmpty());
}

TEST(LuckyWheel, NoSpinWinsABlockedRewardAndTheLastWinsNoBoost) {
    for (int seed = 0; seed < 200; ++seed) {
        // seed % 9 takes the third setting through 0 to 8, from none up to the full number of
        // spins: seed 8 gives 8 and seed 9 starts again at 0.
        const auto wheel = CConfigStatic::LuckyWheel().GenerateWheel({seed, 8, seed % 9});
        int slot = 0;
        for (int spin = 0; spin < 8; ++spin) {
            EXPECT_FALSE(wheel.GetReward(spin, slot).IsBlocked) << seed;
        }
        // Asks for the last spin, number 7, a second time. Its reward must be a currency, so a
        // boost can't be the final win.
        EXPECT_EQ(wheel.GetReward(7, slot).Type, ELuckyWheelRewardType::Currency) << seed;
    }
}

TEST(DailyLogin, FixedDaysGiveWayToAnEndlessCycle) {
    using enum ERewardId;
    const auto& login = CConfigStatic::DailyLoginRewards();
    constexpr std::pair<int, ERewardId> days[] = {{10, VehicleBox},         {25, DailyLoginVigor},
                                                  {75, PremiumVehicleBox},  {300, DailyLoginLoyaltyExpress365},
                                                  {325, PremiumVehicleBox}, {350, LegendaryVehicleBox},
                                                  {400, EpicVehicleBox},    {425, PremiumVehicleBox}};
    for (const auto& [day, reward] : days) {
        EXPECT_EQ(login.GetReward(day).RewardId, reward) << day;
        // Day repeats the day that was asked for, also within the cycle: day 425 reports 425, not
        // its place in the cycle.
        EXPECT_EQ(login.GetReward(day).Day, day);
    }
    // Day 300 is the last fixed reward tested, and 301 is already marked endless.
    EXPECT_EQ(login.GetReward(301).Currency, (SCurrency{ECurrency::UncommonScrew, 20}));
    EXPECT_TRUE(login.GetReward(301).IsEndless);

    const auto highlightedDays = [&](int activeDay) {
        std::vector<int> highlighted;
        for (const CDailyLoginReward& reward : login.GetHighlightRewards(activeDay)) {
            highlighted.push_back(reward.Day);
        }
        return highlighted;
    };
    // On day 1 the highlights stop at 300. On day 300 they also run from 350 to 600 in steps of
    // 50, and the days already passed stay listed.
    EXPECT_THAT(highlightedDays(1), ElementsAre(25, 50, 100, 150, 200, 300));
    EXPECT_THAT(highlightedDays(300), ElementsAre(25, 50, 100, 150, 200, 300, 350, 400, 450, 500, 550, 600));
}

TEST(Challenges, AKindWaitsForTheFeatureThatItIsAbout) {
    const auto& challenges = CConfigStatic::Challenges();
    EXPECT_EQ(challenges.GetChallenges(EChallengeType::Daily).size(), 88u);
    EXPECT_EQ(challenges.GetChallenges(EChallengeId::WatchAd).size(), 7u);
    // The lowest level range starts at 28, the same level at which the league contract limit
    // tested for Region5 rises from 0 to 3. Level 27 must therefore not receive this challenge.
    EXPECT_EQ(challenges.GetChallenges(EChallengeId::CompleteLeagueContract).front()->playerLevelRange,
              SMinMax(28, 35));
    EXPECT_FALSE(challenges.IsChallengeValidForLevel(EChallengeId::CompleteLeagueContract, 27));
    EXPECT_TRUE(challenges.IsChallengeValidForLevel(EChallengeId::CompleteLeagueContract, 28));
    EXPECT_TRUE(challenges.IsChallengeValidForLevel(EChallengeId::WatchAd, 1));
}

} // namespace
} // namespace tramvik
