#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "platform/base/OrderedMap.h"
#include "playerdata/city/PlayerDataCityBuilding.h"
#include "playerdata/city/PlayerDataCityHall.h"
#include "playerdata/city/PlayerDataCityPromos.h"
#include "playerdata/model/Data.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "protocol/city/DailyBuildingsDto.h"
#include "protocol/city/PlayerDataCityDto.h"
#include "protocol/city/PromoDataDto.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/values/Int2.h"

namespace tramvik {

/// One of the day's building offers.
struct CPlayerDataCityDailyBuilding {
    explicit CPlayerDataCityDailyBuilding(const CDailyBuildingDto& dto)
        : Guid(dto.Guid), Id(dto.BuildingId), RemainingCount(dto.RemainingCount), Revealed(dto.DealRevealed) {}

    /// The count of one building only falls, and an answer may be older than the latest purchase.
    void ReplaceData(ECityBuildingId newId, int remainingCount) {
        RemainingCount = newId == Id ? std::min(RemainingCount, remainingCount) : remainingCount;
        Id = newId;
    }

    /// It has a cover to lift. A live event's offers have none.
    bool IsHidden() const;

    std::string Guid;
    ECityBuildingId Id;
    int RemainingCount;
    bool Revealed;
};

/// The player's city.
class CPlayerDataCity final : public IPlayerData {
public:
    CPlayerDataCity(const CPlayerDataCityDto& city, const CDailyBuildingsDto& dailyBuildings,
                    const CCityPromosDto* promos);

    /// Logs an error when it has to drop a pair that is repeated or malformed.
    static std::vector<SInt2> ConvertStringToRoads(std::string_view roads);
    /// Each kind once, stashed ones included.
    std::vector<ECityBuildingId> GetAllBuildingIds() const;

    CPlayerDataCityHall CityHall;
    CDataCollectionCounted<ItemList<CPlayerDataCityBuilding>> Buildings;
    CDataCollectionCounted<OrderedMap<SInt2, bool>> Roads;
    CDataCollectionCounted<std::vector<ECityBuildingId>> SeenBuildings;
    CDataCollectionCounted<ItemList<CPlayerDataCityDailyBuilding>> DailyBuildings;
    CDataInt BuildingsMaxLevelUpgradeClaimed;
    CPlayerDataCityPromos CityPromos;

    // The city hall is left out: both sides book its coins at every change, but only a claim reports them.
    TRAMVIK_PLAYER_DATA(Buildings, Roads, SeenBuildings, DailyBuildings, BuildingsMaxLevelUpgradeClaimed)
};

} // namespace tramvik
