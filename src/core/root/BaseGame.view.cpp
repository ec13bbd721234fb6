/*
 * Assembles the game root: one object that carries the long-lived managers as components, with
 * child objects for the server, the services, the ads and the screens. Build stores most parts in
 * fields of CBaseGame, and the rest of the game reaches them through CBaseGame::Instance(), as the
 * error dialogs do. The order matters where one part is handed to another, as with the clock and
 * ServerHits.
 */
#include "core/root/BaseGame.h"

#include "art/kit/Kit.h"
#include "core/activity/LowMemoryHandler.h"
#include "core/assets/ConfigDebug.h"
#include "core/assets/Resources.h"
#include "core/assets/SpriteDownloader.h"
#include "core/audio/AudioController.h"
#include "core/auth/AppleLogin.h"
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "core/scenes/CanvasOrder.h"
#include "core/scenes/SceneManager.h"
#include "core/screens/ConnectionScreen.h"
#include "core/screens/DebugConsole.h"
#include "core/screens/GameInfo.h"
#include "core/screens/UiLoadingScreen.h"
#include "core/screens/WaitingScreen.h"
#include "engine/timers/RunOnMainThread.h"
#include "platform/canvas/Canvas.h"
#include "services/ads/AdsManagerZT.h"
#include "services/attribution/AppsFlyerZT.h"
#include "services/crash/TimeCrashilitcsLogger.h"
#include "services/offerwall/OfferWall.h"
#include "services/update/InAppUpdate.h"
#include "ui/managers/MenuManagerBasic.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

// Gives the screen a canvas of its own: "GameInfo" gets a canvas "GameInfoCanvas" with the given
// sorting order, and in it a child "GameInfo", stretched before TScreen::Build fills it.
template <class TScreen> TScreen& BuildRootScreen(GameObject& root, const std::string& name, int order) {
    GameObject& screen = Canvas::Create(name + "Canvas", &root, order).Object().CreateChild(name);
    RectOf(screen).Stretch();
    return TScreen::Build(screen);
}

} // namespace

CBaseGame& CBaseGame::Build(GameObject& root) {
    auto& game = root.Add<CBaseGame>();
    game.Resources = root.Add<CResources>();
    game.SceneManager = root.Add<CSceneManager>();
    game.AudioController = root.Add<CAudioController>();
    game.SpriteDownloader = root.Add<CSpriteDownloader>();
    game.RunOnMainThread = root.Add<CRunOnMainThread>();
    root.Add<CLowMemoryHandler>();

    // The clock comes first, so that a frame's answers see that frame's time.
    GameObject& server = root.CreateChild("Server");
    auto& clock = server.Add<CServerTime>();
    game.ServerHits = server.Add<CServerHits>();
    // CBaseGameShortcut::EpochTime reads the clock through ServerHits, so this link must be set
    // before anything asks for the time.
    game.ServerHits->ServerTime = clock;

    GameObject& services = root.CreateChild("Services");
    game.InAppUpdate = services.Add<CInAppUpdate>();
    game.AppsFlyer = services.Add<CAppsFlyerZT>();
    game.OfferWall = services.Add<COfferWall>();
    game.AppleAuth = services.Add<CAppleLogin>();
    services.Add<CTimeCrashilitcsLogger>();
    game.AdsManager = CAdsManagerZT::Build(root.CreateChild("Ads"));

    game.SimpleTooltip = CUiSimpleTooltip::Build(root.CreateChild("SimpleTooltip"));
    // The connection and loading screens share order 800. The waiting screen has 820 and so lies
    // in front of both.
    game.ConnectionScreen = BuildRootScreen<CConnectionScreen>(root, "ConnectionScreen", canvasOrder::Loading);
    game.LoadingScreen = BuildRootScreen<CUiLoadingScreen>(root, "LoadingScreen", canvasOrder::Loading);
    game.WaitingScreen = BuildRootScreen<CWaitingScreen>(root, "WaitingScreen", canvasOrder::Waiting);
    game.BasicMenuManager = CMenuManagerBasic::Build(root.CreateChild("BasicMenus"));
    game.gameInfo = BuildRootScreen<CGameInfo>(root, "GameInfo", canvasOrder::GameInfo);
    // The console shares GameInfo's order, the highest in canvasOrder. No field refers to it; it
    // lives as a child of the root.
    if (CConfigDebug::Instance().EnableDebugConsole) {
        BuildRootScreen<CDebugConsole>(root, "DebugConsole", canvasOrder::GameInfo);
    }
    return game;
}

} // namespace tramvik
