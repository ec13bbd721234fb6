#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGameShortcut.h"
#include "playerdata/account/PlayerDataCustomFlagsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/facade/SendAndSync.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "protocol/competition/LeaderboardHits.h"
#include "protocol/ids/SpendCurrencySource.h"
#include "protocol/passes/PassHits.h"
#include "services/ads/RewardedVideoSource.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

CPlayerDataLiveEventsManager::CPlayerDataLiveEventsManager(std::shared_ptr<CPlayerDataLiveEvents> part)
    : CPlayerDataManagerBase(std::move(part)), MiniGameMediator(data->MiniGame, ActiveLiveEvent()) {}

void CPlayerDataLiveEventsManager::Construct(CPlayerDataManagerFacade& playerDataManagerFacade,
                                             CPlayerDataERewardsManager& rewardsManager,
                                             CModifiedDataHandler& modifiedData) {
    facade = playerDataManagerFacade;
    modifiedDataHandler = modifiedData;
    MiniGameMediator.SetReferences(playerDataManagerFacade, rewardsManager, modifiedData);
}

void CPlayerDataLiveEventsManager::Initialize() {
    MiniGameMediator.InitOnLiveEventActive();
    highestUnlockedTierIndex = GetCurrentTierIndex();
    if (IsEventActive()) {
        facade->Currency->OnChangeSpecific[ECurrency::EventToken] +=
            Bind(this, &CPlayerDataLiveEventsManager::OnEventPassTokensChanged);
    }
}

void CPlayerDataLiveEventsManager::Dispose() {
    OnChange.RemoveAllListeners();
    onLeaderboardUpdate.RemoveAllListeners();
    OnPremiumEnabledChanged.RemoveAllListeners();
    MiniGameMediator.Dispose();
    facade->Currency->OnChangeSpecific[ECurrency::EventToken] -=
        Bind(this, &CPlayerDataLiveEventsManager::OnEventPassTokensChanged);
}

const CConfigStaticLiveEvent* CPlayerDataLiveEventsManager::CurrentEventConfig() const {
    return IsEventActive() ? CConfigStatic::LiveEvents().GetEventConfig(ActiveLiveEvent()) : nullptr;
}

bool CPlayerDataLiveEventsManager::HasMiniGame() const {
    return CurrentEventConfig() && CurrentEventConfig()->HasMiniGame();
}

bool CPlayerDataLiveEventsManager::IsPendingUnlock() const {
    return CBaseGameShortcut::EpochTime() < EventUnlockTime();
}

bool CPlayerDataLiveEventsManager::EventStartedAndIsUnlocked() const {
    return IsEventActive() && EventUnlockTime() < CBaseGameShortcut::EpochTime();
}

bool CPlayerDataLiveEventsManager::IsEventRunningAndUnlocked() const {
    return IsEventActive() && !IsPendingUnlock() && !IsLocked();
}

bool CPlayerDataLiveEventsManager::IsLocked() const {
    return CBaseGameShortcut::EpochTime() >= EventLockTime();
}

bool CPlayerDataLiveEventsManager::IsExpired() const {
    return CBaseGameShortcut::EpochTime() >= EventEndTime();
}

bool CPlayerDataLiveEventsManager::IsBonusCapacityActive() const {
    return IsExtraPremiumEnabled() && !IsExpired() && !IsLocked();
}

int CPlayerDataLiveEventsManager::PremiumWarehouseSpace() const {
    return IsLocked() ? 0 : CPassRewardsAdapterBase::PremiumWarehouseSpace();
}

void CPlayerDataLiveEventsManager::EventChallengeDiscarded() {
    data->NextAvailableChallengeDiscardTime.LocalValue =
        CBaseGameShortcut::EpochTime() + CConfigStaticLiveEvents::CooldownOfEventChallengeDiscard;
}

void CPlayerDataLiveEventsManager::SyncNextDiscardTime(std::int64_t newServerVal) {
    data->NextAvailableChallengeDiscardTime.ServerValue = newServerVal;
}

SPassLadder CPlayerDataLiveEventsManager::Ladder() const {
    const CConfigStaticLiveEvent* event = CurrentEventConfig();
    return SPassLadder::OfEventPass(TierCount(), event ? event->PassData.ExtraRewardsCount() : 0);
}

void CPlayerDataLiveEventsManager::RequestSkipTier(RectTransform* particlesSource) {
    BuyMissingTokens(particlesSource);
    SendAndSync(*modifiedDataHandler, CHitEventPassUnlockTierRequest());
}

void CPlayerDataLiveEventsManager::AnalyticsClaimReward(ERewardId reward, int tier, bool free) {
    CAnalytics::EventPassClaimReward(reward, tier, free, ActiveLiveEvent(), EventOrderIndex());
}

void CPlayerDataLiveEventsManager::AnalyticsPremiumBought(int tier, float price, std::string_view currency,
                                                          bool extra) {
    CAnalytics::BuyEventPass(ActiveLiveEvent(), tier, price, currency, extra, EventOrderIndex(), PriceInfo());
}

void CPlayerDataLiveEventsManager::SetPremiumBought(bool state, EPlayerDataType dataType, bool extra) {
    const bool isLocalChange = WritePremium(state, dataType, extra);
    if (extra) {
        facade->Materials->OnWarehouseCapacityChange.Invoke();
    }
    OnPremiumEnabledChanged.Invoke(state);
    if (isLocalChange) {
        OnChange.Invoke();
    }
}

void CPlayerDataLiveEventsManager::ClaimReward(const SPassClaim& claim, Action<> onResponse) {
    CServerHitsExtensions::SendHit(CHitClaimEventTransportPassRequest(ActiveLiveEvent(), claim),
                                   ClaimHandler(onResponse));
}

EProductId CPlayerDataLiveEventsManager::GetPremiumProduct() const {
    return BasePriceOr(EProductId::EventPassPremium);
}

EProductId CPlayerDataLiveEventsManager::GetPremiumWithBonusProduct() const {
    return ExtraPriceOr(EProductId::EventPassPremiumWithBonus);
}

int CPlayerDataLiveEventsManager::PremiumBonusTokens() const {
    return CConfigStaticLiveEvents::PremiumExtraTokens;
}

ERewardedVideoSource CPlayerDataLiveEventsManager::AdSource() const {
    return ERewardedVideoSource::EventPassDoubleReward;
}

EPreviewSource CPlayerDataLiveEventsManager::GetPreviewSource() const {
    return EPreviewSource::LiveEventPassReward;
}

std::optional<std::int64_t> CPlayerDataLiveEventsManager::LeaderboardEndTime() const {
    return data->LeaderboardEndTime ? std::optional(data->LeaderboardEndTime->LocalValue) : std::nullopt;
}

bool CPlayerDataLiveEventsManager::LeaderboardEnded() const {
    return LeaderboardEndTime() && CBaseGameShortcut::EpochTime() >= *LeaderboardEndTime();
}

int CPlayerDataLiveEventsManager::LeaderboardRewardMarkerValue() const {
    return LeaderboardEnded() && !IsLeaderboardRewardClaimed() && !LeaderboardPlayers().empty() && LeaderboardEnabled()
               ? 1
               : 0;
}

bool CPlayerDataLiveEventsManager::AreTokensInSyncWithServer() const {
    const auto [local, server] = facade->Currency->GetCurrency(ECurrency::EventToken);
    return local == server;
}

void CPlayerDataLiveEventsManager::Sync(const Nullable<CEventLeaderboardsComplementDto>& complement) {
    if (AreTokensInSyncWithServer() && !leaderboardClaims.Any()) {
        data->ReplaceLeaderboard(complement);
        onLeaderboardUpdate.Invoke();
    }
    TrySendLeaderboardEnterAnalytics();
}

void CPlayerDataLiveEventsManager::ClearLeaderboard() {
    data->ClearLeaderboard();
    onLeaderboardUpdate.Invoke();
}

void CPlayerDataLiveEventsManager::OnLeaderboardRewardClaimed(const RewardPlaces& places) {
    const std::vector<SCurrency> ahead = AddRewardCurrencies(places);
    data->LeaderboardRewardClaimed = true;
    TrySetFirstPlacement();
    OnChange.Invoke();
    ClearLeaderboard();
    const auto onAnswer = [this, ahead](CHitPurchaseResponseBase& response) {
        HandleClaim(response, ahead, ESpendCurrencySource::EventLeaderboards);
        OnChange.Invoke();
    };
    leaderboardClaims.Send(CHitClaimEventLeaderboardRewardRequest(), Bind(this, onAnswer));
    CAnalytics::SendClaimRewardLeaderboardEvent(ActiveLiveEvent(), EventOrderIndex());
}

std::span<const CConfigStaticLeaderboardReward> CPlayerDataLiveEventsManager::GetLeaderboardRewards() const {
    if (const CConfigStaticLiveEvent* event = CurrentEventConfig()) {
        return event->LeaderboardRewards;
    }
    return {};
}

void CPlayerDataLiveEventsManager::SetLeaderboardRewardsSeen() {
    constexpr auto Flag = ECustomPlayerData::LastEventWithSeenLeaderboardRewards;
    if (facade->CustomFlags->GetValueInt(Flag) != GetEventNumber()) {
        facade->CustomFlags->SetInt(Flag, GetEventNumber());
    }
}

void CPlayerDataLiveEventsManager::OnEventPassTokensChanged() {
    highestUnlockedTierIndex = std::max(highestUnlockedTierIndex, GetCurrentTierIndex());
    SyncLeaderboardWithTokens(Points() - data->LeaderboardInitialPoints);
}

void CPlayerDataLiveEventsManager::TrySendLeaderboardEnterAnalytics() const {
    if (GetMyPositionIndexInLeaderboard() >= 0) {
        CAnalytics::SendStartLeaderboardEvent(ActiveLiveEvent(), EventOrderIndex());
    }
}

void CPlayerDataLiveEventsManager::TrySetFirstPlacement() {
    if (GetMyPositionIndexInLeaderboard() == 0) {
        facade->Progress->IncrementFirstPlaceLiveEventLeaderBoard();
    }
}

} // namespace tramvik
