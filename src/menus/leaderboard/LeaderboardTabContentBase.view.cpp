#include "menus/leaderboard/LeaderboardTabContentBase.h"

#include "art/kit/Kit.h"
#include "menus/leaderboard/EventLeaderboardTable.h"
#include "menus/leaderboard/LeaderboardCountdown.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

kit::Node CLeaderboardTabContentBase::BuildPage(CEventLeaderboardTable::RowBuilder row,
                                                CEventLeaderboardTable::RowBuilder pinnedRow,
                                                const SLeaderboardTabTexts& texts) {
    const auto page = kit::Node(Object()).Column(theme::GapSmall);
    const auto top = page.Row("Top", 0).Height(52).Align(anchor::Right);
    countdown = top.Part<CLeaderboardCountdown>("Countdown").Hug().Hidden();
    table = page.Part<CEventLeaderboardTable>("Table", row, pinnedRow).Grow();
    const auto seeRewards = Bind(this, &CLeaderboardTabContentBase::OpenRewardsMenu);

    const kit::Node mine(*table->parts.mine);
    seeRewardsButton = OnTap(
        kit::Button(mine, "SeeRewards", kit::Role::Special, "LiveEvent.Leaderboard.SeeRewards").Width(330), seeRewards);

    const auto start = kit::EmptyState(*table->parts.claimChallenge, "🏆", texts.notJoined);
    const auto buttons = start.Row("Buttons", theme::GapLarge).Align(anchor::Center);
    seeRewardsButtonNotStarted = OnTap(
        kit::Button(buttons, "SeeRewardsNotStarted", kit::Role::Special, "LiveEvent.Leaderboard.SeeRewards").Width(360),
        seeRewards);
    goToButton = OnTap(kit::Button(buttons, "GoToTokens", kit::Role::Navigate, texts.getTokens).Width(360),
                       Bind(this, &CLeaderboardTabContentBase::GoToTokens));

    kit::EmptyState(*table->parts.ended, "🏁", "LiveEvent.Leaderboard.Ended");
    return top;
}

} // namespace tramvik
