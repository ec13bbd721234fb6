#pragma once

#include "platform/canvas/UiComponent.h"
#include "ui/hud/mainmenu/MainMenuButton.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CGameModeManager;
class CLeadearboardRankNotification;
class CMainMenu;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CUiCountdown;
class CVariableUIElement;
class CanvasGroup;
class GameObject;

/// The way to the league, from level 28 on: the time until it locks, what waits there, and how the player's place has
/// changed.
class CLeagueMainMenuButton final : public UiComponent, public IMainMenuButton {
public:
    static CLeagueMainMenuButton& Build(GameObject& root);

    void Construct(CGameModeManager& modes, CPlayerDataManagerFacade& facade, CMenuManagerGlobal& menus,
                   CMainMenu& menu);
    void Init() override;
    bool ShouldBeVisible() const;

private:
    void Refresh();
    void SetCountdown();
    void RefreshMarkers();
    void OnClick();
    Routine OpenOnceDataIsHere();
    void OpenMenu();

    CUiMarkerWrapper marker;
    CUiMarkerWrapper shopMarker;
    Ref<CUiCountdown> countdown;
    /// Keeps its room under the picture for the caption, which takes its place while the results wait.
    Ref<CanvasGroup> timeLeft;
    Ref<GameObject> caption;
    Ref<CLeadearboardRankNotification> notification;
    /// On the place that holds this button.
    Ref<CVariableUIElement> uiElement;
    bool hidden = false;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    Ref<CGameModeManager> gameModeManager;
    Ref<CMenuManagerGlobal> menuManager;
    Ref<CMainMenu> mainMenu;
};

} // namespace tramvik
