#pragma once

#include "platform/base/Lists.h"
#include "protocol/ids/AdType.h"
#include "protocol/ids/InAppPrice.h"
#include "protocol/ids/ProductId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/SpendCurrencySource.h"
#include "protocol/values/CurrencyAmount.h"

#include <cstdint>
#include <vector>

namespace tramvik {

TRAMVIK_ENUM(EStoreOfferType, int, None = 0, OneTime = 1, Repeatable = 2)
TRAMVIK_ENUM(EProductCategory, int, None = 0, Event = 1)

/// Something that the shop sells: a CProductStore or a CProductInternalStore.
class CProductBase {
public:
    virtual ~CProductBase() = default;

    /// The product as one of its kinds, or null when it is of another.
    template <class TKind> const TKind* As() const { return dynamic_cast<const TKind*>(this); }

    bool ContainsReward(ERewardId reward) const { return Contains(rewards, reward); }

    EProductId id = EProductId::None;
    EStoreOfferType StoreOfferType = EStoreOfferType::Repeatable;
    /// May name a reward twice. Empty where a pass or an offer supplies the content.
    std::vector<ERewardId> rewards;
    EProductCategory productCategory = EProductCategory::None;
    ERegion overrideRegion = ERegion::None;

protected:
    CProductBase() = default;
};

/// Bought with real money.
class CProductStore : public CProductBase {
public:
    EInAppPrice priceId = EInAppPrice::None;
    /// The price that is shown crossed out; None for none.
    EInAppPrice fakePricePriceId = EInAppPrice::None;
    /// The multiplier on the product's sticker; 1 is plain.
    float relativeValue = 1.0f;
};

/// A store product that is offered for a limited time after certain purchases.
class CProductSpecialOffer final : public CProductStore {
public:
    std::vector<EProductId> requiredBoughtProducts;
    std::int64_t limitToPurchaseInSecs = 0;
};

/// Bought with a game currency or by watching an ad.
class CProductInternalStore final : public CProductBase {
public:
    SCurrency price;
    EAdType adPrice = EAdType::None;
    ESpendCurrencySource spendCurrencySource = ESpendCurrencySource::None;
};

} // namespace tramvik
