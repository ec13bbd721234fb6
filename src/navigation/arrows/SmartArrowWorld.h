#pragma once

#include "navigation/arrows/SmartArrowAtEdge.h"

namespace tramvik {

class CBuildingManagerWorld;
class CMenuManagerWorld;
class CTutorialHighlight;
class CUiNameTagManagerWorld;

/// Leads to a place on the world map.
class CSmartArrowWorld : public CSmartArrowAtEdge, public InjectedBase<CSmartArrowWorld> {
public:
    void Construct(CTutorialHighlight& highlight, CMenuManagerWorld& worldMenus, CBuildingManagerWorld& buildings,
                   CUiNameTagManagerWorld& tags);

protected:
    bool ShouldBeVisible() const override;

private:
    void AddPanels(std::vector<RectTransform*>& panels) const override;
    void AddNames(std::vector<RectTransform*>& names) const override;

    Ref<CTutorialHighlight> tutorialHighlight;
    Ref<CMenuManagerWorld> menuManagerWorld;
    Ref<CBuildingManagerWorld> buildingManagerWorld;
    Ref<CUiNameTagManagerWorld> nameTags;
};

} // namespace tramvik
