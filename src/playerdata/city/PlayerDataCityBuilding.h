#pragma once

#include <cstdint>
#include <memory>
#include <optional>

#include "config/buildings/CityBuildingType.h"
#include "platform/json/Nullable.h"
#include "playerdata/city/PlayerDataCityBuildingBonus.h"
#include "playerdata/model/Data.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/city/PlayerDataCityDto.h"
#include "protocol/ids/BuildingReward.h"
#include "protocol/ids/BuildingRotation.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/CityBuildingVariant.h"
#include "protocol/values/Int2.h"

namespace tramvik {

/// One building of the city, placed or in the stash.
class CPlayerDataCityBuilding final : public IPlayerData {
public:
    explicit CPlayerDataCityBuilding(const CPlayerDataBuildingDto& dto);
    /// A new building, with the bonuses that its level yields. A negative `changeTime` means now.
    CPlayerDataCityBuilding(SInt2 position, EBuildingRotation rotation, ECityBuildingId cityBuildingId,
                            ECityBuildingVariant variant, int buildingId, int level,
                            std::optional<std::int64_t> upgradeCompleteTime,
                            int playerLevelWhileBuildingUpgradeBecomesAvailable, bool isInStash,
                            bool isConnectedToHighway, std::int64_t changeTime = -1);

    ECityBuildingType Type() const;
    /// The footprint as it is turned.
    SInt2 Size() const;
    SInt2 LastSize() const;

    /// Bonuses that only the record has are counted but not added.
    void UpdateData(const CPlayerDataBuildingDto& dto, EPlayerDataType dataType);
    /// A move. A local one is remembered in `LastPosition2D` and `LastRotationY`.
    void UpdateData(SInt2 position, EBuildingRotation rotation, bool isConnectedToHighway, bool isInStash,
                    EPlayerDataType dataType);
    void UpdateData(bool isConnectedToHighway, EPlayerDataType dataType);

    Nullable<CPlayerDataCityBuildingBonus> FindBonus(EBuildingReward effectId) const;
    std::shared_ptr<CPlayerDataCityBuildingBonus> GetOrAddBonus(EBuildingReward effectId, std::int64_t currentTime,
                                                                bool refresh);
    int GetBonusTemporary(EBuildingReward effectId, std::int64_t currentTime) const;
    /// Books every bonus and takes its boosts away.
    void RefreshBonuses(std::int64_t currentTime, bool refreshLastChangeTime);
    /// Boosts one bonus by `value` per cent.
    void UpdateBonusData(EBuildingReward boostId, int value, std::int64_t currentTime);

    ECityBuildingId CityBuildingId;
    ECityBuildingVariant CityBuildingVariantId;
    int BuildingId;
    CDataInt PlayerLevelWhileBuildingUpgradeBecomesAvailable;
    CDataInt2 Position2D;
    SInt2 LastPosition2D;
    CDataEnum<EBuildingRotation> RotationY;
    EBuildingRotation LastRotationY;
    CDataInt Level;
    CDataBool IsInStash;
    CDataBool IsConnectedToHighway;
    /// Absent while no upgrade runs.
    CDataNullableLong UpgradeCompleteTime;
    CDataCollectionCounted<ItemList<CPlayerDataCityBuildingBonus>> Bonuses;

    TRAMVIK_PLAYER_DATA(PlayerLevelWhileBuildingUpgradeBecomesAvailable, Position2D, RotationY, Level, IsInStash,
                        IsConnectedToHighway, UpgradeCompleteTime, Bonuses)

private:
    int BaseValue(EBuildingReward effectId) const;
    double UnboostedStrength() const { return IsInStash.LocalValue ? 0 : 1; }
    std::shared_ptr<CPlayerDataCityBuildingBonus> AddBonus(EBuildingReward effectId, double strength,
                                                           std::int64_t currentTime);
};

} // namespace tramvik
