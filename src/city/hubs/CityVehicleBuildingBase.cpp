#include "city/hubs/CityVehicleBuildingBase.h"

#include "art/buildings/BuildingModels.h"
#include "art/sounds/AudioSound.h"
#include "city/buildings/BuildingParticleSystem.h"
#include "city/buildings/CityBuildingBatchBase.h"
#include "city/buildings/CityBuildingScaffolding.h"
#include "city/hubs/CityVehicleBuildingManager.h"
#include "city/landscape/CityLooks.h"
#include "config/buildings/ConfigStaticCityBuildingItem.h"
#include "core/assets/ids/NameTagBuildingState.h"
#include "core/audio/AudioController.h"
#include "platform/scene/GameObject.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/tags/UiNameTagManagerCity.h"

namespace tramvik {

CCityVehicleBuildingVariant& CCityVehicleBuildingVariant::Build(GameObject& root, ECityBuildingId id,
                                                                EBuildingVisual visual) {
    const BuildingModel& model = BuildingModels::Of(id, visual);
    auto& variant = root.Add<CCityVehicleBuildingVariant>();
    variant.BatchBase = CCityBuildingBatchBase::Build(root, model.mesh);
    variant.upgradeParticles =
        CBuildingParticleSystem::Build(root.CreateChild("Upgrade"), EBuildingParticleType::Upgrade);
    variant.Footprint = model.footprint;
    variant.Height = model.height;
    return variant;
}

void CCityVehicleBuildingVariant::PlayUpgradeParticle() {
    upgradeParticles->SetParticleData(GetTransform().Position(), {ToInt(Footprint.x), ToInt(Footprint.y)});
    upgradeParticles->Replay();
}

Vec3 CCityVehicleBuildingVariant::NameTagPosition() const {
    return GetTransform().Position() + Vec3(0, Height * 0.8f, 0);
}

void CCityVehicleBuildingBase::Init(CCityVehicleBuildingManager& owner, const CPlayerDataBuildingDecorator& building) {
    manager = owner;
    buildingUid = building.Uid();
    scaffoldingManager = Object().Add<CCityBuildingScaffoldingManager>();
    scaffoldingManager->Init(cityBuildingId);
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
        manager->BuildingBatcher->RemoveBuilding(*activeVariant->BatchBase);
        activeVariant->Object().Destroy();
    }
    activeVariant =
        CCityVehicleBuildingVariant::Build(Object().CreateChild(EnumName(Visual())), cityBuildingId, Visual());
    activeVariant->BatchBase->SetState(true);
    manager->BuildingBatcher->AddBuilding(*activeVariant->BatchBase, true);
    cityLooks::AddTapBox(Object(), activeVariant->Footprint, activeVariant->Height * 0.6f);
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
    activeVariant->PlayUpgradeParticle();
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
                         .SetWorldPosition(activeVariant->NameTagPosition()));
    } else if (upgradeState == ECityBuildingUpgradeState::Approval) {
        nameTag.Show(tags, ENameTagType::BuildingApproval,
                     CNameTagDataBuildingApproval()
                         .SetBuildingUid(buildingUid)
                         .SetIsMaxLevel(Data().ServerCfg().MaxLevel() == Data().Level() + 1)
                         .SetWorldPosition(activeVariant->NameTagPosition()));
    } else {
        nameTag.Show(tags, ENameTagType::VehicleBuilding,
                     CNameTagDataVehicleBuilding()
                         .SetCityBuildingId(cityBuildingId)
                         .SetBuildingUid(buildingUid)
                         .SetBuildingState(UpgradeHintOf(*manager->CityManager, buildingUid))
                         .SetWorldPosition(activeVariant->NameTagPosition()));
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

} // namespace tramvik
