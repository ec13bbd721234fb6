#pragma once

#include "platform/base/Ref.h"
#include "platform/base/Trackable.h"
#include "playerdata/league/LeaderboardProviders.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGames.h"
#include "playerdata/model/UnansweredRequests.h"

namespace tramvik {

class CPlayerDataManagerFacade;

/// The leaderboards of the standalone mini-game, which rank the tokens earned since each began.
class CPlayerDataStandaloneMiniGameLeaderboardManager final : public Trackable,
                                                              public ILeaderboardDataProvider,
                                                              public ILeaderboardCountdownProvider,
                                                              public IRankNotificationProvider {
public:
    explicit CPlayerDataStandaloneMiniGameLeaderboardManager(std::shared_ptr<CPlayerDataStandaloneMiniGames> season)
        : data(std::move(season)) {}

    void Construct(CPlayerDataManagerFacade& playerDataManagerFacade);
    void Initialize();
    void Dispose();

    /// Dropped while the server has yet to confirm the player's tokens.
    void Sync(const Nullable<CEventLeaderboardsComplementDto>& complement);

    /// By the end of the season, not of the leaderboard.
    bool IsLocked() const override;
    bool IsLeaderboardRewardClaimed() const override { return data->Leaderboard.RewardClaimed; }
    void OnLeaderboardRewardClaimed(const RewardPlaces& places) override;
    std::span<const CConfigStaticLeaderboardReward> GetLeaderboardRewards() const override;
    void SetLeaderboardRewardsSeen() override;
    bool LeaderboardEnded() const override;
    std::int64_t CompetitionEndTime() const override { return data->AfterEndTime; }

    std::int64_t GetEndTime() const override { return data->Leaderboard.EndTime; }
    int GetTotalLeaderboards() const override { return data->Leaderboard.TotalLeaderboardsInEvent; }
    int GetOrderId() const override { return data->Leaderboard.OrderId; }

    std::string Guid() const override { return std::to_string(ToUnderlying(data->CurrentMiniGameId)); }
    CEvent<int, RectTransform*>& OnPointsChanged() override { return onPointsChanged; }
    CEvent<>& OnPlayersChanged() override { return onLeaderboardUpdate; }
    int PositionInLeaderboard() const override { return GetMyPositionIndexInLeaderboard(); }
    bool LeaderboardSeen() const override { return true; }

private:
    const CPlayerDataManagerFacade& Managers() const override { return *facade; }
    CLeaderboardRows& Rows() const override { return data->Leaderboard.Players; }
    bool IsRunning() const { return data->CurrentMiniGameId != EStandAloneMiniGame::None; }
    void OnTokensChanged();
    void AnnounceLeaderboard();

    std::shared_ptr<CPlayerDataStandaloneMiniGames> data;
    Ref<CPlayerDataManagerFacade> facade;
    CEvent<int, RectTransform*> onPointsChanged;
    CUnansweredRequests claims;
};

} // namespace tramvik
