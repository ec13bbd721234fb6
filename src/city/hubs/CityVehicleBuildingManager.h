#pragma once

#include "city/hubs/CityVehicleBuildingBase.h"
#include "platform/scene/Component.h"
#include "protocol/ids/CityBuildingId.h"

namespace tramvik {

class CCityBuildingBatcher;
class CCityBuildingManager;
class CMenuManagerCity;
class CPlayerDataBuildingDecorator;
class CPlayerDataCityManager;
class CPlayerDataProgressManager;
class CUiNameTagManagerCity;
class Container;
class GameObject;

/// Keeps the transport hubs in step with the player's city.
class CCityVehicleBuildingManager final : public Component {
public:
    /// With the four hubs in their places.
    static CCityVehicleBuildingManager& Build(GameObject& root);

    void Construct(Container& container);
    void Init();
    void OnCityGameModeEnabled();
    void OnCityGameModeDisabled();
    void EnableNameTags();
    void DisableNameTags();

    /// Null for any other building.
    CCityVehicleBuildingBase* GetBuilding(int buildingUid) const;
    bool AreNameTagsAllowed() const;

    Ref<CUiNameTagManagerCity> NameTagManager;
    Ref<CPlayerDataCityManager> CityManager;
    Ref<CMenuManagerCity> MenuManagerCity;
    Ref<CCityBuildingBatcher> BuildingBatcher;

private:
    void OnBuildingUpgradeStateChange(CPlayerDataBuildingDecorator& data);
    void OnBuildingLevelUpClaim(CPlayerDataBuildingDecorator& data);
    void OnLevelChanged(int level);

    std::vector<Ref<CCityVehicleBuildingBase>> vehicleBuildingData;
    OrderedMap<ECityBuildingId, Ref<CCityVehicleBuildingBase>> vehicleBuildings;
    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CCityBuildingManager> buildingManager;
};

} // namespace tramvik
