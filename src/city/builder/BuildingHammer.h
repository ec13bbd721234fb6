#pragma once

#include "core/assets/PoolHolder.h"
#include "platform/base/Color.h"
#include "platform/scene/Component.h"

namespace tramvik {

class Animator;
class CCameraController;
class CCityBuildingBase;
class GameObject;
class IAudioSourceHandler;
class RectTransform;

TRAMVIK_ENUM(EBuildingHammerState, int, None = 0, Base = 1, Error = 2)

/// A pooled box round a building.
class CBuildingOutline final : public Component {
public:
    static CBuildingOutline& Build(GameObject& root, Color color);
    static CBuildingOutline& Take(EPoolOthers kind, CCityBuildingBase& building);

    void Return();

    Ref<CCityBuildingBase> Building;
};

/// The one hammer that shows over a building while it is held.
class CUiBuildingHammer final : public Component {
public:
    static CUiBuildingHammer& Build(GameObject& root);

    void Construct(CCameraController& camera);
    void EnableBuildingHammer(EBuildingHammerState state, Vec3 worldPosition);
    void DisableBuildingHammer();

private:
    void LateUpdate() override;

    Ref<RectTransform> icon;
    Ref<Animator> animator;
    Ref<CCameraController> cameraController;
    Ref<IAudioSourceHandler> audioSource;
    Vec3 targetPosition{0};
};

/// Times the hold that picks a building up.
class CBuildingHammerController final : public Component {
public:
    static constexpr float HammerAnimationTime = 0.8f;
    /// A fraction of the screen.
    static constexpr float HammerMovementThreshold = 0.05f;

    void Init(CCityBuildingBase& owner);
    void Release();
    void StartHammerAnimation(EBuildingHammerState state);
    /// Shows the state for a second.
    void StartHammerInstant(EBuildingHammerState state);

private:
    void Update() override;
    void SetHammerState(EBuildingHammerState state);

    Ref<CCityBuildingBase> building;
    Ref<CBuildingOutline> buildingOutline;
    EBuildingHammerState hammerState = EBuildingHammerState::None;
    bool isHammerInstant = false;
    float hammerTimer = 0;
    Vec2 hammerPosition{0};
};

} // namespace tramvik
