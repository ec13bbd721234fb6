#pragma once

#include "config/ConfigStatic.h"
#include "config/bonuses/ConfigStaticBoosters.h"
#include "platform/base/Lists.h"
#include "sandbox/server/Turn.h"

#include <optional>

namespace tramvik::sandbox {

/// The value of a bonus while the player's weekend event grants it, its last second included. `T` is the type of its
/// row.
template <class T> std::optional<T> WeekendBonus(const CTurn& turn, EWeekendEventBonus bonus, std::int64_t time) {
    const CWeekendMiniEventDto& event = turn.state.WeekendMiniEvent;
    const bool running = event.EventId != EWeekendEventId::None && event.StartTime <= time && time <= event.EndTime;
    const auto* row = CConfigStatic::Boosters().GetBonus<T>(bonus);
    return running && row && Contains(event.ActiveBonuses, bonus) ? std::optional(row->Value) : std::nullopt;
}

template <class T> std::optional<T> WeekendBonus(const CTurn& turn, EWeekendEventBonus bonus) {
    return WeekendBonus<T>(turn, bonus, turn.Time());
}

} // namespace tramvik::sandbox
