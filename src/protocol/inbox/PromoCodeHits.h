/*
 * Carries a promotion code through two exchanges: one asks for its reward and state, the other
 * claims it. Both answers report an `EPromoCodeState`. Only the info request passes
 * `EConsistencyCheck::Off`; the claim leaves that argument at its default.
 */
#pragma once

#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/PromoCodeState.h"
#include "protocol/ids/RewardId.h"
#include "protocol/values/CurrencyAmount.h"

#include <string>
#include <vector>

namespace tramvik {

/// What a promotion code gives.
struct CPromoCodeRewardDto {
    std::vector<SCurrency> Currencies;
    std::vector<ERewardId> RewardIds;

    TRAMVIK_MEMBERS(Currencies, RewardIds)
};

/// The answer to `CHitGetPromoCodeInfoRequest`.
struct CHitGetPromoCodeInfoResponse final : CHitResponse<EHit::GetPromoCodeInfoResponse> {
    // Null is distinct from a reward whose two lists are empty, so check before reading.
    Nullable<CPromoCodeRewardDto> Reward;
    // Starts as `None` (0), not `Invalid` (3), until a verdict is set.
    EPromoCodeState PromoCodeState{};

    TRAMVIK_MEMBERS_AFTER(CHitResponse, Reward, PromoCodeState)
};

/// Asks what a code gives, without using it.
struct CHitGetPromoCodeInfoRequest final
    : CHitRequest<EHit::GetPromoCodeInfoRequest, CHitGetPromoCodeInfoResponse, EConsistencyCheck::Off> {
    CHitGetPromoCodeInfoRequest() = default;
    // Stores the text unchanged, so the caller must lower-case it first: "ABC" has to arrive as
    // "abc".
    explicit CHitGetPromoCodeInfoRequest(std::string promoCode) : PromoCode(std::move(promoCode)) {}

    std::string PromoCode; ///< In lower case.

    TRAMVIK_MEMBERS_AFTER(CHitRequest, PromoCode)
};

/// The answer to `CHitClaimPromoCodeRequest`.
struct CHitClaimPromoCodeResponse final : CHitResponse<EHit::ClaimPromoCodeResponse, CHitPurchaseResponseBase> {
    EPromoCodeState PromoCodeState{};

    TRAMVIK_MEMBERS_AFTER(CHitResponse, PromoCodeState)
};

/// Uses a code.
struct CHitClaimPromoCodeRequest final : CHitRequest<EHit::ClaimPromoCodeRequest, CHitClaimPromoCodeResponse> {
    CHitClaimPromoCodeRequest() = default;
    // Does no lower-casing either; `explicit` keeps a bare string from silently becoming a claim.
    explicit CHitClaimPromoCodeRequest(std::string promoCode) : PromoCode(std::move(promoCode)) {}

    std::string PromoCode; ///< In lower case.

    TRAMVIK_MEMBERS_AFTER(CHitRequest, PromoCode)
};

} // namespace tramvik
