#include "playerdata/city/PlayerDataCityHall.h"

#include "config/city/CityYield.h"
#include "engine/math/Math.h"

namespace tramvik {

int CPlayerDataCityHall::GetRewardApproximation(std::int64_t currentTime, int baseValue) const {
    return CCityYield::CoinsAfter(currentTime - LastChangeTime.LocalValue, CurrentReward.LocalValue, baseValue);
}

int CPlayerDataCityHall::GetReward(std::int64_t currentTime, int baseValue, bool adSeen) {
    constexpr double AdShare = 0.5;
    Refresh(currentTime, baseValue);
    return adSeen ? CMath::FloorToInt(LastReward.LocalValue * AdShare) : CurrentReward.LocalValue;
}

void CPlayerDataCityHall::Refresh(std::int64_t currentTime, int baseValue) {
    CurrentReward.LocalValue = GetRewardApproximation(currentTime, baseValue);
    LastChangeTime.LocalValue = currentTime;
}

void CPlayerDataCityHall::Claim(std::int64_t claimTime, int reward, bool adSeen) {
    LastReward.LocalValue = reward;
    LastClaimTime.LocalValue = claimTime;
    SeriesAd.LocalValue = !adSeen;
    if (!adSeen) {
        CurrentReward.LocalValue = 0;
    }
}

void CPlayerDataCityHall::UpdateData(const CCityHallDto& dto, EPlayerDataType dataType) {
    LastClaimTime.UpdateValue(dto.LastClaimTime, dataType);
    LastChangeTime.UpdateValue(dto.LastChangeTime, dataType);
    LastReward.UpdateValue(dto.LastReward, dataType);
    CurrentReward.UpdateValue(dto.CurrentReward, dataType);
    SeriesAd.UpdateValue(dto.SeriesAd, dataType);
}

} // namespace tramvik
