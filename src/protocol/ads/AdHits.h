#pragma once

#include "protocol/ads/OfferWallDto.h"
#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/ids/Hit.h"

#include <string>

namespace tramvik {

/// The answer to `CHitOfferWallClaimRequest`.
struct CHitOfferWallClaimResponse final : CHitResponse<EHit::ClaimOfferWallResponse> {
    Nullable<CModifiedDataDto> ModifiedDataDto;
    Nullable<COfferWallDto> NewOfferWallDataDto;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedDataDto, NewOfferWallDataDto)
};

/// Claims the first waiting offerwall reward.
struct CHitOfferWallClaimRequest final : CHitRequest<EHit::ClaimOfferWallRequest, CHitOfferWallClaimResponse> {
    CHitOfferWallClaimRequest() = default;
    explicit CHitOfferWallClaimRequest(std::string eventId) : EventId(std::move(eventId)) {}

    std::string EventId;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, EventId)
};

/// The answer to `CHitAdSeenRequest`.
struct CHitAdSeenResponse final : CHitResponse<EHit::AdSeenResponse> {};

/// Reports the revenue of an advert watched to its end.
struct CHitAdSeenRequest final : CHitRequest<EHit::AdSeenRequest, CHitAdSeenResponse, EConsistencyCheck::Off> {
    CHitAdSeenRequest() = default;
    explicit CHitAdSeenRequest(double revenue) : Revenue(revenue) {}

    double Revenue = 0;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, Revenue)
};

} // namespace tramvik
