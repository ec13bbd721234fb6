#pragma once

#include "platform/base/Rect.h"
#include "platform/base/Vector.h"

namespace tramvik {

/// The size of the picture, in pixels; 1280 x 720 until a display or a test says otherwise.
class Screen {
public:
    static int Width();
    static int Height();
    static Int2 Size();
    static float Aspect();
    /// The part that no notch covers, from the bottom left.
    static Rect SafeArea();
    static int RefreshRate();
    /// The height that the game can grow to: that of the tallest monitor, if there is one.
    static int LargestHeight();

    static void SetSize(Int2 size);
    /// Pixels that a notch takes from each edge.
    static void SetSafeInsets(float left, float bottom, float right, float top);
};

} // namespace tramvik
