#pragma once

#include "menus/passes/track/PassTrackHost.h"
#include "ui/widgets/hints/UiMarker.h"
#include "ui/widgets/tabs/TabButton.h"
#include "ui/widgets/tabs/TabMenuBase.h"

namespace tramvik {

class CMainMenu;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CPlayerDataStandaloneMiniGamePassManager;
class CPlayerDataStandaloneMiniGamesManager;
class CStandaloneGameplayTabContent;
class CStandaloneMiniGameLeaderboardContent;
class CStandaloneMiniGamePointsDisplay;
class CStandalonePassContent;
class CUiCountdown;
class GameObject;
class Label;
enum class EShowBuyEventPassOriginSource : int;

TRAMVIK_ENUM(EStandaloneMiniGameTab, int, Pass = 0, Gameplay = 1, LeaderBoard = 2)

/// The mini-game that runs outside live events: its pass, the game itself and its leaderboard. After the season's play
/// its rewards can still be claimed; then the menu closes for good.
class CStandaloneMiniGamesMenu final : public CTabMenuBase, public IUnderlayMenu, public IPassTrackHost {
public:
    static CStandaloneMiniGamesMenu& Build(GameObject& root);

    void Construct(CMainMenu& menu, CPlayerDataManagerFacade& facade, CMenuManagerGlobal& menus);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    bool CanBeOpened() const override;
    void OnOtherMenuClosed(CMenuBase& closedMenu) override;

    /// Of a closed menu, every later opening starts with that tab.
    void TryForceOpenTab(EStandaloneMiniGameTab tab);
    /// Offers the pass now, or when the menu has next opened, even if it did so lately.
    void SetForcePopUpPremium(bool state);
    /// The next opening brings no offer of the pass.
    void DoNotPopUpPremium() { doNotPopUpPremium = true; }
    EShowBuyEventPassOriginSource GetTabAnalyticsSource() const;

    CStandalonePassContent& GetPassTab() const;
    CStandaloneGameplayTabContent& GetGameplayTab() const;
    CTabButton& GetGameplayTabButton() const;
    CStandaloneMiniGamePointsDisplay& CurrencyDisplay() const { return *currencyDisplay; }

    /// This pass sells no tiers.
    void SkipTier(bool /*infinity*/, RectTransform& /*button*/) override {}
    void OnAdStarted() override {}
    void OnAdFinished() override {}

    CEvent<EStandaloneMiniGameTab> OnTabChanged;
    /// The season's play is over, and its rewards can still be claimed.
    CEvent<> OnGameFinished;

private:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void OnTabsSwitched(int fromIndex, int toIndex) override;

    CPlayerDataStandaloneMiniGamesManager& MiniGamesManager() const;
    CPlayerDataStandaloneMiniGamePassManager& Pass() const;
    void RefreshPass();
    void RepaintCountdown();
    void OnMiniGameFinished();
    void TryPopUpBuy();
    void OpenBuyMenu();

    Ref<Label> title;
    Ref<CUiCountdown> countdown;
    Ref<CStandaloneMiniGamePointsDisplay> currencyDisplay;
    Ref<GameObject> getPassPremiumButton;
    CUiMarkerWrapper passMarker;

    Ref<CMainMenu> mainMenu;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    std::optional<EStandaloneMiniGameTab> forceOpenTab;
    bool doNotPopUpPremium = false;
    bool forcePopUpPremium = false;
};

} // namespace tramvik
