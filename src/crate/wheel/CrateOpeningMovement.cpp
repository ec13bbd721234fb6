/*
 * Turns input and idle motion into rotation of the ring and the podium, and moves the camera
 * between two views. Drags, the idle turn and the showcase spin add to a running total for ring or
 * podium; UpdateRotation spends a share of it per frame, which gives the easing. The state passed
 * to ChangeState decides which inputs count and which view is approached. InitData borrows the
 * camera from its parent and Release gives it back. Wheel, camera and input must be set before a
 * state other than None.
 */
#include "crate/wheel/CrateOpeningMovement.h"

#include "core/camera/CameraController.h"
#include "core/camera/Movement.h"
#include "crate/menus/MenuManagerCrateOpening.h"
#include "crate/podium/CrateOpeningPodiumBase.h"
#include "crate/scene/CrateOpeningManager.h"
#include "crate/scene/CrateOpeningState.h"
#include "crate/wheel/CrateOpeningWheelBase.h"
#include "engine/input/InputController.h"
#include "engine/math/Math.h"
#include "platform/input/Input.h"
#include "platform/render/Screen.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"

namespace tramvik {
namespace {

constexpr float ShowcasePodiumRotationSpeed = 150;
constexpr float ShowcasePodiumRotationDuration = 4;
// Shares of the totals spent per frame, so the podium, with twice the share, settles sooner than
// the ring.
constexpr float ItemRotationSmoothSpeed = 0.032f;
constexpr float PodiumRotationSmoothSpeed = 0.064f;
constexpr float PodiumRotationSpeed = 9;
constexpr float ItemsRotationSpeed = 6;
constexpr float ScreenPodiumThreshold = 0.45f;
constexpr float ScreenItemsThreshold = 0.2f;
constexpr float StaticRotationSpeed = 16;
constexpr float ZoomMaxDistance = 3;
constexpr float ZoomSpeedMobile = 0.03f;
constexpr float ZoomEaseSpeed = 4;
constexpr float ZoomThreshold = 0.02f;

/// Where the camera stands: back from the whole ring, or close to the podium.
struct SCameraPlace {
    Vec3 position;
    float pitch;
};

constexpr SCameraPlace RingView{{0, 6, -17}, 15.8f};
constexpr SCameraPlace PodiumView{{0, 4.9f, -13}, 10};
/// Per second.
constexpr float CameraApproachRate = 3;

} // namespace

CCrateOpeningMovement& CCrateOpeningMovement::Build(GameObject& root) {
    auto& movement = root.Add<CCrateOpeningMovement>();
    movement.SetCloseness(0);
    // A child of the pitched root, so the zoom moves it along the root's tilted z axis and leaves
    // the blend between the two views alone.
    movement.cameraHolder = root.CreateChild("CameraHolder").GetTransform();
    return movement;
}

void CCrateOpeningMovement::Construct(CCameraController& camera, CInputController& input) {
    cameraController = camera;
    inputController = input;
}

void CCrateOpeningMovement::InitData() {
    GameObject& camera = cameraController->CameraTransform->Object();
    // A second call must not record the holder itself as the parent to go back to.
    if (!cameraParent) {
        cameraParent = camera.Parent();
        camera.SetParent(cameraHolder->Object(), KeepPose::Local);
    }
}

void CCrateOpeningMovement::ChangeState(ECrateOpeningState newState) {
    state = newState;
    targetZoom = 0;
    if (state == ECrateOpeningState::WaitingForServer) {
        itemsTargetRotation = 0;
    } else if (ShowsReward()) {
        // Stops the idle turn of the ring only; the podium's does not look at this flag and goes
        // on during the reward.
        isStaticRotationActive = false;
    }
}

void CCrateOpeningMovement::Release() {
    itemsTargetRotation = 0;
    targetZoom = 0;
    isStaticRotationActive = true;
    isActive = true;
    SetCloseness(0);
    ResetRotationPodium();
    // Clearing the parent here makes a second Release harmless to the camera and lets InitData
    // borrow it again.
    if (const auto parent = std::exchange(cameraParent, nullptr)) {
        cameraController->CameraTransform->Object().SetParent(*parent, KeepPose::Local);
    }
}

void CCrateOpeningMovement::AddShowcaseRotation() {
    podiumRotationSign = 1;
    // A first push of 150 * 9 = 1350; UpdateRotation then adds a shrinking amount for the next
    // four seconds.
    podiumTargetRotation += ShowcasePodiumRotationSpeed * PodiumRotationSpeed;
    showcaseTimeLeft = ShowcasePodiumRotationDuration;
}

void CCrateOpeningMovement::ResetRotationPodium() {
    showcaseTimeLeft = 0;
    podiumTargetRotation = 0;
}

void CCrateOpeningMovement::SetState(bool active) {
    isActive = active;
    if (!active) {
        // Ends the showcase spin, but what is left in the totals is kept and spent once the
        // component is active again.
        showcaseTimeLeft = 0;
    }
}

void CCrateOpeningMovement::Update() {
    if (state == ECrateOpeningState::None) {
        return;
    }
    const bool isClose = state == ECrateOpeningState::Transition || ShowsReward();
    // Stands before the isActive test, so the camera still reaches its view while turning and
    // zooming are switched off.
    SetCloseness(CMath::Lerp(closeness, isClose ? 1.0f : 0.0f, Time::Delta() * CameraApproachRate));
    if (!isActive) {
        return;
    }
    if (wheel->Manager->MultiSpinReward || wheel->Manager->MenuManager->OpenedMenus().size() < 2) {
        const std::size_t fingers = Input::Touches().size();
        // Stays set until all fingers are lifted, so the finger left over from a pinch does not
        // start to drag.
        doubleTouchState = doubleTouchState && fingers > 0;
        if (fingers == 2 && ShowsReward()) {
            UpdatePinch();
        } else if (!doubleTouchState) {
            UpdateDrag();
        }
    }
    // Outside the menu test, so a zoom or turn already begun still runs out when menus block new
    // input.
    cameraHolder->SetLocalPosition(
        {0, 0, CMath::Lerp(cameraHolder->LocalPosition().z, targetZoom, Time::SmoothDelta() * ZoomEaseSpeed)});
    UpdateRotation();
}

void CCrateOpeningMovement::SetCloseness(float share) {
    closeness = share;
    GetTransform().SetLocalPosition(glm::mix(RingView.position, PodiumView.position, share));
    GetTransform().SetLocalRotation(Euler({std::lerp(RingView.pitch, PodiumView.pitch, share), 0, 0}));
}

void CCrateOpeningMovement::UpdateDrag() {
    const float x = inputController->PointerPosition().x;
    // Read before the branches so that the stored position stays current between drags and a new
    // press does not start with a jump. Moving from 500 to 520 gives -20, which adds -120 to the
    // ring or -180 to the podium.
    const float dx = std::exchange(lastInputX, x) - x;
    if (inputController->IsInputKeyDown(EInputKey::LeftMouseButton)) {
        isStaticRotationActive = false;
        movementState = DragTargetAt(inputController->PointerPositionNormalized());
    } else if (!inputController->IsInputKeyPressed(EInputKey::LeftMouseButton)) {
        movementState = EMovementState::None;
    } else if (movementState == EMovementState::Items && state == ECrateOpeningState::PlayerMovement) {
        // The state is tested again on each step, so a drag that began on the ring stops counting
        // when the player's turn ends.
        itemsTargetRotation += dx * ItemsRotationSpeed;
    } else if (movementState == EMovementState::Podium) {
        podiumTargetRotation += dx * PodiumRotationSpeed;
        // The idle turn later carries on in the direction of the last drag.
        podiumRotationSign = CMath::Sign(dx);
    }
}

void CCrateOpeningMovement::UpdatePinch() {
    // Whether the pinch is over the UI is decided once, on its first frame, and holds until the
    // fingers are lifted.
    if (!std::exchange(doubleTouchState, true)) {
        isPointerOverUi = cameraController->IsPointerOverUi();
    }
    const auto& a = Input::Touches()[0];
    const auto& b = Input::Touches()[1];
    // The change in distance since the last frame: fingers going from 200 to 210 apart give 10,
    // which adds 0.3 to the zoom.
    const float spread =
        glm::distance(a.position, b.position) - glm::distance(a.position - a.delta, b.position - b.delta);
    if (!isPointerOverUi && std::abs(spread) > ZoomThreshold) {
        targetZoom = std::clamp(targetZoom + spread * ZoomSpeedMobile, 0.0f, ZoomMaxDistance);
    }
}

void CCrateOpeningMovement::UpdateRotation() {
    if (state == ECrateOpeningState::PlayerMovement || state == ECrateOpeningState::Reset || ShowsReward()) {
        itemsTargetRotation += isStaticRotationActive ? StaticRotationSpeed : 0;
        // The idle turn waits during a podium drag and while a strong push is still running out;
        // on a screen 1000 wide that is a total of 200 or more.
        if (movementState != EMovementState::Podium &&
            std::abs(podiumTargetRotation) < 0.2f * static_cast<float>(Screen::Width())) {
            podiumTargetRotation += podiumRotationSign * StaticRotationSpeed;
        }
    }
    showcaseTimeLeft = std::max(0.0f, showcaseTimeLeft - Time::Delta());
    // Fades out in a straight line: 150 per frame at the start, 75 with two seconds left, then
    // nothing.
    podiumTargetRotation += showcaseTimeLeft / ShowcasePodiumRotationDuration * ShowcasePodiumRotationSpeed;

    // A total of 100 turns the ring by 3.2 and leaves 96.8. With the idle turn's 16 added per
    // frame, the total levels off at 500, where the share spent is also 16.
    const float itemsSpeed = itemsTargetRotation * ItemRotationSmoothSpeed;
    const float podiumSpeed = podiumTargetRotation * PodiumRotationSmoothSpeed;
    itemsTargetRotation -= itemsSpeed;
    podiumTargetRotation -= podiumSpeed;
    // The ring is not turned from here while waiting or spinning, though its total still runs
    // down; the podium keeps turning.
    if (state != ECrateOpeningState::WaitingForServer && state != ECrateOpeningState::Spinning) {
        wheel->UpdateRotation(itemsSpeed);
    }
    wheel->Podium->UpdateRotation(podiumSpeed);
}

CCrateOpeningMovement::EMovementState CCrateOpeningMovement::DragTargetAt(Vec2 point) const {
    // During the player's turn (0.5, 0.6) picks the podium, (0.5, 0.3) and (0.1, 0.6) the ring,
    // and (0.5, 0.1) nothing. While a reward is shown, all points above 0.2 pick the podium.
    if (point.y <= ScreenItemsThreshold || (state != ECrateOpeningState::PlayerMovement && !ShowsReward())) {
        return EMovementState::None;
    }
    const bool isOverPodium = point.x > 0.25f && point.x < 0.75f && point.y > ScreenPodiumThreshold;
    return ShowsReward() || isOverPodium ? EMovementState::Podium : EMovementState::Items;
}

bool CCrateOpeningMovement::ShowsReward() const {
    return state == ECrateOpeningState::Showcase || state == ECrateOpeningState::MultiSpin;
}

} // namespace tramvik
