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

    /// Keeps the player from moving the map, and from tapping what stands on it, until the last lock has gone.
    void AddWorldInputLock(const CInputLock& lock);
    void RemoveWorldInputLock(const CInputLock& lock);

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
};

} // namespace tramvik
