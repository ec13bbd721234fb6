/*
 * Holds the challenge state that the server sends: a list of challenges with their progress and
 * rewards, and beside it the counters used to design further ones. The counters are a struct of
 * their own, so the answer to a claim can carry them without the list.
 */
#pragma once

#include "platform/json/Members.h"
#include "platform/json/Nullable.h"
#include "protocol/ids/ChallengeDifficulty.h"
#include "protocol/ids/ChallengeId.h"
#include "protocol/ids/ChallengeType.h"
#include "protocol/values/CurrencyAmount.h"

#include <cstdint>
#include <string>
#include <vector>

namespace tramvik {

/// One challenge.
struct CChallengeDto {
    EChallengeId Id{};
    EChallengeType Type{};
    EChallengeDifficulty Difficulty{};
    // Text, like the guid in the claim and discard requests; `Id` is a separate enum value.
    std::string Guid;
    // Counts towards `TargetProgressPoints`: 3 with a target of 10 leaves 7 to go.
    int ProgressPoints = 0;
    int TargetProgressPoints = 0;
    bool CanBeDoubledForAd = false;
    bool IsClaimed = false;
    bool IsPremiumOnly = false; ///< Progresses only with the premium pass.
    std::int64_t UnlockTime = 0;
    std::vector<SCurrency> Rewards;

    TRAMVIK_MEMBERS(Id, Type, Difficulty, Guid, ProgressPoints, TargetProgressPoints, CanBeDoubledForAd, IsClaimed,
                    IsPremiumOnly, UnlockTime, Rewards)
};

/// The counters from which the server designs challenges.
struct CChallengeDesignInfo {
    int CompletedEventChallenges = 0;

    TRAMVIK_MEMBERS(CompletedEventChallenges)
};

/// The player's challenges.
struct CChallengesDto {
    std::vector<CChallengeDto> ActiveChallenges;
    // Null when no counters were given, which differs from a count of 0.
    Nullable<CChallengeDesignInfo> DesignInfo;

    TRAMVIK_MEMBERS(ActiveChallenges, DesignInfo)
};

} // namespace tramvik
