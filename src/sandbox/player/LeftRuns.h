#pragma once

#include "protocol/ids/SpendCurrencySource.h"
#include "sandbox/player/LocalDays.h"
#include "sandbox/server/Turn.h"

#include <algorithm>
#include <ranges>
#include <span>

namespace tramvik::sandbox {

/// The clock stands between the beginning and the end of a run that was left.
inline bool HasReturnedTo(const CTurn& turn, std::int64_t start, std::int64_t end) {
    // The player's clock may have been a little fast even then.
    constexpr std::int64_t Drift = 3600;
    const std::int64_t time = LatestTime(turn);
    return start <= time + Drift && time < end;
}

/// In seconds, between two of the latest times that the player was here. The clock may have leapt in it.
inline std::int64_t LongestPause(const CTurn& turn) {
    std::int64_t next = LatestTime(turn);
    std::int64_t longest = std::max<std::int64_t>(next - turn.player.account.lastActionTime, 0);
    for (const std::int64_t end : turn.player.account.endsOfRuns | std::views::reverse) {
        if (end < next) {
            longest = std::max(longest, next - end);
            next = end;
        }
    }
    return longest;
}

/// The end of the run has passed, however wrong the clock may be.
template <class Run> bool CannotReturn(const CTurn& turn, SLeftRun<Run>& left, std::int64_t end) {
    left.clockJump = std::max(left.clockJump, LongestPause(turn));
    return left.lastActionTime != 0 && LatestTime(turn) - left.clockJump >= end;
}

/// Goes on with the run that was left, and leaves the player's.
template <class Run>
void Exchange(CTurn& turn, Run& run, SLeftRun<Run>& left, std::span<const ECurrency> currencies,
              ESpendCurrencySource source) {
    std::swap(run, left.run);
    left.lastActionTime = turn.player.account.lastActionTime;
    left.clockJump = LongestPause(turn);
    for (const ECurrency currency : currencies) {
        const int held = std::max(turn.Balance(currency), 0);
        turn.Spend({currency, held}, source);
        turn.Give({currency, std::exchange(left.balances[currency], held)}, source);
    }
}

} // namespace tramvik::sandbox
