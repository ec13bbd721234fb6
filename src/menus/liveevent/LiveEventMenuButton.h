#pragma once

#include "platform/canvas/UiComponent.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "ui/hud/mainmenu/MainMenuButton.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CGameModeManager;
class CMainMenu;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CUiCountdown;
class GameObject;
class Image;

/// The way to the live event, with the time that it has left and a count of all that can be done there.
class CLiveEventMenuButton final : public UiComponent, public IMainMenuButton {
public:
    static CLiveEventMenuButton& Build(GameObject& root);

    void Construct(CMenuManagerGlobal& menus, CGameModeManager& modes, CMainMenu& menu,
                   CPlayerDataManagerFacade& managers);
    void Init() override;

private:
    void Refresh();
    void SetMarker(bool isVisible);
    int MarkerValue() const;
    bool HasOnlyMiniGameCurrency() const;
    std::string CountdownText() const;
    void CountdownTick();

    Ref<CUiCountdown> countdown;
    Ref<Image> icon;
    CUiMarkerWrapper marker;
    Ref<CMainMenu> mainMenu;
    Ref<CMenuManagerGlobal> menuManager;
    Ref<CGameModeManager> gameModeManager;
    Ref<CPlayerDataManagerFacade> playerDataFacade;
    bool awaitsUnlock = false;
};

} // namespace tramvik
