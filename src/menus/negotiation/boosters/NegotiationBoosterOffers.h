#pragma once

#include "playerdata/model/DataCollection.h"

namespace tramvik {

class CBaseStandaloneMiniGame;
class CDataDynamicOffer;
class CDataDynamicOfferSet;

/// What the negotiation's shop shows, in this order: all that sells patience, an offer for each single booster, and one
/// for both. A booster that runs already is left out.
ItemList<CDataDynamicOffer> FindNegotiationBoosterOffers(const ItemList<CDataDynamicOfferSet>& sets,
                                                         const CBaseStandaloneMiniGame& game);

} // namespace tramvik
