/*
 * Pairs requests with answers for rewards that are claimed over time: the screw box, welcome
 * rewards, lucky wheel, special packs and daily login. A request carries what the caller supplies,
 * such as a product, pack, region or seed, and the answer brings data about that reward. Four of
 * the answers build on CHitPurchaseResponseBase; the lucky wheel's does not and has its own
 * ModifiedData field.
 */
#pragma once

#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/ProductId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/SpecialRewardPack.h"
#include "protocol/rewards/DailyRewardsDto.h"
#include "protocol/rewards/LuckyWheelDataDto.h"

namespace tramvik {

// Only declared here, which keeps their headers out of this one. Code that reads the contents of
// ScrewBoxData or ModifiedTasksComplement must include the full definitions itself.
struct CModifiedTasksComplementDto;
struct CStoreScrewBoxDto;

/// The answer to `CClaimScrewBoxRequest`.
struct CClaimScrewBoxResponse final : CHitResponse<EHit::ClaimScrewBoxResponse, CHitPurchaseResponseBase> {
    Nullable<CModifiedDataDto> ModifiedDataDto; ///< The same update as `ModifiedData`.
    Nullable<CStoreScrewBoxDto> ScrewBoxData;
    Nullable<CModifiedTasksComplementDto> ModifiedTasksComplement;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedDataDto, ScrewBoxData, ModifiedTasksComplement)
};

/// Takes the shop's screw box.
struct CClaimScrewBoxRequest final : CHitRequest<EHit::ClaimScrewBoxRequest, CClaimScrewBoxResponse> {
    CClaimScrewBoxRequest() = default;
    explicit CClaimScrewBoxRequest(EProductId screwBoxId) : ScrewBoxId(screwBoxId) {}

    EProductId ScrewBoxId{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, ScrewBoxId)
};

/// The answer to `CClaimDailyRewardRequest`.
struct CClaimDailyRewardResponse final : CHitResponse<EHit::ClaimDailyRewardResponse, CHitPurchaseResponseBase> {
    Nullable<CDailyRewardsDto> DailyRewardsData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, DailyRewardsData)
};

/// Claims the next welcome reward.
struct CClaimDailyRewardRequest final : CHitRequest<EHit::ClaimDailyRewardRequest, CClaimDailyRewardResponse> {
    CClaimDailyRewardRequest() = default;
    // Names no day, so the caller cannot pick which welcome reward it gets. The seed comes before
    // the region, the reverse of CHitClaimDailyLoginRewardRequest.
    CClaimDailyRewardRequest(int rewardGuidSeed, ERegion overrideRegion)
        : RewardGuidSeed(rewardGuidSeed), OverrideRegion(overrideRegion) {}

    int RewardGuidSeed = 0; ///< Seeds a building's id.
    ERegion OverrideRegion{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, RewardGuidSeed, OverrideRegion)
};

/// The answer to `CClaimLuckyWheelRequest`.
struct CClaimLuckyWheelResponse final : CHitResponse<EHit::ClaimLuckyWheelResponse> {
    // Can be null. When present it holds the Seed together with the spin counts, so the wheel and
    // its progress arrive as one.
    Nullable<CLuckyWheelDataDto> WheelDataDto;
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, WheelDataDto, ModifiedData)
};

/// Reports spins of the lucky wheel.
struct CClaimLuckyWheelRequest final : CHitRequest<EHit::ClaimLuckyWheelRequest, CClaimLuckyWheelResponse> {
    CClaimLuckyWheelRequest() = default;
    // The parameters run in the opposite order to the fields, and all three are int, so the
    // compiler cannot catch a mix-up. For example, (3, 2, 10) sets StartSpin to 3, SpinsCount to 2
    // and MaxDailySpins to 10, which reports spins 3 and 4, the fourth and fifth of the day.
    CClaimLuckyWheelRequest(int startSpin, int spinsCount, int maxDailySpins)
        : MaxDailySpins(maxDailySpins), SpinsCount(spinsCount), StartSpin(startSpin) {}

    int MaxDailySpins = 0;
    int SpinsCount = 0;
    int StartSpin = 0; ///< Counted from 0 each day.

    TRAMVIK_MEMBERS_AFTER(CHitRequest, MaxDailySpins, SpinsCount, StartSpin)
};

/// The answer to `CHitClaimSpecialRewardPackRequest`.
struct CHitClaimSpecialRewardPackResponse final
    : CHitResponse<EHit::ClaimSpecialRewardPackResponse, CHitPurchaseResponseBase> {
    // Belongs to the pack in PackId, so read the two together. The request sends no index, only
    // the pack and region.
    int ClaimedIndex = 0;
    ESpecialRewardPack PackId{};

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ClaimedIndex, PackId)
};

/// Claims the next reward of a special pack.
struct CHitClaimSpecialRewardPackRequest final
    : CHitRequest<EHit::ClaimSpecialRewardPackRequest, CHitClaimSpecialRewardPackResponse> {
    CHitClaimSpecialRewardPackRequest() = default;
    CHitClaimSpecialRewardPackRequest(ESpecialRewardPack packId, ERegion region) : PackId(packId), Region(region) {}

    ESpecialRewardPack PackId{};
    ERegion Region{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, PackId, Region)
};

/// The answer to `CHitClaimDailyLoginRewardRequest`.
struct CHitClaimDailyLoginRewardResponse final
    : CHitResponse<EHit::ClaimDailyLoginRewardResponse, CHitPurchaseResponseBase> {
    Nullable<CDailyLoginRewardsDto> DailyLoginRewards;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, DailyLoginRewards)
};

/// Claims the day's login reward.
struct CHitClaimDailyLoginRewardRequest final
    : CHitRequest<EHit::ClaimDailyLoginRewardRequest, CHitClaimDailyLoginRewardResponse, EConsistencyCheck::Off> {
    // Unlike the other requests here, which leave the consistency check at the template's default,
    // this one turns it off.
    CHitClaimDailyLoginRewardRequest() = default;
    CHitClaimDailyLoginRewardRequest(ERegion overrideRegion, int guidGenerationSeed)
        : OverrideRegion(overrideRegion), GuidGenerationSeed(guidGenerationSeed) {}

    ERegion OverrideRegion{};
    // Plays the same part as RewardGuidSeed in the welcome-reward request, under another name.
    int GuidGenerationSeed = 0; ///< Seeds a building's id.

    TRAMVIK_MEMBERS_AFTER(CHitRequest, OverrideRegion, GuidGenerationSeed)
};

} // namespace tramvik
