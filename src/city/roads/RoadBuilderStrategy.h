#pragma once

#include "city/grid/Cell.h"
#include "platform/base/Callback.h"
#include "platform/render/RenderFwd.h"
#include "platform/scene/Component.h"
#include "platform/scene/Routine.h"
#include "protocol/values/Int2.h"

namespace tramvik {

class CRoadBuilder;
class GameObject;

/// A marker on the run of road that is being drawn.
class CRoadBuilderFlag final : public Component {
public:
    static CRoadBuilderFlag& Build(GameObject& root, MeshPtr mesh);

    void SetState(bool visible);
    void SetPosition(SInt2 cell);
};

/// Turns a drag into a straight or L-shaped run of road.
class CRoadBuilderStrategy final : public Component {
public:
    void Init(CRoadBuilder& builder);
    void UpdateInput();
    /// Every frame while a finger paints.
    void UpdateFlag();
    /// What has been laid stays.
    void Release();

private:
    enum class ERoadFlagState { None, Down, Direction, WaitingPosition };

    void ProcessThreshold(Action<> action);
    Routine WaitForThreshold(Action<> action);
    void OnPointerDown();
    void OnPointerUp();
    void StartRun(SInt2 cell, bool recordUndo);
    void ContinueRun(Vec3 pointer);
    void ChangeState(ERoadFlagState newState);
    void ConfirmRoads(bool recordUndo);
    void RemoveRoads();
    void ProcessRoads();
    bool TryLay(SInt2 cell);
    bool IsRoadBlocked(SInt2 cell) const;
    void ShowArrow(SInt2 corner, SInt2 secondLeg);
    void HideArrows();

    Ref<CRoadBuilder> roadBuilder;
    Ref<CRoadBuilderFlag> flag;
    Ref<CRoadBuilderFlag> origin;
    Ref<CRoadBuilderFlag> arrowRight;
    Ref<CRoadBuilderFlag> arrowLeft;

    ERoadFlagState state = ERoadFlagState::None;
    RoutineHandle thresholdRoutine;
    /// Stays set after a second finger has called the threshold off.
    bool isThresholdPending = false;
    /// The cells that the current run has laid.
    std::vector<SInt2> createdRoads;
    SInt2 originPosition;
    SInt2 originDirection;
    SInt2 targetPosition;
    SInt2 lastSegmentPosition;
    SInt2 lastSegmentDirection;
    SInt2 audioPosition;
    Vec3 originPositionThreshold{0};
    Vec3 waitingPosition{0};
};

} // namespace tramvik
