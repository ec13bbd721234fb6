#include "playerdata/league/PlayerDataLeagueManager.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "config/regions/ConfigStaticRegions.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "playerdata/account/PlayerDataCustomFlagsManager.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/model/PlayerDataTimer.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "protocol/contracts/ContractsDto.h"
#include "protocol/league/LeagueHits.h"
#include "protocol/passes/PassHits.h"
#include "protocol/rewards/PlayerQueuedRewardsDto.h"
#include "protocol/state/ModifiedDataDto.h"
#include "protocol/values/ServerData.h"
#include "services/ads/RewardedVideoSource.h"
#include "services/analytics/Analytics.h"
#include "services/notifications/NotificationsZT.h"

namespace tramvik {

CPlayerDataLeagueManager::CPlayerDataLeagueManager(std::shared_ptr<CPlayerDataLeague> part)
    : CPlayerDataManagerBase(std::move(part)) {
    LockPeriodOver = IsLeagueExpired();
}

void CPlayerDataLeagueManager::Construct(CModifiedDataHandler& modifiedData,
                                         CPlayerDataManagerFacade& playerDataFacade) {
    modifiedDataHandler = modifiedData;
    facade = playerDataFacade;
}

void CPlayerDataLeagueManager::Initialize() {
    highestUnlockedTierIndex = GetCurrentTierIndex();
    TryLogFirstLeague();
    RefreshNotifications();
    SetSeasonTimers();
}

void CPlayerDataLeagueManager::Dispose() {
    for (CEventBase* event : std::initializer_list<CEventBase*>{
             &OnLeagueChanged, &OnLeaguePointsChanged, &OnLeagueEndTimeChanged, &onPlayersChanged, &OnNewDataReceived,
             &OnLeagueLocks, &OnLeagueEnds, &OnFreeRewardChange, &OnPassChange, &OnPremiumPassEnabledChange}) {
        event->RemoveAllListeners();
    }
}

bool CPlayerDataLeagueManager::IsLeagueExpired() const {
    return CBaseGameShortcut::EpochTime() > LeagueEndTime();
}

bool CPlayerDataLeagueManager::IsLeagueLocked() const {
    return CBaseGameShortcut::EpochTime() >= LeagueLockTime();
}

std::string_view CPlayerDataLeagueManager::WhyClosed() const {
    if (!IsLeagueLocked()) {
        return {};
    }
    return IsSeasonOver() ? "ContractsMenu.Item.Collect.LeagueOver" : "ContractsMenu.Item.Collect.LeagueEnds";
}

void CPlayerDataLeagueManager::AddPoints(int amount, RectTransform* source, bool passOnly) {
    if (amount == 0 || IsLeagueLocked()) {
        return;
    }
    data->Pass.LeaguePassPoints.LocalValue += amount;
    if (!passOnly) {
        data->LeaguePoints.LocalValue += amount;
    }
    highestUnlockedTierIndex = std::max(highestUnlockedTierIndex, GetCurrentTierIndex());
    OnLeaguePointsChanged.Invoke(amount, source);
}

void CPlayerDataLeagueManager::Sync(const Nullable<CLeagueComplementDto>& complement) {
    if (!complement) {
        return;
    }
    SyncCurrentLeague(complement->CurrentLeague, complement->LeagueGuid);
    SyncHighestAchievedLeague(complement->HighestAchievedLeague);
    SyncLeaguePoints(*complement, EPlayerDataType::Remote);
    SyncPassLeaguePoints(complement->LeaguePassPoints, EPlayerDataType::Remote);
    SyncLeagueEndTime(complement->LeagueEndTime, complement->LeagueLockTime);
    ModifyExistingPlayers(complement->ModifiedPlayers);
    RefreshNotifications();
}

void CPlayerDataLeagueManager::Sync(const Nullable<CLeagueDto>& league, const Nullable<CPlayerDataLeagueShopDto>& shop,
                                    bool) {
    WaitForData = false;
    if (league) {
        data->ReplaceLeague(*league);
        SetSeasonTimers();
        // Until a player joins, the empty season counts as ended.
        LockPeriodOver = LockPeriodOver && IsLeagueExpired();
        OnFreeRewardChange.Invoke();
    }
    // While a purchase is on its way, the record may still have the ware that was bought.
    if (shop && !shopItemsOutOfSync.Any()) {
        ReplaceShop(*shop);
    }
}

void CPlayerDataLeagueManager::SyncCurrentLeague(ELeague newLeague, const std::string& guid) {
    data->LeagueGuid = guid;
    const ELeague before = std::exchange(data->CurrentLeague, newLeague);
    if (before != newLeague) {
        facade->Profile->RaiseLeagueFrame(before, newLeague);
        OnLeagueChanged.Invoke();
        CAnalytics::SetUserPropertyLeague(newLeague);
    }
}

void CPlayerDataLeagueManager::SyncLeaguePoints(const CLeagueComplementDto& complement, EPlayerDataType dataType) {
    data->LeaguePoints.UpdateValue(complement.LeaguePoints, dataType);
}

void CPlayerDataLeagueManager::SyncPassLeaguePoints(int points, EPlayerDataType dataType) {
    data->Pass.LeaguePassPoints.UpdateValue(points, dataType);
}

void CPlayerDataLeagueManager::SyncLeagueEndTime(std::int64_t endTime, std::int64_t lockTime) {
    const bool endChanged = std::exchange(data->LeagueEndTime, endTime) != endTime;
    const bool lockChanged = std::exchange(data->LeagueLockTime, lockTime) != lockTime;
    if (endChanged || lockChanged) {
        OnLeagueEndTimeChanged.Invoke();
        SetSeasonTimers();
    }
}

int CPlayerDataLeagueManager::PositionInLeague() const {
    const auto me = std::ranges::find(Players(), facade->Profile->PublicUid(), &Player::PublicUid);
    return static_cast<int>(me - Players().begin()) + (me != Players().end() ? 1 : 0);
}

void CPlayerDataLeagueManager::UpdatePlayer(std::string_view publicUid, const CCompetitionPlayerDetailDto& detail) {
    if (const auto player = GetPlayer(publicUid)) {
        player->Online = detail.OnlineStatus;
    }
}

void CPlayerDataLeagueManager::SyncPlayers(const std::vector<CCompetitionPlayerDto>& players) {
    // A group always holds the player, so an empty list is one that was not sent.
    if (!players.empty()) {
        data->ReplacePlayers(players);
    }
    onPlayersChanged.Invoke();
}

void CPlayerDataLeagueManager::ModifyExistingPlayers(const std::vector<CCompetitionPlayerDto>& players) {
    data->ModifyPlayers(players);
    onPlayersChanged.Invoke();
}

void CPlayerDataLeagueManager::LeagueSeen() {
    if (!LeaderboardSeen()) {
        facade->CustomFlags->SetBool(ECustomPlayerData::LeagueSeen, true);
        OnLeagueChanged.Invoke();
    }
}

bool CPlayerDataLeagueManager::LeaderboardSeen() const {
    return facade->CustomFlags->GetValueBool(ECustomPlayerData::LeagueSeen);
}

void CPlayerDataLeagueManager::RequestLeagueResults(Action<CHitGetLeagueResultsResponse&> onComplete) {
    const auto onAnswer = [this, onComplete](CHitGetLeagueResultsResponse& response) {
        SyncPlayers(response.FinalStandings);
        onComplete(response);
    };
    CServerHitsExtensions::SendHit(CHitGetLeagueResultsRequest(), Bind(this, onAnswer), true);
}

int CPlayerDataLeagueManager::StayPrice() const {
    return RequireRow(CConfigStatic::Leagues().GetLeague(CurrentLeague()), CurrentLeague()).StayInLeagueHcPrice;
}

int CPlayerDataLeagueManager::CoinReward() const {
    return CConfigStatic::Leagues().GetLeagueCoinReward(PositionInLeague() - 1, CurrentLeague());
}

void CPlayerDataLeagueManager::RequestNewData(Action<CHitClaimLeagueRewardResponse&> onComplete, ELeague nextLeague,
                                              RectTransform* coinsSource) {
    AddLeagueReward(nextLeague, coinsSource);
    ClaimSeason(std::move(onComplete), /*stayInLeagueBought*/ false);
}

void CPlayerDataLeagueManager::RequestStay(Action<CHitClaimLeagueRewardResponse&> onComplete,
                                           RectTransform* priceSource, RectTransform* coinsSource) {
    facade->Currency->SpendCurrency(ECurrency::HardCurrency, StayPrice(), priceSource);
    AddLeagueReward(CurrentLeague(), coinsSource);
    ClaimSeason(std::move(onComplete), /*stayInLeagueBought*/ true);
}

void CPlayerDataLeagueManager::AddLeagueReward(ELeague nextLeague, RectTransform* coinsSource) {
    const auto dispatchersOf = [](ELeague league) {
        return RequireRow(CConfigStatic::Leagues().GetLeague(league), league).Reward.Dispatchers;
    };
    facade->Currency->AddCurrencyAmount(ECurrency::LeagueCoin, CoinReward(), coinsSource);
    if (PositionInLeague() == 1) {
        facade->Progress->IncrementFirstPlaceLeaguePlacements();
    }
    for (const EDispatcher dispatcher : dispatchersOf(CurrentLeague())) {
        facade->Dispatchers->RemoveDispatcherPermanent(dispatcher, CBaseGameShortcut::EpochTime());
    }
    for (const EDispatcher dispatcher : dispatchersOf(nextLeague)) {
        facade->Dispatchers->AddBoughtDispatcherPermanent(dispatcher);
    }
}

void CPlayerDataLeagueManager::ClaimSeason(Action<CHitClaimLeagueRewardResponse&> onComplete, bool stayInLeagueBought) {
    const auto onAnswer = [this, onComplete](CHitClaimLeagueRewardResponse& response) {
        OnNewData(response);
        onComplete(response);
    };
    CServerHitsExtensions::SendHit(CHitClaimLeagueRewardRequest(stayInLeagueBought), Bind(this, onAnswer), true);
}

void CPlayerDataLeagueManager::OnNewData(const CHitClaimLeagueRewardResponse& response) {
    const CLeagueComplementDto& newGroup = *response.ModifiedData->UnseenLeagueData;
    SyncLeaguePoints(newGroup, EPlayerDataType::All);
    SyncPlayers(newGroup.ModifiedPlayers);
    modifiedDataHandler->SyncData(response.ModifiedData);
    facade->Contracts->OnLeagueClaim(*response.ContractsData);
    LockPeriodOver = false;
    ResultsSeen = false;
    CAnalytics::ReachLeague(CurrentLeague());
    OnNewDataReceived.Invoke();
}

auto CPlayerDataLeagueManager::GetShopItem(EMaterialId item, bool canBeBought) const -> Nullable<ShopItem> {
    return FindItem(ShopWares(),
                    [&](const ShopItem& ware) { return ware.ContainsSpecialItem(item, canBeBought ? 1 : 0); });
}

SCurrency CPlayerDataLeagueManager::AmountOf(SCurrency currency) const {
    return CConfigStatic::Regions().GetModifiedCurrency(currency, facade->Progress->HighestUnlockedRegion(), false);
}

void CPlayerDataLeagueManager::BuyShopItem(std::shared_ptr<ShopItem> ware, ERegion region, RectTransform* source,
                                           Action<> onAnswer) {
    std::vector<SCurrency> gains;
    --ware->RemainingCharges;
    facade->Currency->SpendCurrency(ware->Price);
    for (const SCurrency& currency : ware->CurrencyRewards) {
        gains.push_back(AmountOf(currency));
        facade->Currency->AddCurrencyAmount(gains.back(), source);
    }
    for (const SMaterial& material : ware->MaterialRewards) {
        facade->Materials->AddMaterial(material.Id, material.Value, source);
    }
    facade->StoryProgression->IncreaseProgress(EStoryProgressionRequirement::BuyItemFromLeagueShop, 1);
    facade->Challenges->IncreaseChallengeProgress(EChallengeId::BuyLeagueItem, 1);

    const auto answered = [this, ware, gains, onAnswer](CHitBuyFromLeagueShopResponse& answer) {
        const auto& queue = answer.QueuedRewards;
        const bool hasReward = queue && queue->QueuedReward;
        CAnalytics::LeagueShopPurchase(ware->Price.Value, gains, ware->MaterialRewards, ware->Rewards,
                                       hasReward ? queue->QueuedReward->CurrencyCompensation
                                                 : std::vector<SCurrency>());
        SyncShopItem(*answer.NewItemData);
        facade->QueuedRewards->HandlePurchase(answer, true);
        onAnswer();
    };
    shopItemsOutOfSync.Send(CHitBuyFromLeagueShopRequest(ware->Guid, region), Bind(this, answered));
}

void CPlayerDataLeagueManager::SyncShopItem(const CPlayerDataLeagueShopItemDto& item) {
    if (shopItemsOutOfSync.Any()) {
        return;
    }
    if (const auto held = FindItem(ShopWares(), [&](const ShopItem& ware) { return ware.Guid == item.Guid; })) {
        held->Replace(item);
    } else {
        data->ShopItems.push_back(std::make_shared<ShopItem>(item));
    }
}

bool CPlayerDataLeagueManager::FreeRewardAvailable() const {
    return CBaseGameShortcut::EpochTime() >= FreeRewards().NextClaimTime;
}

void CPlayerDataLeagueManager::ClaimFreeReward(RectTransform* source) {
    const auto& [currency, material] = FreeRewards().Current;
    if (material.Id != EMaterialId::None) {
        facade->Materials->AddMaterial(material.Id, material.Value, source);
    } else if (currency.Id != ECurrency::None) {
        facade->Currency->AddCurrencyAmount(AmountOf(currency), source);
    }
    data->FreeRewards.OnClaim();
    OnFreeRewardChange.Invoke();
    const auto onAnswer = [this](CHitClaimFreeLeagueRewardResponse& answer) {
        ReplaceFreeReward(answer.FreeRewards);
        modifiedDataHandler->SyncData(answer.ModifiedData);
    };
    CServerHitsExtensions::SendHit(CHitClaimFreeLeagueRewardRequest(), Bind(this, onAnswer));
}

void CPlayerDataLeagueManager::ReplaceFreeReward(const Nullable<CFreeLeagueRewardsDto>& rewards) {
    data->FreeRewards.Replace(rewards);
    SetSeasonTimers();
    OnFreeRewardChange.Invoke();
}

void CPlayerDataLeagueManager::ReplacePass(const Nullable<CLeaguePassDto>& pass) {
    data->Pass.Replace(pass);
    highestUnlockedTierIndex = GetCurrentTierIndex();
    OnPassChange.Invoke();
}

void CPlayerDataLeagueManager::RequestSkipTier(RectTransform* particlesSource) {
    const int missing = TokensToNextTier();
    facade->Currency->SpendCurrency(ECurrency::HardCurrency, TierUnlockHardCurrencyPrice(), particlesSource);
    AddPoints(missing, particlesSource, /*passOnly=*/true);
    const auto onAnswer = [this](CHitLeaguePassUnlockTierResponse& response) {
        modifiedDataHandler->SyncData(response.ModifiedData);
        SyncPassLeaguePoints(response.NewLeaguePointsValue, EPlayerDataType::Remote);
    };
    CServerHitsExtensions::SendHit(CHitLeaguePassUnlockTierRequest(), Bind(this, onAnswer));
}

int CPlayerDataLeagueManager::RewardsReady() const {
    return Pass().Available ? CPassRewardsAdapterBase::RewardsReady() : 0;
}

int CPlayerDataLeagueManager::GetCurrentTierIndex(bool ignoreExtraRewardTiers) const {
    return Pass().Available ? CPassRewardsAdapterBase::GetCurrentTierIndex(ignoreExtraRewardTiers) : 0;
}

SPassLadder CPlayerDataLeagueManager::Ladder() const {
    return SPassLadder::OfLeaguePass(TierCount(), Pass().LeagueForGeneration);
}

void CPlayerDataLeagueManager::AnalyticsClaimReward(ERewardId reward, int tier, bool free) {
    CAnalytics::LeaguePassClaimReward(reward, tier, free, Pass().LeagueForGeneration, Pass().SeasonId);
}

void CPlayerDataLeagueManager::AnalyticsPremiumBought(int tier, float price, std::string_view currency, bool extra) {
    CAnalytics::BuyLeaguePass(Pass().LeagueForGeneration, Pass().SeasonId, tier, price, currency, extra, PriceInfo());
}

void CPlayerDataLeagueManager::SetPremiumBought(bool state, EPlayerDataType dataType, bool extra) {
    if (!WritePremium(state, dataType, extra)) {
        return;
    }
    OnPremiumPassEnabledChange.Invoke(state, extra);
    OnPassChange.Invoke();
    if (extra) {
        facade->Materials->NotifyWarehouseCapacityChange();
    }
}

void CPlayerDataLeagueManager::ClaimReward(const SPassClaim& claim, Action<> onResponse) {
    CServerHitsExtensions::SendHit(CHitClaimLeagueTransportPassRequest(claim), ClaimHandler(onResponse));
}

EProductId CPlayerDataLeagueManager::GetPremiumProduct() const {
    return BasePriceOr(EProductId::LeaguePassPremium);
}

EProductId CPlayerDataLeagueManager::GetPremiumWithBonusProduct() const {
    return ExtraPriceOr(EProductId::LeaguePassPremiumWithBonus);
}

ERewardedVideoSource CPlayerDataLeagueManager::AdSource() const {
    return ERewardedVideoSource::LeaguePassDoubleReward;
}

EPreviewSource CPlayerDataLeagueManager::GetPreviewSource() const {
    return EPreviewSource::LeaguePassReward;
}

void CPlayerDataLeagueManager::RefreshNotifications() {
    if (CurrentLeague() == ELeague::None) {
        return;
    }
    CNotificationsZT& notifications = *CBaseGame::Instance().Notifications;
    const std::int64_t timeLeft = LeagueEndTime() - CBaseGameShortcut::EpochTime();
    if (timeLeft > 0) {
        notifications.SetNotificationDeviceLocalized(static_cast<int>(timeLeft), "Notification.LeagueEnd.Title",
                                                     "Notification.LeagueEnd.Content", ENotificationType::LeagueEnd);
    }
    if (timeLeft > CServerData::SecondsPerDay) {
        notifications.SetNotificationDeviceLocalized(
            static_cast<int>(timeLeft - CServerData::SecondsPerDay), "Notification.LeagueEndSoon.Title",
            "Notification.LeagueEndSoon.Content", ENotificationType::LeagueEndSoon);
    }
}

void CPlayerDataLeagueManager::TryLogFirstLeague() {
    if (facade->Progress->HasReached(CConfigStaticLeagues::UnlockLevel) &&
        !facade->CustomFlags->GetValueBool(ECustomPlayerData::FirstLeagueLogged)) {
        CAnalytics::ReachLeague(CurrentLeague());
        facade->CustomFlags->SetBool(ECustomPlayerData::FirstLeagueLogged, true);
    }
}

void CPlayerDataLeagueManager::SetSeasonTimers() {
    SetSeasonTimer(lockLeagueTimer, LeagueLockTime(), OnLeagueLocks);
    // The season lasts to the end of its last second.
    SetSeasonTimer(endLeagueTimer, LeagueEndTime() + 1, OnLeagueEnds);
    SetSeasonTimer(freeRewardTimer, FreeRewards().NextClaimTime, OnFreeRewardChange);
}

void CPlayerDataLeagueManager::SetSeasonTimer(TimerId& timer, std::int64_t time, CEvent<>& event) {
    const std::int64_t timeLeft = time - CBaseGameShortcut::EpochTime();
    if (timeLeft < 0) {
        return;
    }
    facade->PlayerDataTimer->StopTimer(timer);
    timer = facade->PlayerDataTimer->AddTimer(Bind(this, [&event] { event.Invoke(); }), static_cast<float>(timeLeft),
                                              false);
}

} // namespace tramvik
