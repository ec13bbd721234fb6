#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

class CBuildingMotion;
class CCameraController;
class CCityBuildingManager;
class CPlayerDataCityManager;
class CRoadBuilder;
class CStreetTraffic;
class GameObject;

/// Keeps what lives in the player's town moving: the cars in its streets, its buildings' wheels, flags and smoke, and
/// the wind turbines outside.
///
/// Whatever moves has its surroundings drawn again, so all of it moves in steps, a few times a second. It waits while a
/// menu freezes the scene, and stands still at low quality. While nobody touches the game, 30 frames a second do.
class CTownLife final : public Component {
public:
    /// With the cars and the wind turbines.
    static CTownLife& Build(GameObject& root);

    void Construct(CCityBuildingManager& buildings, CRoadBuilder& roads, CCameraController& camera,
                   CPlayerDataCityManager& city);

private:
    void AddWindTurbine(Vec3 at);
    void Update() override;
    void OnDisable() override;
    void SpareFramesIfUntouched();
    bool CanDrive() const;

    float time = 0;
    float lastTouch = 0;
    Ref<CStreetTraffic> traffic;
    std::vector<Ref<CBuildingMotion>> windTurbines;
    Ref<CCityBuildingManager> buildingManager;
    Ref<CRoadBuilder> roadBuilder;
    Ref<CCameraController> cameraController;
    Ref<CPlayerDataCityManager> cityManager;
};

} // namespace tramvik
