#pragma once

#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/LiveEvent.h"
#include "protocol/ids/Region.h"
#include "protocol/passes/TransportPassDataDto.h"

#include <optional>
#include <string>

namespace tramvik {

/// What a player claims of a pass: one of its rows, or its next extra reward, which has no guid.
struct SPassClaim {
    std::optional<std::string> guid;
    bool isFree = false;
    bool isDouble = false;
    ERegion region{};
    int buildingSeed = -1; ///< Seeds a building's id.
};

/// The answer to `CClaimTransportPassRewardRequest`.
struct CClaimTransportPassRewardResponse final
    : CHitResponse<EHit::ClaimTransportPassRewardResponse, CHitPurchaseResponseBase> {
    Nullable<CTransportPassItemDto> ModifiedItem;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedItem)
};

/// Claims a tier of the transport pass, or its next extra reward.
struct CClaimTransportPassRewardRequest final
    : CHitRequest<EHit::ClaimTransportPassRewardRequest, CClaimTransportPassRewardResponse, EConsistencyCheck::Off,
                  CHitPurchaseRequestBase> {
    CClaimTransportPassRewardRequest() = default;
    explicit CClaimTransportPassRewardRequest(const SPassClaim& claim)
        : Guid(claim.guid), IsFree(claim.isFree), IsExtraRewardRequest(!claim.guid), IsDouble(claim.isDouble),
          RewardGenerationSeed(claim.buildingSeed) {
        OverrideRegion = claim.region;
    }

    std::optional<std::string> Guid; ///< None for an extra reward.
    bool IsFree = false;
    bool IsExtraRewardRequest = false;
    bool IsDouble = false;
    int RewardGenerationSeed = 0; ///< Seeds a building's id, else -1.

    TRAMVIK_MEMBERS_AFTER(CHitRequest, Guid, IsFree, IsExtraRewardRequest, IsDouble, RewardGenerationSeed)
};

/// The answer to `CHitClaimLeagueTransportPassRequest`.
struct CHitClaimLeagueTransportPassResponse final
    : CHitResponse<EHit::ClaimLeagueTransportPassResponse, CHitPurchaseResponseBase> {
    Nullable<CTransportPassItemDto> ModifiedItem;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedItem)
};

/// Claims a tier of the league pass, or its next extra reward.
struct CHitClaimLeagueTransportPassRequest final
    : CHitRequest<EHit::ClaimLeagueTransportPassRequest, CHitClaimLeagueTransportPassResponse, EConsistencyCheck::Off> {
    CHitClaimLeagueTransportPassRequest() = default;
    explicit CHitClaimLeagueTransportPassRequest(const SPassClaim& claim)
        : RewardGuid(claim.guid), IsExtraRewardRequest(!claim.guid), IsDouble(claim.isDouble), IsFree(claim.isFree),
          OverrideRegion(claim.region), RewardGenerationSeed(claim.buildingSeed) {}

    std::optional<std::string> RewardGuid; ///< None for an extra reward.
    bool IsExtraRewardRequest = false;
    bool IsDouble = false;
    bool IsFree = false;
    ERegion OverrideRegion{};
    int RewardGenerationSeed = 0; ///< Seeds a building's id, else -1.

    TRAMVIK_MEMBERS_AFTER(CHitRequest, RewardGuid, IsExtraRewardRequest, IsDouble, IsFree, OverrideRegion,
                          RewardGenerationSeed)
};

/// The answer to `CHitClaimEventTransportPassRequest`.
struct CHitClaimEventTransportPassResponse final
    : CHitResponse<EHit::ClaimEventTransportPassResponse, CHitPurchaseResponseBase> {
    Nullable<CTransportPassItemDto> ModifiedItem;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedItem)
};

/// Claims a tier of the live event's pass, or its next extra reward.
struct CHitClaimEventTransportPassRequest final
    : CHitRequest<EHit::ClaimEventTransportPassRequest, CHitClaimEventTransportPassResponse, EConsistencyCheck::Off> {
    CHitClaimEventTransportPassRequest() = default;
    CHitClaimEventTransportPassRequest(ELiveEvent eventId, const SPassClaim& claim)
        : EventId(eventId), RewardGuid(claim.guid), IsExtraRewardRequest(!claim.guid), IsDouble(claim.isDouble),
          IsFree(claim.isFree), OverrideRegion(claim.region), RewardGenerationSeed(claim.buildingSeed) {}

    ELiveEvent EventId{};
    std::optional<std::string> RewardGuid; ///< None for an extra reward.
    bool IsExtraRewardRequest = false;
    bool IsDouble = false;
    bool IsFree = false;
    ERegion OverrideRegion{};
    int RewardGenerationSeed = 0; ///< Seeds a building's id, else -1.

    TRAMVIK_MEMBERS_AFTER(CHitRequest, EventId, RewardGuid, IsExtraRewardRequest, IsDouble, IsFree, OverrideRegion,
                          RewardGenerationSeed)
};

/// The answer to `CHitClaimStandaloneMiniGamePassRequest`.
struct CHitClaimStandaloneMiniGamePassResponse final
    : CHitResponse<EHit::ClaimStandaloneMiniGamePassResponse, CHitPurchaseResponseBase> {
    Nullable<CTransportPassItemDto> ModifiedItem;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedItem)
};

/// Claims a tier of the mini-game's pass, or its next extra reward.
struct CHitClaimStandaloneMiniGamePassRequest final
    : CHitRequest<EHit::ClaimStandaloneMiniGamePassRequest, CHitClaimStandaloneMiniGamePassResponse,
                  EConsistencyCheck::Off> {
    CHitClaimStandaloneMiniGamePassRequest() = default;
    explicit CHitClaimStandaloneMiniGamePassRequest(const SPassClaim& claim)
        : RewardGuid(claim.guid), IsExtraRewardRequest(!claim.guid), IsDouble(claim.isDouble), IsFree(claim.isFree),
          OverrideRegion(claim.region), RewardGenerationSeed(claim.buildingSeed) {}

    std::optional<std::string> RewardGuid; ///< None for an extra reward.
    bool IsExtraRewardRequest = false;
    bool IsDouble = false;
    bool IsFree = false;
    ERegion OverrideRegion{};
    int RewardGenerationSeed = 0; ///< Seeds a building's id, else -1.

    TRAMVIK_MEMBERS_AFTER(CHitRequest, RewardGuid, IsExtraRewardRequest, IsDouble, IsFree, OverrideRegion,
                          RewardGenerationSeed)
};

/// The answer to `CTransportPassUnlockTierRequest`.
struct CTransportPassUnlockTierResponse final : CHitResponse<EHit::TransportPassUnlockTierResponse> {
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData)
};

/// Buys the next tier of the transport pass.
struct CTransportPassUnlockTierRequest final
    : CHitRequest<EHit::TransportPassUnlockTierRequest, CTransportPassUnlockTierResponse> {};

/// The answer to `CHitLeaguePassUnlockTierRequest`.
struct CHitLeaguePassUnlockTierResponse final : CHitResponse<EHit::LeaguePassUnlockTierResponse> {
    Nullable<CModifiedDataDto> ModifiedData;
    int NewLeaguePointsValue = 0;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData, NewLeaguePointsValue)
};

/// Buys the next tier of the league pass.
struct CHitLeaguePassUnlockTierRequest final
    : CHitRequest<EHit::LeaguePassUnlockTierRequest, CHitLeaguePassUnlockTierResponse> {};

/// The answer to `CHitEventPassUnlockTierRequest`.
struct CHitEventPassUnlockTierResponse final : CHitResponse<EHit::EventPassUnlockTierResponse> {
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData)
};

/// Buys the next tier of the live event's pass.
struct CHitEventPassUnlockTierRequest final
    : CHitRequest<EHit::EventPassUnlockTierRequest, CHitEventPassUnlockTierResponse> {};

} // namespace tramvik
