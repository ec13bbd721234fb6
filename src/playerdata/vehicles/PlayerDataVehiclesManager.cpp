#include "playerdata/vehicles/PlayerDataVehiclesManager.h"

#include "config/ConfigStatic.h"
#include "config/buildings/CityBuildingType.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/game/ConfigStaticGame.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/connection/ConfigServer.h"
#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewards.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehicles.h"
#include "services/analytics/Analytics.h"

#include <algorithm>

namespace tramvik {

void CPlayerDataVehiclesManager::Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler) {
    facade = managers;
    modifiedDataHandler = handler;
}

void CPlayerDataVehiclesManager::Initialize() {
    for (const auto& [id, item] : data->AllVehicles.Collection) {
        AddDecorator(item);
    }
    SubscribeToLevelUp();
    ReportBrokenVehicles();
    facade->City->OnBuildingLevelUpClaim.AddListener(Bind(this, &CPlayerDataVehiclesManager::OnBuildingLevelUpClaim));
}

void CPlayerDataVehiclesManager::InitVehicleStatesAfterDispatchersInitialization() {
    for (const auto& [id, vehicle] : AllVehicles) {
        if (const auto dispatcher = facade->Dispatchers->GetDispatcherAssignedTo(id, true)) {
            vehicle->InitOnDispatcherIsAssigned(dispatcher);
        }
        UpdateSentVehicle(*vehicle);
    }
    for (const ETransportType type : vehiclesSentByType.Keys()) {
        UpdateVehiclesAvailability(type);
    }
}

void CPlayerDataVehiclesManager::Dispose() {
    facade->City->OnBuildingLevelUpClaim.RemoveListener(
        Bind(this, &CPlayerDataVehiclesManager::OnBuildingLevelUpClaim));
    OnVehicleChanged.RemoveAllListeners();
    UnsubscribeFromLevelUp();
}

bool CPlayerDataVehiclesManager::AddDecorator(const std::shared_ptr<CVehicleItem>& item) {
    if (item->TransportType == ETransportType::None) {
        CDebug::LogError(Format("The server sent the unknown vehicle {0}, which is left out", item->Id));
        return false;
    }
    const auto vehicle = std::make_shared<Vehicle>(this, item, EVehicleState::Free);
    vehicle->TrySetReadyToEvolve(facade->Progress->Level());
    return AllVehicles.TryAdd(item->Id, vehicle);
}

EDispatcherErrorState CPlayerDataVehiclesManager::SendVehicleForMaterial(EVehicleId id, EMaterialId material) {
    if (!GetVehicle(id)->CanDispatchVehiclesOfThisType) {
        return EDispatcherErrorState::MaxVehiclesInActionReached;
    }
    Nullable<CPlayerDataDispatcherDecorator> dispatcher;
    const EDispatcherErrorState result = facade->Dispatchers->DispatchVehicleForMaterial(id, material, dispatcher);
    if (result == EDispatcherErrorState::EverythingOk) {
        OnVehicleSent(dispatcher);
    }
    CAnalytics::TutorialVehicleSent(id, material, std::nullopt);
    return result;
}

EDispatcherErrorState CPlayerDataVehiclesManager::SendVehicleWithMaterial(EVehicleId id, EMaterialId material,
                                                                          const std::string& contractId) {
    if (!GetVehicle(id)->CanDispatchVehiclesOfThisType) {
        return EDispatcherErrorState::MaxVehiclesInActionReached;
    }
    const auto contract = facade->Contracts->GetContract(contractId, true);
    Nullable<CPlayerDataDispatcherDecorator> dispatcher;
    const EDispatcherErrorState result =
        facade->Dispatchers->DispatchVehicleWithMaterial(id, material, contractId, dispatcher);
    if (result == EDispatcherErrorState::EverythingOk) {
        OnVehicleSent(dispatcher);
    }
    CAnalytics::TutorialVehicleSent(id, material, contract ? std::optional(contract->Story.Id()) : std::nullopt);
    return result;
}

void CPlayerDataVehiclesManager::OnVehicleSent(const std::shared_ptr<CPlayerDataDispatcherDecorator>& dispatcher) {
    // A trip of no length is over already.
    const auto vehicle = dispatcher->AssignedVehicle();
    if (!vehicle) {
        return;
    }
    vehicle->SetAssignedDispatcher(dispatcher);
    ChangeState(*vehicle,
                vehicle->State == EVehicleState::Collect ? EVehicleState::Collect : EVehicleState::InProgress);
}

void CPlayerDataVehiclesManager::OnVehicleArrived(EVehicleId id, bool isFree) {
    const EVehicleState state = isFree ? EVehicleState::Free : EVehicleState::Collect;
    if (const auto vehicle = GetVehicle(id); vehicle && vehicle->State != state) {
        ChangeState(*vehicle, state);
    }
}

void CPlayerDataVehiclesManager::SetVehicleState(EVehicleState state, Vehicle& vehicle) {
    vehicle.SetState(state);
}

void CPlayerDataVehiclesManager::ChangeState(Vehicle& vehicle, EVehicleState state) {
    vehicle.SetState(state);
    UpdateSentVehicle(vehicle);
    UpdateVehiclesAvailability(vehicle.Data->TransportType);
    OnVehicleChange(vehicle.Data->Id);
}

void CPlayerDataVehiclesManager::UpdateSentVehicle(const Vehicle& vehicle) {
    OrderedSet<EVehicleId>& inAction = vehiclesSentByType[vehicle.Data->TransportType];
    if (HasAnyFlag(vehicle.State, EVehicleState::InProgress | EVehicleState::Collect)) {
        inAction.Add(vehicle.Data->Id);
    } else {
        inAction.Remove(vehicle.Data->Id);
    }
}

int CPlayerDataVehiclesManager::GetMaxVehiclesInAction(ETransportType vehicleType) const {
    const auto hub = facade->City->GetBuilding(CConfigStaticCityBuildings::GetBuildingId(vehicleType));
    return hub ? hub->GetRewardValue(EBuildingReward::MaxVehiclesInAction) : 0;
}

void CPlayerDataVehiclesManager::UpdateVehiclesAvailability(ETransportType type) {
    const bool hasRoom = CountOf(vehiclesSentByType[type]) < GetMaxVehiclesInAction(type);
    for (const auto& [id, vehicle] : AllVehicles) {
        if (vehicle->Data->TransportType == type) {
            vehicle->SetDispatchState(hasRoom);
        }
    }
}

void CPlayerDataVehiclesManager::OnBuildingLevelUpClaim(CPlayerDataBuildingDecorator& building) {
    if (building.Type() == ECityBuildingType::Vehicle) {
        UpdateVehiclesAvailability(CConfigStaticCityBuildings::GetTransportType(building.Id()));
    }
}

void CPlayerDataVehiclesManager::AddVehicle(const CPlayerVehicleReward& reward, ERegion overrideRegion) {
    const CConfigStaticVehicleItem& row = CConfigStatic::Vehicles().RequireVehicle(reward.Vehicle);
    if (!row.IsPremium) {
        overrideRegion = row.Region;
    } else if (overrideRegion == ERegion::None) {
        overrideRegion = facade->Progress->HighestUnlockedRegion();
    }
    const auto item = data->AddVehicle(reward, &row, overrideRegion);
    if (!AddDecorator(item)) {
        return;
    }
    UpdateVehiclesAvailability(row.Type);

    const bool skipsTutorial =
        HasFlag(CConfigServer::Instance().ConnectionData.SkipTutorial, ESkipTutorial::WorldAndFactory);
    if (!skipsTutorial && reward.Vehicle == CConfigStaticGame::FirstCrateReward &&
        facade->Progress->TutorialState() < ETutorialState::TrainClaimed) {
        facade->Progress->SetTutorialState(ETutorialState::TrainClaimed);
    }
    OnVehicleChange(item->Id);
    OnVehicleAdd(item->Id);
    facade->Challenges->IncreaseChallengeProgress(EChallengeId::ClaimNewVehicle, 1);
    CAnalytics::GetNewVehicle(item->Id, item->GetRegion(), row.Rarity, row.Type, GetVehicleCount());
}

void CPlayerDataVehiclesManager::AddVehicleShard(const CPlayerVehicleReward& reward, ERegion overrideRegion) {
    data->AddShard(reward.Vehicle);
    if (GetVehicleShards(reward.Vehicle) >= CConfigStaticVehicle::ShardsRequiredToObtainVehicle) {
        AddVehicle(reward, overrideRegion);
    }
}

void CPlayerDataVehiclesManager::AddNewVehicleCargoTerminalTutorial(
    const CConfigStaticCargoTerminal::CTutorialData& vehicleData) {
    const int capacity = CConfigStatic::Vehicles().GetMaxCapacity(vehicleData.Vehicle);
    AddAndAnnounce(data->AddVehicle(vehicleData.Vehicle, capacity, vehicleData.VehicleRegion));
}

void CPlayerDataVehiclesManager::AddAndAnnounce(const std::shared_ptr<CVehicleItem>& item) {
    if (AddDecorator(item)) {
        UpdateVehiclesAvailability(item->TransportType);
        OnVehicleChange(item->Id);
        OnVehicleAdd(item->Id);
    }
}

std::vector<EVehicleId> CPlayerDataVehiclesManager::GetAllVehicleIds() const {
    return data->GetAllVehicleIds();
}

EVehicleState CPlayerDataVehiclesManager::GetVehicleState(EVehicleId id) const {
    const auto vehicle = GetVehicle(id);
    if (!vehicle) {
        CDebug::LogError(Format("The player does not own {0}, so it has no state", id));
        return EVehicleState::None;
    }
    return vehicle->State;
}

CPlayerDataVehiclesManager::Vehicles CPlayerDataVehiclesManager::GetVehiclesByState(EVehicleState state) const {
    Vehicles vehicles = GetAllVehicles();
    std::erase_if(vehicles, [&](const auto& vehicle) { return vehicle->State != state; });
    return vehicles;
}

int CPlayerDataVehiclesManager::CountVehicles(FunctionRef<bool(const Vehicle&)> matches) const {
    int count = 0;
    for (const auto& [id, vehicle] : AllVehicles) {
        count += matches(*vehicle) ? 1 : 0;
    }
    return count;
}

bool CPlayerDataVehiclesManager::IsAnyVehicleInState(EVehicleState vehicleState, ERegion region, ETransportType type,
                                                     ERarity rarity) const {
    const auto matches = [&](const Vehicle& vehicle) {
        return HasFlag(vehicleState, vehicle.State) &&
               IsUsableVehicle(&vehicle, vehicle.StaticVehicleCfg(), region, type, rarity == ERarity::None, rarity);
    };
    return CountVehicles(matches) > 0;
}

bool CPlayerDataVehiclesManager::HaveVehicleWithFlags(ERegion region, ERarity rarity,
                                                      ETransportType transportType) const {
    const auto matches = [&](const Vehicle& vehicle) {
        return vehicle.VehicleRegion() == region && HasFlag(transportType, vehicle.Data->TransportType) &&
               HasFlag(vehicle.Data->Rarity, rarity);
    };
    return CountVehicles(matches) > 0;
}

int CPlayerDataVehiclesManager::GetVehicleCountWithMaxCapacity() const {
    return CountVehicles([](const Vehicle& vehicle) { return vehicle.HasMaxCapacityNonEvolved(); });
}

int CPlayerDataVehiclesManager::GetVehicleShards(EVehicleId vehicleId) const {
    const auto shards = data->Shards.Collection.GetOr(vehicleId);
    return shards ? shards->ShardsCount.LocalValue : 0;
}

int CPlayerDataVehiclesManager::GetRemainingVehiclesInRegion(ERegion region) const {
    return GetMissingVehiclesFromRegion(region, true);
}

int CPlayerDataVehiclesManager::GetMissingVehiclesFromRegion(ERegion region, bool ignorePremium) const {
    return static_cast<int>(std::ranges::count_if(CConfigStatic::Vehicles().GetAllVehicleItems(), [&](const auto& row) {
        return row.Region == region && !(ignorePremium && row.IsPremium) && !ContainsVehicle(row.VehicleId);
    }));
}

std::vector<const CConfigStaticVehicleItem*> CPlayerDataVehiclesManager::GetVehiclesFromRegion(ERegion region) const {
    std::vector<const CConfigStaticVehicleItem*> rows;
    for (const CConfigStaticVehicleItem& row : CConfigStatic::Vehicles().GetAllVehicleItems()) {
        if (GetVehicleRegion(row.VehicleId, nullptr, &row) == region) {
            rows.push_back(&row);
        }
    }
    return rows;
}

ERegion CPlayerDataVehiclesManager::GetVehicleRegion(EVehicleId vehicle, const Vehicle* playerVehicle,
                                                     const CConfigStaticVehicleItem* staticVehicleItem) const {
    const CConfigStaticVehicleItem& row =
        staticVehicleItem ? *staticVehicleItem : CConfigStatic::Vehicles().RequireVehicle(vehicle);
    if (!row.IsPremium) {
        return row.Region;
    }
    const Vehicle* owned = playerVehicle ? playerVehicle : GetVehicle(vehicle).get();
    return owned ? owned->Data->GetRegion() : facade->Progress->HighestUnlockedRegion();
}

int CPlayerDataVehiclesManager::GetUsableVehiclesFor(const std::string& contractId, bool includeBusyVehicles) const {
    const auto contract = facade->Contracts->GetContract(contractId);
    return contract ? GetUsableVehiclesFor(*contract, includeBusyVehicles) : 0;
}

int CPlayerDataVehiclesManager::GetUsableVehiclesFor(const CPlayerDataContractDecorator& contract,
                                                     bool includeBusyVehicles) const {
    const auto* position = CConfigStatic::ContractsPositions().GetContractPosition(contract.ContractPosition());
    return position ? CountUsableVehicles(position->Region, position->AcceptedTransport, contract.Rarity(),
                                          includeBusyVehicles)
                    : 0;
}

int CPlayerDataVehiclesManager::GetUsableVehiclesFor(EWorldBuildingId worldBuildingId, bool includeBusyVehicles) const {
    const auto* site = CConfigStatic::WorldBuildings().GetBuilding(worldBuildingId);
    return site ? GetUsableVehiclesFor(*site, includeBusyVehicles) : 0;
}

int CPlayerDataVehiclesManager::GetUsableVehiclesFor(const CConfigStaticWorldBuildingItem& worldBuilding,
                                                     bool includeBusyVehicles) const {
    return CountUsableVehicles(worldBuilding.Region, worldBuilding.AcceptedTransport, worldBuilding.Rarity,
                               includeBusyVehicles);
}

int CPlayerDataVehiclesManager::CountUsableVehicles(ERegion region, ETransportType acceptedTransport, ERarity rarity,
                                                    bool includeBusyVehicles) const {
    return CountVehicles([&](const Vehicle& vehicle) {
        return (includeBusyVehicles || vehicle.State == EVehicleState::Free) &&
               IsUsableVehicle(&vehicle, vehicle.StaticVehicleCfg(), region, acceptedTransport, rarity == ERarity::None,
                               rarity);
    });
}

bool CPlayerDataVehiclesManager::IsUsableVehicle(const Vehicle* vehicle,
                                                 const CConfigStaticVehicleItem& staticVehicleData,
                                                 ERegion targetRegion, ETransportType acceptedTransport,
                                                 bool ignoreRarity, ERarity targetRarity) const {
    return (ignoreRarity || HasFlag(targetRarity, staticVehicleData.Rarity)) &&
           HasAnyFlag(acceptedTransport, staticVehicleData.Type) &&
           GetVehicleRegion(staticVehicleData.VehicleId, vehicle, &staticVehicleData) == targetRegion;
}

void CPlayerDataVehiclesManager::UpdateVehicle(const CVehicleItemDto& vehicleDto, EPlayerDataType dataType) {
    if (const auto item = data->AllVehicles.Collection.GetOr(vehicleDto.Id)) {
        item->UpdateData(vehicleDto, dataType);
        return;
    }
    CDebug::LogError(
        Format("The server changed {0}, which the player did not have; it joins the fleet", vehicleDto.Id));
    AddAndAnnounce(data->AddVehicle(vehicleDto));
}

void CPlayerDataVehiclesManager::UpdateVehicles(const std::vector<CVehicleItemDto>& records, EPlayerDataType dataType) {
    for (const CVehicleItemDto& record : records) {
        UpdateVehicle(record, dataType);
    }
}

void CPlayerDataVehiclesManager::UpdateVehiclesCounted(const std::vector<CVehicleItemDto>& records,
                                                       int serverVehiclesCount, EPlayerDataType dataType) {
    UpdateVehicles(records, dataType);
    data->AllVehicles.ServerItemsCount = serverVehiclesCount;
}

void CPlayerDataVehiclesManager::UpdateShardsCounted(const std::vector<CVehicleShardDataDto>& records,
                                                     EPlayerDataType dataType) {
    for (const CVehicleShardDataDto& record : records) {
        if (const auto shards = data->Shards.Collection.GetOr(record.VehicleId)) {
            shards->UpdateData(record, dataType);
        } else {
            CDebug::LogError(
                Format("The server changed the parts of {0}, of which the player has none", record.VehicleId));
        }
    }
}

void CPlayerDataVehiclesManager::OnVehicleChange(EVehicleId id) {
    onVehiclesChangeObservers.NotifyNewestFirst(&IVehicleChangeObserver::OnVehicleChanged, id);
    OnVehicleChanged.Invoke(*GetVehicle(id));
}

void CPlayerDataVehiclesManager::OnVehicleAdd(EVehicleId id) {
    onVehiclesChangeObservers.NotifyNewestFirst(&IVehicleAddObserver::OnVehicleAdded, id);
    OnVehicleChanged.Invoke(*GetVehicle(id));
}

void CPlayerDataVehiclesManager::OnVehicleRepaired(Vehicle& vehicle) {
    onVehiclesChangeObservers.NotifyNewestFirst(&IVehicleRepairObserver::OnVehicleRepaired, vehicle.Data->Id);
    OnVehicleChanged.Invoke(vehicle);
}

void CPlayerDataVehiclesManager::OnVehicleEvolved(Vehicle& vehicle) {
    onVehiclesChangeObservers.NotifyNewestFirst(&IVehicleEvolveObserver::OnVehicleEvolved, vehicle.Data->Id);
    OnVehicleChanged.Invoke(vehicle);
}

} // namespace tramvik
