#pragma once

#include "sandbox/account/Dates.h"
#include "sandbox/player/LeftRuns.h"
#include "sandbox/player/LocalDays.h"
#include "sandbox/rewards/Seasons.h"

namespace tramvik::sandbox {

/// How the seasons of one kind follow each other.
template <class Season> struct SSeasonRules {
    int days = 0;
    SRunCurrencies currencies;
    void (*payOut)(CTurn&) = nullptr;
    std::int64_t (*end)(const Season&) = nullptr; ///< 0 if it is none.
    void (*move)(Season&, std::int64_t seconds) = nullptr;
    Season (*next)(CTurn&) = nullptr; ///< With any end, or none.
};

/// Later than any that the player has had.
template <class Season> int NextSeasonId(const Season& season, const SSeasons<Season>& seasons) {
    int latest = season.SeasonId;
    for (const SLeftRun<Season>& left : seasons.left) {
        latest = std::max(latest, left.run.SeasonId);
    }
    return latest + 1;
}

/// Gives the player the season of this time. Nobody can tell a clock that leaps from a player who was away, so each
/// season keeps its time, and goes on when the clock returns to that. The one that this cuts short comes afterwards.
template <class Season> class CSeasonCalendar {
public:
    CSeasonCalendar(CTurn& turn, const SSeasonRules<Season>& rules, Season& season, SSeasons<Season>& seasons)
        : turn(turn), rules(rules), season(season), seasons(seasons) {}

    void Follow() {
        // Years before the game was made, a clock says nothing.
        if (time < EarliestRightTime && !IsOver()) {
            return;
        }
        ReturnToFullEnd();
        if (seasons.begin > time + Drift) {
            GoBack();
        }
        if (IsOver()) {
            GoOn();
        }
    }

private:
    using Left = std::vector<SLeftRun<Season>>;

    /// The clock may have been a little fast.
    static constexpr std::int64_t Drift = 3600;

    bool IsOver() const { return rules.end(season) <= time; }

    /// After so long the clock may well have leapt. Whoever was away gets at most some more days of a season.
    bool WasAwayForLong() const { return time - turn.player.account.lastActionTime > 14 * CServerData::SecondsPerDay; }

    void LastUntil(std::int64_t end) { rules.move(season, end - rules.end(season)); }

    /// Its own time has come.
    void ReturnToFullEnd() {
        const std::int64_t end = seasons.fullEnd;
        // Further ahead, it was the clock that had begun it too late.
        const std::int64_t latest = time + (IsOver() && WasAwayForLong() ? 2 : 1) * length;
        if (time < end && end <= latest) {
            LastUntil(end);
            seasons.begin = end - length;
            seasons.fullEnd = 0;
        }
    }

    typename Left::iterator FindOfThisTime(bool mayHaveEnded) {
        return std::ranges::find_if(seasons.left, [&](const SLeftRun<Season>& left) {
            return left.begin <= time + Drift && time < rules.end(left.run) && (mayHaveEnded || !left.hasEnded);
        });
    }

    void GoBack() {
        if (const auto found = FindOfThisTime(true); found != seasons.left.end()) {
            return Exchange(TakeOut(seasons.left, found));
        }
        seasons.begin = time;
        if (const std::int64_t end = rules.end(season); end > time + 2 * length) {
            BeginNow();
            seasons.fullEnd = end;
        }
    }

    void GoOn() {
        while (IsOver()) {
            if (rules.end(season) != 0) {
                rules.payOut(turn);
            }
            auto next = FindOfThisTime(WasAwayForLong());
            if (next == seasons.left.end()) {
                next = std::ranges::find(seasons.left, false, &SLeftRun<Season>::hasEnded);
            }
            if (next == seasons.left.end()) {
                Exchange({.run = rules.next(turn), .begin = time});
                if (rules.end(season) != 0) {
                    BeginNow();
                }
                return;
            }
            const bool isBeforeItsTime = next->begin > time + Drift;
            Exchange(TakeOut(seasons.left, next));
            if (isBeforeItsTime) {
                BeginNow();
            }
        }
    }

    void BeginNow() {
        LastUntil(LocalMidnight(turn, LocalDay(turn, time) + rules.days));
        seasons.begin = time;
    }

    void Exchange(SLeftRun<Season> next) {
        if (seasons.fullEnd > 0 && (!IsOver() || seasons.fullEnd <= time)) {
            LastUntil(seasons.fullEnd);
            seasons.begin = seasons.fullEnd - length;
        }
        SLeftRun<Season> left{season, seasons.begin, IsOver(), ExchangeBalances(turn, next.balances, rules.currencies)};
        if (rules.end(season) != 0) {
            Leave(seasons.left, std::move(left));
        }
        season = std::move(next.run);
        seasons.begin = next.begin;
        seasons.fullEnd = 0;
    }

    CTurn& turn;
    const SSeasonRules<Season>& rules;
    Season& season;
    SSeasons<Season>& seasons;
    const std::int64_t time = LatestTime(turn);
    const std::int64_t length = rules.days * CServerData::SecondsPerDay;
};

} // namespace tramvik::sandbox
