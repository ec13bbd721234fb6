/*
 * Checks the city's fixed tables: starting roads, cells closed to building, plots for sale and
 * their prices, city hall income and polluting buildings. The tests only read the shared
 * configuration reached through CConfigStatic and compare it with literal counts and figures. An
 * edit to one of those tables therefore has to be matched here.
 */
#include "config/ConfigStatic.h"
#include "config/city/ConfigStaticCity.h"
#include "config/city/ConfigStaticCityHall.h"
#include "config/city/ConfigStaticCityPollution.h"
#include "config/city/ConfigStaticLandForSale.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "support/ExpectedErrors.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace tramvik {
namespace {

TEST(City, StartingRoadsLieOnTheOpenLands) {
    const auto& city = CConfigStatic::City();
    std::set<std::pair<int, int>> cells;
    for (const SInt2 road : city.GetRoads()) {
        cells.emplace(road.x, road.y);
        EXPECT_TRUE(CConfigStaticLandForSale::IsOpenedByDefault(Vec2(road.x, road.y))) << road.ToString();
    }
    // The set drops repeats while the list keeps them, so 59 in both shows that no road cell is
    // listed twice.
    EXPECT_EQ(cells.size(), 59u);
    EXPECT_EQ(city.GetRoads().size(), 59u);
    EXPECT_EQ(city.GetRoads().front(), (city.HighwayPosition + SInt2{0, 1}));
}

TEST(City, TheMaskCoversSevenByThreeCells) {
    int masked = 0;
    for (int x = -50; x < 50; ++x) {
        for (int y = -50; y < 50; ++y) {
            masked += !CConfigStatic::City().IsPossibleToBuildOnPosition(x, y);
        }
    }
    // The closed cells probed below differ by 6 in x and 2 in y. In a solid block of 7 by 3 they
    // are opposite corners, which puts it at x -20 to -14 and y -2 to 0.
    EXPECT_EQ(masked, 21);
    EXPECT_FALSE(CConfigStatic::City().IsPossibleToBuildOnPosition(-14, 0));
    EXPECT_FALSE(CConfigStatic::City().IsPossibleToBuildOnPosition(-20, -2));
}

TEST(LandForSale, AnyPointOfAPlotFindsIt) {
    const auto& lands = CConfigStatic::LandForSale();
    EXPECT_EQ(lands.GetAll().size(), 52u);
    for (const auto& [id, corner] : lands.GetAll()) {
        EXPECT_EQ(lands.GetLandByPos(corner), id);
        // A plot extends from its corner towards larger x and y, so the point 9 further on both
        // axes must still give the same id.
        EXPECT_EQ(lands.GetLandByPos(corner + Vec2(9, 9)), id);
        EXPECT_FALSE(lands.IsOpenedByDefault(corner));
    }
    EXPECT_EQ(lands.GetLandByPos({-40.5f, 40}), ELandForSale::LandForSale2);
    EXPECT_EQ(lands.GetLandByPos({25, 5}), ELandForSale::None);
    EXPECT_EQ(lands.GetLand(ELandForSale::LandForSale50)->position, Vec2(-10, 0));
    EXPECT_TRUE(lands.IsOpenedByDefault({19, -20}));
    EXPECT_FALSE(lands.IsOpenedByDefault({20, -1}));
}

TEST(LandForSale, ThereIsAPriceForEachPlotAndNoMore) {
    const auto& lands = CConfigStatic::LandForSale();
    EXPECT_EQ(lands.GetPrice(0)->SoftCurrency, 200);
    EXPECT_EQ(lands.GetPrice(35)->Materials[2], (SMaterial{EMaterialId::RoadBarricade, 28}));
    EXPECT_EQ(lands.GetPrice(51)->SoftCurrency, 13000000);
    EXPECT_EQ(lands.GetPrice(-1), nullptr);

    // The -1 lookup ran before this object existed, so it returns null without an expected error;
    // 52, one past the last plot, returns null and reports.
    const ExpectedErrors errors{"Plot 52 has no price"};
    EXPECT_EQ(lands.GetPrice(52), nullptr);
}

TEST(CityHall, EachTermOfTheRewardIsRoundedDownOnItsOwn) {
    const auto& hall = CConfigStatic::CityHall();
    EXPECT_EQ(hall.ComputeCityHallReward(15, 250, 1, 3, false, 0, ELeague::None), 45);
    EXPECT_EQ(hall.ComputeCityHallReward(15, 250, 1, 3, false, -9, ELeague::None), 45);
    EXPECT_EQ(hall.ComputeCityHallReward(20, 1000, 15, 10, true, 3.5, ELeague::None), 445);

    // The league share comes on top of the 445 reached with no league. lround is used because the
    // float product may land a hair below the whole number.
    const float goldBonus = CConfigStatic::Leagues().GetLeague(ELeague::Gold3)->Reward.TaxRateBonus;
    EXPECT_EQ(hall.ComputeCityHallReward(20, 1000, 15, 10, true, 3.5, ELeague::Gold3),
              445 + std::lround(goldBonus * 1000));
}

TEST(Pollution, OnlyHubsAndRecyclingCentersAreClean) {
    int clean = 0;
    for (const ECityBuildingId id : EnumValues<ECityBuildingId>()) {
        // Adding the bool counts one per clean id. None is skipped so that the placeholder can't
        // enter the count.
        clean += id != ECityBuildingId::None && !CConfigStatic::Pollution().IsGeneratingPollution(id);
    }
    EXPECT_EQ(clean, 7);
    EXPECT_FALSE(CConfigStatic::Pollution().IsGeneratingPollution(ECityBuildingId::AirPort));
    EXPECT_FALSE(CConfigStatic::Pollution().IsGeneratingPollution(ECityBuildingId::RecyclingCenterDeluxe));
}

} // namespace
} // namespace tramvik
