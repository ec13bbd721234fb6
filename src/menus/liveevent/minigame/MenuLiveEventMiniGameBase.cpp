#include "menus/liveevent/minigame/MenuLiveEventMiniGameBase.h"

#include "core/camera/CameraController.h"
#include "core/modes/GameModeManager.h"
#include "engine/input/InputController.h"
#include "menus/liveevent/MenuLiveEvent.h"
#include "navigation/GoToController.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataManagerMiniGameMediator.h"
#include "services/ads/AdsManagerFacade.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/hints/HintArrowController.h"

namespace tramvik {

namespace {

std::vector<const CMiniGameScreenRegistration*>& MiniGameScreens() {
    static std::vector<const CMiniGameScreenRegistration*> screens;
    return screens;
}

} // namespace

void CMenuLiveEventMiniGameBase::Construct(CPlayerDataManagerFacade& facade, CHintArrowController& arrows,
                                           CMenuManagerGlobal& menus, CGameModeManager& modes, CMainMenu& menu,
                                           CAdsManagerFacade& ads, CGoToController& goTo, CInputController& input,
                                           CCameraController& camera) {
    PlayerDataFacade = facade;
    HintArrowController = arrows;
    MenuManagerGlobal = menus;
    GameModeManager = modes;
    MainMenu = menu;
    AdsManager = ads;
    GotoController = goTo;
    InputController = input;
    CameraController = camera;
}

void CMenuLiveEventMiniGameBase::Init() {
    ParentMenu = Object().FindInParents<CMenuLiveEvent>(Inactive::Include);
}

CPlayerDataLiveEventsManager& CMenuLiveEventMiniGameBase::LiveEventsManager() const {
    return *PlayerDataFacade->LiveEvents;
}

CMiniGameScreenRegistration::CMiniGameScreenRegistration(EMiniGame game, const char* emoji,
                                                         const Template<CMenuLiveEventMiniGameBase>& screen)
    : Type(game), TabIcon(emoji), Content(screen) {
    MiniGameScreens().push_back(this);
}

CMiniGameScreenRegistration::~CMiniGameScreenRegistration() {
    std::erase(MiniGameScreens(), this);
}

const CMiniGameScreenRegistration* CMiniGameScreenRegistration::Find(EMiniGame game) {
    const auto screen = std::ranges::find(MiniGameScreens(), game, &CMiniGameScreenRegistration::Type);
    return screen == MiniGameScreens().end() ? nullptr : *screen;
}

ILiveEventMiniGame* CMiniGameScreenRegistration::PlayableMiniGame(const CPlayerDataManagerMiniGameMediator& mediator) {
    return Find(mediator.ActiveMiniGame) ? mediator.GetActiveMiniGame() : nullptr;
}

} // namespace tramvik
