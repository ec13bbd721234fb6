#pragma once

#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/Region.h"
#include "protocol/values/Int2.h"

#include <string>
#include <vector>

namespace tramvik {

TRAMVIK_ENUM(EPremiumBuildingType, int, None = 0, DailyDeal = 1)

/// One line of the city space report: a building and how many of it a player can own.
struct CCityBuildingsTotalUpToLevel {
    void AddBuildingCount(int amount) { BuildingCount += amount; }
    int SizeTotal() const { return BuildingCount * BuildingSize.x * BuildingSize.y; }
    std::string ToString() const;

    ECityBuildingId Building = ECityBuildingId::None;
    int BuildingCount = 0;
    EPremiumBuildingType PremiumBuildingType = EPremiumBuildingType::None;
    SInt2 BuildingSize; ///< filled in when the line first counts towards a total
};

/// Designer report of the city space that the buildings of the open regions take.
class CCityBuildingsSpace {
public:
    CCityBuildingsSpace(ERegion upToRegion, std::vector<CCityBuildingsTotalUpToLevel> validBuildings);

    void StartOutput() const;
    /// With premium buildings, it counts those on offer up to `maxRegionLevel`, and is silent when there are none.
    void DoOutput(bool includePremium, int maxRegionLevel);
    void DoOutputListOfBuildings() const;
    void EndOutput() const;

private:
    ERegion upToRegion;
    std::vector<CCityBuildingsTotalUpToLevel> validBuildings;
};

} // namespace tramvik
