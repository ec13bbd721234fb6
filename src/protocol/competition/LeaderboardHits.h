/*
 * Declares the messages that fetch a competitor's details or claim a leaderboard's reward. A
 * request names its response class as a template argument, which lets the registry list the two
 * together. Detail requests carry the competitor's public id and get back a nullable detail
 * record. Claims have no fields of their own, so their EHit type tells which leaderboard is meant.
 */
#pragma once

#include "protocol/competition/CompetitionPlayerDto.h"
#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/ids/Hit.h"

#include <string>

namespace tramvik {

/// The answer to `CHitGetLeaguePlayerDetailRequest`.
struct CHitGetLeaguePlayerDetailResponse final : CHitResponse<EHit::GetLeaguePlayerDetailResponse> {
    // Null is distinct from a detail whose fields are all at their defaults, such as Level 0, so
    // test for it before use.
    Nullable<CCompetitionPlayerDetailDto> PlayerDetail;

    // A new field must be listed here too, or HitToJson and FillHitFromJson pass over it.
    TRAMVIK_MEMBERS_AFTER(CHitResponse, PlayerDetail)
};

/// Asks about a competitor of the league.
struct CHitGetLeaguePlayerDetailRequest final
    : CHitRequest<EHit::GetLeaguePlayerDetailRequest, CHitGetLeaguePlayerDetailResponse, EConsistencyCheck::Off> {
    // The registry creates messages with no arguments, and the constructor below would otherwise
    // suppress the default one.
    CHitGetLeaguePlayerDetailRequest() = default;
    // Takes the id by value and moves it in, so a temporary is not copied. Explicit, so that a
    // plain string does not turn into a request by itself.
    explicit CHitGetLeaguePlayerDetailRequest(std::string playerPublicUid)
        : PlayerPublicUid(std::move(playerPublicUid)) {}

    std::string PlayerPublicUid;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, PlayerPublicUid)
};

/// The answer to `CHitGetLeaderboardPlayerDetailRequest`.
struct CHitGetLeaderboardPlayerDetailResponse final : CHitResponse<EHit::GetLeaderboardPlayerDetailResponse> {
    // Same content as the league's answer, but in a class of its own: the registry finds the type
    // by class, so a shared one would match the first row for both, and FillHitFromJson would give
    // both the same Hit.
    Nullable<CCompetitionPlayerDetailDto> PlayerDetail;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, PlayerDetail)
};

/// Asks about a competitor of the live event.
struct CHitGetLeaderboardPlayerDetailRequest final
    : CHitRequest<EHit::GetLeaderboardPlayerDetailRequest, CHitGetLeaderboardPlayerDetailResponse,
                  EConsistencyCheck::Off> {
    // Leaves PlayerPublicUid empty until FillHitFromJson or the caller fills it.
    CHitGetLeaderboardPlayerDetailRequest() = default;
    explicit CHitGetLeaderboardPlayerDetailRequest(std::string playerPublicUid)
        : PlayerPublicUid(std::move(playerPublicUid)) {}

    std::string PlayerPublicUid;

    // CHitRequest without arguments means this struct's own base, template arguments included, so
    // they need no repeating.
    TRAMVIK_MEMBERS_AFTER(CHitRequest, PlayerPublicUid)
};

/// The answer to `CHitGetWeekendEventLeaderboardPlayerDetailRequest`.
struct CHitGetWeekendEventLeaderboardPlayerDetailResponse final
    : CHitResponse<EHit::GetWeekendEventLeaderboardPlayerDetailResponse> {
    Nullable<CCompetitionPlayerDetailDto> PlayerDetail;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, PlayerDetail)
};

/// Asks about a competitor of the weekend event.
struct CHitGetWeekendEventLeaderboardPlayerDetailRequest final
    : CHitRequest<EHit::GetWeekendEventLeaderboardPlayerDetailRequest,
                  CHitGetWeekendEventLeaderboardPlayerDetailResponse, EConsistencyCheck::Off> {
    CHitGetWeekendEventLeaderboardPlayerDetailRequest() = default;
    explicit CHitGetWeekendEventLeaderboardPlayerDetailRequest(std::string playerPublicUid)
        : PlayerPublicUid(std::move(playerPublicUid)) {}

    // A single id, in a request that is no CMultiHitRequest: asking about two competitors takes
    // two requests.
    std::string PlayerPublicUid;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, PlayerPublicUid)
};

/// The answer to `CHitGetStandaloneMiniGameLeaderboardPlayerDetailRequest`.
struct CHitGetStandaloneMiniGameLeaderboardPlayerDetailResponse final
    : CHitResponse<EHit::GetStandaloneMiniGameLeaderboardPlayerDetailResponse> {
    // The four detail answers share this type, so a field added to CCompetitionPlayerDetailDto
    // reaches them all.
    Nullable<CCompetitionPlayerDetailDto> PlayerDetail;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, PlayerDetail)
};

/// Asks about a competitor of the mini-game.
struct CHitGetStandaloneMiniGameLeaderboardPlayerDetailRequest final
    : CHitRequest<EHit::GetStandaloneMiniGameLeaderboardPlayerDetailRequest,
                  CHitGetStandaloneMiniGameLeaderboardPlayerDetailResponse, EConsistencyCheck::Off> {
    CHitGetStandaloneMiniGameLeaderboardPlayerDetailRequest() = default;
    // A caller's named string is copied into the parameter unless it is passed with std::move.
    explicit CHitGetStandaloneMiniGameLeaderboardPlayerDetailRequest(std::string playerPublicUid)
        : PlayerPublicUid(std::move(playerPublicUid)) {}

    // The constructor does not check it, so an empty id is accepted.
    std::string PlayerPublicUid;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, PlayerPublicUid)
};

/// The answer to `CHitClaimEventLeaderboardRewardRequest`.
struct CHitClaimEventLeaderboardRewardResponse final
    : CHitResponse<EHit::ClaimEventLeaderboardRewardResponse, CHitPurchaseResponseBase> {};

/// Claims the reward of the live event's leaderboard.
struct CHitClaimEventLeaderboardRewardRequest final
    : CHitRequest<EHit::ClaimEventLeaderboardRewardRequest, CHitClaimEventLeaderboardRewardResponse,
                  EConsistencyCheck::Off> {};

/// The answer to `CHitClaimWeekendEventLeaderboardRewardRequest`.
struct CHitClaimWeekendEventLeaderboardRewardResponse final
    : CHitResponse<EHit::ClaimWeekendEventLeaderboardRewardResponse, CHitPurchaseResponseBase> {};

/// Claims the reward of the weekend event's leaderboard.
struct CHitClaimWeekendEventLeaderboardRewardRequest final
    : CHitRequest<EHit::ClaimWeekendEventLeaderboardRewardRequest, CHitClaimWeekendEventLeaderboardRewardResponse,
                  EConsistencyCheck::Off> {};

/// The answer to `CHitClaimStandaloneMiniGameLeaderboardRewardRequest`.
struct CHitClaimStandaloneMiniGameLeaderboardRewardResponse final
    : CHitResponse<EHit::ClaimStandaloneMiniGameLeaderboardRewardResponse, CHitPurchaseResponseBase> {};

/// Claims the reward of the mini-game's leaderboard.
struct CHitClaimStandaloneMiniGameLeaderboardRewardRequest final
    : CHitRequest<EHit::ClaimStandaloneMiniGameLeaderboardRewardRequest,
                  CHitClaimStandaloneMiniGameLeaderboardRewardResponse, EConsistencyCheck::Off> {};

} // namespace tramvik
