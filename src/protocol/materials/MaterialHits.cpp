/*
 * Builds a purchase from one lot and folds later purchases into it, so that lots with the same
 * material and advert type share one record.
 */
#include "protocol/materials/MaterialHits.h"

#include <algorithm>

namespace tramvik {

CHitBuyMaterialRequest::CHitBuyMaterialRequest(EMaterialId material, int buyCount, EAdType adType,
                                               bool isDirectPurchase)
    : Records{{material, buyCount, adType, isDirectPurchase}} {}

void CHitBuyMaterialRequest::MergeHits(const CHitRequestBase& later) {
    // The cast to a reference throws `std::bad_cast` if `later` is another kind of request.
    for (const CHitBuyMaterialRecord& record : dynamic_cast<const CHitBuyMaterialRequest&>(later).Records) {
        const auto held = std::ranges::find_if(Records, [&](const CHitBuyMaterialRecord& own) {
            return own.Material == record.Material && own.AdType == record.AdType;
        });
        if (held == Records.end()) {
            Records.push_back(record);
        } else {
            // Holding 3 and merging 2 leaves one record with 5.
            held->BuyAmount += record.BuyAmount;
        }
    }
}

} // namespace tramvik
