#pragma once

#include "art/kit/Node.h"

namespace tramvik::kit {

/// A burst of light to turn behind a reward, pinned to its parent's middle.
Node Rays(Node parent, float size, Color color);

} // namespace tramvik::kit
