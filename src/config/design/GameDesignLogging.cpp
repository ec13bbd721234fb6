/*
 * Prints balance figures that designers read off the static config tables. Some reports loop over
 * levels, waiting times, rarities or plots and format the lines here; the others hand over to the
 * table that owns the data. They share no state, so each can be run alone and in any order.
 */
#include "config/design/GameDesignLogging.h"

#include "config/ConfigLog.h"
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/buildings/ConfigStaticCityBuildingsLevel.h"
#include "config/city/ConfigStaticLandForSale.h"
#include "config/daily/ConfigStaticLuckyWheel.h"
#include "config/game/ConfigStaticGame.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "config/vehicles/ConfigStaticScrew.h"
#include "config/waste/ConfigStaticWasteContainer.h"
#include "engine/math/Math.h"

#include <cstdio>

namespace tramvik {

namespace {

// The formatted string lives until the end of the statement, long enough for the call to read it.
// The line break is added by the output call, so formats need none.
template <class... TArgs> void PrintReportLine(std::string_view format, const TArgs&... args) {
    std::puts(Format(format, args...).c_str());
}

} // namespace

// To get another report from here, exchange the call.
void CGameDesignLogging::Check() {
    CheckPlayerRewardsPerLevel();
}

void CGameDesignLogging::CheckPlayerRewardsPerLevel() {
    // Counts on a reward entry for every level from 2 up to and including the maximum. A level
    // with several currencies prints one line for each.
    for (int level = 2; level <= CConfigStaticProfile::MAX_LEVEL; ++level) {
        for (const SCurrency& currency : CConfigStatic::Profile().GetLevelReward(level)->Currencies) {
            PrintReportLine("Level {0} currencies reward: {1} = {2}", level, currency.Id, currency.Value);
        }
    }
}

void CGameDesignLogging::CheckPlayerXpPerLevel() {
    const auto& profile = CConfigStatic::Profile();
    for (int level = 0; level <= CConfigStaticProfile::MAX_LEVEL; ++level) {
        PrintReportLine("Level {0} takes {1} XP, and {2} for each contract", level,
                        profile.GetXpNeededForNextLevel(level), profile.GetXpNeedPerContract(level));
    }
}

// Compares a rival's XP with what one contract takes at the player's level, for the eight levels
// 50, 100 and so on up to 400. The rival is rated 25 levels lower, so the lookups run from level
// 25 to 375. A first level below 25 would ask for a negative one.
void CGameDesignLogging::CheckXpBotsForWeekendEvent() {
    constexpr int contractsOfBot = 120;
    constexpr int levelsBehindPlayer = 25;
    const auto& profile = CConfigStatic::Profile();
    for (int level = 50; level <= 400; level += 50) {
        const int botXp = contractsOfBot * profile.GetXpNeedPerContract(level - levelsBehindPlayer);
        const int xpPerContract = profile.GetXpNeedPerContract(level);
        // The quotient tells how many contracts the player needs to match the rival. If a contract
        // takes 10 XP at the rival's level and 20 at the player's, it is 1,200 / 20 = 60. Integer
        // division drops a remainder, and a level that takes no XP prints 0 instead of dividing by
        // it.
        PrintReportLine("Level {0}: a rival earns {1} XP, a contract takes {2}; the quotient is {3}", level, botXp,
                        xpPerContract, xpPerContract == 0 ? 0 : botXp / xpPerContract);
    }
}

void CGameDesignLogging::CheckLuckyWheel() {
    constexpr int maxDailySpins = 8;
    CConfigStatic::LuckyWheel().GameDesignLog(maxDailySpins);
}

void CGameDesignLogging::CheckGlobalSpeedUp() {
    // The labels end in a space because the format below puts none between label and price.
    constexpr std::pair<std::string_view, int> waits[] = {
        {"10m ", 600}, {"1h ", 3'600}, {"12h ", 43'200}, {"24h ", 86'400}, {"7day ", 604'800}};
    for (const auto& [label, seconds] : waits) {
        LogConfigReport("{0}{1}", label, CConfigStaticGame::SpeedupPriceSegmentGlobal(seconds));
    }
}

void CGameDesignLogging::LogScrewsHcPrice() {
    constexpr int batch = 100;
    for (const ERarity rarity :
         {ERarity::Legendary, ERarity::Epic, ERarity::Rare, ERarity::Uncommon, ERarity::Common}) {
        const int batchPrice = CConfigStatic::Screw().GetScrewsHcPrice(rarity, batch, ERegion::Region1);
        // Dividing the batch price as a float keeps the cents: 1,234 for 100 screws is logged as
        // 12.34 each.
        LogConfigReport("{0} {1}", rarity, CMath::Round(static_cast<float>(batchPrice) / batch, 2));
    }
}

void CGameDesignLogging::CheckWasteContainers() {
    CConfigStatic::WasteContainer().GameDesignLog();
}

void CGameDesignLogging::CheckWarehouseLevelInfo() {
    CConfigStatic::Profile().WarehouseGameDesignLog();
}

void CGameDesignLogging::CheckCityPerRegion(ERegion upToRegion) {
    CConfigStatic::CityBuildingsLevel().CheckTotalPopulationAndPostalPackagesGivenToPlayer(upToRegion, false);
}

void CGameDesignLogging::GetTotalAmountsOfBoxesNeededToDropAllVehiclesUpToRegion(ERegion region) {
    CConfigStatic::Rewards().CheckVehicleDropChancesForRegion(region);
}

void CGameDesignLogging::GetTotalRewardsFromStoryContractsUpToRegion(ERegion region) {
    CConfigStatic::StoryContracts().CheckStoryContractRewards(region);
}

void CGameDesignLogging::GetTotalSpaceOccupiedByCityBuildingsUpToRegion(ERegion region, bool showListOfBuildings) {
    CConfigStatic::CityBuildingsLevel().CheckSpaceRequiredByCityBuildingsUpToRegion(region, showListOfBuildings);
}

void CGameDesignLogging::CheckSupportBuildingsByKpi() {
    CConfigStatic::CityBuildings().CheckSupportBuildingsKpi();
}

void CGameDesignLogging::CheckLandPrice() {
    constexpr int reportedPlots = 50;
    // Sums the units of all kinds of material over all plots so far; soft currency stays out of
    // it. If the first plot takes 10 and 5 units and the second 20, the log shows 15 and then 35.
    int materialsSoFar = 0;
    for (int ownedPlots = 0; ownedPlots < reportedPlots; ++ownedPlots) {
        if (const auto* price = CConfigStatic::LandForSale().GetPrice(ownedPlots)) {
            LogConfigReport("Plot {0} costs {1} of SoftCurrency", ownedPlots, price->SoftCurrency);
            for (const SMaterial& material : price->Materials) {
                LogConfigReport("and {0} {1}", material.Id, material.Value);
                materialsSoFar += material.Value;
            }
        } else {
            // A plot without a price adds nothing, so the total below repeats the previous one.
            LogConfigReport("Plot {0} has no price", ownedPlots);
        }
        LogConfigReport("Materials needed so far: {0}", materialsSoFar);
        LogConfigReport("------------");
    }
}

} // namespace tramvik
