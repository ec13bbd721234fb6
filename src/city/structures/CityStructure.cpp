#include "city/structures/CityStructure.h"

#include "art/city/CityModels.h"
#include "city/buildings/CityBuildingBatchBase.h"
#include "city/buildings/CityBuildingBatcher.h"
#include "city/landscape/CityLooks.h"
#include "core/modes/GameModeManager.h"
#include "platform/di/Container.h"
#include "platform/scene/Collider.h"
#include "platform/scene/GameObject.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/tags/UiNameTagBase.h"
#include "ui/tags/UiNameTagManagerCity.h"
#include "ui/widgets/effects/PulseController.h"

namespace tramvik {

void CCityStructure::Construct(Container& container) {
    facade = container.Resolve<CPlayerDataManagerFacade>();
    menuManagerCity = container.Resolve<CMenuManagerCity>();
    gameModeManager = container.Resolve<CGameModeManager>();
    pulseController = container.Resolve<CPulseController>();
    nameTagManager = container.Resolve<CUiNameTagManagerCity>();
    buildingBatcher = container.Resolve<CCityBuildingBatcher>();
}

Vec3 CCityStructure::BuildingPosition() const {
    return GetTransform().Position();
}

bool CCityStructure::IsCityShown() const {
    return gameModeManager->ActiveGameMode() == EGameMode::City;
}

GameObject& CCityStructure::ShowModel(const MeshPtr& mesh, Vec2 footprint, float tagHeight) {
    HideModel();
    activeStructure = CCityBuildingBatchBase::Build(Object().CreateChild("Structure"), mesh);
    activeStructure->SetState(true);
    buildingBatcher->AddBuilding(*activeStructure, true);
    nameTagHeight = tagHeight;
    cityLooks::AddTapBox(Object(), footprint, tagHeight * 0.7f).SetEnabled(true);
    return activeStructure->Object();
}

void CCityStructure::HideModel() {
    if (const auto shown = std::exchange(activeStructure, nullptr)) {
        buildingBatcher->RemoveBuilding(*shown);
        shown->Object().Destroy();
        Object().Get<BoxCollider>().SetEnabled(false);
    }
}

void CCityStructure::ShowConstructionSite(Vec2 footprint, int look) {
    ShowModel(cityModels::ConstructionSite(footprint, look), footprint, 2);
}

CUiNameTagBase* CCityStructure::SetNameTag(bool isWanted, ENameTagType type, CNameTagDataBase&& data) {
    if (isWanted && IsCityShown()) {
        nameTag.Show(*nameTagManager, type, data.SetWorldPosition(NameTagPosition()));
    } else {
        nameTag.Release();
    }
    return nameTag.Tag();
}

} // namespace tramvik
