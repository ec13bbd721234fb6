#pragma once

#include "config/liveevents/ConfigStaticLiveEvent.h"
#include "platform/base/OrderedSet.h"

#include <array>

namespace tramvik {

TRAMVIK_ENUM(ELiveEventType, int,
    None = 0,
    Crates = 1,
    SafeMiniGame = 2,
    SmallEvent = 3,
    MiningMiniGame = 4)

/// The yearly calendar of live events. No two of them overlap.
class CConfigStaticLiveEvents {
public:
    /// Event tokens per pass tier, and per extra tier after the last regular one.
    static constexpr int EventPassRewardStep = 250;
    static constexpr int EventPassExtraRewardStep = 500;
    /// For skipping a whole tier.
    static constexpr int TierUnlockHardCurrencyCost = 60;
    static constexpr int ExtraTierUnlockHardCurrencyCost = 120;
    /// The event tokens that come with the premium pass with bonus.
    static constexpr int PremiumExtraTokens = 2000;
    static constexpr int EventsUnlockLevel = 20;
    static constexpr int DiscardHardCurrencyPrice = 10;
    static constexpr int DesiredPlayersCountInLeaderboard = 100;
    /// In seconds.
    static constexpr std::int64_t CooldownOfEventChallengeDiscard = 7200;
    static constexpr std::int64_t EventPassPopUpInterval = 172'800;
    static constexpr std::int64_t LeaguePassPopUpInterval = 172'800;
    static constexpr std::int64_t LeaderboardRewardsPopUpInterval = 172'800;

    static constexpr std::array OrderedEventIndexes{
        ELiveEventOrderIndex::First,   ELiveEventOrderIndex::Second, ELiveEventOrderIndex::Third,
        ELiveEventOrderIndex::Fourth,  ELiveEventOrderIndex::Fifth,  ELiveEventOrderIndex::Sixth,
        ELiveEventOrderIndex::Seventh, ELiveEventOrderIndex::Eighth, ELiveEventOrderIndex::Ninth};

    CConfigStaticLiveEvents();

    /// In the order of their ids.
    const std::vector<CConfigStaticLiveEvent>& AllEvents() const { return events; }
    const CConfigStaticLiveEvent* GetEventConfig(ELiveEvent liveEventId) const;
    /// Null unless the event has a mini-game of that kind.
    template <class TMiniGame> const TMiniGame* GetEventMiniGameConfig(ELiveEvent liveEventId) const {
        const CConfigStaticLiveEvent* event = GetEventConfig(liveEventId);
        return event ? dynamic_cast<const TMiniGame*>(event->MiniGame.get()) : nullptr;
    }
    ELiveEventType GetEventType(ELiveEvent eventId) const;
    /// True for `None` too, which is the crate of the events without one.
    bool IsEventReward(ERewardId rewardId) const;

    /// By UTC; `None` in a gap of the calendar.
    ELiveEvent GetActiveEvent(std::int64_t time) const;
    /// In a gap, the event that ends it.
    ELiveEvent GetCurrentOrNextEvent(std::int64_t clientTime) const;

    /// 0 for the first run, and for anything that is not a single run.
    static int GetIndexOfEventOrder(ELiveEventOrderIndex index);
    /// In event tokens. Throws for `None`.
    static int GetEventChallengeReward(EChallengeDifficulty difficulty);

private:
    std::vector<CConfigStaticLiveEvent> events;
    OrderedSet<ERewardId> allEventRewards;
};

} // namespace tramvik
