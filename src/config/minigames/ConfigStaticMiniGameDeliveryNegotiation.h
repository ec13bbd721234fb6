#pragma once

#include "config/minigames/ConfigStaticStandAloneMiniGameBase.h"
#include "protocol/values/CurrencyAmount.h"

#include <cstdint>

namespace tramvik {

struct CConfigStaticDeliveryNegotiationTier {
    /// From 1; -1 for the endless tier.
    int Tier = 0;
    /// The materials to put in order.
    int Columns = 0;
};

/// The limits of the points that placing a material costs. Bonuses change a copy.
struct SDeliveryNegotiationPatience {
    int MaxPoints = 0;
    /// For one point.
    std::int64_t RegenerationTimeInSecs = 0;

    void AddBonusPoints(int points) { MaxPoints += points; }
    void RemoveBonusPoints(int points) { MaxPoints -= points; }
};

/// How points of patience come back. Whoever looks seldom counts the same ones as whoever looks all the time, although
/// boosters and the season end in between.
struct SPatienceRecovery {
    int Capacity = 0;
    std::int64_t Period = 0;
    std::int64_t SeasonEnd = 0;
    int BonusCapacity = 0;
    std::int64_t BonusCapacityEnd = 0;
    std::int64_t FasterPeriod = 0;
    std::int64_t FasterPeriodEnd = 0;

    int CapacityAt(std::int64_t time) const { return Capacity + (time < BonusCapacityEnd ? BonusCapacity : 0); }
    /// The points to add to `held`. `since` moves on to the last of them; while patience is full, it stays.
    int Regain(std::int64_t& since, std::int64_t now, int held) const;

private:
    std::int64_t NextPoint(std::int64_t since) const;
};

/// Delivery negotiation: finding the right order of a delivery's materials, tier after tier.
class CConfigStaticMiniGameDeliveryNegotiation final : public CConfigStaticStandAloneMiniGameBase {
public:
    static constexpr SCurrency CompleteTierCurrency{ECurrency::StandaloneMiniGameToken, 1};
    static constexpr SDeliveryNegotiationPatience Patience{25, 1200};

    CConfigStaticMiniGameDeliveryNegotiation();

    /// Without the endless tier.
    int TierCount() const;
    /// The endless tier for every number past the last. Throws below 1.
    const CConfigStaticDeliveryNegotiationTier& GetTier(int tier) const;

private:
    void AddTiers();
    void AddPass();
    void AddLeaderboards();

    std::vector<CConfigStaticDeliveryNegotiationTier> tiers;
    CConfigStaticDeliveryNegotiationTier endlessTier{-1, 9};
};

} // namespace tramvik
