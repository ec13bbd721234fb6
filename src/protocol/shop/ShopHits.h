#pragma once

#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/hits/MultiHitRequest.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/ProductId.h"
#include "protocol/ids/QuickOfferTrigger.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/SpendCurrencySource.h"
#include "protocol/shop/PlayerPurchasesInfoDto.h"

#include <optional>
#include <string>
#include <vector>

namespace tramvik {

struct CPremiumPassDataDto;
struct CPremiumSupportEligibilityDto;

/// What is being bought: a product or a dynamic offer.
struct CAppSpecificPurchaseDataDto {
    EProductId ProductId{}; ///< `None` for a dynamic offer.
    std::optional<std::string> DynamicOfferId;
    EProductId InternalProductId{}; ///< What the purchase is booked under.

    TRAMVIK_MEMBERS(ProductId, DynamicOfferId, InternalProductId)
};

/// The store's record of a real-money payment. The server grants each transaction once, however often it is sent.
struct CGlobalPurchaseDataDto {
    std::string TransactionId;
    std::string ProductId; ///< The store's id.

    TRAMVIK_MEMBERS(TransactionId, ProductId)
};

/// The product of a real-money purchase, for analytics.
struct CProductDataDto {
    ESpendCurrencySource SpendMoneySource{};
    std::string ProductId; ///< The store's id.
    EProductId SourceProductId{};
    bool IsTestPlayer = false;

    TRAMVIK_MEMBERS(SpendMoneySource, ProductId, SourceProductId, IsTestPlayer)
};

/// The answer to `CValidatePurchaseRequest`.
struct CValidatePurchaseResponse final : CHitResponse<EHit::ValidatePurchaseResponse, CHitPurchaseResponseBase> {
    Nullable<CPremiumPassDataDto> PremiumPassDataDto; ///< When a pass was bought.
    int AllCratesOpenedByKeyCount = 0;
    Nullable<CProductDataDto> ProductData; ///< When real money was paid.
    Nullable<CPlayerPurchasesInfoDto> PurchasesInfo;
    Nullable<CPremiumSupportEligibilityDto> PremiumSupportEligibility;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, PremiumPassDataDto, AllCratesOpenedByKeyCount, ProductData, PurchasesInfo,
                          PremiumSupportEligibility)
};

/// Buys any product or offer, however it is paid.
struct CValidatePurchaseRequest final : CHitRequest<EHit::ValidatePurchaseRequest, CValidatePurchaseResponse,
                                                    EConsistencyCheck::On, CHitPurchaseRequestBase> {
    CValidatePurchaseRequest() = default;
    CValidatePurchaseRequest(CAppSpecificPurchaseDataDto appPurchaseData, ERegion overrideRegion, bool checkConsistency,
                             int rewardGenerationSeed)
        : RewardGenerationSeed(rewardGenerationSeed), AppPurchaseData(std::move(appPurchaseData)) {
        OverrideRegion = overrideRegion;
        DoCheckDataConsistencyBeforeResponseArrived = checkConsistency;
    }

    int RewardGenerationSeed = 0; ///< Seeds a building's id, else -1.
    CAppSpecificPurchaseDataDto AppPurchaseData;
    Nullable<CGlobalPurchaseDataDto> GlobalPurchaseData; ///< When real money was paid.

    TRAMVIK_MEMBERS_AFTER(CHitRequest, RewardGenerationSeed, AppPurchaseData, GlobalPurchaseData)
};

/// One special offer revealed.
struct CHitSpecialOfferSeenRecord {
    std::string OfferGuid;

    TRAMVIK_MEMBERS(OfferGuid)
};

/// The answer to `CHitSpecialOfferSeenRequest`.
struct CHitSpecialOfferSeenResponse final : CHitResponse<EHit::SpecialOfferSeenResponse> {
    Nullable<CModifiedDataDto> ModifiedDataDto;
    int AllClearedSpecialOffers = 0;
    std::vector<std::string> ClearedOffers;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedDataDto, AllClearedSpecialOffers, ClearedOffers)
};

/// Reveals special offers.
struct CHitSpecialOfferSeenRequest final
    : CMultiHitRequest<EHit::SpecialOfferSeenRequest, CHitSpecialOfferSeenResponse, 4> {
    CHitSpecialOfferSeenRequest() = default;
    explicit CHitSpecialOfferSeenRequest(const CHitSpecialOfferSeenRecord& record) : Records{record} {}

    void MergeHits(const CHitRequestBase& later) override { Append(&CHitSpecialOfferSeenRequest::Records, later); }

    std::vector<CHitSpecialOfferSeenRecord> Records;

    TRAMVIK_MEMBERS_AFTER(CMultiHitRequest, Records)
};

/// The answer to `CHitCurrencyExchangeRequest`.
struct CHitCurrencyExchangeResponse final : CHitResponse<EHit::CurrencyExchangeResponse> {
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData)
};

/// Buys soft currency for hard currency.
struct CHitCurrencyExchangeRequest final : CHitRequest<EHit::CurrencyExchangeRequest, CHitCurrencyExchangeResponse> {
    CHitCurrencyExchangeRequest() = default;
    explicit CHitCurrencyExchangeRequest(int amount) : Amount(amount) {}

    int Amount = 0; ///< Of soft currency.

    TRAMVIK_MEMBERS_AFTER(CHitRequest, Amount)
};

/// The answer to `CHitGetQuickOfferRequest`.
struct CHitGetQuickOfferResponse final : CHitResponse<EHit::GetQuickOfferResponse> {
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData)
};

/// Asks for an offer that suits a situation.
struct CHitGetQuickOfferRequest final : CHitRequest<EHit::GetQuickOfferRequest, CHitGetQuickOfferResponse> {
    CHitGetQuickOfferRequest() = default;
    explicit CHitGetQuickOfferRequest(EQuickOfferTrigger trigger) : Trigger(trigger) {}

    EQuickOfferTrigger Trigger{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, Trigger)
};

} // namespace tramvik
