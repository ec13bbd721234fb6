#pragma once

#include <cstdint>
#include <string>

#include "playerdata/model/Data.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/city/PlayerDataCityDto.h"
#include "protocol/ids/BuildingReward.h"

namespace tramvik {

/// A reward that one building accrues with time. `baseValue` is always its yield per day at full strength.
class CPlayerDataCityBuildingBonus final : public IPlayerData {
public:
    CPlayerDataCityBuildingBonus(const CBuildingBonusDataDto& dto, int buildingId);
    CPlayerDataCityBuildingBonus(EBuildingReward boostId, double effectStrength, int buildingId,
                                 std::int64_t currentTime);

    /// What could be claimed now. Books nothing.
    int GetTemporaryReward(std::int64_t currentTime, int baseValue) const;
    std::string ToString() const override;

    void Sync(const CBuildingBonusDataDto& dto, EPlayerDataType dataType);
    /// Books the whole units earned. The time that has not earned one yet counts next time.
    void Refresh(std::int64_t currentTime, int baseValue);
    void RefreshLastChangeTime(std::int64_t currentTime) { LastChangeTime.LocalValue = currentTime; }
    void Claim(std::int64_t currentTime);

    int BuildingId;
    EBuildingReward BoostId;
    CDataLong LastChangeTime;
    CDataIntTolerance CurrentRewardValue;
    /// 1 when placed, 0 in the stash, more when boosted.
    CDataDoubleTolerance EffectStrength;
    CDataLong LastClaimTime;

    TRAMVIK_PLAYER_DATA(LastChangeTime, CurrentRewardValue, EffectStrength, LastClaimTime)

private:
    double DaysSinceChange(std::int64_t currentTime) const;
};

} // namespace tramvik
