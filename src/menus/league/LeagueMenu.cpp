#include "menus/league/LeagueMenu.h"

#include "config/ConfigStatic.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "core/connection/ConfigServer.h"
#include "engine/events/Follow.h"
#include "engine/timers/Routines.h"
#include "menus/league/LeagueCoinPurse.h"
#include "menus/league/pass/LeaguePassContent.h"
#include "menus/league/ranking/LeagueRankingContent.h"
#include "menus/league/shop/LeagueShopContent.h"
#include "menus/passes/buy/BuyPassReminder.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

namespace {

constexpr CBuyPassReminder leaguePassReminder("LeaguePass_LastBuyPopUp",
                                              CConfigStaticLiveEvents::LeaguePassPopUpInterval);

constexpr int Index(ELeagueMenuTab tab) {
    return ToUnderlying(tab);
}

EShowBuyEventPassOriginSource AnalyticsOrigin(int tab) {
    using enum EShowBuyEventPassOriginSource;
    switch (ELeagueMenuTab(tab)) {
    case ELeagueMenuTab::Tiers:
        return Tiers;
    case ELeagueMenuTab::Shop:
        return Shop;
    case ELeagueMenuTab::Leaderboard:
        return Leaderboard;
    case ELeagueMenuTab::Rewards:
        return Rewards;
    default:
        return None;
    }
}

} // namespace

void CLeagueMenu::Construct(CMainMenu& menu, CPlayerDataManagerFacade& facade, CMenuManagerGlobal& menus) {
    mainMenu = menu;
    playerDataManagerFacade = facade;
    menuManagerGlobal = menus;
}

bool CLeagueMenu::IsTutorialAllowed() {
    return !HasFlag(CConfigServer::Instance().ConnectionData.SkipTutorial, ESkipTutorial::Leagues);
}

CMenuBase& CLeagueMenu::Init(CMenuManagerBase& menuManager) {
    CTabMenuBase::Init(menuManager);
    League().OnNewDataReceived += Bind(this, &CLeagueMenu::OnNewData);
    Follow(true, Bind(this, &CLeagueMenu::SetPassAvailable), playerDataManagerFacade->RefreshUser->OnNewDataLoaded,
           League().OnPassChange);
    return *this;
}

CPlayerDataLeagueManager& CLeagueMenu::League() const {
    return *playerDataManagerFacade->League;
}

CLeaguePassContent& CLeagueMenu::PassContent() const {
    return *GetTabContent<CLeaguePassContent>(Index(ELeagueMenuTab::Rewards));
}

ILeagueMenuContent* CLeagueMenu::ActiveContent() const {
    return GetTabContent<ILeagueMenuContent>(CurrentActiveTab());
}

void CLeagueMenu::SetPassAvailable() {
    const bool isAvailable = League().Pass().Available;
    GetTabButton<CTabButton>(Index(ELeagueMenuTab::Rewards))->Object().SetActive(isAvailable);
    if (!isAvailable && IsActive() && CurrentActiveTab() == Index(ELeagueMenuTab::Rewards)) {
        SwitchTab(Index(ELeagueMenuTab::Tiers));
    }
}

void CLeagueMenu::MenuOpenStart() {
    SetPassAvailable();
    CTabMenuBase::MenuOpenStart();
    if (IsTutorialAllowed() && playerDataManagerFacade->Progress->IsLeagueTutorialInProgress()) {
        SwitchTab(Index(ELeagueMenuTab::Tiers));
    }
    if (ILeagueMenuContent* content = ActiveContent()) {
        content->MenuOpenStart();
    }
    SetMarkers();
    FollowData(true);
}

void CLeagueMenu::MenuOpenEnd() {
    CTabMenuBase::MenuOpenEnd();
    if (ILeagueMenuContent* content = ActiveContent()) {
        content->MenuOpenEnd();
    }
    League().LeagueSeen();
    const bool isOfferUnwanted = std::exchange(doNotPopUpPremium, false);
    if (!TryExpiredActions() && !isOfferUnwanted) {
        TryPopUpBuy();
    }
}

void CLeagueMenu::MenuCloseEnd() {
    waitingForNewData = false;
    FollowData(false);
    for (CUiMarkerWrapper* marker : {&shopMarker, &rankingsMarker, &passMarker}) {
        marker->Recycle();
    }
    CTabMenuBase::MenuCloseEnd();
}

void CLeagueMenu::OnOtherMenuClosed(CMenuBase& closedMenu) {
    CTabMenuBase::OnOtherMenuClosed(closedMenu);
    if (!IsActive()) {
        return;
    }
    if (IsMenu(closedMenu, EGlobalMenuId::LeaguePlayerDetail)) {
        // The player may have turned out to be online.
        if (auto* standings = GetTabContent<CLeagueRankingContent>(CurrentActiveTab())) {
            standings->Refresh();
        }
    } else if (IsMenu(closedMenu, EGlobalMenuId::LeagueChanged)) {
        constexpr float Pause = 0.2f;
        CTimerExtensionsForComponent::Timer(*this, Bind(this, &CLeagueMenu::TryPopUpBuy), Pause);
    }
}

bool CLeagueMenu::TryExpiredActions() {
    if (MenuState() != EMenuState::Opened || !League().IsLeagueLocked()) {
        return false;
    }
    if (waitingForNewData) {
        return true;
    }
    if (League().LockPeriodOver && League().IsLeagueExpired()) {
        if (League().ResultsSeen) {
            FinishLeague();
        } else {
            ShowResults();
        }
        return true;
    }
    if (!menuManagerGlobal->IsMenuActiveOrInQueue(EGlobalMenuId::LeagueExpired)) {
        menuManagerGlobal->OpenLeagueExpiredDialog();
    }
    return true;
}

void CLeagueMenu::ShowResults() {
    waitingForNewData = true;
    oldLeague = League().CurrentLeague();
    menuManagerGlobal->OpenLeagueResults();
}

void CLeagueMenu::FinishLeague() {
    League().ResultsSeen = true;
    waitingForNewData = true;
    menuManagerGlobal->OpenLeagueChangedDialog(
        oldLeague, CConfigStatic::Leagues().GetLeagueAfter(oldLeague, League().PositionInLeague()));
}

void CLeagueMenu::OnNewData() {
    waitingForNewData = false;
    if (IsActive()) {
        GetTabContent<CTabContent>(CurrentActiveTab())->SetActive(true);
    }
}

void CLeagueMenu::TryPopUpBuy() {
    if (IsActive() && League().Pass().Available && !playerDataManagerFacade->Progress->IsLeagueTutorialInProgress() &&
        CBuyPassReminder::AreAllowed() && leaguePassReminder.IsDue(League())) {
        menuManagerGlobal->OpenBuyPremiumLeaguePass(EShowBuyEventPassTypeSource::Popup,
                                                    AnalyticsOrigin(CurrentActiveTab()));
        leaguePassReminder.MarkShown();
    }
}

void CLeagueMenu::FollowData(bool follows) {
    Follow(follows, Bind(this, &CLeagueMenu::SetMarkers), League().OnLeagueChanged, League().OnPassChange,
           League().OnLeaguePointsChanged, League().OnFreeRewardChange,
           playerDataManagerFacade->Currency->OnChangeSpecific.At(ECurrency::LeagueCoin));
}

void CLeagueMenu::SetMarkers() {
    CUiMarkerManager& markers = *mainMenu->MarkerManager;
    shopMarker.Set(markers, Bind(this, [this] { return HasLeagueCoinsToSpend(*playerDataManagerFacade) ? 1 : 0; }),
                   EUiMarkerType::Info, EUiMarkerTextType::ExclamationMark);
    rankingsMarker.Set(markers, Bind(this, [this] { return League().FreeRewardAvailable() ? 1 : 0; }),
                       EUiMarkerType::Critical, EUiMarkerTextType::ExclamationMark);
    passMarker.Set(markers, Bind(this, [this] { return League().RewardsReady(); }), EUiMarkerType::Critical,
                   EUiMarkerTextType::Number);
}

void CLeagueMenu::PointAtItemsInShop(EMaterialId specialItem) {
    WhenOpen(Bind(this, [this, specialItem] {
        if (auto* shop = GetTabContent<CLeagueShopContent>(CurrentActiveTab())) {
            shop->PointAtItems(specialItem);
        }
    }));
}

void CLeagueMenu::GoToFirstAd() {
    WhenOpen(Bind(this, [this] { PassContent().ShowGoToOnFirstAd(); }));
}

void CLeagueMenu::GoToFirstLeaguePassRewardReadyForClaim(std::vector<ERewardId> rewards) {
    WhenOpen(Bind(this, [this, rewards] {
        constexpr float DelayInView = 0.3f;
        PassContent().ShowGoToOnRewards(rewards.empty() ? DelayInView : 0, rewards);
    }));
}

void CLeagueMenu::SkipTier(bool /*infinity*/, RectTransform& button) {
    const SCurrency price{ECurrency::HardCurrency, League().TierUnlockHardCurrencyPrice()};
    if (menuManagerGlobal->EnsureCanPay(price)) {
        League().RequestSkipTier(&button);
        PassContent().Refresh();
    }
}

} // namespace tramvik
