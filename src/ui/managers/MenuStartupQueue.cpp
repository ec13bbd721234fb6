/*
 * Queues automatic pop-ups and runs at most one of them per tick. Both Add methods store an action
 * and call Tick, which first checks that nothing holds the queue back, then tries the immediate
 * actions and, if none of those ran, the delayed ones. All delayed actions share one trigger time,
 * which touches, covering menus and immediate actions push further away. Menu managers and the
 * loading screen call Tick as well, so an action can run inside any of those calls.
 */
#include "ui/managers/MenuStartupQueue.h"

#include "core/activity/PlayerStateMonitor.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "core/screens/WaitingScreen.h"
#include "platform/base/Lists.h"
#include "platform/base/Log.h"
#include "platform/scene/Time.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "services/store/InAppPurchases.h"
#include "ui/guidance/TutorialHighlight.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuManagerBasic.h"
#include "ui/managers/MenuManagerGlobal.h"

#include <algorithm>

namespace tramvik {

namespace {

// Counts up before returning, so the first id is 1 and none equals `StartupActionId::None`, which
// is 0.
StartupActionId NextStartupActionId() {
    static std::uint64_t last = 0;
    return static_cast<StartupActionId>(++last);
}

} // namespace

// Copies keep the Guid. That is how `ProcessActions`, which walks a copy of the queue, discards
// the original.
CStartupAction::CStartupAction(EStartupActionType type, tramvik::Action<> action, Callback<bool()> isAvailable,
                               int priority, Callback<bool()> isValid)
    : Type(type), Action(std::move(action)), IsAvailable(std::move(isAvailable)), IsValid(std::move(isValid)),
      Priority(priority), Guid(NextStartupActionId()) {}

void CMenuStartupQueue::Construct(CPlayerDataProgressManager& progress, CPlayerStateMonitor& monitor,
                                  CTutorialHighlight& highlight, CMainMenu& menu, CMenuManagerGlobal& globalMenus) {
    playerDataProgressManager = progress;
    playerStateMonitor = monitor;
    tutorialHighlight = highlight;
    mainMenu = menu;
    menuManagerGlobal = globalMenus;
}

void CMenuStartupQueue::Initialize() {
    CBaseGame::Instance().LoadingScreen->OnLoadingDone += Bind(this, &CMenuStartupQueue::Tick);
    isInitialized = true;
}

void CMenuStartupQueue::Dispose() {
    isInitialized = false;
    menuManagers.clear();
}

// A closing menu ticks the queue, so an immediate action waiting behind it can follow at once.
void CMenuStartupQueue::AddMenuManager(CMenuManagerTramvik& manager) {
    menuManagers.emplace_back(manager);
    manager.OnMenuClosedCallback += Bind(this, &CMenuStartupQueue::Tick);
}

void CMenuStartupQueue::RemoveMenuManager(CMenuManagerTramvik& manager) {
    RemoveFirst(menuManagers, &manager);
    manager.OnMenuClosedCallback -= Bind(this, &CMenuStartupQueue::Tick);
}

void CMenuStartupQueue::AddDelayedAction(CStartupAction action, float delay) {
    delayedActionsQueue.push_back(std::move(action));
    // Set before the tick, or the new action could run without its delay. The time is shared: a
    // delay of 30 holds back all delayed actions, not just this one.
    SetTriggerTime(delay);
    Tick();
}

void CMenuStartupQueue::AddImmediateAction(CStartupAction action) {
    immediateActionsQueue.insert(immediateActionsQueue.begin(), std::move(action));
    Tick();
}

void CMenuStartupQueue::DiscardAction(StartupActionId guid) {
    // The caller need not know which queue holds the action. An id in neither changes nothing.
    for (auto* actions : {&immediateActionsQueue, &delayedActionsQueue}) {
        std::erase_if(*actions, [guid](const CStartupAction& action) { return action.Guid == guid; });
    }
}

bool CMenuStartupQueue::IsActionOfTypeQueued(EStartupActionType type) const {
    const auto hasType = [type](const CStartupAction& action) { return action.Type == type; };
    return std::ranges::any_of(delayedActionsQueue, hasType) || std::ranges::any_of(immediateActionsQueue, hasType);
}

void CMenuStartupQueue::SetTriggerTime(float delay) {
    // At time 10 a delay of 2 gives 12, but a trigger time already at 15 stays at 15.
    nextTriggerTime = std::max(Time::Now() + delay, nextTriggerTime);
}

bool CMenuStartupQueue::HasAnyInput() const {
    return !Input::Touches().empty();
}

bool CMenuStartupQueue::IsAnyFullscreenMenuOpened() const {
    // The world stays loaded behind the city, and its empty map must not count as covered from there.
    const auto covers = [](const Ref<CMenuManagerTramvik>& manager) {
        // A manager that is processing a menu covers the screen too, even if no fullscreen menu
        // counts as open yet.
        return manager && manager->Object().IsActiveInHierarchy() &&
               (manager->IsAnyFullscreenMenuOpened() || manager->CurrentProcessingMenu());
    };
    return tutorialHighlight->IsActive() || std::ranges::any_of(menuManagers, covers);
}

void CMenuStartupQueue::Tick() {
    // While held back, the trigger time is not moved. If it stands at 12 and the hold lasts until
    // 20, delayed actions need no further quiet time at 20.
    if (!isInitialized || isProcessing || IsHeldBack()) {
        return;
    }
    const bool isCovered = IsAnyFullscreenMenuOpened();
    // This puts the trigger time ahead of now, so no delayed action passes in this tick. A touch
    // alone does not stop the immediate ones.
    if (isCovered || HasAnyInput()) {
        SetTriggerTime(QuietSeconds);
    }
    // An immediate action that has to wait must not hold up all others.
    if (!isCovered && ProcessActions(immediateActionsQueue)) {
        SetTriggerTime(QuietSeconds);
    } else if (!delayedActionsQueue.empty() && CanRunDelayedActions()) {
        ProcessActions(delayedActionsQueue);
    }
}

bool CMenuStartupQueue::IsHeldBack() const {
    const CBaseGame& game = CBaseGame::Instance();
    // A pop-up would open unseen under a dialog or while the player waits for the server, or take the dialog's place.
    return game.LoadingScreen->IsActive() || game.WaitingScreen->Active() || game.BasicMenuManager->IsActive() ||
           mainMenu->InputBlocker->InputIsLocked() || CInAppPurchases::IsPaying() ||
           !menuManagerGlobal->LevelUpLocker.LevelSeen;
}

bool CMenuStartupQueue::CanRunDelayedActions() const {
    return Time::Now() >= nextTriggerTime && Time::SinceLoad() >= QuietSeconds && playerStateMonitor->IsPlayerFree() &&
           !HasUnseenLevel();
}

bool CMenuStartupQueue::HasUnseenLevel() const {
    return playerDataProgressManager->Level() != playerDataProgressManager->LastSeenLevel();
}

bool CMenuStartupQueue::CanRun(const CStartupAction& action) const {
    // The level-up menu would open over it at once.
    const bool isWindow = action.Type != EStartupActionType::None;
    // `IsAvailable` is asked last, and a false answer leaves the action queued for a later tick.
    return !(isWindow && HasUnseenLevel()) && (!action.IsAvailable || action.IsAvailable());
}

bool CMenuStartupQueue::ProcessActions(std::vector<CStartupAction>& actions) {
    // An action may add to the queue or close a menu, and either ticks it again.
    isProcessing = true;
    bool hasRun = false;
    // Sorted downwards and then walked backwards: priorities 1, 3, 2 become 3, 2, 1 and are tried
    // as 1, 2, 3. Among equals the last in the vector goes first, which is the oldest immediate
    // action but the newest delayed one.
    std::ranges::stable_sort(actions, std::ranges::greater(), &CStartupAction::Priority);
    // A copy, because the action and `DiscardAction` both may change the queue during the loop.
    for (const CStartupAction& action : std::vector(actions.rbegin(), actions.rend())) {
        // Stays true for an action that is empty or no longer valid, so it is discarded without
        // having run. Only one that cannot run yet is kept.
        bool isOver = true;
        RunGuarded([&] {
            if (!action.Action || (action.IsValid && !action.IsValid())) {
                return;
            }
            isOver = hasRun = CanRun(action);
            if (hasRun) {
                action.Action();
            }
        });
        if (isOver) {
            DiscardAction(action.Guid);
        }
        if (hasRun) {
            break;
        }
    }
    isProcessing = false;
    return hasRun;
}

} // namespace tramvik
