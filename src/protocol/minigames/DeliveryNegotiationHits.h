/*
 * Sends the two moves of the delivery negotiation, placing materials and taking them back. Both
 * are multi-hit requests that start from one record and take in the records of later requests
 * through `MergeHits`. Placing also carries a single hint slot for the whole request, so its merge
 * has to update that as well as the list. Either answer can bring modified data, but only the one
 * for placing has room for a newly generated tier.
 */
#pragma once

#include "protocol/hits/HitResponse.h"
#include "protocol/hits/MultiHitRequest.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/minigames/DeliveryNegotiationDto.h"

#include <cstdint>
#include <vector>

namespace tramvik {

/// One material placed into a slot.
struct CHitDeliveryNegotiationAssignedMaterialRecord {
    EMaterialId MaterialId{};
    int SlotIndex = 0;
    // Kept in each record, so placements that are merged into one request still have their own
    // times.
    std::int64_t AssignedTimeIsSecs = 0;

    TRAMVIK_MEMBERS(MaterialId, SlotIndex, AssignedTimeIsSecs)
};

/// The answer to `CHitDeliveryNegotiationAttemptAddNewMaterialsRequest`.
struct CHitDeliveryNegotiationAttemptAddNewMaterialsResponse final
    : CHitResponse<EHit::DeliveryNegotiationAttemptAddNewMaterialsResponse> {
    // May be null, so check it before use. It has the same type as the entries of
    // `CDeliveryNegotiationDto::Tiers`.
    Nullable<CDeliveryNegotiationTierDto> NewGeneratedTier;
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, NewGeneratedTier, ModifiedData)
};

/// Places materials. A merged request carries the hint of its last placement.
struct CHitDeliveryNegotiationAttemptAddNewMaterialsRequest final
    : CMultiHitRequest<EHit::DeliveryNegotiationAttemptAddNewMaterialsRequest,
                       CHitDeliveryNegotiationAttemptAddNewMaterialsResponse, 2, EConsistencyCheck::Off> {
    CHitDeliveryNegotiationAttemptAddNewMaterialsRequest() = default;
    // The hint is passed beside the record and not inside it, because it belongs to the request.
    CHitDeliveryNegotiationAttemptAddNewMaterialsRequest(const CHitDeliveryNegotiationAssignedMaterialRecord& record,
                                                         int targetCheckSlotIndex)
        : Records{record}, TargetCheckSlotIndex(targetCheckSlotIndex) {}

    void MergeHits(const CHitRequestBase& later) override;

    std::vector<CHitDeliveryNegotiationAssignedMaterialRecord> Records;
    // One value for all records: merging a request with 5 into one with 2 leaves 5.
    int TargetCheckSlotIndex = 0;

    TRAMVIK_MEMBERS_AFTER(CMultiHitRequest, Records, TargetCheckSlotIndex)
};

/// One material taken back.
struct CHitDeliveryNegotiationReturnAttemptMaterialRecord {
    // Only the material is named; the record does not say which slot it came from.
    EMaterialId MaterialId{};

    TRAMVIK_MEMBERS(MaterialId)
};

/// The answer to `CHitDeliveryNegotiationReturnAttemptMaterialRequest`.
struct CHitDeliveryNegotiationReturnAttemptMaterialResponse final
    : CHitResponse<EHit::DeliveryNegotiationReturnAttemptMaterialResponse> {
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData)
};

/// Takes placed materials back, for a patience point each.
struct CHitDeliveryNegotiationReturnAttemptMaterialRequest final
    : CMultiHitRequest<EHit::DeliveryNegotiationReturnAttemptMaterialRequest,
                       CHitDeliveryNegotiationReturnAttemptMaterialResponse, 2, EConsistencyCheck::Off> {
    CHitDeliveryNegotiationReturnAttemptMaterialRequest() = default;
    explicit CHitDeliveryNegotiationReturnAttemptMaterialRequest(
        const CHitDeliveryNegotiationReturnAttemptMaterialRecord& record)
        : Records{record} {}

    // Joining the lists is enough here, since this request declares no other field that a merge
    // would have to settle.
    void MergeHits(const CHitRequestBase& later) override {
        Append(&CHitDeliveryNegotiationReturnAttemptMaterialRequest::Records, later);
    }

    std::vector<CHitDeliveryNegotiationReturnAttemptMaterialRecord> Records;

    TRAMVIK_MEMBERS_AFTER(CMultiHitRequest, Records)
};

} // namespace tramvik
