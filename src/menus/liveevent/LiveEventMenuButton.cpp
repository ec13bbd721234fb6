/*
 * Runs the live event's tile in the main menu: whether it shows, its picture, its countdown and
 * its marker. Init wires the tap, the countdown and the data events, and the last two lead back to
 * Refresh, which works everything out again from the live events manager. MarkerValue counts what
 * waits for the player, and SetMarker chooses between a number and a sign. Construct has to run
 * before Init, which dereferences the stored managers.
 */
#include "menus/liveevent/LiveEventMenuButton.h"

#include "art/kit/Kit.h"
#include "core/assets/Looks.h"
#include "core/modes/GameModeManager.h"
#include "engine/events/Follow.h"
#include "menus/liveevent/minigame/MenuLiveEventMiniGameBase.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/safes/PlayerDataLiveEventsManagerSafes.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/mainmenu/TileTimer.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

const CMainMenuButtonRegistration liveEventButton(EMainMenuButton::LiveEvent, &CLiveEventMenuButton::Build);

CLiveEventMenuButton& CLiveEventMenuButton::Build(GameObject& root) {
    auto& button = root.Add<CLiveEventMenuButton>();
    const kit::Node tile(root);
    button.icon = tile["Icon"];
    button.countdown = UseTileTimer(tile)["Time"];
    button.marker = CUiMarkerWrapper(tile);
    return button;
}

void CLiveEventMenuButton::Construct(CMenuManagerGlobal& menus, CGameModeManager& modes, CMainMenu& menu,
                                     CPlayerDataManagerFacade& managers) {
    menuManager = menus;
    gameModeManager = modes;
    mainMenu = menu;
    playerDataFacade = managers;
}

void CLiveEventMenuButton::Init() {
    Object().Get<Button>().OnClick.AddListener(
        Bind(&*menuManager, [menus = menuManager] { menus->OpenLiveEventMenu(); }));
    countdown->Init(Bind(this, &CLiveEventMenuButton::CountdownText), Bind(this, &CLiveEventMenuButton::CountdownTick),
                    Bind(this, &CLiveEventMenuButton::Refresh));
    const auto& managers = *playerDataFacade;
    // Gold from the mine fills a reward without any other change, and only while the event's menu is open.
    Follow(true, Bind(this, &CLiveEventMenuButton::Refresh), menuManager->OnMenuCloseStartCallback,
           gameModeManager->OnGameModeChange, managers.LiveEvents->OnChange, managers.Currency->OnChange,
           managers.Progress->OnSeenLevelChanged, managers.Challenges->OnChallengeChanged,
           managers.RefreshUser->OnNewDataLoaded);
    Refresh();
}

void CLiveEventMenuButton::Refresh() {
    const CPlayerDataLiveEventsManager& events = *playerDataFacade->LiveEvents;
    const bool isShown = events.IsEventActive() && !events.IsExpired();
    Object().SetActive(isShown);
    // Kept from the last refresh, so that CountdownTick can tell that the event has started since.
    awaitsUnlock = isShown && events.IsPendingUnlock();
    SetMarker(isShown);
    if (isShown) {
        icon->SetSprite(SpriteOf(events.ActiveLiveEvent()));
        // The countdown aims at the end of the event, while CountdownText is made from the unlock
        // and lock times.
        countdown->SetTargetTime(events.EventEndTime());
    }
    countdown->SetEnabled(isShown);
}

void CLiveEventMenuButton::CountdownTick() {
    // This refreshes once per start: Refresh clears awaitsUnlock when the event is no longer
    // pending, and later ticks do nothing.
    if (awaitsUnlock && !playerDataFacade->LiveEvents->IsPendingUnlock()) {
        Refresh();
    }
}

std::string CLiveEventMenuButton::CountdownText() const {
    return TileTimeOf(playerDataFacade->LiveEvents->EventUnlockTime(), playerDataFacade->LiveEvents->EventLockTime());
}

int CLiveEventMenuButton::MarkerValue() const {
    const CPlayerDataLiveEventsManager& events = *playerDataFacade->LiveEvents;
    // Nothing counts before the start, not even usable mini game currency.
    if (events.IsPendingUnlock()) {
        return 0;
    }
    // Challenges drop out of the count once the event is locked, while ready rewards, the
    // leaderboard and the mini game still count.
    const int challenges =
        events.IsLocked() ? 0 : playerDataFacade->Challenges->ChallengesToClaim(EChallengeType::Event);
    // This is null when no mini game can be played, so each use below checks it.
    const ILiveEventMiniGame* miniGame = CMiniGameScreenRegistration::PlayableMiniGame(events.MiniGameMediator);
    const int total = events.RewardsReady() + challenges + events.LeaderboardRewardMarkerValue() +
                      (miniGame ? miniGame->GetRewardsToClaim() : 0);
    // Usable currency counts only when nothing else does. With 2 rewards and 1 challenge the total
    // stays 3, while a total of 0 becomes 1.
    return total == 0 && miniGame && events.MiniGameMediator.CanUseMiniGameCurrencies() ? 1 : total;
}

// True when the mini game's default currency can be used and no reward from the safes waits to be
// claimed. Without a playable mini game it is false.
bool CLiveEventMenuButton::HasOnlyMiniGameCurrency() const {
    const CPlayerDataManagerMiniGameMediator& mediator = playerDataFacade->LiveEvents->MiniGameMediator;
    const ILiveEventMiniGame* miniGame = CMiniGameScreenRegistration::PlayableMiniGame(mediator);
    return miniGame && miniGame->CanUseDefaultCurrency() && mediator.Safes->GetRewardsToClaim() < 1;
}

void CLiveEventMenuButton::SetMarker(bool isVisible) {
    // The marker receives this function rather than a number. It holds isVisible by value, so for
    // a hidden tile it gives 0 until SetMarker runs again.
    const auto value = [this, isVisible] { return isVisible ? MarkerValue() : 0; };
    // Only a count of exactly 1 can become a sign. If that 1 comes from the leaderboard, an
    // exclamation mark shows; if it is a single challenge and no mini game is playable, the number
    // 1 shows. A count of 3 stays a number.
    const bool isSign = value() == 1 && (playerDataFacade->LiveEvents->LeaderboardRewardMarkerValue() == 1 ||
                                         HasOnlyMiniGameCurrency());
    marker.Set(*mainMenu->MarkerManager, Bind(this, value), EUiMarkerType::Critical,
               isSign ? EUiMarkerTextType::ExclamationMark : EUiMarkerTextType::Number);
}

} // namespace tramvik
