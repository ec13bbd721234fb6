/*
 * Gives FindArrowPlace a table of targets, captions and neighbours, and compares the offset and
 * rotation it picks. Rects start at their lower left corner, with the origin in the middle of the
 * screen, while the arrow is an offset from the target's centre.
 */
#include "ui/guidance/ArrowPlace.h"

#include <gtest/gtest.h>
#include <vector>

namespace tramvik {
namespace {

TEST(ArrowPlace, IsTheSideWithRoomWhereTheArrowCoversLeast) {
    constexpr Vec2 screen{1920, 1080};
    constexpr Vec2 caption{400, 100};
    const Rect target{-50, -50, 100, 100};
    const Rect above{-50, 60, 100, 100};
    const Rect below{-50, -160, 100, 100};
    struct SCase {
        const char* where;
        Rect target;
        Vec2 caption;
        std::vector<Rect> neighbours;
        Vec2 arrow;
        float rotation;
    };
    // In the case of the tabs the target's centre is at x = -750, so an offset of -46 puts the
    // arrow at -796, which is 101 left of the words that start at -695. A target that ends at 440
    // + 100 = 540 touches the top and leaves no room above. The one that ends at 420 leaves 120,
    // so its arrow sits 50 from the edge instead of 70.
    for (const SCase& row : {
             SCase{"above, where nothing is in the way", target, caption, {}, {0, 120}, 0},
             SCase{"below a neighbour", target, caption, {above}, {0, -120}, 180},
             SCase{"beside a column", target, caption, {above, below}, {-120, 0}, 90},
             SCase{"on the neighbour that it covers less",
                   target,
                   {},
                   {above, below, {-400, -50, 800, 100}},
                   {0, 120},
                   0},
             SCase{"aside from the words below a list of tabs",
                   {-900, 350, 300, 100},
                   caption,
                   {{-590, 350, 300, 100}, {-695, 150, 400, 190}},
                   {-46, -120},
                   180},
             SCase{"below what is at the top", {-50, 440, 100, 100}, caption, {}, {0, -120}, 180},
             SCase{"closer, where an arrow alone is short of room", {-960, -420, 1920, 840}, {}, {}, {0, 470}, 0},
         }) {
        const SArrowPlace place = FindArrowPlace(row.target, screen, row.caption, row.neighbours);
        EXPECT_EQ(place.arrow, row.arrow) << row.where;
        EXPECT_EQ(place.rotation, row.rotation) << row.where;
    }
}

} // namespace
} // namespace tramvik
