#include "city/hubs/CityVehicleBuildingManager.h"

#include "art/buildings/BuildingModels.h"
#include "art/sounds/AudioSound.h"
#include "city/buildings/BuildingParticleSystem.h"
#include "city/buildings/CityBuildingBatcher.h"
#include "city/buildings/CityBuildingManager.h"
#include "city/buildings/CityBuildingScaffolding.h"
#include "city/landscape/CityLayout.h"
#include "city/landscape/CityLooks.h"
#include "config/buildings/ConfigStaticCityBuildingItem.h"
#include "engine/logging/Debug.h"
#include "engine/menus/MenuBase.h"
#include "game/assets/ids/NameTagBuildingState.h"
#include "game/audio/AudioController.h"
#include "game/modes/GameModeControllerCity.h"
#include "platform/di/Container.h"
#include "platform/scene/Collider.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Geometry.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/nametags/UiNameTagManagerCity.h"

namespace tramvik {

void CCityVehicleBuildingBase::Init(CCityVehicleBuildingManager& owner, const CPlayerDataBuildingDecorator& building) {
    manager = owner;
    buildingUid = building.Uid();
    scaffoldingManager = Object().Add<CCityBuildingScaffoldingManager>();
    scaffoldingManager->Init(cityBuildingId);
    upgradeParticles = CBuildingParticleSystem::Build(Object().CreateChild("Upgrade"), EBuildingParticleType::Upgrade);
    ShowVariant();
    UpdateUpgrade(building, false);
}

CPlayerDataBuildingDecorator& CCityVehicleBuildingBase::Data() const {
    return *manager->CityManager->GetBuilding(buildingUid);
}

EBuildingVisual CCityVehicleBuildingBase::Visual() const {
    return std::max(Data().ServerCfg().GetBuildingVisualForLevel(Data().Level()), EBuildingVisual::Visual1);
}

void CCityVehicleBuildingBase::ShowVariant() {
    if (activeVariant) {
        manager->BuildingBatcher->RemoveBuilding(*activeVariant);
        activeVariant->Object().Destroy();
    }
    const BuildingModel& model = BuildingModels::Of(cityBuildingId, Visual());
    activeVariant = CCityBuildingBatchBase::Build(Object().CreateChild(EnumName(Visual())), model.mesh);
    activeVariant->SetState(true);
    manager->BuildingBatcher->AddBuilding(*activeVariant, true);
    collider = cityLooks::AddTapBox(Object(), model.footprint, model.height * 0.6f);
    nameTagPosition = GetTransform().Position() + Vec3(0, model.height * 0.8f, 0);
}

void CCityVehicleBuildingBase::OnCityGameModeEnabled() {
    UpdateUpgrade(Data(), false);
}

void CCityVehicleBuildingBase::OnCityGameModeDisabled() {
    DisableNameTag();
    scaffoldingManager->Release();
}

void CCityVehicleBuildingBase::UpdateUpgrade(const CPlayerDataBuildingDecorator& building, bool animate) {
    upgradeState = UpgradeStateOf(building);
    if (upgradeState != ECityBuildingUpgradeState::None) {
        scaffoldingManager->Build(Visual(), !animate || upgradeState == ECityBuildingUpgradeState::Approval);
    }
    EnableNameTag();
}

void CCityVehicleBuildingBase::OnLevelUpClaim() {
    upgradeState = ECityBuildingUpgradeState::None;
    ShowVariant();
    upgradeParticles->SetParticleData(GetTransform().Position(), {ToInt(collider->size.x), ToInt(collider->size.z)});
    upgradeParticles->Replay();
    scaffoldingManager->Remove();
}

void CCityVehicleBuildingBase::EnableNameTag() {
    CUiNameTagManagerCity& tags = *manager->NameTagManager;
    if (!manager->AreNameTagsAllowed()) {
        nameTag.Release();
    } else if (upgradeState == ECityBuildingUpgradeState::Upgrading) {
        nameTag.Show(tags, ENameTagType::BuildingState,
                     CNameTagDataBuildingState()
                         .SetBuildingUid(buildingUid)
                         .SetBuildingState(ENameTagBuildingState::UpgradeProcess)
                         .SetWorldPosition(nameTagPosition));
    } else if (upgradeState == ECityBuildingUpgradeState::Approval) {
        nameTag.Show(tags, ENameTagType::BuildingApproval,
                     CNameTagDataBuildingApproval()
                         .SetBuildingUid(buildingUid)
                         .SetIsMaxLevel(Data().ServerCfg().MaxLevel() == Data().Level() + 1)
                         .SetWorldPosition(nameTagPosition));
    } else {
        nameTag.Show(tags, ENameTagType::VehicleBuilding,
                     CNameTagDataVehicleBuilding()
                         .SetCityBuildingId(cityBuildingId)
                         .SetBuildingUid(buildingUid)
                         .SetBuildingState(UpgradeHintOf(*manager->CityManager, buildingUid))
                         .SetWorldPosition(nameTagPosition));
    }
}

void CCityVehicleBuildingBase::OnPointerClick() {
    if (upgradeState == ECityBuildingUpgradeState::Approval) {
        manager->CityManager->ClaimBuildingUpgrade(buildingUid, nameTag.Rectangle());
        return;
    }
    PlaySound(EAudioSound::ButtonDefault);
    manager->MenuManagerCity->OpenBuildingUpgradeMenu(buildingUid, true);
}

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
