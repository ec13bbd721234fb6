/*
 * Keeps one store product id per price tier: AddPrices files the server's list, and GetPrice looks
 * a tier up in it.
 */
#include "config/store/InAppPricer.h"

#include "config/ConfigLog.h"
#include "protocol/shop/InAppProductsDto.h"

namespace tramvik {

void CInAppPricer::AddPrices(const std::vector<CInAppProductDto>& prices) {
    for (const CInAppProductDto& price : prices) {
        inApps.TryAdd(price.Id, price.StoreId);
    }
}

std::optional<std::string> CInAppPricer::GetPrice(EInAppPrice id) const {
    // Find points into the map, so the caller gets its own copy of the string.
    if (const std::string* storeId = inApps.Find(id)) {
        return *storeId;
    }
    LogConfigError("The server gave no store id for the price {0}, so it cannot be shown or paid", id);
    return std::nullopt;
}

} // namespace tramvik
