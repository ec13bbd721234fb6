#include "city/buildings/CityBuildingManager.h"

#include "art/sounds/AudioSound.h"
#include "city/GameModeControllerCity.h"
#include "city/builder/BuildingBuilder.h"
#include "city/builder/BuildingHammer.h"
#include "city/buildings/BuildingParticleSystem.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingBatcher.h"
#include "city/buildings/CityBuildingPackageManager.h"
#include "city/grid/CityGrid.h"
#include "city/hubs/CityVehicleBuildingManager.h"
#include "city/roads/CityRoadManager.h"
#include "city/roads/RoadBuilder.h"
#include "core/audio/AudioController.h"
#include "core/camera/CameraController.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/input/InputController.h"
#include "engine/logging/Debug.h"
#include "engine/menus/MenuBase.h"
#include "platform/canvas/RectTransform.h"
#include "platform/di/Container.h"
#include "platform/render/Material.h"
#include "platform/scene/GameObject.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityBuilding.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/model/PlayerDataType.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/tags/UiNameTagManagerCity.h"

namespace tramvik {

CCityBuildingManager& CCityBuildingManager::Build(GameObject& root) {
    auto& manager = root.Add<CCityBuildingManager>();
    manager.PackageManager = root.Add<CCityBuildingPackageManager>();
    return manager;
}

void CCityBuildingManager::Construct(Container& container) {
    BuildingBuilder = container.Resolve<CBuildingBuilder>();
    InputController = container.Resolve<CInputController>();
    RoadBuilder = container.Resolve<CRoadBuilder>();
    BuildingBatcher = container.Resolve<CCityBuildingBatcher>();
    NameTagManager = container.Resolve<CUiNameTagManagerCity>();
    CameraController = container.Resolve<CCameraController>();
    BuildingHammer = container.Resolve<CUiBuildingHammer>();
    ControllerCity = container.Resolve<CGameModeControllerCity>();
    PlayerDataManagerFacade = container.Resolve<CPlayerDataManagerFacade>();
    menuManagerGlobal = container.Resolve<CMenuManagerGlobal>();
    menuManagerCity = container.Resolve<CMenuManagerCity>();
    roadManager = container.Resolve<CCityRoadManager>();
    vehicleBuildingManager = container.Resolve<CCityVehicleBuildingManager>();
}

void CCityBuildingManager::Init() {
    PackageManager->Init(*this);
    CPlayerDataCityManager& city = *PlayerDataManagerFacade->City;
    city.OnHighwayConnectionChangeRealtime += Bind(this, &CCityBuildingManager::OnHighwayConnectionChangeRealtime);
    city.OnHighwayConnectionChangeData += Bind(this, &CCityBuildingManager::OnHighwayConnectionChangeData);
    city.OnBuildingUpgradeStateChange += Bind(this, &CCityBuildingManager::UpdateBuildingUpgrade);
    city.OnBuildingLevelUpClaim += Bind(this, &CCityBuildingManager::OnBuildingLevelUpClaim);
    menuManagerCity->OnMenuClosedCallback += Bind(this, [this](CMenuBase&) { UpdateAllNameTags(); });
    PlayerDataManagerFacade->Progress->OnLevelChanged += Bind(this, &CCityBuildingManager::OnLevelChanged);
}

void CCityBuildingManager::Dispose() {
    cityBuildings.Clear();
    cityBuildingsId.Clear();
}

void CCityBuildingManager::OnCityGameModeEnabled() {
    for (const auto& [position, building] : cityBuildings) {
        building->Activate();
    }
}

void CCityBuildingManager::OnCityGameModeDisabled() {
    for (const auto& [position, building] : cityBuildings) {
        building->Release();
    }
}

void CCityBuildingManager::AddBuilding(CCityBuildingBase& building) {
    if (cityBuildings.Contains(building.GridPosition())) {
        CDebug::LogError(
            Format("Building {0} is already present on {1}", building.BuildingId(), building.GridPosition()));
        return;
    }
    if (cityBuildingsId.Contains(building.BuildingUid())) {
        CDebug::LogError(
            Format("Building {0} with Id {1} is already present", building.BuildingId(), building.BuildingUid()));
        return;
    }
    building.Object().SetParent(Object());
    building.SetHighwayConnection(GetBuildingHighwayConnection(building.GridPosition(), building.Size()));
    cityBuildings.Add(building.GridPosition(), building);
    cityBuildingsId.Add(building.BuildingUid(), building);
}

void CCityBuildingManager::RemoveBuilding(CCityBuildingBase& building) {
    // One that is being carried may hover over another's cell.
    if (GetBuilding(building.GridPosition()) == &building) {
        cityBuildings.Remove(building.GridPosition());
    }
    cityBuildingsId.Remove(building.BuildingUid());
}

bool CCityBuildingManager::GetBuildingHighwayConnection(SInt2 gridPosition, SInt2 size) const {
    return CCityGrid::IsAnyNeighbour(gridPosition, size,
                                     [this](SInt2 cell) { return roadManager->IsConnectedToHighway(cell); });
}

void CCityBuildingManager::UpdateBuildingHighwayConnectionRealtime(CCityBuildingBase& building) const {
    building.SetHighwayConnection(GetBuildingHighwayConnection(building.GridPosition(), building.Size()));
    building.UpdateNameTag();
}

bool CCityBuildingManager::UpdateBuildingHighwayConnectionData(const CCityBuildingBase& building) const {
    const auto data = PlayerDataManagerFacade->City->GetBuilding(building.BuildingUid());
    if (!data || data->Building->IsConnectedToHighway.LocalValue == building.IsConnectedToHighway()) {
        return false;
    }
    data->Building->UpdateData(building.IsConnectedToHighway(), EPlayerDataType::Local);
    return true;
}

void CCityBuildingManager::OnHighwayConnectionChangeRealtime() {
    for (const auto& [position, building] : cityBuildings) {
        UpdateBuildingHighwayConnectionRealtime(*building);
    }
}

void CCityBuildingManager::OnHighwayConnectionChangeData() {
    std::vector<int> changed;
    for (const auto& [position, building] : cityBuildings) {
        if (UpdateBuildingHighwayConnectionData(*building)) {
            changed.push_back(building->BuildingUid());
        }
    }
    // Not before all are known: with half of the boosts, what is booked would depend on the order.
    CPlayerDataCityManager& city = *PlayerDataManagerFacade->City;
    for (const int uid : changed) {
        city.ProcessBuildingBonuses(*city.GetBuilding(uid)->Building, CBaseGameShortcut::EpochTime());
    }
}

void CCityBuildingManager::SetShaderUniforms(Vec3 movement, float intensity) const {
    BuildingBuilder->ConstructionMaterial->SetVector("_ObjectMovement", Vec4(movement, 0));
    BuildingBuilder->ConstructionMaterial->SetFloat("_ObjectMovementIntensity", intensity);
}

void CCityBuildingManager::UpdateBuildingUpgrade(CPlayerDataBuildingDecorator& data) {
    if (CCityBuildingBase* building = GetBuilding(data.Uid())) {
        building->UpdateUpgrade(data);
    }
    UpdateAllNameTags();
}

void CCityBuildingManager::OnBuildingLevelUpClaim(CPlayerDataBuildingDecorator& data) {
    if (CCityBuildingBase* building = GetBuilding(data.Uid())) {
        building->OnLevelUpClaim();
        PlaySound(EAudioSound::BuildingUpgrade);
        BuildingBuilder->PlayParticleSystem(EBuildingParticleType::Upgrade, *building);
        if (data.IsMaxedOut()) {
            BuildingBuilder->PlayParticleSystem(EBuildingParticleType::Fireworks, *building);
        }
    }
    UpdateAllNameTags();
}

void CCityBuildingManager::OnLevelChanged(int level) {
    if (level == CUiNameTagManagerCity::CityOpenLevel) {
        UpdateAllNameTags();
    }
}

bool CCityBuildingManager::IsBuildingMode() const {
    return BuildingBuilder->IsActive() || RoadBuilder->IsActive();
}

bool CCityBuildingManager::IsMenuOpenValid() const {
    return !BuildingBuilder->IsActive();
}

bool CCityBuildingManager::TryClickMenuButton() const {
    if (IsMenuOpenValid()) {
        PlaySound(EAudioSound::ButtonDefault);
    }
    return IsMenuOpenValid();
}

void CCityBuildingManager::OpenBuildingUpgradeMenu(int uid) {
    if (TryClickMenuButton()) {
        menuManagerCity->OpenBuildingUpgradeMenu(uid, true);
    }
}

void CCityBuildingManager::OpenWarehouseMenu() {
    if (TryClickMenuButton()) {
        menuManagerGlobal->OpenWarehouseMenu();
    }
}

void CCityBuildingManager::OpenCityHallMenu() {
    if (TryClickMenuButton()) {
        menuManagerCity->OpenCityHallMenu();
    }
}

void CCityBuildingManager::OpenWorkshopMenu(int uid) {
    if (TryClickMenuButton()) {
        menuManagerCity->OpenWorkshopMenu(uid, true);
    }
}

void CCityBuildingManager::OpenMenuBuildingComplete() {
    menuManagerCity->OpenBuildingComplete();
}

RectTransform* CCityBuildingManager::TryGetVehicleBuildingNameTag(int uid, ENameTagType type) const {
    const CCityVehicleBuildingBase* hub = vehicleBuildingManager->GetBuilding(uid);
    return hub ? hub->GetNameTagTransform(type) : nullptr;
}

RectTransform* CCityBuildingManager::GetBuildingApprovalNameTagRectTransform(int uid) const {
    const CCityBuildingBase* building = GetBuilding(uid);
    return building ? building->GetApprovalNameTagTransform()
                    : TryGetVehicleBuildingNameTag(uid, ENameTagType::BuildingApproval);
}

RectTransform* CCityBuildingManager::GetBuildingStateNameTagRectTransform(int uid) const {
    const CCityBuildingBase* building = GetBuilding(uid);
    return building ? building->GetNameTagTransform()
                    : TryGetVehicleBuildingNameTag(uid, ENameTagType::VehicleBuilding);
}

void CCityBuildingManager::UpdateAllNameTags() {
    for (const auto& [position, building] : cityBuildings) {
        building->UpdateNameTag();
    }
}

} // namespace tramvik
