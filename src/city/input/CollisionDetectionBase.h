#pragma once

#include "platform/base/Vector.h"
#include "platform/scene/Component.h"
#include "platform/scene/Injection.h"

namespace tramvik {

class CCameraController;
class CCameraEffectController;
class CInputController;
class CMenuManagerTramvik;
class ICollisionHandler;

/// Turns the pointer into clicks and holds on the objects of a scene.
class CCollisionDetectionBase : public Component, public InjectedBase<CCollisionDetectionBase> {
public:
    enum class EInputState { None, Click, Hold };

    static constexpr float TimeHoldThreshold = 0.4f;
    /// Sums of squared steps, in fractions of the screen.
    static constexpr float SqrtClickMoveThreshold = 1e-4f;
    static constexpr float SqrtHoldMoveThreshold = 0.001f;
    static constexpr float RaycastLength = 400;

    void Construct(CCameraController& camera, CInputController& input, CCameraEffectController& effects);

    /// A lock lets go when it dies.
    void AddInputLock(const Trackable& lock);
    void RemoveInputLock(const Trackable& lock);
    bool IsDetectionEnabled() const;

protected:
    virtual void UpdateInput();
    virtual bool CanProcessInput(EInputState /*state*/, ICollisionHandler& /*handler*/) { return true; }

    Ref<CMenuManagerTramvik> menuManager;
    Ref<CInputController> inputController;
    Ref<CCameraController> cameraController;

private:
    void Update() override;
    void TestCollision(EInputState state);

    Ref<CCameraEffectController> cameraEffectController;
    std::vector<Ref<const Trackable>> inputLocks;
    Vec2 lastPointerPosition{0};
    float movementDelta = 0;
    float timer = 0;
    bool isHold = false;
};

} // namespace tramvik
