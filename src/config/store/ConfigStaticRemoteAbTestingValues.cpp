/*
 * Holds a price multiplier per A/B group and applies it to whole-number prices; both tested prices
 * register group 1 at 1.2 and group 2 at 1.5, beside the built-in group 0.
 */
#include "config/store/ConfigStaticRemoteAbTestingValues.h"

#include "config/ConfigLog.h"
#include "platform/base/Numeric.h"

namespace tramvik {

void CConfigStaticAbTestingAdjustablePriceByPercent::RegisterPrice(int abValue, float percentValue) {
    percentPricesMap.Add(abValue, percentValue);
}

int CConfigStaticAbTestingAdjustablePriceByPercent::Convert(int priceValue, int abValue) const {
    const float* multiplier = percentPricesMap.Find(abValue);
    if (!multiplier) {
        LogConfigError("The price test has no variant {0}; the price stays as it is", abValue);
        return priceValue;
    }
    // In group 2 a price of 3 becomes 4.5 and rounds to 4, while 5 becomes 7.5 and rounds to 8.
    return RoundHalfEvenToInt(*multiplier * static_cast<float>(priceValue));
}

CConfigStaticRemoteAbTestingValues::CConfigStaticRemoteAbTestingValues() {
    BuyMaterialItemPricePercent.RegisterPrice(1, 1.2f);
    BuyMaterialItemPricePercent.RegisterPrice(2, 1.5f);
    BuySpecialMaterialItemPricePercent.RegisterPrice(1, 1.2f);
    BuySpecialMaterialItemPricePercent.RegisterPrice(2, 1.5f);
}

} // namespace tramvik
