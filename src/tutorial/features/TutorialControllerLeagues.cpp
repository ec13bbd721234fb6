/*
 * Explains the league menu when the player opens it: the last league is shown, the list scrolls to
 * the player's own place, and a second area is highlighted. The controller marks the lesson as
 * Started and launches the phase, which then waits for the menu for as long as it takes. Done is
 * written only at the end of ShowLeagues, so a run that stops earlier leaves the state at Started.
 */
#include "tutorial/features/TutorialControllerLeagues.h"

#include "core/assets/ids/MenuDescriptionId.h"
#include "core/root/BaseGameShortcut.h"
#include "menus/league/tiers/LeagueTiersContent.h"
#include "platform/scene/Time.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuTabIds.h"

namespace tramvik {

CTutorialControllerLeagues::CTutorialControllerLeagues()
    : CTutorialControllerBase("TutorialLeagues"), tutorialPhase(std::make_unique<CLeaguesTutorialPhase>(*this)) {}

CTutorialControllerLeagues::~CTutorialControllerLeagues() = default;

void CTutorialControllerLeagues::Initialize() {
    CTutorialControllerBase::Initialize();
    ProcessTutorialState(true);
    PlayerData->Progress->OnSeenLevelChanged += Bind(this, [this](int) { ProcessTutorialState(false); });
}

void CTutorialControllerLeagues::ProcessTutorialState(bool /*isInitialSet*/) {
    CPlayerDataProgressManager& progress = *PlayerData->Progress;
    if (!IsSkipped(ESkipTutorial::Leagues) && progress.IsLeagueTutorialAboutToStart()) {
        progress.SetTutorialStateLeagues(ETutorialStateLeagues::Started);
        tutorialPhase->BindToStart();
    }
}

// Waiting for Closed first means that a menu already open does not count; the lesson begins with
// the next opening. WhileOpen ties the explanation to the menu.
Routine CLeaguesTutorialPhase::Teach() {
    co_await Closed(EGlobalMenuId::League);
    co_await Opening(EGlobalMenuId::League);
    if (HasTimeLeft()) {
        co_await WhileOpen(EGlobalMenuId::League, ShowLeagues());
    }
}

// True while at least 3600 seconds remain before the lock. With a lock time of 10000 it holds up
// to 6400 and fails from 6401 on.
bool CLeaguesTutorialPhase::HasTimeLeft() const {
    constexpr std::int64_t LastHour = 3600;
    return controller->PlayerData->League->LeagueLockTime() - LastHour >= CBaseGameShortcut::EpochTime();
}

Routine CLeaguesTutorialPhase::ShowLeagues() {
    {
        // Taps are held until the menu has fully opened, so the player cannot switch away before
        // the first highlight.
        const CTapsHeld opening(*this, "TutorialLeagueOpens");
        co_await Opened(EGlobalMenuId::League);
    }
    const auto& menu = *controller->MenuManagerGlobal->GetMenu<CLeagueMenu>(EGlobalMenuId::League);
    auto& tiers = *menu.GetTabContent<CLeagueTiersContent>(ToUnderlying(ELeagueMenuTab::Tiers));
    ShowTutorialHighlight(tiers.GetTutorialLastLeagueRect());
    co_await Say("Tutorial.Leagues1", ETutorialBubblePosition::Bottom, OnTheLeft);
    // The side has to match the one given to Say above.
    CloseCommentator(OnTheLeft);
    HideTutorialHighlight();
    co_await RunDown();
    ShowTutorialHighlight(tiers.RectToHighlightInTutorial());
    co_await Say("Tutorial.Leagues2", ETutorialBubblePosition::Bottom);
    CloseCommentator();
    HideTutorialHighlight();

    controller->MenuManagerGlobal->OpenDescriptionMenu(EMenuDescriptionId::League);
    controller->PlayerData->Progress->SetTutorialStateLeagues(ETutorialStateLeagues::Done);
}

Routine CLeaguesTutorialPhase::RunDown() {
    constexpr float ListsPerSecond = 1.5f;
    const CTapsHeld scrolling(*this, "TutorialLeagueScrolls");
    const auto& menu = *controller->MenuManagerGlobal->GetMenu<CLeagueMenu>(EGlobalMenuId::League);
    auto& tiers = *menu.GetTabContent<CLeagueTiersContent>(ToUnderlying(ELeagueMenuTab::Tiers));
    const float target = tiers.OwnLeaguePosition();
    // Each frame takes off 1.5 times the frame time, and max stops the run exactly on the target.
    // With frames of 0.1 s and a target of 0.8, the position goes 1, 0.85, then 0.8 instead of
    // 0.7, and the loop ends. A target of 1 or more scrolls nothing.
    for (float position = 1; position > target; co_await WaitFrame()) {
        position = std::max(position - ListsPerSecond * Time::Delta(), target);
        tiers.SetScrollRectTPositionForTutorial(position);
    }
}

} // namespace tramvik
