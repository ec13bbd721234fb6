#pragma once

#include "platform/base/Rect.h"

namespace tramvik {

/// The screen, in pixels. The window can be resized, so the answers may change from one frame to the next.
class CScreen {
public:
    static int Width();
    static int Height();
    static Int2 Size();
    static Rect SafeArea();
    /// The screen's width less the safe area's.
    static float SafeAreaRight();
    /// Squarer than 1.7 to 1, like a tablet.
    static bool IsLowAspectRatio();
};

} // namespace tramvik
