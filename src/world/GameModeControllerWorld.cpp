/*
 * Starts and stops the world map's managers as the game enters and leaves that mode. `Construct`
 * fills the references that `Initialize` needs to set the managers up; a visit then runs through
 * `OnGameModeEnabled`, `OnGameModeEnabledLate` and `OnGameModeDisabled`, with an event at each
 * stage for others to join. A static flag tells whether the world has been left and not yet
 * entered again.
 */
#include "world/GameModeControllerWorld.h"

#include "core/audio/AudioWorldAmbient.h"
#include "core/camera/CameraController.h"
#include "core/camera/Movement.h"
#include "core/modes/GameModeManager.h"
#include "platform/base/ProcessState.h"
#include "platform/di/Container.h"
#include "platform/scene/GameObject.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/tags/UiNameTagManagerWorld.h"
#include "world/regions/BuildingManagerWorld.h"
#include "world/regions/ContinentManager.h"
#include "world/regions/ContractsPositionsManager.h"
#include "world/regions/DynamicPropsMovementController.h"
#include "world/regions/JumpToWorldController.h"
#include "world/regions/WorldCollisionDetection.h"
#include "world/regions/WorldContractNameTagManager.h"

namespace tramvik {

namespace {

// Being static, the flag outlives a controller, so the hook below puts it back to false. It is
// also false before the first visit, not just during one.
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
    ContinentManager = container.Resolve<CContinentManager>();
    BuildingsManager = container.Resolve<CBuildingManagerWorld>();
    ContractsPositionsManager = container.Resolve<CContractsPositionsManager>();
    ContractNameTagManager = container.Resolve<CWorldContractNameTagManager>();
    CollisionDetection = container.Resolve<CWorldCollisionDetection>();
    jumpToWorldController = container.Resolve<CJumpToWorldController>();
    dynamicProps = container.Resolve<CDynamicPropsMovementController>();
    cameraController = container.Resolve<CCameraController>();
}

void CGameModeControllerWorld::Initialize() {
    LogInitialization("Init Start");

    ContractsPositionsManager->Init();
    MenuManagerWorld->Init();
    NameTagManager->Init();
    ContractNameTagManager->Init();
    dynamicProps->Init();
    jumpToWorldController->Init(*this);

    Object().Add<CAudioWorldAmbient>().Init(*cameraController, *GameModeManager);
    // The base comes last, when the managers above have been set up.
    CGameModeControllerBase::Initialize();
    LogInitialization("Init Done");
}

void CGameModeControllerWorld::OnGameModeEnabled(const GameModeDataPtr& data) {
    CGameModeControllerBase::OnGameModeEnabled(data);

    ContinentManager->EnableContinent(CGameModeDataWorld::ContinentOf(data));
    // On a return to the world, listeners of the early event find the continent enabled but
    // `WorldSceneClosing()` still true; it turns false just before the name tags are spawned.
    OnGameModeEnabledEarlyEvent.Invoke();
    worldSceneClosing = false;

    BuildingsManager->SpawnNameTags();
    dynamicProps->CalculateThePositions();
    ContractNameTagManager->SpawnNameTags();
    // A null `data` is accepted here and leaves the camera without a given position.
    CameraMovement->OnGameModeEnabled(data ? data->CameraWorldPosition : std::nullopt);
}

void CGameModeControllerWorld::OnGameModeEnabledLate(const GameModeDataPtr& data) {
    OnGameModeEnabledLateEvent.Invoke();
    CameraMovement->EnableMovement();
    jumpToWorldController->HandleGoTo(data);
}

void CGameModeControllerWorld::OnGameModeDisabled() {
    OnGameModeDisabledEvent.Invoke();
    CGameModeControllerBase::OnGameModeDisabled();
    NameTagManager->ReleaseNameTags();
    // The place of this line splits the shutdown: the event, the base and the name tag release
    // still see the flag as false, while the contract tags, the buildings, the continent and the
    // camera shut down with it true.
    worldSceneClosing = true;

    ContractNameTagManager->OnWorldGameModeDisabled();
    BuildingsManager->OnWorldGameModeDisabled();
    ContinentManager->DisableContinent();

    CameraMovement->OnGameModeDisabled();
}

// Each of the three takes the lock for itself, so `RemoveWorldInputLock` must name the same three;
// one left out there would keep its lock.
void CGameModeControllerWorld::AddWorldInputLock(const CInputLock& lock) {
    CollisionDetection->AddInputLock(lock);
    CameraMovement->AddInputLock(lock);
    NameTagManager->AddInputLock(lock);
}

void CGameModeControllerWorld::RemoveWorldInputLock(const CInputLock& lock) {
    CollisionDetection->RemoveInputLock(lock);
    CameraMovement->RemoveInputLock(lock);
    NameTagManager->RemoveInputLock(lock);
}

} // namespace tramvik
