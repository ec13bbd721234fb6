/*
 * Filters the table of daily offers by building, by type and live event, or by player level, and
 * hands out pointers to rows instead of copies. The number of offers to generate for a day is
 * fixed here and does not depend on the table.
 */
#include "config/buildings/ConfigStaticDailyBuildings.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/buildings/ConfigStaticCityBuildings.h"

namespace tramvik {

const CConfigStaticDailyBuilding* CConfigStaticDailyBuildings::GetBuilding(ECityBuildingId buildingId) const {
    return FindRow(AllDailyBuildings(), &CConfigStaticDailyBuilding::BuildingId, buildingId);
}

bool CConfigStaticDailyBuildings::IsForLiveEvent(ECityBuildingId buildingId) const {
    const CConfigStaticDailyBuilding* row = GetBuilding(buildingId);
    // False has two meanings: the building is sold as a landmark, or it is not in the table at
    // all.
    return row && row->LiveEvent != ELiveEvent::None;
}

std::vector<const CConfigStaticDailyBuilding*> CConfigStaticDailyBuildings::GetBuildings(ECityBuildingType type,
                                                                                         ELiveEvent liveEvent) const {
    auto offers = SelectRows(AllDailyBuildings(), [&](const CConfigStaticDailyBuilding& offer) {
        // The event is compared first, so the building table is searched only for offers of the
        // wanted event.
        return offer.LiveEvent == liveEvent &&
               CConfigStatic::CityBuildings().RequireBuilding(offer.BuildingId).Type == type;
    });
    std::ranges::reverse(offers);
    return offers;
}

std::vector<const CConfigStaticDailyBuilding*>
CConfigStaticDailyBuildings::GetBuildingsByLevelRange(int fromLevel, int toLevel) const {
    return SelectRows(AllDailyBuildings(), [&](const CConfigStaticDailyBuilding& offer) {
        // Bounds in the wrong order, such as 20 to 10, select nothing.
        return fromLevel <= offer.MinPlayerLevel && offer.MinPlayerLevel <= toLevel;
    });
}

std::vector<CConfigStaticDailyBuildings::SBuildingToGenerate>
CConfigStaticDailyBuildings::GetBuildingsToGenerate() const {
    return {{ECityBuildingType::Economy, 1}, {ECityBuildingType::Support, 1}};
}

} // namespace tramvik
