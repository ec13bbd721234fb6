#pragma once

#include "platform/base/Ref.h"

namespace tramvik {

class CPlayerDataWeekendMiniEventManager;

/// What the running weekend event changes about trips.
class CPlayerDataDispatcherMiniEventsHelper {
public:
    CPlayerDataDispatcherMiniEventsHelper() = default;
    explicit CPlayerDataDispatcherMiniEventsHelper(Ref<CPlayerDataWeekendMiniEventManager> manager)
        : weekendEvents(std::move(manager)) {}

    /// The seconds that stand in for every contract's own travel time; false and 0 without the bonus.
    bool TryGetTravelDuration(int& duration) const;

private:
    Ref<CPlayerDataWeekendMiniEventManager> weekendEvents;
};

} // namespace tramvik
