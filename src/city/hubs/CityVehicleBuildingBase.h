#pragma once

#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/SceneNameTag.h"
#include "config/buildings/BuildingVisual.h"
#include "core/input/CollisionHandler.h"
#include "platform/scene/Component.h"
#include "protocol/ids/CityBuildingId.h"

namespace tramvik {

class CBuildingParticleSystem;
class CCityBuildingBatchBase;
class CCityVehicleBuildingManager;

/// A transport hub as it looks at one stage of growth.
class CCityVehicleBuildingVariant final : public Component {
public:
    static CCityVehicleBuildingVariant& Build(GameObject& root, ECityBuildingId id, EBuildingVisual visual);

    void PlayUpgradeParticle();
    Vec3 NameTagPosition() const;

    Ref<CCityBuildingBatchBase> BatchBase;
    Vec2 Footprint{0};
    float Height = 0;

private:
    Ref<CBuildingParticleSystem> upgradeParticles;
};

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
    Ref<CCityVehicleBuildingVariant> activeVariant;
    Ref<CCityBuildingScaffoldingManager> scaffoldingManager;
    Ref<CCityVehicleBuildingManager> manager;
};

} // namespace tramvik
