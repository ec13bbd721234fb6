/*
 * Implements the chained calls that fill in one event of the catalogue. Each writes straight into
 * the event the entry refers to and returns the entry, so a chain needs no closing step. Safes()
 * or Mining() must come before Track(), which dereferences the mini-game they create; calling
 * either again would discard the track's replacements.
 */
#include "config/liveevents/LiveEventCatalogue.h"

#include "config/minigames/ConfigStaticLiveEventMiniGameMining.h"
#include "config/minigames/ConfigStaticLiveEventMiniGameSafes.h"

namespace tramvik::catalogue {

CEventEntry& CEventEntry::Crate(ERewardId crate) {
    event.EventCrate = crate;
    return *this;
}

CEventEntry& CEventEntry::DropOrders(std::vector<CConfigStaticLiveEventRarityDropOrder> orders) {
    event.PredefinedRarityOrders = std::move(orders);
    return *this;
}

CEventEntry& CEventEntry::Leaderboards(std::initializer_list<int> days, LeaderboardBands bands) {
    // Durations are appended to the list, while the bands are one set for the whole event and
    // overwrite an earlier one.
    for (const int duration : days) {
        event.Leaderboards.push_back({duration});
    }
    event.LeaderboardRewards = std::move(bands);
    return *this;
}

CEventEntry& CEventEntry::Vehicles(ELiveEventOrderIndex run, std::vector<EVehicleId> vehicles) {
    event.AllVehicleSets.Add(run, std::move(vehicles));
    return *this;
}

CEventEntry& CEventEntry::Rewards(std::vector<ERewardId> additionalRewards) {
    event.AdditionalEventRewards = std::move(additionalRewards);
    return *this;
}

CEventEntry& CEventEntry::Free(ELiveEventOrderIndex run, int tier, ERewardId reward) {
    event.PassData.SetFreeItemOverride(tier, run, MakePassItem(reward, EPassItemFlags::Special));
    return *this;
}

CEventEntry& CEventEntry::Premium(ELiveEventOrderIndex run, int tier, ERewardId reward, EPassItemFlags moreFlags) {
    // Special is set in any case, so passing Preview gives an item with both flags.
    event.PassData.SetPremiumItemOverride(tier, run, MakePassItem(reward, EPassItemFlags::Special | moreFlags));
    return *this;
}

CEventEntry& CEventEntry::Safes() {
    event.MiniGame = std::make_unique<CConfigStaticLiveEventMiniGameSafes>(MiniGameTrack());
    return *this;
}

CEventEntry& CEventEntry::Mining() {
    constexpr int InfinityTiers = 5;
    event.MiniGame = std::make_unique<CConfigStaticLiveEventMiniGameMining>(MiniGameTrack());
    // The same reward fills all five infinite tiers.
    event.MiniGame->Rewards.InfinityRewards.assign(InfinityTiers, ERewardId::MiniGame_MiningUniversal_TierInfinite);
    return *this;
}

CEventEntry& CEventEntry::Track(ELiveEventOrderIndex run, ERewardId first, ERewardId second, ERewardId third) {
    // The positions are fixed and have to match where MiniGameTrack() puts its vehicle crates.
    // Spelling out the first std::pair gives the two braced elements their type.
    for (const auto [position, reward] : {std::pair(3, first), {11, second}, {19, third}}) {
        event.MiniGame->Rewards.SetOverrideReward(run, position, reward);
    }
    return *this;
}

} // namespace tramvik::catalogue
