#include "ui/hud/levelup/LevelUpLocker.h"

#include "engine/logging/Debug.h"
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
    currentMenu->Set(level, Bind(this, &CLevelUpLocker::OnClaimed), std::move(onOpen));
}

void CLevelUpLocker::Lock(ELocker locker) {
    if (HasFlag(flags, locker)) {
        CDebug::LogWarning(Format("{0} already locks level up menu", locker));
    }
    flags |= locker;
    if (levelToOpen != NoLevel && !LevelSeen) {
        menuManager->CloseMenu(currentMenu->GetMenuId());
    }
}

void CLevelUpLocker::Unlock(ELocker locker) {
    if (!HasFlag(flags, locker)) {
        CDebug::LogWarning(Format("{0} does not lock level up menu", locker));
    }
    flags &= ~locker;
    if (flags == ELocker::None && (!LevelSeen || levelToOpen != NoLevel)) {
        TryOpenLevelUpMenu(levelToOpen, onMenuOpen);
    }
}

void CLevelUpLocker::OnClaimed() {
    LevelSeen = true;
    levelToOpen = NoLevel;
}

} // namespace tramvik
