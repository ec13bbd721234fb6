/*
 * Hits that move the player forward: claiming a level-up, recording a watched region opening and
 * claiming a story task. The level-up answer is the widest, with room for new progress, contracts,
 * factories, shops and league data in one message. The level and story requests let their caller
 * choose whether data consistency is checked before the response arrives, through a flag inherited
 * from the request base. The region request has no such parameter and leaves the flag as the base
 * sets it.
 */
#pragma once

#include "protocol/contracts/ContractsDto.h"
#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/ids/FactoryBuildingId.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/StoryProgressionTaskId.h"
#include "protocol/profile/PlayerDataProgressDto.h"
#include "protocol/shop/PlayerDataDynamicOffersDto.h"

#include <vector>

namespace tramvik {

// Declared only, because the level-up answer holds them in a Nullable; code that reads those
// fields must include the full definitions.
struct CHyperloopDto;
struct CLeagueDto;
struct CPlayerDataLeagueShopDto;
struct CPlayerDataShopSortimentDto;

/// The answer to `CHitClaimLevelRequest`.
struct CHitClaimLevelResponse final : CHitResponse<EHit::ClaimLevelResponse> {
    Nullable<CModifiedDataDto> Currencies;
    // The whole progress record by value and not a difference, so unlike the Nullable fields it
    // cannot be null.
    CPlayerDataProgressDto PlayerProgress;
    CContractItemsDto NewContracts;
    Nullable<CHyperloopDto> Hyperloop;
    std::vector<EFactoryBuildingId> OpenedFactories;
    Nullable<CPlayerDataShopSortimentDto> ShopSortiment;
    Nullable<CLeagueDto> LeagueData;
    Nullable<CPlayerDataLeagueShopDto> NewLeagueShop;
    // The doubled New is part of the name and recurs in the member list.
    std::vector<CPlayerDataDynamicOffersSetDto> NewNewDynamicOffers;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, Currencies, PlayerProgress, NewContracts, Hyperloop, OpenedFactories,
                          ShopSortiment, LeagueData, NewLeagueShop, NewNewDynamicOffers)
};

/// Claims the next level-up.
struct CHitClaimLevelRequest final : CHitRequest<EHit::ClaimLevelRequest, CHitClaimLevelResponse> {
    CHitClaimLevelRequest() = default;
    explicit CHitClaimLevelRequest(bool checkConsistency) {
        // Set in the body because a constructor cannot initialise an inherited member in its
        // initialiser list.
        DoCheckDataConsistencyBeforeResponseArrived = checkConsistency;
    }
};

/// The answer to `CHitRegionSeenRequest`.
struct CHitRegionSeenResponse final : CHitResponse<EHit::RegionSeenResponse> {
    ERegion RegionSeen{};
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, RegionSeen, ModifiedData)
};

/// Records that the player has watched a region's opening.
struct CHitRegionSeenRequest final : CHitRequest<EHit::RegionSeenRequest, CHitRegionSeenResponse> {
    CHitRegionSeenRequest() = default;
    explicit CHitRegionSeenRequest(ERegion regionSeen) : RegionSeen(regionSeen) {}

    ERegion RegionSeen{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, RegionSeen)
};

/// The answer to `CHitClaimStoryProgressionTaskRequest`.
struct CHitClaimStoryProgressionTaskResponse final
    : CHitResponse<EHit::ClaimStoryProgressionTaskResponse, CHitPurchaseResponseBase> {
    // Names a highest completed task, where the request names the one being claimed.
    EStoryProgressionTaskId HighestCompletedStoryProgressionTaskId{};

    TRAMVIK_MEMBERS_AFTER(CHitResponse, HighestCompletedStoryProgressionTaskId)
};

/// Claims the reward of a finished story task.
struct CHitClaimStoryProgressionTaskRequest final
    : CHitRequest<EHit::ClaimStoryProgressionTaskRequest, CHitClaimStoryProgressionTaskResponse> {
    CHitClaimStoryProgressionTaskRequest() = default;
    CHitClaimStoryProgressionTaskRequest(EStoryProgressionTaskId taskId, ERegion region, bool checkConsistency)
        : TaskId(taskId), Region(region) {
        DoCheckDataConsistencyBeforeResponseArrived = checkConsistency;
    }

    EStoryProgressionTaskId TaskId{};
    ERegion Region{}; ///< Whose variant of a regional reward is granted.

    TRAMVIK_MEMBERS_AFTER(CHitRequest, TaskId, Region)
};

} // namespace tramvik
