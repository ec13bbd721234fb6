#pragma once

#include "core/modes/GameMode.h"
#include "engine/events/Event.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "ui/hud/mainmenu/MainMenuButton.h"
#include "ui/hud/mainmenu/MainMenuButtonsLayout.h"

namespace tramvik {

class CGameModeManager;
class CMainMenuColumn;
class CMenuBase;
class CMenuManagerBase;
class CMenuManagerCity;
class CMenuManagerGlobal;
class CMenuManagerWorld;
class CMenuUnderlay;
class CUiInputBlocker;
class CUiMarkerManager;
class CUiTooltipWithGoto;
class Canvas;
class CanvasGroup;
class GameObject;
class RectTransform;
class CCurrenciesSidebar;
class CParticlesManager;
class CPlayerDataContractsManager;
class CPlayerDataProgressManager;
class CPopUpIconsManager;
class CStatusBar;

/// The ever-present layer over the city and the world: the button groups, and the services that menus share.
class CMainMenu final : public Component, public Initializable, public Disposable {
public:
    static CMainMenu& Build(GameObject& root);

    void Construct(CGameModeManager& modes, CPlayerDataProgressManager& progress,
                   CPlayerDataContractsManager& contracts, CMenuManagerGlobal& globalMenus);
    void Initialize() override;
    void Dispose() override;

    void RegisterMenuManagerCity(CMenuManagerCity& manager);
    void RegisterMenuManagerWorld(CMenuManagerWorld& manager);
    void BindMenuStateCallbacks(CMenuManagerBase& manager);

    void ShowMainMenu(bool state);
    /// They come back once nobody hides them any more. See `CMainMenuButtonsLayout`.
    void HideButtonsAnim(bool hide, const Component& hider, EMainMenuButtons groups = EMainMenuButtons::All,
                         Action<> onComplete = {});

    /// Closes it when it is showing.
    void ShowExitDialog();
    bool IsExitDialogActive() const { return isExitDialogActive; }

    /// What tutorials point at. The object is inactive while the button is hidden.
    RectTransform& ButtonRect(EMainMenuButton id) const { return *buttons.at(id); }

    Ref<CMenuManagerGlobal> MenuManagerGlobal;
    /// Empty until their scenes have been loaded.
    Ref<CMenuManagerCity> MenuManagerCity;
    Ref<CMenuManagerWorld> MenuManagerWorld;

    Ref<CUiInputBlocker> InputBlocker;
    Ref<CUiMarkerManager> MarkerManager;
    Ref<CMenuUnderlay> MenuUnderlay;
    Ref<CMainMenuButtonsLayout> ButtonsLayout;
    Ref<CUiTooltipWithGoto> TooltipWithGoTo;
    Ref<CParticlesManager> ParticlesManager;
    Ref<CParticlesManager> FactoryParticlesManager;
    Ref<CStatusBar> StatusBar;
    Ref<CCurrenciesSidebar> CurrenciesSidebar;
    Ref<CPopUpIconsManager> PopUpIconsManager;

    /// For the menus of every manager. Mind that the second is raised when a menu starts to close.
    CEvent<CMenuBase&> OnMenuOpenStart;
    CEvent<CMenuBase&> OnMenuCloseEnd;

private:
    enum class ETileSize { Large, Small };

    void BuildButton(EMainMenuButton id, GameObject& group, ETileSize size);
    void InitButtons();
    void OnWorldButtonClicked();
    void OnBasicMenuClosing() { isExitDialogActive = false; }
    void OnLoadingEnd(EGameMode mode);
    void AnimateMainMenuButtonsOnGameModeLoaded(EGameMode mode);

    std::map<EMainMenuButton, Ref<RectTransform>> buttons;
    std::vector<Ref<CMainMenuColumn>> columns;
    Ref<CanvasGroup> mainMenuCg;
    Ref<Canvas> canvas;
    EGameMode gameModesWithDisabledRaycaster = EGameMode::VehicleLive | EGameMode::BuildingLive;
    Ref<CGameModeManager> gameModeManager;
    Ref<CPlayerDataProgressManager> playerDataProgressManager;
    Ref<CPlayerDataContractsManager> playerDataContractsManager;
    bool isExitDialogActive = false;
};

} // namespace tramvik
