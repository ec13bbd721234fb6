#include "core/scenes/SceneManager.h"

#include "boot/SceneLoaderInitial.h"
#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"
#include "core/assets/BundleManager.h"
#include "core/root/BaseGame.h"
#include "core/scenes/ConfigScene.h"
#include "core/scenes/LoadingProgressData.h"
#include "core/screens/ConnectionScreen.h"
#include "engine/app/ExitAppBehaviour.h"
#include "engine/bundles/BundleRequest.h"
#include "platform/base/DeviceClock.h"
#include "platform/base/Lists.h"
#include "platform/base/OrderedSet.h"
#include "platform/os/Memory.h"
#include "platform/render/SpriteAtlas.h"
#include "platform/text/Emoji.h"
#include "services/analytics/Analytics.h"
#include "services/crash/FirebaseCrashlytics.h"

namespace tramvik {

namespace {

constexpr int SceneBundleAttempts = 2;

/// The live views are built anew each time; every other scene is only put away.
bool IsPersistentScene(ESceneId id) {
    return !HasAnyFlag(CConfigScene::Get(id).gameMode, EGameMode::VehicleLive | EGameMode::BuildingLive);
}

float SecondsSince(TimeSpan start) {
    return static_cast<float>((DeviceClock::Uptime() - start).TotalSeconds());
}

std::vector<int> BundlesOf(const SSceneContent& content, const std::vector<ERegion>& regions) {
    return CBundleManager::GetAssociatedBundleIds(regions, content.LiveEvents, content.Vehicles, content.Buildings);
}

std::vector<int> BundlesOf(const SSceneContent& content) {
    return BundlesOf(content, CConfigStatic::Regions().GetPlayerAvailableRegions(content.PlayerLevel));
}

} // namespace

void CSceneManager::LoadBaseScene() {
    CSceneLoaderInitial::LoadMainScene(*this);
}

CSceneManager::Progress CSceneManager::LoadCity(const SSceneContent& content) {
    return StartLoad(PlanLoad(EGameMode::City, {ESceneId::Base, ESceneId::City}, BundlesOf(content)));
}

CSceneManager::Progress CSceneManager::LoadContinent(EContinent continent, const SSceneContent& content) {
    const std::vector<ERegion> regions =
        CConfigStatic::Regions().GetPlayerAvailableRegions(content.PlayerLevel, continent);
    std::vector<ESceneId> scenes{ESceneId::Base, ESceneId::World, CConfigScene::OfContinent(continent)};
    for (const ERegion region : regions) {
        scenes.push_back(CConfigScene::OfRegion(region));
    }
    SLoad load = PlanLoad(EGameMode::World, std::move(scenes), BundlesOf(content, regions));
    load.continent = continent;
    return StartLoad(std::move(load));
}

CSceneManager::Progress CSceneManager::LoadCrateOpening(const SSceneContent& content) {
    return StartLoad(PlanLoad(EGameMode::CrateOpening, {ESceneId::Base, ESceneId::CrateOpening}, BundlesOf(content)));
}

CSceneManager::Progress CSceneManager::LoadVehicleLive(ETransportType vehicleType) {
    return StartLoad(PlanLoad(EGameMode::VehicleLive, {ESceneId::VehicleLiveBase, GetVehicleLiveScene(vehicleType)}));
}

CSceneManager::Progress CSceneManager::LoadBuildingLive() {
    return StartLoad(PlanLoad(EGameMode::BuildingLive, {ESceneId::BuildingLive}));
}

ESceneId CSceneManager::GetVehicleLiveScene(ETransportType vehicleType) {
    const ESceneId scene = CConfigScene::OfVehicles(vehicleType);
    if (scene == ESceneId::None) {
        throw Exception(Format("No scene shows vehicles of type {0}", vehicleType));
    }
    return scene;
}

bool CSceneManager::IsSceneLoaded(ESceneId id) const {
    return loadedScenes.Contains(id);
}

bool CSceneManager::IsRegionLoaded(ERegion region) const {
    return IsSceneLoaded(CConfigScene::OfRegion(region));
}

CSceneManager::SLoad CSceneManager::PlanLoad(EGameMode mode, std::vector<ESceneId> scenes,
                                             const std::vector<int>& contentBundles) {
    OrderedSet<int> bundles;
    bundles.AddRange(CBundleManager::BaseBundles);
    for (const ESceneId id : scenes) {
        bundles.Add(ToUnderlying(CConfigScene::Get(id).sceneBundle));
    }
    bundles.AddRange(contentBundles);
    return {.mode = mode, .scenes = std::move(scenes), .bundles = bundles.ToVector()};
}

CSceneManager::Progress CSceneManager::StartLoad(SLoad load) {
    auto progress = std::make_shared<CLoadingProgressData>();
    StopRoutine(handleLoadRoutine);
    handleLoadRoutine = StartRoutine(HandleLoad(std::move(load), progress));
    return progress;
}

Routine CSceneManager::HandleLoad(SLoad load, Progress progress) {
    CFirebaseCrashlytics::Log("Load scenes - " + Join(",", load.scenes));
    const TimeSpan start = DeviceClock::Uptime();
    float bundleSeconds = 0;
    try {
        SetActiveGameMode(currentGameMode, EContinent::None, false);
        currentGameMode = load.mode;
        OnLoadingStart.Invoke(load.mode);

        const int megabytes = static_cast<int>(CBundleManager::Instance().GetBundleSizeExceptLoadedInMb(load.bundles));
        if (!CBaseGame::Instance().CheckDiskSpace(megabytes, &CBaseGameErrorManager::RestartGame)) {
            // Not marked as failed: the loading screen would put its own dialog in place of the one about the disk.
            co_return;
        }
        co_await LoadBundles(load.bundles, progress);
        bundleSeconds = SecondsSince(start);
        if (!progress->LoadProcessFailed) {
            co_await SwapScenes(load, progress);
        }
        if (progress->LoadProcessFailed) {
            co_return;
        }

        co_await WaitEndOfFrame();
        UnloadUnusedAssets();
        Emoji::Atlas().ReservePage();
        OnLoadingDone.Invoke(load.mode, load.continent);
    } catch (...) {
        progress->LoadProcessFailed = true;
        throw;
    }
    co_await WaitEndOfFrame();
    progress->OnLoadingDoneFired = true;
    ReportLoadingTime(load, bundleSeconds, SecondsSince(start) - bundleSeconds);
}

Routine CSceneManager::LoadBundles(std::vector<int> bundles, Progress progress) {
    for (int attempt = 0; attempt < SceneBundleAttempts && !progress->BundleUnpackSuccess; ++attempt) {
        const auto request = progress->BundleLoadProgress = CBundleManager::Instance().LoadBundles(bundles);
        progress->BundleDownloadSuccess = false;
        co_await WaitWhile([&] { return request->IsProcessing(); });
        if (request->Failed()) {
            continue;
        }

        progress->BundleDownloadSuccess = true;
        request->UnpackBundlesNonBlocking();
        co_await WaitWhile([&] { return request->IsProcessing(); });
        progress->BundleUnpackSuccess = !request->Failed();
        if (request->Failed()) {
            request->Abort();
        }
    }
    progress->LoadProcessFailed = !progress->BundleUnpackSuccess;
}

Routine CSceneManager::SwapScenes(SLoad load, Progress progress) {
    std::vector<ESceneId> leaving = loadedScenes.Keys();
    std::erase_if(leaving, IsPersistentScene);
    progress->SceneLoadOperations.resize(leaving.size() + load.scenes.size());

    size_t step = 0;
    for (const ESceneId id : leaving) {
        OnSceneUnloadStart.Invoke(id);
        CSceneLoadProgress& unload = progress->SceneLoadOperations[step++];
        unload.LoadOperation = Scenes::Unload(CConfigScene::Get(id).sceneName);
        co_await WaitFor(unload.LoadOperation);
        unload.IsDone = true;
        loadedScenes.Remove(id);
    }
    for (const ESceneId id : load.scenes) {
        if (!IsSceneLoaded(id)) {
            co_await LoadScene(id, progress, step);
        }
        if (progress->LoadProcessFailed) {
            co_return;
        }
        progress->SceneLoadOperations[step++].IsDone = true;
    }
    SetActiveGameMode(load.mode, load.continent, true);
}

Routine CSceneManager::LoadScene(ESceneId id, Progress progress, size_t step) {
    const TimeSpan start = DeviceClock::Uptime();
    const CConfigScene& config = CConfigScene::Get(id);
    const auto operation = progress->SceneLoadOperations[step].LoadOperation =
        Scenes::Load(config.sceneName, config.loadSceneMode);
    co_await WaitFor(operation);
    if (!operation || operation->failed) {
        progress->LoadProcessFailed = true;
        co_return;
    }

    // Its components start before anybody is told of it.
    co_await WaitEndOfFrame();
    co_await WaitEndOfFrame();
    CAnalytics::LogSceneLoadingTime(SecondsSince(start), id);
    const std::vector<GameObject*> roots = operation->scene->Roots();
    loadedScenes.Set(id, {operation->scene, {roots.begin(), roots.end()}});
}

void CSceneManager::ReportLoadingTime(const SLoad& load, float bundleSeconds, float sceneSeconds) {
    const std::string scenes = Join(",", load.scenes);
    CAnalytics::LogLoadingTime(sceneSeconds, bundleSeconds, scenes);
    if (!std::exchange(firstLoadingLogged, true)) {
        CAnalytics::LogCompleteLoadingTime(SecondsSince({}), scenes);
    }
}

void CSceneManager::SetActiveGameMode(EGameMode mode, EContinent continent, bool state) {
    for (const ESceneId id : loadedScenes.Keys()) {
        const CConfigScene& config = CConfigScene::Get(id);
        if (mode != EGameMode::None && config.gameMode == mode) {
            SetActiveScene(id, state && (config.continent == EContinent::None || config.continent == continent));
        }
    }
}

void CSceneManager::SetActiveScene(ESceneId id, bool state) {
    const CLoadedScene loaded = loadedScenes.At(id);
    for (const Ref<GameObject>& root : loaded.rootObjects) {
        if (root) {
            root->SetActive(state);
        }
    }
    if (state) {
        if (CConfigScene::Get(id).isRootScene) {
            Scenes::SetActive(*loaded.scene);
        }
        OnSceneActivated.Invoke(id);
    }
    CAnalytics::LogDisplayBrightness();
}

void CSceneManager::LoadConnectionScreen(bool showInactivityDialog) {
    OnLoadConnectionScreen.Invoke();
    CBaseGame::Instance().ResetObject();
    CBaseGame::Instance().ConnectionScreen->SetActive(true);
    handleLoadRoutine = StartRoutine(LoadBlankScene(Unowned([showInactivityDialog] {
        CBaseGame::Instance().ShowInactivityDialog = showInactivityDialog;
        Scenes::Load(CConfigScene::Get(ESceneId::ConnectionScreen).sceneName, LoadMode::Single);
    })));
}

void CSceneManager::LoadMemDebug() {
    CBaseGame::Instance().ResetObject();
    handleLoadRoutine = StartRoutine(LoadBlankScene(&UnloadUnusedAssets));
}

Routine CSceneManager::LoadBlankScene(Action<> onLoaded) {
    co_await WaitFor(Scenes::Load(BlankSceneName, LoadMode::Single));
    // Again, for whatever the old scenes did in their last frames.
    CBaseGame::Instance().ResetObject();
    onLoaded();
}

void CSceneManager::ResetObject() {
    StopRoutine(handleLoadRoutine);
    OnSceneActivated.RemoveAllListeners();
    OnSceneUnloadStart.RemoveAllListeners();
    OnLoadingStart.RemoveAllListeners();
    OnLoadingDone.RemoveAllListeners();
    OnLoadConnectionScreen.RemoveAllListeners();
    loadedScenes.Clear();
    currentGameMode = EGameMode::None;
}

void CSceneManager::UnloadUnusedAssets() {
    CBundleManager::Instance().ClearCache(EBundleCacheType::TemporaryCache);
    CBundleManager::Instance().UnloadUnusedAssets();
    ReturnFreeMemory();
}

} // namespace tramvik
