#include "core/modes/GameModeManager.h"

#include "boot/SceneLoaderInitial.h"
#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/AssetsPool.h"
#include "core/modes/GameModeControllerBase.h"
#include "core/root/BaseGame.h"
#include "core/scenes/ConfigScene.h"
#include "core/scenes/LoadingProgressData.h"
#include "core/scenes/SceneManager.h"
#include "core/screens/UiLoadingScreen.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"
#include "platform/base/Log.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

namespace {

ETransportType TransportTypeOf(const GameModeDataPtr& data) {
    const auto* vehicle = dynamic_cast<const CGameModeDataVehicleLive*>(data.get());
    return vehicle ? CConfigStatic::Vehicles().GetTransportType(vehicle->VehicleId) : ETransportType::None;
}

} // namespace

void CGameModeManager::Construct(CAssetsPool& pool) {
    assetsPool = pool;
}

void CGameModeManager::Initialize() {
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::GameLoaded);
    const CBaseGame& game = CBaseGame::Instance();
    game.SceneManager->OnLoadingDone += Bind(this, &CGameModeManager::OnLoadingDone);
    game.SceneManager->OnSceneUnloadStart += Bind(this, &CGameModeManager::OnSceneUnload);
    game.SceneManager->OnLoadConnectionScreen += Bind(this, &CGameModeManager::OnLoadConnectionScreen);
    game.LoadingScreen->OnLoadingDone += Bind(this, &CGameModeManager::StartWaitingLoad);
}

void CGameModeManager::Dispose() {
    OnGameModeChange.RemoveAllListeners();
    lastGameMode = std::exchange(activeGameMode, EGameMode::None);
    activeGameModeData = nullptr;
    loadingRequestData = runningLoad = waitingLoad = std::nullopt;
    gameModeControllers.Clear();
}

void CGameModeManager::ConnectController(CGameModeControllerBase& controller) {
    if (FindController(controller.GameMode())) {
        throw Exception(Format("The game mode {0} already has a controller", controller.GameMode()));
    }
    gameModeControllers[controller.GameMode()] = controller;
}

void CGameModeManager::ReleaseController(CGameModeControllerBase* controller) {
    if (!controller || !FindController(controller->GameMode())) {
        return;
    }
    RunGuarded([&] { controller->OnGameModeDisabled(); });
    RunGuarded([&] { controller->OnGameModeDisabledLate(); });
    gameModeControllers.Remove(controller->GameMode());
}

CGameModeControllerBase* CGameModeManager::FindController(EGameMode gameMode) const {
    const auto* controller = gameModeControllers.Find(gameMode);
    return controller ? controller->Get() : nullptr;
}

std::vector<Ref<CGameModeControllerBase>> CGameModeManager::Controllers() const {
    std::vector<Ref<CGameModeControllerBase>> controllers;
    for (const auto& [gameMode, controller] : gameModeControllers) {
        controllers.push_back(controller);
    }
    return controllers;
}

void CGameModeManager::InvokeSignal(const IGameModeSignal& signal) {
    if (CGameModeControllerBase* controller = ActiveGameModeController()) {
        controller->OnSignalReceived(signal);
    }
}

void CGameModeManager::LoadGameMode(EGameMode gameMode, GameModeDataPtr data) {
    if (!CBaseGame::Instance().GetPlayerDataInternal()) {
        // The game is loading itself anew, and these scenes live on for a few frames only.
        return;
    }
    const CLoadingRequestData request{gameMode, std::move(data)};
    loadingRequestData = request;

    const bool repeatsRunningLoad =
        runningLoad && (areScenesLoading ? NeedsSameScenes(*runningLoad, request) : runningLoad->GameMode == gameMode);
    if (repeatsRunningLoad) {
        runningLoad = request;
        waitingLoad.reset();
    } else {
        waitingLoad = request;
        StartWaitingLoad();
    }
}

void CGameModeManager::LoadPreviousGameMode(GameModeDataPtr data) {
    if (const auto world = std::dynamic_pointer_cast<CGameModeDataWorld>(lastMap.GameModeData); world && !data) {
        data = std::make_shared<CGameModeDataWorld>()->SetContinent(world->Continent);
    }
    LoadGameMode(lastMap.GameMode, std::move(data));
}

bool CGameModeManager::NeedsSameScenes(const CLoadingRequestData& a, const CLoadingRequestData& b) {
    return a.GameMode == b.GameMode && TransportTypeOf(a.GameModeData) == TransportTypeOf(b.GameModeData) &&
           CGameModeDataWorld::ContinentOf(a.GameModeData) == CGameModeDataWorld::ContinentOf(b.GameModeData);
}

void CGameModeManager::StartWaitingLoad() {
    CUiLoadingScreen& screen = *CBaseGame::Instance().LoadingScreen;
    if (waitingLoad && !runningLoad && !screen.IsActive()) {
        runningLoad = std::exchange(waitingLoad, std::nullopt);
        screen.ShowLoadingScreen(Bind(this, &CGameModeManager::OnScreenCovered));
    }
}

void CGameModeManager::OnScreenCovered() {
    areScenesLoading = true;
    auto progress = std::make_shared<CLoadingProgressData>();
    if (!RunGuarded([&] { progress = LoadScenes(runningLoad.value()); })) {
        progress->LoadProcessFailed = true;
    }
    CBaseGame::Instance().LoadingScreen->SetData(progress);
    assetsPool->TryClearOldAssets();
}

std::shared_ptr<CLoadingProgressData> CGameModeManager::LoadScenes(CLoadingRequestData request) const {
    CSceneManager& scenes = *CBaseGame::Instance().SceneManager;
    const SSceneContent content = CSceneLoaderInitial::GetPlayerContent(*CBaseGame::Instance().GetPlayerDataInternal());
    switch (request.GameMode) {
    case EGameMode::City:
        return scenes.LoadCity(content);
    case EGameMode::World:
        return scenes.LoadContinent(CGameModeDataWorld::ContinentOf(request.GameModeData), content);
    case EGameMode::VehicleLive:
        return scenes.LoadVehicleLive(TransportTypeOf(request.GameModeData));
    case EGameMode::CrateOpening:
        return scenes.LoadCrateOpening(content);
    case EGameMode::BuildingLive:
        return scenes.LoadBuildingLive();
    default:
        throw Exception(Format("The game mode {0} has no scene", request.GameMode));
    }
}

void CGameModeManager::OnLoadingDone(EGameMode gameMode, EContinent continent) {
    // The first load of a connection is not one of ours.
    CLoadingRequestData request = runningLoad.value_or(CLoadingRequestData{
        gameMode,
        gameMode == EGameMode::World ? std::make_shared<CGameModeDataWorld>()->SetContinent(continent) : nullptr});
    if (waitingLoad && NeedsSameScenes(*waitingLoad, request)) {
        request = *std::exchange(waitingLoad, std::nullopt);
    }
    if (!loadingRequestData) {
        loadingRequestData = request;
    }
    runningLoad.reset();
    areScenesLoading = false;
    SwitchTo(request);
}

void CGameModeManager::SwitchTo(const CLoadingRequestData& request) {
    if (CGameModeControllerBase* leaving = ActiveGameModeController()) {
        leaving->OnGameModeDisabled();
        leaving->OnGameModeDisabledLate();
    }
    if (Contains(MainGameModes, activeGameMode)) {
        lastMap = {activeGameMode, activeGameModeData};
    }
    lastGameMode = std::exchange(activeGameMode, request.GameMode);
    activeGameModeData = request.GameModeData;

    CGameModeControllerBase* entering = ActiveGameModeController();
    if (!entering) {
        throw Exception(Format("The scenes of the game mode {0} could not be set up", activeGameMode));
    }
    entering->OnGameModeEnabled(request.GameModeData);
    entering->OnGameModeEnabledLate(request.GameModeData);
    for (const auto& controller : Controllers()) {
        controller->OnGameModeChanged(request.GameMode);
    }
    OnGameModeChange.Invoke(request.GameMode);
}

void CGameModeManager::OnSceneUnload(ESceneId sceneId) {
    for (const auto& controller : Controllers()) {
        if (HasAnyFlag(controller->GameMode(), CConfigScene::Get(sceneId).gameMode)) {
            controller->Release();
        }
    }
}

void CGameModeManager::OnLoadConnectionScreen() {
    for (const auto& controller : Controllers()) {
        ReleaseController(controller.Get());
    }
}

} // namespace tramvik
