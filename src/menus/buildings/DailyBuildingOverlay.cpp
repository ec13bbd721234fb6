/*
 * Shows or lifts the cover of a daily building offer. The offer is found by the inherited
 * offerGuid on every call and never cached, so the answer follows the player data as it stands.
 */
#include "menus/buildings/DailyBuildingOverlay.h"

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "menus/buildings/BuildingsMenuItem.h"
#include "playerdata/city/PlayerDataCity.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/city/PlayerDataDailyBuildingsHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

CDailyBuildingOverlay& CDailyBuildingOverlay::Build(GameObject& root) {
    auto& overlay = root.Add<CDailyBuildingOverlay>();
    overlay.BuildCover("BuildingsMenu.DailyBuildingOffer.Title", "BuildingsMenu.DailyBuildingOffer.Reveal");
    return overlay;
}

// An offer that can't be found counts as unavailable, the same as one that is already revealed.
bool CDailyBuildingOverlay::IsAvailable() const {
    const auto offer = facade->City->DailyBuildings->GetDailyBuilding(offerGuid);
    return offer && offer->IsHidden();
}

// The offer is looked up again after the reveal and read without a null check, so it must still
// exist then. Analytics gets the hard currency part of the price.
void CDailyBuildingOverlay::Reveal(RectTransform* particlesSource) {
    facade->City->DailyBuildings->RevealDailyBuildingOffer(offerGuid, particlesSource);
    const auto& building =
        CConfigStatic::CityBuildings().RequireBuilding(facade->City->DailyBuildings->GetDailyBuilding(offerGuid)->Id);
    CAnalytics::ShowPremiumBuilding(building.Id, CBuildingsMenuItem::GetPrice(building).HardCurrency, building.Type);
}

} // namespace tramvik
