#include "ui/ads/SpeedUpAccessibilityManager.h"

#include "engine/logging/Debug.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"

namespace tramvik {

void CSpeedUpAccessibilityManager::Construct(CPlayerDataCityManager& city, CPlayerDataFactoriesManager& factories,
                                             CPlayerDataDispatchersManager& dispatchers) {
    cityManager = city;
    factoriesManager = factories;
    dispatchersManager = dispatchers;
}

bool CSpeedUpAccessibilityManager::IsAccessible(ESpeedupType speedUpType) const {
    switch (speedUpType) {
    case ESpeedupType::FactoryMaterial: {
        Nullable<CPlayerDataFactoryDecorator> factory;
        return factoriesManager->CanSpeedupMaterialInAnyFactory(factory);
    }
    case ESpeedupType::CityBuilding:
        return cityManager->GetCurrentlyRunningBuildingUpgrades() > 0;
    case ESpeedupType::VehicleDispatch:
        return dispatchersManager->BusyDispatchersCount() > 0;
    default:
        CDebug::LogError(Format("Nothing says when the speed-up {0} may be used, so it may not", speedUpType));
        return false;
    }
}

} // namespace tramvik
