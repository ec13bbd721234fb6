/*
 * Picks the lesson that fits the running live event's mini-game and swaps it when the event brings
 * the other one. Two signals lead to ProcessTutorialState: the event menu beginning to open, and
 * newly loaded player data while that menu is active. Repeated calls do no harm, because
 * CTutorialPhaseMiniGame::BindToStart ignores them while a lesson is running or once it is done.
 */
#include "tutorial/features/TutorialControllerLiveEvent.h"

#include "menus/liveevent/MenuLiveEvent.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "tutorial/features/TutorialPhaseMining.h"
#include "tutorial/features/TutorialPhaseSafes.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

CTutorialControllerLiveEvent::CTutorialControllerLiveEvent() : CTutorialControllerBase("TutorialLiveEvents") {}

// Defaulted here because the header only forward-declares the phase class, and unique_ptr needs
// the complete type to delete it.
CTutorialControllerLiveEvent::~CTutorialControllerLiveEvent() = default;

void CTutorialControllerLiveEvent::Initialize() {
    CTutorialControllerBase::Initialize();
    if (!IsSkipped(ESkipTutorial::MiniGame)) {
        MenuManagerGlobal->OnMenuOpenStartCallback += Bind(this, [this](CMenuBase& menu) {
            if (CMenuTramvikBase::IsMenu<CMenuLiveEvent>(menu)) {
                ProcessTutorialState(false);
            }
        });
        PlayerData->RefreshUser->OnNewDataLoaded += Bind(this, &CTutorialControllerLiveEvent::OnNewDataLoaded);
    }
}

void CTutorialControllerLiveEvent::ProcessTutorialState(bool /*isInitialSet*/) {
    const CPlayerDataLiveEventsManager& events = *PlayerData->LiveEvents;
    if (!events.IsEventRunningAndUnlocked()) {
        return;
    }
    const EMiniGame game = events.MiniGameMediator.ActiveMiniGame;
    // Stores the new game and compares it with the old one in one step. Going from Safes to Mining
    // replaces the phase; a second call with Mining finds no difference and keeps the phase that
    // may be in the middle of its lesson.
    if (std::exchange(taughtGame, game) != game) {
        // A game that is neither Safes nor Mining leaves this null, so nothing starts below.
        phase = nullptr;
        if (game == EMiniGame::Safes) {
            phase = std::make_unique<CTutorialPhaseSafes>(*this);
        } else if (game == EMiniGame::Mining) {
            phase = std::make_unique<CTutorialPhaseMining>(*this);
        }
    }
    if (phase) {
        phase->BindToStart();
    }
}

void CTutorialControllerLiveEvent::OnNewDataLoaded() {
    // The event may have begun while the player was looking at its announcement.
    if (MenuManagerGlobal->IsMenuActive(EGlobalMenuId::LiveEvent)) {
        ProcessTutorialState(false);
    }
}

} // namespace tramvik
