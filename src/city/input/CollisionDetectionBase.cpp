#include "city/input/CollisionDetectionBase.h"

#include "core/camera/CameraController.h"
#include "core/camera/CameraEffectController.h"
#include "core/input/CollisionHandler.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "engine/app/LayerMask.h"
#include "engine/input/InputController.h"
#include "platform/input/Input.h"
#include "platform/scene/Collider.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "ui/managers/MenuManagerTramvik.h"

namespace tramvik {

void CCollisionDetectionBase::Construct(CCameraController& camera, CInputController& input,
                                        CCameraEffectController& effects) {
    cameraController = camera;
    inputController = input;
    cameraEffectController = effects;
}

void CCollisionDetectionBase::AddInputLock(const Trackable& lock) {
    RemoveInputLock(lock);
    inputLocks.emplace_back(lock);
}

void CCollisionDetectionBase::RemoveInputLock(const Trackable& lock) {
    std::erase_if(inputLocks, [&](const auto& held) { return !held || held.Get() == &lock; });
}

bool CCollisionDetectionBase::IsDetectionEnabled() const {
    return std::ranges::none_of(inputLocks, [](const auto& held) { return static_cast<bool>(held); });
}

void CCollisionDetectionBase::Update() {
    if (IsDetectionEnabled()) {
        UpdateInput();
    }
}

void CCollisionDetectionBase::UpdateInput() {
    const Vec2 step = inputController->PointerPositionNormalized() - lastPointerPosition;
    movementDelta += glm::dot(step, step);
    lastPointerPosition += step;

    if (inputController->IsInputKeyDown(EInputKey::LeftMouseButton)) {
        movementDelta = 0;
        timer = 0;
        isHold = false;
    }
    if (inputController->IsInputKeyPressed(EInputKey::LeftMouseButton)) {
        timer += Time::Delta();
    }
    if (Input::Touches().size() > 1) {
        // Nor is the last finger of a pinch a click or a hold.
        movementDelta = SqrtHoldMoveThreshold;
    }
    if (inputController->IsInputKeyUp(EInputKey::LeftMouseButton)) {
        const bool wasHold = std::exchange(isHold, false);
        timer = 0;
        if (!wasHold && movementDelta < SqrtClickMoveThreshold) {
            TestCollision(EInputState::Click);
        }
    } else if (!isHold && timer > TimeHoldThreshold && movementDelta < SqrtHoldMoveThreshold) {
        isHold = true;
        timer = 0;
        TestCollision(EInputState::Hold);
    }
}

void CCollisionDetectionBase::TestCollision(EInputState state) {
    if (CBaseGame::Instance().LoadingScreen->IsActive() || cameraController->IsPointerOverUi() ||
        cameraController->IsPointerOverNameTag() || Input::Touches().size() > 1 ||
        (menuManager && menuManager->IsPointerInteractionBlocked()) || cameraEffectController->IsActive()) {
        return;
    }
    const auto hit =
        Collider::Raycast(cameraController->GetPointerForwardRay(), RaycastLength, CLayerMask::Interactable);
    if (!hit) {
        return;
    }
    for (ICollisionHandler* handler : hit->collider->Object().FindAll<ICollisionHandler>()) {
        if (CanProcessInput(state, *handler)) {
            state == EInputState::Click ? handler->OnPointerClick() : handler->OnPointerHold();
        }
    }
}

} // namespace tramvik
