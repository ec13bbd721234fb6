/*
 * Turns an object by drags and, between them, by an automatic or coasting speed. Pointer events
 * decide through `controlLock` whether the list or the model gets a drag, and leave their movement
 * in `deltaDragVector`, which after release serves as the coasting speed.
 * `lastNotNullDeltaDragVector` remembers the direction for later impulses and automatic turning.
 * `ProcessRotationStep` does the turning between drags and is driven by `FixedUpdate`, `Update` or
 * a routine, depending on the time settings.
 */
#include "engine/sceneeffects/ModelRotator.h"

#include "engine/app/Platform.h"
#include "engine/math/Math.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/input/Input.h"
#include "platform/scene/Geometry.h"
#include "platform/scene/Time.h"

#include <algorithm>

namespace tramvik {
namespace {

using EControlAxis = CModelRotator::EControlAxis;

// Shorter drags do not change the remembered direction, and coasting this slow stops.
constexpr float LeastDrag = 0.01f;
constexpr float LeastSensitivity = 0.0001f;

float ValueOn(Vec2 vector, EControlAxis axis) {
    return axis == EControlAxis::X ? vector.x : axis == EControlAxis::Y ? vector.y : 0;
}

void SetValueOn(Vec2& vector, EControlAxis axis, float value) {
    if (axis != EControlAxis::None) {
        (axis == EControlAxis::X ? vector.x : vector.y) = value;
    }
}

} // namespace

CModelRotator::CModelRotator() : CModelRotator(std::vector<SAxisRotationInfo>(1)) {}

CModelRotator::CModelRotator(std::vector<SAxisRotationInfo> axes) : controlledAxes(std::move(axes)) {
    for (const SAxisRotationInfo& info : controlledAxes) {
        // Runs parallel to `controlledAxes`, index by index. It is a copy because a release can
        // turn the sign, while `Reset` needs the configured speed.
        axisAutoSpeed.push_back(info.AutoRotationSpeed);
    }
}

void CModelRotator::SetObjectToRotate(Transform* model) {
    if (model) {
        objectToRotate = model;
    }
}

void CModelRotator::SetIgnoreTimescale(bool value) {
    ignoreTimescale = value;
    // While disabled there is nothing to restart; `OnEnable` will read the new value.
    if (IsActiveAndEnabled()) {
        RestartStepping();
    }
}

void CModelRotator::SetImpuls(EControlAxis axis) {
    for (const SAxisRotationInfo& info : controlledAxes) {
        if (axis == EControlAxis::None || axis == info.DetectionAxis) {
            SetImpuls(info.DetectionAxis, info.MaxRotationSpeed);
        }
    }
}

void CModelRotator::SetImpuls(EControlAxis axis, float speed) {
    const float value = speed >= 0 ? std::max(speed, deltaDragVector.x) : std::min(speed, deltaDragVector.x);
    // The last drag along this axis gives the direction: a value of 12 after a drag of -3 sets the
    // model coasting at -12.
    SetValueOn(deltaDragVector, axis, value * CMath::Sign(ValueOn(lastNotNullDeltaDragVector, axis)));
}

void CModelRotator::Reset(EControlAxis axis) {
    for (std::size_t index = 0; index < controlledAxes.size(); ++index) {
        const SAxisRotationInfo& info = controlledAxes[index];
        if (axis != EControlAxis::None && axis != info.DetectionAxis) {
            continue;
        }
        axisAutoSpeed[index] = info.AutoRotationSpeed;
        SetValueOn(deltaDragVector, info.DetectionAxis, info.EnableAutorotation ? info.AutoRotationSpeed : 0);
        // Leaves a tiny trace in the automatic direction, so that a later impulse follows it and
        // not an old drag. A speed of 0.4 leaves 0.01.
        SetValueOn(lastNotNullDeltaDragVector, info.DetectionAxis, LeastDrag * CMath::Sign(info.AutoRotationSpeed));
    }
}

float CModelRotator::GetAxisValueDelta(EControlAxis axis) const {
    return ValueOn(deltaDragVector, axis);
}

void CModelRotator::OnPointerDown(PointerEvent& eventData) {
    // A pointer that is already held does not start a second press.
    if (!pointers.TryAdd(eventData.pointerId, eventData)) {
        return;
    }
    // Holds back automatic turning from the press on, even before the finger has moved.
    dragTriggered = true;
    LockControlAxis(eventData);
}

void CModelRotator::OnPointerUp(PointerEvent& eventData) {
    // Releases count only for presses that began here, and only once.
    if (pointers.Remove(eventData.pointerId)) {
        OnEndDrag(eventData);
    }
}

void CModelRotator::OnDrag(PointerEvent& eventData) {
    // The lock comes first, as this very movement may be the one that hands the drag to the list.
    LockControlAxis(eventData);
    if (controlLock == EControlLock::Parent) {
        parentScrollRect->OnDrag(eventData);
        return;
    }
    if (!enableManualRotation) {
        return;
    }

    deltaDragVector = eventData.delta;
    // A finger almost at rest must not wipe out the direction of the flick before it.
    if (glm::length(deltaDragVector) >= LeastDrag) {
        lastNotNullDeltaDragVector = deltaDragVector;
    }
    const float sensitivity = CPlatform::IsMobileDevice ? touchSensitivity : mouseSensitivity;
    for (const SAxisRotationInfo& info : controlledAxes) {
        // The limit applies before the multipliers: with the defaults, a delta of 40 is cut to 12
        // and turns the model by 3 degrees, a delta of 10 by 2.5.
        Rotate(GetRotationVector(info, GetAxisValueDelta(info.DetectionAxis)) * info.SensitivityMultiplier *
               sensitivity);
    }
}

void CModelRotator::OnEndDrag(PointerEvent& eventData) {
    if (parentScrollRect) {
        parentScrollRect->OnEndDrag(eventData);
    }
    // Opens the choice between list and model again for the next drag.
    controlLock = EControlLock::None;
    dragTriggered = false;
    if (!enableManualRotation) {
        return;
    }

    deltaDragVector = eventData.delta;
    for (std::size_t index = 0; index < controlledAxes.size(); ++index) {
        const SAxisRotationInfo& info = controlledAxes[index];
        if (info.SensitivityMultiplier <= LeastSensitivity) {
            continue;
        }
        const float direction = CMath::Sign(ValueOn(lastNotNullDeltaDragVector, info.DetectionAxis));
        // Automatic turning goes on the way the player last dragged: 0.4 becomes -0.4 after a drag
        // to the negative side.
        axisAutoSpeed[index] = std::abs(axisAutoSpeed[index]) * direction;
        // A release at a delta of 30 coasts at 12 with the default limit.
        SetValueOn(deltaDragVector, info.DetectionAxis,
                   CMath::Clamp(GetAxisValueDelta(info.DetectionAxis), -info.MaxRotationSpeed, info.MaxRotationSpeed));
    }
}

void CModelRotator::OnEnable() {
    TrySetStartingImpulse();
    RestartStepping();
}

void CModelRotator::OnDisable() {
    StopRoutine(rotationStepCoroutine);
    // No release reaches a disabled component.
    pointers.Clear();
    dragTriggered = false;
    controlLock = EControlLock::None;
}

// One driver steps at a time: the routine if the time scale is ignored, otherwise this method or
// `Update`, as `fixedStep` says.
void CModelRotator::FixedUpdate() {
    if (fixedStep && !ignoreTimescale) {
        ProcessRotationStep();
    }
}

void CModelRotator::Update() {
    if (!fixedStep && !ignoreTimescale) {
        ProcessRotationStep();
    }
}

void CModelRotator::TrySetStartingImpulse() {
    for (const SAxisRotationInfo& info : controlledAxes) {
        if (info.MaxImpulseWhenEnabled) {
            SetImpuls(info.DetectionAxis, info.MaxRotationSpeed);
        }
    }
}

void CModelRotator::RestartStepping() {
    // Stopping the old routine first keeps two from stepping the model at double speed.
    StopRoutine(rotationStepCoroutine);
    if (ignoreTimescale) {
        rotationStepCoroutine = StartRoutine(StepInRealTime());
    }
}

Routine CModelRotator::StepInRealTime() {
    while (true) {
        ProcessRotationStep();
        // The choice is made anew in each pass, so a change of `fixedStep` takes effect without a
        // restart.
        co_await (fixedStep ? WaitRealSeconds(Time::FixedDelta) : WaitFrame());
    }
}

void CModelRotator::ProcessRotationStep() {
    DragWithHeldPointers();
    // A drag that went to the list also stops here, so the model rests while the list scrolls.
    if (enableManualRotation && dragTriggered) {
        return;
    }

    // Automatic speeds are meant for one fixed step, so a frame counts as a fraction or multiple:
    // one that lasts 1.5 fixed steps turns the model 1.5 times as far.
    const float steps = fixedStep ? 1 : Time::Delta() / Time::FixedDelta;
    for (std::size_t index = 0; index < controlledAxes.size(); ++index) {
        const SAxisRotationInfo& info = controlledAxes[index];
        const float automatic = axisAutoSpeed[index] * steps;
        const float coasting = GetAxisValueDelta(info.DetectionAxis);
        // With an automatic speed of 0.4, a flick coasts from 5 down to 0.4 and then automatic
        // turning takes over without a halt. For negative speeds the comparison is mirrored.
        const bool coastsFaster =
            enableSmoothMove && (axisAutoSpeed[index] >= 0 ? coasting > automatic : coasting < automatic);
        Rotate(GetRotationVector(info, info.EnableAutorotation && !coastsFaster ? automatic : coasting) *
               autoRotationSpeed);
    }
    if (enableSmoothMove) {
        SlowCoasting();
    }
}

void CModelRotator::DragWithHeldPointers() {
    for (const Touch& touch : Input::Touches()) {
        // Touches that did not press this graphic have no entry and are passed over.
        if (PointerEvent* held = pointers.Find(touch.fingerId)) {
            held->position = touch.position;
            held->delta = touch.delta;
            OnDrag(*held);
        }
    }
}

void CModelRotator::SlowCoasting() {
    if (glm::length(deltaDragVector) <= LeastDrag) {
        deltaDragVector = Vec2(0);
    }
    // Each direction loses a fixed amount, not a share: at 0.1 a step, a speed of 12 is gone after
    // about 120 steps.
    deltaDragVector = {CMath::MoveTowards(deltaDragVector.x, 0, smoothSloweringSpeed),
                       CMath::MoveTowards(deltaDragVector.y, 0, smoothSloweringSpeed)};
}

void CModelRotator::LockControlAxis(PointerEvent& eventData) {
    const Vec2 reach = glm::abs(eventData.delta);
    // A delta with equal sides, zero included, has no main direction, so the choice waits for a
    // later movement. Once made, it holds until the release or until the component is disabled.
    if (!parentScrollRect || !exclusiveControl || controlLock != EControlLock::None || reach.x == reach.y) {
        return;
    }

    const EControlAxis dominant = reach.x > reach.y ? EControlAxis::X : EControlAxis::Y;
    // If only horizontal drags are controlled, a delta of (2, -9) is mainly vertical and goes to
    // the list.
    if (std::ranges::find(controlledAxes, dominant, &SAxisRotationInfo::DetectionAxis) == controlledAxes.end()) {
        controlLock = EControlLock::Parent;
        // The list has not heard of this drag yet and needs its beginning before `OnDrag` passes
        // on the rest.
        parentScrollRect->OnBeginDrag(eventData);
    } else {
        controlLock = EControlLock::Rotator;
        dragTriggered = enableManualRotation;
    }
}

Vec3 CModelRotator::GetRotationVector(const SAxisRotationInfo& info, float value) {
    Vec3 degrees(0);
    if (info.MovingAxis != EAxis::None) {
        // The enum starts at 1 for x, the vector at 0, so Y writes to component 1. The minus sign
        // turns a delta of 5 into -5 degrees.
        degrees[static_cast<int>(info.MovingAxis) - 1] =
            -CMath::Clamp(value, -info.MaxRotationSpeed, info.MaxRotationSpeed);
    }
    return degrees;
}

void CModelRotator::Rotate(Vec3 degrees) {
    if (objectToRotate) {
        // Multiplying from the left turns about the world's axes, however the model is already
        // tilted. Normalising keeps rounding errors from building up over many small turns.
        objectToRotate->SetRotation(glm::normalize(Euler(degrees) * objectToRotate->Rotation()));
    }
}

} // namespace tramvik
