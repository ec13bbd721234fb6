#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

/// Fills its parent, and draws what it holds smaller than the canvas would in a large window: buttons that are easy to
/// hit already need not grow with it.
class CHudScale final : public UiComponent {
    void Awake() override { Update(); }
    void Update() override;
};

} // namespace tramvik
