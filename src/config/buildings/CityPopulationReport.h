#pragma once

#include "config/buildings/CityBuildingType.h"
#include "platform/base/OrderedMap.h"
#include "protocol/ids/Region.h"

namespace tramvik {

struct CConfigStaticCityBuildingItem;

/// Designer report: the population and the mail that the buildings granted in each region can reach.
class CCityPopulationReport {
public:
    explicit CCityPopulationReport(bool withDailyBuildings) : includeDailyBuildings(withDailyBuildings) {}

    void Write(ERegion upToRegion);

private:
    struct SYield {
        int Population = 0;
        int Mail = 0;

        void operator+=(const SYield& other);
    };

    void CountGrantedBuildings();
    void CountDailyBuildings();
    void WriteRegion(ERegion region) const;
    SYield YieldOf(const CConfigStaticCityBuildingItem& building, int count) const;
    int HighestReachableLevel(const CConfigStaticCityBuildingItem& building) const;

    bool includeDailyBuildings;
    int minLevel = 0;
    int maxLevel = 0;
    SYield total;
    SYield withoutHardCurrency;
    OrderedMap<ECityBuildingType, int> buildingsPerType;
};

} // namespace tramvik
