/*
 * Carries trade center purchases and the reveal of trade offers. A purchase is a single request
 * that names one offer, and its flag says which of the two offer lists to look in. A reveal is a
 * multi-hit request: it starts with one record and takes in the records of later reveals through
 * `MergeHits`.
 */
#pragma once

#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/hits/MultiHitRequest.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/Region.h"
#include "protocol/logistics/TradeCenterDto.h"

#include <string>
#include <vector>

namespace tramvik {

/// The answer to `CHitBuyFromTradeCenterRequest`.
struct CHitBuyFromTradeCenterResponse final : CHitResponse<EHit::BuyFromTradeCenterResponse, CHitPurchaseResponseBase> {
    // May be null, so a reader has to check it before use.
    Nullable<CTradeCenterOfferDto> ModifiedOffer;
    bool IsTradeOffer = false;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedOffer, IsTradeOffer)
};

/// Buys an offer of the trade center.
struct CHitBuyFromTradeCenterRequest final
    : CHitRequest<EHit::BuyFromTradeCenterRequest, CHitBuyFromTradeCenterResponse> {
    CHitBuyFromTradeCenterRequest() = default;
    // `guid` is taken by value and moved into the field, which spares a second copy of the string.
    CHitBuyFromTradeCenterRequest(std::string guid, ERegion overrideRegion, bool isTradeOffer)
        : Guid(std::move(guid)), OverrideRegion(overrideRegion), IsTradeOffer(isTradeOffer) {}

    std::string Guid;
    ERegion OverrideRegion{};
    bool IsTradeOffer = false; ///< `Guid` is among `TradeOffers`, not `Offers`.

    TRAMVIK_MEMBERS_AFTER(CHitRequest, Guid, OverrideRegion, IsTradeOffer)
};

/// One trade offer revealed.
struct CHitTradeOfferSeenRecord {
    std::string OfferGuid;

    TRAMVIK_MEMBERS(OfferGuid)
};

/// The answer to `CHitTraderOfferSeenRequest`.
struct CHitTraderOfferSeenResponse final : CHitResponse<EHit::TradeOfferSeenResponse> {
    // Spelled `ModifiedDataDto`, where many other answers say `ModifiedData`; the declaration and
    // the member list below must agree on it.
    Nullable<CModifiedDataDto> ModifiedDataDto;
    int AllClearedSpecialOffers = 0;
    std::vector<std::string> ClearedOffers;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedDataDto, AllClearedSpecialOffers, ClearedOffers)
};

/// Reveals trade offers.
struct CHitTraderOfferSeenRequest final
    : CMultiHitRequest<EHit::TradeOfferSeenRequest, CHitTraderOfferSeenResponse, 4> {
    CHitTraderOfferSeenRequest() = default;
    explicit CHitTraderOfferSeenRequest(const CHitTradeOfferSeenRecord& record) : Records{record} {}

    // The member pointer tells `Append` which list to fill from `later`, so `later` has to be a
    // request of this type as well.
    void MergeHits(const CHitRequestBase& later) override { Append(&CHitTraderOfferSeenRequest::Records, later); }

    std::vector<CHitTradeOfferSeenRecord> Records;

    TRAMVIK_MEMBERS_AFTER(CMultiHitRequest, Records)
};

} // namespace tramvik
