#include "navigation/handlers/GoToHandlerWasteObjects.h"

#include "city/GameModeControllerCity.h"
#include "city/waste/WasteDumpNameTagManagerBase.h"
#include "city/waste/WasteObjectBase.h"
#include "city/waste/WasteSpawnerControllerMain.h"
#include "core/camera/Movement.h"
#include "engine/logging/Debug.h"
#include "navigation/GoToController.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/waste/PlayerDataWasteContainersManager.h"
#include "playerdata/waste/PlayerDataWasteDumpsManager.h"
#include "ui/goto/CameraMovementHelper.h"
#include "ui/tags/UiNameTagManagerCity.h"
#include "ui/tags/UiNameTagManagerWorld.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "world/GameModeControllerWorld.h"
#include "world/regions/ContinentManager.h"

namespace tramvik {

void CGoToHandlerWasteObjects::Process(const RequestPtr& request) {
    // After this many, finding the dumps is the player's own job.
    constexpr int GuidedWasteDumps = 5;
    const bool isDump = request->FindWasteDump;
    if (isDump && Player().WasteDumps->GetRewardsClaimed() >= GuidedWasteDumps) {
        Refuse("GoTo.WasteDump.FindWasteDump");
        return;
    }
    if ((isDump ? Player().WasteDumps->ActiveWasteDumps : Player().WasteContainers->ContainersActive) == 0) {
        RefuseAsNoneActive(*request);
        return;
    }

    const CWasteSpawnerControllerMain& waste = *goToController->WasteDumpsController;
    const bool inWorld = IsGameModeActive(EGameMode::World);
    const bool cityHasOne = waste.GetObjects(EGameMode::City, EContinent::None, isDump) > 0;
    if (inWorld ? waste.GetObjects(EGameMode::World, ActiveContinent(), isDump) > 0
                : cityHasOne || !IsGameModeActive(EGameMode::City)) {
        CloseAllMenus();
        ExecuteRoutine(OnGoToWasteObject(request));
    } else if (cityHasOne) {
        KillAllMenus();
        SwitchGameMode(EGameMode::City, request);
    } else {
        SwitchToWorldObject(request);
    }
}

void CGoToHandlerWasteObjects::SwitchToWorldObject(const RequestPtr& request) {
    const auto found = goToController->WasteDumpsController->TryGetActiveWasteObjectPosition(request->FindWasteDump,
                                                                                             true, EContinent::None);
    if (!found || (IsGameModeActive(EGameMode::World) && found->Continent == ActiveContinent())) {
        RefuseAsNoneActive(*request);
        return;
    }
    KillAllMenus();
    SwitchGameMode(EGameMode::World, request, std::make_shared<CGameModeDataWorld>()->SetContinent(found->Continent));
}

Routine CGoToHandlerWasteObjects::OnGoToWasteObject(RequestPtr request) {
    co_await WaitSeconds(CCameraMovementHelper::MenusCloseTime);
    const bool inWorld = IsGameModeActive(EGameMode::World);
    if (!inWorld && !IsGameModeActive(EGameMode::City)) {
        InvokeOnCompleteAction();
        CDebug::LogError("Waste objects can only be found in the city and in the world");
        co_return;
    }

    const auto found = goToController->WasteDumpsController->TryGetActiveWasteObjectPosition(
        request->FindWasteDump, inWorld, inWorld ? ActiveContinent() : EContinent::None);
    if (inWorld && found && found->Continent != ActiveContinent()) {
        SwitchToWorldObject(request);
        co_return;
    }
    if (!found || !found->WasteObject) {
        RefuseAsNoneActive(*request);
        co_return;
    }

    const CGameModeControllerWorld* world = inWorld ? TryGetWorldModeController() : nullptr;
    const Ref<IWasteTagHandler> tags =
        world ? world->NameTagManager->WasteDumpNameTagManager : City().NameTagManager->WasteDumpNameTagManager;
    if (RectTransform* tag = tags.As<CWasteDumpNameTagManagerBase>()->GetNameTagRectTransform(*found->WasteObject)) {
        goToController->HintArrowController->ShowAt(*tag, EArrowDirection::Down, 70);
    }
    CMovement& camera = world ? *world->CameraMovement : *City().CameraMovement;
    camera.MoveToWorldPosition(found->WasteObject->GetTransform().Position());
    camera.UpdateZoomInBoundingBox(0);
    co_await WaitSeconds(0.6f);
    InvokeOnCompleteAction();
}

void CGoToHandlerWasteObjects::RefuseAsNoneActive(const CGoToWasteObject& request) {
    Refuse(request.FindWasteDump ? "GoTo.WasteDump.NoWasteDumpAvailable" : "GoTo.WasteDump.NoContainerAvailable");
}

EContinent CGoToHandlerWasteObjects::ActiveContinent() const {
    return TryGetWorldModeController()->ContinentManager->ActiveContinent();
}

} // namespace tramvik
