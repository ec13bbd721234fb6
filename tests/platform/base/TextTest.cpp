/*
 * Checks the conversions between values and text: enum names, number and date patterns, UTF-8 and
 * UTF-16 lengths, and Base64. Most cases are pairs of input and exact expected text, with
 * malformed input among them. The last tests cover a clock that moves only when told to, and the
 * log, where an error no test has announced counts as a failure.
 */
#include "platform/base/Base64.h"
#include "platform/base/DateTime.h"
#include "platform/base/DeviceClock.h"
#include "platform/base/Format.h"
#include "platform/base/Log.h"
#include "platform/base/Utf8.h"
#include "support/ExpectedErrors.h"

#include <gmock/gmock.h>
#include <gtest/gtest-spi.h>

namespace tramvik {
namespace {

// Prune shares the value 16 with Plum, and Cafe counts on from there to 17.
TRAMVIK_ENUM(EFruit, int, Unknown = -1, Apple, Pear, Plum = 0x10, Prune = Plum, Cafe)
TRAMVIK_ENUM_PRINTED_NAME(EFruit, Cafe, "Café")
TRAMVIK_FLAGS(EEdges, int, None = 0, Left = 1, Right = 1 << 1, Top = 4, Sides = Left | Right, All = -1)

TEST(Enum, KnowsItsNamesAndValues) {
    using enum EFruit;
    // Negative values come last, and Prune is left out because it only repeats Plum.
    EXPECT_THAT(EnumValues<EFruit>(), testing::ElementsAre(Apple, Pear, Plum, Cafe, Unknown));
    EXPECT_EQ(Format("{0} {1} {2} {3}", Pear, Prune, Cafe, EFruit{5}), "Pear Plum Café 5");
    EXPECT_EQ(ParseEnum<EFruit>("Prune"), Plum);
    EXPECT_EQ(ParseEnum<EFruit>("Apple, Pear"), std::nullopt);

    EXPECT_EQ(EnumName(EEdges::Left | EEdges::Top), "Left, Top");
    // Left and Right together are 3, which is Sides, so the combined name is used in place of the
    // two single ones.
    EXPECT_EQ(EnumName(EEdges::Left | EEdges::Right | EEdges::Top), "Sides, Top");
    // 9 is 8 + 1 and no flag stands for 8, so the whole value prints as a number and not as "Left"
    // with a part missing.
    EXPECT_EQ(EnumName(EEdges{9}), "9");
    EXPECT_EQ(ParseEnum<EEdges>("Left, Right"), EEdges::Sides);
}

TEST(Format, PrintsNumbersByPattern) {
    // Halves round away from zero as the decimal text reads: 1.005 gives 1.01 although its binary
    // value lies slightly below. A negative that rounds to zero loses its sign. Semicolons
    // separate the patterns for positive, negative and zero.
    const struct {
        double value;
        const char* pattern;
        const char* text;
    } cases[] = {
        {1.25, "0.0", "1.3"},
        {9.96, "0.0", "10.0"},
        {-0.04, "0.0", "0.0"},
        {0.005, "0.##", "0.01"},
        {2.5, "0.##", "2.5"},
        {3, "0.##", "3"},
        {0.5, "#.##", ".5"},
        {7, "00", "07"},
        {-7, "00", "-07"},
        {1234.5, "n", "1,234.50"},
        {1234567, "N0", "1,234,567"},
        {5, "D2", "05"},
        {1.005, "F2", "1.01"},
        {12, "+##;-##", "+12"},
        {-12, "+##;-##", "-12"},
        {0, "+##;-##;none", "none"},
        {0.256, "0%", "26%"},
        {1234567.5, "### ### ##0.##", "1 234 567.5"},
        {12, "### ### ##0.##", "  12"},
        {1e15, "", "1E+15"},
        {0.00001, "", "1E-05"},
        {0.0001, "", "0.0001"},
        {-100, "", "-100"},
        {0, "", "0"},
    };
    for (const auto& [value, pattern, text] : cases) {
        EXPECT_EQ(ToString(value, pattern), text) << value << " as " << pattern;
    }
    EXPECT_EQ(ToString(0.1f), "0.1");
    // 16,777,217 is 2^24 + 1, the first whole number a float cannot hold, so integers must not
    // pass through float.
    EXPECT_EQ(ToString(16'777'217, "N0"), "16,777,217");
    // The magnitude of this value does not fit the same type, so printing cannot start by negating
    // it.
    EXPECT_EQ(ToString(std::numeric_limits<std::int64_t>::min(), "0"), "-9223372036854775808");
    EXPECT_EQ(ToString(0, "D2"), "00");
}

TEST(Format, FillsPlaceholdersAndReportsBadOnes) {
    // Doubled braces print as single ones. A width of 3 pads on the left, and -3 pads on the
    // right.
    EXPECT_EQ(Format("{1}{{{0:00}}} {2} [{3,3}|{3,-3}]", 4, "a", true, 'x'), "a{04} True [  x|x  ]");
    const ExpectedErrors errors{"placeholder"};
    // The second placeholder has no argument and the third is never closed. Both stay in the text
    // as written.
    EXPECT_EQ(Format("{0} {1} {x", 1), "1 {1} {x");
}

TEST(Utf8, CountsUnitsAndSurvivesMalformedBytes) {
    EXPECT_EQ(Utf16Length("ač🚂"), 4);
    // The emoji takes two UTF-16 units, the third and fourth. A limit of 3 would split it, so it
    // is dropped whole.
    EXPECT_EQ(TruncateUtf16("ač🚂", 3), "ač");
    EXPECT_EQ(ToUtf8(ToUtf32("ač€🚂")), "ač€🚂");
    // Each malformed byte becomes one replacement character: two for the overlong pair, two for
    // the sequence that is cut short.
    EXPECT_EQ(ToUtf32("\xC0\x80x\xE2\x82"), U"\uFFFD\uFFFDx\uFFFD\uFFFD");
}

TEST(Base64, RoundTripsAndRefusesGarbage) {
    for (const auto& [bytes, text] : {std::pair{"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo\xFF", "Zm9v/w=="}}) {
        EXPECT_EQ(ToBase64(bytes), text);
        EXPECT_EQ(FromBase64(text), bytes);
    }
    // These lack padding, have too much of it, go on after it, or use a character outside the
    // alphabet.
    for (const char* garbage : {"Zg", "Zg=", "Z===", "Zg==Zg==", "Z*=="}) {
        EXPECT_EQ(FromBase64(garbage), std::nullopt) << garbage;
    }
}

TEST(DateTime, FollowsTheCalendar) {
    const DateTime leapDay(2024, 2, 29, 13, 5, 9);
    EXPECT_EQ(leapDay.UnixSeconds(), 1'709'211'909);
    EXPECT_EQ(leapDay.Weekday(), DayOfWeek::Thursday);
    EXPECT_EQ(Format("{0}", leapDay), "2024-02-29 13:05:09");
    EXPECT_EQ(Format("{0:d MMM yy, h:mm tt}", leapDay.AddDays(1)), "1 Mar 24, 1:05 PM");
    EXPECT_EQ(DateTime::FromUnixSeconds(-1).ToString(), "1969-12-31 23:59:59");
    // Seconds far beyond the calendar stop at its last year and do not overflow.
    EXPECT_EQ(DateTime::FromUnixSeconds(std::numeric_limits<std::int64_t>::max()).Year(), 9999);
    EXPECT_THROW(DateTime(2023, 2, 29), Exception);
}

TEST(DeviceClock, MovesOnlyByStepsOnceFrozen) {
    DeviceClock::Freeze(DateTime(2030, 1, 1));
    const TimeSpan before = DeviceClock::Uptime();
    // 600 steps of 1/60 s have to add up to exactly 10 s. Cutting each step to whole milliseconds
    // would give 600 * 16 ms, only 9.6 s.
    for (int frame = 0; frame < 600; ++frame) {
        DeviceClock::Advance(1.0 / 60);
    }
    EXPECT_EQ(DeviceClock::UtcNow(), DateTime(2030, 1, 1, 0, 0, 10));
    EXPECT_EQ((DeviceClock::Uptime() - before).TotalMilliseconds(), 10'000);
}

TEST(Log, AnUnexpectedErrorFailsTheTestWithWhereItWasThrown) {
    // The failure is expected here, and its message must name the source file of the throw, so the
    // exception has to carry its origin.
    EXPECT_NONFATAL_FAILURE(RunGuarded([] { throw Exception("derailed"); }), "TextTest.cpp");
}

} // namespace
} // namespace tramvik
