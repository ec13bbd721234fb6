#include "world/regions/RegionManager.h"

#include "core/assets/configs/ConfigRegion.h"
#include "world/regions/ContinentManager.h"
#include "world/regions/RegionController.h"

namespace tramvik {

void CRegionManager::RegisterController(CRegionController& controller) {
    regions.Add(controller.Region(), controller);
    OnWorldRegionLoaded.Invoke(controller.Region());
}

void CRegionManager::EnableContinent(EContinent continent) {
    for (const CConfigRegion* region : CContinentManager::GetConfigContinent(continent).regions) {
        if (const auto controller = regions.GetOr(region->Id)) {
            controller->SetState(true);
        }
    }
}

void CRegionManager::DisableContinent() {
    for (const auto& [region, controller] : regions) {
        controller->SetState(false);
    }
}

bool CRegionManager::IsRegionActive(ERegion region) const {
    const auto controller = regions.GetOr(region);
    return controller && controller->IsActive();
}

} // namespace tramvik
