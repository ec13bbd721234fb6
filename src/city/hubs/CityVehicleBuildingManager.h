#pragma once

#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/SceneNameTag.h"
#include "city/input/CollisionHandler.h"
#include "config/buildings/BuildingVisual.h"
#include "platform/scene/Component.h"
#include "protocol/ids/CityBuildingId.h"
#include "ui/nametags/NameTagData.h"

namespace tramvik {

class CCityVehicleBuildingManager;
class BoxCollider;
class CBuildingParticleSystem;
class CCityBuildingBatchBase;
class CCityBuildingBatcher;
class CCityBuildingManager;
class CCityBuildingScaffoldingManager;
class CMenuManagerCity;
class CPlayerDataBuildingDecorator;
class CPlayerDataCityManager;
class CPlayerDataProgressManager;
class CUiNameTagManagerCity;
class Container;
class GameObject;
class RectTransform;

/// One of the four transport hubs. It never moves, and grows with its level.
class CCityVehicleBuildingBase final : public Component, public ICollisionHandler {
public:
    explicit CCityVehicleBuildingBase(ECityBuildingId id) : cityBuildingId(id) {}

    void Init(CCityVehicleBuildingManager& owner, const CPlayerDataBuildingDecorator& building);
    void OnCityGameModeEnabled();
    void OnCityGameModeDisabled();
    void UpdateUpgrade(const CPlayerDataBuildingDecorator& building, bool animate);
    void OnLevelUpClaim();
    void OnPointerClick() override;

    void EnableNameTag();
    void DisableNameTag() { nameTag.Release(); }
    /// Null unless its tag is of that type.
    RectTransform* GetNameTagTransform(ENameTagType type) const {
        return nameTag.Is(type) ? nameTag.Rectangle() : nullptr;
    }

    ECityBuildingId CityBuildingId() const { return cityBuildingId; }
    int BuildingUid() const { return buildingUid; }

private:
    CPlayerDataBuildingDecorator& Data() const;
    EBuildingVisual Visual() const;
    void ShowVariant();

    ECityBuildingId cityBuildingId;
    int buildingUid = 0;
    ECityBuildingUpgradeState upgradeState = ECityBuildingUpgradeState::None;
    CSceneNameTag nameTag;
    Vec3 nameTagPosition{0};
    Ref<CCityBuildingBatchBase> activeVariant;
    Ref<BoxCollider> collider;
    Ref<CBuildingParticleSystem> upgradeParticles;
    Ref<CCityBuildingScaffoldingManager> scaffoldingManager;
    Ref<CCityVehicleBuildingManager> manager;
};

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
