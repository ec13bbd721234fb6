#pragma once

#include "engine/timers/Timer.h"
#include "playerdata/league/LeaderboardProviders.h"
#include "playerdata/league/PlayerDataLeague.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "playerdata/model/UnansweredRequests.h"
#include "playerdata/passes/PassRewardsAdapterBase.h"

namespace tramvik {

class CModifiedDataHandler;
struct CHitClaimLeagueRewardResponse;
struct CHitGetLeagueResultsResponse;

/// The league: its season, the player's group, its shop, its free reward and its pass.
class CPlayerDataLeagueManager final : public CPlayerDataManagerBase<CPlayerDataLeague>,
                                       public CPassRewardsAdapterBase,
                                       public IRankNotificationProvider,
                                       public Disposable {
public:
    using Player = CPlayerDataLeague::CLeaguePlayer;
    using ShopItem = CPlayerDataLeague::CLeagueShopItemData;

    explicit CPlayerDataLeagueManager(std::shared_ptr<CPlayerDataLeague> part);

    void Construct(CModifiedDataHandler& modifiedData, CPlayerDataManagerFacade& playerDataFacade);
    void Initialize() override;
    void Dispose() override;

    ELeague CurrentLeague() const { return data->CurrentLeague; }
    ELeague HighestAchievedLeague() const { return data->HighestAchievedLeague; }
    const std::string& LeagueGuid() const { return data->LeagueGuid; }
    int LeaguePoints() const { return data->LeaguePoints.LocalValue; }
    std::int64_t LeagueEndTime() const { return data->LeagueEndTime; }
    std::int64_t LeagueLockTime() const { return data->LeagueLockTime; }
    bool IsLeagueExpired() const;
    /// No points count from the lock on.
    bool IsLeagueLocked() const;
    /// What the player has won waits in the league's menu, and there the next season begins.
    bool IsSeasonOver() const { return !WaitForData && IsLeagueExpired(); }
    /// The text that says why the league pays nothing now; empty while the season runs.
    std::string_view WhyClosed() const;

    /// Sends nothing: the points travel with the request that earned them.
    void AddPoints(int amount, RectTransform* source = nullptr, bool passOnly = false);

    void Sync(const Nullable<CLeagueComplementDto>& complement);
    /// What the claim of a level brings. Either may be absent.
    void Sync(const Nullable<CLeagueDto>& league, const Nullable<CPlayerDataLeagueShopDto>& shop, bool firstEnter);
    void SyncCurrentLeague(ELeague newLeague, const std::string& guid);
    void SyncHighestAchievedLeague(ELeague league) { data->HighestAchievedLeague = league; }
    void SyncLeaguePoints(const CLeagueComplementDto& complement, EPlayerDataType dataType);
    void SyncPassLeaguePoints(int points, EPlayerDataType dataType);
    void SyncLeagueEndTime(std::int64_t endTime, std::int64_t lockTime);

    const ItemList<Player>& Players() const { return data->Players; }
    /// From 1; the last place for a player who is not listed.
    int PositionInLeague() const;
    Nullable<Player> GetPlayer(std::string_view publicUid) const { return data->GetPlayer(publicUid); }
    void UpdatePlayer(std::string_view publicUid, const CCompetitionPlayerDetailDto& detail);
    void SyncPlayers(const std::vector<CCompetitionPlayerDto>& players);
    void ModifyExistingPlayers(const std::vector<CCompetitionPlayerDto>& players);
    void LeagueSeen();

    /// The end of a season: first the final standings, then the claim that starts the next one. It brings the coins of
    /// the player's place, and swaps the dispatchers of this league for those of `nextLeague`. Who is to fall may pay
    /// to stay.
    void RequestLeagueResults(Action<CHitGetLeagueResultsResponse&> onComplete);
    void RequestNewData(Action<CHitClaimLeagueRewardResponse&> onComplete, ELeague nextLeague,
                        RectTransform* coinsSource = nullptr);
    void RequestStay(Action<CHitClaimLeagueRewardResponse&> onComplete, RectTransform* priceSource = nullptr,
                     RectTransform* coinsSource = nullptr);
    int StayPrice() const;
    int CoinReward() const;

    const ItemList<ShopItem>& ShopWares() const { return data->ShopItems; }
    std::int64_t ShopExpirationTime() const { return data->ShopExpirationTime; }
    Nullable<ShopItem> GetShopItem(EMaterialId item, bool canBeBought) const;
    bool IsEvolutionItemInShop(EMaterialId item) const { return GetShopItem(item, false) != nullptr; }
    /// Buys one piece of a ware. The answer brings a crate's contents, for the region that it was spun for.
    void BuyShopItem(std::shared_ptr<ShopItem> ware, ERegion region = ERegion::None, RectTransform* source = nullptr,
                     Action<> onAnswer = {});
    /// As much of a ware's or the free reward's currency as this player gets.
    SCurrency AmountOf(SCurrency currency) const;
    void ReplaceShop(const CPlayerDataLeagueShopDto& shop) { data->ReplaceShop(shop); }

    const CPlayerDataLeague::CLeagueFreeRewards& FreeRewards() const { return data->FreeRewards; }
    bool FreeRewardAvailable() const;
    /// Also starts the wait for the next one.
    void ClaimFreeReward(RectTransform* source = nullptr);

    const CPlayerDataLeague::CLeaguePass& Pass() const { return data->Pass; }
    void ReplacePass(const Nullable<CLeaguePassDto>& pass);
    /// Buys the points that are missing to the pass's next tier. The player can pay, and the league is not locked.
    void RequestSkipTier(RectTransform* particlesSource = nullptr);
    int Points() const override { return data->Pass.LeaguePassPoints.LocalValue; }
    CEvent<int, RectTransform*>& OnPassPointsChanged() override { return OnLeaguePointsChanged; }
    int RewardsReady() const override;
    std::int64_t PassEndTime() const override { return data->Pass.ExpirationTime; }
    bool SellsTiers() const override { return CPassRewardsAdapterBase::SellsTiers() && !IsLeagueLocked(); }
    ECurrency GetTokensType() const override { return ECurrency::None; }
    int GetCurrentTierIndex(bool ignoreExtraRewardTiers = false) const override;
    void AnalyticsPremiumBought(int tier, float price, std::string_view currency, bool extra) override;
    void SetPremiumBought(bool state, EPlayerDataType dataType, bool extra) override;
    EProductId GetPremiumProduct() const override;
    EProductId GetPremiumWithBonusProduct() const override;
    int PremiumBonusTokens() const override { return 0; }
    ERewardedVideoSource AdSource() const override;
    EAdType AdType() const override { return EAdType::LeaguePassDoubleReward; }
    EPreviewSource GetPreviewSource() const override;

    std::string Guid() const override { return data->LeagueGuid; }
    CEvent<int, RectTransform*>& OnPointsChanged() override { return OnLeaguePointsChanged; }
    CEvent<>& OnPlayersChanged() override { return onPlayersChanged; }
    int PositionInLeaderboard() const override { return PositionInLeague(); }
    bool LeaderboardSeen() const override;

    /// The final standings have been fetched, or the season had ended before the connection.
    bool LockPeriodOver = false;
    /// The claim of a level is under way, and its answer brings the league.
    bool WaitForData = false;
    /// The player has been shown the final standings.
    bool ResultsSeen = false;

    CEvent<> OnLeagueChanged;
    CEvent<int, RectTransform*> OnLeaguePointsChanged;
    CEvent<> OnLeagueEndTimeChanged;
    CEvent<> OnNewDataReceived;
    CEvent<> OnLeagueLocks;
    CEvent<> OnLeagueEnds;
    CEvent<> OnFreeRewardChange;
    CEvent<>& OnPassChange = OnChange;
    /// Premium, and premium with bonus.
    CEvent<bool, bool> OnPremiumPassEnabledChange;

private:
    void ClaimReward(const SPassClaim& claim, Action<> onResponse) override;
    void AnalyticsClaimReward(ERewardId reward, int tier, bool free) override;
    EBattlePassType PassType() const override { return EBattlePassType::LeaguePass; }
    STrack Track() const override { return STrack::Of(data->Pass); }
    SPassLadder Ladder() const override;

    /// Only the last answer of several purchases is applied.
    void SyncShopItem(const CPlayerDataLeagueShopItemDto& item);
    void ReplaceFreeReward(const Nullable<CFreeLeagueRewardsDto>& rewards);
    void AddLeagueReward(ELeague nextLeague, RectTransform* coinsSource);
    void ClaimSeason(Action<CHitClaimLeagueRewardResponse&> onComplete, bool stayInLeagueBought);
    void OnNewData(const CHitClaimLeagueRewardResponse& response);
    void RefreshNotifications();
    void TryLogFirstLeague();
    void SetSeasonTimers();
    void SetSeasonTimer(TimerId& timer, std::int64_t time, CEvent<>& event);

    Ref<CModifiedDataHandler> modifiedDataHandler;
    CEvent<> onPlayersChanged;
    TimerId lockLeagueTimer = TimerId::None;
    TimerId endLeagueTimer = TimerId::None;
    TimerId freeRewardTimer = TimerId::None;
    /// Purchases in the shop.
    CUnansweredRequests shopItemsOutOfSync;
};

} // namespace tramvik
