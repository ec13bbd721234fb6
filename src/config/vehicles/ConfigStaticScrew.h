#pragma once

#include "platform/base/Enum.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/ScrewSize.h"

#include <span>

namespace tramvik {

/// Where a grant of screws comes from.
TRAMVIK_ENUM(EScrewMultiplier, int,
    None = 0,
    ShopScrewsBox = 1,
    ShopBigScrewsBox = 2,
    VehicleCompensation = 3,
    DailyDeals = 4)

/// One slot of a screw box's wheel.
struct CScrewPattern {
    ERarity Rarity = ERarity::None;
    EScrewSize Size = EScrewSize::None;
};

/// How many screws a rarity, a region and a source give, and what screws cost.
class CConfigStaticScrew {
public:
    static constexpr float BaseDropFromRewardMultiplicator = 8.0f;

    /// `None` for a currency that is no screw.
    static ERarity GetScrewRarity(ECurrency currency);
    /// `None` for anything but a single rarity.
    static ECurrency GetScrewCurrency(ERarity rarity);

    float GetScrewsCountMultiplier(ERarity rarity) const;
    float GetScrewMultiplier(EScrewMultiplier source) const;
    float GetScrewSizeToMultiplier(EScrewSize screwSize) const;
    std::span<const CScrewPattern> GetScrewBoxItems() const;
    std::span<const CScrewPattern> GetAdvancedScrewBoxItems() const;

    /// Before any size multiplier.
    int GetBaseNumberOfScrewsForRewards(ERarity rarity, ERegion region, EScrewMultiplier source) const;
    /// The price of a big shop box, pro rata.
    int GetScrewsHcPrice(ERarity rarity, int count, ERegion region) const;
};

} // namespace tramvik
