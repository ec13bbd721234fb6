#pragma once

#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/hits/MultiHitRequest.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/Region.h"
#include "protocol/minigames/SafesMiniGameDto.h"
#include "protocol/values/CurrencyAmount.h"

#include <vector>

namespace tramvik {

/// The answer to `CHitDiscoverSafesMiniGameCellRequest`.
struct CHitDiscoverSafesMiniGameCellResponse final
    : CHitResponse<EHit::DiscoverSafesMiniGameCellResponse, CHitPurchaseResponseBase> {};

/// Reports opened cells and the tools spent on them.
struct CHitDiscoverSafesMiniGameCellRequest final
    : CMultiHitRequest<EHit::DiscoverSafesMiniGameCellRequest, CHitDiscoverSafesMiniGameCellResponse, 3,
                       EConsistencyCheck::Off> {
    CHitDiscoverSafesMiniGameCellRequest() = default;
    /// A booster whose currency is `None` is left out.
    CHitDiscoverSafesMiniGameCellRequest(const CSafesMiniGameCellDataDto& record, SCurrency usedBooster);

    void MergeHits(const CHitRequestBase& later) override;

    std::vector<CSafesMiniGameCellDataDto> Records;
    std::vector<SCurrency> UsedBoosters;

    TRAMVIK_MEMBERS_AFTER(CMultiHitRequest, Records, UsedBoosters)
};

/// The answer to `CHitClaimSafeCellRewardRequest`.
struct CHitClaimSafeCellRewardResponse final : CHitResponse<EHit::ClaimSafeCellRewardResponse> {
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData)
};

/// Claims the reward hidden in a cell.
struct CHitClaimSafeCellRewardRequest final
    : CHitRequest<EHit::ClaimSafeCellRewardRequest, CHitClaimSafeCellRewardResponse, EConsistencyCheck::Off> {
    CHitClaimSafeCellRewardRequest() = default;
    explicit CHitClaimSafeCellRewardRequest(CSafesMiniGameCellDataDto cellDataDto) : CellDataDto(cellDataDto) {}

    CSafesMiniGameCellDataDto CellDataDto;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, CellDataDto)
};

/// The answer to `CHitClaimSafeTierRewardRequest`.
struct CHitClaimSafeTierRewardResponse final
    : CHitResponse<EHit::ClaimSafeTierRewardResponse, CHitPurchaseResponseBase> {};

/// Claims the reward of a solved safe.
struct CHitClaimSafeTierRewardRequest final
    : CHitRequest<EHit::ClaimSafeTierRewardRequest, CHitClaimSafeTierRewardResponse, EConsistencyCheck::Off> {
    CHitClaimSafeTierRewardRequest() = default;
    CHitClaimSafeTierRewardRequest(int tier, ERegion overrideRegion) : Tier(tier), OverrideRegion(overrideRegion) {}

    int Tier = 0;
    ERegion OverrideRegion{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, Tier, OverrideRegion)
};

/// The answer to `CHitMarkSafeAsCompletedRequest`.
struct CHitMarkSafeAsCompletedResponse final : CHitResponse<EHit::MarkSafeAsCompletedResponse> {};

/// Reports that a safe is solved.
struct CHitMarkSafeAsCompletedRequest final
    : CHitRequest<EHit::MarkSafeAsCompletedRequest, CHitMarkSafeAsCompletedResponse, EConsistencyCheck::Off> {
    CHitMarkSafeAsCompletedRequest() = default;
    explicit CHitMarkSafeAsCompletedRequest(int tier) : Tier(tier) {}

    int Tier = 0;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, Tier)
};

/// The answer to `CHitUseSafeBombRequest`.
struct CHitUseSafeBombResponse final : CHitResponse<EHit::UseSafeBombResponse> {
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData)
};

/// Sets off a bomb.
struct CHitUseSafeBombRequest final
    : CHitRequest<EHit::UseSafeBombRequest, CHitUseSafeBombResponse, EConsistencyCheck::Off> {
    CHitUseSafeBombRequest() = default;
    explicit CHitUseSafeBombRequest(std::vector<CSafesMiniGameCellDataDto> affectedCells)
        : AffectedCells(std::move(affectedCells)) {}

    std::vector<CSafesMiniGameCellDataDto> AffectedCells; ///< The bomb's own cell first.

    TRAMVIK_MEMBERS_AFTER(CHitRequest, AffectedCells)
};

} // namespace tramvik
