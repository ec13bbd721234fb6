#include "menus/leaderboard/EventLeaderboardTable.h"

#include "art/kit/Kit.h"
#include "platform/canvas/CanvasGroup.h"

namespace tramvik {

CEventLeaderboardTable& CEventLeaderboardTable::Build(GameObject& root, RowBuilder row, RowBuilder pinnedRow) {
    auto& table = root.Add<CEventLeaderboardTable>();
    const auto column = kit::Node(root).Column(theme::GapHuge);
    const auto rows = column.Box("Rows").Grow();
    const auto list = kit::ScrollArea(rows, "List");
    table.pool = list.view.Fill().Add<CMenuLiveEventLeaderboardPool>();
    table.pool->viewTemplate = Template<CLiveEventLeaderboardItem>("Player", row);

    const auto addPanel = [&rows](const char* name) { return rows.Box(name).Fill().Hidden(); };
    const auto claimChallenge = addPanel("NotJoined");
    table.claimChallengeCG = claimChallenge.Add<CanvasGroup>();
    const auto ended = addPanel("Ended");
    table.endedCG = ended.Add<CanvasGroup>();

    const auto mine = column.Row("Mine", theme::GapLarge).Align(anchor::Left).Hidden();
    table.mineCG = mine.Add<CanvasGroup>();
    const auto pinned = mine.Box("PinnedRow").Grow().Height(CLiveEventLeaderboardItem::Height);
    const auto me = pinned.Box("Me");
    table.currentPlayer = pinnedRow(me);
    me.Fill();
    table.parts = {mine, claimChallenge, ended};
    return table;
}

} // namespace tramvik
