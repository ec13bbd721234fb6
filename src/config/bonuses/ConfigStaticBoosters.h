#pragma once

#include "platform/base/OrderedMap.h"
#include "protocol/ids/Dispatcher.h"
#include "protocol/ids/WeekendEventBonus.h"

#include <variant>

namespace tramvik {

template <class T> struct CWeekendMiniEventBonusValue {
    EWeekendEventBonus Id = EWeekendEventBonus::None;
    T Value{};
};

/// The size of each bonus that a weekend mini-event can grant.
class CConfigStaticBoosters {
public:
    static constexpr int CooldownOfDiscardAdPlacementWhileFasterDiscardRunning = 600; ///< seconds

    CConfigStaticBoosters();

    /// Null when the bonus has no row, or holds another type than `T` (int, float or EDispatcher).
    template <class T> const CWeekendMiniEventBonusValue<T>* GetBonus(EWeekendEventBonus id) const {
        return std::get_if<CWeekendMiniEventBonusValue<T>>(weekendBonuses.Find(id));
    }

private:
    using Bonus = std::variant<CWeekendMiniEventBonusValue<int>, CWeekendMiniEventBonusValue<float>,
                               CWeekendMiniEventBonusValue<EDispatcher>>;

    template <class T> void AddWeekendMiniEventBonus(EWeekendEventBonus id, T value);

    OrderedMap<EWeekendEventBonus, Bonus> weekendBonuses;
};

} // namespace tramvik
