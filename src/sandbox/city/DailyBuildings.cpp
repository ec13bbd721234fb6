#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticDailyBuildings.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "platform/base/Lists.h"
#include "protocol/city/BuildingHits.h"
#include "protocol/city/CityRewardHits.h"
#include "protocol/values/ServerData.h"
#include "sandbox/city/Placement.h"
#include "sandbox/player/Draws.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

namespace {

int CopiesLeft(const CTurn& turn, const CConfigStaticDailyBuilding& row) {
    const auto owned =
        std::ranges::count(turn.state.City.Buildings, row.BuildingId, &CPlayerDataBuildingDto::CityBuildingId);
    return row.MaxCountThatPlayerCanOwn - static_cast<int>(owned);
}

/// An event's buildings come before the landmarks, until it has ended and the client no longer shows them.
const CConfigStaticDailyBuilding* DrawOfferedBuilding(const CTurn& turn, ECityBuildingType type) {
    const CPlayerDataLiveEventsDto& current = turn.state.LiveEvents;
    const bool isOver = turn.now >= current.EventEndTime;
    for (const ELiveEvent event : {isOver ? ELiveEvent::None : current.LiveEventId, ELiveEvent::None}) {
        auto rows = CConfigStatic::DailyBuildings().GetBuildings(type, event);
        std::erase_if(rows, [&](const CConfigStaticDailyBuilding* row) {
            return row->MinPlayerLevel > turn.SeenLevel() || CopiesLeft(turn, *row) <= 0 ||
                   FindBy(turn.state.DailyBuildings.DailyBuildings, &CDailyBuildingDto::BuildingId, row->BuildingId);
        });
        if (!rows.empty()) {
            return DrawOne(rows);
        }
    }
    return nullptr;
}

/// As its card says, an event's building stays until that ends.
bool IsStillOffered(const CTurn& turn, const CDailyBuildingDto& offer) {
    const CPlayerDataLiveEventsDto& event = turn.state.LiveEvents;
    const CConfigStaticDailyBuilding* row = CConfigStatic::DailyBuildings().GetBuilding(offer.BuildingId);
    return row && row->LiveEvent != ELiveEvent::None && row->LiveEvent == event.LiveEventId &&
           turn.now < event.EventEndTime && offer.RemainingCount > 0 && CopiesLeft(turn, *row) > 0;
}

void DrawDailyBuildings(CTurn& turn) {
    std::vector<CDailyBuildingDto>& offers = turn.state.DailyBuildings.DailyBuildings;
    std::erase_if(offers, [&turn](const CDailyBuildingDto& offer) { return !IsStillOffered(turn, offer); });
    const int kept = CountOf(offers);
    for (const auto& [type, count] : CConfigStatic::DailyBuildings().GetBuildingsToGenerate()) {
        for (int i = 0; i < count; ++i) {
            if (const CConfigStaticDailyBuilding* row = DrawOfferedBuilding(turn, type)) {
                offers.push_back({CServerData::GetUid(), row->BuildingId,
                                  std::min(row->MaxDailyBuildingsCountToBuy.Value(), CopiesLeft(turn, *row))});
            }
        }
    }
    // The new ones go first, where the player sees them.
    std::ranges::rotate(offers, offers.begin() + kept);
}

CDailyBuildingDto& RequireBuildingOffer(CTurn& turn, const std::string& guid) {
    return RequireBy(turn.state.DailyBuildings.DailyBuildings, &CDailyBuildingDto::Guid, guid, "offer");
}

void RevealBuilding(CTurn& turn, const CHitRevealDailyBuildingRequest& request,
                    CHitRevealDailyBuildingResponse& response) {
    CDailyBuildingDto& offer = RequireBuildingOffer(turn, request.DealGuid);
    Require(!std::exchange(offer.DealRevealed, true), "the offer is revealed");
    int& revealed = turn.state.Progress.AllClearedSpecialOffers;
    turn.Give(CConfigStaticStoreSortiment::GetSpecialOfferViewReward(revealed++, turn.SeenLevel()),
              ESpendCurrencySource::RevealOffer);
    turn.Count(EChallengeId::ClearHiddenOffer);
    response.ModifiedBuilding = offer;
    response.AllClearedSpecialOffers = revealed;
    response.ModifiedDataDto = turn.Changes();
}

void BuyOfferedBuilding(CTurn& turn, const CHitClaimDailyBuildingRequest& request,
                        CHitClaimDailyBuildingResponse& response) {
    CDailyBuildingDto& offer = RequireBuildingOffer(turn, request.DealGuid);
    Require(offer.BuildingId == request.Id && offer.RemainingCount > 0, "{0} is not on offer", request.Id);
    --offer.RemainingCount;
    response.ModifiedBuilding = offer;
    PlaceNewBuilding(turn, request, response);
}

void ServeDailyBuildings(CRouter& router) {
    router.On(RevealBuilding);
    router.On(BuyOfferedBuilding);
}

const FeatureRegistration
    dailyBuildings({.name = "daily buildings", .serve = ServeDailyBuildings, .onNewDay = DrawDailyBuildings});

} // namespace

} // namespace tramvik::sandbox
