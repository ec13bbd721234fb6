#pragma once

#include "platform/base/FunctionRef.h"
#include "platform/base/Vector.h"

namespace tramvik {

class Graphic;

/// Visits the graphics that catch a screen point, topmost first, for as long as the visitor returns true.
void VisitGraphicsAt(Vec2 screenPoint, FunctionRef<bool(Graphic&)> visit);

} // namespace tramvik
