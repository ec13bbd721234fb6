#pragma once

#include "city/builder/BuildingHammer.h"
#include "city/buildings/CityBuildingLoader.h"
#include "city/grid/Cell.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "protocol/values/Int2.h"
#include "ui/tags/NameTagData.h"

namespace tramvik {

class CBuildingBuilder;
class CCameraController;
class CCityBuildingBase;
class CCityBuildingBatcher;
class CCityBuildingPackageManager;
class CCityRoadManager;
class CCityVehicleBuildingManager;
class CGameModeControllerCity;
class CInputController;
class CMenuManagerCity;
class CMenuManagerGlobal;
class CPlayerDataBuildingDecorator;
class CPlayerDataManagerFacade;
class CRoadBuilder;
class CUiNameTagManagerCity;
class Container;
class GameObject;
class RectTransform;

/// Knows the buildings that stand in the city, and is their way to everything else.
class CCityBuildingManager final : public Component, public Disposable {
public:
    /// With its package manager.
    static CCityBuildingManager& Build(GameObject& root);

    void Construct(Container& container);
    void Init();
    void Dispose() override;
    void OnCityGameModeEnabled();
    void OnCityGameModeDisabled();

    /// By the lowest cell of its footprint. Both give null when there is none.
    CCityBuildingBase* GetBuilding(SInt2 gridPosition) const { return cityBuildings.GetOr(gridPosition).Get(); }
    CCityBuildingBase* GetBuilding(int uid) const { return cityBuildingsId.GetOr(uid).Get(); }
    const OrderedMap<SInt2, Ref<CCityBuildingBase>>& GetBuildings() const { return cityBuildings; }
    void AddBuilding(CCityBuildingBase& building);
    void RemoveBuilding(CCityBuildingBase& building);

    bool GetBuildingHighwayConnection(SInt2 gridPosition, SInt2 size) const;
    void UpdateBuildingHighwayConnectionRealtime(CCityBuildingBase& building) const;
    /// Makes the carried building lean.
    void SetShaderUniforms(Vec3 movement, float intensity) const;

    /// While the building builder or the road builder is in use.
    bool IsBuildingMode() const;
    bool IsMenuOpenValid() const;
    void OpenBuildingUpgradeMenu(int uid);
    void OpenWarehouseMenu();
    void OpenCityHallMenu();
    void OpenWorkshopMenu(int uid);
    void OpenMenuBuildingComplete();

    /// Both know the transport hubs too, and give null without such a tag.
    RectTransform* GetBuildingApprovalNameTagRectTransform(int uid) const;
    RectTransform* GetBuildingStateNameTagRectTransform(int uid) const;
    /// In building mode, only the signs of buildings without a road stay.
    void UpdateAllNameTags();

    CCityBuildingLoader BuildingLoader;
    Ref<CCityBuildingPackageManager> PackageManager;
    Ref<CInputController> InputController;
    Ref<CBuildingBuilder> BuildingBuilder;
    Ref<CUiBuildingHammer> BuildingHammer;
    Ref<CUiNameTagManagerCity> NameTagManager;
    Ref<CRoadBuilder> RoadBuilder;
    Ref<CCameraController> CameraController;
    Ref<CCityBuildingBatcher> BuildingBatcher;
    Ref<CGameModeControllerCity> ControllerCity;
    Ref<CPlayerDataManagerFacade> PlayerDataManagerFacade;

private:
    bool TryClickMenuButton() const;
    RectTransform* TryGetVehicleBuildingNameTag(int uid, ENameTagType type) const;
    void OnHighwayConnectionChangeRealtime();
    void OnHighwayConnectionChangeData();
    /// Whether it has changed.
    bool UpdateBuildingHighwayConnectionData(const CCityBuildingBase& building) const;
    void UpdateBuildingUpgrade(CPlayerDataBuildingDecorator& data);
    void OnBuildingLevelUpClaim(CPlayerDataBuildingDecorator& data);
    void OnLevelChanged(int level);

    OrderedMap<SInt2, Ref<CCityBuildingBase>> cityBuildings;
    OrderedMap<int, Ref<CCityBuildingBase>> cityBuildingsId;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CMenuManagerCity> menuManagerCity;
    Ref<CCityRoadManager> roadManager;
    Ref<CCityVehicleBuildingManager> vehicleBuildingManager;
};

} // namespace tramvik
