#pragma once

#include "menus/passes/track/PassTrackHost.h"
#include "ui/widgets/tabs/TabMenuBase.h"

namespace tramvik {

class CGoToController;
class CLeaderboardRankNotification;
class CLiveEventRewardsContent;
class CLiveEventTabButton;
class CMainMenu;
class CMenuLiveEventMarkers;
class CMenuManagerGlobal;
class CPlayerDataLiveEventsManager;
class CPlayerDataManagerFacade;
class CTransportPassTokensDisplay;
class CUiCountdown;
class GameObject;
class Label;
enum class EShowBuyEventPassOriginSource : int;

TRAMVIK_ENUM(EMenuLiveEventTab, int, Rewards = 0, Challenges = 1, MiniGame = 2, Leaderboard = 3)

/// The running live event: its pass, its challenges, its mini-game and its leaderboard. An announced event shows its
/// challenges only, and unlocks while the menu is open; an event that is over closes it.
class CMenuLiveEvent final : public CTabMenuBase, public IUnderlayMenu, public IPassTrackHost {
public:
    static CMenuLiveEvent& Build(GameObject& root);

    void Construct(CMainMenu& menu, CPlayerDataManagerFacade& managers, CGoToController& goTo,
                   CMenuManagerGlobal& menus);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    void OnOtherMenuClosed(CMenuBase& closedMenu) override;

    void Open(bool fromCityBuilding);
    /// Of a closed menu, every later opening starts with that tab.
    void TryForceOpenTab(EMenuLiveEventTab tab);
    /// The next opening brings no offer of the pass.
    void DoNotPopUpPremium() { doNotPopUpPremium = true; }
    /// Points at the first reward that a video doubles, once the menu is open.
    void GoToFirstAd();
    void GoToBuyExtraPremiumPass();
    EShowBuyEventPassOriginSource GetActiveTabForAnalytics() const;

    CLiveEventRewardsContent& GetRewardsTab() const;
    CLiveEventTabButton& GetMiniGameTabButton() const;

    void SkipTier(bool infinity, RectTransform& button) override;
    void OnAdStarted() override {}
    void OnAdFinished() override;

    CEvent<EMenuLiveEventTab> OnTabChanged;

private:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;
    void OnTabsSwitched(int fromIndex, int toIndex) override;

    CPlayerDataLiveEventsManager& LiveEvents() const;
    void SetTabButtons();
    void RefreshLockedTabs();
    std::optional<EMenuLiveEventTab> TabToSwitchTo() const;
    void TryPopUpBuy();
    void OnBuy();
    void FollowData(bool follows);
    void Refresh();
    void SetTopBar();
    std::string CountdownText(std::int64_t timeLeft) const;
    void CountdownTick();
    void OnUnlocked();

    Ref<Label> menuTitle;
    Ref<CUiCountdown> countdown;
    Ref<CTransportPassTokensDisplay> tokens;
    Ref<CLeaderboardRankNotification> leaderboardNotification;
    Ref<CMenuLiveEventMarkers> markers;
    Ref<GameObject> buyPremiumButton;

    Ref<CMainMenu> mainMenu;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    Ref<CGoToController> goToController;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    std::optional<EMenuLiveEventTab> forceOpenTab;
    bool doNotPopUpPremium = false;
    bool notYetUnlocked = false;
};

} // namespace tramvik
