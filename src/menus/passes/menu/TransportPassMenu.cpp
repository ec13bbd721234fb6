#include "menus/passes/menu/TransportPassMenu.h"

#include "config/passes/ConfigStaticTransportPass.h"
#include "core/root/BaseGameShortcut.h"
#include "menus/passes/buy/BuyPassReminder.h"
#include "menus/passes/buy/BuyTransportPassMenu.h"
#include "menus/passes/menu/TransportPassMenuMarkersController.h"
#include "menus/passes/menu/TransportPassMenuTopBar.h"
#include "menus/passes/track/TransportPassRewardsContent.h"
#include "platform/canvas/CanvasGroup.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

namespace {

/// The stand-alone game's pass has the key that this one would be expected to have.
constexpr CBuyPassReminder transportPassReminder("StandaloneMiniGamePass_LastBuyPopUp",
                                                 CConfigStaticTransportPass::TransportPassPopUpInterval);

} // namespace

void CTransportPassMenu::Construct(CPlayerDataManagerFacade& facade, CMenuManagerGlobal& menus) {
    playerDataManagerFacade = facade;
    menuManagerGlobal = menus;
}

CMenuBase& CTransportPassMenu::Init(CMenuManagerBase& menuManager) {
    CPlayerDataRefreshUserManager& refresh = *playerDataManagerFacade->RefreshUser;
    refresh.OnNewDataLoadStart += Bind(this, &CTransportPassMenu::OnNewDataLoadStart);
    refresh.OnNewDataLoaded += Bind(this, &CTransportPassMenu::OnNewDataLoaded);
    SetEnabled(false);
    CTabMenuBase::Init(menuManager);
    topBar->Init(*this);
    return *this;
}

bool CTransportPassMenu::CanBeClosedByEscape() const {
    return CTabMenuBase::CanBeClosedByEscape() &&
           playerDataManagerFacade->Progress->TutorialStateStateTransportPass() == ETutorialStateTransportPass::Done;
}

void CTransportPassMenu::MenuOpenStart() {
    CTabMenuBase::MenuOpenStart();
    SetEnabled(true);
    Refresh();
    markers->SetActive(true);
    TransportPassManager().OnChange += Bind(this, &CTransportPassMenu::RefreshOnDataChange);
    topBar->SetActive(true);
    UpdateRefreshOverlay();
}

void CTransportPassMenu::MenuOpenEnd() {
    if (forcePopUpPremium) {
        TryPopUpBuy();
    }
    CTabMenuBase::MenuOpenEnd();
}

void CTransportPassMenu::MenuCloseEnd() {
    markers->SetActive(false);
    topBar->SetActive(false);
    TransportPassManager().OnChange -= Bind(this, &CTransportPassMenu::RefreshOnDataChange);
    SetEnabled(false);
    // Last, as it may open this menu again.
    CTabMenuBase::MenuCloseEnd();
}

void CTransportPassMenu::OnEnable() {
    CTabMenuBase::OnEnable();
    if (IsActive()) {
        RefreshOnDataChange();
    }
}

void CTransportPassMenu::OnOtherMenuClosed(CMenuBase& closedMenu) {
    if (IsActive() && IsMenu<CBuyTransportPassMenu>(closedMenu)) {
        Refresh();
    }
    CTabMenuBase::OnOtherMenuClosed(closedMenu);
}

void CTransportPassMenu::Refresh() {
    topBar->Set();
    markers->SetMarkers(true);
    if (auto* track = GetTabContent<CTransportPassRewardsContent>(CurrentActiveTab())) {
        track->Refresh();
    }
}

void CTransportPassMenu::RefreshOnDataChange() {
    if (Object().IsActiveInHierarchy()) {
        Refresh();
    }
}

void CTransportPassMenu::SkipTier(bool /*infinity*/, RectTransform& button) {
    CPlayerDataTransportPassManager& pass = TransportPassManager();
    if (!menuManagerGlobal->EnsureCanPay({ECurrency::HardCurrency, pass.TierUnlockHardCurrencyPrice()})) {
        return;
    }
    pass.RequestSkipTier(&button);
    if (auto* track = GetTabContent<CTransportPassRewardsContent>(CurrentActiveTab())) {
        track->Refresh();
    }
}

void CTransportPassMenu::OnAdFinished() {
    isAdRunning = false;
    UpdateRefreshOverlay();
    if (IsActive()) {
        Refresh();
    }
}

void CTransportPassMenu::OnNewDataLoadStart() {
    constexpr std::int64_t LastHour = 3600;
    if (TransportPassManager().SeasonEndTime() - CBaseGameShortcut::EpochTime() <= LastHour) {
        refreshInProgress = true;
        UpdateRefreshOverlay();
    }
}

void CTransportPassMenu::OnNewDataLoaded() {
    refreshInProgress = false;
    UpdateRefreshOverlay();
    if (IsActive()) {
        Refresh();
    }
}

void CTransportPassMenu::UpdateRefreshOverlay() {
    contentsCG->SetShown(!(refreshInProgress && IsActive() && !isAdRunning));
}

void CTransportPassMenu::TryPopUpBuy() {
    if (!CBuyPassReminder::AreAllowed()) {
        return;
    }
    if (std::exchange(forcePopUpPremium, false) || transportPassReminder.IsDue(TransportPassManager())) {
        menuManagerGlobal->OpenBuyTransportPass(EShowBuyEventPassTypeSource::Popup, GetAnalyticsOriginSource());
        transportPassReminder.MarkShown();
    }
}

void CTransportPassMenu::ForcePopUpPremium(bool state) {
    forcePopUpPremium = state;
    if (state && MenuState() == EMenuState::Opened) {
        TryPopUpBuy();
    }
}

void CTransportPassMenu::GoToFirstAd() {
    WhenOpen(Bind(this, [this] { GetTabContent<CTransportPassRewardsContent>(RewardsTab)->ShowGoToOnFirstAd(); }));
}

void CTransportPassMenu::OpenBuyMenu() {
    menuManagerGlobal->OpenBuyTransportPass(EShowBuyEventPassTypeSource::TopButton, GetAnalyticsOriginSource());
}

EShowBuyEventPassOriginSource CTransportPassMenu::GetAnalyticsOriginSource() const {
    switch (CurrentActiveTab()) {
    case RewardsTab:
        return EShowBuyEventPassOriginSource::Rewards;
    case ChallengesTab:
        return EShowBuyEventPassOriginSource::Challenges;
    default:
        return EShowBuyEventPassOriginSource::None;
    }
}

CPlayerDataTransportPassManager& CTransportPassMenu::TransportPassManager() const {
    return *playerDataManagerFacade->TransportPass;
}

} // namespace tramvik
