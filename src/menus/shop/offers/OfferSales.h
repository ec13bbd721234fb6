#pragma once

#include "platform/json/Nullable.h"

#include <string_view>

namespace tramvik {

class CDataDynamicOffer;
class CInAppPricer;
class CPlayerDataStoreManager;
struct SProductPrice;

namespace shop {

/// The offer, if the server would still sell it. Nothing for one that is gone; one that has run out also says so.
Nullable<CDataDynamicOffer> OfferOnSale(const CPlayerDataStoreManager& store, std::string_view guid);
/// Whether the server still grants an offer whose video began in time. Says so if it has ended too long ago.
bool IsGrantedAfterVideo(const CDataDynamicOffer& offer);
/// As analytics report it: empty without a price in the store.
SProductPrice StorePriceOf(const CDataDynamicOffer& offer, const CInAppPricer& pricer);

} // namespace shop

} // namespace tramvik
