#pragma once

#include "protocol/competition/CompetitionPlayerDto.h"
#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/Region.h"
#include "protocol/league/LeagueDto.h"
#include "protocol/league/PlayerDataLeagueShopDto.h"

#include <string>
#include <vector>

namespace tramvik {

struct CContractsDto;

/// The answer to `CHitClaimFreeLeagueRewardRequest`.
struct CHitClaimFreeLeagueRewardResponse final : CHitResponse<EHit::ClaimFreeLeagueRewardResponse> {
    Nullable<CModifiedDataDto> ModifiedData;
    Nullable<CFreeLeagueRewardsDto> FreeRewards;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData, FreeRewards)
};

/// Claims the league's free reward.
struct CHitClaimFreeLeagueRewardRequest final
    : CHitRequest<EHit::ClaimFreeLeagueRewardRequest, CHitClaimFreeLeagueRewardResponse> {};

/// The answer to `CHitClaimLeagueRewardRequest`.
struct CHitClaimLeagueRewardResponse final : CHitResponse<EHit::ClaimLeagueRewardResponse> {
    Nullable<CModifiedDataDto> ModifiedData; ///< Its `UnseenLeagueData` is the new group.
    Nullable<CContractsDto> ContractsData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData, ContractsData)
};

/// Claims the reward of the ended group and joins the next one.
struct CHitClaimLeagueRewardRequest final
    : CHitRequest<EHit::ClaimLeagueRewardRequest, CHitClaimLeagueRewardResponse, EConsistencyCheck::Off> {
    CHitClaimLeagueRewardRequest() = default;
    explicit CHitClaimLeagueRewardRequest(bool stayInLeaguePurchased) : StayInLeaguePurchased(stayInLeaguePurchased) {}

    bool StayInLeaguePurchased = false; ///< The player paid to keep their rank.

    TRAMVIK_MEMBERS_AFTER(CHitRequest, StayInLeaguePurchased)
};

/// The answer to `CHitGetLeagueResultsRequest`.
struct CHitGetLeagueResultsResponse final : CHitResponse<EHit::GetLeagueResultsResponse> {
    std::vector<CCompetitionPlayerDto> FinalStandings;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, FinalStandings)
};

/// Asks for the final standings of the ended group.
struct CHitGetLeagueResultsRequest final
    : CHitRequest<EHit::GetLeagueResultsRequest, CHitGetLeagueResultsResponse, EConsistencyCheck::Off> {};

/// The answer to `CHitBuyFromLeagueShopRequest`.
struct CHitBuyFromLeagueShopResponse final : CHitResponse<EHit::BuyFromLeagueShopResponse, CHitPurchaseResponseBase> {
    Nullable<CPlayerDataLeagueShopItemDto> NewItemData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, NewItemData)
};

/// Buys an offer of the league shop.
struct CHitBuyFromLeagueShopRequest final : CHitRequest<EHit::BuyFromLeagueShopRequest, CHitBuyFromLeagueShopResponse> {
    CHitBuyFromLeagueShopRequest() = default;
    CHitBuyFromLeagueShopRequest(std::string guid, ERegion overrideRegion)
        : Guid(std::move(guid)), OverrideRegion(overrideRegion) {}

    std::string Guid;
    ERegion OverrideRegion{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, Guid, OverrideRegion)
};

} // namespace tramvik
