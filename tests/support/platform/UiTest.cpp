/*
 * Sets up a canvas that matches the screen and drives it with a simulated left mouse button.
 * Gestures queue input and then step frames, so the input has been played by the time a call
 * returns. MoveTo continues from the last mouse position, which lets Press, MoveTo and Release
 * form a drag.
 */
#include "support/platform/UiTest.h"

#include "platform/input/Input.h"
#include "platform/render/Screen.h"

namespace tramvik {

UiTest::UiTest() : canvas(Canvas::Create("Canvas")), screen(canvas.Object()) {
    Screen::SetSize(ScreenSize);
    // Equal to the screen size, so the scale is 1; both are set before the canvas is fitted.
    screen.Get<CanvasScaler>().referenceResolution = ScreenSize;
    canvas.FitToScreen();
}

GameObject& UiTest::Node(GameObject& parent, const Rect& area) {
    return RectTransform::Create("Node", parent).Place(anchor::BottomLeft, area.Min(), area.Size()).Object();
}

Image& UiTest::Panel(GameObject& parent, const Rect& area, Color color) {
    auto& image = Node(parent, area).Add<Image>();
    image.SetColor(color);
    return image;
}

void UiTest::Press(Vec2 point) {
    Input::PushMouseMove(point);
    Input::PushMouseButton(MouseButton::Left, true);
    StepFrames();
}

void UiTest::MoveTo(Vec2 point, int frames) {
    const Vec2 from = Input::MousePosition();
    // Counts from 1 so that the last step lands on `point`: 4 frames go to 1/4, 2/4, 3/4 and 4/4
    // of the way.
    for (int frame = 1; frame <= frames; ++frame) {
        Input::PushMouseMove(glm::mix(from, point, static_cast<float>(frame) / static_cast<float>(frames)));
        StepFrames();
    }
}

void UiTest::Release() {
    Input::PushMouseButton(MouseButton::Left, false);
    StepFrames();
}

void UiTest::Tap(Vec2 point) {
    Press(point);
    Release();
}

void UiTest::Tap(const Component& target) {
    Tap(RectOf(target).ScreenRect().Center());
}

testing::AssertionResult IsNear(const Rect& actual, const Rect& expected) {
    if (glm::distance(actual.Min(), expected.Min()) < 0.01f && glm::distance(actual.Max(), expected.Max()) < 0.01f) {
        return testing::AssertionSuccess();
    }
    return testing::AssertionFailure() << "it is {" << actual.x << ", " << actual.y << ", " << actual.width << ", "
                                       << actual.height << "}";
}

} // namespace tramvik
