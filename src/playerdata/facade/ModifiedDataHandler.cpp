#include "playerdata/facade/ModifiedDataHandler.h"

#include <vector>

#include "core/requests/PlayerDataToRequestManager.h"
#include "engine/logging/Debug.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/messages/PlayerDataMessagesManager.h"
#include "playerdata/messages/PlayerDataOfferwallManager.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/model/PlayerDataType.h"
#include "playerdata/negotiation/PlayerDataStandaloneDeliveryNegotiationMiniGame.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/materials/MaterialItemDto.h"
#include "protocol/state/ModifiedDataDto.h"

namespace tramvik {

void CModifiedDataHandler::Construct(CPlayerDataToRequestManager& toRequestManager,
                                     CPlayerDataManagerFacade& managers) {
    playerDataToRequestManager = toRequestManager;
    facade = managers;
}

void CModifiedDataHandler::SyncData(const Nullable<CModifiedDataDto>& data) {
    if (!data) {
        CDebug::LogError("An answer came without its partial update");
        return;
    }
    SyncData(*data);
}

void CModifiedDataHandler::SyncData(const CModifiedDataDto& data) {
    if (!data.Dispatchers || !data.Vehicles || !data.Materials || !data.DataToRequest) {
        CDebug::LogError("A partial update came without one of its mandatory records");
    }
    SyncPossessions(data);
    facade->Challenges->Update(data.ModifiedModifiedTasks.ActiveChallenges, EPlayerDataType::Remote);
    facade->StoryProgression->SyncData(data.ModifiedModifiedTasks.ModifiedTasks);
    facade->City->Sync(data, EPlayerDataType::Remote);
    facade->Messages->Sync(data.MessagesComplement);
    if (data.DataToRequest) {
        playerDataToRequestManager->SyncData(data.DataToRequest->RequestHits);
    }
    facade->Profile->SyncData(data.ModifiedFrames, data.ModifiedIcons);
    facade->Offerwall->Sync(data.OfferWall);
    SyncCompetitions(data);
    facade->Store->AddOrReplaceDynamicOffers(data.NewDynamicOffers);
}

void CModifiedDataHandler::SyncPossessions(const CModifiedDataDto& data) {
    constexpr EPlayerDataType Remote = EPlayerDataType::Remote;
    facade->Ads->SyncAds(data.AdsComplement, Remote);
    if (data.Dispatchers) {
        facade->Dispatchers->SyncDispatchers(data.Dispatchers->Collection, data.Dispatchers->TotalCollectionLength,
                                             Remote);
    }
    facade->Currency->SyncCurrencies(data.NewCurrencyVal, data.AnalyticsCurrencyData);
    if (data.Vehicles) {
        facade->Vehicles->UpdateVehiclesCounted(data.Vehicles->Collection, data.Vehicles->TotalCollectionLength,
                                                Remote);
    }
    facade->Vehicles->UpdateShardsCounted(data.VehicleShardsData, Remote);
    const std::vector<CMaterialItemDto> none;
    facade->Materials->UpdateMaterials(data.Materials ? data.Materials->Collection : none, data.ModifiedWorldBuildings,
                                       Remote, data.AnalyticsMaterialsData);
}

void CModifiedDataHandler::SyncCompetitions(const CModifiedDataDto& data) {
    facade->League->Sync(data.UnseenLeagueData);
    facade->LiveEvents->Sync(data.UnseenEventLeaderboards);
    facade->WeekendMiniEvents->Sync(data.UnseenWeekendEventLeaderboards);
    facade->StandaloneMiniGames->Leaderboard.Sync(data.UnseenStandaloneMiniGameLeaderboards);
    if (auto* negotiation = facade->StandaloneMiniGames->DeliveryNegotiation()) {
        negotiation->PatienceManager.FollowServer();
    }
}

} // namespace tramvik
