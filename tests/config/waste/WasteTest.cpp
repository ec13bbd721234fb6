/*
 * Pins the numbers of the waste configuration: how many objects an area may hold, how rewards
 * scale with the region, and which container presets a level unlocks. The tests read the static
 * tables through CConfigStatic, so their amounts must follow a change to those tables. The last
 * test catches log messages with a hook, because the design report is written to the log.
 */
#include "config/ConfigStatic.h"
#include "config/waste/ConfigStaticWasteContainer.h"
#include "config/waste/ConfigStaticWasteDump.h"
#include "platform/base/Log.h"
#include "support/ExpectedErrors.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace tramvik {
namespace {

TEST(Waste, EachAreaFillsUpToItsShare) {
    using enum CWasteSpawnRatio::ESpawnRatio;
    const struct {
        CWasteSpawnRatio::ESpawnRatio area;
        bool hasOldContinents;
        int fullAt;
    } cases[] = {{City, false, 7},
                 {LatestContinent, false, 7},
                 {City, true, 4},
                 {LatestContinent, true, 7},
                 {OldContinent, true, 3}};
    for (const auto& c : cases) {
        // Both sides of the threshold are checked: City without old continents is not full at 6
        // but is at 7.
        EXPECT_FALSE(
            CConfigStaticWasteDump::SpawnRatio.MaxAllowedObjectsSpawned(c.area, c.fullAt - 1, c.hasOldContinents));
        EXPECT_TRUE(CConfigStaticWasteDump::SpawnRatio.MaxAllowedObjectsSpawned(c.area, c.fullAt, c.hasOldContinents));
    }
}

TEST(Waste, DumpsRoundMaterialsUpAndContainersToTheNearest) {
    const CWasteDumpRewardConfig dump{ECurrency::None, EObtainingDifficultyMaterial::Raw, {1, 1}};
    EXPECT_EQ(dump.GetRewardValue(ERegion::Region2), 2);
    EXPECT_EQ(CConfigStaticWasteContainerReward(EMaterialId::Mail, 1, 1).GetRewardValue(ERegion::Region2), 1);
    // The factor depends on the material as well as the region: in Region9, 20 Mail become 50, but
    // 2 Boilers stay 2.
    EXPECT_EQ(CConfigStaticWasteContainerReward(EMaterialId::Mail, 20, 1).GetRewardValue(ERegion::Region9), 50);
    EXPECT_EQ(CConfigStaticWasteContainerReward(EMaterialId::Boiler, 2, 1).GetRewardValue(ERegion::Region9), 2);
    EXPECT_EQ(CConfigStaticWasteContainerReward(ECurrency::CommonScrew, 20, 1).GetRewardValue(ERegion::Region2), 30);

    const auto& rewards = CConfigStatic::WasteDump().GetRewards();
    ASSERT_EQ(rewards.size(), 47u);
    EXPECT_EQ(rewards[16].GetRewardValue(ERegion::Region4), 4);
}

TEST(Waste, ContainerPresetsUnlockByLevel) {
    const auto& containers = CConfigStatic::WasteContainer();
    for (const auto [level, presets] : {std::pair(0, 0u), {9, 14}, {10, 16}, {14, 18}, {20, 26}, {36, 28}}) {
        EXPECT_EQ(containers.GetAllRewardsByLevel(level).size(), presets) << level;
    }
    EXPECT_EQ(containers.GetRandomReward(0), nullptr);
    // The draw is random, so this is stable only while every preset it can draw at level 9 has a
    // required level of 1.
    EXPECT_EQ(containers.GetRandomReward(9)->RequiredLevel, 1);
}

TEST(Waste, AContainerDrawsOneOfItsRewardsByWeight) {
    const auto& preset = *CConfigStatic::WasteContainer().GetReward(EWasteContainerReward::Reward2);
    std::map<int, int> wins;
    // With 1800 draws the expected wins are 1000 and 300, leaving about 500 for reward 3. The
    // tolerances are over seven standard deviations, so chance alone practically never fails the
    // test.
    for (int i = 0; i < 1800; ++i) {
        ++wins[preset.GetRandomReward().Id];
    }
    EXPECT_NEAR(wins[1], 1000, 150);
    EXPECT_NEAR(wins[2], 300, 120);

    EXPECT_EQ(preset.GetReward(2)->Currency, (SCurrency{ECurrency::LegendaryScrew, 2}));
    EXPECT_THAT(preset.GetAllOtherRewards(2), testing::ElementsAre(preset.GetReward(1), preset.GetReward(3)));
    const ExpectedErrors errors{"No container reward with Id:4 found"};
    EXPECT_EQ(preset.GetReward(4), nullptr);
}

TEST(Waste, TheDesignReportWeighsEachRewardByItsChance) {
    std::vector<std::string> lines;
    // The hook writes into lines, so lines is declared first and outlives it.
    const LogHook hook([&](const LogEntry& entry) { lines.emplace_back(entry.message); });
    CConfigStatic::WasteContainer().GameDesignLog();
    EXPECT_TRUE(lines.empty());

    CConfigStatic::WasteContainer().GetReward(EWasteContainerReward::RewardSpecial3)->WriteDesignReport();
    EXPECT_THAT(lines, testing::IsSupersetOf({"Reward 1 [BuildingPlans:1] WP:5(%) KPI: 2",
                                              "Reward 2 [HardCurrency:5] WP:30(%) KPI with weight: 3"}));
}

} // namespace
} // namespace tramvik
