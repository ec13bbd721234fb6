/*
 * Pins down behaviour that callers can come to rely on: the order in which the map and set keep
 * their entries, what Sort does with a contradictory comparer, and the exact numbers Random draws
 * from a given seed.
 */
#include "platform/base/Exception.h"
#include "platform/base/OrderedMap.h"
#include "platform/base/OrderedSet.h"
#include "platform/base/Random.h"
#include "platform/base/Sort.h"

#include <gmock/gmock.h>
#include <numeric>

namespace tramvik {
namespace {

using testing::ElementsAre;

TEST(OrderedMap, RefillsFreedSlotsLastFreedFirst) {
    OrderedMap<std::string, int> map{{"a", 1}, {"b", 2}, {"c", 3}, {"d", 4}};
    // Removing a and then c frees the first slot and then the third. The last freed is refilled
    // first, so x takes the third, y the first, and z goes to the end. Setting b keeps its place.
    map.Remove("a");
    map.Remove("c");
    map["x"] = 5;
    map.Add("y", 6);
    map.Set("z", 7);
    map.Set("b", 8);
    EXPECT_THAT(map.Keys(), ElementsAre("y", "b", "x", "d", "z"));
    EXPECT_THAT(map.Values(), ElementsAre(6, 8, 5, 4, 7));
    EXPECT_THROW(map.At("a"), Exception);
    EXPECT_THROW(map.Add("b", 0), Exception);

    const auto copy = map;
    map.Clear();
    map["q"] = 1;
    EXPECT_THAT(map.Keys(), ElementsAre("q"));
    map = copy;
    EXPECT_EQ(map.At("z"), 7);
}

TEST(OrderedSet, SurvivesGrowthAndRemovalWhileIterating) {
    OrderedSet<int> set;
    for (int i = 0; i < 1000; ++i) {
        // Multiples of 1024 share their low ten bits, so a hash that looked only at those would
        // make them all collide.
        set.Add(i * 1024);
    }
    for (const int member : set) {
        if (member > 2048) {
            // Removes the very member the loop stands on. The loop must still reach all the later
            // ones, or some above 2048 would be left.
            set.Remove(member);
        }
    }
    EXPECT_THAT(set.ToVector(), ElementsAre(0, 1024, 2048));
    EXPECT_FALSE(set.Add(1024));
    EXPECT_FALSE(set.Contains(3072));
}

TEST(Sort, OrdersEverySizeAndLosesNothingToABrokenComparer) {
    Random random(7);
    for (int size = 0; size < 200; ++size) {
        std::vector<int> items(size);
        std::ranges::generate(items, [&] { return random.Next(50); });
        std::vector<int> expected = items;
        std::ranges::sort(expected);

        // This comparer contradicts itself and the next one answers at random. Their order is
        // meaningless, but no item may be lost or doubled, which the final plain sort shows.
        Sort(items, [](int, int) { return -1; });
        Sort(items, [&](int, int) { return random.Next(-1, 2); });
        Sort(items);
        ASSERT_EQ(items, expected);
    }
}

TEST(Random, RepeatsTheServersSequence) {
    Random zero(0);
    EXPECT_EQ(zero.Next(), 1559595546);
    EXPECT_EQ(zero.Next(), 1755192844);
    EXPECT_EQ(Random(42).Next(100), 66);
    EXPECT_EQ(Random(-42).Next(), Random(42).Next());
    // The smallest int has no positive counterpart, so it cannot simply drop its sign as -42 does.
    // It shares its sequence with the largest int.
    EXPECT_EQ(Random(std::numeric_limits<int>::min()).Next(), Random(std::numeric_limits<int>::max()).Next());
    EXPECT_THROW(zero.Next(2, 1), Exception);
}

} // namespace
} // namespace tramvik
