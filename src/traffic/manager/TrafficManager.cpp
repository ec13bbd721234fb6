#include "traffic/manager/TrafficManager.h"

#include "core/assets/Resources.h"
#include "core/camera/CameraController.h"
#include "core/camera/Movement.h"
#include "core/modes/GameModeManager.h"
#include "core/screens/UiCameraEffectNarrowScreen.h"
#include "core/settings/SettingsData.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "traffic/components/TrafficVehicleComponent.h"
#include "traffic/manager/TrafficManagers.h"
#include "traffic/network/TrafficWorld.h"
#include "traffic/semaphores/TrafficSemaphoreGraphics.h"
#include "traffic/semaphores/TrafficSemaphoreIntersection.h"
#include "traffic/vehicles/TrafficVehicleBase.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

namespace {

constexpr float AircraftFollowZoom = 0.3f;

} // namespace

CTrafficManager::CTrafficManager() = default;
CTrafficManager::~CTrafficManager() = default;

void CTrafficManager::Construct(CGameModeManager& modes, CCameraController& camera, CMenuManagerGlobal& globalMenus,
                                CPlayerDataManagerFacade& managers, CUiCameraEffectNarrowScreen& bars) {
    gameModeManager = modes;
    CameraController = camera;
    menuManagerGlobal = globalMenus;
    PlayerDataFacade = managers;
    narrowScreen = bars;
}

void CTrafficManager::Initialize() {
    for (const ETrafficVehicleType type : EnumValues<ETrafficVehicleType>()) {
        if (type != ETrafficVehicleType::None) {
            typeManagers.push_back(
                std::make_unique<STrafficManagers>(*this, type, Object().CreateChild(EnumName(type) + "Traffic")));
        }
    }
    auto& video = CSettingsData::Instance().Video;
    TrafficDensity = TrafficData.GetTrafficDensity(video.Quality(), ETrafficWorld::None);

    PlayerDataFacade->Dispatchers->OnVehicleDispatched += Bind(this, &CTrafficManager::OnVehicleDispatched);
    PlayerDataFacade->Dispatchers->OnChange += Bind(this, &CTrafficManager::OnDispatcherChanged);
    gameModeManager->OnGameModeChange += Bind(this, &CTrafficManager::OnGameModeChange);
    video.OnQualityChange += Bind(this, &CTrafficManager::OnQualitySettingsChange);
}

void CTrafficManager::Dispose() {
    IsActive = false;
    STrafficFloat::TrafficScale = 1;
    for (const auto& managers : typeManagers) {
        managers->vehicles.Dispose();
    }
}

STrafficManagers& CTrafficManager::ManagersOf(ETrafficVehicleType type) const {
    return *typeManagers.at(ToUnderlying(type) - 1);
}

void CTrafficManager::Update() {
    if (!IsActive) {
        return;
    }
    for (const auto& managers : typeManagers) {
        managers->vehicles.UpdateVehicles();
        managers->particles.UpdateParticles();
    }
}

void CTrafficManager::LateUpdate() {
    if (!IsActive) {
        return;
    }
    for (const auto& managers : typeManagers) {
        managers->vehicles.CollisionManager.UpdateCollisions(false);
    }
}

void CTrafficManager::UpdateForce(CTrafficVehicleBase& vehicle) {
    if (IsActive) {
        vehicle.UpdateVehicle();
        ManagersOf(vehicle.Type()).particles.UpdateParticles();
    }
}

bool CTrafficManager::ShouldUpdateVehicle(const CTrafficVehicleBase& vehicle) {
    return !vehicle.IsCulled || Time::FrameCount() % RefreshFrame == vehicle.TrafficId() % RefreshFrame;
}

void CTrafficManager::RegisterWorld(CTrafficWorld& world) {
    TrafficData.ProcessTrafficWorld(world);
    queue.reserve(world.Curves.size());
    for (const auto& managers : typeManagers) {
        managers->stations.ProcessTrafficWorld(world);
        managers->vehicles.CollisionManager.InitSemaphores(world.Semaphores);
    }
}

void CTrafficManager::ForgetWorld(CTrafficWorld& world) {
    if (IsActive && ActiveWorld == world.World()) {
        followedVehicle = EVehicleId::None;
        Release();
    }
    TrafficCache.ForgetWorld(world.World());
}

void CTrafficManager::OnGameModeChange(EGameMode gameMode) {
    if (IsActive) {
        TrafficCache.CacheWorld(ActiveWorld);
        Release();
    }
    STrafficFloat::TrafficScale = CTrafficManagerData::GetTrafficScale(gameMode);
    if (gameMode == EGameMode::City) {
        EnableTraffic(ETrafficWorld::City);
    } else if (gameMode == EGameMode::World) {
        EnableTraffic(CTrafficWorld::WorldOf(CGameModeDataWorld::ContinentOf(gameModeManager->GameModeData())));
    } else {
        for (const auto& managers : typeManagers) {
            managers->depots.ReleaseAll();
            managers->materials.ReturnAll();
        }
    }
}

void CTrafficManager::EnableTraffic(ETrafficWorld world) {
    ActiveWorld = world;
    IsActive = true;
    TrafficDensity = TrafficData.GetTrafficDensity(CSettingsData::Instance().Video.Quality(), world);

    const bool isCity = world == ETrafficWorld::City;
    if (!TrafficCache.LoadWorld(world)) {
        for (const auto& dispatcher : PlayerDataFacade->Dispatchers->GetBusyDispatchers()) {
            if (isCity) {
                DispatchVehicleGarage(dispatcher->VehicleId(), true);
            } else {
                DispatchVehicle(dispatcher->VehicleId(), CTrafficDispatchData{0, ETrafficDistanceType::Interpolation});
            }
        }
    }
    if (!isCity) {
        ProcessPremiumVehicles();
    }
    for (int count = 0; count < TrafficDensity; ++count) {
        DispatchAmbientTruck(true);
    }
    for (const auto& managers : typeManagers) {
        managers->vehicles.CollisionManager.InitData();
    }
}

void CTrafficManager::Release() {
    IsActive = false;
    for (const auto& managers : typeManagers) {
        managers->vehicles.Release();
        managers->stations.Release();
    }
}

void CTrafficManager::OnQualitySettingsChange(EQualitySettings quality) {
    TrafficDensity = TrafficData.GetTrafficDensity(quality, ActiveWorld);
    if (!IsActive) {
        return;
    }
    const auto trucks = ManagersOf(ETrafficVehicleType::Truck).vehicles.GetActiveVehicles();
    int surplus = static_cast<int>(trucks.size()) - TrafficDensity;
    for (auto truck = trucks.rbegin(); truck != trucks.rend() && surplus > 0; ++truck) {
        if ((*truck)->IsAmbient()) {
            ReturnVehicle(**truck);
            --surplus;
        }
    }
    for (; surplus < 0; ++surplus) {
        DispatchAmbientTruck(true);
    }
}

void CTrafficManager::OnVehicleDispatched(CPlayerDataDispatcherDecorator& dispatcher) {
    DispatchVehicle(dispatcher.VehicleId());
}

void CTrafficManager::OnDispatcherChanged(CPlayerDataDispatcherDecorator& dispatcher,
                                          const CDispatcherItemPrototype& prototype) {
    if (prototype.Vehicle == EVehicleId::None) {
        return;
    }
    if (dispatcher.IsAfterSpeedup || (!dispatcher.IsBusy() && ActiveWorld == ETrafficWorld::City)) {
        SpeedUpVehicle(prototype.Vehicle);
    }
    const bool isDone =
        !dispatcher.IsBusy() || PlayerDataFacade->Dispatchers->IsDispatcherWaitingToCollectMaterial(dispatcher.Id());
    if (isDone && gameModeManager->ActiveGameMode() == EGameMode::World) {
        ReleaseVehicleFollow(prototype.Vehicle, false);
    }
}

void CTrafficManager::SpeedUpVehicle(EVehicleId vehicleId) {
    CTrafficVehicleBase* vehicle = GetVehicle(static_cast<int>(vehicleId));
    if (!vehicle) {
        return;
    }
    if (const auto site = vehicle->VehicleData->DestinationStation.As<CTrafficStationContract>()) {
        SetDepotMaterials(*vehicle, *site);
    }
    vehicle->ChangeState(ETrafficVehicleState::SpeedUp);
}

void CTrafficManager::RegisterMovement(EGameMode gameMode, CMovement& movement) {
    movements.Set(gameMode, movement);
}

void CTrafficManager::FollowVehicle(EVehicleId vehicleId, bool openFollowMenu) {
    CTrafficVehicleBase* vehicle = ActiveWorld == ETrafficWorld::City ? nullptr : GetVehicle(vehicleId);
    const Ref<CMovement> movement = movements.GetOr(gameModeManager->ActiveGameMode());
    if (!vehicle || !movement) {
        return;
    }
    movement->UpdateZoomInBoundingBox(vehicle->IsAircraft() ? AircraftFollowZoom : 0);
    movement->FollowTransform(&vehicle->RootComponent().GetTransform());
    if (openFollowMenu) {
        followedVehicle = vehicleId;
        menuManagerGlobal->OpenFollowVehicle(vehicleId);
    } else {
        narrowScreen->Show();
    }
    OnVehicleFollowed.Invoke(*vehicle);
}

void CTrafficManager::ReleaseVehicleFollow(EVehicleId vehicleId, bool force) {
    if (vehicleId == EVehicleId::None || vehicleId != followedVehicle ||
        !(force || menuManagerGlobal->IsMenuActive(EGlobalMenuId::FollowVehicle))) {
        return;
    }
    followedVehicle = EVehicleId::None;
    menuManagerGlobal->CloseFollowVehicleMenu();
    if (const Ref<CMovement> movement = movements.GetOr(gameModeManager->ActiveGameMode())) {
        movement->FollowTransform(nullptr);
    }
}

void CTrafficManager::InjectTrafficComponent(CTrafficDepot& depot) {
    ManagersOf(depot.Type()).depots.RegisterDepot(depot);
}

void CTrafficManager::InjectTrafficComponent(CTrafficSemaphoreGraphics& graphics) {
    if (CTrafficSemaphoreBasculeBridge* bridge = TrafficData.GetInjectComponent(graphics.type)) {
        bridge->LoadGraphics(graphics);
    }
}

std::vector<CTrafficDepot*> CTrafficManager::GetMaterialDepots(EContractPosition position) const {
    std::vector<CTrafficDepot*> depots;
    for (const auto& managers : typeManagers) {
        if (CTrafficDepot* depot = managers->depots.GetDepot(position)) {
            depots.push_back(depot);
        }
    }
    return depots;
}

CTrafficVehicleBase* CTrafficManager::GetVehicle(EVehicleId vehicleId) const {
    const CConfigVehicle* config = CResources::Instance().Vehicles.GetConfig(vehicleId);
    return config ? &ManagersOf(config->trafficType).vehicles.GetVehicle(vehicleId) : nullptr;
}

CTrafficVehicleBase* CTrafficManager::GetVehicle(int trafficId) const {
    for (const auto& managers : typeManagers) {
        if (CTrafficVehicleBase* vehicle = managers->vehicles.GetVehicle(trafficId)) {
            return vehicle;
        }
    }
    return nullptr;
}

bool CTrafficManager::IsCollision(int curveId) const {
    return std::ranges::any_of(
        typeManagers, [&](const auto& managers) { return managers->vehicles.CollisionManager.IsCollision(curveId); });
}

void CTrafficManager::PlayHornSound(int trafficId) const {
    if (CTrafficVehicleBase* vehicle = GetVehicle(trafficId)) {
        vehicle->Audio.PlayHornSound();
    }
}

std::span<const Ref<CTrafficMaterialHolder>> CTrafficManager::GetMaterialHolders(const CTrafficVehicleBase& vehicle,
                                                                                 EMaterialId material) const {
    return vehicle.GetMaterialHolders(ManagersOf(vehicle.Type()).materials.GetMaterialType(material));
}

void CTrafficManager::SetVehicleMaterials(CTrafficVehicleBase& vehicle, EMaterialId material) {
    for (const auto& holder : GetMaterialHolders(vehicle, material)) {
        holder->SetMaterials(ManagersOf(vehicle.Type()).materials.GetMaterials(material, holder->Size()), true);
    }
}

void CTrafficManager::SetVehicleMaterial(CTrafficVehicleBase& vehicle, EMaterialId material) {
    for (const auto& holder : GetMaterialHolders(vehicle, material)) {
        if (!holder->HasMaterials()) {
            holder->SetMaterials(ManagersOf(vehicle.Type()).materials.GetMaterials(material, holder->Size()), false);
            return;
        }
    }
}

void CTrafficManager::SetDepotMaterials(const CTrafficVehicleBase& vehicle, const CTrafficStationContract& station) {
    STrafficManagers& managers = ManagersOf(vehicle.Type());
    CTrafficDepot* depot = managers.depots.GetDepot(station.contractPosition);
    // A late vehicle finds the contract claimed, and would leave its load there for good.
    const bool isClaimed = !PlayerDataFacade->Contracts->IsAnyContract(
        [&](const auto& contract) { return contract.ContractPosition() == station.contractPosition; });
    if (depot && depot->IsActiveAndEnabled() && depot->IsEmpty() && !isClaimed) {
        depot->SetMaterials(managers.materials.GetMaterials(vehicle.VehicleData->Material, depot->MaterialCount()));
    }
}

TrafficPath CTrafficManager::FindPath(CCurveSegmentBase& origin, CCurveSegmentBase& target, bool leadIn) {
    leadIn = leadIn && !origin.PreviousSegmentData.empty();
    if (const TrafficPath known = TrafficCache.LoadPath(origin, target, leadIn); !known.empty()) {
        return known;
    }
    reached.assign(TrafficData.CurveCount(), false);
    reached[origin.CurveId] = true;
    origin.Parent = nullptr;
    queue.assign(1, &origin);
    for (size_t next = 0; next < queue.size(); ++next) {
        CCurveSegmentBase* segment = queue[next];
        if (segment == &target) {
            return BacktrackPath(target, leadIn);
        }
        for (CCurveSegmentBase* successor : segment->NextSegmentData) {
            if (!reached[successor->CurveId] && TrafficData.IsCurveEnabled(*successor)) {
                reached[successor->CurveId] = true;
                successor->Parent = segment;
                queue.push_back(successor);
            }
        }
    }
    return {};
}

TrafficPath CTrafficManager::BacktrackPath(CCurveSegmentBase& target, bool leadIn) {
    queue.clear();
    for (CCurveSegmentBase* segment = &target; segment; segment = segment->Parent) {
        queue.push_back(segment);
    }
    const CCurveSegmentBase& origin = *queue.back();
    if (leadIn) {
        queue.push_back(origin.PreviousSegmentData.front());
    }
    std::ranges::reverse(queue);
    return TrafficCache.CachePath(origin, queue);
}

} // namespace tramvik
