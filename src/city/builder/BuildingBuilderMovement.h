#pragma once

#include "city/builder/BuildingBuilderComponent.h"
#include "city/grid/Cell.h"
#include "core/input/InputLock.h"
#include "platform/scene/Layer.h"
#include "protocol/values/Int2.h"

namespace tramvik {

class CCityBuildingBase;

/// Moves the carried building by drags and taps; between two buildings, picks up the one that is pressed.
class CBuildingBuilderMovement final : public CBuildingBuilderComponent {
public:
    static constexpr float RaycastLength = 400;
    static constexpr float InputTimeThreshold = 0.5f;
    /// A sum of squared pixels.
    static constexpr float InputMovementThreshold = 20;

    void UpdateComponent() override;
    void Release() override { SetBuildingMovementState(false); }

private:
    void TrackPress();
    void ProcessEdit(CCityBuildingBase& building);
    void ProcessView();
    void SetBuildingMovementState(bool enabled);
    void UpdateBuildingPosition(CCityBuildingBase& building);
    void UpdateBuildingPositionToPointer(CCityBuildingBase& building);
    bool TryMove(CCityBuildingBase& building, SInt2 delta);
    void ScrollAtEdges(Vec3 delta);
    bool IsTap() const;
    SInt2 PointerCell() const;
    CCityBuildingBase* BuildingUnderPointer(LayerMask mask) const;

    bool isBuildingMovement = false;
    SInt2 startMovementPosition;
    /// Where the finger has taken the building from.
    SInt2 carriedFrom;
    /// Long until a press has begun on the scene.
    float inputTimer = InputTimeThreshold;
    float inputMovement = InputMovementThreshold;
    Vec2 lastPointerPosition{0};
    CInputLock inputLock{"BuildingBuilder"};
};

} // namespace tramvik
