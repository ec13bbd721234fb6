#pragma once

#include "platform/base/Color.h"
#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"

namespace tramvik {

/// Makes the image on its object as wide as its sprite needs at its height.
class CConstantHeightImage final : public UiComponent {
public:
    void SetSprite(const SpritePtr& sprite);
    void SetColor(Color color);
};

} // namespace tramvik
