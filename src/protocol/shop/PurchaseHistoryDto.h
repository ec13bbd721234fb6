#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/OfferTag.h"
#include "protocol/ids/ProductId.h"

#include <cstdint>
#include <string>
#include <vector>

namespace tramvik {

/// The one-time offers that a player has bought.
struct CPurchasesDto {
    std::vector<EProductId> PurchasedOffers;

    TRAMVIK_MEMBERS(PurchasedOffers)
};

/// How often the event offers of one tag were bought.
struct CEventOfferPurchaseDto {
    EOfferTag Tag{};
    int PurchasesCount = 0;

    TRAMVIK_MEMBERS(Tag, PurchasesCount)
};

/// When a dynamic offer was bought.
struct CPurchasedDynamicOfferDto {
    std::string AnalyticsId;
    std::int64_t Timestamp = 0;

    TRAMVIK_MEMBERS(AnalyticsId, Timestamp)
};

} // namespace tramvik
