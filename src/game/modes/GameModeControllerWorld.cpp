#include "game/modes/GameModeControllerWorld.h"

#include "game/audio/AudioWorldAmbient.h"
#include "game/camera/CameraController.h"
#include "game/camera/Movement.h"
#include "game/modes/GameModeManager.h"
#include "platform/base/ProcessState.h"
#include "platform/di/Container.h"
#include "platform/scene/GameObject.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/nametags/UiNameTagManagerWorld.h"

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
    NameTagManager = container.Resolve<CUiNameTagManagerWorld>();
    CameraMovement = container.Resolve<CMovement>();
    cameraController = container.Resolve<CCameraController>();
}

void CGameModeControllerWorld::Initialize() {
    LogInitialization("Init Start");

    // TODO(CContractsPositionsManager): Init.

    MenuManagerWorld->Init();
    NameTagManager->Init();

    // TODO(CWorldContractNameTagManager): Init of the contract name tags and the dynamic props.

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

    // TODO(CBuildingManagerWorld): spawn the buildings' name tags, place the dynamic props, spawn the contracts' tags.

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
    NameTagManager->ReleaseNameTags();
    worldSceneClosing = true;

    // TODO(CContinentManager): OnWorldGameModeDisabled of the contracts' tags, DisableContinent.
}

void CGameModeControllerWorld::AddWorldInputLock() {
    // TODO(CWorldCollisionDetection): lock it too, here and below.
    CameraMovement->AddInputLock(inputLock);
    NameTagManager->AddInputLock(inputLock);
}

void CGameModeControllerWorld::RemoveWorldInputLock() {
    if (currentWorldAction == ECurrentWorldAction::None) {
        CameraMovement->RemoveInputLock(inputLock);
        NameTagManager->RemoveInputLock(inputLock);
    }
}

} // namespace tramvik
