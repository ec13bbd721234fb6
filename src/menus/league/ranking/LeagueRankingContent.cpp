/*
 * Builds the ranking tab: the standings fill the left, and a side column holds the lock countdown
 * and the free reward. SetActive drives the rest. It follows or drops the manager's player
 * changes, passes the state to the children, then sets the countdown, fills the list and scrolls
 * to the player's row. While the tab is open, a change of players runs Refresh, which refills the
 * list without scrolling.
 */
#include "menus/league/ranking/LeagueRankingContent.h"

#include "art/kit/Kit.h"
#include "engine/events/Follow.h"
#include "menus/league/ranking/LeagueFreeReward.h"
#include "menus/league/ranking/LeagueRankingList.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

CLeagueRankingContent& CLeagueRankingContent::Build(GameObject& root) {
    using EUse = CLeagueRankingList::EUse;
    constexpr float SideWidth = 340;
    auto& content = root.Add<CLeagueRankingContent>();
    const auto page = kit::Node(root).Row(theme::GapLarge);
    content.list = page.Box("Group").Grow().Part<CLeagueRankingList>("Standings", EUse::Leaderboard).Fill();
    const auto side = page.Column("Side", theme::Gap).Width(SideWidth);
    const auto lock = kit::Card(side, "LockTime").Align(anchor::Center);
    lock.Label("Caption", theme::Caption, "LeagueMenu.Ranking.LocksIn");
    content.countdown = lock.Label("Time", theme::Heading).Add<CUiCountdown>();
    content.lockTime = lock;
    content.freeReward = side.Part<CLeagueFreeReward>("FreeReward");
    return content;
}

void CLeagueRankingContent::Construct(CPlayerDataLeagueManager& league) {
    leagueManager = league;
}

void CLeagueRankingContent::Init(CMenuBase& menu) {
    list->Init();
    freeReward->Init();
    // SetCountdown goes in as a callback, so the countdown can have the lock state read afresh.
    countdown->Init({}, {}, Bind(this, &CLeagueRankingContent::SetCountdown));
    CTabContent::Init(menu);
}

void CLeagueRankingContent::SetActive(bool state) {
    // Compared before CTabContent::SetActive gets the new state. A repeated call with the same
    // state must not follow the event twice.
    if (state != IsActive()) {
        Follow(state, Bind(this, &CLeagueRankingContent::Refresh), leagueManager->OnPlayersChanged());
    }
    CTabContent::SetActive(state);
    list->SetActive(state);
    freeReward->SetActive(state);
    if (state) {
        SetCountdown();
        Refresh();
        // Scrolling measures the rows that Refresh has just handed over, so it comes last.
        list->ScrollToMe();
    } else {
        countdown->SetEnabled(false);
    }
}

void CLeagueRankingContent::Refresh() {
    list->SetData();
}

void CLeagueRankingContent::SetCountdown() {
    const bool isRunning = !leagueManager->IsLeagueLocked();
    // The whole card goes, caption included, once the league is locked; the target time is then
    // left as it was.
    lockTime->SetActive(isRunning);
    countdown->SetEnabled(isRunning);
    if (isRunning) {
        countdown->SetTargetTime(leagueManager->LeagueLockTime());
    }
}

} // namespace tramvik
