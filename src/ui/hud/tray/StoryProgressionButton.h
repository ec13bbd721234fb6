#pragma once

#include "ui/hud/mainmenu/MainMenuButton.h"
#include "ui/hud/mainmenu/MainMenuButtonsLayout.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CGameModeManager;
class CMainMenu;
class CMenuManagerGlobal;
class CNotificationBubble;
class CPlayerDataProgressManager;
class CPlayerDataStoryProgressionManager;

/// The main menu's way to the guiding tasks, with a bubble when the player has not looked for a while.
class CStoryProgressionButton final : public UiComponent,
                                      public IMainMenuButton,
                                      public CMainMenuButtonsLayout::IHidableMenuButton {
public:
    static CStoryProgressionButton& Build(GameObject& root);

    void Construct(CMenuManagerGlobal& globalMenus, CGameModeManager& modes, CPlayerDataProgressManager& progress,
                   CMainMenu& menu, CPlayerDataStoryProgressionManager& story);
    void Init() override;
    void OnHidden() override;
    void OnUnhidden() override;

private:
    void Refresh();
    void OnClick();
    bool IsInProgress() const;
    bool IsShownInMode() const;
    bool ShouldNotify() const;
    int MarkerValue() const;

    CUiMarkerWrapper marker;
    Ref<CNotificationBubble> notification;
    Ref<CMenuManagerGlobal> menuManager;
    Ref<CGameModeManager> gameModeManager;
    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CMainMenu> mainMenu;
    Ref<CPlayerDataStoryProgressionManager> storyProgressionManager;
    bool isHidden = false;
};

} // namespace tramvik
