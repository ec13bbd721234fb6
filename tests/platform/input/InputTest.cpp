/*
 * Pushes raw mouse, touch, wheel and key events and steps frames to see what the game would read.
 * Pushed events wait for a frame, and some are held back for a later one, so that changes which
 * cannot share a frame are each seen. Mouse buttons and the wheel also act as fingers, which is
 * why most checks look at touches.
 */
#include "platform/input/Input.h"

#include "support/SceneTest.h"

namespace tramvik {
namespace {

Vec2 BetweenFingers() {
    return Input::GetTouch(1).position - Input::GetTouch(0).position;
}

TEST(Input, AClickWithinOneFrameIsStillATouchThatBeginsAndEnds) {
    Input::PushMouseMove({10, 20});
    Input::PushMouseButton(MouseButton::Left, true);
    Input::PushMouseMove({15, 20});
    Input::PushMouseButton(MouseButton::Left, false);

    // The four events spread over two frames: the first stops at the press, at (10, 20), and the
    // second delivers the move and the release, with a delta of 15 - 10 = 5.
    StepFrames();
    EXPECT_EQ(Input::GetTouch(0).phase, TouchPhase::Began);
    EXPECT_EQ(Input::GetTouch(0).position, Vec2(10, 20));
    EXPECT_TRUE(Input::WentDown(MouseButton::Left));
    StepFrames();
    EXPECT_EQ(Input::GetTouch(0).phase, TouchPhase::Ended);
    EXPECT_EQ(Input::GetTouch(0).delta, Vec2(5, 0));
    EXPECT_TRUE(Input::WentUp(MouseButton::Left));
    StepFrames();
    EXPECT_EQ(Input::TouchCount(), 0);
}

TEST(Input, OnlyTheFirstFingerIsTheMouseAndLosingFocusCancels) {
    Input::PushTouch(0, TouchPhase::Began, {1, 1});
    Input::PushTouch(1, TouchPhase::Began, {9, 9});
    Input::PushTouch(1, TouchPhase::Ended, {9, 9});
    // The second finger has come and gone by now, and neither its position nor its release may
    // reach the mouse.
    StepFrames(3);
    EXPECT_EQ(Input::MousePosition(), Vec2(1, 1));
    EXPECT_TRUE(Input::IsHeld(MouseButton::Left));
    EXPECT_EQ(Input::GetTouch(0).phase, TouchPhase::Stationary);

    Input::PushReleaseAll();
    StepFrames();
    EXPECT_EQ(Input::GetTouch(0).phase, TouchPhase::Canceled);
    EXPECT_FALSE(Input::IsHeld(MouseButton::Left));
}

TEST(Input, TheWheelPinchesWithoutClicking) {
    Input::PushWheel(1);
    StepFrames();
    const float before = glm::length(BetweenFingers());
    ASSERT_TRUE(StepUntil([] { return !Input::GetTouch(0).IsDown(); }));
    // One notch widens the gap between the two fingers to 1.2 times its first length.
    EXPECT_NEAR(glm::length(BetweenFingers()) / before, 1.2f, 1e-3f);
    EXPECT_FALSE(Input::WentUp(MouseButton::Left));

    Input::PushWheel(-5);
    StepFrames(3);
    // Pressing while the wheel's pinch is under way must end it quickly and leave the click as the
    // single touch.
    Input::PushMouseButton(MouseButton::Left, true);
    ASSERT_TRUE(StepUntil([] { return Input::WentDown(MouseButton::Left); }, 0.1f));
    EXPECT_EQ(Input::TouchCount(), 1);
}

TEST(Input, ARightDragTwistsAndAMiddleDragPans) {
    Input::PushMouseButton(MouseButton::Right, true);
    StepFrames();
    Input::PushMouseMove({100, 0});
    StepFrames();
    EXPECT_GT(BetweenFingers().y, 0);

    Input::PushMouseButton(MouseButton::Right, false);
    Input::PushMouseButton(MouseButton::Middle, true);
    // Gives the twist's fingers time to lift and the new pair time to land, so the next move
    // counts as a pan.
    StepFrames(2);
    Input::PushMouseMove({100, 30});
    StepFrames();
    EXPECT_EQ(Input::GetTouch(0).delta, Vec2(0, 30));
    EXPECT_EQ(Input::GetTouch(1).delta, Vec2(0, 30));
}

TEST(Input, TypingKeepsItsOrder) {
    Input::PushText("ab");
    // Two presses without a release between them, as key repeat sends them. WasTyped is a plain
    // yes or no, so they need separate frames to count as two.
    for (int i = 0; i < 2; ++i) {
        Input::PushKey(Key::Backspace, true);
    }
    Input::PushKey(Key::Backspace, false);
    Input::PushText("c");

    std::string seen;
    for (int frame = 0; frame < 6; ++frame) {
        StepFrames();
        // The mark goes before the text, so a Backspace sharing a frame with the earlier "ab"
        // would give "<ab" and fail.
        seen += (Input::WasTyped(Key::Backspace) ? "<" : "") + Input::TypedText();
    }
    EXPECT_EQ(seen, "ab<<c");
}

} // namespace
} // namespace tramvik
