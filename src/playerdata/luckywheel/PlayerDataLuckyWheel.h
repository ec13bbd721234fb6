#pragma once

#include "playerdata/model/Data.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/rewards/LuckyWheelDataDto.h"

namespace tramvik {

/// The day's lucky wheel.
class CPlayerDataLuckyWheel final : public IPlayerData {
public:
    explicit CPlayerDataLuckyWheel(const CLuckyWheelDataDto& dto) { UpdateValues(dto, EPlayerDataType::All); }

    void UpdateValues(const CLuckyWheelDataDto& dto, EPlayerDataType dataType) {
        Seed.UpdateValue(dto.Seed, dataType);
        ExecutedSpins.UpdateValue(dto.ExecutedSpins, dataType);
        PerfectSpins.UpdateValue(dto.PerfectSpins, dataType);
    }

    CDataInt Seed;
    CDataInt ExecutedSpins;
    CDataInt PerfectSpins;

    TRAMVIK_PLAYER_DATA(Seed, ExecutedSpins, PerfectSpins)
};

} // namespace tramvik
