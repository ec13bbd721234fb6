#include "sandbox/events/LiveEvents.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/minigames/ConfigStaticLiveEventMiniGameMining.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "platform/base/DateTime.h"
#include "platform/base/Lists.h"
#include "sandbox/passes/Passes.h"
#include "sandbox/player/LeftRuns.h"
#include "sandbox/player/LocalDays.h"
#include "sandbox/player/Records.h"
#include "sandbox/rewards/Seasons.h"
#include "sandbox/server/Feature.h"
#include "sandbox/server/Refusal.h"
#include "sandbox/server/Turn.h"
#include "sandbox/shop/OfferCatalogue.h"

namespace tramvik::sandbox {

namespace {

/// The runs with rewards of their own take turns, a year each. The first run has none in most events.
ELiveEventOrderIndex RunOf(const CConfigStaticLiveEvent& config, std::int64_t calendarTime) {
    using enum ELiveEventOrderIndex;
    constexpr int YearOfSecond = 2026;
    std::vector runs{Second};
    for (const ELiveEventOrderIndex run : {Third, Fourth}) {
        if (!config.PassData.GetItemOverrides(run).empty()) {
            runs.push_back(run);
        }
    }
    const int year = std::max(DateTime::FromUnixSeconds(calendarTime).Year(), YearOfSecond);
    return runs[(year - YearOfSecond) % CountOf(runs)];
}

constexpr ECurrency EventCurrencies[] = {ECurrency::EventToken,
                                         ECurrency::MiniGameSafesHammer,
                                         ECurrency::MiniGameSafesLightning,
                                         ECurrency::MiniGameSafesBomb,
                                         ECurrency::MiniGameSafesDrill,
                                         ECurrency::MiniGameMiningPickaxe,
                                         ECurrency::MiniGameMiningDynamite,
                                         ECurrency::MiniGameMiningDrill};

/// The calendar's days are the player's.
std::int64_t CalendarTime(const CTurn& turn) {
    return turn.now + turn.state.Profile.TimeZoneOffset;
}

ELiveEvent DueEvent(const CTurn& turn) {
    if (turn.Level() < CConfigStaticLiveEvents::EventsUnlockLevel) {
        return ELiveEvent::None;
    }
    return turn.rules.event != ELiveEvent::None ? turn.rules.event
                                                : CConfigStatic::LiveEvents().GetActiveEvent(CalendarTime(turn));
}

void DateEvent(const CTurn& turn, const SYearIndependentData& dates, CPlayerDataLiveEventsDto& event) {
    const std::int64_t offset = turn.state.Profile.TimeZoneOffset;
    const int today = LocalDay(turn, turn.now);
    const bool isForced = turn.rules.event != ELiveEvent::None;
    event.EventUnlockTime = isForced ? LocalMidnight(turn, today) : dates.GetUnlockTime(CalendarTime(turn), offset);
    event.EventLockTime =
        isForced ? LocalMidnight(turn, today + dates.Duration) : dates.GetLockTime(CalendarTime(turn), offset);
    event.EventEndTime = isForced ? LocalMidnight(turn, today + dates.Duration + dates.ShowAfterEnd)
                                  : dates.GetEndTime(CalendarTime(turn), offset);
}

/// It is the one that is due, and not last year's or next year's.
bool IsOn(const CTurn& turn, const CPlayerDataLiveEventsDto& event, ELiveEvent due) {
    if (due == ELiveEvent::None || event.LiveEventId != due) {
        return false;
    }
    // A leap day makes the time before the unlock longer. One that always returns starts when it is due: whatever lies
    // ahead was started by a wrong clock.
    const bool isForced = turn.rules.event != ELiveEvent::None;
    const int daysShownBefore =
        isForced ? 0
                 : RequireRow(CConfigStatic::LiveEvents().GetEventConfig(due), due).DateRange.DaysToShowBeforeStart + 1;
    return turn.now >= event.EventUnlockTime - daysShownBefore * CServerData::SecondsPerDay &&
           turn.now < event.EventEndTime;
}

/// Of two runs of an event, the later one counts, unless that is yet to come.
bool IsNearer(const CTurn& turn, const CPlayerDataLiveEventsDto& run, const CPlayerDataLiveEventsDto& other) {
    const bool hasBegun = turn.now >= run.EventUnlockTime;
    const bool hasOtherBegun = turn.now >= other.EventUnlockTime;
    return hasBegun == hasOtherBegun ? run.EventUnlockTime > other.EventUnlockTime : hasBegun;
}

/// Takes the player's event with all that belongs to it.
SWholeEvent TakeOutEvent(CTurn& turn) {
    SWholeEvent whole{.event = std::exchange(turn.state.LiveEvents, {}),
                      .challengesCompleted =
                          std::exchange(turn.state.Challenges.DesignInfo.Ensure().CompletedEventChallenges, 0),
                      .challengesSet = std::exchange(turn.player.events.eventChallengesSet, 0),
                      .lowestActiveBiome = std::exchange(turn.player.events.lowestActiveBiome, 0)};
    const auto isEvents = [](const CChallengeDto& challenge) { return challenge.Type == EChallengeType::Event; };
    std::ranges::copy_if(turn.state.Challenges.ActiveChallenges, std::back_inserter(whole.challenges), isEvents);
    std::erase_if(turn.state.Challenges.ActiveChallenges, isEvents);
    return whole;
}

using LeftEvent = SLeftRun<SWholeEvent>;

/// Goes on with `next`, and gives what the player had until now.
LeftEvent ExchangeEvents(CTurn& turn, LeftEvent next) {
    LeftEvent left{.run = TakeOutEvent(turn),
                   .balances =
                       ExchangeBalances(turn, next.balances, {EventCurrencies, ESpendCurrencySource::EventPass})};
    left.hasEnded = left.run.event.EventEndTime <= turn.now;
    turn.state.LiveEvents = next.run.event;
    turn.state.Challenges.DesignInfo->CompletedEventChallenges = next.run.challengesCompleted;
    turn.player.events.eventChallengesSet = next.run.challengesSet;
    turn.player.events.lowestActiveBiome = next.run.lowestActiveBiome;
    std::ranges::copy(next.run.challenges, std::back_inserter(turn.state.Challenges.ActiveChallenges));
    return left;
}

/// What the event's crates hold in a run. One without a set of its own has the last that came before.
std::vector<EVehicleId> VehiclesOf(const CConfigStaticLiveEvent& config, ELiveEventOrderIndex run) {
    const std::vector<EVehicleId>* latest = nullptr;
    for (const auto& [setRun, vehicles] : config.AllVehicleSets) {
        latest = setRun <= run ? &vehicles : latest;
    }
    return latest ? *latest : CConfigStatic::Vehicles().GetVehicles(config.EventId);
}

void StartEvent(CTurn& turn, const CConfigStaticLiveEvent& config) {
    CPlayerDataLiveEventsDto& event = turn.state.LiveEvents;
    event.LiveEventId = config.EventId;
    DateEvent(turn, config.DateRange, event);
    const ELiveEventOrderIndex run = RunOf(config, event.EventUnlockTime + turn.state.Profile.TimeZoneOffset);
    event.EventOrderId = run;

    CTransportPassDataDto track =
        NewPassTrack(EBattlePassType::EventPass, ToUnderlying(config.EventId), config.PassData.ExtraRewards);
    for (int tier = 0; tier < config.PassData.RewardsCount(); ++tier) {
        AddPassTier(track, config.PassData.GetFreeItemAt(tier, run), config.PassData.GetPremiumItemAt(tier, run));
    }
    event.TransportPassData = std::move(track);
}

/// What follows from the tables alone. An older version may have read them otherwise.
void DescribeEvent(CPlayerDataLiveEventsDto& event, const CConfigStaticLiveEvent& config) {
    event.Vehicles.Ensure().Vehicles = VehiclesOf(config, event.EventOrderId);
    CEventLeaderboardDto& board = event.Leaderboard.Ensure();
    if (config.Leaderboards.empty()) {
        board = {};
    }
    board.LeaderboardEnabled = !config.Leaderboards.empty();
}

void AnnounceNextEvent(CTurn& turn) {
    CPlayerDataLiveEventsDto& event = turn.state.LiveEvents;
    const std::int64_t offset = turn.state.Profile.TimeZoneOffset;
    const std::int64_t after = std::max(turn.now, event.EventEndTime) + offset;
    const CConfigStaticLiveEvent& next =
        *CConfigStatic::LiveEvents().GetEventConfig(CConfigStatic::LiveEvents().GetCurrentOrNextEvent(after));
    const std::int64_t during =
        next.DateRange.Contains(after) ? after : next.DateRange.GetNextGenerationStartTime(after);
    event.NextLiveEvent = CPlayerDataNextLiveEventDto{next.EventId, next.DateRange.GetUnlockTime(during, offset),
                                                      next.DateRange.GetLockTime(during, offset)};
}

/// Pays what the player's event still owes. One that is yet to come has owed nothing.
void PayOutEvent(CTurn& turn) {
    if (turn.now >= turn.state.LiveEvents.EventUnlockTime) {
        PayOut(turn, ESeason::LiveEvent, EventCurrencies);
    }
}

/// Pays what is owed of those that a leap of the clock had cut short, and that have ended since.
void PayOutLeftEvents(CTurn& turn) {
    for (LeftEvent& left : turn.player.left.liveEvents) {
        if (!left.hasEnded && left.run.event.EventEndTime <= turn.now) {
            LeftEvent own = ExchangeEvents(turn, std::move(left));
            PayOutEvent(turn);
            left = ExchangeEvents(turn, std::move(own));
        }
    }
}

/// The client learns of an event only when it connects, so that is the one moment when it may change.
void FollowEventCalendar(CTurn& turn) {
    const CPlayerDataLiveEventsDto& event = turn.state.LiveEvents;
    std::vector<LeftEvent>& left = turn.player.left.liveEvents;
    const ELiveEvent due = DueEvent(turn);
    const bool goesOn = IsOn(turn, event, due);
    const bool hasEnded = !goesOn && event.LiveEventId != ELiveEvent::None;
    if (hasEnded) {
        PayOutEvent(turn);
    }
    PayOutLeftEvents(turn);
    auto next = left.end();
    for (auto each = left.begin(); each != left.end(); ++each) {
        const CPlayerDataLiveEventsDto& nearest = next == left.end() ? event : next->run.event;
        if (IsOn(turn, each->run.event, due) &&
            ((next == left.end() && !goesOn) || IsNearer(turn, each->run.event, nearest))) {
            next = each;
        }
    }
    if (next != left.end() || hasEnded) {
        LeftEvent own = ExchangeEvents(turn, next == left.end() ? LeftEvent() : TakeOut(left, next));
        if (own.run.event.LiveEventId != ELiveEvent::None) {
            Leave(left, std::move(own));
        }
        // Those of an event that is cut short would bar the next one's from the shop.
        std::erase_if(turn.state.DynamicOffers.OffersSets,
                      [](const auto& offers) { return IsForLiveEvent(offers.OfferType); });
    }
    if (due != ELiveEvent::None) {
        const CConfigStaticLiveEvent& config = RequireRow(CConfigStatic::LiveEvents().GetEventConfig(due), due);
        if (event.LiveEventId != due) {
            StartEvent(turn, config);
        }
        DescribeEvent(turn.state.LiveEvents, config);
    }
    if (turn.Level() >= CConfigStaticLiveEvents::EventsUnlockLevel) {
        AnnounceNextEvent(turn);
    }
}

const FeatureRegistration
    liveEvents({.name = "live events", .stage = EStage::Calendar, .onConnect = FollowEventCalendar});

} // namespace

bool IsEventRunning(const CTurn& turn) {
    const CPlayerDataLiveEventsDto& event = turn.state.LiveEvents;
    return event.LiveEventId != ELiveEvent::None && event.EventUnlockTime <= turn.Time() &&
           turn.Time() < event.EventLockTime;
}

bool IsMiniGameComplete(const CTurn& turn) {
    const CPlayerDataLiveEventsDto& event = turn.state.LiveEvents;
    if (const auto* mine = FindMiniGame<CConfigStaticLiveEventMiniGameMining>(turn); mine && event.MiningMiniGame) {
        return mine->IsTierFull({event.MiningMiniGame->CurrentTier, event.MiningMiniGame->CountGold}, mine->LastTier());
    }
    return event.SafesMiniGame && !event.SafesMiniGame->Tiers.empty() &&
           std::ranges::all_of(event.SafesMiniGame->Tiers, &CSafesMiniGameTierDto::IsCompleted);
}

std::vector<EVehicleId> EventVehicles(const CTurn& turn, ELiveEvent event) {
    const CPlayerDataLiveEventsDto& current = turn.state.LiveEvents;
    if (current.LiveEventId == event && current.Vehicles && !current.Vehicles->Vehicles.empty()) {
        return current.Vehicles->Vehicles;
    }
    const CConfigStaticLiveEvent& config = RequireRow(CConfigStatic::LiveEvents().GetEventConfig(event), event);
    // The latest that has begun, which may have been last year's.
    const std::int64_t today = CalendarTime(turn);
    const std::int64_t start = config.DateRange.GetUnlockTime(today, 0);
    return VehiclesOf(config, RunOf(config, start <= today ? start : start - 365 * CServerData::SecondsPerDay));
}

} // namespace tramvik::sandbox
