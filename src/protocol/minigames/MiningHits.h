/*
 * Carries the actions of the mining game: digging cells, claiming the different rewards and moving
 * on to new biomes. Digging is the only multi-hit request among them; its records gather in one
 * list through `MergeHits`, while the others are sent as single requests. A record describes one
 * touched cell, so a single dig may bring several of them. The gold count and tier stand beside
 * the list and apply to the request as a whole.
 */
#pragma once

#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/hits/MultiHitRequest.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/MiningCellType.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"
#include "protocol/minigames/MiningMiniGameDto.h"
#include "protocol/values/Int2.h"

#include <vector>

namespace tramvik {

/// One cell that a dig touched.
struct CHitClaimMiningSlotRecord {
    EMiningCellType Type{};
    // A dig that touches three cells therefore names its tool once, and adding up the records does
    // not count it three times.
    ECurrency UsedCurrency{}; ///< The tool spent, on a dig's first record only.
    // Read together with `BiomeIndex`; `CHitClaimMiningCellVideoRewardRequest` names a cell by the
    // same pair.
    SInt2 Position;
    int BiomeIndex = 0;
    bool IsGolden = false;
    int GenerationGoldSeed = 0;
    int Durability = 0; ///< After the dig.
    // Belongs to this cell's record, whereas `CountGold` is held once for the request.
    int CountAddedGold = 0;
    ERewardId GeneratedVideoRewardId{};

    TRAMVIK_MEMBERS(Type, UsedCurrency, Position, BiomeIndex, IsGolden, GenerationGoldSeed, Durability, CountAddedGold,
                    GeneratedVideoRewardId)
};

/// The answer to `CHitClaimMiningSlotRequest`.
struct CHitClaimMiningSlotResponse final : CHitResponse<EHit::ClaimMiniGameMiningSlotResponse> {
    Nullable<CModifiedDataDto> ModifiedData;
    int CurrentTier = 0;
    int CountGold = 0;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData, CurrentTier, CountGold)
};

/// Digs cells. A merged request keeps the gold and tier of its first dig.
struct CHitClaimMiningSlotRequest final
    : CMultiHitRequest<EHit::ClaimMiniGameMiningSlotRequest, CHitClaimMiningSlotResponse, 3, EConsistencyCheck::Off> {
    CHitClaimMiningSlotRequest() = default;
    // For a dig with a single record; the overload below takes a whole list.
    CHitClaimMiningSlotRequest(const CHitClaimMiningSlotRecord& record, int countGold, int currentTier)
        : Records{record}, CountGold(countGold), CurrentTier(currentTier) {}
    // Takes the list by value and moves it in. Its order matters, because the tool spent is on the
    // first record of a dig. `countGold` and `currentTier` are both `int`, so swapped arguments
    // would compile unnoticed.
    CHitClaimMiningSlotRequest(std::vector<CHitClaimMiningSlotRecord> records, int countGold, int currentTier)
        : Records(std::move(records)), CountGold(countGold), CurrentTier(currentTier) {}

    // Passes on only `Records`. With a `CountGold` of 10 here and 14 in `later`, the merged
    // request still says 10.
    void MergeHits(const CHitRequestBase& later) override { Append(&CHitClaimMiningSlotRequest::Records, later); }

    std::vector<CHitClaimMiningSlotRecord> Records;
    int CountGold = 0;
    int CurrentTier = 0;

    TRAMVIK_MEMBERS_AFTER(CMultiHitRequest, Records, CountGold, CurrentTier)
};

/// The answer to `CHitClaimMiningGoldRewardRequest`.
struct CHitClaimMiningGoldRewardResponse final : CHitResponse<EHit::ClaimMiniGameMiningGoldRewardResponse> {};

/// Claims a biome's gold reward.
struct CHitClaimMiningGoldRewardRequest final : CHitRequest<EHit::ClaimMiniGameMiningGoldRewardRequest,
                                                            CHitClaimMiningGoldRewardResponse, EConsistencyCheck::Off> {
    CHitClaimMiningGoldRewardRequest() = default;
    // Both parameters are `int`, so the compiler does not catch a swap: the biome comes first,
    // then the gold.
    CHitClaimMiningGoldRewardRequest(int biomeIndex, int countAddedGold)
        : BiomeIndex(biomeIndex), CountAddedGold(countAddedGold) {}

    int BiomeIndex = 0;
    int CountAddedGold = 0;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, BiomeIndex, CountAddedGold)
};

/// The answer to `CHitClaimMiningCellVideoRewardRequest`.
struct CHitClaimMiningCellVideoRewardResponse final : CHitResponse<EHit::ClaimMiningCellVideoRewardResponse> {
    // May be null, so a reader has to check it before use.
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData)
};

/// Claims a cell's reward for an advert.
struct CHitClaimMiningCellVideoRewardRequest final
    : CHitRequest<EHit::ClaimMiningCellVideoRewardRequest, CHitClaimMiningCellVideoRewardResponse,
                  EConsistencyCheck::Off> {
    CHitClaimMiningCellVideoRewardRequest() = default;
    // The position alone does not say which biome is meant, so the index is passed with it.
    CHitClaimMiningCellVideoRewardRequest(int biomeIndex, SInt2 position)
        : BiomeIndex(biomeIndex), Position(position) {}

    int BiomeIndex = 0;
    SInt2 Position;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, BiomeIndex, Position)
};

/// The answer to `CHitClaimMiningRewardTierRequest`.
struct CHitClaimMiningRewardTierResponse final
    : CHitResponse<EHit::ClaimMiningRewardTierResponse, CHitPurchaseResponseBase> {};

/// Claims a reward tier.
struct CHitClaimMiningRewardTierRequest final
    : CHitRequest<EHit::ClaimMiningRewardTierRequest, CHitClaimMiningRewardTierResponse, EConsistencyCheck::Off> {
    CHitClaimMiningRewardTierRequest() = default;
    // The region is sent as in the shop and trade center purchases, whose answers also build on
    // `CHitPurchaseResponseBase`.
    CHitClaimMiningRewardTierRequest(int rewardTier, ERegion overrideRegion)
        : RewardTier(rewardTier), OverrideRegion(overrideRegion) {}

    int RewardTier = 0;
    ERegion OverrideRegion{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, RewardTier, OverrideRegion)
};

/// The answer to `CHitMiningBiomesReorganizationRequest`.
struct CHitMiningBiomesReorganizationResponse final : CHitResponse<EHit::BiomesReorganizationResponse> {
    // Because of such repeats, a receiver that simply appended this list could hold a biome twice.
    std::vector<CMiningMiniGameBiomeDto> NewBiomes; ///< May repeat biomes that the client holds.

    TRAMVIK_MEMBERS_AFTER(CHitResponse, NewBiomes)
};

/// Leaves finished biomes behind and asks for new ones.
struct CHitMiningBiomesReorganizationRequest final
    : CHitRequest<EHit::BiomesReorganizationRequest, CHitMiningBiomesReorganizationResponse, EConsistencyCheck::Off> {
    CHitMiningBiomesReorganizationRequest() = default;
    // Explicit, so that a plain `int` does not turn into a request unasked.
    explicit CHitMiningBiomesReorganizationRequest(int newLowestActiveBiomeIndex)
        : NewLowestActiveBiomeIndex(newLowestActiveBiomeIndex) {}

    // The lowest index that stays active: with 3, the biomes below 3 are left behind.
    int NewLowestActiveBiomeIndex = 0;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, NewLowestActiveBiomeIndex)
};

} // namespace tramvik
