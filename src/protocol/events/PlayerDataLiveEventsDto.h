/*
 * Holds the live-event part of the player's data: the running event, the one announced next, and
 * the mini-games, pass and leaderboards that go with them. The two small types nest inside the
 * last one through `Nullable` members, so a part can be absent without affecting the rest.
 */
#pragma once

#include "platform/json/Members.h"
#include "platform/json/Nullable.h"
#include "protocol/competition/EventLeaderboardDto.h"
#include "protocol/ids/LiveEvent.h"
#include "protocol/ids/LiveEventOrderIndex.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/minigames/MiningMiniGameDto.h"
#include "protocol/minigames/SafesMiniGameDto.h"
#include "protocol/passes/TransportPassDataDto.h"

#include <cstdint>
#include <vector>

namespace tramvik {

/// The live event announced next.
struct CPlayerDataNextLiveEventDto {
    ELiveEvent EventId{};
    std::int64_t StartTime = 0;
    std::int64_t EndTime = 0;

    TRAMVIK_MEMBERS(EventId, StartTime, EndTime)
};

/// The vehicles of a live event's crate.
struct CPlayerDataLiveEventCrateContentDto {
    std::vector<EVehicleId> Vehicles;

    TRAMVIK_MEMBERS(Vehicles)
};

/// The running live event and the next one.
struct CPlayerDataLiveEventsDto {
    // Nothing here ties this to `LiveEventId`, so test each by itself.
    Nullable<CPlayerDataNextLiveEventDto> NextLiveEvent;
    // The crate is an object with its own list, so the ids sit at `Vehicles.Vehicles`.
    Nullable<CPlayerDataLiveEventCrateContentDto> Vehicles;
    ELiveEvent LiveEventId{}; ///< `None` when none runs.
    std::int64_t EventUnlockTime = 0;
    std::int64_t EventEndTime = 0;
    std::int64_t EventLockTime = 0;
    ELiveEventOrderIndex EventOrderId{};
    std::int64_t NextAvailableChallengeDiscardTime = 0;
    Nullable<CSafesMiniGameDto> SafesMiniGame;
    Nullable<CMiningMiniGameDto> MiningMiniGame;
    Nullable<CTransportPassDataDto> TransportPassData;
    Nullable<CEventLeaderboardDto> Leaderboard;
    // Separate from `Leaderboard`, though of the same type; either may be null.
    Nullable<CEventLeaderboardDto> WeekendLeaderboard;

    TRAMVIK_MEMBERS(NextLiveEvent, Vehicles, LiveEventId, EventUnlockTime, EventEndTime, EventLockTime, EventOrderId,
                    NextAvailableChallengeDiscardTime, SafesMiniGame, MiningMiniGame, TransportPassData, Leaderboard,
                    WeekendLeaderboard)
};

} // namespace tramvik
