#include "playerdata/liveevents/PlayerDataLiveEvents.h"

#include "playerdata/liveevents/PlayerDataLiveEventsMiniGame.h"
#include "protocol/events/PlayerDataLiveEventsDto.h"

namespace tramvik {

CPlayerDataLiveEvents::CPlayerDataLiveEvents(const CPlayerDataLiveEventsDto& dto)
    : ActiveLiveEvent(dto.LiveEventId), EventOrderIndex(dto.EventOrderId), EventEndTime(dto.EventEndTime),
      EventLockTime(dto.EventLockTime), EventUnlockTime(dto.EventUnlockTime),
      NextAvailableChallengeDiscardTime(dto.NextAvailableChallengeDiscardTime) {
    MiniGame = std::make_shared<CPlayerDataLiveEventsMiniGame>(dto.SafesMiniGame, dto.MiningMiniGame);
    ReplacePassTrack(*this, dto.TransportPassData);
    if (dto.Leaderboard) {
        InitLeaderboard(*dto.Leaderboard);
    }
    if (dto.Vehicles) {
        EventVehicles = dto.Vehicles->Vehicles;
    }
}

void CPlayerDataLiveEvents::ReplaceLeaderboard(const Nullable<CEventLeaderboardsComplementDto>& complement) {
    if (!complement || !complement->Players) {
        return;
    }
    LeaderboardInitialPoints = complement->InitialPoints;
    LeaderboardPlayers.Merge(*complement->Players);
    LeaderboardEndTime = CDataLong(complement->EndTime);
    LeaderboardInOrder = complement->CurrentLeaderboardsInOrder;
    TotalLeaderboardsInEvent = complement->TotalLeaderboardsInEvent;
}

void CPlayerDataLiveEvents::ClearLeaderboard() {
    LeaderboardPlayers.Collection.clear();
    LeaderboardEndTime.reset();
    LeaderboardRewardClaimed = false;
}

void CPlayerDataLiveEvents::InitLeaderboard(const CEventLeaderboardDto& leaderboard) {
    LeaderboardInitialPoints = leaderboard.InitialPoints;
    LeaderboardPlayers = CLeaderboardRows(leaderboard.Players);
    LeaderboardEnabled = leaderboard.LeaderboardEnabled;
    LeaderboardRewardClaimed = leaderboard.RewardClaimed;
    LeaderboardEndTime = CDataLong(leaderboard.EndTime);
    LeaderboardInOrder = leaderboard.CurrentLeaderboardsInOrder;
    TotalLeaderboardsInEvent = leaderboard.TotalLeaderboardsInEvent;
}

} // namespace tramvik
