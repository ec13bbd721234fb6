/*
 * Decides when the level-up menu may open and brings it back until its level is claimed. A request
 * made under a lock is kept in levelToOpen and onMenuOpen, and the last Unlock replays it. A lock
 * that arrives while an unclaimed menu is up closes it, and a menu closed in some other way is
 * reopened by a delayed check. Init must come before all of this.
 */
#include "ui/hud/levelup/LevelUpLocker.h"

#include "engine/logging/Debug.h"
#include "engine/timers/Routines.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/hud/levelup/NewLevelMenu.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

void CLevelUpLocker::Init(CMenuManagerGlobal& globalMenus, CPlayerDataManagerFacade& facade) {
    menuManager = globalMenus;
    playerDataFacade = facade;
}

void CLevelUpLocker::TryOpenLevelUpMenu(int level, Action<> onOpen) {
    if (playerDataFacade->Progress->LastSeenLevel() == playerDataFacade->Progress->Level()) {
        onMenuOpen();
        return;
    }
    levelToOpen = level;
    if (flags != ELocker::None) {
        onMenuOpen = std::move(onOpen);
        return;
    }
    LevelSeen = false;
    onMenuOpen = {};
    currentMenu = menuManager->GetLevelUpMenu(level);
    currentMenu->OnMenuCloseEnd.AddListener(Bind(this, &CLevelUpLocker::OnMenuClosed));
    currentMenu->Set(level, Bind(this, &CLevelUpLocker::OnClaimed), std::move(onOpen));
}

void CLevelUpLocker::Lock(ELocker locker) {
    // Locks are bits, not counts: after two calls with the same locker, one Unlock frees it.
    if (HasFlag(flags, locker)) {
        CDebug::LogWarning(Format("{0} holds back the level-up menu already", locker));
    }
    flags |= locker;
    if (levelToOpen != NoLevel && !LevelSeen) {
        menuManager->CloseMenu(currentMenu->GetMenuId());
    }
}

void CLevelUpLocker::Unlock(ELocker locker) {
    if (!HasFlag(flags, locker)) {
        CDebug::LogWarning(Format("{0} lets go of the level-up menu, which it does not hold back", locker));
    }
    flags &= ~locker;
    // Either a menu was shown and closed unclaimed, or a request came in under the lock and has
    // not been shown yet.
    if (flags == ELocker::None && (!LevelSeen || levelToOpen != NoLevel)) {
        // The callback is passed as a copy, so it survives the clearing of onMenuOpen on the way.
        TryOpenLevelUpMenu(levelToOpen, onMenuOpen);
    }
}

void CLevelUpLocker::OnClaimed() {
    // Runs before the claim itself, so a request for the next level made by the claim's listeners
    // is not wiped here.
    LevelSeen = true;
    levelToOpen = NoLevel;
}

void CLevelUpLocker::OnMenuClosed() {
    if (!LevelSeen) {
        // Whatever has closed it may be closing every menu.
        menuManager->StartRoutine(CRoutineDelayed::Run(Bind(this, &CLevelUpLocker::ShowAgain)));
    }
}

void CLevelUpLocker::ShowAgain() {
    // Things may have changed during the delay: a lock leaves the reopening to Unlock, and a menu
    // already open or queued must not be requested twice.
    if (!LevelSeen && flags == ELocker::None && !menuManager->IsMenuActiveOrInQueue(currentMenu->GetMenuId())) {
        TryOpenLevelUpMenu(levelToOpen);
    }
}

} // namespace tramvik
