#pragma once

#include "config/buildings/CityBuildingType.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/LiveEvent.h"
#include "protocol/values/MinMax.h"

#include <span>
#include <vector>

namespace tramvik {

/// The rank of a building offer within its live event.
TRAMVIK_ENUM(EPriorityBuilding, int,
    None = 0,
    First = 1,
    Second = 2,
    MaxPriority = 3)

/// A building that is sold as a daily offer: for a live event, or as a landmark.
struct CConfigStaticDailyBuilding {
    ECityBuildingId BuildingId = ECityBuildingId::None;
    /// Also the building's unlock level.
    int MinPlayerLevel = 0;
    int MaxCountThatPlayerCanOwn = 0;
    ELiveEvent LiveEvent = ELiveEvent::None;
    EPriorityBuilding Priority = EPriorityBuilding::None;
    SMinMax MaxDailyBuildingsCountToBuy{1, 1};
};

/// The buildings that daily offers are drawn from.
class CConfigStaticDailyBuildings {
public:
    struct SBuildingToGenerate {
        ECityBuildingType Type;
        int Count;
    };

    std::span<const CConfigStaticDailyBuilding> AllDailyBuildings() const;
    /// Null for a building that is not sold by daily offers.
    const CConfigStaticDailyBuilding* GetBuilding(ECityBuildingId buildingId) const;
    bool IsForLiveEvent(ECityBuildingId buildingId) const;
    /// In reverse table order. `ELiveEvent::None` selects the landmarks.
    std::vector<const CConfigStaticDailyBuilding*> GetBuildings(ECityBuildingType type, ELiveEvent liveEvent) const;
    /// Both bounds are included.
    std::vector<const CConfigStaticDailyBuilding*> GetBuildingsByLevelRange(int fromLevel, int toLevel) const;
    /// How many offers of each type a day has.
    std::vector<SBuildingToGenerate> GetBuildingsToGenerate() const;
};

} // namespace tramvik
