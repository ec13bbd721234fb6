/*
 * Runs the live event's tabbed menu: it chooses the opening tab, keeps the top bar, the markers
 * and the rewards track in step with the data, and offers the pass for sale. Open notes whether
 * the event has yet to start, then opens the menu. MenuOpenStart picks the tab, refreshes and
 * begins to follow the data, MenuOpenEnd may raise the purchase popup, and MenuCloseStart stops
 * the following. While notYetUnlocked is set the menu waits on its challenges, until CountdownTick
 * sees the start and calls OnUnlocked.
 */
#include "menus/liveevent/MenuLiveEvent.h"

#include "art/kit/Kit.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "core/assets/Looks.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/events/Follow.h"
#include "engine/localisation/Tr.h"
#include "engine/settings/PlayerPrefsX.h"
#include "menus/leaderboard/LeaderboardRankNotification.h"
#include "menus/liveevent/BuyLiveEventMenu.h"
#include "menus/liveevent/LiveEventRewardsContent.h"
#include "menus/liveevent/LiveEventTabButton.h"
#include "menus/liveevent/MenuLiveEventLeaderboardContent.h"
#include "menus/liveevent/MenuLiveEventMarkers.h"
#include "menus/liveevent/minigame/MenuLiveEventMiniGameContent.h"
#include "menus/passes/buy/BuyPassReminder.h"
#include "menus/passes/entry/TransportPassTokensDisplay.h"
#include "menus/passes/track/TransportPassExtraRewards.h"
#include "navigation/GoToController.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "services/analytics/Analytics.h"
#include "ui/goto/GoToPasses.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

namespace {

constexpr CBuyPassReminder eventPassReminder("EventPass_LastBuyPopUp", CConfigStaticLiveEvents::EventPassPopUpInterval);
// Stores the end time of the event whose building was last reported as clicked, which serves to
// tell one event from another.
constexpr std::string_view LastBuildingClickKey = "LastClickOnEventBuilding";

} // namespace

void CMenuLiveEvent::Construct(CMainMenu& menu, CPlayerDataManagerFacade& managers, CGoToController& goTo,
                               CMenuManagerGlobal& menus) {
    mainMenu = menu;
    playerDataManagerFacade = managers;
    goToController = goTo;
    menuManagerGlobal = menus;
}

CMenuBase& CMenuLiveEvent::Init(CMenuManagerBase& menuManager) {
    leaderboardNotification->Init();
    countdown->Init(Bind(this, &CMenuLiveEvent::CountdownText), Bind(this, &CMenuLiveEvent::CountdownTick),
                    Bind(this, &CMenuLiveEvent::Refresh));
    // The tabs are shown or hidden before the base Init, so the base starts from the tabs that
    // this event has.
    SetTabButtons();
    CTabMenuBase::Init(menuManager);
    // The display needs the rewards tab's visual before its own Init, so these two lines keep this
    // order.
    tokens->extraRewardVisual = GetRewardsTab().ExtraRewards().RewardVisual();
    tokens->Init(*mainMenu, *playerDataManagerFacade, LiveEvents());
    return *this;
}

CPlayerDataLiveEventsManager& CMenuLiveEvent::LiveEvents() const {
    return *playerDataManagerFacade->LiveEvents;
}

void CMenuLiveEvent::Open(bool fromCityBuilding) {
    // This is read before OpenMenu, because TabToSwitchTo and TryPopUpBuy depend on it while the
    // menu opens.
    notYetUnlocked = LiveEvents().IsPendingUnlock();
    if (notYetUnlocked) {
        OverrideTabIndexOnMenuOpen(ToUnderlying(EMenuLiveEventTab::Challenges));
    }
    manager->OpenMenu(GetMenuId(), {}, {}, true);
    RefreshLockedTabs();
    // Reports the building click once per event. With nothing stored, -1 differs from the end time
    // and the click is sent; after that the stored time matches until an event with another end
    // time comes.
    if (fromCityBuilding && CPlayerPrefsX::GetLong(LastBuildingClickKey, -1) != LiveEvents().EventEndTime()) {
        CPlayerPrefsX::SetLong(LastBuildingClickKey, LiveEvents().EventEndTime());
        CAnalytics::EventBuildingClickThrough(LiveEvents().ActiveLiveEvent(), LiveEvents().EventOrderIndex());
    }
}

void CMenuLiveEvent::SetTabButtons() {
    const auto show = [this](EMenuLiveEventTab tab, bool isShown) {
        GetTabButton<CTabButton>(ToUnderlying(tab))->Object().SetActive(isShown);
    };
    const auto& miniGame = *GetTabContent<CMenuLiveEventMiniGameContent>(ToUnderlying(EMenuLiveEventTab::MiniGame));
    show(EMenuLiveEventTab::MiniGame, miniGame.IsTabVisible());
    show(EMenuLiveEventTab::Leaderboard, LiveEvents().LeaderboardEnabled());
}

void CMenuLiveEvent::RefreshLockedTabs() {
    for (int index = 0; index < CountOf(Tabs()); ++index) {
        // A null here means that the tab has no button of this type, and it is passed over.
        if (auto* button = GetTabButton<CLiveEventTabButton>(index)) {
            button->RefreshLock();
        }
    }
}

void CMenuLiveEvent::TryForceOpenTab(EMenuLiveEventTab tab) {
    // An open menu switches at once. For a closed one the tab is kept, and TabToSwitchTo picks it
    // up at the opening.
    if (IsActive()) {
        SwitchTab(ToUnderlying(tab));
    } else {
        forceOpenTab = tab;
    }
}

void CMenuLiveEvent::GoToFirstAd() {
    WhenOpen(Bind(this, [this] { GetRewardsTab().ShowGoToOnFirstAd(); }));
}

void CMenuLiveEvent::GoToBuyExtraPremiumPass() {
    goToController->DoAction(std::make_shared<CGoToLiveEvent>()->SetBuyPremiumPass(true));
}

EShowBuyEventPassOriginSource CMenuLiveEvent::GetActiveTabForAnalytics() const {
    // The origin is the tab's index plus one, so tab 0 gives 1 and tab 2 gives 3. Reordering the
    // tabs or the analytics values would shift what is reported.
    return EShowBuyEventPassOriginSource(CurrentActiveTab() + 1);
}

CLiveEventRewardsContent& CMenuLiveEvent::GetRewardsTab() const {
    return *GetTabContent<CLiveEventRewardsContent>(ToUnderlying(EMenuLiveEventTab::Rewards));
}

CLiveEventTabButton& CMenuLiveEvent::GetMiniGameTabButton() const {
    return *GetTabButton<CLiveEventTabButton>(ToUnderlying(EMenuLiveEventTab::MiniGame));
}

void CMenuLiveEvent::MenuOpenStart() {
    CTabMenuBase::MenuOpenStart();
    if (const auto tab = TabToSwitchTo()) {
        SwitchTab(ToUnderlying(*tab));
    }
    tokens->EnableParticles(true);
    tokens->OnUnhidden();
    Refresh();
    // Paired with FollowData(false) in MenuCloseStart, so a closed menu does not refresh on data
    // changes.
    FollowData(true);
}

// A pending event outranks a requested tab, and that outranks waiting rewards. With 2 rewards
// ready and no challenge to claim the result is Rewards, and the other way round it is Challenges.
// When both wait, or neither does, the result is empty and no switch is made.
std::optional<EMenuLiveEventTab> CMenuLiveEvent::TabToSwitchTo() const {
    if (notYetUnlocked) {
        return EMenuLiveEventTab::Challenges;
    }
    if (forceOpenTab) {
        return forceOpenTab;
    }
    const bool hasRewards = LiveEvents().RewardsReady() > 0;
    const bool hasChallenges = playerDataManagerFacade->Challenges->HasChallengesToClaim(EChallengeType::Event);
    if (hasRewards == hasChallenges) {
        return std::nullopt;
    }
    return hasRewards ? EMenuLiveEventTab::Rewards : EMenuLiveEventTab::Challenges;
}

void CMenuLiveEvent::MenuOpenEnd() {
    CTabMenuBase::MenuOpenEnd();
    // The exchange clears the flag as it reads it, so one request holds back the popup for one
    // opening.
    if (!std::exchange(doNotPopUpPremium, false)) {
        TryPopUpBuy();
    }
    GetTabContent<CMenuLiveEventLeaderboardContent>(ToUnderlying(EMenuLiveEventTab::Leaderboard))->TryOpenRewardsMenu();
    leaderboardNotification->Activate();
}

void CMenuLiveEvent::MenuCloseStart() {
    CTabMenuBase::MenuCloseStart();
    FollowData(false);
    countdown->SetEnabled(false);
    tokens->EnableParticles(false);
    markers->SetActive(false);
}

void CMenuLiveEvent::MenuCloseEnd() {
    // The display is told that it is hidden only when the closing is over, though its particles
    // stopped at the start of it.
    tokens->OnHidden();
    leaderboardNotification->Deactivate();
    CTabMenuBase::MenuCloseEnd();
}

void CMenuLiveEvent::OnTabsSwitched(int fromIndex, int toIndex) {
    CTabMenuBase::OnTabsSwitched(fromIndex, toIndex);
    markers->SetActive(true);
    OnTabChanged.Invoke(EMenuLiveEventTab(toIndex));
}

void CMenuLiveEvent::OnOtherMenuClosed(CMenuBase& closedMenu) {
    CTabMenuBase::OnOtherMenuClosed(closedMenu);
    // The pass may have been bought there, so the buy button and the rewards are brought up to
    // date.
    if (IsActive() && IsMenu(closedMenu, EGlobalMenuId::LiveEventBuyPremium)) {
        Refresh();
    }
}

void CMenuLiveEvent::TryPopUpBuy() {
    // The reminder is marked only when the popup opens, so an opening where it is not due or not
    // allowed does not use it up.
    if (!notYetUnlocked && CBuyPassReminder::AreAllowed() && eventPassReminder.IsDue(LiveEvents())) {
        menuManagerGlobal->OpenBuyPremiumLiveEvent(EShowBuyEventPassTypeSource::Popup, GetActiveTabForAnalytics());
        eventPassReminder.MarkShown();
    }
}

void CMenuLiveEvent::OnBuy() {
    menuManagerGlobal->OpenBuyPremiumLiveEvent(EShowBuyEventPassTypeSource::TopButton, GetActiveTabForAnalytics());
}

void CMenuLiveEvent::SkipTier(bool, RectTransform& button) {
    // If the price cannot be paid, no tier is requested and the track is left alone.
    if (menuManagerGlobal->EnsureCanPay({ECurrency::HardCurrency, LiveEvents().TierUnlockHardCurrencyPrice()})) {
        LiveEvents().RequestSkipTier(&button);
        GetRewardsTab().Refresh();
    }
}

void CMenuLiveEvent::OnAdFinished() {
    if (IsActive()) {
        Refresh();
    }
}

void CMenuLiveEvent::FollowData(bool follows) {
    const auto& managers = *playerDataManagerFacade;
    // One list serves both to follow and to stop following, so a source added here is also dropped
    // on closing.
    Follow(follows, Bind(this, &CMenuLiveEvent::Refresh), managers.LiveEvents->OnChange, managers.Currency->OnChange,
           managers.Challenges->OnChallengeUpdated, managers.Challenges->OnChallengeChanged,
           managers.LiveEvents->OnLeaderboardUpdate());
    if (follows) {
        markers->RegisterEvent();
    } else {
        markers->UnregisterEvent();
    }
}

void CMenuLiveEvent::Refresh() {
    // The menu closes by the event's end time, while the countdown in SetTopBar aims at the lock
    // time.
    ClosesAt(LiveEvents().EventEndTime());
    SetTopBar();
    markers->SetActive(true);
    // The rewards track is refreshed only while its tab is the active one.
    if (CurrentActiveTab() == ToUnderlying(EMenuLiveEventTab::Rewards)) {
        GetRewardsTab().Refresh();
    }
}

void CMenuLiveEvent::SetTopBar() {
    buyPremiumButton->SetActive(!LiveEvents().IsPremiumEnabled());
    menuTitle->SetText(NameOf(LiveEvents().ActiveLiveEvent()));
    countdown->SetTargetTime(LiveEvents().EventLockTime());
    countdown->SetEnabled(true);
}

std::string CMenuLiveEvent::CountdownText(std::int64_t timeLeft) const {
    // Before the start the time left until the lock is set aside for the wait. With the unlock at
    // 1000 and the clock at 400 the text announces 600 seconds; at 1000 the wait is 0 and the time
    // left takes over.
    const std::int64_t untilStart = LiveEvents().EventUnlockTime() - CBaseGameShortcut::EpochTime();
    if (untilStart > 0) {
        return Format("{0} {1}", Tr("LiveEvent.Button.StartsIn"),
                      CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(untilStart));
    }
    // Less than one second left already reads as ended.
    return timeLeft < 1 ? Tr("EventPassMenu.EventEnded")
                        : Tr("TransportPassMenu.SeasonEndsIn",
                             CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(timeLeft));
}

void CMenuLiveEvent::CountdownTick() {
    // OnUnlocked clears notYetUnlocked, so the change is handled once and not at each later tick.
    if (notYetUnlocked && !LiveEvents().IsPendingUnlock()) {
        OnUnlocked();
    }
    // The successors of claimed ones unlock after a while.
    markers->CountChallenges();
}

void CMenuLiveEvent::OnUnlocked() {
    notYetUnlocked = false;
    RefreshLockedTabs();
    // Takes back the override to the challenges tab that Open made for the wait.
    overrideTabIndex = NoTab;
    markers->SetActive(true);
    SetTopBar();
    // The purchase menu may be open when the event starts, with its buttons still set for the
    // wait. SetButtons asks about the unlock again and brings them up to date. The pointer is null
    // if that menu does not exist yet.
    auto* pass = menuManagerGlobal->GetExistingMenu<CBuyLiveEventMenu>(EGlobalMenuId::LiveEventBuyPremium);
    if (pass && pass->IsActive()) {
        pass->SetButtons(true);
    }
}

} // namespace tramvik
