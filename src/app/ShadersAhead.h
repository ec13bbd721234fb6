#pragma once

#include "platform/base/Vector.h"

namespace tramvik {

/// Has the graphics driver compile the usual shaders in copies of this process, while the game starts, unless that was
/// done before: the driver keeps them on disk, but the very first start would stall for a second. Call it before any
/// thread exists.
void CompileShadersAhead(Int2 screenSize);

} // namespace tramvik
