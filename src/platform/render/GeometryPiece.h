#pragma once

#include "platform/scene/Geometry.h"

namespace tramvik {

/// A stretch of a large geometry's triangles that lie close together, so that those out of view need not be drawn.
struct GeometryPiece {
    int firstIndex = 0;
    int indexCount = 0;
    /// In the geometry's own space.
    Bounds bounds;
};

} // namespace tramvik
