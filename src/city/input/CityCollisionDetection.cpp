#include "city/input/CityCollisionDetection.h"

#include "city/buildings/CityBuildingVariant.h"
#include "city/hubs/CityVehicleBuildingManager.h"
#include "city/land/LandForSaleField.h"
#include "core/input/CollisionHandler.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/tags/UiNameTagManagerCity.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CCityCollisionDetection::Construct(CPlayerDataProgressManager& progress, CMenuManagerCity& menus) {
    progressManager = progress;
    menuManager = menus;
}

bool CCityCollisionDetection::CanProcessInput(EInputState state, ICollisionHandler& handler) {
    constexpr int OpenLevel = CUiNameTagManagerCity::CityOpenLevel;
    const bool needsOpenCity = dynamic_cast<CCityBuildingCollider*>(&handler) ||
                               dynamic_cast<CCityVehicleBuildingBase*>(&handler) ||
                               dynamic_cast<CLandForSaleField*>(&handler);
    if (!needsOpenCity || progressManager->HasReached(OpenLevel)) {
        return true;
    }
    if (state == EInputState::Click) {
        CUiSimpleTooltip::Shared().ShowLocalized("City.RequiredLevel", OpenLevel);
    }
    return false;
}

} // namespace tramvik
