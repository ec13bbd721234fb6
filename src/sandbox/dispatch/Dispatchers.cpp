#include "sandbox/dispatch/Dispatchers.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/logistics/ConfigStaticDispatchers.h"
#include "sandbox/progress/StoryTasks.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

namespace {

bool HasExpired(const CDispatcherItemDto& dispatcher, std::int64_t time) {
    return dispatcher.ExpirationTime > 0 && time >= dispatcher.ExpirationTime;
}

} // namespace

void HireDispatcher(CTurn& turn, EDispatcher id, std::int64_t seconds) {
    CDispatcherItemDto* held = FindBy(turn.state.Dispatchers, &CDispatcherItemDto::Id, id);
    if (!held) {
        turn.state.Dispatchers.push_back(
            {.Id = id, .ExpirationTime = seconds == ForGood ? ForGood : turn.Time() + seconds});
    } else if (seconds == ForGood ||
               RequireRow(CConfigStatic::Dispatchers()[id], id).type != EDispatcherType::TimeLimited) {
        held->ExpirationTime = ForGood;
    } else if (held->ExpirationTime != ForGood) {
        held->ExpirationTime = std::max(held->ExpirationTime, turn.Time()) + seconds;
    }
    if (held && !IsOnTrip(*held, turn.Time())) {
        Release(*held);
    }
    ReviewStoryTasks(turn);
}

bool OwnsDispatcher(const CTurn& turn, EDispatcher id) {
    const CDispatcherItemDto* held = FindBy(turn.state.Dispatchers, &CDispatcherItemDto::Id, id);
    return held && !HasExpired(*held, turn.Time());
}

bool IsOnTrip(const CDispatcherItemDto& dispatcher, std::int64_t time) {
    return dispatcher.Status == EDispatcherStatus::GoForMaterial ||
           (dispatcher.Status == EDispatcherStatus::GoForContract && time < dispatcher.CompletionTime);
}

void Release(CDispatcherItemDto& dispatcher) {
    dispatcher = {.Id = dispatcher.Id, .ExpirationTime = dispatcher.ExpirationTime};
}

void EndArrivedDeliveries(CTurn& turn) {
    for (CDispatcherItemDto& dispatcher : turn.state.Dispatchers) {
        if (!IsOnTrip(dispatcher, turn.Time())) {
            Release(dispatcher);
        }
    }
}

} // namespace tramvik::sandbox
