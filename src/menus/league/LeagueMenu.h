#pragma once

#include "menus/passes/track/PassTrackHost.h"
#include "protocol/ids/League.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/RewardId.h"
#include "ui/widgets/hints/UiMarker.h"
#include "ui/widgets/tabs/TabMenuBase.h"

namespace tramvik {

class CLeaguePassContent;
class CMainMenu;
class CMenuManagerGlobal;
class CPlayerDataLeagueManager;
class CPlayerDataManagerFacade;

/// A tab whose cards move as the menu opens on it.
class ILeagueMenuContent {
public:
    virtual ~ILeagueMenuContent() = default;
    virtual void MenuOpenStart() = 0;
    virtual void MenuOpenEnd() = 0;
};

/// The player's league: what each league gives, its shop, the group's standings and the league's pass. At the end of a
/// season it leads from one to the next.
class CLeagueMenu final : public CTabMenuBase, public IUnderlayMenu, public IPassTrackHost {
public:
    static CLeagueMenu& Build(GameObject& root);
    static bool IsTutorialAllowed();

    void Construct(CMainMenu& menu, CPlayerDataManagerFacade& facade, CMenuManagerGlobal& menus);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    void OnOtherMenuClosed(CMenuBase& closedMenu) override;

    /// Opens what the end of a season has come to, if it is not open yet. False while there is nothing to show.
    bool TryExpiredActions();
    /// The player has seen the final standings.
    void FinishLeague();

    // These act once the menu is open.
    /// At what can be bought, if the shop is showing, beginning with the first offer of the item; `None` for any.
    void PointAtItemsInShop(EMaterialId specialItem);
    void GoToFirstAd();
    /// Without rewards, to whatever can be claimed in view.
    void GoToFirstLeaguePassRewardReadyForClaim(std::vector<ERewardId> rewards);
    /// The next opening brings no offer of the pass.
    void DoNotPopUpPremium() { doNotPopUpPremium = true; }

    void SkipTier(bool infinity, RectTransform& button) override;
    void OnAdStarted() override {}
    void OnAdFinished() override {}

private:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseEnd() override;

    CPlayerDataLeagueManager& League() const;
    CLeaguePassContent& PassContent() const;
    ILeagueMenuContent* ActiveContent() const;
    void SetPassAvailable();
    void ShowResults();
    void OnNewData();
    void TryPopUpBuy();
    void FollowData(bool follows);
    void SetMarkers();

    CUiMarkerWrapper shopMarker;
    CUiMarkerWrapper rankingsMarker;
    CUiMarkerWrapper passMarker;
    /// From the final standings until the next season's data are here.
    bool waitingForNewData = false;
    bool doNotPopUpPremium = false;
    /// The league of the season whose results were shown.
    ELeague oldLeague = ELeague::None;

    Ref<CMainMenu> mainMenu;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
};

} // namespace tramvik
