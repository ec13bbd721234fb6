#pragma once

#include "config/ConfigLog.h"
#include "platform/base/Exception.h"
#include "platform/base/OrderedMap.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/RewardId.h"

namespace tramvik {

/// The one scale on which designers, and menus that sort rewards, compare currencies, materials and crates.
class CGameDesignKpi {
public:
    static float GetKpi(ECurrency currencyId, int value, float chanceToGet);
    static int GetKpi(EMaterialId materialId, int value, float chanceToGet);
    static float GetKpi(ERewardId crateId, float chanceToGet);
    static float GetKpiSupportBuilding(int boostedCityFieldsAmount, float boostBonus);

    template <class TId> static void AddValue(OrderedMap<TId, int>& totals, TId id, int value) { totals[id] += value; }

    /// Logged as errors, so that totals stand out from the report above them.
    template <class TId> static void OutputValues(const OrderedMap<TId, int>& totals) {
        if (!totals.IsEmpty()) {
            LogConfigError("Total {0}", TypeName(typeid(TId)));
        }
        for (const auto& [id, total] : totals) {
            LogConfigError("[{0}, {1}]", id, total);
        }
    }
};

} // namespace tramvik
