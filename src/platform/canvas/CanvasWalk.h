#pragma once

#include "platform/base/Rect.h"

namespace tramvik {

class Transform;

// What drawing and hit-testing share. Both work in the root canvas's space, so a moving canvas changes nothing.

/// The matrix of `child`, given that of its parent.
Mat4 ChildToRoot(const Mat4& parentToRoot, const Transform& child);
/// The upright box around a rectangle after the matrix has moved it.
Rect BoxInRoot(const Mat4& toRoot, const Rect& local);

} // namespace tramvik
