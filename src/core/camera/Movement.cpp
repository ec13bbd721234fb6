/*
 * Moves the map camera in two steps: touches, go-to calls and following write targets, and
 * LateUpdate pulls the position back into bounds and eases the rig towards them. `targetPosition`
 * is for the rig's root on the ground, `targetRotation` for the yaw of its child, and `targetZoom`
 * is the holder's local offset, whose direction stays while its length changes. SetContinentData
 * has to supply the bounds before heights can be worked out. OnGameModeEnabled writes the targets
 * straight into the rig, so a mode starts without a glide.
 */
#include "core/camera/Movement.h"

#include "core/camera/CameraAnimator.h"
#include "core/camera/CameraController.h"
#include "core/camera/MovementContinentData.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "engine/input/InputController.h"
#include "engine/math/Math.h"
#include "platform/input/Input.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "traffic/manager/TrafficManager.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

namespace {

constexpr float BuildingHeadroom = 10;
/// A go-to blends from its own speed into the usual one over this many seconds.
constexpr float GoToBlendSeconds = 2;
// Compared with a squared length, so the root stops about 0.09 units from its target.
constexpr float ArrivedSquaredDistance = 0.008f;
/// The target may rest this far outside the bounds.
constexpr float BounceSlack = 1;

/// Less than a tenth of a pixel. Easing alone would never arrive, and a view that moves however little is drawn anew in
/// every frame.
constexpr float RestingDistance = 0.004f;
// The length of the difference between two quaternions, which for small turns is half the angle:
// about 4e-5 radians.
constexpr float RestingTurn = 2e-5f;

Vec3 OnGround(Vec3 point) {
    return {point.x, 0, point.z};
}

Vec3 EaseTowards(Vec3 target, Vec3 from, float share) {
    return glm::distance(from, target) < RestingDistance ? target : glm::mix(from, target, share);
}

Quat EaseTowards(Quat target, Quat from, float share) {
    // Opposite signs stand for the same rotation.
    const Quat difference = target - (glm::dot(from, target) < 0 ? -from : from);
    return glm::length(difference) < RestingTurn ? target : Slerp(from, target, share);
}

} // namespace

void CMovement::Construct(CCameraController& camera, CInputController& input, CGameModeManager& modes,
                          CPlayerDataProgressManager& progress, CMenuManagerGlobal& globalMenus,
                          CTrafficManager& traffic) {
    trafficManager = traffic;
    cameraController = camera;
    inputController = input;
    gameModeManager = modes;
    progressManager = progress;
    menuManagerGlobal = globalMenus;
}

void CMovement::Initialize() {
    trafficManager->RegisterMovement(gameMode, *this);
    buildingPosition = localSpacePosition;
    // Only z shrinks: with a ratio of 0.5 an offset of -20 becomes -10. At the same height the
    // camera then stands closer to straight above its target and looks down more steeply.
    buildingPosition.z = CMath::Lerp(0, localSpacePosition.z, buildingAngleRatio);
    targetZoom = localSpacePosition;
    cameraController->rootTransform->SetRotation({1, 0, 0, 0});
    OnGameModeEnabled(Vec3(0));
    CBaseGame::Instance().LoadingScreen->OnLoadingDoneBeforeAnimation += Bind(this, &CMovement::PlayOpeningAnimation);
}

void CMovement::SetContinentData(const CMovementContinentData& data) {
    targetPosition = OnGround(data.CachedPosition);
    targetRotation = data.CachedRotation;
    movementBounds = standardBounds = data.MovementBounds;
    // Only the top is raised. Heights are shares of these bounds, so the building view may go
    // higher than the standard one.
    buildingBounds = Bounds::FromMinMax(standardBounds.Min(), standardBounds.Max() + axis::Up * BuildingHeadroom);
    // A zoom within the new ceiling is kept; one above it is brought down to the top, and the
    // holder follows at once instead of easing.
    if (targetZoom.y > movementBounds.Max().y) {
        UpdateZoomInBoundingBox(1);
        cameraController->holderTransform->SetLocalPosition(targetZoom);
    }
}

void CMovement::OnGameModeEnabled(std::optional<Vec3> worldPosition) {
    // Without a position the last target serves, so the camera returns to where this mode left it.
    SetCameraWorldPosition(worldPosition.value_or(targetPosition));
    cameraController->rootSecondary->SetRotation(targetRotation);
    cameraController->holderTransform->SetLocalPosition(targetZoom);
    cameraController->LookAtRoot();
}

void CMovement::OnGameModeDisabled() {
    isMovementEnabled = false;
    // Releasing also resets the zoom and closes the follow menu, which must not happen when
    // nothing was followed.
    if (IsFollowing()) {
        ReleaseTargetTransform();
    }
}

void CMovement::ResetMovement() {
    doubleTouchState = false;
    isPointerOverUi = false;
}

void CMovement::SetState(EMovementState newState) {
    state = newState;
    if (state == EMovementState::Building) {
        // Rounds the yaw to the nearest quarter turn: 130 degrees give floor(1.94) = 1 and so 90,
        // while 140 give floor(2.06) = 2 and so 180.
        const float quarterTurns = std::floor(ToEuler(targetRotation).y / 90 + 0.5f);
        targetRotation = Euler(0, quarterTurns * 90, 0);
        // The bounds come first, because UpdateZoomInBoundingBox measures the height in them; 1 is
        // their top.
        movementBounds = buildingBounds;
        targetZoom = buildingPosition;
        UpdateZoomInBoundingBox(1);
    } else if (state == EMovementState::Standard &&
               progressManager->TutorialStateCityBuilding() >= ETutorialStateCityBuilding::RoadBuilded) {
        // Reached from the tutorial state `RoadBuilded` on. Before that, leaving the building
        // state keeps its bounds and zoom.
        movementBounds = standardBounds;
        targetZoom = localSpacePosition;
        UpdateZoomInBoundingBox(ZoomPercentageInWorld);
    }
}

void CMovement::MoveToWorldPosition(Vec3 position) {
    targetPosition = OnGround(position);
    // The tap that asked for this must not pan as well.
    isPointerOverUi = true;
    // Restarts the blend in EasePosition, so the way begins at the go-to speed.
    translationInterpolationTime = Time::Now();
}

void CMovement::MoveToWorldPositionDelta(Vec3 delta) {
    targetPosition += OnGround(delta);
    translationInterpolationTime = Time::Now();
}

void CMovement::SetCameraWorldPosition(Vec3 position) {
    targetPosition = OnGround(position);
    // Target and root move together, which leaves EasePosition nothing to do.
    cameraController->rootTransform->SetPosition(targetPosition);
}

// Null ends the following. Both ways restart the go-to blend, as the target may now be far off.
void CMovement::FollowTransform(Transform* followed) {
    if (followed) {
        targetTransform = followed;
    } else {
        ReleaseTargetTransform();
    }
    translationInterpolationTime = Time::Now();
}

void CMovement::ReleaseTargetTransform() {
    targetTransform.Reset();
    ReturnToCachedZoom();
    // The press that ended the following must not go on as a pan.
    UpdatePointerOverUi(true);
    menuManagerGlobal->CloseMenu(EGlobalMenuId::FollowVehicle);
}

void CMovement::UpdateRotation(float delta, float speed) {
    targetRotation = glm::normalize(targetRotation * AngleAxis(delta * speed, axis::Up));
}

void CMovement::UpdateZoomInBoundingBox(float percentage) {
    if (!targetZoomOverride) {
        // With bounds from 10 to 50, a share of 0.25 gives a height of 20.
        SetZoomHeight(movementBounds.Min().y + movementBounds.Size().y * percentage);
    }
}

void CMovement::SetZoomTargetOverride(std::optional<float> percentage) {
    UpdateZoomInBoundingBox(percentage.value_or(ZoomReturnInBoundingBox));
    targetZoomOverride = percentage;
}

void CMovement::SetZoomTargetOverrideFromGround(std::optional<float> height) {
    if (height) {
        SetZoomHeight(*height);
    } else {
        ReturnToCachedZoom();
    }
    // While this is set, pinching and UpdateZoomInBoundingBox leave the zoom alone.
    targetZoomOverride = height;
}

void CMovement::SetZoomHeight(float height) {
    // Before the bounds are known the height is 0, which would lose the direction for good.
    if (height > 0) {
        // Scaling the whole offset slides the camera along its line of sight and keeps the angle:
        // (0, 20, -10) brought to a height of 40 becomes (0, 40, -20).
        targetZoom *= height / targetZoom.y;
    }
}

void CMovement::RemoveInputLock(const CInputLock& lock) {
    // Removing a lock that is not held has no effect. After a real removal, a finger still down
    // from the locked time must not pan.
    if (inputLocks.Has(lock)) {
        inputLocks.Remove(lock);
        UpdatePointerOverUi(true);
    }
}

void CMovement::UpdatePointerOverUi(bool isOver) {
    // The first call in a frame decides; further ones in that frame are ignored.
    if (std::exchange(isPointerOverUiFrame, Time::FrameCount()) != Time::FrameCount()) {
        isPointerOverUi = isOver;
    }
}

void CMovement::Update() {
    // This stops the input alone; LateUpdate goes on easing towards the targets.
    if (!AcceptsInput() || CBaseGame::Instance().LoadingScreen->IsActive()) {
        return;
    }
    // A press on the open scene ends the following, while one on the interface or on a vehicle
    // keeps it.
    if (IsFollowing() && inputController->IsInputKeyDown(EInputKey::LeftMouseButton) &&
        !cameraController->IsPointerOverUi() && !cameraController->IsPointerOverVehicle()) {
        ReleaseTargetTransform();
        return;
    }
    const std::span<const Touch> touches = Input::Touches();
    if (touches.empty()) {
        ResetMovement();
    } else if (inputController->IsInputKeyDown(EInputKey::MiddleMouseButton) ||
               inputController->IsInputKeyPressed(EInputKey::MiddleMouseButton)) {
        Pan(EInputKey::MiddleMouseButton);
    } else if (touches.size() == 1 && !doubleTouchState) {
        // After a gesture with two fingers, the one left over does not pan until all are lifted
        // and ResetMovement clears the flag.
        Pan(EInputKey::LeftMouseButton);
    } else if (touches.size() == 2) {
        PinchAndTwist(touches[0], touches[1]);
    }
}

void CMovement::Pan(EInputKey button) {
    if (disableTranslation) {
        return;
    }
    if (inputController->IsInputKeyDown(button)) {
        isPointerOverUi = cameraController->IsPointerOverUi();
        // The ground point grabbed by the press. The pan tries to keep it under the pointer.
        translationStartPointerPosition = cameraController->GetPointerForwardIntersection();
    }
    if (inputController->IsInputKeyPressed(button) && !isPointerOverUi) {
        // If x = 5 was grabbed and the pointer is now over x = 3, the root has to move by 2.
        const Vec3 delta = translationStartPointerPosition - cameraController->GetPointerForwardIntersection();
        // The boost shrinks as frames get longer: at 0.02 seconds the share is 0.36, so a
        // `translationSpeedMod` of 2 gives 1.36, and from 0.2 seconds on there is no boost.
        const float boostShare = CMath::Clamp01(0.4f - 2 * Time::Delta());
        const float boost = 1 + (translationSpeedMod - 1) * boostShare;
        // Added to the root's present position and not to the old target, because the difference
        // was measured from where the camera is now.
        targetPosition = OnGround(cameraController->rootTransform->Position() + delta * boost);
    }
}

void CMovement::PinchAndTwist(const Touch& first, const Touch& second) {
    const auto eitherHas = [&](TouchPhase phase) { return first.phase == phase || second.phase == phase; };
    // A builder may let go of the camera only after it has seen the second finger.
    const bool isNew = !std::exchange(doubleTouchState, true);
    // The interface is tested when a finger joins, so fingers that slide over a button later do
    // not break off the gesture.
    if (isNew || eitherHas(TouchPhase::Began)) {
        isPointerOverUi = cameraController->IsPointerOverUi();
    }
    if (isPointerOverUi || !eitherHas(TouchPhase::Moved)) {
        return;
    }
    const Vec2 span = second.position - first.position;
    // Where the fingers were relative to each other a frame ago; both twist and pinch compare the
    // two spans.
    const Vec2 previousSpan = span - (second.delta - first.delta);
    const float twist = disableRotation ? 0 : SignedAngle(previousSpan, span);
    if (std::abs(twist) > rotationThreshold) {
        UpdateRotation(twist, rotationSpeedMobile);
    }
    const float pinch = glm::length(span) - glm::length(previousSpan);
    // A clear twist suppresses the zoom in the same frame, since turning fingers rarely keep their
    // distance.
    if (!disableZoom && std::abs(twist) < ZoomRotationThreshold && std::abs(pinch) > zoomThreshold) {
        UpdateZoomDeltaInternal(pinch, zoomSpeedMobile);
    }
}

void CMovement::UpdateZoomDeltaInternal(float delta, float speed) {
    if (!targetZoomOverride) {
        // The pinch is a way along the line of sight, of which the height gets its share. For an
        // offset of (0, 30, -40) that share is 0.6, so a pinch worth 5 lowers the height from 30
        // to 27.
        const float height = targetZoom.y - CVector3::Normalized(targetZoom).y * delta * speed;
        SetZoomHeight(std::clamp(height, movementBounds.Min().y, movementBounds.Max().y));
    }
}

void CMovement::LateUpdate() {
    // Following comes first so that the bounds apply to its target too, and the easing then works
    // with the corrected one. Looking at the root comes last, when root, yaw and holder have their
    // new poses.
    AimAtFollowed();
    KeepInBounds();

    const float seconds = Time::SmoothDelta();
    if (!disableZoom) {
        EaseZoom(seconds);
    }
    EasePosition(seconds);
    Transform& pivot = *cameraController->rootSecondary;
    pivot.SetRotation(EaseTowards(targetRotation, pivot.Rotation(), rotationEaseSpeed * seconds));
    cameraController->LookAtRoot();
}

void CMovement::AimAtFollowed() {
    if (IsFollowing()) {
        const Vec3 view = cameraController->rootTransform->Position() - cameraController->holderTransform->Position();
        // The root goes where the line of sight through the followed object meets the ground,
        // which keeps a raised object in the middle. At height 2 with a view along (0, -1, 1) that
        // is 2 units further on in z.
        targetPosition = OnGround(CCameraController::GetPointForwardIntersection(targetTransform->Position(), view));
    }
}

void CMovement::KeepInBounds() {
    // With the centre's height the test depends on x and z alone; the target lies at height 0,
    // which the bounds need not contain.
    const Vec3 tested{targetPosition.x, movementBounds.center.y, targetPosition.z};
    if (movementBounds.Contains(tested)) {
        return;
    }
    const Vec3 edge = OnGround(movementBounds.ClosestPoint(tested));
    const float distance = glm::distance(targetPosition, edge);
    if (distance > BounceSlack) {
        // The overshoot is cut to `maxBounceDistance` at once and then shrinks at `bounceSpeed`.
        // From 12 outside, with a limit of 5, a speed of 10 and a frame of 0.1 seconds, 5 - 1 = 4
        // remain.
        const float left = std::max(0.0f, std::min(distance, maxBounceDistance) - bounceSpeed * Time::Delta());
        targetPosition = edge + (targetPosition - edge) * (left / distance);
    }
    if (IsFollowing()) {
        // An object that leaves the bounds is let go, or it would pull the target out again in the
        // next frame.
        ReleaseTargetTransform();
    }
}

void CMovement::EaseZoom(float seconds) {
    Transform& holder = *cameraController->holderTransform;
    // Without the clamp a long frame would overshoot: a speed of 4 over 0.5 seconds is a share of
    // 2.
    holder.SetLocalPosition(EaseTowards(targetZoom, holder.LocalPosition(), CMath::Clamp01(zoomEaseSpeed * seconds)));
    const bool isTilted = std::abs(targetZoomRotation - zoomRotation) < RestingDistance;
    zoomRotation = isTilted ? targetZoomRotation : CMath::Lerp(zoomRotation, targetZoomRotation, seconds);
    UpdateZoomRotation();
}

/// Near the ground the pivot slides towards the camera, which flattens the view.
void CMovement::UpdateZoomRotation() {
    const Transform& holder = *cameraController->holderTransform;
    const float height = CMath::InverseLerp(movementBounds.Min().y, movementBounds.Max().y, holder.LocalPosition().y);
    const float reach = state == EMovementState::Building ? 1 : zoomMovementOffset;
    Transform& pivot = *cameraController->rootSecondary;
    // The offset is turned by the yaw and flattened before it is normalized, so the slide is level
    // and its length does not depend on the zoom's distance.
    const Vec3 towardsCamera = CVector3::Normalized(OnGround(pivot.Rotation() * holder.LocalPosition()));
    // The last factor is 1 at the bottom of the bounds, 0.75 halfway up and 0 at the top, so the
    // flattening fades as the camera rises.
    pivot.SetLocalPosition(towardsCamera * zoomRotation * reach * (1 - height * height));
}

void CMovement::EasePosition(float seconds) {
    Transform& root = *cameraController->rootTransform;
    const Vec3 way = targetPosition - root.Position();
    if (glm::dot(way, way) > ArrivedSquaredDistance) {
        const float sinceGoTo = Time::Now() - translationInterpolationTime;
        // One second after a go-to the share is 0.5, and the speed lies midway between the two.
        const float speed = CMath::Lerp(translationGoToSpeed, translationEaseSpeed, sinceGoTo / GoToBlendSeconds);
        root.SetPosition(root.Position() + way * CMath::Clamp01(speed * seconds));
    }
}

void CMovement::PlayOpeningAnimation() {
    const bool isBackFromShow =
        HasAnyFlag(gameModeManager->LastGameMode(), EGameMode::VehicleLive | EGameMode::CrateOpening);
    // A movement whose mode is not active steps aside here, as the loading event is not tied to a
    // mode. Coming back from a show, or opening the map for something particular, skips the flight
    // too.
    if (gameModeManager->ActiveGameMode() != gameMode || isBackFromShow || WasOpenedForSomething()) {
        return;
    }
    const auto flight = gameMode == EGameMode::World ? CCameraAnimator::OpeningWorld : CCameraAnimator::OpeningCity;
    cameraController->CameraAnimator->SetState(flight, 0);
}

bool CMovement::WasOpenedForSomething() const {
    const CGameModeDataBase* data = gameModeManager->GameModeData().get();
    // A cast of null gives null, so absent data counts like data of another mode: not opened for
    // anything.
    if (const auto* world = dynamic_cast<const CGameModeDataWorld*>(data)) {
        return !world->ContractId.empty() || world->Material != EMaterialId::None;
    }
    const auto* city = dynamic_cast<const CGameModeDataCity*>(data);
    return city && city->FactoryMaterial != EMaterialId::None;
}

} // namespace tramvik
