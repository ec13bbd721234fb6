/*
 * Defines the messages that claim and discard challenges. Each request names its response type as
 * a template argument and picks out the challenge by guid; the response brings back the modified
 * data, plus the design counters after a claim or the next discard time after a discard.
 */
#pragma once

#include "protocol/challenges/ChallengesDto.h"
#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/ids/Hit.h"

#include <cstdint>
#include <string>

namespace tramvik {

/// The answer to `CClaimChallengeRequest`.
struct CClaimChallengeResponse final : CHitResponse<EHit::ClaimChallengeResponse> {
    Nullable<CModifiedDataDto> NewData;
    Nullable<CChallengeDesignInfo> DesignInfo;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, NewData, DesignInfo)
};

/// Claims a completed challenge.
struct CClaimChallengeRequest final : CHitRequest<EHit::ClaimChallengeRequest, CClaimChallengeResponse> {
    CClaimChallengeRequest() = default;
    explicit CClaimChallengeRequest(std::string guid) : Guid(std::move(guid)) {}

    std::string Guid;

    // Names the base first and then the struct's own fields, so a new field has to be added to
    // this list as well.
    TRAMVIK_MEMBERS_AFTER(CHitRequest, Guid)
};

/// The answer to `CHitDiscardChallengeRequest`.
struct CHitDiscardChallengeResponse final : CHitResponse<EHit::DiscardChallengeResponse> {
    Nullable<CModifiedDataDto> NewData;
    std::int64_t NextAvailableChallengeDiscardTime = 0;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, NewData, NextAvailableChallengeDiscardTime)
};

/// Discards an event challenge: for an advert, for hard currency, or with neither for free.
struct CHitDiscardChallengeRequest final : CHitRequest<EHit::DiscardChallengeRequest, CHitDiscardChallengeResponse> {
    CHitDiscardChallengeRequest() = default;
    // Takes both flags as given: (guid, false, false) is a free discard, (guid, true, false) one
    // paid with an advert.
    CHitDiscardChallengeRequest(std::string guid, bool useAd, bool useHardCurrency)
        : Guid(std::move(guid)), UseAd(useAd), UseHardCurrency(useHardCurrency) {}

    std::string Guid;
    bool UseAd = false;
    bool UseHardCurrency = false;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, Guid, UseAd, UseHardCurrency)
};

} // namespace tramvik
