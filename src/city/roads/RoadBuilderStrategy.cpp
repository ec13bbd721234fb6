#include "city/roads/RoadBuilderStrategy.h"

#include "art/city/CityModels.h"
#include "art/models/Palette.h"
#include "art/sounds/AudioSound.h"
#include "city/grid/CityGrid.h"
#include "city/landscape/CityLooks.h"
#include "city/roads/RoadBuilder.h"
#include "city/roads/RoadBuilderTutorial.h"
#include "city/roads/RoadBuilderUndo.h"
#include "core/audio/AudioController.h"
#include "core/camera/CameraController.h"
#include "engine/input/InputController.h"
#include "engine/timers/Routines.h"
#include "platform/input/Input.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/Renderer.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

namespace {

/// A diagonal counts as along z.
SInt2 NormalizeDirection(SInt2 offset) {
    return offset.y != 0 ? SInt2{0, std::clamp(offset.y, -1, 1)} : SInt2{std::clamp(offset.x, -1, 1), 0};
}

} // namespace

CRoadBuilderFlag& CRoadBuilderFlag::Build(GameObject& root, MeshPtr mesh) {
    root.Add<MeshRenderer>(std::move(mesh), cityLooks::Signal()).shadowCasting = ShadowCasting::Off;
    root.SetActive(false);
    return root.Add<CRoadBuilderFlag>();
}

void CRoadBuilderFlag::SetState(bool visible) {
    Object().SetActive(visible);
}

void CRoadBuilderFlag::SetPosition(SInt2 cell) {
    GetTransform().SetPosition(CenterOf(cell) + Vec3(0, 0.05f, 0));
}

void CRoadBuilderStrategy::Init(CRoadBuilder& builder) {
    roadBuilder = builder;
    flag = CRoadBuilderFlag::Build(Object().CreateChild("Flag"), cityModels::Pennant(palette::Red));
    origin = CRoadBuilderFlag::Build(Object().CreateChild("Origin"), cityModels::Pennant(palette::Blue));
    arrowRight = CRoadBuilderFlag::Build(Object().CreateChild("ArrowRight"), cityModels::TurnArrow(1));
    arrowLeft = CRoadBuilderFlag::Build(Object().CreateChild("ArrowLeft"), cityModels::TurnArrow(-1));
}

void CRoadBuilderStrategy::UpdateInput() {
    if (roadBuilder->State() != ERoadBuilderState::Building) {
        return;
    }
    const CInputController& input = *roadBuilder->InputController;
    if (input.IsInputKeyDown(EInputKey::LeftMouseButton) && !roadBuilder->IsBuildingCollision() &&
        !roadBuilder->CameraController->IsPointerOverUi()) {
        originPositionThreshold = roadBuilder->CameraController->GetPointerForwardIntersection();
        ProcessThreshold(Bind(this, &CRoadBuilderStrategy::OnPointerDown));
    }
    if (input.IsInputKeyUp(EInputKey::LeftMouseButton)) {
        OnPointerUp();
    }
}

void CRoadBuilderStrategy::ProcessThreshold(Action<> action) {
    StopRoutine(thresholdRoutine);
    isThresholdPending = true;
    thresholdRoutine = StartRoutine(WaitForThreshold(std::move(action)));
}

Routine CRoadBuilderStrategy::WaitForThreshold(Action<> action) {
    co_await CWaitForSeconds::Wait01;
    thresholdRoutine = {};
    if (Input::Touches().size() < 2) {
        isThresholdPending = false;
        action();
    }
}

void CRoadBuilderStrategy::OnPointerDown() {
    const SInt2 cell = CellOf(originPositionThreshold);
    if (state == ERoadFlagState::WaitingPosition) {
        waitingPosition = originPositionThreshold;
    } else if (!IsRoadBlocked(cell)) {
        StartRun(cell, true);
    }
}

void CRoadBuilderStrategy::OnPointerUp() {
    const bool canContinue = !createdRoads.empty() && !roadBuilder->RoadBuilderTutorial->IsActive();
    ChangeState(canContinue ? ERoadFlagState::WaitingPosition : ERoadFlagState::None);
}

void CRoadBuilderStrategy::StartRun(SInt2 cell, bool recordUndo) {
    originPosition = cell;
    ConfirmRoads(recordUndo);
    ChangeState(ERoadFlagState::Down);
}

void CRoadBuilderStrategy::ChangeState(ERoadFlagState newState) {
    state = newState;
    if (state == ERoadFlagState::None) {
        ConfirmRoads(false);
        HideArrows();
    } else if (state == ERoadFlagState::Direction) {
        lastSegmentDirection = {};
    } else if (state == ERoadFlagState::Down) {
        targetPosition = lastSegmentPosition = originPosition;
        TryLay(originPosition);
        roadBuilder->UpdateDirtyRoads();
        HideArrows();
    }
    flag->SetPosition(lastSegmentPosition);
    origin->SetPosition(originPosition);
    flag->SetState(state != ERoadFlagState::None);
    origin->SetState(state != ERoadFlagState::None);
    StopRoutine(thresholdRoutine);
    isThresholdPending = false;
}

void CRoadBuilderStrategy::Release() {
    ChangeState(ERoadFlagState::None);
}

void CRoadBuilderStrategy::ConfirmRoads(bool recordUndo) {
    for (const SInt2 cell : std::exchange(createdRoads, {})) {
        if (recordUndo) {
            roadBuilder->RoadBuilderUndo->Record(cell, true);
        }
    }
}

void CRoadBuilderStrategy::RemoveRoads() {
    for (const SInt2 cell : std::exchange(createdRoads, {})) {
        roadBuilder->SetDirtyRoad(cell, false, true, true);
    }
    HideArrows();
    roadBuilder->RoadBuilderUndo->ClearCurrent();
}

bool CRoadBuilderStrategy::TryLay(SInt2 cell) {
    if (!roadBuilder->CityGrid->TryBuild(cell)) {
        return false;
    }
    roadBuilder->SetDirtyRoad(cell, true, true, true);
    createdRoads.push_back(cell);
    return true;
}

void CRoadBuilderStrategy::UpdateFlag() {
    if (isThresholdPending) {
        return;
    }
    const Vec3 pointer = roadBuilder->CameraController->GetPointerForwardIntersection();
    const SInt2 cell = CellOf(pointer);
    if (state == ERoadFlagState::WaitingPosition) {
        ContinueRun(pointer);
        return;
    }
    if (state == ERoadFlagState::Down && cell != originPosition) {
        originDirection = NormalizeDirection(cell - originPosition);
        ChangeState(ERoadFlagState::Direction);
    }
    if (state == ERoadFlagState::Direction && cell == originPosition) {
        RemoveRoads();
        ChangeState(ERoadFlagState::Down);
    } else if (state == ERoadFlagState::Direction && cell != targetPosition) {
        targetPosition = cell;
        ProcessRoads();
    }
    if (std::exchange(audioPosition, cell) != cell) {
        PlaySound(EAudioSound::BuildRoad);
    }
}

void CRoadBuilderStrategy::ContinueRun(Vec3 pointer) {
    constexpr float reach = 2;
    constexpr float leastDrag = 0.2f;
    constexpr float backwards = -0.8f;
    const SInt2 touched = CellOf(waitingPosition);
    if (glm::length(CornerOf(touched - lastSegmentPosition)) >= reach) {
        if (!IsRoadBlocked(touched)) {
            ProcessThreshold(Bind(this, [this, touched] { StartRun(touched, false); }));
        }
        return;
    }
    const Vec3 drag = pointer - waitingPosition;
    if (glm::length(drag) < leastDrag) {
        return;
    }
    if (glm::dot(glm::normalize(drag), CornerOf(lastSegmentDirection)) >= backwards) {
        originDirection = lastSegmentDirection;
        StartRun(lastSegmentPosition, false);
    }
    // A run of one cell has no direction to go on in.
    ChangeState(originDirection == SInt2() ? ERoadFlagState::Down : ERoadFlagState::Direction);
}

void CRoadBuilderStrategy::ProcessRoads() {
    constexpr int longestRun = 300;
    if (glm::dot(CornerOf(targetPosition - originPosition), CornerOf(originDirection)) < 0) {
        originDirection = SInt2() - originDirection;
    }
    RemoveRoads();
    TryLay(originPosition);

    SInt2 position = originPosition;
    SInt2 step = originDirection;
    for (int count = 0; position != targetPosition && count < longestRun; ++count) {
        const SInt2 left = targetPosition - position;
        const SInt2 before =
            std::exchange(step, left.x != 0 && left.y != 0 ? originDirection : NormalizeDirection(left));
        if (IsRoadBlocked(position + step)) {
            break;
        }
        if (step != before && count > 0) {
            ShowArrow(position, step);
        }
        position = position + step;
        lastSegmentDirection = step;
        if (TryLay(position)) {
            lastSegmentPosition = position;
        }
    }
    flag->SetPosition(position);
}

bool CRoadBuilderStrategy::IsRoadBlocked(SInt2 cell) const {
    return roadBuilder->RoadBuilderTutorial->IsActive() ? !CRoadBuilderTutorial::TryBuild(cell)
                                                        : roadBuilder->CityGrid->IsRoadBlocked(cell);
}

void CRoadBuilderStrategy::ShowArrow(SInt2 corner, SInt2 secondLeg) {
    const bool isClockwise = secondLeg == SInt2{originDirection.y, -originDirection.x};
    CRoadBuilderFlag& arrow = isClockwise ? *arrowRight : *arrowLeft;
    arrow.SetPosition(corner);
    arrow.GetTransform().SetRotation(LookRotation(CornerOf(originDirection)));
    arrow.SetState(true);
}

void CRoadBuilderStrategy::HideArrows() {
    arrowLeft->SetState(false);
    arrowRight->SetState(false);
}

} // namespace tramvik
