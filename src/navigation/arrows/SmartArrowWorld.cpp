#include "navigation/arrows/SmartArrowWorld.h"

#include "menus/materials/MaterialMenu.h"
#include "ui/guidance/TutorialHighlight.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/tags/UiNameTagManagerWorld.h"
#include "world/regions/BuildingManagerWorld.h"

namespace tramvik {

void CSmartArrowWorld::Construct(CTutorialHighlight& highlight, CMenuManagerWorld& worldMenus,
                                 CBuildingManagerWorld& buildings, CUiNameTagManagerWorld& tags) {
    tutorialHighlight = highlight;
    menuManagerWorld = worldMenus;
    buildingManagerWorld = buildings;
    nameTags = tags;
}

bool CSmartArrowWorld::ShouldBeVisible() const {
    return CSmartArrowAtEdge::ShouldBeVisible() && !tutorialHighlight->IsActive() &&
           !buildingManagerWorld->IsProcessing() && !menuManagerWorld->IsAnyFullscreenMenuOpened();
}

void CSmartArrowWorld::AddPanels(std::vector<RectTransform*>& panels) const {
    if (menuManagerWorld->IsMenuActive(EWorldMenuId::Materials)) {
        panels.push_back(&menuManagerWorld->GetMenu<CMaterialMenu>(EWorldMenuId::Materials)->BarTransform());
    }
}

void CSmartArrowWorld::AddNames(std::vector<RectTransform*>& names) const {
    using enum ENameTagType;
    AddTags(*nameTags, {StoryContract, Contract, BuildingMaterial, PlayerCity, Garbage}, names);
}

} // namespace tramvik
