#pragma once

#include "platform/base/Callback.h"
#include "platform/base/Enum.h"
#include "platform/base/Ref.h"

namespace tramvik {

class CMenuManagerGlobal;
class CNewLevelMenu;
class CPlayerDataManagerFacade;

TRAMVIK_FLAGS(ELevelUpLocker, int, None = 0, ContractIntro = 1, NewMaterial = 2, All = -1)

/// Opens the level-up menu, unless a story sequence holds it back; then as soon as the last one lets go.
class CLevelUpLocker final : public Trackable {
public:
    using ELocker = ELevelUpLocker;

    void Init(CMenuManagerGlobal& globalMenus, CPlayerDataManagerFacade& facade);
    void TryOpenLevelUpMenu(int level, Action<> onOpen = {});
    void Lock(ELocker locker);
    void Unlock(ELocker locker);
    /// A story sequence is playing.
    bool IsLocked() const { return flags != ELocker::None; }

    /// False from the moment that the menu is shown until the level is claimed.
    bool LevelSeen = true;

private:
    static constexpr int NoLevel = -1;

    void OnClaimed();
    void OnMenuClosed();
    void ShowAgain();

    Ref<CPlayerDataManagerFacade> playerDataFacade;
    Ref<CMenuManagerGlobal> menuManager;
    Ref<CNewLevelMenu> currentMenu;
    Action<> onMenuOpen;
    ELocker flags = ELocker::None;
    int levelToOpen = NoLevel;
};

} // namespace tramvik
