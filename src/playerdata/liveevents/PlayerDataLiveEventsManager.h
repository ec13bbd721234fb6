#pragma once

#include "playerdata/league/LeaderboardProviders.h"
#include "playerdata/liveevents/PlayerDataLiveEvents.h"
#include "playerdata/liveevents/PlayerDataManagerMiniGameMediator.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "playerdata/model/UnansweredRequests.h"
#include "playerdata/passes/PassRewardsAdapterBase.h"

namespace tramvik {

class CModifiedDataHandler;
class CPlayerDataERewardsManager;
struct CConfigStaticLiveEvent;

/// The live event that the player is in: its phase, its pass, its leaderboard and its mini-game.
class CPlayerDataLiveEventsManager final : public CPlayerDataManagerBase<CPlayerDataLiveEvents>,
                                           public CPassRewardsAdapterBase,
                                           public ILeaderboardDataProvider,
                                           public ILeaderboardCountdownProvider,
                                           public Disposable {
public:
    explicit CPlayerDataLiveEventsManager(std::shared_ptr<CPlayerDataLiveEvents> part);

    void Construct(CPlayerDataManagerFacade& playerDataManagerFacade, CPlayerDataERewardsManager& rewardsManager,
                   CModifiedDataHandler& modifiedData);
    void Initialize() override;
    void Dispose() override;

    ELiveEvent ActiveLiveEvent() const { return data->ActiveLiveEvent.LocalValue; }
    ELiveEventOrderIndex EventOrderIndex() const { return data->EventOrderIndex.LocalValue; }
    bool IsEventActive() const { return ActiveLiveEvent() != ELiveEvent::None; }
    /// Null without an event.
    const CConfigStaticLiveEvent* CurrentEventConfig() const;
    bool HasMiniGame() const;
    const std::vector<EVehicleId>& GetActiveEventVehicles() const { return data->EventVehicles; }

    std::int64_t EventUnlockTime() const { return data->EventUnlockTime.LocalValue; }
    std::int64_t EventLockTime() const { return data->EventLockTime.LocalValue; }
    std::int64_t EventEndTime() const { return data->EventEndTime.LocalValue; }
    bool IsPendingUnlock() const;
    bool EventStartedAndIsUnlocked() const;
    bool IsEventRunningAndUnlocked() const;
    bool IsLocked() const override;
    bool IsEventOver() const override { return IsLocked(); }
    /// None once the event is over.
    int PremiumWarehouseSpace() const override;
    bool IsExpired() const;
    /// Whether the pass adds its warehouse space.
    bool IsBonusCapacityActive() const;

    std::int64_t NextAvailableChallengeDiscardTime() const {
        return data->NextAvailableChallengeDiscardTime.LocalValue;
    }
    void EventChallengeDiscarded();
    void SyncNextDiscardTime(std::int64_t newServerVal);

    bool IsAnyPremiumEnabled() const { return IsPremiumEnabled() || IsExtraPremiumEnabled(); }
    int EventPassExtraRewardsCount() const { return ExtraRewardsCount(); }
    /// The caller has checked that the player can pay `TierUnlockHardCurrencyPrice`.
    void RequestSkipTier(RectTransform* particlesSource = nullptr);
    std::int64_t PassEndTime() const override { return data->EventEndTime.LocalValue; }
    ECurrency GetTokensType() const override { return IsEventActive() ? ECurrency::EventToken : ECurrency::None; }
    void AnalyticsPremiumBought(int tier, float price, std::string_view currency, bool extra) override;
    void SetPremiumBought(bool state, EPlayerDataType dataType, bool extra) override;
    EProductId GetPremiumProduct() const override;
    EProductId GetPremiumWithBonusProduct() const override;
    int PremiumBonusTokens() const override;
    int GetEventNumber() const override { return ToUnderlying(ActiveLiveEvent()); }
    ERewardedVideoSource AdSource() const override;
    EAdType AdType() const override { return EAdType::LiveEventPassDoubleReward; }
    EPreviewSource GetPreviewSource() const override;

    bool LeaderboardEnabled() const { return data->LeaderboardEnabled; }
    std::optional<std::int64_t> LeaderboardEndTime() const;
    int LeaderboardRewardMarkerValue() const;
    bool AreTokensInSyncWithServer() const;
    /// Dropped while the server has yet to confirm the player's tokens.
    void Sync(const Nullable<CEventLeaderboardsComplementDto>& complement);
    void ClearLeaderboard();

    bool IsLeaderboardRewardClaimed() const override { return data->LeaderboardRewardClaimed; }
    void OnLeaderboardRewardClaimed(const RewardPlaces& places) override;
    std::span<const CConfigStaticLeaderboardReward> GetLeaderboardRewards() const override;
    void SetLeaderboardRewardsSeen() override;
    bool LeaderboardEnded() const override;
    std::int64_t CompetitionEndTime() const override { return EventEndTime(); }
    std::int64_t GetEndTime() const override { return LeaderboardEndTime().value_or(-1); }
    int GetTotalLeaderboards() const override { return data->TotalLeaderboardsInEvent; }
    int GetOrderId() const override { return data->LeaderboardInOrder; }

    CEvent<bool> OnPremiumEnabledChanged;
    CPlayerDataManagerMiniGameMediator MiniGameMediator;

private:
    void ClaimReward(const SPassClaim& claim, Action<> onResponse) override;
    void AnalyticsClaimReward(ERewardId reward, int tier, bool free) override;
    EBattlePassType PassType() const override { return EBattlePassType::EventPass; }
    STrack Track() const override { return STrack::Of(*data); }
    SPassLadder Ladder() const override;
    const CPlayerDataManagerFacade& Managers() const override { return *facade; }
    CLeaderboardRows& Rows() const override { return data->LeaderboardPlayers; }

    void OnEventPassTokensChanged();
    void TrySendLeaderboardEnterAnalytics() const;
    void TrySetFirstPlacement();

    Ref<CModifiedDataHandler> modifiedDataHandler;
    CUnansweredRequests leaderboardClaims;
};

} // namespace tramvik
