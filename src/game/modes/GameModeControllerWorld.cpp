#include "game/modes/GameModeControllerWorld.h"

#include "game/audio/AudioWorldAmbient.h"
#include "game/camera/CameraController.h"
#include "game/camera/Movement.h"
#include "game/modes/GameModeManager.h"
#include "platform/base/ProcessState.h"
#include "platform/di/Container.h"
#include "platform/scene/GameObject.h"
#include "ui/managers/MenuManagerWorld.h"

namespace tramvik {

namespace {

bool worldSceneClosing = false;
const ResetHook resetWorldSceneClosing([] { worldSceneClosing = false; });

} // namespace

bool CGameModeControllerWorld::WorldSceneClosing() {
    return worldSceneClosing;
}

void CGameModeControllerWorld::Construct(Container& container) {
    MenuManagerWorld = container.Resolve<CMenuManagerWorld>();
    CameraMovement = container.Resolve<CMovement>();
    cameraController = container.Resolve<CCameraController>();
}

void CGameModeControllerWorld::Initialize() {
    LogInitialization("Init Start");

    // TODO(CContractsPositionsManager): Init.

    MenuManagerWorld->Init();

    // TODO(CUiNameTagManagerWorld): Init of the name tags, the contract name tags and the dynamic props.

    // TODO(CJumpToWorldController): add it to this object, and give it this controller.

    Object().Add<CAudioWorldAmbient>().Init(*cameraController, *GameModeManager);
    CGameModeControllerBase::Initialize();
    LogInitialization("Init Done");
}

void CGameModeControllerWorld::OnGameModeEnabled(const GameModeDataPtr& data) {
    CGameModeControllerBase::OnGameModeEnabled(data);

    // TODO(CContinentManager): EnableContinent(CGameModeDataWorld::ContinentOf(data)).

    OnGameModeEnabledEarlyEvent.Invoke();
    worldSceneClosing = false;

    // TODO(CUiNameTagManagerWorld): spawn the buildings' name tags, place the dynamic props, spawn the contracts' tags.

    CameraMovement->OnGameModeEnabled(data ? data->CameraWorldPosition : std::nullopt);
}

void CGameModeControllerWorld::OnGameModeEnabledLate(const GameModeDataPtr& /*data*/) {
    OnGameModeEnabledLateEvent.Invoke();
    CameraMovement->EnableMovement();

    // TODO(CJumpToWorldController): HandleGoTo(data).
}

void CGameModeControllerWorld::OnGameModeDisabled() {
    OnGameModeDisabledEvent.Invoke();
    CGameModeControllerBase::OnGameModeDisabled();
    worldSceneClosing = true;

    // TODO(CContinentManager): release the name tags, OnWorldGameModeDisabled of the contracts' tags, DisableContinent.
}

void CGameModeControllerWorld::AddWorldInputLock() {
    // TODO(CWorldCollisionDetection): lock it and the name tags too, here and below.
    CameraMovement->AddInputLock(inputLock);
}

void CGameModeControllerWorld::RemoveWorldInputLock() {
    if (currentWorldAction == ECurrentWorldAction::None) {
        CameraMovement->RemoveInputLock(inputLock);
    }
}

} // namespace tramvik
