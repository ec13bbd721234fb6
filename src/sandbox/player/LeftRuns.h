#pragma once

#include "protocol/ids/SpendCurrencySource.h"
#include "sandbox/player/LocalDays.h"
#include "sandbox/server/Turn.h"

#include <algorithm>
#include <span>

namespace tramvik::sandbox {

/// The clock had jumped ahead when the run was left, and has come back.
template <class Run> bool HasReturnedTo(const CTurn& turn, const SLeftRun<Run>& left) {
    // The player's clock may have been a little fast even then.
    constexpr std::int64_t Drift = 3600;
    return left.lastActionTime != 0 && left.lastActionTime <= LatestTime(turn) + Drift;
}

/// Goes on with the run that was left, and leaves the player's.
template <class Run>
void Exchange(CTurn& turn, Run& run, SLeftRun<Run>& left, std::span<const ECurrency> currencies,
              ESpendCurrencySource source) {
    std::swap(run, left.run);
    left.lastActionTime = turn.player.account.lastActionTime;
    for (const ECurrency currency : currencies) {
        const int held = std::max(turn.Balance(currency), 0);
        turn.Spend({currency, held}, source);
        turn.Give({currency, std::exchange(left.balances[currency], held)}, source);
    }
}

inline void SpendAll(CTurn& turn, std::span<const ECurrency> currencies, ESpendCurrencySource source) {
    for (const ECurrency currency : currencies) {
        turn.Spend({currency, std::max(turn.Balance(currency), 0)}, source);
    }
}

} // namespace tramvik::sandbox
