#pragma once

#include "platform/base/Vector.h"

namespace tramvik {

/// Has the graphics driver compile the usual shaders in copies of this process, while the game starts. The driver keeps
/// them on disk for every later start, but the very first would stall for a second. Call it before any thread exists.
void CompileShadersAhead(Int2 screenSize);

} // namespace tramvik
