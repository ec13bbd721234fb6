/*
 * Works out the numbers for the catalogue's tabs and writes them to labels, badges and markers.
 * Set takes two figures for each tab, a plain count and an urgent one, and the tab's type decides
 * whether they come from the stash or from the config and the daily offers. The static counters
 * take the managers as an argument and need no instance, but Set relies on Construct having run.
 */
#include "menus/buildings/BuildingsMenuMarkersController.h"

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/buildings/ConfigStaticCityBuildingsLevel.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCity.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/city/PlayerDataDailyBuildingsHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/widgets/hints/UiMarker.h"

#include <algorithm>

namespace tramvik {

// The present level's limit only decides whether anything is left to build; the number itself uses
// the last seen level. With 2 owned, a present limit of 4 and a last seen limit of 3, the result
// is 3 - 2 = 1.
int CBuildingsMenuMarkersController::GetBuildingCount(const CPlayerDataManagerFacade& managers,
                                                      ECityBuildingId building) {
    const auto& levels = CConfigStatic::CityBuildingsLevel();
    const int owned = managers.City->GetBuildingCount(building);
    if (owned >= levels.GetBuildingCountOnLevel(building, managers.Progress->Level())) {
        return 0;
    }
    return levels.GetBuildingCountOnLevel(building, managers.Progress->LastSeenLevel()) - owned;
}

int CBuildingsMenuMarkersController::SpecialOfferMarkerValue(const CPlayerDataManagerFacade& managers,
                                                             ECityBuildingType type) {
    return static_cast<int>(
        std::ranges::count_if(managers.City->DailyBuildings->GetDailyBuildingOffers(), [&](const auto& offer) {
            // An offer whose building isn't in the config is skipped. Each offer adds one, however
            // many copies remain in it.
            const auto* building = CConfigStatic::CityBuildings().GetBuilding(offer->Id);
            return offer->IsHidden() && offer->RemainingCount > 0 && building && building->Type == type;
        }));
}

// Counts single buildings, so three equal copies give 3 although the inventory merges them into
// one card.
int CBuildingsMenuMarkersController::StashedCount(const CPlayerDataManagerFacade& managers) {
    return static_cast<int>(
        std::ranges::count_if(managers.City->BuildingsList, &CPlayerDataBuildingDecorator::IsInStash));
}

void CBuildingsMenuMarkersController::Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu) {
    facade = managers;
    mainMenu = menu;
}

int CBuildingsMenuMarkersController::CountOnTab(ECityBuildingType type) const {
    if (type == ECityBuildingType::Inventory) {
        return StashedCount(*facade);
    }
    int count = 0;
    for (const auto& building : CConfigStatic::CityBuildings().GetAllBuildings()) {
        // The same filter as in the catalogue's lists, so premium buildings don't raise a count
        // without having a card there.
        if (building.Type == type && !building.IsPremium) {
            count += GetBuildingCount(*facade, building.Id);
        }
    }
    return count;
}

int CBuildingsMenuMarkersController::UrgentOnTab(ECityBuildingType type) const {
    return type == ECityBuildingType::Inventory ? facade->City->UnseenStashedBuildings()
                                                : SpecialOfferMarkerValue(*facade, type);
}

void CBuildingsMenuMarkersController::Set() {
    for (CTabMarker& tab : markerValues) {
        const int urgent = UrgentOnTab(tab.type);
        tab.text->SetText(Format("{0}", CountOnTab(tab.type)));
        // The plain badge gives way to the urgent marker. With 5 stashed and 2 unseen, the label
        // is set to 5, its badge is hidden and the marker gets 2.
        tab.countBadge->SetActive(urgent == 0);
        tab.marker.Set(*mainMenu->MarkerManager, urgent, EUiMarkerType::Critical, EUiMarkerTextType::Number);
    }
}

// Only the markers are recycled; labels and badges keep their state until the next Set.
void CBuildingsMenuMarkersController::SetZeroes() {
    for (CTabMarker& tab : markerValues) {
        tab.marker.Recycle();
    }
}

} // namespace tramvik
