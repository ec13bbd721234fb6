#pragma once

#include "core/camera/Movement.h"
#include "crate/scene/CrateOpeningState.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CCameraController;
class CCrateOpeningWheelBase;
class CInputController;
class GameObject;

/// Lets a finger turn the ring or the podium and two fingers zoom; left alone, both turn slowly. Holds the camera.
class CCrateOpeningMovement final : public Component, public ICrateOpeningWheelComponent {
public:
    static CCrateOpeningMovement& Build(GameObject& root);

    void Construct(CCameraController& camera, CInputController& input);
    void Init(CCrateOpeningWheelBase& owner) override { wheel = owner; }
    void ChangeState(ECrateOpeningState newState) override;
    void Release() override;

    void InitData();
    /// A fast turn of the podium that dies away.
    void AddShowcaseRotation();
    void ResetRotationPodium();
    void SetState(bool active);

private:
    enum class EMovementState { None, Items, Podium };

    void Update() override;
    /// From 0, the view of the whole ring, to 1, that of the podium.
    void SetCloseness(float share);
    void UpdateDrag();
    void UpdatePinch();
    void UpdateRotation();
    EMovementState DragTargetAt(Vec2 normalizedPoint) const;
    bool ShowsReward() const;

    Ref<Transform> cameraHolder;
    Ref<CCrateOpeningWheelBase> wheel;
    Ref<CCameraController> cameraController;
    Ref<CInputController> inputController;
    Ref<GameObject> cameraParent;
    ECrateOpeningState state = ECrateOpeningState::None;
    EMovementState movementState = EMovementState::None;
    /// Degrees a second still to be spent.
    float itemsTargetRotation = 0;
    float podiumTargetRotation = 0;
    float podiumRotationSign = 1;
    float showcaseTimeLeft = 0;
    float closeness = 0;
    float targetZoom = 0;
    float lastInputX = 0;
    bool isStaticRotationActive = true;
    bool isActive = true;
    bool doubleTouchState = false;
    bool isPointerOverUi = false;
};

} // namespace tramvik
