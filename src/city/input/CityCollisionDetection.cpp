#include "city/input/CityCollisionDetection.h"

#include "city/buildings/CityBuildingVariant.h"
#include "city/hubs/CityVehicleBuildingManager.h"
#include "city/land/LandForSaleField.h"
#include "core/input/CollisionHandler.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/tags/nametags/UiNameTagManagerCity.h"

namespace tramvik {

void CCityCollisionDetection::Construct(CPlayerDataProgressManager& progress, CMenuManagerCity& menus) {
    progressManager = progress;
    menuManager = menus;
}

bool CCityCollisionDetection::CanProcessInput(EInputState, ICollisionHandler& handler) {
    const bool needsOpenCity = dynamic_cast<CCityBuildingCollider*>(&handler) ||
                               dynamic_cast<CCityVehicleBuildingBase*>(&handler) ||
                               dynamic_cast<CLandForSaleField*>(&handler);
    return !needsOpenCity || progressManager->HasReached(CUiNameTagManagerCity::CityOpenLevel);
}

} // namespace tramvik
