#include "navigation/arrows/SmartArrowScreen.h"

#include <gtest/gtest.h>

namespace tramvik {

TEST(SmartArrowScreen, PointsFromTheEdgeOrThePanelOnTheWay) {
    constexpr float Margin = 50;
    const SSmartArrowScreen screen{{1000, 600}, {Rect::FromMinMax({0, 400}, {200, 600})}};
    EXPECT_TRUE(screen.Shows({500, 300, 10}));
    EXPECT_FALSE(screen.Shows({100, 500, 10})) << "behind the panel";
    EXPECT_FALSE(screen.Shows({500, 300, -10})) << "behind the camera";

    EXPECT_EQ(screen.GetPointOnBounds({3000, 300, 10}, Margin), Vec2(950, 300));
    EXPECT_EQ(screen.GetPointOnBounds({3000, 300, -10}, Margin), Vec2(50, 300));
    EXPECT_EQ(screen.GetPointOnBounds({500, -900, 10}, Margin), Vec2(500, 50));
    const Vec2 besideThePanel = screen.GetPointOnBounds({-500, 800, 10}, Margin);
    EXPECT_FALSE(screen.blockedRects.front().Expanded(Margin - 1).Contains(besideThePanel));
}

TEST(SmartArrowScreen, KeepsClearOfOthersNames) {
    constexpr float Radius = 50;
    constexpr float Reach = 126;
    const SSmartArrowScreen screen{{1000, 600}, {{0, 500, 1000, 100}}, {{400, 200, 200, 60}}};
    EXPECT_EQ(screen.ClearOfNames({700, 230}, {700, 550}, Radius, Reach), Vec2(700, 230));
    EXPECT_EQ(screen.ClearOfNames({500, 180}, {500, -900}, Radius, Reach), Vec2(500, 150));
    EXPECT_EQ(screen.ClearOfNames({500, 180}, {500, 550}, Radius, Reach), Vec2(500, 310))
        << "from below it would mean the name";
    EXPECT_EQ(screen.ClearOfNames({500, 180}, {500, 210}, Radius, Reach), Vec2(500, 180))
        << "the name is the target's own";

    const SSmartArrowScreen crowded{{1000, 600}, {{0, 400, 1000, 200}}, {{400, 280, 200, 60}}};
    EXPECT_EQ(crowded.ClearOfNames({480, 300}, {480, 550}, Radius, Reach), Vec2(350, 300)) << "there is a panel above";

    const SSmartArrowScreen narrow{{1000, 600}, {}, {{700, 200, 150, 60}}};
    EXPECT_EQ(narrow.ClearOfNames({874, 230}, {5000, 230}, Radius, Reach), Vec2(874, 310))
        << "its tip would be cut off";
    EXPECT_EQ(narrow.ClearOfNames({640, 200}, {1640, 1200}, Radius, Reach), Vec2(574, 200))
        << "its head would cover a corner";
}

TEST(SmartArrowScreen, GoesRoundWhatAPanelSays) {
    constexpr float Radius = 50;
    constexpr float Reach = 126;
    const SSmartArrowScreen screen{
        .size = {1000, 600}, .blockedRects = {{0, 550, 1000, 50}}, .bubbles = {{600, 480, 200, 60}}};
    EXPECT_FALSE(screen.Shows({700, 500, 10})) << "behind the bubble";

    const Vec2 edge = screen.GetPointOnBounds({1500, 1100, 10}, Reach);
    EXPECT_EQ(edge.y, 550 - Reach) << "on the way to the panel";
    EXPECT_EQ(screen.ClearOfNames(edge, {1500, 1100}, Radius, Reach), Vec2(edge.x, 480 - Reach))
        << "its head would be under the bubble";
    EXPECT_EQ(screen.ClearOfNames({700, 340}, {700, 1100}, Radius, Reach), Vec2(700, 340)) << "it only points that way";
}

TEST(SmartArrowScreen, CoversNoMarkIfItCanHelpIt) {
    constexpr float Radius = 50;
    constexpr float Reach = 126;
    const Rect mark{480, 300, 40, 40};
    const SSmartArrowScreen screen{{1000, 600}, {}, {}, {mark}};
    EXPECT_EQ(screen.ClearOfNames({500, 320}, {500, 5000}, Radius, Reach), Vec2(500, 390));
    EXPECT_EQ(screen.ClearOfNames({500, 150}, {500, 5000}, Radius, Reach), Vec2(500, 150)) << "it may point past one";

    const SSmartArrowScreen town{{1000, 600}, {}, {}, {{300, 300, 400, 40}, {480, 200, 40, 40}, {480, 380, 40, 40}}};
    EXPECT_EQ(town.ClearOfNames({500, 320}, {500, 5000}, Radius, Reach), Vec2(430, 390)) << "between three";

    const SSmartArrowScreen crowded{{1000, 600}, {}, {{400, 200, 200, 60}}, {{0, 0, 1000, 600}}};
    EXPECT_EQ(crowded.ClearOfNames({800, 300}, {5000, 300}, Radius, Reach), Vec2(800, 300));
    EXPECT_EQ(crowded.ClearOfNames({500, 180}, {500, -900}, Radius, Reach), Vec2(500, 150)) << "names come first";
}

} // namespace tramvik
