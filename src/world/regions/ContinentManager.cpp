#include "world/regions/ContinentManager.h"

#include "core/assets/Resources.h"
#include "core/assets/configs/ConfigRegion.h"
#include "core/modes/GameModeManager.h"
#include "engine/logging/Debug.h"
#include "platform/scene/GameObject.h"
#include "world/regions/ContinentController.h"
#include "world/regions/RegionManager.h"

namespace tramvik {

CContinentManager& CContinentManager::Build(GameObject& root) {
    auto& manager = root.Add<CContinentManager>();
    manager.RegionManager = root.Add<CRegionManager>();
    return manager;
}

const CConfigContinent& CContinentManager::GetConfigContinent(EContinent continent) {
    return CResources::Instance().Continents[continent];
}

void CContinentManager::Construct(CGameModeManager& modes) {
    gameModeManager = modes;
}

void CContinentManager::Initialize() {
    if (const auto& request = gameModeManager->LoadingRequestData()) {
        if (const auto* world = dynamic_cast<const CGameModeDataWorld*>(request->GameModeData.get())) {
            activeContinent = world->Continent;
        }
    }
}

void CContinentManager::RegisterContinent(CContinentController& controller) {
    controllers.Add(controller.Continent(), controller);
}

void CContinentManager::EnableContinent(EContinent continent) {
    const auto controller = controllers.GetOr(continent);
    if (!controller) {
        CDebug::LogError(Format("The continent {0} has no controller, so it is not entered", continent));
        return;
    }
    activeContinent = continent;
    controller->EnableContinent(continent);
    RegionManager->EnableContinent(continent);
}

void CContinentManager::DisableContinent() {
    if (const auto controller = controllers.GetOr(activeContinent)) {
        controller->DisableContinent();
    }
    RegionManager->DisableContinent();
    activeContinent = EContinent::None;
}

} // namespace tramvik
