/*
 * Adds up the city fields that a list of buildings covers and logs the result. The total pass also
 * looks up each building's size and stores it in its line, which the list of buildings prints
 * later. So the total has to be output before the list if the list is to show those sizes.
 */
#include "config/design/CityBuildingsSpace.h"

#include "config/ConfigLog.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/buildings/ConfigStaticDailyBuildings.h"

namespace tramvik {

namespace {

// A building without a daily offer counts as not offered at any level.
bool IsOfferedUpToLevel(ECityBuildingId building, int level) {
    const auto* offer = CConfigStatic::DailyBuildings().GetBuilding(building);
    return offer && offer->MinPlayerLevel <= level;
}

} // namespace

std::string CCityBuildingsTotalUpToLevel::ToString() const {
    return Format("{0}({1}x{2}), Count:{3}, SizeTotal:{4}", Building, BuildingSize.x, BuildingSize.y, BuildingCount,
                  SizeTotal());
}

CCityBuildingsSpace::CCityBuildingsSpace(ERegion upToRegion, std::vector<CCityBuildingsTotalUpToLevel> validBuildings)
    : upToRegion(upToRegion), validBuildings(std::move(validBuildings)) {}

void CCityBuildingsSpace::StartOutput() const {
    LogConfigReport("======================Space occupied by all city buildings======================");
    LogConfigReport("Highest unlocked region: {0}", upToRegion);
}

void CCityBuildingsSpace::DoOutput(bool includePremium, int maxRegionLevel) {
    int totalSpace = 0;
    bool holdsPremium = false;
    for (CCityBuildingsTotalUpToLevel& line : validBuildings) {
        if (line.PremiumBuildingType != EPremiumBuildingType::None) {
            if (!includePremium || !IsOfferedUpToLevel(line.Building, maxRegionLevel)) {
                // A skipped line adds nothing and keeps the size it came with, but the list still
                // prints it.
                continue;
            }
            holdsPremium = true;
        }
        line.BuildingSize = RequireRow(CConfigStatic::CityBuildings().GetBuilding(line.Building), line.Building).Size;
        // Three buildings of 2x4 fields add 24.
        totalSpace += line.SizeTotal();
    }
    // Without premium buildings the total is logged even when it is 0. With them it is logged only
    // if at least one counted, as it would otherwise repeat the regular total.
    if (!includePremium || holdsPremium) {
        LogConfigReport("Total space of all buildings{0}: {1}", holdsPremium ? "(including Premium)" : "", totalSpace);
    }
}

void CCityBuildingsSpace::DoOutputListOfBuildings() const {
    LogConfigReport("\n*** Set of buildings");
    for (const CCityBuildingsTotalUpToLevel& line : validBuildings) {
        LogConfigReport("* {0}{1}", line, line.PremiumBuildingType == EPremiumBuildingType::None ? "" : " (Premium)");
    }
}

void CCityBuildingsSpace::EndOutput() const {
    WriteConfigReport(std::string(80, '='));
}

} // namespace tramvik
