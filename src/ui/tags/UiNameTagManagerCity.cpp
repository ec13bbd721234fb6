#include "ui/tags/UiNameTagManagerCity.h"

#include "city/buildings/CityBuildingManager.h"
#include "core/modes/GameModeManager.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/tags/UiNameTagManagerBase.h"

namespace tramvik {

void CUiNameTagManagerCity::Construct(CMenuManagerCity& cityMenus, CMenuManagerGlobal& globalMenus,
                                      CCityBuildingManager& buildings) {
    BuildingManager = buildings;
    MenuManagerCity = cityMenus;
    MenuManagerGlobal = globalMenus;
}

void CUiNameTagManagerCity::Init() {
    CUiNameTagManagerBase::Init();
    GameModeManager->OnGameModeChange += Bind(this, &CUiNameTagManagerCity::ProcessCityNameTag);
    PlayerDataFacade->Progress->OnLevelChanged += Bind(this, &CUiNameTagManagerCity::ProcessCityNameTag);
}

bool CUiNameTagManagerCity::ButtonsEnabled() const {
    return CUiNameTagManagerBase::ButtonsEnabled() && BuildingManager->IsMenuOpenValid();
}

void CUiNameTagManagerCity::ReleaseNameTags() {
    CUiNameTagManagerBase::ReleaseNameTags();
    cityNameTagId.reset();
}

std::vector<Rect> CUiNameTagManagerCity::Panels() const {
    std::vector<Rect> panels = CUiNameTagManagerBase::Panels();
    for (const Ref<CMenuBase>& menu : MenuManagerCity->OpenedMenus()) {
        // The building tools leave some tags in view.
        const auto* tool = dynamic_cast<const CMenuTramvikBase*>(menu.Get());
        if (!tool || tool->ShouldHideNameTags()) {
            continue;
        }
        for (const Button* button : tool->Object().FindAllInChildren<Button>()) {
            if (CanvasGroup::AlphaOf(button->Object()) > 0) {
                panels.push_back(button->GetRectTransform().ScreenRect());
            }
        }
    }
    return panels;
}

void CUiNameTagManagerCity::ProcessCityNameTag() {
    const bool isWanted =
        GameModeManager->ActiveGameMode() == EGameMode::City && !PlayerDataFacade->Progress->HasReached(CityOpenLevel);
    if (isWanted && !cityNameTagId) {
        cityNameTagId =
            SpawnNameTag(ENameTagType::Region,
                         CNameTagDataRegion().SetWorldRegion(ERegion::Region1).SetWorldPosition(6.4f, 6.8f, -16.2f));
    } else if (!isWanted && cityNameTagId) {
        ReleaseNameTag(*std::exchange(cityNameTagId, std::nullopt));
    }
}

} // namespace tramvik
