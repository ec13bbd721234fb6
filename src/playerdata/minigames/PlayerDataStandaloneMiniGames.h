#pragma once

#include "playerdata/league/PlayerDataLeaderboardPlayer.h"
#include "playerdata/passes/PlayerDataTransportPass.h"
#include "protocol/competition/EventLeaderboardDto.h"
#include "protocol/ids/StandAloneMiniGame.h"

namespace tramvik {

struct CDeliveryNegotiationDto;
struct CStandaloneMiniGameDto;

/// The pass of the mini-game's season; empty when none runs.
class CPlayerDataStandaloneMiniGamePass final : public IPlayerData {
public:
    explicit CPlayerDataStandaloneMiniGamePass(const Nullable<CTransportPassDataDto>& dto) { Replace(dto); }

    void Replace(const Nullable<CTransportPassDataDto>& dto) { ReplacePassTrack(*this, dto); }

    CPlayerDataTransportPass::Row PremiumRewards;
    CPlayerDataTransportPass::Row FreeRewards;
    CDataCollectionCounted<std::vector<ERewardId>> ExtraRewards;
    std::optional<CPlayerDataTransportPass::CTransportPassPrice> Price;
    CDataInt ClaimedExtraRewardsCount;
    CDataBool PremiumWithBonusEnabled;
    CDataBool PremiumEnabled;

    TRAMVIK_PLAYER_DATA(PremiumRewards, FreeRewards, ExtraRewards, ClaimedExtraRewardsCount, PremiumWithBonusEnabled,
                        PremiumEnabled)
};

/// The current one of the season's leaderboards.
struct CPlayerDataStandaloneMiniGameLeaderboard {
    explicit CPlayerDataStandaloneMiniGameLeaderboard(const Nullable<CEventLeaderboardDto>& dto);

    /// A complement that is absent or has no list of players changes nothing.
    void ReplaceLeaderboard(const Nullable<CEventLeaderboardsComplementDto>& complement);
    void ClearLeaderboard();

    CLeaderboardRows Players;
    bool RewardClaimed = false;
    /// The player's tokens when it began, which do not count.
    int InitialPoints = 0;
    /// Below 1 when there is none.
    std::int64_t EndTime = 0;
    int OrderId = 0;
    int TotalLeaderboardsInEvent = 0;
};

/// The season of a standalone mini-game.
class CPlayerDataStandaloneMiniGames {
public:
    explicit CPlayerDataStandaloneMiniGames(const CStandaloneMiniGameDto& dto);

    /// What the running game starts from; null unless that is the one.
    Nullable<CDeliveryNegotiationDto> DeliveryNegotiationMiniGame;
    std::shared_ptr<CPlayerDataStandaloneMiniGamePass> Pass;
    CPlayerDataStandaloneMiniGameLeaderboard Leaderboard;
    EStandAloneMiniGame CurrentMiniGameId;
    std::int64_t StartTime;
    std::int64_t EndTime;
    std::int64_t AfterEndTime;
};

} // namespace tramvik
