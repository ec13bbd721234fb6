/*
 * Pairs a season's number, end time and reward choices with the reward track, whose type the
 * league pass and the standalone mini-game also use.
 */
#pragma once

#include "platform/json/Members.h"
#include "platform/json/Nullable.h"
#include "protocol/ids/TransportPassFirstPremiumRewardId.h"
#include "protocol/ids/TransportPassPreset.h"
#include "protocol/passes/TransportPassDataDto.h"

#include <cstdint>

namespace tramvik {

/// The season's transport pass.
struct CTransportPassDto {
    int SeasonId = 0;
    std::int64_t SeasonEndTime = 0;
    ETransportPassPreset PassPreset{};
    ETransportPassFirstPremiumRewardId FirstPremiumReward{};
    // Carries a SeasonId of its own besides the one above.
    Nullable<CTransportPassDataDto> Data;

    TRAMVIK_MEMBERS(SeasonId, SeasonEndTime, PassPreset, FirstPremiumReward, Data)
};

} // namespace tramvik
