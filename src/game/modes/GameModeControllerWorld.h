#pragma once

#include "engine/events/Event.h"
#include "game/modes/GameModeControllerBase.h"
#include "ui/input/InputLock.h"

namespace tramvik {

class CUiNameTagManagerWorld;
class CCameraController;
class CMenuManagerWorld;
class CMovement;
class Container;

enum class ECurrentWorldAction { None, MovingToDifferentWorldBuilding };

/// Runs the world map while it is the active mode.
class CGameModeControllerWorld final : public CGameModeControllerBase {
public:
    /// From leaving the world until entering it again.
    static bool WorldSceneClosing();

    void Construct(Container& container);
    void Initialize() override;

    EGameMode GameMode() const override { return EGameMode::World; }
    void OnGameModeEnabled(const GameModeDataPtr& data) override;
    void OnGameModeEnabledLate(const GameModeDataPtr& data) override;
    void OnGameModeDisabled() override;

    void AddWorldInputLock();
    /// Does nothing during a world action, so that the menus which close on the way leave the lock in place.
    void RemoveWorldInputLock();
    ECurrentWorldAction CurrentWorldAction() const { return currentWorldAction; }
    void SetCurrentWorldAction(ECurrentWorldAction action) { currentWorldAction = action; }
    void ClearCurrentWorldAction() { currentWorldAction = ECurrentWorldAction::None; }

    Ref<CMenuManagerWorld> MenuManagerWorld;
    Ref<CMovement> CameraMovement;
    Ref<CUiNameTagManagerWorld> NameTagManager;

    CEvent<> OnGameModeEnabledEarlyEvent;
    CEvent<> OnGameModeEnabledLateEvent;
    CEvent<> OnGameModeDisabledEvent;

private:
    Ref<CCameraController> cameraController;
    CInputLock inputLock{"GameModeWorld"};
    ECurrentWorldAction currentWorldAction = ECurrentWorldAction::None;
};

} // namespace tramvik
