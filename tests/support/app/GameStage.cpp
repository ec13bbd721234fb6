#include "support/app/GameStage.h"

#include "config/ConfigStatic.h"
#include "core/activity/PlayerActivityChecker.h"
#include "core/assets/ConfigDebug.h"
#include "core/modes/GameModeManager.h"
#include "core/requests/ServerClient.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "core/scenes/ConfigScene.h"
#include "core/screens/UiLoadingScreen.h"
#include "core/screens/WaitingScreen.h"
#include "platform/base/DeviceClock.h"
#include "platform/base/ProcessState.h"
#include "platform/base/Random.h"
#include "platform/di/Container.h"
#include "platform/os/Device.h"
#include "platform/os/Paths.h"
#include "platform/os/ThreadPool.h"
#include "platform/os/UrlOpener.h"
#include "platform/render/Display.h"
#include "platform/render/Screen.h"
#include "platform/scene/Application.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuManagerBasic.h"

#include <iostream>

namespace tramvik {

namespace {

template <class T> T* FindInBaseScene() {
    const Scene* base = Scenes::Find(CConfigScene::Get(ESceneId::Base).sceneName);
    Container* container = base ? Container::Of(*base) : nullptr;
    return container ? container->TryResolve<T>() : nullptr;
}

void SwitchOffInactivityReload() {
    if (auto* checker = FindInBaseScene<CPlayerActivityChecker>()) {
        checker->SetEnabled(false);
    }
}

bool IsSystemDialogOpen() {
    return !CBaseGame::IsNull() && !CBaseGame::Instance().BasicMenuManager->OpenedMenus().empty();
}

/// As a new process would find it: nothing of the last run is left in memory, but the device is the same.
void ForgetLastRun() {
    const DateTime now = DeviceClock::UtcNow();
    const TimeSpan zone = DeviceClock::UtcOffset();
    const DeviceOverrides device = Device::Overrides();
    const DisplayOptions display{.mode = Display::Mode(), .size = Screen::Size(), .drawEveryFrame = false};

    ResetProcessState();

    DeviceClock::Freeze(now, zone);
    Device::Overrides() = device;
    if (display.mode != DisplayMode::Headless) {
        Display::Open(display);
    }
    Screen::SetSize(display.size);
}

/// What a test begins with: a clean process and an empty home, which lies inside the old one and is deleted with it.
void TakeNewDevice() {
    Paths::SetHome(Paths::Data("next"));
    ResetProcessState();
    SharedRandom::Seed(1);
}

} // namespace

GameStage::GameStage(JourneyOptions journeyOptions) : options(std::move(journeyOptions)) {
    if (Application::IsQuitting()) {
        TakeNewDevice();
    } else if (!CBaseGame::IsNull()) {
        throw Exception("A process plays one game at a time: let the first journey end before the second begins");
    }
    DeviceClock::Freeze(options.date);
    // Requests and background work run only between frames. Otherwise the server's draws would come between the game's,
    // and a journey would seldom go the same way twice.
    ThreadPool::SetLockstep(true);
    // The events' tables are shuffled once in a process; a replay in the same one must not notice.
    CConfigStatic::LiveEvents();
    SharedRandom::Seed(1);
    SLaunchOptions launch{.preset = options.preset,
                          .skipTutorial = options.tutorials ? ESkipTutorial::None : ESkipTutorial::All,
                          .event = options.event,
                          .waitForDisk = false};
    if (options.launch) {
        options.launch(launch);
    }
    host.emplace(launch);
    host->Sandbox().InterceptAnswers(
        [this](std::shared_ptr<CHitResponseBase>& answer) { serverPace.HoldBack(answer); });
    if (options.arrange) {
        host->Sandbox().Arrange(options.arrange);
    }
}

GameStage::~GameStage() {
    // A start-up that failed has left the game standing.
    if (!Application::IsQuitting()) {
        GameStage::Stop();
    }
    ThreadPool::SetLockstep(false);
    for (const std::string& refusal : host->Sandbox().Refusals()) {
        std::cout << "The server refused " << refusal << std::endl;
    }
    UrlOpener::Redirect([] {});
}

void GameStage::Start() {
    if (std::exchange(hasRun, true)) {
        ForgetLastRun();
    }
    UrlOpener::Redirect(Unowned([&urls = openedUrls](std::string_view url) { urls.emplace_back(url); }));
    CConfigDebug::Instance().DontShowPopups = !options.popups;
    CConfigDebug::Instance().SkipPopUpBuyMenus = !options.popups;
    if (!options.inactivityReload) {
        Scenes::AddLoadedListener(&SwitchOffInactivityReload);
    }
    host->Launch();
    if (options.beforeStart) {
        options.beforeStart(*host);
    }
}

void GameStage::Stop() {
    // The last requests are sent while the clock stands still.
    serverPace.Hurry();
    Stage::Stop();
    host->EndRun();
}

bool GameStage::IsInGame() {
    const auto* modes = FindInBaseScene<CGameModeManager>();
    return modes && modes->ActiveGameModeController() && !modes->IsLoading() &&
           !CBaseGame::Instance().LoadingScreen->IsActive();
}

bool GameStage::IsReady() const {
    return IsInGame() || IsSystemDialogOpen();
}

bool GameStage::IsWaitingForOutside() const {
    CServerClient* client = CServerHits::Exists() ? CServerHits::Current().ServerClient.get() : nullptr;
    if (!client || serverPace.IsHolding()) {
        return false;
    }
    const std::chrono::milliseconds limit(serverPace.answerSeconds > 0 ? 1 : 100);
    return !client->WaitUntilIdle(limit) && !serverPace.IsHolding();
}

bool GameStage::IsInputLocked() const {
    if (CBaseGame::IsNull() || IsSystemDialogOpen()) {
        return false;
    }
    const CBaseGame& game = CBaseGame::Instance();
    const CMainMenu* hud = FindInBaseScene<CMainMenu>();
    return game.LoadingScreen->IsActive() || game.WaitingScreen->Active() ||
           (hud && hud->InputBlocker->InputIsLocked());
}

} // namespace tramvik
