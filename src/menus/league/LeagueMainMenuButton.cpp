#include "menus/league/LeagueMainMenuButton.h"

#include "art/kit/Kit.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/screens/WaitingScreen.h"
#include "engine/events/Follow.h"
#include "menus/leaderboard/LeadearboardRankNotification.h"
#include "menus/league/LeagueCoinPurse.h"
#include "menus/league/LeagueMenu.h"
#include "platform/base/Lists.h"
#include "platform/canvas/CanvasGroup.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/mainmenu/TileTimer.h"
#include "ui/hud/mainmenu/VariableUIElement.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

const CMainMenuButtonRegistration leagueButton(EMainMenuButton::League, &CLeagueMainMenuButton::Build);

CLeagueMainMenuButton& CLeagueMainMenuButton::Build(GameObject& root) {
    constexpr float ShopMarkerSize = 20;
    auto& button = root.Add<CLeagueMainMenuButton>();
    const kit::Node tile(root);
    const auto timeLeft = UseTileTimer(tile);
    button.timeLeft = timeLeft.Add<CanvasGroup>();
    button.caption = tile["Caption"];
    button.countdown = timeLeft["Time"];
    button.marker = CUiMarkerWrapper(tile);
    button.shopMarker =
        CUiMarkerWrapper(tile.Box("ShopMarker").Size(ShopMarkerSize, ShopMarkerSize).At(anchor::Left, {8, 0}));
    button.notification = tile.Part<CLeadearboardRankNotification>("RankChange").Size(0, 0).At(anchor::Right);
    return button;
}

void CLeagueMainMenuButton::Construct(CGameModeManager& modes, CPlayerDataManagerFacade& facade,
                                      CMenuManagerGlobal& menus, CMainMenu& menu) {
    gameModeManager = modes;
    playerDataManagerFacade = facade;
    menuManager = menus;
    mainMenu = menu;
}

void CLeagueMainMenuButton::Init() {
    const CPlayerDataManagerFacade& managers = *playerDataManagerFacade;
    CPlayerDataLeagueManager& league = *managers.League;
    uiElement = Object().FindInParents<CVariableUIElement>(Inactive::Include);
    notification->Init(league);
    countdown->Init({}, {}, Bind(this, &CLeagueMainMenuButton::Refresh));
    Object().Get<Button>().OnClick.AddListener(Bind(this, &CLeagueMainMenuButton::OnClick));
    Follow(true, Bind(this, &CLeagueMainMenuButton::Refresh), gameModeManager->OnGameModeChange,
           managers.Progress->OnSeenLevelChanged, managers.Progress->OnSeenLevelSynced, league.OnLeagueEndTimeChanged,
           league.OnLeagueEnds, league.OnLeagueChanged, league.OnFreeRewardChange, league.OnPassChange,
           league.OnLeaguePointsChanged, managers.Currency->OnChangeSpecific.At(ECurrency::LeagueCoin));
    Refresh();
}

bool CLeagueMainMenuButton::ShouldBeVisible() const {
    const CPlayerDataProgressManager& progress = *playerDataManagerFacade->Progress;
    // The league comes with the answer to the claim of its level.
    return progress.LastSeenLevel() == CConfigStaticLeagues::UnlockLevel
               ? progress.IsLevelSynced()
               : progress.LastSeenLevel() > CConfigStaticLeagues::UnlockLevel;
}

void CLeagueMainMenuButton::Refresh() {
    const bool shouldHide = !ShouldBeVisible();
    if (std::exchange(hidden, shouldHide) != shouldHide) {
        uiElement->OverrideHide(shouldHide);
    }
    SetCountdown();
    RefreshMarkers();
}

void CLeagueMainMenuButton::SetCountdown() {
    const CPlayerDataLeagueManager& league = *playerDataManagerFacade->League;
    const bool isRunning = !hidden && !league.IsLeagueLocked();
    timeLeft->SetShown(isRunning);
    caption->SetActive(!isRunning);
    countdown->SetEnabled(isRunning);
    if (isRunning) {
        countdown->SetTargetTime(league.LeagueLockTime());
    } else if (auto* menu = menuManager->GetExistingMenu<CLeagueMenu>(EGlobalMenuId::League);
               menu && !hidden && Contains(CGameModeManager::MainGameModes, gameModeManager->ActiveGameMode())) {
        menu->TryExpiredActions();
    }
}

void CLeagueMainMenuButton::RefreshMarkers() {
    CUiMarkerManager& markers = *mainMenu->MarkerManager;
    const CPlayerDataLeagueManager& league = *playerDataManagerFacade->League;
    const bool needsAttention = league.IsLeagueExpired() || !league.LeaderboardSeen() || league.FreeRewardAvailable();
    const int value = hidden ? 0 : needsAttention ? 1 : league.RewardsReady();
    const bool hasCoins = !hidden && HasLeagueCoinsToSpend(*playerDataManagerFacade);
    marker.Set(markers, value, EUiMarkerType::Critical,
               needsAttention ? EUiMarkerTextType::ExclamationMark : EUiMarkerTextType::Number);
    shopMarker.Set(markers, hasCoins, EUiMarkerType::Info, EUiMarkerTextType::ExclamationMark);
}

void CLeagueMainMenuButton::OnClick() {
    if (playerDataManagerFacade->League->WaitForData) {
        StartRoutine(OpenOnceDataIsHere());
    } else {
        OpenMenu();
    }
}

Routine CLeagueMainMenuButton::OpenOnceDataIsHere() {
    CBaseGame::Instance().WaitingScreen->Show();
    co_await WaitWhile([this] { return playerDataManagerFacade->League->WaitForData; });
    CBaseGame::Instance().WaitingScreen->Hide();
    OpenMenu();
}

void CLeagueMainMenuButton::OpenMenu() {
    notification->Cancel();
    menuManager->OpenLeagueMenu();
}

} // namespace tramvik
