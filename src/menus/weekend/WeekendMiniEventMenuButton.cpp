/*
 * Puts a tile for the weekend event on the main menu and shows or hides it by the clock. Build
 * creates the visible parts, Construct hands in the managers, and Init needs both before it wires
 * the callbacks. Refresh then compares the current time with the event's unlock and end times,
 * aims the countdown at the next change and updates the marker.
 */
#include "menus/weekend/WeekendMiniEventMenuButton.h"

#include "art/kit/Kit.h"
#include "core/root/BaseGameShortcut.h"
#include "menus/leaderboard/LeadearboardRankNotification.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/mainmenu/TileTimer.h"
#include "ui/hud/mainmenu/VariableUIElement.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

const CMainMenuButtonRegistration weekendButton(EMainMenuButton::WeekendMiniEvent, &CWeekendMiniEventMenuButton::Build);

CWeekendMiniEventMenuButton& CWeekendMiniEventMenuButton::Build(GameObject& root) {
    auto& button = root.Add<CWeekendMiniEventMenuButton>();
    const kit::Node tile(root);
    button.countdown = UseTileTimer(tile)["Time"];
    button.marker = CUiMarkerWrapper(tile);
    button.rankNotification = tile.Part<CLeadearboardRankNotification>("RankChange").Size(0, 0).At(anchor::Right);
    return button;
}

void CWeekendMiniEventMenuButton::Construct(CPlayerDataWeekendMiniEventManager& weekendEvents,
                                            CMenuManagerGlobal& menus, CMainMenu& menu) {
    weekendMiniEventManager = weekendEvents;
    menuManager = menus;
    mainMenu = menu;
}

void CWeekendMiniEventMenuButton::Init() {
    Object().Get<Button>().OnClick.AddListener(Bind(this, &CWeekendMiniEventMenuButton::OnClick));
    const auto tick = [this](std::int64_t) { SetMarker(); };
    // Refresh goes along as a callback too, so that the countdown can have the tile's state worked
    // out anew.
    countdown->Init(Bind(this, [this](std::int64_t) { return CountdownText(); }), Bind(this, tick),
                    Bind(this, &CWeekendMiniEventMenuButton::Refresh));
    rankNotification->Init(*weekendMiniEventManager);
    weekendMiniEventManager->OnLeaderboardUpdate() += Bind(this, &CWeekendMiniEventMenuButton::SetMarker);
    Refresh();
}

void CWeekendMiniEventMenuButton::Refresh() {
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    const std::int64_t unlock = weekendMiniEventManager->EventUnlockTime().value_or(0);
    const std::int64_t end = weekendMiniEventManager->EventEndTime().value_or(0);
    const bool isShown = unlock <= now && now < end;
    // The old hidden flag equals the new isShown just when the state has flipped, so an unchanged
    // tile is left alone. At first hidden is false: a shown tile needs no call, a hidden one gets
    // OverrideHide(true).
    if (std::exchange(hidden, !isShown) == isShown) {
        Object().FindInParents<CVariableUIElement>(Inactive::Include)->OverrideHide(!isShown);
    }
    // Hidden, it counts down to the announcement.
    countdown->SetEnabled(now < end);
    if (now < end) {
        countdown->SetTargetTime(isShown ? end : unlock);
        SetMarker();
    }
}

// Both times are dereferenced unchecked, so an event must exist. Refresh enables the countdown
// only while the end lies ahead, and a missing end counts as 0.
std::string CWeekendMiniEventMenuButton::CountdownText() const {
    return TileTimeOf(*weekendMiniEventManager->EventStartTime(), *weekendMiniEventManager->EventLockTime());
}

void CWeekendMiniEventMenuButton::SetMarker() {
    const auto value = [this] { return weekendMiniEventManager->LeaderBoardRewardMarkerValue(); };
    marker.Set(*mainMenu->MarkerManager, Bind(this, value), EUiMarkerType::Critical,
               EUiMarkerTextType::ExclamationMark);
}

void CWeekendMiniEventMenuButton::OnClick() {
    menuManager->OpenWeekendEvent();
    rankNotification->Cancel();
}

} // namespace tramvik
