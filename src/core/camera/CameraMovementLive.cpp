/*
 * Orbits and zooms a camera around a pivot. Touches change a velocity and a target distance, and
 * the same update then turns the pivot and eases the camera along its z axis, so the motion
 * carries on after the fingers are gone. ResetCameraMovement poses the rig and switches the
 * updates on; DisableMovement switches them off and drops the remaining spin. Construct must have
 * run before a finger drags, since Drag measures in the game camera's viewport.
 */
#include "core/camera/CameraMovementLive.h"

#include "core/camera/CameraController.h"
#include "engine/math/Math.h"
#include "platform/input/Input.h"
#include "platform/render/Camera.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"

namespace tramvik {

namespace {

// A velocity of 0.01 turns the pivot by -3.6 degrees in a frame.
constexpr float DegreesPerTurn = -360;
constexpr float SmallestOrbitDegrees = 0.05f;
constexpr float RestingOrbitVelocity = 0.001f;

} // namespace

CCameraMovementLive& CCameraMovementLive::Build(GameObject& root) {
    auto& movement = root.Add<CCameraMovementLive>();
    GameObject& pivot = root.CreateChild("Pivot");
    movement.rootTransform = root.GetTransform();
    movement.rotationTransform = pivot.GetTransform();
    movement.rotationOffsetTransform = pivot.CreateChild("Aim").GetTransform();
    movement.zoomTransform = pivot.CreateChild("Zoom").GetTransform();
    movement.SetEnabled(false);
    return movement;
}

void CCameraMovementLive::Construct(CCameraController& camera) {
    cameraController = camera;
}

CCameraMovementLive::SRig CCameraMovementLive::ResetCameraMovement() {
    rotationTransform->SetRotation(rootTransform->Rotation());
    // The angles are added to the root's rotation: with the defaults a pitch of -22 degrees and a
    // yaw of 35.
    rotationTransform->Rotate(Vec3(initialRotation, 0));

    targetZoom = minZoomRange + 0.5f * maxZoomRange;
    // The camera starts at the nearest distance, and EaseZoom carries it out to `targetZoom`.
    zoomTransform->SetLocalPosition({0, 0, minZoomRange});
    // Aimed once; EaseZoom changes the position afterwards but not the direction.
    zoomTransform->LookAt((offSetRotation ? rotationOffsetTransform : rotationTransform)->Position());

    SetEnabled(true);
    return {*rootTransform, *zoomTransform};
}

void CCameraMovementLive::DisableMovement() {
    SetEnabled(false);
    targetZoom = minZoomRange;
    rotationVelocity = dragDistance = Vec2(0);
}

void CCameraMovementLive::Update() {
    // A frame of 0.2 seconds counts as 0.03, so a hitch cannot fling the model round.
    cappedDeltaTime = std::min(Time::Delta(), UpperDeltaTimeCap);
    ReadTouches();
    NoticeStillFinger();
    Rotate();
    if (!isPlayerRotatingCamera) {
        ApplyFriction();
    }
    EaseZoom();
}

void CCameraMovementLive::ReadTouches() {
    const std::span<const Touch> touches = Input::Touches();
    if (touches.size() == 1) {
        Drag(touches[0]);
        return;
    }
    // Without exactly one finger nobody is dragging, which lets the friction set in.
    isPlayerRotatingCamera = false;
    if (touches.size() == 2) {
        Pinch(touches[0], touches[1]);
    }
}

void CCameraMovementLive::Drag(const Touch& touch) {
    const Vec2 position = cameraController->gameCamera->ScreenToViewportPoint(touch.position);
    // A drag needs a previous position from the same finger. After a pinch the flag is false, so
    // the first move of the remaining finger just stores its position and the view does not jump.
    if (touch.phase == TouchPhase::Moved && isPlayerRotatingCamera) {
        const Vec2 drag = previousTouchPosition - position;
        // Turning back horizontally costs one frame: after a drag of 0.02 a drag of -0.01 gives a
        // negative product and is dropped. The next one is compared with 0 and counts again.
        const bool turnsBack = drag.x * dragDistance.x < 0;
        dragDistance = turnsBack ? Vec2(0) : drag;
        const Vec2 cap{horizontalRotationVelocityCap, verticalRotationVelocityCap};
        rotationVelocity =
            glm::clamp(rotationVelocity + dragDistance * cappedDeltaTime * rotationSpeedModifier, -cap, cap);
    } else if (touch.phase == TouchPhase::Ended) {
        dragDistance = Vec2(0);
    }
    previousTouchPosition = position;
    // In any other phase the finger counts as let go, even while it still touches the screen.
    isPlayerRotatingCamera = touch.phase == TouchPhase::Began || touch.phase == TouchPhase::Moved;
}

void CCameraMovementLive::Pinch(const Touch& first, const Touch& second) {
    const Vec2 span = second.position - first.position;
    // Taking the fingers' movements off the span gives their distance a frame ago. Spreading them
    // from 100 to 110 gives 10, which at a speed of 0.05 brings the target 0.5 nearer.
    const float delta = glm::length(span) - glm::length(span - (second.delta - first.delta));
    if (std::abs(delta) >= zoomThreshold) {
        targetZoom -= delta * zoomSpeedMobile;
    }
}

void CCameraMovementLive::NoticeStillFinger() {
    if (!isPlayerRotatingCamera) {
        return;
    }
    const bool isStill = CMath::Approx0(dragDistance.x) && CMath::Approx0(dragDistance.y);
    durationWithNoRotation = isStill ? durationWithNoRotation + cappedDeltaTime : 0;
    // A finger that is down without dragging for more than 0.3 seconds no longer holds the spin,
    // and friction takes over.
    isPlayerRotatingCamera = durationWithNoRotation <= durationAfterWhichFrictionIsApplied;
}

void CCameraMovementLive::Rotate() {
    const Vec2 turn = rotationVelocity * DegreesPerTurn;
    // The camera is above the model from 295 degrees up to 360, and below it from 0 to 70.
    const float pitch = std::abs(turn.y + rotationTransform->EulerAngles().x);
    // The pitch is tested as it would be after the turn. At 300 degrees a turn of -10 would give
    // 290, so the vertical velocity is dropped and the pivot keeps its pitch.
    if ((pitch > 70 && pitch < 295) || (pitch > 345 && disableLowerHemisphereRotation)) {
        rotationVelocity.y = 0;
    } else if (std::abs(turn.y) > SmallestOrbitDegrees) {
        rotationTransform->Rotate({turn.y, 0, 0});
    }
    if (std::abs(turn.x) > SmallestOrbitDegrees) {
        // Multiplying from the left turns about the world's up axis; about the pivot's own, tilted
        // axis the horizon would lean. Normalizing keeps rounding errors from building up over
        // many frames.
        rotationTransform->SetRotation(glm::normalize(AngleAxis(turn.x, axis::Up) * rotationTransform->Rotation()));
    }
}

void CCameraMovementLive::ApplyFriction() {
    for (float* velocity : {&rotationVelocity.x, &rotationVelocity.y}) {
        // The velocity falls in a straight line: from 0.01, at 0.05 a second, it takes about 0.18
        // seconds to get below the resting limit, where it snaps to 0.
        const bool rests = std::abs(*velocity) < RestingOrbitVelocity;
        *velocity = rests ? 0 : CMath::MoveTowards(*velocity, 0, cappedDeltaTime * rotationEaseSpeed);
    }
}

void CCameraMovementLive::EaseZoom() {
    // Clamping here also covers limits that were changed after the last pinch.
    targetZoom = CMath::Clamp(targetZoom, minZoomRange, maxZoomRange);
    const float distance = zoomTransform->LocalPosition().z;
    if (!CMath::Approx(distance, targetZoom)) {
        zoomTransform->SetLocalPosition({0, 0, CMath::Lerp(distance, targetZoom, zoomEaseSpeed * cappedDeltaTime)});
    }
}

} // namespace tramvik
