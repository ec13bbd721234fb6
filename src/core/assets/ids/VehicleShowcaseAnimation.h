#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The camera moves that present a won vehicle. Each names a state of the animator.
// clang-format off
TRAMVIK_ENUM(EVehicleShowcaseAnimation, int,
    None = 0,
    ZoomIn = 1,
    TopView = 2,
    Rotation = 3,
    Front_LeftToRight = 4,
    LeftView = 5,
    RightView = 6,
    Front_TopToBottom = 7,
    Rotation2 = 8,
    TopView_Small = 9,
    Front_LeftToRight_Small = 10,
    LeftView_Small = 11,
    LeftView_Zoom = 12,
    RightView_Small = 13,
    RightView_Zoom = 14)
// clang-format on

} // namespace tramvik
