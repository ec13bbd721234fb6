#include "config/city/ConfigStaticCityPollution.h"

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"

namespace tramvik {

bool CConfigStaticCityPollution::IsGeneratingPollution(ECityBuildingId buildingId) const {
    const CConfigStaticCityBuildingItem& building = CConfigStatic::CityBuildings().RequireBuilding(buildingId);
    return building.Type != ECityBuildingType::Vehicle &&
           !building.BuildingUpgradeItems.front().HasReward(EBuildingReward::PollutionDecrease);
}

} // namespace tramvik
