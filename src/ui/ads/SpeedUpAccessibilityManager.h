#pragma once

#include "platform/base/Enum.h"
#include "platform/base/Ref.h"

namespace tramvik {

class CPlayerDataCityManager;
class CPlayerDataDispatchersManager;
class CPlayerDataFactoriesManager;

TRAMVIK_ENUM(ESpeedupType, int, None = 0, FactoryMaterial = 1, CityBuilding = 2, VehicleDispatch = 3)

/// Knows whether there is anything of some kind to speed up now.
class CSpeedUpAccessibilityManager final : public Trackable {
public:
    void Construct(CPlayerDataCityManager& city, CPlayerDataFactoriesManager& factories,
                   CPlayerDataDispatchersManager& dispatchers);

    bool IsAccessible(ESpeedupType speedUpType) const;

private:
    Ref<CPlayerDataCityManager> cityManager;
    Ref<CPlayerDataFactoriesManager> factoriesManager;
    Ref<CPlayerDataDispatchersManager> dispatchersManager;
};

} // namespace tramvik
