/*
 * Checks the city's rules for rewards that grow with time, daily offers, moved buildings and the
 * road string. The objects keep state between calls, so within a test the order of the calls
 * matters. Times are plain seconds passed in by the test, with no clock involved.
 */
#include <cstdint>
#include <gtest/gtest.h>
#include <vector>

#include "playerdata/city/PlayerDataCity.h"
#include "playerdata/city/PlayerDataCityBuilding.h"
#include "playerdata/city/PlayerDataCityBuildingBonus.h"
#include "playerdata/city/PlayerDataCityHall.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/city/PlayerDataCityDto.h"
#include "protocol/ids/BuildingReward.h"
#include "protocol/values/Int2.h"
#include "support/ExpectedErrors.h"

namespace tramvik {

TEST(CityData, ABonusBooksWholeUnitsAndKeepsTheRestOfTheTime) {
    CPlayerDataCityBuildingBonus bonus(EBuildingReward::PostalPackage, 1, 7, 1000);
    const std::int64_t quarterDayLater = 1000 + 21'600;
    // One unit takes 8,640 s here, so 21,600 s are worth 2.5 units and count as 2. Asking for the
    // reward books nothing.
    EXPECT_EQ(bonus.GetTemporaryReward(quarterDayLater, 10), 2);
    EXPECT_EQ(bonus.CurrentRewardValue.LocalValue, 0);

    bonus.Refresh(quarterDayLater, 10);
    EXPECT_EQ(bonus.CurrentRewardValue.LocalValue, 2);
    // The clock moves on by the two booked units only, 2 * 8,640 = 17,280. The other 4,320 s still
    // count towards the third unit.
    EXPECT_EQ(bonus.LastChangeTime.LocalValue, 1000 + 17'280);

    // Without strength nothing more is earned, however long it takes, but units already booked
    // remain.
    bonus.EffectStrength.LocalValue = 0;
    bonus.Refresh(1'000'000, 10);
    EXPECT_EQ(bonus.CurrentRewardValue.LocalValue, 2);
}

TEST(CityData, TheCityHallHoldsOneDaysCoins) {
    CPlayerDataCityHall hall({.LastReward = 41});
    // 240 coins a day are 10 an hour, which makes 15 after 90 minutes.
    EXPECT_EQ(hall.GetReward(90 * 60, 240, false), 15);
    // More than eleven days have passed, but the hall stops at one day's worth.
    EXPECT_EQ(hall.GetReward(1'000'000, 240, false), 240);
    EXPECT_EQ(hall.GetReward(2'000'000, 100, false), 240) << "a lower rate takes nothing away";
    EXPECT_EQ(hall.GetReward(2'000'000, 240, true), 20);
}

TEST(CityData, AnOffersCountRisesOnlyWithAnotherBuilding) {
    using enum ECityBuildingId;
    CPlayerDataCityDailyBuilding offer(CDailyBuildingDto{.BuildingId = CityHall, .RemainingCount = 0});
    // The same building with a higher count is taken for outdated news, so the sold-out offer
    // stays at 0. Another building brings its own count with it.
    offer.ReplaceData(CityHall, 1);
    EXPECT_EQ(offer.RemainingCount, 0) << "the answer was older than the purchase";
    offer.ReplaceData(TrainStation, 2);
    EXPECT_EQ(offer.RemainingCount, 2);
}

TEST(CityData, ALocalMoveRemembersWhereTheBuildingStood) {
    CPlayerDataCityBuilding building(CPlayerDataBuildingDto{.Position2D = {1, 1}, .UpgradeCompleteTime = -1});
    // A completion time of -1 in the data means that there is none.
    EXPECT_FALSE(building.UpgradeCompleteTime.LocalValue);

    building.UpdateData({2, 2}, {}, true, false, EPlayerDataType::Local);
    building.UpdateData({2, 2}, {}, true, false, EPlayerDataType::Remote);
    // The local move stores the old place. The server's confirmation of the same move must not
    // replace it with the new one.
    EXPECT_EQ(building.LastPosition2D, SInt2(1, 1));

    building.UpdateData({0, 0}, {}, false, true, EPlayerDataType::Local);
    building.UpdateData({5, 6}, {}, true, false, EPlayerDataType::Local);
    EXPECT_EQ(building.LastPosition2D, SInt2(5, 6)) << "from the stash there is no way back";
}

TEST(CityData, AMalformedRoadStringIsLoggedAndWhatCanBeReadIsKept) {
    // Numbers are read in pairs, and a last one without a partner is dropped.
    EXPECT_EQ(CPlayerDataCity::ConvertStringToRoads("1;2;3;4;5"), (std::vector<SInt2>{{1, 2}, {3, 4}}));
    EXPECT_TRUE(CPlayerDataCity::ConvertStringToRoads("").empty());
    // An unreadable number, a repeated road and a number too large for an int each cost only their
    // own pair.
    for (const char* roads : {"1;2;x;4", "1;2;1;2", "1;2;99999999999;4"}) {
        const ExpectedErrors errors{"road string"};
        const CPlayerDataCity city({.RoadsString = roads}, {}, nullptr);
        EXPECT_EQ(city.Roads.Collection.Keys(), (std::vector<SInt2>{{1, 2}}));
        EXPECT_TRUE(city.Roads.IsConsistent());
    }
}

} // namespace tramvik
