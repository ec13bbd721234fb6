#pragma once

#include "navigation/arrows/SmartArrowAtEdge.h"

namespace tramvik {

class CBuildingManagerWorld;
class CMenuManagerWorld;
class CTutorialHighlight;
class CUiNameTagManagerWorld;

/// The world tutorial's arrow. From the edge it leads to its target, and settles on it once that is in view.
class CTutorialSmartArrowWorld final : public CSmartArrowAtEdge {
public:
    static CTutorialSmartArrowWorld& Build(GameObject& root);

    void Construct(CTutorialHighlight& highlight, CMenuManagerWorld& worldMenus, CBuildingManagerWorld& buildings,
                   CUiNameTagManagerWorld& tags);

private:
    bool ShouldBeVisible() const override;
    bool Follow(const SSmartArrowScreen& screen, Vec3 target) override;
    void AddPanels(std::vector<RectTransform*>& panels) const override;
    void AddNames(std::vector<RectTransform*>& names) const override;

    Ref<CTutorialHighlight> tutorialHighlight;
    Ref<CMenuManagerWorld> menuManagerWorld;
    Ref<CBuildingManagerWorld> buildingManagerWorld;
    Ref<CUiNameTagManagerWorld> nameTags;
    Vec3 followedPos{0};
    /// Empty while the target is out of view.
    std::optional<float> inViewSince;
};

} // namespace tramvik
