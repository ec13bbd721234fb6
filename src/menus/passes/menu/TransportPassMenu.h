#pragma once

#include "menus/passes/track/PassTrackHost.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/widgets/tabs/TabMenuBase.h"

namespace tramvik {

class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CPlayerDataTransportPassManager;
class CTransportPassMenuMarkersController;
class CTransportPassMenuTopBar;
class CanvasGroup;

/// The season's pass: its reward track and its daily challenges.
class CTransportPassMenu final : public CTabMenuBase, public IUnderlayMenu, public IPassTrackHost {
public:
    static constexpr int PreloadLevel = 8;
    static constexpr int RewardsTab = 0;
    static constexpr int ChallengesTab = 1;

    static CTransportPassMenu& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& facade, CMenuManagerGlobal& menus);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    bool CanBeClosedByEscape() const override;
    void OnOtherMenuClosed(CMenuBase& closedMenu) override;

    void Refresh();
    /// At once, or when it has opened.
    void GoToFirstAd();
    void OpenBuyMenu();
    /// Has the buy menu pop up over this one, however long ago it last did: at once, or when this has opened.
    void ForcePopUpPremium(bool state);
    void TryPopUpBuy();
    EShowBuyEventPassOriginSource GetAnalyticsOriginSource() const;

    void SkipTier(bool infinity, RectTransform& button) override;
    void OnAdStarted() override { isAdRunning = true; }
    void OnAdFinished() override;

private:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseEnd() override;
    void OnEnable() override;

    CPlayerDataTransportPassManager& TransportPassManager() const;
    void RefreshOnDataChange();
    void OnNewDataLoadStart();
    void OnNewDataLoaded();
    /// Hides the contents while the data of a new season is on its way, but not under an advert.
    void UpdateRefreshOverlay();

    Ref<CanvasGroup> contentsCG;
    Ref<CTransportPassMenuMarkersController> markers;
    Ref<CTransportPassMenuTopBar> topBar;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    bool refreshInProgress = false;
    bool isAdRunning = false;
    bool forcePopUpPremium = false;
};

} // namespace tramvik
