#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

/// Marks a model with a skeleton.
class CFixRootBones final : public Component {};

} // namespace tramvik
