#pragma once

#include "engine/input/InputController.h"
#include "platform/scene/Component.h"
#include "platform/scene/Routine.h"

namespace tramvik {

class CCameraController;
class CDispatchMenuBaseBase;
class CInputController;
class CSwipeController;

/// While enabled, a tap, a held press or a swipe on the map leaves its dispatch menu.
class CDispatchMenuExitMethods final : public Component {
public:
    explicit CDispatchMenuExitMethods(CDispatchMenuBaseBase& menu);

    void Construct(CInputController& input, CSwipeController& swipes, CCameraController& camera);

private:
    bool CanExit() const;
    void ExitMenuOnSwipe(Vec2 start, Vec2 /*end*/);
    void ExitMenuOnClick(EInputKeyState state);
    Routine TryCloseMenuOnDragging();
    void TryExitMenu();
    Routine TryOpenMaterialMenu();

    Ref<CDispatchMenuBaseBase> parentMenu;
    Ref<CCameraController> cameraController;
    RoutineHandle exitRoutine;
    RoutineHandle dragRoutine;
    bool canMenuBeClosedAfterClickOrSwipe = false;
    /// The frame of the last swipe that began on the sheet.
    int vetoFrame = -1;
};

} // namespace tramvik
