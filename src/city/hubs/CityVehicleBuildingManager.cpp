#include "city/hubs/CityVehicleBuildingManager.h"

#include "art/sounds/AudioSound.h"
#include "city/GameModeControllerCity.h"
#include "city/buildings/CityBuildingBatcher.h"
#include "city/buildings/CityBuildingManager.h"
#include "city/landscape/CityLayout.h"
#include "core/audio/AudioController.h"
#include "engine/logging/Debug.h"
#include "engine/menus/MenuBase.h"
#include "platform/di/Container.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Geometry.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/tags/UiNameTagManagerCity.h"

namespace tramvik {

CCityVehicleBuildingManager& CCityVehicleBuildingManager::Build(GameObject& root) {
    auto& manager = root.Add<CCityVehicleBuildingManager>();
    const auto add = [&](ECityBuildingId id, Vec3 position, float yaw) {
        GameObject& hub = root.CreateChild(EnumName(id));
        hub.GetTransform().SetPositionAndRotation(position, Euler(0, yaw, 0));
        manager.vehicleBuildingData.emplace_back(hub.Add<CCityVehicleBuildingBase>(id));
    };
    add(ECityBuildingId::TransferStation, cityLayout::TransferStation, 0);
    add(ECityBuildingId::TrainStation, cityLayout::TrainStation, 0);
    add(ECityBuildingId::Seaport, cityLayout::Seaport, -90);
    add(ECityBuildingId::AirPort, cityLayout::AirPort, 0);
    return manager;
}

void CCityVehicleBuildingManager::Construct(Container& container) {
    NameTagManager = container.Resolve<CUiNameTagManagerCity>();
    CityManager = container.Resolve<CPlayerDataCityManager>();
    MenuManagerCity = container.Resolve<CMenuManagerCity>();
    BuildingBatcher = container.Resolve<CCityBuildingBatcher>();
    progressManager = container.Resolve<CPlayerDataProgressManager>();
    buildingManager = container.Resolve<CCityBuildingManager>();
}

void CCityVehicleBuildingManager::Init() {
    for (const auto& hub : vehicleBuildingData) {
        if (vehicleBuildings.Contains(hub->CityBuildingId())) {
            CDebug::LogError(Format("Vehicle building {0} is already present", hub->CityBuildingId()));
        } else if (const auto data = CityManager->GetBuilding(hub->CityBuildingId())) {
            hub->Init(*this, *data);
            vehicleBuildings.Add(hub->CityBuildingId(), hub);
        }
    }
    CityManager->OnBuildingUpgradeStateChange += Bind(this, &CCityVehicleBuildingManager::OnBuildingUpgradeStateChange);
    CityManager->OnBuildingLevelUpClaim += Bind(this, &CCityVehicleBuildingManager::OnBuildingLevelUpClaim);
    progressManager->OnLevelChanged += Bind(this, &CCityVehicleBuildingManager::OnLevelChanged);
    MenuManagerCity->OnMenuClosedCallback += Bind(this, [this](CMenuBase&) { EnableNameTags(); });
}

bool CCityVehicleBuildingManager::AreNameTagsAllowed() const {
    return progressManager->HasReached(CUiNameTagManagerCity::CityOpenLevel) &&
           buildingManager->ControllerCity->IsActive() && !buildingManager->IsBuildingMode();
}

CCityVehicleBuildingBase* CCityVehicleBuildingManager::GetBuilding(int buildingUid) const {
    const auto data = CityManager->GetBuilding(buildingUid);
    return data ? vehicleBuildings.GetOr(data->Id()).Get() : nullptr;
}

void CCityVehicleBuildingManager::OnCityGameModeEnabled() {
    for (const auto& [id, hub] : vehicleBuildings) {
        hub->OnCityGameModeEnabled();
    }
}

void CCityVehicleBuildingManager::OnCityGameModeDisabled() {
    for (const auto& [id, hub] : vehicleBuildings) {
        hub->OnCityGameModeDisabled();
    }
}

void CCityVehicleBuildingManager::EnableNameTags() {
    for (const auto& [id, hub] : vehicleBuildings) {
        hub->EnableNameTag();
    }
}

void CCityVehicleBuildingManager::DisableNameTags() {
    for (const auto& [id, hub] : vehicleBuildings) {
        hub->DisableNameTag();
    }
}

void CCityVehicleBuildingManager::OnBuildingUpgradeStateChange(CPlayerDataBuildingDecorator& data) {
    if (CCityVehicleBuildingBase* hub = GetBuilding(data.Uid())) {
        hub->UpdateUpgrade(data, true);
    }
}

void CCityVehicleBuildingManager::OnBuildingLevelUpClaim(CPlayerDataBuildingDecorator& data) {
    if (CCityVehicleBuildingBase* hub = GetBuilding(data.Uid())) {
        hub->OnLevelUpClaim();
        PlaySound(EAudioSound::BuildingUpgrade);
    }
    EnableNameTags();
}

void CCityVehicleBuildingManager::OnLevelChanged(int level) {
    if (level == CUiNameTagManagerCity::CityOpenLevel) {
        EnableNameTags();
    }
}

} // namespace tramvik
