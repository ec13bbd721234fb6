#pragma once

#include "platform/base/OrderedMap.h"

namespace tramvik {

/// Scales a price by the player's A/B group. Group 0 pays the plain price.
class CConfigStaticAbTestingAdjustablePriceByPercent {
public:
    void RegisterPrice(int abValue, float percentValue);
    /// Halves round to the even neighbour. An unknown group is logged and pays the plain price.
    int Convert(int priceValue, int abValue) const;

private:
    OrderedMap<int, float> percentPricesMap{{0, 1.0f}};
};

/// The hard-currency prices that are under an A/B test.
class CConfigStaticRemoteAbTestingValues {
public:
    CConfigStaticRemoteAbTestingValues();

    CConfigStaticAbTestingAdjustablePriceByPercent BuyMaterialItemPricePercent;
    CConfigStaticAbTestingAdjustablePriceByPercent BuySpecialMaterialItemPricePercent;
};

} // namespace tramvik
