#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

/// For finding out why one canvas covers another: logs in every frame which canvases leave their parents' order, and
/// which are roots.
class CCanvasOrderLog final : public Component {
    void Update() override;
};

} // namespace tramvik
