/*
 * Lets a test steer the whole game and look into it. The constructor hands a GameStage to the
 * Driver, and the waiting methods give WaitUntil a condition on the server's client or the active
 * mode. Lookups go through the containers of the loaded scenes, which are gathered anew for each
 * call, so they follow the game across reloads.
 */
#include "support/app/Journey.h"

#include "core/modes/GameModeManager.h"
#include "core/requests/ServerClient.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "crate/menus/MenuManagerCrateOpening.h"
#include "platform/base/Lists.h"
#include "platform/base/Log.h"
#include "platform/scene/Scenes.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "support/platform/ScreenReader.h"
#include "ui/managers/MenuManagerBasic.h"
#include "ui/managers/MenuManagerBuildingLive.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"

#include <algorithm>

namespace tramvik {

// GameStage also counts as ready when a system dialog is open, so being ready does not prove that
// a mode has loaded. This check tells the two apart and puts the screen's content into the
// message.
Journey::Journey(const JourneyOptions& options) : Driver(std::make_unique<GameStage>(options), options.screen) {
    if (!GameStage::IsInGame() && !options.mayStopAtDialog && !options.popups) {
        throw Exception("Start-up stopped at a dialog. On screen:\n" + screen_reader::List());
    }
}

// Skipped while an exception unwinds the stack: a test that has already failed need not wait for
// the server.
Journey::~Journey() {
    if (std::uncaught_exceptions() == 0) {
        RunGuarded([this] { Settle(); });
    }
}

// Returns at once without a client. The condition asks again whether the hits exist, since they
// may go away during the wait; that counts as settled.
void Journey::Settle() {
    if (CServerHits::Exists() && CServerHits::Current().ServerClient) {
        WaitUntil([] { return !CServerHits::Exists() || !CServerHits::Client().IsBusy(); }, "the server's answers");
    }
}

void Journey::WaitUntilInGame() {
    WaitUntil([] { return GameStage::IsInGame(); }, "a game mode to load");
}

// Both waits are needed: the mode may already be set while its loading screen is still up, and the
// second wait alone would accept any mode.
void Journey::WaitUntilInGame(EGameMode mode) {
    WaitUntil([&] { return Mode() == mode; }, Format("the mode {0}", mode));
    WaitUntilInGame();
}

void Journey::Enter(EGameMode mode, GameModeDataPtr data) {
    Get<CGameModeManager>().LoadGameMode(mode, std::move(data));
    WaitUntilInGame();
}

// Settles first, so that no request is still under way when the connection is given up.
void Journey::Reconnect() {
    Settle();
    CBaseGameErrorManager::RestartGame();
    WaitUntilInGame();
}

EGameMode Journey::Mode() const {
    return Get<CGameModeManager>().ActiveGameMode();
}

int Journey::Stock(EMaterialId material) const {
    return Managers().Materials->GetAmount(material);
}

int Journey::Balance(ECurrency currency) const {
    return Managers().Currency->GetCurrencyAmount(currency);
}

CPlayerDataManagerFacade& Journey::Managers() const {
    return Get<CPlayerDataManagerFacade>();
}

std::vector<CMenuManagerBase*> Journey::MenuManagers() const {
    std::vector<CMenuManagerBase*> found;
    if (!CBaseGame::IsNull()) {
        found.push_back(CBaseGame::Instance().BasicMenuManager.Get());
    }
    for (Container* container : Containers()) {
        for (CMenuManagerBase* manager : std::initializer_list<CMenuManagerBase*>{
                 container->TryResolve<CMenuManagerGlobal>(), container->TryResolve<CMenuManagerCity>(),
                 container->TryResolve<CMenuManagerWorld>(), container->TryResolve<CMenuManagerCrateOpening>(),
                 container->TryResolve<CMenuManagerBuildingLive>()}) {
            // Drops what a scene does not bind, managers that are not showing, and any that an
            // earlier container has already given.
            if (manager && manager->Object().IsActiveInHierarchy() && !Contains(found, manager)) {
                found.push_back(manager);
            }
        }
    }
    return found;
}

// The order decides which object Get returns when several scenes bind the same type. Scenes whose
// first root is active come first, otherwise in loading order: of A (inactive), B and C, the
// result is B, C, A. A scene with a container must have at least one root.
std::vector<Container*> Journey::Containers() {
    std::vector<Scene*> scenes = Scenes::All();
    std::erase_if(scenes, [](const Scene* scene) { return !Container::Of(*scene); });
    std::ranges::stable_partition(scenes, [](const Scene* scene) { return scene->Roots().front()->IsActiveSelf(); });

    std::vector<Container*> containers;
    for (const Scene* scene : scenes) {
        containers.push_back(Container::Of(*scene));
    }
    return containers;
}

} // namespace tramvik
