#include "menus/tradecenter/MenuTradeOfferOverlay.h"

#include "config/ConfigStatic.h"
#include "config/logistics/ConfigStaticTradeCenter.h"
#include "core/requests/ServerHits.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/tradecenter/PlayerDataTradeCenterManager.h"
#include "protocol/logistics/TradeCenterHits.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/AnalyticsEnums.h"

namespace tramvik {

void CMenuTradeOfferOverlay::Init(std::string guid, std::string offerAnalyticsId) {
    analyticsId = std::move(offerAnalyticsId);
    COfferOverlayBase::Init(std::move(guid));
}

bool CMenuTradeOfferOverlay::IsAvailable() const {
    return facade->TradeCenter->IsUnseenSpecialOffer(analyticsId, offerGuid);
}

SCurrency CMenuTradeOfferOverlay::Gift() const {
    return CConfigStatic::TradeCenter().SeenCurrencyReward;
}

bool CMenuTradeOfferOverlay::Reveal() {
    facade->TradeCenter->SetSpecialOfferSeen(offerGuid);
    CAnalytics::ShowOfferTradeCenter(analyticsId, offerGuid, ETradeOfferTabId::Shop, false);
    CServerHitsExtensions::SendHit(CHitTraderOfferSeenRequest(CHitTradeOfferSeenRecord{offerGuid}),
                                   Bind(this, &CMenuTradeOfferOverlay::OnServerResponse));
    return true;
}

void CMenuTradeOfferOverlay::OnServerResponse(CHitTraderOfferSeenResponse& response) {
    modifiedDataHandler->SyncData(response.ModifiedDataDto);
    facade->TradeCenter->SyncSeenOffers(response.ClearedOffers);
    facade->Progress->SyncAllClearedSpecialOffers(response.AllClearedSpecialOffers);
}

} // namespace tramvik
