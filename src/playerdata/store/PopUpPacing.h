#pragma once

#include "playerdata/store/DataDynamicOffer.h"

namespace tramvik {

/// Spaces out the offers that pop up by themselves: each comes at its own interval, and an hour after any other.
class CPopUpPacing {
public:
    static std::int64_t NextTime(const CDataDynamicOfferSet& offerSet);
    static void OnPopUp(const CDataDynamicOfferSet& shown, const ItemList<CDataDynamicOfferSet>& all);
    /// Until an hour after the last one.
    static void PutOff(const ItemList<CDataDynamicOfferSet>& offers);
};

} // namespace tramvik
