#include "sandbox/account/PaidTimes.h"

#include "protocol/values/ServerData.h"
#include "sandbox/account/Dates.h"
#include "sandbox/player/Player.h"

#include <algorithm>

namespace tramvik::sandbox {

namespace {

/// By the name of what is paid for. Whoever was hired for good has none.
std::map<std::string, std::int64_t*> EndsOf(CTransportUserInfoDto& state) {
    std::map<std::string, std::int64_t*> ends;
    const auto add = [&ends](const std::string& name, std::int64_t& end) {
        if (end > 0) {
            ends[name] = &end;
        }
    };
    for (CDispatcherItemDto& dispatcher : state.Dispatchers) {
        add(EnumName(dispatcher.Id), dispatcher.ExpirationTime);
    }
    if (state.StandaloneMiniGames.DeliveryNegotiation) {
        for (auto& booster : state.StandaloneMiniGames.DeliveryNegotiation->ActiveBoosters) {
            add(EnumName(booster.Id), booster.FinishTime);
        }
    }
    if (state.Profile.PremiumSupport) {
        add("PremiumSupport", state.Profile.PremiumSupport->EndTime);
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

/// The next one keeps what it had of it.
void ForgetOldest(std::vector<SPaidTime>& times) {
    const std::int64_t end = times.front().begin + times.front().seconds;
    times.erase(times.begin());
    times.front().seconds += std::max<std::int64_t>(end - times.front().begin, 0);
}

void AddUntil(std::int64_t end, std::vector<SPaidTime>& times, const SAccountBook& account) {
    constexpr int MostTimes = 10;
    std::int64_t begin = std::min(account.lastActionTime, end);
    if (times.empty() && end >= EarliestRightTime) {
        // It was held before the clock fell years behind.
        begin = std::max(begin, EarliestRightTime);
    }
    times.push_back({.seconds = end - std::max(EndOf(times), begin), .begin = begin, .begins = {begin}});
    if (account.clockRepair.laterTime > begin) {
        times.back().begins.push_back(account.clockRepair.laterTime);
    }
    if (CountOf(times) > MostTimes) {
        ForgetOldest(times);
    }
}

/// Sets when each began by the clock that shows `now`, and gives when the last one ends.
std::int64_t Begin(std::vector<SPaidTime>& times, std::int64_t now) {
    std::int64_t end = 0;
    for (SPaidTime& time : times) {
        std::vector<std::int64_t>& begins = time.begins;
        if (time.begin < EarliestRightTime) {
            begins = {now};
        }
        auto later = std::ranges::upper_bound(begins, now + CServerData::TimeValidationToleranceInSecs);
        if (later == begins.begin()) {
            later = std::next(begins.insert(later, now));
        }
        time.begin = *std::prev(later);
        end = std::max(end, time.begin) + time.seconds;
        if (end <= now) {
            // It is used up, and does not begin again.
            begins.erase(later, begins.end());
        }
    }
    return end;
}

} // namespace

void NotePaidTimes(SPlayer& player) {
    for (const auto& [name, end] : EndsOf(player.state)) {
        std::vector<SPaidTime>& times = player.account.paidTimes[name];
        if (*end < EndOf(times)) {
            times.clear();
        }
        if (*end != EndOf(times)) {
            AddUntil(*end, times, player.account);
        }
    }
}

void BeginPaidTimes(SPlayer& player, std::int64_t now) {
    for (const auto& [name, end] : EndsOf(player.state)) {
        *end = Begin(player.account.paidTimes[name], now);
    }
}

} // namespace tramvik::sandbox
