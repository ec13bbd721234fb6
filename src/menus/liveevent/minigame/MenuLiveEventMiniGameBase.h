#pragma once

#include "config/minigames/ConfigStaticLiveEventMiniGameBase.h"
#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"
#include "platform/scene/Template.h"
#include "protocol/ids/Currency.h"

namespace tramvik {

class CAdsManagerFacade;
class CCameraController;
class CGameModeManager;
class CGoToController;
class CHintArrowController;
class CInputController;
class CMainMenu;
class CMenuBase;
class CMenuLiveEvent;
class CMenuManagerGlobal;
class CNetworkReachability;
class CPlayerDataLiveEventsManager;
class CPlayerDataManagerFacade;
class CPlayerDataManagerMiniGameMediator;
class CUiMiniGameRewardsButton;
class Container;
class ILiveEventMiniGame;

/// The screen of a live event's mini-game, which fills the menu's mini-game tab. A menu part under it follows the tab.
class CMenuLiveEventMiniGameBase : public UiComponent, public InjectedBase<CMenuLiveEventMiniGameBase> {
public:
    void Construct(CPlayerDataManagerFacade& facade, CHintArrowController& arrows, CMenuManagerGlobal& menus,
                   CGameModeManager& modes, CMainMenu& menu, CAdsManagerFacade& ads, CGoToController& goTo,
                   CInputController& input, CCameraController& camera, CNetworkReachability& reachability,
                   Container& container);
    /// Once, with the services in place, and before its menu parts join the menu. Call it first.
    virtual void Init();

    CPlayerDataLiveEventsManager& LiveEventsManager() const;
    /// The tab is the one that the player sees.
    bool IsOpen() const;
    /// True when the device is offline, which the player is told.
    bool TryShowClientOfflineDialogOnNetworkUnreachable() const;
    /// Leads the player to whatever sells the game's tools now; in the shop, to an offer with the given one.
    void GetMoreTools(EMiniGame game, ECurrency tool) const;
    CUiMiniGameRewardsButton& RewardsButton() const { return *rewardsMenuButton; }
    RectTransform& RewardsButtonRectTransform() const;

    Ref<CMenuManagerGlobal> MenuManagerGlobal;
    Ref<CPlayerDataManagerFacade> PlayerDataFacade;
    Ref<CGameModeManager> GameModeManager;
    Ref<CMainMenu> MainMenu;
    Ref<CAdsManagerFacade> AdsManager;
    Ref<CGoToController> GotoController;
    Ref<CInputController> InputController;
    Ref<CCameraController> CameraController;
    Ref<CHintArrowController> HintArrowController;
    Ref<CMenuLiveEvent> ParentMenu;
    Ref<CNetworkReachability> NetworkReachability;
    Ref<Container> DiContainer;

protected:
    /// Set it in the view.
    Ref<CUiMiniGameRewardsButton> rewardsMenuButton;

private:
    void OpenRewardsMenu();
    void OnMenuClosed(CMenuBase& menu);
    bool TryGoToToolInShop(ECurrency tool) const;
};

/// Gives the events of one mini-game their tab. It stays hidden until the mini-game's screen is registered:
///
///     const CMiniGameScreenRegistration mining(EMiniGame::Mining, "⛏️",
///                                              Template<CMenuLiveEventMiniGameMining>("Mining", &...::Build));
class CMiniGameScreenRegistration {
public:
    CMiniGameScreenRegistration(EMiniGame game, const char* emoji, const Template<CMenuLiveEventMiniGameBase>& screen);
    CMiniGameScreenRegistration(const CMiniGameScreenRegistration&) = delete;
    CMiniGameScreenRegistration& operator=(const CMiniGameScreenRegistration&) = delete;
    ~CMiniGameScreenRegistration();

    /// Null for a mini-game without a screen.
    static const CMiniGameScreenRegistration* Find(EMiniGame game);
    /// The event's mini-game, unless it lacks a screen or there is none.
    static ILiveEventMiniGame* PlayableMiniGame(const CPlayerDataManagerMiniGameMediator& mediator);

    const EMiniGame Type;
    const char* const TabIcon;
    const Template<CMenuLiveEventMiniGameBase> Content;
};

} // namespace tramvik
