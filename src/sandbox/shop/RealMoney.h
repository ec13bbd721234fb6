#pragma once

#include "protocol/ids/InAppPrice.h"
#include "protocol/shop/ShopHits.h"

namespace tramvik {

class CProductStore;
} // namespace tramvik

namespace tramvik::sandbox {

class CTurn;

/// Books a payment that nobody made: the sandbox takes no money.
void BookPayment(CTurn& turn, EInAppPrice price, EProductId product, ESpendCurrencySource source,
                 CValidatePurchaseResponse& response);
/// A pack or a pass of the shop's table.
void BuyStoreProduct(CTurn& turn, const CProductStore& product, const CValidatePurchaseRequest& request,
                     CValidatePurchaseResponse& response);

} // namespace tramvik::sandbox
