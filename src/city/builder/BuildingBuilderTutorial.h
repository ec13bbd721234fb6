#pragma once

#include "city/grid/Cell.h"
#include "core/input/InputLock.h"
#include "platform/scene/Component.h"
#include "protocol/values/Int2.h"

namespace tramvik {

class CBuildingBuilder;
class GameObject;

TRAMVIK_ENUM(EBuildingBuilderTutorialState, int, None = 0, Moving = 1, Building = 2)

/// Has the player drag the first house to a marked place.
class CBuildingBuilderTutorial final : public Component {
public:
    static constexpr SInt2 RequiredPosition{12, -10};
    static constexpr Vec3 CenterPosition{13.5f, 0, -8.5f};

    static CBuildingBuilderTutorial& Build(GameObject& root);

    void Init(CBuildingBuilder& builder);
    void StartTutorial(Action<> onDone);
    void Release();
    EBuildingBuilderTutorialState State() const { return state; }

private:
    void ProcessTutorial(SInt2 position);
    void ChangeState(EBuildingBuilderTutorialState newState);

    Ref<GameObject> tutorialObject;
    Ref<CBuildingBuilder> buildingBuilder;
    Action<> onComplete;
    CInputLock inputLock{"BuildingBuilderTutorial"};
    EBuildingBuilderTutorialState state = EBuildingBuilderTutorialState::None;
};

} // namespace tramvik
