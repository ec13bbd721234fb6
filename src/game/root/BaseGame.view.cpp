/*
 * Assembles the game root: one object that carries the core managers, with child objects for
 * server access, services, ads and the screens that lie over the scenes. Parts that other code
 * needs are stored in fields of CBaseGame as they are created. The order of the steps matters
 * where one part is handed to another.
 */
#include "game/root/BaseGame.h"

#include "art/kit/Kit.h"
#include "engine/timers/RunOnMainThread.h"
#include "game/activity/LowMemoryHandler.h"
#include "game/assets/ConfigDebug.h"
#include "game/assets/Resources.h"
#include "game/assets/SpriteDownloader.h"
#include "game/audio/AudioController.h"
#include "game/auth/AppleLogin.h"
#include "game/requests/ServerHits.h"
#include "game/requests/ServerTime.h"
#include "game/scenes/SceneManager.h"
#include "game/screens/ConnectionScreen.h"
#include "game/screens/DebugConsole.h"
#include "game/screens/GameInfo.h"
#include "game/screens/UiLoadingScreen.h"
#include "game/screens/WaitingScreen.h"
#include "platform/canvas/Canvas.h"
#include "services/ads/AdsManagerZT.h"
#include "services/attribution/AppsFlyerZT.h"
#include "services/crash/TimeCrashilitcsLogger.h"
#include "services/offerwall/OfferWall.h"
#include "services/update/InAppUpdate.h"
#include "ui/managers/MenuManagerBasic.h"
#include "ui/menubase/CanvasOrder.h"
#include "ui/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

// Gives a screen its own canvas under the root, so that it can be layered by order alone. The name
// "LoadingScreen" yields a canvas "LoadingScreenCanvas" with a child "LoadingScreen", and the
// screen is built on that child.
template <class TScreen> TScreen& BuildRootScreen(GameObject& root, const std::string& name, int order) {
    GameObject& screen = Canvas::Create(name + "Canvas", &root, order).Object().CreateChild(name);
    // Without stretching, the screen's root would not follow the size of its canvas.
    RectOf(screen).Stretch();
    return TScreen::Build(screen);
}

} // namespace

// Adds CBaseGame first, since the later steps write their results into its fields. The returned
// reference belongs to a component of the given root.
CBaseGame& CBaseGame::Build(GameObject& root) {
    auto& game = root.Add<CBaseGame>();
    game.Resources = root.Add<CResources>();
    game.SceneManager = root.Add<CSceneManager>();
    game.AudioController = root.Add<CAudioController>();
    game.SpriteDownloader = root.Add<CSpriteDownloader>();
    game.RunOnMainThread = root.Add<CRunOnMainThread>();
    // No field refers to this component; it works from the root object alone, like the crash
    // logger below.
    root.Add<CLowMemoryHandler>();

    // The clock comes first, so that a frame's answers see that frame's time.
    GameObject& server = root.CreateChild("Server");
    auto& clock = server.Add<CServerTime>();
    game.ServerHits = server.Add<CServerHits>();
    // The hits carry the clock with them, and CBaseGameShortcut::EpochTime reads the time through
    // this reference.
    game.ServerHits->ServerTime = clock;

    GameObject& services = root.CreateChild("Services");
    game.InAppUpdate = services.Add<CInAppUpdate>();
    game.AppsFlyer = services.Add<CAppsFlyerZT>();
    game.OfferWall = services.Add<COfferWall>();
    game.AppleAuth = services.Add<CAppleLogin>();
    services.Add<CTimeCrashilitcsLogger>();
    game.AdsManager = CAdsManagerZT::Build(root.CreateChild("Ads"));

    game.SimpleTooltip = CUiSimpleTooltip::Build(root.CreateChild("SimpleTooltip"));
    // This screen and the loading screen share one order value, so the value alone does not settle
    // which of them lies in front.
    game.ConnectionScreen = BuildRootScreen<CConnectionScreen>(root, "ConnectionScreen", canvasOrder::Loading);
    game.LoadingScreen = BuildRootScreen<CUiLoadingScreen>(root, "LoadingScreen", canvasOrder::Loading);
    game.WaitingScreen = BuildRootScreen<CWaitingScreen>(root, "WaitingScreen", canvasOrder::Waiting);
    game.BasicMenuManager = CMenuManagerBasic::Build(root.CreateChild("BasicMenus"));
    game.gameInfo = BuildRootScreen<CGameInfo>(root, "GameInfo", canvasOrder::GameInfo);
    // The console exists only if the debug configuration asks for it, and no field of the game
    // points to it.
    if (CConfigDebug::Instance().EnableDebugConsole) {
        BuildRootScreen<CDebugConsole>(root, "DebugConsole", canvasOrder::GameInfo);
    }
    return game;
}

} // namespace tramvik
