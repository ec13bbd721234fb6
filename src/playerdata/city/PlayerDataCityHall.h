#pragma once

#include <cstdint>

#include "playerdata/model/Data.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/city/PlayerDataCityDto.h"

namespace tramvik {

/// The coins that the city hall collects. `baseValue` is one day's worth, which is also the most that can wait.
class CPlayerDataCityHall final : public IPlayerData {
public:
    explicit CPlayerDataCityHall(const CCityHallDto& dto) { UpdateData(dto, EPlayerDataType::All); }

    /// What waits now. Books nothing.
    int GetRewardApproximation(std::int64_t currentTime, int baseValue) const;
    /// Books, then gives what waits, or after an advert half of the last claim.
    int GetReward(std::int64_t currentTime, int baseValue, bool adSeen);
    /// Fractions of a coin are dropped.
    void Refresh(std::int64_t currentTime, int baseValue);
    /// A claim of the advert bonus leaves what has accrued since the last one.
    void Claim(std::int64_t claimTime, int reward, bool adSeen);
    void UpdateData(const CCityHallDto& dto, EPlayerDataType dataType);

    CDataLong LastClaimTime;
    CDataLong LastChangeTime;
    CDataInt LastReward;
    CDataIntTolerance CurrentReward;
    CDataBool SeriesAd;

    TRAMVIK_PLAYER_DATA(LastClaimTime, LastChangeTime, LastReward, CurrentReward, SeriesAd)
};

} // namespace tramvik
