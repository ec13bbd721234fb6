#include "config/city/ConfigStaticCityHall.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "config/regions/ConfigStaticRegions.h"
#include "engine/math/Math.h"

namespace tramvik {

namespace {

float LeagueTaxPoints(ELeague league) {
    if (league == ELeague::None) {
        return 0.0f;
    }
    return CMath::Round(RequireRow(CConfigStatic::Leagues().GetLeague(league), league).Reward.TaxRateBonus * 100.0f, 1);
}

} // namespace

int CConfigStaticCityHall::ComputeCityHallReward(int taxRate, int population, int playerLevel, int vehicleCount,
                                                 bool hasTransportPass, double pollution, ELeague playerLeague) const {
    // Each term is rounded down on its own, as on the server.
    const auto coins = [&](double taxPoints) { return CMath::FloorToInt(population / 100.0 * taxPoints); };
    const int regionCount = CConfigStatic::Regions().GetAvailableRegionCount(playerLevel);

    const int pass = hasTransportPass ? coins(BonusPerActiveTransportPass) : 0;
    const int regions = coins(CMath::Round(regionCount * BonusPerRegion, 1));
    const int vehicles = coins(CMath::Round(vehicleCount * BonusPerVehicle, 1));
    const int league = coins(LeagueTaxPoints(playerLeague));
    const int lostToPollution = coins(CMath::Round(std::max(0.0, pollution), 1));
    return coins(taxRate) + pass + regions + vehicles + league - lostToPollution;
}

int CConfigStaticCityHall::GetBonusMailAmount(ERegion region) {
    return BonusMailBaseAmount * static_cast<int>(region);
}

} // namespace tramvik
