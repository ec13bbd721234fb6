/*
 * Carries out requests to go somewhere, one at a time. DoAction logs and forwards a request,
 * ProcessAction looks up its handler by type, locks input and starts it, and the handler reports
 * through HandleSpecialActionResult, which unlocks. Slow steps run as guarded routines, so an
 * exception, a start of loading or the connection screen also leads to RemoveInputLock. The
 * isProcessingAction flag ties these paths together: while raised it turns away new requests, and
 * it tells the event handlers whether there is a lock to undo.
 */
#include "navigation/GoToController.h"

#include "art/sounds/AudioSound.h"
#include "city/GameModeControllerCity.h"
#include "city/input/CityCollisionDetection.h"
#include "city/waste/WasteSpawnerControllerMain.h"
#include "core/audio/AudioController.h"
#include "core/camera/Movement.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/scenes/SceneManager.h"
#include "core/screens/UiLoadingScreen.h"
#include "engine/logging/Debug.h"
#include "navigation/handlers/GoToHandlerBase.h"
#include "platform/di/Container.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "services/analytics/Analytics.h"
#include "services/crash/FirebaseCrashlytics.h"
#include "ui/ads/AdsAccessibilityManager.h"
#include "ui/ads/SpeedUpAccessibilityManager.h"
#include "ui/goto/GoToPasses.h"
#include "ui/goto/GoToRequests.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/tags/UiNameTagManagerCity.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "world/GameModeControllerWorld.h"

namespace tramvik {

namespace {

/// A challenge only passes the player on, and the request that follows is the one worth logging.
bool IsWorthLogging(const CGoToDataBase& data) {
    if (const auto* pass = dynamic_cast<const CGoToTransportPass*>(&data)) {
        // A transport pass is left out only for the challenge flag; its other flags are logged.
        return pass->Flag != ETransportPassFlag::CompleteChallenge;
    }
    return !dynamic_cast<const CGoToChallenges*>(&data);
}

void LogGoTo(const CGoToDataBase& data, const std::string& source) {
    // The crash log takes a request without a source as N/A, but analytics is told only of those
    // with one.
    CFirebaseCrashlytics::Log(
        Format("{0}|{1}: {2}", source.empty() ? "N/A" : source, data.GetGoToName(), data.GetData()));
    if (!source.empty()) {
        CAnalytics::MovePlayerTo(source, data.GetGoToName());
    }
}

/// Null in the modes that have no map.
CMovement* ActiveMapCamera(const CGameModeManager& modes) {
    CGameModeControllerBase* active = modes.ActiveGameModeController();
    if (const auto* world = dynamic_cast<CGameModeControllerWorld*>(active)) {
        return world->CameraMovement.Get();
    }
    const auto* city = dynamic_cast<CGameModeControllerCity*>(active);
    return city ? city->CameraMovement.Get() : nullptr;
}

} // namespace

void CGoToController::Construct(Container& container) {
    GameModeManager = container.Resolve<CGameModeManager>();
    MainMenu = container.Resolve<CMainMenu>();
    MenuManagerGlobal = container.Resolve<CMenuManagerGlobal>();
    PulseController = container.Resolve<CPulseController>();
    HintArrowController = container.Resolve<CHintArrowController>();
    WasteDumpsController = container.Resolve<CWasteSpawnerControllerMain>();
    AdsAccessibilityManager = container.Resolve<CAdsAccessibilityManager>();
    SpeedUpAccessibilityManager = container.Resolve<CSpeedUpAccessibilityManager>();
    PlayerDataManagerFacade = container.Resolve<CPlayerDataManagerFacade>();
}

void CGoToController::Initialize() {
    GameModeManager->OnGameModeChange += Bind(this, &CGoToController::HandleInputLocks);
    CBaseGame::Instance().LoadingScreen->OnLoadingStart += Bind(this, &CGoToController::DropRequest);
    CBaseGame::Instance().SceneManager->OnLoadConnectionScreen += Bind(this, &CGoToController::DropRequest);
    InitHandlers();
}

void CGoToController::Dispose() {
    GameModeManager->OnGameModeChange -= Bind(this, &CGoToController::HandleInputLocks);
}

void CGoToController::DoAction(const GoToDataPtr& data, const std::optional<CGoToSource>& dataSource) {
    if (isProcessingAction) {
        return;
    }
    if (IsWorthLogging(*data)) {
        LogGoTo(*data, dataSource ? dataSource->GetSource() : "");
    }
    ProcessAction(data);
}

void CGoToController::ProcessAction(const GoToDataPtr& data) {
    const CGoToDataBase& request = *data;
    // typeid on the reference gives the request's runtime type, and the match is exact: a class
    // derived from a registered request needs its own entry.
    const auto handler = handlers.find(typeid(request));
    if (handler == handlers.end()) {
        CDebug::LogError(Format("Nothing handles a request to go to {0}", request.GetGoToName()));
        return;
    }

    // Locked before the handler runs, because it may report at once from inside ProcessAction, and
    // a lock added afterwards would stay on.
    AddInputLock();
    const auto onComplete = Bind(this, &CGoToController::HandleSpecialActionResult);
    if (!RunGuarded([&] { handler->second->ProcessAction(data, onComplete); })) {
        // A handler that failed here may not report, so the lock is lifted in its place.
        RemoveInputLock(false);
    }
}

void CGoToController::ExecuteRoutine(Routine routine) {
    StartRoutine(Guard(std::move(routine)));
}

Routine CGoToController::Guard(Routine routine) {
    // RunGuarded in ProcessAction is over by the time a later step throws, so the routine carries
    // its own catch to keep input from staying locked.
    try {
        co_await std::move(routine);
    } catch (...) {
        Log::CurrentException();
        RemoveInputLock(false);
    }
}

void CGoToController::HandleSpecialActionResult(EGoToActionSpecialResult result) {
    // Results other than these two make no sound here.
    if (result == EGoToActionSpecialResult::None) {
        PlaySound(EAudioSound::GoToButton);
    } else if (result == EGoToActionSpecialResult::SimpleTooltipShow) {
        PlaySound(EAudioSound::ButtonDecline);
    }
    RemoveInputLock(result == EGoToActionSpecialResult::GameModeChanged);
}

void CGoToController::AddInputLock() {
    isProcessingAction = true;
    MainMenu->InputBlocker->AddLock(inputLock);
    if (CMovement* camera = ActiveMapCamera(*GameModeManager)) {
        camera->AddInputLock(inputLock);
    }
    if (GameModeManager->ActiveGameMode() == EGameMode::City) {
        SetCityTapsLocked(true);
    }
}

void CGoToController::RemoveInputLock(bool isGameModeChanged) {
    // Across a change of mode the screen stays blocked, until the request has been carried out in the new one.
    if (!isGameModeChanged) {
        MainMenu->InputBlocker->RemoveLock(inputLock);
    }
    if (CMovement* camera = ActiveMapCamera(*GameModeManager)) {
        camera->RemoveInputLock(inputLock);
    }
    if (GameModeManager->ActiveGameMode() == EGameMode::City) {
        SetCityTapsLocked(false);
    }
    // Cleared even when the mode has changed, so that DoAction accepts the follow-up request; the
    // screen lock kept above goes when a later call passes false.
    isProcessingAction = false;
}

void CGoToController::SetCityTapsLocked(bool locked) {
    const auto* city = GameModeManager->TryGetGameModeController<CGameModeControllerCity>(EGameMode::City);
    if (!city) {
        return;
    }
    // Resolved from the city's own scene on each call, so the lock lands on the city that exists
    // now.
    auto& clicks = Container::Of(city->Object().GetScene())->Resolve<CCityCollisionDetection>();
    if (locked) {
        clicks.AddInputLock(inputLock);
        city->NameTagManager->AddInputLock(inputLock);
    } else {
        clicks.RemoveInputLock(inputLock);
        city->NameTagManager->RemoveInputLock(inputLock);
    }
}

void CGoToController::HandleInputLocks() {
    // On leaving the city in mid-request its taps are freed here, since RemoveInputLock tests the
    // active mode and would skip them once another is active.
    if (isProcessingAction && GameModeManager->LastGameMode() == EGameMode::City) {
        SetCityTapsLocked(false);
    }
}

void CGoToController::DropRequest() {
    // Its steps would look for a map that is put away, as when a late answer brings a crate or the game loads anew.
    StopAllRoutines();
    // Stopped routines no longer report, so the lock is undone here; with no request running the
    // locks are left alone.
    if (isProcessingAction) {
        RemoveInputLock(false);
    }
}

} // namespace tramvik
