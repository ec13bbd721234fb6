/*
 * Keeps the day's building offers within the city's data and looks them up by guid. Claiming and
 * revealing change the held offer at once; a reveal also sends a request, whose answer then
 * replaces the local guess with the server's building and count. Single offers are updated in
 * place, while a new set replaces the whole list.
 */
#include "playerdata/city/PlayerDataDailyBuildingsHandler.h"

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "core/requests/ServerHits.h"
#include "platform/base/Lists.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/city/PlayerDataCity.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/city/CityRewardHits.h"

namespace tramvik {

CPlayerDataDailyBuildingsHandler::CPlayerDataDailyBuildingsHandler(std::shared_ptr<CPlayerDataCity> city,
                                                                   CPlayerDataManagerFacade& managers,
                                                                   CModifiedDataHandler& handler)
    : data(std::move(city)), facade(managers), modifiedDataHandler(handler) {}

const ItemList<CPlayerDataCityDailyBuilding>& CPlayerDataDailyBuildingsHandler::GetDailyBuildingOffers() const {
    return data->DailyBuildings.Collection;
}

// The result is null when no offer has this guid; the methods below then do nothing.
Nullable<CPlayerDataCityDailyBuilding>
CPlayerDataDailyBuildingsHandler::GetDailyBuilding(const std::string& guid) const {
    return FindItem(GetDailyBuildingOffers(), [&](const auto& offer) { return offer.Guid == guid; });
}

bool CPlayerDataDailyBuildingsHandler::IsAnyBuildingOfferNotRevealed(ECityBuildingType& type) const {
    const ECityBuildingId hidden = AllDailyBuildingsRevealed();
    const bool isAnyHidden = hidden != ECityBuildingId::None;
    // The config is asked only when an offer is hidden, as RequireBuilding needs a real building
    // id. Otherwise `type` becomes None, so the caller's earlier value never survives.
    type = isAnyHidden ? CConfigStatic::CityBuildings().RequireBuilding(hidden).Type : ECityBuildingType::None;
    return isAnyHidden;
}

ECityBuildingId CPlayerDataDailyBuildingsHandler::AllDailyBuildingsRevealed() const {
    const auto hidden = FindItem(GetDailyBuildingOffers(), [](const auto& offer) { return offer.IsHidden(); });
    return hidden ? hidden->Id : ECityBuildingId::None;
}

void CPlayerDataDailyBuildingsHandler::ClaimDailyBuilding(const std::string& guid) {
    if (const auto offer = GetDailyBuilding(guid)) {
        --offer->RemainingCount;
    }
}

// Marks the offer as revealed, grants the reward and advances the challenge without waiting for
// the server. An unknown guid stops it before anything is granted or sent.
void CPlayerDataDailyBuildingsHandler::RevealDailyBuildingOffer(const std::string& guid,
                                                                RectTransform* particlesSource) {
    const auto offer = GetDailyBuilding(guid);
    if (!offer) {
        return;
    }
    // Its gift repaints the marks, which must no longer count it.
    offer->Revealed = true;
    facade->Progress->GrantSpecialOfferViewReward(particlesSource);
    facade->Challenges->IncreaseChallengeProgress(EChallengeId::ClearHiddenOffer, 1);
    // The answer brings the general changes first, then the offer's building and remaining count,
    // and last the state of the cleared special offers.
    const auto onAnswer = [this](CHitRevealDailyBuildingResponse& response) {
        modifiedDataHandler->SyncData(response.ModifiedDataDto);
        ReplaceDailyBuildingOffer(*response.ModifiedBuilding);
        facade->Progress->SyncAllClearedSpecialOffers(response.AllClearedSpecialOffers);
    };
    CServerHitsExtensions::SendHit(CHitRevealDailyBuildingRequest(guid), Bind(this, onAnswer));
}

// Writes into the held object, so whoever already has a pointer to this offer sees the new
// building and count.
void CPlayerDataDailyBuildingsHandler::ReplaceDailyBuildingOffer(const CDailyBuildingDto& offer) {
    if (const auto held = GetDailyBuilding(offer.Guid)) {
        held->ReplaceData(offer.BuildingId, offer.RemainingCount);
    }
}

// Builds new objects for the whole set, so offers fetched earlier no longer belong to the list.
// The server count is set along with it, to match the new length.
void CPlayerDataDailyBuildingsHandler::ReplaceDailyBuildingOffers(const CDailyBuildingsDto& offers) {
    data->DailyBuildings.Collection = MakeItems<CPlayerDataCityDailyBuilding>(offers.DailyBuildings);
    data->DailyBuildings.ServerItemsCount = CountOf(offers.DailyBuildings);
}

} // namespace tramvik
