#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/NotificationsSettings.h"
#include "core/settings/SettingsDataNotifications.h"
#include "engine/logging/Debug.h"
#include "platform/base/Exception.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchers.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/facade/SendAndSync.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/model/PlayerDataTimer.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/contracts/DispatchHits.h"
#include "services/analytics/Analytics.h"
#include "services/notifications/NotificationsZT.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"

namespace tramvik {

namespace {

constexpr int SecondsPerTripMinute = 60;

} // namespace

struct CPlayerDataDispatchersManager::SEndedTrip {
    std::shared_ptr<Dispatcher> dispatcher;
    CDispatcherItemPrototype before;
};

void CPlayerDataDispatchersManager::Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler,
                                              CPlayerDataTimer& timer) {
    facade = managers;
    modifiedDataHandler = handler;
    globalTimer = timer;
}

void CPlayerDataDispatchersManager::Initialize() {
    MiniEventsHelper = CPlayerDataDispatcherMiniEventsHelper(facade->WeekendMiniEvents);
    for (const auto& item : data->Dispatchers.Collection) {
        AddDecorator(item);
    }
    SetUpdateTimer();
    facade->Vehicles->InitVehicleStatesAfterDispatchersInitialization();
    OnChange.AddListener(
        Bind(this, [this](Dispatcher& changed, const CDispatcherItemPrototype&) { UpdateNotifications(changed); }));
}

void CPlayerDataDispatchersManager::Dispose() {
    OnChange.RemoveAllListeners();
    OnVehicleDispatched.RemoveAllListeners();
}

CPlayerDataDispatcherDecorator&
CPlayerDataDispatchersManager::AddDecorator(const std::shared_ptr<CDispatcherItem>& item) {
    AddUnique(
        dispatchers, item->Id,
        std::make_shared<Dispatcher>(this, item, CBaseGameShortcut::SettingsNotifications().DispatcherIsAvailable()));
    return *dispatchers.At(item->Id);
}

EDispatcherErrorState
CPlayerDataDispatchersManager::DispatchVehicleForMaterial(EVehicleId vehicle, EMaterialId material,
                                                          Nullable<Dispatcher>& assignedDispatcher) {
    assignedDispatcher = nullptr;
    if (const EDispatcherErrorState refusal = CheckVehicle(vehicle); refusal != EDispatcherErrorState::EverythingOk) {
        return refusal;
    }
    const auto* source = CConfigStatic::WorldBuildings().GetBuildingByMaterial(material);
    if (!source) {
        throw Exception(Format("No world building yields {0}", material));
    }
    const std::int64_t startTime = CBaseGameShortcut::EpochTime();
    CDispatcherItemPrototype before;
    assignedDispatcher =
        AssignFreeDispatcher(EDispatcherStatus::GoForMaterial, vehicle, material, startTime, before, std::nullopt);
    if (!assignedDispatcher) {
        return EDispatcherErrorState::NotEnoughDispatchers;
    }

    UpdateVehicleUseCountAndReliability(*assignedDispatcher, true, EContractType::None);
    SendAndSync(*modifiedDataHandler,
                CHitGoForMaterialRequest({vehicle, source->Id, assignedDispatcher->Id(), startTime}));
    AnnounceDeparture(*assignedDispatcher, before);
    facade->Progress->FollowTutorial(ETutorialState::FirstContractClaimed,
                                     ETutorialState::DispatcherIsGoingForMaterial);
    return EDispatcherErrorState::EverythingOk;
}

EDispatcherErrorState CPlayerDataDispatchersManager::DispatchVehicleWithMaterial(
    EVehicleId vehicle, EMaterialId material, const std::string& contractId, Nullable<Dispatcher>& assignedDispatcher) {
    assignedDispatcher = nullptr;
    if (facade->Materials->GetAmount(material) == 0) {
        return EDispatcherErrorState::NotEnoughPlayerMaterial;
    }
    const auto contract = facade->Contracts->GetContract(contractId);
    if (!contract || contract->AllMaterialTransported()) {
        return EDispatcherErrorState::MaterialFullyTransported;
    }
    if (const EDispatcherErrorState refusal = CheckVehicle(vehicle); refusal != EDispatcherErrorState::EverythingOk) {
        return refusal;
    }
    const std::int64_t startTime = CBaseGameShortcut::EpochTime();
    CDispatcherItemPrototype before;
    assignedDispatcher =
        AssignFreeDispatcher(EDispatcherStatus::GoForContract, vehicle, material, startTime, before, contract->Id());
    if (!assignedDispatcher) {
        return EDispatcherErrorState::NotEnoughDispatchers;
    }

    const int load = assignedDispatcher->TransportedMaterialAmount();
    facade->Contracts->AddMaterialBeingTransportedForContract(contract->Id(), load);
    facade->Materials->AddMaterial(material, -load);
    UpdateVehicleUseCountAndReliability(*assignedDispatcher, false, contract->Type());
    CServerHitsExtensions::SendHit(
        CHitGoForContractRequest({contract->Id(), vehicle, assignedDispatcher->Id(), startTime}),
        Bind(this, &CPlayerDataDispatchersManager::OnGoForContractResponse));
    AnnounceDeparture(*assignedDispatcher, before);
    facade->Progress->FollowTutorial(ETutorialState::None, ETutorialState::FirstDispatcherOnTheWay);
    return EDispatcherErrorState::EverythingOk;
}

EDispatcherErrorState CPlayerDataDispatchersManager::CheckVehicle(EVehicleId vehicle) const {
    if (facade->Vehicles->GetVehicleState(vehicle) != EVehicleState::Free) {
        return EDispatcherErrorState::VehicleIsAlreadyUsed;
    }
    return facade->Vehicles->GetVehicle(vehicle)->IsBroken() ? EDispatcherErrorState::VehicleIsBroken
                                                             : EDispatcherErrorState::EverythingOk;
}

Nullable<CPlayerDataDispatcherDecorator>
CPlayerDataDispatchersManager::AssignFreeDispatcher(EDispatcherStatus status, EVehicleId vehicle, EMaterialId material,
                                                    std::int64_t startTime, CDispatcherItemPrototype& snapshot,
                                                    const std::optional<std::string>& contractId) {
    for (const auto& [id, dispatcher] : dispatchers) {
        if (!dispatcher->IsBusy() && !dispatcher->IsExpiredAndRemainingTimeRanOut()) {
            snapshot = dispatcher->GetPrototype();
            busyDispatchers.push_back(dispatcher);
            dispatcher->AssignToWork(status, vehicle, material, startTime, contractId);
            return dispatcher;
        }
    }
    return nullptr;
}

void CPlayerDataDispatchersManager::UpdateVehicleUseCountAndReliability(Dispatcher& dispatcher, bool isGoingForMaterial,
                                                                        EContractType contractType) {
    const int level = facade->Progress->Level();
    const auto vehicle = dispatcher.AssignedVehicle();
    vehicle->TryIncreaseUseCount(level);
    vehicle->TryUpdateVehicleReliability(level, isGoingForMaterial, contractType, EPlayerDataType::Local);
    facade->Vehicles->ReportBrokenVehicles();
}

void CPlayerDataDispatchersManager::AnnounceDeparture(Dispatcher& dispatcher,
                                                      const CDispatcherItemPrototype& snapshot) {
    SetUpdateTimer();
    OnChange.Invoke(dispatcher, snapshot);
    OnVehicleDispatched.Invoke(dispatcher);
}

void CPlayerDataDispatchersManager::SetUpdateTimer() {
    const std::vector<SEndedTrip> ended = SetBusyDispatchers();
    StartUpdateTimer();
    for (const auto& [dispatcher, before] : ended) {
        OnChange.Invoke(*dispatcher, before);
    }
}

void CPlayerDataDispatchersManager::StartUpdateTimer() {
    globalTimer->StopTimer(updateTimer);
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    Dispatcher* next = nullptr;
    std::int64_t shortestWait = 0;
    for (const auto& [id, dispatcher] : dispatchers) {
        const bool hasTrip = dispatcher->CompletionTime() != 0;
        const std::int64_t wait = (hasTrip ? dispatcher->CompletionTime() : dispatcher->ExpirationTime()) - now;
        if (wait >= 1 && (!next || wait < shortestWait)) {
            next = dispatcher.get();
            shortestWait = wait;
        }
    }
    if (next) {
        const auto finish = Bind(this, [this, id = next->Id()] { OnDispatcherFinished(*GetDispatcher(id)); });
        updateTimer = globalTimer->AddTimer(finish, static_cast<float>(shortestWait), false);
    }
}

std::vector<CPlayerDataDispatchersManager::SEndedTrip> CPlayerDataDispatchersManager::SetBusyDispatchers() {
    std::vector<SEndedTrip> ended;

    busyDispatchers.clear();
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    for (const auto& [id, dispatcher] : dispatchers) {
        if (!dispatcher->IsBusy()) {
            continue;
        }
        if (now < dispatcher->CompletionTime()) {
            busyDispatchers.push_back(dispatcher);
        } else if (dispatcher->IsGoingForMaterial()) {
            if (!Contains(dispatchersPendingMaterialCollection, dispatcher)) {
                dispatchersPendingMaterialCollection.push_back(dispatcher);
                ended.push_back({dispatcher, dispatcher->GetPrototype()});
            }
        } else if (dispatcher->IsGoingForContract()) {
            ended.push_back({dispatcher, dispatcher->GetPrototype()});
            ProcessDispatcherDataOnCollect(*dispatcher, false);
        } else {
            CDebug::LogError(
                Format("The dispatcher {0} has returned from no known trip; nothing is collected", dispatcher->Id()));
        }
    }

    OrderedSet<std::string> deliveredContracts;
    for (const auto& [dispatcher, before] : ended) {
        facade->Vehicles->OnVehicleArrived(before.Vehicle, before.Status == EDispatcherStatus::GoForContract);
        if (before.ContractId) {
            deliveredContracts.Add(*before.ContractId);
        }
    }
    for (const std::string& contractId : deliveredContracts) {
        facade->Contracts->NotifyContractIsFullyTransported(contractId);
    }
    return ended;
}

void CPlayerDataDispatchersManager::OnDispatcherFinished(Dispatcher& dispatcher) {
    const bool endsHire = !dispatcher.IsBusy();
    SetUpdateTimer();
    if (endsHire) {
        OnChange.Invoke(dispatcher, dispatcher.GetPrototype());
    }
}

void CPlayerDataDispatchersManager::ProcessDispatcherDataOnCollect(Dispatcher& dispatcher, bool afterSpeedup) {
    RemoveFirst(busyDispatchers, dispatcher.shared_from_this());
    if (const auto vehicle = dispatcher.AssignedVehicle()) {
        vehicle->SetAssignedDispatcherEmpty();
    }
    // The server ends a delivery by itself, but keeps a fetched load until it hears of the collection.
    dispatcher.SetCleanDispatcher(dispatcher.IsGoingForMaterial() ? EPlayerDataType::Local : EPlayerDataType::All,
                                  afterSpeedup);
}

EDispatcherErrorState CPlayerDataDispatchersManager::CanCollectMaterial(const Dispatcher& dispatcher) const {
    if (!dispatcher.IsGoingForMaterial()) {
        CDebug::LogError(
            Format("No material is collected from a dispatcher who fetches none: {0}", dispatcher.Data->ToString()));
        return EDispatcherErrorState::WrongDispatcherStatus;
    }
    return facade->Materials->HaveSpaceForMaterial(dispatcher.TransportedMaterialAmount())
               ? EDispatcherErrorState::EverythingOk
               : EDispatcherErrorState::WarehouseFull;
}

EDispatcherErrorState CPlayerDataDispatchersManager::CollectMaterial(Dispatcher& dispatcher,
                                                                     RectTransform* particleStart, bool onSpeedup) {
    if (const EDispatcherErrorState refusal = CanCollectMaterial(dispatcher);
        refusal != EDispatcherErrorState::EverythingOk) {
        return refusal;
    }
    const std::int64_t clickTime = CBaseGameShortcut::EpochTime();
    if (!onSpeedup && clickTime < dispatcher.CompletionTime()) {
        CDebug::LogError(Format("The load of {0} is collected before its trip with {1} is over", dispatcher.VehicleId(),
                                dispatcher.Id()));
    }
    facade->Materials->AddMaterial(dispatcher.MaterialId(), dispatcher.TransportedMaterialAmount(), particleStart);
    RemoveFirst(dispatchersPendingMaterialCollection, dispatcher.shared_from_this());
    const CDispatcherItemPrototype before = dispatcher.GetPrototype();
    ProcessDispatcherDataOnCollect(dispatcher, onSpeedup);
    facade->Progress->FollowTutorial(ETutorialState::DispatcherIsGoingForMaterial, ETutorialState::MaterialClaimed);
    if (onSpeedup) {
        return EDispatcherErrorState::EverythingOk;
    }

    CServerHitsExtensions::SendHit(CHitDispatcherCollectMaterialRequest({dispatcher.Id(), clickTime}),
                                   Bind(this, &CPlayerDataDispatchersManager::OnDispatcherCollectResponse));
    facade->Vehicles->OnVehicleArrived(before.Vehicle, true);
    SetUpdateTimer();
    OnChange.Invoke(dispatcher, before);
    return EDispatcherErrorState::EverythingOk;
}

EDispatcherErrorState CPlayerDataDispatchersManager::SpeedUp(Dispatcher& dispatcher,
                                                             RectTransform* materialParticlesSource,
                                                             RectTransform* particleCurrencyExplosion,
                                                             EDispatcherSpeedupSource source) {
    if (!dispatcher.IsBusy()) {
        CDebug::LogError("A dispatcher without a trip cannot be sped up");
        return EDispatcherErrorState::WrongDispatcherStatus;
    }
    const std::int64_t clickTime = CBaseGameShortcut::EpochTime();
    const std::int64_t secondsLeft = dispatcher.CompletionTime() - clickTime;
    const SCurrency price{ECurrency::HardCurrency, GetDispatcherSpeedUpPrice(secondsLeft)};
    if (!facade->Currency->HaveCurrency(price)) {
        CDebug::LogError("The trip is not sped up: the player cannot pay for it");
        return EDispatcherErrorState::NotEnoughHc;
    }

    const CDispatcherItemPrototype before = dispatcher.GetPrototype();
    const auto contract = facade->Contracts->GetContract(before.ContractId.value_or(""), true);
    if (dispatcher.IsGoingForMaterial()) {
        const EDispatcherErrorState result = CollectMaterial(dispatcher, materialParticlesSource, true);
        if (result != EDispatcherErrorState::EverythingOk) {
            return result;
        }
    } else {
        ProcessDispatcherDataOnCollect(dispatcher, true);
    }

    CAnalytics::SpeedUpContract(contract ? contract->Type() : EContractType::None, price.Value,
                                secondsLeft / SecondsPerTripMinute, 1, EnumName(source));
    facade->Currency->SpendCurrency(price, particleCurrencyExplosion);
    CountSpeedup(before.ContractId, clickTime);
    SendSpeedup(dispatcher.Id(), clickTime);
    facade->Vehicles->OnVehicleArrived(before.Vehicle, true);
    if (contract) {
        facade->Contracts->NotifyContractIsFullyTransported(contract->Id());
    }
    SetUpdateTimer();
    OnChange.Invoke(dispatcher, before);
    return EDispatcherErrorState::EverythingOk;
}

EDispatcherErrorState CPlayerDataDispatchersManager::SpeedUpContract(std::string contractId,
                                                                     RectTransform* particleCurrencyExplosion) {
    const EContractType contractType = facade->Contracts->GetContract(contractId)->Type();
    const Dispatchers assigned = GetDispatchersAssignedTo(contractId);
    const SCurrency price{ECurrency::HardCurrency, GetSpeedupPrice(contractId, &assigned)};
    if (!facade->Currency->HaveCurrency(price)) {
        return EDispatcherErrorState::NotEnoughHc;
    }
    if (assigned.empty()) {
        // The last vehicle arrived while the player was confirming.
        return EDispatcherErrorState::EverythingOk;
    }
    const std::int64_t clickTime = CBaseGameShortcut::EpochTime();
    facade->Currency->SpendCurrency(price, particleCurrencyExplosion);
    CountSpeedup(contractId, clickTime);

    std::int64_t secondsSaved = 0;
    for (const auto& dispatcher : assigned) {
        secondsSaved += dispatcher->CompletionTime() - clickTime;
        const CDispatcherItemPrototype before = dispatcher->GetPrototype();
        ProcessDispatcherDataOnCollect(*dispatcher, true);
        SendSpeedup(dispatcher->Id(), clickTime);
        facade->Vehicles->OnVehicleArrived(before.Vehicle, true);
        OnChange.Invoke(*dispatcher, before);
    }
    facade->Contracts->NotifyContractIsFullyTransported(contractId);
    SetUpdateTimer();
    CAnalytics::SpeedUpContract(contractType, price.Value, secondsSaved / SecondsPerTripMinute, CountOf(assigned),
                                EnumName(EDispatcherSpeedupSource::ContractSpeedupAll));
    return EDispatcherErrorState::EverythingOk;
}

void CPlayerDataDispatchersManager::CountSpeedup(const std::optional<std::string>& contractId, std::int64_t clickTime) {
    // The server takes all that ends trips of one contract in the same second for one click.
    const std::pair click(contractId, clickTime);
    if (std::exchange(lastSpeedup, click) != click || !contractId) {
        facade->Challenges->IncreaseChallengeProgress(EChallengeId::UseAnySpeedup, 1);
    }
}

void CPlayerDataDispatchersManager::SendSpeedup(EDispatcher dispatcher, std::int64_t clickTime) {
    SendAndSync(*modifiedDataHandler, CHitDispatcherSpeedupRequest({dispatcher, clickTime}));
}

int CPlayerDataDispatchersManager::GetDispatcherSpeedUpPrice(std::int64_t secondsLeft) const {
    const int priceOfOneHour =
        CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::DispatcherSpeedUpPrice)->IntValue;
    return CConfigStatic::Dispatchers().DispatcherSpeedupPrice(secondsLeft, priceOfOneHour);
}

int CPlayerDataDispatchersManager::GetSpeedupPrice(const std::string& contractId,
                                                   const Dispatchers* assignedDispatchers) const {
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    int price = 0;
    for (const auto& dispatcher : assignedDispatchers ? *assignedDispatchers : GetDispatchersAssignedTo(contractId)) {
        price += GetDispatcherSpeedUpPrice(dispatcher->CompletionTime() - now);
    }
    return price;
}

void CPlayerDataDispatchersManager::OnGoForContractResponse(const CHitGoForContractResponse& response) {
    modifiedDataHandler->SyncData(response.ModifiedData);
    for (const auto& [record, remainingAmount] : response.GoForContractItems) {
        facade->Contracts->UpdateContractRemainingMaterialAmount(record.ContractId.value_or(""), remainingAmount,
                                                                 EPlayerDataType::Remote);
        SyncDispatcher(record, EPlayerDataType::Remote);
    }
    SetUpdateTimer();
}

void CPlayerDataDispatchersManager::OnDispatcherCollectResponse(const CHitDispatcherCollectMaterialResponse& response) {
    modifiedDataHandler->SyncData(response.ModifiedData);
    facade->Vehicles->UpdateVehicles(response.ModifiedVehicles, EPlayerDataType::Remote);
    for (const CDispatcherItemDto& record : response.Dispatchers) {
        SyncDispatcher(record, EPlayerDataType::Remote);
    }
}

void CPlayerDataDispatchersManager::SyncDispatchers(const std::vector<CDispatcherItemDto>& records,
                                                    int serverItemsCount, EPlayerDataType dataType) {
    for (const CDispatcherItemDto& record : records) {
        SyncDispatcher(record, dataType);
    }
    data->Dispatchers.ServerItemsCount = serverItemsCount;
}

void CPlayerDataDispatchersManager::SyncDispatcher(const CDispatcherItemDto& record, EPlayerDataType dataType) {
    const auto dispatcher = GetDispatcher(record.Id);
    if (!dispatcher) {
        return;
    }
    dispatcher->Data->UpdateData(record, dataType);
    // A delivery ends on both sides by itself, maybe while the answer that still names it is on its way.
    const bool isOver =
        record.Status == EDispatcherStatus::GoForContract && CBaseGameShortcut::EpochTime() >= record.CompletionTime;
    if (isOver && dispatcher->StartTime() != record.StartTime) {
        dispatcher->Data->Clear(EPlayerDataType::Remote);
    }
}

void CPlayerDataDispatchersManager::UpdateNotifications(Dispatcher& changed) {
    const ENotificationsSettings setting = CBaseGameShortcut::SettingsNotifications().DispatcherIsAvailable();
    if (setting == ENotificationsSettings::FirstIdle) {
        changed.SetCompletionNotification();
    }
    if (setting == ENotificationsSettings::FirstIdle || setting == ENotificationsSettings::AllIdle) {
        SetAllDoneNotification();
    }
}

void CPlayerDataDispatchersManager::SetAllDoneNotification() const {
    CNotificationsZT& notifications = *CBaseGame::Instance().Notifications;
    notifications.CancelDynamicNotificationDevice(ENotificationType::AllDispatchersCompleted);
    std::int64_t longestWait = 0;
    for (const auto& [id, dispatcher] : dispatchers) {
        longestWait = std::max(longestWait, dispatcher->CompletionTime() - CBaseGameShortcut::EpochTime());
    }
    if (longestWait > 0) {
        notifications.SetNotificationDeviceLocalized(
            static_cast<int>(longestWait), "Notification.Dynamic.Dispatcher.Title",
            "Notification.Dynamic.Dispatcher.All.Content", ENotificationType::AllDispatchersCompleted);
    }
}

} // namespace tramvik
