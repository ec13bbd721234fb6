#pragma once

#include "platform/base/OrderedMap.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/Region.h"

#include <vector>

namespace tramvik {

struct CCityBuildingsTotalUpToLevel;

/// How many copies of each city building a player level allows.
class CConfigStaticCityBuildingsLevel {
public:
    /// Copies that are granted from a player level on.
    struct CConfigStaticCityBuildingsLevelItem {
        int Level = 0;
        int BuildingCount = 1;
    };

    struct CConfigStaticCityBuildingLevels {
        ECityBuildingId Building = ECityBuildingId::None;
        /// In rising level order.
        std::vector<CConfigStaticCityBuildingsLevelItem> Levels;

        int UnlockLevel() const { return Levels.front().Level; }
    };

    /// The level of buildings that are allowed from the start.
    static constexpr int FromTheStart = -1;

    CConfigStaticCityBuildingsLevel();

    int GetBuildingCountOnLevel(ECityBuildingId building, int playerLevel) const;
    /// That of the daily offer if the building has one; the last player level for an unknown building.
    int GetBuildingUnlockLevel(ECityBuildingId building) const;
    /// The next level that grants more copies; the largest `int` when there is none.
    int GetNextLevelForBuilding(ECityBuildingId building, int level) const;
    /// The copies that exactly this level grants, in the order of the building table.
    OrderedMap<ECityBuildingId, int> GetAllBuildingsOnLevel(int level, bool includePremium) const;
    /// All that take up city space, so without the transport hubs.
    std::vector<CCityBuildingsTotalUpToLevel> GetAllBuildingsUpToLevel(int maxRegionLevel) const;

    /// Designer reports. The second one is silent unless designer logging is on.
    void CheckSpaceRequiredByCityBuildingsUpToRegion(ERegion region, bool showListOfBuildings) const;
    void CheckTotalPopulationAndPostalPackagesGivenToPlayer(ERegion upToRegion, bool includeDailyBuildings) const;

    const std::vector<CConfigStaticCityBuildingLevels>& GetAll() const { return buildingsLevelDb; }

private:
    void AddSteppedBuildings();
    void AddBuildingsFromTheStart();
    const CConfigStaticCityBuildingLevels* Find(ECityBuildingId building) const;
    const CConfigStaticCityBuildingLevels* FindOrLog(ECityBuildingId building) const;

    std::vector<CConfigStaticCityBuildingLevels> buildingsLevelDb;
};

} // namespace tramvik
