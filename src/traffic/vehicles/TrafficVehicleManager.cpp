/*
 * Owns the life cycle of one type's vehicles: they are made on demand, updated while they drive,
 * and sent on to a next run when one ends. Player vehicles are kept by id and reused, while
 * ambient ones wait in a pool per kind. A starting vehicle is entered in the active list, the id
 * lookup and the culling, and a released one is taken out of all three. The end of a run comes in
 * through `RequestDispatch`, which returns the vehicle first and then lets the type of the
 * destination choose the next dispatch.
 */
#include "traffic/vehicles/TrafficVehicleManager.h"

#include "core/assets/BundleLinkExtensions.h"
#include "core/assets/Resources.h"
#include "core/camera/CameraController.h"
#include "core/settings/SettingsDataVideo.h"
#include "platform/base/Random.h"
#include "platform/render/Camera.h"
#include "platform/scene/GameObject.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/stations/TrafficStations.h"
#include "traffic/vehicles/TrafficVehicleBase.h"

namespace tramvik {

namespace {

// Gives each vehicle type its own range of ambient ids: for a type of value 2, the first three are
// 200000, 200001 and 200002. The ranges stay apart while a manager makes no more than this many.
constexpr int AmbientIdsPerType = 100000;

CTrafficVehicleBase& InstantiateVehicle(const SBundleLink& link, GameObject& parent) {
    return CBundleLinkExtensions::LoadItemFromBundleManager<CTrafficVehicleBase>(link).Instantiate(parent);
}

} // namespace

// `InitEnviro` reads `Type` and `TrafficManager`, so it runs in the body, after the members are
// set. The camera controller must already exist, since the culling takes its camera here.
CTrafficVehicleManager::CTrafficVehicleManager(CTrafficManager& traffic, ETrafficVehicleType vehicleType,
                                               GameObject& parent)
    : Type(vehicleType), TrafficManager(traffic), CollisionManager(*this), holder(parent),
      frustumCulling(*traffic.CameraController->gameCamera) {
    InitEnviro();
}

void CTrafficVehicleManager::InitEnviro() {
    // The density for the highest quality caps the pool of each kind separately, not all the kinds
    // together.
    enviroPoolSize = TrafficManager->TrafficData.GetTrafficDensity(EQualitySettings::VeryHigh, ETrafficWorld::None);
    auto configs = CResources::Instance().TrafficEnviro.GetConfigs(Type);
    std::ranges::stable_sort(configs, std::greater(), &CConfigTrafficEnviro::density);
    int sum = 0;
    for (const CConfigTrafficEnviro* config : configs) {
        sum += config->density;
    }
    for (const CConfigTrafficEnviro* config : configs) {
        // Densities of 5, 3 and 2 become shares of 0.5, 0.3 and 0.2. The config is kept by pointer
        // and must outlive this manager.
        enviroData.push_back({config, static_cast<float>(config->density) / static_cast<float>(sum), {}});
    }
}

void CTrafficVehicleManager::AddEnviro(CTrafficEnviroData& kind) {
    CTrafficVehicleBase& vehicle = InstantiateVehicle(kind.config->vehicle, *holder);
    vehicle.EnviroType = kind.config->Id;
    vehicle.Init(ToUnderlying(Type) * AmbientIdsPerType + enviroCount++, *this);
    kind.pool.Add(vehicle);
}

// Adds up the shares until they reach the draw: with 0.5, 0.3 and 0.2, a draw of 0.6 passes over
// the first kind and picks the second. If that kind has nothing idle and is at its cap, the loop
// goes on to the rarer kinds, never back to the commoner ones. The caller must expect null.
CTrafficVehicleBase* CTrafficVehicleManager::GetEnviro() {
    const float draw = SharedRandom::Value();
    float total = 0;
    for (CTrafficEnviroData& kind : enviroData) {
        total += kind.Density;
        if (total < draw) {
            continue;
        }
        if (kind.pool.Size() == 0 && std::ssize(kind.pool.Items()) < enviroPoolSize) {
            AddEnviro(kind);
        }
        if (kind.pool.Size() > 0) {
            return &kind.pool.Dequeue();
        }
    }
    return nullptr;
}

// One object per id serves all the runs of that vehicle, so state left over from one run is still
// there in the next unless it is reset.
CTrafficVehicleBase& CTrafficVehicleManager::GetVehicle(EVehicleId vehicleId) {
    if (!playerVehicles.Contains(vehicleId)) {
        CTrafficVehicleBase& vehicle =
            InstantiateVehicle(CResources::Instance().Vehicles[vehicleId].inGameModel, *holder);
        vehicle.VehicleId = vehicleId;
        vehicle.Init(ToUnderlying(vehicleId), *this);
        playerVehicles.Add(vehicleId, vehicle);
    }
    return *playerVehicles.At(vehicleId);
}

void CTrafficVehicleManager::UpdateVehicles() {
    // Backwards, since a vehicle may leave the list, and join its end, during its own update.
    for (size_t count = activeVehicles.size(); count > 0; --count) {
        CTrafficVehicleBase& vehicle = *activeVehicles.at(count - 1);
        frustumCulling.UpdateVehicle(vehicle);
        vehicle.UpdateVehicle();
    }
    frustumCulling.UpdateCullingGroup();
    // Player trucks count towards the density too, since the list holds both sorts. At most one
    // ambient truck is asked for per update, so a gap fills up gradually.
    if (Type == ETrafficVehicleType::Truck && std::ssize(activeVehicles) < TrafficManager->TrafficDensity) {
        TrafficManager->DispatchAmbientTruck(false);
    }
}

std::optional<float> CTrafficVehicleManager::RequestDistance(CTrafficVehicleBase& vehicle) {
    const float distance = CollisionManager.RequestCollisionDistance(vehicle);
    // A distance of exactly `SafeDistance` already counts as no obstacle.
    return distance < CTrafficCollisionManager::SafeDistance ? std::optional(distance) : std::nullopt;
}

void CTrafficVehicleManager::RequestDispatch(CTrafficVehicleBase& vehicle) {
    CTrafficManager& traffic = *TrafficManager;
    // What the next dispatch needs from the finished run is read before `ReturnVehicle`, so the
    // choice below does not depend on what the return does to the run.
    const ETrafficStationType originType = vehicle.VehicleData->OriginStation->Type();
    CTrafficStationBase& stop = *vehicle.VehicleData->DestinationStation;
    const CTrafficDispatchData fromStop{stop.DepartureStartDistance()};
    traffic.ReturnVehicle(vehicle);

    switch (stop.Type()) {
    case ETrafficStationType::Contract:
    case ETrafficStationType::Material:
        return traffic.DispatchVehicleBack(vehicle, stop, fromStop);
    case ETrafficStationType::Garage:
        return traffic.DispatchVehicleBackGarage(vehicle, stop, fromStop);
    case ETrafficStationType::Enviro:
        return traffic.DispatchEnviro(Type, false);
    case ETrafficStationType::Premium:
        return traffic.DispatchVehiclePremium(vehicle.VehicleId);
    case ETrafficStationType::City:
        return traffic.DispatchCity(Type, false);
    default:
        return originType == ETrafficStationType::Garage ? traffic.DispatchVehicleGarage(vehicle.VehicleId, false)
                                                         : traffic.DispatchVehicle(vehicle.VehicleId);
    }
}

void CTrafficVehicleManager::OnVehicleStart(CTrafficVehicleBase& vehicle) {
    activeVehicles.emplace_back(vehicle);
    vehicles.Add(vehicle.TrafficId(), vehicle);
    frustumCulling.Add(vehicle);
    TrafficManager->UpdateForce(vehicle);
}

void CTrafficVehicleManager::OnVehicleRelease(CTrafficVehicleBase& vehicle) {
    std::erase(activeVehicles, &vehicle);
    vehicles.Remove(vehicle.TrafficId());
    frustumCulling.Remove(vehicle);
    // An ambient vehicle goes back to the pool of its own kind, where `GetEnviro` can draw it
    // again. A player vehicle simply stays in `playerVehicles`.
    for (CTrafficEnviroData& kind : enviroData) {
        if (kind.config->Id == vehicle.EnviroType) {
            kind.pool.Enqueue(vehicle);
        }
    }
}

void CTrafficVehicleManager::Release() {
    // The loop ends only because returning a vehicle takes it off `activeVehicles`, which
    // `OnVehicleRelease` does.
    while (!activeVehicles.empty()) {
        TrafficManager->ReturnVehicle(*activeVehicles.back());
    }
    CollisionManager.Release();
    frustumCulling.Release();
}

} // namespace tramvik
