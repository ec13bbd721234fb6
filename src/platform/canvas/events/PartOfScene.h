#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

/// Marks what floats over the scene and belongs to it, like a house's tag. Fingers on two of them pinch the scene.
class PartOfScene final : public Component {};

} // namespace tramvik
