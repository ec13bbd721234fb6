#pragma once

#include "platform/json/Members.h"
#include "platform/json/Nullable.h"
#include "protocol/competition/EventLeaderboardDto.h"
#include "protocol/ids/StandAloneMiniGame.h"
#include "protocol/minigames/DeliveryNegotiationDto.h"
#include "protocol/passes/TransportPassDataDto.h"

#include <cstdint>

namespace tramvik {

/// The running standalone mini-game with its pass and leaderboard.
struct CStandaloneMiniGameDto {
    EStandAloneMiniGame MiniGameId{};
    std::int64_t StartTime = 0;
    std::int64_t EndTime = 0;
    std::int64_t AfterEndTime = 0; ///< It stays open until then.
    Nullable<CTransportPassDataDto> PassData;
    Nullable<CDeliveryNegotiationDto> DeliveryNegotiation;
    Nullable<CEventLeaderboardDto> Leaderboard;

    TRAMVIK_MEMBERS(MiniGameId, StartTime, EndTime, AfterEndTime, PassData, DeliveryNegotiation, Leaderboard)
};

} // namespace tramvik
