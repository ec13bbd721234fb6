#pragma once

#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/ids/Hit.h"
#include "protocol/logistics/HyperloopDto.h"

namespace tramvik {

/// The answer to `CHitActivateHyperloopRequest`.
struct CHitActivateHyperloopResponse final : CHitResponse<EHit::ActivateHyperloopResponse> {
    Nullable<CHyperloopDto> Data;
    Nullable<CModifiedDataDto> ModifiedDataDto;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, Data, ModifiedDataDto)
};

/// Starts the next hyperloop task.
struct CHitActivateHyperloopRequest final : CHitRequest<EHit::ActivateHyperloopRequest, CHitActivateHyperloopResponse> {
    CHitActivateHyperloopRequest() = default;
    CHitActivateHyperloopRequest(bool isSpeedUpped, bool checkConsistency) : IsSpeedUpped(isSpeedUpped) {
        DoCheckDataConsistencyBeforeResponseArrived = checkConsistency;
    }

    bool IsSpeedUpped = false; ///< The player paid to start early.

    TRAMVIK_MEMBERS_AFTER(CHitRequest, IsSpeedUpped)
};

/// The answer to `CHitClaimHyperloopRequest`.
struct CHitClaimHyperloopResponse final : CHitResponse<EHit::ClaimHyperloopResponse> {
    Nullable<CHyperloopDto> HyperloopData;
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, HyperloopData, ModifiedData)
};

/// Delivers the task's materials for its reward, or skips the task.
struct CHitClaimHyperloopRequest final : CHitRequest<EHit::ClaimHyperloopRequest, CHitClaimHyperloopResponse> {
    CHitClaimHyperloopRequest() = default;
    explicit CHitClaimHyperloopRequest(bool skipHyperloop) : SkipHyperloop(skipHyperloop) {}

    bool SkipHyperloop = false;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, SkipHyperloop)
};

} // namespace tramvik
