/*
 * Pins the shared rules of the game configuration: speedup price curves, rarity comparison, the
 * mapping to continents and the tolerance used when two values are compared. The tests are
 * independent of each other and mostly probe the points where a result changes, so the literals
 * document the boundaries as much as the values.
 */
#include "config/ConfigStatic.h"
#include "config/game/ConfigStaticContinent.h"
#include "config/game/ConfigStaticGame.h"
#include "config/game/ConfigStaticValidation.h"
#include "support/ExpectedErrors.h"

#include <gmock/gmock.h>

namespace tramvik {
namespace {

TEST(GameConstants, SpeedupPricesFollowTheServersCurves) {
    // Up to an hour this curve agrees with the linear one below, then it grows more slowly: 7200
    // seconds cost 26 here and 39 there. The price jumps from 180 to 260 one second past a day,
    // and a negative time costs the minimum of 1.
    constexpr std::pair<int, int> segmented[] = {{-5, 1},      {60, 1},       {61, 1},        {600, 3},
                                                 {1800, 10},   {3599, 19},    {3600, 20},     {3601, 20},
                                                 {7200, 26},   {43200, 96},   {86399, 179},   {86400, 180},
                                                 {86401, 260}, {172800, 383}, {604800, 1000}, {2592000, 3836}};
    for (const auto& [seconds, price] : segmented) {
        EXPECT_EQ(CConfigStaticGame::SpeedupPriceSegmentGlobal(seconds), price) << seconds;
    }
    constexpr std::pair<int, int> linear[] = {{0, 1}, {61, 1}, {600, 3}, {3600, 20}, {7200, 39}, {86400, 464}};
    for (const auto& [seconds, price] : linear) {
        EXPECT_EQ(CConfigStaticGame::SpeedupPriceGlobal(seconds, 20), price) << seconds;
    }
}

TEST(GameConstants, RaritiesCompareInDisplayOrder) {
    using enum ERarity;
    EXPECT_TRUE(CConfigStaticGame::IsRarityHigher(Legendary, Common));
    EXPECT_FALSE(CConfigStaticGame::IsRarityHigher(Common, Legendary));
    // Equal arguments do not share one answer: Epic against itself gives true, Common against
    // itself false.
    EXPECT_TRUE(CConfigStaticGame::IsRarityHigher(Rare, Epic));
    EXPECT_TRUE(CConfigStaticGame::IsRarityHigher(Epic, Epic));
    EXPECT_FALSE(CConfigStaticGame::IsRarityHigher(Common, Common));
}

TEST(GameConstants, ContinentsOfRegionsPositionsAndMaterials) {
    const auto& continents = CConfigStatic::Continent();
    EXPECT_EQ(continents.GetContinent(ERegion::Region3), EContinent::Continent1_America);
    EXPECT_EQ(continents.GetContinent(ERegion::None), EContinent::None);
    EXPECT_EQ(continents.GetContinent(EContractPosition::Region5_CernPosition), EContinent::Continent2_Europe);
    EXPECT_EQ(continents.GetContinent(EMaterialId::LithiumBrine), EContinent::Continent3_Asia);
    // A material without a continent gives None quietly, whereas a position that cannot be found
    // gives None and reports an error.
    EXPECT_EQ(continents.GetContinent(EMaterialId::Fasteners), EContinent::None);

    const ExpectedErrors errors{"Unable to find contract position: Region4_PlayerCity"};
    EXPECT_EQ(continents.GetContinent(EContractPosition::Region4_PlayerCity), EContinent::None);
}

TEST(GameConstants, ValuesAreConsistentWithinThreeUnitsOrFivePercent) {
    const auto& validation = CConfigStatic::Validation();
    // Both limits are exclusive. For 100 the five percent allow a difference of 4 but not 5; for
    // -100 the three units decide, so 2 passes and 3 does not.
    EXPECT_TRUE(validation.IsValueConsistent(100, 104));
    EXPECT_FALSE(validation.IsValueConsistent(100, 105));
    EXPECT_TRUE(validation.IsValueConsistent(-100, -102));
    EXPECT_FALSE(validation.IsValueConsistent(-100, -103));
    EXPECT_TRUE(validation.IsValueConsistent(10.0f, 12.9f));
    EXPECT_FALSE(validation.IsValueConsistent(10.0, 13.0));
    // A subtraction that wrapped around would yield -1 here and pass as a tiny difference.
    EXPECT_FALSE(validation.IsValueConsistent(INT64_MAX, INT64_MIN));
}

} // namespace
} // namespace tramvik
