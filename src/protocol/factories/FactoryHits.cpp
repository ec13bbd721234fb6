/*
 * Builds and merges queue-slot purchases, keeping one record per factory where the other factory
 * requests append.
 */
#include "protocol/factories/FactoryHits.h"

#include <algorithm>

namespace tramvik {

CHitFactoryUpgradeRequest::CHitFactoryUpgradeRequest(EFactoryBuildingId factory, int numberOfUpgrades,
                                                     std::int64_t clickTime)
    : FactoryUpgradeRecords{{factory, numberOfUpgrades, clickTime}} {}

void CHitFactoryUpgradeRequest::MergeHits(const CHitRequestBase& later) {
    // The cast throws `std::bad_cast` for another class, before any record changes.
    for (const auto& record : dynamic_cast<const CHitFactoryUpgradeRequest&>(later).FactoryUpgradeRecords) {
        const auto held = std::ranges::find(FactoryUpgradeRecords, record.Factory, &CFactoryUpgradeRecord::Factory);
        if (held == FactoryUpgradeRecords.end()) {
            FactoryUpgradeRecords.push_back(record);
        } else {
            // Held {A, 2} and later {A, 3} become {A, 5}, with the first `ClickTime` kept.
            held->IncreaseUpgrades(record.NumberOfUpgrades);
        }
    }
}

} // namespace tramvik
