#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

/// Frees unused assets when the system runs short of memory, at most every two minutes.
class CLowMemoryHandler final : public Component {
    void OnLowMemory() override;

    float lastResourcesUnloadTime = 0;
};

} // namespace tramvik
