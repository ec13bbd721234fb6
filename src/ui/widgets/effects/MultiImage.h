#pragma once

#include "engine/widgets/MultiImageBase.h"

namespace tramvik {

/// The game's image of prepared states.
class CMultiImage final : public CMultiImageBase {
public:
    CMultiImage() = default;
    explicit CMultiImage(std::vector<SpritePtr> states) { sprites = std::move(states); }

    void SetAlpha(float alpha) { UiImage().SetAlpha(alpha); }
};

} // namespace tramvik
