/*
 * Checks that rectangles follow their parent, survive reparenting and copying, and scale with the
 * screen. The tests build nodes under the fixture's screen object and compare screen rectangles,
 * given as x, y, width and height with y pointing up.
 */
#include "platform/render/Camera.h"
#include "platform/render/Screen.h"
#include "platform/scene/Template.h"
#include "support/platform/UiTest.h"

namespace tramvik {

using RectTransforms = UiTest;

TEST_F(RectTransforms, FollowTheirAnchorsWhenTheParentIsResized) {
    GameObject& parent = Node(screen, {10, 20, 100, 100});
    const auto& stretched = RectTransform::Create("Body", parent).Stretch({.left = 1, .right = 2, .top = 3});
    const auto& corner = RectTransform::Create("Close", parent).Place(anchor::TopRight, {-5, -5}, {20, 10});
    const auto& bar = RectTransform::Create("Bar", parent).Dock(anchor::Top, 30, Padding::All(4));

    // The parent's lower left corner stays at (10, 20), so its right edge moves to 210 and its top
    // to 170. The corner box then starts at 210 - 5 - 20 = 185 and 170 - 5 - 10 = 155.
    RectOf(parent).SetSize({200, 150});

    EXPECT_TRUE(IsNear(stretched.ScreenRect(), {11, 20, 197, 147}));
    EXPECT_TRUE(IsNear(corner.ScreenRect(), {185, 155, 20, 10}));
    EXPECT_TRUE(IsNear(bar.ScreenRect(), {14, 136, 192, 30}));
}

TEST_F(RectTransforms, KeepPositionAndAnchoredPositionInStep) {
    RectTransform& rect = RectOf(Node(screen, {10, 10, 20, 20}));
    rect.SetPosition({100, 50, 0});
    EXPECT_EQ(rect.AnchoredPosition(), Vec2(100, 50));

    GameObject& other = Node(screen, {30, 30, 100, 100});
    // A kept world pose changes the numbers, 100 - 30 = 70 and 50 - 30 = 20; the kept local pose
    // below moves the rectangle instead.
    rect.Object().SetParent(other, KeepPose::World);
    EXPECT_EQ(rect.AnchoredPosition(), Vec2(70, 20));
    rect.Object().SetParent(screen, KeepPose::Local);
    EXPECT_TRUE(IsNear(rect.ScreenRect(), {70, 20, 20, 20}));
}

TEST_F(RectTransforms, ACopyTakesItsSourcesRectangle) {
    const Template<Image> row("Row", [](GameObject& root) { root.Add<Image>(); });
    Image& source = row.Place(screen);
    // Docking happens after placing, so the copy has to read the source and not the template.
    source.GetRectTransform().Dock(anchor::Bottom, 25);

    EXPECT_TRUE(IsNear(Instantiate(source, &screen).GetRectTransform().ScreenRect(), {0, 0, 400, 25}));
}

TEST_F(RectTransforms, TheCanvasMatchesTheScreensHeightInEveryMode) {
    const RectTransform& corner = RectTransform::Create("Corner", screen).Place(anchor::TopRight, {0, 0}, {30, 30});
    Screen::SetSize({1400, 600});
    StepFrames();
    EXPECT_EQ(canvas.ScaleFactor(), 2);
    EXPECT_EQ(canvas.GetRectTransform().Size(), Vec2(700, 300));
    EXPECT_TRUE(IsNear(corner.ScreenRect(), {1340, 540, 60, 60}));

    auto& camera = Spawn<Camera>();
    canvas.UseCamera(camera, 10);
    // A turned camera must not shift the canvas: 30 units at scale 2 still cover 60 pixels, from
    // 1400 - 60 = 1340.
    camera.GetTransform().SetEulerAngles({30, 45, 0});
    StepFrames();
    EXPECT_TRUE(IsNear(corner.ScreenRect(), {1340, 540, 60, 60}));
    EXPECT_TRUE(corner.ContainsScreenPoint({1345, 545}));
    EXPECT_FALSE(corner.ContainsScreenPoint({1335, 545}));
}

} // namespace tramvik
