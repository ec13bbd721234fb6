/*
 * Answers how many copies of a city building a player level allows, when more follow and when a
 * building unlocks, from one grant table that the constructor fills. The queries find the
 * building's row and then walk or search its grants. Unlock levels and the totals up to a level
 * also ask the daily offers, which take precedence over the table. Those totals feed the space
 * report for a region.
 */
#include "config/buildings/ConfigStaticCityBuildingsLevel.h"

#include "config/ConfigLog.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/buildings/CityPopulationReport.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/buildings/ConfigStaticDailyBuildings.h"
#include "config/design/CityBuildingsSpace.h"
#include "config/design/GameDesignLogging.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/regions/ConfigStaticRegions.h"
#include "platform/base/Lists.h"

#include <limits>

namespace tramvik {

CConfigStaticCityBuildingsLevel::CConfigStaticCityBuildingsLevel() {
    // This must run first: it assigns the whole table, while the next call appends to it. In the
    // other order the buildings from the start would be lost.
    AddSteppedBuildings();
    AddBuildingsFromTheStart();
}

auto CConfigStaticCityBuildingsLevel::Find(ECityBuildingId building) const -> const CConfigStaticCityBuildingLevels* {
    return FindRow(buildingsLevelDb, &CConfigStaticCityBuildingLevels::Building, building);
}

auto CConfigStaticCityBuildingsLevel::FindOrLog(ECityBuildingId building) const
    -> const CConfigStaticCityBuildingLevels* {
    const auto* grants = Find(building);
    if (!grants) {
        LogConfigError("No player level grants building {0}; its limits count as 0", building);
    }
    return grants;
}

int CConfigStaticCityBuildingsLevel::GetBuildingCountOnLevel(ECityBuildingId building, int playerLevel) const {
    const auto* grants = FindOrLog(building);
    if (!grants) {
        return 0;
    }
    int count = 0;
    for (const auto& grant : grants->Levels) {
        // Grants are increments, so they add up: a ClassicTownhouse at level 14 counts 3 + 1 + 1 =
        // 5. The second test keeps copies from the start in the sum whatever level is passed, even
        // one below -1.
        if (grant.Level <= playerLevel || grant.Level == FromTheStart) {
            count += grant.BuildingCount;
        }
    }
    return count;
}

int CConfigStaticCityBuildingsLevel::GetBuildingUnlockLevel(ECityBuildingId building) const {
    if (const auto* offer = CConfigStatic::DailyBuildings().GetBuilding(building)) {
        return offer->MinPlayerLevel;
    }
    const auto* grants = Find(building);
    // A building from the start yields -1 here, which is below every real player level.
    return grants ? grants->UnlockLevel() : CConfigStaticProfile::MAX_LEVEL;
}

int CConfigStaticCityBuildingsLevel::GetNextLevelForBuilding(ECityBuildingId building, int level) const {
    const auto* grants = FindOrLog(building);
    if (!grants) {
        return 0;
    }
    for (const auto& grant : grants->Levels) {
        // The first higher level is the nearest one only because grants are in rising order. For
        // ClassicSkyscraper, level 19 leads to 65 and level 90 to the fallback below. An unknown
        // building has already returned 0, not that fallback.
        if (grant.Level > level) {
            return grant.Level;
        }
    }
    return std::numeric_limits<int>::max();
}

OrderedMap<ECityBuildingId, int> CConfigStaticCityBuildingsLevel::GetAllBuildingsOnLevel(int level,
                                                                                         bool includePremium) const {
    OrderedMap<ECityBuildingId, int> granted;
    for (const CConfigStaticCityBuildingItem& building : CConfigStatic::CityBuildings().GetAllBuildings()) {
        const auto* grants = Find(building.Id);
        if (!grants || (building.IsPremium && !includePremium)) {
            continue;
        }
        // Only an exact match counts, and the number is what this level adds, not the sum so far:
        // ClassicTownhouse gives 3 at level 12, 1 at 13 and no entry at 15.
        if (const auto* grant = FindRow(grants->Levels, &CConfigStaticCityBuildingsLevelItem::Level, level)) {
            granted[building.Id] = grant->BuildingCount;
        }
    }
    return granted;
}

std::vector<CCityBuildingsTotalUpToLevel>
CConfigStaticCityBuildingsLevel::GetAllBuildingsUpToLevel(int maxRegionLevel) const {
    std::vector<CCityBuildingsTotalUpToLevel> totals;
    for (const auto& [building, levels] : buildingsLevelDb) {
        if (Contains(CConfigStaticCityBuildings::VehicleBuildings, building) ||
            GetBuildingUnlockLevel(building) > maxRegionLevel) {
            continue;
        }
        if (const auto* offer = CConfigStatic::DailyBuildings().GetBuilding(building)) {
            // For a daily offer the ownership limit replaces the count from the grants. Offers
            // without a row in the grant table are not reached by this loop.
            totals.push_back({building, offer->MaxCountThatPlayerCanOwn, EPremiumBuildingType::DailyDeal, {}});
        } else {
            totals.push_back(
                {building, GetBuildingCountOnLevel(building, maxRegionLevel), EPremiumBuildingType::None, {}});
        }
    }
    return totals;
}

void CConfigStaticCityBuildingsLevel::CheckSpaceRequiredByCityBuildingsUpToRegion(ERegion region,
                                                                                  bool showListOfBuildings) const {
    const int maxLevel = CConfigStatic::Regions().GetCurrentMaxLevelForRegion(region);
    CCityBuildingsSpace report(region, GetAllBuildingsUpToLevel(maxLevel));
    report.StartOutput();
    report.DoOutput(false, maxLevel);
    report.DoOutput(true, maxLevel);
    if (showListOfBuildings) {
        report.DoOutputListOfBuildings();
    }
    report.EndOutput();
}

void CConfigStaticCityBuildingsLevel::CheckTotalPopulationAndPostalPackagesGivenToPlayer(
    ERegion upToRegion, bool includeDailyBuildings) const {
    if (CGameDesignLogging::IsEnable()) {
        // The report is built only after the check, so disabled logging costs just that test.
        CCityPopulationReport(includeDailyBuildings).Write(upToRegion);
    }
}

} // namespace tramvik
