#pragma once

#include "platform/base/Vector.h"
#include "platform/scene/Component.h"

namespace tramvik {

/// Sizes the image on its object to cover its parent, keeping the picture's proportions.
class CUiScaleImageToFullscreen final : public Component {
public:
    void Refresh();

private:
    /// The window can change its shape at any time.
    void LateUpdate() override { Refresh(); }
};

} // namespace tramvik
