#include "traffic/manager/TrafficManager.h"

#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGameShortcut.h"
#include "platform/base/Random.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "traffic/manager/TrafficManagers.h"
#include "traffic/vehicles/TrafficVehicleBase.h"

namespace tramvik {

namespace {

constexpr int WagonsPerTrain = 4;
constexpr int DestinationDraws = 3;
/// A trip for material is timed there and back, with the loading.
constexpr float MaterialTripFactor = 2.4f;
/// With this many seconds left, a vehicle may be found leaving its garage.
constexpr std::int64_t LongTripSeconds = 121;
constexpr std::int64_t ParkedSeconds = 3;
constexpr float GarageMargin = 10;

bool Chance(float probability) {
    return SharedRandom::Value() < probability;
}

/// It may still be the origin after the last draw.
CTrafficStationBase* DrawDestination(const CTrafficStationBase* origin, FunctionRef<CTrafficStationBase*()> draw) {
    CTrafficStationBase* destination = draw();
    for (int count = 1; count < DestinationDraws && destination == origin; ++count) {
        destination = draw();
    }
    return destination;
}

/// The company's home at either end of a run.
const CTrafficStationBase* HomeOf(const CTrafficVehicleData& run) {
    const Ref<CTrafficStationBase>& end =
        run.OriginStation->Type() == ETrafficStationType::Vehicle ? run.OriginStation : run.DestinationStation;
    return end.Get();
}

void AddHeadStart(CTrafficManager::DispatchData& data, std::optional<float> headStart) {
    if (headStart) {
        data = {data.value_or(CTrafficDispatchData()).Distance + *headStart, ETrafficDistanceType::Interpolation};
    }
}

} // namespace

struct CTrafficManager::SRun {
    CTrafficStationBase& origin;
    CTrafficStationBase& destination;
    TrafficPath path;
    DispatchData start;
    EMaterialId material = EMaterialId::None;
    bool isLoaded = false;
};

bool CTrafficManager::IsTimeOut(float distance, float speed, std::int64_t startTime, std::int64_t endTime) {
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    const auto remaining = static_cast<float>(endTime - now - TimeSync);
    return now - startTime >= 3 && (remaining < 0 || distance / remaining > speed);
}

std::optional<float> CTrafficManager::IsTimeLow(float distance, float speed, std::int64_t startTime,
                                                std::int64_t endTime, bool continuous) {
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    const auto remaining = static_cast<float>(endTime - now - TimeSync);
    if ((continuous || now - startTime < 2) && distance / remaining > speed) {
        return distance - remaining * speed;
    }
    return {};
}

TrafficPath CTrafficManager::FindPath(const CTrafficStationBase& origin, const CTrafficStationBase& destination) {
    return FindPath(origin.DepartureSegment(), destination.CurveSegment());
}

TrafficPath CTrafficManager::FindPassingPath(ETrafficVehicleType type, const CTrafficStationBase& origin,
                                             const CTrafficStationBase& destination) {
    if (type != ETrafficVehicleType::Truck) {
        return FindPath(origin, destination);
    }
    TrafficPath shortest;
    for (CCurveSegmentBase* start : {&origin.DepartureSegment(), &origin.CurveSegment()}) {
        for (CCurveSegmentBase* end : {&destination.CurveSegment(), &destination.DepartureSegment()}) {
            const TrafficPath path = start == end ? TrafficPath() : FindPath(*start, *end);
            if (!path.empty() && (shortest.empty() || EvaluatePathDistance(path) < EvaluatePathDistance(shortest))) {
                shortest = path;
            }
        }
    }
    return shortest;
}

void CTrafficManager::ConnectComponents(CTrafficVehicleBase& vehicle, EMaterialId material) {
    STrafficManagers& managers = ManagersOf(vehicle.Type());
    const auto* train = dynamic_cast<const CTrafficVehicleTrain*>(&vehicle);
    const int count = vehicle.IsAmbient() ? 0 : !train ? 1 : train->useWagons ? WagonsPerTrain : 0;
    const ETrafficComponentType type =
        managers.components.GetComponentType(vehicle.TrafficId(), managers.materials.GetMaterialType(material));
    managers.components.GetComponents(type, count, lentComponents);
    vehicle.ConnectVehicleComponents(lentComponents);
    managers.particles.SetParticles(vehicle);
}

void CTrafficManager::StartRun(CTrafficVehicleBase& vehicle, const SRun& run) {
    // Vehicles on show carry nothing, but pull the trays of a coal train.
    ConnectComponents(vehicle,
                      run.destination.Type() == ETrafficStationType::Premium ? EMaterialId::Coal : run.material);
    if (run.isLoaded) {
        SetVehicleMaterials(vehicle, run.material);
    }
    CTrafficVehicleData data(run.origin, run.destination, run.path, run.material);
    if (run.start) {
        data.SetVehicleDistance(run.start->Distance, run.start->Type);
    }
    vehicle.InitVehicleSimulation(data);
}

CTrafficStationBase* CTrafficManager::FindWorkStation(const CPlayerDataDispatcherDecorator& dispatcher,
                                                      ETrafficVehicleType type) const {
    const CTrafficStationManager& stations = ManagersOf(type).stations;
    if (dispatcher.IsGoingForMaterial()) {
        return stations.GetMaterialStation(dispatcher.MaterialId());
    }
    if (!dispatcher.IsGoingForContract() || !dispatcher.ContractId()) {
        return nullptr;
    }
    const auto contract = PlayerDataFacade->Contracts->GetContract(*dispatcher.ContractId(), true);
    if (!contract) {
        // A league claim took it away while the vehicle was on its way.
        return nullptr;
    }
    const int task = contract->Type() == EContractType::Story ? contract->Story.Task() : -1;
    return stations.GetContractStation(contract->ContractPosition(), task);
}

CTrafficStationBase* CTrafficManager::FindHome(ETrafficVehicleType type, const CTrafficStationBase& destination,
                                               float distance) {
    CTrafficStationBase* nearest = nullptr;
    float least = std::numeric_limits<float>::max();
    for (const Ref<CTrafficStationBase>& home : ManagersOf(type).stations.VehicleStations()) {
        const TrafficPath path = FindPath(*home, destination);
        if (!path.empty() && EvaluatePathDistance(path) < least) {
            nearest = home.Get();
            least = EvaluatePathDistance(path);
            if (least <= distance) {
                break;
            }
        }
    }
    return nearest;
}

void CTrafficManager::DispatchVehicle(EVehicleId vehicleId, DispatchData data) {
    const auto dispatcher = PlayerDataFacade->Dispatchers->GetDispatcherAssignedTo(vehicleId, false);
    CTrafficVehicleBase* vehicle = dispatcher && IsActive ? GetVehicle(vehicleId) : nullptr;
    if (!vehicle) {
        return;
    }
    ReturnVehicle(*vehicle);
    CTrafficStationBase* destination = FindWorkStation(*dispatcher, vehicle->Type());
    if (!destination) {
        return;
    }
    const std::int64_t start = dispatcher->StartTime();
    const std::int64_t end = dispatcher->CompletionTime();
    const float tripFactor = dispatcher->IsGoingForMaterial() ? MaterialTripFactor : 1;
    // By the whole trip's time, so that a vehicle which comes back early sets out from the same home again.
    const float reach = vehicle->MaxSpeed * static_cast<float>(end - start - TimeSync) / tripFactor;
    CTrafficStationBase* home = FindHome(vehicle->Type(), *destination, reach);
    if (!home) {
        return;
    }
    const TrafficPath path = FindPath(*home, *destination);
    const float distance = (EvaluatePathDistance(path) - (data ? data->Distance : 0)) * tripFactor;
    if (!IsTimeOut(distance, vehicle->MaxSpeed, start, end)) {
        AddHeadStart(data, IsTimeLow(distance, vehicle->MaxSpeed, start, end, false));
        StartRun(*vehicle,
                 {*home, *destination, path, data, dispatcher->MaterialId(), dispatcher->IsGoingForContract()});
    }
}

std::pair<CTrafficStationBase*, TrafficPath> CTrafficManager::FindWayHome(const CTrafficVehicleBase& vehicle,
                                                                          const CTrafficStationBase& station) {
    std::pair<CTrafficStationBase*, TrafficPath> found;
    for (const Ref<CTrafficStationBase>& home : ManagersOf(vehicle.Type()).stations.VehicleStations()) {
        if (!found.first || home.Get() == HomeOf(*vehicle.VehicleData)) {
            // It begins a segment early, so that the vehicle's tail is on it.
            const TrafficPath path = FindPath(station.DepartureSegment(), home->CurveSegment(), true);
            if (!path.empty()) {
                found = {home.Get(), path};
            }
        }
    }
    return found;
}

void CTrafficManager::DispatchVehicleBack(CTrafficVehicleBase& vehicle, CTrafficStationBase& station,
                                          DispatchData data) {
    ReturnVehicle(vehicle);
    const auto [home, path] = FindWayHome(vehicle, station);
    if (!home) {
        return;
    }
    if (path.front().segment != &station.DepartureSegment()) {
        data = data.value_or(CTrafficDispatchData());
        data->Distance += path.front().end;
    }
    bool isLoaded = station.Type() == ETrafficStationType::Material;
    if (const auto* site = dynamic_cast<const CTrafficStationContract*>(&station)) {
        SetDepotMaterials(vehicle, *site);
    } else if (station.Type() == ETrafficStationType::Garage) {
        const auto dispatcher = PlayerDataFacade->Dispatchers->GetDispatcherAssignedTo(vehicle.VehicleId, true);
        isLoaded = dispatcher && dispatcher->IsGoingForContract();
    }
    StartRun(vehicle, {station, *home, path, data, vehicle.VehicleData->Material, isLoaded});
}

CTrafficStationBase* CTrafficManager::PickHomeStation(ETrafficVehicleType type) const {
    const auto homes = ManagersOf(type).stations.VehicleStations();
    return homes.empty() ? nullptr : homes[SharedRandom::Range(0, static_cast<int>(homes.size()))].Get();
}

void CTrafficManager::DispatchVehicleGarage(EVehicleId vehicleId, bool isGameModeChange) {
    const auto dispatcher = PlayerDataFacade->Dispatchers->GetDispatcherAssignedTo(vehicleId, true);
    CTrafficVehicleBase* vehicle = dispatcher ? GetVehicle(vehicleId) : nullptr;
    if (!vehicle) {
        return;
    }
    ReturnVehicle(*vehicle);
    CTrafficStationBase* origin = PickHomeStation(vehicle->Type());
    CTrafficStationGarage* garage = origin ? ManagersOf(vehicle->Type()).stations.GetGarageStation() : nullptr;
    if (!garage) {
        return;
    }
    const std::int64_t secondsLeft = dispatcher->CompletionTime() - CBaseGameShortcut::EpochTime();
    if (secondsLeft >= LongTripSeconds && isGameModeChange && Chance(0.5f)) {
        garage->IsUsed = false;
        DispatchVehicleBackGarage(*vehicle, *garage);
        return;
    }
    const TrafficPath path = FindPath(*origin, *garage);
    if (path.empty()) {
        garage->IsUsed = false;
        return;
    }
    const float stopDistance = EvaluatePathDistance(path) -
                               (garage->CurveSegment().CurveLength() - garage->StationStopDistance()) + GarageMargin;
    DispatchData data = CTrafficDispatchData();
    AddHeadStart(data, IsTimeLow(stopDistance, vehicle->MaxSpeed, dispatcher->StartTime(), dispatcher->CompletionTime(),
                                 isGameModeChange));
    if (secondsLeft < ParkedSeconds) {
        data = {stopDistance, ETrafficDistanceType::Forced};
    }
    StartRun(*vehicle, {*origin, *garage, path, data, dispatcher->MaterialId(), dispatcher->IsGoingForMaterial()});
}

void CTrafficManager::DispatchVehicleBackGarage(CTrafficVehicleBase& vehicle, CTrafficStationBase& station,
                                                DispatchData data) {
    ReturnVehicle(vehicle);
    CTrafficStationBase* destination = PickHomeStation(vehicle.Type());
    const TrafficPath path = destination ? FindPath(station, *destination) : TrafficPath();
    const auto dispatcher = PlayerDataFacade->Dispatchers->GetDispatcherAssignedTo(vehicle.VehicleId, true);
    if (!path.empty() && dispatcher) {
        StartRun(vehicle,
                 {station, *destination, path, data, dispatcher->MaterialId(), dispatcher->IsGoingForContract()});
    }
}

std::vector<EVehicleId> CTrafficManager::GetPremiumVehicles() const {
    std::vector<EVehicleId> ids;
    if (!PlayerDataFacade->Progress->HasReached(CConfigStaticVehicle::TrafficPremiumVehiclesOpenLevel)) {
        return ids;
    }
    for (const auto& offerSet : PlayerDataFacade->Store->DynamicOffers()) {
        for (const auto& offer : offerSet->Offers) {
            for (const EVehicleId id : offer->Vehicles) {
                if (!PlayerDataFacade->Vehicles->ContainsVehicle(id) && std::ranges::find(ids, id) == ids.end()) {
                    ids.push_back(id);
                }
            }
        }
    }
    return ids;
}

void CTrafficManager::ProcessPremiumVehicles() {
    for (const EVehicleId id : GetPremiumVehicles()) {
        DispatchVehiclePremium(id);
    }
}

bool CTrafficManager::ResumePremium(CTrafficVehicleBase& vehicle) {
    const auto saved = TrafficCache.GetVehicleData(ActiveWorld, vehicle.VehicleId);
    if (!saved) {
        return false;
    }
    const CTrafficVehicleData& run = saved->VehicleData;
    const CTrafficDispatchData start{saved->DistanceNow(vehicle.MaxSpeed), ETrafficDistanceType::Interpolation};
    if (start.Distance >= run.PathDistance) {
        return false;
    }
    vehicle.SetCachedData(saved->VehicleData);
    StartRun(vehicle, {*run.OriginStation, *run.DestinationStation, run.VehiclePath, start});
    return true;
}

void CTrafficManager::DispatchVehiclePremium(EVehicleId vehicleId) {
    CTrafficVehicleBase* vehicle = GetVehicle(vehicleId);
    if (!vehicle || vehicle->IsActive()) {
        return;
    }
    if (!ResumePremium(*vehicle)) {
        const CTrafficStationManager& stations = ManagersOf(vehicle->Type()).stations;
        CTrafficStationBase* origin = stations.GetPremiumStation();
        CTrafficStationBase* destination = DrawDestination(origin, [&] { return stations.GetPremiumStation(); });
        const TrafficPath path =
            origin && destination ? FindPassingPath(vehicle->Type(), *origin, *destination) : TrafficPath();
        if (path.empty()) {
            return;
        }
        StartRun(*vehicle, {*origin, *destination, path, CTrafficDispatchData{SharedRandom::Value()}});
    }
    OnVehiclePremiumDispatched.Invoke(*vehicle);
}

void CTrafficManager::DispatchAmbientTruck(bool interpolation) {
    if (ActiveWorld == ETrafficWorld::City) {
        DispatchCity(ETrafficVehicleType::Truck, interpolation);
    } else {
        DispatchEnviro(ETrafficVehicleType::Truck, interpolation);
    }
}

void CTrafficManager::DispatchEnviro(ETrafficVehicleType type, bool interpolation) {
    const CTrafficStationManager& stations = ManagersOf(type).stations;
    CTrafficStationBase* origin = stations.GetEnviroStation();
    CTrafficStationBase* destination = DrawDestination(origin, [&] { return stations.GetEnviroStation(); });
    if (!origin || !destination) {
        return;
    }
    const bool isBridgeBuilt =
        PlayerDataFacade->Contracts->IsStoryContractFinished(EStoryContract::Region1_BuildBridgeRight);
    if (!isBridgeBuilt && ActiveWorld == ETrafficWorld::Continent1 && Chance(0.1f)) {
        origin = stations.GetEnviroStation(ETrafficEnviroPosition::Region1_City);
        destination = stations.GetEnviroStation(ETrafficEnviroPosition::Region1_ChemicalPlant);
        if (Chance(0.5f)) {
            std::swap(origin, destination);
        }
    }
    // The road out of the city stays clear for the player's first truck.
    if (PlayerDataFacade->Progress->TutorialState() < ETutorialState::DispatcherIsGoingForMaterial &&
        origin == stations.GetEnviroStation(ETrafficEnviroPosition::Region1_City)) {
        std::swap(origin, destination);
    }
    StartAmbientRun(type, *origin, *destination, FindPassingPath(type, *origin, *destination), interpolation);
}

void CTrafficManager::DispatchCity(ETrafficVehicleType type, bool interpolation) {
    const CTrafficStationManager& stations = ManagersOf(type).stations;
    CTrafficStationBase* origin = stations.GetCityStation();
    CTrafficStationBase* destination = DrawDestination(origin, [&] { return stations.GetCityStation(); });
    if (Chance(0.05f)) {
        origin = stations.GetCityStation(ETrafficCityPosition::Highway_West_Fast);
        destination = stations.GetCityStation(ETrafficCityPosition::Highway_East_Fast);
        if (Chance(0.5f)) {
            std::swap(origin, destination);
        }
    }
    if (origin && destination) {
        StartAmbientRun(type, *origin, *destination, FindPath(*origin, *destination), interpolation);
    }
}

void CTrafficManager::StartAmbientRun(ETrafficVehicleType type, CTrafficStationBase& origin,
                                      CTrafficStationBase& destination, TrafficPath path, bool interpolation) {
    CTrafficVehicleBase* vehicle = path.empty() ? nullptr : ManagersOf(type).vehicles.GetEnviro();
    if (!vehicle) {
        return;
    }
    const float share = SharedRandom::Value();
    CTrafficDispatchData start{origin.DepartureStartDistance() + share};
    if (interpolation) {
        start = {share * EvaluatePathDistance(path), ETrafficDistanceType::Interpolation};
    }
    StartRun(*vehicle, {origin, destination, path, start});
}

void CTrafficManager::ReturnVehicle(CTrafficVehicleBase& vehicle) {
    if (!vehicle.IsActive()) {
        return;
    }
    if (vehicle.VehicleId == followedVehicle && gameModeManager->ActiveGameMode() == EGameMode::World &&
        !PlayerDataFacade->Dispatchers->GetDispatcherAssignedTo(vehicle.VehicleId, false)) {
        ReleaseVehicleFollow(vehicle.VehicleId, false);
    }
    ManagersOf(vehicle.Type()).components.ReturnComponents(vehicle.AddedComponents());
    if (const auto garage = vehicle.VehicleData->DestinationStation.As<CTrafficStationGarage>()) {
        garage->IsUsed = false;
    }
    vehicle.Release();
    OnVehicleReleased.Invoke(vehicle);
}

} // namespace tramvik
