#include "menus/liveevent/MenuLiveEventMarkers.h"

#include "platform/text/Label.h"
#include "playerdata/account/PlayerDataCustomFlagsManager.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/mining/PlayerDataLiveEventsManagerMining.h"
#include "playerdata/safes/PlayerDataLiveEventsManagerSafes.h"
#include "ui/hud/mainmenu/MainMenu.h"

namespace tramvik {

void CMenuLiveEventMarkers::Construct(CMainMenu& menu, CPlayerDataManagerFacade& managers) {
    mainMenu = menu;
    playerDataManagerFacade = managers;
}

void CMenuLiveEventMarkers::SetActive(bool active) {
    const auto& liveEvents = *playerDataManagerFacade->LiveEvents;
    CUiMarkerManager& markers = *mainMenu->MarkerManager;

    const auto rewards = [this, active] {
        const auto& events = *playerDataManagerFacade->LiveEvents;
        return active && !events.IsPendingUnlock() ? events.RewardsReady() : 0;
    };
    rewardsMarker.Set(markers, Bind(this, rewards), EUiMarkerType::Critical, EUiMarkerTextType::Number);

    const auto toClaim = [this, active] {
        return active && playerDataManagerFacade->LiveEvents->IsEventRunningAndUnlocked()
                   ? playerDataManagerFacade->Challenges->ChallengesToClaim(EChallengeType::Event)
                   : 0;
    };
    challengesMarker.Set(markers, Bind(this, toClaim), EUiMarkerType::Critical, EUiMarkerTextType::Number);
    CountChallenges();

    const int reward = active ? liveEvents.LeaderboardRewardMarkerValue() : 0;
    const auto leaderboard = [this, active, reward] { return reward + (active && HasUnseenLeaderboard() ? 1 : 0); };
    const bool isOnlyNews = reward == 0 && active && HasUnseenLeaderboard();
    leaderboardRewardMarker.Set(markers, Bind(this, leaderboard),
                                isOnlyNews ? EUiMarkerType::Info : EUiMarkerType::Critical,
                                EUiMarkerTextType::ExclamationMark);
    SetMiniGameMarker(active);
}

void CMenuLiveEventMarkers::CountChallenges() {
    const int underWay = playerDataManagerFacade->Challenges->ActiveChallenges(EChallengeType::Event);
    challengesSumNumber->SetText(Format("{0}", underWay));
}

bool CMenuLiveEventMarkers::HasUnseenLeaderboard() const {
    const auto& liveEvents = *playerDataManagerFacade->LiveEvents;
    const int current = ToUnderlying(liveEvents.ActiveLiveEvent()) * 100 + liveEvents.GetOrderId();
    return liveEvents.IsEventActive() && !liveEvents.IsLocked() &&
           playerDataManagerFacade->Currency->GetCurrencyAmount(ECurrency::EventToken) > 0 &&
           playerDataManagerFacade->CustomFlags->GetValueInt(ECustomPlayerData::LastEventWithSeenLeaderboard) !=
               current;
}

void CMenuLiveEventMarkers::SetMiniGameMarker(bool active) {
    const ILiveEventMiniGame* game =
        active ? playerDataManagerFacade->LiveEvents->MiniGameMediator.GetActiveMiniGame() : nullptr;
    const int toClaim = game ? game->GetRewardsToClaim() : 0;
    const int value = toClaim >= 1 ? toClaim : game && game->CanUseDefaultCurrency() ? 1 : 0;
    miniGameMarker.Set(*mainMenu->MarkerManager, value, EUiMarkerType::Critical,
                       toClaim >= 1 ? EUiMarkerTextType::Number : EUiMarkerTextType::ExclamationMark);
}

void CMenuLiveEventMarkers::FollowClaims(bool follows) {
    const auto& miniGame = playerDataManagerFacade->LiveEvents->MiniGameMediator;
    const auto follow = [&](CEvent<>& claim) {
        const auto listener = Bind(this, &CMenuLiveEventMarkers::RefreshMiniGameMarker);
        if (follows) {
            claim += listener;
        } else {
            claim -= listener;
        }
    };
    if (miniGame.ActiveMiniGame == EMiniGame::Mining) {
        follow(miniGame.Mining->OnRewardClaim);
    } else if (miniGame.ActiveMiniGame == EMiniGame::Safes) {
        follow(miniGame.Safes->OnRewardClaim);
    }
}

} // namespace tramvik
