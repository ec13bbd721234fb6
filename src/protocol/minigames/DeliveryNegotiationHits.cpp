/*
 * Merges a later placement request into this one: the records are joined, the hint is replaced.
 */
#include "protocol/minigames/DeliveryNegotiationHits.h"

namespace tramvik {

void CHitDeliveryNegotiationAttemptAddNewMaterialsRequest::MergeHits(const CHitRequestBase& later) {
    using Request = CHitDeliveryNegotiationAttemptAddNewMaterialsRequest;
    Append(&Request::Records, later);
    // Overwrites on purpose, because only the hint of the last placement counts.
    TargetCheckSlotIndex = dynamic_cast<const Request&>(later).TargetCheckSlotIndex;
}

} // namespace tramvik
