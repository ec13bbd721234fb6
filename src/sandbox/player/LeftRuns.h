#pragma once

#include "protocol/ids/SpendCurrencySource.h"
#include "sandbox/player/Player.h"
#include "sandbox/server/Turn.h"

#include <span>

namespace tramvik::sandbox {

/// What goes and comes back with the runs of one kind.
struct SRunCurrencies {
    std::span<const ECurrency> ids;
    ESpendCurrencySource source{};
};

/// Keeps the run for a clock that returns to it. Three that have ended are enough, but one that was cut short is still
/// owed what was won in it.
template <class Run> void Leave(std::vector<SLeftRun<Run>>& left, SLeftRun<Run> run) {
    constexpr int MostEnded = 3;
    constexpr int Most = 10;
    left.push_back(std::move(run));
    if (std::ranges::count(left, true, &SLeftRun<Run>::hasEnded) > MostEnded) {
        left.erase(std::ranges::find(left, true, &SLeftRun<Run>::hasEnded));
    } else if (left.size() > Most) {
        left.erase(left.begin());
    }
}

template <class Run>
SLeftRun<Run> TakeOut(std::vector<SLeftRun<Run>>& left, typename std::vector<SLeftRun<Run>>::iterator run) {
    SLeftRun<Run> taken = std::move(*run);
    left.erase(run);
    return taken;
}

/// Gives the player what belongs to the run that they go on with, and what belonged to the other one.
inline std::map<ECurrency, int> ExchangeBalances(CTurn& turn, std::map<ECurrency, int> next,
                                                 const SRunCurrencies& currencies) {
    std::map<ECurrency, int> balances;
    for (const ECurrency currency : currencies.ids) {
        balances[currency] = std::max(turn.Balance(currency), 0);
        turn.Spend({currency, balances[currency]}, currencies.source);
        turn.Give({currency, next[currency]}, currencies.source);
    }
    return balances;
}

} // namespace tramvik::sandbox
