#pragma once

#include "platform/canvas/Canvas.h"
#include "platform/canvas/Image.h"
#include "support/SceneTest.h"

namespace tramvik {

/// For tests of widgets: an overlay canvas of 400 by 300 on which a unit is a pixel, and a finger.
class UiTest : public SceneTest {
protected:
    static constexpr Int2 ScreenSize{400, 300};

    UiTest();

    /// A child that covers `area`, which is measured from its parent's bottom left.
    static GameObject& Node(GameObject& parent, const Rect& area);
    static Image& Panel(GameObject& parent, const Rect& area, Color color = Color::White);

    /// Each takes a frame or more.
    static void Press(Vec2 point);
    static void MoveTo(Vec2 point, int frames = 1);
    static void Release();
    static void Tap(Vec2 point);
    static void Tap(const Component& target);

    Canvas& canvas;
    GameObject& screen;
};

/// Passes when the rectangles agree to a hundredth of a unit.
testing::AssertionResult IsNear(const Rect& actual, const Rect& expected);

} // namespace tramvik
