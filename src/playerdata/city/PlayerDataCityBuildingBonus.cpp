#include "playerdata/city/PlayerDataCityBuildingBonus.h"

#include "config/city/CityYield.h"
#include "engine/math/Math.h"
#include "platform/base/Format.h"
#include "platform/base/Numeric.h"
#include "protocol/values/ServerData.h"

namespace tramvik {

CPlayerDataCityBuildingBonus::CPlayerDataCityBuildingBonus(const CBuildingBonusDataDto& dto, int buildingId)
    : BuildingId(buildingId), BoostId(dto.BoostId) {
    Sync(dto, EPlayerDataType::All);
}

CPlayerDataCityBuildingBonus::CPlayerDataCityBuildingBonus(EBuildingReward boostId, double effectStrength,
                                                           int buildingId, std::int64_t currentTime)
    : BuildingId(buildingId), BoostId(boostId), LastChangeTime(currentTime), EffectStrength(effectStrength) {}

int CPlayerDataCityBuildingBonus::GetTemporaryReward(std::int64_t currentTime, int baseValue) const {
    const double perDay = EffectStrength.LocalValue * baseValue;
    return WrapAdd(CurrentRewardValue.LocalValue, CMath::FloorToInt(perDay * DaysSinceChange(currentTime)));
}

std::string CPlayerDataCityBuildingBonus::ToString() const {
    return Format("{0}: {1}, {2}: {3}, {4}: {5}, ", "BuildingId", BuildingId, "BoostId", BoostId, "LastChangeTime",
                  LastChangeTime) +
           Format("{0}: {1}, {2}: {3}, {4}: {5}", "CurrentRewardValue", CurrentRewardValue, "EffectStrength",
                  EffectStrength, "LastClaimTime", LastClaimTime);
}

void CPlayerDataCityBuildingBonus::Sync(const CBuildingBonusDataDto& dto, EPlayerDataType dataType) {
    LastChangeTime.UpdateValue(dto.LastChangeTime, dataType);
    CurrentRewardValue.UpdateValue(dto.CurrentRewardValue, dataType);
    EffectStrength.UpdateValue(dto.EffectStrength, dataType);
    LastClaimTime.UpdateValue(dto.LastClaimTime, dataType);
}

void CPlayerDataCityBuildingBonus::Refresh(std::int64_t currentTime, int baseValue) {
    const auto [amount, seconds] =
        CCityYield::GoodsOf(currentTime - LastChangeTime.LocalValue, EffectStrength.LocalValue * baseValue);
    CurrentRewardValue.LocalValue = WrapAdd(CurrentRewardValue.LocalValue, amount);
    LastChangeTime.LocalValue += seconds;
}

void CPlayerDataCityBuildingBonus::Claim(std::int64_t currentTime) {
    LastClaimTime.LocalValue = currentTime;
    CurrentRewardValue.LocalValue = 0;
}

double CPlayerDataCityBuildingBonus::DaysSinceChange(std::int64_t currentTime) const {
    return static_cast<double>(currentTime - LastChangeTime.LocalValue) / CServerData::SecondsPerDay;
}

} // namespace tramvik
