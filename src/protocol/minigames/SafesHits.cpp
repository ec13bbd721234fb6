/*
 * Builds the request for one opened cell and folds a later request into an earlier one. Boosters
 * are added up by currency id, while cells go through the inherited Append.
 */
#include "protocol/minigames/SafesHits.h"

#include <algorithm>

namespace tramvik {

CHitDiscoverSafesMiniGameCellRequest::CHitDiscoverSafesMiniGameCellRequest(const CSafesMiniGameCellDataDto& record,
                                                                           SCurrency usedBooster)
    : Records{record} {
    if (usedBooster.Id != ECurrency::None) {
        UsedBoosters.push_back(usedBooster);
    }
}

void CHitDiscoverSafesMiniGameCellRequest::MergeHits(const CHitRequestBase& later) {
    std::vector<SCurrency> newKinds;
    // The reference cast throws std::bad_cast for another request type, before anything has
    // changed.
    for (const SCurrency booster : dynamic_cast<const CHitDiscoverSafesMiniGameCellRequest&>(later).UsedBoosters) {
        const auto held = std::ranges::find(UsedBoosters, booster.Id, &SCurrency::Id);
        if (held == UsedBoosters.end()) {
            newKinds.push_back(booster);
        } else {
            // Holding A 2 and merging A 1 and B 1 gives A 3, B 1.
            held->Value += booster.Value;
        }
    }
    UsedBoosters.insert(UsedBoosters.end(), newKinds.begin(), newKinds.end());
    Append(&CHitDiscoverSafesMiniGameCellRequest::Records, later);
}

} // namespace tramvik
