#include "engine/timetext/KalvexTimeSpan.h"

#include <gtest/gtest.h>

namespace tramvik {

TEST(KalvexTimeSpan, WritesEachFormat) {
    struct Case {
        std::int64_t seconds;
        const char* threeParts;
        const char* twoParts;
        const char* noTrailingZeros;
        const char* clock;
    };
    const Case cases[] = {
        {-5, "0s", "0s", "", "00"},
        {5, "5s", "5s", "5s", "05"},
        {60, "1m 0s", "1m 0s", "1m", "01:00"},
        {605, "10m 5s", "10m 5s", "10m 5s", "10:05"},
        {3600, "1h 0m 0s", "1h 0m", "1h", "01:00:00"},
        {3601, "1h 0m 1s", "1h 0m", "1h 0m", "01:00:01"},
        {86399, "23h 59m 59s", "23h 59m", "23h 59m", "23:59:59"},
        {86400, "1d 0h 0m", "1d 0h", "1d", "00"},
        {93784, "1d 2h 3m", "1d 2h", "1d 2h", "02:03:04"},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.seconds);
        EXPECT_EQ(SKalvexTimeSpan(c.seconds).GetTime(), c.threeParts);
        EXPECT_EQ(SKalvexTimeSpan(c.seconds, SKalvexTimeSpan::DefaultFormatTwoParts()).GetTime(), c.twoParts);
        EXPECT_EQ(SKalvexTimeSpan(c.seconds, SKalvexTimeSpan::FormatWithNoTrailingZeros()).GetTime(),
                  c.noTrailingZeros);
        EXPECT_EQ(SKalvexTimeSpan(c.seconds, SKalvexTimeSpan::HMSFormat()).GetTime(), c.clock);
    }
}

} // namespace tramvik
