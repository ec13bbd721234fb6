#pragma once

#include "navigation/arrows/SmartArrowWorld.h"

namespace tramvik {

/// The world tutorial's arrow. From the edge it leads to its target, and settles on it once that is in view.
class CTutorialSmartArrowWorld final : public CSmartArrowWorld {
public:
    static CTutorialSmartArrowWorld& Build(GameObject& root);

private:
    bool ShouldBeVisible() const override;
    bool Follow(const SSmartArrowScreen& screen, Vec3 target) override;

    Vec3 followedPos{0};
    /// Empty while the target is out of view.
    std::optional<float> inViewSince;
};

} // namespace tramvik
