#include "city/builder/BuildingBuilderMovement.h"

#include "city/builder/BuildingBuilder.h"
#include "city/builder/BuildingHammer.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingVariant.h"
#include "core/camera/CameraController.h"
#include "core/camera/Movement.h"
#include "engine/app/LayerMask.h"
#include "engine/input/InputController.h"
#include "platform/input/Input.h"
#include "platform/scene/Collider.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Geometry.h"
#include "platform/scene/Time.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CBuildingBuilderMovement::UpdateComponent() {
    CCityBuildingBase* building = buildingBuilder->ActiveRequest().Building.Get();
    const bool isCarrying = building && building->State() == ECityBuildingState::Moving;
    if (!buildingBuilder->CameraController->IsPointerOverUi()) {
        TrackPress();
        if (isCarrying) {
            ProcessEdit(*building);
        } else if (!building && buildingBuilder->ActiveState() == EBuildBuildingState::View) {
            ProcessView();
        }
    }
    if (Input::Touches().size() > 1) {
        // A pinch zooms, also with a finger on the building, which moves before the second one lands.
        if (isCarrying && isBuildingMovement && inputTimer < InputTimeThreshold) {
            TryMove(*building, carriedFrom - building->GridPosition());
        }
        SetBuildingMovementState(false);
    }
    if (buildingBuilder->InputController->IsInputKeyUp(EInputKey::LeftMouseButton)) {
        inputMovement = InputMovementThreshold;
        SetBuildingMovementState(false);
    }
    if (isCarrying) {
        if (isBuildingMovement) {
            UpdateBuildingPosition(*building);
        }
        buildingBuilder->UpdateAcceptButton();
    }
}

void CBuildingBuilderMovement::TrackPress() {
    const CInputController& input = *buildingBuilder->InputController;
    if (input.IsInputKeyDown(EInputKey::LeftMouseButton)) {
        inputTimer = 0;
        inputMovement = 0;
        lastPointerPosition = input.PointerPosition();
    } else if (input.IsInputKeyPressed(EInputKey::LeftMouseButton)) {
        const Vec2 offset = input.PointerPosition() - lastPointerPosition;
        inputTimer += Time::Delta();
        inputMovement += glm::dot(offset, offset);
    }
    if (Input::Touches().size() > 1) {
        // The last finger of a pinch does not tap.
        inputMovement = InputMovementThreshold;
    }
}

bool CBuildingBuilderMovement::IsTap() const {
    return buildingBuilder->InputController->IsInputKeyUp(EInputKey::LeftMouseButton) &&
           inputMovement < InputMovementThreshold && inputTimer < InputTimeThreshold &&
           !buildingBuilder->CameraController->IsPointerOverNameTag();
}

SInt2 CBuildingBuilderMovement::PointerCell() const {
    return CellOf(buildingBuilder->CameraController->GetPointerForwardIntersection());
}

CCityBuildingBase* CBuildingBuilderMovement::BuildingUnderPointer(LayerMask mask) const {
    const auto hit = Collider::Raycast(buildingBuilder->CameraController->GetPointerForwardRay(), RaycastLength, mask);
    const auto* collider = hit ? hit->collider->Object().Find<CCityBuildingCollider>() : nullptr;
    return collider ? collider->Building.Get() : nullptr;
}

void CBuildingBuilderMovement::ProcessEdit(CCityBuildingBase& building) {
    if (buildingBuilder->InputController->IsInputKeyDown(EInputKey::LeftMouseButton) &&
        BuildingUnderPointer(CLayerMask::ActiveBuilding)) {
        carriedFrom = building.GridPosition();
        SetBuildingMovementState(true);
    }
    if (IsTap()) {
        UpdateBuildingPositionToPointer(building);
    }
}

void CBuildingBuilderMovement::ProcessView() {
    const bool isLongPress = buildingBuilder->InputController->IsInputKeyPressed(EInputKey::LeftMouseButton) &&
                             inputTimer > InputTimeThreshold && inputMovement < InputMovementThreshold &&
                             !buildingBuilder->CameraController->IsPointerOverNameTag();
    CCityBuildingBase* pressed = isLongPress || IsTap() ? BuildingUnderPointer(CLayerMask::CityStructures) : nullptr;
    if (pressed && pressed->IsMovementAvailable()) {
        buildingBuilder->Edit(*pressed);
    } else if (pressed) {
        pressed->HammerController().StartHammerInstant(EBuildingHammerState::Error);
    }
}

void CBuildingBuilderMovement::SetBuildingMovementState(bool enabled) {
    startMovementPosition = PointerCell();
    if (std::exchange(isBuildingMovement, enabled) != enabled) {
        enabled ? buildingBuilder->Movement->AddInputLock(inputLock)
                : buildingBuilder->Movement->RemoveInputLock(inputLock);
    }
}

bool CBuildingBuilderMovement::TryMove(CCityBuildingBase& building, SInt2 delta) {
    if (!buildingBuilder->IsBuildingMovementValid(building.GridPosition() + delta, building.Size())) {
        return false;
    }
    building.UpdateBuildingPosition(delta);
    buildingBuilder->OnBuildingPositionChange.Invoke(building.GridPosition());
    return true;
}

void CBuildingBuilderMovement::UpdateBuildingPosition(CCityBuildingBase& building) {
    const SInt2 delta = PointerCell() - startMovementPosition;
    if (delta != SInt2() && TryMove(building, delta)) {
        startMovementPosition = startMovementPosition + delta;
        ScrollAtEdges(CornerOf(delta));
    }
}

void CBuildingBuilderMovement::ScrollAtEdges(Vec3 delta) {
    constexpr Vec2 nearEdges{1 - 0.8f, 0.32f};
    constexpr Vec2 farEdges{0.8f};
    constexpr float leastStep = 0.5f;
    const Vec2 pointer = buildingBuilder->InputController->PointerPositionNormalized();
    const Vec3 right = buildingBuilder->CameraController->CameraTransform->Right();
    const Vec2 step{glm::dot(right, delta), glm::dot(glm::cross(right, axis::Up), delta)};
    for (const int side : {0, 1}) {
        if ((pointer[side] > farEdges[side] && step[side] > leastStep) ||
            (pointer[side] < nearEdges[side] && step[side] < -leastStep)) {
            buildingBuilder->Movement->MoveToWorldPositionDelta(delta);
            return;
        }
    }
}

void CBuildingBuilderMovement::UpdateBuildingPositionToPointer(CCityBuildingBase& building) {
    const Vec3 center = building.CenterPosition();
    CCellSpiral delta(PointerCell() - SInt2{ToInt(center.x), ToInt(center.z)});
    for (int attempts = std::max(1, 2 * building.Size().x * building.Size().y); attempts > 0;
         --attempts, delta.Step()) {
        if (TryMove(building, delta.Cell)) {
            return;
        }
    }
    CUiSimpleTooltip::Shared().ShowLocalized("BuildBuildingMenu.Error");
}

} // namespace tramvik
