#pragma once

#include "config/liveevents/ConfigStaticLiveEvent.h"

/// What the live events are made of. The game reads the result through CConfigStatic::LiveEvents().
namespace tramvik::catalogue {

using LeaderboardBands = std::vector<CConfigStaticLeaderboardReward>;

std::vector<CConfigStaticLiveEvent> MakeEvents();

CConfigStaticLiveEventPass ShortPass();
CConfigStaticLiveEventPass NewYearPass();
CConfigStaticLiveEventPass EasterPass();
CConfigStaticLiveEventPass StPatricksPass();
CConfigStaticLiveEventPass SafesPass();
CConfigStaticLiveEventPass MiningPass();
CConfigStaticLiveEventPass OilPass();
/// Includes the second and the third run, which replace every tier.
CConfigStaticLiveEventPass GemsOfHistoryPass();

LeaderboardBands SafesBoosterBands();
LeaderboardBands SafesCurrencyBands();
LeaderboardBands SmallEventBands();
LeaderboardBands GemsOfHistoryBands();
LeaderboardBands MiningBands();

std::vector<ERewardId> MiniGameTrack();
std::vector<CConfigStaticLiveEventRarityDropOrder> GemsOfHistoryDropOrders();

/// Fills in one event, a call for each line of its entry in the catalogue.
class CEventEntry {
public:
    explicit CEventEntry(CConfigStaticLiveEvent& filled) : event(filled) {}

    CEventEntry& Crate(ERewardId crate);
    CEventEntry& DropOrders(std::vector<CConfigStaticLiveEventRarityDropOrder> orders);
    CEventEntry& Leaderboards(std::initializer_list<int> days, LeaderboardBands bands);
    CEventEntry& Vehicles(ELiveEventOrderIndex run, std::vector<EVehicleId> vehicles);
    CEventEntry& Rewards(std::vector<ERewardId> additionalRewards);
    /// These replace one tier of the pass in one run, with an item marked as special.
    CEventEntry& Free(ELiveEventOrderIndex run, int tier, ERewardId reward);
    CEventEntry& Premium(ELiveEventOrderIndex run, int tier, ERewardId reward,
                         EPassItemFlags moreFlags = EPassItemFlags::Plain);
    CEventEntry& Safes();
    CEventEntry& Mining();
    /// Replaces the three vehicle crates of the mini-game's track in one run.
    CEventEntry& Track(ELiveEventOrderIndex run, ERewardId first, ERewardId second, ERewardId third);

private:
    CConfigStaticLiveEvent& event;
};

} // namespace tramvik::catalogue
