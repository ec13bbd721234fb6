#pragma once

#include "protocol/shop/ShopHits.h"

namespace tramvik::sandbox {

class CTurn;

/// Sells the dynamic offer that the request names, however it is paid.
void BuyOffer(CTurn& turn, const CValidatePurchaseRequest& request, CValidatePurchaseResponse& response);

} // namespace tramvik::sandbox
