#include "platform/canvas/layout/Layout.h"

#include "platform/canvas/layout/Fitters.h"
#include "platform/canvas/layout/GridLayout.h"
#include "platform/canvas/layout/LayoutElement.h"
#include "platform/canvas/layout/LinearLayout.h"
#include "support/platform/UiTest.h"

namespace tramvik {

namespace {

/// Like a text: the narrower, the taller.
class WrappingBlock final : public Graphic {
    std::optional<LayoutSize> Measure(Axis axis) override {
        return LayoutSize{0, axis == AxisX ? 200 : 2000 / GetRectTransform().Width()};
    }
};

Rect AreaOfChild(const GameObject& parent, int index) {
    return RectOf(parent.Child(index)).ScreenRect();
}

} // namespace

using Layouts = UiTest;

TEST_F(Layouts, ARowSharesRoomByMinimumPreferredAndFlexible) {
    GameObject& row = Node(screen, {0, 0, 300, 50});
    row.Add<HorizontalLayout>(10).SetPadding(Padding::All(5));
    Node(row, {0, 0, 40, 20});
    row.CreateChild("Text").Add<LayoutElement>().SetMin(AxisX, 20).SetPreferred(AxisX, 100).SetFlexible(AxisY);
    row.CreateChild("One").Add<LayoutElement>().SetFlexible(AxisX, 1);
    row.CreateChild("Three").Add<LayoutElement>().SetFlexible(AxisX, 3);
    StepFrames();
    EXPECT_TRUE(IsNear(AreaOfChild(row, 0), {5, 15, 40, 20}));
    EXPECT_TRUE(IsNear(AreaOfChild(row, 1), {55, 5, 100, 40}));
    EXPECT_EQ(AreaOfChild(row, 2).width, 30);
    EXPECT_EQ(AreaOfChild(row, 3).XMax(), 295);

    RectOf(row).SetWidth(140);
    StepFrames();
    EXPECT_EQ(AreaOfChild(row, 0).width, 40);
    EXPECT_EQ(AreaOfChild(row, 1).width, 60);
    EXPECT_EQ(AreaOfChild(row, 3).width, 0);
}

TEST_F(Layouts, NestedGroupsAndFittersSettleInOnePass) {
    GameObject& column = Node(screen, {0, 0, 100, 1});
    column.Add<VerticalLayout>(4);
    column.Add<SizeFitter>(FitMode::Unconstrained, FitMode::Preferred);
    GameObject& row = column.CreateChild("Row");
    row.Add<HorizontalLayout>();
    Node(row, {0, 0, 50, 10});
    row.CreateChild("Text").Add<WrappingBlock>();
    Node(column, {0, 0, 20, 6});

    Layout::RebuildNow(RectOf(column));

    EXPECT_EQ(RectOf(column).Height(), 40 + 4 + 6);
    EXPECT_TRUE(IsNear(AreaOfChild(row, 1), {50, 10, 50, 40}));
    EXPECT_TRUE(IsNear(AreaOfChild(column, 1), {40, 0, 20, 6}));
}

TEST_F(Layouts, InactiveAndIgnoredChildrenTakeNoRoomAndADisabledGroupMovesNothing) {
    GameObject& row = Node(screen, {0, 0, 300, 10});
    auto& group = row.Add<HorizontalLayout>();
    Node(row, {200, 0, 10, 10}).Add<LayoutElement>().SetIgnoreLayout();
    GameObject& first = Node(row, {0, 0, 10, 10});
    Node(row, {0, 0, 10, 10});
    StepFrames();
    EXPECT_EQ(AreaOfChild(row, 0).x, 200);
    EXPECT_EQ(AreaOfChild(row, 2).x, 10);

    group.SetEnabled(false);
    first.SetActive(false);
    StepFrames();
    EXPECT_EQ(AreaOfChild(row, 2).x, 10);
    group.SetEnabled(true);
    StepFrames();
    EXPECT_EQ(AreaOfChild(row, 2).x, 0);
}

TEST_F(Layouts, AGridWrapsByItsConstraint) {
    struct Case {
        GridConstraint constraint;
        Axis startAxis;
        Vec2 lastCell;
        float height;
    };
    const Case cases[] = {
        {GridConstraint::Flexible, AxisX, {30, -15}, 25},
        {GridConstraint::FixedColumnCount, AxisX, {0, -30}, 40},
        {GridConstraint::FixedRowCount, AxisY, {60, 0}, 25},
    };
    for (const Case& c : cases) {
        GameObject& box = Node(screen, {0, 0, 80, 100});
        auto& grid = box.Add<GridLayout>(Vec2(20, 10), Vec2(10, 5));
        grid.SetConstraint(c.constraint, 2);
        grid.SetStartAxis(c.startAxis);
        for (int i = 0; i < 5; ++i) {
            RectTransform::Create("Cell", box).SetPivot(anchor::TopLeft);
        }
        StepFrames();
        EXPECT_EQ(RectOf(box.Child(4)).AnchoredPosition(), c.lastCell);
        EXPECT_EQ(grid.Measure(AxisY).preferred, c.height);
    }
}

TEST_F(Layouts, AnAspectFitterFollowsItsParent) {
    GameObject& frame = Node(screen, {0, 0, 100, 100});
    frame.CreateChild("Picture").Add<AspectRatioFitter>(AspectMode::FitInParent, 2.f);
    StepFrames();
    EXPECT_TRUE(IsNear(AreaOfChild(frame, 0), {0, 25, 100, 50}));
    RectOf(frame).SetSize({300, 100});
    StepFrames();
    EXPECT_TRUE(IsNear(AreaOfChild(frame, 0), {50, 0, 200, 100}));
}

TEST_F(Layouts, OnlyWhatChangedIsLaidOutAgain) {
    for (int i = 0; i < 3; ++i) {
        GameObject& row = Node(screen, {0, 0, 100, 10});
        row.Add<HorizontalLayout>();
        Node(row, {0, 0, 10, 10});
        Node(row, {0, 0, 10, 10});
    }
    StepFrames();
    const std::uint64_t before = Layout::RebuildCount();
    StepFrames(3);
    EXPECT_EQ(Layout::RebuildCount(), before);

    RectOf(screen.Child(1).Child(0)).SetWidth(25);
    StepFrames(3);
    EXPECT_EQ(Layout::RebuildCount(), before + 1);
    EXPECT_EQ(AreaOfChild(screen.Child(1), 1).x, 25);
}

} // namespace tramvik
