#include "playerdata/store/PlayerDataStoreManager.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/store/InAppPricer.h"
#include "core/assets/PersistentSpriteCache.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/logging/Debug.h"
#include "engine/settings/PlayerPrefsX.h"
#include "platform/base/Lists.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/model/PlayerDataTimer.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/shop/ShopHits.h"
#include "protocol/vehicles/VehicleHits.h"
#include "services/analytics/Analytics.h"
#include "services/store/InAppPurchases.h"

namespace tramvik {

namespace {

/// The preference that holds when the set last popped up.
std::string LastPopUpKey(const CDataDynamicOfferSet& set) {
    return "SpecialPackDynamicLastPopUp:" + set.First().OfferGuid;
}

constexpr int RegionPackCount = 9;
/// Only the first days of a special pack count for the shop's marker.
constexpr int LastMarkedPackDay = 2;

bool IsOfferedByVehicle(EDynamicOfferType type) {
    return type == EDynamicOfferType::VehicleOne || type == EDynamicOfferType::VehiclePremium ||
           type == EDynamicOfferType::EventVehicle;
}

} // namespace

void CPlayerDataStoreManager::Construct(CInAppPricer& pricer, CPlayerDataManagerFacade& playerDataFacade,
                                        CModifiedDataHandler& handler, CPlayerDataTimer& timer) {
    inAppPricer = pricer;
    facade = playerDataFacade;
    modifiedDataHandler = handler;
    globalTimer = timer;
}

void CPlayerDataStoreManager::Initialize() {
    CInAppPurchases::HasEnded() = Bind(this, &CPlayerDataStoreManager::HasEnded);
    TrySendWelcomeBackPackAnalytics();
    RefreshScrewBoxCooldown();
}

void CPlayerDataStoreManager::Tick() {
    EndUselessOffers();
    const auto ended = std::ranges::count_if(DynamicOffers(), [now = CBaseGameShortcut::EpochTime()](const auto& set) {
        return now >= set->First().ExpirationTime;
    });
    const int due = CountDueGifts();
    const bool hasEnded = std::exchange(endedOffers, ended) < ended;
    const bool isGiftDue = std::exchange(dueGifts, due) < due;
    if (hasEnded || isGiftDue) {
        OnDynamicOffersChanged.Invoke(-1);
    }
}

/// What the player has won since is not sold to them. Nor are tools that could win nothing more, as they do not outlive
/// the event. Both whatever the server says.
void CPlayerDataStoreManager::EndUselessOffers() {
    const auto* game = facade->LiveEvents->MiniGameMediator.GetActiveMiniGame();
    const bool isGameComplete = game && game->HasState() && game->IsMiniGameComplete();
    const auto isOwned = [this](EVehicleId id) { return facade->Vehicles->ContainsVehicle(id); };
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    for (const auto& set : DynamicOffers()) {
        const bool isUseless = (set->Type == EDynamicOfferType::LiveEventMiniGamePack && isGameComplete) ||
                               (IsOfferedByVehicle(set->Type) && std::ranges::any_of(set->First().Vehicles, isOwned));
        if (isUseless && now < set->First().ExpirationTime) {
            for (const auto& offer : set->Offers) {
                offer->ExpirationTime = now;
            }
        }
    }
}

/// The same dispatcher is sold for cash too.
bool CPlayerDataStoreManager::IsHired(EProductId product) const {
    const auto* row = CConfigStatic::StoreSortiment().Products.Find(product);
    return row && std::ranges::any_of((*row)->rewards, [&](ERewardId reward) {
               const auto* bundle = CConfigStatic::Rewards()[reward].As<CRewardConstant>();
               return bundle && std::ranges::any_of(bundle->dispatchers, [&](const CDispatcherReward& hired) {
                          return hired.durationInMinutes == CDispatcherReward::Permanent &&
                                 facade->Dispatchers->OwnsDispatcher(hired.dispatcherId);
                      });
           });
}

bool CPlayerDataStoreManager::HasEnded(const SRealMoneyOrder& order) const {
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    if (order.OfferGuid) {
        const auto offer = GetDynamicOffer(*order.OfferGuid);
        return !offer || now >= offer->ExpirationTime;
    }
    if (IsHired(order.ProductId)) {
        return true;
    }
    const CPassRewardsAdapterBase* passes[] = {&*facade->TransportPass, &*facade->League, &*facade->LiveEvents,
                                               &facade->StandaloneMiniGames->Pass};
    return std::ranges::any_of(passes, [&](const CPassRewardsAdapterBase* pass) {
        return now >= pass->PassEndTime() &&
               (order.ProductId == pass->GetPremiumProduct() || order.ProductId == pass->GetPremiumWithBonusProduct());
    });
}

void CPlayerDataStoreManager::Dispose() {
    OnScrewBoxStateChanged.RemoveAllListeners();
    OnDynamicOffersChanged.RemoveAllListeners();
}

void CPlayerDataStoreManager::AddOrReplaceDynamicOffers(const std::vector<CPlayerDataDynamicOffersSetDto>& newOffers) {
    if (newOffers.empty()) {
        return;
    }
    CBaseGame::Instance().HandleImagesForDynamicOffers(newOffers, false);
    int added = 0;
    for (const CPlayerDataDynamicOffersSetDto& record : newOffers) {
        if (record.Offers.empty()) {
            continue;
        }
        if (const auto held = GetDynamicOfferSet(record.Offers.front().OfferGuid)) {
            held->Replace(record, OfferSet::KeepOrder);
        } else {
            data->DynamicOffers.Collection.push_back(
                std::make_shared<OfferSet>(record, data->DynamicOffers.Count() + 1));
            ++added;
        }
    }
    OnDynamicOffersChanged.Invoke(added);
}

void CPlayerDataStoreManager::ClearAndReplaceSpecialOffers(const CSpecialOffersDto& specialOffers,
                                                           const CPlayerDataDynamicOffersDto& dynamicOffers) {
    data->ReplaceSeenOffers(specialOffers.ClearedOffers);
    data->ReplaceFollowedVehicles(specialOffers.FollowedVehicles);
    data->ReplaceDynamicOffers(dynamicOffers);
}

void CPlayerDataStoreManager::SyncSeenOffers(const std::vector<std::string>& newSeenOffers) {
    for (const std::string& guid : newSeenOffers) {
        if (!Contains(SeenOffers(), guid)) {
            data->SeenSpecialOffers.Collection.push_back(guid);
        }
    }
}

void CPlayerDataStoreManager::UpdateScrewBoxState(EScrewBoxState state, EPlayerDataType dataType) {
    const EScrewBoxState before = ScrewBoxState();
    data->ScrewBox.State.UpdateValue(state, dataType);
    if (ScrewBoxState() != before) {
        OnScrewBoxStateChanged.Invoke();
        RefreshScrewBoxCooldown();
    }
}

void CPlayerDataStoreManager::RefreshScrewBoxCooldown() {
    globalTimer->StopTimer(screwBoxTimer);
    if (ScrewBoxAvailable()) {
        return;
    }
    const std::int64_t rest = NextAvailableScrewBoxTime().LocalValue - CBaseGameShortcut::EpochTime();
    if (rest <= 0) {
        UpdateScrewBoxState(EScrewBoxState::Free, EPlayerDataType::All);
    } else {
        screwBoxTimer = globalTimer->AddTimer(Bind(this, &CPlayerDataStoreManager::RefreshScrewBoxCooldown),
                                              static_cast<float>(rest), false);
    }
}

auto CPlayerDataStoreManager::GetDynamicOfferSet(std::string_view guid) const -> Nullable<OfferSet> {
    return FindItem(DynamicOffers(), [&](const OfferSet& set) { return set.Find(guid) != nullptr; });
}

auto CPlayerDataStoreManager::GetDynamicOffer(std::string_view guid) const -> Nullable<Offer> {
    const auto set = GetDynamicOfferSet(guid);
    return set ? set->Find(guid) : nullptr;
}

bool CPlayerDataStoreManager::IsOnSale(const Offer& offer) {
    return offer.RemainingBuys > 0 && CBaseGameShortcut::EpochTime() < offer.ExpirationTime;
}

auto CPlayerDataStoreManager::GetOffersByPlacement(EDynamicOfferPlacement placement) const -> ItemList<OfferSet> {
    ItemList<OfferSet> sets = DynamicOffers();
    std::erase_if(sets, [&](const auto& set) { return set->Placement != placement; });
    return sets;
}

auto CPlayerDataStoreManager::GetEventDynamicOffer() const -> Nullable<OfferSet> {
    return FindItem(DynamicOffers(), [](const OfferSet& set) {
        return (set.Type == EDynamicOfferType::EventCrate || set.Type == EDynamicOfferType::LiveEventMiniGamePack) &&
               CBaseGameShortcut::EpochTime() < set.First().ExpirationTime;
    });
}

auto CPlayerDataStoreManager::GetFirstDynamicOfferByType(EDynamicOfferType type) const -> Nullable<OfferSet> {
    return FindItem(DynamicOffers(), [&](const OfferSet& set) { return set.Type == type; });
}

auto CPlayerDataStoreManager::GetCurrentDynamicOfferFromSet(std::string_view guid) const -> Nullable<Offer> {
    const auto set = GetDynamicOfferSet(guid);
    return set ? set->Current() : nullptr;
}

int CPlayerDataStoreManager::GetDynamicOfferClaimedIndex(std::string_view guid) const {
    const auto set = GetDynamicOfferSet(guid);
    if (!set) {
        return -1;
    }
    return (set->CanBeBought() ? IndexOf(set->Offers, set->Current()) : CountOf(set->Offers)) - 1;
}

bool CPlayerDataStoreManager::CanClaimTreasureJourneyReward() const {
    const auto isPaid = [](const Offer& step) { return IsOnSale(step) && step.Price.Payment() != EOfferPayment::Free; };
    return std::ranges::any_of(DynamicOffers(), [&](const auto& set) {
        const auto step = set->Type == EDynamicOfferType::TreasureJourney ? FindItem(set->Offers, isPaid) : nullptr;
        return step && step->Price.Payment() == EOfferPayment::Advert;
    });
}

bool CPlayerDataStoreManager::IsSpecialOfferAvailable(EDynamicOfferType type, EDynamicOfferPlacement placement,
                                                      std::string& guid, EVehicleId vehicleId) const {
    guid.clear();
    for (const auto& set : DynamicOffers()) {
        if (set->Type != type || !set->IsPlacedIn(placement)) {
            continue;
        }
        const auto offer = FindItem(set->Offers, [&](const Offer& each) {
            return each.RemainingBuys > 0 &&
                   (IsOfferedByVehicle(type) ? Contains(each.Vehicles, vehicleId) : &each == &set->First());
        });
        if (offer) {
            guid = offer->OfferGuid;
            return true;
        }
    }
    return false;
}

bool CPlayerDataStoreManager::IsSpecialOfferAvailable(std::string_view guid, EDynamicOfferPlacement placement,
                                                      EVehicleId vehicleId) const {
    return std::ranges::any_of(DynamicOffers(), [&](const auto& set) {
        const auto offer = set->Find(guid);
        return offer && set->IsPlacedIn(placement) && offer->RemainingBuys > 0 &&
               (vehicleId == EVehicleId::None || Contains(offer->Vehicles, vehicleId));
    });
}

int CPlayerDataStoreManager::GetRegionPackIndex(std::string& guid) const {
    const int highestRegion = ToUnderlying(facade->Progress->HighestUnlockedRegion()) - ToUnderlying(ERegion::Region1);
    for (int index = 0; index < RegionPackCount && index <= highestRegion; ++index) {
        const auto type = static_cast<EDynamicOfferType>(ToUnderlying(EDynamicOfferType::RegionPack1) + index);
        if (IsSpecialOfferAvailable(type, EDynamicOfferPlacement::SpecialOffer, guid)) {
            return index;
        }
    }
    return -1;
}

int CPlayerDataStoreManager::RegionPackIndexOf(EDynamicOfferType type) {
    const int index = ToUnderlying(type) - ToUnderlying(EDynamicOfferType::RegionPack1);
    return index >= 0 && index < RegionPackCount ? index : -1;
}

bool CPlayerDataStoreManager::IsDynamicPopUpOfferAvailable(std::string_view guid) const {
    const auto set = FindLastItem(DynamicOffers(), [&](const OfferSet& each) {
        return each.IsPlacedIn(EDynamicOfferPlacement::PopupOffer) && each.Find(guid) && each.HasBundles();
    });
    return set && CBaseGameShortcut::EpochTime() < set->Find(guid)->ExpirationTime;
}

void CPlayerDataStoreManager::OnPopUp(std::string_view guid) const {
    CPlayerPrefsX::SetLong(LastPopUpKey(*GetDynamicOfferSet(guid)), CBaseGameShortcut::EpochTime());
}

std::int64_t CPlayerDataStoreManager::PopUpDynamicTime(std::string_view guid) const {
    const auto set = GetDynamicOfferSet(guid);
    if (!set) {
        return -1;
    }
    const std::int64_t last = CPlayerPrefsX::GetLong(LastPopUpKey(*set));
    const bool isFromClockAhead = last > CBaseGameShortcut::EpochTime();
    return (isFromClockAhead ? 0 : last) + set->First().PopUpInterval;
}

bool CPlayerDataStoreManager::IsPopUpDue(std::string_view guid) const {
    return IsDynamicPopUpOfferAvailable(guid) && CBaseGameShortcut::EpochTime() >= PopUpDynamicTime(guid);
}

bool CPlayerDataStoreManager::DynamicPopUpHasBackgroundImageReady(std::string_view guid) const {
    const std::string& url = GetDynamicOfferSet(guid)->First().ImageUrl;
    const CPersistentSpriteCache& cache = *CBaseGame::Instance().PersistentSpriteCache;
    return url.empty() || cache.IsUrlBad(url) || cache.GetSprite(CPersistentSpriteCache::SpriteNameOf(url));
}

Nullable<CDataSpecialOfferPack> CPlayerDataStoreManager::GetPack(ESpecialRewardPack id) const {
    return FindItem(SpecialOfferPacks(), [&](const CDataSpecialOfferPack& pack) { return pack.Id == id; });
}

std::int64_t CPlayerDataStoreManager::TimeToClaimSpecialPack(ESpecialRewardPack id) const {
    const auto pack = GetPack(id);
    return pack ? pack->LastClaimTime + CConfigStaticRewards::SpecialPackDayInterval - CBaseGameShortcut::EpochTime()
                : 1;
}

void CPlayerDataStoreManager::TrySendWelcomeBackPackAnalytics() const {
    const auto pack = GetPack(ESpecialRewardPack::WelcomeBack);
    const CConfigSpecialRewardPack* config =
        CConfigStatic::Rewards().GetSpecialRewardPack(ESpecialRewardPack::WelcomeBack);
    if (pack && config && pack->ClaimedIndex.LocalValue + 1 < CountOf(config->RewardIds)) {
        CAnalytics::WelcomeBackPackGenerated(std::to_string(pack->ClaimedIndex.LocalValue + 1),
                                             pack->TimeOfInactivityBeforePackGeneration);
    }
}

bool CPlayerDataStoreManager::IsSpecialOfferRevealed(const std::string& id) const {
    return !GetDynamicOfferSet(id) || Contains(SeenOffers(), id);
}

void CPlayerDataStoreManager::SetSpecialOfferSeen(const std::string& id) {
    data->SeenSpecialOffers.Collection.push_back(id);
    facade->Challenges->IncreaseChallengeProgress(EChallengeId::ClearHiddenOffer);
    OnDynamicOffersChanged.Invoke(-1);
}

void CPlayerDataStoreManager::RequestRevealSpecialOffer(const std::string& id, RectTransform* particlesSource) {
    facade->Progress->GrantSpecialOfferViewReward(particlesSource);
    SetSpecialOfferSeen(id);
    const auto onAnswer = [this](CHitSpecialOfferSeenResponse& response) {
        modifiedDataHandler->SyncData(response.ModifiedDataDto);
        SyncSeenOffers(response.ClearedOffers);
        facade->Progress->SyncAllClearedSpecialOffers(response.AllClearedSpecialOffers);
    };
    CServerHitsExtensions::SendHit(CHitSpecialOfferSeenRequest(CHitSpecialOfferSeenRecord{id}), Bind(this, onAnswer));
}

bool CPlayerDataStoreManager::AllSpecialOffersSeen() const {
    return std::ranges::all_of(DynamicOffers(), [&](const auto& set) {
        return !set->IsPlacedIn(EDynamicOfferPlacement::SpecialOffer) || Contains(SeenOffers(), set->First().OfferGuid);
    });
}

bool CPlayerDataStoreManager::IsSpecialOfferSetSeen(const OfferSet& offerSet) const {
    if (!offerSet.IsPlacedIn(EDynamicOfferPlacement::SpecialOffer)) {
        return true;
    }
    for (const auto& offer : offerSet.Offers) {
        const bool isOutOfReach = offer->HasVehicle() && facade->Vehicles->GetVehicleRegion(offer->Vehicles.front()) >
                                                             facade->Progress->HighestUnlockedRegion();
        if (isOutOfReach || !IsSpecialOfferAvailable(offer->OfferGuid, offerSet.Placement)) {
            return true;
        }
        if (offer->Price.PriceId == EInAppPrice::None && offer->Price.InGameCurrencyPrice.Value == 0) {
            return false;
        }
        if (IsSpecialOfferRevealed(offer->OfferGuid)) {
            return true;
        }
    }
    return false;
}

void CPlayerDataStoreManager::SetDynamicOfferBought(std::string_view guid, bool doNotNotify, bool deleteImmediate) {
    const auto set = GetDynamicOfferSet(guid);
    if (!set) {
        return;
    }
    --set->Find(guid)->RemainingBuys;
    if (deleteImmediate || !set->CanBeBought()) {
        RemoveFirst(data->DynamicOffers.Collection, set);
    }
    if (!doNotNotify) {
        OnDynamicOffersChanged.Invoke(-1);
    }
}

void CPlayerDataStoreManager::ClaimChainDeal(const std::string& guid, const SOfferGoods& goods) {
    const auto step = GetCurrentDynamicOfferFromSet(guid);
    if (!step) {
        CDebug::LogError(Format("The offer {0} has no step left to claim", guid));
    } else if (step->Price.PriceId != EInAppPrice::None) {
        BuyChainDealStep(step, goods);
    } else {
        HandOver(*step, goods);
        ClaimTreasureJourneyInternal(step->OfferGuid);
    }
}

void CPlayerDataStoreManager::BuyChainDealStep(std::shared_ptr<Offer> step, const SOfferGoods& goods) {
    const auto onGranted = [this, step] {
        const SStoreProduct product =
            CInAppPurchases::FindProduct(*inAppPricer, step->Price.PriceId).value_or(SStoreProduct());
        SendChainDealAnalytics(*step, product.Price, product.IsoCurrencyCode);
    };
    BuyOffer({.Offer = step, .Goods = goods, .OnGranted = Bind(this, onGranted)});
}

void CPlayerDataStoreManager::ClaimTreasureJourneyInternal(const std::string& guid) {
    const auto step = GetCurrentDynamicOfferFromSet(guid);
    SendChainDealAnalytics(*step, 0, {});
    SetDynamicOfferBought(step->OfferGuid);
    CServerHitsExtensions::SendHit(
        CValidatePurchaseRequest({.DynamicOfferId = step->OfferGuid}, ERegion::None, false, -1),
        Bind(this, &CPlayerDataStoreManager::OnTreasureJourneyResponse));
    OnDynamicOffersChanged.Invoke(0);
}

void CPlayerDataStoreManager::SendChainDealAnalytics(const Offer& step, float price,
                                                     std::string_view currencyCode) const {
    if (const auto set = GetDynamicOfferSet(step.OfferGuid)) {
        CAnalytics::TreasureJourneyClaim(set->Type, step.AnalyticsId, GetDynamicOfferClaimedIndex(step.OfferGuid) + 1,
                                         price, currencyCode);
    }
}

void CPlayerDataStoreManager::OnTreasureJourneyResponse(CValidatePurchaseResponse& response) {
    facade->QueuedRewards->HandlePurchase(response, true);
}

void CPlayerDataStoreManager::AddFollowedVehicle(EVehicleId vehicleId) {
    if (data->FollowedVehicles.Add(vehicleId)) {
        CServerHitsExtensions::SendHit(CHitVehicleFollowRequest(vehicleId));
    }
}

int CPlayerDataStoreManager::CratesMarkerValue() const {
    const bool canOpen = ScrewBoxState() == EScrewBoxState::Free || ScrewBoxState() == EScrewBoxState::ForAd;
    return canOpen && AreMarkersUnlocked(CConfigStaticStoreSortiment::SCREWS_UNLOCK_LEVEL) ? 1 : 0;
}

int CPlayerDataStoreManager::SpecialOffersMarkerValue() const {
    if (!AreMarkersUnlocked(CConfigStaticStoreSortiment::SPECIAL_OFFERS_UNLOCK_LEVEL)) {
        return 0;
    }
    return DynamicOffersMarkerValue() + ChainDealsMarkerValue() + CountDueGifts();
}

int CPlayerDataStoreManager::CountDueGifts() const {
    return static_cast<int>(std::ranges::count_if(SpecialOfferPacks(), [&](const auto& pack) {
        return pack->ClaimedIndex.LocalValue < LastMarkedPackDay && pack->LastGenerationTime > 0 &&
               TimeToClaimSpecialPack(pack->Id) < 1;
    }));
}

int CPlayerDataStoreManager::DynamicOffersMarkerValue() const {
    alreadyCountedMarkerOffers.clear();
    int count = 0;
    for (const auto& set : DynamicOffers()) {
        count += CountsForMarker(*set) && !IsSpecialOfferSetSeen(*set) ? 1 : 0;
    }
    return count;
}

int CPlayerDataStoreManager::ChainDealsMarkerValue() const {
    return static_cast<int>(std::ranges::count_if(DynamicOffers(), [](const auto& set) {
        return set->IsChain() && set->IsPlacedIn(EDynamicOfferPlacement::SpecialOffer) && set->CanBeBought() &&
               set->Current()->IsFree() && CBaseGameShortcut::EpochTime() < set->First().ExpirationTime;
    }));
}

bool CPlayerDataStoreManager::CountsForMarker(const OfferSet& offerSet) const {
    if (!offerSet.HasBundles() || offerSet.IsChain()) {
        return false;
    }
    // Offers that share one slot of the shop count once.
    std::optional<std::pair<EDynamicOfferType, int>> slot;
    if (const int pack = RegionPackIndexOf(offerSet.Type); pack >= 0) {
        if (std::string guid; pack != GetRegionPackIndex(guid)) {
            return false;
        }
        slot = {EDynamicOfferType::RegionPack1, 0};
    } else if (offerSet.Type == EDynamicOfferType::SmartGuy) {
        slot = {offerSet.Type, 0};
    } else if (offerSet.Type == EDynamicOfferType::VehiclePremium) {
        slot = {offerSet.Type, offerSet.First().HasVehicle() ? ToUnderlying(offerSet.First().Vehicles.front()) : 0};
    }
    if (slot) {
        if (Contains(alreadyCountedMarkerOffers, *slot)) {
            return false;
        }
        alreadyCountedMarkerOffers.push_back(*slot);
    }
    return CBaseGameShortcut::EpochTime() < offerSet.First().ExpirationTime;
}

bool CPlayerDataStoreManager::AreMarkersUnlocked(int level) const {
    return facade->Progress->TutorialState() >= ETutorialState::TrainClaimed && facade->Progress->HasReached(level);
}

} // namespace tramvik
