/*
 * Stands over a special trade center offer until the player reveals it. The manager decides
 * whether the offer is still unseen and carries out the reveal. Init must come first, as both
 * requests depend on the identifiers it takes.
 */
#include "menus/tradecenter/MenuTradeOfferOverlay.h"

#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/tradecenter/PlayerDataTradeCenterManager.h"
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

void CMenuTradeOfferOverlay::Reveal(RectTransform* particlesSource) {
    facade->TradeCenter->RequestRevealSpecialOffer(offerGuid, particlesSource);
    CAnalytics::ShowOfferTradeCenter(analyticsId, offerGuid, ETradeOfferTabId::Shop, false);
}

} // namespace tramvik
