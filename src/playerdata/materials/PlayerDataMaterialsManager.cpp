/*
 * Applies the player's actions to the warehouse at once, then lets the server's answer catch up.
 * An action here changes the local stock through AddMaterial, which raises OnMaterialChanged, and
 * then sends its request; material records in the answer go through UpdateMaterials. Capacity is
 * not stored but worked out on demand from the warehouse level, the league and the passes, and
 * Tick compares it with the last value it saw. Construct must come first, because Initialize and
 * most other methods reach other managers through the facade.
 */
#include "playerdata/materials/PlayerDataMaterialsManager.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/bonuses/ConfigStaticAds.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/materials/ConfigStaticMerging.h"
#include "config/materials/SpecialItemType.h"
#include "config/passes/ConfigStaticBattlePassBonus.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "config/story/StoryProgressionTask.h"
#include "core/requests/ServerClient.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/facade/SendAndSync.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/materials/PlayerDataMaterials.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "protocol/city/WorldBuildingItemDto.h"
#include "protocol/materials/MaterialHits.h"
#include "protocol/materials/MaterialItemDto.h"
#include "protocol/state/ModifiedDataDto.h"
#include "services/analytics/Analytics.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"

namespace tramvik {

void CPlayerDataMaterialsManager::Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler) {
    facade = managers;
    modifiedDataHandler = handler;
}

void CPlayerDataMaterialsManager::Initialize() {
    InitWorldBuildings();
    // Newly loaded user data is announced even if the capacity comes out the same, a case that
    // Tick would let pass.
    facade->RefreshUser->OnNewDataLoaded.AddListener(
        Bind(this, &CPlayerDataMaterialsManager::NotifyWarehouseCapacityChange));
}

// Lists each building that a story contract gives as its final reward, locked ones included, so
// that a later server record finds an entry to update. Finished contracts go through
// UnlockWorldBuilding, so OnWorldBuildingUnlocked is raised at start-up too, not just during play.
void CPlayerDataMaterialsManager::InitWorldBuildings() {
    for (const auto* reward : CConfigStatic::StoryContracts().GetAllFinalRewards()) {
        if (reward->WorldBuilding == EWorldBuildingId::None) {
            continue;
        }
        if (facade->Contracts->IsStoryContractFinished(reward->StoryContract)) {
            UnlockWorldBuilding(reward->WorldBuilding);
        } else {
            data->AddWorldBuilding(reward->WorldBuilding, false);
        }
    }
}

void CPlayerDataMaterialsManager::Tick() {
    const int capacity = WarehouseMaxCapacity();
    // The new value is stored as the old one is compared, so a rise from 500 to 550 is announced
    // here once. The known value starts at 0, so the first frame with any capacity counts as a
    // change. Upgrades notify on their own without touching knownCapacity, so listeners must
    // accept a repeated notice.
    if (std::exchange(knownCapacity, capacity) != capacity) {
        NotifyWarehouseCapacityChange();
    }
}

void CPlayerDataMaterialsManager::Dispose() {
    facade->RefreshUser->OnNewDataLoaded.RemoveListener(
        Bind(this, &CPlayerDataMaterialsManager::NotifyWarehouseCapacityChange));
    OnWarehouseCapacityChange.RemoveAllListeners();
    OnMaterialChanged.RemoveAllListeners();
    OnWorldBuildingUnlocked.RemoveAllListeners();
}

int CPlayerDataMaterialsManager::WarehouseMaxCapacity() const {
    return WarehouseMaxCapacityWithoutBonuses() + GetTotalWarehouseBonusCapacity();
}

int CPlayerDataMaterialsManager::WarehouseMaxCapacityWithoutBonuses() const {
    const auto* level = CConfigStatic::Profile().GetWarehouseLevelInfo(facade->Profile->WarehouseLevel());
    // A level without a configuration row counts as 0, which leaves just the bonuses as capacity.
    return level ? level->Capacity : 0;
}

// Bonuses add up and do not replace one another: a league worth 100 and two active passes worth 50
// each give 200. No league, a league without a row and an inactive pass add 0.
int CPlayerDataMaterialsManager::GetTotalWarehouseBonusCapacity() const {
    int bonus = 0;
    if (const ELeague league = facade->League->CurrentLeague(); league != ELeague::None) {
        const CLeagueData* row = CConfigStatic::Leagues().GetLeague(league);
        bonus += row ? row->Reward.WarehouseCapacity : 0;
    }
    const std::pair<EBattlePassType, bool> passes[] = {
        {EBattlePassType::LeaguePass, facade->League->IsExtraPremiumEnabled()},
        {EBattlePassType::TransportPass, facade->TransportPass->IsExtraPremiumEnabled()},
        {EBattlePassType::EventPass, facade->LiveEvents->IsBonusCapacityActive()},
        {EBattlePassType::StandaloneMiniGamePass, facade->StandaloneMiniGames->Pass.IsPremiumWithBonusEnabled()},
    };
    for (const auto& [pass, isOwned] : passes) {
        bonus += isOwned ? CConfigStaticBattlePassBonus::GetBonus(pass) : 0;
    }
    return bonus;
}

int CPlayerDataMaterialsManager::GetTotalMaterialsAmount() const {
    int total = 0;
    for (const auto& [id, material] : data->MaterialsOwned.Collection) {
        // Counts local amounts, so a material takes up space as soon as it is added, before the
        // server has answered.
        total += material->Amount.LocalValue;
    }
    return total;
}

bool CPlayerDataMaterialsManager::WarehouseIsFull() const {
    return GetWarehouseSpaceLeft() == 0;
}

int CPlayerDataMaterialsManager::GetWarehouseSpaceLeft() const {
    // AddMaterial does not check the capacity, so the stock may exceed it: 520 in a warehouse of
    // 500 gives -20, returned as 0. WarehouseIsFull relies on this, since it compares with exactly
    // 0.
    return std::max(WarehouseMaxCapacity() - GetTotalMaterialsAmount(), 0);
}

bool CPlayerDataMaterialsManager::HaveSpaceForMaterial(int materialAmount) const {
    return GetWarehouseSpaceLeft() >= materialAmount;
}

void CPlayerDataMaterialsManager::RequestUpgradeWarehouse() {
    // Looked up before the level is raised: at level 4 this is the row of level 5, and the price
    // and materials below must come from that same row.
    const CConfigStaticWarehouseLevelInfo& next =
        RequireRow(CConfigStatic::Profile().GetWarehouseLevelInfo(facade->Profile->WarehouseLevel() + 1),
                   facade->Profile->WarehouseLevel() + 1);
    facade->Currency->SpendCurrency({ECurrency::SoftCurrency, next.Price});
    for (const SMaterial& material : next.MaterialsNeeded) {
        AddMaterial(material.Id, -material.Value);
    }
    facade->Profile->IncreaseWarehouseLevel(1, true);
    // Comes after the level has risen, because listeners that ask for the capacity must get the
    // new one.
    NotifyUpgradeWarehouse();
    const auto onUpgraded = [this](CHitWarehouseUpgradeResponse& response) {
        modifiedDataHandler->SyncData(response.Currencies);
        // Sets the level that the server reports instead of adding one again. A local step from 4
        // to 5 followed by an answer of 5 therefore stays at 5.
        facade->Profile->SetWarehouseLevel(response.NewLevel, false);
    };
    CServerHitsExtensions::SendHit(CHitWarehouseUpgradeRequest(/*upgradeCounts*/ 1), Bind(this, onUpgraded));
}

void CPlayerDataMaterialsManager::NotifyUpgradeWarehouse() {
    facade->Challenges->IncreaseChallengeProgress(EChallengeId::UpgradeWarehouse, 1);
    NotifyWarehouseCapacityChange();
    facade->StoryProgression->UpdateSpecialTasks();
}

void CPlayerDataMaterialsManager::NotifyWarehouseCapacityChange() {
    OnWarehouseCapacityChange.Invoke();
}

CMaterialItem& CPlayerDataMaterialsManager::GetMaterial(EMaterialId id) {
    // The shared pointer returned here is a temporary; the reference outlives it because the
    // collection owns the item too. Code that merely wants to know the stock should use GetAmount,
    // which adds no entry.
    return *data->GetMaterialOrCreate(id);
}

Nullable<CMaterialItem> CPlayerDataMaterialsManager::GetOwnedMaterial(EMaterialId id) const {
    return data->GetOwnedMaterial(id);
}

int CPlayerDataMaterialsManager::GetAmount(EMaterialId id) const {
    const auto material = GetOwnedMaterial(id);
    return material ? material->Amount.LocalValue : 0;
}

int CPlayerDataMaterialsManager::GetOwnedOrIncomingMaterialValue(EMaterialId id) const {
    return GetAmount(id) + facade->Dispatchers->GetMaterialOnTheWay(id);
}

void CPlayerDataMaterialsManager::AddMaterial(EMaterialId materialId, int amount, RectTransform* particleSource) {
    // The stock changes before the event, so a listener that reads it sees the new amount. An
    // amount of 0 still makes the entry of a material never held, but is not announced.
    data->AddMaterial(materialId, amount, EPlayerDataType::Local);
    if (amount == 0) {
        return;
    }
    // Spending never lowers the challenge's progress; gains alone are counted.
    if (amount > 0 && CConfigStatic::Merging().IsTwoStarsEvolutionMaterial(materialId)) {
        facade->Challenges->IncreaseChallengeProgress(EChallengeId::GetTwoStarEvolutionItem, amount);
    }
    // Carries the amount asked for, not the one applied: taking 5 from a stock of 3 leaves 0 but
    // reports -5.
    OnMaterialChanged.Invoke({materialId, amount, particleSource});
}

void CPlayerDataMaterialsManager::RequestDestroyMaterial(EMaterialId materialId, int amount) {
    // Callers pass a positive amount. It is negated for the stock alone; the story progress, the
    // analytics and the request take it as it is.
    AddMaterial(materialId, -amount);
    facade->StoryProgression->IncreaseProgress(EStoryProgressionRequirement::RemoveMaterial, amount);
    CAnalytics::DestroyMaterial(materialId, amount);
    const auto onDestroyed = [this](CHitDestroyMaterialResponse& response) {
        // The last argument is empty, so this answer logs no material change; the destruction
        // itself was logged when it was requested.
        UpdateMaterials(response.ModifiedMaterials, {}, EPlayerDataType::Remote, {});
        modifiedDataHandler->SyncData(response.ModifiedDataDto);
    };
    CServerHitsExtensions::SendHit(CHitDestroyMaterialRequest({materialId, amount}), Bind(this, onDestroyed));
}

Nullable<CWorldBuildingItem> CPlayerDataMaterialsManager::GetWorldBuilding(EWorldBuildingId id) const {
    return data->WorldBuildings.Collection.GetOr(id);
}

bool CPlayerDataMaterialsManager::IsWorldBuildingLocked(EWorldBuildingId id) const {
    const auto building = GetWorldBuilding(id);
    // A building that is not listed counts as locked.
    return !building || !building->IsUnlocked.LocalValue;
}

void CPlayerDataMaterialsManager::UnlockWorldBuilding(EWorldBuildingId id) {
    // Stored before the event, so that a listener calling IsWorldBuildingLocked already gets
    // false.
    data->AddWorldBuilding(id, true);
    OnWorldBuildingUnlocked.Invoke(id);
}

void CPlayerDataMaterialsManager::UpdateMaterials(const std::vector<CMaterialItemDto>& materials,
                                                  const std::vector<CWorldBuildingItemDto>& modifiedWorldBuildings,
                                                  EPlayerDataType dataType,
                                                  const std::vector<SModifiedMaterial>& analyticsData) {
    // The records must be applied before the analytics below, which report the server's total
    // after the change. If a gain of 4 brings that total to 10, the log gets 10 and 4.
    for (const CMaterialItemDto& material : materials) {
        UpdateMaterial(material, dataType);
    }
    // Analytics follow the server's values, so any other data type logs nothing, even when
    // analyticsData is filled.
    if (dataType == EPlayerDataType::Remote) {
        for (const auto& [change, source] : analyticsData) {
            CAnalytics::MaterialChanged(change.Id, GetMaterial(change.Id).Amount.ServerValue, change.Value, source);
        }
    }
    for (const CWorldBuildingItemDto& record : modifiedWorldBuildings) {
        if (const auto building = GetWorldBuilding(record.Id)) {
            building->UpdateData(record, dataType);
        } else {
            // An unlisted building is reported and left out; it is not added from the record, and
            // the loop goes on with the next one.
            CDebug::LogError(Format("The server changed the site {0}, which the player does not have", record.Id));
        }
    }
}

void CPlayerDataMaterialsManager::UpdateMaterial(const CMaterialItemDto& material, EPlayerDataType dataType) {
    // The record holds the new total, not a difference, so it replaces the value. A material never
    // held gets its entry here.
    GetMaterial(material.Id).UpdateData(material, dataType);
}

int CPlayerDataMaterialsManager::GetMissingMaterialPrice(EMaterialId materialId, int materialAmount,
                                                         bool isDirectPurchase) const {
    const CConfigStaticMaterials& materials = CConfigStatic::Materials();
    // Special items and ordinary materials each have their own remote setting, whose number goes
    // into the price calculation.
    const ERemoteConfigKey variant = materials.IsMaterialSpecialItemType(materialId)
                                         ? ERemoteConfigKey::BuySpecialMaterialItemAb
                                         : ERemoteConfigKey::BuyMaterialItemAb;
    return materials.MissingMaterialPrice(
        materialId, materialAmount, CBaseGameShortcut::RemoteConfig().GetValue(variant)->IntValue, isDirectPurchase);
}

EMaterialsErrorState CPlayerDataMaterialsManager::RequestBuyMaterialForHc(EMaterialId materialId, int materialAmount,
                                                                          RectTransform* materialSourceTransform,
                                                                          bool forAd, bool isDirectPurchase,
                                                                          RectTransform* spendMoneyTransform) {
    // Stays None when hard currency pays, and is sent with the request in both cases.
    EAdType adType = EAdType::None;
    if (forAd) {
        const auto* row = CConfigStatic::Materials().GetMaterial(materialId);
        // A material without a row is treated as an ordinary one and uses the BuyMaterial ad. The
        // row is read further only when it exists.
        const bool isSpecial = row && row->SpecialItemType != ESpecialItemType::None;
        adType = isSpecial ? CConfigStaticAds::GetAdForSpecialItem(row->SpecialItemType) : EAdType::BuyMaterial;
        facade->Ads->MarkUsed(adType);
    } else {
        const SCurrency price{ECurrency::HardCurrency,
                              GetMissingMaterialPrice(materialId, materialAmount, isDirectPurchase)};
        // Checked before anything has changed, so a refusal leaves the currency, the stock and the
        // list of pending purchases as they were, and sends no request.
        if (!facade->Currency->HaveCurrency(price)) {
            CDebug::LogError("Not enough hard currency for the missing material; nothing is bought");
            return EMaterialsErrorState::NotEnoughCurrency;
        }
        facade->Currency->SpendCurrency(price, spendMoneyTransform);
        // Two lots of one material would be merged into one, whose price is not the sum of theirs.
        if (Contains(materialsBeingBought, materialId)) {
            CServerHits::Current().TryExecuteMultiHit();
        }
        // Recorded after the check above, or each purchase would find itself in the list. Buying
        // A, B and then A again sends the waiting requests at the second A, not at B.
        materialsBeingBought.push_back(materialId);
    }
    AddMaterial(materialId, materialAmount, materialSourceTransform);

    const auto onBought = [this](CHitBuyMaterialResponse& response) {
        // The list is emptied as a whole, so it has to wait until no purchase is being processed.
        // Clearing it earlier would forget a material whose request is still pending, and the next
        // lot of it could be merged.
        if (!CServerHits::Client().IsAnyHitProcessing<CHitBuyMaterialRequest>()) {
            materialsBeingBought.clear();
        }
        modifiedDataHandler->SyncData(response.Currencies);
        // Passed as Remote because AddMaterial already raised the local stock when the purchase
        // was made.
        UpdateMaterials(response.ModifiedMaterials, {}, EPlayerDataType::Remote, {});
        facade->Ads->SyncAds(response.RemainingAdsComplement, EPlayerDataType::All);
    };
    CServerHitsExtensions::SendHit(CHitBuyMaterialRequest(materialId, materialAmount, adType, isDirectPurchase),
                                   Bind(this, onBought));
    // Means that the purchase was made locally and its request handed over, not that the server
    // has confirmed it.
    return EMaterialsErrorState::EverythingOk;
}

void CPlayerDataMaterialsManager::TryBuySpecialItemForAd(EMaterialId material, EAdType adType,
                                                         RectTransform* sourceTrans) {
    facade->Ads->MarkUsed(adType);
    // One ad gives exactly one item. The caller names the ad type here, while
    // RequestBuyMaterialForHc derives it from the material.
    AddMaterial(material, 1, sourceTrans);
    SendAndSync(*modifiedDataHandler, CHitBuySpecialItemForAdRequest(material, adType));
}

} // namespace tramvik
