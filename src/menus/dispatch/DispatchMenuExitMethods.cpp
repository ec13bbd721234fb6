#include "menus/dispatch/DispatchMenuExitMethods.h"

#include "core/camera/CameraController.h"
#include "engine/input/InputController.h"
#include "engine/input/SwipeController.h"
#include "engine/menus/MenuBase.h"
#include "menus/dispatch/DispatchMenuBase.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Routine.h"
#include "platform/scene/Time.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

CDispatchMenuExitMethods::CDispatchMenuExitMethods(CDispatchMenuBaseBase& menu) : parentMenu(menu) {}

void CDispatchMenuExitMethods::Construct(CInputController& input, CSwipeController& swipes, CCameraController& camera) {
    cameraController = camera;
    input.AddKeyListener(EInputKey::LeftMouseButton, Bind(this, &CDispatchMenuExitMethods::ExitMenuOnClick));
    swipes.OnSwipe.AddListener(Bind(this, &CDispatchMenuExitMethods::ExitMenuOnSwipe));
}

bool CDispatchMenuExitMethods::CanExit() const {
    return IsEnabled() && parentMenu->MenuState() == EMenuState::Opened && parentMenu->CanBeClosedByEscape() &&
           !parentMenu->MenuManagerGlobal->IsActive();
}

void CDispatchMenuExitMethods::ExitMenuOnSwipe(Vec2 start, Vec2 /*end*/) {
    if (!CanExit()) {
        return;
    }
    if (parentMenu->MovableHolder().ContainsScreenPoint(start)) {
        canMenuBeClosedAfterClickOrSwipe = false;
        vetoFrame = Time::FrameCount();
    } else {
        TryExitMenu();
    }
}

void CDispatchMenuExitMethods::ExitMenuOnClick(EInputKeyState state) {
    if (!IsEnabled() || !Object().IsActiveInHierarchy()) {
        return;
    }
    StopRoutine(dragRoutine);
    if (parentMenu->MenuState() != EMenuState::Opened || cameraController->IsPointerOverUi()) {
        return;
    }
    if (state != EInputKeyState::Up) {
        dragRoutine = StartRoutine(TryCloseMenuOnDragging());
    } else if (CanExit() && vetoFrame != Time::FrameCount()) {
        TryExitMenu();
    }
}

Routine CDispatchMenuExitMethods::TryCloseMenuOnDragging() {
    constexpr float DragThreshold = 0.2f;
    co_await WaitSeconds(DragThreshold);
    TryExitMenu();
}

void CDispatchMenuExitMethods::TryExitMenu() {
    canMenuBeClosedAfterClickOrSwipe = true;
    if (!exitRoutine.IsRunning()) {
        exitRoutine = StartRoutine(TryOpenMaterialMenu());
    }
}

Routine CDispatchMenuExitMethods::TryOpenMaterialMenu() {
    // A swipe that began on the sheet may still object to the release that ended it.
    co_await WaitFrame();
    if (canMenuBeClosedAfterClickOrSwipe && IsEnabled() && parentMenu->CanBeClosedByEscape()) {
        parentMenu->OpenMaterialMenu();
    }
}

} // namespace tramvik
