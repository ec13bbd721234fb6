#pragma once

#include "sandbox/account/Dates.h"
#include "sandbox/player/LeftRuns.h"
#include "sandbox/player/LocalDays.h"
#include "sandbox/rewards/Seasons.h"

#include <limits>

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
        }
        if (IsOver()) {
            GoOn();
        }
        EndEarlier();
        seasons.latest = time;
    }

private:
    using Left = SLeftRun<Season>;

    static constexpr std::int64_t Day = CServerData::SecondsPerDay;
    /// The clock may have been a little fast.
    static constexpr std::int64_t Drift = 3600;

    bool IsOver() const { return rules.end(season) <= time; }

    /// By the calendar, or because the player had it then.
    bool IsOfThisTime(const Left& left) const {
        return (left.begin <= time && time < rules.end(left.run)) || (left.since <= time && time < left.until);
    }

    bool WasAwayFor(int days) const { return time - lastSeen > days * Day; }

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
        // It may be the clock that was away, and leapt over the earlier end.
        const bool mayBeLeap = IsOver() && WasAwayFor(13);
        const bool isNear = end <= time + (mayBeLeap ? 3 : 1) * length;
        if (WasAwayFor(2) && time < end && (isNear || (mayBeLeap && !isSettled))) {
            LastUntil(std::exchange(seasons.fullEnd, 0));
        }
    }

    /// If the clock was wrong more than once, several may have been begun for one time. The last one counts.
    auto FindOfThisTime() {
        const auto found = std::find_if(seasons.left.rbegin(), seasons.left.rend(),
                                        [&](const Left& left) { return IsOfThisTime(left); });
        return found == seasons.left.rend() ? seasons.left.end() : std::prev(found.base());
    }

    /// The first of those whose time has yet to come. To repeat is to give one that was played to its end.
    auto FindNext(bool mayRepeat, std::int64_t before = std::numeric_limits<std::int64_t>::max()) {
        auto next = seasons.left.end();
        for (auto left = seasons.left.begin(); left != seasons.left.end(); ++left) {
            const bool isRepeat = left->hasEnded && !left->wasLeaptOver;
            if (left->begin > time && left->begin < before && (mayRepeat || !isRepeat)) {
                next = left;
                before = left->begin;
            }
        }
        return next;
    }

    void GoBack() {
        auto next = FindOfThisTime();
        if (next == seasons.left.end() && rules.end(season) != 0) {
            // Whoever has settled keeps this one, rather than repeat another: the clock may well be right at last.
            next = FindNext(!isSettled, seasons.since);
        }
        if (next != seasons.left.end()) {
            GoOnWith(TakeOut(seasons.left, next));
        }
        seasons.since = time;
    }

    /// It is one of a time that is far ahead. Should the clock return there, it has its own end again.
    void EndEarlier() {
        if (const std::int64_t end = rules.end(season); end > time + 2 * length) {
            BeginNow();
            // When the clock leaps again at once, this end is only the one that the first leap gave it.
            if (seasons.fullEnd == 0 || isSettled) {
                seasons.fullEnd = end;
            }
        }
    }

    void GoOn() {
        const bool hasSeason = rules.end(season) != 0;
        if (hasSeason) {
            rules.payOut(turn);
        }
        auto next = FindOfThisTime();
        if (next == seasons.left.end() && hasSeason) {
            next = FindNext(true);
        }
        const bool isNew = next == seasons.left.end();
        const bool isBeforeItsTime = isNew || next->begin > time + 2 * Day;
        GoOnWith(isNew ? Left{.run = rules.next(turn)} : TakeOut(seasons.left, next));
        if (const std::int64_t end = rules.end(season); isBeforeItsTime && end != 0) {
            BeginNow();
            seasons.fullEnd = isNew ? 0 : end;
        }
    }

    void GoOnWith(Left next) {
        next.since = seasons.since;
        next.until = rules.end(season);
        if (seasons.fullEnd > 0 && (!IsOver() || seasons.fullEnd <= time)) {
            LastUntil(seasons.fullEnd);
        }
        next.hasEnded = IsOver();
        next.wasLeaptOver = next.hasEnded && rules.end(season) - lastSeen > 3 * Day;
        next.begin = rules.end(season) - length;
        Exchange(next);
        seasons.since = time;
        seasons.fullEnd = 0;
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
    /// The latest action may already be dated by a clock that was set right in the open game.
    const std::int64_t lastSeen = std::min(seasons.latest, turn.player.account.lastActionTime);
    /// By its latest day, the player had had the season for a week.
    const bool isSettled = seasons.latest >= seasons.since + 7 * Day;
};

} // namespace tramvik::sandbox
