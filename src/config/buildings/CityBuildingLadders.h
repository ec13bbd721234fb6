#pragma once

#include "config/buildings/ConfigStaticCityBuildingItem.h"

#include <array>
#include <deque>
#include <map>

namespace tramvik {

/// Makes and owns the lists of levels that the city buildings climb. Buildings with equal parameters share one.
class CCityBuildingLadders {
public:
    using Ladder = std::span<const CConfigStaticCityBuildingUpgradeItem>;

    /// Harder ladders ask for rarer materials, and harder economy buildings take longer.
    enum class EDifficulty { Normal, Harder };

    Ladder Economic(int countLevels, int levelsPerVisual, int basePrice, EDifficulty difficulty = EDifficulty::Normal);
    Ladder Support(int countLevels, int levelsPerVisual, int basePrice, int areaRange,
                   EDifficulty difficulty = EDifficulty::Normal);

    Ladder TransportHub();
    Ladder Headquarters();
    Ladder BuildingOffice();
    Ladder RecyclingCenter();
    Ladder PremiumRecyclingCenter(int firstPollutionDecrease);
    Ladder Workshop();
    Ladder CityHall();
    Ladder Warehouse();

private:
    using Levels = std::vector<CConfigStaticCityBuildingUpgradeItem>;

    std::map<std::array<int, 4>, Levels> economic;
    std::map<std::array<int, 5>, Levels> support;
    std::deque<Levels> services;
};

} // namespace tramvik
