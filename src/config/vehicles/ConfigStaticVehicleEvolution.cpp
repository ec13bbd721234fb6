#include "config/vehicles/ConfigStaticVehicleEvolution.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/materials/ConfigStaticMerging.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/vehicles/ConfigStaticVehicleReliability.h"
#include "engine/math/Math.h"

namespace tramvik {

namespace {

struct SEvolutionStar {
    int Star;
    int SoftCurrency;
    double ReliabilityBonus;
    int CapacityBonus;
};

// clang-format off
constexpr SEvolutionStar EvolutionStars[] = {
    // star, soft currency, reliability bonus, capacity bonus
    {1,   500, 0.05,  1},
    {2,  1000, 0.10,  2},
    {3,  4000, 0.15,  3},
    {4, 15000, 0.20,  4},
    {5, 50000, 0.40, 10},
};
// clang-format on

const SEvolutionStar* FindStar(int star) {
    return FindRow(EvolutionStars, &SEvolutionStar::Star, star);
}

} // namespace

bool CConfigStaticVehicleEvolution::IsStarIndexOk(int star) const {
    return FindStar(star) != nullptr;
}

int CConfigStaticVehicleEvolution::GetRequiredSoftCurrency(int stars) const {
    const auto* row = FindStar(stars);
    return row ? row->SoftCurrency : 0;
}

EMaterialId CConfigStaticVehicleEvolution::GetRequiredMaterial(ETransportType type, int stars) const {
    for (const CConfigStaticEvolutionMaterial& item : CConfigStatic::Merging().Materials()) {
        if (item.StarsCount == stars && item.TransportType == type) {
            return item.MaterialId;
        }
    }
    return EMaterialId::None;
}

int CConfigStaticVehicleEvolution::GetCapacityBonus(int star) const {
    const auto* row = FindStar(star);
    return row ? row->CapacityBonus : 0;
}

int CConfigStaticVehicleEvolution::GetCapacityBonusRange(int fromStar, int toStar) const {
    if (!IsStarIndexOk(fromStar) || !IsStarIndexOk(toStar)) {
        return 0;
    }
    int sum = 0;
    for (int star = fromStar; star <= toStar; ++star) {
        sum += GetCapacityBonus(star);
    }
    return sum;
}

int CConfigStaticVehicleEvolution::GetCapacityBonusTotal() const {
    return GetCapacityBonusRange(1, CConfigStaticMerging::MaxStarsCount);
}

double CConfigStaticVehicleEvolution::GetReliabilityBonus(int star) const {
    const auto* row = FindStar(star);
    return row ? row->ReliabilityBonus : 0.0;
}

double CConfigStaticVehicleEvolution::GetTotalReliabilityBonus(int starCount) const {
    double sum = 0.0;
    for (const SEvolutionStar& row : EvolutionStars) {
        if (row.Star <= starCount) {
            sum += row.ReliabilityBonus;
        }
    }
    return sum;
}

double CConfigStaticVehicleEvolution::CalculateReliabilityDecreaseBonus(int star, double regionDamage) const {
    return GetReliabilityBonus(star) * regionDamage;
}

double CConfigStaticVehicleEvolution::GetReliabilityPerTripBonus(int star, ERegion region, bool isGoingForMaterial,
                                                                 EContractType contractType) const {
    const double wear = CConfigStatic::VehicleReliability().GetReliabilityDecreaseAmountPerTrip(
        region, isGoingForMaterial, contractType);
    return CalculateReliabilityDecreaseBonus(star, wear);
}

double CConfigStaticVehicleEvolution::GetReliabilityPerTripBonusRange(int fromStar, int toStar, ERegion region) const {
    if (!IsStarIndexOk(fromStar) || !IsStarIndexOk(toStar)) {
        return 0.0;
    }
    const double wear = CConfigStatic::Regions().RequireRegion(region).VehicleReliabilityDecreasePerTrip;
    double sum = 0.0;
    for (int star = fromStar; star <= toStar; ++star) {
        sum += CalculateReliabilityDecreaseBonus(star, wear);
    }
    return sum;
}

double CConfigStaticVehicleEvolution::GetDecreasedReliability(double currentReliability, int starCount,
                                                              double decreaseAmountPerTrip) const {
    const double waived = CMath::Clamp01(GetTotalReliabilityBonus(starCount));
    const double reliability = (currentReliability - decreaseAmountPerTrip) + waived * decreaseAmountPerTrip;
    return CMath::Round(std::max(0.0, reliability), 4);
}

} // namespace tramvik
