#include "config/ConfigStatic.h"
#include "config/profile/ConfigStaticHeadquarters.h"
#include "config/profile/ConfigStaticProfile.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace tramvik {
namespace {

using testing::ElementsAre;

TEST(Profile, ExperienceMatchesTheServersCurve) {
    const struct {
        int level;
        int toNextLevel;
        int perContract;
    } cases[] = {
        {1, 10, 2},
        {10, 105, 20},
        {50, 1125, 131},
        {159, 21688, 1323},
        {160, 22080, 1029},
        {200, 42000, 1542},
        {268, 98924, 2139},
        {300, 138000, 2940},
        {439, 427412, 8812},
        {440, 572286, 8870},
        {539, 1049319, 16091},
        {540, 1580040, 16178},
        {600, 2166000, 22080},
        {699, 3422310, 34714},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(CConfigStatic::Profile().GetXpNeededForNextLevel(c.level), c.toNextLevel) << c.level;
        EXPECT_EQ(CConfigStatic::Profile().GetXpNeedPerContract(c.level), c.perContract) << c.level;
    }
}

TEST(Profile, EveryLevelFromTheSecondOnPays) {
    const auto& profile = CConfigStatic::Profile();
    EXPECT_EQ(profile.GetLevelReward(1), nullptr);
    for (const auto [level, kinds] : {std::pair(2, 1u), {11, 0}, {14, 1}, {18, 12}, {33, 0}, {34, 8}, {35, 0}}) {
        EXPECT_EQ(profile.GetLevelReward(level)->Materials.size(), kinds) << level;
    }
    for (const auto [level, keys] :
         {std::pair(49, 50), {50, 300}, {99, 30}, {100, 100}, {101, 30}, {600, 100}, {700, 30}, {5000, 30}}) {
        EXPECT_EQ(profile.GetLevelReward(level)->Currencies.back(), (SCurrency{ECurrency::SoftKey, keys})) << level;
    }
}

TEST(Warehouse, LevelsRiseInRoundedStepsUpTo84) {
    const struct {
        int level;
        int population;
        int price;
        int items;
    } cases[] = {
        {1, 1200, 0, 0},
        {3, 1550, 200, 0},
        {5, 1700, 400, 1},
        {6, 1900, 500, 2},
        {11, 3000, 1300, 5},
        {15, 4200, 2300, 8},
        {18, 5800, 3100, 10},
        {20, 7950, 4400, 11},
        {23, 11500, 6700, 14},
        {25, 14500, 10000, 16},
        {31, 25000, 100000, 21},
        {33, 29650, 150000, 22},
        {84, 250000, 8000000, 101},
    };
    const auto& profile = CConfigStatic::Profile();
    for (const auto& c : cases) {
        const auto& row = *profile.GetWarehouseLevelInfo(c.level);
        const int items = row.MaterialsNeeded.empty() ? 0 : row.MaterialsNeeded.at(2).Value;
        EXPECT_THAT((std::array{row.Capacity, row.PopulationNeeded, row.Price, items}),
                    ElementsAre(100 * (c.level + 4), c.population, c.price, c.items));
    }
    EXPECT_EQ(profile.WarehouseLevels(), 85);
    EXPECT_EQ(profile.GetWarehouseLevelInfo(85), nullptr);
    EXPECT_EQ(profile.GetWarehouseLevelInfo(0), nullptr);
}

TEST(Headquarters, OnlyPlaceholderIconsAndFramesLackARow) {
    const auto& headquarters = CConfigStatic::Headquarters();
    for (const ECompanyIcon icon : EnumValues<ECompanyIcon>()) {
        EXPECT_EQ(headquarters.IsIconValid(icon), icon > ECompanyIcon::Base_Icon4) << EnumName(icon);
    }
    for (const ECompanyIconFrame frame : EnumValues<ECompanyIconFrame>()) {
        EXPECT_EQ(headquarters.IsFrameValid(frame), frame > ECompanyIconFrame::Test) << EnumName(frame);
    }
}

TEST(Headquarters, ALeagueFrameMovesUpButNeverDown) {
    using enum ECompanyIconFrame;
    const auto& headquarters = CConfigStatic::Headquarters();
    EXPECT_EQ(headquarters.ClampCompanyFrame(Bronze_Frame3, ELeague::Gold1), Gold_Frame1);
    EXPECT_EQ(headquarters.ClampCompanyFrame(Silver_Frame1, ELeague::Wood2), Silver_Frame1);
    EXPECT_EQ(headquarters.ClampCompanyFrame(Halloween, ELeague::Gold3), Halloween);
    EXPECT_EQ(headquarters.GetFrameForLeague(ELeague::None), Base_Frame1);
}

TEST(Headquarters, NamesAreMeasuredInUtf16Units) {
    const auto& headquarters = CConfigStatic::Headquarters();
    const std::string lorry = "\U0001F69A";
    for (const std::string& name :
         {std::string("A"), std::string(35, ' '), std::string(34, 'a') + "\u0159", std::string(33, 'a') + lorry}) {
        EXPECT_TRUE(headquarters.IsCompanyNameValid(name)) << name;
    }
    for (const std::string& name : {std::string(), std::string(36, 'a'), std::string(34, 'a') + lorry,
                                    std::string("A & B"), std::string("A\tB"), std::string("<b>")}) {
        EXPECT_FALSE(headquarters.IsCompanyNameValid(name)) << name;
    }
}

} // namespace
} // namespace tramvik
