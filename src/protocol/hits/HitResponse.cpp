/*
 * Gives base responses their type; `CHitResponse` then overwrites it and sets `Error` to `Ok`.
 */
#include "protocol/hits/HitResponse.h"

#include "protocol/ids/Hit.h"
#include "protocol/rewards/PlayerQueuedRewardsDto.h"
#include "protocol/state/ModifiedDataDto.h"

namespace tramvik {

CHitResponseBase::CHitResponseBase() {
    // `Error` stays `None` here.
    Hit = EHit::BaseResponse;
}

CHitPurchaseResponseBase::CHitPurchaseResponseBase() {
    Hit = EHit::PurchaseResponseBase;
}

} // namespace tramvik
