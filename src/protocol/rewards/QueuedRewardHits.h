#pragma once

#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/ProductId.h"
#include "protocol/ids/Region.h"
#include "protocol/rewards/PityGachaDto.h"
#include "protocol/rewards/PlayerQueuedRewardsDto.h"

#include <string>

namespace tramvik {

/// The answer to `CRewardSeenRequest`.
struct CRewardSeenResponse final : CHitResponse<EHit::RewardSeenResponse> {
    Nullable<CModifiedDataDto> ModifiedDataDto;
    Nullable<CPlayerQueuedRewardsDto> QueuedRewards;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedDataDto, QueuedRewards)
};

/// Takes the reward at the head of the queue.
struct CRewardSeenRequest final : CHitRequest<EHit::RewardSeenRequest, CRewardSeenResponse> {
    CRewardSeenRequest() = default;
    explicit CRewardSeenRequest(std::string rewardGuid) : RewardGuid(std::move(rewardGuid)) {}

    std::string RewardGuid;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, RewardGuid)
};

/// The answer to `CClaimQueuedRewardRequest`.
struct CClaimQueuedRewardResponse final : CHitResponse<EHit::ClaimQueuedRewardResponse> {
    Nullable<CPlayerQueuedRewardsDto> QueuedRewards;
    Nullable<CPityGachaDto> PityGachaInfo; ///< The reward may be a crate that was drawn only now.

    TRAMVIK_MEMBERS_AFTER(CHitResponse, QueuedRewards, PityGachaInfo)
};

/// Asks the server to expand the next queued reward.
struct CClaimQueuedRewardRequest final : CHitRequest<EHit::ClaimQueuedRewardRequest, CClaimQueuedRewardResponse> {
    CClaimQueuedRewardRequest() = default;
    explicit CClaimQueuedRewardRequest(bool checkConsistency) {
        DoCheckDataConsistencyBeforeResponseArrived = checkConsistency;
    }
};

/// The answer to `CHitClaimDynamicRewardRequest`.
struct CHitClaimDynamicRewardResponse final : CHitResponse<EHit::ClaimDynamicRewardResponse, CHitPurchaseResponseBase> {
};

/// Draws the contents of a dynamic reward.
struct CHitClaimDynamicRewardRequest final
    : CHitRequest<EHit::ClaimDynamicRewardRequest, CHitClaimDynamicRewardResponse, EConsistencyCheck::Off> {
    CHitClaimDynamicRewardRequest() = default;
    CHitClaimDynamicRewardRequest(std::string rewardGuid, ERegion region)
        : RewardGuid(std::move(rewardGuid)), Region(region) {}

    std::string RewardGuid;
    ERegion Region{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, RewardGuid, Region)
};

/// The answer to `CHitBuyMultiCrateRequest`.
struct CHitBuyMultiCrateResponse final : CHitResponse<EHit::BuyMultiCrateResponse> {
    Nullable<CMultiCrateRewardDto> Reward;
    Nullable<CModifiedDataDto> ModifiedData;
    Nullable<CPityGachaDto> PityGacha;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, Reward, ModifiedData, PityGacha)
};

/// Buys ten crates at once.
struct CHitBuyMultiCrateRequest final : CHitRequest<EHit::BuyMultiCrateRequest, CHitBuyMultiCrateResponse> {
    CHitBuyMultiCrateRequest() = default;
    CHitBuyMultiCrateRequest(EProductId productId, ERegion overrideRegion)
        : ProductId(productId), OverrideRegion(overrideRegion) {}

    EProductId ProductId{};
    ERegion OverrideRegion{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, ProductId, OverrideRegion)
};

/// The answer to `CHitClaimMultiCrateRequest`.
struct CHitClaimMultiCrateResponse final : CHitResponse<EHit::ClaimMultiCrateResponse> {
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData)
};

/// Takes the waiting multi-crate.
struct CHitClaimMultiCrateRequest final
    : CHitRequest<EHit::ClaimMultiCrateRequest, CHitClaimMultiCrateResponse, EConsistencyCheck::Off> {};

} // namespace tramvik
