#pragma once

#include "config/materials/SpecialItemType.h"
#include "platform/base/OrderedMap.h"
#include "protocol/ids/AdType.h"

namespace tramvik {

struct CAdConfig {
    int maxDailyCount = -1; ///< -1 for no limit
    int delayBetweenAdsInSecs = 0;
};

/// How often a rewarded ad may be watched at each placement.
class CConfigStaticAds {
public:
    CConfigStaticAds();

    const CAdConfig* operator[](EAdType adType) const { return db.Find(adType); }
    std::vector<EAdType> AllAdTypes() const { return db.Keys(); }
    /// The ad that grants one special item of the type, or None.
    static EAdType GetAdForSpecialItem(ESpecialItemType itemType);

private:
    OrderedMap<EAdType, CAdConfig> db;
};

} // namespace tramvik
