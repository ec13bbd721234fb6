#pragma once

#include "city/grid/Cell.h"
#include "core/input/InputLock.h"
#include "platform/scene/Component.h"
#include "protocol/values/Int2.h"

namespace tramvik {

class CRoadBuilder;
class GameObject;

TRAMVIK_ENUM(EBuilRoadTutorialState, int, None = 0, Building = 1, Done = 2)

/// What the tutorial needs of the menu `ECityMenuId::BuildRoads`.
class IBuildRoadMenu {
public:
    virtual ~IBuildRoadMenu() = default;

    virtual void SetTutorialState(EBuilRoadTutorialState state) = 0;
};

/// Has the player lay one marked row of road.
class CRoadBuilderTutorial final : public Component {
public:
    static constexpr int RowLength = 8;
    static constexpr Vec3 OriginPosition{12.5f, 0, -6.5f};
    static constexpr Vec3 TargetPosition{19.5f, 0, -6.5f};

    void Init(CRoadBuilder& builder);
    void StartTutorial(Action<> onDone);
    void Release();
    bool IsActive() const { return isActive; }
    /// Whether the cell is in the row.
    static bool TryBuild(SInt2 cell);

private:
    void ProcessTutorial();
    void SetState(bool enabled);
    void ShowStep(EBuilRoadTutorialState step);

    Ref<GameObject> tutorialObject;
    Ref<CRoadBuilder> roadBuilder;
    Action<> onComplete;
    CInputLock inputLock{"RoadBuilderTutorial"};
    bool isActive = false;
};

} // namespace tramvik
