#pragma once

#include "protocol/ids/Region.h"

namespace tramvik {

/// Reports that print the balance of the tables for designers. The game itself calls none of them.
class CGameDesignLogging {
public:
    /// The waste-container and city-population reports stay silent until this is switched on.
    static constexpr bool IsEnable() { return Enable; }

    /// Runs the report that is currently of interest.
    static void Check();

    // These three write to the standard output; the others write to the log.
    static void CheckPlayerRewardsPerLevel();
    static void CheckPlayerXpPerLevel();
    static void CheckXpBotsForWeekendEvent();

    static void CheckLuckyWheel();
    static void CheckGlobalSpeedUp();
    static void LogScrewsHcPrice();
    static void CheckWasteContainers();
    static void CheckWarehouseLevelInfo();
    static void CheckCityPerRegion(ERegion upToRegion);
    static void GetTotalAmountsOfBoxesNeededToDropAllVehiclesUpToRegion(ERegion region);
    static void GetTotalRewardsFromStoryContractsUpToRegion(ERegion region);
    static void GetTotalSpaceOccupiedByCityBuildingsUpToRegion(ERegion region, bool showListOfBuildings);
    static void CheckSupportBuildingsByKpi();
    static void CheckLandPrice();

private:
    static constexpr bool Enable = false;
};

} // namespace tramvik
