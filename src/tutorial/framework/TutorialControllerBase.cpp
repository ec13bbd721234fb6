#include "tutorial/framework/TutorialControllerBase.h"

#include "core/camera/Movement.h"
#include "core/connection/ConfigServer.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/scenes/SceneManager.h"
#include "platform/scene/GameObject.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "ui/guidance/TutorialHighlight.h"
#include "ui/guidance/TutorialTextTooltip.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuStartupQueue.h"

namespace tramvik {

void CTutorialControllerBase::Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& globalMenus,
                                        CMainMenu& menu, CTutorialHighlight& highlight,
                                        CTutorialTextTooltipsPool& tooltips, CGameModeManager& modes,
                                        CMenuStartupQueue& startupQueue) {
    PlayerData = managers;
    MenuManagerGlobal = globalMenus;
    MainMenu = menu;
    TutorialHighlight = highlight;
    TooltipsPool = tooltips;
    GameModeManager = modes;
    menuStartupQueue = startupQueue;
}

void CTutorialControllerBase::Initialize() {
    CBaseGame::Instance().SceneManager->OnLoadingStart += Bind(this, &CTutorialControllerBase::OnGameModeLoadingStart);
}

void CTutorialControllerBase::OnGameModeLoadingStart() {
    TutorialHighlight->Disable(0);
    TooltipsPool->ClearAllTooltips();
}

void CTutorialControllerBase::BindToOnAllMenusClosed(Action<> action) {
    const auto isShown = [this] { return Object().IsActiveInHierarchy(); };
    menuStartupQueue->AddImmediateAction({EStartupActionType::None, std::move(action), {}, 1, Bind(this, isShown)});
}

bool CTutorialControllerBase::IsScreenFree() const {
    return !menuStartupQueue->IsAnyFullscreenMenuOpened();
}

bool CTutorialControllerBase::IsSkipped(ESkipTutorial flag) {
    return HasFlag(CConfigServer::Instance().ConnectionData.SkipTutorial, flag);
}

} // namespace tramvik
