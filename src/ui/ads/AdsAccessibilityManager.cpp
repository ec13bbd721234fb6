#include "ui/ads/AdsAccessibilityManager.h"

#include "config/ConfigStatic.h"
#include "config/city/ConfigStaticLandForSale.h"
#include "config/daily/ConfigStaticLuckyWheel.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/logging/Debug.h"
#include "platform/base/Lists.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/city/PlayerDataOwnedLandForSaleManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/luckywheel/PlayerDataLuckyWheelManager.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/tradecenter/PlayerDataTradeCenter.h"
#include "playerdata/tradecenter/PlayerDataTradeCenterManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "playerdata/waste/PlayerDataWasteContainersManager.h"

#include <algorithm>

namespace tramvik {

namespace {

bool HasCityHallCoin(CPlayerDataManagerFacade& player) {
    return player.City->IsCityAvailable() && player.City->CityHall->CoinState;
}

bool LacksExpansionItem(CPlayerDataManagerFacade& player) {
    const bool isLandLeft = player.LandForSale->LandsCount() < CConfigStatic::LandForSale().LandPricesCount();
    return player.City->IsCityAvailable() && isLandLeft && !player.LandForSale->HaveAllMaterialsToExpand();
}

bool LacksUpgradeItem(CPlayerDataManagerFacade& player) {
    return player.City->IsCityAvailable() && player.City->GetBuildingWithMissingMaterial(true);
}

bool LacksRepairItem(CPlayerDataManagerFacade& player) {
    return player.Vehicles->GetVehicleWithMissingRepairRequirements(true) != nullptr;
}

bool LacksWarehouseItem(CPlayerDataManagerFacade& player) {
    return player.Profile->HasMissingRequirementsToUpgradeWarehouse(true);
}

bool HasTradeOfferForAd(CPlayerDataManagerFacade& player) {
    return player.TradeCenter->IsUnlocked() && player.TradeCenter->IsAnyOfferAvailable([](const auto& offer) {
        return offer.Price.ForAd && offer.CanPurchase();
    });
}

bool HasSpinLeft(CPlayerDataManagerFacade& player) {
    return player.Progress->HasReached(CConfigStaticLuckyWheel::UnlockLevel) &&
           !player.LuckyWheel->AllDailySpinsExecuted();
}

bool HasProductionToSpeedUp(CPlayerDataManagerFacade& player) {
    Nullable<CPlayerDataFactoryDecorator> factory;
    return player.Factories->CanSpeedupMaterialInAnyFactory(factory);
}

} // namespace

void CAdsAccessibilityManager::Construct(CPlayerDataManagerFacade& facade) {
    playerDataFacade = facade;
}

void CAdsAccessibilityManager::Initialize() {
    using enum EAdType;
    db = {
        {CityHallClaim, &HasCityHallCoin},
        {BuySpecialItemCityExpansions, &LacksExpansionItem},
        {BuySpecialItemBuildingsUpgrade, &LacksUpgradeItem},
        {BuySpecialItemVehicleRepair, &LacksRepairItem},
        {BuySpecialItemWarehouseIncrease, &LacksWarehouseItem},
        {TradeCenter, &HasTradeOfferForAd},
        {FactorySpeedup, &HasProductionToSpeedUp},
        {CrateOpening, [](auto& player) { return player.Store->ScrewBoxAvailable(); }},
        {LuckyWheel, &HasSpinLeft},
        {TransportPassDoubleReward,
         [](auto& player) { return player.TransportPass->HasFreeRewardThatCanBeDoubledReady(); }},
        {LiveEventPassDoubleReward,
         [](auto& player) { return player.LiveEvents->HasFreeRewardThatCanBeDoubledReady(); }},
        {LeaguePassDoubleReward,
         [](auto& player) {
             return !player.League->IsLeagueLocked() && player.League->HasFreeRewardThatCanBeDoubledReady();
         }},
        {ContainerReward, [](auto& player) { return player.WasteContainers->ContainersActive > 0; }},
        {DispatcherJacob, [](auto& player) { return player.Dispatchers->IsFreeDispatcherAvailable(); }},
        {TreasureJourney, [](auto& player) { return player.Store->CanClaimTreasureJourneyReward(); }},
    };
}

bool CAdsAccessibilityManager::IsAccessible(EAdType adType) const {
    if (!playerDataFacade->Ads->AnyAdRemains(adType, false)) {
        return false;
    }
    if (const Checker* checker = db.Find(adType)) {
        return (*checker)(*playerDataFacade);
    }
    CDebug::LogError(Format("Nothing says when the ad {0} may be watched, so it may not", adType));
    return false;
}

CAdsAccessibilityManager::CAdWatch* CAdsAccessibilityManager::FindWatch(EAdType adType) {
    const auto watch = std::ranges::find(adWatchlist, adType, [](const CAdWatch& each) { return each.AdData->Type; });
    return watch == adWatchlist.end() ? nullptr : &*watch;
}

void CAdsAccessibilityManager::RegisterOnAdReady(EAdType adType, Action<> onAdBecomesReady) {
    if (CAdWatch* watch = FindWatch(adType)) {
        watch->watchers.push_back(std::move(onAdBecomesReady));
    } else if (const auto record = playerDataFacade->Ads->Get(adType)) {
        const std::int64_t lastTimeReady = std::min(CBaseGameShortcut::EpochTime(), record->NextUseTime.LocalValue);
        adWatchlist.push_back({record, {std::move(onAdBecomesReady)}, lastTimeReady});
    }
}

void CAdsAccessibilityManager::UnregisterOnAdReady(EAdType adType, const Action<>& onAdBecomesReady) {
    if (CAdWatch* watch = FindWatch(adType)) {
        RemoveFirst(watch->watchers, onAdBecomesReady);
    }
}

void CAdsAccessibilityManager::Update() {
    // Collected first, since a callback may register or unregister.
    std::vector<Action<>> due;
    for (CAdWatch& watch : adWatchlist) {
        const std::int64_t next = watch.AdData->NextUseTime.LocalValue;
        if (next != watch.lastTimeReady && CBaseGameShortcut::EpochTime() >= next) {
            watch.lastTimeReady = next;
            due.insert(due.end(), watch.watchers.begin(), watch.watchers.end());
        }
    }
    for (const Action<>& watcher : due) {
        watcher();
    }
}

} // namespace tramvik
