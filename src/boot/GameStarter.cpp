/*
 * Takes the game from launch to its base scene. StartLoading runs PreprocessStart, which creates
 * the base game if there is none, sets up the base services once and goes on to ProcessLoad. That
 * fetches the remote configuration, connects, loads the fonts and enters the game. A stage that
 * cannot go on ends its routine early, and its caller learns of it from shared state such as a
 * flag or a missing instance. Loading can start several times in one process, so what must outlast
 * one starter is kept in earlierStarts.
 */
#include "boot/GameStarter.h"

#include "boot/installers/GameScenes.h"
#include "core/assets/BundleManager.h"
#include "core/assets/FontAssetMappings.h"
#include "core/assets/Resources.h"
#include "core/connection/ConfigServer.h"
#include "core/connection/ConnectToServer.h"
#include "core/root/BaseGame.h"
#include "core/scenes/ConfigScene.h"
#include "core/scenes/EventSystem.h"
#include "core/scenes/LoadingProgressData.h"
#include "core/scenes/SceneManager.h"
#include "core/screens/ConnectionScreen.h"
#include "core/screens/UiLoadingScreen.h"
#include "core/settings/SettingsData.h"
#include "engine/app/Platform.h"
#include "engine/bundles/BundleRequest.h"
#include "engine/config/ConfigKalvex.h"
#include "engine/localisation/Tr.h"
#include "engine/localisation/Translation.h"
#include "engine/logging/Debug.h"
#include "engine/settings/PlayerPrefsX.h"
#include "platform/base/Lists.h"
#include "platform/base/ProcessState.h"
#include "platform/canvas/CanvasPass.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/scene/Application.h"
#include "playerdata/PlayerData.h"
#include "protocol/state/TransportUserInfoDto.h"
#include "services/analytics/Analytics.h"
#include "services/offerwall/OfferWall.h"
#include "services/outside/DeviceServices.h"
#include "services/outside/Outside.h"
#include "services/remoteconfig/FirebaseTramvik.h"
#include "services/social/Facebook.h"
#include "ui/prompts/AttCommand.h"

namespace tramvik {

namespace {

// Counts the first try, so a failed load is repeated once.
constexpr int FontBundleAttempts = 2;

/// What a starter knows of those before it in this process.
struct SEarlierStarts {
    // Set only when Firebase is ready, so after a failure the next start tries again.
    bool baseDataInited = false;
    bool playerPrefsDeleted = false;
    bool coreBundleFailed = false;
    int loadsCounter = 0;
};

SEarlierStarts earlierStarts;
const ResetHook resetEarlierStarts([] { earlierStarts = {}; });

void ShowStartUpStatus(std::string_view key) {
    CBaseGame::Instance().ConnectionScreen->SetLoadingText(Tr(key));
}

ELanguage SystemLanguage() {
    return CSettingsData::LanguageFromString(CTranslation::Instance().SystemLanguage());
}

// Gives 0 for a language that has no font bundle; the callers test for that.
int FontBundleOf(ELanguage language) {
    return CResources::Instance().FontAssetMappings().GetMapping(language, false).FontBundleId();
}

} // namespace

void CGameStarter::Launch() {
    RegisterGameScenes();
    Scenes::Load(CConfigScene::Get(ESceneId::ConnectionScreen).sceneName, LoadMode::Single);
}

// Covers only the core bundle. Later failures are shown in dialogs and leave this false.
bool CGameStarter::HasFailed() {
    return earlierStarts.coreBundleFailed;
}

void CGameStarter::Awake() {
    // The event system outlives scene changes, so a later starter finds the first one and must not
    // add a second.
    if (!GameObject::FindAnywhere<CEventSystem>()) {
        GameObject::Create("EventSystem").Add<CEventSystem>().Object().KeepAcrossLoads();
    }
}

void CGameStarter::Start() {
    StartLoading();
    CAnalytics::SessionStart();
}

void CGameStarter::StartLoading() {
    // The exchange is reached only when deletion is asked for, and it sets the flag as it reads
    // it. The preferences are thus wiped once at most, and what a later start saves is kept.
    if (CConfigServer::Instance().deletePlayer && !std::exchange(earlierStarts.playerPrefsDeleted, true)) {
        CPlayerPrefsX::DeleteAll();
    }
    // This is also the way to try again after the disk space check, so a run still under way has
    // to end before the next begins; otherwise two would load side by side.
    StopAllRoutines();
    StartRoutine(PreprocessStart());
}

Routine CGameStarter::PreprocessStart() {
    CAnalytics::InitializeProviders();
    co_await WaitFrame();
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::Start);
    if (CBaseGame::IsNull()) {
        co_await CreateBaseGame();
    }
    // CreateBaseGame reports failure only by leaving no instance, hence the second test.
    if (CBaseGame::IsNull()) {
        // Without the root there is no dialog to say so in.
        CDebug::LogError("The game's core bundle could not be loaded");
        earlierStarts.coreBundleFailed = true;
        Application::RequestQuit();
        co_return;
    }

    CBaseGame& game = CBaseGame::Instance();
    game.ConnectionScreen->SetActive(true);
    ShowStartUpStatus("Server.InfoText.PreparingData");
    if (game.ShowInactivityDialog) {
        game.ErrorManager.ShowInactivityDialog();
        co_return;
    }
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::BgCompletedGoToLoad);
    if (!earlierStarts.baseDataInited) {
        co_await FirstStartGame();
    }
    // Tested again because FirstStartGame may have failed. It has then shown its own error, and
    // loading stops at that.
    if (earlierStarts.baseDataInited) {
        co_await ProcessLoad();
    }
}

Routine CGameStarter::CreateBaseGame() {
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::StartCreatingBg);
    CBundleManager& bundles = CBundleManager::Instance();
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::CachingReady);
    CAnalytics::InitBundleManagerAnalytics();

    if (!bundles.IsBundleLoaded(EBundleId::CoreSingleton)) {
        const auto request = bundles.LoadBundles({ToUnderlying(EBundleId::CoreSingleton)}, false);
        CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::LoadingCoreBundleStarted);
        // The lambda may refer to `request`, since a coroutine's locals live on while it is
        // suspended.
        co_await WaitWhile([&] { return request->IsProcessing(); });
        CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::CoreBundleUnpacking);
        if (!request->Failed()) {
            co_await request->UnpackBundles();
        }
        CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::GoCreateBaseGame);
        // Asked a second time because unpacking can fail after a good download. Returning before
        // CreateInstance is what tells the caller.
        if (request->Failed()) {
            co_return;
        }
    }
    CBaseGame::CreateInstance(&bundles);
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::BaseGameCreaded);
}

Routine CGameStarter::FirstStartGame() {
    CBaseGame& game = CBaseGame::Instance();
    co_await game.Firebase->Init();
    co_await WaitFrame();
    if (game.Firebase->IsInited()) {
        CAnalytics::FirstStart();
        earlierStarts.baseDataInited = true;
    } else {
        game.ErrorManager.ShowErrorLocalized("Server.Dialog.ConnectionRejected.Content");
    }
}

Routine CGameStarter::ProcessLoad() {
    CBaseGame& game = CBaseGame::Instance();
    CFirebaseTramvik::SetCrashlyticsKey("InstallMode", EnumName(Outside().device->InstallMode()));
    CFirebaseTramvik::SetCrashlyticsKey("InstallerName", Outside().device->InstallerName());
    // Counts before it reports, so the first load of the process is sent as 1.
    CFirebaseTramvik::SetCrashlyticsKey("LoadsProcessed", ToString(++earlierStarts.loadsCounter));
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::LoadProcessStarted);

    // Started before the waits for configuration, tracking consent and connection, so that the
    // download runs alongside them. Its result is looked at only once the player is connected.
    const auto preload = CBundleManager::Instance().LoadBundles(CBundleManager::GetBundleIds(
        {EBundleId::Scene_CoreContext, EBundleId::CoreContext, EBundleId::WorldRegion1Core}));
    co_await game.Firebase->RemoteConfig->TryFetch();
    co_await WaitFrame();
    // Facebook and the connection come after this, so both start with the player's answer already
    // given.
    co_await WaitForAttRequest();

    game.FacebookInitialize();
    CConnectToServer connection;
    co_await connection.Connect(this);
    if (!connection.WasSuccess()) {
        co_return;
    }

    // The first answers may restart the game at once: that of a payment which came too late, for one.
    game.SceneManager->OnLoadConnectionScreen += Bind(this, [this] { StopAllRoutines(); });
    // The handler above must be in place before this wait. If a restart loads the connection
    // screen in the meantime, the routine is stopped at this point and nothing below runs.
    co_await WaitFrame();
    if (!game.GetPlayerDataInternal()) {
        // The player has left the game from a dialog.
        co_return;
    }
    game.OfferWall->Init(game.GetPlayerDataInternal()->OriginalUserInfo->Profile.PublicUid);
    game.StartInAppUpdate(true);
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::ServerConnected);
    CanvasPass::WarmUp();
    ParticleSystem::WarmUp();
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::MainShadersPrewarmed);
    ShowStartUpStatus("Server.InfoText.UnpackingGameContent");
    // Gives the new status text a frame to appear before the heavier work.
    co_await WaitFrame();

    const auto fonts = std::make_shared<CLoadingProgressData>();
    fonts->LoadProcessFailed = preload->Failed();
    if (!fonts->LoadProcessFailed) {
        co_await LoadFontBundles(fonts);
    }
    // There is a third outcome with neither flag set: the disk space check stopped the fonts.
    // Nothing is done then, as StartLoading was handed over as the way to begin again.
    if (fonts->LoadProcessFailed) {
        game.ErrorManager.ShowLoadGameError();
    } else if (fonts->BundleUnpackSuccess) {
        co_await EnterGame();
    }
}

Routine CGameStarter::WaitForAttRequest() {
    if (CPlatform::IsIosDevice) {
        // Other platforms pass straight through. Nothing here clears the flag, so once it is
        // answered, a repeated run of the same starter does not wait.
        CAttCommand::Run(Bind(this, [this] { isTrackingAnswered = true; }));
        co_await WaitUntil([this] { return isTrackingAnswered; });
    }
}

Routine CGameStarter::LoadFontBundles(std::shared_ptr<CLoadingProgressData> progress) {
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::GoLoadBundles);
    const std::vector<int> ids = GetBundlesToLoad();
    // Having nothing to fetch counts as success, or EnterGame would never be reached.
    if (ids.empty() || !CConfigKalvex::Instance().UseBundles) {
        progress->BundleUnpackSuccess = true;
        co_return;
    }
    CBaseGame& game = CBaseGame::Instance();
    const int megabytes = static_cast<int>(game.BundleManager().GetBundleSizeExceptLoadedInMb(ids));
    // Leaves both flags false, which ProcessLoad takes to mean neither failure nor success. A
    // retry goes through the whole of StartLoading again.
    if (!game.CheckDiskSpace(megabytes, Bind(this, &CGameStarter::StartLoading))) {
        co_return;
    }

    for (int attempt = 0; attempt < FontBundleAttempts && !progress->BundleUnpackSuccess; ++attempt) {
        const auto request = progress->BundleLoadProgress = game.BundleManager().LoadBundles(ids);
        game.ConnectionScreen->SetActiveDownloadProgress(true);
        while (request->IsProcessing()) {
            game.ConnectionScreen->SetDownloadProgress(progress->DownloadText(), request->DownloadProgress());
            co_await WaitFrame();
        }
        game.ConnectionScreen->SetActiveDownloadProgress(false);
        if (!request->Failed()) {
            co_await request->UnpackBundles();
        }
        // Judged after unpacking, so a failure in either the download or the unpacking leads to
        // the next attempt.
        progress->BundleUnpackSuccess = !request->Failed();
    }
    progress->LoadProcessFailed = !progress->BundleUnpackSuccess;
}

Routine CGameStarter::EnterGame() {
    CBaseGame& game = CBaseGame::Instance();
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::BundlesUnpacked);
    ShowStartUpStatus("Server.InfoText.FinalizingServices");
    // Has to come before the settings are applied, so that an adopted language is applied with
    // them.
    if (CAnalytics::IsFirstStart()) {
        AdoptSystemLanguage();
    }
    game.Settings->Others.Apply();

    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::WaitForServices);
    // ProcessLoad began this initialisation before connecting, so by now it has often finished and
    // there is little left to wait for.
    co_await WaitWhile([&] { return game.Facebook->IsProcessingInitialization; });
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::ServicesDone);
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::AllDoneGoLoadScene);

    // It stays under the loading screen while that fades in, so that nothing flashes in between.
    game.LoadingScreen->OnLoadingFullyCoveredScreen +=
        Bind(this, [] { CBaseGame::Instance().ConnectionScreen->SetActive(false); });
    // Comes last, because the handler that hides the connection screen must be registered before
    // the loading screen can cover it.
    game.SceneManager->LoadBaseScene();
}

std::vector<int> CGameStarter::GetBundlesToLoad() {
    std::vector<ELanguage> languages{CBaseGame::Instance().Settings->Others.Language()};
    // AdoptSystemLanguage switches only to a language whose font bundle is loaded, so on a first
    // start that bundle is fetched along with the current one.
    if (CAnalytics::IsFirstStart()) {
        languages.push_back(SystemLanguage());
    }
    std::vector<int> ids;
    for (const ELanguage language : languages) {
        // Languages may share a bundle: if both map to 7, the list holds a single 7.
        if (const int bundle = FontBundleOf(language); bundle != 0 && !Contains(ids, bundle)) {
            ids.push_back(bundle);
        }
    }
    return ids;
}

void CGameStarter::AdoptSystemLanguage() {
    const ELanguage language = SystemLanguage();
    CSettingsDataOther& settings = CBaseGame::Instance().Settings->Others;
    const int bundle = FontBundleOf(language);
    // The setting stays as it is when it already matches, when the language has no font bundle, or
    // when that bundle is not loaded, since its text could then lack glyphs.
    if (language != settings.Language() && bundle != 0 && CBundleManager::Instance().IsBundleLoaded(bundle)) {
        settings.SetLanguage(language);
    }
}

} // namespace tramvik
