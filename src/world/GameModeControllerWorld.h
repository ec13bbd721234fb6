#pragma once

#include "core/input/InputLock.h"
#include "core/modes/GameModeControllerBase.h"
#include "engine/events/Event.h"

namespace tramvik {

class CUiNameTagManagerWorld;
class CBuildingManagerWorld;
class CCameraController;
class CContinentManager;
class CContractsPositionsManager;
class CDynamicPropsMovementController;
class CJumpToWorldController;
class CMenuManagerWorld;
class CMovement;
class CWorldCollisionDetection;
class CWorldContractNameTagManager;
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
    Ref<CContinentManager> ContinentManager;
    Ref<CBuildingManagerWorld> BuildingsManager;
    Ref<CContractsPositionsManager> ContractsPositionsManager;
    Ref<CWorldContractNameTagManager> ContractNameTagManager;
    Ref<CWorldCollisionDetection> CollisionDetection;
    Ref<CJumpToWorldController> jumpToWorldController;

    CEvent<> OnGameModeEnabledEarlyEvent;
    CEvent<> OnGameModeEnabledLateEvent;
    CEvent<> OnGameModeDisabledEvent;

private:
    Ref<CCameraController> cameraController;
    Ref<CDynamicPropsMovementController> dynamicProps;
    CInputLock inputLock{"GameModeWorld"};
    ECurrentWorldAction currentWorldAction = ECurrentWorldAction::None;
};

} // namespace tramvik
