#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"

#include <algorithm>
#include <ranges>

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/game/ConfigStaticGame.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/story/ConfigStaticStoryProgression.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/root/BaseGameShortcut.h"
#include "platform/base/Lists.h"
#include "platform/base/Sort.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchers.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/AnalyticsEnums.h"

namespace tramvik {

int CPlayerDataDispatchersManager::BusyDispatchersCount() const {
    return CountOf(busyDispatchers);
}

int CPlayerDataDispatchersManager::DispatchersToCollectCount() const {
    return CountOf(dispatchersPendingMaterialCollection);
}

bool CPlayerDataDispatchersManager::IsDispatcherWaitingToCollectMaterial(EDispatcher id) const {
    return Contains(dispatchersPendingMaterialCollection, dispatchers.GetOr(id));
}

CPlayerDataDispatchersManager::Dispatchers
CPlayerDataDispatchersManager::GetDispatchersAssignedTo(const std::string& contractId) const {
    Dispatchers assigned = busyDispatchers;
    std::erase_if(assigned, [&](const auto& dispatcher) { return dispatcher->ContractId() != contractId; });
    return assigned;
}

Nullable<CPlayerDataDispatcherDecorator>
CPlayerDataDispatchersManager::GetDispatcherAssignedTo(EVehicleId vehicle, bool searchAlsoWaitingToCollect) const {
    const auto drives = [&](const Dispatcher& dispatcher) { return dispatcher.VehicleId() == vehicle; };
    const auto travelling = FindItem(busyDispatchers, drives);
    return travelling || !searchAlsoWaitingToCollect ? travelling
                                                     : FindItem(dispatchersPendingMaterialCollection, drives);
}

Nullable<CPlayerDataDispatcherDecorator>
CPlayerDataDispatchersManager::GetDispatcherAssignedTo(EWorldBuildingId worldBuilding) const {
    const auto* site = CConfigStatic::WorldBuildings().GetBuilding(worldBuilding);
    const auto fetches = [&](const Dispatcher& dispatcher) {
        return site && dispatcher.IsGoingForMaterial() && dispatcher.MaterialId() == site->GeneratedMaterial;
    };
    const auto travelling = FindItem(busyDispatchers, fetches);
    return travelling ? travelling : FindItem(dispatchersPendingMaterialCollection, fetches);
}

Nullable<CPlayerDataDispatcherDecorator>
CPlayerDataDispatchersManager::GetDispatcherAssignedTo(const std::string& contractId) const {
    return FindItem(busyDispatchers,
                    [&](const Dispatcher& dispatcher) { return dispatcher.ContractId() == contractId; });
}

Nullable<CPlayerDataDispatcherDecorator>
CPlayerDataDispatchersManager::GetDispatcherAssignedTo(EStoryContract story) const {
    const auto contract = facade->Contracts->GetStoryContract(story);
    return contract ? GetDispatcherAssignedTo(contract->Id()) : nullptr;
}

Nullable<CPlayerDataDispatcherDecorator>
CPlayerDataDispatchersManager::GetDispatcherWithLowestTravelTime(ETransportType assignedVehicleTypes, ERegion region,
                                                                 ERarity rarity) const {
    const auto isMeant = [&](const Dispatcher& dispatcher) {
        const CConfigStaticVehicleItem& vehicle = CConfigStatic::Vehicles().RequireVehicle(dispatcher.VehicleId());
        return HasFlag(assignedVehicleTypes, vehicle.Type) &&
               (region == ERegion::None || facade->Vehicles->GetVehicleRegion(vehicle.VehicleId) == region) &&
               (rarity == ERarity::None || HasFlag(rarity, vehicle.Rarity));
    };
    Nullable<Dispatcher> soonest;
    for (const auto& dispatcher : busyDispatchers) {
        if (isMeant(*dispatcher) && (!soonest || dispatcher->CompletionTime() < soonest->CompletionTime())) {
            soonest = dispatcher;
        }
    }
    return soonest;
}

int CPlayerDataDispatchersManager::GetMaterialOnTheWay(EMaterialId materialId) const {
    int amount = 0;
    for (const auto& [id, dispatcher] : dispatchers) {
        if (dispatcher->IsGoingForMaterial() && dispatcher->MaterialId() == materialId) {
            amount += dispatcher->TransportedMaterialAmount();
        }
    }
    return amount;
}

bool CPlayerDataDispatchersManager::IsAnyVehicleGoingForMaterial(EMaterialId materialId,
                                                                 bool mustBeReadyToClaim) const {
    const auto fetches = [&](const Dispatcher& dispatcher) {
        return dispatcher.IsGoingForMaterial() &&
               (materialId == EMaterialId::None || dispatcher.MaterialId() == materialId);
    };
    return (!mustBeReadyToClaim && FindItem(busyDispatchers, fetches)) ||
           FindItem(dispatchersPendingMaterialCollection, fetches);
}

bool CPlayerDataDispatchersManager::IsAnyVehicleGoingForContract() const {
    return std::ranges::any_of(busyDispatchers, &Dispatcher::IsGoingForContract);
}

bool CPlayerDataDispatchersManager::IsAnyVehicleReadyForCollect(ERegion region) const {
    return std::ranges::any_of(dispatchersPendingMaterialCollection, [&](const auto& dispatcher) {
        return region == ERegion::None || facade->Vehicles->GetVehicleRegion(dispatcher->VehicleId()) == region;
    });
}

int CPlayerDataDispatchersManager::TotalDispatchersCount() const {
    // Whoever has left, but whose load still waits, counts as busy. He must not take the place of one who stays.
    return static_cast<int>(std::ranges::count_if(dispatchers.Keys(), [&](EDispatcher id) {
        return OwnsDispatcher(id) || IsDispatcherWaitingToCollectMaterial(id);
    }));
}

bool CPlayerDataDispatchersManager::IsEveryoneBusy() const {
    return BusyDispatchersCount() + DispatchersToCollectCount() >= TotalDispatchersCount();
}

bool CPlayerDataDispatchersManager::IsAnyoneBusy() const {
    return BusyDispatchersCount() + DispatchersToCollectCount() > 0;
}

bool CPlayerDataDispatchersManager::OwnsDispatcher(EDispatcher id) const {
    const auto dispatcher = GetDispatcher(id);
    return dispatcher && !dispatcher->IsExpiredAndRemainingTimeRanOut();
}

namespace {

bool IsTimeLimitedDispatcher(EDispatcher id) {
    const CConfigStaticDispatcher* row = CConfigStatic::Dispatchers()[id];
    return row && row->type == EDispatcherType::TimeLimited;
}

} // namespace

std::vector<EDispatcher> CPlayerDataDispatchersManager::GetTemporaryDispatchers() const {
    std::vector<EDispatcher> temporary = dispatchers.Keys();
    std::erase_if(temporary, [&](EDispatcher id) { return !IsTimeLimitedDispatcher(id) || !OwnsDispatcher(id); });
    return temporary;
}

EDispatcher CPlayerDataDispatchersManager::NextDispatcherForSale(EDispatcherType type) const {
    std::vector<CConfigStaticDispatcher> rows = CConfigStatic::Dispatchers().GetAllDispatchers();
    Sort(rows, [](const auto& a, const auto& b) { return Compare(a.unlockLevel, b.unlockLevel); });
    for (const CConfigStaticDispatcher& row : rows) {
        if (row.type == type && !OwnsDispatcher(row.id) &&
            !CConfigStatic::StoreSortiment().DispatcherToProduct(row.id).empty()) {
            return row.id;
        }
    }
    return EDispatcher::None;
}

bool CPlayerDataDispatchersManager::IsFreeDispatcherAvailable() const {
    return !OwnsDispatcher(EDispatcher::Jacob) &&
           facade->Progress->HasReached(CConfigStaticGame::DispatcherForAdUnlockLevel) &&
           CBaseGameShortcut::EpochTime() >= facade->Ads->Get(EAdType::DispatcherJacob)->NextUseTime.LocalValue;
}

std::vector<EDispatcher> CPlayerDataDispatchersManager::GetNextDispatchers() const {
    const EDispatcher permanent = NextDispatcherForSale(EDispatcherType::Permanent);
    if (permanent != EDispatcher::None &&
        facade->Progress->HasReached(RequireRow(CConfigStatic::Dispatchers()[permanent], permanent).unlockLevel)) {
        return {permanent};
    }
    if (IsFreeDispatcherAvailable()) {
        return {EDispatcher::Jacob};
    }
    const std::vector forHire{EDispatcher::Caroline, EDispatcher::Maurice, EDispatcher::Oliver};
    if (!facade->Progress->HasReached(CConfigStaticStoreSortiment::TEMPORARY_DISPATCHERS_UNLOCK_LEVEL) ||
        std::ranges::all_of(forHire, [&](EDispatcher id) { return OwnsDispatcher(id); })) {
        return {};
    }
    return forHire;
}

EDispatcher CPlayerDataDispatchersManager::GetMissingRequirement(EDispatcher id) const {
    // The last of them needs nobody.
    const std::vector<EDispatcher>& required = CConfigStatic::Dispatchers().GetRequiredDispatchers(id);
    const auto missing = std::ranges::find_if(required | std::views::reverse,
                                              [this](EDispatcher each) { return !OwnsDispatcher(each); });
    return missing == required.rend() ? EDispatcher::None : *missing;
}

void CPlayerDataDispatchersManager::AddBoughtDispatcherPermanent(EDispatcher id, EDispatcherPaymentType paymentType,
                                                                 int hcPrice) {
    AddBoughtDispatcherTemporary(id, Forever, paymentType, hcPrice);
}

void CPlayerDataDispatchersManager::AddBoughtDispatcherAbsoluteTime(EDispatcher id, std::int64_t expirationTime,
                                                                    EDispatcherPaymentType paymentType, int hcPrice) {
    const auto held = GetDispatcher(id);
    const std::int64_t from = std::max(CBaseGameShortcut::EpochTime(), held ? held->ExpirationTime() : 0);
    AddBoughtDispatcherTemporary(id, expirationTime == Forever ? Forever : expirationTime - from, paymentType, hcPrice);
}

void CPlayerDataDispatchersManager::AddBoughtDispatcherTemporary(EDispatcher id, std::int64_t expirationDuration,
                                                                 EDispatcherPaymentType paymentType, int hcPrice) {
    const bool isForGood = expirationDuration == Forever;
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    if (const auto held = GetDispatcher(id); !held) {
        const auto item = std::make_shared<CDispatcherItem>(
            CDispatcherItemDto{.Id = id, .ExpirationTime = isForGood ? Forever : now + expirationDuration});
        data->Dispatchers.Collection.push_back(item);
        AddDecorator(item);
    } else if (!IsTimeLimitedDispatcher(id)) {
        held->Data->ExpirationTime.UpdateValue(Forever, EPlayerDataType::All);
    } else if (isForGood || !held->IsTemporary()) {
        held->Data->ExpirationTime.LocalValue = Forever;
    } else {
        held->Data->ExpirationTime.LocalValue = std::max(now, held->ExpirationTime()) + expirationDuration;
    }

    Dispatcher& dispatcher = *GetDispatcher(id);
    const CDispatcherItemPrototype before = dispatcher.GetPrototype();
    if (const auto* task = CConfigStatic::StoryProgression().GetDispatcherTask(id)) {
        facade->StoryProgression->IncreaseProgress(task);
    }
    SetUpdateTimer();
    OnChange.Invoke(dispatcher, before);
    if (paymentType != EDispatcherPaymentType::None) {
        CAnalytics::BuyDispatcher(id, isForGood ? EDispatcherType::Permanent : EDispatcherType::TimeLimited,
                                  expirationDuration, paymentType, hcPrice);
    }
}

void CPlayerDataDispatchersManager::RemoveDispatcherPermanent(EDispatcher id, std::int64_t expirationTime) {
    if (const auto dispatcher = GetDispatcher(id)) {
        dispatcher->Data->ExpirationTime.UpdateValue(expirationTime, EPlayerDataType::All);
        SetUpdateTimer();
        OnChange.Invoke(*dispatcher, dispatcher->GetPrototype());
    }
}

} // namespace tramvik
