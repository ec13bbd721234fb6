/*
 * Queues the weekend event's menu to pop up after loading, if there is something to tell the
 * player. Initialize subscribes Enqueue to the end of loading and Dispose takes it off again.
 * Enqueue checks the conditions of that moment and adds an action, which brings its own test for
 * later and ends in PopUp.
 */
#include "menus/weekend/WeekendMiniEventTrigger.h"

#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "core/root/LastShown.h"
#include "core/screens/UiLoadingScreen.h"
#include "engine/settings/PlayerPrefsX.h"
#include "platform/base/Lists.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuStartupQueue.h"

namespace tramvik {

namespace {

constexpr std::string_view LastPopUpTimeKey = "WeekendEventLastPopUpTime";

} // namespace

void CWeekendMiniEventTrigger::Construct(CMenuStartupQueue& queue, CMenuManagerGlobal& menus, CGameModeManager& modes,
                                         CPlayerDataProgressManager& progress,
                                         CPlayerDataWeekendMiniEventManager& weekendEvents) {
    startupQueue = queue;
    menuManager = menus;
    gameModeManager = modes;
    progressManager = progress;
    weekendMiniEventManager = weekendEvents;
}

void CWeekendMiniEventTrigger::Initialize() {
    CBaseGame::Instance().LoadingScreen->OnLoadingDone += Bind(this, &CWeekendMiniEventTrigger::Enqueue);
}

void CWeekendMiniEventTrigger::Dispose() {
    CBaseGame::Instance().LoadingScreen->OnLoadingDone -= Bind(this, &CWeekendMiniEventTrigger::Enqueue);
}

void CWeekendMiniEventTrigger::Enqueue() {
    constexpr auto Type = EStartupActionType::WeekendMiniEvent;
    if (!progressManager->CanShowPopups() || !IsAvailable() ||
        menuManager->IsMenuActiveOrInQueue(EGlobalMenuId::WeekendMiniEvent) ||
        startupQueue->IsActionOfTypeQueued(Type)) {
        return;
    }
    // Handed over as a callback, since the game mode and the tutorial state may have changed by
    // the time the queue gets to this action.
    const auto canShow = [this] {
        return Contains(CGameModeManager::MainGameModes, gameModeManager->ActiveGameMode()) &&
               !progressManager->IsInTutorial();
    };
    startupQueue->AddImmediateAction({Type, Bind(this, &CWeekendMiniEventTrigger::PopUp), Bind(this, canShow)});
}

bool CWeekendMiniEventTrigger::IsAvailable() const {
    // In seconds: 4 days of 86,400 each. The comparison below is strict, so exactly 345,600
    // seconds are not yet enough.
    constexpr std::int64_t RepeatAfter = 345'600;
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    const CPlayerDataWeekendMiniEventManager& weekend = *weekendMiniEventManager;
    // One that is over is news only to those whom it still owes something.
    const bool hasNews =
        !weekend.IsLocked() || (weekend.GetMyPoints() > 0 && weekend.LeaderBoardRewardMarkerValue() > 0);
    // The order matters: the presence of an event is tested before its start time is dereferenced.
    return weekend.IsAnyEventPresent() && hasNews && now >= *weekend.EventStartTime() &&
           SecondsSinceShown(CPlayerPrefsX::GetLong(LastPopUpTimeKey)) > RepeatAfter;
}

void CWeekendMiniEventTrigger::PopUp() {
    // Stored when the menu really pops up and not when it is queued, so an action that is never
    // run does not use up the four days.
    CPlayerPrefsX::SetLong(LastPopUpTimeKey, CBaseGameShortcut::EpochTime());
    menuManager->OpenWeekendEvent();
}

} // namespace tramvik
