#include "menus/negotiation/StandaloneMiniGamesMenu.h"

#include "config/minigames/ConfigStaticStandaloneMiniGames.h"
#include "core/assets/Looks.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/events/Follow.h"
#include "engine/localisation/Tr.h"
#include "menus/negotiation/StandaloneGameplayTabContent.h"
#include "menus/negotiation/pass/StandaloneMiniGamePointsDisplay.h"
#include "menus/negotiation/pass/StandalonePassContent.h"
#include "menus/passes/buy/BuyPassReminder.h"
#include "menus/passes/track/TransportPassExtraRewards.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

namespace {

constexpr CBuyPassReminder miniGamePassReminder("TransportPass_LastBuyPopUp",
                                                CConfigStaticStandaloneMiniGames::StandaloneMiniGamePassPopUpInterval);

std::string SeasonEndText(std::int64_t timeLeft) {
    return Tr("BuildingsMenu.DailyBuildingOffer.EndsIn",
              CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(timeLeft));
}

} // namespace

void CStandaloneMiniGamesMenu::Construct(CMainMenu& menu, CPlayerDataManagerFacade& facade, CMenuManagerGlobal& menus) {
    mainMenu = menu;
    playerDataManagerFacade = facade;
    menuManagerGlobal = menus;
}

CMenuBase& CStandaloneMiniGamesMenu::Init(CMenuManagerBase& menuManager) {
    countdown->Init(&SeasonEndText, {}, Bind(this, &CStandaloneMiniGamesMenu::OnMiniGameFinished));
    title->SetText(NameOf(MiniGamesManager().CurrentMiniGameId()));
    CTabMenuBase::Init(menuManager);
    currencyDisplay->extraRewardVisual = GetPassTab().ExtraRewards().RewardVisual();
    currencyDisplay->Init(*mainMenu, *playerDataManagerFacade, Pass());
    return *this;
}

bool CStandaloneMiniGamesMenu::CanBeOpened() const {
    return CTabMenuBase::CanBeOpened() && MiniGamesManager().PassAfterDayTime();
}

CPlayerDataStandaloneMiniGamesManager& CStandaloneMiniGamesMenu::MiniGamesManager() const {
    return *playerDataManagerFacade->StandaloneMiniGames;
}

CPlayerDataStandaloneMiniGamePassManager& CStandaloneMiniGamesMenu::Pass() const {
    return MiniGamesManager().Pass;
}

CStandalonePassContent& CStandaloneMiniGamesMenu::GetPassTab() const {
    return *GetTabContent<CStandalonePassContent>(ToUnderlying(EStandaloneMiniGameTab::Pass));
}

CStandaloneGameplayTabContent& CStandaloneMiniGamesMenu::GetGameplayTab() const {
    return *GetTabContent<CStandaloneGameplayTabContent>(ToUnderlying(EStandaloneMiniGameTab::Gameplay));
}

CTabButton& CStandaloneMiniGamesMenu::GetGameplayTabButton() const {
    return *GetTabButton<CTabButton>(ToUnderlying(EStandaloneMiniGameTab::Gameplay));
}

EShowBuyEventPassOriginSource CStandaloneMiniGamesMenu::GetTabAnalyticsSource() const {
    switch (EStandaloneMiniGameTab(CurrentActiveTab())) {
    case EStandaloneMiniGameTab::Pass:
        return EShowBuyEventPassOriginSource::Rewards;
    case EStandaloneMiniGameTab::Gameplay:
        return EShowBuyEventPassOriginSource::MiniGame;
    case EStandaloneMiniGameTab::LeaderBoard:
        return EShowBuyEventPassOriginSource::Leaderboard;
    default:
        return EShowBuyEventPassOriginSource::None;
    }
}

void CStandaloneMiniGamesMenu::TryForceOpenTab(EStandaloneMiniGameTab tab) {
    if (IsActive()) {
        SwitchTab(ToUnderlying(tab));
    } else {
        forceOpenTab = tab;
    }
}

void CStandaloneMiniGamesMenu::MenuOpenStart() {
    CTabMenuBase::MenuOpenStart();
    if (forceOpenTab) {
        SwitchTab(ToUnderlying(*forceOpenTab));
    }
    ClosesAt(MiniGamesManager().AfterEndTime());
    currencyDisplay->OnUnhidden();
    Follow(true, Bind(this, &CStandaloneMiniGamesMenu::RefreshPass), Pass().OnChange);
    RefreshPass();
    RepaintCountdown();
}

void CStandaloneMiniGamesMenu::MenuOpenEnd() {
    TryPopUpBuy();
    CTabMenuBase::MenuOpenEnd();
    currencyDisplay->Refresh();
}

void CStandaloneMiniGamesMenu::MenuCloseStart() {
    countdown->SetEnabled(false);
    currencyDisplay->OnHidden();
    passMarker.Recycle();
    Follow(false, Bind(this, &CStandaloneMiniGamesMenu::RefreshPass), Pass().OnChange);
    CTabMenuBase::MenuCloseStart();
}

void CStandaloneMiniGamesMenu::OnTabsSwitched(int fromIndex, int toIndex) {
    CTabMenuBase::OnTabsSwitched(fromIndex, toIndex);
    OnTabChanged.Invoke(EStandaloneMiniGameTab(toIndex));
}

void CStandaloneMiniGamesMenu::OnOtherMenuClosed(CMenuBase& closedMenu) {
    CTabMenuBase::OnOtherMenuClosed(closedMenu);
    if (MenuState() != EMenuState::Opened) {
        return;
    }
    // It may have given tokens.
    currencyDisplay->Refresh();
}

void CStandaloneMiniGamesMenu::RefreshPass() {
    passMarker.Set(*mainMenu->MarkerManager, Bind(this, [this] { return Pass().RewardsReady(); }),
                   EUiMarkerType::Critical, EUiMarkerTextType::Number);
    getPassPremiumButton->SetActive(!Pass().IsPremiumEnabled());
}

void CStandaloneMiniGamesMenu::RepaintCountdown() {
    const bool isRunning = MiniGamesManager().HasTimeLeft();
    countdown->SetEnabled(isRunning);
    if (isRunning) {
        countdown->SetTargetTime(MiniGamesManager().EndTime());
    } else {
        countdown->Text().SetText(Tr("EventPassMenu.EventEnded"));
    }
}

void CStandaloneMiniGamesMenu::OnMiniGameFinished() {
    OnGameFinished.Invoke();
    RepaintCountdown();
}

void CStandaloneMiniGamesMenu::SetForcePopUpPremium(bool state) {
    forcePopUpPremium = state;
    if (state && MenuState() == EMenuState::Opened) {
        TryPopUpBuy();
    }
}

void CStandaloneMiniGamesMenu::TryPopUpBuy() {
    const bool isUnwanted = std::exchange(doNotPopUpPremium, false);
    if (!CBuyPassReminder::AreAllowed() || isUnwanted) {
        return;
    }
    if (std::exchange(forcePopUpPremium, false) || miniGamePassReminder.IsDue(Pass())) {
        menuManagerGlobal->OpenBuyStandaloneMiniGamePass(EShowBuyEventPassTypeSource::Popup, GetTabAnalyticsSource());
        miniGamePassReminder.MarkShown();
    }
}

void CStandaloneMiniGamesMenu::OpenBuyMenu() {
    menuManagerGlobal->OpenBuyStandaloneMiniGamePass(EShowBuyEventPassTypeSource::TopButton, GetTabAnalyticsSource());
}

} // namespace tramvik
