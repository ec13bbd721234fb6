#include "config/ConfigStatic.h"
#include "config/passes/ConfigStaticLeaguePass.h"
#include "config/passes/ConfigStaticTransportPass.h"

#include <gmock/gmock.h>

namespace tramvik {
namespace {

TEST(Passes, TheLeaguesOfATierShareOnePass) {
    const auto& passes = CConfigStatic::LeaguePass();
    EXPECT_EQ(passes.GetPass(ELeague::Silver1), passes.GetPass(ELeague::Silver3));
    EXPECT_EQ(passes.GetPass(ELeague::Silver2)->RewardsCount(), 25);
    EXPECT_EQ(passes.GetPass(ELeague::Bronze3)->LeaguePassExtraRewardStep, 300);
    EXPECT_EQ(passes.GetPass(ELeague::None), nullptr);

    const auto& gold = *passes.GetPass(ELeague::Gold1);
    std::vector<int> specialTiers;
    for (int tier = 0; tier < gold.RewardsCount(); ++tier) {
        if (gold.FreeItems[tier].IsSpecialReward && gold.PremiumItems[tier].IsSpecialReward) {
            specialTiers.push_back(tier + 1);
        }
    }
    EXPECT_THAT(specialTiers, testing::ElementsAre(1, 10, 20, 30));
}

TEST(Passes, SeasonsRotateThroughThePresetsThatTheLevelAdmits) {
    using enum ETransportPassPreset;
    constexpr std::tuple<int, int, ETransportPassPreset, int> cases[] = {{0, -1, Vehicles, 2},     {30, 2, Vehicles, 2},
                                                                         {50, 0, Vehicles, 2},     {63, 2, Screws, 0},
                                                                         {63, 0, SpecialItems, 1}, {63, -1, Screws, 0}};
    for (const auto& [level, current, preset, index] : cases) {
        const auto [content, nextIndex] = CConfigStatic::TransportPass().GetPassContents(level, current);
        EXPECT_EQ(content->PassPreset, preset);
        EXPECT_EQ(nextIndex, index);
    }

    const auto& premium = CConfigStatic::TransportPass().GetPreset(Vehicles)->SpecialRewardsSet.Premium;
    EXPECT_TRUE(premium.Get(34)->ShowInCarousel);
    EXPECT_EQ(premium.Get(3), nullptr);
}

} // namespace
} // namespace tramvik
