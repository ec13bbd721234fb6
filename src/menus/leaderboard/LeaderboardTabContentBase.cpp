#include "menus/leaderboard/LeaderboardTabContentBase.h"

#include "core/root/BaseGameShortcut.h"
#include "core/root/LastShown.h"
#include "engine/settings/PlayerPrefsX.h"
#include "menus/leaderboard/EventLeaderboardTable.h"
#include "menus/leaderboard/LeaderboardCountdown.h"
#include "navigation/GoToController.h"
#include "playerdata/account/PlayerDataCustomFlagsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/LeaderboardProviders.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

void CLeaderboardTabContentBase::Construct(CMenuManagerGlobal& menus, CGoToController& goTo,
                                           CPlayerDataManagerFacade& facade) {
    menuManager = menus;
    goToController = goTo;
    playerDataManagerFacade = facade;
}

void CLeaderboardTabContentBase::Init(CMenuBase& menu) {
    table->Init(Provider());
    Provider().OnLeaderboardUpdate() += Bind(this, &CLeaderboardTabContentBase::OnLeaderboardUpdate);
    if (ILeaderboardCountdownProvider* rounds = CountdownProvider()) {
        countdown->Init(*rounds);
    }
    CTabContent::Init(menu);
}

void CLeaderboardTabContentBase::SetActive(bool state) {
    if (state) {
        SaveMarkerValue();
    }
    table->SetActive(state);
    if (CountdownProvider()) {
        countdown->SetActive(state);
    }
    CTabContent::SetActive(state);
    if (state) {
        TryOpenRewardsMenu();
        OnShown();
    }
}

void CLeaderboardTabContentBase::OnLeaderboardUpdate() {
    if (IsActive()) {
        SetActive(true);
    }
}

void CLeaderboardTabContentBase::ScrollToMe(bool animate) {
    table->ScrollToMe(animate);
}

bool CLeaderboardTabContentBase::HasJoined() const {
    const ECurrency token = Competition().token;
    return !Provider().GetLeaderboardPlayers().empty() &&
           (token == ECurrency::None || playerDataManagerFacade->Currency->GetCurrencyAmount(token) != 0);
}

void CLeaderboardTabContentBase::SaveMarkerValue() {
    const auto [token, id, seenLeaderboard, seenRewards, key] = Competition();
    const ILeaderboardCountdownProvider* rounds = CountdownProvider();
    const int current = rounds ? id * 100 + rounds->GetOrderId() : id;
    CPlayerDataCustomFlagsManager& flags = *playerDataManagerFacade->CustomFlags;
    if (HasJoined() && flags.GetValueInt(seenLeaderboard) != current) {
        flags.SetInt(seenLeaderboard, current);
    }
}

void CLeaderboardTabContentBase::TryOpenRewardsMenu() {
    const bool canOpen =
        IsActive() && !Provider().IsLeaderboardRewardClaimed() && parentMenu->MenuState() == EMenuState::Opened;
    if (canOpen && ShouldShowRewards()) {
        OpenRewardsMenu();
    }
}

bool CLeaderboardTabContentBase::ShouldShowRewards() const {
    constexpr int RepeatAfter = 172'800;
    const SCompetition competition = Competition();
    return playerDataManagerFacade->CustomFlags->GetValueInt(competition.seenRewards) != competition.id ||
           (Provider().LeaderboardEnded() && Provider().GetMyPositionIndexInLeaderboard() >= 0) ||
           SecondsSinceShown(CPlayerPrefsX::GetLong(competition.lastRewardsKey)) > RepeatAfter;
}

void CLeaderboardTabContentBase::OpenRewardsMenu() {
    CPlayerPrefsX::SetLong(Competition().lastRewardsKey, CBaseGameShortcut::EpochTime());
    OpenRewards(HasJoined() ? *seeRewardsButton : *seeRewardsButtonNotStarted);
}

} // namespace tramvik
