/*
 * Checks values kept as a local and a server copy: which copy an update type writes and reads,
 * when the two count as equal, and how validation reports a difference. The first tests use single
 * values. The last one validates a whole part with a collection in it and compares the logged
 * messages.
 */
#include <gtest/gtest.h>
#include <limits>

#include "playerdata/dispatchers/PlayerDataDispatchers.h"
#include "playerdata/model/Data.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/ids/Dispatcher.h"
#include "support/ExpectedErrors.h"

namespace tramvik {

TEST(PlayerDataValue, WritesAndReadsTheSelectedCopies) {
    struct Case {
        EPlayerDataType type;
        int local, server, read;
    };
    const Case cases[] = {
        {EPlayerDataType::None, 1, 2, 2},
        {EPlayerDataType::Local, 9, 2, 9},
        {EPlayerDataType::Remote, 1, 9, 9},
        {EPlayerDataType::All, 9, 9, 9},
    };
    for (const auto& [type, local, server, read] : cases) {
        CDataInt value(1, 2);
        EXPECT_EQ(value.UpdateValue(9, type).GetValue(type), read);
        EXPECT_EQ(value.LocalValue, local);
        EXPECT_EQ(value.ServerValue, server);
    }
    // The table cannot tell which copy All reads, since both are 9 by then. Here it is the local
    // one.
    EXPECT_EQ(CDataInt(5, 3).GetValue(EPlayerDataType::All), 5);
    EXPECT_EQ(CDataInt(5, 3).ToString(), "LocalValue: 5, ServerValue: 3");
}

TEST(PlayerDataValue, EachKindHasItsOwnIdeaOfEqual) {
    EXPECT_TRUE(CDataFloat(1, 1.005f).IsConsistent());
    EXPECT_FALSE(CDataFloat(1, 1.02f).IsConsistent());
    // NaN is not equal even to itself, so two identical copies still count as different.
    EXPECT_FALSE(CDataFloat(std::numeric_limits<float>::quiet_NaN()).IsConsistent());
    EXPECT_TRUE(CDataDouble(1e12, 1e12 + 1).IsConsistent());
    EXPECT_TRUE(CDataIntTolerance(96, 100).IsConsistent());
    // The difference must stay below 5 percent: 4 of 100 passes and 5 does not.
    EXPECT_FALSE(CDataIntTolerance(95, 100).IsConsistent());
    // A share of a negative server value is negative itself, so no difference fits under it.
    EXPECT_FALSE(CDataIntTolerance(-96, -100).IsConsistent());
    // 51 exceeds 5 percent of 1000, which is 50, though it would fit within 5 percent of 1051.
    EXPECT_FALSE(CDataIntTolerance(1051, 1000).IsConsistent()) << "the share is of the server's value";
    // Near zero a share would allow nothing, so differences below 3 are accepted there.
    EXPECT_TRUE(CDataDoubleTolerance(2.9, 0).IsConsistent());
    EXPECT_FALSE(CDataDoubleTolerance(3, 0).IsConsistent());
    // A missing value is not the same as zero or an empty text.
    EXPECT_FALSE(CDataNullableLong(std::nullopt, 0).IsConsistent());
    EXPECT_FALSE(CDataNullableString(std::nullopt, "").IsConsistent());
}

TEST(PlayerDataCollection, ReportsTheFirstWrongItemAndAWrongCount) {
    CPlayerDataDispatchers part({{.Id = EDispatcher::Kiara}, {.Id = EDispatcher::TJ}, {.Id = EDispatcher::Emily}});
    const auto validate = [&] { return CPlayerDataProperties::ValidateObject(&part, false, true); };
    EXPECT_TRUE(validate());

    part.Dispatchers.ServerItemsCount = 4;
    {
        const ExpectedErrors errors{"ServerItemsCount: 4/3 in CPlayerDataDispatchers"};
        EXPECT_FALSE(validate());
        EXPECT_EQ(errors.Count(), 1);
    }

    part.Dispatchers.Collection[1]->ExpirationTime.LocalValue = 7;
    // The third item is wrong as well, but only the first wrong one is reported. The second
    // message is for the count, which is still 4.
    part.Dispatchers.Collection[2]->StartTime.LocalValue = 8;
    {
        const ExpectedErrors errors{"on ExpirationTime LocalValue: 7, ServerValue: 0 in Id: TJ", "on Dispatchers "};
        EXPECT_FALSE(validate());
        EXPECT_EQ(errors.Count(), 2);
    }

    part.Dispatchers.ServerItemsCount = 3;
    const ExpectedErrors errors{"on ExpirationTime"};
    EXPECT_FALSE(validate());
    // With the last flag off the result is the same but nothing is logged, so the error count
    // stays at 1.
    EXPECT_FALSE(CPlayerDataProperties::ValidateObject(&part, false, false));
    EXPECT_EQ(errors.Count(), 1);
}

} // namespace tramvik
