/*
 * Holds the calendar of live events and answers what kind an event is, which one is running and
 * what its challenges pay. The constructor takes the finished list from the catalogue, then
 * gathers the rewards of the events into one set; after that the queries only read.
 * GetCurrentOrNextEvent() builds on GetActiveEvent() and looks ahead only in a gap.
 */
#include "config/liveevents/ConfigStaticLiveEvents.h"

#include "config/TableLookup.h"
#include "config/liveevents/LiveEventCatalogue.h"
#include "platform/base/Lists.h"

namespace tramvik {

namespace {

constexpr int EventTokensPerDifficultyStep = 25;

} // namespace

CConfigStaticLiveEvents::CConfigStaticLiveEvents() : events(catalogue::MakeEvents()) {
    for (const CConfigStaticLiveEvent& event : events) {
        for (const ERewardId rewardId : event.AllRewards()) {
            // Several events have no crate and bring the same `None`, so the set has to accept
            // repeats.
            allEventRewards.Add(rewardId);
        }
    }
}

const CConfigStaticLiveEvent* CConfigStaticLiveEvents::GetEventConfig(ELiveEvent liveEventId) const {
    return FindRow(events, &CConfigStaticLiveEvent::EventId, liveEventId);
}

ELiveEventType CConfigStaticLiveEvents::GetEventType(ELiveEvent eventId) const {
    const CConfigStaticLiveEvent* event = GetEventConfig(eventId);
    if (!event) {
        return ELiveEventType::None;
    }
    // The mini-game is tested before the crate: Halloween has both and counts as SafeMiniGame,
    // while GemsOfHistory has only a crate and counts as Crates.
    if (event->MiniGame) {
        return event->MiniGame->Type == EMiniGame::Safes ? ELiveEventType::SafeMiniGame
                                                         : ELiveEventType::MiningMiniGame;
    }
    return event->EventCrate == ERewardId::None ? ELiveEventType::SmallEvent : ELiveEventType::Crates;
}

bool CConfigStaticLiveEvents::IsEventReward(ERewardId rewardId) const {
    return allEventRewards.Contains(rewardId);
}

ELiveEvent CConfigStaticLiveEvents::GetActiveEvent(std::int64_t time) const {
    const auto active = std::ranges::find_if(events, [&](const auto& event) { return event.DateRange.Contains(time); });
    return active == events.end() ? ELiveEvent::None : active->EventId;
}

ELiveEvent CConfigStaticLiveEvents::GetCurrentOrNextEvent(std::int64_t clientTime) const {
    if (const ELiveEvent active = GetActiveEvent(clientTime); active != ELiveEvent::None) {
        return active;
    }
    // By UTC, like the test above: by local time, an event that has begun in the east would be neither active nor next.
    const auto nextStart = [&](const auto& event) { return event.DateRange.GetNextGenerationStartTime(clientTime); };
    // Needs at least one event, since the result is dereferenced unchecked. On 10 May, after
    // Easter, the earliest next start is that of Junkyard.
    return std::ranges::min_element(events, {}, nextStart)->EventId;
}

int CConfigStaticLiveEvents::GetIndexOfEventOrder(ELiveEventOrderIndex index) {
    // Third gives 2. A value outside the list ends up as 0, which callers cannot tell from First.
    return std::max(0, IndexOf(OrderedEventIndexes, index));
}

int CConfigStaticLiveEvents::GetEventChallengeReward(EChallengeDifficulty difficulty) {
    if (difficulty < EChallengeDifficulty::Easy || difficulty > EChallengeDifficulty::Hard) {
        throw Exception(Format("An event challenge cannot have the difficulty {0}", difficulty));
    }
    // The number behind the enumerator is the factor, so a value of 2 pays 50 tokens, and
    // renumbering the difficulties would change the rewards.
    return static_cast<int>(difficulty) * EventTokensPerDifficultyStep;
}

} // namespace tramvik
