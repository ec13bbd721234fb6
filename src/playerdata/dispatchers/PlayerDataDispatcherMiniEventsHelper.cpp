#include "playerdata/dispatchers/PlayerDataDispatcherMiniEventsHelper.h"

#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"

namespace tramvik {

bool CPlayerDataDispatcherMiniEventsHelper::TryGetTravelDuration(int& duration) const {
    const std::optional<int> bonus = weekendEvents->GetEventBonus<int>(EWeekendEventBonus::FasterMailDelivery);
    duration = bonus.value_or(0);
    return bonus.has_value();
}

} // namespace tramvik
