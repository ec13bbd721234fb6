/*
 * Declares the main menu tile that opens the weekend event, with its countdown, reward marker and
 * rank notification. The public methods run in the order Build, Construct, Init; after that,
 * callbacks drive the private ones.
 */
#pragma once

#include "platform/canvas/UiComponent.h"
#include "ui/hud/mainmenu/MainMenuButton.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CLeadearboardRankNotification;
class CMainMenu;
class CMenuManagerGlobal;
class CPlayerDataWeekendMiniEventManager;
class CUiCountdown;
class GameObject;

/// The way to the weekend's event, from its announcement until its rewards are gone.
class CWeekendMiniEventMenuButton final : public UiComponent, public IMainMenuButton {
public:
    static CWeekendMiniEventMenuButton& Build(GameObject& root);

    void Construct(CPlayerDataWeekendMiniEventManager& weekendEvents, CMenuManagerGlobal& menus, CMainMenu& menu);
    void Init() override;

private:
    void OnClick();
    void Refresh();
    void SetMarker();
    std::string CountdownText() const;

    Ref<CUiCountdown> countdown;
    CUiMarkerWrapper marker;
    Ref<CLeadearboardRankNotification> rankNotification;
    Ref<CPlayerDataWeekendMiniEventManager> weekendMiniEventManager;
    Ref<CMenuManagerGlobal> menuManager;
    Ref<CMainMenu> mainMenu;
    // The state Refresh last applied. It has to start as false, to match a tile that nobody has
    // hidden yet.
    bool hidden = false;
};

} // namespace tramvik
