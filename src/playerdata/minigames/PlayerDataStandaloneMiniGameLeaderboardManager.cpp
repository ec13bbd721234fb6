#include "playerdata/minigames/PlayerDataStandaloneMiniGameLeaderboardManager.h"

#include "config/ConfigStatic.h"
#include "config/minigames/ConfigStaticStandaloneMiniGames.h"
#include "core/root/BaseGameShortcut.h"
#include "playerdata/account/PlayerDataCustomFlagsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "protocol/competition/LeaderboardHits.h"
#include "protocol/ids/SpendCurrencySource.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

void CPlayerDataStandaloneMiniGameLeaderboardManager::Construct(CPlayerDataManagerFacade& playerDataManagerFacade) {
    facade = playerDataManagerFacade;
}

void CPlayerDataStandaloneMiniGameLeaderboardManager::Initialize() {
    facade->Currency->OnChangeSpecific[ECurrency::StandaloneMiniGameToken] +=
        Bind(this, &CPlayerDataStandaloneMiniGameLeaderboardManager::OnTokensChanged);
}

void CPlayerDataStandaloneMiniGameLeaderboardManager::Dispose() {
    onLeaderboardUpdate.RemoveAllListeners();
    onPointsChanged.RemoveAllListeners();
    facade->Currency->OnChangeSpecific[ECurrency::StandaloneMiniGameToken] -=
        Bind(this, &CPlayerDataStandaloneMiniGameLeaderboardManager::OnTokensChanged);
}

void CPlayerDataStandaloneMiniGameLeaderboardManager::Sync(
    const Nullable<CEventLeaderboardsComplementDto>& complement) {
    const auto [local, server] = facade->Currency->GetCurrency(ECurrency::StandaloneMiniGameToken);
    if (!IsRunning() || local != server || claims.Any()) {
        return;
    }
    if (LeaderboardPlayers().empty() && complement && complement->Players && !complement->Players->empty()) {
        CAnalytics::SendStartStandaloneMiniGameLeaderboard(data->CurrentMiniGameId);
    }
    data->Leaderboard.ReplaceLeaderboard(complement);
    AnnounceLeaderboard();
}

bool CPlayerDataStandaloneMiniGameLeaderboardManager::IsLocked() const {
    return CBaseGameShortcut::EpochTime() >= data->EndTime;
}

void CPlayerDataStandaloneMiniGameLeaderboardManager::OnLeaderboardRewardClaimed(const RewardPlaces& places) {
    const std::vector<SCurrency> ahead = AddRewardCurrencies(places);
    if (GetMyPositionIndexInLeaderboard() == 0) {
        facade->Progress->IncrementFirstPlaceLiveEventLeaderBoard();
    }
    data->Leaderboard.ClearLeaderboard();
    const auto onAnswer = [this, ahead](CHitPurchaseResponseBase& response) {
        HandleClaim(response, ahead, ESpendCurrencySource::StandaloneMiniLeaderboards);
        CAnalytics::SendClaimRewardStandaloneMiniGameLeaderboard(data->CurrentMiniGameId);
    };
    claims.Send(CHitClaimStandaloneMiniGameLeaderboardRewardRequest(), Bind(this, onAnswer));
    AnnounceLeaderboard();
}

std::span<const CConfigStaticLeaderboardReward>
CPlayerDataStandaloneMiniGameLeaderboardManager::GetLeaderboardRewards() const {
    return CConfigStatic::StandaloneMiniGames().GetLeaderboardRewards(data->CurrentMiniGameId);
}

void CPlayerDataStandaloneMiniGameLeaderboardManager::SetLeaderboardRewardsSeen() {
    constexpr auto Flag = ECustomPlayerData::LastStandaloneMiniGameWithSeenLeaderboardRewards;
    if (facade->CustomFlags->GetValueInt(Flag) != ToUnderlying(data->CurrentMiniGameId)) {
        facade->CustomFlags->SetInt(Flag, ToUnderlying(data->CurrentMiniGameId));
    }
}

bool CPlayerDataStandaloneMiniGameLeaderboardManager::LeaderboardEnded() const {
    return CBaseGameShortcut::EpochTime() >= GetEndTime();
}

void CPlayerDataStandaloneMiniGameLeaderboardManager::OnTokensChanged() {
    SyncLeaderboardWithTokens(facade->Currency->GetCurrencyAmount(ECurrency::StandaloneMiniGameToken) -
                              data->Leaderboard.InitialPoints);
}

void CPlayerDataStandaloneMiniGameLeaderboardManager::AnnounceLeaderboard() {
    onLeaderboardUpdate.Invoke();
    onPointsChanged.Invoke(0, nullptr);
}

} // namespace tramvik
