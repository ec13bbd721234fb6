#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "platform/json/Nullable.h"
#include "playerdata/model/Data.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/TradeCenterBuyCategory.h"
#include "protocol/ids/TradeCenterItemTag.h"
#include "protocol/ids/TradeCenterTradeCategory.h"
#include "protocol/logistics/TradeCenterDto.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"

namespace tramvik {

/// What an offer of the trade center costs.
struct CTradeCenterPrice {
    bool IsFreeOrForAd() const { return IsFree || ForAd; }
    bool IsCurrencyPrice() const { return CurrencyPrice.Id != ECurrency::None; }
    bool IsMaterialPrice() const { return MaterialPrice.Id != EMaterialId::None; }

    bool IsFree = false;
    bool ForAd = false;
    SCurrency CurrencyPrice;
    SMaterial MaterialPrice;
};

/// What an offer of the trade center gives.
struct CTradeCenterReward {
    bool IsCurrencyReward() const { return Currency.Id != ECurrency::None; }
    bool IsMaterialReward() const { return Material.Id != EMaterialId::None; }

    ERewardId RewardId{};
    SCurrency Currency;
    SMaterial Material;
};

/// One offer of the trade center.
class CPlayerDataTradeCenterOffer final : public IPlayerData {
public:
    explicit CPlayerDataTradeCenterOffer(const CTradeCenterOfferDto& dto);

    int RemainingPurchaseCount() const { return RemainingPurchasesCount.LocalValue; }
    bool CanPurchase() const { return RemainingPurchaseCount() > 0; }
    void DecreaseRemainingPurchasesCount() { --RemainingPurchasesCount.LocalValue; }
    void UpdateData(const CTradeCenterOfferDto& dto, EPlayerDataType dataType);

    std::string Guid;
    std::string AnalyticsId;
    ETradeCenterItemTag Tag;
    ETradeCenterBuyCategory BuyCategory;
    ETradeCenterTradeCategory TradeCategory;
    CTradeCenterPrice Price;
    CTradeCenterReward Reward;
    CDataInt RemainingPurchasesCount;

    TRAMVIK_PLAYER_DATA(RemainingPurchasesCount)
};

/// The trade center's offers of the day.
class CPlayerDataTradeCenter final : public IPlayerData {
public:
    using OfferList = CDataCollectionCounted<ItemList<CPlayerDataTradeCenterOffer>>;

    explicit CPlayerDataTradeCenter(const CTradeCenterDto& dto) { SetData(dto); }

    Nullable<CPlayerDataTradeCenterOffer> GetOffer(std::string_view guid, bool isTradeOffer) const;
    const std::vector<std::string>& SeenOffers() const { return seenOffers; }

    /// Replaces the offers, and adds to those seen.
    void SetData(const CTradeCenterDto& dto);
    void SetSpecialOfferSeen(std::string dynamicOfferGuid) { seenOffers.push_back(std::move(dynamicOfferGuid)); }
    void UpdateOffer(const CTradeCenterOfferDto& dto, bool isTradeOffer, EPlayerDataType dataType);

    OfferList Offers;
    OfferList TradeOffers;

    TRAMVIK_PLAYER_DATA(Offers, TradeOffers)

private:
    std::vector<std::string> seenOffers;
};

} // namespace tramvik
