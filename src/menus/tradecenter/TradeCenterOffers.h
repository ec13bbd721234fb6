#pragma once

#include <memory>
#include <vector>

namespace tramvik {

class CPlayerDataTradeCenterOffer;

/// Shared with the manager, so that a card keeps its offer when a new day replaces the lists.
using TradeCenterOfferPtr = std::shared_ptr<CPlayerDataTradeCenterOffer>;
using TradeCenterOffers = std::vector<TradeCenterOfferPtr>;

} // namespace tramvik
