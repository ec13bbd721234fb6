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

    /// The points that have come back since a time, which moves on by their periods: `room` of them at most.
    static int Regain(std::int64_t& since, std::int64_t now, std::int64_t period, int room);

    void AddBonusPoints(int points) { MaxPoints += points; }
    void RemoveBonusPoints(int points) { MaxPoints -= points; }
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
