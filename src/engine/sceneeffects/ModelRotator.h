#pragma once

#include "platform/base/OrderedMap.h"
#include "platform/canvas/events/PointerEvent.h"
#include "platform/scene/Component.h"

#include <vector>

namespace tramvik {

class ScrollRect;

/// Turns a model slowly by itself and lets the player spin it. It goes on the graphic that is touched; inside a
/// scrolling list, each drag can go either to the list or to the model. Speeds are degrees for each fixed step.
class CModelRotator final : public Component,
                            public IPointerDownHandler,
                            public IPointerUpHandler,
                            public IDragHandler {
public:
    /// An axis of the world.
    enum class EAxis { None = 0, X = 1, Y = 2, Z = 3 };
    /// A direction on the screen.
    enum class EControlAxis { None = 0, X = 1, Y = 2 };
    enum class EControlLock { None = 0, Parent = 1, Rotator = 2 };

    struct SAxisRotationInfo {
        EAxis MovingAxis = EAxis::Y;
        EControlAxis DetectionAxis = EControlAxis::X;
        bool EnableAutorotation = true;
        bool MaxImpulseWhenEnabled = false;
        float AutoRotationSpeed = 0.4f;
        float MaxRotationSpeed = 12;
        float SensitivityMultiplier = 0.25f;
    };

    /// The default turns about y, by horizontal drags.
    CModelRotator();
    explicit CModelRotator(std::vector<SAxisRotationInfo> axes);

    Transform* ObjectToRotate() const { return objectToRotate.Get(); }
    /// Null is ignored.
    void SetObjectToRotate(Transform* model);
    bool IgnoreTimescale() const { return ignoreTimescale; }
    void SetIgnoreTimescale(bool value);

    /// Sets the model coasting at full speed; `None` means every axis, as it does for `Reset`.
    void SetImpuls(EControlAxis axis);
    void SetImpuls(EControlAxis axis, float speed);
    void Reset(EControlAxis axis);
    float GetAxisValueDelta(EControlAxis axis) const;

    void OnPointerDown(PointerEvent& eventData) override;
    void OnPointerUp(PointerEvent& eventData) override;
    void OnBeginDrag(PointerEvent& eventData) override { LockControlAxis(eventData); }
    void OnDrag(PointerEvent& eventData) override;
    void OnEndDrag(PointerEvent& eventData) override;

    /// Multiplies both automatic and coasting rotation.
    float autoRotationSpeed = 1;
    float mouseSensitivity = 1;
    float touchSensitivity = 1;
    /// What coasting loses in each step.
    float smoothSloweringSpeed = 0.1f;
    bool enableSmoothMove = false;
    bool enableManualRotation = true;
    /// Steps with the fixed time step instead of with each frame.
    bool fixedStep = true;
    Ref<ScrollRect> parentScrollRect;
    /// The list and the model never move together.
    bool exclusiveControl = false;

private:
    void OnEnable() override;
    void OnDisable() override;
    void FixedUpdate() override;
    void Update() override;

    void TrySetStartingImpulse();
    void RestartStepping();
    Routine StepInRealTime();
    void ProcessRotationStep();
    void DragWithHeldPointers();
    void SlowCoasting();
    void LockControlAxis(PointerEvent& eventData);
    static Vec3 GetRotationVector(const SAxisRotationInfo& info, float value);
    void Rotate(Vec3 degrees);

    std::vector<SAxisRotationInfo> controlledAxes;
    /// By controlled axis; the sign follows the last flick.
    std::vector<float> axisAutoSpeed;
    Ref<Transform> objectToRotate;
    bool ignoreTimescale = false;

    OrderedMap<int, PointerEvent> pointers;
    Vec2 deltaDragVector{0.f};
    Vec2 lastNotNullDeltaDragVector{0.f};
    bool dragTriggered = false;
    EControlLock controlLock = EControlLock::None;
    RoutineHandle rotationStepCoroutine;
};

} // namespace tramvik
