#include "menus/buildings/DailyBuildingOverlay.h"

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/buildings/ConfigStaticDailyBuildings.h"
#include "core/requests/ServerHits.h"
#include "menus/buildings/BuildingsMenuItem.h"
#include "playerdata/city/PlayerDataCity.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/city/PlayerDataDailyBuildingsHandler.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/city/CityRewardHits.h"
#include "protocol/ids/LiveEvent.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

CDailyBuildingOverlay& CDailyBuildingOverlay::Build(GameObject& root) {
    auto& overlay = root.Add<CDailyBuildingOverlay>();
    overlay.BuildCover("BuildingsMenu.DailyBuildingOffer.Title", "BuildingsMenu.DailyBuildingOffer.Reveal");
    return overlay;
}

bool CDailyBuildingOverlay::IsEventOffer(ECityBuildingId building) {
    const CConfigStaticDailyBuilding* row = CConfigStatic::DailyBuildings().GetBuilding(building);
    return row && row->LiveEvent != ELiveEvent::None;
}

bool CDailyBuildingOverlay::IsHidden(const CPlayerDataCityDailyBuilding& offer) {
    return !offer.Revealed && !IsEventOffer(offer.Id);
}

bool CDailyBuildingOverlay::IsAvailable() const {
    const auto offer = facade->City->DailyBuildings->GetDailyBuilding(offerGuid);
    return offer && IsHidden(*offer);
}

bool CDailyBuildingOverlay::Reveal() {
    facade->City->DailyBuildings->RevealDailyBuildingOffer(offerGuid);
    CServerHitsExtensions::SendHit(CHitRevealDailyBuildingRequest(offerGuid),
                                   Bind(this, &CDailyBuildingOverlay::OnRevealed));

    const auto& building =
        CConfigStatic::CityBuildings().RequireBuilding(facade->City->DailyBuildings->GetDailyBuilding(offerGuid)->Id);
    CAnalytics::ShowPremiumBuilding(building.Id, CBuildingsMenuItem::GetPrice(building).HardCurrency, building.Type);
    return true;
}

void CDailyBuildingOverlay::OnRevealed(CHitRevealDailyBuildingResponse& response) {
    modifiedDataHandler->SyncData(response.ModifiedDataDto);
    facade->City->DailyBuildings->ReplaceDailyBuildingOffer(*response.ModifiedBuilding);
    facade->Progress->SyncAllClearedSpecialOffers(response.AllClearedSpecialOffers);
}

} // namespace tramvik
