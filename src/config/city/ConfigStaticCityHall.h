#pragma once

#include "protocol/ids/League.h"
#include "protocol/ids/Region.h"

#include <cstdint>

namespace tramvik {

/// The city hall's daily coins and the bonus mail. Bonuses are tax points: coins per hundred inhabitants.
class CConfigStaticCityHall {
public:
    /// The guidance arrow shows once the accrued coins exceed this share of the full reward.
    static constexpr float ShowCityHallArrowWhenRewardIdOverCapacity = 0.4f;
    /// The share of the last reward that a watched advert pays again.
    static constexpr double AdSeenBonus = 0.5;
    static constexpr double BonusPerRegion = 3.0;
    static constexpr double BonusPerVehicle = 0.2;
    static constexpr double BonusPerActiveTransportPass = 20.0;
    static constexpr int DailyIncomeTime = 86400;
    static constexpr std::int64_t AdRefresh = 14400;
    static constexpr int ClaimMailFeatureLevelUnlock = 26;
    static constexpr int BonusMailViaAdCount = 3;

    /// A full day's coins; negative when pollution outweighs the rest. `vehicleCount` counts fully upgraded vehicles.
    int ComputeCityHallReward(int taxRate, int population, int playerLevel, int vehicleCount, bool hasTransportPass,
                              double pollution, ELeague playerLeague) const;
    static int GetBonusMailAmount(ERegion region);

private:
    static constexpr int BonusMailBaseAmount = 30;
};

} // namespace tramvik
