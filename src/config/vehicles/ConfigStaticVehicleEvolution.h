#pragma once

#include "protocol/ids/ContractType.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/TransportType.h"

namespace tramvik {

/// The five stars that a fully upgraded vehicle can earn: their prices, and their capacity and reliability bonuses.
///
/// Look-ups by star give 0 outside 1 to 5, and ranges include both ends.
class CConfigStaticVehicleEvolution {
public:
    static constexpr int MinEvolutionLevel = 34;
    static constexpr int RequiredEvolveMaterialCount = 1;

    bool IsStarIndexOk(int star) const;
    /// `stars` is the star count that the evolution reaches.
    int GetRequiredSoftCurrency(int stars) const;
    EMaterialId GetRequiredMaterial(ETransportType type, int stars) const;

    int GetCapacityBonus(int star) const;
    int GetCapacityBonusRange(int fromStar, int toStar) const;
    int GetCapacityBonusTotal() const;

    /// The share of a trip's wear that the star waives.
    double GetReliabilityBonus(int star) const;
    double GetTotalReliabilityBonus(int starCount) const;
    double CalculateReliabilityDecreaseBonus(int star, double regionDamage) const;
    double GetReliabilityPerTripBonus(int star, ERegion region, bool isGoingForMaterial,
                                      EContractType contractType) const;
    /// Always by the region's own wear, never by the lighter wear of material and VIP trips.
    double GetReliabilityPerTripBonusRange(int fromStar, int toStar, ERegion region) const;
    /// The reliability after one trip, to four decimals.
    double GetDecreasedReliability(double currentReliability, int starCount, double decreaseAmountPerTrip) const;
};

} // namespace tramvik
