#include "playerdata/city/PlayerDataCity.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/buildings/ConfigStaticDailyBuildings.h"
#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"
#include "platform/base/OrderedSet.h"
#include "protocol/city/RoadString.h"

namespace tramvik {

namespace {

std::vector<CPlayerDataBuildingDto> WithoutUnknown(std::vector<CPlayerDataBuildingDto> buildings) {
    std::erase_if(buildings, [](const CPlayerDataBuildingDto& building) {
        const auto* row = CConfigStatic::CityBuildings().GetBuilding(building.CityBuildingId);
        const bool isKnown = row && row->GetUpgradeConfigForLevel(building.Level);
        if (!isKnown) {
            CDebug::LogError(Format("The player owns the unknown building {0} of level {1}", building.CityBuildingId,
                                    building.Level));
        }
        return !isKnown;
    });
    return buildings;
}

} // namespace

bool CPlayerDataCityDailyBuilding::IsHidden() const {
    return !Revealed && !CConfigStatic::DailyBuildings().IsForLiveEvent(Id);
}

CPlayerDataCity::CPlayerDataCity(const CPlayerDataCityDto& city, const CDailyBuildingsDto& dailyBuildings,
                                 const CCityPromosDto* promos)
    : CityHall(city.CityHall), Buildings(MakeItems<CPlayerDataCityBuilding>(WithoutUnknown(city.Buildings))),
      SeenBuildings(city.SeenBuildings),
      DailyBuildings(MakeItems<CPlayerDataCityDailyBuilding>(dailyBuildings.DailyBuildings)),
      BuildingsMaxLevelUpgradeClaimed(city.ClaimedMaxBuildingLevelAchievedRewardsCount), CityPromos(promos) {
    for (const SInt2 tile : ConvertStringToRoads(city.RoadsString)) {
        Roads.Collection.Add(tile, true);
    }
    Roads.ServerItemsCount = Roads.Count();
}

std::vector<SInt2> CPlayerDataCity::ConvertStringToRoads(std::string_view roads) {
    std::vector<SInt2> tiles = ParseRoadString(roads);
    const auto pairs = (std::ranges::count(roads, ';') + 1) / 2;
    if (CountOf(tiles) != pairs) {
        CDebug::LogError(Format("Only {0} of the {1} tiles in the road string can be used", CountOf(tiles), pairs));
    }
    return tiles;
}

std::vector<ECityBuildingId> CPlayerDataCity::GetAllBuildingIds() const {
    OrderedSet<ECityBuildingId> kinds;
    for (const auto& building : Buildings.Collection) {
        kinds.Add(building->CityBuildingId);
    }
    return kinds.ToVector();
}

} // namespace tramvik
