/*
 * Introduces the transport pass on the map where the player is when the conditions are met. One
 * controller serves each game mode, and both read the same saved state, so once one of them has
 * taught the lesson the other has nothing left to do. The end of loading and a change of the seen
 * level trigger the check. The phase then alternates between pointing at the pass button and
 * explaining the open menu until Done is saved.
 */
#include "tutorial/features/TutorialControllerTransportPass.h"

#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "menus/passes/entry/TransportPassButton.h"
#include "menus/passes/menu/TransportPassMenu.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

// City gets its own tutorial name; every other mode takes the World one.
CTutorialControllerTransportPass::CTutorialControllerTransportPass(EGameMode servedMode)
    : CTutorialControllerBase(servedMode == EGameMode::City ? "TutorialTransportPassCity"
                                                            : "TutorialTransportPassWorld"),
      gameMode(servedMode), tutorialPhase(std::make_unique<CTransportPassTutorialPhase>(*this)) {}

CTutorialControllerTransportPass::~CTutorialControllerTransportPass() = default;

void CTutorialControllerTransportPass::Initialize() {
    CTutorialControllerBase::Initialize();
    CPlayerDataProgressManager& progress = *PlayerData->Progress;
    // A player who has finished needs neither subscription.
    if (progress.TutorialStateStateTransportPass() != ETutorialStateTransportPass::Done) {
        CBaseGame::Instance().LoadingScreen->OnLoadingDone += Bind(this, [this] { ProcessTutorialState(true); });
        progress.OnSeenLevelChanged += Bind(this, [this](int) { ProcessTutorialState(false); });
    }
}

void CTutorialControllerTransportPass::ProcessTutorialState(bool /*isInitialSet*/) {
    CPlayerDataProgressManager& progress = *PlayerData->Progress;
    // The mode test chooses between the two controllers: when the level rises in the city, the one
    // for City goes on and the other returns without touching the saved state.
    if (progress.TutorialStateStateTransportPass() != ETutorialStateTransportPass::Done &&
        progress.LastSeenLevel() >= CTransportPassMenu::PreloadLevel && GameModeManager->ActiveGameMode() == gameMode &&
        !IsSkipped(ESkipTutorial::TransportPass)) {
        progress.SetTutorialStateStateTransportPass(ETutorialStateTransportPass::Started);
        tutorialPhase->BindToStart();
    }
}

void CTransportPassTutorialPhase::BindToStart() {
    // Another level change may arrive during the lesson and must not launch a second one.
    if (!IsGuiding()) {
        Guide(Teach());
    }
}

Routine CTransportPassTutorialPhase::Teach() {
    // If ShowRewards is cut short because the pass was closed, Done is not set and the next round
    // points at the button again.
    while (!IsDone()) {
        co_await PointAtPass();
        co_await WhileOpen(EGlobalMenuId::TransportPass, ShowRewards());
    }
}

Routine CTransportPassTutorialPhase::PointAtPass() {
    co_await ScreenIsFree();
    co_await Remark("Tutorial.TransportPass", OpenPass());
}

Routine CTransportPassTutorialPhase::OpenPass() {
    // Inactive objects are searched too, so the button is found even if it is hidden at this
    // moment.
    const auto& buttons = *controller->MainMenu->ButtonRect(EMainMenuButton::TransportPass)
                               .Object()
                               .FindInChildren<CTransportPassButton>(Inactive::Include);
    PointOut(buttons.ChallengesButtonRect());
    // Only the start of the opening is awaited, so the highlight does not linger over the incoming
    // menu. ShowRewards waits for the rest.
    co_await Opening(EGlobalMenuId::TransportPass);
    HideTutorialHighlight();
}

Routine CTransportPassTutorialPhase::ShowRewards() {
    co_await Opened(EGlobalMenuId::TransportPass);
    co_await Say("Tutorial.TransportPass2", ETutorialBubblePosition::Header);
    CloseCommentator();
    co_await PointOutTab(EGlobalMenuId::TransportPass, CTransportPassMenu::RewardsTab, "Tutorial.Arrow.TransportPass2");
    // Saved before the purchase offer, so whatever the player does with the offer, the lesson
    // counts as finished and the loop in Teach ends.
    controller->PlayerData->Progress->SetTutorialStateStateTransportPass(ETutorialStateTransportPass::Done);
    controller->MenuManagerGlobal->GetMenu<CTransportPassMenu>(EGlobalMenuId::TransportPass)->TryPopUpBuy();
}

bool CTransportPassTutorialPhase::IsDone() const {
    return controller->PlayerData->Progress->TutorialStateStateTransportPass() == ETutorialStateTransportPass::Done;
}

} // namespace tramvik
