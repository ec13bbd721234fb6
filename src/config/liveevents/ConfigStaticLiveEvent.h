#pragma once

#include "config/ids/BundleId.h"
#include "config/liveevents/ConfigStaticLiveEventPass.h"
#include "config/liveevents/LiveEventChallengesCategory.h"
#include "config/liveevents/YearIndependentData.h"
#include "config/minigames/ConfigStaticLiveEventMiniGameBase.h"
#include "config/rewards/LeaderboardReward.h"
#include "protocol/ids/LiveEvent.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/VehicleId.h"

#include <memory>
#include <span>

namespace tramvik {

struct CConfigStaticEventLeaderboard {
    int DurationInDays = 0;
};

/// One sequence in which an event's crates may give their rarities.
struct CConfigStaticLiveEventRarityDropOrder {
    /// Its weight among the event's orders.
    float Priority = 0.0f;
    std::vector<ERarity> PredefinedOrders;
};

/// One yearly live event. What differs from one year to the next is keyed by the run.
struct CConfigStaticLiveEvent {
    using VehicleSets = OrderedMap<ELiveEventOrderIndex, std::vector<EVehicleId>>;

    /// With the standard challenges, shuffled.
    CConfigStaticLiveEvent(ELiveEvent eventId, SYearIndependentData dateRange, EBundleId bundle,
                           CConfigStaticLiveEventPass pass);

    bool HasMiniGame() const { return MiniGame != nullptr; }
    /// The additional rewards, then the crate, even when that is `None`.
    std::vector<ERewardId> AllRewards() const;
    /// Empty for a run without a set.
    std::span<const EVehicleId> GetVehiclesSet(ELiveEventOrderIndex run) const;
    /// What the run's pass and mini-game overrides grant, with repeats. A vehicle crate stands for the run's whole set.
    std::vector<EVehicleId> GetAllVehiclesInOverride(ELiveEventOrderIndex run) const;
    /// Logs each mini-game override that grants anything but a vehicle of its run's set.
    void ValidateMiniGameVehicleSet() const;

    ELiveEvent EventId;
    SYearIndependentData DateRange;
    EBundleId Bundle;
    ERewardId EventCrate = ERewardId::None;
    /// How many challenges a player has at a time.
    int ChallengesCount = 5;
    std::vector<CLiveEventChallengesCategory> AllEventChallenges;
    CEventChallengeData FirstPremiumChallenge;
    CConfigStaticLiveEventPass PassData;
    /// They follow one another from the unlock on.
    std::vector<CConfigStaticEventLeaderboard> Leaderboards;
    std::vector<CConfigStaticLeaderboardReward> LeaderboardRewards;
    std::vector<CConfigStaticLiveEventRarityDropOrder> PredefinedRarityOrders;
    std::vector<ERewardId> AdditionalEventRewards;
    VehicleSets AllVehicleSets;
    std::unique_ptr<CConfigStaticLiveEventMiniGameBase> MiniGame;
};

} // namespace tramvik
