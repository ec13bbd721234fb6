#pragma once

#include "platform/base/Vector.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CCameraController;
struct Touch;

/// The camera of the live views: one finger orbits the model, with inertia, and two zoom.
class CCameraMovementLive final : public Component {
public:
    static constexpr float UpperDeltaTimeCap = 0.03f;

    struct SRig {
        Transform& root;
        /// For `CCameraController::SetCameraForVehicleLive`.
        Transform& holder;
    };

    /// With its rig, and disabled until `ResetCameraMovement`.
    static CCameraMovementLive& Build(GameObject& root);

    void Construct(CCameraController& camera);
    SRig ResetCameraMovement();
    void DisableMovement();
    void SetPlayerIsRotatingCamera(bool state) { isPlayerRotatingCamera = state; }

    float zoomThreshold = 0.02f;
    float zoomSpeedMobile = 0.05f;
    float zoomEaseSpeed = 4;
    /// Distances from the pivot.
    float minZoomRange = 13;
    float maxZoomRange = 28;
    bool disableLowerHemisphereRotation = true;
    float rotationSpeedModifier = 4;
    /// The friction, in turns a frame each second.
    float rotationEaseSpeed = 0.05f;
    float horizontalRotationVelocityCap = 1;
    float verticalRotationVelocityCap = 1;
    float durationAfterWhichFrictionIsApplied = 0.3f;
    /// The camera aims at `rotationOffsetTransform` instead of the pivot.
    bool offSetRotation = false;
    /// The camera stands on the pivot's z axis, so a negative pitch raises it.
    Vec2 initialRotation{-22, 35};

    Ref<Transform> rootTransform;
    Ref<Transform> rotationTransform;
    Ref<Transform> rotationOffsetTransform;
    Ref<Transform> zoomTransform;

private:
    void Update() override;
    void ReadTouches();
    void Drag(const Touch& touch);
    void Pinch(const Touch& first, const Touch& second);
    void NoticeStillFinger();
    void Rotate();
    void ApplyFriction();
    void EaseZoom();

    Ref<CCameraController> cameraController;
    float cappedDeltaTime = 0;
    float durationWithNoRotation = 0;
    Vec2 previousTouchPosition{0};
    Vec2 dragDistance{0};
    /// In turns a frame.
    Vec2 rotationVelocity{0};
    float targetZoom = 0;
    bool isPlayerRotatingCamera = false;
};

} // namespace tramvik
