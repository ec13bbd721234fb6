#pragma once

#include "platform/json/Members.h"
#include "platform/json/Nullable.h"
#include "protocol/competition/CompetitionPlayerDto.h"
#include "protocol/ids/League.h"
#include "protocol/passes/LeaguePassDto.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace tramvik {

/// One free reward of the league.
struct CFreeLeagueRewardDto {
    SMaterial Material;
    SCurrency Currency;

    TRAMVIK_MEMBERS(Material, Currency)
};

/// The league's free reward, which renews on a timer.
struct CFreeLeagueRewardsDto {
    Nullable<CFreeLeagueRewardDto> CurrentReward;
    Nullable<CFreeLeagueRewardDto> NextReward;
    std::int64_t NextClaimTime = 0;

    TRAMVIK_MEMBERS(CurrentReward, NextReward, NextClaimTime)
};

/// The player's league and their current group.
struct CLeagueDto {
    ELeague CurrentLeague{};
    ELeague HighestAchievedLeague{};
    int LeaguePoints = 0;
    std::string LeagueGuid; ///< Of the group.
    std::int64_t LeagueEndTime = 0;
    std::int64_t LeagueLockTime = 0; ///< When the group closes to new players.
    Nullable<CLeaguePassDto> LeaguePass;
    Nullable<CFreeLeagueRewardsDto> FreeRewards;
    std::optional<std::vector<CCompetitionPlayerDto>> Players;

    /// Compares ranks, points and end time and, if this record lists players, every player of `other`.
    bool IsEqual(const CLeagueDto& other) const;
    /// This record's players who are missing from `currentRecords` or differ there.
    std::vector<CCompetitionPlayerDto>
    GetModifiedPlayers(const std::vector<CCompetitionPlayerDto>& currentRecords) const;

    TRAMVIK_MEMBERS(CurrentLeague, HighestAchievedLeague, LeaguePoints, LeagueGuid, LeagueEndTime, LeagueLockTime,
                    LeaguePass, FreeRewards, Players)
};

/// The changes of the league that a partial update carries.
struct CLeagueComplementDto {
    ELeague CurrentLeague{};
    ELeague HighestAchievedLeague{};
    int LeaguePoints = 0;
    int LeaguePassPoints = 0;
    std::string LeagueGuid;
    std::int64_t LeagueEndTime = 0;
    std::int64_t LeagueLockTime = 0;
    std::vector<CCompetitionPlayerDto> ModifiedPlayers;

    TRAMVIK_MEMBERS(CurrentLeague, HighestAchievedLeague, LeaguePoints, LeaguePassPoints, LeagueGuid, LeagueEndTime,
                    LeagueLockTime, ModifiedPlayers)
};

} // namespace tramvik
