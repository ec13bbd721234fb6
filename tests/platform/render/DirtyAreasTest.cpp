/*
 * Checks that two crowded areas become one only if their common bounds add little: 300x200 and
 * 100x100 cover 70000 pixels within 420x200 = 84000.
 */
#include "platform/render/DirtyAreas.h"

#include <gtest/gtest.h>

namespace tramvik {

TEST(DirtyAreas, AreJoinedWhenCrowdedUnlessMuchBetweenThemWouldBeDrawnInVain) {
    const auto countJoined = [](Rect first, Rect second) {
        DirtyAreas areas(8, 4096);
        areas.Reset({1280, 720});
        areas.Add(first);
        areas.Add(second);
        areas.JoinIfCrowded();
        return areas.All().size();
    };
    EXPECT_EQ(countJoined({0, 0, 300, 200}, {320, 0, 100, 100}), 1u);
    // Here 20000 pixels would grow to 420x100 = 42000, so both areas stay.
    EXPECT_EQ(countJoined({0, 0, 100, 100}, {320, 0, 100, 100}), 2u);
    EXPECT_EQ(countJoined({160, 50, 650, 530}, {840, 60, 260, 80}), 2u) << "a large one beside a button";
}

} // namespace tramvik
