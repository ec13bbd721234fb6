/*
 * Estimates how much population and mail a player can have in each region and writes the figures
 * to the configuration log. For each region, Write sets the level range and clears the sums, the
 * counting methods add to them, and WriteRegion prints them. The range and the sums are members,
 * so the counting methods and YieldOf give meaningful results only after Write has set the range.
 * What a building yields is taken at the highest level that the region's top player level allows.
 */
#include "config/buildings/CityPopulationReport.h"

#include "config/ConfigLog.h"
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/buildings/ConfigStaticCityBuildingsLevel.h"
#include "config/buildings/ConfigStaticDailyBuildings.h"
#include "config/regions/ConfigStaticRegions.h"
#include "engine/math/Math.h"

#include <algorithm>

namespace tramvik {

namespace {

/// These turn a support building's key figure into the population and the mail that it is taken to add.
constexpr float KpiBoostMultiplier = 6.8f;
constexpr float KpiMailBoostDivider = 10.0f;

bool IsEconomyOrSupport(const CConfigStaticCityBuildingItem& building) {
    return building.Type == ECityBuildingType::Economy || building.Type == ECityBuildingType::Support;
}

} // namespace

void CCityPopulationReport::SYield::operator+=(const SYield& other) {
    Population += other.Population;
    Mail += other.Mail;
}

void CCityPopulationReport::Write(ERegion upToRegion) {
    const CConfigStaticRegions& regions = CConfigStatic::Regions();
    for (const CConfigStaticRegionItem& row : regions.GetPlayerHighestAvailableRegions(upToRegion)) {
        // The old top must be saved before the next line overwrites it.
        minLevel = maxLevel;
        maxLevel = regions.GetCurrentMaxLevelForRegion(row.Region);
        total = {};
        withoutHardCurrency = {};
        // Counts are zeroed and not erased, so a type met in an earlier region is still listed
        // with 0.
        for (auto& [type, count] : buildingsPerType) {
            count = 0;
        }

        CountGrantedBuildings();
        if (includeDailyBuildings) {
            CountDailyBuildings();
        }
        WriteRegion(row.Region);
    }
}

void CCityPopulationReport::CountGrantedBuildings() {
    for (const auto& [id, grants] : CConfigStatic::CityBuildingsLevel().GetAll()) {
        const CConfigStaticCityBuildingItem& building = CConfigStatic::CityBuildings().RequireBuilding(id);
        for (const auto [level, count] : grants) {
            // Grants from the start have no real level to compare, so they count in every region,
            // except premium economy and support buildings. Other grants count when their level
            // lies in the range, both ends included.
            const bool counts = level == CConfigStaticCityBuildingsLevel::FromTheStart
                                    ? !(building.IsPremium && IsEconomyOrSupport(building))
                                    : minLevel <= level && level <= maxLevel;
            if (!counts) {
                continue;
            }
            const SYield yield = YieldOf(building, count);
            buildingsPerType[building.Type] += count;
            total += yield;
            // Buildings with a price in hard currency stay in the total but out of this second
            // sum.
            if (building.Price.HardCurrency == 0) {
                withoutHardCurrency += yield;
            }
        }
    }
}

void CCityPopulationReport::CountDailyBuildings() {
    for (const auto* offer : CConfigStatic::DailyBuildings().GetBuildingsByLevelRange(minLevel, maxLevel)) {
        const CConfigStaticCityBuildingItem& building =
            CConfigStatic::CityBuildings().RequireBuilding(offer->BuildingId);
        // Counts the most that a player can own. Other types are still counted here, but only
        // economy and support buildings add to the yield.
        buildingsPerType[building.Type] += offer->MaxCountThatPlayerCanOwn;
        if (IsEconomyOrSupport(building)) {
            total += YieldOf(building, offer->MaxCountThatPlayerCanOwn);
        } else {
            LogConfigReport("Type of daily building is not economy or support. Type:{0}", building.Type);
        }
    }
}

void CCityPopulationReport::WriteRegion(ERegion region) const {
    LogConfigReport("====== {0} ======", region);
    LogConfigReport("Max possible population without buildings for Hc:\n{0}", withoutHardCurrency.Population);
    LogConfigReport("Max possible population:\n{0}", total.Population);
    LogConfigReport("Rough estimation of mail per day without buildings for Hc:\n{0}", withoutHardCurrency.Mail);
    LogConfigReport("Rough estimation of mail per day:\n{0}\n", total.Mail);
    for (const auto& [type, count] : buildingsPerType) {
        LogConfigError("Buildings of type [{0}]\tcount: {1}", type, count);
    }
    LogConfigError(" ");
}

CCityPopulationReport::SYield CCityPopulationReport::YieldOf(const CConfigStaticCityBuildingItem& building,
                                                             int count) const {
    if (building.Type == ECityBuildingType::Support) {
        // A key figure of 10 gives 68 population, and 68 / 10 = 6.8 rounds to 7 mail.
        const float boost = CConfigStatic::CityBuildings().GetKpiForSupportBuilding(building).Kpi * KpiBoostMultiplier;
        return {CMath::RoundToInt(boost), CMath::RoundToInt(boost / KpiMailBoostDivider)};
    }
    const auto* top = building.GetUpgradeConfigForLevel(HighestReachableLevel(building));
    // No level can be reached when even the first has unmet needs; the building then yields
    // nothing.
    if (!top) {
        return {};
    }
    // The values are already totals up to that level, so one level is enough. At level 3 an
    // economy building holds 30 population, and four of them hold 120.
    return {top->GetReward(EBuildingReward::Population).TotalValueOnLevel * count,
            top->GetReward(EBuildingReward::PostalPackage).TotalValueOnLevel * count};
}

// Stops at the first level with an unmet need and returns the one before, or 0 if that is the
// first. With a top player level of 60 the headquarters reaches level 3, as level 4 needs 100, and
// buildings tied to it stop at 3 too. The recursion ends only if buildings never require each
// other in a circle.
int CCityPopulationReport::HighestReachableLevel(const CConfigStaticCityBuildingItem& building) const {
    const auto playerLevelMet = [&](const auto& needed) { return needed.RequiredValue <= maxLevel; };
    const auto buildingMet = [&](const auto& needed) {
        return needed.RequiredValue <=
               HighestReachableLevel(CConfigStatic::CityBuildings().RequireBuilding(needed.RequiredBuilding));
    };
    for (const CConfigStaticCityBuildingUpgradeItem& level : building.BuildingUpgradeItems) {
        if (!std::ranges::all_of(level.Requirements.levels, playerLevelMet) ||
            !std::ranges::all_of(level.Requirements.buildings, buildingMet)) {
            return level.Level - 1;
        }
    }
    return building.MaxLevel();
}

} // namespace tramvik
