/*
 * Checks tweens and animation clips on canvas objects against the values they leave behind, and
 * counts how often those values change per frame. The fixture builds one small hierarchy, a panel
 * with a group and a graphic, and a child with a graphic of its own. The tests start motion on it,
 * step the scene's time by hand and then read the components. The last test needs a display
 * without a GPU and is skipped elsewhere.
 */
#include "platform/animation/AnimationClip.h"
#include "platform/animation/Animator.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/render/Display.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "support/SceneTest.h"

namespace tramvik {
namespace {

class CanvasTweenTest : public SceneTest {
protected:
    // The members are built in the order they are declared, so the panel must stay ahead of those
    // created on it or below it.
    RectTransform& panel = RectTransform::Create("Panel", Canvas::Create("Canvas").Object());
    RectTransform& content = RectTransform::Create("Content", panel.Object());
    CanvasGroup& group = panel.Object().Add<CanvasGroup>();
    Image& backdrop = panel.Object().Add<Image>();
    Image& picture = content.Object().Add<Image>();
};

TEST_F(CanvasTweenTest, EachShortcutChangesOnlyItsOwnValue) {
    auto& list = panel.Object().Add<ScrollRect>();
    list.SetContent(content);
    panel.SetSizeDelta({100, 100});
    panel.SetAnchoredPosition({5, 0});
    // Content wider than the 100 units of the panel gives the list something to scroll sideways.
    content.SetSizeDelta({500, 100});

    tweens::AnchoredMoveY(panel, 40, 0.5f);
    tweens::SizeY(panel, 80, 0.5f);
    tweens::Fade(group, 0.25f, 0.5f);
    tweens::Fade(backdrop, 0.5f, 0.5f);
    tweens::Tint(picture, Color::Black, 0.5f);
    tweens::Fill(picture, 0.75f, 0.5f);
    tweens::ScrollX(list, 0.25f, 0.5f);
    // The step spans the full length of the tweens, so end values are compared, along with the x
    // of 5 and the width of 100 that must survive.
    StepSeconds(0.5f);

    EXPECT_EQ(panel.AnchoredPosition(), Vec2(5, 40));
    EXPECT_EQ(panel.SizeDelta(), Vec2(100, 80));
    EXPECT_EQ(group.Alpha(), 0.25f);
    EXPECT_EQ(backdrop.GetColor(), Color::White.WithAlpha(0.5f));
    EXPECT_EQ(picture.GetColor(), Color::Black);
    EXPECT_EQ(picture.FillAmount(), 0.75f);
    EXPECT_NEAR(list.NormalizedPosition().x, 0.25, 1e-4);
}

TEST_F(CanvasTweenTest, ClipFadesAGroupRatherThanItsGraphic) {
    // The empty path means the player's own object, which has both a group and an image: the group
    // takes the fade and the image stays at 1. "Content" has no group, so there the image fades.
    const auto hide = AnimationClip("Hide").Alpha("", {{0, 1}, {1, 0}}).Alpha("Content", {{0, 1}, {1, 0.5f}});
    panel.Object().Add<ClipPlayer>().Add(hide).Play();
    StepSeconds(1);

    EXPECT_EQ(group.Alpha(), 0);
    EXPECT_EQ(backdrop.Alpha(), 1);
    EXPECT_EQ(picture.Alpha(), 0.5f);
}

TEST_F(CanvasTweenTest, WithoutAGpuWhatLastsMovesInEverySecondFrameButThatOfASceneInEach) {
    Display::Open({.mode = DisplayMode::Offscreen, .size = {16, 16}});
    if (Display::HasGpu()) {
        GTEST_SKIP() << "This machine has a GPU";
    }
    // Counts the frames, out of 60 that make up one second, in which the value differs from the
    // frame before. The value must still arrive at 2, so skipped frames may not slow the motion.
    const auto countMoves = [](const auto& place) {
        int moves = 0;
        for (int frame = 0; frame < 60; ++frame) {
            const float before = place();
            StepFrames(1, 1 / 60.f);
            moves += place() != before ? 1 : 0;
        }
        EXPECT_NEAR(place(), 2, 0.01f);
        return moves;
    };
    const auto movesOf = [&](Transform& target, float duration = 2, int loops = Tween::Forever) {
        // An endless tween from the previous call would otherwise go on moving the same target.
        tweens::Kill(target);
        target.SetLocalPosition({0, 0, 0});
        // Going twice as far as the duration is long gives 2 units per second for any duration, as
        // countMoves expects.
        tweens::LocalMoveX(target, 2 * duration, duration).SetEase(Ease::Linear).SetLoops(loops);
        return countMoves([&] { return target.LocalPosition().x; });
    };
    EXPECT_EQ(movesOf(content), 30);
    // A single run of 25 seconds is treated like an endless one, while one of 5 seconds moves in
    // each frame.
    EXPECT_EQ(movesOf(content, 25, 1), 30) << "a row that scrolls by itself";
    EXPECT_EQ(movesOf(content, 5, 1), 60);
    EXPECT_EQ(movesOf(GameObject::Create("Wheel").GetTransform()), 60);

    const auto movesOfClip = [&](GameObject& animated, bool loops) {
        GameObject& arm = animated.CreateChild("Arm");
        // Four units in two seconds is again 2 units after the counted second.
        AnimationClip reach = AnimationClip("Reach").Position("Arm", Axes::X, {{0, 0}, {2, 4, Ease::Linear}});
        animated.Add<Animator>().AddState(loops ? reach.Loop() : reach);
        return countMoves([&] { return arm.GetTransform().LocalPosition().x; });
    };
    EXPECT_EQ(movesOfClip(RectTransform::Create("Lights", panel.Object()).Object(), true), 30);
    EXPECT_EQ(movesOfClip(RectTransform::Create("Lid", panel.Object()).Object(), false), 60);
    EXPECT_EQ(movesOfClip(GameObject::Create("Crane"), true), 60);
}

} // namespace
} // namespace tramvik
