#pragma once

#include "platform/base/Color.h"
#include "platform/scene/Component.h"

namespace tramvik {

/// Gives the graphic on its object one of some colours.
class CUiTintSwapper final : public Component {
public:
    explicit CUiTintSwapper(std::vector<Color> colors) : tints(std::move(colors)) {}

    void SetTint(int index);

private:
    std::vector<Color> tints;
};

} // namespace tramvik
