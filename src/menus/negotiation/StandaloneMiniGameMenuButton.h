#pragma once

#include "platform/canvas/UiComponent.h"
#include "playerdata/minigames/StandaloneMiniGameActivityInvoker.h"
#include "ui/hud/mainmenu/MainMenuButton.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CMainMenu;
class CMenuBase;
class CPlayerDataStandaloneMiniGamesManager;
class CTweener;
class CUiCountdown;
class GameObject;
class Image;

/// The way to the stand-alone mini-game: the time that its season has left, or that the player's patience is full
/// again. While no menu is open, patience comes back here.
class CStandaloneMiniGameMenuButton final : public UiComponent, public IMainMenuButton {
public:
    static CStandaloneMiniGameMenuButton& Build(GameObject& root);

    void Construct(CPlayerDataStandaloneMiniGamesManager& games, CMainMenu& menu);
    void Init() override;

private:
    void Update() override;
    bool IsOpenAnyMenu() const;
    void OnMenuCloseStart(CMenuBase& menu);
    void Repaint();
    void RefreshStatus();
    void ShowStatus(const char* key, bool isFull);

    Ref<CUiCountdown> countdown;
    Ref<Image> statusBackground;
    Ref<CTweener> pulseTweener;
    CUiMarkerWrapper marker;
    CStandaloneMiniGameActivityInvoker activityInvoker;
    Ref<CPlayerDataStandaloneMiniGamesManager> miniGamesManager;
    Ref<CMainMenu> mainMenu;
};

} // namespace tramvik
