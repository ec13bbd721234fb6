/*
 * Runs the weekend event's menu: it picks the first tab, shows the title and countdown, and keeps
 * the markers on the leaderboard tab. `MenuOpenStart` refreshes everything, and from then on the
 * countdown drives the changes, by way of `CountdownText` for the words and `CountdownTick` for
 * the overlays and markers. Closing clears the markers first and stops the countdown at the end.
 * The event's state is read afresh from the manager, not stored here.
 */
#include "menus/weekend/WeekendMiniEventMenu.h"

#include "core/root/BaseGameShortcut.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/localisation/Tr.h"
#include "menus/weekend/WeekendMiniEventBonusesContent.h"
#include "menus/weekend/WeekendMiniEventLeaderboardContent.h"
#include "playerdata/account/PlayerDataCustomFlagsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

void CWeekendMiniEventMenu::Construct(CMainMenu& menu, CPlayerDataManagerFacade& facade) {
    mainMenu = menu;
    managerFacade = facade;
}

CMenuBase& CWeekendMiniEventMenu::Init(CMenuManagerBase& menuManager) {
    // Without a leaderboard there is nothing to switch to, so the whole tab bar is hidden.
    tabButtons->SetActive(Weekend().LeaderboardEnabled());
    const auto tick = [this](std::int64_t) { CountdownTick(); };
    countdown->Init(Bind(this, &CWeekendMiniEventMenu::CountdownText), Bind(this, tick));
    return CTabMenuBase::Init(menuManager);
}

CPlayerDataWeekendMiniEventManager& CWeekendMiniEventMenu::Weekend() const {
    return *managerFacade->WeekendMiniEvents;
}

CWeekendMiniEventBonusesContent& CWeekendMiniEventMenu::Bonuses() const {
    return *GetTabContent<CWeekendMiniEventBonusesContent>(BonusesTab);
}

CWeekendMiniEventLeaderboardContent& CWeekendMiniEventMenu::Leaderboard() const {
    return *GetTabContent<CWeekendMiniEventLeaderboardContent>(LeaderboardTab);
}

void CWeekendMiniEventMenu::MenuOpenStart() {
    // A player who already has points lands on the leaderboard, others on the bonuses. The choice
    // is made before the base opens the menu, so that it counts for this opening.
    OverrideTabIndexOnMenuOpen(Weekend().GetMyPoints() > 0 ? LeaderboardTab : BonusesTab);
    CTabMenuBase::MenuOpenStart();
    Refresh();
}

void CWeekendMiniEventMenu::MenuOpenEnd() {
    CTabMenuBase::MenuOpenEnd();
    // Waits until the menu has finished opening before the rewards menu may come up over it.
    Leaderboard().TryOpenRewardsMenu();
}

void CWeekendMiniEventMenu::MenuCloseStart() {
    CTabMenuBase::MenuCloseStart();
    SetMarkers(false);
}

void CWeekendMiniEventMenu::MenuCloseEnd() {
    countdown->SetEnabled(false);
    CTabMenuBase::MenuCloseEnd();
}

void CWeekendMiniEventMenu::OnTabsSwitched(int fromIndex, int toIndex) {
    CTabMenuBase::OnTabsSwitched(fromIndex, toIndex);
    SetMarkers(true);
}

void CWeekendMiniEventMenu::OnOtherMenuClosed(CMenuBase& closedMenu) {
    // Another menu can close while this one is not open, and then no markers must appear.
    if (IsActive()) {
        SetMarkers(true);
    }
    CTabMenuBase::OnOtherMenuClosed(closedMenu);
}

void CWeekendMiniEventMenu::Refresh() {
    SetTitle();
    StartCountdown();
    SetMarkers(true);
    GetTabButton<CWeekendLeaderboardTabButton>(LeaderboardTab)->RefreshLock();
    Leaderboard().hint->SetVisual(Weekend().ActiveId());
}

void CWeekendMiniEventMenu::SetTitle() {
    title->Object().SetActive(Weekend().IsAnyEventPresent());
    if (Weekend().IsAnyEventPresent()) {
        title->SetText(Tr(Format("EWeekendEventId.{0}.Name", ToUnderlying(Weekend().ActiveId()))));
    }
}

void CWeekendMiniEventMenu::StartCountdown() {
    // Without an end time the countdown is neither aimed nor enabled, so `CountdownText` is not
    // started for a missing event.
    if (const auto end = Weekend().EventEndTime()) {
        countdown->SetTargetTime(*end);
        countdown->SetEnabled(true);
    }
}

std::string CWeekendMiniEventMenu::CountdownText(std::int64_t timeLeft) const {
    const auto duration = &CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts;
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    const std::int64_t untilStart = *Weekend().EventStartTime() - now;
    // `timeLeft` runs to the event's end and matters only in this locked phase. The other two
    // phases count to the start or to the lock: with the start at 1000, the lock at 5000 and the
    // time at 940, the text tells of 60 seconds to the start; at 4000 it tells of 1000 to the
    // lock.
    if (Weekend().IsLocked()) {
        return timeLeft > 0 && Weekend().LeaderBoardRewardMarkerValue() > 0
                   ? Tr("EventChallenges.EventEnded", duration(timeLeft))
                   : Tr("EventPassMenu.EventEnded");
    }
    return untilStart > 0
               ? Tr("EventChallenges.EventLocked", duration(untilStart))
               : Format("{0} {1}", Tr("WeekendMiniEventMenu.EndsIn"), duration(*Weekend().EventLockTime() - now));
}

void CWeekendMiniEventMenu::CountdownTick() {
    Bonuses().OnCountdownTick();
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    // The markers can change when the event unlocks or locks, so they are set again in those
    // seconds and not on every tick.
    if (now == Weekend().EventUnlockTime() || now == Weekend().EventLockTime()) {
        SetMarkers(true);
    }
}

void CWeekendMiniEventMenu::SetMarkers(bool state) {
    constexpr auto Sign = EUiMarkerTextType::ExclamationMark;
    CUiMarkerManager& markers = *mainMenu->MarkerManager;
    // A false `state` turns both counts to 0, which is how closing the menu clears the markers.
    const int reward = state ? Weekend().LeaderBoardRewardMarkerValue() : 0;
    const int joined = state && HasUnseenLeaderboard() ? 1 : 0;
    rewardMarker.Set(markers, reward, EUiMarkerType::Critical, Sign);
    // With a reward waiting, the joined marker moves to the lower holder so that the two don't
    // overlap. With no reward, it passes null and takes the usual place.
    joinedMarker.Set(markers, joined, EUiMarkerType::Info, Sign, reward > 0 || !state ? &*lowerMarkerHolder : nullptr);
}

bool CWeekendMiniEventMenu::HasUnseenLeaderboard() const {
    return Weekend().LeaderboardEnabled() && Weekend().IsAnyEventPresent() && !Weekend().IsLocked() &&
           !Weekend().LeaderboardPlayers().empty() &&
           managerFacade->CustomFlags->GetValueInt(ECustomPlayerData::LastWeekendEventWithSeenLeaderboard) !=
               ToUnderlying(Weekend().ActiveId());
}

} // namespace tramvik
