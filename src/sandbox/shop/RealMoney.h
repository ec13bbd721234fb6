#pragma once

#include "protocol/ids/InAppPrice.h"
#include "protocol/shop/ShopHits.h"

namespace tramvik {

class CProductStore;
} // namespace tramvik

namespace tramvik::sandbox {

class CTurn;

int DollarsOf(EInAppPrice price);
/// Refuses a request that comes without a payment of that price. Whether the store took any money is not asked.
void BookPayment(CTurn& turn, const CValidatePurchaseRequest& request, EInAppPrice price, EProductId product,
                 ESpendCurrencySource source, CValidatePurchaseResponse& response);
/// A pack or a pass of the shop's table.
void BuyStoreProduct(CTurn& turn, const CProductStore& product, const CValidatePurchaseRequest& request,
                     CValidatePurchaseResponse& response);

} // namespace tramvik::sandbox
