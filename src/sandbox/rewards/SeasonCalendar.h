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
        PayOutLeft();
        ReturnToFullEnd();
        if (seasons.since > time + Drift) {
            GoBack();
        } else if (!IsOver() && WasAwayFor(2) && time > seasons.since + 2 * Day && IsBeforeItsTime()) {
            // Two errors in a row: this one was begun because of the first, and went on with the second.
            ReturnTo(FindOfThisTime([](const Left& left) { return !left.hasEnded || left.wasLeaptOver; }));
        }
        if (IsOver()) {
            GoOn();
        }
        EndEarlier();
        std::erase_if(seasons.left, [&](const Left& left) {
            // Its time has come again, and is another's.
            const bool mayReturn = left.wasLeaptOver && IsBeforeItsTime();
            return left.hasEnded && left.begin <= time && IsOfThisTime(left) && !mayReturn;
        });
    }

private:
    using Left = SLeftRun<Season>;

    static constexpr std::int64_t Day = CServerData::SecondsPerDay;
    /// The clock may have been a little fast.
    static constexpr std::int64_t Drift = 3600;

    bool IsOver() const { return rules.end(season) <= time; }

    /// A clock that was ahead had begun it, so it can wait.
    bool IsBeforeItsTime() const {
        return !seasons.isSettled && std::max(rules.end(season), seasons.fullEnd) > time + length + Drift;
    }

    bool IsOfThisTime(const Left& left) const { return left.begin <= time + Drift && time < rules.end(left.run); }

    /// For so long, some two weeks, that the clock may well have leapt. Whoever was away gets at most some more days.
    bool WasAwayForLong() const { return WasAwayFor(13); }

    bool WasAwayFor(int days) const { return time - turn.player.account.lastActionTime > days * Day; }

    void LastUntil(std::int64_t end) { rules.move(season, end - rules.end(season)); }

    void BeginNow() { LastUntil(LocalMidnight(turn, LocalDay(turn, time) + rules.days)); }

    void Exchange(Left& other) {
        std::swap(season, other.run);
        other.balances = ExchangeBalances(turn, other.balances, rules.currencies);
    }

    /// Those that were cut short, and have ended since.
    void PayOutLeft() {
        for (Left& left : seasons.left) {
            if (!left.hasEnded && rules.end(left.run) <= time) {
                Exchange(left);
                rules.payOut(turn);
                Exchange(left);
                left.hasEnded = true;
            }
        }
    }

    /// Its own time has come. Whoever plays on until its earlier end has had all of it.
    void ReturnToFullEnd() {
        const std::int64_t end = seasons.fullEnd;
        // Further ahead, it was the clock that had begun it too late.
        const bool mayBeLate = IsOver() && WasAwayForLong() && FindOfThisTime() == seasons.left.end();
        if (WasAwayFor(2) && time < end && end <= time + (mayBeLate ? 2 : 1) * length) {
            LastUntil(std::exchange(seasons.fullEnd, 0));
        }
    }

    /// If the clock was wrong more than once, several may have been begun for one time. The last one counts.
    auto FindOfThisTime(bool (*isWanted)(const Left&) = [](const Left&) { return true; }) {
        const auto found = std::find_if(seasons.left.rbegin(), seasons.left.rend(),
                                        [&](const Left& left) { return IsOfThisTime(left) && isWanted(left); });
        return found == seasons.left.rend() ? seasons.left.end() : std::prev(found.base());
    }

    void GoBack() {
        ReturnTo(FindOfThisTime());
        seasons.since = time;
    }

    void ReturnTo(typename std::vector<Left>::iterator next) {
        if (next != seasons.left.end()) {
            GoOnWith(TakeOut(seasons.left, next));
        }
    }

    /// Of those that were cut short.
    auto FindNext() {
        const auto next = std::ranges::min_element(
            seasons.left, {}, [](const Left& left) { return std::pair(left.hasEnded, left.begin); });
        return next != seasons.left.end() && next->hasEnded ? seasons.left.end() : next;
    }

    /// It is one of a time that is far ahead. Should the clock return there, it has its own end again.
    void EndEarlier() {
        if (const std::int64_t end = rules.end(season); end > time + 2 * length) {
            BeginNow();
            seasons.fullEnd = std::exchange(seasons.isSettled, false) ? end : std::max(seasons.fullEnd, end);
        }
    }

    void GoOn() {
        const bool hasSeason = rules.end(season) != 0;
        if (hasSeason) {
            rules.payOut(turn);
        }
        auto next = FindOfThisTime([](const Left& left) { return !left.hasEnded; });
        if (next == seasons.left.end()) {
            next = FindOfThisTime();
        }
        if (next == seasons.left.end() && hasSeason) {
            next = FindNext();
        }
        const bool isNew = next == seasons.left.end();
        const bool isBeforeItsTime = isNew || next->begin > time + Drift;
        GoOnWith(isNew ? Left{.run = rules.next(turn)} : TakeOut(seasons.left, next));
        if (const std::int64_t end = rules.end(season); isBeforeItsTime && end != 0) {
            BeginNow();
            // One that the player has had before gets its own end back.
            seasons.fullEnd = isNew ? 0 : end;
            seasons.isSettled = !isNew;
        }
    }

    void GoOnWith(Left next) {
        // A clock that was behind may have ended it before its time, though not by years.
        const bool mayReturn = !seasons.isSettled && WasAwayForLong() && seasons.fullEnd <= time + 5 * length;
        if (seasons.fullEnd > 0 && (!IsOver() || seasons.fullEnd <= time || mayReturn)) {
            LastUntil(seasons.fullEnd);
        }
        next.hasEnded = IsOver();
        next.wasLeaptOver = next.hasEnded && rules.end(season) - turn.player.account.lastActionTime > 2 * Day;
        next.begin = std::min(seasons.since, rules.end(season) - length);
        Exchange(next);
        seasons.since = time;
        seasons.fullEnd = 0;
        seasons.isSettled = false;
        if (rules.end(next.run) != 0) {
            Leave(seasons.left, std::move(next));
        }
    }

    CTurn& turn;
    const SSeasonRules<Season>& rules;
    Season& season;
    SSeasons<Season>& seasons;
    const std::int64_t time = LatestTime(turn);
    const std::int64_t length = rules.days * Day;
};

} // namespace tramvik::sandbox
