#include "menus/buildings/BuildingLiveMenu.h"

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/buildings/ConfigStaticCityBuildingsLevel.h"
#include "core/assets/Looks.h"
#include "core/assets/ids/ImageSize.h"
#include "core/modes/GameModeManager.h"
#include "menus/buildings/BuildingItemStatRow.h"
#include "menus/buildings/BuildingStatColumn.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

void CBuildingLiveMenu::Construct(CPlayerDataManagerFacade& managers, CGameModeManager& modes) {
    facade = managers;
    gameModeManager = modes;
}

void CBuildingLiveMenu::Repaint(ECityBuildingId buildingId) {
    const auto& building = CConfigStatic::CityBuildings().RequireBuilding(buildingId);
    const int allowed =
        CConfigStatic::CityBuildingsLevel().GetBuildingCountOnLevel(buildingId, facade->Progress->Level());
    buildingName->SetText(NameOf(buildingId));
    buildingImage->SetSprite(SpriteOf(buildingId, EImageSize::L_or_Xl));
    dimensions->SetText(Format("{0}x{1}", building.Size.x, building.Size.y));
    quantityLeft->SetText(CValueFormatter::ToStringProgress(facade->City->GetBuildingCount(buildingId), allowed));
    rows->Show(building);
}

void CBuildingLiveMenu::MenuCloseStart() {
    CMenuTramvikBase::MenuCloseStart();
    rows->Clear();
}

void CBuildingLiveMenu::BackToPreviousScene() {
    gameModeManager->LoadPreviousGameMode();
}

} // namespace tramvik
