#include "playerdata/minigames/PlayerDataStandaloneMiniGames.h"

#include "protocol/minigames/StandaloneMiniGameDto.h"

namespace tramvik {

CPlayerDataStandaloneMiniGameLeaderboard::CPlayerDataStandaloneMiniGameLeaderboard(
    const Nullable<CEventLeaderboardDto>& dto) {
    if (!dto) {
        return;
    }
    Players = CLeaderboardRows(dto->Players);
    RewardClaimed = dto->RewardClaimed;
    InitialPoints = dto->InitialPoints;
    EndTime = dto->EndTime;
    OrderId = dto->CurrentLeaderboardsInOrder;
    TotalLeaderboardsInEvent = dto->TotalLeaderboardsInEvent;
}

void CPlayerDataStandaloneMiniGameLeaderboard::ReplaceLeaderboard(
    const Nullable<CEventLeaderboardsComplementDto>& complement) {
    if (!complement || !complement->Players) {
        return;
    }
    Players.Merge(*complement->Players);
    RewardClaimed = false;
    InitialPoints = complement->InitialPoints;
    EndTime = complement->EndTime;
    OrderId = complement->CurrentLeaderboardsInOrder;
    TotalLeaderboardsInEvent = complement->TotalLeaderboardsInEvent;
}

void CPlayerDataStandaloneMiniGameLeaderboard::ClearLeaderboard() {
    Players.Collection.clear();
    EndTime = -1;
    RewardClaimed = false;
}

CPlayerDataStandaloneMiniGames::CPlayerDataStandaloneMiniGames(const CStandaloneMiniGameDto& dto)
    : DeliveryNegotiationMiniGame(dto.DeliveryNegotiation),
      Pass(std::make_shared<CPlayerDataStandaloneMiniGamePass>(dto.PassData)), Leaderboard(dto.Leaderboard),
      CurrentMiniGameId(dto.MiniGameId), StartTime(dto.StartTime), EndTime(dto.EndTime),
      AfterEndTime(dto.AfterEndTime) {}

} // namespace tramvik
