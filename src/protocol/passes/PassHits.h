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

/// The answer to `CClaimTransportPassRewardRequest`.
struct CClaimTransportPassRewardResponse final
    : CHitResponse<EHit::ClaimTransportPassRewardResponse, CHitPurchaseResponseBase> {
    Nullable<CTransportPassItemDto> ModifiedItem;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedItem)
};

/// Claims a tier of the transport pass, or its next extra reward.
struct CClaimTransportPassRewardRequest final
    : CHitRequest<EHit::ClaimTransportPassRewardRequest, CClaimTransportPassRewardResponse, EConsistencyCheck::On,
                  CHitPurchaseRequestBase> {
    CClaimTransportPassRewardRequest() = default;
    CClaimTransportPassRewardRequest(std::optional<std::string> guid, bool isFree, bool isDouble,
                                     bool isExtraRewardRequest, bool checkConsistency, ERegion overrideRegion,
                                     int rewardGenerationSeed)
        : Guid(std::move(guid)), IsFree(isFree), IsExtraRewardRequest(isExtraRewardRequest), IsDouble(isDouble),
          RewardGenerationSeed(rewardGenerationSeed) {
        DoCheckDataConsistencyBeforeResponseArrived = checkConsistency;
        OverrideRegion = overrideRegion;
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
    : CHitRequest<EHit::ClaimLeagueTransportPassRequest, CHitClaimLeagueTransportPassResponse> {
    CHitClaimLeagueTransportPassRequest() = default;
    CHitClaimLeagueTransportPassRequest(std::optional<std::string> rewardGuid, bool isFree, bool isDouble,
                                        bool isExtraRewardRequest, bool checkConsistency, ERegion overrideRegion,
                                        int rewardGenerationSeed)
        : RewardGuid(std::move(rewardGuid)), IsExtraRewardRequest(isExtraRewardRequest), IsDouble(isDouble),
          IsFree(isFree), OverrideRegion(overrideRegion), RewardGenerationSeed(rewardGenerationSeed) {
        DoCheckDataConsistencyBeforeResponseArrived = checkConsistency;
    }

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
    : CHitRequest<EHit::ClaimEventTransportPassRequest, CHitClaimEventTransportPassResponse> {
    CHitClaimEventTransportPassRequest() = default;
    CHitClaimEventTransportPassRequest(ELiveEvent eventId, std::optional<std::string> rewardGuid, bool isFree,
                                       bool isDouble, bool isExtraRewardRequest, bool checkConsistency,
                                       ERegion overrideRegion, int rewardGenerationSeed)
        : EventId(eventId), RewardGuid(std::move(rewardGuid)), IsExtraRewardRequest(isExtraRewardRequest),
          IsDouble(isDouble), IsFree(isFree), OverrideRegion(overrideRegion),
          RewardGenerationSeed(rewardGenerationSeed) {
        DoCheckDataConsistencyBeforeResponseArrived = checkConsistency;
    }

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
    : CHitRequest<EHit::ClaimStandaloneMiniGamePassRequest, CHitClaimStandaloneMiniGamePassResponse> {
    CHitClaimStandaloneMiniGamePassRequest() = default;
    CHitClaimStandaloneMiniGamePassRequest(std::optional<std::string> rewardGuid, bool isFree, bool isDouble,
                                           bool isExtraRewardRequest, bool checkConsistency, ERegion overrideRegion,
                                           int rewardGenerationSeed)
        : RewardGuid(std::move(rewardGuid)), IsExtraRewardRequest(isExtraRewardRequest), IsDouble(isDouble),
          IsFree(isFree), OverrideRegion(overrideRegion), RewardGenerationSeed(rewardGenerationSeed) {
        DoCheckDataConsistencyBeforeResponseArrived = checkConsistency;
    }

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
