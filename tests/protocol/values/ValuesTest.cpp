#include "platform/base/DeviceClock.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/Grid2.h"
#include "protocol/values/MinMax.h"
#include "protocol/values/ServerData.h"

#include <gtest/gtest.h>

namespace tramvik {
namespace {

TEST(Values, GridSizesCompareByArea) {
    EXPECT_TRUE((SGrid2{2, 3} == SGrid2{3, 2}));
    EXPECT_FALSE((SGrid2{2, 3}.Equals({3, 2})));
    EXPECT_EQ((SGrid2{4, 4} - SGrid2{4, 1}).ToString(), "4x3");
    EXPECT_EQ((SGrid2{4, 4} - SGrid2::One).ToString(), "0x0");
}

TEST(Values, ARangeLeavesOutItsUpperEnd) {
    std::set<int> drawn;
    for (int i = 0; i < 50; ++i) {
        drawn.insert({SMinMax(0, 2).Value(), SMinMax(5).Value()});
    }
    EXPECT_EQ(drawn, (std::set{0, 1, 5}));
}

TEST(Values, HashesAndIdentifiersMatchTheServers) {
    EXPECT_EQ(CServerData::GetDeterministicHashCode(""), 757'602'046);
    EXPECT_EQ(CServerData::GetDeterministicHashCode("ab"), 938'310'215);
    EXPECT_EQ(CServerData::GetUidShort(0), "0726243269");
    EXPECT_EQ(CServerData::GetUidShort().at(8), '-');
    EXPECT_EQ(CHashCode::OfEach(std::vector<int>()), 19);
    EXPECT_EQ(CHashCode::Of(2).And(SCurrency{ECurrency::HardCurrency, 4}), 66 ^ (397 ^ 4));
    EXPECT_TRUE(EnumName(ECityBuildingId{53402}).starts_with("С"));
}

TEST(ServerData, CountsDaysInTheClientsZone) {
    const DateTime saturdayNight(2026, 3, 7, 23, 30);
    DeviceClock::Freeze(saturdayNight);
    const std::int64_t now = CServerData::UnixTimestamp();
    EXPECT_EQ(CServerData::EpochDays(now, 3600), CServerData::EpochDays(now, 0) + 1);
    EXPECT_EQ(CServerData::GetTimeToMidnight(600), now + 1200);
    EXPECT_EQ(CServerData::GetLastWednesdayTime(), saturdayNight.AddDays(-3).UnixSeconds());
}

} // namespace
} // namespace tramvik
