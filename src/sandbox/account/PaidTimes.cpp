#include "sandbox/account/PaidTimes.h"

#include "protocol/values/ServerData.h"
#include "sandbox/account/Dates.h"
#include "sandbox/player/Player.h"
#include "sandbox/server/Feature.h"
#include "sandbox/server/Turn.h"

#include <algorithm>

namespace tramvik::sandbox {

namespace {

/// By the name of what is paid for. Whoever was hired for good has none.
using Ends = std::map<std::string, std::int64_t*>;

void AddEnd(Ends& ends, const std::string& name, std::int64_t& end) {
    if (end > 0) {
        ends[name] = &end;
    }
}

Ends EndsOfBoosters(CTransportUserInfoDto& state) {
    Ends ends;
    if (state.StandaloneMiniGames.DeliveryNegotiation) {
        for (auto& booster : state.StandaloneMiniGames.DeliveryNegotiation->ActiveBoosters) {
            AddEnd(ends, EnumName(booster.Id), booster.FinishTime);
        }
    }
    return ends;
}

Ends EndsOf(CTransportUserInfoDto& state) {
    Ends ends = EndsOfBoosters(state);
    for (CDispatcherItemDto& dispatcher : state.Dispatchers) {
        AddEnd(ends, EnumName(dispatcher.Id), dispatcher.ExpirationTime);
    }
    if (state.Profile.PremiumSupport) {
        AddEnd(ends, "PremiumSupport", state.Profile.PremiumSupport->EndTime);
    }
    if (state.League) {
        AddEnd(ends, state.League->LeagueGuid, state.League->LeagueEndTime);
    }
    return ends;
}

/// Each time begins when the one before it ends, or when it was bought if that was later.
std::int64_t EndOf(const std::vector<SPaidTime>& times) {
    std::int64_t end = 0;
    for (const SPaidTime& time : times) {
        end = std::max(end, time.begin) + time.seconds;
    }
    return end;
}

/// Makes one of two that follow each other without a gap. If none do, the oldest has been used up.
void JoinTwo(std::vector<SPaidTime>& times) {
    const auto first = std::ranges::adjacent_find(
        times, [](const SPaidTime& time, const SPaidTime& next) { return time.begin + time.seconds >= next.begin; });
    if (first == times.end()) {
        times.erase(times.begin());
    } else {
        first->seconds += std::next(first)->seconds;
        times.erase(std::next(first));
    }
}

void NoteRun(SAccountBook& account) {
    constexpr int MostRuns = 10;
    if (account.lastActionTime == 0) {
        return;
    }
    std::vector<std::int64_t>& ends = account.endsOfRuns;
    const std::int64_t end = std::max(account.lastActionTime, EarliestRightTime);
    ends.insert(std::ranges::upper_bound(ends, end), end);
    if (CountOf(ends) > MostRuns) {
        ends.erase(ends.begin());
    }
}

void AddUntil(std::int64_t end, std::vector<SPaidTime>& times, std::int64_t begin, const SAccountBook& account) {
    constexpr int MostTimes = 10;
    if (times.empty() && end >= EarliestRightTime) {
        // It was held before the clock fell years behind.
        begin = std::max(begin, EarliestRightTime);
    }
    times.push_back({end - std::max(EndOf(times), begin), begin, {begin}, account.endsOfRuns});
    if (CountOf(times) > MostTimes) {
        JoinTwo(times);
    }
}

/// 0 if there is none.
std::int64_t LatestBy(std::int64_t time, const std::vector<std::int64_t>& dates) {
    const auto later = std::ranges::upper_bound(dates, time);
    return later == dates.begin() ? 0 : *std::prev(later);
}

/// Sets when each began by the clock that shows `now`, and gives when the last one ends.
std::int64_t Begin(std::vector<SPaidTime>& times, std::int64_t lastActionTime, std::int64_t now) {
    constexpr std::int64_t LongestPause = 7 * CServerData::SecondsPerDay;
    const std::int64_t latest = now + CServerData::TimeValidationToleranceInSecs;
    std::int64_t end = 0;
    for (SPaidTime& time : times) {
        time.begin = LatestBy(latest, time.begins);
        if (const std::int64_t run = LatestBy(latest, time.runsBefore); time.begin == 0 || time.begin < run) {
            // By this clock it was bought since that run, and nobody knows when.
            time.begin = std::max(now, run);
            time.begins.insert(std::ranges::upper_bound(time.begins, time.begin), time.begin);
        }
        end = std::max(end, time.begin) + time.seconds;
        if (lastActionTime < end && end <= now && now < lastActionTime + LongestPause) {
            // It was used up without a leap of the clock, and does not begin again.
            const auto isLater = [latest](std::int64_t date) { return date > latest; };
            std::erase_if(time.begins, isLater);
            std::erase_if(time.runsBefore, isLater);
        }
    }
    return end;
}

/// Notes what has been paid for at `time`.
void NoteNewTimes(SPlayer& player, std::int64_t time) {
    for (const auto& [name, end] : EndsOf(player.state)) {
        std::vector<SPaidTime>& times = player.account.paidTimes[name];
        if (*end < EndOf(times)) {
            times.clear();
        }
        if (*end != EndOf(times)) {
            AddUntil(*end, times, time, player.account);
        }
    }
}

void SetEnds(SPlayer& player, const Ends& ends, std::int64_t now) {
    for (const auto& [name, end] : ends) {
        *end = Begin(player.account.paidTimes[name], player.account.lastActionTime, now);
    }
}

/// The clock may leap before the next start.
const FeatureRegistration paidTimes({.name = "paid times",
                                     .onAnswered = [](CTurn& turn) { NoteNewTimes(turn.player, turn.Time()); }});

} // namespace

void NotePaidTimes(SPlayer& player) {
    NoteRun(player.account);
    NoteNewTimes(player, player.account.lastActionTime);
}

void BeginPaidTimes(SPlayer& player, std::int64_t now) {
    SetEnds(player, EndsOf(player.state), now);
}

void BeginBoosters(SPlayer& player, std::int64_t now) {
    if (now >= EarliestRightTime) {
        SetEnds(player, EndsOfBoosters(player.state), now);
    }
}

} // namespace tramvik::sandbox
