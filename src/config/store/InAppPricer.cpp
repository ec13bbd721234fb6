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
    if (const std::string* storeId = inApps.Find(id)) {
        return *storeId;
    }
    LogConfigError("Nenasel jsem price ID {0} v konfigu", id);
    return std::nullopt;
}

} // namespace tramvik
