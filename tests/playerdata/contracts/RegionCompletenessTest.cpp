/*
 * Checks that a region counts as complete exactly when its last story is finished.
 */
#include "playerdata/contracts/PlayerDataContractsRegionCompleteness.h"
#include <gtest/gtest.h>

namespace tramvik {

using StoryCompleteness = CPlayerDataContractsRegionCompleteness::CRegionStoryCompleteness;

TEST(RegionCompleteness, OnlyTheLastStoryCompletesARegionOfAnySize) {
    for (int stories = 1; stories <= 40; ++stories) {
        auto region = StoryCompleteness::Of(0, stories);
        // Each step short of the end is checked, since a rounded share such as 39 of 40 must not
        // pass for complete.
        for (int finished = 0; finished < stories; ++finished) {
            ASSERT_FALSE(region.IsRegionComplete()) << finished << " of " << stories;
            region.AddNewCompletedStoryContract();
        }
        EXPECT_TRUE(region.IsRegionComplete()) << stories;
    }
}

// With no stories there is nothing to divide by.
TEST(RegionCompleteness, ARegionWithoutStoriesStaysAtZero) {
    EXPECT_EQ(StoryCompleteness::Of(0, 0).RegionCompleteness, 0);
}

} // namespace tramvik
