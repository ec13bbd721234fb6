#pragma once

#include "platform/json/Members.h"
#include "protocol/city/PlayerDataCityDto.h"

namespace tramvik {

/// The new state of one building's bonus.
struct CModifiedBuildingRecord {
    int BuildingUid = 0;
    CBuildingBonusDataDto BuildingBonusDataDto;

    TRAMVIK_MEMBERS(BuildingUid, BuildingBonusDataDto)
};

} // namespace tramvik
