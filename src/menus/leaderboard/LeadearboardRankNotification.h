#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CGameModeManager;
class CMainMenu;
class CRankNotification;
class GameObject;
class IRankNotificationProvider;

/// On a competition's button in the main menu, says by how many places the player has moved since they last looked. It
/// waits until no menu is open.
class CLeadearboardRankNotification final : public UiComponent {
public:
    /// Stands in the middle of its parent.
    static CLeadearboardRankNotification& Build(GameObject& root);

    void Construct(CMainMenu& menu, CGameModeManager& modes);
    /// Once, by the button.
    void Init(IRankNotificationProvider& provider);
    /// Sends a badge that is showing away.
    void Cancel();

private:
    void Refresh();
    Routine CompareSoon();
    bool CanShow() const;
    /// From the position that was last seen, which this one replaces; 0 in another group of players.
    int TakeDifference();

    Ref<IRankNotificationProvider> notificationProvider;
    Ref<CRankNotification> notificationVisual;
    Ref<CMainMenu> mainMenu;
    Ref<CGameModeManager> gameModeManager;
    RoutineHandle refreshRoutine;
};

} // namespace tramvik
