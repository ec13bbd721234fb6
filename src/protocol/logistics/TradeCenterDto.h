#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/TradeCenterBuyCategory.h"
#include "protocol/ids/TradeCenterItemTag.h"
#include "protocol/ids/TradeCenterTradeCategory.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"

#include <string>
#include <vector>

namespace tramvik {

/// What a trade-center offer gives; ids that do not apply are `None`.
struct CTradeCenterRewardDto {
    ERewardId RewardId{};
    SCurrency Currency;
    SMaterial Material;

    TRAMVIK_MEMBERS(RewardId, Currency, Material)
};

/// What a trade-center offer costs.
struct CTradeCenterPriceDto {
    bool IsFree = false;
    bool ForAd = false;
    SCurrency CurrencyPrice;
    SMaterial MaterialPrice;

    TRAMVIK_MEMBERS(IsFree, ForAd, CurrencyPrice, MaterialPrice)
};

/// One offer of the trade center.
struct CTradeCenterOfferDto {
    CTradeCenterRewardDto Reward;
    CTradeCenterPriceDto Price;
    int RemainingPurchasesCount = 0;
    ETradeCenterItemTag Tag{};
    std::string Guid;
    ETradeCenterBuyCategory BuyCategory{};
    ETradeCenterTradeCategory TradeCategory{};
    std::string AnalyticsId;

    TRAMVIK_MEMBERS(Reward, Price, RemainingPurchasesCount, Tag, Guid, BuyCategory, TradeCategory, AnalyticsId)
};

/// The trade center's offers of the day.
struct CTradeCenterDto {
    std::vector<CTradeCenterOfferDto> Offers;
    std::vector<CTradeCenterOfferDto> TradeOffers; ///< One good in exchange for another.
    std::vector<std::string> SeenOffers;

    TRAMVIK_MEMBERS(Offers, TradeOffers, SeenOffers)
};

} // namespace tramvik
