#pragma once

#include "protocol/ids/SpendCurrencySource.h"
#include "sandbox/player/LocalDays.h"
#include "sandbox/server/Turn.h"

#include <algorithm>
#include <span>

namespace tramvik::sandbox {

/// The clock stands between the beginning and the end of a run that was left.
inline bool HasReturnedTo(const CTurn& turn, std::int64_t start, std::int64_t end) {
    // The player's clock may have been a little fast even then.
    constexpr std::int64_t Drift = 3600;
    const std::int64_t time = LatestTime(turn);
    return start <= time + Drift && time < end;
}

/// The end of the run has passed, however wrong the clock has been since it was left.
template <class Run> bool CannotReturn(const CTurn& turn, SLeftRun<Run>& left, std::int64_t end) {
    left.clockJump = std::max(left.clockJump, LatestTime(turn) - turn.player.account.lastActionTime);
    return left.lastActionTime != 0 && LatestTime(turn) - left.clockJump >= end;
}

/// Goes on with the run that was left, and leaves the player's.
template <class Run>
void Exchange(CTurn& turn, Run& run, SLeftRun<Run>& left, std::span<const ECurrency> currencies,
              ESpendCurrencySource source) {
    std::swap(run, left.run);
    left.lastActionTime = turn.player.account.lastActionTime;
    left.clockJump = std::max<std::int64_t>(LatestTime(turn) - left.lastActionTime, 0);
    for (const ECurrency currency : currencies) {
        const int held = std::max(turn.Balance(currency), 0);
        turn.Spend({currency, held}, source);
        turn.Give({currency, std::exchange(left.balances[currency], held)}, source);
    }
}

} // namespace tramvik::sandbox
